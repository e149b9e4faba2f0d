/// <summary>
/// A challenge: an opening fight, four sections that each begin with a show of one kind of zombie, and a queue made by hand at
/// the end. In a show the camera glides to where the squad comes up, while the hero walks to his place.
/// </summary>
public abstract class KQRoutineChallengeManager : KQStageManager2
{
    const byte Waves = 20;
    const float GlideRate = .2f;

    /// <summary>The ways out of the fights, where the camera looks in the shows, and where the hero walks to.</summary>
    [SceneSet(Minimum = 4)] public KQSectionData[] Trigger = [];
    [SceneSet(Minimum = 4)] public Transform[] Pos = [];
    [SceneSet(Minimum = 4)] public Transform[] go = [];

    public void SectionShow(Transform Camera, Transform go)
    {
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(Camera, GlideRate);
        if (MyHero is { } hero) hero.MovingTarget = go.Position;
    }

    protected IEnumerator Opening(params Minion[] squads)
    {
        foreach (var kind in squads) MivolPoolPoolKit.PreSpawn(kind);
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    /// <summary>The show of one section, from the first of four.</summary>
    protected IEnumerator Show(int section, Minion kind, Transform[] places, int count, float seconds, bool announced = true)
    {
        SectionShow(Pos[section - 1], go[section - 1]);
        if (announced) BattleManager.UIEnemyIncoming();
        for (var i = 0; i < count; i++)
            if (npcMinion(kind, places[i].Position, BattleManager.teamEnemy) is { } unit) unit.FaceRight = false;
        yield return new WaitSeconds(seconds);
    }

    protected void GiveControl()
    {
        BattleManager.ControlMode();
    }

    protected void FightOn(int section) => ClearToTriggerToNextSection(Trigger[section]);

    /// <summary>Four queues by rule, and one made by hand.</summary>
    protected static TroopDataQueues Queues(Theme theme, params TroopWrapper[] last) =>
        new([.. new AutoTroop { BaseWavesInOneClear = Waves, TroopTheme = theme }.GetTroopQeues(), new(last)]);
}
