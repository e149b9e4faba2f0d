/// <summary>A strip of equal steps that glides to the one that was chosen: wheels of digits, pages of a list.</summary>
public class MivolFxIndexer : MivolFx
{
    protected static readonly Vector3 Down = new(0, -1, 0);

    /// <summary>How many steps there are; 0 for any number.</summary>
    [SceneSet] public int length;

    /// <summary>From one step to the next, the place of the first one, and how much of the way each frame covers.</summary>
    [SceneSet] public float margin = 600, orgin, rate = .2f;
    [SceneSet] int _index;

    /// <summary>Raised by every writing, also of the same step.</summary>
    public event Action<MivolFxIndexer, int> onChanged = delegate { };

    public int index
    {
        get => _index;
        set
        {
            _index = value;
            onChanged(this, value);
        }
    }

    public Vector3 vecDirection => Down;
    public void execute() => update(1);
    public override void update() => update(rate);

    public virtual void update(float rate)
    {
        clamp();
        var at = Transform.LocalPosition;
        Transform.LocalPosition = at with { Y = at.Y + (orgin + index * margin - at.Y) * rate };
    }

    public void clamp()
    {
        if (length == 0) return;
        if (index < 0) index = 0;
        else if (index >= length) index = length - 1;
    }

    /// <summary>Chooses the step that is nearest to where the strip stands.</summary>
    public void setRounded()
    {
        index = (int)MathF.Round((Transform.LocalPosition.Y - orgin) / margin);
        clamp();
    }

    public Vector3 localPositionAt(int index) => Transform.LocalPosition with { Y = orgin + index * margin };

    public virtual void _setup(Transform[] children)
    {
        for (var i = 0; i < children.Length; i++) children[i].LocalPosition = Down * i * margin;
    }

    public virtual void childSetup(Transform child, Vector3 direction) { }
    public void setup() { }
}

public class MivolFxIndexerTranslate : MivolFxIndexer
{
    public override void childSetup(Transform child, Vector3 direction) => child.LocalPosition = direction;
}
