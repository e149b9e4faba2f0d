/*
 * Turns a few public fields into a complete attack. The maker of a gun sets the fields, and
 * readers of IKQMAttack get them through explicit members, which pass a field on, adapt it or
 * answer with a constant. Nothing is stored in between, so a changed field shows at the next read.
 * Hits and launches go on to the two optional delegates.
 */
namespace Halvemont.MobileGameBrivor.Model;

/// <summary>A gun's attack by plain fields, for guns that no table describes.</summary>
public class GunAttack : IKQMAttack
{
    public float Damage, Angle, Cooldown;
    public int Clip, Pierce;
    public float CriticalDamage, ReloadTimeScaler;
    public int BulletsPerShoot;
    public bool UsingMagazine;
    public float Distance;
    public string? FxGunpoint, FxHit;
    public KQMControl.Type ControlType;
    /// <summary>
    /// Both count only when ControlType is not none. The value starts at 1, but the time stays 0
    /// until the maker sets it.
    /// </summary>
    public float ControlTime, ControlValue = 1;
    public KQCollection<KQMAttack.Tag> Tags = [];
    public Action<KQAttackArgs>? Hit, Launch;
    public KQMBuff? BuffAttach;

    /// <summary>How much of a right angle the aim may miss.</summary>
    public float Noise => Math.Clamp(Angle / 90, 0, 1);

    int IKQMAttack.bulletsPerShoot => BulletsPerShoot;
    int IKQMAttack.ammo => 1000;
    int IKQMAttack.clip => Clip;
    int IKQMAttack.reloadAmount => 1;
    float IKQMAttack.reloadTimeScaler => ReloadTimeScaler;
    float IKQMAttack.angle => Angle;
    string IKQMAttack.fxGunpoint => FxGunpoint ?? "";
    bool IKQMAttack.usingMagzine => UsingMagazine;
    KQAudio.Group IKQMAttack.soundFxReload => KQAudio.Group.gunReload;
    KQAudio.Group IKQMAttack.soundFxReloadCompleted => KQAudio.Group.gunReloadCompleted;
    KQAudio.Group IKQMAttack.soundFxNoAmmo => KQAudio.Group.gunNoAmmo;
    KQAudio.Group IKQMAttack.soundFxLaunch => KQAudio.Group.gunFire;
    KQAudio.Group IKQMAttack.soundFxHit => KQAudio.Group.zombieHitBullet;
    IReadOnlyList<KQMAttack.Tag> IKQMAttack.tags => Tags;
    float IKQMAttack.damage => Damage;
    float IKQMAttack.damageNoise => 0;
    float IKQMAttack.cooldown => Cooldown;
    float IKQMAttack.penetration => 0;
    /// <summary>
    /// Pierce has no default of its own, so it is 0 until the maker sets it.
    /// </summary>
    int IKQMAttack.take => Pierce;
    float IKQMAttack.criticalStrikeScale => CriticalDamage;
    /// <summary>
    /// The attack brings no critical chance itself, so CriticalDamage matters only where a chance
    /// is added from elsewhere.
    /// </summary>
    float IKQMAttack.criticalStrikeChance => 0;
    float IKQMAttack.distance => Distance;
    float IKQMAttack.radius => 0;
    float IKQMAttack.accuracy => 0;
    /// <summary>
    /// Built anew at each read, so a change made to the returned control is not kept here.
    /// </summary>
    KQMControl? IKQMAttack.control => ControlType == KQMControl.Type.none ? null : new(ControlType, ControlTime, ControlValue);
    /// <summary>
    /// Gives an empty list rather than null when no buff is set, so callers can loop without a
    /// check.
    /// </summary>
    IReadOnlyList<KQMBuff> IKQMAttack.buffsAttach => BuffAttach == null ? [] : [BuffAttach];
    SceneObject? IKQMAttack.PrefabFxHit => ModelAssets.Effect(FxHit);
    string? IKQMAttack.PrefabFxHitName => FxHit;
    KQMAttack.FxType IKQMAttack.fxType => KQMAttack.FxType.bullet;
    bool IKQMAttack.HitStuck => false;
    /// <summary>
    /// Here Hit is the public delegate field: an explicit interface member cannot be called by its
    /// bare name, so this does not call itself. Without a delegate nothing happens.
    /// </summary>
    void IKQMAttack.Hit(KQAttackArgs e) => Hit?.Invoke(e);
    void IKQMAttack.Launch(KQAttackArgs e) => Launch?.Invoke(e);
    AudioClip? IKQMAttack.SfxLanch => null;
    AudioClip? IKQMAttack.SfxHit => null;
    AudioClip? IKQMAttack.SfxReload => null;
    AudioClip? IKQMAttack.SfxGunlock => null;
    ProjectileData IKQMAttack.ProjectileData => default;
    KQBattle.TargetParty IKQMAttack.TargetParty => KQBattle.TargetParty.Enemy;

    public float value(KQMAttribute.Group group) => 0;
    /// <summary>
    /// Empty for each such gun, so the id cannot tell two of them apart.
    /// </summary>
    public string id => "";
    public string Name => "";
    public string name(Brivor.Language language) => "";
    public string description(Brivor.Language language) => "";
}
