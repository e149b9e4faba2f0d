public class KQMShell
{
    /// <summary>A unit's rank, series and kind.</summary>
    public enum Tag
    {
        none, elite, boss, flesh, didadazez, orvik, babe, chobby, badass, Zombie, Human, machine, shadow, female,
    }
}
