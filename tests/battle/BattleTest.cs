/*
 * Builds the small battle in which tests spawn units and strike them. The static constructor
 * registers content once for the process, while the instance constructor lays out street, teams,
 * camera and manager anew for each test. Spawn then takes a Dummy from the pool and puts it into a
 * team, and Strike scales an attack to a share of that unit's health. Dummy supplies the states
 * and animations that KQShell asks for, and its data can be replaced by a Kind through Like.
 */
using System.Collections;
using Content.Templates;
using Tests.Engine;
using Tests.PhysicsTests;

namespace Tests.Battle;

/// <summary>A bare street with both teams, and units that only stand there until a test does something to them.</summary>
public abstract class BattleTest : WorldTest
{
    protected const string PlainZombie = "ZombieDidaDaZez";

    protected readonly KQBattleManager Battle;
    /// <summary>
    /// One template for each id, kept for the length of one test, because the test class is created
    /// anew for every test.
    /// </summary>
    readonly Dictionary<string, SceneObject> templates = [];

    static BattleTest()
    {
        Content.Catalogue.Register();
        // Answers for this one path and type only, and gives null for everything else.
        Resources.AddSource((path, type) => path == "Misc/KQBouncingNumber" && type == typeof(SceneObject) ? NumberTemplate() : null);
    }

    /// <summary>
    /// The manager comes last, because it is handed the two teams and the camera made before it.
    /// </summary>
    protected BattleTest()
    {
        Street.Open();
        new SceneObject("area").Add<WalkableArea>(a => a.Size = new(60, 12));
        var ally = new SceneObject("ally").Add<KQManagerTeamAlly>();
        var enemy = new SceneObject("enemy").Add<KQManagerTeamEnemy>();
        var camera = new SceneObject("camera").Add<MivolConstraintFixedStepPrisoner>();
        Battle = new SceneObject("battle").Add<KQBattleManager>(b => (b._teamAlly, b._teamEnemy, b.cameraPrisoner) = (ally, enemy, camera));
    }

    static SceneObject NumberTemplate() => World.Template(() =>
    {
        var number = new SceneObject("number");
        var text = number.Add<WorldText>();
        number.Add<MivolBoucingNumber>(n => n.textMeshes = [text]);
        return number;
    });

    /// <summary>
    /// Without a team the unit joins the enemy. The template is made at the first use of an id and
    /// reused after that. The unit must be initialized after it leaves the pool, since that is what
    /// gives it its team.
    /// </summary>
    protected Dummy Spawn(KQTeam? team = null, float x = 0, bool appear = false, string id = PlainZombie)
    {
        if (!templates.TryGetValue(id, out var template)) templates[id] = template = World.Template(() => UnitBody.Of<Dummy>(id));
        var unit = MivolPoolPoolKit.spawn(template, new Vector3(x, KQShell.Hip, 0), despawnAfter: 0)!.Get<Dummy>()!;
        unit.initialize(team ?? Battle.teamEnemy, appear);
        return unit;
    }

    /// <summary>A hit that takes that share of the unit's full health, from its left.</summary>
    protected static MivolAttackFormula.Result Strike(KQShell unit, float share, IKQTeamMember? by = null, KQMControl? control = null, Action<KQMAttack>? set = null)
    {
        // The damage of 100 is only a probe. The formula tells what arrives from it, and the real
        // damage is scaled by that: if 80 arrive in one hit, each point is worth .8, and a share
        // of .2 of 1000 health needs 250.
        var attack = new KQMAttack { damage = 100, control = control, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] };
        // Runs before the probe, so that what it changes is part of the measure. A damage set here
        // serves for the probe only and is overwritten afterwards.
        set?.Invoke(attack);
        var offensive = new KQOffensive { attack = attack, Shell = by, position = unit.Position - Vector3.UnitX };
        // The pattern always matches and only gives the result a name, so the 1 is never taken.
        // All hits of the attack are counted together, and the scaling holds as long as damage
        // grows evenly.
        var perPoint = KQAttackFormula.calculate(offensive, unit) is var probe ? probe.damage * probe.Hits / attack.damage : 1;
        attack.damage = share * unit.healthMax / perPoint;
        return unit.Hurt(offensive);
    }
}

