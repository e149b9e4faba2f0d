public partial class KQMaintitleSocial
{
    /// <summary>Where a companion comes from.</summary>
    public enum Tab { None, Slaves, BotUser, OnlineUser, QuickMatch, Rank }
}
