/// <summary>Missions of hell to which the sheriff brings three policemen.</summary>
public abstract class HellCitySquad : KQHellCityManager
{
    const float Ahead = 6;                                          // metres
    const float OfWalk = 3;                                         // seconds

    [SceneSet(Minimum = 3)] public KQSectionData[] Trigger = [];
    public KQShellMinion[] Police = [];

    public void Spawn()
    {
        Police = new KQShellMinion[3];
        MivolPoolPoolKit.PreSpawn(Minion.storySherif, Minion.PoliceDidaDaZez_pistol);
    }

    /// <summary>The policemen go first. Then the first fight begins.</summary>
    protected IEnumerator Advance()
    {
        March(Living(Police), Ahead);
        yield return new WaitSeconds(OfWalk);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        ClearToTriggerToNextSection(Trigger[0]);
    }
}
