/*
 * Brings the sheriff in beside the hero, lets him die in a scene, and then wakes a group of
 * zombies. The sections run in order, and the field Sheriff carries him from one to the next, so
 * sectionInitial has to create him before the others use him. The zombies are in the scene from
 * the start, are put into story mode at the end of the opening, and become enemies only in
 * section02. Triggers 0 to 2 lead from the opening to section03, which waits for a cleared field
 * before the ending.
 */
using static KQModel.TroopGroup;

/// <summary>Mission 5-3: the sheriff has brought ice. It doesn't last, and neither does he.</summary>
public class Chapter5_3 : KQHellCityManager
{
    /// <summary>
    /// Exactly 13 m doesn't count as far, because the comparison is strict.
    /// </summary>
    const float Far = 13;                                           // metres from the sheriff

    /// <summary>They stand about until somebody wakes them.</summary>
    [SceneSet(Minimum = 1)] public KQShellMinion[] ZombieGroup = [];
    [SceneSet(Needed = true)] public Transform? ZGroupPos;
    [SceneSet(Minimum = 3)] public KQSectionData[] Trigger = [];

    public override TroopDataQueues GetTroopQueues()
    {
        Log.Info("Troop");
        return new(
            new TroopClearedQueue(new(Standard2, Pattern.Left), new(Standard3, Pattern.Left), new(Standard1, Pattern.Right), new(Standard1, Pattern.Left)),
            new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2, Pattern.Left), new(Standard2, Pattern.Left), new(Standard1, Pattern.Left)),
            new TroopClearedQueue(new(Standard3), new(Standard1), new(Standard2), new(Standard2)),
            new TroopClearedQueue(new(Standard3, Pattern.Left), new(Standard2, Pattern.Left), new(Standard2, Pattern.Right), new(Standard1)));
    }

    /// <summary>
    /// Has to come before NewSheriff, so that his kind is prepared in the pool when he is asked
    /// for.
    /// </summary>
    public void Spawn() => MivolPoolPoolKit.PreSpawn(Minion.storySherif);

    public override IEnumerator sectionInitial()
    {
        Spawn();
        yield return new WaitSeconds(2);
        // If there is no hero unit, the place is measured from HeroPosition instead, so the
        // sheriff still gets a position.
        Sheriff = NewSheriff((MyHero?.display.Position ?? HeroPosition) + Vector3.UnitX * SheriffAside)!;
        Sheriff.FaceRight = false;
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        BattleManager.watchAndFollow(ZGroupPos!);
        yield return new WaitSeconds(2.6f);
        FollowHero();
        Sheriff.FaceRight = true;
        // A single metre to the right, in the direction he has just been turned to.
        Sheriff.MovingTarget = Sheriff.Position + Vector3.UnitX;
        yield return Dialouge("5_3_1");
        BattleManager.UIShowGogogoRight();
        BattleManager.ControlMode();
        Sheriff.Owner = MyHero;
        // Comes after ControlMode, so the group stays in story mode while the hero can already
        // move and fight.
        foreach (var zombie in ZombieGroup) zombie.StoryMode();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        // The field takes whatever unit Fetched returns. Owner and story mode are set on that unit
        // afterwards, so the scene works even if it is not the one from the opening.
        Sheriff = Fetched(Sheriff);
        Sheriff.Owner = MyHero;
        Sheriff.StoryMode();
        // Nobody dies behind somebody's back.
        Sheriff.MovingTarget = KQShell.Standing(HeroPosition + Vector3.UnitX * SheriffAside);
        // Gives him time to reach his place beside the hero before he is turned and the camera
        // looks at him.
        yield return new WaitSeconds(2);
        Sheriff.FaceRight = false;
        BattleManager.watchAndFollow(Sheriff.display);
        yield return Dialouge("5_3_2");
        // Takes away what was playing, so that nothing of it is left to mix with the death that
        // follows.
        Sheriff.skeletonAnimation.Clear();
        Sheriff.skeletonAnimation.Set(0, "whole_Dead_sheriff", false);
        // The death is played once, and these seconds let it be seen before the player has control
        // again.
        yield return new WaitSeconds(2);
        BattleManager.ControlMode();
        BattleManager.UIShowGogogoLeft();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection(Trigger[1]);
    }

    public override IEnumerator section02()
    {
        TellDistance();
        // Ends the story mode that the opening put them in: from here they belong to the enemy
        // team.
        Enlist(ZombieGroup, BattleManager.teamEnemy);
        // He may be gone by now, so he is asked first.
        if (Lives(Sheriff)) Sheriff.Talk("怕怕...");
        ClearToTriggerToNextSection(Trigger[2]);
        yield break;
    }

    void TellDistance()
    {
        if (Lives(Sheriff) && Vector3.Distance(HeroPosition, Sheriff.Position) > Far) Log.Info("Teleport");
    }

    public override IEnumerator section03()
    {
        TellDistance();
        ClearToNextSection();
        yield break;
    }

    public override IEnumerator section04() => Ending();
}
