/// <summary>Mission 5-7: some policemen do gymnastics. They mean the hero.</summary>
public class Chapter5_7 : HellCitySquad
{
    [SceneSet(Minimum = 1)] public KQShellMinion[] BadCop = [];

    /// <summary>The first one runs, the next four make themselves strong.</summary>
    [SceneSet(Minimum = 5)] public Skeleton[] BadCopAnim = [];

    public override IEnumerator sectionInitial()
    {
        Spawn();
        Cops(Police);
        // Turns every figure in the array, including any beyond the five that get a motion below.
        foreach (var figure in BadCopAnim) figure.FlipX = true;
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        yield return Dialouge("5_7_1");
        BattleManager.watchAndFollow(BadCop[0].display);
        // Repeats, so he goes on running for as long as the scene lasts.
        BadCopAnim[0].Set(0, "whole_Run", true);
        // The end of a range is not included, so these are indexes 1 to 4. With fewer than five
        // figures the range would throw.
        Play(BadCopAnim[1..5], "whole_Skill_Buff", false);
        yield return new WaitSeconds(2.3f);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.Transform);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        // Until here they were only performers. They become enemies after the camera has returned
        // and the player has control, so nobody is attacked during the scene.
        Enlist(BadCop, BattleManager.teamEnemy);
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[2]));
    /// <summary>
    /// Leads on by a cleared field alone, as the three triggers are used up by the sections before.
    /// </summary>
    public override IEnumerator section03() => Fight(ClearToNextSection, announced: true);
    public override IEnumerator section04() => Ending("5_7_2", silence: 1);
}
