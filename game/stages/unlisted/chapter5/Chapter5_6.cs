/// <summary>Mission 5-6: four assassins warm up, and four heavy gentlemen are on a diet.</summary>
public class Chapter5_6 : KQHellCityManager
{
    /// <summary>
    /// The first four of the six places in ZomBomb. Bombing chooses the kind by it and the opening
    /// chooses who walks, so both change together.
    /// </summary>
    const int Walkers = 4;                                          // of the shadows

    [SceneSet(Minimum = 2)] public KQSectionData[] Trigger = [];
    [SceneSet(Minimum = 6)] public Transform[] BombPos = [];
    [SceneSet(Minimum = 4)] public Transform[] ChubPos = [];
    /// <summary>
    /// Entries can be null, so they are read through Living or with a place to fall back on.
    /// </summary>
    public KQShellMinion?[] ZomBomb = [], Chubby = [];

    public void Spawn()
    {
        (ZomBomb, Chubby) = (new KQShellMinion?[6], new KQShellMinion?[4]);
        MivolPoolPoolKit.PreSpawn(Minion.ShadowAssasin, Minion.ShadowDidaDaZez, Minion.EliteChobby_ranged);
    }

    public void Bombing()
    {
        // Indexes 0 to 3 become assassins, 4 and 5 the other kind. Before Spawn the array is empty
        // and the loop does nothing.
        for (var i = 0; i < ZomBomb.Length; i++) ZomBomb[i] = Waiting(i < Walkers ? Minion.ShadowAssasin : Minion.ShadowDidaDaZez, BombPos[i]);
    }

    public void ZombieChubby()
    {
        for (var i = 0; i < Chubby.Length; i++) Chubby[i] = Waiting(Minion.EliteChobby_ranged, ChubPos[i]);
    }

    static void Show(IEnumerable<KQShellMinion?> units, string motion)
    {
        foreach (var unit in Living(units))
        {
            // Switched off before the motion starts, so that finding a way doesn't disturb a unit
            // that is only being shown.
            unit.pathfinding = false;
            unit.skeletonAnimation.Set(0, motion, false);
        }
    }

    public override IEnumerator sectionInitial()
    {
        Spawn();
        Bombing();
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        // Looks at the last of the four walkers or, if he is missing, at the place where he would
        // have stood.
        BattleManager.watchAndFollow(ZomBomb[3]?.display ?? BombPos[3]);
        // The range ends before index 4, so the two others keep still.
        Show(ZomBomb[..Walkers], "whole_Walk");
        yield return new WaitSeconds(2.6f);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.Transform);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        ClearToNextSection();
    }

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        yield return Dialouge("5_6_1");
        BattleManager.UIShowGogogoRight();
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));

    public override IEnumerator section03()
    {
        // They are made only now, on entering the section, and before the camera line, which looks
        // for the second of them.
        ZombieChubby();
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(Chubby[1]?.display ?? ChubPos[1]);
        yield return Dialouge("5_6_2");
        // All four are shown, not only the one the camera follows. The two seconds after it leave
        // time for the motion, which isn't repeated.
        Show(Chubby, "whole_Skill_CorrosiveAcid");
        yield return new WaitSeconds(2);
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ControlMode();
        // Waits for no trigger: once the four are beaten, the ending begins.
        ClearToNextSection();
    }

    public override IEnumerator section04() => Ending();
}
