/*
 * Maps a district's word to a road mark: its size, and a painter that draws it around the origin
 * with a StreetInk. Tones start from the theme's road colour, darker for dirt and lighter for
 * paint, so a mark fits the street it lies on. The leaves take place, turn and number from a loop
 * with Chance; the other painters pass fixed shapes.
 */
using Art.Streets;
using static Art.Pen.Paths;
namespace Art.Drawings;

/// <summary>What lies or is painted on the road, by the words of a district. The origin is in the middle; y is the depth.</summary>
public sealed record RoadMark(float Width, float Depth, Action<StreetInk> Draw)
{
    public static readonly IReadOnlyDictionary<string, RoadMark> All = new Dictionary<string, RoadMark>
    {
        ["manhole"] = new(1.1f, 1.1f, i =>
        {
            var r = i.Theme.Road;
            i.Fill(Oval(0, 0, .5f, .5f), r.Dark(.24f));
            i.Fill(Oval(0, .02f, .43f, .43f), r.Dark(.1f));
            // k runs from -2 to 2, so five grooves lie at y = -.28 to .28. The lowest is .3 from
            // the lid's centre at .02, where the lid is still .31 wide to each side, just enough
            // for the .3 of a line.
            for (var k = -2; k < 3; k++)
                i.Line(r.Dark(.22f), .05f, -.3f, k * .14f, .3f, k * .14f);
        }),
        ["patch"] = new(2.6f, 1.4f, i => i.Fill(Poly(-1.2f, -.6f, 1.1f, -.55f, 1.2f, .5f, -1.1f, .6f), i.Theme.Road.Dark(.09f))),
        ["crack"] = new(2.4f, 1.4f, i => i.Line(i.Theme.Road.Dark(.2f), .05f, -1.1f, -.3f, -.6f, 0, -.3f, -.1f, .1f, .3f, .5f, .2f, 1.1f, .5f)),
        ["stain"] = new(2, 1.2f, i =>
        {
            i.Fill(Oval(0, 0, .8f, .4f), i.Theme.Road.Dark(.1f));
            i.Fill(Oval(.6f, .25f, .3f, .18f), i.Theme.Road.Dark(.1f));
        }),
        ["leaves"] = new(2.4f, 1.6f, i =>
        {
            for (var k = 0; k < 12; k++)
                i.At(i.Chance.Between(-1.1f, 1.1f), i.Chance.Between(-.7f, .7f), () => i.Fill(Svg("M-.12 0 Q0 .1 .12 0 Q0 -.1 -.12 0 Z"), i.Theme.Road.Mix(i.Theme.Leaf, .55f)), 1, i.Chance.Between(0, 180));
        }),
        ["crossing"] = new(3.2f, 3.6f, i =>
        {
            // The stripes start at -1.5, -.84, -.18, .48 and 1.14; the last ends at 1.5, so the
            // row is centred.
            for (var k = 0; k < 5; k++)
                i.Fill(Rect(-1.5f + k * .66f, -1.7f, .36f, 3.4f, .04f), i.Theme.Road.Light(.2f));
        }),
        ["slow"] = new(3, 2.2f, i => i.Text("慢慢來", 0, 0, .95f, i.Theme.Road.Light(.22f), fat: .05f)),
    };
}
