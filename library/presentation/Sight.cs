/// <summary>Whether the camera sees something.</summary>
public static class Sight
{
    public static bool IsSeen(this View? view)
    {
        if (view is not { Destroyed: false, Live: true } || Camera.Main is not { } camera) return false;
        var (lens, room) = (camera.Lens, view.Bounds);
        // Both corners are projected at the Z of the bounds' centre, and only the low one's depth
        // is tested; touching a screen edge counts as seen.
        var (low, high) = (lens.ToScreen(room.Min with { Z = room.Center.Z }), lens.ToScreen(room.Max with { Z = room.Center.Z }));
        return low.Z > 0 && high.X >= 0 && low.X <= Screen.Width && high.Y >= 0 && low.Y <= Screen.Height;
    }
}
