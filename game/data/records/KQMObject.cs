/// <summary>
/// Gives model entries a text id and a Name that asks the subclass for the current Hub.language on
/// each read.
/// </summary>
public abstract class KQMObject(string id) : IKQMObject
{
    public virtual string id { get; set; } = id;
    public virtual string Name => name(Hub.language);
    public abstract string name(Brivor.Language language);
    public abstract string description(Brivor.Language language);
}
