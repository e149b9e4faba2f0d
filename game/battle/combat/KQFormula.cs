/// <summary>A hero's stats from the card: the same numbers for the battle and the title.</summary>
public static partial class KQFormula
{
    /// <summary>Hit points of a hero with its equipment.</summary>
    public static int health(KQBackendDataOtherHero hero)
    {
        var own = hero.GetModelData()?.hp ?? 0;
        return (int)(own + hero.Equipments.Values.Sum(item => item?.GetModelData()?.health ?? 0));
    }
}
