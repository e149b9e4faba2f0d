using Engine;
using Engine.Figures;
using KQModel;

namespace Content.Templates;

/// <summary>
/// A template "Shells/[kind]" for every kind of unit. The list says how a kind thinks; the cast says how it looks and how
/// large it is. Kinds without a line stand in with claws.
/// </summary>
static class Units
{
    const string Folder = "Shells/[", End = "]";

    static readonly Dictionary<Minion, Func<string, SceneObject>> minds = new()
    {
        [Minion.ZombieDidaDaZez] = Unit<KQShellMinionDidaDaZez>,
        [Minion.ZombieDidaDaZez_Rabid] = Unit<KQShellMinionZombieDidaDaZez_Rabid>,
        [Minion.EliteDidaDaZez] = Unit<KQShellMinionDidaDaZezElite>,
        [Minion.ShadowDidaDaZez] = Unit<KQShellMinionDidaDaZezShadow>,
        [Minion.PoliceDidaDaZez_baton] = Unit<KQShellMinionPoliceDidaDaZezBaton>,
        [Minion.PoliceDidaDaZez_pistol] = Unit<KQShellMinionPoliceDidaDaZezPistol>,
        [Minion.PoliceChobby] = Unit<KQShellMinionPoliceChobby>,
        [Minion.PoliceOrvik] = Unit<KQShellMinionOrvikPolice>,
        [Minion.boss_Zorori] = Bosses.Zorori<KQShellBossZorori>,
        [Minion.boss_Zorori_Story] = Bosses.Zorori<KQShellBossZororiStory>,
        [Minion.boss_Ziroruz] = Bosses.Ziroruz<KQShellBossZiroruzDorga>,
        [Minion.boss_Ziroruz_Story] = Bosses.Ziroruz<KQShellBossZiroruzDorgaStory>,
        [Minion.boss_Vadiz] = id => UnitBody.Of<KQShellBossVadiz, KQAttackRecieverBoss>(id),
    };

    public static IEnumerable<string> Names =>
        Enum.GetNames<Minion>().Where(kind => Cast.Main.Role(kind) != null).Select(kind => Folder + kind + End);

    public static Func<SceneObject>? Builder(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase) || !path.EndsWith(End, StringComparison.Ordinal)) return null;
        if (!Enum.TryParse<Minion>(path[Folder.Length..^End.Length], ignoreCase: true, out var kind) || Cast.Main.Role(kind.ToString()) == null) return null;
        var mind = minds.GetValueOrDefault(kind, Unit<KQShellMinionStandIn>);
        return () => mind(kind.ToString());
    }

    static SceneObject Unit<T>(string id) where T : KQShell, new() => UnitBody.Of<T>(id);
}
