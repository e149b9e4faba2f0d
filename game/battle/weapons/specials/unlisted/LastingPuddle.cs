namespace WeaponSpecials.Unlisted;

/// <summary>A pool that one doesn't want to know more about.</summary>
class LastingPuddle : LastingPool
{
    protected override string Effect => "FX_PeePuddle";
    protected override KQMAttack.Tag[] Tags => [KQMAttack.Tag.poision, KQMAttack.Tag.Bio, KQMAttack.Tag.ignoreArmor];
}
