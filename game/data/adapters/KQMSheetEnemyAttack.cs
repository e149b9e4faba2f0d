/*
 * Models an enemy's attack from one row of the standard enemy attack table. The constructor fills
 * the base properties, with the same number of victims, critical scale and accuracy for each row,
 * and attaches two buffs made by Buff. Damage is worked out when it is first read, and the sound
 * clips are requested on access.
 */
using Sheet;

namespace KQSheet;

/// <summary>An enemy's attack. Its damage is a share of the standard hero's health.</summary>
public class KQMSheetEnemyAttack : KQMSheetAttackBase
{
    const int Victims = 10;
    const float NeverMisses = 10000;

    readonly StandardEnemyAttackRow row;
    float damagePoints;

    public KQMSheetEnemyAttack(string id) : this(StandardEnemyAttack.Instance.GetRow(id)!) { }

    public KQMSheetEnemyAttack(StandardEnemyAttackRow row) : base(row.Id)
    {
        this.row = row;
        bulletsPerShoot = 1;
        clip = Cells.Whole(row, row._repeat);
        tags = Cells.AllNamed<KQMAttack.Tag>(row._tags);
        cooldown = Cells.NumberOr(row._cooldown);
        take = Victims;
        criticalStrikeScale = 1;
        distance = row._distance;
        radius = row._radius;
        accuracy = NeverMisses;
        control = Control(row._tagcontrol, Cells.Number(row, row._controltime), 1);
        // Both sets of columns make an entry, filled or not, so the list holds two buffs for each
        // row.
        buffsAttach =
        [
            Buff(row._buff, row._buffvalue, row._buffduration, row._bufffx),
            Buff(row._buff_2, row._buffvalue_2, row._buffduration_2, row._bufffx_2),
        ];
    }

    public override float damage
    {
        get
        {
            // Zero marks the damage as not yet worked out. With a standard hero of 1000 health, a
            // cell of 0.05 gives 50, which is kept, so later changes to that hero do not show. A
            // row whose damage is 0 is computed again on each read.
            if (damagePoints == 0) damagePoints = KQFormula.health(KQDummy.KQBackendDummy.StandardHero) * row._damage;
            return damagePoints;
        }
    }

    /// <summary>
    /// An empty cell returns null before loading, so the bare folder "Audio/" is not requested.
    /// </summary>
    public override AudioClip? SfxLanch => row._sfxlanch.Length == 0 ? null : ModelAssets.Load<AudioClip>("Audio/" + row._sfxlanch);
    public override AudioClip? SfxHit => row._sfxhit.Length == 0 ? null : ModelAssets.Load<AudioClip>("Audio/" + row._sfxhit);

    KQMBuff Buff(string id, string value, string duration, string effect) => new(Cells.Named<KQMBuff.Ids>(id))
    {
        value = Cells.Number(row, value),
        duration = Cells.Number(row, duration),
        prfabFxAttachFileName = effect,
    };
}
