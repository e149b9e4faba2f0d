/// <summary>The hero's things at the thumb: a button for each, and the ultimate.</summary>
public class KQBattleUISlots : Component
{
    /// <summary>Where the buttons of the hero's slots stand, in their order.</summary>
    [SceneSet(Needed = true)] public Transform? weaponMajor, weaponMinor, subMajor, subMinor;

    /// <summary>The names of the keys that do the same; a place without a thing has none.</summary>
    [SceneSet] public SceneObject[] keys = [];
    [SceneSet] public KQBattleUISkill? _skill;
    [SceneSet(Needed = true)] public KQBattleUiSlot? prefabs;

    public List<KQBattleUiSlot> uiSlots { get; private set; } = [];
    public KQBattleUISkill? skill => _skill;
    public KQMSlot? slotSkill { get; private set; }

    public void setup(KQMSlot? ability, Action<KQMSlot> callback, KQMSlot?[] slotsItem, Transform? resourceGroup)
    {
        uiSlots = [];
        slotSkill = ability;
        Transform?[] holders = [weaponMajor, weaponMinor, subMajor, subMinor];
        foreach (var holder in holders) MIVOL.Utility.cleanChildren(holder);
        for (var i = 0; i < Math.Min(slotsItem.Length, holders.Length); i++) setSlot(holders[i]!, slotsItem[i], callback, resourceGroup);
        for (var i = 0; i < keys.Length; i++) keys[i].SetActive(i < slotsItem.Length && slotsItem[i] != null);
    }

    public void setSlot(Transform slot, KQMSlot? data, Action<KQMSlot> callback, Transform? ResourceGroup)
    {
        slot.Object.SetActive(data != null);
        if (data == null) return;
        MIVOL.Utility.cleanChildren(slot);
        var button = prefabs!.Object.Copy(slot.Object).Get<KQBattleUiSlot>()!;
        MIVOL.Utility.RestTransform(button.Transform);
        button.ResourceGroup = ResourceGroup;
        button.data = data;
        uiSlots.Add(button);
    }
}
