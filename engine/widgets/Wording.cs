namespace Engine;

/// <summary>How the game words a label in the player's language. Labels keep their own text, so a change of language shows at once.</summary>
public static class Wording
{
    [Kept("content brings it once, at program start")] static Func<string, string> said = text => text;

    public static void Provide(Func<string, string> how) => said = how;
    public static string Of(string text) => said(text);
}
