using Newtonsoft.Json;

public static partial class KQRelay
{
    /// <summary>Texts come from others' games: one that says nothing sensible counts as none.</summary>
    internal static T? ReadRecord<T>(object? text)
    {
        if (text is not string json) return default;
        try { return Json.Read<T>(json); }
        catch (Exception error) when (error is JsonException or ArgumentException or NullReferenceException or InvalidCastException)
        {
            Log.Warning("another player's game sent what cannot be read: " + error.Message);
            return default;
        }
    }

    /// <summary>The cards of the others in the room.</summary>
    internal static IEnumerable<KQBackendDataUserOther> Cards => Client.Others
        .Select(player => ReadRecord<KQBackendDataUserOther?>(player.Get<string>(KQNetworkBattleManagerRelay.HeroDataKey))).OfType<KQBackendDataUserOther>();
}
