/// <summary>Missions whose places have a name each: a talk, a walk to the first trigger, and the first fight.</summary>
public abstract class KQStageStoryBase : KQStageManager
{
    const float Black = .3f, UntilTalk = 4, UntilArrow = 2.5f;      // seconds

    [SceneSet] public SceneObject? _camGuard1, _camGuard2, _camGuard3, _camGuard4;
    [SceneSet] public MivolHVSConditionCollider? _trigger1, _trigger2, _trigger3, _trigger4;
    [SceneSet] public SceneObject? _supply1, _supply2, _supply3, _supply4;
    [SceneSet] public Transform? _posA, _posB, _posC, _posD, _posE, _posF, _posG, _posH, _posI, _posJ, _posK, _posL, _posM,
        _posN, _posO, _posP, _posQ, _posR, _posS, _posT, _posU, _posV, _posW, _posX, _posY, _posZ;

    public override IEnumerator sectionInitial()
    {
        _camGuard1?.SetActive(true);
        BattleManager.StoryMode();
        // Started and not waited for: this opening is over after its one second, while the talk
        // comes only after .3 + 4 = 4.3 seconds.
        MivolAlarm.Coroutine(dialogueIntro());
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        LookAtHero();
        yield return new WaitSeconds(Black);
        yield return new WaitSeconds(UntilTalk);
        // Calling afterDialogue() runs none of its body yet. Say gets the iterator, so control,
        // the battle's display and section 1 wait until that is stepped through.
        Say("2_1", afterDialogue());
    }

    public virtual IEnumerator afterDialogue()
    {
        BattleManager.ControlMode();
        BattleManager.UIStart();
        goToSection(1);
        yield return new WaitSeconds(1);
    }

    public override IEnumerator section01()
    {
        yield return new WaitSeconds(1);
        Arrow(UntilArrow);
        // The routine ends with the wait set up; section 2 begins from the callback, whenever the
        // hero comes.
        WhenHeroComes(_trigger1!, () => goToSection(2));
    }

    public override IEnumerator section02()
    {
        WhenHeroComes(_trigger2!, () => HideArrow());
        ReleaseTroop(_posA!);
        ReleaseTroop(_posB!);
        ReleaseTroop(_posC!);
        ClearToNextSection();
        yield return new WaitSeconds(1);
    }

    /// <summary>
    /// Singles unrolls the runs in order into troops of one unit: (ZombieDidaDaZez, 2) becomes two
    /// troops, and the whole table makes 50. A changed count shifts the place of each troop behind
    /// it.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles(
        (Minion.EliteDidaDaZez, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 5),
        (Minion.ZombieChobby_ranged, 1), (Minion.ZombieDidaDaZez, 4), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 3),
        (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 2), (Minion.ZombieOrvik, 3), (Minion.ZombieDidaDaZez, 22));
}
