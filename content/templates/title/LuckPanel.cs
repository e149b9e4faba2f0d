/*
 * Builds the tip of the luck meter: a gauge with numbers, three boosts, the countdown to the next
 * point and five lines on recovery and effect. The widgets go to two owners, the MoroalPair passed
 * in and the LuckTip component made here. Both overloads of Line lay out a row, one for a single
 * label and one for a whole EffectValue.
 */
namespace Content.Title;

/// <summary>The tip of the luck meter: how much there is, what it does, and when the next point comes.</summary>
static class LuckPanel
{
    /// <summary>
    /// The outer object becomes pair.Tip, while the shade inside it, which starts hidden, becomes
    /// t.Neative. The shade is a button over the full area, so a press beside the card reaches it.
    /// The clock takes the place of rows 3 and 4, which is why the rows go on at 4.7.
    /// </summary>
    internal static SceneObject Build(MoroalPair pair) => Ui.Space("Luck panel", new(Upper, 0, 0, 1920, 1080), With<LuckTip>(t =>
    [
        Make("Shade", Filling<Button>(0, b => (b.Style, b.OnEscape) = ("none", true)), With<FocusArea>(),
            With<Animator>(a => a.Clips = Motions.Popup), Hidden,
            Ui.Picture("Card", new(UpperRight, -120, -110, 780, 740), "panel green",
                Ui.Heading("Title", new(UpperLeft, 26, 24, 600, 64), "<icon=luck> 人品", 40, "ribbon green"),
                Ui.Gauge("Meter", new(Upper, -80, -64, 520, 44), "bar green parts 3 straight", 1).As(out pair.Slider),
                Ui.Text("Now", new(UpperRight, -146, -60, 70, 52), "", 40, anchor: TextAnchor.MiddleRight).As(out pair.CurrentNumber),
                Ui.Text("Slash", new(UpperRight, -112, -60, 30, 52), "/", 40),
                Ui.Text("Most", new(UpperRight, -36, -60, 70, 52), "", 40, anchor: TextAnchor.MiddleLeft).As(out pair.MaxNumber),
                Line("Difficulty", 0, "難度基礎值", out pair.DifficultyBoost),
                Line("Energy", 1, "人品爆發", out pair.EnergyBoost),
                Line("Total", 2, "目前總加成", out pair.TotalBoost),
                Ui.View("Clock", new(Upper, 0, -308, 700, 70), "soft mint",
                    Ui.View("Lit", new(MiddleLeft, 8, 0, 62, 62), "soft",      // the lines' colour goes here, since it would turn the clover itself black
                        Ui.Icon("Luck", new(Centre, 0, 0, 54, 54), "luck")).As(out t.Icon),
                    Ui.Text("Text", new(MiddleLeft, 84, 0, 360, 60), "下一點人品", 34, anchor: TextAnchor.MiddleLeft),
                    Ui.Text("Minutes", new(MiddleRight, -112, 0, 90, 60), "", 44, anchor: TextAnchor.MiddleRight).As(out t.RecoverTimeCountDownMinute),
                    Ui.Text("Colon", new(MiddleRight, -86, 3, 20, 60), ":", 44).As(out t.EffectColon),
                    Ui.Text("Seconds", new(MiddleRight, -14, 0, 66, 60), "", 44, anchor: TextAnchor.MiddleLeft).As(out t.RecoverTimeCountDownSeconds)),
                Line("Recovers", 4.7f, "恢復速度", $"{Brivor.RefillMinutes}", "分", t.RecoverTime),
                Line("Recovers faster", 5.7f, "爆發中的恢復速度", $"{Brivor.RefillMinutesWithBoost}", "分", t.BoostRecoverTime),
                Line("Nothing", 6.7f, "人品用盡", "0", "%", t.NoEffect),
                Line("Usual", 7.7f, "人品效果", "", "%", t.NormalEffect),
                Line("Strong", 8.7f, "爆發中的人品效果", "", "%", t.BoostEffect))).As(out t.Neative),
    ])).As(out pair.Tip);

    /// <summary>
    /// For callers that want just the number: it lays the row out with an EffectValue of its own
    /// and passes on the label from it. The value starts empty and the unit is a percent sign.
    /// </summary>
    static SceneObject Line(string name, float at, string text, out Label? value)
    {
        LuckTip.EffectValue line = new();
        var all = Line(name, at, text, "", "%", line);
        // Can be read only now, because the other overload fills line.Value while it builds.
        value = line.Value;
        return all;
    }

    /// <summary>
    /// Rows are 56 apart and 50 high, counted from 128 below the top. Row 2 starts at 240 and ends
    /// at 290, before the clock at 308; row 4.7 starts at about 391, after the clock's end at 378.
    /// The line passed in must exist already, as its Key and Value are filled here.
    /// </summary>
    static SceneObject Line(string name, float at, string text, string value, string unit, LuckTip.EffectValue line) =>
        Ui.View(name, new(Upper, 0, -128 - at * 56, 700, 50), "soft",
            Ui.Text("Text", new(MiddleLeft, 20, 0, 400, 46), text, 30, anchor: TextAnchor.MiddleLeft).As(out line.Key),
            Ui.Text("Unit", new(MiddleRight, -18, 0, 40, 46), unit, 30, anchor: TextAnchor.MiddleRight),
            Ui.Text("Value", new(MiddleRight, -60, 0, 160, 46), value, 32, Ui.Moss, TextAnchor.MiddleRight).As(out line.Value));
}
