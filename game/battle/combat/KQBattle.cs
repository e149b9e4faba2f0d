using System.Numerics;

/// <summary>Finds whom an attack touches and delivers it.</summary>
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

    /// <summary>Hurts everybody within the attack's radius around a place.</summary>
    public static void CastAndSend(Vector3 position, IKQOffensive offensive, IHitCallback? callback) => throw new NotImplementedException();

    /// <summary>Strikes one place again and again: as often as the attack's clip, with its cooldown between.</summary>
    public static Routine RepeatingAttack(IKQOffensive offensive, Vector3 position, IHitCallback? callback) => throw new NotImplementedException();
}
