using KQSheet;

namespace ItemSpecials;

/// <summary>Reloads at once, `value` percent quicker, and shoots on for as long as the button is held.</summary>
class QuickReload(KQShellHero hero, IKQMInventory item) : KQMSlotItemAttack(hero, item)
{
    const float QuickerWithTalent = 50;                             // percent

    static readonly KQMAbility.Ids[] talents = [KQMAbility.Ids.Cherry0Reload, KQMAbility.Ids.Vodi5Reload, KQMAbility.Ids.Pepper0Reload, KQMAbility.Ids.Videro5Reload];

    protected override void Use()
    {
        hero.buffRemove(Buff);
        Buff = hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute)
        {
            AttributeGroup = KQMAttribute.Group.increase_reload_speed_percent,
            value = Cells.NumberOr(Row._value) + (talents.Any(hero.contains) ? QuickerWithTalent : 0),
            duration = Cells.NumberOr(Row._buffduration),
        });
        hero.Reload();
    }
}
