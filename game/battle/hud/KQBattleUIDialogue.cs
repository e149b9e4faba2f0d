/// <summary>
/// Tells the story line by line: who speaks, what, with which face and voice. The player turns the page; whoever queued the
/// lines is told when the last one is over.
/// </summary>
public abstract class KQBattleUIDialogue : Component
{
    const string VoicePath = "Voice/{0}Story/{1}";

    /// <summary>Seconds between two looks of a waiting routine, and the time that reading takes.</summary>
    const float CheckInterval = .5f, ShortestLine = 2, Pause = 1, SecondsPerLetter = .1f;
    const int PortraitOrder = 20;

    /// <summary>Portraits wait far above the street for their line.</summary>
    const float Offstage = 2000;

    /// <summary>For runs without a player: lines turn by themselves after their time.</summary>
    [WorldState] public static bool TurnsByItself;

    /// <summary>A line that is ready to be shown.</summary>
    public sealed class Dialogue(string name, string text)
    {
        public enum Layout { right, left }

        public Layout layout;
        public bool background { get; } = true;
        public string name = name, text = text;
        public float duration = MathF.Max(ShortestLine, Pause + SecondsPerLetter * text.Length);
        public string Emotion = "", EmotionAnimationPre = "", EmotionAnimationLoop = "";

        /// <summary>The speaker's portrait.</summary>
        public SceneObject? gameObject;
        public AudioClip? AudioClip;
        public event Action<KQBattleUIDialogue, Dialogue> onAppear = delegate { };

        internal void Appear(KQBattleUIDialogue box) => onAppear(box, this);
    }

    /// <summary>Seconds in which nobody has seen a line yet.</summary>
    const float UntilSeen = .3f;

    /// <summary>And in which a button still belongs to the fight that the first line has interrupted.</summary>
    const float UntilNoticed = .8f;

    /// <summary>Return, Space and the pad turn the page.</summary>
    [SceneSet] public bool HearsKeys;

    IEnumerator<Dialogue>? _queue;
    int left;
    Action onEnd = delegate { };
    Dialogue? current;
    AudioSource? VoiceSource;
    LifeHandle voice;
    float shownAt;
    bool begins;

    /// <summary>Where portraits stand.</summary>
    public abstract Transform container { get; }
    public virtual bool FlipX => false;
    public bool InTalking => current != null;

    /// <summary>So many follow the one that is shown.</summary>
    public int LinesLeft => InTalking ? left : 0;

    /// <summary>This line isn't the last one.</summary>
    public bool MoreToSay => LinesLeft > 0;

    public float QueueSet(params Dialogue[] dias) => QueueSet(delegate { }, dias);

    /// <summary>Shows the first line. An earlier queue is forgotten with its end.</summary>
    /// <returns>The seconds that reading all of it takes.</returns>
    public float QueueSet(Action onEnd, Dialogue[] dias)
    {
        Object.SetActive(true);
        (this.onEnd, left) = (onEnd, dias.Length);
        _queue = ((IEnumerable<Dialogue>)[.. dias]).GetEnumerator();
        Next();
        begins = KQBattle.battleManager != null;
        return dias.Sum(line => line.duration);
    }

    public float QueueSet(Action onEnd, KQMDialogue[] dias) => QueueSet(onEnd, [.. dias.Select(Prepare)]);
    public float QueueSet(IEnumerator onEnd, KQMDialogue[] dias) => QueueSet(() => MivolAlarm.Coroutine(onEnd), dias);
    public float QueueSet(IEnumerator onEnd, string sectionId) => QueueSet(onEnd, Hub.Model.dialogues(sectionId));
    public float QueueSet(Action onEnd, string sectionId) => QueueSet(onEnd, Hub.Model.dialogues(sectionId));

    /// <summary>Plays a section and ends with it.</summary>
    public IEnumerator QueueRoutine(string sectionId)
    {
        var ended = false;
        QueueSet(() => ended = true, sectionId);
        while (!ended) yield return new WaitSeconds(CheckInterval);
    }

    static Dialogue Prepare(KQMDialogue row)
    {
        var emotion = KQBattleManager.EmotionQueue(row.name, row.emotion);
        return new Dialogue(NameTag(row.name), row.text(Hub.language))
        {
            AudioClip = Voice(row),
            gameObject = MivolPoolPoolKit.spawn(row.skeletonAnimation, new(0, Offstage, 0), despawnAfter: 0, limited: false),
            layout = row.layout == KQMDialogue.Layout.Left ? Dialogue.Layout.left : Dialogue.Layout.right,
            Emotion = row.emotion,
            EmotionAnimationPre = emotion[0],
            EmotionAnimationLoop = emotion[1],
        };
    }

    /// <summary>Lines are Chinese in every language, and so is the name beside them; portrait and voice keep the key.</summary>
    static string NameTag(string speaker) => speaker switch
    {
        "Ziroruz" => "吉洛魯茲",
        "Vadiz" => "瓦迪茲",
        "Vadiz （通訊）" => "瓦迪茲（通訊）",
        "Zorori" => "索洛立",
        _ => KQBattleManager.Person(speaker),
    };

