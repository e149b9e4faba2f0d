/// <summary>Shakes a thing for a moment, by default less and less, and puts it back.</summary>
public class MivolFxShake : Component
{
    [SceneSet] public Transform? target;
    [SceneSet] public string findTarget = "";

    /// <summary>Reads the curve from its end; keeps the target round its place; goes on for ever.</summary>
    [SceneSet] public bool reversed = true, hasOrinPos = true, loop;

    /// <summary>Seconds, and metres with their spread.</summary>
    [SceneSet] public float time = .1f, value = .3f, noise;
    [SceneSet] public MivolSpace space = MivolSpace.Self;
    [SceneSet] public Curve curve = Curve.Straight(0, 0, 1, 1);
    Vector3 posOrin;
    float _timeRecored, _value;
    bool shaking;

    protected override void OnCreated()
    {
        if (target.IsGone()) target = SceneObject.Find(findTarget)?.Transform ?? Transform;
        if (space == MivolSpace.Self) posOrin = target.LocalPosition;
    }

    protected override void OnEnabled() => play();

    public void play()
    {
        Enabled = true;
        CancelCalls();
        (_timeRecored, _value) = (Clock.Time, value + Chance.Looks.Value * noise);
        // Shaken again while it shakes, it goes back to where it stood at first.
        if (space == MivolSpace.World && !shaking) posOrin = target!.Position;
        shaking = true;
        CallLater(nameof(_start), time);
    }

    void _start()
    {
        if (!loop) Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (target.IsGone()) return;
        var passed = (Clock.Time - _timeRecored) / time;
        var offset = Chance.Looks.InSphere() * curve.At(reversed ? 1 - passed : passed) * _value * (Clock.Paused ? 0 : Clock.Scale);
        if (!hasOrinPos) target.Position += offset;
        else if (space == MivolSpace.World) target.Position = posOrin + offset;
        else target.LocalPosition = posOrin + offset;
    }

    protected override void OnDisabled() => end();

    public void end()
    {
        shaking = false;
        if (target.IsGone() || !hasOrinPos) return;
        if (space == MivolSpace.World) target.Position = posOrin;
        else target.LocalPosition = posOrin;
    }
}
