using Engine;
using Halvemont.MobileGameBrivor.Maintitle2;

namespace Content.Templates.Title;

/// <summary>
/// The pages of the title. Each line makes what is seen of one page and gives its widgets to the manager, as in
/// <c>m.PageHeroSlots.Root = Thing(...)</c>; the manager shows and hides it. Later ones cover earlier ones.
/// </summary>
static class TitlePages
{
    [Kept("the same for every world")] public static readonly Func<Manager, SceneObject>[] All =
    [
    ];
}
