/// <summary>What everybody in the game reaches for; each file knows these words.</summary>
public static class Shorthand
{
    public static Brivor Hub => Brivor.Instance;

    /// <summary>The player's profile.</summary>
    public static KQBackendDataUserMe Me => Brivor.Instance.UserData;
}
