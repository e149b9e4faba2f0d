/// <summary>What both scripts of mission 3-7 tell: somebody was behind the sheriff after all.</summary>
public abstract class KQStory27Ambush : KQStorySheriffParade
{
    [SceneSet(Needed = true)] public KQSectionData? _section1, _section2, _sectionEnd;

    public KQShell? assassin;

    protected IEnumerator Ambush()
    {
        BattleManager.StoryMode();
        var sheriff = FetchSheriff();
        sheriff.Freeze = true;
        yield return Dialouge("3_7_2");
        assassin = Actor(Minion.ShadowAssasin, sheriff.Position - Vector3.UnitX);
        BattleManager.watchAndFollow(assassin.Transform);
        assassin.skeletonAnimation.Set(0, "whole_SurpriseAttack", false);
        assassin.skeletonAnimation.Queue(0, "whole_Idle", true);
        sheriff.Talk("!");
        KQPool.spawnFx("FxFlashPuffOut", assassin.PositionFeet);
        yield return new WaitSeconds(.6f);
        sheriff.Freeze = false;
        StoryHurt(sheriff);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.hammer);
        yield return new WaitSeconds(1);
        if (MyHero is not { } hero) yield break;
        hero.Talk("!");
        hero.FaceRight = assassin.Position.X > hero.Position.X;
    }
}
