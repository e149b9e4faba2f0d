using System.Globalization;

/// <summary>Who may use an item, who does, what it is good for, and what it sells for.</summary>
public partial class KQMaintitleEquipment
{
    public const string AttributeValueFormat = "<color=white> {0} </color>", AttributeOuterWrapper = "<color=#{0}>{1}</color>";

    public static IKQMInventory? mItem(string? id) => id == null ? null : Hub.Model.inventory.find(id);
    public static IKQMInventory? mItem(ItemId id) => Hub.Model.inventory.find(id);

    /// <summary>Weapons need a pose that the player's hero knows, costumes their own hero; everything else fits everybody.</summary>
    public static bool poseRight(IKQMInventory? item)
    {
        if (item == null) return false;
        var hero = Me.HeroMain;
        return item.slot switch
        {
            ItemCategory.Melee or ItemCategory.Gun => Hub.Model.heros.find(hero)?.CanHold(item) ?? false,
            ItemCategory.CostumePepper => hero == KQMHero.Name.Rizade,
            ItemCategory.CostumeCherry => hero == KQMHero.Name.Vizoro,
            ItemCategory.CostumeVodi => hero == KQMHero.Name.Vodi,
            ItemCategory.CostumeVidero => hero == KQMHero.Name.Videro,
            _ => true,
        };
    }

    /// <summary>A hero wears it, or it is the follower who comes along.</summary>
    public static bool isEquiped(KQBackendDataItem item) =>
        Me.Heros.Any(hero => hero.Slots.Any(slot => slot.ItemObjectId == item.ObjectId))
            || Hub.TeammatesButMe.Any(mate => mate.Slave?.ObjectId == item.ObjectId);

    /// <summary>A line for each attribute that the item has rolled.</summary>
    public static string detailDescription(KQBackendDataItem data)
    {
        var slot = mItem(data.IdData)?.slot ?? ItemCategory.None;
        var lines = data.Attributes
            .Where(rolled => rolled.Group != KQMAttribute.Group.None && Shown(rolled.Value) != 0)
            .Select(rolled => (Rolled: rolled, Model: Hub.Model.attributes.Find(rolled, slot)))
            .Where(found => found.Model != null)
            .Select(found => $"{found.Model!.Name}：{WrappSingleAttribute(found.Model, found.Rolled.Value)}")
            .ToList();
        return lines.Count == 0 ? "" : WrapperAttribute(string.Join('\n', lines));
    }

    public static string WrappSingleAttribute(IKQMAttribute? attribute, float value)
    {
        if (attribute == null || attribute.group == KQMAttribute.Group.None) return "";
        var shown = string.Format(CultureInfo.InvariantCulture, AttributeValueFormat, Number(Shown(value)));
        var description = attribute.description(Hub.language);
        if (value < 0) description = description.Replace("+{0}", "{0}", StringComparison.Ordinal);      // the number brings its own sign
        return string.Format(CultureInfo.InvariantCulture, description, shown);
    }

    static float Shown(float value) => MathF.Floor(value * 100) / 100;

    public static string WrapperAttribute(string text)
    {
        var magic = KQAsset.playerAsset?.colorMagic ?? Colour.White;
        static int Byte(float channel) => (int)Math.Clamp(MathF.Round(channel * 255), 0, 255);
        return string.Format(CultureInfo.InvariantCulture, AttributeOuterWrapper,
            $"{Byte(magic.R):X2}{Byte(magic.G):X2}{Byte(magic.B):X2}{Byte(magic.A):X2}", text);
    }

    /// <summary>At most seven digits that say something.</summary>
    public static string Number(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>Only what leaves the inventory is paid for.</summary>
    public static void sell(KQBackendDataItem item)
    {
        var profile = Me;
        if (profile.Inventory.FindByObjectId(item.ObjectId) is not { } owned) return;
        profile.Inventory.Remove(owned);
        profile.money += owned.GetModelData()?.price ?? 0;
    }
}
