using static Brivor.Language;

/// <summary>A line of the story with its speaker.</summary>
public struct KQMDialogue
{
    /// <summary>The side of the speaker's portrait.</summary>
    public enum Layout
    {
        Right, Left,
    }

    readonly Dictionary<Brivor.Language, string> texts;

    public Layout layout { get; set; }
    public string VoiceFile { get; set; }

    /// <summary>The speaker, who also gives the portrait.</summary>
    public string name { get; set; }
    public string emotion { get; set; }

    public KQMDialogue(string name, Layout layout, string emotion,
        string traditionalChinese, string english, string french, string russian, string spanish, string Japanese)
    {
        this.name = name;
        this.layout = layout;
        this.emotion = emotion;
        VoiceFile = "";
        texts = new()
        {
            [English] = english,
            [TraditionalChinese] = traditionalChinese,
            [French] = french,
            [Russian] = russian,
            [Spanish] = spanish,
            [Brivor.Language.Japanese] = Japanese,
        };
    }

    /// <summary>A language without the line shows the Chinese one.</summary>
    public readonly string text(Brivor.Language language) => texts.TryGetValue(language, out var text) ? text : texts[TraditionalChinese];

    /// <summary>The speaker's portrait.</summary>
    public readonly SceneObject? skeletonAnimation
    {
        get
        {
            var path = "Portraits/UI_Dialog_" + name;
            var found = ModelAssets.Load<SceneObject>(path);
            if (found == null) Log.Missing(path);
            return found;
        }
    }
}
