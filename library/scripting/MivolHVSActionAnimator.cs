/// <summary>Finds an animator: the proxy's, the own one, or for most kinds the one that a variable holds.</summary>
public class MivolHVSActionAnimator : MivolHVSAction
{
    [SceneSet] public Animator? animator;
    [SceneSet] public MivolAnimatorProxy? proxy;
    [SceneSet] public string parameterName = "speed";

    public void setup()
    {
        if (proxy.IsAlive()) animator = proxy.animator;
        if (animator.IsGone()) animator = Get<Animator>();
    }

    public override void _execute()
    {
        base._execute();
        setup();
        if (FromVariable && variable.IsAlive()) animator = variable.read<Animator>();
        if (animator.IsAlive()) Do(animator);
    }

    protected virtual bool FromVariable => true;
    protected virtual void Do(Animator animator) { }
}

public class MivolHVSActionAnimatorBool : MivolHVSActionAnimator
{
    [SceneSet] public bool yes = true;

    protected override void Do(Animator animator) => animator.SetBool(parameterName, yes);
}

public class MivolHVSActionAnimatorFloat : MivolHVSActionAnimator
{
    [SceneSet] public float value;

    protected override bool FromVariable => false;
    protected override void Do(Animator animator) => animator.SetFloat(parameterName, value);
}

public class MivolHVSActionAnimatorPlay : MivolHVSActionAnimator
{
    protected override void Do(Animator animator) => animator.Play(parameterName);
}

/// <summary>States follow one another without a blend, so the time for it has no effect.</summary>
public class MivolHVSActionAnimatorCrossFade : MivolHVSActionAnimator
{
    [SceneSet] public string stateName = "";
    [SceneSet] public float transitionDuration = .7f;

    protected override void Do(Animator animator) => animator.Play(stateName);
}
