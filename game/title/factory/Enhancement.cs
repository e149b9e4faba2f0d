namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>Raises what is built into the target, by a little for each material that has the same.</summary>
public class Enhancement : Modification
{
    const float Steps = 20;                                         // of a part's range for one material, without luck at most

    public override KQBackendDataItem? Craft(KQBackendDataItem target, IReadOnlyList<KQBackendDataItem> materials)
    {
        if (target.GetModelData() is not { } model || target.IdData == null) return null;
        var result = new KQBackendDataItem(target.IdData) { Attributes = [], Level = target.Level };
        foreach (var rolled in target.Attributes)
        {
            if (rolled.Group == KQMAttribute.Group.None) continue;
            var value = rolled.Value;
            if (Hub.Model.attributes.Find(rolled, model.slot) is { } known)
            {
                foreach (var material in materials)
                    if (material.Attributes.Contains(rolled)) value += (Hub.LuckEffectInFactory + 1) * Chance.Game.Value * (known.noise / Steps);
                value = Math.Clamp(value, known.value, known.value + known.noise);
            }
            result.Attributes.Add(new(rolled.Group, Math.Max(value, rolled.Value)));    // parts from the other factory are stronger than anything rolled
        }
        return result;
    }
}

/// <summary>What may come out.</summary>
public class Expectation : Component
{
    [SceneSet] public Image? Icon, Frame;
    [SceneSet] public Label? Name, Caption;
    [SceneSet] public Transform? Group;
    [SceneSet] public KQMaintitleCell? Prefab;
}
