using Content.Templates.Ui;
using Engine;
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using static Content.Vocabulary;

namespace Content.Title;

/// <summary>The tip of the luck meter: how much there is and what it does.</summary>
static class LuckPanel
{
    internal static SceneObject Build(MoroalPair pair)
    {
        var card = Thing("Card", Widget<Image>(UpperRight, -120, -120, 780, 560, i => i.Style = "panel green"),
            Thing("Title", Widget<Label>(UpperLeft, 26, 34, 600, 64, l => (l.Text, l.FontSize, l.Anchor, l.Style, l.Wraps) = ("<icon=luck> 人品", 40, TextAnchor.MiddleLeft, "ribbon green", false))),
            Ui.Slider("Meter", new(Upper, -80, -64, 520, 44), "bar green parts 3 straight", 1),
            Ui.Text("Now", new(UpperRight, -146, -60, 70, 52), "", 40, anchor: TextAnchor.MiddleRight),
            Ui.Text("Slash", new(UpperRight, -112, -60, 30, 52), "/", 40),
            Ui.Text("Most", new(UpperRight, -36, -60, 70, 52), "", 40, anchor: TextAnchor.MiddleLeft),
            Line(0, "難度基礎值", "Difficulty"), Line(1, "人品爆發", "Energy"), Line(2, "目前總加成", "Total"));
        card.Part<Slider>("Meter").Interactable = card.Part<Slider>("Meter").CatchesPointer = false;
        var shade = Thing("Shade", Filling<Button>(0, b => (b.Style, b.OnEscape) = ("none", true)), With<FocusArea>(), With<Animator>(a => a.Clips = Motions.Popup), Hidden, card);
        var all = Thing("Luck panel", Widget<Widget>(Upper, 0, 0, 1920, 1080, w => w.CatchesPointer = false), shade);
        all.Add<LuckTip>(t => (t.Neative, pair.Tip) = (shade.Part<Button>(), t));
        (pair.Slider, pair.CurrentNumber, pair.MaxNumber) = (card.Part<Slider>("Meter"), card.Part<Label>("Now"), card.Part<Label>("Most"));
        (pair.DifficultyBoost, pair.EnergyBoost, pair.TotalBoost) = (card.Part<Label>("Difficulty/Value"), card.Part<Label>("Energy/Value"), card.Part<Label>("Total/Value"));
        return all;
    }

    static SceneObject Line(int at, string text, string name) => Thing(name, Widget<Image>(Upper, 0, -128 - at * 56, 700, 50, i => (i.Style, i.CatchesPointer) = ("soft", false)),
        Ui.Text("Text", new(new(0, .5f), 20, 0, 400, 46), text, 30, anchor: TextAnchor.MiddleLeft),
        Ui.Text("Percent", new(new(1, .5f), -18, 0, 40, 46), "%", 30, anchor: TextAnchor.MiddleRight),
        Ui.Text("Value", new(new(1, .5f), -60, 0, 160, 46), "", 32, Ui.Moss, TextAnchor.MiddleRight));
}
