using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Offers in a column, and the chosen one on the counter.</summary>
static class StoreScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject noCommands)
    {
        var all = Ui.Page("Store", "redroof", Ui.Head("商店", "gem", title.Home));
        all.SetActive(false);
        var store = all.Add<KQMaintitleStore>();
        var cell = Leaning("Offer", 620, 150, [.. ItemViews(620, 150),
            Ui.View("Sale", new(UpperRight, 0, 4, 70, 70), Ui.Text("Percent", new(Centre, 0, 0, 66, 40), "", 22, Colour.White, style: "outline"))]);
        cell.Add<KQMaintitleStoreCell>(c =>
        {
            (c._icon, c._name, c._star, c._level) = (cell.Part<Image>("Icon"), cell.Part<Label>("Name"), cell.Part<Image>("Star"), cell.Part<Label>("Level"));
            c._animator = cell.Part<Animator>();
            (c._imageTemplate, c._discountValue, c._discountTemplate) = (cell.Part<Image>("Sale"), cell.Part<Label>("Sale/Percent"), Look("round red"));
            c._free = Ui.Sign("gift");
        });
        var counter = Ui.Panel("Counter", new(LowerRight, -60, Foot, 1020, High), "", "orange",
            Ui.Picture("Board", new(Upper, 0, -40, 400, 340), "soft", Ui.View("Picture", new(Centre, 0, 0, 300, 300))),
            Ui.View("Sale", new(UpperRight, -190, -20, 130, 130), Ui.Text("Percent", new(Centre, 0, 0, 120, 70), "", 44, Colour.White, style: "outline")),
            Ui.Picture("Time", new(UpperLeft, 40, -40, 220, 76), "soft",
                Ui.Icon("Clock", new(MiddleLeft, 8, 0, 60, 60), "clock"),
                Ui.Text("Left", new(MiddleRight, -14, 0, 136, 60), "", 34)),
            Ui.Text("What", new(Upper, 0, -400, 900, 210), "", 34, Ui.Bark),
            Ui.Icon("Gem", new(LowerLeft, 60, 50, 90, 90), "gem"),
            Ui.Text("Price", new(LowerLeft, 165, 50, 180, 90), "", 64, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Full price", new(LowerLeft, 350, 50, 130, 60), "", 36, Ui.Bark),
            Ui.Press("Buy", new(LowerRight, -40, 36, 400, 130), "<icon=check> 購買", "green strong", store.buyTheSelectedItem));
        SceneObject Notice(string name, string text, string tone) =>
            Ui.Picture(name, new(Centre, 0, 40, 700, 180), $"banner {tone}", Hidden, Ui.Text("Text", new(Centre, 0, 8, 500, 110), text, 50, Colour.White));
        var poor = Thing("Too few gems", With<MivolHVSCondition>(c => c.callback += _ => Brivor.Instance.PopMessegeTopAndFade("黑市金幣不足！")));
        all.At("Body").Put(
            Ui.Panel("Column", new(LowerLeft, 60, Foot, 740, High), "", "red",
                Glide(store, new(Upper, 0, -24, 680, High - 56), cell.Part<KQMaintitleStoreCell>())),
            counter,
            Notice("Wait", "處理中…", "violet"),
            Notice("Thanks", "謝謝惠顧！", "green"), poor,
            Hint(store._tutorial, "gem", "商店", "用黑市金幣買好東西。有時鐘的，晚了就沒有了。"));
        var body = all.At("Body");
        (store._topbar, store._conditionFail, store._pageTopBarNone) = (title.Topbar, poor.Part<MivolHVSCondition>(), noCommands);
        (store._popProccessing, store._popSuccess) = (body.At("Wait"), body.At("Thanks"));
        (store._image, store._sale, store._discount) = (counter.Part<Image>("Board/Picture"), counter.Part<Image>("Sale"), counter.Part<Label>("Sale/Percent"));
        (store._templateSale, store._templateFree) = (Look("round red"), Ui.Sign("gift"));
        (store._deadlineDisplay, store._deadline, store._identity) = (counter.At("Time"), counter.Part<Label>("Time/Left"), counter.Part<Label>("What"));
        (store._price, store._priceDscounted) = (counter.Part<Label>("Full price"), counter.Part<Label>("Price"));
        return all;
    }
}
