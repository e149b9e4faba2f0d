/*
 * Turns a row of the StandardAttack table into an attack with absolute figures, which
 * KQMSheetWeapon.Attack then multiplies by a weapon's relative cells. The constructor fills the
 * inherited members once, while the sounds are looked up from the row at each read.
 */
using Sheet;

namespace KQSheet;

/// <summary>An attack of the standard items, which all weapons scale.</summary>
public class KQMSheetStandardAttack : KQMSheetAttackBase
{
    /// <summary>
    /// Damage cells count in hundreds: a cell of 1.5 gives 150 damage and a noise of 15.
    /// </summary>
    const float PointsPerCell = 100, NoiseShare = 0.1f;
    const float NeverMisses = 10000;

    readonly StandardAttackRow row;

    public KQMSheetStandardAttack(string id) : this(StandardAttack.Instance.GetRow(id)!) { }

    public KQMSheetStandardAttack(StandardAttackRow row) : base(row.Id)
    {
        this.row = row;
        Owner = row._belonging;
        bulletsPerShoot = row._bulletspershoot;
        ammo = Unlimited;
        clip = row._clip;
        reloadAmount = Cells.WholeOr(row._reloadamount);
        reloadTimeScaler = row._reload;
        angle = row._angle;
        fxGunpoint = row._fxgunpoint;
        usingMagzine = row._usingmagazine.Length > 0;
        tags = Cells.AllNamed<KQMAttack.Tag>(row._tags);
        damage = row._damage * PointsPerCell;
        // Must follow the line above, since it takes its share of the damage already scaled.
        damageNoise = damage * NoiseShare;
        cooldown = row._cooldown;
        take = row._take;
        criticalStrikeScale = row._criticalstrikescale;
        distance = row._distance;
        radius = row._radius;
        accuracy = NeverMisses;
        control = Control(row._tagcontrol, 0, 1);
        PrefabFxHitName = row._fxhit;
        fxType = Cells.Named<KQMAttack.FxType>(row._fxhittype);
        // Reads the tags set above, so it has to come after them; without the tag NoStuck it is
        // true.
        HitStuck = !tags.Contains(KQMAttack.Tag.NoStuck);
    }

    /// <summary>
    /// When Any finds no sound, the null becomes an empty name before it is looked up in the enum.
    /// </summary>
    public override KQAudio.Group soundFxLaunch => Cells.Named<KQAudio.Group>(ModelAssets.Any(row._sfxlaunch) ?? "");
    public override KQAudio.Group soundFxHit => Cells.Named<KQAudio.Group>(ModelAssets.Any(row._sfxhit) ?? "");
    public override AudioClip? SfxLanch => ModelAssets.AnySound(row._sfxlaunch);
    public override AudioClip? SfxHit => ModelAssets.AnySound(row._sfxhit);
    public override AudioClip? SfxReload => ModelAssets.AnySound(row._sfxreload);
    public override AudioClip? SfxGunlock => ModelAssets.AnySound(row._sfxgunlock);
}
