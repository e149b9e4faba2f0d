/// <summary>The player's profile.</summary>
public partial class KQBackendDataUserMe
{
    public byte Difficulty;
    public KQMHero.Name HeroMain;
}
