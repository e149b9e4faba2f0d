public partial class KQMBuff
{
    /// <summary>The kinds of buffs.</summary>
    public enum Ids
    {
        /// <summary>
        /// None is 0, which an unset field holds. The numbers follow the order of the names, so a
        /// new name put in between shifts the numbers of those after it.
        /// </summary>
        None, Attribute, bother, TalentEffect, SkullDefence, SkullAttack, SkullSpeed, Pepper4BloodMedal,
        Cherry3AuroAttack_Effect, Cherry3AuroAttack_Aura, Cherry4AuroSupport_Effect, Cherry4AuroSupport_Aura,
        Cherry0Recover_Buff, DamageOverTime, Bleed, Blighted, Withered, Venom, Decay, DarkFlame, OnFire,
        PepperTheWorld, slow, controlFree, VideroUltimate, VideroUltimateMemberEffect, Poision, SpellCard, HealthLock,
        GiftboxAttack, GiftboxDef, WeaponCooldown, TimeSpeedScaler, Frozen, MovingSpeedScaller, Shock,
    }
}
