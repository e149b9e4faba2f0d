/*
 * Builds the near row, one House at a time: Build sends each to Yard, Landmark, Roofed or Shop by
 * its kind. These have their pictures painted by studio.Paint and place them with Stand, Hang,
 * Wall and Lay, where x runs along the street, z into the depth, and a smaller sorting depth lies
 * in front. The lasting look of a shop or roofed house comes from OwnChance, seeded by the street
 * and the house's Look; other choices come from the shared chance. That generator and the sign
 * stores pass from house to house, so the order of building decides who gets which sign.
 */
using Theatre.Streets;
namespace Art.Streets;

/// <summary>The near row: shops, tiled houses, and gaps that let the skylines through.</summary>
public sealed partial class Street
{
    readonly List<Sign> signs = [];
    readonly Queue<string> tallSigns = [];
    string lastIcon = "";

    static readonly Hue Sunbeam = 0xFFB060, Moonbeam = 0xA9C4FF;

    /// <summary>
    /// A kind not named here becomes a shop. Moonlight is .3 strong at two floors and .5 otherwise;
    /// three floors or more get none, unless the plot is a gap.
    /// </summary>
    void Build(House h)
    {
        // Without lamps the moon lights the street, wherever the row is low.
        if (!layout.HasPower && (h.Kind == "gap" || h.Floors < 3)) Shine(h.X, h.Width, Moonbeam.Fade(h.Floors == 2 ? .3f : .5f));
        if (h.Kind == "gap") Yard(h.X, h.Width);
        else if (h.Kind == "landmark") Landmark(h);
        else if (h.Kind == "roofed") Roofed(h);
        else Shop(h);
    }

    Hue WallOf(House h) => Theme.Walls[h.Wall];
    Hue AccentOf(House h) => Theme.Accents[h.Accent];
    /// <summary>
    /// Each call starts the same sequence anew, so a house must ask once and keep the result. The
    /// factor 131 keeps streets apart while Look stays below it: seed 2 with Look 5 gives 267, seed
    /// 3 begins at 393.
    /// </summary>
    Chance OwnChance(House h) => new((ulong)(seed * 131 + h.Look));

    /// <summary>All signs of the district take their turn; the same icon never comes twice in a row.</summary>
    Sign NextSign(string? wish)
    {
        if (!string.IsNullOrEmpty(wish)) return Sign.Read(wish);
        // Refills when no waiting sign has another icon, which includes an empty list; signs still
        // waiting are not added twice.
        if (!signs.Exists(s => s.Icon != lastIcon)) signs.AddRange(chance.Shuffle(Theme.Signs.Except(signs)));
        // If the whole district has one icon, signs[0] is taken and the icon repeats. The theme
        // needs at least one sign. A wished sign returns above and leaves lastIcon as it was.
        var next = signs.Find(s => s.Icon != lastIcon) ?? signs[0];
        signs.Remove(next);
        lastIcon = next.Icon;
        return next;
    }

    /// <summary>A sign box that sticks out of a wall: its sides and underside are plain.</summary>
    void Case(Picture front, float x, float y, float z, float depth, Hue colour)
    {
        float width = front.Width - .2f, height = front.Height - .2f;
        var dark = InLight(colour).Mix(Theme.Line, .55f);
        // true goes with a face that looks to the right, false with one that looks left. Sides and
        // underside sort .02 behind the front, so it covers their edges.
        Wall(Plain, x + width, y, z, depth, height, true, z + .02f, dark);
        Wall(Plain, x, y, z, depth, height, false, z + .02f, dark);
        Hang(Plain, new(x, y, z + depth), new(width, 0, 0), new(0, 0, -depth), z + .02f, dark.Mix(Theme.Line, .3f));
        Stand(front, x, y, z, lit: true);
    }

    void Board(House h, float x, float y, float z, float width, float height, float depth, Hue back, int style)
    {
        var sign = NextSign(h.Sign);
        var front = studio.Paint($"board{h.Look}{sign.Name}", "signs", -.1f, -.1f, width + .1f, height + .1f, 90, h.Look, ink => Signboards.Board(ink, width, height, sign, back, style));
        Case(front, x, y, z, depth, style == Signboards.Carved ? 0x5A3028 : back);
    }

    /// <summary>Light that a sign throws round itself and into a wet road.</summary>
    void Shine(float x, float y, float z, float width, Hue colour)
    {
        // One motion serves glow and reflection, so both flicker together. Without strong neon the
        // && stops before chance is asked, so no number is used up.
        var stutters = Theme.Neon > .5f && chance.Maybe(.3f) ? new Motion(Movement.Flicker, chance.Between(.12f, .3f), chance.Between(0, 1)) : null;
        if (Theme.Neon > 0) Hang(Glow, new(x - width * .8f, y - 1.5f, z), new(width * 1.6f, 0, 0), new(0, 3, 0), z, colour.Fade(.16f * Theme.Neon), true, motion: stutters);
        Mirror(x, z, width * .8f, colour, stutters);
    }

