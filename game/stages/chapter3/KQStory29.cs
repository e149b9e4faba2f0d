/// <summary>Mission 3-9: the sheriff is afraid of heights. A push helps.</summary>
public class KQStory29 : KQStorySheriffParade
{
    /// <summary>
    /// Added to the sheriff's X, so the hero walks to his right side and then turns left to push
    /// him.
    /// </summary>
    const float ForThePush = 2;                                     // metres from the sheriff

    /// <summary>How the sheriff trembles: metres to both sides, and radians a second.</summary>
    const float Trembles = .035f, Quickly = 75;
    /// <summary>
    /// Ends Tremble. HitEvent sets it when the push lands, and sectionInitial sets it in any case
    /// before the second talk. Nothing sets it back.
    /// </summary>
    bool calm;

    /// <summary>Where the sheriff goes, later.</summary>
    [SceneSet(Needed = true)] public Transform? delayMovePos;
    [SceneSet(Needed = true)] public KQSectionData? _sectionData, Last;

    /// <summary>What he says about it. The clip has the name of its words.</summary>
    [SceneSet(Needed = true)] public AudioClip? SherifSerif;

    public override KQModel.Stage StageId => KQModel.Stage.story_2_0029;

    public override IEnumerator sectionInitial()
    {
        StartRoutine(Parade(delayMovePos!));
        Sheriff!.skeletonAnimation.Set(0, "whole_Idle_EquipSMG_sheriff", true);
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        // Gets the transform of the figure, not of the sheriff himself, so only his picture
        // shakes.
        StartRoutine(Tremble(Sheriff.skeletonAnimation.Transform));
        yield return Dialouge("3_9_1");
        // Without a hero there is no push, and the scene goes on with the second talk.
        if (MyHero is { } pusher)
        {
            pusher.Talk("......");
            pusher.MovingTarget = Sheriff.DisplayTransform.Position + Vector3.UnitX * ForThePush;
            pusher.Freeze = false;
            BattleManager.CloseUp = true;
            yield return new WaitSeconds(2);
            pusher.FaceRight = false;
            (pusher.animationController as KQActorAnimationHero)?.playPush();
            // HitEvent ties the sheriff's fall to a cue in the animation instead of a fixed time.
            // It takes itself off the list at the first cue.
            pusher.skeletonAnimation.Cued += HitEvent;
        }
        // Time for the push to land. After it calm is set even if no cue has come or no hero was
        // there; otherwise he would tremble on through the next talk.
        yield return new WaitSeconds(2);
        (BattleManager.CloseUp, calm) = (false, true);
        yield return Dialouge("3_9_2");
        var sheriff = FetchSheriff();
        Pose(sheriff, "whole_Idle_EquipSMG_sheriff", loop: false);
        sheriff.FaceRight = true;
        yield return new WaitSeconds(1.5f);
        BattleManager.ControlMode();
        SendAhead();
        yield return new WaitSeconds(5);
        ClearToTriggerToNextSection(_sectionData!.ExitTrigger!);
    }

    IEnumerator Tremble(Transform figure)
    {
        // The place of rest. Each shake is measured from it and not from the last position, so the
        // small steps can't add up and carry him away.
        var still = figure.LocalPosition;
        while (!calm && figure.IsAlive())
        {
            // The sine runs from -1 to 1, so he moves at most .035 to each side, .07 in all. At 75
            // radians a second that is about 12 swings a second (75 / 6.28).
            figure.LocalPosition = still + Vector3.UnitX * (Trembles * MathF.Sin(Clock.Time * Quickly));
            yield return null;
        }
        // The sine may have stopped anywhere, so he is put back exactly. The figure is checked
        // again because its end is the other way out of the loop.
        if (figure.IsAlive()) figure.LocalPosition = still;
    }

    /// <summary>The hero's hands have arrived.</summary>
    void HitEvent(int track, Cue cue)
    {
        calm = true;
        // Neither track nor cue is looked at: the first cue counts as the push. Leaving the list
        // before the check below means that later cues do nothing, even if the sheriff is gone.
        MyHero!.skeletonAnimation.Cued -= HitEvent;
        if (!Lives(Sheriff)) return;
        Sheriff.Freeze = false;
        StoryHurt(Sheriff);
        KQAudio.Play2D(KQAudio.Group.hitSmash);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.grenade);
    }

    public override IEnumerator section01() => Fight(ClearToNextSection, after: 3);
    /// <summary>
    /// Unlike section01, which goes straight on, this one leads the hero to the trigger of Last,
    /// where section03 begins.
    /// </summary>
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Last!), after: 1);

    public override IEnumerator section03()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        Complain();
        Sheriff!.Owner = MyHero;
        yield return new WaitSeconds(1);
        ClearToNextSection();
    }

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(2);
        Complain();
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    /// <summary>
    /// Called in section03 and again in section04, so he says the same words twice.
    /// </summary>
    void Complain()
    {
        var sheriff = FetchSheriff(walks: true);
        KQAudio.Play3D(sheriff.Position, SherifSerif, true);
        sheriff.Talk(SherifSerif!.Name);
    }

    public override TroopDataQueues GetTroopQueues()
    {
        var queues = QueuesByRule(4);
        // Puts one katana shadow before everything else in the first queue; the other queues stay
        // as the rule made them. A first queue of A, B becomes katana, A, B. The rule has to give
        // at least one queue.
        queues[0].Insert(0, new(Minion.ShadowBabe_Katana, 1, Pattern.Right));
        return new(queues);
    }
}
