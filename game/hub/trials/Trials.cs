/// <summary>Says when its target is dragged.</summary>
public class RunTimeEventReciever : Component
{
    /// <summary>
    /// OnStart puts this handler on the target, so it is the target that receives the drag and not
    /// the object that carries the outer component.
    /// </summary>
    sealed class Listener : Component, IDrag
    {
        public void OnDrag(PointerEvent pointer) => Log.Info("entry.callback.AddListener");
    }

    [SceneSet(Needed = true)] public SceneObject? target;

    protected override void OnStart() => target!.Add<Listener>();
}

/// <summary>Counts up, to see the wheels turn.</summary>
public class SlidingNumberExampleCounter : Component
{
    const float Interval = .1f;                                     // seconds

    [SceneSet(Needed = true)] public MivolFxSlidingNumber? slidingNumber;

    protected override void OnStart() => add();

    /// <summary>
    /// Each run asks CallLater for the next one by this method's name, so the counting goes on
    /// without a loop and nothing here ends it.
    /// </summary>
    void add()
    {
        slidingNumber!.number++;
        CallLater(nameof(add), Interval);
    }
}

/// <summary>Whether texts become records.</summary>
public class RamTest : Component
{
    public class PrivateData
    {
        public string? Property1 { get; set; }
        public string? Property2 { get; set; }
    }

    protected override void OnStart()
    {
        // The names and texts stand in single quotes, which strict JSON does not allow, so the
        // trial also shows whether the reader is lenient.
        var data = Json.Read<PrivateData>("{\n'Property1': '123',\n'Property2': '234'\n}")!;
        Log.Info(data.Property1!);
        Log.Info(data.Property2!);
    }
}

/// <summary>Whether a routine ends when another one stops it: only 1 and 2 are heard of.</summary>
public class Test : Component
{
    protected override void OnStart()
    {
        // Kept in a variable because StopRoutine must get the very enumerator that was started; a
        // second call of Count would make another one.
        var counting = Count();
        StartRoutine(counting);
        StartRoutine(Stop(counting));
    }

    static IEnumerator Count()
    {
        for (var i = 1; i <= 4; i++)
        {
            yield return new WaitSeconds(1);
            Log.Info($"{i}");
        }
    }

    IEnumerator Stop(IEnumerator counting)
    {
        // This wait and Count's second one both end after about two seconds, so whether 2 is still
        // logged hangs on which routine is resumed first.
        yield return new WaitSeconds(2);
        Log.Info("Stop it");
        StopRoutine(counting);
    }
}

public class Cel : Component;
public class NewBehaviourScript : Component;
