/// <summary>Four fights in one place.</summary>
public class GreenCity_Routine_GoKillZombies : KQStageManager2
{
    /// <summary>
    /// Each fight gets as its argument what to do when it is over: the first three go one section
    /// further, the last one ends the stage.
    /// </summary>
    public override IEnumerator sectionInitial() => Fight(ClearToNextSection, after: 5);
    public override IEnumerator section01() => Fight(ClearToNextSection);
    public override IEnumerator section02() => Fight(ClearToNextSection);
    public override IEnumerator section03() => Fight(ClearToVictory, after: 2, announced: true);
}

/// <summary>A policeman lies there as if dead, until he has slept enough.</summary>
public class GreenCity_Routine_SleepCop : KQStageManager2
{
    [SceneSet(Needed = true)] public Transform? SleepCop;

    /// <summary>
    /// Set in sectionInitial and used again in section03, so he has to outlast the two fights
    /// between them.
    /// </summary>
    KQShellMinion SleepCopBadass = null!;

    public override IEnumerator sectionInitial()
    {
        // His kind is prepared before npc asks for one.
        StageSpawn(Minion.PoliceBadass_melee);
        SleepCopBadass = npc(Minion.PoliceBadass_melee, SleepCop!.Position)!;
        // Hands control back once between his creation and his removal from the team.
        yield return new WaitSeconds(0);
        // Nobody fights a man who looks dead, and he takes no part.
        BattleManager.teamHero.remove(SleepCopBadass);
        // Leaving the team is one half, and this is the other: blows that land on him have no
        // receiver.
        SleepCopBadass.AttackReceiver.active = false;
        // Played once and not repeated, so that he doesn't fall again and again.
        Pose(SleepCopBadass, "whole_Dead_EquipNothing", loop: false);
        yield return new WaitSeconds(5);
        ClearToNextSection();
    }

    public override IEnumerator section01() => Fight(ClearToNextSection);
    public override IEnumerator section02() => Fight(ClearToNextSection);

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(SleepCopBadass.display);
        yield return new WaitSeconds(2);
        SleepCopBadass.skeletonAnimation.Set(0, "whole_Revive_EquipNothing", false);
        // Queued, not set: it begins when the revival has finished, and then repeats.
        SleepCopBadass.skeletonAnimation.Queue(0, "whole_Idle_EquipNothing", true);
        yield return new WaitSeconds(.8f);
        SleepCopBadass.Talk("Good Morning!");
        yield return new WaitSeconds(2);
        MyHero?.Talk("WTF!?");
        yield return new WaitSeconds(2);
        BattleManager.ControlMode();
        // Puts him back into the team he was taken out of in sectionInitial. It waits for the end
        // of the talk, so he takes no part before.
        SleepCopBadass.initialize(BattleManager.teamHero, appear: false);
        FollowHero();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(2);
        ClearToVictory();
    }
}

/// <summary>A brute laughs, falls, and was a policeman in disguise. Another brute has heard of it.</summary>
public class GreenCity_Routine_SleepDog : KQStageManager2
{
    /// <summary>
    /// Metres below a unit's position, used for both explosions in this routine.
    /// </summary>
    const float ExplosionBelow = .5f, Friction = 30;
    const string Bang = "ExplodeGround00", ArmourLook = "FX_PlusArmor_Loop";
    /// <summary>
    /// Points left. Bully uses it to throw the cop away from the brute who appears on top of him.
    /// </summary>
    static readonly Vector3 thrown = new(-18, 0, 0);

    [SceneSet(Needed = true)] public Transform? Shinnipori;

