/// <summary>One step of what a condition sets off.</summary>
public class MivolHVSAction : MivolHVS
{
    [SceneSet] public MivolVariable? variable;
    [SceneSet] public float delay;
    float _delayNoise;

    public override string extraMsg => "Action";

    /// <summary>Runs the step, now or after the delay; asking again starts the delay anew.</summary>
    public void execute()
    {
        if (Destroyed || !Enabled) return;
        // Without a delay the step runs inside this call, so its work is done when execute
        // returns.
        if (delay == 0)
        {
            _execute();
            return;
        }
        // Drops what is still pending, so with a delay of 2, asking at 0 and again at 1 runs the
        // step once, at 3.
        CancelCalls();
        CallLater(nameof(_execute), delay);
    }

    public void execute(MivolHVSCondition condition) => execute();

    public virtual void _execute()
    {
        // The object's own variable is looked up only when none is set or the set one is gone.
        // Subclasses that read it must call this base method first.
        if (variable.IsGone()) variable = Get<MivolVariable>();
        log();
    }

    public void send(MivolHVSCondition? condition)
    {
        if (condition.IsAlive()) condition.send();
    }

    public void setNoise() => _delayNoise = delay;
    public void resetDelay() => delay = 0;
}

public class MivolHVSActionWait : MivolHVSAction
{
    [SceneSet] public float Delay = 1, noise;
    [SceneSet] public bool cancelOnDisable = true;
    [SceneSet] public MivolHVSCondition? onTimesUp;

    public override void _execute()
    {
        base._execute();
        // This wait comes on top of the base delay: delay 1, Delay 2, noise 1 and a draw of 0.5
        // make 3.5 from execute to timesup. Enabled is tested again because _execute can be called
        // directly, without the test in execute.
        if (Enabled || !cancelOnDisable) CallLater(nameof(timesup), Delay + Chance.Game.Value * noise);
    }

    void timesup() => send(onTimesUp);

    protected override void OnDisabled()
    {
        if (cancelOnDisable) CancelCalls();
    }
}

public class MivolHVSActionConditionSend : MivolHVSAction
{
    [SceneSet] public MivolHVSCondition? condition;
    [SceneSet] public string find = "";

    public override void _execute()
    {
        base._execute();
        if (condition.IsAlive()) condition.send();
        else Log.Error("!condition", this);
    }
}

public class MivolHVSActionVariableSet : MivolHVSAction
{
    [SceneSet(Needed = true)] public MivolVariable? target;
    [SceneSet] public Component? component;

    public override void _execute()
    {
        base._execute();
        target!.write(component);
    }
}

public class MivolHVSActionDebug : MivolHVSAction
{
    [SceneSet] public string text = "";

    public override void _execute()
    {
        base._execute();
        Log.Info("MivolHVSActionDebug : " + text, Transform);
    }
}
