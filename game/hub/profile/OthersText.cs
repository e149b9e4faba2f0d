/// <summary>Texts that other players have written are shown letter by letter: their marks mean nothing, and they end somewhere.</summary>
public static class OthersText
{
    const int LongestName = 24, LongestMessage = 160;

    public static string PlainName(this string? name) => Plain(name, LongestName);

    /// <summary>A name stays as its player wrote it in every language; who hasn't registered one is told so in words.</summary>
    public static void ShowName(this Label? label, string? name)
    {
        if (label != null) (label.Text, label.Verbatim) = (name.PlainName(), name != KQBackendDataUserMe.DefaultUserName);
    }

    public static string PlainMessage(this string? message) => Plain(message, LongestMessage);

    static string Plain(string? text, int most)
    {
        if (text == null) return "";
        var shown = text.Length > most ? string.Concat(text.AsSpan(0, char.IsHighSurrogate(text[most - 1]) ? most - 1 : most), "…") : text;
        return shown.Replace('<', '＜');
    }
}
