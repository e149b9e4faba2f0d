namespace Theatre.Effects;

/// <summary>How a particle's picture stands in space.</summary>
public enum Stand : byte
{
    /// <summary>Towards the camera.</summary>
    Face,
    /// <summary>Towards the camera, standing on its lower edge.</summary>
    Foot,
    /// <summary>On the ground.</summary>
    Flat,
    /// <summary>From end to end along the effect's forward axis, which the game stretches.</summary>
    Beam,
    /// <summary>Towards the camera, pointing where the effect flies.</summary>
    Dart,
    /// <summary>Towards the camera, pointing where the particle flies.</summary>
    Streak,
}

/// <summary>
/// One coat of paint. All particles of an emitter get their first coat, then all get the second, and so on: so a heap of
/// balls becomes one cloud with one outline, and a fire has one bright core.
/// </summary>
/// <param name="Wider">Metres added to the size: an outline keeps its width.</param>
/// <param name="Tinted">Takes the effect's tint.</param>
public sealed record Coat(LifeCurve<float> Size, float Wider, Vector2 Shift, LifeCurve<Vector4> Colour, bool Light, bool Tinted);

/// <summary>What sends out particles of one kind. Metres, seconds, degrees.</summary>
public sealed record Emitter
{
    public required string Label { get; init; }
    public required int Sprite { get; init; }
    public required Coat[] Coats { get; init; }

    // When
    public int Count;                                               // in one burst
    public float At;                                                // seconds after the effect's start
    public float Every;                                             // seconds from burst to burst; 0: only one
    public float Chance = 1;                                        // of a burst
    public float Rate;                                              // particles a second, instead of bursts
    public float For = float.PositiveInfinity;                      // seconds that the stream lasts, or the row of bursts
    public float Lasts => Rate > 0 || Every > 0 ? For : 0;

    // Where, and which way
    public Vector3 Pos, Spread;
    public float Rim;                                               // how far along their way particles begin
    public float Dir = 90, Cone = 360, Deep = .3f;                  // a fan in the picture; part of it that goes into the depth
    public bool Around;                                             // the fan lies on the ground
    public Span Lift;                                               // speed upwards on top of that

    // How they fly
    public Span Life = new(1, 1), Speed, Vary = new(1, 1), Turn, Spin;
    public float Fall, Drag, Orbit, Sway, Tumble, Stretch;
    public float Bounce = -1;                                       // speed kept at the ground; below 0: falls through

    // How they look
    public LifeCurve<float> Size = EffectValue.Curve("1"), High = EffectValue.Curve("1"), Fade = EffectValue.Curve("1");
    public Stand Stand;
    public bool Stick;                                              // moves with the effect
    public bool Stay;                                               // never ends before the effect is stopped
    public bool Back;                                               // behind the unit
    public bool Play;                                               // the frames are a film over the life
    public float Cycle;                                             // rounds of the frames in a second
    public bool Dazzles;                                            // left out when another effect has dazzled a moment before
    public bool Dull;                                               // seen only then
}

/// <summary>An effect as the book describes it.</summary>
public sealed record Effect(string Name, string Parents, Emitter[] Emitters)
{
    public float Scale { get; init; } = 1;
    /// <summary>What the effect claims on the ground, for those that tell the player something.</summary>
    public float Radius { get; init; }
    /// <summary>How far above the ground the game puts it: at the middle of a unit or at its feet.</summary>
    public float Up { get; init; } = .9f;
    public Vector4 Tint { get; init; } = Vector4.One;
    /// <summary>The game turns its forward axis to a target.</summary>
    public bool Aims { get; init; }
    /// <summary>The game moves it.</summary>
    public bool Flies { get; init; }
    /// <summary>Shows where something will strike. It has to be seen until then.</summary>
    public bool Warns { get; init; }

    /// <summary>Loops go on until they are stopped.</summary>
    public bool Loops { get; } = Array.Exists(Emitters, e => e.Stay || float.IsInfinity(e.Lasts));

    /// <summary>Seconds until the last particle is gone.</summary>
    public float Length => Loops ? float.PositiveInfinity : Emitters.Select(e => e.At + e.Lasts + e.Life.Max).DefaultIfEmpty().Max();
}
