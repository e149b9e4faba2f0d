public static partial class KQFactory
{
    /// <summary>
    /// A composite format: string.Format puts its argument in place of {0}.
    /// </summary>
    public const string HEROPATH = "Shells/[Hero{0}]";
}
