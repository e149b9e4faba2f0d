/*
 * Turns a prop's name, with an optional state such as broken or open, into a picture fitted to a
 * rectangle. Paint checks the name with PropPictures, sets the canvas to metres with y up, and
 * hands a fresh StreetInk to the painter from its table, or to Things when the table has none.
 * Painters work back to front, since later shapes cover earlier ones, so the order of their calls
 * is part of the picture. They compare the state by exact lower-case words, and a word they do not
 * know falls through to one of their usual looks.
 */
using Theatre.Streets;
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>Paints what <see cref="PropPictures"/> names. The origin is the middle of the foot, in metres, y up.</summary>
public static class PropPainters
{
    static readonly Hue Soot = 0x3A2C3C, Steel = 0xA9B4C6, Gold = 0xFFC430;

    /// <summary>Props stand out: they have the light and the outline of figures, in every district.</summary>
    static readonly Theme Light = Theme.Get("sunset") with { Line = Palette.Ink, Ambient = Hue.White, Shade = 0xB49AC4, LampPool = 0 };

    /// <summary>
    /// Keys ignore case, but the state handed on as the second argument does not. A painter without
    /// states sits in a lambda that drops the word. A prop that PropPictures knows needs an entry
    /// here or in Things.All, or Paint has nothing to draw it with.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<StreetInk, string>> All = new Dictionary<string, Action<StreetInk, string>>(StringComparer.OrdinalIgnoreCase)
    {
        ["gift_box"] = GiftBox,
        ["treasure_box"] = TreasureBox,
        ["gas_tank"] = GasTank,
        ["tomb"] = Tomb,
        ["obstacle"] = Obstacle,
        ["police_car"] = PoliceCar,
        ["energy_tower"] = EnergyTower,
        ["saucer"] = (i, _) => Saucer(i),
        ["note"] = (i, _) => Note(i),
        ["giant_foot"] = (i, _) => GiantFoot(i),
        ["saw_blade"] = (i, _) => SawBlade(i),
        ["lavatory"] = (i, _) => Lavatory(i),
        ["sandbag"] = (i, _) => Sandbag(i),
        ["football"] = (i, _) => Football(i),
        ["traffic_light"] = TrafficLight,
        ["cash"] = (i, _) => Cash(i),
        ["beef"] = (i, _) => Beef(i),
        ["pork"] = (i, _) => Pork(i),
        ["donut"] = (i, _) => Donut(i),
        ["cake"] = (i, _) => Cake(i),
        ["ammo_clip"] = (i, _) => AmmoClip(i),
        ["ammo_pouch"] = (i, _) => AmmoPouch(i),
        ["money"] = (i, _) => Money(i),
        ["milk"] = (i, _) => Milk(i),
        ["iron"] = (i, _) => Iron(i),
        ["sugar"] = (i, _) => Sugar(i),
        ["bomb"] = (i, _) => Bomb(i),
        ["radiation"] = (i, _) => Radiation(i),
        ["grenade"] = (i, _) => Grenade(i),
        ["zombie_ball"] = (i, _) => ZombieBall(i),
        ["position_mark"] = (i, _) => PositionMark(i),
    };

    /// <summary>Fills a rectangle with the picture of a name as "Props/gas_tank/broken", as large as it fits. False: there is no such prop.</summary>
    public static bool Paint(SKCanvas canvas, string name, SKRect area)
    {
        // An unknown name ends here, before the canvas is touched. The rest leans on Find: a name
        // it accepts must have a second word, which is read below without a check.
        if (PropPictures.Find(name) is not { } sprite) return false;
        var words = name.Split('/');
        // The smaller ratio keeps the whole picture inside: a prop of 2 by 4 metres in an area of
        // 100 by 100 gets min(50, 25) = 25, so it is 50 wide and 100 high.
        var scale = MathF.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
        canvas.Save();
        canvas.Translate(area.MidX, area.Bottom);
        // A point passes these steps from last to first: it is shifted by Foot in metres, then
        // scaled and flipped so that y goes up, then moved to the middle of the area's lower edge.
        // Shifting by Foot before the scale would count it in canvas units instead. No clip is
        // set, so a painter has to stay within its prop's size.
        canvas.Scale(scale, -scale);
        canvas.Translate(0, PropPictures.Foot);
        // Each call gets its own Chance with the same start, so a picture does not depend on what
        // was painted before it.
        var ink = new StreetInk(canvas, Light, new Chance(3)) { Width = .05f };
        // A missing third word becomes "", which painters take as the ordinary state. On the way
        // to Things the state is dropped, and the name is put in lower case because that table is
        // asked with lower-case keys.
        if (All.TryGetValue(words[1], out var paint)) paint(ink, words.ElementAtOrDefault(2) ?? "");
        else Things.All[words[1].ToLowerInvariant()].Draw(ink);
        canvas.Restore();
        return true;
    }

    /// <summary>
    /// The open box starts with the light, so that the body hides its lower end, and ends with the
    /// lid leaning beside it at .7 of its size. Other states get the lid in place.
    /// </summary>
    static void GiftBox(StreetInk i, string state)
    {
        Hue red = 0xE8404E, ribbon = 0xFFD24A;
        if (state == "open") Shine(i, .42f, .62f, 1.3f);
        i.Box(-.46f, 0, .92f, .66f, red, .04f, .09f);
        i.Box(-.11f, 0, .22f, .66f, ribbon, 0, .04f, .8f);
        // Two dots on each side of the ribbon: k 0 and 1 are the left ones at heights .2 and .46,
        // k 2 and 3 the right ones.
        for (var k = 0; k < 4; k++) i.Fill(Oval(k < 2 ? -.3f : .3f, k % 2 == 0 ? .2f : .46f, .05f), ribbon.Light(.3f));
        if (state == "open")
        {
            i.Fill(Rect(-.41f, .56f, .82f, .1f), red.Deep(.6f));
            // The dark strip of the opening reaches the upper edge at .66, so the outline is drawn
            // again over it.
            i.Outline(Rect(-.46f, 0, .92f, .66f, .04f));
            i.At(.5f, .66f, () => Lid(i, red, ribbon), .7f, -42);
            return;
        }
        // The lid sits at .62 and the body ends at .66; the overlap of .04 leaves no gap between
        // them.
        i.At(0, .62f, () => Lid(i, red, ribbon));
    }

    /// <summary>Light that comes out of an open box.</summary>
    static void Shine(StreetInk i, float half, float from, float to) =>
        i.Gradient(Poly(-half, from, -half * 1.3f, to, half * 1.3f, to, half, from), from, to, (0, ((Hue)0xFFF0A0).Fade(.85f)), (1, ((Hue)0xFFF0A0).Fade(0)));

