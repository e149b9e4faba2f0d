/// <summary>The sheriff holds out among zombies. The hero brings the ultimate, and the last wave brings a fat one.</summary>
public partial class KQStory1_mod
{
    /// <summary>Everything of the rescue, hidden until the hero is near.</summary>
    [SceneSet(Needed = true)] public SceneObject? _FightDrama;
    [SceneSet] public List<KQShellMinion> _fightingsEnemy = [];
    [SceneSet] public List<KQShell> _fightingsAlly = [];
    [SceneSet(Needed = true)] public MivolHVSConditionCollider? trigger;
    [SceneSet(Needed = true)] public Transform? watchAt, _PositionHeroDrama;
    [SceneSet(Needed = true)] public KQShell? storySherif, dresser;
    [SceneSet(Needed = true)] public Skeleton? serif;

    /// <summary>Metres from the hero to beyond the edge of the picture, which still looks ahead of him, and to who talks with him.</summary>
    const float Edge = 12, Beside = 3;

    /// <summary>The same to where the face of a speaker hides who comes from the left.</summary>
    const float BehindFace = 7;

    /// <summary>
    /// The first lets section15 do its work only once; the second keeps the tip away from a player
    /// who was quicker than it.
    /// </summary>
    bool bEndSkillTutoring, ultimateUsed;

    void FillFury()
    {
        if (MyHero is { } hero) hero.fury.rate = 1;
    }

    public override IEnumerator section13()
    {
        FillFury();
        // Everything countable is filled up as well, so that nobody comes to the rescue with an
        // empty gun. Without a hero the list is empty.
        foreach (var slot in MyHero?.slots ?? [])
            slot?.count = slot.countMax;
        Show(_FightDrama);
        // They only pose here. Both sides join their teams in section15, when the lesson is over.
        Standoff(_fightingsEnemy, _fightingsAlly, serif!, "whole_Idle_EquipSMG_sheriff", dresser!);
        storySherif!.skeletonAnimation.FlipX = true;
        HeroTriggerToNextSection(trigger!);
        yield break;
    }

    public override IEnumerator section14()
    {
        HideArrow();
        HideQuest();
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(watchAt!);
        if (MyHero is { } hero)
        {
            // Set to idle first, then given his way, so that what he was doing when the trigger
            // caught him doesn't go on.
            hero.state = hero.StateIdle;
            hero.MovingTarget = _PositionHeroDrama!.Position;
        }
        yield return new WaitSeconds(2.5f);
        yield return Dialouge("1_1_2");
        // Not waited for: this section ends here, and the routine opens the page about 1.5 seconds
        // later.
        StartRoutine(onWatchFightDialogueOver());
    }

    /// <summary>The ultimate's page.</summary>
    protected new virtual IEnumerator onWatchFightDialogueOver()
    {
        yield return new WaitSeconds(1);
        FollowHero();
        yield return new WaitSeconds(.5f);
        FillFury();
        StartSkillTutoring();
    }

    /// <summary>
    /// Only Vizoro has the Cherry page, each other hero the Pepper one. The tips in ShowUltimateTip
    /// are divided in the same way.
    /// </summary>
    SceneObject? UltimatePage => Hero == KQMHero.Name.Vizoro ? _tutoring_Skill_Cherry : _tutoring_Skill_Pepper;

    void StartSkillTutoring()
    {
        // Only noted in the log: another hero gets his page all the same.
        if (Hero is not (KQMHero.Name.Rizade or KQMHero.Name.Vizoro)) Log.Info("Not Vizoro or Rizade...");
        OpenPage(UltimatePage, [.. Thumbs, _soltGun, _soltGrenade]);
    }

    public IEnumerator EndSkillTutoring()
    {
        ClosePage(UltimatePage);
        goToSection(15);
        yield return WaitFrameEnd.Instance;
    }

