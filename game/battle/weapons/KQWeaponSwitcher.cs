/// <summary>A hero's weapons, and the one that it holds: only that one is switched on, and the hero's figure shows it.</summary>
public class KQWeaponSwitcher(KQActorAnimation aa)
{
    const string Template = "Misc/KQWeapon", NoWeapon = "Weapons Should not be zero size";

    int _index = -1;

    public event Action<KQWeaponSwitcher, KQWeapon> onSwitch = delegate { };

    public KQWeapon[] weapons { get; private set; } = [];

    public void Initialize(KQShellHero shell, IReadOnlyList<KQBackendDataItem?> datas)
    {
        var template = Hub.GetResourceCache<KQWeapon>(Template) ?? throw new InvalidOperationException($"there is no {Template}");
        foreach (var old in weapons) old.Object.Destroy();
        var made = new List<KQWeapon>();
        foreach (var data in datas)
        {
            if (data == null) continue;
            var weapon = template.Object.Copy(shell.weaponBone!.Object).Get<KQWeapon>()!;
            MIVOL.Utility.RestTransform(weapon.Transform);
            weapon.initialize(data, shell);
            made.Add(weapon);
        }
        if (made.Count == 0) throw new InvalidProgramException(NoWeapon);
        weapons = [.. made];
    }

    public KQWeapon weaponNow
    {
        get
        {
            if (weapons.Length == 0) throw new InvalidProgramException(NoWeapon);
            index = Math.Clamp(index, 0, weapons.Length - 1);
            return weapons[_index];
        }
        set => index = Array.IndexOf(weapons, value);
    }

    public int index
    {
        get => _index;
        set
        {
            value %= weapons.Length;
            if (value == _index) return;
            _index = value;
            refresh();
            onSwitch(this, weaponNow);
        }
    }

    /// <summary>The hero looks again as if it held its weapon, and nothing else.</summary>
    public void refresh() => MivolAlarm.Coroutine(Dress());

    IEnumerator Dress()
    {
        if (weaponNow.IsGone()) yield break;
        MIVOL.Utility.IsolateInSiblings(weaponNow.Transform);
        yield return WaitFrameEnd.Instance;
        if (weaponNow.IsGone() || aa.skeletonAnimation is not { Destroyed: false } figure) yield break;
        figure.SetAttachment("weaponL", null);
        figure.SetAttachment("food", null);
        weaponSkeletonApply(figure, weaponNow.item);
    }

    /// <summary>Puts an item's weapon into the hands of any figure.</summary>
    public static void weaponSkeletonApply(Skeleton skeleton, IKQMInventory? item)
    {
        if (item == null) return;
        if (!string.IsNullOrEmpty(item.handRight)) skeleton.SetAttachment("weaponR", item.handRight);
        // Both hands on the same thing: it has a second grip.
        if (!string.IsNullOrEmpty(item.handLeft) && item.handLeft != item.handRight) skeleton.SetAttachment("weaponL", item.handLeft);
    }
}