    /// <summary>A sooty or dented spot.</summary>
    static void Spot(StreetInk i, float x, float y, float size, Hue colour) => i.Fill(Blob(9, k => size * (k % 2 == 0 ? 1 : .62f)).Moved(x, y), colour);

    /// <summary>
    /// The origin is the middle of the lid's underside, which lets GiftBox set it on the box or
    /// tilt it with one call. The two loops of the bow mirror each other and meet at (0, .26),
    /// where the knot covers the join.
    /// </summary>
    static void Lid(StreetInk i, Hue red, Hue ribbon)
    {
        i.Box(-.54f, 0, 1.08f, .24f, red.Light(.12f), .05f, .07f);
        i.Box(-.12f, 0, .24f, .24f, ribbon, 0, .04f, .8f);
        i.Shape(Svg("M0 .26 C-.12 .62 -.5 .62 -.44 .38 C-.4 .24 -.16 .22 0 .26 Z"), ribbon, .05f);
        i.Shape(Svg("M0 .26 C.12 .62 .5 .62 .44 .38 C.4 .24 .16 .22 0 .26 Z"), ribbon, .05f);
        i.Ball(0, .29f, .1f, .09f, ribbon.Light(.25f), .03f);
    }

    /// <summary>
    /// Whether the lid comes before or after the chest is what tells open from shut. Open, the
    /// inside of the lid and the gold are painted first, and the front, which ends at .64, hides
    /// their lower parts. Shut, the lid comes after and starts at .6, over the front's edge.
    /// </summary>
    static void TreasureBox(StreetInk i, string state)
    {
        Hue wood = 0xB4672F, band = Gold;
        var open = state == "open";
        if (open)
        {
            Shine(i, .58f, .9f, 1.75f);
            i.Shape(Svg("M-.66 .64 L-.6 1.1 C-.5 1.3 .5 1.3 .6 1.1 L.66 .64 Z"), wood.Deep(.55f), .05f);       // the lid from inside
            foreach (var x in new[] { -.42f, .34f }) i.Box(x, .66f, .1f, .56f, band.Deep(.25f), 0, .02f, .7f);
            // The coins lie from .66 up, each .1 in half height, so the lowest reach down to .56
            // and look sunk behind the front. The later, higher ones lie on top.
            foreach (var (x, y) in new[] { (-.4f, .66f), (-.15f, .74f), (.1f, .7f), (.34f, .68f), (-.28f, .8f), (.22f, .8f), (0, .86f) }) i.Ball(x, y, .13f, .1f, Gold, .04f, .8f);
            i.Ball(.44f, .72f, .08f, .09f, 0xF0506A, .03f, .8f);
        }
        i.Shape(Poly(-.66f, 0, -.68f, .64f, .68f, .64f, .66f, 0), wood, .09f);
        foreach (var y in new[] { .2f, .42f }) i.Line(wood.Deep(.3f), .03f, -.62f, y, .62f, y);
        // The numbers are left edges: with a width of .14 the bands run from -.5 to -.36 and from
        // .36 to .5, an even pair.
        foreach (var x in new[] { -.5f, .36f }) i.Box(x, 0, .14f, .64f, band, .02f, .04f, .8f);
        if (!open)
        {
            i.Shape(Svg("M-.7 .6 C-.74 1.2 -.5 1.3 0 1.3 C.5 1.3 .74 1.2 .7 .6 Z"), wood.Light(.1f), .1f);
            i.Shape(Svg("M-.54 .62 C-.56 1.16 -.5 1.22 -.42 1.25 L-.3 1.28 C-.38 1.2 -.4 1.1 -.38 .62 Z"), band, .04f, .8f);
            i.Shape(Svg("M.54 .62 C.56 1.16 .5 1.22 .42 1.25 L.3 1.28 C.38 1.2 .4 1.1 .38 .62 Z"), band, .04f, .8f);
            // The rim from .56 to .68 covers the place where lid and front overlap.
            i.Box(-.72f, .56f, 1.44f, .12f, band.Deep(.12f), .03f, .03f, .9f);
        }
        // The lock comes last in both states, over the front and, if shut, over the rim. A dot and
        // a wedge below it make the keyhole.
        i.Ball(0, .56f, .15f, .17f, band.Light(.2f), .04f);
        i.Fill(Oval(0, .59f, .045f), Palette.Ink);
        i.Fill(Poly(-.03f, .58f, .03f, .58f, .045f, .47f, -.045f, .47f), Palette.Ink);
    }

    /// <summary>
    /// Only "broken" is a picture of its own and returns early. "dented" is the whole tank with
    /// marks added at the end, and other words give the whole tank.
    /// </summary>
    static void GasTank(StreetInk i, string state)
    {
        Hue shell = 0xF07A2E;
        if (state == "broken")
        {   // burst open, only the foot still stands
            i.Fill(Oval(0, .04f, .42f, .07f), Soot.Fade(.7f));
            i.Shape(Svg("M-.32 0 L-.34 .5 L-.46 .72 L-.2 .58 L-.12 .86 L0 .5 L.14 .74 L.2 .52 L.42 .66 L.34 .4 L.32 0 Z"), shell.Mix(Soot, .45f), .08f);
            i.Fill(Svg("M-.26 .4 L-.18 .52 L-.1 .7 L0 .44 L.13 .62 L.18 .44 L.28 .5 L.26 .34 Z"), Soot);
            i.At(.3f, .1f, () => i.Box(-.1f, 0, .2f, .12f, Steel, .03f, .03f, .8f), 1, 24);
            return;
        }
        // The handle is stroked twice, .13 wide in ink and then .05 in colour, which leaves a rim
        // of .04 on either side. It precedes the body, whose top at 1.1 then hides the lower bar.
        i.Stroke(Rect(-.22f, 1.02f, .44f, .3f, .08f), Palette.Ink, .13f);
        i.Stroke(Rect(-.22f, 1.02f, .44f, .3f, .08f), shell.Deep(.2f), .05f);
        i.Box(-.08f, 1.06f, .16f, .17f, Steel, .03f, .03f);
        i.Box(-.15f, 1.2f, .3f, .08f, 0xE23A3A, .04f, .02f, .9f);
        i.Box(-.35f, 0, .7f, 1.1f, shell, .25f, .12f);
        i.Box(-.3f, -.02f, .6f, .12f, shell.Deep(.3f), .03f, .03f);
        i.Ball(0, .56f, .25f, .25f, 0xFFF4DC, 0, .9f);
        i.Fill(Svg("M0 .39 C-.18 .4 -.18 .56 -.07 .64 C-.05 .6 -.05 .6 -.03 .58 C-.02 .66 .01 .72 .05 .76 C.06 .68 .15 .62 .15 .52 C.15 .43 .08 .39 0 .39 Z"), 0xE8402E);
        if (state != "dented") return;
        i.Fill(Oval(-.2f, .86f, .11f, .08f), i.Shadow(shell));
        // Creases go beside the two shaded dents, one near the shoulder and one near the foot;
        // they are lines over the finished tank, so its outline stays straight.
        i.Curve(Palette.Ink, .035f, "M-.3 .9 Q-.2 .78 -.1 .88 M.12 .28 Q.22 .2 .3 .3");
        i.Fill(Oval(.2f, .24f, .09f, .07f), i.Shadow(shell));
        foreach (var (x, y, r) in new[] { (.2f, 1.3f, .07f), (.31f, 1.34f, .05f) }) i.Ball(x, y, r, r, Hue.White, 0, .6f);   // it hisses
    }

