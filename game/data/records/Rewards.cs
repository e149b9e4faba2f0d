using System.Collections.ObjectModel;

namespace Halvemont.MobileGameBrivor.Model;

/// <summary>What a stage gives to each hero.</summary>
public class Rewards(IDictionary<KQMHero.Name, ItemId> rewards) : ReadOnlyDictionary<KQMHero.Name, ItemId>(rewards);

public record struct RewardPair(KQMHero.Name Hero, ItemId Item);

/// <summary>The kinds of units of a stage.</summary>
public class MinionWhiteList(IList<Minion> minions) : ReadOnlyCollection<Minion>(minions);

/// <summary>A suit and the stats that wearing it adds.</summary>
public class SuitData
{
    public KQBackendDataOtherHeroEquips.Suit Id;
    public KQBackendDataItem.Attribute[] Attributes = [];
}

/// <summary>The mission that the player is about to play.</summary>
public class Mission
{
    public string Stage = "";
    public MaterialPair MaterialBoost = new();
    public int Index;
    public int Gems;
}

/// <summary>A part that the factories build into an item.</summary>
public struct ModificationItem
{
    public string Name, Description, File;
    public KQMAttribute.Group AttributeGroup;
    public ItemCategory Category;
    public float Number;

    public readonly Sprite? LoadSprite() => ModelAssets.Load<Sprite>("ModificationItem/" + File);
}

public static class Utility
{
    public const float StandardHealth = 100;
}
