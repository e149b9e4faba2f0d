/*
 * Lets units speak short lines in a bubble, with or without a voice clip, and collects the lines a
 * character can say. TalkCooldown takes a flag that all units share through the battle manager,
 * starts this unit's counter and hands the line to a coroutine that fills the bubble. UpdateTalk
 * has to be ticked, since it gives the flag back when the counter runs out; StopTalking does so
 * early. Bubble and voice source are pooled, so each is kept with a life handle that is compared
 * before it is touched again.
 */
using MIVOL;
using Sheet;

/// <summary>Short lines over the unit, one speaker at a time.</summary>
public abstract partial class KQShell
{
    const string BubbleTemplate = "Misc/UIDialogueBubbleBox";
    const int WordsRemembered = 3;
    const float VoiceLevel = .7f;

    /// <summary>Seconds.</summary>
    const float PauseAfterText = 5, PauseAfterVoice = .5f, PauseNoise = 2, BubbleLife = 10;

    public readonly record struct SerifTextPair(string? Text, string? File);

    /// <summary>The last lines that anybody said, so that nobody repeats them.</summary>
    [WorldState] static readonly List<string> lastWords = [];
    public static IReadOnlyList<string> LastWords => lastWords;

    readonly List<BattleVoice> PoliceVoices = [];
    KQUIBubbleBox? _dialogueBox;
    LifeHandle bubble, voice;

    /// <summary>
    /// UpdateTalk and StopTalking take a running counter as the sign that this unit holds the
    /// shared flag.
    /// </summary>
    public Counter TalkingCooldow { get; } = new();

    /// <summary>The voice line being spoken.</summary>
    public AudioSource? Talking { get; set; }

    static bool talkingCoolingDown
    {
        // Without a battle this reads as true, so TalkCooldown stays silent.
        get => battleManager?.TalkingCoolingDown ?? true;
        set
        {
            if (battleManager is { } battle) battle.TalkingCoolingDown = value;
        }
    }

    /// <summary>Says a line unless somebody is talking.</summary>
    public void TalkCooldown(string? text, AudioClip? clip = null, BattleVoiceState state = BattleVoiceState.None)
    {
        if (string.IsNullOrEmpty(text) || talkingCoolingDown || !InLife) return;
        lastWords.Add(text);
        // A fourth line pushes out the oldest, which leaves three.
        if (lastWords.Count > WordsRemembered) lastWords.RemoveAt(0);
        talkingCoolingDown = true;
        if (clip == null)
        {
            TalkingCooldow.Start(PauseAfterText);
            Talk(text);
            return;
        }
        Talking = KQAudio.SpawnAudioSource(Position, true, clip, 1);
        voice = Talking?.Object.PresentLife ?? default;
        // A clip of 3 s with a random value of 0.5 keeps the others quiet for 3 + 0.5 + 2 * 0.5 =
        // 4.5 s.
        TalkingCooldow.Start(clip.Length + PauseAfterVoice + PauseNoise * Chance.Looks.Value);
        Talk(new MivolDialogueModel(text, Talking));
        Talking?.Volume = _asset.VoiceVolume.Value * VoiceLevel;
    }

    public void TalkCooldown(BattleVoice bv) => TalkCooldown(bv.Text, bv.Clip, bv.State);

    public virtual void Talk(params string[] lines) => Talk(Array.ConvertAll(lines, line => new MivolDialogueModel(line)));
    /// <summary>
    /// Returns at once and doesn't look at the shared flag; only TalkCooldown does.
    /// </summary>
    public void Talk(params MivolDialogueModel[] dias) => MivolAlarm.Coroutine(dialogue(dias));

    public IEnumerator dialogue(MivolDialogueModel[] dialogues)
    {
        // Remembered so that lines still waiting are dropped once the unit's life has changed,
        // instead of being said by its next one.
        var life = Life;
        foreach (var line in dialogues)
        {
            if (!life.IsSame || Bubble() is not { } box) yield break;
            box.appear(line);
            for (var left = line.duration; left > 0; left -= Clock.PlayedDelta) yield return null;
        }
    }

    /// <summary>The unit's bubble; a new one when the pool has taken the last one back.</summary>
    KQUIBubbleBox? Bubble()
    {
        if (bubble.IsSame) return _dialogueBox;
        _dialogueBox = MivolPoolPoolKit.spawn(Cached<KQUIBubbleBox>(BubbleTemplate), Position, BubbleLife);
        bubble = _dialogueBox?.Object.PresentLife ?? default;
        _dialogueBox?.setup(display);
        return _dialogueBox;
    }

    /// <summary>A source that has spoken to its end is somebody else's.</summary>
    public void InterruptTalk()
    {
        if (voice.IsSame) Talking?.Stop();
        (Talking, voice) = (null, default);
    }

    void UpdateTalk(float deltaTime)
    {
        // Without this check an idle unit would clear the flag on every tick while another one
        // speaks.
        if (!TalkingCooldow.Running) return;
        TalkingCooldow.Update(deltaTime);
        if (!TalkingCooldow.Running) talkingCoolingDown = false;
    }

    /// <summary>Who leaves lets others speak.</summary>
    void StopTalking()
    {
        InterruptTalk();
        // Has to come before Stop, after which the counter no longer tells whether the flag was
        // this unit's.
        if (TalkingCooldow.Running) talkingCoolingDown = false;
        TalkingCooldow.Stop();
        if (bubble.IsSame) MivolPoolPoolKit.despawn(bubble.Instance);
        (_dialogueBox, bubble) = (null, default);
    }

    public static AudioClip? LoadVoiceClip(string folder, string fileName) => Cached<AudioClip>($"Voice/{folder}/{fileName}");

    /// <summary>The clips that a police unit can say.</summary>
    public virtual IEnumerable<AudioClip>? GetPoliceAudioClip() => null;

    public SerifTextPair GetConent(PoliceSerifRow row, BattleVoiceState state) => state switch
    {
        BattleVoiceState.Ultimate => new(row._skilltext, row._skill),
        BattleVoiceState.Dead => new(row._dietext, row._die),
        BattleVoiceState.Idle => new(row._walktext, row._walk),
        BattleVoiceState.Controled => new(row._hurttext, row._hurt),
        BattleVoiceState.EliteKilling => new(row._killelitetext, row._killelite),
        _ => default,
    };

    /// <summary>The lines of a character for a moment. The list is used again by the next call.</summary>
    public List<BattleVoice> GetPoliceVoices(string character, string folder, BattleVoiceState state)
    {
        PoliceVoices.Clear();
        if (GetPoliceAudioClip() is not { } clips) return PoliceVoices;
        foreach (var row in PoliceSerif.Instance.Rows)
        {
            // A state without a case in GetConent gives a null file, so its rows are skipped like
            // those with an empty one.
            if (row._character != character || GetConent(row, state) is not { File: { Length: > 0 } file } line) continue;
            // A row without text shows its file name. If no clip has that name the clip is null,
            // and TalkCooldown then says the line as text only.
            PoliceVoices.Add(new BattleVoice(string.IsNullOrEmpty(line.Text) ? file : line.Text, clips.FirstOrDefault(clip => clip.Name == file), state));
        }
        return PoliceVoices;
    }
}
