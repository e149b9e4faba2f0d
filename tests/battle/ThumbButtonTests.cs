using Halvemont.MobileGameBrivor.Battle;

namespace Tests.Battle;

public sealed class ThumbButtonTests : Engine.WorldTest
{
    [Fact]
    public void Buttons_make_way_for_keys_and_come_back_for_a_finger()
    {
        var buttons = new SceneObject("buttons").Add<WidgetGroup>();
        buttons.Object.Add<FadesForKeys>(f => f.Buttons = buttons);
        Input.From(new InputScript("0.1 tap J\n1 click 5 5"));
        Ticks(50);
        Assert.Equal(.45f, buttons.Alpha, 3);
        Ticks(60);
        Assert.Equal(1, buttons.Alpha, 3);
    }
}