    /// <summary>Occupied, by the sign on its door.</summary>
    static void Lavatory(StreetInk i)
    {
        Hue plastic = 0x3F8FC4, roof = 0xE8F2F6, plate = 0xFFF4DC;
        i.Box(-.8f, 0, 1.6f, .16f, Steel, .04f, .04f);
        i.Box(-.74f, .14f, 1.48f, 2.16f, plastic, .06f, .12f);
        i.Box(-.56f, .2f, 1.12f, 1.94f, plastic.Light(.22f), .05f, .05f);
        // Three slits of the vent, at 1.2, 1.08 and .96.
        for (var k = 0; k < 3; k++) i.Line(plastic.Deep(.5f), .05f, -.3f, 1.2f - .12f * k, .3f, 1.2f - .12f * k);
        i.Box(.3f, .9f, .14f, .2f, 0xE8404E, .03f, .03f);
        i.Box(-.86f, 2.26f, 1.72f, .2f, roof, .08f, .05f);
        i.Box(-.46f, 1.46f, .92f, .5f, plate, .05f, .04f);
        i.Text("廁所", 0, 1.58f, .32f, Palette.Ink);
        // The pipe starts at 2.44, just inside the roof that ends at 2.46, so that no gap shows.
        i.Line(Steel.Deep(.3f), .1f, .56f, 2.44f, .56f, 2.84f);
    }

    /// <summary>It has seen worse.</summary>
    static void Sandbag(StreetInk i)
    {
        Hue leather = 0xD8433C, tape = 0xFFF4DC;
        i.Box(-.4f, 0, .8f, .14f, Steel, .06f, .03f);
        // The post runs from .1 to .4, into both the foot and the bag, which begins at .32 and is
        // painted over it.
        i.Box(-.07f, .1f, .14f, .3f, Steel, .03f, .03f);
        i.Box(-.36f, .32f, .72f, 1.4f, leather, .28f, .12f);
        i.Box(-.36f, 1.3f, .72f, .14f, leather.Deep(.3f), .03f, .03f);
        // Two crosses for eyes and a mouth. As y goes up, the control point at .9 lifts the middle
        // of the mouth to .84, above its ends at .78, and the corners hang.
        i.Curve(Palette.Ink, .045f, "M-.22 1.1 L-.08 .96 M-.22 .96 L-.08 1.1 M.08 1.1 L.22 .96 M.08 .96 L.22 1.1 M-.14 .78 Q0 .9 .14 .78");
        // One strip of tape, painted twice about the same point with opposite turns, makes a
        // cross.
        i.At(.1f, .52f, () => i.Box(-.17f, -.05f, .34f, .1f, tape, .02f, .02f), 1, 35);
        i.At(.1f, .52f, () => i.Box(-.17f, -.05f, .34f, .1f, tape, .02f, .02f), 1, -35);
    }

    /// <summary>
    /// Earth is painted last in both branches because it has to cover the foot of the stone. A
    /// broken tomb has a stump and two loose pieces instead of the leaning stone.
    /// </summary>
    static void Tomb(StreetInk i, string state)
    {
        Hue stone = 0xA79CB4, earth = 0x7A5648;
        void Earth()
        {
            i.Shape(Svg("M-.72 0 C-.6 .2 -.3 .18 0 .2 C.3 .18 .6 .22 .72 0 Z"), earth, .05f);
            foreach (var (x, y) in new[] { (-.4f, .1f), (.1f, .08f), (.42f, .1f) }) i.Fill(Oval(x, y, .06f, .035f), earth.Light(.25f));
        }
        if (state == "broken")
        {
            i.Shape(Svg("M-.46 .05 L-.46 .5 L-.3 .62 L-.18 .48 L0 .7 L.12 .5 L.3 .56 L.46 .36 L.46 .05 Z"), stone, .1f);
            i.At(.5f, .12f, () => i.Shape(Poly(-.2f, 0, -.12f, .26f, .12f, .3f, .22f, .04f), stone.Light(.1f), .05f), 1, -12);
            i.At(-.54f, .1f, () => i.Shape(Poly(-.14f, 0, -.1f, .16f, .08f, .2f, .15f, .02f), stone, .04f));
            i.Fill(Oval(0, .12f, .3f, .08f), Palette.Ink.Fade(.7f));
            Earth();
            return;
        }
        // Stone, skull, words and cracks share this frame, so they lean by the same 3 degrees,
        // while the earth outside it stays level.
        i.At(0, 0, () =>
        {
            i.Shape(Svg("M-.5 .05 L-.5 1.05 C-.48 1.7 .48 1.7 .5 1.05 L.5 .05 Z"), stone, .13f);
            i.Stroke(Svg("M-.37 .2 L-.37 1.02 C-.35 1.5 .35 1.5 .37 1.02 L.37 .2"), i.Shadow(stone), .035f);
            i.At(0, 1.18f, () => i.Sign("skull"), .42f);
            i.Text("先走一步", 0, .64f, .155f, 0x3A2838, down: true, serif: true);
            // This return leaves the lambda only, not Tomb, so the earth is still heaped up
            // afterwards. Cracks belong inside the frame to lean with the stone.
            if (state != "cracked") return;
            i.Line(Palette.Ink, .05f, .5f, 1, .28f, .86f, .34f, .7f, .08f, .52f, .16f, .4f);
            i.Line(Palette.Ink, .04f, -.34f, 1.4f, -.2f, 1.26f, -.26f, 1.12f);
            i.Shape(Poly(.52f, 1.2f, .3f, 1.36f, .4f, 1.5f, .56f, 1.46f), (Hue)0xD2C4D8, .02f, .7f);
        }, 1, 3);
        Earth();
    }

