using Sheet;

namespace KQSheet;

public class KQMSheetJuskEnemy(JuskEnemyRow row) : KQMSheetShell(row)
{
    const float ArmorInShots = 0.6f;

    public KQMSheetJuskEnemy(string id) : this(JuskEnemy.Instance.GetRow(id)!) { }

    public override int armor => HasArmor ? PlainArmor : 0;

    public override string name(Brivor.Language language) => row._en;
    public override string description(Brivor.Language language) => row._description;

    /// <summary>A share of one shot of the quick standard pistol, at every difficulty.</summary>
    internal static int PlainArmor =>
        (int)(ArmorInShots * StandardAttack.Instance.GetRow(StandardAttack.rowIds.standard_weapon_pistol_hightAttackSpeed)!._damage);
}
