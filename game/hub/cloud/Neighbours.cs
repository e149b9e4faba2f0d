using static KQMHero.Name;
using Group = KQMAttribute.Group;
using Slot = KQBackendHeroSlot.Name;

/// <summary>Who lives in the city when nobody else plays: heroes to borrow, and records to beat.</summary>
public static class Neighbours
{
    /// <summary>
    /// Percent. The fight is the player's own: whoever is borrowed draws blows and helps him up, and hits with a third of what his
    /// weapon can. Worn health counts once more in a fight: he lasts nine times as long as without. Heavy machine guns, which mow down crowds, are the player's.
    /// </summary>
    const float MoreDamage = -70, MoreHealth = 200;

    /// <summary>Whoever is paid for his damage hits twice as hard.</summary>
    const float HiredDamage = -40;

    /// <summary>
    /// Loot is as good on the second difficulty as it gets for long, enemies grow on: from the third on neighbours grow with them, in
    /// health and in damage.
    /// </summary>
    const float GrowthPerTier = 1.8f;
    const int LastTierWithout = 1;

    readonly record struct Neighbour(string Name, KQMHero.Name Hero, uint Level, int Record, ItemId Gun, ItemId Blade, string Greeting);

    /// <summary>One for each mission of a first evening, then fewer. Their greetings say what their cards show: they can take a lot, and leave the striking to the player.</summary>
    static readonly Neighbour[] all =
    [
        new("夜市阿宏", Rizade, 1, 35, ItemId.weapon_Pistol_M1911_1, ItemId.icon_Weapon_PepperEX_NormalMelee_1, "收攤前都在。我站前面，你來打。"),
        new("巷口的貓", Vodi, 2, 43, ItemId.weapon_Pistol_M1911_1, ItemId.icon_Weapon_VodiEX_Pipe_1, "喵。（我擋，你打。）"),
        new("樓下王太太", Vizoro, 3, 52, ItemId.weapon_SMG_MP5A5_1, ItemId.icon_Weapon_CherryEX_GlofClub_1, "我只是出來倒垃圾。殭屍我擋著，你處理。"),
        new("土地公代班", Videro, 4, 61, ItemId.weapon_SMG_MP5A5_1, ItemId.icon_Weapon_VidovEX_NormalShield_1, "只保佑，不動手。香火錢隨意。"),
        new("三號出口", Vodi, 5, 70, ItemId.weapon_SMG_BIZON_1, ItemId.icon_Weapon_VodiEX_Pipe_1, "等末班車等到現在，再站一下沒差。"),
        new("工讀生小陳", Rizade, 6, 78, ItemId.weapon_SMG_BIZON_1, ItemId.icon_Weapon_PepperEX_NormalMelee_1, "時薪只包含挨打。打人要加錢。"),
        new("里長伯", Vizoro, 7, 87, ItemId.weapon_SMG_MP5A5_1, ItemId.icon_Weapon_CherryEX_GlofClub_1, "有事我擋著，沒事投我一票。"),
        new("宵夜加蛋", Videro, 8, 96, ItemId.weapon_Shotgun_M3_1, ItemId.icon_Weapon_VidovEX_NormalShield_1, "兩顆，謝謝。肉厚的是我。"),
        new("失眠的阿土", Vodi, 9, 107, ItemId.weapon_Shotgun_M3_1, ItemId.icon_Weapon_VodiEX_Pipe_1, "反正也睡不著。你打，我撐著。"),
        new("早餐店阿姨", Vizoro, 10, 118, ItemId.weapon_Shotgun_M3_1, ItemId.icon_Weapon_CherryEX_GlofClub_1, "帥哥，殭屍我先擋，你慢慢來。"),
        new("補習班小芳", Rizade, 11, 130, ItemId.weapon_Rifle_M16_1, ItemId.icon_Weapon_PepperEX_BanditMelee_1, "殭屍比數學簡單。我示範挨打，你來解題。"),
        new("晨跑社社長", Videro, 12, 145, ItemId.weapon_Rifle_M16_1, ItemId.icon_Weapon_VidovEX_NormalShield_1, "體力我有，力氣你出。"),
        new("公寓管理員", Vizoro, 14, 175, ItemId.weapon_Shotgun_M3_1, ItemId.icon_Weapon_CherryEX_FireAxe_1, "請先登記。硬闖的，我擋。"),
        new("外送第一名", Rizade, 17, 220, ItemId.weapon_Rifle_SCARL_1, ItemId.icon_Weapon_PepperEX_WildMelee_2, "準時，還是熱的。被打也不退單。"),
        new("退休神槍手", Vodi, 20, 275, ItemId.weapon_Sniper_AWP_2, ItemId.icon_Weapon_VodiEX_Katana_1, "我年輕的時候啊……現在只剩耐打。"),
        new("健身房阿德", Videro, 23, 340, ItemId.weapon_Shotgun_SPAS12_2, ItemId.icon_Weapon_VidovEX_HeavyShield_2, "再一下！肌肉是拿來擋的。"),
        new("頂樓養鴿人", Vizoro, 26, 420, ItemId.weapon_Pistol_DE_2, ItemId.icon_Weapon_CherryEX_FireAxe_3, "鴿子看得比你清楚，我站得比你久。"),
        new("半夜練吉他", Vodi, 28, 510, ItemId.weapon_SMG_BIZON_2, ItemId.icon_Weapon_VodiEX_MetalGuitar_4, "鄰居都變殭屍了，沒人檢舉。我撐到天亮。"),
        new("傳說中的學長", Rizade, 30, 640, ItemId.weapon_Rifle_SCARL_3, ItemId.icon_Weapon_PepperEX_HomedefenseMelee_4, "你要加油。學長負責站著。"),
    ];