    /// <summary>
    /// "broken" is a low heap and returns early; other states build the whole barricade, from tyres
    /// and crate at the back to the sign in front.
    /// </summary>
    static void Obstacle(StreetInk i, string state)
    {
        Hue wood = 0xC8945E, tyre = 0x4A3E50;
        // x and y are the middle of the plank, and it turns about that point. The nails sit .12
        // from either end: a plank of 1.5 has them at -.63 and .63.
        void Plank(float x, float y, float length, float turn) => i.At(x, y, () =>
        {
            i.Box(-length / 2, -.11f, length, .22f, wood, .02f, .05f);
            i.Line(wood.Deep(.25f), .025f, -length / 2 + .1f, .02f, length / 2 - .2f, 0);
            foreach (var end in new[] { -length / 2 + .12f, length / 2 - .12f }) i.Fill(Oval(end, 0, .03f), Palette.Ink);
        }, 1, turn);
        // x is the middle and y the underside. The five grooves run from x - .28 to x + .28 in
        // steps of .14.
        void Tyre(float x, float y)
        {
            i.Box(x - .42f, y, .84f, .28f, tyre, .13f, .06f);
            for (var k = 0; k < 5; k++) i.Line(tyre.Light(.25f), .03f, x - .28f + k * .14f, y + .08f, x - .28f + k * .14f, y + .2f);
        }
        if (state == "broken")
        {
            i.Fill(Oval(0, .06f, 1.4f, .1f), Soot.Fade(.6f));
            Tyre(-.95f, 0);
            Plank(-.2f, .2f, 1.5f, 9);
            Plank(.7f, .3f, 1.1f, -24);
            i.At(1.1f, 0, () => i.Shape(Poly(-.3f, 0, -.2f, .34f, .1f, .42f, .3f, .1f), 0xA89AB0, .06f));
            Plank(.2f, .12f, .9f, -4);
            return;
        }
        // Each stack is listed from the bottom up. A tyre is .28 high and the next lies .27
        // higher, so they overlap slightly; the small shifts in x make the stacks uneven.
        foreach (var (x, y) in new[] { (-1.05f, 0f), (-1.08f, .27f), (-1.02f, .54f), (1.05f, 0f), (1.02f, .27f) }) Tyre(x, y);
        i.Box(-.66f, 0, 1.32f, .95f, 0xA8754A, .03f, .1f);
        foreach (var y in new[] { .3f, .62f }) i.Line(((Hue)0xA8754A).Deep(.3f), .035f, -.6f, y, .6f, y);
        Plank(0, .5f, 1.5f, 34);
        // It stands on the crate, whose top is at .95 too.
        i.Box(-.5f, .95f, .9f, .62f, 0x8FA0B8, .04f, .08f);          // an old television
        i.Box(-.42f, 1.02f, .58f, .46f, 0x4A5670, .06f, .04f, .8f);
        i.Line(Palette.Ink, .04f, -.1f, 1.57f, -.3f, 1.95f);
        i.Line(Palette.Ink, .04f, -.1f, 1.57f, .12f, 1.92f);
        // The long planks come after crate and television and reach over the tyres on both sides:
        // this one spans about -1.2 to 1.5.
        Plank(.15f, .86f, 2.7f, -7);
        Plank(-.1f, .3f, 2.8f, 5);
        i.At(.1f, .62f, () =>
        {
            i.Box(-.62f, -.19f, 1.24f, .38f, 0xFFD23A, .04f, .05f);
            // The board is 1.24 wide; the limit of 1.1 keeps the words off its edges.
            i.Text("此路不通", 0, 0, .26f, Palette.Ink, maxWidth: 1.1f);
        }, 1, -3);
    }

    /// <summary>
    /// Here only an empty state means an undamaged car, which Things draws alone. Another word adds
    /// dents and broken glass, and "wreck" also changes the car's colour and tilt and adds soot and
    /// fire.
    /// </summary>
    static void PoliceCar(StreetInk i, string state)
    {
        if (state == "")
        {
            Things.All["policecar"].Draw(i);
            return;
        }
        var wreck = state == "wreck";
        // Only the car itself tilts, by 2.5 degrees as a wreck. Bonnet, cracks, spots and flames
        // are placed outside this frame, so their numbers count from the level ground in both
        // states.
        i.At(0, 0, () =>
        {
            if (!wreck) Things.All["policecar"].Draw(i);
            else Things.Car(i, 0x6A5C68, false);
        }, 1, wreck ? -2.5f : 0);
        i.Shape(Svg("M1.2 1.04 L1.42 1.34 L1.86 1.16 L1.74 .98 Z"), wreck ? 0x5A4C58 : 0xE8E6EE, .05f);                 // the bonnet stands open
        i.Curve(Palette.Ink, .04f, "M-.86 1.36 L-.66 1.22 L-.74 1.12 M-.66 1.22 L-.46 1.3 M.36 1.42 L.5 1.26 L.42 1.14 M.5 1.26 L.72 1.3");
        // Faint ink makes these read as dents; the wreck's spots below use the same helper with
        // soot, larger and denser.
        Spot(i, -1.5f, .78f, .17f, Palette.Ink.Fade(.3f));
        Spot(i, .34f, .8f, .15f, Palette.Ink.Fade(.3f));
        if (!wreck) return;
        foreach (var (x, y, r) in new[] { (-1.1f, .9f, .26f), (.4f, .98f, .3f), (1.35f, .7f, .24f) }) Spot(i, x, y, r, Soot.Fade(.55f));
        i.At(1.5f, 1.02f, () => Things.Flame(i, .2f), .62f);
        i.At(1.12f, 1.1f, () => Things.Flame(i, .6f), .42f);
    }

