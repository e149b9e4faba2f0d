public abstract partial class KQShellHero : KQShell
{
    public readonly MivolRadioData fury = new();

    /// <summary>What talents at work add to a stat, as a factor.</summary>
    public float TalentBuffScaller(KQMAttribute.Group group)
    {
        var scale = 1f;
        foreach (var buff in buffes)
            if (buff.data.id == KQMBuff.Ids.TalentEffect && buff.data.AttributeGroup == group) scale *= 1 + buff.data.value / 100;
        return scale;
    }
}
