namespace Art.Interface;

/// <summary>What stands behind the pages: a district's sky with rays, a low sun and a skyline.</summary>
static class Backdrop
{
    readonly record struct District(Hue Sky, Hue Light, Hue Sun, Hue Far, Hue Near);

    /// <param name="between">Paints what stands before the sun and behind the nearest houses, whose colour it is told.</param>
    internal static void Paint(Kit kit, Box r, string name, bool town, Action<Hue>? between = null)
    {
        using var frame = Paths.Rect(r.X, r.Y, r.W, r.H);
        kit.In(frame, () => PaintAll(kit, r, name, town, between));
    }

    static void PaintAll(Kit kit, Box r, string name, bool town, Action<Hue>? between)
    {
        var page = Streets.Theme.Get(name).Page;
        var d = new District(page[0], page[1], page[2], page[3], page[4]);
        var k = r.H / 1080;
        float horizon = r.Y + r.H * .76f, sun = horizon - 200 * k;
        kit.Fill(r, d.Sky);
        kit.Rays(r.CX, sun, r.W + r.H, 24, d.Light.Mix(d.Sun, .18f), 4);
        using (var halo = Paths.Oval(r.CX, sun, 430 * k)) kit.Fill(halo, d.Light.Mix(d.Sun, .35f));
        using (var disc = Paths.Oval(r.CX, sun, 320 * k)) kit.Fill(disc, d.Sun.Mix(d.Light, .25f));
        if (name == "night")
        {
            using var bite = Paths.Oval(r.CX + 200 * k, sun - 110 * k, 250 * k);
            kit.Fill(bite, d.Light.Mix(d.Sun, .35f));
        }
        kit.Halftone(new(r.X, r.Y, r.W, r.H * .48f), d.Sky.Deep(.2f).Fade(.38f), 26 * k, up: true);
        if (!town) return;
        Town(kit, r, horizon, 150 * k, d.Far, 7, d.Sun.Fade(.3f));
        Landmark(kit, r.CX + MathF.Max(0, r.W - r.H * 1.2f) * 1.1f, horizon + 90 * k, k, name, d);
        between?.Invoke(d.Near);
        Town(kit, r, horizon + 90 * k, name == "green" ? 90 * k : 150 * k, d.Near, 3, d.Sun.Fade(.65f));
        kit.Fill(new Box(r.X, horizon + 85 * k, r.W, r.H), d.Near);
        kit.Halftone(new(r.X, horizon + 60 * k, r.W, r.Bottom - horizon), d.Near.Mix(d.Far, .35f), 26 * k);
    }

    /// <summary>One large shape, so that a district is known without its colour: before the sun, on wide pages beside what stands in the middle.</summary>
    static void Landmark(Kit kit, float x, float foot, float k, string name, District d)
    {
        void Shape(Hue colour, params float[] points)
        {
            using var path = new SKPathBuilder();
            path.MoveTo(x + points[0] * k, foot + points[1] * k);
            for (var i = 2; i < points.Length; i += 2) path.LineTo(x + points[i] * k, foot + points[i + 1] * k);
            path.Close();
            using var shape = path.Detach();
            kit.Fill(shape, colour);
        }
        void Disc(Hue colour, float cx, float cy, float radius)
        {
            using var disc = Paths.Oval(x + cx * k, foot + cy * k, radius * k);
            kit.Fill(disc, colour);
        }
        switch (name)
        {
            case "night":                                                           // the tower with its lamp
                Shape(d.Near, -150, 0, -105, -430, -75, -430, -30, 0);
                Shape(d.Near, -150, -430, -130, -490, -50, -490, -30, -430);
                Shape(d.Near, -96, -490, -90, -640, -84, -490);
                Disc(d.Sun, -90, -640, 20);
                break;
            case "redroof":                                                         // a pagoda
                for (var i = 0; i < 4; i++)
                {
                    float y = -150 * i, w = 250 - 48 * i;
                    Shape(d.Near, -w * .6f, y, -w * .6f, y - 110, w * .6f, y - 110, w * .6f, y);
                    Shape(d.Far.Deep(.15f), -w - 50, y - 130, -w, y - 105, w, y - 105, w + 50, y - 130, w * .55f, y - 165, -w * .55f, y - 165);
                }
                Shape(d.Near, -12, -600, 0, -740, 12, -600);
                break;
            case "green":                                                           // trees higher than the houses
                foreach (var (at, tall) in new[] { (-330f, 360f), (20f, 540f), (350f, 300f) })
                {
                    Shape(d.Near, at - 24, 0, at - 14, -tall, at + 14, -tall, at + 24, 0);
                    Disc(d.Near, at - 75, -tall + 20, 95);
                    Disc(d.Near, at + 75, -tall + 20, 95);
                    Disc(d.Near, at, -tall - 70, 110);
                }
                break;
            case "hell":                                                            // a mountain that spits
                Shape(d.Near, -520, 0, -110, -470, -50, -440, 0, -475, 60, -440, 110, -470, 520, 0);
                Shape(d.Sun, -104, -466, -50, -436, 0, -471, 60, -436, 104, -466, 150, -330, 96, -370, 70, -200, 24, -360, -30, -270, -60, -370, -130, -340);
                foreach (var (cx, cy, size) in new[] { (-150f, -590f, 28f), (-40f, -680f, 38f), (90f, -610f, 24f), (190f, -690f, 18f) }) Disc(d.Near, cx, cy, size);
                break;
            default:                                                                // the water tower on its legs, lit by the sun at its left
                var (rim, hoop) = (d.Sun.Mix(d.Sky, .45f), d.Near.Mix(d.Far, .55f));
                foreach (var side in new[] { -1, 1 }) Shape(d.Near, side * 100, 0, side * 70, -250, side * 54, -250, side * 80, 0);
                Shape(d.Near, -86, -100, 86, -190, 86, -176, -86, -86);
                Shape(d.Near, -86, -190, 86, -100, 86, -86, -86, -176);
                Shape(d.Near, -94, -240, -94, -372, 94, -372, 94, -240);
                Shape(d.Near, -114, -368, 0, -452, 114, -368);
                Shape(d.Near, -5, -440, 0, -490, 5, -440);
                foreach (var y in new[] { -262f, -306, -350 }) Shape(hoop, -94, y, 94, y, 94, y - 7, -94, y - 7);
                Shape(rim, -94, -240, -94, -368, -86, -368, -86, -240);
                Shape(rim, -114, -368, 0, -452, 0, -442, -92, -374);
                Shape(rim, -100, 0, -70, -240, -65, -240, -93, 0);
                foreach (var rail in new[] { 44f, 66 }) Shape(hoop, rail, 0, rail, -372, rail + 5, -372, rail + 5, 0);
                for (var y = -16f; y > -370; y -= 22) Shape(hoop, 44, y, 70, y, 70, y - 5, 44, y - 5);
                break;
        }
    }

    static void Town(Kit kit, Box r, float foot, float tall, Hue colour, int seed, Hue light)
    {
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
            x += wide - dice.Next(1, 6);
        }
        using var town = houses.Detach();
        kit.Fill(town, colour);
        using var lit = windows.Detach();
        kit.Fill(lit, light);
    }
}
