/// <summary>Steps through lines, one after the other has been read, and tells the scene where it is.</summary>
public class MivolDialogueManager : Component
{
    [SceneSet] public int index;
    [SceneSet] public MivolDialogueModel[] dialogues = [];
    [SceneSet] public MivolHVSCondition? onStart, onNext, onEnd;

    /// <summary>The line that is shown now.</summary>
    public MivolDialogueModel dialogue { get; private set; }

    protected override void OnEnabled() => start();

    public void start()
    {
        trigger(onStart);
        index = 0;
        next();
    }

    public void next()
    {
        CancelCalls();
        if (index >= dialogues.Length)
        {
            trigger(onEnd);
            return;
        }
        dialogue = dialogues[index++];
        CallLater(nameof(next), dialogue.duration);
        trigger(onNext);
    }

    public void trigger(MivolHVSCondition? go) => go.OrNull()?.send();
}
