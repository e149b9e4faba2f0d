using KQSheet;

namespace ItemSpecials;

/// <summary>`value` percent more damage for `buffduration` seconds, besides the buffs of the row.</summary>
class HitHarder(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    KQBuff? stronger;

    protected override void Use()
    {
        ShowOnHero("FX_PlusDamage_BuffLight");
        hero.buffRemove(stronger);
        stronger = hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute)
        {
            AttributeGroup = KQMAttribute.Group.increase_damage_percent,
            value = Strength * Cells.NumberOr(Row._value),
            duration = Cells.NumberOr(Row._buffduration),
        });
    }
}
