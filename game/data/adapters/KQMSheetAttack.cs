/*
 * Builds an attack model from one row of the attack table. The constructor reads the cells and
 * fills the init-only properties of KQMSheetAttackBase. Some columns hold either a number or a
 * word for a kind of weapon or a size, and switches turn those words into numbers. Only the two
 * sound groups are looked up again on each access.
 */
using Sheet;

namespace KQSheet;

/// <summary>An attack whose reach, size and pace may be words.</summary>
public class KQMSheetAttack : KQMSheetAttackBase
{
    const float PointsPerCell = 0.1f, NoiseShare = 0.1f;

    readonly AttackRow row;

    public KQMSheetAttack(string id) : this(Sheet.Attack.Instance.GetRow(id)!) { }

    public KQMSheetAttack(AttackRow row) : base(row.Id)
    {
        this.row = row;
        Owner = row._belonging;
        bulletsPerShoot = Cells.Whole(row, row._bulletspershoot);
        var rounds = Cells.Whole(row, row._ammo);
        // A positive cell stands for endless ammunition: 30 becomes int.MaxValue, while 0 or a
        // negative number is kept as it is.
        ammo = rounds >= 1 ? Unlimited : rounds;
        clip = Cells.Whole(row, row._clip);
        reloadAmount = Cells.Whole(row, row._reloadamount);
        reloadTimeScaler = Cells.NumberOr(row._reload, 1);
        angle = Cells.Number(row, row._angle);
        fxGunpoint = row._fxgunpoint;
        usingMagzine = true;
        tags = Cells.AllNamed<KQMAttack.Tag>(row._tags);
        damage = row._damage * PointsPerCell;
        // This must come after damage, because a noise cell without a number falls back to a tenth
        // of it. A damage cell of 50 gives 5 points and a noise of 0.5.
        damageNoise = Cells.NumberOr(row._damagenoise, damage * NoiseShare);
        cooldown = KQMAttack.AttackSpeed(row._cooldown);
        // The words are matched first, and only other text is read as a whole number.
        take = row._take switch { "單挑槍" => 1, "範圍槍" or "狙擊槍" => 3, var cell => Cells.Whole(row, cell) };
        distance = row._distance switch
        {
            "槍" => 10,
            "狙擊槍" => 20,
            "中" or "散彈槍" => 4,
            "短" => 2,
            var cell => Cells.Number(row, cell),
        };
        radius = row._radius switch { "中" => 2, "大" => 4, "超大" => 7, var cell => Cells.NumberOr(cell) };
        criticalStrikeScale = Cells.Number(row, row._criticalstrikescale);
        accuracy = Cells.Number(row, row._accuracy);
        control = Control(row._tagcontrol, Cells.Number(row, row._controltime), Cells.Number(row, row._controlvalue, 1));
        // The list has one entry whatever _buffappend holds, so its length does not tell whether
        // the row names a buff.
        buffsAttach =
        [
            new KQMBuff(Cells.Named<KQMBuff.Ids>(row._buffappend))
            {
                duration = Cells.Number(row, row._bufftime),
                value = Cells.Number(row, row._buffvalue),
            },
        ];
        PrefabFxHitName = row._fxhit;
        fxType = Cells.Named<KQMAttack.FxType>(row._fxhittype);
    }

    public override KQAudio.Group soundFxLaunch => Cells.Named<KQAudio.Group>(row._sfxlaunch);
    public override KQAudio.Group soundFxHit => Cells.Named<KQAudio.Group>(row._sfxhit);
}
