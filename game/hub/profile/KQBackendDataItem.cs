/// <summary>One owned item of the catalogue with its rolled attributes.</summary>
public partial class KQBackendDataItem
{
    public readonly record struct Attribute(KQMAttribute.Group Group, float Value)
    {
        public bool Equals(Attribute other) => Group == other.Group;
        public override int GetHashCode() => (int)Group;
    }

    public string? ObjectId;
    public string? IdData;
    public KQCollection<Attribute> Attributes = [];
    public uint Level;

    public KQBackendDataItem() { }

    public KQBackendDataItem(string id)
    {
        ObjectId = Guid.NewGuid().ToString();
        IdData = id;
        if (GetModelData() is { } model) Attributes.AddRange(model.attributesFix);
    }

    public KQBackendDataItem(KQModel.ItemId id) : this(id.ToString()) { }

    public IKQMInventory? GetModelData() => IdData == null ? null : Brivor.Instance.Model.inventory.find(IdData);
}