    public override IEnumerator section15()
    {
        // A second entry would enlist the fighters, release the six places and subscribe to the
        // ultimate once more.
        if (bEndSkillTutoring) yield break;
        bEndSkillTutoring = true;
        BattleManager.ControlMode();
        Show(_soltSkill);
        Enlist(_fightingsEnemy, BattleManager.teamEnemy);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        BattleManager.UIPositionWanring();
        Release(_positionP, _positionQ, _positionR, _positionS, _positionT, _positionU);
        Quest("施放大絕招練習");
        Show([.. Thumbs, _soltGun, _soltGrenade]);
        yield return WaitFrameEnd.Instance;

        // Closes both pages without asking which was open, and lets the time run if it still
        // stands.
        ClosePage(_tutoring_Skill_Cherry, _tutoring_Skill_Pepper);
        if (MyHero?.slots.OfType<KQMSlotSkill>().FirstOrDefault() is { } ultimate) ultimate.onConsume += UltimateUsed;
        // Whoever fires within .8 seconds never sees the tip: UltimateUsed has set the flag by
        // then. Otherwise it stays until he fires or section17 hides it.
        MivolAlarm.Invoke(ShowUltimateTip, .8f);
        ClearToNextSection();
    }

    void ShowUltimateTip()
    {
        if (!ultimateUsed) Show(Hero == KQMHero.Name.Vizoro ? _tips_Skill_Cherry : _tips_Skill_solt_Pepper);
    }

    void UltimateUsed(KQMSlot slot)
    {
        ultimateUsed = true;
        Hide(_tips_Skill_Cherry, _tips_Skill_solt_Pepper);
    }

    public override IEnumerator section16()
    {
        LastFight();
        HideQuest();
        yield return new WaitSeconds(2.5f);
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        BattleManager.UIPositionWanring();
        // The camera is at the middle place before the three troops are released, and stays 2.7
        // seconds.
        BattleManager.watchAndFollow(_position2B!);
        Release(_position2A, _position2B, _position2C);
        yield return new WaitSeconds(2.7f);
        FollowHero();
        // Filled again, so that the last wave can be met with an ultimate even if the first one is
        // spent.
        FillFury();
        Quest("消滅敵人");
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        BattleManager.uiBossIncoming();
        ClearAfterwards(ClearToNextSection);
    }

    public override IEnumerator section17()
    {
        HideQuest();
        Hide([.. Tips, _tips_Skill_Cherry, _tips_Skill_solt_Pepper]);
        yield return new WaitSeconds(6);
        BattleManager.StoryMode();
        // The sheriff is left out here because Thank leads him, and two orders would pull him to
        // two places.
        BattleManager.LeadTo(HeroPosition, but: storySherif);
        // Runs beside the dialogue. Farewell is called when that is over and goes to section18,
        // however far the sheriff has come.
        StartRoutine(Thank());
        Say("1_1_3", Farewell());
    }

    /// <summary>Who was rescued runs into the picture, wherever the fight has led him: from the right, for portraits stand at the left, unless the street ends there.</summary>
    IEnumerator Thank()
    {
        yield return new WaitSeconds(.8f);                          // the hero has come to a stand
        if (!Lives(storySherif)) yield break;
        storySherif.AddBuff(storySherif, new KQMBuff(KQMBuff.Ids.SkullSpeed) { duration = 9, value = 5 });
        // Tests whether the street goes on to the right. Hero at x = 50: if Standing leaves 62 at
        // 62, the distance 12 is more than 11 and he comes from the right; if it gives back 58, 8
        // is too little and he comes from the left.
        var right = KQShell.Standing(HeroPosition + Vector3.UnitX * Edge).X - HeroPosition.X > Edge - 1;
        MyHero?.FaceRight = right;
        // Only a sheriff more than 3 metres to the left is moved. With the hero at 50 and him at
        // 40 he starts at 62, or at 43 if the street ends; at 48 or 55 he simply walks from where
        // he is.
        if (HeroPosition.X - storySherif.Position.X > Beside) storySherif.Position = KQShell.Standing(HeroPosition + Vector3.UnitX * (right ? Edge : -BehindFace));
        // Three metres from the hero on the side he comes from: 53 or 47 in the same example.
        storySherif.MovingTarget = KQShell.Standing(HeroPosition + Vector3.UnitX * (right ? Beside : -Beside));
        yield return new WaitSeconds(2.5f);
        while (Lives(storySherif) && storySherif.velocity.Length() > KQShellHero.FeetChecker.Standing) yield return null;
        // Asked again after the waiting, since he may have been lost on the way. He turns to the
        // hero, on whichever side he has stopped.
        if (Lives(storySherif)) storySherif.FaceRight = HeroPosition.X > storySherif.Position.X;
    }

    IEnumerator Farewell()
    {
        goToSection(18);
        yield break;
    }

    public override IEnumerator section18() => Win(after: 1.5f);
}
