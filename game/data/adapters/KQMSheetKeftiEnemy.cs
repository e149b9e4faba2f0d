using Sheet;

namespace KQSheet;

public class KQMSheetKeftiEnemy : KQMSheetShell
{
    const int PointsPerGreatHealthCell = 1000;

    readonly KeftiEnemyRow row;

    public KQMSheetKeftiEnemy(string id) : this(KeftiEnemy.Instance.GetRow(id)!) { }

    public KQMSheetKeftiEnemy(KeftiEnemyRow row)
        : base(row.Id, row._tags, row._health30, row._health60, row._ammo25, row._ammo50, row._subweaponpack)
    {
        this.row = row;
        hp = (int)(row._hp * PointsPerGreatHealthCell);
        speedRun = row._speedmove * KQMHero.SpeedRun;
        furyChargePpint = row._furygainpercent;
        rareWeight = row._rareweight;
        idAnimation = row._idanimation;
        soundFxAppear = Cells.Named<KQAudio.Group>(row._sfxappear);
        soundFxDie = Cells.Named<KQAudio.Group>(row._sfxdie);
        soundFxHitBlade = Cells.Named<KQAudio.Group>(row._soundfxhit);
    }

    public override string IconString => row._icon;
    public override int armor => row._armor.Length == 0 ? 0 : KQMSheetJuskEnemy.PlainArmor;

    public override string name(Brivor.Language language) => row._en;
    public override string description(Brivor.Language language) => row._description;
}
