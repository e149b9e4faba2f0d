/*
 * Lays named pictures out in a grid of fifteen columns, each on a tile with a short label below.
 * Paint sizes the bitmap from the number of names first, then fills it tile by tile in list order.
 * The caller owns the bitmap returned.
 */
using Art.Interface;
using Art.Pen;
using SkiaSharp;

namespace Workbench.Sheets;

/// <summary>Contact sheets of pictures by their resource paths, for judging them side by side.</summary>
static class IconSheet
{
    const int Side = 116, Columns = 15, Gap = 12, Line = 26, Edge = 20;

    public static SKBitmap Paint(Pictures pictures, IReadOnlyList<string> names)
    {
        var rows = (names.Count + Columns - 1) / Columns;
        var bitmap = new SKBitmap(2 * Edge + Columns * (Side + Gap) - Gap, 2 * Edge + rows * (Side + Gap + Line));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Palette.Get("paper"));
        var kit = new Kit(canvas);
        for (var i = 0; i < names.Count; i++)
        {
            var r = new Box(Edge + i % Columns * (Side + Gap), Edge + i / Columns * (Side + Gap + Line), Side, Side);
            kit.Fill(r, Palette.Get(i % 2 == 0 ? "cream" : "sand"), 12);
            pictures.Paint(canvas, names[i], r);
            var label = names[i][(names[i].LastIndexOf('/') + 1)..].Replace("icon_", "").Replace("weapon_", "").Replace("Weapon_", "").Replace("Parts_", "");
            // A label wider than the tile plus 8 is shrunk in proportion: 248 wide at size 15
            // gives 15 * 124 / 248 = 7.5.
            var size = Math.Min(15, 15 * (Side + 8) / Letters.Width(label, 15));
            Letters.Draw(canvas, label, r.CX, r.Bottom + 13, size, Palette.Ink, Align.Center);
        }
        return bitmap;
    }
}
