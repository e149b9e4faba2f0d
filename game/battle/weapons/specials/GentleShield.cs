namespace KQSheet;

/// <summary>Its blows push nobody away.</summary>
static class GentleShield
{
    public static void Attach(KQMAttack attack)
    {
        if (attack.tags.Contains(KQMAttack.Tag.melee)) attack.control = null;
    }
}
