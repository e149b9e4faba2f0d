using Ids = KQMAbility.Ids;

/// <summary>Vodi: the more it hurts, the harder he strikes.</summary>
public partial class KQShellHeroVodi : KQShellHero
{
    public override KQMHero.Name heroName => KQMHero.Name.Vodi;
    public override Ids UltimateId => Ids.VodiBerserker;
    public override Ids RecoverId => Ids.Vodi5Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Vodi;
    public override float UltimateDuration => (GetAbility(UltimateId)?.Numbers(2) ?? 0)
        * (1 + (contains(Ids.Vodi25Massacre) ? GetAbility(Ids.Vodi25Massacre)?.Numbers(0) ?? 0 : 0) / 100);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new KQStateMeleeHeroVodi(shell, stateDash);
}
