namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>The tip of the luck meter: when luck comes back, and what it does meanwhile.</summary>
public class LuckTip : Tip
{
    public void Refresh() { }
}
