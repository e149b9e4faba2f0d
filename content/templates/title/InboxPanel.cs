namespace Content.Title;

/// <summary>The news, the last one first.</summary>
static class InboxPanel
{
    internal static SceneObject Build(Manager m)
    {
        var map = m.PageWorldMap;
        var cell = Cell();
        var list = Ui.List("List", new(Lower, 0, 64, 1120, 660), 14);
        var card = Ui.Card("Inbox", 1220, 830, "信箱", "violet", null, list, cell.Object,
            Ui.Press("ReadAll", new(Lower, 0, -42, 300, 88), "全部已讀", "teal", () => m.CleanInbox()),
            Ui.Text("Empty", new(Centre, 0, 0, 800, 200), "沒有新消息。\n特工也是要休息的。", 40, Ui.Bark));
        (map.Inbox, map.InboxEmpty, map.InboxContainer, map.NewsPrefab) = (card, card.At("Card/Empty"), list.Part<ScrollView>().Content!.Transform, cell);
        return card;
    }

    static NewsCell Cell()
    {
        var cell = Pattern("News", 1090, 132, "row",
            Ui.View("Frame", new(MiddleLeft, 16, 3, 100, 100)),
            Ui.View("Icon", new(MiddleLeft, 24, 5, 84, 84)),
            Ui.Text("Text", new(MiddleLeft, 140, 3, 840, 104), "", 30, anchor: TextAnchor.MiddleLeft),
            Ui.Tag("New", new(UpperRight, 6, 8, 70, 44), "新", 24, "badge"));
        cell.Add<NewsCell>(c =>
        {
            (c.Button, c.Text, c.Image) = (cell.Part<Button>(), cell.Part<Label>("Text"), cell.Part<Image>("Icon"));
            (c.FrameBackground, c.New) = (cell.Part<Image>("Frame"), cell.At("New"));
            (c.Cash, c.PackOfThings) = (Ui.Sign("gem"), Ui.Sign("gift"));
            c.SystemGear = Ui.Sign("gear");
            (c.FrameGold, c.FrameBlue, c.FrameGreen, c.FrameGray) = (Look("soft amber"), Look("soft sky"), Look("soft mint"), Look("soft steel"));
        });
        return cell.Part<NewsCell>();
    }
}