    static AudioClip? Voice(KQMDialogue row)
    {
        if (string.IsNullOrEmpty(row.VoiceFile)) return null;
        var path = string.Format(VoicePath, row.name, row.VoiceFile);
        var clip = Hub.GetResourceCache<AudioClip>(path);
        if (clip == null) Log.Missing("path:" + path);
        return clip;
    }

    /// <summary>The reader turns the page. What is pressed as a line comes was meant for the fight, or for the line before.</summary>
    public void Turn()
    {
        if (Clock.UnscaledTime - shownAt >= (begins ? UntilNoticed : UntilSeen)) Next();
    }

    /// <summary>The next line, or the end.</summary>
    public void Next()
    {
        if (_queue == null) return;
        begins = false;
        if (_queue.MoveNext())
        {
            (current, shownAt) = (_queue.Current, Clock.UnscaledTime);
            left--;
            EventLog.Write($"{current.name} says: {current.text}");
            Execute(current);
            current.Appear(this);
            return;
        }
        current = null;
        clear();
        var end = onEnd;
        onEnd = delegate { };
        end();
    }

    protected override void OnUpdate()
    {
        // A question that stops the game has the keys for itself.
        if (current == null || Clock.Paused) return;
        var pressed = HearsKeys && (Input.WentDown(Key.Return) || Input.WentDown(Key.Space) || Input.WentDown(Key.Joystick0));
        if (pressed) Turn();
        else if (TurnsByItself && Clock.UnscaledTime - shownAt >= current.duration) Next();
    }

    public virtual void clear()
    {
        if (voice.IsSame) VoiceSource!.Stop();
    }

    /// <summary>A line without a voice lets the last one finish.</summary>
    public virtual void Execute(Dialogue dia)
    {
        if (dia.AudioClip == null) return;
        if (voice.IsSame) VoiceSource!.Stop();
        VoiceSource = KQAudio.SpawnAudioSource2D(true, dia.AudioClip);
        if (VoiceSource == null) return;
        voice = VoiceSource.Object.PresentLife;
        VoiceSource.Volume = Hub.VoiceVolume.Value;
    }

    public void skeletonPortrait(Dialogue dia)
    {
        if (dia.gameObject is not { Destroyed: false } portrait) return;
        portrait.SetActive(true);
        portrait.Transform.SetParent(container);
        MIVOL.Utility.RestTransform(portrait.Transform);
        if (portrait.GetBelow<Skeleton>() is not { } figure) return;
        figure.FlipX = FlipX;
        if (figure.Get<SkeletonView>() is { } view) view.Order = PortraitOrder;
        figure.Set(0, dia.EmotionAnimationPre, false);
        figure.Queue(0, dia.EmotionAnimationLoop, true);
    }

    protected static void HideAll(Transform? parent)
    {
        if (parent.IsGone()) return;
        foreach (var child in parent.Children) child.Object.SetActive(false);
    }
}

/// <summary>One panel at a fixed place. The faces of a queue stay until its end.</summary>
public class KQBattleUIDialogueCover : KQBattleUIDialogue
{
    [SceneSet(Needed = true)] public Image? _background;
    [SceneSet(Needed = true)] public Label? _text, _name;
    [SceneSet(Needed = true)] public Transform? _portraitGroup;

    public override Transform container => _portraitGroup!;

    public override void Execute(Dialogue dia)
    {
        base.Execute(dia);
        _text!.Text = dia.text;
        if (dia.name != "") _name!.Text = dia.name;
        _background!.Object.SetActive(dia.background);
        skeletonPortrait(dia);
    }

    public override void clear()
    {
        base.clear();
        _background!.Object.SetActive(false);
        _text!.Text = _name!.Text = "";
        HideAll(_portraitGroup);
    }
}

/// <summary>A panel with one large portrait: whoever speaks.</summary>
public class KQBattleUIDialoguePortrait : KQBattleUIDialogue
{
    [SceneSet]
    public sealed class Layout
    {
        [SceneSet] public SceneObject? group, background;
        [SceneSet] public Label? text, name;
        [SceneSet] public Transform? portrait;
    }

    [SceneSet] public Layout left = new();

    public Layout layout => left;
    public IReadOnlyList<Layout> layouts => [left];
    public override Transform container => left.portrait!;

    public override void Execute(Dialogue dia)
    {
        base.Execute(dia);
        foreach (var portrait in container.Children) MivolPoolPoolKit.despawn(portrait.Object);
        left.group?.SetActive(true);
        if (left.name != null && dia.name != "") left.name.Text = dia.name;
        left.text!.Text = dia.text;
        left.background?.SetActive(dia.background);
        skeletonPortrait(dia);
    }

    public override void clear()
    {
        base.clear();
        left.group?.SetActive(false);
        left.background?.SetActive(false);
        left.name?.Text = "";
        left.text!.Text = "";
        HideAll(left.portrait);
    }
}
