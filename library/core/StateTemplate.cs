namespace MIVOL;

/// <summary>What runs while a state is active, and what happens when it is left.</summary>
public abstract class StateTemplate
{
    public abstract IEnumerator Entry();
    public virtual void Exit() { }
}
