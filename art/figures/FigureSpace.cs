using System.Numerics;
using Theatre.Figures;
namespace Art.Figures;

/// <summary>Figures are drawn in units of their own; their objects have a measure in which a scale of 0.23 makes a hero 1.8 m high.</summary>
public static class FigureSpace
{
    public static Matrix3x2 Matrix(Figure figure)
    {
        var k = figure.Body.Size / FigureBody.UnitsPerMetre / Skeleton.Unit;
        return Matrix3x2.CreateScale(figure.FlipX ? -k : k, figure.FlipY ? k : -k) * Matrix3x2.CreateTranslation(figure.Way / Skeleton.Unit, Skeleton.FootLine / Skeleton.Unit);
    }
}
