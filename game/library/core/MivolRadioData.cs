/// <summary>
/// Holds a number together with its range and derives length and the 0 to 1 rate from them. A
/// change made through value or rate raises onChange, whereas moving min, max or length raises
/// nothing and leaves the number where it was. clamp afterwards pulls it back through the value
/// setter, so listeners hear of that correction.
/// </summary>
public interface IReadonlyMivolRadio
{
    float rate { get; }
    float value { get; }
    float length { get; }
}

/// <summary>A gauge: a value over a range. Writes are not limited to the range until <see cref="clamp"/> runs.</summary>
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

public class MivolRadioData : IMivolRadio, IReadonlyMivolRadio
{
    float _value = 100;

    public event Action<IMivolRadio> onChange = _ => { };

    public virtual float min { get; set; }
    public virtual float max { get; set; } = 100;

    public virtual float length
    {
        get => max - min;
        set => max = min + value;
    }

    public virtual float value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            _value = value;
            onChange(this);
        }
    }

    public virtual float rate
    {
        get => length == 0 ? 0 : (_value - min) / length;
        set
        {
            var before = rate;
            // The share is limited to 0 to 1 before it is scaled: with min 20 and max 120, a rate
            // of .25 stores 45.
            _value = min + length * Math.Clamp(value, 0, 1);
            if (value != before) onChange(this);
        }
    }

    public virtual void clamp()
    {
        if (_value > max) value = max;
        if (_value < min) value = min;
    }
}