    KQShellMinion Badass = null!;
    KQShellMinion? Copass, Eliteass;
    /// <summary>
    /// Filled by died and read in section02, because the brute's object is already switched off by
    /// then.
    /// </summary>
    Vector3 fell, vecfx;

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.ZombieBadass_melee);
        StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.EliteBadass_melee);
        yield return new WaitSeconds(5);
        ClearToNextSection();
    }

    /// <summary>
    /// Has no call for the next section at its end. Only the brute's death leads on, through died.
    /// </summary>
    public override IEnumerator section01()
    {
        yield return new WaitSeconds(3.5f);
        BattleManager.StoryMode();
        yield return new WaitSeconds(.5f);
        Badass = npc(Minion.ZombieBadass_melee, Shinnipori!.Position)!;
        BattleManager.watchAndFollow(Badass.display);
        yield return new WaitSeconds(.4f);
        Pose(Badass, "whole_Stun_EquipNothing");
        Badass.Talk("HaHaHa.....");
        yield return new WaitSeconds(1.8f);
        BattleManager.ControlMode();
        // Until here he was an actor. Now he becomes an enemy who can be beaten, and his death is
        // listened for straight afterwards.
        ChangeSides(Badass);
        // Who is quick may beat him before the camera is back.
        Badass.Died += died;
        yield return new WaitSeconds(1);
        FollowHero();
    }

    void died(object? sender, KQAttackArgs report)
    {
        // Unsubscribed first, so that one death can start section02 only once.
        Badass.Died -= died;
        // The place is kept before the object is switched off, so that the policeman can appear
        // where the brute fell.
        fell = Badass.Position;
        // Half a metre lower: a fall at Y 1 puts the explosion at Y .5.
        vecfx = fell - Vector3.UnitY * ExplosionBelow;
        Badass.Object.SetActive(false);
        goToSection(2);
    }

    public override IEnumerator section02()
    {
        KQPool.spawnFx(Bang, vecfx);
        Copass = npc(Minion.PoliceBadass_melee, fell);
        // If no policeman could be made, the routine goes on without him: the talk below and the
        // scene in section05 are both skipped.
        if (Copass != null)
        {
            Copass.Owner = MyHero;
            Copass.state = Copass.StateIdle;
        }
        yield return new WaitSeconds(1.5f);
        // Asked again after the wait, as he may have died meanwhile.
        if (Lives(Copass)) Copass.Talk("Sorry, I am \n undercover");
        // Goes straight on without waiting for a cleared field, so the next fight starts right
        // after the talk.
        goToSection(3);
    }

    public override IEnumerator section03() => Fight(ClearToNextSection);
    public override IEnumerator section04() => Fight(ClearToNextSection);

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(3.5f);
        // Without him there is nobody to bully.
        if (Lives(Copass)) yield return StartRoutine(Bully(Copass));
        // Reached with or without the scene. When it is played, StartRoutine is waited for, so the
        // victory comes after its last line.
        ClearToVictory();
    }

    IEnumerator Bully(KQShellMinion cop)
    {
        BattleManager.UIEnemyIncoming();
        BattleManager.StoryMode();
        yield return new WaitSeconds(.5f);
        // He appears exactly where the cop stands, and the throw below then makes room between
        // them.
        Eliteass = npc(Minion.EliteBadass_melee, cop.Position)!;
        KQPool.spawnFx(Bang, Eliteass.Position - Vector3.UnitY * ExplosionBelow);
        BattleManager.watchAndFollow(Eliteass.display);
        Pose(Eliteass, "whole_Bullying_EquipNothing", loop: false);
        // He looks left and the cop right. As the cop is thrown to the left, they face each other
        // afterwards.
        Eliteass.FaceRight = false;
        cop.FaceRight = true;
        cop.skeletonAnimation.Set(0, "whole_GreatInjured_EquipNothing", false);
        cop.forceSet(thrown, .5f);
        cop.friction = Friction;
        yield return new WaitSeconds(.8f);
        cop.skeletonAnimation.Set(0, "whole_Stun_EquipNothing", false);
        Eliteass.skeletonAnimation.Set(0, "whole_Skill_Buff", true);
        Eliteass.Talk("I gonna \n kill you !!");
        // Meant for the show: ChangeSides initialises him anew 1.8 seconds later, long before the
        // 999 seconds are over.
        Eliteass.AddBuff(Eliteass, Armour(5));
        yield return new WaitSeconds(1.8f);
        BattleManager.ControlMode();
        // The new life begins without the armour: nothing would get through it.
        ChangeSides(Eliteass);
        (cop.Owner, Eliteass.Owner) = (Eliteass, cop);
        // Both have been given each other as Owner by now. The second that follows is left to the
        // fight before the camera returns to the hero.
        yield return new WaitSeconds(1);
        FollowHero();
        yield return new WaitSeconds(4);
        // The fight has been going on for five seconds, so either may be dead. Each is asked just
        // before he speaks.
        if (Lives(Eliteass)) Eliteass.Talk("GO to hell !!");
        yield return new WaitSeconds(1.5f);
        // Ends only this scene. section05 then carries on with the victory.
        if (!Lives(cop)) yield break;
        cop.Talk("You can't \n stop me !");
        // A smaller value than the brute had, 2 against 5, and this one isn't followed by a new
        // initialisation.
        cop.AddBuff(cop, Armour(2));
    }

    /// <summary>In a cloud of smoke, and ready to fight.</summary>
    void ChangeSides(KQShellMinion brute)
    {
        brute.initialize(BattleManager.teamEnemy, appear: true);
        // Set after initialize, so that idle is the state he is left in, whatever he was doing in
        // the scene.
        brute.state = brute.StateIdle;
    }

    /// <summary>
    /// Only the strength differs between callers. Duration and look are the same for both.
    /// </summary>
    static KQMBuff Armour(float value) => new(KQMBuff.Ids.SkullDefence) { duration = 999, value = value, prfabFxAttachFileName = ArmourLook };
}
