/*
 * Takes hits for practice and reports their damage without ever staying dead. Initialize must run
 * first, because it wires the hurt-box to this object and sets the team that Revive joins again. A
 * hit enters through the interface method, which builds a report and passes it to the public Hurt.
 * There the damage is calculated against the bag itself, death is announced, the bag is revived,
 * and only then are the attack and the text told the result.
 */
using System.Globalization;

/// <summary>Stands in the practice street and takes every hit: each one kills it, shows its damage, and it stands again.</summary>
public class TestingSandbag : PlainMember, IKQDefensive, IDamageReciever
{
    /// <summary>What the damage formula reads of it: nothing that would soften a blow.</summary>
    public class Data : IKQMShell
    {
        public string id => "sand bag";
        public string Name => id;
        public string name(Brivor.Language language) => id;
        public string description(Brivor.Language language) => "for dps test";
        /// <summary>
        /// The same 1 as the maximum in Hp below.
        /// </summary>
        public int hp => 1;
        public float AttackScaler => 1;
        public int armor => 0;
        public int resistence => 0;
        public int healthRegenerate => 0;
        public float speedWalk => 0;
        public float speedRun => 0;
        public float timeControlFree => 0;
        public float Avoid => 0;
        public SkeletonData? skeletonAnimation => null;
        public string skin => "";
        public Sprite? icon => null;
        public IReadOnlyList<KQMShell.Tag> tags => [];
        public KQAudio.Group soundFxAppear => KQAudio.Group.none;
        public KQAudio.Group soundFxHitBlade => KQAudio.Group.none;
        public KQAudio.Group soundFxHitBullet => KQAudio.Group.none;
        public KQAudio.Group soundFxDie => KQAudio.Group.none;
    }

    [SceneSet(Needed = true)] public WorldText? DamageText;
    [SceneSet(Needed = true)] public Animator? Animator;
    [SceneSet(Needed = true)] public KQAttackReceiver? AttackReceiver;

    /// <summary>
    /// The empty delegate lets Hurt raise the event without a null check, even when nobody listens.
    /// </summary>
    public event EventHandler<KQAttackArgs> Hurted = delegate { };
    public override event EventHandler<KQAttackArgs> Died = delegate { };

    public override IMivolRadio Hp { get; } = new MivolRadioData { max = 1, value = 1 };
    public bool Freeze { get; set; }

    /// <summary>
    /// Team is set before the bag joins, and Revive relies on it later.
    /// </summary>
    public void Initialize(KQTeam team)
    {
        AttackReceiver!.Object.Layer = team.layerReciever;
        (AttackReceiver.Owner, AttackReceiver.Reciever) = (this, this);
        AttackReceiver.active = true;
        Team = team;
        team.join(this);
    }

    /// <summary>
    /// The hurt-box has no report to give, so one is made from the attacker's shell and the place
    /// the blow came from.
    /// </summary>
    MivolAttackFormula.Result IDamageReciever.Hurt(IKQOffensive offensive) =>
        Hurt(offensive, new KQAttackArgs(offensive.Shell) { LaunchPosition = offensive.position });

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report)
    {
        Animator!.Play("Hit");
        // Calculated with the bag as defender, before its health is touched.
        var result = KQAttackFormula.calculate(offensive, this);
        // Health drops to zero whatever the damage was, so a hit that does 0 damage still counts
        // as a death.
        Hp.value = 0;
        var death = new KQAttackArgs { Killer = report.Killer, Victim = this, Result = result, LaunchPosition = offensive.position };
        // Listeners of both events find Hp at zero, because Revive comes after them.
        Hurted(this, death);
        Died(this, death);
        Revive();
        // The attack hears of its hit when the bag is standing again. Its report carries the
        // launch position the caller gave, while the death report carries the one of the blow.
        offensive.attack.Hit(new KQAttackArgs { Killer = report.Killer, Victim = this, Result = result, LaunchPosition = report.LaunchPosition });
        // Rounded up, so 12.1 shows as 13. The invariant culture keeps the text the same on every
        // machine.
        DamageText!.Text = MathF.Ceiling(result.damage).ToString(CultureInfo.InvariantCulture);
        return result;
    }

    /// <summary>
    /// Refills health and joins the team again, so the next hit finds a living member. Without
    /// Initialize there is no Team to join.
    /// </summary>
    public override void Revive()
    {
        Hp.rate = 1;
        Team.join(this);
    }

    public override Vector3 Position { get => Transform.Position; set => Transform.Position = value; }
    public override Transform DisplayTransform => Transform;
    public override KQBattle.Role Role => 0;
    /// <summary>
    /// The bag looks right for good; turning it has no effect.
    /// </summary>
    public override bool FaceRight { get => true; set { } }
    /// <summary>
    /// Null as long as no receiver is set.
    /// </summary>
    public override Collider? DamageReciever => AttackReceiver?.Collider;
    public override bool inControl => true;
    public IKQMShell data => new Data();
}
