/// <summary>
/// The road of every attack: find the hurt-boxes that it touches (here and in the casts), deliver it to them, repeat it.
/// </summary>
public static partial class KQBattle
{
    [Flags]
    public enum TargetParty { None = 0, Ally = 1, Enemy = 2 }

    /// <summary>What a killed enemy may leave behind for the fight.</summary>
    public enum Supply { healthSmall, healthGreat, ammoSmall, ammoGreat, subweaponPack }

    /// <summary>Learns that an attack has landed.</summary>
    public interface IHitCallback
    {
        void Hit(KQAttackArgs report);
    }

    public static KQBattleManager? battleManager => Hub.BattleManager.OrNull();
}
