/// <summary>Mission 3-4: the sheriff is back, with a new hat. The officer still has to be brought to his post.</summary>
public class KQStory24 : KQRedRoutineEscortPoliceChobby
{
    [SceneSet(Needed = true)] public KQSectionData? _sectionDrama;

    public override IEnumerator section03() => drama();
    public override IEnumerator section04() => endingDrama();

    IEnumerator drama()
    {
        _sectionDrama!.Enter();
        yield return new WaitSeconds(5);
        BattleManager.StoryMode();
        MyHero?.Talk("!");
        yield return new WaitSeconds(1);
        yield return Dialouge("3_4_2");
        yield return SpawnTrooop(new(new Pair(Minion.ShadowBadass_melee, 1), new Pair(Minion.ShadowDidaDaZez, 5)), Wait, SpawnMinion, PositionsPattern(Pattern.Center));
        yield return Dialouge("3_4_3");
        BattleManager.ControlMode();
        ClearToNextSection();
    }

    void Wait()
    {
        foreach (var enemy in BattleManager.teamEnemy.Alives.ToArray()) enemy.StoryMode();
    }

    IEnumerator endingDrama()
    {
        yield return new WaitSeconds(5);
        BattleManager.KillAllEnemies();
        BattleManager.StoryMode();
        yield return Dialouge("3_4_4");
        BattleManager.victory();
    }

    public override TroopDataQueues GetTroopQueues() => new(
        QueuesByRule(4, waves: 20, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee]));
}
