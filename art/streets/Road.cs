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
        void Wrap(Action<float> a)
        {
            a(0);
            a(-w);
            a(w);
        }
        for (var k = 0; k < 12; k++)
        {   // broad calm patches
            float x = R.Between(0, w), z = R.Between(.2f, KerbZ - .3f), rx = R.Between(1.2f, 3), rz = R.Between(.15f, .5f);
            var up = R.Maybe(.5f);
            Wrap(o => i.Fill(Oval(x + o, z, rx, rz), (up ? road.Light(.06f) : road.Dark(.045f))));
        }
        var paving = Paving.All[t.Ground];
        paving.Road(i, w);
        i.Fill(Rect(0, KerbZ - .16f, w, .16f), road.Dark(.2f));
        i.Fill(Rect(0, KerbZ, w, z1 - KerbZ), pave);
        i.Fill(Rect(0, KerbZ, w, .26f), t.Kerb);
        i.Line(joint, .03f, 0, KerbZ + .28f, w, KerbZ + .28f);
        for (float x = 0; x < w; x += 1.5f)
            i.Line(t.Kerb.Times(t.Shade).Mix(t.Kerb, .4f), .035f, x, KerbZ, x, KerbZ + .26f);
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
        paving.Gutter?.Invoke(i, w);
        for (float x = 0; x < w; x += 3)
            i.Line(road.Dark(.36f), .05f, x, Near, x, -.62f);
        i.Gradient(Rect(0, Near, w, 2.4f), -.6f, -1.9f, (0, t.Line.Fade(0)), (1, t.Line.Fade(.5f)));
    }

    /// <summary>What lies or is painted on the road: width, depth, painter with the origin in the middle.</summary>
    public static readonly Dictionary<string, (float Width, float Depth, Action<StreetInk> Draw)> Marks = new()
    {
        ["manhole"] = (1.1f, 1.1f, i =>
        {
            var r = i.Theme.Road;
            i.Fill(Oval(0, 0, .5f, .5f), r.Dark(.24f));
            i.Fill(Oval(0, .02f, .43f, .43f), r.Dark(.1f));
            for (var k = -2; k < 3; k++)
                i.Line(r.Dark(.22f), .05f, -.3f, k * .14f, .3f, k * .14f);
        }
        ),
        ["patch"] = (2.6f, 1.4f, i => i.Fill(Poly(-1.2f, -.6f, 1.1f, -.55f, 1.2f, .5f, -1.1f, .6f), i.Theme.Road.Dark(.09f))),
        ["crack"] = (2.4f, 1.4f, i => i.Line(i.Theme.Road.Dark(.2f), .05f, -1.1f, -.3f, -.6f, 0, -.3f, -.1f, .1f, .3f, .5f, .2f, 1.1f, .5f)),
        ["stain"] = (2, 1.2f, i =>
        {
            i.Fill(Oval(0, 0, .8f, .4f), i.Theme.Road.Dark(.1f));
            i.Fill(Oval(.6f, .25f, .3f, .18f), i.Theme.Road.Dark(.1f));
        }
        ),
        ["leaves"] = (2.4f, 1.6f, i =>
        {
            for (var k = 0; k < 12; k++)
                i.At(i.Chance.Between(-1.1f, 1.1f), i.Chance.Between(-.7f, .7f), () => i.Fill(Svg("M-.12 0 Q0 .1 .12 0 Q0 -.1 -.12 0 Z"), i.Theme.Road.Mix(i.Theme.Leaf, .55f)), 1, i.Chance.Between(0, 180));
        }
        ),
        ["crossing"] = (3.2f, 3.6f, i =>
        {
            for (var k = 0; k < 5; k++)
                i.Fill(Rect(-1.5f + k * .66f, -1.7f, .36f, 3.4f, .04f), i.Theme.Road.Light(.2f));
        }
        ),
        ["slow"] = (3, 2.2f, i => i.Text("慢慢來", 0, 0, .95f, i.Theme.Road.Light(.22f), fat: .05f)),
    };
}
