/// <summary>What the interface may see of a weapon.</summary>
public interface IKQWeaponUI
{
    string name { get; }
    Sprite? icon { get; }
    Skeleton? skeletonAnimation { get; }
    IReadonlyMivolRadio clip { get; }
    IReadonlyMivolRadio ammo { get; }
    event Action<IKQWeaponUI, int> onClipChanged;
    event Action<IKQWeaponUI, int> onAmmoChanged;
}

/// <summary>A weapon in a hero's hands.</summary>
public class KQWeapon : Component, IKQWeaponUI
{
    /// <summary>What listeners may change before the weapon goes on.</summary>
    public sealed class GunArg : EventArgs
    {
        public required KQWeapon Weapon { get; init; }

        /// <summary>Seconds until the next shot.</summary>
        public float TimeScaledCooldown { get; set; }
    }

    public event Action<IKQWeaponUI, int> onClipChanged = delegate { }, onAmmoChanged = delegate { };
    public event EventHandler<GunArg> Fired = delegate { }, OutOfClip = delegate { };

    public string name => "";
    public IKQMInventory item { get; private set; } = null!;
    public IKQMAttack data { get; private set; } = null!;
    public IKQMAttack[] melees { get; private set; } = [];
    public KQBackendDataItem BackendItem { get; private set; } = null!;
    public MivolRadioData clip { get; } = new();
    public MivolRadioData ammo { get; } = new();
    IReadonlyMivolRadio IKQWeaponUI.clip => clip;
    IReadonlyMivolRadio IKQWeaponUI.ammo => ammo;
    public Sprite? icon => item.sprite;
    [field: SceneSet] public Skeleton? skeletonAnimation { get; set; }
    [SceneSet] public Transform? gunPoint;
    public bool Trigger { get; set; }
    public KQModel.Pose pose => item.pose;
    public bool isPureMelee => pose is KQModel.Pose.hammer or KQModel.Pose.katana;
    public bool isOutOfClip => clip.value < 1 && clip.max > 0;

    public void initialize(KQBackendDataItem backenditem, KQShellHero shell) => throw new NotImplementedException();
    public void reload() => throw new NotImplementedException();
    public void Refresh() => throw new NotImplementedException();
    public void reset() { }
}

/// <summary>A hero's weapons and the one that it holds.</summary>
public class KQWeaponSwitcher(KQActorAnimation aa)
{
    public Skeleton? Skeleton => aa.skeletonAnimation;

    public event Action<KQWeaponSwitcher, KQWeapon> onSwitch = delegate { };

    public KQWeapon[] weapons { get; private set; } = [];
    public KQWeapon weaponNow { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int index { get; set; } = -1;

    public void Initialize(KQShellHero shell, IReadOnlyList<KQBackendDataItem?> datas) => throw new NotImplementedException();

    /// <summary>The hero looks again as if it held its weapon.</summary>
    public void refresh() => throw new NotImplementedException();

    /// <summary>Puts an item's weapon into the hands of any figure.</summary>
    public static void weaponSkeletonApply(Skeleton skeleton, IKQMInventory? item) => throw new NotImplementedException();
}
