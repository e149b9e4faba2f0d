using System.Numerics;
namespace Engine.Effects;

/// How a particle's picture stands in space.
public enum Stand : byte
{
    Face,    // towards the camera
    Foot,    // towards the camera, standing on its lower edge
    Flat,    // on the ground
    Beam,    // from end to end along the effect's forward axis, which the game stretches
    Dart,    // towards the camera, pointing where the effect flies
    Streak,  // towards the camera, pointing where the particle flies
}

/// One coat of paint. All particles of an emitter get their first coat, then all get the second, and so on: so a heap of
/// balls becomes one cloud with one outline, and a fire has one bright core.
public sealed record Coat(Curve<float> Size, float Wider, Vector2 Shift, Curve<Vector4> Colour, bool Light, bool Tinted);

public sealed record Emitter
{
    public required string Label; public required int Sprite; public required Coat[] Coats;
    public int Count; public float Rate, At, For = float.PositiveInfinity, Every, Chance = 1;       // when
    public Vector3 Pos, Spread; public float Rim, Dir = 90, Cone = 360, Deep = .3f; public Range Lift; public bool Around;   // where and which way
    public Range Life = new(1, 1), Speed, Vary = new(1, 1), Turn, Spin; public float Fall, Drag, Bounce = -1, Orbit, Sway, Tumble, Stretch;
    public Curve<float> Size = Number.Curve("1"), High = Number.Curve("1"), Fade = Number.Curve("1");
    public Stand Stand; public bool Stick, Stay, Back, Play; public float Cycle;
}

public sealed record Effect(string Name, string Parents, Emitter[] Emitters)
{
    public float Scale = 1;              // of everything
    public float Radius;                 // what the effect claims on the ground, for those that tell the player something
    public float Up = .9f;               // how far above the ground the game puts it: at the middle of a unit or at its feet
    public bool Aims => Emitters.Any(e => e.Stand == Stand.Beam) || aims; internal bool aims;   // the game turns its forward axis to a target
    public bool Flies => Emitters.Any(e => e.Stand == Stand.Dart) || flies; internal bool flies;   // the game moves it
    public Vector4 Tint = Vector4.One;
    /// Loops go on until they are stopped.
    public bool Loops => Emitters.Any(e => e.Stay || e.Every > 0 || e.Rate > 0 && float.IsInfinity(e.For));
    /// Seconds until the last particle is gone.
    public float Length => Loops ? float.PositiveInfinity : Emitters.Select(e => e.At + (e.Rate > 0 ? e.For : 0) + e.Life.Max).DefaultIfEmpty().Max();
}
