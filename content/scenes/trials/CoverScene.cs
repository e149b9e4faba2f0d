/*
 * Shows a row of buttons over a backdrop, each of which makes the hub lay one cover over the page.
 * The first and the last cover are ended by MivolAlarm, after 2 and 1.5 seconds.
 */
namespace Content.Scenes.Trials;

/// <summary>All that the hub can lay over a page, each at a button.</summary>
static class CoverScene
{
    public static void Build()
    {
        static Brivor Hub() => Brivor.Instance;
        (string Text, Action Press)[] all =
        [
            ("忙碌中", () => { Hub().PopMessegeFillHoldOn(); MivolAlarm.Invoke(Hub().PopMessegeClear, 2); }),
            ("一句話", () => Hub().PopMessegeFillConfirm("今天的特價只到<color=red>午夜</color>。\n別跟殭屍搶。")),
            ("二選一", () => Hub().PopMessegeFill("要把這把槍拆成零件嗎？", Hub().PopMessegeClear, Hub().PopMessegeClear)),
            ("橫幅", () => Hub().PopMessegeTopAndFade("收到新訊息！")),
            ("簾幕", () => { Hub().loading = true; MivolAlarm.Invoke(() => Hub().loading = false, 1.5f); }),
        ];
        // Subtracting 2 centres the five buttons, from -680 to 680; steps of 340 leave gaps of 30
        // between widths of 310.
        Ui.Screen("Screen", 0, Make("Page", [Filling<Image>(0, i => i.Style = "backdrop redroof"), With<FocusArea>(),
            .. all.Select((it, i) => (Trait)Ui.Press($"Button {i + 1}", new(Centre, (i - 2) * 340, -380, 310, 110), it.Text, "orange", it.Press))]));
    }
}
