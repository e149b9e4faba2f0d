namespace Content.Title;

/// <summary>The news, the last one first.</summary>
static class InboxPanel
{
    internal static SceneObject Build(Manager m)
    {
        var map = m.PageWorldMap;
        var cell = Cell();
        var list = Ui.List("List", new(Lower, 0, 34, 1120, 690), 14);
        var card = Card("Inbox", 1220, 830, "信箱", "violet", null, list, cell.Object,
            Ui.Text("Empty", new(Centre, 0, 0, 800, 200), "沒有新消息。\n特工也是要休息的。", 40, Ui.Bark));
        (map.Inbox, map.InboxEmpty, map.InboxContainer, map.NewsPrefab) = (card, card.Transform.Child("Card/Empty")!.Object, list.Part<ScrollView>().Content!.Transform, cell);
        return card;
    }

    static NewsCell Cell()
    {
        var cell = Pattern("News", 1090, 132, "row",
            Thing("Frame", Widget<Image>(new(0, .5f), 16, 3, 100, 100, i => i.CatchesPointer = false)),
            Thing("Icon", Widget<Image>(new(0, .5f), 24, 5, 84, 84, i => i.CatchesPointer = false)),
            Ui.Text("Text", new(new(0, .5f), 140, 3, 840, 104), "", 30, anchor: TextAnchor.MiddleLeft),
            Thing("New", Widget<Label>(UpperRight, 6, 8, 70, 44, l => (l.Text, l.FontSize, l.Style) = ("新", 24, "badge"))));
        cell.Add<NewsCell>(c =>
        {
            (c.Button, c.Text, c.Image, c.FrameBackground, c.New) = (cell.Part<Button>(), cell.Part<Label>("Text"), cell.Part<Image>("Icon"), cell.Part<Image>("Frame"), cell.Transform.Child("New")!.Object);
            (c.Cash, c.PackOfThings, c.SystemGear) = (Resources.Load<Sprite>("Sign/gem"), Resources.Load<Sprite>("Sign/gift"), Resources.Load<Sprite>("Sign/gear"));
            (c.FrameGold, c.FrameBlue, c.FrameGreen, c.FrameGray) = (Look("soft amber"), Look("soft sky"), Look("soft mint"), Look("soft steel"));
        });
        return cell.Part<NewsCell>();
    }
}
