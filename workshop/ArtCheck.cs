using System.Xml.Linq;
using Art.Drawings;
using Art.Figures;
using Art.Interface;
using Art.Pen;
using Art.Streets;
using Content;
using Desktop;
using SkiaSharp;
using Theatre.Figures;
using Theatre.Streets;

namespace Workbench;

/// <summary>Mistakes in the texts that pictures are made from. The game forgives them with something plain, so they are looked for here.</summary>
static class ArtCheck
{
    const int Small = 32;                                           // pixels

    /// <summary>A thing gets its colours from who asks for it.</summary>
    static readonly Dictionary<string, string> asked = new() { ["a"] = "red", ["b"] = "gold", ["m"] = "steel", ["g"] = "wood" };

    /// <summary>What motions tell fights and sounds. A new one belongs here.</summary>
    static readonly string[] events = "appear attack_Normal bite dash effect_Vovoka explode land melee move_Start move_Stop rage roar run shoot sound_Shoot step summon throw thud".Split(' ');

    /// <summary>Weapons that so far nobody holds in a way of their own.</summary>
    static readonly string[] plainWeapons = ["smg", "rifle", "shotgun", "nothing"];

    /// <summary>What the figures' drawings say of their parts. A new one belongs here.</summary>
    static readonly string[] attributes = ("base class cx cy d end far-arm far-leg fill-rule grades grip height hold href id if ink k kind like mark motion muzzle o on open pivot r rx ry s set " +
        "shell size solid spring taper touch transform viewBox w width x y z").Split(' ');

    public static readonly Func<IEnumerable<string>>[] Parts = [Districts, Effects, Roles, Motions, WeaponWords, Attributes, Drawings, Icons, Kinds, Things];

    /// <summary>Their texts are only read here: whoever reads them reports their mistakes, and all else would follow from these.</summary>
    static IEnumerable<string> Districts()
    {
        foreach (var district in District.All) _ = Theme.Get(district.Name);
        yield break;
    }

    static IEnumerable<string> Effects() => Catalogue.Effects.Effects.SelectMany(effect => effect.Emitters
        .Select(emitter => Catalogue.Effects.Sprites[emitter.Sprite]).Where(sprite => !Sprites.All.ContainsKey(sprite)).Select(sprite => (effect.Name, Sprite: sprite)))
        .DistinctBy(it => it.Sprite).Select(it => $"effects.txt: {it.Name} asks for a sprite that art/drawings/Sprites.cs doesn't draw: {SourceFields.Unknown(it.Sprite, Sprites.All.Keys)}");

    static IEnumerable<string> Roles()
    {
        foreach (var role in Cast.Main.Roles)
        {
            if (!Cast.Main.Has(role.Figure))
            {
                yield return $"cast.txt: {role.Id} wants the figure \"{role.Figure}\", but there is no {role.Figure}.svg";
                continue;
            }
            var known = Cast.Main.Body(role).Drawing.Words;
            foreach (var word in role.Skin.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(word => !word.Contains('=') && !known.Contains(word)))
                yield return $"cast.txt: {role.Id} wears \"{word}\", which {role.Figure}.svg doesn't know";
            foreach (var (slot, held) in role.Held)
                if (Cast.Main.HeldThings.Find(held) == null) yield return $"cast.txt: {role.Id} holds {slot}={held}, which weapons.svg doesn't have";
        }
    }

    /// <summary>Motions are read when somebody moves so. A blow whose event is misspelt would never land.</summary>
    static IEnumerable<string> Motions() => Cast.Main.Roles.Where(role => Cast.Main.Has(role.Figure)).Select(role => Cast.Main.Body(role).Moves).Distinct()
        .SelectMany(moves => moves.Authored.Select(moves.Find)).OfType<Theatre.Clip>()
        .SelectMany(clip => clip.Cues.Where(cue => !events.Contains(cue.Name)).Select(cue => $"motion {clip.Name}: @{cue.Name}: {SourceFields.Unknown(cue.Name, events)}")).Distinct();

    /// <summary>What a weapon is called chooses motions and poses that bear the word after a dot: "aim.long".</summary>
    static IEnumerable<string> WeaponWords()
    {
        var lines = Directory.GetFiles(Path.Combine(Cast.Main.Folder, "motion"), "*.txt").SelectMany(file => SourceText.Read(file).Select(line => (File: Path.GetFileName(file), line.Number, line.Words))).ToArray();
        var known = lines.SelectMany(line => line.Words[0].TrimEnd(':').Split('.')[1..]).Concat(plainWeapons).ToHashSet();
        return lines.Where(line => line.Words[0] == "weapon").SelectMany(line => line.Words[2..].Where(word => !known.Contains(word))
            .Select(word => $"motion/{line.File}:{line.Number}: {line.Words[1]}: {SourceFields.Unknown(word, known)}"));
    }

