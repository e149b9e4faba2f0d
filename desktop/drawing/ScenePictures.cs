using Art.Figures;
using Art.Pen;
using Content;
using Theatre.Figures;

namespace Desktop.Drawing;

/// <summary>
/// The pictures of the present scene, its figures and its street, painted for a size of the window. They belong to it
/// alone: what others take the place of it ends itself, shown or not.
/// </summary>
sealed class ScenePictures(Painter painter, PictureArchive archive, float sharpness) : IDisposable
{
    FigurePainter figures = new(Cast.Main, painter, archive, Catalogue.Effects, sharpness);
    StreetPainter? street;
    FigurePainter? otherFigures;                                    // the same in another size, while they are being painted
    StreetPainter? otherStreet;
    StreetPainter? next;                                            // of the mission that the player has chosen
    string? mission;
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
            figures = new(Cast.Main, painter, archive, Catalogue.Effects, sharpness);
        }
        var plan = World.FindFirst<StreetView>(includeInactive: true)?.Plan;
        // Those who stand on pages are painted when somebody sees them.
        var cast = World.Roots.SelectMany(r => r.AllBelow<Skeleton>()).Where(s => plan != null || s.Object.GetAbove<Canvas>() == null).Select(s => s.Body).OfType<FigureBody>().Distinct().ToList();
        if (plan != null || cast.Count > 0) figures.Prepare(cast);
        if (street != null && street.Plan == plan && street.Sharpness == sharpness) return;
        End(ref street);
        mission = null;
        if (plan != null && next?.Plan == plan && next.Sharpness == sharpness) (street, next) = (next, null);
        else if (plan != null) street = new(plan, sharpness, archive);
        End(ref next);
    }

    /// <summary>Whoever chooses a mission reads about it for a while: its street is painted meanwhile.</summary>
    public void LookAhead()
    {
        var chosen = Brivor.Instance.Mission.Stage;
        if (street != null || chosen == mission) return;
        var changed = mission != null;                              // the one of the last time may not be the next
        mission = chosen;
        if (!changed) return;
        End(ref next);
        if (Catalogue.StreetOf(chosen) is { } plan) next = new(plan, wanted, archive);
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
            if (figures.Sharpness != sharpness) (otherFigures = new(Cast.Main, painter, archive, Catalogue.Effects, sharpness)).Prepare(figures.Known);
            if (street != null && street.Sharpness != sharpness) otherStreet = new(street.Plan, sharpness, archive);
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
        End(ref next);
    }
}
