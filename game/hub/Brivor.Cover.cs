using Halvemont.MobileGameBrivor.UI;

public partial class Brivor
{
    const string VoicedWord = "發鈔中", VoiceFile = "發鈔中請稍候";

    KQCoverUi? _coverui;
    SignUpPageLinker? _SignUpLinker;

    readonly string[] HoldonWords = ["發鈔中，請稍候…", "處理中", "處理中", "處理中", "處理中"];

    /// <summary>The canvas over everything; made when it is first needed, and kept through all scenes.</summary>
    public KQCoverUi CoverUi => Cover ?? throw new InvalidOperationException("there is no cover canvas \"System/CanvasLoading\"");

    KQCoverUi? Cover
    {
        get
        {
            checkCoverUi();
            return _coverui;
        }
    }

    public void checkCoverUi()
    {
        if (_coverui.IsAlive()) return;
        if (Resources.Load<SceneObject>("System/CanvasLoading") is not { } template)
        {
            Log.Missing("there is no cover canvas \"System/CanvasLoading\"");
            return;
        }
        var canvas = template.Copy();
        canvas.Survives = true;
        _coverui = canvas.GetBelow<KQCoverUi>(includeInactive: true);
    }

    /// <summary>What the box says now; nothing while it is closed.</summary>
    public string BoxText => _coverui.IsAlive() && _coverui.fill is { group.Active: true, text: { } text } ? text.Text : "";

    /// <summary>A text over the page, without a way out: who shows it takes it away.</summary>
    public void PopMessegeFill(string content)
    {
        if (content.Contains(VoicedWord)) KQAudio.PlayVoice(VoiceFile);
        Cover?.Fill(content);
    }

    /// <summary>Buttons only do what they are given: the box stays until <see cref="PopMessegeClear"/>.</summary>
    public void PopMessegeFill(string content, Action confirm, Action? dismiss = null)
    {
        PopMessegeFill(content);
        if (_coverui is not { } cover) return;
        cover.busy?.SetActive(false);
        commandButton(cover.PostiveButton!, confirm);
        cover.PostiveButton!.OnEscape = dismiss == null;           // where there is nothing to refuse, Escape agrees
        if (dismiss != null) commandButton(cover.NegativeButton!, dismiss);
    }

    /// <summary>Asks before something is gone for good, gems too: who hammers on a key refuses.</summary>
    public void PopMessegeFillForGood(string content, Action confirm, Action? dismiss = null)
    {
        PopMessegeFill(content, confirm, dismiss ?? PopMessegeClear);
        _coverui?.BeginAtRefusal();
    }

    public void PopMessegeFillConfirm(string content) => PopMessegeFill(content, PopMessegeClear);
    public void PopMessegeFillHoldOn() => PopMessegeFill(Chance.Looks.Pick(HoldonWords));

    /// <summary>A banner that goes by itself.</summary>
    public void PopMessegeTopAndFade(string content) => Cover?.Banner(content);

    public void PopMessegeClear() => Cover?.Clear();

    public static void commandButton(Button button, Action callback)
    {
        button.Object.SetActive(true);
        MIVOL.Utility.ResetOnClick(button, callback);
    }

    /// <summary>The curtain between scenes.</summary>
    public bool loading { set => Cover?.Curtain(value); }
    public void loadingClear() => Cover?.loading?.Play("loadingClear");

    public void ShowSignUpPage()
    {
        if (_SignUpLinker.IsGone()) _SignUpLinker = World.FindFirst<SignUpPageLinker>();
        (_SignUpLinker ?? throw new InvalidOperationException("this scene has no page to sign up")).Root!.SetActive(true);
    }
}
