using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>
/// The shop on the ground floor, by the words of a district. It stands between <see cref="Side"/> and w - Side, from 0 to
/// 2.2 m, on a wall that is painted already. Fighters stand before it, so it is calm.
/// </summary>
/// <param name="Shines">By night its light falls on the road.</param>
/// <param name="Closed">Nobody sells anything here: a shop of which a mission speaks looks otherwise.</param>
public sealed record ShopFront(ShopFront.Drawing Draw, bool Shines = false, bool Closed = false)
{
    public delegate void Drawing(StreetInk i, float w, Hue wall, Hue accent);

    public const float Height = 2.55f;
    const float Side = .35f;

    public static readonly IReadOnlyDictionary<string, ShopFront> All = new Dictionary<string, ShopFront>
    {
        ["glass"] = new(Glass, Shines: true),
        ["counter"] = new((i, w, wall, accent) => Panes(i, w, wall, _ =>
        {
            var r = w - Side;
            i.Fill(Rect(Side, .35f, r - Side, .62f), accent.Mix(wall, .68f));
            for (var x = Side + .3f; x < r - .2f; x += .62f) i.Fill(Rect(x - .14f, .97f, .28f, .2f, .05f), wall.Dark(.25f));
            for (var x = Side + .5f; x < r; x += .9f)
            {
                i.Line(wall.Dark(.35f), .06f, x, 0, x, .5f);
                i.Fill(Rect(x - .2f, .5f, .4f, .08f, .04f), wall.Dark(.35f));
            }
        }), Shines: true),
        ["curtain"] = new((i, w, wall, accent) =>
        {
            Glass(i, w, wall, accent);
            var n = (int)((w - Side - Side) / .62f);
            var s = (w - Side - Side) / n;
            var cloth = accent.Mix(wall, .5f);
            for (var k = 0; k < n; k++)
            {
                i.Fill(Rect(Side + k * s + .02f, 1.45f, s - .04f, .85f, .05f), cloth);
                i.Text("歡迎才怪光臨"[k % 6].ToString(), Side + (k + .5f) * s, 1.85f, .36f, cloth.Light(.35f));
            }
        }),
        ["shutter"] = new((i, w, wall, accent) =>
        {
            var r = w - Side;
            i.Fill(Rect(Side, 0, r - Side, 2.2f), wall.Light(.14f));
            for (var y = .14f; y < 2.2f; y += .17f) i.Line(wall.Dark(.08f), .03f, Side, y, r, y);
            i.Text(i.Chance.Pick<string>(["禁止停車", "今日公休", "房東別來", "吉屋出租"]), w / 2, 1.35f, .48f, accent.Mix(wall, .6f), maxWidth: r - Side - .6f, bounce: 1);
        }, Closed: true),
        ["door"] = new((i, w, wall, accent) =>
        {
            const float Door = 1.15f;
            i.Fill(Rect(Side, 0, Door, 2.1f), wall.Dark(.3f));
            i.Fill(Rect(Side + .12f, .15f, Door - .24f, 1.8f), wall.Light(.06f));
            Goods(i, Side + Door + .25f, w - Side, wall);
        }),
    };

    /// <summary>The whole picture: the wall, the shop, and the shade under the ceiling.</summary>
    public void Paint(StreetInk i, float w, Hue accent)
    {
        var wall = i.Theme.Wood.Mix(i.Theme.Glass, .5f);
        i.Fill(Rect(0, 0, w, Height), wall.Dark(.1f));
        i.Fill(Rect(0, 0, w, .4f), wall.Dark(.25f));
        Draw(i, w, wall, accent);
        i.Gradient(Rect(0, Height - .8f, w, .8f), Height, Height - .8f, (0, i.Theme.Line.Fade(.55f)), (1, i.Theme.Line.Fade(0)));
    }

    static void Glass(StreetInk i, float w, Hue wall, Hue accent) => Panes(i, w, wall, glow => Goods(i, Side, w - Side, glow.Times(i.Theme.Ambient)));

    /// <summary>Two panes, lit in the dark.</summary>
    /// <param name="inside">What can be seen through them; it is told the colour of their light.</param>
    static void Panes(StreetInk i, float w, Hue wall, Action<Hue> inside)
    {
        var (t, r) = (i.Theme, w - Side);
        var glow = t.Neon > 0 ? t.Glow.Mix(0x3A3468, .62f) : t.LitWindows > 0 ? t.Glow.Mix(wall, .62f) : wall.Light(.2f);
        i.Lit = t.Neon > 0;
        i.Fill(Rect(Side, .35f, r - Side, 1.85f, .05f), glow);
        i.Fill(Rect(Side, .35f, r - Side, .7f), glow.Dark(.16f));
        i.Lit = false;
        inside(glow);
        i.Line(wall.Dark(.3f), .07f, Side, .35f, Side, 2.2f, r, 2.2f, r, .35f, Side, .35f);
        i.Line(wall.Dark(.3f), .05f, w / 2, .35f, w / 2, 2.2f);
    }

    /// <summary>Two shelves with whatever is sold here.</summary>
    public static void Goods(StreetInk i, float l, float r, Hue back)
    {
        for (var s = 0; s < 2; s++)
        {
            var y = .5f + s * .8f;
            i.Line(back.Dark(.3f), .05f, l, y, r, y);
            for (var x = l + .15f; x < r - .2f; x += i.Chance.Between(.2f, .4f))
                i.Fill(Rect(x, y + .03f, i.Chance.Between(.12f, .22f), i.Chance.Between(.2f, .5f), .05f), i.Chance.Pick(i.Theme.Accents).Mix(back, .78f).Dark(.1f));
        }
    }
}
