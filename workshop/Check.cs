using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Art.Streets;
using Content;
using Content.Templates;
using Theatre.Streets;

namespace Workbench;

/// <summary>Proves the content complete before anybody plays it.</summary>
public static partial class Check
{
    /// <returns>The number of faults.</returns>
    public static int Run()
    {
        var faults = Faults();
        foreach (var fault in faults) Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? "The content is complete." : $"{faults.Count} faults");
        return faults.Count;
    }

    public static List<string> Faults()
    {
        World.Start();
        Settings.Open(null);
        var faults = new List<string>();
        Log.ListenWith((level, text) => { if (level == LogLevel.Error) faults.Add(text); });
        faults.AddRange(Catalogue.Effects.Faults);
        faults.AddRange(Catalogue.Sounds.Faults);
        faults.AddRange(TableCheck.Complaints());
        foreach (var path in TemplateList.Names)
            if (Resources.Load<SceneObject>(path) is { } template) faults.AddRange(Seen(template).Select(f => $"template {path}: {f}"));
        faults.AddRange(TableCheck.MissingAssets().Select(asked => $"{asked.Where}: there is no {asked.Type.Name} \"{asked.Path}\""));
        faults.AddRange(UnknownDialogues());
        foreach (var district in District.All)
            if (Painted(district.Name) is { } fault) faults.Add($"district {district.Name}: {fault}");
        foreach (var scene in Scenes.Names)
        {
            Scenes.Open(scene);
            faults.AddRange(World.Roots.SelectMany(Seen).Select(f => $"scene {scene}: {f}"));
        }
        return [.. faults.Distinct()];
    }

    /// <summary>What was forgotten below that object, and pictures that nobody can draw on its labels and over its shops.</summary>
    static IEnumerable<string> Seen(SceneObject top) =>
    [
        .. SceneCheck.Faults(top),
        .. top.AllBelow<Label>().SelectMany(label => Pictures().Matches(label.Text)).Select(mark => mark.Groups[1].Value)
            .Where(name => Resources.Load<Sprite>(name.Contains('/') ? name : "Sign/" + name) == null).Select(name => $"there is no <icon={name}>"),
        .. top.AllBelow<StreetView>().SelectMany(street => street.Plan!.Layout.Houses).Where(house => house.Sign is { Length: > 0 })
            .Select(house => Sign.Read(house.Sign!).Icon).Where(icon => PictureBook.Main.Sign(icon) == null).Select(icon => $"no shop can show \"{icon}\""),
    ];

    [GeneratedRegex("<icon=([^>]+)>")]
    private static partial Regex Pictures();

    /// <summary>Scripts name what is said as "2_7_1": every such word in the compiled game must be a dialogue.</summary>
    static IEnumerable<string> UnknownDialogues()
    {
        var known = Sheet.StoryLine.Instance.Rows.Select(row => row._section).ToHashSet();
        using var file = new PEReader(File.OpenRead(typeof(KQStageManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = reader.GetNextHandle(at))
            if (reader.GetUserString(at) is var word && Section().IsMatch(word) && !known.Contains(word)) yield return $"there is no dialogue \"{word}\"";
    }

    [GeneratedRegex(@"^[1-5]_\d+(_\d+)*$")]
    private static partial Regex Section();

    /// <summary>What prevents a short street of that district from being painted.</summary>
    static string? Painted(string district)
    {
        try
        {
            _ = new Street(new StreetPlan(district, 1, 40), .25f);
            return null;
        }
        catch (Exception error) when (error is KeyNotFoundException or ArgumentException or FormatException or InvalidOperationException) { return error.Message; }
    }
}
