using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// One line of text to type into. A click or the confirming key begins, Return or a click elsewhere ends it, and Escape
/// gives back what stood there; Tab goes on in the next field of the page. A pad's buttons do the same: nobody is caught in it.
/// Whoever is done with the keys goes on with what lies below: in a form that is the next field, and the last press sends it.
/// </summary>
public sealed class InputField : Image, IPointerClick, IFocusable
{
    const float RepeatAfter = .4f, RepeatEvery = .05f;              // seconds that a key is held

    static readonly Key[] ends = [Key.Return, Key.Tab, Key.Joystick0, Key.Joystick9];

    /// <summary>Those that write nothing.</summary>
    static readonly Key[] ways = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Escape, Key.Joystick1];

    [SceneSet] public string Text = "";
    [SceneSet] public string Placeholder = "";
    [SceneSet] public bool Masked, Interactable = true;

    /// <summary>Most characters that it takes; 0 for any number.</summary>
    [SceneSet] public int Limit;
    [SceneSet] public WidgetEvent<string> EditEnded = new();

    [WorldState] static InputField? edited;
    string before = "";
    float held;                                                     // seconds that Backspace is
    float led;                                                      // when a key led here; 0 after a click

    /// <summary>The field that somebody types into.</summary>
    public static InputField? Edited => edited is { Live: true } ? edited : null;
    public bool IsEdited => Edited == this;

    /// <summary>What the player reads: dots for a password.</summary>
    public string Visible => Masked ? new string('●', Text.Length) : Text;

    public void OnPointerClick(PointerEvent pointer) => Begin();

    public void Begin()
    {
        if (!Interactable || IsEdited) return;
        Edited?.End();
        (edited, before, held, led) = (this, Text, 0, 0);
    }

    /// <summary>Whoever opens a form with keys, or goes on in it, can type at once. Until he does, he also steers and goes back as on any page.</summary>
    internal void BeginByKeys()
    {
        Begin();
        led = Clock.UnscaledTime;
    }

    /// <summary>A key led here, and he hasn't typed yet.</summary>
    bool Untouched => led > 0 && Text == before;

    public void End()
    {
        if (edited != this) return;
        edited = null;
        EditEnded.Raise(Text);
    }

    /// <summary>Nobody sees what still stands in a password's field: he would type the next one behind it.</summary>
    protected internal override void OnDisabled()
    {
        End();
        if (Masked) Text = "";
    }

    /// <summary>Whether the keys of this tick went into a field.</summary>
    internal static bool Tick()
    {
        if (Edited is not { } field) return false;
        if (field.Untouched && (Array.Exists(ways, Input.FieldWentDown) || Input.Stick.Length() > Focus.Dead))
        {
            field.End();
            return false;
        }
        field.Type();
        return true;
    }

    void Type()
    {
        foreach (var letter in (Input.Typed + FirstLine(Input.Pasted)).EnumerateRunes())
            if (CanBeSeen(letter) && (Limit == 0 || Text.Length + letter.Utf16SequenceLength <= Limit)) Text += letter;
        if (Input.FieldWentDown(Key.Backspace)) Rub();
        held = Input.FieldHeld(Key.Backspace) ? held + Clock.UnscaledDelta : 0;
        if (held > RepeatAfter) { held -= RepeatEvery; Rub(); }
        if (Input.FieldWentDown(Key.Escape) || Input.FieldWentDown(Key.Joystick1)) { Text = before; End(); }
        else if (Array.Exists(ends, Input.FieldWentDown))
        {
            var tab = Input.FieldWentDown(Key.Tab);
            if (!tab && Untouched && Clock.UnscaledTime - led < Pointer.DoubleClick) return;        // the second half of a double press
            End();
            Focus.Set(tab ? Next() : this);
            if (Focus.On == this) Focus.GoDown();
            if (Focus.On is InputField next && next != this) next.BeginByKeys();
        }
    }

    InputField Next()
    {
        var fields = Object.GetAbove<FocusArea>()?.Object.AllBelow<InputField>().FindAll(field => field == this || field.Live && field.Interactable) ?? [this];
        return fields[(fields.IndexOf(this) + 1) % fields.Count];
    }

    /// <summary>Whoever copies a word often takes blanks, the line's end or half a letter along.</summary>
    static string FirstLine(string copied) => copied.Trim().Split('\n', '\r')[0].TrimEnd();

    /// <summary>Signs that steer a text would make two equal names of different ones.</summary>
    static bool CanBeSeen(Rune letter) => letter != Rune.ReplacementChar && Rune.GetUnicodeCategory(letter) is not
        (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse);

    /// <summary>Takes away the last character, however many units it is stored in.</summary>
    void Rub()
    {
        if (Text.Length > 0) Text = Text[..^(Text.Length > 1 && char.IsLowSurrogate(Text[^1]) ? 2 : 1)];
    }

    bool IFocusable.Takes => Interactable;
}
