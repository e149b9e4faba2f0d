/// <summary>The moments at which units have something to say.</summary>
public enum BattleVoiceState
{
    None, Eating, Ultimate, Reloading, Dead, Push, Idle, Controled, EliteKilling, KillingSpree, Start, Revive, PickingRareItem,
    Victory, PickingHealthPack,
}

public record struct BattleVoice(string? Text, AudioClip? Clip, BattleVoiceState State);
