/// <summary>Stages whose troops come by the clock, whether the player is ready or not.</summary>
public abstract class KQTimedStage : KQStageManager
{
    /// <summary>One troop at each of the times, in seconds from now. After the last one it is said what ends the section.</summary>
    protected IEnumerator Release(Transform place, Action clear, params float[] times)
    {
        var now = 0f;
        foreach (var time in times)
        {
            if (time > now) yield return new WaitSeconds(time - now);
            now = time;
            ReleaseTroop(place);
        }
        clear();
    }

    /// <summary>The camera goes to where several troops come at once.</summary>
    protected void ShowComing(int troops, Transform place, bool boss = false)
    {
        if (boss) BattleManager.uiBossIncoming();
        else BattleManager.UIEnemyIncoming();
        BattleManager.watchAndFollow(place);
        for (var i = 0; i < troops; i++) ReleaseTroop(place);
    }

    /// <summary>The weaker ones in any order, then the strong ones.</summary>
    protected static Troop[] ShuffledThen(Troop[] head, params Troop[] tail) => [.. MIVOL.Utility.GetShuffled(head), .. tail];
}
