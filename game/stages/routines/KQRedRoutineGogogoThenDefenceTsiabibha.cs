/// <summary>Two fights on the way; then a policewoman with a chainsaw joins in, and must not be lost.</summary>
public class KQRedRoutineGogogoThenDefenceTsiabibha : KQRedRoutineStage
{
    const int Cops = 3;
    const float Ahead = 2, Around = 3;                              // metres from the hero

    /// <summary>
    /// Set in section02 and read again in section04. It stays null if she could not be placed, so
    /// it is read through Lives.
    /// </summary>
    KQShellMinion? babe;

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceDidaDaZez_pistol);
        StageSpawn(Minion.PoliceBabe_chainsaw);
        yield return new WaitSeconds(5);
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection);

    public override IEnumerator section02()
    {
        // She comes first, because the policemen below take her as their owner.
        babe = Free(npc(Minion.PoliceBabe_chainsaw, HeroPosition + Vector3.UnitX * Ahead));
        // Each gets a random place around the hero, with Y zeroed so that he stays at the hero's
        // height. One who could not be placed is skipped.
        for (var i = 0; i < Cops; i++)
            if (Free(npc(Minion.PoliceDidaDaZez_pistol, HeroPosition + Chance.Game.InSphere() with { Y = 0 } * Around)) is { } cop) cop.Owner = babe;
        SendAhead();
        yield return new WaitSeconds(3);
        if (Lives(babe)) BattleManager.EscortMode(babe, "");
        yield return new WaitSeconds(2);
        ClearToNextSection();
    }

    /// <summary>The walls of the camera don't hold it.</summary>
    static KQShellMinion? Free(KQShellMinion? ally)
    {
        // Does nothing on null and hands the null back, so that a call of npc can be wrapped in it
        // and tested afterwards.
        ally?.BeCameraPrisoned = false;
        return ally;
    }

    public override IEnumerator section03() => Fight(ClearToNextSection, announced: true);

    public override IEnumerator section04()
    {
        // She is frozen before the victory is called, so that she doesn't run on during it.
        if (Lives(babe)) babe.Freeze = true;
        BattleManager.victory();
        yield break;
    }
}
