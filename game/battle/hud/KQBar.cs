/// <summary>The bar above a unit: it shows a rate for some seconds after each change, then hides.</summary>
public class KQBar : Component
{
    const float SecondsShown = 5;

    /// <summary>Cover the missing part of the bar.</summary>
    [SceneSet(Needed = true)] public Transform? _value, _valueDelta;
    [SceneSet(Needed = true)] public SceneObject? _root;

    /// <summary>What is left, in the colour of its side.</summary>
    [SceneSet] public SpriteView? _left;
    [SceneSet] public bool HideWhneZero = true;
    float _valueRecord, time;

    public Colour Colour { set => _left?.Colour = value; }

    public void show(bool togggle) => _root!.SetActive(togggle);

    public void applyRateBetweenZeroToOne(float value)
    {
        if (value == 0 && HideWhneZero)
        {
            show(false);
            return;
        }
        if (value == _valueRecord) return;
        Enabled = _valueRecord < value;
        _valueRecord = value;
        _value!.LocalScale = _valueDelta!.LocalScale = new Vector3(Math.Clamp(1 - value, 0, 1), 1, 1);
        // Showing it anew restarts its motion.
        show(false);
        show(true);
        if (!Object.Active) return;
        time = 0;
        Enabled = true;
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        if (time >= SecondsShown) show(false);
    }
}
