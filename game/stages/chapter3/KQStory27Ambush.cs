/// <summary>What both scripts of mission 3-7 tell: somebody was behind the sheriff after all.</summary>
public abstract class KQStory27Ambush : KQStorySheriffParade
{
    [SceneSet(Needed = true)] public KQSectionData? _section1, _section2, _sectionEnd;

    /// <summary>Metres from the hero to the sheriff while they talk.</summary>
    const float Ahead = 4;

    public KQShell? assassin;

    protected IEnumerator Ambush()
    {
        BattleManager.StoryMode();
        var sheriff = FetchSheriff();
        // Nobody hides the other, so that it can be seen who stands behind him.
        sheriff.MovingTarget = KQShell.Standing(HeroPosition + Vector3.UnitX * Ahead);
        yield return new WaitSeconds(1.4f);
        sheriff.FaceRight = true;
        MyHero?.FaceRight = true;
        sheriff.Freeze = true;
        yield return Dialouge("3_7_2");
        assassin = Actor(Minion.ShadowAssasin, sheriff.Position - Vector3.UnitX);
        BattleManager.watchAndFollow(assassin.Transform);
        BattleManager.CloseUp = true;
        assassin.skeletonAnimation.Set(0, "whole_SurpriseAttack", false);
        assassin.skeletonAnimation.Queue(0, "whole_Idle", true);
        sheriff.Talk("!");
        KQPool.spawnFx("FxFlashPuffOut", assassin.PositionFeet);
        yield return new WaitSeconds(.6f);
        sheriff.Freeze = false;
        StoryHurt(sheriff);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.hammer);
        yield return new WaitSeconds(1);
        BattleManager.CloseUp = false;
        if (MyHero is not { } hero) yield break;
        hero.Talk("!");
        hero.FaceRight = assassin.Position.X > hero.Position.X;
    }
}
