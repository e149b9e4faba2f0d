/// <summary>Mission 1-10, the short way: one fight, a talk, and the doctor himself.</summary>
public class KQSceneStory10_ver2 : JuskStageManager2
{
    [SceneSet(Needed = true)] public Transform? LookAtZiroruz;
    [SceneSet(Needed = true)] public Skeleton? _ziroruz;
    [SceneSet(Minimum = 1)] public KQShell[] ZiroruzShell = [];

    /// <summary>
    /// Two clears are asked for: one in sectionInitial, before the way onward opens, and one in
    /// section02 against the doctor.
    /// </summary>
    public override int ClearCount => 2;

    public override IEnumerator sectionInitial()
    {
        yield return StartRoutine(base.sectionInitial());
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        yield return new WaitSeconds(3);
        yield return Dialouge("1_10");
        BattleManager.ControlMode();
        BattleManager.UIStart();
        yield return new WaitSeconds(2);
        ClearToTriggerToNextSection(GogogoGroup[0]);
    }

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        LookAtZiroruz!.Object.SetActive(true);
        _ziroruz!.Object.SetActive(true);
        // Each track gets its spawn with Set and its loop with Queue, so the idle follows once the
        // spawn has played. The body runs on track 0, the egg on track 1.
        _ziroruz.Set(0, "whole_Spawn", false);
        _ziroruz.Queue(0, "ziroruz_Idle_1", true);
        _ziroruz.Set(1, "whole_Spawn", false);
        _ziroruz.Queue(1, "bigEgg_Idle", true);
        yield return new WaitSeconds(.1f);
        BattleManager.watchAndFollow(_ziroruz.Transform);
        yield return new WaitSeconds(4);
        yield return Dialouge("1_10_1");
        // The figure that talked goes before section02 enlists ZiroruzShell[0], so he is not seen
        // twice.
        _ziroruz.Object.SetActive(false);
        BattleManager.ControlMode();
        goToSection(2);
    }

    public override IEnumerator section02()
    {
        Enlist([ZiroruzShell[0]], BattleManager.teamEnemy);
        ClearToNextSection();
        // Nothing is waited for here; the break only makes the method an iterator.
        yield break;
    }

    public override IEnumerator section03() => Win(after: .1f);
}
