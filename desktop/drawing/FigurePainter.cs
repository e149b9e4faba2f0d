using System.Numerics;
using System.Runtime.InteropServices;
using Art.Figures;
using Engine.Figures;

namespace Desktop.Drawing;

/// <summary>
/// The pictures of all figures. Who is known before a scene begins lies on one page; who comes later gets a page of
/// his own, painted on another thread, and is seen as soon as it is ready.
/// </summary>
sealed class FigurePainter(Cast cast, Painter painter)
{
    const float Density = .75f;                                     // pixels of an atlas for one unit of its drawing

    sealed record Pictures(Atlas Atlas, Page Page, int Number);

    readonly Dictionary<Body, Pictures> ready = [];
    readonly Dictionary<Body, Task<Atlas>> coming = [];
    Pictures? things;

    /// <summary>What figures hold.</summary>
    public Atlas Things => things!.Atlas;

    public Task<Atlas> PaintThings() => Task.Run(() => painter.Atlas(cast.Props().Drawing, Density));

    /// <summary>The first page: things to hold, the figures that are painted by now, and whatever else is drawn among them.</summary>
    public void Begin(Atlas heldThings, Page page)
    {
        things = Add(page, heldThings);
        Upload(page);
    }

    /// <summary>Paints, or reads from the store, on as many threads as there are.</summary>
    public Task Paint(IEnumerable<Body> bodies)
    {
        foreach (var body in bodies)
            if (!ready.ContainsKey(body) && !coming.ContainsKey(body)) coming[body] = Task.Run(() => painter.Atlas(body, Density));
        return Task.WhenAll(coming.Values);
    }

    /// <summary>Brings everything that is painted to the graphics card, on one page.</summary>
    public void Upload()
    {
        var done = coming.Values.Where(c => c.IsCompletedSuccessfully).ToList();
        if (done.Count > 0) Upload(new Page(Math.Max(done.Count > 4 ? 4096 : 2048, done.Max(d => d.Result.Width) + 16)));
    }

    void Upload(Page page)
    {
        foreach (var (body, painted) in coming)
        {
            if (!painted.IsCompletedSuccessfully) continue;
            ready[body] = Add(page, painted.Result);
            coming.Remove(body);
        }
        page.Upload();
    }

    static Pictures Add(Page page, Atlas atlas) => new(atlas, page, page.Add(atlas.Width, atlas.Height, (to, row) =>
    {
        for (var y = 0; y < atlas.Height; y++) Marshal.Copy((int[])(object)atlas.Pixels, y * atlas.Width, to + y * row, atlas.Width);
    }));

    /// <summary>The atlas of a body; none while it is still being painted.</summary>
    public Atlas? Of(Body body)
    {
        if (ready.TryGetValue(body, out var pictures)) return pictures.Atlas;
        if (!coming.TryGetValue(body, out var painting)) Paint([body]);
        else if (painting.IsFaulted)
        {
            Engine.Log.Missing($"the figure {body.Drawing.Name} can't be painted: {painting.Exception!.InnerException!.Message}");
            return null;
        }
        else if (painting.IsCompleted)
        {
            Upload();
            return ready[body].Atlas;
        }
        return null;
    }

    /// <summary>Where a quad's picture lies on the graphics card.</summary>
    public Spot Spot(Body body, in Quad quad)
    {
        var pictures = quad.Atlas == things!.Atlas ? things : ready[body];
        var r = quad.Atlas.Regions[quad.Region];
        return pictures.Page.Part(pictures.Number, r.X, r.Y, r.Width, r.Height);
    }

    /// <summary>Between two ticks each picture lies between its two places, as long as it is the same picture.</summary>
    public static Matrix3x2 Between(in Quad before, in Quad now, float share) =>
        before.Region == now.Region && before.Atlas == now.Atlas ? Matrix3x2.Lerp(before.Place, now.Place, share) : now.Place;
}
