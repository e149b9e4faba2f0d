using Sheet;

namespace KQSheet;

public class KQMSheetJuskEnemy : KQMSheetShell
{
    readonly JuskEnemyRow row;

    public KQMSheetJuskEnemy(string id) : this(JuskEnemy.Instance.GetRow(id)!) { }

    public KQMSheetJuskEnemy(JuskEnemyRow row)
        : base(row.Id, row._tags, row._health30, row._health60, row._ammo25, row._ammo50, row._subweaponpack)
    {
        this.row = row;
        hp = (int)(row._hp * PointsPerHealthCell);
        AttackScaler = row._attackrate;
        speedRun = row._speedmove * KQMHero.SpeedRun;
        furyChargePpint = row._furygainpercent;
        rareWeight = row._rareweight;
        idAnimation = row._idanimation;
        soundFxAppear = Cells.Named<KQAudio.Group>(row._sfxappear);
        soundFxDie = Cells.Named<KQAudio.Group>(row._sfxdie);
        soundFxHitBlade = Cells.Named<KQAudio.Group>(row._soundfxhit);
    }

    public override string IconString => row._icon;
    public override int armor => row._armor.Length == 0 ? 0 : PlainArmor;

    public override string name(Brivor.Language language) => row._en;
    public override string description(Brivor.Language language) => row._description;

    /// <summary>A share of one shot of the quick standard pistol, at every difficulty.</summary>
    internal static int PlainArmor { get; } =
        (int)(0.6f * StandardAttack.Instance.GetRow(StandardAttack.rowIds.standard_weapon_pistol_hightAttackSpeed)!._damage);
}
