/// <summary>Who steers a hero writes these.</summary>
public interface IKQPlayer
{
    Vector3 MovingTarget { get; set; }
    bool FaceRight { get; set; }
    bool AttackAllowed { get; set; }
}

/// <summary>
/// A hero in battle: the player's own, a companion, or the copy of another player's. Its card says what it wears and knows;
/// the four heroes fill in what makes each of them special.
/// </summary>
public abstract partial class KQShellHero : KQShell, IKQPlayer
{
    // What a hero says of itself.
    public abstract KQMHero.Name heroName { get; }
    public abstract KQMAbility.Ids UltimateId { get; }
    public abstract KQMAbility.Ids RecoverId { get; }

    /// <summary>The sound of its steps.</summary>
    public abstract KQAudio.Group SteopAudioClip { get; }

    /// <summary>Seconds for which a full gauge lasts.</summary>
    public abstract float UltimateDuration { get; }
    protected abstract KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash);

    // The template's parts.
    [SceneSet(Needed = true)] public KQItemCollector? _itemCollector;
    [SceneSet(Needed = true)] public BoneFollower? weaponBone;
    [SceneSet(Needed = true)] public MivolRadioTransform? _rescuing;
    [SceneSet(Needed = true)] public SceneObject? _displayHelp;

    /// <summary>What he is about to throw.</summary>
    [SceneSet] public SpriteView? InHand;

    const float TriggerRadius = 2, TriggerHeight = 6;               // metres
    const float NameAbove = 2.5f, NameHigh = .4f, PendingAbove = 3; // metres
    const float PushPause = 3, UntilGreeting = 5;                   // seconds between two shoves, and from the beginning of a fight
    const string TagTemplate = "Fx/Name", Unnamed = "未註冊帳號", InStory = "故事模式";

    static readonly KQBackendHeroSlot.Name[] itemPlaces = [KQBackendHeroSlot.Name.weaponMajor, KQBackendHeroSlot.Name.weaponMinor, KQBackendHeroSlot.Name.subWeaponMajor];

    WorldText? Username, _pend;
    KQBackendDataOtherHero? _bData;
    IKQMHero? _heroData;
    HeroStateIdle? stateRun;
    KQShellStateAction? _stateAppear, _stateDash, stateEat;
    KQStateHeroReload? stateReload;
    KQStateMeleeHero? stateMelee;
    KQStateHeroShoot? stateShoot;
    KQShellStateThrow? _stateThrow;
    KQShellStatePush? _statePush;
    KQTeam? winning;
    IEnumerator? greeting;
    bool _canPush = true;

    protected KQShellHero()
    {
        CeasefireCounter = new Ceasefire(this);
        recoverBuffDelay = new RecoverBuffDelay(this);
    }

    public IKQMHero heroData => _heroData ??= _asset.Model.heros.find(heroName)!;
    public override IKQMShell data => heroData;
    public KQBackendDataOtherHero? backendHero => _bData;
    public override KQBackendDataOtherHero? HeroData => _bData;
    public KQWeaponSwitcher dsWeaponSwitch { get; private set; } = null!;
    public KQWeaponSwitcher kqWeaponSwitch => dsWeaponSwitch;
    public KQActorAnimationHero aa { get; private set; } = null!;
    public override IKQShellAnimationController animationController => aa;
    public KQItemCollector ItemCollector => _itemCollector!;

    /// <summary>What the zones of a stage look for.</summary>
    public Collider? trigger => _itemCollector?.conditionCollider?.col;
    public SceneObject? DisplayHelp => _displayHelp;
    public override bool Rescuable => true;

    public static bool isWeapon(ItemCategory category) => category is ItemCategory.Melee or ItemCategory.Gun;

    /// <summary>Makes the hero what its card says. Its life begins with the unit's own initialize.</summary>
    public virtual void initialize(KQBackendDataOtherHero card)
    {
        _bData = card;
        ShowName(card.Username);
        AttributeValue.Clear();
        foreach (var group in Enum.GetValues<KQMAttribute.Group>()) AttributeValue.Add(KQFormula.value(group, card));
        LearnToRecover();

        ItemCollector.shell = this;
        ItemCollector.Picked -= ItemPicked;
        ItemCollector.Picked += ItemPicked;
        if (trigger is { } zone) (zone.Shape, zone.Radius, zone.Height) = (ColliderShape.Capsule, TriggerRadius, TriggerHeight);
        _BattleVoices = BattleVoice.Load(card.Name.ToString());
        ReadSuits();
        if (KQMHero.GetSkeletonPrefab(card) is { } look) ApplySkin(look, look.Skin);

        aa = new KQActorAnimationHero(this, card);
        slotAbility = new KQMSlotSkill(this, this, heroData);
        TakeWeapons(card);
        Weigh(card);
        for (var i = 0; i < itemPlaces.Length; i++) slotItems[i] = bSlot(itemPlaces[i]);
        if (slotItems.All(slot => slot == null) && heroData.defaultWeapon is { } own) slotItems[0] = bSlot(own.id);
        _UltimateDuration = UltimateDuration;
    }

    /// <summary>Until it drops in, neither the hero nor its name is there.</summary>
    public void Show(bool yes)
    {
        skeletonAnimation.Enabled = yes;
        Username.OrNull()?.Enabled = yes;
    }

    void ShowName(string? name)
    {
        Username ??= Tag(NameAbove);
        if (Username == null) return;
        Username.Text = name.PlainName();
        Username.Transform.LocalPosition = new(0, NameAbove, 0);
        Username.Object.SetActive(name != Unnamed);
    }

    /// <summary>By a line, so that two who stand together can both be read.</summary>
    public void LiftName() => Username.OrNull()?.Transform.LocalPosition = new(0, NameAbove + NameHigh, 0);

    WorldText? Tag(float above)
    {
        if (Cached<WorldText>(TagTemplate)?.Object.Copy(display.Object) is not { } tag) return null;
        tag.Transform.LocalPosition = new(0, above, 0);
        return tag.Get<WorldText>();
    }

    /// <summary>
    /// All weapons that it wears, and its own, which nobody can take from it. Cards come from other players too: what the
    /// hero can't hold stays at home.
    /// </summary>
    void TakeWeapons(KQBackendDataOtherHero card)
    {
        var weapons = card.Equipments.Values.Where(item => item?.GetModelData() is { } model && isWeapon(model.slot)).ToList();
        foreach (var strange in weapons.Where(item => !heroData.CanHold(item!.GetModelData()!)).ToArray())
        {
            Log.Missing($"{heroName} can't hold {strange!.IdData} and takes {heroData.defaultWeapon?.id}");
            weapons.Remove(strange);
        }
        if (heroData.defaultWeapon is { } own) weapons.Add(new KQBackendDataItem(own.id));
        dsWeaponSwitch = new KQWeaponSwitcher(aa);
        dsWeaponSwitch.Initialize(this, weapons);
        foreach (var weapon in dsWeaponSwitch.weapons)
        {
            weapon.Refresh();
            weapon.clip.rate = 1;
            weapon.clip.onChange += onClipChanged;
        }
    }

    // ---- states

    public override IKQShellState? stateAppear => _stateAppear;
    public override IKQShellState? StateIdle => stateRun;
    public IKQShellState? stateWeaponSwitch { get; private set; }
    internal IKQShellState? stateDash => _stateDash;
    internal KQShellStateGun.LowerAnimator? lowerAnimator { get; private set; }

    /// <summary>Who dashes is as little in control of itself as who was hit: it can use nothing.</summary>
    public override List<IKQShellState> statesControl => _stateDash == null ? base.statesControl : [.. base.statesControl, _stateDash];

    /// <summary>Who overrides it to add states calls this first: the order of the list is known to other players' games.</summary>
    public override void afterStateReset()
    {
        pathfinding = false;
        if (winning.IsAlive()) winning.Won -= Won;
        winning = Team;
        winning.Won += Won;

        _statePush = null;
        lowerAnimator = new(aa, this);
        stateRun = new HeroStateIdle(aa, this, this);
        _stateAppear = new KQShellStateAction(this, Appear);
        _stateAppear.OnExit += AppearExit;
        stateEat = new KQShellStateAction(this, eating);
        stateEat.OnExit += EatExit;
        stateReload = new KQStateHeroReload(this);
        _stateDash = new KQShellStateAction(this, Dash);
        if (stateMelee != null) onDashCommand -= stateMelee.onDashCommand;
        stateMelee = GetMeleeState(this, _stateDash);
        onDashCommand += stateMelee.onDashCommand;
        stateWeaponSwitch = new KQShellStateWeaponChange(this);
        stateShoot = new KQStateHeroShoot(this, stateReload);
        var warming = new KQShellStateGunWarming(this, stateShoot);
        _stateThrow = new KQShellStateThrow(aa, this);
        stateDead = new KQShellStateLying(this, _displayHelp, _rescuing!, display, AttackReceiver, this);
        states.AddRange([stateRun, _stateAppear, stateEat, stateReload, _stateDash, stateMelee, stateWeaponSwitch, stateShoot, warming, _stateThrow, stateDead]);

        stateRun.initialize(stateShoot, stateMelee, states);
        stateRun.stateWarmingUp = warming;
        fury.onChange -= FuryChange;
        fury.onChange += FuryChange;
        dsWeaponSwitch.onSwitch -= onWeaponSwitch;
        dsWeaponSwitch.onSwitch += onWeaponSwitch;
        onWeaponSwitch(dsWeaponSwitch, dsWeaponSwitch.weaponNow);
        if (contains(KQMAbility.Ids.Cherry1GrenadeMania)) _cherry1GrenadeMania();
        CancelCalls(nameof(_cherrySerialKiller));
        if (contains(KQMAbility.Ids.CherrySerialKiller)) _cherrySerialKiller();
        dsWeaponSwitch.refresh();
    }

    public virtual bool canPush => _canPush;

    /// <summary>Who holds a blade or a shield strikes with it; others shove with their gun.</summary>
    public virtual IKQShellStatePush? statePush
    {
        get
        {
            if (dsWeaponSwitch.weaponNow.pose is Pose.gunBlade or Pose.shield) return states.OfType<KQStateMeleeHero>().FirstOrDefault();
            if (_statePush != null) return _statePush;
            _statePush = new KQShellStatePush(this, aa, () => RestFromPush(PushPause));
            states.Add(_statePush);
            return _statePush;
        }
    }

    float pushPause;

    protected void RestFromPush(float seconds) => (_canPush, pushPause) = (false, seconds);

    public override bool Freeze
    {
        get => base.Freeze;
        set
        {
            base.Freeze = value;
            _canPush = !value;
        }
    }

    protected virtual void onWeaponSwitch(KQWeaponSwitcher switcher, KQWeapon weapon)
    {
        aa.pose = weapon.pose;
        onClipChanged(weapon.clip);
    }

    void onClipChanged(IMivolRadio clip)
    {
        if (linker.clipBar.OrNull() is not { } bar || dsWeaponSwitch.weaponNow.clip != clip) return;
        // These have no clip to tell of.
        if (dsWeaponSwitch.weaponNow.pose is Pose.hmg or Pose.hammer or Pose.katana)
        {
            bar.show(false);
            return;
        }
        bar.HideWhneZero = false;
        bar.applyRateBetweenZeroToOne(clip.value < 1 ? 0 : clip.rate);
    }

    // ---- each frame

    internal float Pace => ((IKQTeamMember)this).Pace;

    /// <summary>For what he can't break off: the world's seconds would hold him for most of a friend's ultimate.</summary>
    protected Routine Wait(float seconds) => MivolAlarm.WaitForLocalTimeScale(seconds, () => Pace);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!InLife) return;
        var seconds = Clock.Delta * TimeSpeed;
        CeasefireCounter.Update(seconds);
        tapped -= seconds;
        lived += seconds;
        recoverBuffDelay.Update(seconds);
        if (pushPause > 0 && (pushPause -= seconds) <= 0) _canPush = true;
        DrainFury(seconds);
        FindFeet(seconds);
        EndProtection();
    }

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        RefreshPerSecond();
        var refilled = value(KQMAttribute.Group.increase_clip_regeneration_percent) / 100;
        if (refilled == 0) return;
        foreach (var weapon in dsWeaponSwitch.weapons) weapon.clip.rate += refilled;
    }

    // ---- whose turn it is

    public override void StoryMode()
    {
        base.StoryMode();
        AttackReceiver.active = false;
        UltimateEnd();
        // The story has its own plans for him: whatever he was about to do would end in the middle of them.
        if (Dead || inControl || state == null || state == StateIdle || state == stateAppear || state == stateRevive) return;
        state = StateIdle;
        aa.playIdle();
    }

    /// <summary>He may act a moment before everybody fights. A meal or an ultimate that he has begun by then would be gone for nothing.</summary>
    protected override bool Busy => state != null && state != StateIdle && state != stateAppear && state != stateRevive && !inControl;

    public override void BattleMode()
    {
        var reels = inControl;
        base.BattleMode();
        if (reels) aa.playIdle();                                   // else he would go on lying there until he walks
        MivolAlarm.Replace(ref greeting, ReportForDuty());
        AttackReceiver.active = true;
    }

    IEnumerator ReportForDuty()
    {
        yield return Wait(UntilGreeting);
        TalkCooldown(BattleVoiceState.Start);
    }

    void Won(object? sender, EventArgs e)
    {
        TalkCooldown(BattleVoiceState.Victory);
        StoryMode();
    }

    protected override void OnDestroyed()
    {
        if (winning.IsAlive()) winning.Won -= Won;
        base.OnDestroyed();
    }

    /// <summary>Another player's hero is in its own story: it takes no part, and a sign says so.</summary>
    public override void Pend(bool yes)
    {
        if (_pend == null && (_pend = Tag(PendingAbove)) != null)
        {
            _pend.Text = InStory;
            _pend.Object.SetActive(false);
        }
        if (_pend == null || _pend.Object.ActiveSelf == yes) return;
        if (yes) Team.remove(this);
        else Team.join(this);
        _pend.Object.SetActive(yes);
    }

    // ---- the fire control

    /// <summary>Seconds of his own for which a press waits until his hands are free.</summary>
    const float Remembered = .3f;

    /// <summary>Seconds, by his own clock.</summary>
    float lived;

    /// <summary>Seconds for which the player's last press still waits. The next attack answers it.</summary>
    float tapped;

    /// <summary>The player has gone another way since he pressed, and wants that more.</summary>
    internal bool Leaves { get; private set; }

    /// <summary>The player wants an attack now. Others who steer a hero only say whether he may.</summary>
    internal void Press() => (AttackAllowed, tapped, Leaves) = (true, Remembered, false);

    /// <summary>A blow or a meal would hold him there.</summary>
    internal void Leave()
    {
        (tapped, Leaves) = (0, true);
        late.RemoveAll(static press => press.Slot is KQMSlotItemFood);
    }

    /// <summary>The player holds on, or his press still waits.</summary>
    internal bool WantsMore => AttackAllowed || tapped > 0 && InBattleMode;

    /// <summary>Ends the attack a moment after the fire control was released, or at once when the hero turns away.</summary>
    public sealed class Ceasefire : MIVOL.Counter
    {
        /// <summary>Seconds, and metres behind the hero.</summary>
        const float Later = .2f, Behind = .1f;
        readonly KQShellHero ShellHero;

        public Ceasefire(KQShellHero hero)
        {
            (ShellHero, Duration) = (hero, Later);
            Stop();
        }

        /// <summary>A finger lies on the fire control: through a story, too, and whatever key is tapped meanwhile.</summary>
        public bool Pressed { get; private set; }

        /// <summary>It has come down since the player's controls looked last, maybe while the last press still fires.</summary>
        public bool Anew { get; set; }

        public void Press()
        {
            Stop();
            Pressed = Anew = true;
            ShellHero.Press();
        }

        public override void Reset()
        {
            base.Reset();
            Pressed = false;
            if ((ShellHero.MovingTarget.X - ShellHero.Position.X) * ShellHero.faceInFloat < -Behind) ShellHero.AttackAllowed = false;
        }

        public override void Timesup() => ShellHero.AttackAllowed = false;
    }

    public Ceasefire CeasefireCounter { get; }
}
