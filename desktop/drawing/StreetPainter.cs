using Art.Pen;
using Art.Streets;
using Theatre.Streets;

namespace Desktop.Drawing;

/// <summary>Has a street painted on other threads, puts its pictures on textures and its panels into the batch.</summary>
sealed class StreetPainter : IDisposable
{
    readonly record struct Piece(Spot Spot, Vector3 A, Vector3 B, Vector3 C, Vector3 D, float Sort, float House, Vector4 Colour, bool OneSided, bool Solid, float Keeps, bool OnlyInTheDark, Motion? Motion);
    readonly record struct Placed(int Number, int Width, int Height, List<(SkiaSharp.SKRectI Part, bool Solid)> Parts);

    /// <summary>A street with its textures, made on another thread.</summary>
    sealed class Painted
    {
        public readonly Street Street;
        public readonly TextureSet Textures = new();
        public readonly Dictionary<Picture, Placed> Pictures;
        public readonly int Plain;

        public Painted(StreetPlan plan, float sharpness, PictureArchive archive)
        {
            Street = new(plan, sharpness, archive);
            Pictures = Street.Pictures.AsParallel().Select(p => (Picture: p, Parts: Cores.Cut(p.Pixels, CoreCell, LeastCore))).AsEnumerable()
                .ToDictionary(p => p.Picture, p => new Placed(Textures.Add(p.Picture.Pixels, p.Picture.Key == "ground"), p.Picture.Pixels.Width, p.Picture.Pixels.Height, p.Parts));
            Plain = Textures.Add(PackedPicture.Of(Enumerable.Repeat(~0u, 64).ToArray(), 8, 8));
            Textures.Compose();
        }
    }

    const float LightOnFigures = .32f;                              // the street has all of it
    const int CoreCell = 8, LeastCore = 24;                         // pixels, and cells
    const double Later = 1e-9;                                      // of two things at the same depth the one that was hung later is nearer
    const float Dusk = 1;                                           // seconds until it is dark, or day again

    /// <summary>Metres over which a failing light stutters, and of what is too long to lose its light at once: the road, the sky.</summary>
    const float Failing = 2.5f, TooLong = 40;

    /// <summary>Shares of its light: between the first two it stutters, and then has only the third.</summary>
    const float Weak = .35f, Strong = .6f, Stutter = .15f;

    Task<Painted>? painting;                                        // until the street is there
    TextureSet? textures;
    Piece[] pieces = [];
    double[] keys = [];
    int[] order = [];
    int seen, next;
    float time, darkness, poweredTo = float.PositiveInfinity;

    public StreetPlan Plan { get; }
    public float Sharpness { get; }
    public Theme Theme { get; private set; }

    /// <summary>What the street's light leaves of the colours of those who walk in it: a little of the night, never so much that they are lost.</summary>
    public Vector3 Light
    {
        get
        {
            var dark = new Vector3(Theme.Dark.R, Theme.Dark.G, Theme.Dark.B);
            return Vector3.Lerp(Vector3.One, new Vector3(Theme.Ambient.R, Theme.Ambient.G, Theme.Ambient.B) * Vector3.Lerp(Vector3.One, dark, darkness), LightOnFigures);
        }
    }

    public StreetPainter(StreetPlan plan, float sharpness, PictureArchive archive)
    {
        (Plan, Sharpness, Theme) = (plan, sharpness, Theme.Get(plan.District));
        painting = Task.Run(() => new Painted(plan, sharpness, archive));
    }

    /// <summary>Brings what is painted by now to the graphics card.</summary>
    /// <returns>Whether the whole street is there.</returns>
    public bool Upload()
    {
        if (painting == null) return true;
        if (!painting.IsCompleted || !painting.Result.Textures.Upload()) return false;
        var painted = painting.Result;
        (painting, textures, Theme) = (null, painted.Textures, painted.Street.Theme);
        pieces = [.. Pieces(painted)];
        keys = new double[pieces.Length];
        order = new int[pieces.Length];
        return true;
    }

