using System.Collections.ObjectModel;

namespace Halvemont.MobileGameBrivor.Model;

public class Talents(IList<IKQMAbility> talents) : ReadOnlyCollection<IKQMAbility>(talents)
{
    readonly Dictionary<KQMAbility.Ids, IKQMAbility> byId =
        talents.GroupBy(talent => talent.id).ToDictionary(same => same.Key, same => same.First());

    public IKQMAbility? Find(KQMAbility.Ids id) => byId.GetValueOrDefault(id);
}

/// <summary>The attributes that items can roll.</summary>
public class Attributes : List<IKQMAttribute>
{
    /// <summary>The one behind an attribute of an item of that category.</summary>
    public IKQMAttribute? Find(KQBackendDataItem.Attribute backendAttribute, ItemCategory slot) =>
        Find(attribute => attribute.group == backendAttribute.Group && (attribute.slot & slot) != 0);
}
