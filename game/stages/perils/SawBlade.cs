/// <summary>A blade that got away.</summary>
public class SawBlade : Runaway
{
    /// <summary>Degrees that it turns on a metre.</summary>
    const float Spin = 80;

    /// <summary>The part of it that turns.</summary>
    [SceneSet(Needed = true)] public Transform? Wheel;

    protected override float Speed => 9;
    protected override float Hits => .85f;
    protected override string Sound => "chainsaw_attack";
    protected override string Knock => "zombieHitBlade";

    protected override void Rolled(float way) => Wheel!.LocalEuler = new(0, 0, -Spin * way);
}
