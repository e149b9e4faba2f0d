/*
 * Builds the store: offers in a column at the left, the chosen one on the counter at the right,
 * and hidden notices for waiting and thanks. Build hands KQMaintitleStore its widgets and the two
 * looks for a mark, a red round and a gift, and Offer gives the cell pattern a pair of its own. A
 * purchase starts at the counter, where Buy calls store.buyTheSelectedItem.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Offers in a column, and the chosen one on the counter.</summary>
static class StoreScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject noCommands) =>
        Screen<KQMaintitleStore>("Store", "redroof", Ui.Head("商店", "coin", title.Home), store =>
        {
            // Both notices take the same place, so the store should have one hidden before it
            // shows the other.
            static SceneObject Notice(string name, string text, string tone) =>
                Ui.Picture(name, new(Centre, 0, 40, 700, 180), $"banner {tone}", Hidden, Ui.Text("Text", new(Centre, 0, 8, 500, 110), text, 50, Colour.White));
            (store._topbar, store._pageTopBarNone, store._templateSale, store._templateFree) = (title.Topbar, noCommands, Look("round red"), Ui.Sign("gift"));
            // Too few gems is an object without a widget: it carries a condition whose callback
            // ignores its argument and pops up the message. Brivor.Instance is read when the
            // callback runs, so it need not exist while the screen is built.
            return
            [
                Ui.Panel("Column", new(LowerLeft, 60, Foot, 740, High), "", "red", Glide(store, new(Upper, 0, -24, 680, High - 56), Offer())),
                Counter(store),
                Notice("Wait", "處理中…", "violet").As(out store._popProccessing),
                Notice("Thanks", "謝謝惠顧！", "green").As(out store._popSuccess),
                Make("Too few gems", With<MivolHVSCondition>(c => c.callback += _ => Brivor.Instance.PopMessegeTopAndFade("黑市金幣不足！")))
                    .As(out store._conditionFail),
                Hint(store._tutorial, "coin", "商店", "用黑市金幣買好東西。有時鐘的，晚了就沒有了。"),
            ];
        });

    static KQMaintitleStoreCell Offer() => Leaning<KQMaintitleStoreCell>("Offer", 620, 150, c =>
    {
        (c._discountTemplate, c._free) = (Look("round red"), Ui.Sign("gift"));
        // The percentage is a child of the Sale mark, so hiding _imageTemplate hides the number
        // with it.
        return
        [
            .. Grounds(620, 150, out _),
            .. ItemViews(620, 150, out c._icon, out c._name, out c._star, out c._level),
            Ui.View("Sale", new(UpperRight, 0, 4, 70, 70),
                Ui.Text("Percent", new(Centre, 0, 0, 66, 40), "", 22, Colour.White, style: "outline").As(out c._discountValue)).As(out c._imageTemplate),
        ];
    });

    /// <summary>
    /// Percent lies inside Sale, and Left inside Time, so switching _sale or _deadlineDisplay off
    /// takes the text along. Along the bottom, the coin, the large price and the smaller full price
    /// end at 350 + 130 = 480, and Buy starts at 1020 - 40 - 400 = 580, which leaves 100 for longer
    /// prices.
    /// </summary>
    static SceneObject Counter(KQMaintitleStore store) =>
        Ui.Panel("Counter", new(LowerRight, -60, Foot, 1020, High), "", "orange",
            Ui.Picture("Board", new(Upper, 0, -40, 400, 340), "soft", Ui.View("Picture", new(Centre, 0, 0, 300, 300)).As(out store._image)),
            Ui.View("Sale", new(UpperRight, -190, -20, 130, 130),
                Ui.Text("Percent", new(Centre, 0, 0, 120, 70), "", 44, Colour.White, style: "outline").As(out store._discount)).As(out store._sale),
            Ui.Picture("Time", new(UpperLeft, 40, -40, 220, 76), "soft",
                Ui.Icon("Clock", new(MiddleLeft, 8, 0, 60, 60), "clock"),
                Ui.Text("Left", new(MiddleRight, -14, 0, 136, 60), "", 34).As(out store._deadline)).As(out store._deadlineDisplay),
            Ui.Text("What", new(Upper, 0, -400, 900, 210), "", 34, Ui.Bark).As(out store._identity),
            Ui.Icon("Gem", new(LowerLeft, 60, 50, 90, 90), "coin"),
            Ui.Text("Price", new(LowerLeft, 165, 50, 180, 90), "", 64, anchor: TextAnchor.MiddleLeft).As(out store._priceDscounted),
            Ui.Text("Full price", new(LowerLeft, 350, 50, 130, 60), "", 36, Ui.Bark).As(out store._price),
            Ui.Press("Buy", new(LowerRight, -40, 36, 400, 130), "<icon=check> 購買", "green strong", store.buyTheSelectedItem));
}
