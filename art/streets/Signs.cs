namespace Art.Streets;

/// <summary>A shop sign, written as "name|small print|icon".</summary>
public sealed record Sign(string Name, string Print, string Icon)
{
    public static Sign Read(string text)
    {
        var words = text.Split('|');
        return new(words[0], words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "star");
    }
}
