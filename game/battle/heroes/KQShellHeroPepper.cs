using Ids = KQMAbility.Ids;

/// <summary>Rizade: pistol in one hand, blade in the other.</summary>
public partial class KQShellHeroPepper : KQShellHero
{
    public override KQMHero.Name heroName => KQMHero.Name.Rizade;
    public override Ids UltimateId => Ids.PepperBulletTime;
    public override Ids RecoverId => Ids.Pepper0Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Pepper;
    public override float UltimateDuration => GetAbility(UltimateId)?.Numbers(2) ?? 0;
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new KQStateMeleeHeroPepper(shell, stateDash);
}
