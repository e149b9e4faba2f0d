namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>A page of the title: what is seen of it, and the routine that runs while it is open.</summary>
[SceneSet]
public abstract class StateData : MIVOL.StateTemplate
{
    [SceneSet] public SceneObject? Root;
    public Manager Manager = null!;

    public override void Exit()
    {
        base.Exit();
        Root?.SetActive(false);
    }

    public virtual void Initialize() => Exit();
    public virtual void Enter() => Root?.SetActive(true);

    /// <summary>Every frame, whatever page is open.</summary>
    public virtual void Update() { }
}

/// <summary>A page under the title band that several share.</summary>
public abstract class PageSkeleton : StateData
{
    [SceneSet] public Animator? Animator;

    public abstract string TitleName { get; }

    public override void Enter()
    {
        base.Enter();
        Manager.SkeletonTitlte?.Text = TitleName;
        Manager.SkeletonPageRoot?.SetActive(true);
        Animator?.Play("shopbutt");
    }

    public override void Exit()
    {
        base.Exit();
        Manager.SkeletonPageRoot?.SetActive(false);
        Animator?.Play("shopbuttoff");
    }
}

public static class Extension
{
    /// <summary>From now on the button does this and nothing else.</summary>
    public static void ResetOnClick(this Button? button, Action action)
    {
        if (button != null) MIVOL.Utility.ResetOnClick(button, action);
    }
}
