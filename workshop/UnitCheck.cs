using Content.Templates;

namespace Workbench;

/// <summary>Brings every unit to life once, since what it strikes with is looked up only then.</summary>
static class UnitCheck
{
    public static IEnumerable<string> Faults()
    {
        Scenes.Open("Arena");
        for (var i = 0; i < 3; i++) World.Tick();
        var battle = Brivor.Instance.BattleManager!;
        // Who has a class of his own and no line for it fights like the common zombie, and nobody would notice.
        var minds = typeof(KQShellMinion).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(KQShellMinion)) && !type.IsAbstract && type != typeof(KQShellMinionStandIn))
            .ToLookup(type => ((KQShellMinion)Activator.CreateInstance(type)!).DataId);
        foreach (var path in TemplateList.Names.Where(name => name.StartsWith("Shells/[", StringComparison.Ordinal)))
        {
            if (MivolPoolPoolKit.spawn(Resources.Load<SceneObject>(path), new(10, KQShell.Hip, 3), despawnAfter: 0)?.Get<KQShellMinion>() is not { } unit) continue;
            if (Trouble(() => unit.initialize(battle.teamEnemy, appear: false)) is { } trouble) yield return $"{unit.GetType().Name}: {trouble}";
            if (unit is KQShellMinionStandIn && minds[unit.DataId].FirstOrDefault() is { } mind) yield return $"{unit.DataId} fights like the common zombie: content/templates/Units.cs has no line for {mind.Name}";
            if (unit is not KQShellMinionStandIn && Brivor.Instance.Model.shells.find(unit.DataId) == null) yield return $"{unit.DataId} has no row in StandardEnemy";
            unit.despawn();
        }
    }

    static string? Trouble(Action live)
    {
        try
        {
            live();
            return null;
        }
        catch (Exception error) { return error.Message; }
    }
}