    /// <summary>
    /// An empty state is the working tower. Other words get cracks and soot, and "fallen" also puts
    /// out the lights, tips the head and adds rubble. The glow colour is chosen once at the top,
    /// and core, trace and dome are mixed from it, so they change together.
    /// </summary>
    static void EnergyTower(StreetInk i, string state)
    {
        Hue metal = 0x7E8CB0, glow = state == "fallen" ? 0x4A5670 : state == "damaged" ? 0xFFA63A : 0x5AE8F0;
        var fallen = state == "fallen";
        i.Shape(Poly(-1.7f, 0, -1.45f, .5f, 1.45f, .5f, 1.7f, 0), 0x9A90A8, .1f);
        // Slanted stripes: each is .28 wide in a step of .56, so gap and stripe are equal, and the
        // upper edge is shifted by .14.
        for (var x = -1.4f; x < 1.4f; x += .56f) i.Fill(Poly(x, .1f, x + .28f, .1f, x + .42f, .3f, x + .14f, .3f), 0xFFD23A);
        i.Outline(Poly(-1.7f, 0, -1.45f, .5f, 1.45f, .5f, 1.7f, 0));
        foreach (var side in new[] { -1, 1 })                        // two legs carry the head
            i.Shape(Poly(side * 1.2f, .5f, side * .62f, 3.4f, side * .34f, 3.4f, side * .78f, .5f), metal, .08f);
        // Both braces are laid in ink before either gets its metal. Done one after the other, the
        // ink of the second would cut through the first where they cross.
        i.Line(Palette.Ink, .14f, -.92f, 1.5f, .78f, 2.5f);
        i.Line(Palette.Ink, .14f, .92f, 1.5f, -.78f, 2.5f);
        i.Line(metal.Light(.1f), .06f, -.92f, 1.5f, .78f, 2.5f);
        i.Line(metal.Light(.1f), .06f, .92f, 1.5f, -.78f, 2.5f);

        // The core: a glass pipe between two coils.
        i.Box(-.36f, .5f, .72f, 3, glow.Deep(fallen ? .3f : .1f), .1f, .08f);
        if (!fallen) i.Fill(Rect(-.16f, .62f, .3f, 2.76f, .14f), glow.Light(.7f));
        // Coils at .9, 1.46, 2.02, 2.58 and 3.14; the next would be 3.7, above the core, which
        // ends at 3.5.
        for (var y = .9f; y < 3.2f; y += .56f) i.Box(-.5f, y, 1, .17f, 0xE09A4A, .08f, .04f);
        i.Box(-1.05f, 1.02f, .86f, .66f, 0x5A6488, .05f, .06f);
        i.Box(-.96f, 1.2f, .68f, .38f, fallen ? Soot : 0x2E3A58, .03f, 0, .8f);
        // The trace runs from -.9 to -.36, inside the screen that spans -.96 to -.28. A fallen
        // tower has a dark, empty screen.
        if (!fallen) i.Line(glow, .04f, -.9f, 1.38f, -.74f, 1.38f, -.68f, 1.5f, -.6f, 1.26f, -.53f, 1.38f, -.36f, 1.38f);

        // The head turns as one piece about the point where the legs end, 3.4 up. Legs and core
        // stay upright even when the state is "fallen".
        i.At(0, 3.4f, () =>
        {
            i.Box(-1.15f, 0, 2.3f, .5f, metal.Light(.1f), .12f, .1f);
            i.Text("能源塔", 0, .26f, .34f, 0xFFF4DC, Palette.Ink);
            i.Shape(Svg("M-.95 .5 C-1 1.5 -.5 1.9 0 1.9 C.5 1.9 1 1.5 .95 .5 Z"), fallen ? 0x5A6480 : glow.Mix(0x3A78C8, .35f), .12f);
            if (!fallen)
            {
                i.Fill(Oval(0, 1.08f, .42f), glow.Light(.45f));
                i.Fill(Oval(0, 1.08f, .24f), Hue.White);
                i.Curve(glow.Light(.6f), .06f, "M-.4 1.1 L-.62 1.26 L-.58 1.02 L-.78 1.08 M.38 1.2 L.56 1.02 L.62 1.28 L.78 1.16");
            }
            // The outer ribs are shorter, as the dome is lower there: they end at 1.64 and the
            // middle one at 1.86, under the dome's top at 1.9.
            foreach (var x in new[] { -.52f, 0, .52f }) i.Box(x - .07f, .5f, .14f, x == 0 ? 1.36f : 1.14f, metal, .03f, .03f, .9f);
            i.Box(-.3f, 1.8f, .6f, .2f, metal, .06f, .05f);
            i.Line(Palette.Ink, .14f, 0, 2, 0, 2.7f);
            i.Line(metal.Light(.2f), .06f, 0, 2, 0, 2.7f);
            i.Ball(0, 2.78f, .15f, .15f, fallen ? Soot : 0xFF4A5A, .05f);
        }, 1, fallen ? -13 : state == "damaged" ? -3 : 0);

        // The working tower is finished here; each state below adds to the one before.
        if (state == "") return;
        i.Line(Palette.Ink, .05f, -.9f, .45f, -.7f, .3f, -.8f, .16f, -.5f, 0);
        i.Line(Palette.Ink, .05f, .3f, 3.3f, .1f, 3, .24f, 2.8f, .02f, 2.5f);
        foreach (var (x, y, r) in new[] { (-.6f, 2.7f, .3f), (.7f, 1.1f, .34f) }) Spot(i, x, y, r, Soot.Fade(.5f));
        if (!fallen) return;
        foreach (var (x, s) in new[] { (-1.4f, 1f), (1.35f, 1.2f), (.7f, .7f) }) i.At(x, 0, () => i.Shape(Poly(-.26f, 0, -.18f, .26f, .08f, .34f, .27f, .06f), metal, .06f), s);
    }

    /// <summary>Round, shining, and no street lamp.</summary>
    static void Saucer(StreetInk i)
    {
        Hue glass = 0x9BE8E0, hull = 0xB9A7DA;
        i.Shape(Svg("M-.9 .9 C-.9 2 .9 2 .9 .9 Z"), glass, .09f);
        i.Curve(Hue.White, .07f, "M-.6 1.1 Q-.56 1.5 -.2 1.62");
        // The pilot goes between glass and hull: the hull, painted later, hides the lower part of
        // the body.
        i.Ball(0, 1.06f, .24f, .28f, 0x7BC74A, .05f);
        foreach (var x in new[] { -.09f, .09f }) i.Fill(Oval(x, 1.12f, .055f, .08f), Palette.Ink);
        i.Shape(Svg("M-2.1 .66 C-1.5 1.16 1.5 1.16 2.1 .66 C1.4 .1 -1.4 .1 -2.1 .66 Z"), hull, .1f);
        // The lamps sink by .04 for each metre from the middle, to follow the hull: the outermost,
        // at 1.4, lie at about .6 instead of .66.
        foreach (var x in new[] { -1.4f, -.72f, 0, .72f, 1.4f }) i.Ball(x, .66f - .04f * MathF.Abs(x), .15f, .13f, 0xFFE070, .04f);
        i.Ball(0, .2f, .5f, .12f, 0xFFF4B0, .05f);
    }

