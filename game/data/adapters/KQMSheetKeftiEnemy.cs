/*
 * Models an enemy of this table on top of KQMSheetShell: a health cell of 2.5 gives 2500 points,
 * and armour has the same strength as in KQMSheetJuskEnemy.
 */
using Sheet;

namespace KQSheet;

/// <summary>This table counts health in thousands.</summary>
public class KQMSheetKeftiEnemy(KeftiEnemyRow row) : KQMSheetShell(row, pointsPerHealthCell: 1000)
{
    public KQMSheetKeftiEnemy(string id) : this(KeftiEnemy.Instance.GetRow(id)!) { }

    public override int armor => HasArmor ? KQMSheetJuskEnemy.PlainArmor : 0;

    public override string name(Brivor.Language language) => row._en;
    public override string description(Brivor.Language language) => row._description;
}
