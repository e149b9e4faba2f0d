/// <summary>A picture that comes and goes. The pool gives it back as it was at first.</summary>
public class MivolTwinkleSprite : Component
{
    [SceneSet] public SpriteView? srdr;
    [SceneSet] public float speedScale = 1;
    Colour colorOrin;
    bool enabledOrin;

    protected override void OnCreated()
    {
        srdr ??= Get<SpriteView>();
        (colorOrin, enabledOrin) = (srdr?.Colour ?? Colour.White, Enabled);
    }

    protected override void OnUpdate()
    {
        if (srdr.IsAlive()) srdr.Colour = srdr.Colour with { A = (MathF.Sin(Clock.Time * speedScale) + 1) / 2 };
    }

    public void OnSpawned()
    {
        Enabled = enabledOrin;
        if (srdr.IsAlive()) srdr.Colour = colorOrin;
    }
}

/// <summary>The same, ten times as quick.</summary>
public class TwinkleSprite : MivolTwinkleSprite
{
    public TwinkleSprite() => speedScale = 10;
}

/// <summary>Fades a sound to another volume, and leaves it there.</summary>
public class MivolAudioVolumeFade : Component
{
    [SceneSet(Needed = true)] public AudioSource? audioSource;
    [SceneSet] public float duration = 1, from, to = 1;
    float _value, _velocity;

    protected override void OnEnabled() => play();

    public void play()
    {
        Enabled = true;
        _value = from;
    }

    protected override void OnUpdate() => audioSource!.Volume = _value = Geometry.SmoothDamp(_value, to, ref _velocity, duration, Clock.Delta);
}

/// <summary>Looks dead once it is told to die, and alive when the pool hands it out again.</summary>
public class MivolDieToChangeMaterial : Component
{
    [SceneSet] public Shader material = Shader.Faded;
    [SceneSet] public View? rdr;
    Shader materialOrin;

    protected override void OnCreated() => materialOrin = rdr?.Paint.Shader ?? Shader.Plain;
    public void die() => excute();
    public virtual void excute() => Paint(material);
    public void OnSpawned() => Paint(materialOrin);

    void Paint(Shader shader)
    {
        if (rdr.IsAlive()) rdr.Paint.Shader = shader;
    }
}

/// <summary>Degrees about the upright axis, in each frame.</summary>
public class fxRotationY : Component
{
    [SceneSet] public float speed;

    protected override void OnUpdate() => Transform.Rotation = Geometry.FromEuler(new(0, speed, 0)) * Transform.Rotation;
}
