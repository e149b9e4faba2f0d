using Sheet;

namespace KQSheet;

public class KQMSheetStandardEnemy : KQMSheetShell
{
    public const int StandardHealth = 100;

    const float ArmorAtFirstTier = 5, ArmorGrowthPerTier = 1.5f;

    readonly StandardEnemyRow row;

    public KQMSheetStandardEnemy(string id) : this(StandardEnemy.Instance.GetRow(id)!) { }

    public KQMSheetStandardEnemy(StandardEnemyRow row)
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

    /// <summary>Armour grows with the difficulty that the player has chosen.</summary>
    public override int armor => row._armor.Length == 0
        ? 0
        : (int)(ArmorAtFirstTier * MathF.Pow(ArmorGrowthPerTier, Brivor.Instance.UserData.Difficulty));

    public override string name(Brivor.Language language) => language == Brivor.Language.English ? row._en : row._name;
    public override string description(Brivor.Language language) => row._description;
}