    /// <summary>A sheet on a wall, signed with four hands.</summary>
    static void Note(StreetInk i)
    {
        // Sheet, words, scrawl and pin share one frame, so the 5 degrees tilt the note as a whole.
        i.At(0, .1f, () =>
        {
            i.Box(-.42f, 0, .84f, 1.1f, 0xFFF6DE, .02f, .06f);
            i.Text("吉洛魯茲", 0, .8f, .19f, 0xC8384A);
            i.Text("到此一遊", 0, .54f, .19f, 0xC8384A);
            i.Curve(0xC8384A, .035f, "M-.3 .24 Q-.2 .4 -.12 .22 Q-.04 .08 .04 .26 Q.12 .4 .18 .2 L.32 .3");
            i.Ball(0, 1.04f, .06f, .06f, 0xE8404E, .03f);
        }, 1, 5);
    }

    /// <summary>As much as fits into the picture of somebody who is taller than the houses.</summary>
    static void GiantFoot(StreetInk i)
    {
        Hue skin = 0x6A3AA8, nail = 0xE8D8F4, cloth = 0x3A2A5C;
        // The leg goes up to 14.4, far above the foot, and the trouser leg with its torn hem is
        // laid over it up to the same height.
        i.Shape(Svg("M-1.1 14.4 L-.95 4 C-.9 2.9 -1.5 1.9 -1.62 1 C-1.7 .2 -1.3 0 -.8 0 L1.5 0 C1.9 0 1.9 .9 1.5 1.05 C.9 1.3 .75 2.2 .8 3.2 L1.1 14.4 Z"), skin, .14f, 1.6f);
        i.Shape(Svg("M-1.5 14.4 L-1.35 4.5 L-1 4.9 L-.6 4.3 L-.15 4.85 L.35 4.35 L.8 4.9 L1.25 4.4 L1.5 14.4 Z"), cloth, .12f, 1.6f);
        i.Shape(Rect(-.75f, 6.2f, 1.1f, 1.2f, .1f), 0xB0587A, .06f);
        // The toes grow from .22 to .27 and sink towards the right, each covering part of the
        // last; the big toe follows with .46 and its nail on top.
        foreach (var (x, y, r) in new[] { (.72f, .98f, .22f), (1.02f, .9f, .24f), (1.3f, .78f, .27f) }) i.Ball(x, y, r, r * .9f, skin, .05f, 1.2f);
        i.Ball(1.55f, .42f, .46f, .42f, skin, .08f, 1.5f);
        i.Ball(1.78f, .55f, .2f, .17f, nail, .04f);
        i.At(-.35f, .9f, () =>
        {
            i.Box(-.5f, -.17f, 1, .34f, 0xF2B98A, .16f, .04f);
            i.Box(-.18f, -.17f, .36f, .34f, 0xFFE2C0, .02f, .02f);
        }, 1, -18);
        // The curve after the start point is relative, so the three folds have one shape and
        // differ only in x.
        foreach (var x in new[] { -.6f, -.2f, .25f }) i.Curve(Palette.Ink, .04f, $"M{x} 3.1 q.12 .2 .02 .42");
    }

