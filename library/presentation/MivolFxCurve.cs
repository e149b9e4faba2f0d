/// <summary>An effect whose value follows a curve, and which ends with it.</summary>
public class MivolFxCurve : MivolFx
{
    [SceneSet] public Curve curve = new();

    public float duration => curve.Length;

    /// <summary>The spread is drawn anew each time.</summary>
    public virtual float curveValue => curve.At(Clock.Time - _timeStart) + (noise == 0 ? 0 : Chance.Looks.Value * noise);

    public override void start()
    {
        base.start();
        // Started anew it runs its whole length again.
        CancelCalls(nameof(end));
        CallLater(nameof(end), duration);
    }
}

public class MivolFxCurveAudio : MivolFxCurve
{
    [SceneSet(Needed = true)] public AudioSource? audioSource;

    public override void update() => audioSource!.Volume = curveValue;
}

public class MivolFxCurveLight : MivolFxCurve
{
    public enum Property { intensity, range }

    [SceneSet(Needed = true)] public Glow? targetLight;
    [SceneSet] public Property property;

    public override void update()
    {
        if (property == Property.intensity) targetLight!.Intensity = curveValue;
        if (property == Property.range) targetLight!.Range = curveValue;
    }
}

/// <summary>Flies to a target, wherever that goes meanwhile.</summary>
public class MivolFxCurvePosition : MivolFxCurve
{
    [SceneSet(Needed = true)] public Transform? target;

    /// <summary>Sent after the effect's own.</summary>
    [SceneSet] public new MivolHVSCondition? onEnd;
    Vector3 _pos;

    public override void start()
    {
        base.start();
        _pos = Transform.Position;
    }

    public override void update() => Transform.Position = Geometry.Lerp(_pos, target!.Position, curveValue);

    public override void end()
    {
        base.end();
        onEnd.OrNull()?.send();
    }
}

public class MivolFxCurveScale : MivolFxCurve
{
    [SceneSet(Needed = true)] public Transform? target;

    /// <summary>The curve counts from the size that the target has; otherwise it is the size.</summary>
    [SceneSet] public bool fromNowValue = true;
    float _rate = 1;

    public override void start()
    {
        base.start();
        var first = curveValue;
        _rate = fromNowValue && first != 0 ? target!.LocalScale.Length() / first : 1;
    }

    public override void update() => target!.LocalScale = new(curveValue * _rate);
}

public class MivolFxSmoothMove : MivolFx
{
    [SceneSet] public Transform? target;
}
