/*
 * Paints the map in fixed units of 2400 x 1080, which Paint stretches to the given box. The road
 * comes from the caller's words; Houses then finds room for the buildings around it, and the
 * layers follow from the ground up: grounds, yards, road, shadows, houses. The two border lines
 * are shared by the painting of the districts and by At, which tells the district of a point, so
 * colours and houses change at nearly the same place. The district's number is also the index into
 * houses, yards and sights.
 */
namespace Art.Interface;

/// <summary>The city from above: three districts side by side, the sea, and the road on which the missions lie.</summary>
static class CityMap
{
    /// <param name="X">The middle of its foot.</param>
    readonly record struct House(string Name, float X, float Y, float Size);

    const float Width = 2400, Height = 1080;                        // in which everything here is measured
    const float HouseSize = 88, Sight = 190;                        // of a house and of what a district is known by
    const float Upper = 195, Lower = 905;                           // between the head and the foot of the page

    /// <summary>
    /// The points beyond the edge of the map keep the rounded corners and the outline out of sight.
    /// </summary>
    static readonly SKPoint[] shore = [new(-40, -40), new(235, -40), new(180, 230), new(228, 430), new(150, 610), new(30, 700), new(-40, 720)];
    /// <summary>
    /// Border needs the points from top to bottom, each lower than the one before: two at the same
    /// height would make it divide by zero.
    /// </summary>
    static readonly SKPoint[] toNight = [new(930, -50), new(945, 300), new(900, 560), new(975, 730), new(1010, 1130)], toRoofs = [new(1500, -50), new(1560, 250), new(1545, 470), new(1650, 640), new(1610, 860), new(1660, 1130)];
    static readonly float[] signs = [640, 1262, 1990];               // names of the districts hang there
    /// <summary>
    /// One row for each district, from left to right. A name that stands twice is chosen twice as
    /// often.
    /// </summary>
    static readonly string[][] houses = [["maphotel", "mapbar", "mapflat", "mappalm", "mappalm"], ["mapspire", "mapclub", "mapbank"], ["maphouse", "mapcottage", "maptall", "maptree"]];
    static readonly string[] yards = ["#FFD89A", "#6450BC", "#B4DC72"];
    static readonly string[] sights = ["mapwheel", "maptower", "mappagoda"];

    /// <param name="words">The places through which the road leads, as "x,y" from the upper left.</param>
    internal static void Paint(Kit kit, Box r, IEnumerable<string> words)
    {
        var canvas = kit.Canvas;
        canvas.Save();
        canvas.Translate(r.X, r.Y);
        // Width and height are scaled apart, so a box that isn't 20 : 9 stretches the picture.
        canvas.Scale(r.W / Width, r.H / Height);
        using var road = Paths.Smooth([.. words.Select(Point)], closed: false);
        Grounds(kit);
        // The local list hides the field of the same name, which holds the kinds to choose from.
        var houses = Houses(road);
        // Neighbours share a yard, and all throw their shadow to the same side.
        foreach (var it in houses) Spot(kit, it.X, it.Y - it.Size * .08f, it.Size * .7f, it.Size * .33f, Palette.Get(yards[At(it.X, it.Y)]));
        // Over the yards, which may reach under it, but below the shadows and houses.
        Road(kit, road);
        // All shadows come before the first house, so none falls on a neighbour's wall.
        foreach (var it in houses) Spot(kit, it.X + it.Size * .1f, it.Y - it.Size * .03f, it.Size * .44f, it.Size * .11f, Palette.Get("#1E0E32").Fade(.26f));
        foreach (var it in houses) Draw(canvas, it);
        canvas.Restore();
    }

    /// <summary>
    /// "640,500" becomes the point 640, 500. A word without a comma fails, and what follows a
    /// second comma is ignored.
    /// </summary>
    static SKPoint Point(string word)
    {
        var numbers = word.Split(',');
        return new(SourceText.Number(numbers[0]), SourceText.Number(numbers[1]));
    }

