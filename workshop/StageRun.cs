using System.Globalization;
using Content;

namespace Workbench;

/// <summary>
/// Plays a stage without a window and tells where it stops. Dialogues turn by themselves; the hero walks to the way out, or
/// down the street when nobody is left and nothing happens. Enemies are struck down some seconds after they came, or the
/// hero fights by himself, or a <see cref="Beginner"/> plays.
/// <code>
/// var run = new StageRun("mapSunset1_story01");
/// Assert.True(run.Wins(seconds: 600), run.Story);
/// </code>
/// </summary>
public sealed class StageRun : IInputSource
{
    public enum Fight { Struck, ByHimself, ByKeys }

    /// <summary>Seconds: that an enemy lives, without enemies until the hero walks on, that a player waits for his stick, and for help.</summary>
    const float EnemyLives = 1.5f, Patience = 4, MostDeaf = 3, MostHope = 12;

    /// <summary>Seconds without an enemy that are worth a line.</summary>
    const float Dull = 8;

    /// <summary>Whoever stands in the hero's way is walked around: metres a tick that are none, seconds aside, and the middle of the street.</summary>
    const float Standing = .005f, Around = 1, Middle = 3;

    /// <summary>Metres beside the street that nobody sees.</summary>
    const float Beside = .5f;

    readonly Fight fight;
    readonly Beginner beginner;
    readonly List<string> journal = [];
    readonly Dictionary<object, float> seen = [];
    KQBattleManager? battle;
    int section = -1, alive;
    float fellAt = float.PositiveInfinity, quietSince, quietFrom, deaf, troopAt = float.NegativeInfinity;
    bool auto, broken, strayed;
    Vector3 stoodAt;
    (float Until, float Way) aside;

