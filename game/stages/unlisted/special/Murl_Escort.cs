/// <summary>
/// A very large chicken must cross the finish line. On the way three small ones can be won over. Who lets chickens fall over
/// feels guilty, and at the fifth one they take revenge.
/// </summary>
public class Murl_Escort : KQStageManager2
{
    const string Icon = "ShellIcons/icon_Pet_Chicken_Normal";
    /// <summary>
    /// MostGuilt is the highest count that still only slows. The death after it, the fifth, brings
    /// the revenge.
    /// </summary>
    const int Actors = 5, Littles = 3, MostGuilt = 4;
    const float SlowForEach = 5;                                    // percent
    const float UntilForgiven = 2;                                  // seconds after the revenge

    /// <summary>Places of those who see the hero off, and where the large one (0) and the small ones (1) appear.</summary>
    [SceneSet(Minimum = Actors)] public Transform[] DramaChickenPos = [];
    [SceneSet(Minimum = 2)] public Transform[] ChickenPosition = [];
    [SceneSet(Needed = true)] public Transform? Finishline;

    /// <summary>The ways out of the fights: 1 to 4, then 0.</summary>
    [SceneSet(Minimum = 5)] public KQSectionData[] Trigger = [];
    [SceneSet(Needed = true)] public SceneObject? LightInstruction, HireChicken, HelpAnim, CamGuard;
    [SceneSet] public ChickenTrigger? ChickTrigger;

    /// <summary>
    /// The slots are null until they are filled: the actors in sectionInitial, the small ones only
    /// in section02. littleChickenSpawn tells OnUpdate whether the small ones may be touched.
    /// </summary>
    readonly PetChicken[] DramaChicken = new PetChicken[Actors], LittleChicken = new PetChicken[Littles];
    PetChicken EscortChicken = null!;
    /// <summary>
    /// Release opens the test for the finish in OnUpdate, hired and arrived each let their event
    /// through only once.
    /// </summary>
    bool Release, littleChickenSpawn, hired, arrived;
    KQBuff? sin;

    /// <summary>The guilt.</summary>
    public int ChickenDeadCount { get; private set; }

    public override int ClearCount => 8;

    /// <summary>
    /// All chickens belong to the hero's team. A kind whose npc is not a PetChicken fails here with
    /// an InvalidCastException, not later in the story.
    /// </summary>
    PetChicken Chicken(Minion kind, Vector3 place) => (PetChicken)npc(kind, place, BattleManager.teamHero)!;