    static IEnumerable<Piece> Pieces(Painted painted)
    {
        var textures = painted.Textures;
        return painted.Street.Panels.SelectMany(Cut);

        IEnumerable<Piece> Cut(Panel p)
        {
            var t = p.Tint;
            var (number, w, h, parts) = p.Picture is { } art ? painted.Pictures[art] : new(painted.Plain, 8, 8, []);
            var solid = t.A == 1 && !p.Glows && p.Motion == null;
            // Neighbours share their corners to the last bit: no background shines through between them.
            Vector3 At(int x, int y) => p.Corner + p.U * ((float)x / w) + p.V * (1 - (float)y / h);
            Piece Part(int l, int t, int r, int b, bool solid = false) => new(textures.Part(number, l, t, r - l, b - t), At(l, t), At(r, t), At(r, b), At(l, b), p.Sort, p.House ?? float.NaN,
                new(p.Tint.R * p.Tint.A, p.Tint.G * p.Tint.A, p.Tint.B * p.Tint.A, p.Glows ? 0 : p.Tint.A), p.OneSided, solid, p.Keeps, p.OnlyInTheDark, p.Motion);
            if (p.Picture == null) return [Part(0, 0, 8, 8, solid) with { Spot = textures.Part(number, 3, 3, 2, 2) }];
            // The rim reaches one pixel over the edge: that smooths it.
            if (p.U is { Y: 0, Z: 0 } && p.V is { X: 0, Z: 0 })
                return parts.Select(it => Part(it.Part.Left > 0 ? it.Part.Left : -1, it.Part.Top > 0 ? it.Part.Top : -1, it.Part.Right < w ? it.Part.Right : w + 1, it.Part.Bottom < h ? it.Part.Bottom : h + 1, solid && it.Solid));
            // Seen at a slant, neighbours would leave gaps: here the solid part covers the whole.
            var whole = Part(-1, -1, w + 1, h + 1);
            return solid && parts is [(var core, true), ..] ? [whole, Part(core.Left, core.Top, core.Right, core.Bottom, solid: true)] : [whole];
        }
    }

    public long Bytes => textures?.Bytes ?? 0;

    public void Dispose()
    {
        textures?.Dispose();
        painting?.ContinueWith(it => it.Result.Textures.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    /// <summary>Finds what is in view and sorts it from far to near.</summary>
    public void Look(Lens lens, float seconds, StreetView? view)
    {
        seen = next = 0;
        var dark = view is { Dark: true };
        poweredTo = view?.PoweredTo ?? float.PositiveInfinity;
        // Where it is dark from the beginning, nobody sees it fall.
        darkness = time == 0 ? dark ? 1 : 0 : Math.Clamp(darkness + (dark ? 1 : -1) * (seconds - time) / Dusk, 0, 1);
        time = seconds;
        for (var i = 0; i < pieces.Length; i++)
        {
            ref readonly var p = ref pieces[i];
            if (p.OnlyInTheDark && darkness == 0 || !Sees(lens, p)) continue;
            order[seen] = i;
            keys[seen++] = -(float.IsNaN(p.House) ? p.Sort : StreetLayout.Front + Street.Deep + MathF.Abs(p.House - lens.Eye.X) * .001f) + i * Later;
        }
        Array.Sort(keys, order, 0, seen);
    }

    /// <summary>The share of its light that a piece still has. Before it is gone it comes back once more.</summary>
    float Power(in Piece p)
    {
        if (float.IsPositiveInfinity(poweredTo) || MathF.Abs(p.B.X - p.A.X) > TooLong) return 1;
        var left = (poweredTo - (float.IsNaN(p.House) ? (p.A.X + p.B.X) / 2 : p.House)) / Failing + 1;
        return left is > Weak and < Strong ? Stutter : Math.Clamp(left, 0, 1);
    }

    bool Sees(Lens lens, in Piece p)
    {
        if (p.OneSided && p.B.Z > p.A.Z == p.A.X > lens.Eye.X) return false;       // side walls are seen from one side only
        var shift = p.Motion?.Shift(time).X ?? 0;
        float Side(Vector3 q) => (q.X + shift - lens.Eye.X) / lens.HalfWidth(q.Z);
        float a = Side(p.A), b = Side(p.B), c = Side(p.C), d = Side(p.D);
        return MathF.Min(MathF.Min(a, b), MathF.Min(c, d)) < 1 && MathF.Max(MathF.Max(a, b), MathF.Max(c, d)) > -1;
    }

    /// <summary>Everything that lies behind this depth and was not drawn yet.</summary>
    public void Draw(Batch batch, float until, uint mark)
    {
        var night = new Vector4(Theme.Dark.R, Theme.Dark.G, Theme.Dark.B, 1);
        for (; next < seen && -keys[next] > until; next++)
        {
            ref readonly var p = ref pieces[order[next]];
            var (shift, colour) = (Vector3.Zero, p.Colour);
            if (p.Motion is { } motion)
            {
                var strength = motion.Light(time);
                if (strength <= 0) continue;
                shift = motion.Shift(time);
                colour *= strength;
            }
            var power = Power(p);
            if (power <= 0 && p.Keeps == 1) continue;
            if (p.OnlyInTheDark) colour *= darkness;
            else if (MathF.Max(darkness, 1 - power) is > 0 and var dim) colour *= Vector4.Lerp(Vector4.One, night, dim * (1 - p.Keeps * power));
            if (p.Keeps == 1) colour *= power;
            batch.Add(p.Spot, p.A + shift, p.B + shift, p.C + shift, p.D + shift, Tint.Of(colour), mark, p.Solid);
        }
    }
}
