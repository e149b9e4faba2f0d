namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>Rud explains something, one line for each tap. It lies over whatever page is open.</summary>
public class TutorialRud : StateData
{
    [SceneSet] public Label? Text;
    [SceneSet] public Button? Button;

    readonly Queue<string> lines = [];
    KQBackend.Achievement achievement;
    bool open;

    public override void Enter()
    {
        open = true;
        Update();
    }

    public override void Exit()
    {
        open = false;
        base.Exit();
    }

    /// <summary>Questions and news come first: he doesn't talk below their box.</summary>
    public override void Update()
    {
        if (open) Root?.SetActive(Hub.BoxText == "");
    }

    /// <summary>Another lesson takes the place of one that is still on screen; that one is offered again.</summary>
    public void Initialize(string group, KQBackend.Achievement achievement)
    {
        this.achievement = achievement;
        lines.Clear();
        foreach (var row in Sheet.TutorialRud.Instance.Rows)
            if (row._group == group) lines.Enqueue(row._text);
    }

    public override IEnumerator Entry()
    {
        Enter();
        Button.ResetOnClick(Advance);
        Show();
        yield break;
    }

    void Show()
    {
        Text?.Text = lines.TryDequeue(out var line) ? line : "";
    }

    void Advance()
    {
        if (lines.Count > 0)
        {
            Show();
            return;
        }
        Me.Achievements.DistinctlyAdd(achievement);
        Exit();
        Focus.Set(null);                                            // who goes on pressing has not chosen anything yet
    }
}
