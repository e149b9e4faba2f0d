using Ids = KQMAbility.Ids;

/// <summary>Vizoro: the bigger, the better.</summary>
public partial class KQShellHeroCherry : KQShellHero
{
    public override KQMHero.Name heroName => KQMHero.Name.Vizoro;
    public override Ids UltimateId => Ids.CherrySkillTurret;
    public override Ids RecoverId => Ids.Cherry0Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Cherry;
    public override float UltimateDuration => GetAbility(UltimateId)?.Numbers(0) ?? 0;
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new Melee(shell, stateDash);

    /// <summary>Three blows of the hammer.</summary>
    public class Melee(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        protected override IEnumerator<ComboData> Combos() => Steps(3);
    }
}
