using System.Collections.ObjectModel;

namespace Halvemont.MobileGameBrivor.Model;

public class MaterialPair
{
    public Material Material;
    public int Number;
}

/// <summary>Amounts by material. Asking for a missing one adds it with 0.</summary>
public class Materials : KQKeyedCollection<Material, MaterialPair>
{
    protected override Material GetKeyForItem(MaterialPair item) => item.Material;
    protected override MaterialPair DefaultItemByKey(Material key) => new() { Material = key };
}

public class ReadonlyMaterials(IDictionary<Material, int> materials) : ReadOnlyDictionary<Material, int>(materials);