    /// <summary>Two-handed sets share a gun; every other weapon has a drawing of its own.</summary>
    public static IEnumerable<string> Weapons() => Sheet.Weapon.Instance.Rows.Select(row => (row.Id, Name: row._righthand, Drawing: Cast.Main.Held(row._righthand)?.Name))
        .Where(it => !it.Name.Contains("EX_") && (it.Drawing == null || !it.Name.EndsWith(it.Drawing, StringComparison.OrdinalIgnoreCase)))
        .Select(it => $"Weapon {it.Id}: weapons.svg has no drawing for \"{it.Name}\", so it would look like {it.Drawing ?? "nothing"}");

    static IEnumerable<string> Attributes() => Directory.EnumerateFiles(Path.Combine(Cast.Main.Folder, "figures"), "*.svg")
        .SelectMany(file => XDocument.Load(file, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Descendants())
        .SelectMany(element => element.Attributes().Where(it => !it.IsNamespaceDeclaration).Select(it => it.Name.LocalName).Except(attributes)
            .Select(name => $"{Drawing.Place(element)}: {SourceFields.Unknown(name, attributes)}"));

    static IEnumerable<string> Drawings() => Cast.Main.Roles.Where(role => Cast.Main.Has(role.Figure)).Select(role => Cast.Main.Body(role).Drawing)
        .Append(Cast.Main.HeldThings.Drawing).Distinct().AsParallel().Select(drawing => Mistake(() => Painter.Check(drawing))).OfType<string>();

    /// <summary>Signs and items are read when they are drawn.</summary>
    static IEnumerable<string> Icons()
    {
        var book = PictureBook.Main;
        foreach (var lost in book.Undrawn) yield return lost;
        foreach (var (word, colour) in book.ColoursOfMeanings)
            if (!Palette.Has(colour.TrimStart('-', '+'))) yield return $"meanings.txt: {word}: there is no colour \"{colour}\"";
        foreach (var (file, names, drawing) in new (string, IEnumerable<string>, Func<string, string?>)[] { ("signs.txt", book.Signs, book.Sign), ("items.txt", book.Items, book.Item) })
            foreach (var name in names)
                if (Mistake(() => new Sketch().Add(drawing(name)!, names: file == "items.txt" ? asked : null)) is { } mistake) yield return $"{file}: {name}: {mistake}";
    }

    /// <summary>Each item, and one picture of each other kind that icons.txt names, is painted; who can't paint it says so.</summary>
    static IEnumerable<string> Kinds()
    {
        var (book, painter) = (PictureBook.Main, new Pictures(PictureBook.Main, Folders.Store));
        using var surface = SKSurface.Create(new SKImageInfo(Small, Small));
        foreach (var picture in TableCheck.AskedAssets().Where(asked => asked.Type == typeof(Sprite)).Select(asked => book.Find(asked.Path)).OfType<Recipe>().DistinctBy(recipe => recipe.Kind == "item" ? string.Join(' ', recipe.Words) : recipe.Kind))
            painter.Paint(surface.Canvas, picture.Path, new(0, 0, Small, Small));
        yield break;
    }

    /// <summary>What has a size needs a drawing, and the other way round.</summary>
    static IEnumerable<string> Things() =>
    [
        .. Apart("sizes/things.txt", ThingSize.All.Keys, "art/drawings/Things.cs", Art.Drawings.Things.All.Keys),
        .. Apart("sizes/props.txt", PropPictures.All.Keys, "art/drawings/PropPainters.cs", PropPainters.All.Keys),
    ];

    static IEnumerable<string> Apart(string sizes, IEnumerable<string> sized, string drawings, IEnumerable<string> drawn) =>
    [
        .. sized.Except(drawn, StringComparer.OrdinalIgnoreCase).Select(name => $"{sizes}: nobody draws \"{name}\" in {drawings}"),
        .. drawn.Except(sized, StringComparer.OrdinalIgnoreCase).Select(name => $"{drawings}: \"{name}\" has no size in {sizes}"),
    ];

    static string? Mistake(Action read)
    {
        try
        {
            read();
            return null;
        }
        catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException or KeyNotFoundException) { return error.Message; }
    }
}
