/*
 * Draws one repeating tile of road for each kind of paving, looked up by name in a fixed table. An
 * entry holds a painter for the road, from y 0 to the kerb, and may hold another for the strip
 * below y 0, which here only lava has. Painters get the ink and the tile's width, and derive or
 * mix their colours with the road colour of the ink's theme.
 */
using Art.Streets;
using Theatre.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>
/// What the road is made of, by the words of a district. Its tile is w wide and repeats; y is the depth, from 0 to
/// <see cref="Kerb"/>.
/// </summary>
/// <param name="Gutter">What flows between the road and the near pavement.</param>
public sealed record Paving(Action<StreetInk, float> Road, Action<StreetInk, float>? Gutter = null)
{
    const float Kerb = StreetLayout.Kerb;

    public static readonly IReadOnlyDictionary<string, Paving> All = new Dictionary<string, Paving>
    {
        ["asphalt"] = new((i, w) =>
        {
            for (float x = 1; x < w; x += 4) i.Fill(Rect(x, 2.05f, 1.9f, .13f, .05f), i.Theme.Road.Light(.20f));
            i.Fill(Rect(0, Kerb - .5f, w, .08f), i.Theme.Road.Light(.14f));
        }),
        ["slabs"] = new((i, w) =>
        {
            var joint = i.Theme.Road.Times(i.Theme.Shade).Mix(i.Theme.Road, .6f);
            for (var r = 0; r < 4; r++)
            {
                var z = r * Kerb / 4;
                i.Line(joint, .05f, 0, z, w, z);
                // Odd rows start 1.2 in, half a slab, so the joints are staggered; they keep their
                // rhythm across the seam where w is a multiple of 2.4.
                for (var x = r % 2 * 1.2f; x < w; x += 2.4f) i.Line(joint, .05f, x, z, x, z + Kerb / 4);
            }
        }),
        ["pavers"] = new((i, w) =>
        {
            var grass = i.Theme.Road.Mix(i.Theme.Leaf, .35f);
            for (float x = 0; x < w; x += 3) i.Line(grass, .07f, x, 0, x, Kerb);
            i.Line(grass, .07f, 0, Kerb / 2, w, Kerb / 2);
        }),
        ["lava"] = new((i, w) =>
        {
            for (var k = 0; k < 7; k++)
            {
                var crack = new List<float>();
                // Six points make five steps of at most .7, so a crack that starts by w - 4 ends
                // by w - .5, short of the tile's seam.
                float x = i.Chance.Between(1, w - 4), z = i.Chance.Between(.3f, Kerb - .4f);
                for (var q = 0; q < 6; q++)
                {
                    crack.AddRange([x, z]);
                    x += i.Chance.Between(.2f, .7f);
                    z = Math.Clamp(z + i.Chance.Between(-.4f, .4f), .1f, Kerb - .2f);
                }
                i.Line(i.Theme.Road.Dark(.3f), .15f, [.. crack]);
                i.Lit = true;
                i.Line(((Hue)0xD0502A).Mix(i.Theme.Road, .25f), .055f, [.. crack]);
                i.Lit = false;
            }
        }, (i, w) =>
        {
            i.Lit = true;
            i.Fill(Rect(0, -.62f, w, .3f), ((Hue)0xA83C20).Mix(i.Theme.Road, .3f));
            for (float x = 0; x < w; x += 1.2f) i.Fill(Rect(x + i.Chance.Between(0, .3f), -.54f, i.Chance.Between(.4f, .8f), .08f, .04f), ((Hue)0xE0702E).Mix(i.Theme.Road, .25f));
            i.Lit = false;
        }),
    };
}