    /// <summary>As the shop for sharp things tests it.</summary>
    static void SawBlade(StreetInk i)
    {
        // 28 corners make 14 teeth: even ones are tips at .92, odd ones the notches at .72. A step
        // is about .224 radians, and moving the tips on by .12 leaves .344 before and .104 after
        // each, so the teeth slant like a saw's.
        var teeth = Corners(28, k => (k * MathF.Tau / 28 + (k % 2 == 0 ? .12f : 0), k % 2 == 0 ? .92f : .72f)).Moved(0, .9f);
        i.Shape(teeth, 0xD4DCE8, .1f, 1.3f);
        i.Ball(0, .9f, .52f, .52f, Steel, .05f);
        i.Ball(0, .9f, .16f, .16f, 0xE8404E, .04f);
        foreach (var k in new[] { 0, 1, 2 })
        {
            // Three holes a third of a turn apart, .36 from the middle, which puts them between
            // the hub at .16 and the disc's edge at .52.
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / 3 + .4f);
            i.Ball(cos * .36f, .9f + sin * .36f, .07f, .07f, Palette.Ink, 0);
        }
    }

    /// <summary>For walkers: who stands is red and above, who goes is green.</summary>
    static void TrafficLight(StreetInk i, string state)
    {
        // Only "stop" lights the red lamp; other words, the empty one included, light the green,
        // so one lamp is on whatever the state.
        var stop = state == "stop";
        i.Box(-.08f, 0, .16f, 2.6f, Steel, .02f, .05f);
        i.Box(-.3f, 0, .6f, .16f, Steel.Deep(.4f), .04f, .04f);
        i.Box(-.6f, 2.3f, 1.2f, 2.25f, 0x34384C, .16f, .08f);
        Lamp(3.98f, 0xFF4A3C, stop, "M-.09 -.3 L-.09 .1 L.09 .1 L.09 -.3 Z M-.17 -.02 L-.17 .1 L.17 .1 L.17 -.02 Z");
        Lamp(2.88f, 0x4CF07A, !stop, "M-.24 -.3 L-.06 .12 L.1 .12 L.26 -.3 L.14 -.3 L.02 -.06 L-.12 -.3 Z M-.24 -.06 L-.06 .12 L.24 -.02 L.2 -.1 L.02 0 L-.18 -.14 Z");

        // The body is given about the lamp's middle, and the frame below moves it to height y. A
        // dark lamp keeps its glass in a deep shade and shows no figure; the head is the same for
        // both figures.
        void Lamp(float y, Hue colour, bool on, string body)
        {
            i.Ball(0, y, .47f, .47f, on ? colour : colour.Deep(.75f), .05f, 0);
            if (!on) return;
            i.At(0, y, () =>
            {
                i.Fill(Svg(body), Hue.White);
                i.Fill(Oval(.01f, .23f, .1f), Hue.White);
            });
        }
    }

    static void Football(StreetInk i)
    {
        var ball = Oval(0, .26f, .24f);
        i.Shape(ball, Hue.White, .05f);
        // The ball serves as a mask: the outer patches reach .32 from its middle, beyond its
        // radius of .24, and are cut at the edge. They also run over the outline, which is why it
        // is drawn again at the end.
        i.In(ball, () =>
        {
            i.Fill(Corners(5, k => (MathF.PI / 2 + k * MathF.Tau / 5, .095f)).Moved(0, .26f), Palette.Ink);
            for (var k = 0; k < 5; k++)
            {
                // The same five directions as the corners of the middle patch, starting straight
                // up, so that a seam leaves from each corner and ends in an outer patch.
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 + k * MathF.Tau / 5);
                i.Line(Palette.Ink, .022f, cos * .09f, .26f + sin * .09f, cos * .19f, .26f + sin * .19f);
                i.Fill(Oval(cos * .25f, .26f + sin * .25f, .07f), Palette.Ink);
            }
        });
        i.Outline(ball);
    }

    /// <summary>Notes only: gold coins are another money.</summary>
    static void Cash(StreetInk i)
    {
        // Bundles at .02, .15 and .28, turned by -3, 0 and 3 degrees. Each is .17 high in a step
        // of .13, so it covers the top of the one below.
        for (var k = 0; k < 3; k++) i.At(0, .02f + k * .13f, () =>
        {
            i.Box(-.32f, 0, .64f, .17f, 0x5CB836, .03f, .04f);
            i.Box(-.09f, 0, .18f, .17f, 0xFFF3D4, 0, .02f, .7f);
        }, 1, k * 3 - 3);
    }

    static void Beef(StreetInk i)
    {
        i.Shape(Svg("M-.34 .2 C-.38 .46 -.1 .62 .12 .58 C.36 .54 .4 .3 .3 .14 C.2 .02 -.28 0 -.34 .2 Z"), 0xE8505A, .06f);
        // The rim of fat is an open stroke inside the meat's edge, not a second shape, and the
        // bone then goes on top.
        i.Stroke(Svg("M-.26 .22 C-.28 .42 -.06 .52 .1 .49 C.28 .46 .31 .3 .24 .2"), 0xFFE4DC, .05f);
        i.Ball(.02f, .26f, .1f, .09f, 0xFFF4E4, .03f, .9f);
        i.Curve(0xFFC8C0, .03f, "M-.16 .16 q.06 .06 .12 0 M.12 .36 q.06 .04 .1 -.02");
    }

    static void Pork(StreetInk i)
    {
        // The bone comes first, ink under a thinner light line, so that the meat can hide its
        // lower end. Two balls without outline round off the upper one.
        i.Line(Palette.Ink, .17f, .1f, .4f, .3f, .58f);
        i.Line(0xFFF4E4, .08f, .1f, .4f, .3f, .58f);
        foreach (var (x, y) in new[] { (.28f, .6f), (.33f, .54f) }) i.Ball(x, y, .05f, .05f, 0xFFF4E4, 0, .7f);
        i.Shape(Svg("M-.34 .16 C-.36 .4 -.06 .52 .12 .44 C.24 .36 .14 .06 -.06 .02 C-.22 0 -.33 .04 -.34 .16 Z"), 0xD8863A, .07f);
        i.Curve(0xFFD08A, .045f, "M-.22 .28 Q-.14 .38 0 .39");
    }

    static void Donut(StreetInk i)
    {
        i.Ball(0, .3f, .3f, .28f, 0xE8A860, .05f);
        i.Shape(Svg("M-.27 .32 C-.28 .54 -.12 .56 0 .56 C.14 .56 .28 .52 .27 .32 C.24 .22 .17 .3 .12 .22 C.06 .14 0 .24 -.06 .18 C-.14 .12 -.25 .2 -.27 .32 Z"), 0xFF7CAA, .04f, .8f);
        // The hole is a dark spot on the icing, not an opening, so the background does not show
        // through it.
        i.Ball(0, .34f, .085f, .075f, 0x8A4A5A, 0, .8f);
        foreach (var (x, y, c) in new (float, float, int)[] { (-.17f, .4f, 0xFFFFFF), (-.06f, .49f, 0xFFE04A), (.13f, .46f, 0x6CC6F5), (.19f, .32f, 0xFFFFFF), (-.13f, .27f, 0x7FE0B8) }) i.Fill(Oval(x, y, .03f, .018f), c);
    }

    static void Cake(StreetInk i)
    {
        i.Shape(Poly(-.34f, .04f, -.34f, .38f, .34f, .38f, .34f, .04f), 0xF2C887, .05f);
        i.Fill(Rect(-.32f, .18f, .64f, .06f), 0xEB4A5A);
        // The cream starts above the cake's top edge and hangs over it in waves, which hides the
        // straight line at .38.
        i.Shape(Svg("M-.36 .34 C-.38 .52 .38 .52 .36 .34 C.33 .24 .26 .26 .22 .34 C.17 .2 .08 .22 .05 .32 C0 .2 -.1 .2 -.13 .32 C-.18 .22 -.27 .2 -.3 .3 C-.33 .28 -.35 .3 -.36 .34 Z"), 0xFFF7E6, .04f, .9f);
        i.Ball(.02f, .56f, .11f, .1f, 0xEB3F35, .03f);
        i.Curve(0x5CB836, .04f, "M.02 .64 q.05 .08 .12 .08");
    }

    static void AmmoClip(StreetInk i)
    {
        // The rounds come before the clip: their cases begin at .42 and the clip ends at .44, so
        // they seem to stick in it.
        foreach (var x in new[] { -.1f, .02f, .14f })
        {
            i.Box(x - .05f, .42f, .1f, .13f, 0xC98A2B, .01f, .02f, .8f);
            i.Shape(Svg($"M{x - .05f} .55 Q{x - .04f} .64 {x} .66 Q{x + .04f} .64 {x + .05f} .55 Z"), Gold, .02f, .8f);
        }
        i.Shape(Svg("M-.2 .44 L.2 .44 L.16 .03 L-.24 .03 Z"), 0x5C6684, .05f);
        i.Line(0x8FA0C0, .03f, -.14f, .34f, .14f, .34f);
        i.Line(0x8FA0C0, .03f, -.16f, .16f, .11f, .16f);
    }

    static void AmmoPouch(StreetInk i)
    {
        // The strap is painted first, ink and then leather, and the pouch covers both its ends at
        // .5.
        i.Curve(Palette.Ink, .1f, "M-.2 .5 Q0 .78 .2 .5");
        i.Curve(0xB4672F, .04f, "M-.2 .5 Q0 .78 .2 .5");
        i.Box(-.34f, .03f, .68f, .5f, 0x8A9A4A, .08f, .07f);
        i.Shape(Svg("M-.36 .54 L.36 .54 L.34 .32 Q0 .2 -.34 .32 Z"), 0xA6B85C, .05f);
        i.Box(-.07f, .2f, .14f, .14f, Gold, .02f, .03f, .8f);
        foreach (var x in new[] { -.22f, .22f }) i.Shape(Svg($"M{x - .04f} .08 L{x + .04f} .08 L{x + .04f} .2 Q{x} .28 {x - .04f} .2 Z"), Gold, .02f, .7f);
    }

    static void Money(StreetInk i)
    {
        i.Shape(Svg("M-.1 .5 C-.4 .36 -.36 .03 0 .03 C.36 .03 .4 .36 .1 .5 L.18 .64 Q0 .58 -.18 .64 Z"), 0xC98A4A, .06f);
        // The tie lies across the neck at .5, where the outline of the sack is narrowest.
        i.Line(0xEB3F35, .05f, -.12f, .5f, .12f, .5f);
        i.Text("$", 0, .25f, .28f, Gold, Palette.Ink, edgeWidth: .26f);
    }

    static void Milk(StreetInk i)
    {
        i.Shape(Poly(-.2f, .03f, -.2f, .42f, -.1f, .56f, .1f, .56f, .2f, .42f, .2f, .03f), 0xFFFFFF, .05f);
        i.Fill(Rect(-.18f, .1f, .36f, .2f), 0x4AA0E8);
        i.Text("奶", 0, .2f, .18f, Hue.White);
        // The cap starts at .54, a little below the carton's top at .56, so they join without a
        // gap.
        i.Box(-.12f, .54f, .24f, .08f, 0x4AA0E8, .02f, .02f, .8f);
    }

    static void Iron(StreetInk i)
    {
        // x is the middle and y the underside; a bar narrows from .38 at the foot to .26 at the
        // top. The third rests on the others at .03 + .2 = .23.
        void Bar(float x, float y) => i.Shape(Poly(x - .19f, y, x - .13f, y + .2f, x + .13f, y + .2f, x + .19f, y), Steel, .05f);
        Bar(-.14f, .03f);
        Bar(.16f, .03f);
        Bar(0, .23f);
    }

    static void Sugar(StreetInk i)
    {
        // Laid like the iron bars, with x in the middle and y below. A cube is .24 high, so the
        // upper one sits at .03 + .24 = .27.
        void Cube(float x, float y) => i.Box(x - .13f, y, .26f, .24f, 0xFFF8F0, .03f, .05f);
        Cube(-.14f, .03f);
        Cube(.15f, .03f);
        Cube(0, .27f);
        i.Fill(Oval(.05f, .4f, .025f), 0xFFC8D8);
        i.Fill(Oval(-.16f, .16f, .025f), 0xFFC8D8);
    }

    static void Bomb(StreetInk i)
    {
        i.Ball(-.03f, .25f, .24f, .23f, 0x4A4460, .06f);
        i.Box(-.06f, .44f, .16f, .09f, Steel, .02f, .02f, .9f);
        i.Curve(Palette.Ink, .07f, "M.04 .52 q.06 .1 .16 .06");
        i.Curve(0xD8A060, .03f, "M.04 .52 q.06 .1 .16 .06");
        // Eight corners, alternately .11 and .05 from the middle, give a spark with four points.
        // It sits at the end of the fuse, which stops at (.2, .58).
        i.Shape(Corners(8, k => (k * MathF.Tau / 8, k % 2 == 0 ? .11f : .05f)).Moved(.23f, .58f), 0xFFD23A, 0, .6f);
        i.Fill(Oval(-.12f, .34f, .05f, .035f), 0xA8A0C0);
    }

    static void Radiation(StreetInk i)
    {
        i.Box(-.22f, .03f, .44f, .54f, 0xFFD23A, .05f, .06f);
        i.Box(-.24f, .52f, .48f, .09f, 0x5C6684, .03f, .03f);
        i.Fill(Oval(0, .28f, .16f), Palette.Ink);
        for (var k = 0; k < 3; k++)
        {
            // The blades point up and then a third of a turn on each time, and open .5 radians to
            // either side. The middle corner lies at .19, beyond the others at .16, as a straight
            // edge between those two would cut into the disc.
            var a = MathF.PI / 2 + k * MathF.Tau / 3;
            i.Fill(Poly(0, .28f, MathF.Cos(a - .5f) * .16f, .28f + MathF.Sin(a - .5f) * .16f, MathF.Cos(a) * .19f, .28f + MathF.Sin(a) * .19f, MathF.Cos(a + .5f) * .16f, .28f + MathF.Sin(a + .5f) * .16f), 0xFFD23A);
        }
        // The last dot covers the point where the three blades meet.
        i.Fill(Oval(0, .28f, .045f), Palette.Ink);
    }

    static void Grenade(StreetInk i)
    {
        i.Ball(0, .19f, .16f, .18f, 0x6E9A3E, .05f);
        // Two level and two upright lines cut the body into fields; H and V give only the
        // coordinate that changes.
        i.Curve(((Hue)0x6E9A3E).Deep(.4f), .02f, "M-.14 .14 H.14 M-.14 .25 H.14 M-.05 .03 V.36 M.06 .03 V.36");
        i.Box(-.06f, .34f, .12f, .07f, Steel, .01f, .02f, .8f);
        i.Curve(Palette.Ink, .06f, "M.03 .4 Q.16 .42 .16 .26");
        i.Curve(0xD0D8E4, .025f, "M.03 .4 Q.16 .42 .16 .26");
    }

    static void ZombieBall(StreetInk i)
    {
        var ball = Oval(0, .22f, .2f);
        i.Shape(ball, 0x8CC83A, .05f);
        // The mask turns a plain rectangle up to .2 into the ball's lower half. The ink line at
        // .21 then hides the border between the colours, and the outline is renewed because the
        // fill ran over it.
        i.In(ball, () => i.Fill(Rect(-.3f, 0, .6f, .2f), 0xF4ECDC));
        i.Line(Palette.Ink, .045f, -.2f, .21f, .2f, .21f);
        i.Outline(ball);
        i.At(0, .22f, () => i.Sign("skull"), .17f);
    }

    static void PositionMark(StreetInk i)
    {
        // The arrow points right: its tip is at (.4, .3), the head's back at .04, and the shaft
        // runs left from there to -.38.
        i.Shape(Poly(.4f, .3f, .04f, .58f, .04f, .42f, -.38f, .42f, -.38f, .18f, .04f, .18f, .04f, .02f), 0xFFD23A, .05f);
        i.Text("!", -.16f, .3f, .22f, 0xEB3F35);
    }
}