    /// <param name="seed">Unless the caller cares, SEED of the environment chooses the game.</param>
    /// <param name="device">What a player has in his hands.</param>
    public StageRun(string scene, Fight fight = Fight.Struck, int? seed = null, Action? before = null, Device device = Device.Keys)
    {
        this.fight = fight;
        beginner = new(device);
        Catalogue.Register();
        World.Start(seed ?? int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1", CultureInfo.InvariantCulture));
        Settings.Open(null);
        Log.ListenWith((level, text) =>
        {
            if (level == LogLevel.Info) return;
            Note($"{level}: {text}");
            broken |= level == LogLevel.Error;
        });
        KQBattleUIDialogue.TurnsByItself = true;
        Input.From(this);
        before?.Invoke();
        Scenes.Open(scene);
    }

    /// <summary>The running battle; there is none before the first tick.</summary>
    public KQBattleManager Battle => battle!;
    public bool Begun => battle.IsAlive();
    public KQStageManager Script => KQStageManager.Instance!;
    public bool Won { get; private set; }
    public bool Lost { get; private set; }

    /// <summary>Lets the hero survive everything, so that a run shows the script and not the fight.</summary>
    public bool Immortal { get; set; } = true;

    /// <summary>Without hands the hero stands still and nobody is struck down.</summary>
    public bool Hands { get; set; } = true;

    /// <summary>Whoever has fallen lies there until a friend comes or none is left; otherwise the fall is the end.</summary>
    public bool Hopes { get; set; }

    /// <summary>Turns the pages of lessons.</summary>
    public bool Reads { get; set; } = true;

    /// <summary>The hero runs to the right whoever is after him.</summary>
    public bool Runs { get; set; }

    /// <summary>What happened when, and where it stands now.</summary>
    public string Story => string.Join('\n', journal.Append(Now));

    public string Now => battle.IsGone() ? "no battle" : string.Create(CultureInfo.InvariantCulture,
        $"{Clock.Time:0.0} s: section {battle.CurrentSection}, {(battle.InControlMode ? "the player's turn" : "story")}, hero at {battle.MyHero.OrNull()?.Position}, camera between {battle.cameraPrisoner?.left} and {battle.cameraPrisoner?.right}, way out at {WayOut?.X.ToString(CultureInfo.InvariantCulture) ?? "none"}, enemies: {string.Join(", ", battle.teamEnemy.Alives.Select(enemy => $"{enemy} at {enemy.Position.X:0} with {enemy.Hp.rate:0%}"))}");

    Vector3? WayOut => KQStageManager.Instance.OrNull()?.TheTrigger.OrNull()?.Transform.Position;

    /// <summary>The most enemies whom the hero had before him at once while it was his turn.</summary>
    public int Met { get; private set; }

    /// <summary>False also when something was broken on the way: an error in the log, controls that nobody heard, or somebody beside the street. STORY=1 prints how it went.</summary>
    public bool Wins(float seconds)
    {
        var won = Until(() => Won, seconds) && !broken;
        if (Environment.GetEnvironmentVariable("STORY") != null) Console.WriteLine(Story);
        return won;
    }

    public bool Reaches(int section, float seconds) => Until(() => battle?.CurrentSection >= section, seconds);

    /// <summary>False when the time is over or the battle before that.</summary>
    public bool Until(Func<bool> done, float seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;)
        {
            World.Tick();
            if (done()) return true;
            if (Won || Lost) return false;
        }
        return false;
    }

    public void For(float seconds) => Until(() => false, seconds);

    /// <summary>Writes down who says what, what rolls through the street, and the blow that decides.</summary>
    public void Overhear() => EventLog.ListenWith(line =>
    {
        if (line.Contains(" says: ") || line.EndsWith("the last blow") || line.EndsWith(" comes")) Note(line[11..]);
    });

    public static void Kill(IKQTeamMember enemy, IKQTeamMember? by = null) => enemy.Hurt(
        new KQOffensive { attack = new KQMAttack { damage = 9999999, tags = [KQMAttack.Tag.mustHit, KQMAttack.Tag.ignoreArmor] }, ShowNumber = false, Shell = by }, new KQAttackArgs { Killer = by });

    /// <summary>At the second at which a picture shows it, also in slow motion.</summary>
    public void Note(string what)
    {
        troopAt = float.NegativeInfinity;
        journal.Add(string.Create(CultureInfo.InvariantCulture, $"{Clock.UnscaledTime,7:0.0}  {what}"));
    }

    void Look()
    {
        // A mission may end in another scene.
        if (battle.IsGone())
        {
            if (Brivor.Instance.BattleManager is not { Destroyed: false } begun) return;
            battle = begun;
            battle.BeforeVcitory += () => { if (!Won) Note("victory"); Won = true; };
            battle.Defeated += (_, _) =>
            {
                Note("defeat");
                Lost = !Hopes || battle.MyHero is not { Dead: true } || battle.Protectee is { Dead: true };
                fellAt = Clock.UnscaledTime;
            };
        }
        if (battle.IsGone()) return;
        if (battle.MyHero is not { Dead: true }) fellAt = float.PositiveInfinity;
        else if (Clock.Paused || Clock.UnscaledTime - fellAt > MostHope) Lost = true;
        if (battle.CurrentSection != section) Note($"section {section = battle.CurrentSection}");
        var enemies = battle.teamEnemy.Alives;
        if (battle.InControlMode) Met = Math.Max(Met, enemies.Count);
        if (enemies.Count > alive)
        {
            // Who comes within the same second is one troop.
            if (Clock.Time - troopAt < 1) journal.RemoveAt(journal.Count - 1);
            Note($"{enemies.Count} enemies, the last {enemies[^1]} at {enemies[^1].Position.X:0}");
            troopAt = Clock.Time;
        }
        alive = enemies.Count;
        if (!strayed && battle.teams.SelectMany(team => team.Alives).FirstOrDefault(IsAstray) is { } stray)
        {
            Note($"{stray} stands beside the street at {stray.Position}");
            strayed = broken = true;
        }
        if (alive > 0 || !battle.InControlMode)
        {
            var here = battle.MyHero.OrNull()?.Position.X ?? 0;
            if (Clock.Time - quietSince > Dull) Note($"{Clock.Time - quietSince:0} s without an enemy, from {quietFrom:0} to {here:0}");
            (quietSince, quietFrom) = (Clock.Time, here);
        }
        // Lessons are read, like dialogues.
        if (SceneObject.Find("Understood") is { Active: true } lesson) lesson.Get<Button>()!.Clicked.Raise();
        if (Reads) LessonPage.Open?.Turn!.Clicked.Raise();
        if (Immortal && battle.MyHero is { Dead: false } hero) hero.Hp.rate = 1;
        if (!battle.InControlMode) return;
        Listen();
        if (!Hands) return;
        if (fight == Fight.Struck) Strike(enemies);
        else if (fight == Fight.ByHimself && !auto && battle.MyHero != null)
        {
            auto = true;
            battle.StartAutoMode();
        }
    }

    /// <summary>In a house, say, where nobody can walk, or in the ground. Who is thrown may fly over anything.</summary>
    static bool IsAstray(IKQTeamMember unit) => unit is KQShell && KQShell.Standing(unit.Position) - unit.Position is var back
        && back.Y > -Beside && (back.Y > Beside || (back with { Y = 0 }).Length() > Beside);

    /// <summary>Whoever has the turn must be able to walk.</summary>
    void Listen()
    {
        deaf = Won || battle!.MyHero is not { Dead: false } || battle.InputManger is not { Enabled: false } ? 0 : deaf + Clock.Delta;
        if (deaf < MostDeaf) return;
        Note($"the stick is dead in section {section}");
        (broken, deaf) = (true, 0);
    }

    void Strike(IReadOnlyList<IKQTeamMember> enemies)
    {
        foreach (var enemy in enemies)
        {
            object life = enemy is Component it ? it.Object.PresentLife : enemy;
            if (!seen.TryAdd(life, Clock.Time) && Clock.Time - seen[life] > EnemyLives)
            {
                seen[life] = Clock.Time;
                Kill(enemy, battle!.MyHero);
            }
        }
    }

    // The hero's legs
    void IInputSource.Collect(InputState state)
    {
        Look();
        if (fight == Fight.ByKeys && Hands && !battle.IsGone())
        {
            if (battle.InControlMode && battle.MyHero is { Dead: false } mine) beginner.Play(battle, mine, WayOut, state);
            else beginner.LetGo(state);
            return;
        }
        state.Stick = default;
        if (!Hands || battle.IsGone() || !battle.InControlMode || battle.MyHero is not { Dead: false } hero || auto) return;
        if (WayOut is { } exit) state.Stick = new(MathF.Sign(exit.X - hero.Position.X), Aside(hero.Position));
        else if (Runs || Clock.Time - quietSince > Patience) state.Stick = new(1, Aside(hero.Position));
    }

    float Aside(Vector3 at)
    {
        if (Clock.Time > aside.Until && MathF.Abs(at.X - stoodAt.X) < Standing) aside = (Clock.Time + Around, at.Z > Middle ? -1 : 1);
        stoodAt = at;
        return Clock.Time < aside.Until ? aside.Way : 0;
    }
}
