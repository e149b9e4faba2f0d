/*
 * Asks of the drawn buttons that they turn to glass over a shell which matters, and that they
 * leave the protectee's sign uncovered. The theory holds one shell behind the skill button through
 * Place while time runs, then reads the alpha of the group around that button. The fact measures
 * circles in the painted picture.
 */
namespace Tests.Battle.Manager;

/// <summary>The large buttons lie where the fight is.</summary>
public sealed class GlassTests : WholeBattle
{
    [Theory]
    [InlineData("nobody", false)]
    [InlineData("enemy", true)]
    [InlineData("hero", true)]
    [InlineData("protected", true)]
    [InlineData("corpse", false)]
    public void Buttons_let_through_whom_the_player_has_to_see(string who, bool glass)
    {
        Input.From(new InputScript("0 click 960 900"));
        Seconds(1);
        var button = SceneObject.Find("Skill")!.Get<Widget>()!;
        KQShell? behind = who switch { "nobody" => null, "hero" => Hero, _ => Enemy() };
        if (who == "protected") Battle.protect(behind!, "");
        if (who == "corpse") behind!.Die();
        for (var tick = 0; tick < 60; tick++)
        {
            // Put back before each tick, since a shell that walks or is pushed would leave the
            // button before the alpha is read.
            if (behind != null) Place(behind, button);
            Ticks(1);
        }
        Assert.Equal(glass, button.Object.Transform.Parent!.Get<WidgetGroup>()!.Alpha < .5f);
    }

    [Fact]
    public void The_sign_for_whom_he_protects_isnt_covered()
    {
        Battle.protect(Enemy(58), "");
        Input.From(new InputScript("0 click 960 900"));
        Seconds(6);
        static (Vector2 Middle, float Radius) Seen(string name) => Canvas.Picture.Last(it => it.Part.Object.Name == name) is var it ? (it.Middle, ((Widget)it.Part).Size.X / 2) : default;
        var sign = Seen("Protectee");
        Assert.All((string[])["Fire", "Skill", "Slot 3", "Options"], name => Assert.True(Vector2.Distance(Seen(name).Middle, sign.Middle) > Seen(name).Radius + sign.Radius));
    }

    static void Place(KQShell who, Widget button)
    {
        var camera = Camera.Main!;
        var depth = camera.WorldToScreen(who.Position).Z;
        // The button's X counts from the right edge: -200 on a width of 1920 is 1720. Only X is
        // taken over, so the shell keeps its lane.
        var at = camera.ScreenToWorld(new(Screen.Width + button.Position.X, button.Position.Y, depth));
        who.Position = who.Position with { X = at.X };
    }
}
