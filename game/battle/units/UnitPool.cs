/// <summary>Kinds of units are templates of the pool as well.</summary>
public static class UnitPool
{
    extension(MivolPoolPoolKit)
    {
        /// <summary>Leaves one idle unit of each kind.</summary>
        public static void PreSpawn(params ReadOnlySpan<KQModel.Minion> minions)
        {
            foreach (var kind in minions) MivolPoolPoolKit.PreSpawn(Hub.Model.shells.find(kind)?.prefab?.Object);
        }
    }
}
