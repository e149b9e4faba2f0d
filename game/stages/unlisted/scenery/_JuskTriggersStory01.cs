/// <summary>A zone in the street that begins the lesson of its name, once.</summary>
public class _JuskTriggersStory01 : Component
{
    [SceneSet] public Collider? myBoxCol;
    [SceneSet] public _JuskTutoringStory01? _story1;
    string triggerName = "";

    /// <summary>
    /// The name of the scene object chooses the lesson, so renaming the object changes what is
    /// begun.
    /// </summary>
    protected override void OnEnabled() => triggerName = Object.Name;

    protected override void OnTriggerEnter(Collider other)
    {
        // Enabled is tested so that a zone already used up does not begin its lesson again.
        if (!Enabled || KQBattle.battleManager?.MyHero is not { } hero || hero.trigger != other) return;
        if (triggerName == "") Log.Info("triggerName empty...");
        else if (_story1 == null)
        {
            Log.Info("KQSceneStory1 == null...");
            // Without a story the zone stays armed and may be entered again, whereas an empty name
            // falls through and uses it up.
            return;
        }
        else _story1.DoStoryTriggerWorks(triggerName);
        if (myBoxCol != null) myBoxCol.Enabled = false;
        else Log.Info("trigger's box collider == null...");
        Enabled = false;
    }
}

/// <summary>Opens something when there are no lessons.</summary>
public class _JuskActiveGateStory01 : Component
{
    [SceneSet(Needed = true)] public _JuskTutoringStory01? story01;
    [SceneSet(Needed = true)] public SceneObject? TargetObject;

    protected override void OnEnabled()
    {
        // Looked at once, on enabling. A later change of bTutoring opens nothing unless this is
        // enabled again.
        if (!story01!.bTutoring) TargetObject!.SetActive(true);
        Enabled = false;
    }
}
