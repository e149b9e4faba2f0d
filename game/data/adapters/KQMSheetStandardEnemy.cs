/*
 * Presents a row of the StandardEnemy table as a shell whose armor is worked out from KQLevel.Tier
 * at each read.
 */
using Sheet;

namespace KQSheet;

public class KQMSheetStandardEnemy(StandardEnemyRow row) : KQMSheetShell(row)
{
    public const int StandardHealth = 100;

    /// <summary>
    /// The result is cut to a whole number: tier 0 gives 5, tier 1 gives 7 (from 7.5), tier 2 gives
    /// 11 (from 11.25).
    /// </summary>
    const float ArmorAtFirstTier = 5, ArmorGrowthPerTier = 1.5f;

    public KQMSheetStandardEnemy(string id) : this(StandardEnemy.Instance.GetRow(id)!) { }

    /// <summary>Grows with the difficulty on which he is met.</summary>
    public override int armor => HasArmor ? (int)(ArmorAtFirstTier * MathF.Pow(ArmorGrowthPerTier, KQLevel.Tier)) : 0;

    public override string name(Brivor.Language language) => language == Brivor.Language.English ? row._en : row._name;
    public override string description(Brivor.Language language) => row._description;
}
