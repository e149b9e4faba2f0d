using Content;
using Content.Templates;
using Engine;

namespace Workbench;

/// <summary>
/// Proves the content complete before anybody plays it. What the game asks for and nobody has made yet stands in
/// content/missing.txt; any other missing name is a fault, and so is a line there that is missing no longer.
/// </summary>
static class Check
{
    const string ListFile = "content/missing.txt";

    /// <returns>The number of faults.</returns>
    public static int Run(bool rewrite)
    {
        World.Start();
        Settings.Open(null);
        var faults = new List<string>();
        Log.ListenWith((level, text) => { if (level == LogLevel.Error) faults.Add(text); });
        faults.AddRange(Catalogue.Effects.Faults);
        faults.AddRange(Catalogue.Sounds.Faults);
        faults.AddRange(TableCheck.Complaints());
        foreach (var path in TemplateList.Names)
            if (Resources.Load<SceneObject>(path) is { } template) faults.AddRange(SceneCheck.Faults(template).Select(f => $"template {path}: {f}"));
        faults.AddRange(Missing(rewrite));
        foreach (var scene in Scenes.Names)
        {
            Scenes.Open(scene);
            faults.AddRange(World.Roots.SelectMany(SceneCheck.Faults).Select(f => $"scene {scene}: {f}"));
        }
        foreach (var fault in faults.Distinct()) Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? "The content is complete." : $"{faults.Distinct().Count()} faults");
        return faults.Count;
    }

    static IEnumerable<string> Missing(bool rewrite)
    {
        var missing = TableCheck.MissingAssets().OrderBy(m => m.Path, StringComparer.OrdinalIgnoreCase).ToList();
        if (rewrite)
        {
            if (missing.Count == 0) File.Delete(ListFile);
            else File.WriteAllLines(ListFile, missing.Select(m => m.Path));
        }
        var known = File.Exists(ListFile) ? File.ReadAllLines(ListFile).Select(l => l.Trim()).Where(l => l != "").ToHashSet(StringComparer.OrdinalIgnoreCase) : [];
        Console.WriteLine($"{missing.Count} names lead nowhere yet");
        foreach (var asked in missing)
            if (!known.Remove(asked.Path)) yield return $"{asked.Where}: there is no {asked.Type.Name} \"{asked.Path}\"";
        foreach (var found in known) yield return $"{ListFile}: \"{found}\" is not missing any more";
    }
}
