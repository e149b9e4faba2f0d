// Actions on a scene and on what stands in it.

public class MivolHVSActionRendererIsVisible : MivolHVSAction
{
    [SceneSet(Needed = true)] public View? Renderer;
    [SceneSet] public MivolHVSCondition? onTrue, onFalse;

    public override void _execute()
    {
        base._execute();
        send(Renderer.IsSeen() ? onTrue : onFalse);
    }
}

public class MivolHVSActionRendererSortingOrder : MivolHVSAction
{
    [SceneSet(Needed = true)] public View? Renderer;
    [SceneSet] public int Order;

    public override void _execute()
    {
        base._execute();
        if (Renderer.IsAlive()) Renderer.Order = Order;
    }
}

public class MivolHVSActionLayerSet : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? target;
    [SceneSet] public string layerName = "";

    public override void _execute()
    {
        base._execute();
        if (target.IsAlive()) target.Layer = Physics.Layer(layerName);
    }
}

public class MivolHVSActionTagSet : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? target;
    [SceneSet] public string tagName = "";

    public override void _execute()
    {
        base._execute();
        if (target.IsAlive()) target.Tag = tagName;
    }
}

/// <summary>Calls a method by its name, on an object that is set or found by name.</summary>
public class MivolHVSActionSendMessage : MivolHVSAction
{
    [SceneSet] public string findTarget = "";
    [SceneSet] public SceneObject? target;
    [SceneSet] public string methodName = "";

    public override void _execute()
    {
        base._execute();
        if (target.IsGone()) target = SceneObject.Find(findTarget);
        if (target.IsGone()) return;
        if (target.Active) target.Send(methodName, needed: true);
        else Log.Warning("Target is deactive", Transform);
    }
}

public class MivolHVSActionAudioPlay : MivolHVSAction
{
    [SceneSet(Needed = true)] public AudioSource? audioSource;

    public override void _execute()
    {
        base._execute();
        audioSource.OrNull()?.Play();
    }
}

/// <summary>Stays until somebody sets another speed.</summary>
public class MivolHVSActionTimeScale : MivolHVSAction
{
    [SceneSet] public float value = 1;

    public override void _execute()
    {
        base._execute();
        Clock.Scale = value;
    }
}

public class MivolHVSActionLevelLoad : MivolHVSAction
{
    [SceneSet] public string levelName = "";

    public void loadLevel() => gotoWithName(levelName);
    public void gotoWithName(string name) => Scenes.Load(name);

    public override void _execute()
    {
        base._execute();
        loadLevel();
    }
}

/// <summary>Scenes hold it, and it has never restarted any.</summary>
public class MivolHVSActionLevelRestart : MivolHVSAction
{
    public override void _execute() { }
}

/// <summary>Looks for ways anew after something was put into them.</summary>
public class MivolHVSActionAStarScan : MivolHVSAction
{
    public override void _execute()
    {
        if (Ground.Exists) Ground.Rescan();
    }
}

public class MivolHVSActionFSM : MivolHVSAction
{
    [SceneSet] public MivolFSM_? fsm;
}

/// <summary>Shows a panel and hides its siblings.</summary>
public class MivolHVSActionFSMTransition : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? state;

    public override string extraMsg => "Transition";

    public void execute(SceneObject state) => MivolFSM.transit(state);

    public override void _execute()
    {
        base._execute();
        if (state.IsAlive()) execute(state);
    }
}

public class MivolHVSActionLightFade : MivolHVSAction
{
    [SceneSet] public Glow? theLight;
    [SceneSet] public float from, to, duration;
    [SceneSet] public MivolLightFade? lightfade;

    public override void _execute()
    {
        base._execute();
        if (lightfade.IsGone()) lightfade = Object.Add<MivolLightFade>(fade => fade.Enabled = false);
        // Switched off first, so that a fade that still runs begins anew.
        lightfade.Enabled = false;
        (lightfade.theLight, lightfade.from, lightfade.to, lightfade.duration) = (theLight, from, to, duration);
        lightfade.start();
        CancelCalls(nameof(end));
        CallLater(nameof(end), duration);
    }

    void end()
    {
        if (lightfade.IsAlive()) lightfade.Enabled = false;
    }
}

/// <summary>Sends a condition again and again, and another one at the end.</summary>
public class MivolHVSActionRepeater : MivolHVSAction
{
    /// <summary>Seconds, and their spread.</summary>
    [SceneSet] public float delayBetween = 1, noiseDelayBetween;

    /// <summary>How often; 0 without end.</summary>
    [SceneSet] public int length;
    [SceneSet] public MivolHVSCondition? onWave, onEnd;
    public float waveNow { get; private set; }

    public override void _execute()
    {
        base._execute();
        start();
    }

    protected override void OnDisabled() => CancelCalls();

    public void start()
    {
        CancelCalls();
        waveNow = length == 0 ? float.PositiveInfinity : length;
        Next();
    }

    void Next() => CallLater(nameof(wave), delayBetween + Chance.Game.Value * noiseDelayBetween);

    void wave()
    {
        // Counted and set before sending: the condition may start this row anew.
        if (--waveNow > 0) Next();
        var last = waveNow <= 0;
        send(onWave);
        if (last) send(onEnd);
    }
}

// Scenes hold these two; they only look up their variable.
public class MivolHVSActionPropertySet : MivolHVSAction;
public class MivolHVSActionToggle : MivolHVSAction;
