using Sheet;

/// <summary>A text of the title screen that a scene has chosen from the table.</summary>
public class KQMSheetUILocalization
{
    public UILocalizationRow? data;

    /// <summary>The hub's language decides, whatever is asked for.</summary>
    public string originalText(Brivor.Language language) => OriginalText;

    public string OriginalText => data == null ? "" : Hub.language == Brivor.Language.English ? data._en : data._originaltext;
}
