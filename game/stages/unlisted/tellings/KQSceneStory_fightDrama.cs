/// <summary>A fight that stands still until the hero comes to it.</summary>
public class KQSceneStory_fightDrama : KQStageManager
{
    [SceneSet] public List<KQShellMinion> _fightingsEnemy = [];
    [SceneSet] public List<KQShell> _fightingsAlly = [];
    [SceneSet(Needed = true)] public MivolHVSConditionCollider? trigger;
    [SceneSet(Needed = true)] public Transform? watchAt;
    [SceneSet(Needed = true)] public Skeleton? serif;

    /// <summary>They look on.</summary>
    [SceneSet] public List<KQShell> polices = [];
    [SceneSet(Needed = true)] public KQShell? dresser;

    public override Troop[] troopsCalledOnlyOnce => [];

    public override IEnumerator sectionInitial()
    {
        // The fighters only pose here. They get their teams in section01, so nothing is asked to
        // be cleared yet: the hero's step into the trigger alone leads on.
        Standoff(_fightingsEnemy, _fightingsAlly, serif!, "whole_Shoot_EquipSMG_sheriff", dresser!);
        HeroTriggerToNextSection(trigger!);
        yield break;
    }

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(watchAt!);
        yield return Dialouge("1__2");
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        // Both sides join their teams after the talk, once the player has control again. The clear
        // is asked for last, when the enemies are enlisted.
        Enlist(_fightingsEnemy, BattleManager.teamEnemy);
        Enlist(_fightingsAlly, BattleManager.teamHero);
        ClearToNextSection();
    }

    public override IEnumerator section02()
    {
        // A second passes after the last enemy before the closing talk takes control away.
        yield return new WaitSeconds(1);
        BattleManager.StoryMode();
        yield return Dialouge("1__3");
        BattleManager.ControlMode();
        BattleManager.victory();
    }
}