    static void Grounds(Kit kit)
    {
        kit.Fill(new Box(-20, -20, Width + 40, Height + 40), Palette.Get("#F7C277"));
        kit.Halftone(new(200, 300, 800, 800), Palette.Get("#EDB263"), 28);
        using (var sea = Paths.Rounded(shore, 60))
        {
            // Stroked before the fill, which covers the inner half: 15 of the 30 remain as a
            // beach.
            kit.Stroke(sea, Palette.Get("#FFE7AE"), 30);
            kit.Fill(sea, Palette.Get("#39B8C9"));
            foreach (var (x, y) in new[] { (60, 190), (150, 280), (66, 380), (168, 450), (50, 540), (110, 620) })
            {
                using var wave = Paths.Smooth([new(x - 20, y), new(x - 9, y - 9), new(x, y), new(x + 9, y - 9), new(x + 20, y)], closed: false);
                kit.Stroke(wave, Palette.Get("#BFF0EE"), 5);
            }
        }
        // Down one border and back up the other, so that the points run round the area. The left
        // district needs no area: it is the ground itself.
        District(kit, [.. toNight, .. toRoofs.Reverse()], "#4B3592", "#5D45AE");
        District(kit, [.. toRoofs, new(Width + 60, 1130), new(Width + 60, -50)], "#9ACB5B", "#86B94C");
    }

    static void District(Kit kit, SKPoint[] border, string ground, string dots)
    {
        using var area = Paths.Rounded(border, 70);
        kit.Stroke(area, Palette.Ink, 10);
        kit.Fill(area, Palette.Get(ground));
        var all = area.Bounds;
        kit.In(area, () => kit.Halftone(new(all.Left, 300, all.Width, 800), Palette.Get(dots), 28));
    }

