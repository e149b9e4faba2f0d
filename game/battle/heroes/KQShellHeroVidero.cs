using Ids = KQMAbility.Ids;

/// <summary>Videro: eats, dances, and hides behind his shield.</summary>
public partial class KQShellHeroVidero : KQShellHero
{
    public override KQMHero.Name heroName => KQMHero.Name.Videro;
    public override Ids UltimateId => Ids.VideroHotBlood;
    public override Ids RecoverId => Ids.Videro5Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Tubbic;
    public override float UltimateDuration => (GetAbility(UltimateId)?.Numbers(4) ?? 0)
        * (1 + (contains(Ids.Videro10VeryLoud) ? GetAbility(Ids.Videro10VeryLoud)?.Numbers(0) ?? 0 : 0) / 100);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new Melee(shell, stateDash);

    /// <summary>Two blows with the shield.</summary>
    public class Melee(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        protected override IEnumerator<ComboData> Combos() => Steps(2);
    }
}