    void Mirror(float x, float z, float width, Hue colour, Motion? motion)
    {
        if (Theme.Wet > 0) Hang(Streak, new(x - width / 2, -3, z), new(width, 0, 0), new(0, 2.3f, 0), Front + .04f, colour.Fade(.2f * Theme.Wet), true, motion: motion);   // below the ground: mirrored in it
    }

    void Landmark(House h)
    {
        var it = Drawings.Landmark.All[Theme.Landmark];
        if (it.Wall > 0)
        {
            house = h.X + h.Width / 2;
            var side = studio.Paint("landmark side", "near row", 0, 0, Deep, it.Wall, 36, seed, ink => Houses.Side(ink, Deep, it.Wall, it.Side.Times(Theme.Shade)), line: .06f);
            Wall(side, h.X + h.Width, 0, Front, Deep, it.Wall, true, Front);
            Wall(side, h.X, 0, Front, Deep, it.Wall, false, Front);
            house = null;
        }
        else Hang(null, new(h.X, .001f, Front), new(h.Width, 0, 0), new(0, 0, 6), Front + 6, InLight(Theme.Pave).Mix(Theme.Line, .12f));
        Stand(studio.Paint("landmark", "near row", -.6f, -.05f, h.Width + .6f, Drawings.Landmark.Height, NearDensity, seed, ink => it.Draw(ink, h.Width), .05f, trim: true), h.X, 0, Front);
        foreach (var light in it.Lights)
        {
            // The colour must be set: a landmark's light without one throws here, while the lights
            // of things fall back to the theme's glow.
            Halo(h.X + light.X, light.Y, Front - .1f, light.Radius, light.Colour!.Value.Fade(.3f), light.Motion);
            Mirror(h.X + light.X, Front - .1f, light.Radius * 1.5f, light.Colour.Value, light.Motion);
        }
    }

    /// <summary>In two of three houses somebody has light when it gets dark.</summary>
    void Awake(House h, float x, float z, float width)
    {
        if (!ByDay || h.Look % 3 == 0) return;
        Hang(Plain, new(x, .1f, z), new(width, 0, 0), new(0, 2.35f, 0), z - .015f, Theme.Glow.Fade(.13f), true, onlyInTheDark: true);
        Hang(Glow, new(x - .3f, -.2f, z), new(width + .6f, 0, 0), new(0, 3, 0), z - .015f, Theme.Glow.Fade(.24f), true, onlyInTheDark: true);
    }

    void Shop(House h)
    {
        var own = OwnChance(h);
        float x = h.X, width = h.Width, height = Houses.Height(h.Floors);
        Hue wall = WallOf(h), accent = AccentOf(h);
        // own is read in a fixed order from here to the board's size, so a draw put in between
        // changes what comes after it in the shop.
        var arcade = Theme.Arcades > 0 && own.Maybe(Theme.Arcades);
        int look = own.Seed(), style = own.Int(0, 2);
        var window = Window.All[own.Weighted(Theme.Windows)];
        var top = own.Weighted(Theme.Tops);
        var shop = ShopFront.All[own.Weighted(Theme.Fronts)];
        if (h.Sign != null && shop.Closed) shop = ShopFront.All["counter"];      // a mission speaks of it: it is open

        house = x + width / 2;
        var side = studio.Paint("side" + h.Look, "near row", 0, 0, Deep, height, 36, look, ink => Houses.Side(ink, Deep, height, wall.Times(Theme.Shade).Mix(wall, .25f)), line: .06f);
        Wall(side, x + width, 0, Front, Deep, height, true, Front);
        Wall(side, x, 0, Front, Deep, height, false, Front);

        // The shop is set back behind the pillars: back wall, floor, two cheeks.
        float back = arcade ? 1.7f : .3f, z = Front + back, left = x + .4f, inner = width - .8f;
        var cheek = InLight(Theme.Wood.Mix(Theme.Glass, .5f)).Mix(Theme.Line, .3f);
        Stand(studio.Paint($"shop{h.Look}{shop.Closed}", "near row", 0, 0, inner, ShopFront.Height, 64, look + 1, ink => shop.Paint(ink, inner, accent)), left, 0, z);
        Awake(h, left, z, inner);
        // Sorting from back to front: shop at z, floor at z - .01, the light of Awake at z - .015,
        // cheeks at z - .02, so the cheeks cover the glow that spills .3 past the opening.
        Hang(null, new(left, 0, Front), new(inner, 0, 0), new(0, 0, back), z - .01f, InLight(Theme.Pave).Mix(Theme.Line, .42f));
        Wall(null, left, 0, Front, back, ShopFront.Height, true, z - .02f, cheek);
        Wall(null, left + inner, 0, Front, back, ShopFront.Height, false, z - .02f, cheek);
        // house holds the middle of this house only while its sides and the set-back shop are
        // placed; it is null again before the front and the signs.
        house = null;

        Stand(studio.Paint("front" + h.Look, "near row", -.3f, -.05f, width + .3f, height + 1.75f, NearDensity, look, ink => Houses.Front(ink, width, h.Floors, wall, accent, window, top), .05f, trim: true), x, 0, Front);
        if (Theme.LampPool > .3f && shop.Shines) Lay(Beam, x - .1f, Front - 3, width + .2f, 3, Theme.Glow.Fade(.3f * Theme.LampPool), .06f, true);

        float boardWidth = width - own.Between(.3f, .8f), boardHeight = own.Between(.88f, 1.08f);
        Board(h, x + (width - boardWidth) / 2, 2.66f, Front - .35f, boardWidth, boardHeight, .35f, Theme.Neon > .5f ? accent : accent.Mix(wall, .12f), style);
        Shine(x + width / 2, 3.1f, Front - .4f, boardWidth, accent);
        if (!arcade && Theme.Neon < 1)
        {
            var cloth = (int)width;
            var awning = studio.Paint($"awning{h.Accent}-{cloth}", "signs", -.05f, -.05f, cloth + .05f, 1.25f, 64, 1, ink => Signboards.Awning(ink, cloth, 1.05f, accent.Mix(wall, .15f)));
            // Rises from 2.12 at the outer edge to 2.64 close to the wall, just under the board at
            // 2.66.
            Hang(awning, new(x + .1f, 2.12f, Front - 1), new(width - .2f, 0, 0), new(0, .52f, .98f), Front - .5f);
        }
        if (h.Blade != 0) Blade(h);
    }

