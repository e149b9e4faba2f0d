using System.Globalization;
namespace Art.Interface;

/// <summary>
/// Weapons drawn by rule from a few measures, so that one line of text is one weapon of its own silhouette. They lie with
/// the muzzle to the right; colours are named a (main), b (second), m (metal) and g (grip).
/// </summary>
static class ItemArt
{
    /// <summary>
    /// body, tall: the case; barrel, bore, barrels: what comes out of it; grip, guard; mag: grip, box, long, curve, drum, tank,
    /// tube, wheel or none; stock: wire or solid; tip: brake, flame or ring; and slide, sight, scope, pump, tube, handle, rocket, bow.
    /// </summary>
    internal static string Gun(Recipe e)
    {
        float N(string name, float other) => float.TryParse(e.Option(name), CultureInfo.InvariantCulture, out var n) ? n : other;
        bool Has(string name) => Array.IndexOf(e.Words, name) >= 0;
        float body = N("body", 34), tall = N("tall", 14), barrel = N("barrel", 20), bore = N("bore", 6), grip = N("grip", 18);
        float x = 30, y = 40, end = x + body, mid = y + tall * .42f, low = y + tall;
        var shapes = new List<string>();
        void P(FormattableString shape) => shapes.Add(FormattableString.Invariant(shape));

        switch (e.Option("stock"))
        {
            case "wire": P($"m l 3.4 {x + 2} {y + 4} {x - 17} {y + 4} {x - 17} {low + 7} {x - 11} {low + 7}"); break;
            case "solid":
                P($"a q 2 {x + 2} {y + 1} {x - 26} {y + 3} {x - 28} {low + 10} {x - 20} {low + 10} {x + 2} {low - 1}");
                P($"b^ r {x - 30} {y} 6 40 0");
                break;
        }
        if (Has("rocket"))
        {
            P($"m q 2 {x - 14} {y - 7} {x + 4} {y} {x + 4} {low} {x - 14} {low + 7}");
            P($"g r {end} {y + 2} 10 {tall - 4} 1");
            P($"red b {end + 7} {y - 6}* {end + 20} {y - 5} {end + 33} {y + tall / 2}* {end + 20} {low + 5} {end + 7} {low + 6}*");
            P($"yellow^ r {end + 5} {y - 10} 6 40 0");
            P($"white^ r {end + 24} {y - 10} 20 40 0");
        }
        else if (Has("bow"))
        {
            P($"wood t 4 7 {end - 2} {y - 28} {end + 8} {y - 14} {end + 12} {mid}; wood t 7 4 {end + 12} {mid} {end + 8} {y + 22} {end - 2} {y + 36}");
            P($"white! l 1.6 {end - 2} {y - 28} {x + 12} {mid} {end - 2} {y + 36}");
            P($"m r {x + 10} {mid - 1.5f} {body + 16} 3 0; green q 1 {end + 20} {mid - 6} {end + 34} {mid} {end + 20} {mid + 6}");
        }
        else
        {
            var barrels = (int)N("barrels", 1);
            for (var i = 0; i < barrels; i++) P($"m r {end - 4} {mid - bore / 2 + (i - (barrels - 1) / 2f) * (bore + .6f)} {barrel + 4} {bore} 1");
            if (barrels > 2)
            {
                P($"g r {end + barrel * .34f} {mid - barrels * bore / 2 - 2} 5 {barrels * bore + 4} 1");
                P($"b r {end + barrel - 4} {mid - barrels * bore / 2 - 3} 7 {barrels * bore + 6} 1.5");
            }
        }
        if (Has("tube")) P($"g r {end - 2} {mid + bore / 2} {barrel * .86f} 5 2");
        if (Has("pump"))
        {
            P($"a r {end + 8} {mid + bore / 2 - 1.5f} 18 8.5 2.5");
            P($"-a^ r {end + 13} {mid} 2 12 0");
            P($"-a^ r {end + 18} {mid} 2 12 0");
        }
        if (N("guard", 0) is > 0 and var guard)
        {
            P($"a r {end - 2} {y + 1} {guard} {tall - 2} 2");
            P($"-a^ r {end + 3} {y + 5} {guard - 8} 2.4 1");
        }
        switch (e.Option("tip"))
        {
            case "brake": P($"g r {end + barrel - 3} {mid - bore / 2 - 2} 9 {bore + 4} 1.5"); break;
            case "ring":
                P($"b r {end + barrel * .3f} {mid - bore / 2 - 3} 4 {bore + 6} 1; b r {end + barrel * .66f} {mid - bore / 2 - 3} 4 {bore + 6} 1");
                P($"m q 1 {end + barrel - 2} {mid - bore / 2} {end + barrel + 9} {mid - bore / 2 - 6} {end + barrel + 9} {mid + bore / 2 + 6} {end + barrel - 2} {mid + bore / 2}; b! o {end + barrel + 8} {mid} 3 {bore / 2 + 3}");
                break;
            case "flame":
                P($"g q 1 {end + barrel - 3} {mid - 4} {end + barrel + 8} {mid - 7} {end + barrel + 8} {mid + 7} {end + barrel - 3} {mid + 4}");
                P($"orange b {end + barrel + 9} {mid}* {end + barrel + 15} {mid - 9} {end + barrel + 30} {mid - 5}* {end + barrel + 24} {mid + 1} {end + barrel + 30} {mid + 7}* {end + barrel + 15} {mid + 8}");
                P($"yellow! o {end + barrel + 16} {mid} 5 3.6");
                break;
        }
        var m = x + body * .62f;
        switch (e.Option("mag", "box"))
        {
            case "box": P($"g q 1.5 {m} {low - 2} {m + 10} {low - 2} {m + 9} {low + 11} {m - 1} {low + 11}"); break;
            case "long": P($"g q 1.5 {m} {low - 2} {m + 8} {low - 2} {m + 10} {low + 24} {m + 2} {low + 24}; b^ r {m - 2} {low + 18} 16 9 0"); break;
            case "curve": P($"g M{m} {low - 2} L{m + 10} {low - 2} Q{m + 11} {low + 13} {m + 20} {low + 21} L{m + 11} {low + 26} Q{m} {low + 15} {m} {low - 2} Z"); P($"b^ l 3 {m + 6} {low + 26} {m + 22} {low + 16}"); break;
            case "drum": P($"g o {m + 3} {low + 8} 12; b! o {m + 3} {low + 8} 5.4; gold l 6 {m - 8} {low + 4} {m - 14} {low - 4}"); break;
            case "tank": P($"b r {m - 4} {low - 1} 22 13 6; white^ r {m + 4} {low - 6} 4 30 0"); break;
            case "tube": P($"b r {m - 6} {low} {body * .5f + 14} 8 4; -b^ r {m + 2} {low - 2} 2 14 0; -b^ r {m + 10} {low - 2} 2 14 0"); break;
            case "wheel": P($"g o {x + body * .58f} {mid + 2} 9"); break;
        }
        P($"g q 3 {x + 3} {low - 3} {x + 14} {low - 3} {x + 9} {low + grip} {x - 3} {low + grip - 2}");
        P($"g! l 2 {x + 14} {low} {x + 16} {low + 7} {x + 21} {low + 7} {x + 23} {low}");
        P($"a q 2.5 {x - 2} {y + 2} {x + 2} {y} {end} {y} {end + 2} {y + 3} {end + 2} {low} {x - 1} {low}");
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
        if (e.Option("mag") == "wheel")
        {
            P($"m o {x + body * .58f} {mid + 2} 7.5; g! o {x + body * .58f} {mid - 1.4f} 1.7");
            P($"g! o {x + body * .58f - 3.2f} {mid + 4} 1.7; g! o {x + body * .58f + 3.2f} {mid + 4} 1.7");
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

    internal static string Blade(Recipe e)
    {
        float N(string name, float other) => float.TryParse(e.Option(name), CultureInfo.InvariantCulture, out var n) ? n : other;
        float l = N("len", 70), w = N("wide", 8), k = N("curve", 6);
        return FormattableString.Invariant($"""
            m M28 {50 - w / 2} Q{28 + l * .6f} {50 - w / 2} {28 + l} {50 - w / 2 - k} L{28 + l - 3} {50 - k + 3} Q{28 + l * .55f} {50 + w * .75f} 28 {50 + w / 2} Z
            white^ M28 {50 + w * .1f} Q{28 + l * .6f} {50 + w * .2f} {28 + l} {50 - k * .8f} L{28 + l} 70 L28 70 Z
            g l 8 2 52 26 50
            b^ p 4 40 8 40 14 60 10 60
            b^ p 12 40 16 40 22 60 18 60
            a q 2 23 41 29 41 30 59 24 59
            a! s 3 0 53 -6 60 -4 68 -10 74
            """);
    }
}
