namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>A button with a sign, its name below it and a badge for what is new.</summary>
public class VerticalButton : Component
{
    [SceneSet] public Button? Button;
    [SceneSet] public Image? Icon;
    [SceneSet] public SceneObject? New;
    [SceneSet] public Label? Name;
}

/// <summary>A way from the map to another page.</summary>
public class WorldMapTab : VerticalButton
{
    [SceneSet] public SceneObject? Hint;
}

/// <summary>A mission on the map.</summary>
public class StageCell : KQMaintitleCell
{
    /// <summary>Where the player is: his hero stands there.</summary>
    [SceneSet] public SceneObject? Current;
    [SceneSet] public Image? Boost, Hero;
    [SceneSet] public Transform? UsersGroup;
    [SceneSet] public KQMaintitleCell? UserPrefab;
}

/// <summary>A seat of the team.</summary>
public class CurrentTeammateCell : KQMaintitleCell
{
    [SceneSet] public SceneObject? Busy, Hint;
}

/// <summary>What a button explains. Touching it closes it.</summary>
public class Tip : Component
{
    [SceneSet] public Button? Neative;
    [SceneSet] public KQMaintitleCell? Postive;
    [SceneSet] public Label? Text;
}