    /// <summary>A tall narrow sign on the upper floors.</summary>
    void Blade(House h)
    {
        const float Width = .86f;
        if (tallSigns.Count == 0) foreach (var s in chance.Shuffle(Theme.TallSigns)) tallSigns.Enqueue(s);
        var text = tallSigns.Dequeue();
        // The first character picks the colour, so a text keeps it all over the district: 'A' is
        // 65, which gives 1 with four accents. An empty text would throw.
        var colour = Theme.Accents[text[0] % Theme.Accents.Length];
        // The smaller of the room on the wall and the length of the text: three floors leave 5.2,
        // so four characters get the 3.18 they need, while eight would need 6.06 and are held to
        // 5.2.
        var height = MathF.Min(h.Floors * 2.3f - 1.7f, text.Length * .72f + .3f);
        var x = h.Blade < 0 ? h.X + .12f : h.X + h.Width - Width - .12f;
        Case(studio.Paint($"tall{text}{h.Floors}", "signs", -.1f, -.1f, Width + .1f, height + .1f, 90, 1, ink => Signboards.Blade(ink, Width, height, text, colour, Theme.Neon > .3f)), x, 3.95f, Front - .75f, .5f, colour);
        Shine(x + Width / 2, 3.95f + height / 2, Front - .8f, Width + .6f, colour);
    }

