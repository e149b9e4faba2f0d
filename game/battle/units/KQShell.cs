/// <summary>
/// The base of every fighting unit: heroes, minions and bosses. One instance lives many lives: the pool hands it out,
/// <see cref="initialize(KQTeam, bool)"/> begins a life, <see cref="despawn"/> ends it, and nothing of it reaches the next one.
/// Everything that moves a unit works on its root object, so a unit has one position.
/// </summary>
public abstract partial class KQShell : Component, IKQDefensive, IKQTeamMember, KQBattle.IHitCallback, IDamageReciever, INetworkViewOrigin, INetworkViewHologram
{
    public enum Face { right, left }

    /// <summary>Metres from a unit's position down to the ground it stands on.</summary>
    public const float Hip = .9f;

    readonly List<KQMShell.Tag> _Tags = [];
    readonly MivolRadioData _hp = new();
    readonly MivolHVSActionSkeletonFlip _flip = new();
    Collider? _collider;
    IKQMShell? _data;
    bool _InBattleMode;

    /// <summary>The unit's report, filled anew by every hit and by its death: who listens copies what he keeps.</summary>
    public KQAttackArgs AttackArgs { get; } = new();

    public event Action<KQShell, Face> onFace = delegate { };

    // The template's parts.
    public KQFactoryMinionLinker linker { get; set; } = null!;
    public Transform display => linker.display!;
    public KQBar? _hpBar => linker.hpBar;
    public Character? ccr => linker.ccr;
    public Character? _ccr => ccr;
    public KQAttackReceiver AttackReceiver => linker.damageReciever!;
    public MivolCreature? _creatureController => linker.creature;
    public PathAgent? path => linker.aiPath;
    public KQShell creature => this;
    public Transform DisplayTransform => AttackReceiver.Transform;
    public Collider? DamageReciever => _collider.IsAlive() ? _collider : _collider = AttackReceiver.Collider;

    public static Brivor _asset => Hub;
    public static KQBattleManager? battleManager => Hub.BattleManager.OrNull();
    protected static T? Cached<T>(string path) where T : class => Hub.GetResourceCache<T>(path);

    public abstract IKQShellAnimationController animationController { get; }

    /// <summary>The unit's row in the game data. An unknown one fights as a plain zombie.</summary>
    public virtual IKQMShell data => _data ??= linker.Data ?? _asset.Model.shells.find(KQModel.Minion.ZombieDidaDaZez)!;
    public IReadOnlyList<KQMShell.Tag> Tags => _Tags;
    public IKQMAttack? mAttack(string name) => _asset.Model.ShellAttack.find(name);
    public virtual KQBackendDataOtherHero? HeroData => null;
    public virtual KQModel.Minion MinionData => KQModel.Minion.none;

    // Whose side it is on. After its life it still knows the side, but is no member.
    public KQTeam Team { get; set; } = null!;
    public KQBattle.Party Party => Team.party;
    public virtual KQBattle.Role Role => KQBattle.Role.guardian;

    /// <summary>Who summoned it. May be set between spawning and initialising.</summary>
    public virtual IKQTeamMember? Owner { get; set; }

    /// <summary>Nobody tells a story, so whoever lies on the ground hears no orders.</summary>
    protected static bool InFight => battleManager is not { InControlMode: false };

    /// <summary>A handler for the owner's death.</summary>
    public void onOwnerFaint(object? sender, KQAttackArgs report)
    {
        if (sender is IKQTeamMember owner) owner.Died -= onOwnerFaint;
        Owner = null;
    }

    public virtual bool AttackAllowed { get; set; }

    /// <summary>Shells the whole street from where it stands. Every other enemy comes into the picture before it strikes.</summary>
    public virtual bool StrikesUnseen => false;
    public virtual byte slotIndex { get; set; }
    public virtual bool Freeze { get => false; set { } }

    /// <summary>The player's hero is always there, also while it is hidden.</summary>
    public virtual bool Exists => !Destroyed && (Object.Active || battleManager?.MyHero == this);

    /// <summary>Names the present life, for who holds on to a unit for long.</summary>
    public LifeHandle Life => Object.PresentLife;

    public virtual bool FaceRight
    {
        get => !_flip.faceLeft;
        set
        {
            if (Dead || _rootMethod == RootMethod.SkeletalRig) return;
            _flip.flip(!value);
            onFace(this, value ? Face.right : Face.left);
        }
    }

    public float faceInFloat => _flip.faceLeft ? -1 : 1;

    /// <summary>Turns what was made to point to the right to where the unit looks.</summary>
    public Quaternion FaceTurn => _flip.faceLeft ? Geometry.FromEuler(new(0, 180, 0)) : Quaternion.Identity;

    /// <summary>The unit's own pace of time, 0 while frozen.</summary>
    public virtual float TimeSpeed => Freeze ? 0 : _creatureController.OrNull()?.timeScale ?? 1;
    public float GetTimeSpeed() => TimeSpeed;
    public float timeScale => TimeSpeed;

    public static float GetTimeSpeedScaler(IKQTeamMember member)
    {
        var scaler = member.contains(KQMBuff.Ids.PepperTheWorld) ? member.value(KQMBuff.Ids.PepperTheWorld) : 1;
        return member.contains(KQMBuff.Ids.TimeSpeedScaler) ? scaler * member.value(KQMBuff.Ids.TimeSpeedScaler) : scaler;
    }

    public bool InBattleMode
    {
        get => _InBattleMode;
        set
        {
            if (value == _InBattleMode) return;
            if (value) BattleMode();
            else StoryMode();
            _InBattleMode = value;
        }
    }

    /// <summary>For cut scenes: it stops attacking.</summary>
    public virtual void StoryMode()
    {
        AttackAllowed = false;
        _InBattleMode = false;
    }

    /// <summary>It does something that the beginning of the fight doesn't end.</summary>
    protected virtual bool Busy => false;

    public virtual void BattleMode()
    {
        if (!Busy) state = StateIdle;
        _InBattleMode = true;
    }

    /// <summary>Runs on the shared scheduler, also while the unit is hidden.</summary>
    public Routine StartCoroutine(System.Collections.IEnumerator routine) => MivolAlarm.Coroutine(routine);
    public void StopCoroutine(System.Collections.IEnumerator? routine) => MivolAlarm.Cancel(routine);

    /// <summary>How the event log calls it.</summary>
    protected string LogName => $"{data.id}#{Object.LifeNumber}";

    // Nothing calls these.
    public Transform _display => display;
    public Transform? _loacator => locator;
    public Vector3 AnimaitonRootWorldPositoin => skeletonAnimation.BoneInWorld("root");

    public void setAnimation(int layer, string? value)
    {
        if (skeletonAnimation.IsGone()) return;
        if (string.IsNullOrEmpty(value)) skeletonAnimation.Clear(layer);
        else if (skeletonAnimation.Find(value) != null && getAnimation(layer) != value) skeletonAnimation.Set(layer, value, false);
    }

    public List<BattleVoice> GetVoices(string prefix, string folder, string[] serif) =>
        [.. serif.Select(file => new BattleVoice(prefix == "" ? file : file.Replace(prefix, ""), LoadVoiceClip(folder, file), BattleVoiceState.None))];
}
