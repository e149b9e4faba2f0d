/*
 * Checks how the camera maps places in the world to the screen and back. Make hangs it below a
 * carrier in a fresh world: the carrier's x follows the street, while the camera's own offset from
 * it is the shake.
 */
namespace Tests;

public sealed class CameraTests
{
    static Camera Make()
    {
        World.Start();
        var carrier = new SceneObject("carrier");
        return new SceneObject("camera", carrier).Add<Camera>(c => c.Eye = StreetEye.At(0).Eye);
    }

    [Fact]
    public void Figures_have_the_size_for_which_the_streets_are_painted()
    {
        var camera = Make();
        var (feet, head) = (camera.WorldToScreen(new(0, 0, 3)), camera.WorldToScreen(new(0, 1.8f, 3)));
        // Y grows upwards on screen, so the head has the larger value; 1.8 units at depth 3 must
        // measure 200.
        Assert.Equal(200, head.Y - feet.Y, .2f);
        Assert.Equal(Screen.Width / 2f, feet.X, .01f);
        Assert.True(feet.Y > 0 && head.Y < Screen.Height);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(12.5f, 3, 6)]
    [InlineData(-4, 0, -2)]
    public void A_place_on_screen_leads_back_to_the_place_in_the_world(float x, float y, float z)
    {
        var camera = Make();
        // Away from the origin, the way back must also allow for the carrier's place.
        camera.Transform.Parent!.Position = new(7, 0, 0);
        Assert.True(Vector3.Distance(new(x, y, z), camera.ScreenToWorld(camera.WorldToScreen(new(x, y, z)))) < .001f);
    }

    [Fact]
    public void Only_the_way_along_the_street_and_a_shake_move_the_picture()
    {
        var camera = Make();
        var before = camera.WorldToScreen(new(5, 1, 3));
        camera.Transform.Parent!.Position = new(0, 8, -3);
        // The carrier's height and depth must leave the picture exactly as it was.
        Assert.Equal(before, camera.WorldToScreen(new(5, 1, 3)));
        camera.Transform.Parent.Position = new(5, 8, -3);
        Assert.Equal(Screen.Width / 2f, camera.WorldToScreen(new(5, 1, 3)).X, .01f);
        camera.Transform.Position += new Vector3(0, .1f, 0);
        // A camera raised by .1 shows the same point lower.
        Assert.True(camera.WorldToScreen(new(5, 1, 3)).Y < before.Y - 5);
        camera.Transform.LocalPosition = default;
        Assert.Equal(before.Y, camera.WorldToScreen(new(5, 1, 3)).Y, .01f);
    }
}
