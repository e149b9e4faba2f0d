/*
 * Exposes one row of the attribute table as an attribute with a value, a noise and a weight. Group
 * and slot are parsed from their cells once, when the model is built, while the numbers and texts
 * come from the row on each access.
 */
using Sheet;

namespace KQSheet;

/// <summary>An attribute that items can roll.</summary>
public class KQMSheetAttribute(AttributeRow row) : KQMObject(row.Id), IKQMAttribute
{
    public KQMSheetAttribute(string id) : this(Sheet.Attribute.Instance.GetRow(id)!) { }

    public KQMAttribute.Group group { get; } = Cells.Named<KQMAttribute.Group>(row._group);
    public ItemCategory slot { get; } = Cells.Named<ItemCategory>(row._slot);
    public float value => row._value;
    public float noise => row._noise;
    public int Weight => row._weight;
    /// <summary>
    /// The cell holds the name below the folder only, so the folder is put in front here.
    /// </summary>
    public Sprite? LoadIcon() => ModelAssets.Load<Sprite>("ModificationItem/" + row._icon);

    public override string name(Brivor.Language language) => language == Brivor.Language.English ? row._nameen : row._name;
    public override string description(Brivor.Language language) =>
        Cells.Translated(language, row._description, row._en, row._fr, row._ja, row._es, row._ru, row._de);
}
