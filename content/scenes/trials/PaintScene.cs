/*
 * Lines up ten copies of one figure, 1.6 metres apart, so that their looks can be compared side by
 * side. Build gives Show a place, a name and a callback that alters the view, and for the turned
 * ones a trait for the object itself.
 */
using Content.Scenes.Trials.Playground;

namespace Content.Scenes.Trials;

/// <summary>The same figure in every way in which a view can be painted, turned and sorted.</summary>
static class PaintScene
{
    public static void Build()
    {
        StreetParts.Street(new("green", 5, 40));
        StreetParts.CameraAt(20);
        Show(13, "plain", _ => { });
        Show(14.6f, "flash", v => (v.Paint.Shader, v.Paint.Glow) = (Shader.Flash, Colour.Grey));
        // Uses the same shader as the flash; only the glow differs.
        Show(16.2f, "frozen", v => (v.Paint.Shader, v.Paint.Glow) = (Shader.Flash, new(0, 1, 1)));
        Show(17.8f, "silhouette", v => v.Paint.Shader = Shader.Silhouette);
        Show(19.4f, "faded", v => v.Paint.Shader = Shader.Faded);
        Show(21, "tinted", v => v.Paint.Colour = new(1, .6f, .6f));
        Show(22.6f, "half there", v => v.Colour = Colour.White.With(.5f));
        Show(24.2f, "turned by 60", _ => { }, Turned(60));
        Show(25.8f, "turned by 180", _ => { }, Turned(180));
        Show(27.4f, "behind all", v => v.Order = -1);
        Make("Label", At(20, 3.2f, 3), With<WorldText>(t => (t.Text, t.Size) = ("每個人都不一樣", .5f)));
    }

    static void Show(float x, string name, Action<SkeletonView> paint, params ReadOnlySpan<Trait> traits)
    {
        var figure = Make(name, traits);
        // Offsets the figure by the foot line, so that its feet and not its origin stand at height
        // 0.
        figure.Transform.LocalPosition = new(x, -Skeleton.FootLine, 3);
        figure.Transform.LocalScale = new(Skeleton.Unit);
        figure.Add<Skeleton>(s => (s.Data, s.StartAnimation) = (new("rizade"), "whole_Idle"));
        figure.Add<SkeletonView>(paint);
        figure.Add<Standstill>();
        // The name is an object of its own, so the figure's turn and scale do not reach it.
        Make("Name", At(x, 2.1f, 3), With<WorldText>(t => (t.Text, t.Size) = (name, .2f)));
    }
}
