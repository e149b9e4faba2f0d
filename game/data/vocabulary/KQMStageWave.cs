public partial class KQMStageWave
{
    /// <summary>Kinds of scripted waves and events.</summary>
    public enum Type
    {
        /// <summary>
        /// Numbers follow the order, from none as 0. WaveReady1 to WaveReady3 are 3, 4 and 5, and a
        /// name inserted before them would shift them and what follows.
        /// </summary>
        none, Defend, Escort, WaveReady1, WaveReady2, WaveReady3, Final, Incoming, Start, BossIncoming,
        PositionWarning, WatchNewBorn, FreezeAll, UnfreezeAll, Dialogue, Portrait, KillTheNewBornToVictory,
        VictoryTrigger, SectionTrigger, CameraGuard, ClearToCameraGuard, ClearToNextSection, ClearToVictory,
        EscortMove, EscortStop, CustomActivate, CustomDeactivate, addLevelAttack, addLevelArmor, addLevelHealth,
        Teleport, GogogoRight, GogogoLeft,
    }
}
