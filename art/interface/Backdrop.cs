/*
 * Paints the scene behind a page from back to front: sky, rays, halo, sun or crescent, a field of
 * dots, and for a town two rows of houses with a landmark between them. Paint sets the frame and
 * hands on to PaintAll, which takes colours and shapes from the theme of the given name and lets
 * Town and Landmark add theirs. What the caller paints through the callback comes after the
 * landmark and before the near houses, so these cover its foot.
 */
namespace Art.Interface;

/// <summary>What stands behind the pages: a district's sky with rays, a low sun and a skyline.</summary>
static class Backdrop
{
    readonly record struct District(Hue Sky, Hue Light, Hue Sun, Hue Far, Hue Near);

    /// <param name="between">Paints what stands before the sun and behind the nearest houses, whose colour it is told.</param>
    internal static void Paint(Kit kit, Box r, string name, bool town, Action<Hue>? between = null)
    {
        using var frame = Paths.Rect(r.X, r.Y, r.W, r.H);
        // The frame matters because parts reach past r: the houses begin 20 to its left, and the
        // ground before them is a whole r.H high.
        kit.In(frame, () => PaintAll(kit, r, name, town, between));
    }

    static void PaintAll(Kit kit, Box r, string name, bool town, Action<Hue>? between)
    {
        var theme = Streets.Theme.Get(name);
        var page = theme.Page;
        // The theme's page lists its colours by position, so their order must stay as here; fewer
        // than five fail.
        var d = new District(page[0], page[1], page[2], page[3], page[4]);
        var k = r.H / 1080;
        // With r.Y = 0 and a height of 1080 the horizon lies at 820.8 and the sun's middle at
        // 620.8. Its radius of 320 reaches down to 940.8, so in a town the houses hide its foot.
        float horizon = r.Y + r.H * .76f, sun = horizon - 200 * k;
        kit.Fill(r, d.Sky);
        kit.Rays(r.CX, sun, r.W + r.H, 24, d.Light.Mix(d.Sun, .18f), 4);
        using (var halo = Paths.Oval(r.CX, sun, 430 * k)) kit.Fill(halo, d.Light.Mix(d.Sun, .35f));
        using (var disc = Paths.Oval(r.CX, sun, 320 * k))
        using (var bite = Paths.Oval(r.CX + 200 * k, sun - 110 * k, 250 * k))
        using (var crescent = disc.Op(bite, SKPathOp.Difference))
            kit.Fill(theme.Sun == "moon" ? crescent : disc, d.Sun.Mix(d.Light, .25f));
        kit.Halftone(new(r.X, r.Y, r.W, r.H * .48f), d.Sky.Deep(.2f).Fade(.38f), 26 * k, up: true);
        if (!town) return;
        Town(kit, r, horizon, 150 * k, d.Far, 7, d.Sun.Fade(.3f));
        // Up to a width of 1.2 heights the landmark stands in the middle. At 1920 x 1080 it moves
        // (1920 - 1296) * 1.1 = 686 to the right.
        Landmark(kit, r.CX + MathF.Max(0, r.W - r.H * 1.2f) * 1.1f, horizon + 90 * k, k, theme.PageLandmark, d);
        between?.Invoke(d.Near);
        Town(kit, r, horizon + 90 * k, theme.PageHouses * k, d.Near, 3, d.Sun.Fade(.65f));
        // Begins 5 units above the foot of the near houses, so no gap shows between them and the
        // ground.
        kit.Fill(new Box(r.X, horizon + 85 * k, r.W, r.H), d.Near);
        kit.Halftone(new(r.X, horizon + 60 * k, r.W, r.Bottom - horizon), d.Near.Mix(d.Far, .35f), 26 * k);
    }

    /// <summary>One large shape, so that a district is known without its colour: before the sun, on wide pages beside what stands in the middle.</summary>
    static void Landmark(Kit kit, float x, float foot, float k, IEnumerable<(string Tone, SKPath Shape)> shapes, District d)
    {
        foreach (var (tone, shape) in shapes)
        {
            using var placed = shape.Moved(x, foot, k);
            kit.Fill(placed, tone switch
            {
                "near" => d.Near,
                "far" => d.Far,
                "sun" => d.Sun,
                "roof" => d.Far.Deep(.15f),
                "trim" => d.Near.Mix(d.Far, .55f),
                "edge" => d.Sun.Mix(d.Sky, .45f),                                   // lit by the sun
                _ => throw new FormatException($"a landmark has no \"{tone}\""),
            });
        }
    }

    static void Town(Kit kit, Box r, float foot, float tall, Hue colour, int seed, Hue light)
    {
        // The fixed seed gives the same skyline at each painting. Each throw depends on those
        // before it, so one more or one less changes all houses that follow.
        var dice = new Random(seed);
        var k = tall / 150;
        using var houses = new SKPathBuilder();
        using var windows = new SKPathBuilder();
        for (var x = r.X - 20; x < r.Right + 20;)
        {
            float wide = (70 + dice.Next(90)) * k, high = tall * (.5f + dice.NextSingle() * 1.1f), top = foot - high;
            houses.AddRect(new(x, top, x + wide, foot + 20), SKPathDirection.Clockwise);
            if (dice.Next(3) == 0) houses.AddRect(new(x + wide * .4f, top - 44 * k, x + wide * .4f + 8 * k, top), SKPathDirection.Clockwise);
            if (dice.Next(3) == 0) houses.AddRect(new(x + wide * .2f, top - 18 * k, x + wide * .7f, top), SKPathDirection.Clockwise);
            for (var wy = top + 18 * k; wy < foot - 20 * k; wy += 30 * k)
                for (var wx = x + 14 * k; wx < x + wide - 20 * k; wx += 24 * k)
                    if (dice.Next(3) == 0) windows.AddRect(new(wx, wy, wx + 11 * k, wy + 16 * k), SKPathDirection.Clockwise);
            // Neighbours overlap by 1 to 5 pixels. With a width of 4 and an overlap of 5, x would
            // go back by 1 and the loop might not end; half the width keeps it going forward.
            x += MathF.Max(wide / 2, wide - dice.Next(1, 6));          // in a small picture the overlap would lead back
        }
        using var town = houses.Detach();
        kit.Fill(town, colour);
        using var lit = windows.Detach();
        kit.Fill(lit, light);
    }
}
