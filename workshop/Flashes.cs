using System.Globalization;
using Raylib_cs;

namespace Workbench;

/// <summary>
/// Whether a scene could hurt those whom flashes make ill: more than three within a second, of light or of saturated red,
/// over more than a quarter of what one sees at once.
/// </summary>
/// <param name="every">Ticks from one picture to the next.</param>
sealed class Flashes(int every = 1)
{
    /// <summary>The picture is judged in squares: smaller ones would take every outline that passes for a flash.</summary>
    const int Columns = 32, Rows = 18;
    const float Quarter = .25f;

    /// <summary>Squares that one sees at once: ten degrees of sight are a third of the width and of the height.</summary>
    const int Wide = 11, High = 6;

    /// <summary>Flashes allowed in a second, and ticks within which squares turn together: half of such a flash.</summary>
    const int Most = 3, Second = 60, Together = 10;

    /// <summary>Changes that count, of relative luminance and of redness. Where both sides are brighter than the limit, nothing flashes.</summary>
    const float LightStep = .1f, RedStep = 20, Bright = .8f;
    const float Saturated = .8f, Redness = 320;

    static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(i => i / 255f is var c && c <= .04045f ? c / 12.92f : MathF.Pow((c + .055f) / 1.055f, 2.4f))];

    readonly Kind light = new(LightStep, Bright), red = new(RedStep, float.PositiveInfinity);
    int tick = 1 - every;

    public unsafe void Add(Raylib_cs.Image picture)
    {
        tick += every;
        var pixels = (Color*)picture.Data;
        for (var square = 0; square < Columns * Rows; square++)
        {
            int x = square % Columns, y = square / Columns;
            int left = x * picture.Width / Columns, right = (x + 1) * picture.Width / Columns, top = y * picture.Height / Rows, bottom = (y + 1) * picture.Height / Rows;
            var (luminance, redness) = (0f, 0f);
            for (var row = top; row < bottom; row++)
                for (var column = left; column < right; column++)
                {
                    var c = pixels[row * picture.Width + column];
                    float r = linear[c.R], g = linear[c.G], b = linear[c.B];
                    luminance += .2126f * r + .7152f * g + .0722f * b;
                    if (r > 0 && r >= Saturated * (r + g + b)) redness += MathF.Max(0, r - g - b) * Redness;
                }
            var area = Math.Max(1, (right - left) * (bottom - top));
            light.Add(square, luminance / area, tick);
            red.Add(square, redness / area, tick);
        }
        light.Judge(tick);
        red.Judge(tick);
    }

    public bool Dangerous => light.Dangerous.Count + red.Dangerous.Count > 0;

    /// <summary>The most of a second, and where there are too many.</summary>
    public override string ToString() => $"light {light}, red {red}";

    /// <summary>One thing that can flash.</summary>
    sealed class Kind(float step, float bright)
    {
        struct Square
        {
            public float Extreme;
            public bool Up;
            public int Turned;
        }

        readonly Square[] squares = new Square[Columns * Rows];
        readonly Sight[] sights = [.. from x in Enumerable.Range(0, Columns - Wide + 1) from y in Enumerable.Range(0, Rows - High + 1) select new Sight(x, y)];
        int last;

        public SortedSet<int> Dangerous { get; } = [];
        public (int Flashes, int Tick) Worst { get; private set; }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Worst.Flashes} at {Worst.Tick / 60f:0.0} s{string.Concat(Dangerous.Select(second => $" DANGER at {second} s"))}");

        /// <summary>A square turns when it has gone far enough from the brightest or darkest that it was.</summary>
        public void Add(int number, float value, int tick)
        {
            ref var s = ref squares[number];
            if (tick == 1 || s.Up == value > s.Extreme) s.Extreme = value;
            else if (MathF.Abs(value - s.Extreme) >= step && MathF.Min(value, s.Extreme) < bright)
                (s, last) = (new() { Extreme = value, Up = !s.Up, Turned = tick }, tick);
        }

        /// <summary>Brighter and darker again is a flash, where a quarter of what is in sight takes part.</summary>
        public void Judge(int tick)
        {
            if (tick - last >= Together) return;
            foreach (var sight in sights)
            {
                // What moves makes some squares brighter and others darker: that is no flash.
                var turned = 0;
                for (var y = sight.Y; y < sight.Y + High; y++)
                    foreach (ref readonly var s in squares.AsSpan(y * Columns + sight.X, Wide))
                        if (s.Turned > sight.Last && tick - s.Turned < Together) turned += s.Up == sight.Up ? -1 : 1;
                if (turned <= Quarter * Wide * High) continue;
                (sight.Up, sight.Last) = (!sight.Up, tick);
                if (sight.Up) continue;
                sight.Flashes.Add(tick);
                sight.Flashes.RemoveAll(flash => tick - flash >= Second);
                if (sight.Flashes.Count > Worst.Flashes) Worst = (sight.Flashes.Count, tick);
                if (sight.Flashes.Count > Most) Dangerous.Add(tick / Second);
            }
        }
    }

    /// <summary>A part of the picture that one sees at once.</summary>
    sealed class Sight(int x, int y)
    {
        public readonly int X = x, Y = y;
        public readonly List<int> Flashes = [];
        public int Last;
        public bool Up;
    }
}
