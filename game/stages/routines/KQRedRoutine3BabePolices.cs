/// <summary>Three policewomen find the hero rather young, and help him.</summary>
public class KQRedRoutine3BabePolices : KQRedRoutineStage
{
    /// <summary>
    /// Scales the random offset in npc below.
    /// </summary>
    const float Around = 3;                                         // metres

    [SceneSet(Needed = true)] public KQSectionData? sectionPoliceBabe;
    [SceneSet(Needed = true)] public Transform? posBabe;

    public override int ClearCount => 6;
    /// <summary>
    /// The product is an int and is cast back: a base of 3 gives 6, but a base above 127 no longer
    /// fits a byte.
    /// </summary>
    public override byte BaseWavesInOneClear => (byte)(base.BaseWavesInOneClear * 2);
    public override KQModel.Stage StageId => KQModel.Stage.RoutineRed5;

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceBabe_rifle);
        StageSpawn(Minion.PoliceBabe_katana);
        StageSpawn(Minion.PoliceBabe_chainsaw);
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        ClearToNextSection();
    }

    /// <summary>
    /// Wrapped in a lambda because this clear takes the section whose trigger leads on, while Fight
    /// expects an action without arguments.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(sectionPoliceBabe!));

    public override IEnumerator section02()
    {
        // May be null. The other two are placed all the same, and only the speech and the look of
        // the camera at her fall away.
        var speaker = npc(Minion.PoliceBabe_chainsaw);
        npc(Minion.PoliceBabe_katana);
        npc(Minion.PoliceBabe_rifle);
        if (speaker != null)
        {
            speaker.Talk("Hee !\nYOUNG MAN !");
            BattleManager.watchAndFollow(speaker.display);
        }
        SendAhead();
        yield return new WaitSeconds(3);
        // Gives control back after the three seconds in which the camera may have been with the
        // speaker, and before the next queue is called.
        BattleManager.ControlMode();
        ClearToNextSection();
    }

    /// <summary>
    /// Two arguments fewer one: without a position this overload is chosen, and it passes a random
    /// place on to the inherited npc, so it does not call itself.
    /// </summary>
    public KQShellMinion? npc(Minion id)
    {
        // Y is zeroed before the scaling, so she stands at the height of posBabe wherever the
        // random offset puts her.
        var ally = npc(id, posBabe!.Position + Chance.Game.InSphere() with { Y = 0 } * Around);
        ally?.Owner = MyHero;
        return ally;
    }

    public override IEnumerator section03()
    {
        SendAhead();
        yield return BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(2);
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section04() => Fight(ClearToNextSection, after: 2);
    public override IEnumerator section05() => Fight(ClearToVictory, after: 2);
}
