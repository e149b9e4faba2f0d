using Art.Streets;
using Engine.Streets;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>Has a street painted on other threads, puts its pictures on a page and its panels into the batch.</summary>
sealed class StreetPainter : IDisposable
{
    readonly record struct Piece(Spot Spot, Vector3 Corner, Vector3 U, Vector3 V, float Sort, float House, Vector4 Colour, bool OneSided, bool Solid, float Keeps, bool OnlyInTheDark, Motion? Motion);
    readonly record struct Placed(int Number, int Width, int Height, SKRectI Core);

    /// <summary>A street with its page, made on another thread.</summary>
    sealed class Painted
    {
        public readonly Street Street;
        public readonly Page Page = new();
        public readonly Dictionary<Picture, Placed> Pictures;
        public readonly int Plain;

        public Painted(StreetPlan plan, float sharpness)
        {
            Street = new(plan, sharpness);
            var cores = Street.Pictures.AsParallel().Select(p => (Picture: p, Core: Page.Solid(p.Image))).ToList();
            Pictures = cores.ToDictionary(p => p.Picture, p => new Placed(Page.Add(p.Picture.Image, p.Picture.Key == "ground"), p.Picture.Image.Width, p.Picture.Image.Height, p.Core));
            Plain = Page.Add(8, 8, (to, row) => { unsafe { for (var y = 0; y < 8; y++) new Span<uint>((byte*)to + y * row, 8).Fill(~0u); } });
            Page.Compose();
        }
    }

    const float Dusk = 1;                                           // seconds until it is dark, or day again

    readonly Task<Painted> painting;
    Piece[] pieces = [];
    float[] keys = [];
    int[] order = [];
    int seen, next;
    float time, darkness;

    public StreetPlan Plan { get; }
    public float Sharpness { get; }
    public Theme Theme { get; }

    public StreetPainter(StreetPlan plan, float sharpness)
    {
        (Plan, Sharpness, Theme) = (plan, sharpness, Theme.Get(plan.District));
        painting = Task.Run(() => new Painted(plan, sharpness));
    }

    /// <summary>Brings what is painted by now to the graphics card.</summary>
    /// <returns>Whether the whole street is there.</returns>
    public bool Upload()
    {
        if (pieces.Length > 0) return true;
        if (!painting.IsCompleted || !painting.Result.Page.Upload()) return false;
        pieces = [.. Pieces(painting.Result)];
        keys = new float[pieces.Length];
        order = new int[pieces.Length];
        return true;
    }

    static IEnumerable<Piece> Pieces(Painted painted)
    {
        var page = painted.Page;
        return painted.Street.Panels.SelectMany(Cut);

        // A picture is cut into its solid middle and the rim round it. The rim reaches one pixel over the edge: that smooths it.
        IEnumerable<Piece> Cut(Panel p)
        {
            var t = p.Tint;
            var whole = new Piece(page.Part(painted.Plain, 3, 3, 2, 2), p.Corner + p.V, p.U, -p.V, p.Sort, p.House ?? float.NaN,
                new(t.R * t.A, t.G * t.A, t.B * t.A, p.Glows ? 0 : t.A), p.OneSided, t.A == 1 && !p.Glows && p.Motion == null, p.Keeps, p.OnlyInTheDark, p.Motion);
            if (p.Picture is not { } art) return [whole];
            var (number, w, h, core) = painted.Pictures[art];
            Piece Part(int l, int t, int r, int b, bool solid = false) => whole with
            {
                Spot = page.Part(number, l, t, r - l, b - t), Corner = whole.Corner + whole.U * l / w + whole.V * t / h, U = whole.U * (r - l) / w, V = whole.V * (b - t) / h, Solid = solid,
            };
            if (!whole.Solid || core is not { Width: > 32, Height: > 32 }) return [Part(-1, -1, w + 1, h + 1)];
            return
            [
                Part(core.Left, core.Top, core.Right, core.Bottom, solid: true),
                Part(-1, -1, w + 1, core.Top + 1), Part(-1, core.Bottom - 1, w + 1, h + 1),
                Part(-1, core.Top, core.Left + 1, core.Bottom), Part(core.Right - 1, core.Top, w + 1, core.Bottom),
            ];
        }
    }

    public void Dispose()
    {
        if (painting.IsCompletedSuccessfully) painting.Result.Page.Dispose();
        else painting.ContinueWith(it => it.Result.Page.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    /// <summary>Finds what is in view and sorts it from far to near.</summary>
    public void Look(Lens lens, float seconds, bool dark)
    {
        seen = next = 0;
        // Where it is dark from the beginning, nobody sees it fall.
        darkness = time == 0 ? dark ? 1 : 0 : Math.Clamp(darkness + (dark ? 1 : -1) * (seconds - time) / Dusk, 0, 1);
        time = seconds;
        for (var i = 0; i < pieces.Length; i++)
        {
            ref readonly var p = ref pieces[i];
            if (p.OnlyInTheDark && darkness == 0 || !Sees(lens, p)) continue;
            order[seen] = i;
            keys[seen++] = -(float.IsNaN(p.House) ? p.Sort : StreetLayout.Front + Street.Deep + MathF.Abs(p.House - lens.Eye.X) * .001f);
        }
        Array.Sort(keys, order, 0, seen);
    }

    bool Sees(Lens lens, in Piece p)
    {
        if (p.OneSided && (p.U.Z > 0) == (p.Corner.X > lens.Eye.X)) return false;       // side walls are seen from one side only
        var a = p.Corner;
        if (p.Motion is { } motion) a += motion.Shift(time);
        Vector3 b = a + p.U, c = a + p.V, d = b + p.V;
        float Side(Vector3 q) => (q.X - lens.Eye.X) / lens.HalfWidth(q.Z);
        return MathF.Min(MathF.Min(Side(a), Side(b)), MathF.Min(Side(c), Side(d))) < 1 && MathF.Max(MathF.Max(Side(a), Side(b)), MathF.Max(Side(c), Side(d))) > -1;
    }

    /// <summary>Everything that lies behind this depth and was not drawn yet.</summary>
    public void Draw(Batch batch, float until, uint mark)
    {
        var night = new Vector4(Theme.Dark.R, Theme.Dark.G, Theme.Dark.B, 1);
        for (; next < seen && -keys[next] > until; next++)
        {
            ref readonly var p = ref pieces[order[next]];
            var (corner, colour) = (p.Corner, p.Colour);
            if (p.Motion is { } motion)
            {
                var strength = motion.Light(time);
                if (strength <= 0) continue;
                corner += motion.Shift(time);
                colour *= strength;
            }
            if (p.OnlyInTheDark) colour *= darkness;
            else if (darkness > 0) colour *= Vector4.Lerp(Vector4.One, night, darkness * (1 - p.Keeps));
            batch.Add(p.Spot, corner, p.U, p.V, Tint.Of(colour), mark, p.Solid);
        }
    }
}
