using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Offers in a column, and the chosen one on the counter.</summary>
static class StoreScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject noCommands)
    {
        var all = Screen("Store", "商店", "gem", "redroof", title.Home);
        var store = all.Add<KQMaintitleStore>();
        var cell = Leaning("Offer", 620, 150, [.. ItemViews(620, 150), Thing("Sale", Widget<Image>(UpperRight, 0, 4, 70, 70, i => i.CatchesPointer = false), Ui.Text("Percent", new(Centre, 0, 0, 66, 40), "", 22, Colour.White, style: "outline"))]);
        cell.Add<KQMaintitleStoreCell>(c =>
        {
            (c._icon, c._name, c._star, c._level, c._animator) = (cell.Part<Image>("Icon"), cell.Part<Label>("Name"), cell.Part<Image>("Star"), cell.Part<Label>("Level"), cell.Part<Animator>());
            (c._imageTemplate, c._discountValue, c._discountTemplate, c._free) = (cell.Part<Image>("Sale"), cell.Part<Label>("Sale/Percent"), Look("round red"), DetailView.Sign("gift"));
        });
        var counter = Ui.Panel("Counter", new(LowerRight, -60, Foot, 1020, High), "", "orange",
            Thing("Board", Widget<Image>(Upper, 0, -40, 400, 340, i => i.Style = "soft"), Thing("Picture", Widget<Image>(Centre, 0, 0, 300, 300, i => i.CatchesPointer = false))),
            Thing("Sale", Widget<Image>(UpperRight, -190, -20, 130, 130, i => i.CatchesPointer = false), Ui.Text("Percent", new(Centre, 0, 0, 120, 70), "", 44, Colour.White, style: "outline")),
            Thing("Time", Widget<Image>(UpperLeft, 40, -40, 220, 76, i => i.Style = "soft"), Ui.Icon("Clock", new(new(0, .5f), 8, 0, 60, 60), "clock"), Ui.Text("Left", new(new(1, .5f), -14, 0, 136, 60), "", 34)),
            Ui.Text("What", new(Upper, 0, -400, 900, 210), "", 34, Ui.Bark),
            Ui.Icon("Gem", new(LowerLeft, 60, 50, 90, 90), "gem"), Ui.Text("Price", new(LowerLeft, 165, 50, 180, 90), "", 64, anchor: TextAnchor.MiddleLeft), Ui.Text("Full price", new(LowerLeft, 350, 50, 130, 60), "", 36, Ui.Bark),
            Ui.Press("Buy", new(LowerRight, -40, 36, 400, 130), "<icon=check> 購買", "green strong", store.buyTheSelectedItem));
        SceneObject Notice(string name, string text, string tone) => Thing(name, Widget<Image>(Centre, 0, 40, 700, 180, i => i.Style = $"banner {tone}"), Hidden, Ui.Text("Text", new(Centre, 0, 8, 500, 110), text, 50, Colour.White));
        var poor = Thing("Too few gems", With<MivolHVSCondition>(c => c.callback += _ => Brivor.Instance.PopMessegeTopAndFade("黑市金幣不足！")));
        foreach (var part in (ReadOnlySpan<SceneObject>)[Ui.Panel("Column", new(LowerLeft, 60, Foot, 740, High), "", "red", Glide(store, new(Upper, 0, -24, 680, High - 56), cell.Part<KQMaintitleStoreCell>())), counter,
            Notice("Wait", "處理中…", "violet"), Notice("Thanks", "謝謝惠顧！", "green"), poor, Hint(store._tutorial, "gem", "商店", "用黑市金幣買好東西。有時鐘的，晚了就沒有了。")]) part.Transform.SetParent(all.At("Body").Transform, keepWorldPose: false);
        var body = all.At("Body");
        (store._topbar, store._conditionFail, store._pageTopBarNone, store._popProccessing, store._popSuccess) = (title.Topbar, poor.Part<MivolHVSCondition>(), noCommands, body.At("Wait"), body.At("Thanks"));
        (store._image, store._sale, store._discount, store._templateSale, store._templateFree) = (counter.Part<Image>("Board/Picture"), counter.Part<Image>("Sale"), counter.Part<Label>("Sale/Percent"), Look("round red"), DetailView.Sign("gift"));
        (store._deadlineDisplay, store._deadline, store._identity, store._price, store._priceDscounted) = (counter.At("Time"), counter.Part<Label>("Time/Left"), counter.Part<Label>("What"), counter.Part<Label>("Full price"), counter.Part<Label>("Price"));
        return all;
    }
}
