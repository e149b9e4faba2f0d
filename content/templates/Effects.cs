namespace Content.Templates;

/// <summary>A template "Fx/[name]" for every effect of the effect book. Effects that do more than look good get a builder of their own in the list.</summary>
static class Effects
{
    const string Folder = "Fx/";

    public static IEnumerable<string> Names => Catalogue.Effects.Effects.Select(e => Folder + e.Name);

    public static Func<SceneObject>? Builder(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase) || Catalogue.Effects.Find(path[Folder.Length..]) is not { } effect) return null;
        return () => Make(effect.Name, With<Particles>(p => p.Effect = effect.Name));
    }
}
