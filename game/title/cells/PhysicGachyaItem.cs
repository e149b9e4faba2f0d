namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>A prize that flies out of a capsule. It falls over the page, where the physics of the street don't reach.</summary>
public class PhysicGachyaItem : Component
{
    const float UnitsPerMetre = 110, Lift = 9, Gravity = 30;        // canvas units; metres a second; metres a second, each second

    [SceneSet] public Image? Frame, Icon;

    Vector2 speed;
    float turning;

    public void Throw(Vector3 push)
    {
        speed = new Vector2(push.X, MathF.Abs(push.Y) * .6f + Lift);
        turning = push.Z * 40;
    }

    protected override void OnUpdate()
    {
        speed.Y -= Gravity * Clock.Delta;
        Transform.LocalPosition += new Vector3(speed * UnitsPerMetre * Clock.Delta, 0);
        Transform.LocalEuler += new Vector3(0, 0, turning * Clock.Delta);
    }
}
