/// <summary>Twenty little ones whom nothing hurts are after the hero. He who runs, wins.</summary>
public class Murl_NightCityRace : KQStageManager2
{
    const int Pursuers = 20;
    const float Unhurt = 999;                                       // seconds, and armour

    /// <summary>
    /// A slot stays null when its pursuer could not be created, so whoever reads the array must
    /// allow for that.
    /// </summary>
    readonly IKQTeamMember?[] ZombieK = new IKQTeamMember?[Pursuers];

    /// <summary>They join in when the hero passes the first zone.</summary>
    [SceneSet(Minimum = 3)] public KQShellMinion[] skullspeed = [];
    [SceneSet(Needed = true)] public Transform? PositionK;

    /// <summary>The first zone and the finish.</summary>
    [SceneSet(Minimum = 2)] public MivolHVSConditionCollider[] Trigger = [];

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(1);
        MyHero?.Talk("!!");
        BattleManager.watchAndFollow(PositionK!);
        for (var k = 0; k < Pursuers; k++)
        {
            // One that could not be created is passed over; the others still come, and its slot
            // stays empty.
            if (BattleManager.CreateMinion(Minion.ZombieOrvik_diddy, BattleManager.teamEnemy, PositionK!.Position) is not { } pursuer) continue;
            ZombieK[k] = pursuer;
            // The protection is lifted by its id in section02, so the id must be the same in both
            // places.
            pursuer.AddBuff(pursuer, new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = Unhurt, value = Unhurt });
            pursuer.StoryMode();
        }
        yield return new WaitSeconds(2);
        FollowHero();
        BattleManager.UIStart();
        BattleManager.ControlMode();
        // Listened for only after the hero has control. The zones are armed one after the other:
        // this one leads to section01, which arms the finish.
        WhenHeroComes(Trigger[0], Join);
    }

    void Join()
    {
        foreach (var late in skullspeed)
        {
            late.initialize(BattleManager.teamEnemy, appear: true);
            // The late ones belong to the first pursuer. If that slot is empty they get no owner,
            // but they still join in.
            late.Owner = ZombieK[0];
        }
        goToSection(1);
    }

    public override IEnumerator section01()
    {
        // Armed only here, so touching the finish counts only after the first zone has been
        // passed.
        WhenHeroComes(Trigger[1], () => goToSection(2));
        yield break;
    }

    public override IEnumerator section02()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        // Lifted before KillAllEnemies, since the pursuers carry this protection until now. Empty
        // slots are passed over.
        foreach (var pursuer in ZombieK) pursuer?.RemoveAllBuffWithId(pursuer, KQMBuff.Ids.SkullDefence);
        BattleManager.KillAllEnemies();
        BattleManager.victory();
    }
}
