using Sheet;

/// <summary>
/// What players read of an item. The catalogue knows only the ids of the plain equipment with which everybody begins, so its
/// words have a table of their own. Everything else bears its own words.
/// </summary>
public static class ItemWords
{
    [Kept("a view of the table")] static readonly Dictionary<ItemId, PlainItemRow> plain = PlainItem.Instance.Rows.ToDictionary(row => Enum.Parse<ItemId>(row.Id));

    public static string ShownName(this IKQMInventory item) => plain.TryGetValue(item.Id, out var row) ? In(row._name, row._nameen, row._nameja) : item.Name;
    public static string ShownDescription(this IKQMInventory item) => plain.TryGetValue(item.Id, out var row) ? In(row._about, row._abouten, row._aboutja)
        : item.description(Hub.language);
    public static string ShownKind(this IKQMInventory item) => plain.ContainsKey(item.Id) ? In("公司配備", "Company issue", "会社の支給品")
        : item.category(Hub.language);
    public static string ShownStory(this IKQMInventory item) => plain.ContainsKey(item.Id) ? "" : item.BackgroundStory;

    static string In(string chinese, string english, string japanese) => Hub.language switch
    {
        Brivor.Language.TraditionalChinese => chinese,
        Brivor.Language.Japanese => japanese,
        _ => english,
    };
}
