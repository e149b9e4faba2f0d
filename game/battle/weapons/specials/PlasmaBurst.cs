namespace KQSheet;

/// <summary>Critical hits burst and hurt everybody around as much again.</summary>
static class PlasmaBurst
{
    public static void Attach(KQMAttack attack) => attack.Hit = e =>
    {
        if (!e.Result.criticalStrike) return;
        WeaponSpecials.CastAtVictim(e, new KQMAttack
        {
            damage = attack.damage,
            tags = [KQMAttack.Tag.explode],
            FxHitName = "FX_PlasmaBolt_explosion",
        });
    };
}
