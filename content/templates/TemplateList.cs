/*
 * Finds the builder for a template path and passes it to World.Template. The paths come from this
 * file's own table, from the tables of heroes, bosses, structures, projectiles and pickups, and
 * from builders that work a path out by themselves. Find asks them in that order and stops at the
 * first that answers.
 */
namespace Content.Templates;

/// <summary>Templates by path. Each is built when it is first asked for, and copied from then on. A new one is one more line here.</summary>
public static class TemplateList
{
    /// <summary>
    /// Must stay above the array that holds it: static fields are set from top to bottom, and the
    /// array would otherwise take null. A key written twice doesn't fail; the later line wins.
    /// </summary>
    [Kept("the same for every world")] static readonly Dictionary<string, Func<SceneObject>> builders = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Playground/Grenade"] = Playground.Grenade,
        ["Playground/Blast"] = Playground.Blast,
        ["CutScenes/Story1_intro"] = Films.MicCheck,
        ["System/CanvasLoading"] = SystemParts.Cover,
        ["System/BackendDummy"] = SystemParts.Development,
        ["System/KQAudioSource"] = BattleParts.Sound,
        ["System/_SystemBattle"] = BattleSystem.Battle,
        [KQNetworkBattleManagerRelay.ViewPrefab] = SystemParts.SharedUnit,
        ["Ui/BattleSlot"] = BattleHud.Slot,
        ["Ui/GoodsCell"] = BattleHud.Goods,
        ["Misc/PositionMark"] = BattleHud.EdgeMark,
        ["Ui/LootCell"] = BattlePages.LootCell,
        ["System/_PlayerAsset"] = BattleParts.PlayerAsset,
        ["Misc/KQBouncingNumber"] = BattleParts.Number,
        ["Misc/UIDialogueBubbleBox"] = BattleParts.Bubble,
        ["Fx/FxCorpseScartter"] = BattleParts.CorpseBurst,
        ["Shells/[Minion_Vadiz]"] = Units.Vadiz,
        ["Shells/[ZombiePotato]"] = Units.Potato,
        ["Shells/[storySherif_StateMachine]"] = Units.TougherSheriff,
    };

    /// <summary>Tables of what belongs together.</summary>
    [Kept("the same for every world")] static readonly Dictionary<string, Func<SceneObject>>[] all = [builders, Heroes.All, Bosses.All, Structures.All, Projectiles.All, Pickups.All];

    /// <summary>
    /// A path that stands in two tables is listed twice.
    /// </summary>
    public static IEnumerable<string> Names => all.SelectMany(table => table.Keys).Concat(Effects.Names).Concat(Units.Names);

    internal static object? Find(string path, Type type)
    {
        // Only scene objects are made here; other types get null, as unknown paths do.
        if (type != typeof(SceneObject)) return null;
        // The fixed tables go first, so "Shells/[ZombiePotato]" is found before Units gets to read
        // the path.
        var build = all.Select(table => table.GetValueOrDefault(path)).FirstOrDefault(build => build != null)
            ?? Effects.Builder(path) ?? Units.Builder(path) ?? DialoguePortraits.Builder(path);
        return build == null ? null : World.Template(build);
    }
}
