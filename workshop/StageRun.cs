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

    /// <summary>Seconds: that an enemy lives, and without enemies until the hero walks on.</summary>
    const float EnemyLives = 1.5f, Patience = 4;

    /// <summary>Whoever stands in the hero's way is walked around: metres a tick that are none, seconds aside, and the middle of the street.</summary>
    const float Standing = .005f, Around = 1, Middle = 3;

    readonly Fight fight;
    readonly Beginner beginner;
    readonly Dictionary<object, float> seen = [];
    KQBattleManager? battle;
    bool auto;
    Vector3 stoodAt;
    (float Until, float Way) aside;

    /// <param name="seed">Unless the caller cares, SEED of the environment chooses the game.</param>
    /// <param name="device">What a player has in his hands.</param>
    /// <param name="taps">How often a second he presses the key of his weapon; without, he holds it.</param>
    public StageRun(string scene, Fight fight = Fight.Struck, int? seed = null, Action? before = null, Device device = Device.Keys, int taps = 0)
    {
        this.fight = fight;
        beginner = new(device, taps);
        Catalogue.Register();
        World.Start(seed ?? int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1", CultureInfo.InvariantCulture));
        Settings.Open(null);
        Journal = new();
        KQBattleUIDialogue.TurnsByItself = true;
        Input.From(this);
        before?.Invoke();
        Scenes.Open(scene);
    }

    public Journal Journal { get; }

    /// <summary>The running battle; there is none before the first tick.</summary>
    public KQBattleManager Battle => battle!;
    public bool Begun => battle.IsAlive();
    public KQStageManager Script => KQStageManager.Instance!;
    public bool Won => Journal.Won;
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
    public string Story => string.Join('\n', Journal.Lines.Append(Now));

    public string Now => battle.IsGone() ? "no battle" : string.Create(CultureInfo.InvariantCulture,
        $"{Clock.Time:0.0} s: section {battle.CurrentSection}, {(battle.InControlMode ? "the player's turn" : "story")}, hero at {battle.MyHero.OrNull()?.Position}, camera between {battle.cameraPrisoner?.left} and {battle.cameraPrisoner?.right}, way out at {WayOut?.X.ToString(CultureInfo.InvariantCulture) ?? "none"}, enemies: {string.Join(", ", battle.teamEnemy.Alives.Select(enemy => $"{enemy} at {enemy.Position.X:0} with {enemy.Hp.rate:0%}"))}");

    Vector3? WayOut => KQStageManager.Instance.OrNull()?.TheTrigger.OrNull()?.Transform.Position;

    /// <summary>False also when something was broken on the way. STORY=1 prints how it went.</summary>
    public bool Wins(float seconds)
    {
        var won = Until(() => Won, seconds) && !Journal.Broken;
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

    public static void Kill(IKQTeamMember enemy, IKQTeamMember? by = null) => enemy.Hurt(
        new KQOffensive { attack = new KQMAttack { damage = 9999999, tags = [KQMAttack.Tag.mustHit, KQMAttack.Tag.ignoreArmor] }, ShowNumber = false, Shell = by }, new KQAttackArgs { Killer = by });

    void Look()
    {
        // A mission may end in another scene.
        if (battle.IsGone())
        {
            if (Brivor.Instance.BattleManager is not { Destroyed: false } begun) return;
            battle = begun;
            battle.Defeated += (_, _) => Lost = !Hopes || battle.MyHero is not { Dead: true } || battle.Protectee is { Dead: true };
        }
        Journal.Follow(battle);
        // Who has fallen waits for help until the game stands still or sends him home.
        if (battle.MyHero is { Dead: true } && (Clock.Paused || KQMaintitleManager.backFromBattle)) Lost = true;
        // Lessons are read, like dialogues.
        if (SceneObject.Find("Understood") is { Active: true } lesson) lesson.Get<Button>()!.Clicked.Raise();
        if (Reads) LessonPage.Open?.Learnt!();
        if (Immortal && battle.MyHero is { Dead: false } hero) hero.Hp.rate = 1;
        if (!battle.InControlMode || !Hands) return;
        if (fight == Fight.Struck) Strike(battle.teamEnemy.Alives);
        else if (fight == Fight.ByHimself && !auto && battle.MyHero != null)
        {
            auto = true;
            battle.StartAutoMode();
        }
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
        else if (Runs || Journal.Quiet > Patience) state.Stick = new(1, Aside(hero.Position));
    }

    float Aside(Vector3 at)
    {
        // Who still stands there after one way round tries the other: the first one led into a corner.
        if (Clock.Time > aside.Until && MathF.Abs(at.X - stoodAt.X) < Standing)
            aside = (Clock.Time + Around, Clock.Time < aside.Until + Around ? -aside.Way : at.Z > Middle ? -1 : 1);
        stoodAt = at;
        return Clock.Time < aside.Until ? aside.Way : 0;
    }
}
