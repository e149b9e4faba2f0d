/*
 * A practice target that plays a team member with hardly any behaviour: it can't be buffed,
 * captured or moved by a target. Initialize wires the receiver to it and enters it in a team, and
 * must run before the first blow. Each blow then goes through Hurt, which works out the damage,
 * empties the health, raises the events, revives the bag, reports back to the attack and shows the
 * number. Health is thus full again whenever Hurt has returned.
 */
using System.Globalization;

/// <summary>Stands in the practice street and takes every hit: each one kills it, shows its damage, and it stands again.</summary>
public class TestingSandbag : Component, IKQTeamMember, IKQDefensive, IDamageReciever
{
    /// <summary>What the damage formula reads of it: nothing that would soften a blow.</summary>
    public class Data : IKQMShell
    {
        public string id => "sand bag";
        public string Name => id;
        public string name(Brivor.Language language) => id;
        public string description(Brivor.Language language) => "for dps test";
        /// <summary>
        /// The same 1 as the maximum of Hp below, which is set on its own: change both together.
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
        /// <summary>
        /// With none, KQAudio returns before it looks for a file, so the bag appears, is hit and
        /// dies without a sound of its own.
        /// </summary>
        public KQAudio.Group soundFxAppear => KQAudio.Group.none;
        public KQAudio.Group soundFxHitBlade => KQAudio.Group.none;
        public KQAudio.Group soundFxHitBullet => KQAudio.Group.none;
        public KQAudio.Group soundFxDie => KQAudio.Group.none;
    }

    [SceneSet(Needed = true)] public WorldText? DamageText;
    [SceneSet(Needed = true)] public Animator? Animator;
    [SceneSet(Needed = true)] public KQAttackReceiver? AttackReceiver;

    /// <summary>
    /// Both events start with an empty handler, so Hurt can raise them without a test for null.
    /// </summary>
    public event EventHandler<KQAttackArgs> Hurted = delegate { };
    public event EventHandler<KQAttackArgs> Died = delegate { };

    public MivolRadioData Hp { get; } = new() { max = 1, value = 1 };
    /// <summary>
    /// Null until Initialize has run; Revive, and with it Hurt, relies on it.
    /// </summary>
    public KQTeam Team { get; private set; } = null!;
    public int IndexForDropItem { get; set; }
    public bool Freeze { get; set; }

    public void Initialize(KQTeam team)
    {
        AttackReceiver!.Object.Layer = team.layerReciever;
        (AttackReceiver.Owner, AttackReceiver.Reciever) = (this, this);
        // Switched on after layer, owner and receiver are set, so that it never works half wired.
        AttackReceiver.active = true;
        Team = team;
        team.join(this);
    }

    /// <summary>
    /// For callers without a report: makes one that carries the attacker's present position as the
    /// launch position.
    /// </summary>
    MivolAttackFormula.Result IDamageReciever.Hurt(IKQOffensive offensive) =>
        Hurt(offensive, new KQAttackArgs(offensive.Shell) { LaunchPosition = offensive.position });

    public MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report)
    {
        Animator!.Play("Hit");
        var result = KQAttackFormula.calculate(offensive, this);
        // Emptied whatever the damage was, even 0, and before the events, so that their handlers
        // find Dead true.
        Hp.value = 0;
        // Takes the attacker's position at the moment of the blow, whereas the report to the
        // attack below keeps the launch position that the caller gave.
        var death = new KQAttackArgs { Killer = report.Killer, Victim = this, Result = result, LaunchPosition = offensive.position };
        Hurted(this, death);
        Died(this, death);
        // After Died, so that handlers see a death, and before the attack hears of its hit, by
        // which time the bag stands again.
        Revive();
        offensive.attack.Hit(new KQAttackArgs { Killer = report.Killer, Victim = this, Result = result, LaunchPosition = report.LaunchPosition });
        // Rounded up: 12.1 is shown as 13. The result returned keeps the fraction.
        DamageText!.Text = MathF.Ceiling(result.damage).ToString(CultureInfo.InvariantCulture);
        return result;
    }

    /// <summary>
    /// Joins the team anew after each blow, so the team's join is called many times for the same
    /// bag.
    /// </summary>
    public void Revive()
    {
        Hp.rate = 1;
        Team.join(this);
    }

    public Vector3 Position { get => Transform.Position; set => Transform.Position = value; }
    /// <summary>
    /// Its goal is where it stands, and a new one is ignored, so there is nowhere to walk.
    /// </summary>
    public Vector3 MovingTarget { get => Position; set { } }
    public Transform DisplayTransform => Transform;
    IMivolRadio IKQTeamMember.Hp => Hp;
    IMivolRadio IKQDefensive.Hp => Hp;
    /// <summary>
    /// True only within Hurt, from the emptied health until Revive; code that polls between blows
    /// sees a living target.
    /// </summary>
    public bool Dead => Hp.value == 0;
    public bool Exists => !Destroyed;
    public bool Rescuable => false;
    public KQBattle.Role Role => 0;
    public float TimeSpeed => 1;
    public bool FaceRight { get => true; set { } }
    public IKQTeamMember? Owner { get => null; set { } }
    public Collider? DamageReciever => AttackReceiver?.Collider;
    public bool Capture(CaptureData captureData) => false;
    /// <summary>
    /// No buff is ever kept, which is why the removals below do nothing and the questions about
    /// buffs answer false or 0.
    /// </summary>
    public KQBuff? AddBuff(IKQTeamMember? giver, KQMBuff data) => null;
    public void RemoveBuff(KQBuff buff) { }
    public void RemoveAllBuffWithId(IKQTeamMember? giver, KQMBuff.Ids buffName) { }
    public void StoryMode() { }
    public void BattleMode() { }
    public bool contains(KQMAbility.Ids ability) => false;
    public bool contains(KQMBuff.Ids buff) => false;
    public float value(KQMBuff.Ids buff) => 0;
    public float value(KQMAttribute.Group group) => 0;
    public float Armor => 0;
    public bool inControl => true;
    public bool OnFire => false;
    public bool InFaintWithStar => false;
    /// <summary>
    /// A new object on each read; it holds no state, so one is as good as another, but don't
    /// compare them by reference.
    /// </summary>
    public IKQMShell data => new Data();
    public INetworkViewOrigin Origin => throw new NotImplementedException();
    public INetworkViewHologram Hologram => throw new NotImplementedException();
    public Transform View => throw new NotImplementedException();
}
