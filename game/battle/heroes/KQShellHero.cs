using System.Collections;
using System.Numerics;

/// <summary>A hero on whom his own bonuses, weapons and states depend. The four heroes fill in what makes each of them special.</summary>
public abstract partial class KQShellHero : KQShell, IKQPlayer
{
    public abstract KQMHero.Name heroName { get; }
    public abstract KQMAbility.Ids UltimateId { get; }
    public abstract KQMAbility.Ids RecoverId { get; }

    /// <summary>The sound of its steps.</summary>
    public abstract KQAudio.Group SteopAudioClip { get; }

    /// <summary>Seconds for which a full gauge lasts.</summary>
    public abstract float UltimateDuration { get; }
    protected abstract KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash);

    [SceneSet(Needed = true)] public KQItemCollector? _itemCollector;
    [SceneSet(Needed = true)] public BoneFollower? weaponBone;
    [SceneSet(Needed = true)] public MivolRadioTransform? _rescuing;
    [SceneSet(Needed = true)] public SceneObject? _displayHelp;

    public readonly MivolRadioData fury = new() { value = 0 };
    public readonly Ceasefire CeasefireCounter;
    public readonly KQMSlotItem?[] slotItems = new KQMSlotItem?[3];

    public event Action<KQShellHero> onDashCommand = delegate { };

    protected KQShellHero() => CeasefireCounter = new Ceasefire(this);

    public IKQMHero heroData { get; private set; } = null!;
    public KQBackendDataOtherHero? backendHero { get; private set; }
    public KQWeaponSwitcher dsWeaponSwitch { get; private set; } = null!;
    public KQWeaponSwitcher kqWeaponSwitch => dsWeaponSwitch;
    public KQActorAnimationHero aa { get; private set; } = null!;
    public KQMSlot slotAbility { get; private set; } = null!;
    public KQMSlot?[] slots => [.. slotItems, slotAbility];
    public KQItemCollector ItemCollector => _itemCollector!;

    /// <summary>What the zones of a stage look for.</summary>
    public Collider? trigger => _itemCollector?.conditionCollider?.col;
    public SceneObject? DisplayHelp => _displayHelp;
    public IReadOnlyList<BattleVoice> BattleVoices => throw new NotImplementedException();
    public bool InUltiamte { get; private set; }

    public override IKQMShell data => heroData;
    public override IKQShellAnimationController animationController => aa;
    public override IKQShellState? stateAppear => throw new NotImplementedException();
    public override IKQShellState? StateIdle => throw new NotImplementedException();
    public IKQShellState? stateWeaponSwitch { get; private set; }
    public virtual IKQShellStatePush? statePush => throw new NotImplementedException();
    public virtual bool canPush => throw new NotImplementedException();

    public static bool isWeapon(KQModel.ItemCategory category) => category is KQModel.ItemCategory.Melee or KQModel.ItemCategory.Gun;

    /// <summary>Makes the hero what its card says. The battle begins with the unit's own initialize.</summary>
    public virtual void initialize(KQBackendDataOtherHero card) => throw new NotImplementedException();

    /// <summary>Who overrides it to add states calls this first: the order of the list is known to other players' games.</summary>
    public override void afterStateReset() => throw new NotImplementedException();
    protected virtual void onWeaponSwitch(KQWeaponSwitcher switcher, KQWeapon weapon) => throw new NotImplementedException();

    // The hit moment of the appear animation.
    protected virtual void onAppearHit(int track, SkeletonEvent e) => throw new NotImplementedException();

    public virtual void UltimateStart() => throw new NotImplementedException();
    public virtual void UltimateEnd() => throw new NotImplementedException();
    protected void GainFury(KQAttackArgs report, float scale) => throw new NotImplementedException();

    /// <summary>Uses a slot, unless the hero is down or reels from a hit.</summary>
    public virtual void slotUse(KQMSlot? slot) => throw new NotImplementedException();
    public void slot(KQMSlot? slot) => slotUse(slot);
    public void subweaponRefill() => throw new NotImplementedException();
    public void ammoRefill(float percent) => throw new NotImplementedException();

    protected virtual bool CancelFoodWithMoving => true;
    protected virtual IEnumerator eating() => throw new NotImplementedException();
    protected virtual void EatingUpdate(KQMSlotItemFood food, float interval) => throw new NotImplementedException();
    protected virtual void EatExit(KQShellStateAction state) => throw new NotImplementedException();

    protected virtual void ItemPicked(KQItemCollector sender, KQItemCollector.PickedArgs args) => throw new NotImplementedException();
    public void TalkCooldown(BattleVoiceState state) => throw new NotImplementedException();

    public override bool contains(KQMAbility.Ids ability) => throw new NotImplementedException();

    /// <summary>The hero's talent of that id, learned or not.</summary>
    protected internal IKQMAbility? GetAbility(KQMAbility.Ids id) => throw new NotImplementedException();

    /// <summary>What talents at work add to a stat, as a factor.</summary>
    public float TalentBuffScaller(KQMAttribute.Group group)
    {
        var scale = 1f;
        foreach (var buff in buffes)
            if (buff.data.id == KQMBuff.Ids.TalentEffect && buff.data.AttributeGroup == group) scale *= 1 + buff.data.value / 100;
        return scale;
    }

    /// <summary>Ends the attack a moment after the fire control was released.</summary>
    public sealed class Ceasefire(KQShellHero ShellHero) : MIVOL.Counter
    {
        public override void Timesup() => ShellHero.AttackAllowed = false;
    }

    public partial class HeroStateIdle;
    public abstract partial class KQShellStateGun;

    /// <summary>A combo of blows. The heroes say which.</summary>
    public abstract partial class KQStateMeleeHero : KQStateMelee, IKQShellStatePush
    {
        /// <summary>One step of a combo.</summary>
        public readonly record struct ComboData(string Animation, IKQMAttack Attack);

        protected readonly KQShellHero shellHero;
        protected readonly KQWeaponSwitcher weaponSwitcher;

        protected KQStateMeleeHero(KQShellHero hero, IKQShellState stateDash) : base(hero) =>
            (shellHero, weaponSwitcher) = (hero, hero.dsWeaponSwitch);

        /// <summary>The steps in order. What a later step needs is asked when its turn comes.</summary>
        protected abstract IEnumerator<ComboData> Combos();
        protected virtual void play() => throw new NotImplementedException();
    }
}

/// <summary>Who steers a hero writes these.</summary>
public interface IKQPlayer
{
    Vector3 MovingTarget { get; set; }
    bool FaceRight { get; set; }
    bool AttackAllowed { get; set; }
}

/// <summary>What a hero does to an enemy that stands too near.</summary>
public interface IKQShellStatePush : IKQShellState
{
    IKQOffensive offensive { get; }
}
