using Engine;
using static Content.Vocabulary;

namespace Content.Templates.Ui;

/// <summary>What lies over a battle: things that are read at a glance and hit without looking.</summary>
public static class Hud
{
    /// <summary>
    /// A round button with an item or a sign. Below it stand "Icon", "Cooldown" (its Fill is what is still missing), "Time" over it
    /// and "Count" at the foot.
    /// </summary>
    public static SceneObject Round(string name, Spot spot, string path, string tone, string count = "", Action? press = null)
    {
        var side = spot.Width;
        return Thing(name, With<Button>(b => { spot.Apply(b); b.Style = $"round {tone}"; if (press != null) b.Clicked.Wire(press); }),
            Ui.Icon("Icon", new(Centre, 0, side * .02f, side * .68f, side * .68f), path),
            Thing("Cooldown", Filling<Image>(2, i => (i.Style, i.Fill, i.CatchesPointer) = ("pie", 0, false))),
            Thing("Time", Filling<Label>(0, l => (l.FontSize, l.Colour, l.Wraps) = ((int)(side * .34f), Colour.White, false))),
            Thing("Count", Widget<Label>(Lower, 0, -side * .08f, side, side * .3f, l => (l.Text, l.FontSize, l.Colour, l.Style, l.Wraps) = (count, (int)MathF.Min(34, side * .21f), Colour.White, "pill", false))));
    }

    /// <summary>A hero's face with "Health", "Fury", "Name" and "Level".</summary>
    public static SceneObject HeroPlate(string name, Spot spot, string hero, string called, int level) => Thing(name, With<Widget>(spot.Apply),
        Ui.Bar("Health", new(UpperLeft, 150, -38, 400, 42), "green", 1, "1,560 / 2,000"),
        Ui.Bar("Fury", new(UpperLeft, 146, -96, 318, 28), "orange parts 3", .6f),
        Ui.Icon("Flame", new(UpperLeft, 462, -82, 54, 54), "flame"),
        Ui.Text("Name", new(UpperLeft, 168, 4, 360, 40), called, 32, Colour.White, TextAnchor.MiddleLeft),
        Ui.Picture("Face", new(UpperLeft, 16, -14, 148, 148), "round teal", Ui.Icon("Picture", new(Centre, 4, 16, 150, 150), "ShellIcons/Icon_" + hero)),
        Thing("Level", Widget<Label>(UpperLeft, 16, -136, 148, 44, l => (l.Text, l.FontSize, l.Colour, l.Style, l.Wraps) = ($"Lv.{level}", 26, Colour.White, "pill red", false))));

    /// <summary>What is to be done, with "Text", "Number" and "Progress".</summary>
    public static SceneObject Quest(string name, Spot spot, string text, string number, float progress, int parts) => Ui.Picture(name, spot, "board night",
        Ui.Icon("Sign", new(new(0, .5f), 20, 3, 62, 62), "target"),
        Ui.Text("Text", new(UpperLeft, 98, -8, spot.Width - 250, 42), text, 31, Colour.White, TextAnchor.MiddleLeft),
        Ui.Text("Number", new(UpperRight, -30, -8, 140, 42), number, 28, Ui.Yellow, TextAnchor.MiddleRight),
        Ui.Bar("Progress", new(UpperLeft, 100, -54, spot.Width - 136, 20), $"yellow parts {parts}", progress));

    /// <summary>The ground and the knob of the on-screen stick. Show it only while a finger steers.</summary>
    public static SceneObject Stick(string name, Spot spot) => Ui.Picture(name, spot, "ring",
        Ui.Picture("Knob", new(Centre, 0, 0, spot.Width * .44f, spot.Width * .44f), "round cream"));

    /// <summary>The way on.</summary>
    public static SceneObject GoOn(string name, Spot spot, string text) => Thing(name, With<Widget>(spot.Apply), With<Animator>(a => a.Clips = onwards),
        Ui.Picture("Arrow", new(new(1, .5f), 0, 0, 176, 160), "arrow green"),
        Ui.Text("Text", new(new(0, .5f), 0, 0, 200, 90), text, 60, Colour.White, style: "shout leaf"));

    [Kept("data")] static readonly AnimatorClips onwards = new AnimatorClips("onwards")
        .State("call", .9f, s => s.Move("Arrow", default, new(26, 0), curve: new(new(0, 0), new(.35f, 1), new(.6f, -.2f), new(1, 0))).Pulse("Text"), loop: true);
}
