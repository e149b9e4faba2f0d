/*
 * Checks what a button on the screen is called and where it sits, depending on the device used
 * last. The first test feeds a written input script to a canvas with one button, whose KeyCap
 * writes the label and whose ThumbRow moves it; the second swaps the letters of a keyboard while
 * it is in use.
 */
using Halvemont.MobileGameBrivor.Battle;

namespace Tests.Battle;

public sealed class ThumbButtonTests : Engine.WorldTest
{
    /// <summary>Canvas units from the lower edge to the nearest feet.</summary>
    const float Road = 180;

    /// <summary>
    /// Name and place change separately. A click lifts the button but leaves its name, and steering
    /// with A or Up does not bring it down again, while J, its own key, does.
    /// </summary>
    [Theory]
    [InlineData("0.1 tap J", "J", true)]
    [InlineData("0.1 stick 1 0", "X", true)]
    [InlineData("0.1 tap Joystick0\n0.3 tap Left", "X", true)]     // a pad's cross
    [InlineData("0.1 tap Joystick0\n0.3 tap A", "J", true)]
    [InlineData("0.1 stick 1 0\n0.3 tap J\n0.4 stick 0 0\n0.5 flick 0.05 0 3", "J", true)]      // a worn stick, laid aside
    [InlineData("0.1 tap J\n0.3 click 5 5", "J", false)]
    [InlineData("0.1 click 5 5\n0.3 tap A\n0.4 tap Up", "J", false)]   // one hand steers, the other points
    [InlineData("0.1 click 5 5\n0.3 tap A\n0.5 tap J", "J", true)]
    public void Buttons_are_named_and_placed_for_what_was_used_last(string input, string name, bool belowRoad)
    {
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var button = new SceneObject("button", canvas.Object).Add<Widget>(w => (w.AnchorMin, w.AnchorMax, w.Size, w.Position) = (new(1, 0), new(1, 0), new(148), new(-200, 400)));
        var label = new SceneObject("key", button.Object).Add<Label>();
        label.Object.Add<KeyCap>(k => (k.Label, k.Keys, k.Buttons) = (label, [Key.J], [Key.Joystick2]));
        canvas.Object.Add<ThumbRow>(row => row.Parts = [new() { Widget = button, Thumb = button.Position, Name = label }]);
        Input.From(new InputScript(input));
        Ticks(60);
        Assert.Equal(name, label.Text);
        // The upper edge decides. It starts at 400 + 74 = 474, far above the road at 180.
        Assert.Equal(belowRoad, button.Position.Y + button.Size.Y / 2 * button.Transform.LocalScale.Y < Road);
    }

    [Fact]
    public void A_button_follows_who_changes_to_another_keyboard()
    {
        var label = new SceneObject("key").Add<Label>();
        label.Object.Add<KeyCap>(k => (k.Label, k.Keys) = (label, [Key.W, Key.M]));
        var keyboard = new Keyboard();
        Input.From(keyboard);
        Ticks(2);
        Assert.Equal("W M", label.Text);
        // Read by place in the alphabet: index 22, W, holds Z and index 12, M, holds a comma.
        keyboard.Letters = "QBCDEFGHIJKL,NOPARSTUVZXYW";          // French
        Ticks(2);
        Assert.Equal("Z ,", label.Text);
    }

    sealed class Keyboard : IInputSource
    {
        public string Letters = InputState.American;
        /// <summary>
        /// Handed over at each call, so a changed field counts without another Input.From.
        /// </summary>
        public void Collect(InputState state) => state.Letters = Letters;
    }
}
