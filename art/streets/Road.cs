/*
 * Ground paints one tile from back to front in the order of covering: road, patches, paving, then
 * kerb and pavement, joints, and last the shadows and the near gutter. Chance comes from the ink,
 * so adding or moving a random draw changes whatever is drawn after it.
 */
using Theatre.Streets;
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>The ground from the near gutter to the house fronts.</summary>
public static class Road
{
    public const float Near = -3;
    const float KerbZ = StreetLayout.Kerb;

    /// <summary>A tile that repeats along the street; y is the depth, from <see cref="Near"/> to the house fronts.</summary>
    public static void Ground(StreetInk i, float w, float z1)
    {
        var t = i.Theme;
        var R = i.Chance;
        Hue road = t.Road, pave = t.Pave, joint = pave.Times(t.Shade).Mix(pave, .55f);
        i.Fill(Rect(0, Near, w, z1 - Near), road);
        // Paints a shape three times so that the tile's edges match: with w = 12, an oval from 9
        // to 13 also appears from -3 to 1 and fills the first metre.
        void Wrap(Action<float> a)
        {
            a(0);
            a(-w);
            a(w);
        }
        for (var k = 0; k < 12; k++)
        {   // broad calm patches
            // Drawn before Wrap, since all three copies need the same numbers.
            float x = R.Between(0, w), z = R.Between(.2f, KerbZ - .3f), rx = R.Between(1.2f, 3), rz = R.Between(.15f, .5f);
            var up = R.Maybe(.5f);
            Wrap(o => i.Fill(Oval(x + o, z, rx, rz), (up ? road.Light(.06f) : road.Dark(.045f))));
        }
        var paving = Paving.All[t.Ground];
        // Comes before the pavement, which covers whatever spills past the kerb.
        paving.Road(i, w);
        i.Fill(Rect(0, KerbZ - .16f, w, .16f), road.Dark(.2f));
        i.Fill(Rect(0, KerbZ, w, z1 - KerbZ), pave);
        i.Fill(Rect(0, KerbZ, w, .26f), t.Kerb);
        i.Line(joint, .03f, 0, KerbZ + .28f, w, KerbZ + .28f);
        for (float x = 0; x < w; x += 1.5f)
            i.Line(t.Kerb.Times(t.Shade).Mix(t.Kerb, .4f), .035f, x, KerbZ, x, KerbZ + .26f);
        // A fifth of the slabs, on average, differ in shade. They precede the joints, which would
        // otherwise be painted over.
        for (float x = 0; x < w; x += 1.5f)
            for (var z = KerbZ + .28f; z < z1; z += 1)
                if (R.Maybe(.2f))
                    i.Fill(Rect(x, z, 1.5f, 1), R.Maybe(.5f) ? pave.Light(.07f) : pave.Dark(.035f));
        for (float x = 0; x < w; x += 1.5f)
            i.Line(joint, .04f, x, KerbZ + .28f, x, z1);
        for (var z = KerbZ + 1.28f; z < z1; z += 1)
            i.Line(joint, .04f, 0, z, w, z);
        i.Gradient(Rect(0, z1 - 1.1f, w, 1.1f), z1, z1 - 1.1f, (0, t.Line.Fade(.38f)), (1, t.Line.Fade(0)));      // shade at the foot of the houses
        // near side of the road, where nobody walks
        i.Fill(Rect(0, Near, w, -Near - .45f), road.Dark(.3f));
        i.Fill(Rect(0, -.6f, w, .2f), t.Kerb.Mix(road, .45f).Dark(.08f));
        i.Fill(Rect(0, -.4f, w, .1f), road.Dark(.22f));
        // Not every paving has a gutter of its own; null adds nothing.
        paving.Gutter?.Invoke(i, w);
        for (float x = 0; x < w; x += 3)
            i.Line(road.Dark(.36f), .05f, x, Near, x, -.62f);
        i.Gradient(Rect(0, Near, w, 2.4f), -.6f, -1.9f, (0, t.Line.Fade(0)), (1, t.Line.Fade(.5f)));
    }
}