    void Roofed(House h)
    {
        const float Height = 3.05f, z = Front + .3f;
        var own = OwnChance(h);
        float x = h.X, width = h.Width;
        Hue wall = WallOf(h), accent = AccentOf(h);
        var look = own.Seed();
        var open = own.Maybe(.5f);
        var tint = own.Pick<Hue>([new(1, 1, 1), new(.86f, .88f, .95f), new(1, .96f, .84f)]);

        void Storey(string key, float left, float wide, float y, float high, float depth, bool upper)
        {
            var gable = studio.Paint($"gable{h.Wall}-{high}", "near row", -.05f, 0, 2.8f, high + .8f, 36, 1, ink => Houses.Gable(ink, high, wall.Times(Theme.Shade).Mix(wall, .3f)), line: .06f);
            house = x + width / 2;
            Hang(gable, new(left + wide, y, depth), new(0, 0, 2.85f), new(0, high + .8f, 0), depth, oneSided: true);
            Hang(gable, new(left, y, depth), new(0, 0, 2.85f), new(0, high + .8f, 0), depth + .1f);
            house = null;
            Stand(studio.Paint(key + h.Look, "near row", -.1f, -.05f, wide + .1f, high + .05f, NearDensity, look, ink => Houses.OldFront(ink, wide, high, wall, accent, upper, open), .06f), left, y, depth);

            // The roof slopes from the eaves to the ridge; its picture is as high as that looks, and stretched a little to the house.
            float eaves = Theme.Eaves, roof = wide + 2 * eaves;
            // Whole metres let roofs of nearly the same width use one picture; k stretches it
            // back: a roof of 6.7 is painted 7 wide and k is about .957.
            var painted = (int)MathF.Round(roof);
            float k = roof / painted, eavesZ = depth - .85f, ridgeZ = depth + 1, low = y + high - .38f, ridge = low + 1.25f, sort = eavesZ + (upper ? 1 : 0);
            // Height over distance is what the eye sees; the difference between ridge and eaves is
            // scaled back to the distance of the eaves. With an eye 1.5 high and eaves 10 away, a
            // lower roof from 2.67 to 3.92 gives (2.42 / 11.85 - 1.17 / 10) * 10, about .87.
            var seen = ((ridge - StreetEye.Height) / (ridgeZ + StreetEye.Back) - (low - StreetEye.Height) / (eavesZ + StreetEye.Back)) * (eavesZ + StreetEye.Back);
            var tiles = studio.Paint($"tiles{painted}{upper}", "near row", -.1f, -.1f, painted + .1f, seen + .05f, 76, 4, ink => Houses.Tiles(ink, painted, seen));
            var crest = studio.Paint($"ridge{painted}-{h.Look % 4}", "near row", -.45f, -.1f, painted - .35f, 1.35f, 76, h.Look, ink => Houses.Ridge(ink, painted - .8f, accent));
            Hang(tiles, new(left - eaves - .1f * k, low, eavesZ), new(roof + .2f * k, 0, 0), new(0, ridge - low, ridgeZ - eavesZ), sort + .1f, tint);
            Hang(crest, new(left - eaves + .4f - .45f * k, ridge - .12f, ridgeZ), new((painted + .1f) * k, 0, 0), new(0, 1.45f, 0), sort + .12f, tint);
        }
        // However many floors, there is one upper storey. Its foot at 3.6 lies behind the lower
        // roof, which is about 3.85 high at that depth.
        if (h.Floors > 1) Storey("upper", x + .7f, width - 1.4f, Height + .55f, 2.1f, z + .9f, true);
        Storey("old", x + .15f, width - .3f, 0, Height, z, false);

        Awake(h, x + .4f, z, width - .8f);

        var board = MathF.Min(width - 1.6f, 4.2f);
        Board(h, x + (width - board) / 2, 2.62f, z - 1.05f, board, .86f, .12f, accent, Signboards.Carved);
        foreach (var at in new[] { x + .85f, x + width - .85f })
        {
            // Lampion, halo and pool share one motion, so the light swings with the lampion; each
            // lampion draws its own phase.
            var swing = new Motion(Movement.Swing, .35f, chance.Between(0, 1));
            Stand(PictureOf("lampion", h.Look % 3), at, 1.62f, z - .8f, swing, lit: true);
            Halo(at, 2.2f, z - .85f, ByDay ? 1.7f : 1, ((Hue)0xFF6A3A).Fade(ByDay ? .6f : .3f), swing);
            if (ByDay) Pool(at, z - 2.2f, 1.6f, 1.1f, ((Hue)0xFF8A4A).Fade(.3f), swing);
        }
    }

    /// <summary>Light that comes from behind the houses and lies across the street.</summary>
    void Shine(float x, float width, Hue colour) => Hang(Beam, new(x - 3.4f, .003f, -.2f), new(width, 0, 0), new(3.4f, 0, Front + .2f), Front + .06f, colour, true);

    /// <summary>Behind a fence, where the row has a gap.</summary>
    void Yard(float x, float width)
    {
        Hang(null, new(x, .001f, Front), new(width, 0, 0), new(0, 0, 6), Front + 6, InLight(Theme.Pave).Mix(Theme.Line, .12f));
        house = x + width / 2;
        for (var at = x + .4f; at < x + width - .4f;)
        {
            var name = chance.Weighted(Theme.Yard);
            float wide = ThingSize.All[name].Width, z = Front + chance.Between(1.4f, 3.2f);
            // A thing may pass the plot's end by up to .6. Widths must be above 0, or the loop
            // would not end.
            if (at + wide > x + width + .6f) break;
            Hang(Glow, new(at - wide * .05f, .004f, z - .5f), new(wide * 1.1f, 0, 0), new(0, 0, 1), z + .1f, Theme.Line.Fade(.35f));
            Stand(PictureOf(name, chance.Int(0, 1)), at + wide / 2, 0, z);
            at += wide * .9f;
        }
        house = null;
        if (Theme.LowSun) Shine(x, width, Sunbeam.Fade(.42f));
        var fence = (int)width;
        // Stands at Front + .2 but sorts at Front - .05, in front of the yard's things and of the
        // light laid across the street.
        Hang(studio.Paint("fence" + fence, "near row", -.05f, 0, fence + .05f, 1.45f, 72, fence, ink => Houses.Fence(ink, fence)), new(x, 0, Front + .2f), new(width, 0, 0), new(0, 1.45f, 0), Front - .05f);
    }
}
