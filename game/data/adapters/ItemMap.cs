namespace KQSheet;

/// <summary>Items by id in the order in which the ids came. A later item of an id takes the earlier one's place.</summary>
public sealed class ItemMap : OrderedDictionary<string, IKQMInventory>;
