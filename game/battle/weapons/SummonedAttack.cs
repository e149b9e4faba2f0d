/// <summary>The attacks of what a hero sends into the fight grow with the hero's equipment.</summary>
public static class SummonedAttack
{
    /// <param name="index">which number of the talent is the share of the hero's own strength</param>
    /// <param name="bang">what each shot sounds like; none for who makes a noise of its own</param>
    public static IKQMAttack Of(KQModel.Attack id, int index, KQMAbility.Ids talent, KQShellHero? hero, KQAudio.Group bang = KQAudio.Group.none)
    {
        var row = Hub.Model.ShellAttack.find(id)!;
        if (hero?.backendHero is not { } card) return row;
        return new KQMAttack
        {
            damage = (hero.GetAbility(talent)?.Numbers(index) ?? 0) * KQFormula.AverageRareAttack(card) * row.cooldown,
            take = row.take,
            tags = [.. row.tags],
            cooldown = row.cooldown,
            distance = row.distance,
            angle = row.angle,
            TargetParty = row.TargetParty,
            soundFxLaunch = bang,
        };
    }
}
