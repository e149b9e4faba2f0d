/// <summary>What the interface may see of a weapon.</summary>
public interface IKQWeaponUI
{
    Sprite? icon { get; }
    IReadonlyMivolRadio clip { get; }
    IReadonlyMivolRadio ammo { get; }
    event Action<IKQWeaponUI, int> onClipChanged;
    event Action<IKQWeaponUI, int> onAmmoChanged;
}

/// <summary>
/// A weapon that a hero has brought along. While its trigger is held it fires whenever it has cooled down, in the hero's own
/// time. Only the weapon in the hands is switched on.
/// </summary>
public class KQWeapon : Component, IKQWeaponUI
{
    /// <summary>Seconds for which a weapon rests when its trigger is let go, and from the flash to the hit.</summary>
    const float Rest = .2f, BulletTime = .06f;

    /// <summary>Seconds.</summary>
    const float FlashShown = 1, ProjectileLife = 10;

    /// <summary>The share of its cooldown that a slowed weapon never falls below.</summary>
    const float SlowestShare = .05f;

    /// <summary>What listeners may change before the weapon goes on.</summary>
    public sealed class GunArg : EventArgs
    {
        public required KQWeapon Weapon { get; init; }

        /// <summary>Seconds until the next shot.</summary>
        public float TimeScaledCooldown { get; set; }
    }

    [SceneSet(Needed = true)] public Transform? gunPoint;

    KQShellHero? _shell;
    SceneObject? fxGunpointPrefab;
    float currentTime, TargetTime;
    bool held;

    public KQWeapon()
    {
        clip.onChange += gauge => onClipChanged(this, (int)gauge.value);
        ammo.onChange += gauge => onAmmoChanged(this, (int)gauge.value);
    }

    public event Action<IKQWeaponUI, int> onClipChanged = delegate { }, onAmmoChanged = delegate { };
    public event EventHandler<GunArg> Fired = delegate { }, OutOfClip = delegate { };

    public KQBackendDataItem BackendItem { get; private set; } = null!;
    public IKQMInventory item { get; private set; } = null!;

    /// <summary>What it fires.</summary>
    public IKQMAttack data { get; private set; } = null!;

    /// <summary>What it does as a blade or a club, blow by blow.</summary>
    public IKQMAttack[] melees { get; private set; } = [];

    /// <summary>Metres a second of a hero who aims with it.</summary>
    public float AimingSpeed { get; internal set; }

    public MivolRadioData clip { get; } = new();
    public MivolRadioData ammo { get; } = new() { max = float.MaxValue, value = float.MaxValue };
    IReadonlyMivolRadio IKQWeaponUI.clip => clip;
    IReadonlyMivolRadio IKQWeaponUI.ammo => ammo;
    public Sprite? icon => item.sprite;

    public bool Trigger { get; set; }
    public Pose pose => item.pose;
    public bool isPureMelee => pose is Pose.hammer or Pose.katana;

    /// <summary>A weapon without a clip never runs out.</summary>
    public bool isOutOfClip => clip.value < 1 && clip.max > 0;
    public float reloadAmount => data.usingMagzine ? clip.length : data.reloadAmount;

    public void initialize(KQBackendDataItem backenditem, KQShellHero shell)
    {
        BackendItem = backenditem;
        item = backenditem.GetModelData()!;
        if (item.attacks.Length < 1)
        {
            Log.Error($"item.attacks.Length<1 : {item.id}");
            return;
        }
        data = item.attacks.FirstOrDefault(attack => attack.tags.Contains(KQMAttack.Tag.gun)) ?? item.attacks[0];
        melees = [.. item.attacks.Where(attack => attack.tags.Contains(KQMAttack.Tag.melee))];
        fxGunpointPrefab = data.fxGunpoint == "" ? null : ModelAssets.Effect("gunpoint/" + data.fxGunpoint);
        if (gunPoint!.Get<BoneFollower>() is { } follower) follower.Skeleton = shell.skeletonAnimation;
        _shell = shell;
        clip.rate = ammo.rate = 1;
    }

    /// <summary>How large clip and ammunition are now: what the hero carries and wears changes them.</summary>
    public void Refresh()
    {
        if (_shell.IsGone()) return;
        ammo.clamp();
        clip.max = pose == Pose.hmg ? 0
            : (data.clip + _shell.ValueWith(this, KQMAttribute.Group.increase_clip))
            * (1 + _shell.ValueWith(this, KQMAttribute.Group.increase_clip_percent) / 100) * (1 - _shell.ValueWith(this, KQMAttribute.Group.reduceClipPercent) / 100);
        clip.clamp();
    }

    public void reload()
    {
        clip.value += reloadAmount;
        clip.clamp();
        Refresh();
    }

