using KQSheet;

namespace ItemSpecials;

/// <summary>Reloads at once, `value` percent quicker, and shoots on for as long as the button is held.</summary>
class QuickReload(KQShellHero hero, IKQMInventory item) : KQMSlotItemAttack(hero, item)
{
    const float QuickerWithTalent = 50;                             // percent

    /// <summary>Seconds after a press or a reload in which another press still means that one: who hammers on it would begin anew after each shot.</summary>
    const float Hammering = .8f;

    static readonly KQMAbility.Ids[] talents = [KQMAbility.Ids.Cherry0Reload, KQMAbility.Ids.Vodi5Reload, KQMAbility.Ids.Pepper0Reload, KQMAbility.Ids.Videro5Reload];

    float usedAt = float.NegativeInfinity;

    float Quicker => Cells.NumberOr(Row._value) + (talents.Any(hero.contains) ? QuickerWithTalent : 0);

    public override bool Useful => hero.ReloadPays(Quicker);

    protected override void Use()
    {
        hero.buffRemove(Buff);
        Buff = hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute)
        {
            AttributeGroup = KQMAttribute.Group.increase_reload_speed_percent,
            value = Quicker,
            duration = Cells.NumberOr(Row._buffduration),
        });
        if (hero.Reloads || Clock.Time - MathF.Max(usedAt, hero.ReloadedAt) > Hammering) hero.Reload();
        usedAt = Clock.Time;
    }
}
