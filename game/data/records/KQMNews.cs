/// <summary>
/// Pairs a message with the user who sent it; the struct adds tags and an id that doubles as its
/// name.
/// </summary>
public interface IKQMNews
{
    KQBackendDataUserOther sender { get; }
    string? content { get; }
}

public struct KQMNews : IKQMNews
{
    public string id { get; set; }
    public List<string>? tags { get; set; }
    public string? content { get; set; }
    public KQBackendDataUserOther sender { get; set; }

    public readonly string name(Brivor.Language language) => id;
    /// <summary>
    /// Missing tags give the word "null", an empty list gives empty text.
    /// </summary>
    public readonly string description(Brivor.Language language) => tags == null ? "null" : string.Join(',', tags);
}