/// <summary>Has no mind of its own.</summary>
public sealed class Dummy : KQShell
{
    readonly Moves moves;
    /// <summary>
    /// Null until afterStateReset has run, and so are StateIdle and stateAppear, which hand them
    /// out.
    /// </summary>
    IKQShellState? idle, appearing;

    public Dummy() => moves = new Moves(this);

    /// <summary>Lets it be of a kind that no table has.</summary>
    public IKQMShell? Like;

    /// <summary>
    /// A field, so that a test can give the unit another role after it was spawned.
    /// </summary>
    public KQBattle.Role Plays = KQBattle.Role.guardian;

    public override KQBattle.Role Role => Plays;
    public override IKQMShell data => Like ?? base.data;
    public override IKQShellState? StateIdle => idle;
    public override IKQShellState? stateAppear => appearing;
    public override IKQShellAnimationController animationController => moves;
    public override bool contains(KQMAbility.Ids ability) => false;

    /// <summary>
    /// Makes new states at each reset and puts them into the list. All three are assigned before
    /// the list gets them, so it never holds a null.
    /// </summary>
    public override void afterStateReset()
    {
        idle = new KQState("idle", () => rootMethod = RootMethod.PathFinding, () => { });
        appearing = new KQShellStateAction("appear", .5f, this, () => { });
        stateDead = new KQShellDead(this, Lie);
        states.AddRange([idle, appearing, stateDead]);
    }

    /// <summary>
    /// An iterator that ends at its first step, so the dead state gets a routine without any action
    /// of its own.
    /// </summary>
    static IEnumerator Lie()
    {
        yield break;
    }

    /// <summary>
    /// Each method starts a named animation and returns this same object. What a caller gets is
    /// therefore no record of one animation: its duration follows whatever plays at the moment of
    /// asking.
    /// </summary>
    sealed class Moves(Dummy unit) : KQActorAnimation
    {
        public override string IdleName => "whole_Idle";
        public override string LyingName => "whole_Lying";
        public override Skeleton? skeletonAnimation => unit.skeletonAnimation;
        /// <summary>
        /// Two seconds stand in when nothing plays on the track; a missing skeleton is not covered
        /// by that and throws.
        /// </summary>
        public override float duration => skeletonAnimation!.Current(0)?.Length ?? 2;
        public override IKQShellAnimation appear() => Play("whole_spawn_zombie");
        public override IKQShellAnimation playFaint() => Play("whole_Lying");
        public override IKQShellAnimation playIdle() => Play(IdleName);
        public override IKQShellAnimation playRevive() => Play("whole_Revive");
        public override IKQShellAnimation playRepel() => Play("whole_GreatInjured_EquipNothing");
        public override IKQShellAnimation playHurt() => Play("whole_InjuredA_EquipNothing");
        public override IKQShellAnimation playBlowAway() => Play("whole_SuperFalling");
        public override IKQShellAnimation playBlowAwayLying() => Play("whole_Lying");
        public override IKQShellAnimation playMelee(int combo) => Play("whole_Melee_EquipNothing1");

        IKQShellAnimation Play(string name)
        {
            skeletonAnimation!.Set(0, name, false);
            return this;
        }
    }
}

/// <summary>A kind of unit that stands in no table.</summary>
public sealed class Kind(string id, int health, int armour = 0) : KQMObject(id), IKQMShell
{
    /// <summary>
    /// Only health, armour and id can be chosen; the rest are fixed plain values, so that a test's
    /// numbers depend on what it passes in.
    /// </summary>
    public int hp => health;
    public int healthRegenerate => 0;
    public int resistence => 0;
    public int armor => armour;
    public float AttackScaler => 1;
    public float speedWalk => 2;
    public float speedRun => 4;
    public float timeControlFree => 0;
    public SkeletonData? skeletonAnimation => null;
    public string skin => "";
    public Sprite? icon => null;
    public float Avoid => 0;
    public IReadOnlyList<KQMShell.Tag> tags => [];
    public KQAudio.Group soundFxAppear => default;
    public KQAudio.Group soundFxHitBlade => default;
    public KQAudio.Group soundFxHitBullet => default;
    public KQAudio.Group soundFxDie => default;
    public override string name(Brivor.Language language) => id;
    public override string description(Brivor.Language language) => id;
}
