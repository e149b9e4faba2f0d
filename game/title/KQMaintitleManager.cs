public partial class KQMaintitleManager : Component
{
    /// <summary>The title comes after a battle: no login, and after a victory the result.</summary>
    [WorldState] public static bool backFromBattle;
}
