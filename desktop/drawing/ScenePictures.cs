using Content;
using Engine.Figures;
using Engine.Streets;

namespace Desktop.Drawing;

/// <summary>
/// The pictures of the present scene, its figures and its street, painted for a size of the window. They belong to it
/// alone: what others take the place of it ends itself, shown or not.
/// </summary>
sealed class ScenePictures(string store, float sharpness) : IDisposable
{
    FigurePainter figures = new(Cast.Main, store, Catalogue.Effects, sharpness);
    StreetPainter? street;
    FigurePainter? otherFigures;                                    // the same in another size, while they are being painted
    StreetPainter? otherStreet;
    float wanted = sharpness;

    public FigurePainter Figures => figures;
    public StreetPainter? Street => street;

    /// <summary>Starts painting what the present scene shows. Figures stay for the next ones; the old street goes first, so that never two are in memory.</summary>
    public void Begin(float sharpness)
    {
        wanted = sharpness;
        End(ref otherFigures);
        End(ref otherStreet);
        if (figures.Sharpness != sharpness)
        {
            figures.Dispose();
            figures = new(Cast.Main, store, Catalogue.Effects, sharpness);
        }
        figures.Prepare(World.Roots.SelectMany(r => r.AllBelow<Skeleton>()).Select(s => s.Body).OfType<FigureBody>().Distinct());
        var plan = World.FindFirst<StreetView>(includeInactive: true)?.Plan;
        if (street != null && street.Plan == plan && street.Sharpness == sharpness) return;
        End(ref street);
        if (plan != null) street = new(plan, sharpness);
    }

    /// <summary>Brings what is painted by now to the graphics card.</summary>
    /// <returns>The share that is there.</returns>
    public float Upload()
    {
        var (people, houses) = (figures.Upload(), street?.Upload() ?? true);
        return (people ? .5f : 0) + (houses ? .5f : 0);
    }

    /// <summary>After the window changed its size the game goes on with the old pictures until the new ones are ready.</summary>
    public void Follow(float sharpness)
    {
        if (sharpness != wanted)
        {
            wanted = sharpness;
            End(ref otherFigures);
            End(ref otherStreet);
            if (figures.Sharpness != sharpness) (otherFigures = new(Cast.Main, store, Catalogue.Effects, sharpness)).Prepare(figures.Known);
            if (street != null && street.Sharpness != sharpness) otherStreet = new(street.Plan, sharpness);
        }
        figures.Upload();
        if (otherFigures?.Upload() == true) (figures, otherFigures) = (Instead(figures, otherFigures), null);
        if (otherStreet?.Upload() == true) (street, otherStreet) = (Instead(street!, otherStreet), null);
    }

    static T Instead<T>(T old, T other) where T : IDisposable
    {
        old.Dispose();
        return other;
    }

    static void End<T>(ref T? it) where T : class, IDisposable
    {
        it?.Dispose();
        it = null;
    }

    public void Dispose()
    {
        figures.Dispose();
        End(ref street);
        End(ref otherFigures);
        End(ref otherStreet);
    }
}
