/// <summary>The sheriff knows the way: always to the right.</summary>
public class KQRedRoutineStage07 : KQStorySheriffParade
{
    const float FarAway = 1000;                                     // metres to the right: he never arrives

    public override int ClearCount => 5;

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        var target = new SceneObject("Parade target").Transform;
        // Y and Z are zero, so the target lies at X 1000 and the parade leads to the right.
        target.Position = Vector3.UnitX * FarAway;
        // Waits until Parade has ended. Only then do the last three seconds of the story mode
        // begin.
        yield return StartRoutine(Parade(target));
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        ClearToNextSection();
    }

    /// <summary>
    /// One stretch of the way, shared by sections 01 to 04: the sheriff speaks after three seconds
    /// if he lives, and the next queue is called five seconds later.
    /// </summary>
    public IEnumerator gogogo()
    {
        yield return new WaitSeconds(3);
        if (Lives(Sheriff)) Sheriff.Talk("This way ...");
        SendAhead();
        yield return new WaitSeconds(5);
        ClearToNextSection();
        // Runs after the clear has been called, so whoever waits for this routine waits two
        // seconds longer.
        yield return new WaitSeconds(2);
    }

    public override IEnumerator section01() => gogogo();
    public override IEnumerator section02() => gogogo();

    public override IEnumerator section03()
    {
        // Adds to the three seconds in gogogo, so here the sheriff speaks after six.
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        yield return StartRoutine(gogogo());
    }

    public override IEnumerator section04()
    {
        yield return StartRoutine(gogogo());
    }

    public override IEnumerator section05()
    {
        BattleManager.victory();
        yield return new WaitSeconds(2);
    }
}
