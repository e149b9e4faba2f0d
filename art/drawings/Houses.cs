/*
 * Paints the houses of a street in layers on a StreetInk, where later shapes cover earlier ones.
 * Front builds a house of several floors from a roof, a wall texture and one Storey per upper
 * floor, and leaves a hole at street level for a shop. OldFront, Tiles and Ridge give the parts of
 * a tiled house, Gable and Side show houses from the side, and Fence closes a gap. Theme supplies
 * colours and switches, and Chance the variation, so an added or removed draw also shifts the
 * values that later painting gets. Lit is shared state too: it is set around glowing fills and put
 * back to false.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>Painters for fronts and roofs. Origin: lower left corner of the front, units, y up.</summary>
public static class Houses
{
    /// <summary>
    /// Front, Storey and Side all count from these two, so belts and windows at the side stay in
    /// step with the floors in front.
    /// </summary>
    public const float Ground = 2.9f, Floor = 2.35f;      // heights
    /// <summary>
    /// The ground level counts as a floor, and .35 of bare wall remains above the last one: 3
    /// floors give 2.9 + 4.7 + .35 = 7.95.
    /// </summary>
    public static float Height(int floors) => Ground + (floors - 1) * Floor + .35f;

    // ---------- upper floors ----------
    public static void Front(StreetInk i, float w, int floors, Hue wall, Hue accent, Window window, string top)
    {
        // The order matters: the roof goes first so that the wall covers its foot, then the wall
        // with its hole, then outlines and pipe over everything. One floor is valid and simply has
        // no Storey.
        var t = i.Theme;
        var h = Height(floors);
        // Math.Max keeps the upper limit above .9 on narrow houses: w = 2 would otherwise give .4.
        Roofs.All[top](i, w, h, i.Chance.Between(.9f, Math.Max(1f, w - 1.6f)));
        SKPath body = top == "broken" ? Broken(i, w, h) : Rect(0, 0, w, h, .04f);
        // The shop opening reaches up to -1 + 3.48 = 2.48. It starts below the ground so that its
        // lower edge falls outside of the body and is not outlined at line level.
        var open = Rect(.42f, -1, w - .84f, 3.48f, .12f);
        i.Canvas.Save();
        // Until the matching Restore, nothing can paint into the opening, the vines included. What
        // is already there stays visible, so Save and Restore must remain a pair around all wall
        // painting.
        i.Canvas.ClipPath(open, SKClipOperation.Difference, true);
        i.Shape(body, wall, .13f);
        i.In(body, () =>
        {
            i.Fill(Rect(0, 0, w, Ground - .3f), wall.Times(t.Shade).Mix(wall, .45f));            // street level is calmer and darker
            Texture(i, w, h, wall);
            for (var f = 1; f < floors; f++)
                Storey(i, w, Ground + (f - 1) * Floor, wall, accent, window);
            i.Box(-.1f, Ground - .2f, w + .2f, .2f, wall.Light(.2f), 0, .05f);                  // belt above the shop
            i.Box(-.1f, -.1f, w + .2f, .42f, wall.Times(t.Shade).Dark(.12f), 0, 0, .7f);          // plinth
        });
        // A broken top has no straight edge for a coping to lie on.
        if (top != "broken")
            i.Box(-.06f, h - .16f, w + .12f, .2f, wall.Light(.28f), .04f, .06f);
        if (t.Vines)
            for (var x = .2f; x < w - .5f; x += i.Chance.Between(.7f, 1.6f))
                if (i.Chance.Maybe(.7f))
                    Vine(i, x, h, i.Chance.Between(.5f, 1.5f));
        i.Canvas.Restore();
        // Drawn within the body, which cuts off the part of the opening's outline below the
        // ground.
        i.In(body, () => i.Outline(open, 1.1f));
        i.Outline(body, 1.25f);
        // a pipe and its leak
        var px = i.Chance.Maybe(.5f) ? .2f : w - .24f;
        // The clip is gone by now, so the pipe must keep clear of the opening by its place: .2 and
        // w - .24 both lie in the .42 wide strips beside it. The narrower second line leaves a
        // dark rim of .03 at either side.
        i.Line(t.Line, .13f, px, .3f, px, h - .3f);
        i.Line(wall.Times(t.Shade), .07f, px, .3f, px, h - .3f);
        for (float y = 1; y < h; y += 1.9f)
            i.Line(t.Line, .035f, px - .1f, y, px + .1f, y);
    }

    static SKPath Broken(StreetInk i, float w, float h)
    {
        var p = new List<float> { 0, 0, 0, h - .2f };
        // x grows with each step, so the jagged edge cannot cross itself. The loop stops .2 before
        // the right side, which leaves room for the last corner.
        for (var x = .25f; x < w - .2f; x += i.Chance.Between(.3f, .6f))
        {
            p.Add(x);
            p.Add(h + i.Chance.Between(-.75f, .35f));
        }
        p.AddRange([w, h - .3f, w, 0]);
        return Poly([.. p]);
    }

    static void Texture(StreetInk i, float w, float h, Hue wall)
    {
        var dark = wall.Times(i.Theme.Shade).Mix(wall, .55f);
        // Drawn before the branch, so a cracked wall uses up this value as well, though it ignores
        // it.
        var kind = i.Chance.Int(0, 2);
        if (i.Theme.CrackedWalls)
            for (var n = 0; n < w * h * .09f; n++)
            {   // cracks that glow a little
                float x = i.Chance.Between(.2f, w), y = i.Chance.Between(Ground, h);
                var pts = new List<float> { x, y };
                for (var k = 0; k < 4; k++)
                {
                    // The assignment moves the point and adds its new value to the list in one go.
                    // A crack thus wanders sideways but runs down without turning back, at most 4
                    // * .35 = 1.4.
                    pts.Add(x += i.Chance.Between(-.25f, .3f));
                    pts.Add(y -= i.Chance.Between(.15f, .35f));
                }
                i.Line(i.Theme.Line, .075f, [.. pts]);
                i.Lit = true;
                // A thin glowing line over the wider dark one, from the same points, so that the
                // crack keeps dark rims.
                i.Line(i.Theme.Glow.Mix(0xC02A1A, .45f), .03f, [.. pts]);
                i.Lit = false;
            }
        else if (kind == 0)
            for (var x = .9f; x < w; x += .9f)
                i.Line(dark, .035f, x, Ground, x, h);
        else
            for (var n = 0; n < w * h * .5f; n++)
            {   // a few loose bricks or tiles
                // Floor snaps the height to courses of .16, so that loose bricks line up: a draw
                // of 7.6 becomes 7 and gives y = 2.9 + 1.12 = 4.02. A brick is .1 high, which
                // leaves a joint of .06.
                float x = i.Chance.Between(.1f, w - .4f), y = Ground + MathF.Floor(i.Chance.Between(0, (h - Ground) / .16f)) * .16f;
                i.Fill(Rect(x, y, kind == 1 ? .26f : .12f, .1f, .02f), dark);
            }
    }

    static void Storey(StreetInk i, float w, float y, Hue wall, Hue accent, Window window)
    {
        // Fits a whole number of windows between margins of .25, then stretches the bays to fill
        // the width. With w = 6 and a Bay of 1.8, 5.5 / 1.8 = 3.06 gives 3 bays of 1.83. The
        // minimum of 1 prevents a division by zero below.
        var n = Math.Max(1, (int)MathF.Round((w - .5f) / window.Bay));
        var bay = (w - .5f) / n;
        i.Box(-.1f, y + Floor - .1f, w + .2f, .12f, wall.Light(.15f), 0, .04f, .8f);
        for (var k = 0; k < n; k++)
            i.At(.25f + bay * (k + .5f), y + .52f, () => window.Draw(i, bay - .42f, 1.34f, wall, accent), 1, i.Chance.Between(-.7f, .7f));
        // A multiple of bay is the seam between two windows, and .3 is half the width of the box,
        // so it hangs centred on the seam. With a single bay it lands at the right margin.
        if (window.Cooled && i.Chance.Maybe(.75f))
            AirCon(i, .25f + bay * i.Chance.Int(1, Math.Max(1, n - 1)) - .3f, y + .06f);
    }

    static void AirCon(StreetInk i, float x, float y)
    {
        i.Box(x, y, .6f, .42f, 0xD8D4D0, .05f, .05f, .8f);
        i.Ball(x + .23f, y + .21f, .14f, .14f, 0x8A8A98, 0, .6f);
        i.Line(i.Theme.Line, .025f, x + .13f, y + .21f, x + .33f, y + .21f);
        i.Line(i.Theme.Line, .025f, x + .43f, y + .1f, x + .43f, y + .32f);
    }

    public static void Pane(StreetInk i, SKPath p, bool? litWish = null)
    {
        var t = i.Theme;
        // An explicit wish, true or false, skips the draw; null leaves it to the theme's share of
        // lit windows.
        var lit = litWish ?? i.Chance.Maybe(t.LitWindows);
        // With y up, Top is the smaller y and therefore the lower edge as seen, and Bottom the
        // upper one. That is why the cat sits at Top and the shadow of the lintel hangs from
        // Bottom.
        var b = p.Bounds;
        i.Lit = lit;
        i.Fill(p, lit ? t.Glow : t.Glass);
        i.In(p, () =>
        {
            if (lit)
            {
                i.Fill(Rect(b.Left, b.Top, b.Width, b.Height * .3f), t.Glow.Mix(0xE0703A, .35f));
                i.Fill(Rect(b.Left, b.Top, b.Width * i.Chance.Between(.12f, .3f), b.Height), t.Glow.Mix(0xC8506A, .45f));
                if (i.Chance.Maybe(.16f))
                    Cat(i, b.MidX + b.Width * .1f, b.Top, .5f, t.Line);
            }
            else
            {
                i.Fill(Rect(b.Left, b.Bottom - .16f, b.Width, .16f), t.Glass.Dark(.22f));
                // A slanted reflection, from 55 to 75 % of the width at the sill to 95 to 115 %
                // above. What passes the right edge is cut off by In.
                i.Fill(Poly(b.Left + b.Width * .55f, b.Top, b.Left + b.Width * .75f, b.Top, b.Left + b.Width * 1.15f, b.Bottom, b.Left + b.Width * .95f, b.Bottom), t.Glass.Light(.2f));
            }
        });
        i.Lit = false;
        i.Outline(p, .9f);
    }

    public static void Cat(StreetInk i, float x, float y, float s, Hue c) => i.At(x, y, () =>
    {
        i.Fill(Oval(0, .28f, .3f, .36f), c);
        i.Fill(Oval(0, .72f, .26f, .22f), c);
        i.Fill(Poly(-.25f, .74f, -.24f, 1.06f, -.04f, .9f), c);
        i.Fill(Poly(.25f, .74f, .24f, 1.06f, .04f, .9f), c);
        i.Curve(c, .1f, "M.2 .05 C.6 0 .55 .4 .45 .5");
    }, s);

    static void Vine(StreetInk i, float x, float y, float len)
    {
        i.Curve(i.Theme.Leaf.Dark(.25f), .04f, $"M{x} {y} q.15 {-len / 2} 0 {-len}");
        // The sine swings the leaves up to .1 to either side of the stem, downwards from the top
        // at y.
        for (float d = 0; d < len; d += .16f)
            i.Ball(x + MathF.Sin(d * 9) * .1f, y - d, .11f, .08f, i.Theme.Leaf, .03f, .5f);
    }

    // ---------- old houses with a tiled roof ----------
    public static void OldFront(StreetInk i, float w, float h, Hue wall, Hue accent, bool upper, bool open = false)
    {
        var t = i.Theme;
        var wood = t.Wood;
        i.Box(0, 0, w, h, wall, 0, .1f);
        // At least two bays: w = 5.5 gives round(2.89) = 3 bays of 1.83. The number also decides
        // which bays below become doors.
        var n = Math.Max(2, (int)MathF.Round(w / 1.9f));
        var bay = w / n;
        for (var k = 0; k < n; k++)
        {
            float x = k * bay + .24f, bw = bay - .48f;
            // A theme without lit windows makes no draw here; otherwise the share is fixed at .6,
            // whatever the theme's value.
            var lit = t.LitWindows > 0 && i.Chance.Maybe(.6f);
            var paper = lit ? t.Glow : t.Paper?.Mix(wood, .14f) ?? wall.Times(t.Shade).Mix(wood, .18f);
            // On the ground floor odd bays, or both of two, are doors from .1 up, and the rest are
            // windows from .95 up. Both end at h - .65, so the lintels align: for h = 3 that is .1
            // + 2.25 = .95 + 1.4 = 2.35.
            var hole = upper ? Rect(x, .45f, bw, h - .95f, .04f) : Rect(x, k % 2 == 1 || n == 2 ? .1f : .95f, bw, k % 2 == 1 || n == 2 ? h - .75f : h - 1.6f, .04f);
            i.Lit = lit;
            i.Fill(hole, lit ? paper.Mix(0xB03A2A, .35f) : paper);
            i.Lit = false;
            var b = hole.Bounds;
            var bar = wood.Mix(paper, t.Bars);
            i.In(hole, () =>
            {
                for (var q = b.Left; q < b.Right; q += .24f)
                    i.Line(bar, .04f, q, b.Top, q, b.Bottom);
                for (var q = b.Top + .2f; q < b.Bottom; q += .34f)
                    i.Line(bar, .04f, b.Left, q, b.Right, q);
            });
            // The first bay stays shut, unless there are just two. The room covers the paper and
            // lattice painted above.
            if (open && !upper && (k > 0 || n == 2))
            {   // an open shop: dark room, a few jars, a short curtain
                var room = wood.Mix(t.Room, .55f).Dark(.12f);
                i.Fill(hole, room);
                i.In(hole, () =>
                {
                    ShopFront.Goods(i, b.Left, b.Right, room.Light(.1f));
                    i.Fill(Rect(b.Left, b.Top, b.Width, .55f), wood.Mix(room, .35f));
                    for (var q = b.Left; q < b.Right; q += b.Width / 3)
                        i.Fill(Rect(q + .02f, b.Bottom - .62f, b.Width / 3 - .04f, .7f, .05f), accent.Mix(room, .42f));
                });
            }
            i.Stroke(hole, wood.Mix(wall, .15f), .1f);
        }
        // Bay 1, centred at bay * 1.5, is a door whenever there are more than two bays; an open
        // shop has no leaf to hang the sign on.
        if (!upper && n > 2 && !open)
            i.At(bay * 1.5f, 1.35f, () =>
            {
                var red = ((Hue)0xC84A38).Mix(wood, .25f);
                i.Fill(Poly(-.42f, 0, 0, .42f, .42f, 0, 0, -.42f), red);
                i.Text("福", 0, 0, .42f, red.Mix(0xF0C878, .6f), serif: true);
            }, 1, 180);     // upside down, as it should be
        for (var k = 0; k <= n; k++)
        {
            // The clamp keeps the outer posts, .22 wide, inside the front: the first starts at .01
            // instead of -.11.
            var x = Math.Clamp(k * bay, .12f, w - .12f);
            i.Box(x - .11f, 0, .22f, h, wood, .02f, .05f, .8f);
            if (!upper)
                i.Box(x - .17f, 0, .34f, .22f, 0xB0A494, .04f, .04f, .8f);
        }
        i.Box(0, h - .34f, w, .22f, wood.Dark(.08f), 0, .04f, .8f);
        if (upper)
        {
            i.Box(-.1f, 0, w + .2f, .1f, wood, 0, .03f);
            for (var x = .05f; x < w; x += .3f)
                i.Line(wood.Light(.1f), .05f, x, .05f, x, .5f);
            i.Box(-.1f, .48f, w + .2f, .1f, wood, .03f, .03f, .8f);
        }
        // The shadow of the eaves, strongest at h and gone one unit below. It comes last so that
        // it darkens posts and beam too.
        i.Gradient(Rect(0, h - 1, w, 1), h, h - 1, (0, t.Line.Fade(.5f)), (1, t.Line.Fade(0)));
    }

    /// <summary>A roof as it is seen from the street: w wide along the eaves, high from them to the ridge. The corners lift.</summary>
    public static void Tiles(StreetInk i, float w, float high)
    {
        const float Row = .3f, Corner = 1.3f, Eaves = .05f;
        var roof = i.Theme.Roof;
        var lift = high * .2f;
        // The eaves run level between the two corners and rise by lift at the ends. This needs w
        // above 2 * Corner = 2.6, or the level part would run backwards.
        var p = Svg($"M0 {Eaves + lift} Q.5 {Eaves + .02f} {Corner} {Eaves} L{w - Corner} {Eaves} Q{w - .5f} {Eaves + .02f} {w} {Eaves + lift} L{w - .35f} {high} L.35 {high} Z");
        i.Shape(p, roof, 0, 1.4f);
        i.In(p, () =>
        {
            for (var x = .02f; x < w; x += Row)
            {
                i.Fill(Rect(x + .17f, 0, .11f, high), roof.Times(i.Theme.Shade));
                i.Fill(Rect(x + .03f, 0, .045f, high), roof.Light(.2f));
            }
            // Discoloured tiles sit at the start of a row and are .17 wide, so they end where the
            // row's shadow strip begins.
            for (var k = 0; k < w * 1.1f; k++)
                i.Fill(Rect(.02f + Row * i.Chance.Int(0, (int)(w / Row)), i.Chance.Between(.2f, .95f) * high, .17f, .1f, .03f), roof.Times(i.Theme.Shade).Mix(roof, .5f));
            i.Gradient(Rect(0, high * .55f, w, high * .45f), high, high * .55f, (0, i.Theme.Haze.Fade(.22f)), (1, i.Theme.Haze.Fade(0)));
        });
        for (var x = .12f; x < w - .05f; x += Row)
        {
            // 0 at the very end of the eaves and 1 from Corner inwards. Its squared remainder
            // makes the tile ends follow the lifted edge: with lift = .3, x = .12 gives .09 and
            // raises the tile by .25.
            var toCorner = MathF.Min(1, MathF.Min(x, w - x) / Corner);
            i.Ball(x, Eaves + .03f + lift * (1 - toCorner) * (1 - toCorner), .12f, .08f, roof.Light(.12f), .035f, .8f);
        }
        i.Outline(p, 1.2f);
    }

    /// <summary>The ridge with its lifted tails.</summary>
    public static void Ridge(StreetInk i, float w, Hue accent)
    {
        var t = i.Theme;
        var up = t.RidgeTail;
        var p = Svg($"M.5 0 L{w - .5f} 0 L{w - .5f} .1 Q{w - .1f} .16 {w + .25f} {up} Q{w - .3f} .4 {w - .9f} .34 L.9 .34 Q.3 .4 -.25 {up} Q.1 .16 .5 .1 Z");
        i.Shape(p, t.Ridge ?? t.Roof.Times(t.Shade).Light(.08f), .06f, 1.2f);
        i.Line((t.RidgeLine ?? accent).Mix(0xF2D9A0, .4f), .05f, 1, .17f, w - 1, .17f);
        // One of three things tops the ridge: a cat in 30 % of cases, three pigeons in half of the
        // rest (35 %), or else an ornament. They stand at .3, a little below the ridge's upper
        // edge at .34, so no gap shows.
        if (i.Chance.Maybe(.3f))
            Cat(i, i.Chance.Between(1.4f, w - 1.4f), .3f, .62f, t.Line);
        else if (i.Chance.Maybe(.5f))
            for (var k = 0; k < 3; k++)
                i.At(w * .3f + k * w * .17f, .3f, () => Pigeon(i), 1, 0, k == 1);
        else
            i.At(w / 2, .3f, () =>
            {
                i.Ball(0, .16f, .24f, .2f, accent.Light(.1f), .06f);
                i.Ball(0, .46f, .15f, .14f, accent.Light(.1f), .05f);
                i.Shape(Poly(-.07f, .56f, 0, .85f, .07f, .56f), 0xE8B850, .03f);
            });
    }

    static void Pigeon(StreetInk i)
    {
        i.Shape(Svg("M-.24 .02 L-.42 .26 C-.2 .2 -.12 .3 -.02 .42 C.1 .52 .24 .42 .22 .3 L.32 .26 L.21 .22 C.16 .05 0 0 -.24 .02 Z"), i.Theme.Feathers, .03f, .8f);
        i.Fill(Oval(.12f, .34f, .025f, .025f), i.Theme.Line);
    }

    /// <summary>On its feet, with the beak in the air or in the dust.</summary>
    public static void Pigeon(StreetInk i, bool pecks)
    {
        i.Line(i.Theme.Line, .06f, -.06f, .16f, -.03f, .01f, .04f, .01f);
        i.Line(i.Theme.Line, .06f, .04f, .16f, .08f, .01f, .15f, .01f);
        // The call with one argument picks the sitting bird above, so this is no recursion. The
        // legs are already drawn, and the body covers their upper ends.
        i.At(0, pecks ? .14f : .09f, () => Pigeon(i), 1, pecks ? -48 : 0);
    }

    /// <summary>The side of a tiled house: front edge at 0, ridge at 1.</summary>
    public static void Gable(StreetInk i, float h, Hue wall)
    {
        var p = Poly(0, 0, 0, h - .1f, 1, h + .72f, 2.8f, h - .4f, 2.8f, 0);
        i.Fill(p, wall);
        i.In(p, () =>
        {
            i.Fill(Rect(0, 0, 3, .5f), wall.Dark(.1f));
            i.Fill(Rect(0, h - .5f, 3, .16f), i.Theme.Wood.Mix(wall, .3f));
        });
        // Left open at the back and along the ground, where the wall is meant to have no edge
        // line.
        i.Line(i.Theme.Line, .07f, 0, 0, 0, h - .1f, 1, h + .72f, 2.8f, h - .4f);
    }

    /// <summary>The side of a house, seen in depth.</summary>
    public static void Side(StreetInk i, float d, float h, Hue wall)
    {
        var t = i.Theme;
        i.Fill(Rect(0, 0, d, h), wall);
        for (var k = 0; k < h * 2; k++)                                                             // where the plaster has gone
            i.Fill(Rect(i.Chance.Between(.2f, d - .8f), i.Chance.Between(.8f, h - .4f), i.Chance.Between(.3f, .6f), .16f, .03f), i.Chance.Maybe(.5f) ? wall.Dark(.09f) : wall.Light(.1f));
        for (var y = Ground + .2f; y < h - .6f; y += Floor) i.Fill(Rect(0, y, d, .12f), wall.Light(.12f));
        i.Fill(Rect(0, 0, d, .5f), wall.Dark(.12f));
        // A low wall makes no draw and gets windows. The painted advertisement takes the place of
        // the windows, so the two do not overlap.
        if (h > 4 && i.Chance.Maybe(.4f))
        {
            // Painted on the wall long ago.
            var old = i.Chance.Pick(t.Accents).Mix(wall, .62f);
            i.Fill(Rect(.7f, 1.1f, d - 1.4f, h - 1.9f, .12f), old);
            i.Stroke(Rect(.85f, 1.25f, d - 1.7f, h - 2.2f, .08f), old.Light(.3f), .05f);
            // The text runs downwards, so maxWidth limits its length along the height: h - 2.6
            // leaves .2 at both ends of the frame. The added .15 centres it between 1.1 and h -
            // .8.
            i.Text(i.Chance.Pick<string>(["此牆出租", "廣告請洽隔壁", "別看這裡", "牆也會累", "禁止塗鴉啦"]), d * .5f, h * .5f + .15f, 1.15f, old.Light(.5f), maxWidth: h - 2.6f, down: true);
        }
        else
            for (var y = Ground + .6f; y < h - 1; y += Floor)
                for (var x = .8f; x < d - .6f; x += 1.5f)
                    if (i.Chance.Maybe(.7f))
                    {
                        var lit = i.Chance.Maybe(t.LitWindows);
                        i.Fill(Rect(x - .08f, y - .1f, .86f, .1f), wall.Light(.2f));
                        i.Lit = lit;
                        i.Fill(Rect(x, y, .7f, 1, .03f), lit ? t.Glow.Mix(0xB0607A, .3f) : t.Glass.Mix(wall, .4f));
                        i.Lit = false;
                    }
        i.Gradient(Rect(0, 0, d, h), h, 0, (0, t.Line.Fade(0)), (1, t.Line.Fade(.26f)));
        i.Line(wall.Dark(.28f), .14f, .34f, .2f, .34f, h - .1f);                                     // a rain pipe
        if (t.Vines)
            for (var x = .3f; x < d; x += .55f) i.Bush(x, h - i.Chance.Between(.1f, .9f), .42f, .4f, t.Leaf, 6, .7f);
        i.Line(t.Line, .06f, 0, h, d, h);
        i.Line(t.Line, .06f, 0, 0, 0, h);
    }

    public static void Fence(StreetInk i, float w)
    {
        var t = i.Theme;
        // Without a fence colour the theme needs at least three wall colours.
        var c = t.Fence ?? t.Walls[2];
        i.Box(0, 0, w, .62f, c, .02f, .07f);
        i.Box(-.05f, .56f, w + .1f, .13f, c.Light(.2f), .03f, .03f);
        // Tiles finish the wall by themselves, hence the early return. Any other value gets iron
        // bars, to which "spikes" adds tips and "hedge" adds bushes.
        if (t.FenceTop == "tiles")
        {
            for (var x = .1f; x < w; x += .3f)
                i.Ball(x, .72f, .15f, .12f, t.Roof, .03f, .8f);
            return;
        }
        for (var x = .2f; x < w; x += .36f)
        {
            i.Line(t.Line, .075f, x, .66f, x, 1.2f);
            if (t.FenceTop == "spikes")
                i.Shape(Poly(x - .09f, 1.15f, x, 1.4f, x + .09f, 1.15f), t.Line, 0, .5f);
        }
        i.Line(t.Line, .06f, 0, 1.08f, w, 1.08f);
        if (t.FenceTop == "hedge")
            for (var x = .1f; x < w; x += .45f)
                i.Bush(x, .8f, .32f, .3f, t.Leaf, 6, .8f);
    }
}
