using System.Runtime.CompilerServices;

// The world is one for the whole process: tests that run it take turns.
[assembly: Xunit.CollectionBehavior(Xunit.CollectionBehavior.CollectionPerAssembly, DisableTestParallelization = true)]

namespace Tests;

static class Order
{
    /// <summary>Worlds begin with the values that static fields have now, before a test without a world could change them.</summary>
    [ModuleInitializer]
    internal static void BeginBeforeAllTests()
    {
        RuntimeHelpers.RunModuleConstructor(typeof(KQSheet.KQModelSheet).Module.ModuleHandle);
        RuntimeHelpers.RunModuleConstructor(typeof(Content.Catalogue).Module.ModuleHandle);
        Physics.Provide(Layers.Plan);
        Pools.Provide(MivolPoolPoolKit.MIVOLPOOL);
        World.Start();
    }
}
