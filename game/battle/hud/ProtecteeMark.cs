namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Who is to be protected and has left the picture is marked at the edge behind which he is.</summary>
public sealed class ProtecteeMark : Component
{
    /// <summary>Units of the screen: from its edge and foot, below the arrow that leads on, and how far outside nothing of him is seen.</summary>
    const float FromEdge = 122, FromFoot = 330, Hidden = 40;

    /// <summary>Above the large buttons and the arrow.</summary>
    const float AboveThumbs = 800;

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    [SceneSet(Needed = true)] public Widget? Mark;

    /// <summary>Points to the left; turned when he is on the right.</summary>
    [SceneSet(Needed = true)] public Transform? Arrow;

    protected override void OnUpdate()
    {
        // Who has arrived isn't there any more.
        var place = Battle!.Protectee is { Dead: false } who and not KQDefenceTargetEscort { state: KQDefenceTargetEscort.State.victory } && Camera.Main is { } camera ? camera.WorldToScreen(who.Position).X : Screen.Width / 2;
        var (left, right) = (place < -Hidden, place > Screen.Width + Hidden);
        Mark!.Object.SetActive(left || right);
        if (!left && !right) return;
        Mark.Position = new(left ? FromEdge : Screen.Width - FromEdge, right && Input.Device == Device.Pointer ? AboveThumbs : FromFoot);
        Arrow!.LocalScale = new(left ? 1 : -1, 1, 1);
    }
}
