namespace Halvemont.MobileGameBrivor.UI;

/// <summary>Leads the hub to the title's page for signing up.</summary>
public class SignUpPageLinker : Component
{
    [SceneSet(Needed = true)] public SceneObject? Root;
}
