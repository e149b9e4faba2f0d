using Theatre.Streets;
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>What lies behind the houses, and the ground.</summary>
public sealed partial class Street
{
    const float Horizon = 400, SkyHeight = 190;

    /// <summary>What the camera can ever see at a depth: it follows the hero to both ends of the street.</summary>
    (float From, float To) Span(float z)
    {
        var half = StreetEye.At(0).HalfWidth(z) + 2;
        return (-half, Length + half);
    }

    void Backdrop()
    {
        var (from, to) = Span(Horizon);
        var wide = (to - from) / SkyHeight;
        var sky = studio.Paint("sky", "sky", 0, -.06f, wide, 1.02f, 1.7f * SkyHeight, seed, ink => Sky.Paint(ink, wide));
        Hang(sky, new(from, -.06f * SkyHeight, Horizon), new(to - from, 0, 0), new(0, 1.08f * SkyHeight, 0), Horizon);
        // The pale disc of the day is the moon of the night.
        if (ByDay) Halo(from + Sky.SunX(wide) * SkyHeight, Sky.SunHeight * SkyHeight, Horizon - 1, .21f * SkyHeight, ((Hue)0xF4ECD0).Fade(.5f));
        Clouds(from, to);
        Hang(null, new(from, 0, Front), new(to - from, 0, 0), new(0, 0, 125), 140, Theme.Far[0].Mix(Theme.Haze, .3f));
        if (Skyline.All[Theme.Skyline].Hills) Hills();
        Row("far", 115, 13, 24, 16, 46, .72f, 8.5f, 0);
        Mist(100, 34, .55f);
        Row("middle", 46, 7, 12, 8, 18, .95f, 20, 1);
        Mist(34, 13, .5f);
        Row("back", 17, 4.5f, 7.5f, 3.6f, 7.4f, 1.02f, 42, 2);
        Mist(14, 4, .35f);
    }

    /// <summary>They drift to the right and come back on the left, outside of the view.</summary>
    void Clouds(float from, float to)
    {
        const int Kinds = 5;
        const float Margin = 70;
        var way = to - from + 2 * Margin;
        for (var i = 0; i < way / 42; i++)
        {
            var kind = i % Kinds;
            var height = chance.Between(.22f, .9f);
            var picture = studio.Paint("cloud" + kind, "sky", -1, -.05f, 1, .8f, 110, seed + kind, ink => Sky.Cloud(ink), trim: true);
            float size = chance.Between(22, 50) * (1.2f - height * .5f), z = Horizon - 2 - i * .1f;
            Hang(picture, new(from - Margin - size, height * SkyHeight, z), new(2 * size, 0, 0), new(0, .85f * size, 0), z, Sky.CloudColour(Theme, height),
                motion: new(Movement.Drift, chance.Between(.5f, 1.1f), (i + chance.Between(-.3f, .3f)) / (way / 42), Way: way));
        }
    }

    void Mist(float z, float height, float strength)
    {
        var (from, to) = Span(z);
        Hang(Fog, new(from, 0, z), new(to - from, 0, 0), new(0, height, 0), z, Theme.Haze.Fade(strength));
    }

    void Hills()
    {
        var hill = studio.Paint("hill", "far", -1, 0, 1, 1, 220, 1, ink =>
        {
            ink.Lit = true;
            ink.Fill(Svg("M-1 0 C-.6 .1 -.45 .9 0 .95 C.4 .98 .55 .2 1 0 Z"), Hue.White);
        });
        var (from, to) = Span(123);
        for (var x = from; x < to; x += 36)
        {
            var half = chance.Between(31, 53);
            Hang(hill, new(x - half, 0, 130), new(2 * half, 0, 0), new(0, chance.Between(23, 41), 0), 130, Theme.Far[2].Mix(Theme.Haze, chance.Between(.1f, .35f)));
        }
    }

    /// <summary>A skyline: nine pictures, set in ever new order and at slightly different depths.</summary>
    /// <param name="detail">0 is a silhouette.</param>
    void Row(string layer, float z, float minWidth, float maxWidth, float minHeight, float maxHeight, float step, float density, int detail)
    {
        const int Kinds = 9;
        var skyline = Skyline.All[Theme.Skyline];
        var pictures = new Picture[Kinds];
        var widths = new float[Kinds];
        for (var k = 0; k < Kinds; k++)
        {
            var width = widths[k] = chance.Between(minWidth, maxWidth);
            var height = minHeight + (maxHeight - minHeight) * MathF.Pow(chance.Between(0, 1), 1.6f);
            if (skyline.Towers) height = k % 3 == 1 ? maxHeight * chance.Between(.8f, 1.05f) : minHeight * chance.Between(.6f, .9f);
            var draw = skyline.Draw;
            if (layer == "back" && skyline.Trees.Any(each => k % each == 0)) (draw, height) = (Skyline.Tree, chance.Between(4.5f, 6.5f));
            // Skyline colours are given as they are seen, so the light is taken out before it is put on.
            var seen = Theme.Far[2 - detail].Mix(Theme.Far[Math.Min(2, 3 - detail)], chance.Between(0, .4f));
            var colour = new Hue(seen.R / Theme.Ambient.R, seen.G / Theme.Ambient.G, seen.B / Theme.Ambient.B);
            pictures[k] = studio.Paint(layer + k, layer, -width * .9f, -.5f, width * .9f, height + 3, density, chance.Seed(), ink => draw(ink, width, height, colour, detail), trim: true);
        }
        var recent = new Queue<int>();
        var (from, to) = Span(z);
        for (var x = from; x < to;)
        {
            int k;
            do k = chance.Int(0, Kinds - 1); while (recent.Contains(k));
            recent.Enqueue(k);
            if (recent.Count > 5) recent.Dequeue();
            Stand(pictures[k], x + widths[k] / 2, 0, z + chance.Between(0, z * .12f));
            x += widths[k] * step * chance.Between(.85f, 1.15f);
        }
    }

    void Ground()
    {
        const float Tile = 24;
        var road = studio.Paint("ground", "ground", 0, Road.Near, Tile, Front, 100, seed, ink => Road.Ground(ink, Tile, Front));
        for (var x = -Tile; x < Length + Tile; x += Tile) Lay(road, x - .02f, Road.Near, Tile + .04f, Front - Road.Near, Hue.White, .2f);
        Mark();
    }

    /// <summary>What is nearly as wide as the road lies in its middle, all else anywhere.</summary>
    void Mark()
    {
        const float Wide = 2, Middle = 2;                           // metres into the depth: of a mark, and from the front
        var own = new Chance((ulong)seed);
        for (float x = 2; x < Length; x += own.Between(3, 7))
        {
            var name = own.Weighted(Theme.Marks);
            var mark = RoadMark.All[name];
            var z = mark.Depth > Wide ? Middle : own.Between(.8f, StreetLayout.Kerb - .9f);
            var picture = studio.Paint("mark-" + name, "ground", -mark.Width / 2, -mark.Depth / 2, mark.Width / 2, mark.Depth / 2, 100, 3, mark.Draw);
            Lay(picture, x - mark.Width / 2, z - mark.Depth / 2, mark.Width, mark.Depth, Hue.White, .1f);
        }
    }
}
