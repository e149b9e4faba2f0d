using Benchmarks;
using Engine;

// One line a load: what a tick of it costs. Name loads to run only those.
(string Name, Func<IEnumerable<Load>> Make)[] all = [("fight", FightLoads.All), ("battle", BattleLoads.All), ("physics", PhysicsLoads.All), ("model", () => [new("the whole model from its tables", () => _ = new KQSheet.KQModelSheet())])];

Physics.Provide(Layers.Plan);
Pools.Provide(MivolPoolPoolKit.MIVOLPOOL);
Console.WriteLine($"{"load",-44}{"us a tick",10}{"worst",10}{"bytes",10}");
foreach (var (name, make) in all)
    if (args.Length == 0 || args.Contains(name))
        foreach (var load in make()) Console.WriteLine(load.Measure());
