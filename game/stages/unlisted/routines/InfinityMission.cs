/// <summary>Four fights against nobody but those whom the mission's row names.</summary>
public class InfinityMission : KQStageManager2
{
    const byte Waves = 20;

    /// <summary>
    /// The row's WhiteList goes through AllBut and comes back as the BlackList, so which minions
    /// may appear is decided by the row and not here.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(new AutoTroop
    {
        TroopTheme = Theme.GreenCity,
        BlackList = [.. AutoTroop.AllBut(Hub.StageData.WhiteList)],
        BaseWavesInOneClear = Waves,
    }.GetTroopQeues());

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        yield return BattleManager.ControlMode();
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01()
    {
        // One frame passes before the next condition is set. The yield also makes this method an
        // iterator.
        yield return null;
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section02()
    {
        yield return null;
        ClearToNextSection();
    }

    public override IEnumerator section03()
    {
        // Victory is set up only when the routine resumes after this yield.
        yield return BattleManager.UIEnemyIncoming();
        ClearToVictory();
    }
}
