public abstract partial class KQMHero
{
    /// <summary>The heroes.</summary>
    public enum Name
    {
        /// <summary>
        /// There is no empty member: an unset Name is Rizade.
        /// </summary>
        Rizade, Vizoro, Vodi, Videro, StandardHero,
    }
}
