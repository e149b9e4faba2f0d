/*
 * Keeps toggles, leaves and Current in step by sending every change through Choose, which pairs
 * them by index.
 */
namespace Content.Widgets;

/// <summary>Of its toggles one is on, and that one's leaf is shown.</summary>
public sealed class TabGroup : Component
{
    [SceneSet(Minimum = 1)] public Toggle[] Tabs = [];
    [SceneSet] public SceneObject[] Leaves = [];
    [SceneSet] public WidgetEvent<int> Chosen = new();

    public int Current { get; private set; } = -1;

    protected override void OnCreated()
    {
        for (var i = 0; i < Tabs.Length; i++)
        {
            var tab = i;
            // Switching off the current tab chooses it again, so one stays on.
            Tabs[i].Changed.Add(on => { if (on || tab == Current) Choose(tab); });
        }
        Choose(0);
    }

    public void Choose(int tab)
    {
        var changed = tab != Current;
        // Set before the toggles, so that their handlers already compare with the new tab.
        Current = tab;
        for (var i = 0; i < Tabs.Length; i++) Tabs[i].On = i == tab;
        for (var i = 0; i < Leaves.Length; i++) Leaves[i].SetActive(i == tab);
        if (changed) Chosen.Raise(tab);
    }
}
