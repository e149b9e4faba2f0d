/// <summary>Mission 5-5: the earth quakes, and then something else does.</summary>
public class Chapter5_5 : HellCitySquad
{
    [SceneSet(Needed = true)] public KQShell? BossZorori;
    [SceneSet(Needed = true)] public Transform? ZororiPos;

    public override int ClearCount => 5;

    public override IEnumerator sectionInitial()
    {
        yield return new WaitSeconds(2);
        // Makes the array of three that Cops is given in the next line, so the two can't change
        // places.
        Spawn();
        Cops(Police);
        BattleManager.StoryMode();
        yield return new WaitSeconds(2.6f);
        // Advance ends by waiting on Trigger[0], so nothing more is needed here to reach
        // section01.
        yield return StartRoutine(Advance());
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        yield return Dialouge("5_5_1");
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.zombieSpawn);
        yield return Dialouge("5_5_2");
        BattleManager.uiBossIncoming();
        // The section waits until the whole entrance is over. Only then is the field asked to be
        // cleared, with the boss already on it.
        yield return MivolAlarm.Coroutine(Entrance(BossZorori!, ZororiPos!));
        ClearToNextSection();
    }

    /// <summary>
    /// No trigger this time: the ending follows as soon as the field is cleared.
    /// </summary>
    public override IEnumerator section04() => Fight(ClearToNextSection);
    public override IEnumerator section05() => Ending();
}
