/*
 * Turns a recipe's measures and loose words into the text of a gun's picture, one line per added
 * shape. A few anchors are worked out first from the case: back x, top y, front end, foot low and
 * barrel axis mid. The parts are then gathered in a list, from stock and barrels through magazine
 * and grip to the case and what sits on it, and joined at the end. Neighbouring parts overlap at
 * their joints, so moving an anchor moves whatever hangs on it.
 */
using System.Globalization;
namespace Art.Interface;

/// <summary>
/// Guns drawn by rule from a few measures, so that one line of text is one gun of its own silhouette. They lie with
/// the muzzle to the right; colours are named a (main), b (second), m (metal) and g (grip).
/// </summary>
static class ItemArt
{
    /// <summary>
    /// body, tall: the case; barrel, bore, barrels: what comes out of it; grip, guard; mag: grip, box, long, curve, drum, tube
    /// or none; stock: wire or solid; tip: brake; and slide, sight, scope, pump, tube, handle.
    /// </summary>
    internal static string Gun(Recipe e)
    {
        // Text that does not parse as a number gives the fallback, and "2.5" reads alike in every
        // culture.
        float N(string name, float other) => float.TryParse(e.Option(name), CultureInfo.InvariantCulture, out var n) ? n : other;
        bool Has(string name) => Array.IndexOf(e.Words, name) >= 0;
        float body = N("body", 34), tall = N("tall", 14), barrel = N("barrel", 20), bore = N("bore", 6), grip = N("grip", 18);
        // With the defaults the case runs from 30 to 64 across and from 40 to 54 down; the barrel
        // axis lies at 45.88, a little above its middle.
        float x = 30, y = 40, end = x + body, mid = y + tall * .42f, low = y + tall;
        var shapes = new List<string>();
        // Takes a FormattableString so that numbers get a decimal point whatever the culture; a
        // plain string would already be formatted.
        void P(FormattableString shape) => shapes.Add(FormattableString.Invariant(shape));

        switch (e.Option("stock"))
        {
            case "wire": P($"m l 3.4 {x + 2} {y + 4} {x - 17} {y + 4} {x - 17} {low + 7} {x - 11} {low + 7}"); break;
            case "solid":
                P($"a q 2 {x + 2} {y + 1} {x - 26} {y + 3} {x - 28} {low + 10} {x - 20} {low + 10} {x + 2} {low - 1}");
                P($"b^ r {x - 30} {y} 6 40 0");
                break;
        }
        var barrels = (int)N("barrels", 1);
        // Starts 4 inside the case and still ends at end + barrel. The bracket centres the row on
        // mid: three barrels of bore 6 lie at -6.6, 0 and 6.6.
        for (var i = 0; i < barrels; i++) P($"m r {end - 4} {mid - bore / 2 + (i - (barrels - 1) / 2f) * (bore + .6f)} {barrel + 4} {bore} 1");
        if (barrels > 2)
        {
            P($"g r {end + barrel * .34f} {mid - barrels * bore / 2 - 2} 5 {barrels * bore + 4} 1");
            P($"b r {end + barrel - 4} {mid - barrels * bore / 2 - 3} 7 {barrels * bore + 6} 1.5");
        }
        if (Has("tube")) P($"g r {end - 2} {mid + bore / 2} {barrel * .86f} 5 2");
        if (Has("pump"))
        {
            P($"a r {end + 8} {mid + bore / 2 - 1.5f} 18 8.5 2.5");
            P($"-a^ r {end + 13} {mid} 2 12 0");
            P($"-a^ r {end + 18} {mid} 2 12 0");
        }
        // Zero, a negative measure or none at all means no guard.
        if (N("guard", 0) is > 0 and var guard)
        {
            P($"a r {end - 2} {y + 1} {guard} {tall - 2} 2");
            P($"-a^ r {end + 3} {y + 5} {guard - 8} 2.4 1");
        }
        if (e.Option("tip") == "brake") P($"g r {end + barrel - 3} {mid - bore / 2 - 2} 9 {bore + 4} 1.5");
        var m = x + body * .62f;
        // Without the option it is a box; a word that no case names, such as none or grip, adds
        // nothing.
        switch (e.Option("mag", "box"))
        {
            case "box": P($"g q 1.5 {m} {low - 2} {m + 10} {low - 2} {m + 9} {low + 11} {m - 1} {low + 11}"); break;
            case "long": P($"g q 1.5 {m} {low - 2} {m + 8} {low - 2} {m + 10} {low + 24} {m + 2} {low + 24}; b^ r {m - 2} {low + 18} 16 9 0"); break;
            case "curve": P($"g M{m} {low - 2} L{m + 10} {low - 2} Q{m + 11} {low + 13} {m + 20} {low + 21} L{m + 11} {low + 26} Q{m} {low + 15} {m} {low - 2} Z"); P($"b^ l 3 {m + 6} {low + 26} {m + 22} {low + 16}"); break;
            case "drum": P($"g o {m + 3} {low + 8} 12; b! o {m + 3} {low + 8} 5.4; gold l 6 {m - 8} {low + 4} {m - 14} {low - 4}"); break;
            case "tube": P($"b r {m - 6} {low} {body * .5f + 14} 8 4; -b^ r {m + 2} {low - 2} 2 14 0; -b^ r {m + 10} {low - 2} 2 14 0"); break;
        }
        P($"g q 3 {x + 3} {low - 3} {x + 14} {low - 3} {x + 9} {low + grip} {x - 3} {low + grip - 2}");
        P($"g! l 2 {x + 14} {low} {x + 16} {low + 7} {x + 21} {low + 7} {x + 23} {low}");
        P($"a q 2.5 {x - 2} {y + 2} {x + 2} {y} {end} {y} {end + 2} {y + 3} {end + 2} {low} {x - 1} {low}");
        // The slide reaches 5 behind x and 7 past end; a gun without it gets a band along the foot
        // and an inset on the side.
        if (Has("slide"))
        {
            P($"m^ r {x - 5} {y - 2} {body + 12} {tall * .62f} 0");
            for (var i = 0; i < 3; i++) P($"g^ r {x + 3 + i * 4} {y} 1.8 {tall * .5f} 0");
        }
        else
        {
            P($"b^ p {x + 6} {low - 4.5f} {end + 4} {low - 4.5f} {end + 4} {low + 5} {x + 3} {low + 5}");
            P($"g^ r {x + body * .4f} {y + 3} {body * .34f} {tall * .26f} 1");
        }
        if (Has("scope"))
        {
            P($"g r {x + 12} {y - 4} 4 6 0; g r {x + 2} {y - 12} 30 8.5 2");
            P($"glass q 1 {x + 29} {y - 13.5f} {x + 36} {y - 14.5f} {x + 36} {y - 1} {x + 29} {y - 3}");
        }
        if (Has("sight")) P($"g q 1 {x + body * .5f} {y - 8} {x + body * .5f + 10} {y - 8} {x + body * .5f + 12} {y + 1} {x + body * .5f - 2} {y + 1}");
        if (Has("handle")) P($"g l 4 {x + 4} {y + 1} {x + 4} {y - 9} {x + 22} {y - 9} {x + 22} {y + 1}");
        return string.Join('\n', shapes);
    }
}
