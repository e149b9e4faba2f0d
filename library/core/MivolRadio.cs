using System.Globalization;

/// <summary>A gauge as others may look at it.</summary>
public interface IReadonlyMivolRadio
{
    /// <summary>How full it is, from 0 to 1.</summary>
    float rate { get; }
    float value { get; }
    float length { get; }
}

/// <summary>A value over a range. Writes are taken as they come; only <see cref="clamp"/> brings the value back into the range.</summary>
public interface IMivolRadio
{
    float rate { get; set; }
    float value { get; set; }
    float length { get; set; }
    float min { get; set; }
    float max { get; set; }
    void clamp();
    event Action<IMivolRadio> onChange;
}

/// <summary>The gauge as a plain object: it tells only of real changes.</summary>
public class MivolRadioData : IMivolRadio, IReadonlyMivolRadio
{
    float _value = 100;

    public event Action<IMivolRadio> onChange = delegate { };

    public float min { get; set; }
    public float max { get; set; } = 100;
    public float length { get => max - min; set => max = min + value; }

    public float rate
    {
        get => max - min == 0 ? 0 : (_value - min) / (max - min);
        set
        {
            var before = rate;
            _value = min + (max - min) * Math.Clamp(value, 0, 1);
            if (value != before) onChange(this);
        }
    }

    public float value
    {
        get => _value;
        set
        {
            var before = _value;
            _value = value;
            if (value != before) onChange(this);
        }
    }

    public virtual void clamp()
    {
        // Written once: a gauge that ends below its beginning would go to and fro for ever.
        value = MathF.Max(MathF.Min(_value, max), min);
    }
}

/// <summary>The gauge as a component: it tells of every write. It also works without a scene object behind it.</summary>
public class MivolRadio : Component, IMivolRadio, IReadonlyMivolRadio
{
    [SceneSet] float _value = 100, _min, _max = 100;
    [SceneSet] public bool fullOnEnable = true;

    public event Action<IMivolRadio> onChange = delegate { };

    public float min { get => _min; set { _min = value; onChange(this); } }
    public float max { get => _max; set { _max = value; onChange(this); } }
    public float length { get => _max - _min; set { _max = _min + value; onChange(this); } }
    public float value { get => _value; set { _value = value; onChange(this); } }

    public float rate
    {
        get => (_value - _min) / (_max - _min);
        set
        {
            _value = _min + (_max - _min) * Math.Clamp(value, 0, 1);
            onChange(this);
        }
    }

    public bool toggle
    {
        set
        {
            rate = value ? 1 : 0;
            onChange(this);
        }
    }

    public void clamp()
    {
        if (rate < 0) rate = 0;
        if (rate > 1) rate = 1;
        onChange(this);
    }

    public string stringPercent() => ((int)(rate * 100)).ToString(CultureInfo.InvariantCulture) + "%";

    protected override void OnEnabled()
    {
        if (fullOnEnable) toggle = true;
    }
}

/// <summary>A gauge that is seen: its foreground is stretched to how full it is.</summary>
public class MivolRadioTransform : MivolRadio
{
    [SceneSet] public Transform? background;
    [SceneSet(Needed = true)] public Transform? foreground;

    protected override void OnUpdate()
    {
        var fill = rate;
        foreground!.LocalScale = new Vector3(float.IsFinite(fill) ? fill : 0, 1, 1);
    }
}

/// <summary>Adds to a gauge each time it is switched on.</summary>
public class MivolRadioAdd : Component
{
    [SceneSet(Needed = true)] public MivolRadio? radio;
    [SceneSet] public float value;

    protected override void OnEnabled() => radio!.value += value;
}

/// <summary>Fills or drains a gauge and tells when it has run over an end.</summary>
public class MivolRadioUpdate : Component
{
    [SceneSet(Needed = true)] public MivolRadio? radio;
    [SceneSet] public float valuePerSecond = -10;
    [SceneSet] public SceneObject? onEnd;
    [SceneSet] public MivolHVSCondition? onEnd_;

    protected override void OnUpdate()
    {
        radio!.value += valuePerSecond * Clock.Delta;
        if (radio.rate is > 1 or < 0)
        {
            onEnd.OrNull()?.SetActive(true);
            onEnd_.OrNull()?.send();
        }
        radio.clamp();
    }
}
