/*
 * Lays out named pictures in a grid with a short label under each, on plain tiles or on the cells
 * of items. Paint reckons the size of the bitmap from the count, fills it row by row and leaves
 * the bitmap to the caller.
 */
namespace Art.Interface;

/// <summary>Contact sheets of pictures by their resource paths, for judging them side by side.</summary>
public static class IconSheet
{
    public const int Side = 116, Columns = 15;
    const int Gap = 12, Line = 26, Edge = 20;

    /// <param name="cells">Paints them as the game shows items, in cells of rising rarity.</param>
    public static SKBitmap Paint(Pictures pictures, IReadOnlyList<string> names, bool cells = false, int side = Side, int columns = Columns)
    {
        // Rounded up: 31 names in 15 columns take 45 / 15 = 3 rows.
        var rows = (names.Count + columns - 1) / columns;
        var bitmap = new SKBitmap(2 * Edge + columns * (side + Gap) - Gap, 2 * Edge + rows * (side + Gap + Line));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Get("paper"));
        var kit = new Kit(canvas);
        for (var i = 0; i < names.Count; i++)
        {
            var r = new Box(Edge + i % columns * (side + Gap), Edge + i / columns * (side + Gap + Line), side, side);
            if (cells)
            {
                // The rarity starts again after six, whatever the picture.
                kit.Cell(r, i % 6);
                pictures.Paint(canvas, names[i], r.Pad(side * .1f));
            }
            else
            {
                kit.Fill(r, Palette.Get(i % 2 == 0 ? "cream" : "sand"), 12);
                pictures.Paint(canvas, names[i], r);
            }
            var label = names[i][(names[i].LastIndexOf('/') + 1)..].Replace("icon_", "").Replace("weapon_", "").Replace("Weapon_", "").Replace("Parts_", "");
            // Long labels shrink to the side and 8 more: one 248 wide at 15 gets 15 * 124 / 248 =
            // 7.5.
            var size = Math.Min(15, 15 * (side + 8) / Letters.Width(label, 15));
            Letters.Draw(canvas, label, r.CX, r.Bottom + 13, size, Palette.Ink, Align.Center);
        }
        return bitmap;
    }
}