    public override IEnumerator sectionInitial()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        for (var k = 0; k < Actors; k++) DramaChicken[k] = Chicken(Minion.pet_chicken_Normal, DramaChickenPos[k].Position);
        yield return new WaitSeconds(2);
        BattleManager.watchAndFollow(Finishline!);
        EscortChicken = Chicken(Minion.slave_pet_chicken_Huge, ChickenPosition[0].Position);
        EscortChicken.Owner = MyHero;
        // The large one counts for guilt from its first moment, the small ones only once they are
        // hired.
        EscortChicken.statusdead += (_, _) => ChickDeadBuff();
        yield return new WaitSeconds(3);
        FollowHero();
        // Set only after EscortChicken has its value, since OnUpdate reads its position as soon as
        // this is true.
        Release = true;
        BattleManager.EscortMode(EscortChicken, "");
        Quest("護送大雞");
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[1]);
    }

    void Quest(string text)
    {
        // The quest text may be missing from the interface; the story then goes on without it.
        if (BattleManager.questText is { } quest) quest.Text = text;
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));

    public override IEnumerator section02()
    {
        LightInstruction!.SetActive(true);
        // One unit apart along z, at offsets 0, 1 and 2, so that they do not stand in each other.
        // The camera then follows number 1, the middle one.
        for (var k = 0; k < Littles; k++) LittleChicken[k] = Chicken(Minion.pet_chicken_Normal, ChickenPosition[1].Position + Vector3.UnitZ * k);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(LittleChicken[1].DisplayTransform);
        yield return new WaitSeconds(2);
        FollowHero();
        Quest("收買小雞");
        BattleManager.ControlMode();
        // Only after the loop has filled all three slots; the win check in OnUpdate goes through
        // them without a null test.
        littleChickenSpawn = true;
        // The event is static and outlives the stage, so OnDestroyed has to take the handler off
        // again.
        ChickenTrigger.Triggerevent += Hire;
        ClearToTriggerToNextSection(Trigger[3]);
    }

    /// <summary>The zone says it again and again; they are hired once.</summary>
    void Hire(object? sender, ChickenTrigger.TimeArgs e)
    {
        // Without this flag each further call would add another statusdead handler, and one death
        // would count several times.
        if (hired) return;
        hired = true;
        HelpAnim!.SetActive(false);
        BattleManager.UIShowGogogoRight();
        // A routine of its own, because an event handler cannot wait: the sign stays for one
        // second more while the rest happens at once.
        StartRoutine(HireSuccess());
        Quest("前往小雞區");
        foreach (var chicken in LittleChicken)
        {
            chicken.Owner = MyHero;
            // From here a small one's death adds to the guilt. One that dies before it is hired
            // costs nothing.
            chicken.statusdead += (_, _) => ChickDeadBuff();
        }
    }

    IEnumerator HireSuccess()
    {
        yield return new WaitSeconds(1);
        HireChicken!.SetActive(false);
    }

    public override IEnumerator section03() => Fight(Here);
    public override IEnumerator section04() => Fight(() => ClearToTriggerToNextSection(Trigger[4]));
    public override IEnumerator section05() => Fight(Here);
    public override IEnumerator section06() => Fight(() => ClearToTriggerToNextSection(Trigger[0]));

    /// <summary>
    /// Used for the fights that end on the spot: the camera is held where the hero stands, and no
    /// zone has to be reached.
    /// </summary>
    void Here()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToNextSection();
    }

    /// <summary>
    /// Sets no rule for clearing. The way out is the finish line: OnUpdate jumps to section 8 when
    /// the large chicken has crossed it.
    /// </summary>
    public override IEnumerator section07()
    {
        CamGuard!.SetActive(true);
        yield break;
    }

    public override IEnumerator section08() => Ending(after: 0, silence: 3);

    protected override void OnUpdate()
    {
        // The order matters: EscortChicken is null until Release is set, so that is asked first.
        // Only x is compared, so the line counts over its whole width, and standing exactly on it
        // is not enough.
        if (!Release || arrived || BattleManager.IsGone() || EscortChicken.Position.X <= Finishline!.Position.X) return;
        // Set before the jump, so the following frames do not start the ending again.
        arrived = true;
        EscortChicken.win();
        // Each small one is judged by its own position, hired or not; those still behind the line
        // do not celebrate.
        if (littleChickenSpawn)
            foreach (var chicken in LittleChicken)
                if (chicken.Position.X > Finishline.Position.X) chicken.win();
        // The jump works from any section, so a chicken that runs ahead ends the stage though
        // fights are left.
        goToSection(8);
    }

    protected override void OnDestroyed()
    {
        // Taking off a handler that was never added is harmless, so this also holds when section02
        // was not reached.
        ChickenTrigger.Triggerevent -= Hire;
        base.OnDestroyed();
    }

    // Guilt

    public void ChickDeadBuff()
    {
        // Deaths one to four raise the count and slow by 5, 10, 15 and 20 percent, passed on as
        // 0.05 to 0.2. The fifth finds the count at 4, leaves it there and freezes instead;
        // Forgive sets it back to 0.
        if (ChickenDeadCount < MostGuilt)
        {
            ChickenDeadCount++;
            var slower = SlowForEach * ChickenDeadCount;
            Burden(new KQMBuff(KQMBuff.Ids.slow) { duration = 10, value = slower / 100, prfabFxAttachFileName = "FX_PlusArmor_Ground_Loop", Description = $"小雞死亡 緩速{slower:0}" });
            ShowGuilt("罪惡感 ");
            return;
        }
        Burden(new KQMBuff(KQMBuff.Ids.Frozen) { duration = 3, value = -200, prfabFxAttachFileName = "FX_PlusSpeed_Ground_Loop", Description = "小雞之怒:凍結(罪惡值歸零)" });
        ShowGuilt("罪惡值 ");
        // The count stays at 4 until this routine ends, so another death within these two seconds
        // freezes again.
        StartRoutine(Forgive());
    }

    void ShowGuilt(string text)
    {
        // The old mark goes first. It lasts 999, so without this each death would leave one more
        // beside it, with an outdated number.
        LiftGuilt();
        sin = Burden(new KQMBuff(KQMBuff.Ids.SkullAttack) { duration = 999, value = 0, Description = text + ChickenDeadCount });
    }

    IEnumerator Forgive()
    {
        yield return new WaitSeconds(UntilForgiven);
        // Count and mark are cleared together, so the hero never carries a mark for a guilt that
        // is gone.
        ChickenDeadCount = 0;
        LiftGuilt();
    }

    void LiftGuilt()
    {
        if (sin != null) MyHero?.buffRemove(sin);
        // Forgotten even when there is no hero to take it from, so a second call does nothing.
        sin = null;
    }

    /// <summary>
    /// The hero is passed as both the giver and the bearer. The result is kept by ShowGuilt for
    /// later removal, and is null when there is no hero.
    /// </summary>
    KQBuff? Burden(KQMBuff buff)
    {
        buff.IconPath = Icon;
        return MyHero?.AddBuff(MyHero, buff);
    }
}
