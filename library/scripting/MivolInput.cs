/// <summary>Mouse, a few keys and fingers as one signal, and where it points on one collider.</summary>
public class MivolInput : MivolBehaviour
{
    const float Reach = 100;                                        // metres

    static readonly Key[] keys = [Key.LeftShift, Key.RightShift, Key.Space, Key.Z];

    /// <summary>Placed where the pointer meets the collider; the second one only while holding.</summary>
    [SceneSet] public SceneObject? locator;
    [SceneSet] public Transform? locatorOnHold;

    /// <summary>Switched on by a press; on for as long as it is held.</summary>
    [SceneSet] public SceneObject[] onDown = [], onHolding = [];
    [SceneSet] public MivolHVSAction? onInputDown, onInputHold;
    [SceneSet] public Collider? colTarget;

    /// <summary>Follows the locator while the player holds.</summary>
    [SceneSet] public MivolCreature? ccc;
    [SceneSet] public bool mouseRight;

    public Hit hit { get; private set; }

    public virtual bool isHover => hover();
    public virtual bool isClick => isDown;
    public virtual bool isDown => Mouse(Input.MouseWentDown) || keys.Any(Input.WentDown) || Touched(TouchPhase.Began);
    public virtual bool isUp => Mouse(Input.MouseWentUp) || keys.Any(Input.WentUp) || Touched(TouchPhase.Ended);
    public virtual bool isHold => Mouse(Input.MouseHeld) || keys.Any(Input.Held) || Input.Touches.Count > 0;
    public virtual bool isCancel => Input.WentDown(Key.Escape) || (mouseRight && Input.MouseWentDown(1)) || Input.WentDown(Key.X);
    public virtual bool isSkip => Input.Held(Key.LeftControl);

    /// <summary>Counted from the upper edge of the screen.</summary>
    public Vector2 coorMouse
    {
        get
        {
            var at = Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.Mouse;
            return at with { Y = Screen.Height - at.Y };
        }
    }

    bool Mouse(Func<int, bool> state) => state(0) || (mouseRight && state(1));
    static bool Touched(TouchPhase phase) => Input.Touches.Count > 0 && Input.Touches[0].Phase == phase;

    public bool hover(float dis = 0)
    {
        if (colTarget.IsGone() || Camera.Main is not { } camera) return false;
        var near = camera.ScreenToWorld(new(Input.Mouse, 1));
        var way = (camera.ScreenToWorld(new(Input.Mouse, 2)) - near).Unit();
        if (!Physics.Ray(colTarget, near + way * dis, way, out var found, Reach)) return false;
        hit = found;
        if (locator.IsAlive()) locator.Transform.Position = found.Point;
        return true;
    }

    protected override void OnUpdate()
    {
        hover();
        var holding = isHold;
        if (isDown)
        {
            Object.Send("OnInputDown");
            foreach (var it in onDown) it.SetActive(true);
            onInputDown.OrNull()?.execute();
        }
        if (isUp) Object.Send("OnInputUp");
        if (holding)
        {
            if (locatorOnHold.IsAlive()) locatorOnHold.Position = hit.Point;
            onInputHold.OrNull()?.execute();
        }
        foreach (var it in onHolding) it.SetActive(holding);
        if (ccc.IsAlive()) ccc.targetPersitant = holding ? locator : null;
    }
}

/// <summary>Shows things for as long as an input is held.</summary>
public class MivolInputToggler : MivolBehaviour
{
    [SceneSet] public SceneObject[] onHolding = [];
    [SceneSet(Needed = true)] public MivolInput? input;

    /// <summary>From now on this one alone; tells how many there are.</summary>
    public int add(SceneObject obj)
    {
        onHolding = [obj];
        return onHolding.Length;
    }

    protected override void OnUpdate()
    {
        if (input.IsAlive()) toggle(input.isHold);
    }

    public void toggle(bool yes)
    {
        foreach (var it in onHolding) it.OrNull()?.SetActive(yes);
    }
}