    static readonly (Slot Slot, ItemId Item)[] usual =
    [
        (Slot.subWeaponMajor, ItemId.icon_Grenade_GrenadeBasic_3), (Slot.armor, ItemId.standard_armor),
    ];

    /// <summary>Their public cards, as the service keeps them.</summary>
    public static IReadOnlyList<string> Cards() => [.. all.Select(neighbour => Json.Write(Card(neighbour)))];

    /// <summary>
    /// As he comes along on the player's difficulty: his own card stays as it is. Other players' heroes hit as hard as they can already.
    /// </summary>
    /// <param name="hired">For gems.</param>
    public static KQBackendDataUserOther InBattle(KQBackendDataUserOther neighbour, bool hired)
    {
        var growth = MathF.Pow(GrowthPerTier, Math.Max(0, KQLevel.Tier - LastTierWithout));
        var comes = Json.Read<KQBackendDataUserOther>(Json.Write(neighbour));
        foreach (var item in comes.Hero?.Equipments.Values.OfType<KQBackendDataItem>() ?? [])
        {
            if (!item.Attributes.Any(worn => worn is { Group: Group.increase_damage_percent, Value: MoreDamage })) continue;
            for (var i = 0; i < item.Attributes.Count; i++)
                item.Attributes[i] = item.Attributes[i] switch
                {
                    { Group: Group.increase_damage_percent } => new(Group.increase_damage_percent, Grown(hired ? HiredDamage : MoreDamage, growth)),
                    // It counts twice.
                    { Group: Group.increase_health_percent } it => new(it.Group, Grown(it.Value, MathF.Sqrt(growth))),
                    var other => other,
                };
        }
        return comes;
    }

    static float Grown(float percent, float growth) => (100 + percent) * growth - 100;

    static KQBackendDataUserOther Card(Neighbour it)
    {
        (Slot Slot, ItemId Item)[] things = [.. usual, (Slot.weaponMajor, it.Gun), (Slot.weaponMinor, it.Blade)];
        var worn = things.ToDictionary(thing => thing.Slot, thing => (KQBackendDataItem?)new KQBackendDataItem(thing.Item) { Level = it.Level });
        // On the armour, so that the card tells both.
        worn[Slot.armor]!.Attributes.AddRange([new(Group.increase_health_percent, MoreHealth), new(Group.increase_damage_percent, MoreDamage)]);
        return new()
        {
            Username = it.Name, level = it.Level, DPSRecord = it.Record, introduction = it.Greeting,
            Hero = new() { Username = it.Name, Name = it.Hero, Level = it.Level, Equipments = new(worn), Weight = worn.Values.Sum(item => item!.GetWeight()) },
        };
    }
}
