/*
 * Renders pictures of streets, one at a time as the caller enumerates Paint, and hands over named
 * images for the caller to dispose. For a district it gives a view, the same in the dark, its
 * landmark and Walk's nine looks along the street. Everything and Props fill their sheets in rows,
 * starting a new one when the next item would pass the right edge. Their heights are fixed, so
 * what runs below is cut off.
 */
using Art.Drawings;
using Art.Pen;
using Art.Streets;
using SkiaSharp;
using Theatre.Streets;

namespace Workbench.Sheets;

/// <summary>Contact sheets of the streets: each district large and in its whole length, and everything that can stand in a street.</summary>
static class StreetSheets
{
    const float Length = 150;

    /// <param name="wanted">A district; without one all.</param>
    public static IEnumerable<(string Name, SKImage Picture)> Paint(string? wanted = null)
    {
        foreach (var district in District.Names.Where(d => wanted == null || d == wanted))
        {
            var street = new Street(new StreetPlan(district, 7, Length));
            yield return ($"street-{district}", new StreetShot(62).Paint(street));
            yield return ($"street-{district}-dark", new StreetShot(62) { Dark = true }.Paint(street));
            yield return ($"street-{district}-landmark", new StreetShot(street.LandmarkX).Paint(street));
            yield return ($"street-{district}-walk", Walk(street));
        }
        if (wanted == null) yield return ("street-things", Everything());
        if (wanted is null or "props") yield return ("street-props", Props());
    }

    /// <summary>The whole length in nine looks.</summary>
    static SKImage Walk(Street street)
    {
        const int Columns = 3, Rows = 3, Width = 960, Height = 540;
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
        for (var i = 0; i < Columns * Rows; i++)
        {
            // The looks go from 9 to Length - 9 in steps of 132 / 8 = 16.5. Time moves on by .37
            // each, so moving panels are caught at different moments.
            using var look = new StreetShot(9 + i * (Length - 18) / (Columns * Rows - 1), Width, Height).Paint(street, i * .37f);
            surface.Canvas.DrawImage(look, i % Columns * Width, i / Columns * Height, SKSamplingOptions.Default);
        }
        return surface.Snapshot();
    }

    static SKImage Everything()
    {
        const float Pixels = 100, Gap = .35f, Right = 19;
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1900));
        surface.Canvas.Clear((SKColor)(Hue)0xC9B8BC);
        float x = Gap, y = 0, row = 0;
        foreach (var (name, size) in ThingSize.All.OrderBy(t => t.Value.Height))
        {
            // Picks the first district that has the thing as its lamp or in its list, where the
            // name stands before a colon; its theme colours the thing.
            var home = District.All.FirstOrDefault(d => d.Lamp == name || d.Things.Split(' ').Any(p => p.Split(':')[0] == name)) ?? District.Get("sunset");
            if (x + size.Width > Right) (x, y, row) = (Gap, y + row + Gap, 0);
            // Things come by rising height, so row is the present one's own height, and the tops
            // line up rather than the feet.
            row = Math.Max(row, size.Height);
            surface.Canvas.Save();
            // Turns the y axis upwards. The translation after it is in units, not pixels: y 0 and
            // row 2 put the origin at pixel 225 from the top.
            surface.Canvas.Scale(Pixels, -Pixels);
            surface.Canvas.Translate(x + size.Width / 2, -y - row - .25f);
            Things.All[name].Draw(new StreetInk(surface.Canvas, Theme.Get(home.Name) with { Ambient = Hue.White }, new Chance(3)));
            surface.Canvas.Restore();
            x += size.Width + .3f;
        }
        return surface.Snapshot();
    }

    static SKImage Props()
    {
        const int Pixels = 110, Gap = 24, Width = 2000;
        using var surface = SKSurface.Create(new SKImageInfo(Width, 2250));
        surface.Canvas.Clear((SKColor)(Hue)0x8A7088);
        int x = Gap, y = Gap, row = 0;
        foreach (var name in PropPictures.Names.OrderBy(n => PropPictures.Find(n)!.Size.Y))
        {
            var size = PropPictures.Find(name)!.Size * Pixels;
            if (x + size.X + Gap > Width) (x, y, row) = (Gap, y + row + Gap + 30, 0);
            row = Math.Max(row, (int)size.Y);
            PropPainters.Paint(surface.Canvas, name, SKRect.Create(x, y, size.X, size.Y));
            Letters.Draw(surface.Canvas, name[PropPictures.Folder.Length..], x, y + size.Y + 14, 17, Hue.White);
            // Moves on by at least 130 pixels to leave the label room: a prop 40 wide shifts x by
            // 154.
            x += (int)Math.Max(size.X, 130) + Gap;
        }
        return surface.Snapshot();
    }
}
