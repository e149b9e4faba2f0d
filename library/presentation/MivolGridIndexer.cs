/// <summary>Glides a row of pages to the chosen one, along one of four directions.</summary>
public class MivolGridIndexer : MivolBehaviour
{
    public enum Directioin { down, left, right, up }

    [SceneSet] public int index;

    /// <summary>From page to page, and how many there are (0: any number).</summary>
    [SceneSet] public int margin = 600, length;
    [SceneSet] public Directioin directioin;

    /// <summary>The place of the first page, and how much of the way each frame covers.</summary>
    [SceneSet] public float orgin, rate = .2f;

    bool Upright => directioin is Directioin.down or Directioin.up;

    /// <summary>Pages are counted against the axis to the right and upwards.</summary>
    int Way => directioin is Directioin.right or Directioin.up ? -1 : 1;

    float Place
    {
        get => Upright ? Transform.LocalPosition.Y : Transform.LocalPosition.X;
        set => Transform.LocalPosition = Upright ? Transform.LocalPosition with { Y = value } : Transform.LocalPosition with { X = value };
    }

    protected override void OnUpdate() => update(rate);
    public void execute() => update(1);

    public void update(float rate)
    {
        clamp();
        Place += (orgin + Way * (float)index * margin - Place) * rate;
    }

    public void clamp()
    {
        if (length != 0) index = Math.Clamp(index, 0, length - 1);
    }

    /// <summary>Chooses the page that is nearest to where the row stands.</summary>
    public void setRounded()
    {
        if (margin != 0) index = (int)MathF.Round((Place - orgin) * Way / margin);
        clamp();
    }

    /// <summary>Lays the pages out, in the order of their names.</summary>
    public void setup()
    {
        var way = directioin switch
        {
            Directioin.left => -Vector3.UnitX,
            Directioin.right => Vector3.UnitX,
            Directioin.up => Vector3.UnitY,
            _ => -Vector3.UnitY,
        };
        Transform[] pages = [.. Transform.Children.OrderBy(page => page.Object.Name, StringComparer.Ordinal)];
        for (var i = 0; i < pages.Length; i++) pages[i].LocalPosition = way * i * margin;
        length = pages.Length;
    }
}

/// <summary>Goes to a page when it is clicked.</summary>
public class MivolGridIndexerButton : MivolBehaviour
{
    [SceneSet(Needed = true)] public MivolGridIndexer? indexer;
    [SceneSet] public int index;

    public void OnClick() => execute();

    public void execute()
    {
        if (indexer.IsAlive()) indexer.index = index;
    }
}

/// <summary>Lets a row be dragged freely, and some time after the finger has left it brings the nearest page into place.</summary>
public class MivolScrollPager : Component
{
    [SceneSet(Needed = true)] public MivolGridIndexer? indexer;

    /// <summary>Seconds.</summary>
    [SceneSet] public float delay = .5f;

    public void OnPress(bool yes)
    {
        CancelCalls();
        if (!yes) CallLater(nameof(execute), delay);
        else if (indexer.IsAlive()) indexer.Enabled = false;
    }

    public void execute()
    {
        if (indexer.IsGone()) return;
        indexer.setRounded();
        indexer.Enabled = true;
    }
}