    static void Road(Kit kit, SKPath road)
    {
        // Three strokes on one line, each narrower than the last, leave 7 of ink and 8 of kerb on
        // either side of the 48 in the middle.
        kit.Stroke(road, Palette.Ink, 78);
        kit.Stroke(road, Palette.Get("#F9E3B5"), 64);
        kit.Stroke(road, Palette.Get("#7A5A78"), 48);
        using var dashes = SKPathEffect.CreateDash([18, 16], 0);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5, Color = Palette.Get("#F9E3B5"), PathEffect = dashes };
        kit.Canvas.DrawPath(road, paint);
    }

    /// <summary>One sight for each district, and round it neighbours in small groups, wherever the road, the borders and the shore leave room; always the same.</summary>
    static List<House> Houses(SKPath road)
    {
        using var way = new SKPathMeasure(road);
        // The road is tested only at these 260 points, spread evenly from its beginning to its
        // end.
        var bends = Enumerable.Range(0, 260).Select(i => way.GetPosition(way.Length * i / 259f, out var at) ? at : default).ToArray();
        // The seed keeps the map the same for the same road. A change to the tries or to the rules
        // of Free shifts the throws, and with them the houses that follow.
        var dice = new Random(11);
        var all = new List<House>();
        // The sights come first, while there is still room. Each is tried at 190, then 15 smaller
        // down to 100, until a place is found; if none is, the district goes without.
        for (var district = 0; district < sights.Length; district++)
            for (var size = Sight; size > HouseSize && !all.Exists(a => a.Name == sights[district]); size -= 15)
                if (Widest(district, size) is { } at) all.Add(new(sights[district], at.X, at.Y, size));
        // The limit is looked at only between groups of one to four, so 119 can still grow to 123.
        for (var i = 0; i < 1600 && all.Count < 120; i++)
        {
            float x = 250 + dice.NextSingle() * (Width - 290), y = Upper + dice.NextSingle() * (Lower - Upper);
            for (var neighbours = dice.Next(1, 5); neighbours > 0; neighbours--)
            {
                var size = HouseSize * (.72f + dice.NextSingle() * .5f);
                // Asked anew for each neighbour, since a group that walks to the right may cross a
                // border.
                var kinds = houses[At(x, y)];
                if (Free(x, y, size) && !all.Exists(a => Touch(a, x, y, size))) all.Add(new(kinds[dice.Next(kinds.Length)], x, y, size));
                (x, y) = (x + size * (.75f + dice.NextSingle() * .2f), y + (dice.NextSingle() - .5f) * 46);
            }
        }
        // From the back to the front: who stands lower on the map is painted later, over those
        // behind.
        return [.. all.OrderBy(a => a.Y)];

        // Nobody stands on another's roof; who stands aside may reach before him.
        static bool Touch(House a, float x, float y, float size) =>
            MathF.Abs(a.X - x) < (a.Size + size) * .38f && MathF.Abs(a.Y - y) < (a.Size + size) * (MathF.Abs(a.X - x) < (a.Size + size) * .2f ? .58f : .3f);

        // Where the road keeps the furthest away.
        SKPoint? Widest(int district, float size)
        {
            var (best, room) = ((SKPoint?)null, 0f);
            for (var i = 0; i < 1200; i++)
            {
                // The foot of a sight of 190 lies between 309 and 860, which leaves room for its
                // height below the head of the page.
                var at = new SKPoint(250 + dice.NextSingle() * (Width - 290), Upper + size * .6f + dice.NextSingle() * (Lower - 45 - Upper - size * .6f));
                if (At(at.X, at.Y) != district || !Free(at.X, at.Y, size)) continue;
                // Measured from the middle of the picture, half its size above the foot, to the
                // nearest point of the road.
                var free = bends.Min(bend => SKPoint.Distance(bend, new(at.X, at.Y - size / 2)));
                if (free > room) (best, room) = (at, free);
            }
            return best;
        }

        bool Free(float x, float y, float size)
        {
            var half = size / 2 + 6;
            // x and y are the middle of the foot. The last test keeps houses out of the sea and
            // off its shore.
            if (x > Width - half || y < Upper || y > Lower || x < 330 && y < 700) return false;
            if (MathF.Abs(Border(toNight, y) - x) < half + 6 || MathF.Abs(Border(toRoofs, y) - x) < half + 6) return false;
            // Only a roof that reaches above 176 can touch the names of the districts.
            if (y - size < 176 && Array.Exists(signs, at => MathF.Abs(at - x) < 126 + half)) return false;
            // At a size of 100 no point of the road may lie within 96 to either side, from 164
            // above the foot to 62 below it.
            return !Array.Exists(bends, at => MathF.Abs(at.X - x) < half + 40 && at.Y - y > -size * 1.2f - 44 && at.Y - y < 62);
        }
    }

    /// <summary>The number of the district there.</summary>
    static int At(float x, float y) => x < Border(toNight, y) ? 0 : x < Border(toRoofs, y) ? 1 : 2;

    /// <summary>
    /// The x of a border at height y, on the straight line between the two points around it. For
    /// toNight at 430 that is halfway from 945 to 900: 922.5. Above the first point and below the
    /// last the end pieces are prolonged. The painted border is rounded and may differ a little at
    /// the corners.
    /// </summary>
    static float Border(SKPoint[] line, float y)
    {
        var i = 1;
        while (i < line.Length - 1 && line[i].Y < y) i++;
        var (a, b) = (line[i - 1], line[i]);
        return a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
    }

    static void Spot(Kit kit, float x, float y, float wide, float high, Hue colour)
    {
        using var spot = Paths.Oval(x, y, wide, high);
        kit.Fill(spot, colour);
    }

    /// <summary>
    /// The lines are set against the size, 4.5 at 88 and about 2.1 at 190, so that large sights
    /// aren't drawn with thicker ones. The foot of the picture stands on Y.
    /// </summary>
    static void Draw(SKCanvas canvas, House it) =>
        new Sketch { Outer = 4.5f * HouseSize / it.Size, Inner = 2.6f * HouseSize / it.Size, Depth = 6 }.Add(PictureBook.Main.Item(it.Name)!).Draw(canvas, it.X - it.Size / 2, it.Y - it.Size, it.Size);
}
