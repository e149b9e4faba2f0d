/*
 * Builds the inbox card with its list of news, a button that marks them read, and a text for the
 * empty state. Build stores the parts in m.PageWorldMap, and Cell makes the template row.
 */
namespace Content.Title;

/// <summary>The news, the last one first.</summary>
static class InboxPanel
{
    internal static SceneObject Build(Manager m)
    {
        var map = m.PageWorldMap;
        // Needed before the card, which takes the template's object as a child.
        map.NewsPrefab = Cell();
        // List and Empty lie over each other, so Empty is meant to be seen only while there are no
        // rows. The button asks m for CleanInbox when it is pressed.
        var card = Ui.Card("Inbox", 1220, 830, "信箱", "violet", null,
            Ui.List("List", new(Lower, 0, 64, 1120, 660), 14).Rows(out map.InboxContainer), map.NewsPrefab.Object,
            Ui.Press("ReadAll", new(Lower, 0, -42, 300, 88), "全部已讀", "teal", () => m.CleanInbox()).As(out map.InboxReadAll),
            Ui.Text("Empty", new(Centre, 0, 0, 800, 200), "沒有新消息。\n特工也是要休息的。", 40, Ui.Bark).As(out map.InboxEmpty)).As(out map.Inbox);
        card.Get<FocusArea>()!.Remembers = true;
        return card;
    }

    /// <summary>
    /// The signs and the four frame looks are set on the template after its layout, so a row can
    /// pick its picture and colour from its own fields.
    /// </summary>
    static NewsCell Cell()
    {
        var cell = Pattern<NewsCell>("News", 1090, 132, "row", c =>
        [
            Ui.View("Frame", new(MiddleLeft, 16, 3, 100, 100)).As(out c.FrameBackground),
            Ui.View("Icon", new(MiddleLeft, 24, 5, 84, 84)).As(out c.Image),
            Ui.Text("Text", new(MiddleLeft, 140, 3, 840, 104), "", 30, anchor: TextAnchor.MiddleLeft).As(out c.Text),
            Ui.Tag("New", new(UpperRight, 6, 8, 70, 44), "新", 24, "badge").As(out c.New),
        ]);
        (cell.Cash, cell.PackOfThings, cell.SystemGear) = (Ui.Sign("coin"), Ui.Sign("gift"), Ui.Sign("gear"));
        (cell.FrameGold, cell.FrameBlue, cell.FrameGreen, cell.FrameGray) = (Look("soft amber"), Look("soft sky"), Look("soft mint"), Look("soft steel"));
        return cell;
    }
}