    public float TimsScaledCooldown
    {
        get
        {
            var hero = _shell!;
            var seconds = data.cooldown
                / (1 + hero.value(KQMAttribute.Group.increase_attack_speed_percent) / 100)
                / (1 + hero.value(KQMAttribute.Group.increase_gun_attack_speed_percent) / 100)
                / MathF.Max(SlowestShare, 1 - hero.value(KQMAttribute.Group.reduceAttackSpeedPercent) / 100)
                / hero.TalentBuffScaller(KQMAttribute.Group.increase_attack_speed_percent);
            if (hero.contains(KQMAbility.Ids.Pepper3Snipper))
                seconds /= MathF.Max(SlowestShare, 1 - (Hub.Model.Talents.Find(KQMAbility.Ids.Pepper3Snipper)?.Numbers(1) ?? 0) / 100);
            return seconds;
        }
    }

    protected override void OnUpdate()
    {
        if (_shell.IsGone()) return;
        if (currentTime > TargetTime)
        {
            if (Trigger) Shoot();
            else if (held) TargetTime = currentTime + Rest;
            held = Trigger;
        }
        currentTime += Clock.Delta * _shell.TimeSpeed;
    }

    void Shoot()
    {
        var arg = new GunArg { Weapon = this, TimeScaledCooldown = TimsScaledCooldown };
        if (isOutOfClip) OutOfClip(this, arg);
        else
        {
            MivolAlarm.Coroutine(FireCoroutine(_shell!));
            Fired(this, arg);
        }
        TargetTime = currentTime + arg.TimeScaledCooldown;
    }

    IEnumerator FireCoroutine(KQShellHero hero)
    {
        clip.value--;
        // The arms are in their new place only then.
        yield return WaitFrameEnd.Instance;
        if (hero.IsGone() || gunPoint.IsGone()) yield break;
        var offensive = new KQShellOffensive(data, hero) { BulletsPerShoot = (byte)Math.Clamp(data.bulletsPerShoot, 0, byte.MaxValue) };
        var receivers = KQBattle.castGun(data, gunPoint, hero, offensive);
        var place = gunPoint.Position;
        offensive.position = place;
        KQAudio.Play3D(place, data.SfxLanch, autoDespawn: true);
        if (MivolPoolPoolKit.spawn(fxGunpointPrefab, place, FlashShown) is { } flash) flash.Transform.Rotation = hero.FaceTurn;
        if (item.ShellEjectiing && KQPool.spawnFx("gunpoint/brass", place) is { } casing) casing.Transform.Rotation = hero.FaceTurn;
        var aim = KQBattle.WideAimDirection(hero, data.angle);
        var direction = KQBattle.WideAimNoise(new(aim.X, aim.Y), data.angle);
        EventLog.Write($"{hero.heroName} fires {item.id} at {receivers.Length}, {clip.value:0} left");

        yield return MivolAlarm.WaitForLocalTimeScale(BulletTime, hero.GetTimeSpeed);
        if (hero.IsGone()) yield break;
        if (string.IsNullOrEmpty(data.ProjectileData.PrefabPath) || ModelAssets.Load<KQProjectile>("Fx/" + data.ProjectileData.PrefabPath) is not { } template)
        {
            // Heard where it strikes, as a rocket is.
            if (receivers.Length > 0) KQAudio.Play3D(receivers[0].Transform.Position, data.SfxHit, autoDespawn: true);
            KQBattle.SendAttack(receivers, offensive, hero);
        }
        else Launch(template, place, direction, offensive, hero);
        Refresh();
    }

    void Launch(KQProjectile template, Vector3 place, Vector3 direction, KQShellOffensive offensive, KQShellHero hero)
    {
        if (MivolPoolPoolKit.spawn(template, place, ProjectileLife) is not { } shot) return;
        // The table counts along the shot, upwards and aside.
        var speed = data.ProjectileData.InitialVelocity;
        var aside = Vector3.Cross(Vector3.UnitY, direction).Unit();
        shot.Launch(direction * speed.X + Vector3.Cross(direction, aside) * speed.Y + aside * speed.Z, place, data.ProjectileData.UsingGravity);
        shot.time = ProjectileLife;

        var most = data.take + hero.value(KQMAttribute.Group.increase_piercing);
        var touched = new List<Collider>();
        shot.onCollided = (it, other) =>
        {
            if (hero.IsGone() || touched.Contains(other)) return;
            if (other.Trigger ? other.Object.Layer != hero.Team.enemy?.layerReciever : !it.Falls) return;
            touched.Add(other);
            var hit = it.Transform.Position;
            offensive.position = hit;
            KQBattle.CastAndSend(hit, offensive, hero);
            if (!it.Falls || !other.Trigger) KQPool.spawnFx(data.PrefabFxHitName ?? "", hit);
            KQAudio.Play3D(hit, data.SfxHit, autoDespawn: true);
            if (touched.Count < most) return;
            it.onCollided = delegate { };
            MivolPoolPoolKit.despawn(it.Object);
        };
    }

    /// <summary>The hero has been given a buff that weapons notice.</summary>
    public void reset() { }
}
