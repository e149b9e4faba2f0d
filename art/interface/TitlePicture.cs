namespace Art.Interface;

/// <summary>What the game opens with: the heroes before the low sun, and what waits for them on the roofs.</summary>
static class TitlePicture
{
    const float HeroHigh = 700, HeroWide = 760, Apart = 330;        // of a picture 1080 high
    const float RoofLine = 856;

    /// <summary>The roof that all four look over, so that no gap between two houses shows one of them down to his belt.</summary>
    static readonly Box roof = new(225, 722, 1480, 200);

    /// <summary>Where the two stand, and how large.</summary>
    static readonly (string Who, float X, float Foot, float Tall)[] zombies = [("ZombieDidaDaZez", 150, 800, 290), ("ZombieOrvik", 1830, 810, 270)];

    internal static void Paint(SKCanvas canvas, Faces faces, Box r, string district, string[] heroes)
    {
        Backdrop.Paint(new Kit(canvas), r, district, true, near =>
        {
            var k = r.H / 1080;
            foreach (var (who, x, foot, tall) in zombies) faces.Silhouette(canvas, who, new(r.CX + (x - 960) * k - tall * k / 2, r.Y + (foot - tall) * k, tall * k, tall * k), near, 0xFFF3A0);
            // All look to the right: whoever stands behind loses some of his hair, nobody his face.
            var middle = (heroes.Length - 1) / 2f;
            for (var i = heroes.Length - 1; i >= 0; i--)
            {
                var aside = MathF.Abs(i - middle) > 1 ? .9f : 1;
                faces.Bust(canvas, heroes[i], new(r.CX + ((i - middle) * Apart - HeroWide / 2) * k, r.Y + (RoofLine - HeroHigh * aside) * k, HeroWide * k, HeroHigh * aside * k));
            }
            new Kit(canvas).Fill(new Box(r.CX + (roof.X - 960) * k, r.Y + roof.Y * k, roof.W * k, roof.H * k), near);
        });
    }

    /// <summary>The same in the size of a fingertip: one hero before the sun, for the window's corner and the list of programs.</summary>
    internal static void Emblem(SKCanvas canvas, Faces faces, Box r)
    {
        var kit = new Kit(canvas);
        using var tile = Kit.Quad(r.Pad(r.W * .04f), r.W * .2f);
        kit.Fill(tile, Palette.Ink);
        using var sky = Kit.Quad(r.Pad(r.W * .08f), r.W * .16f);
        kit.Fill(sky, Palette.Get("red"));
        kit.In(sky, () =>
        {
            using var sun = Paths.Oval(r.CX, r.Y + r.H * .52f, r.W * .37f);
            kit.Fill(sun, Palette.Get("yellow"));
        });
        faces.Head(canvas, "Vodi", r.Pad(r.W * .07f));
    }
}
