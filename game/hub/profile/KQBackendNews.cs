using Halvemont.MobileGameBrivor.Backend;

/// <summary>An entry of the inbox.</summary>
public class KQBackendNews
{
    public enum Type
    {
        none, teamInvite, enterBattle, teamInviteAccetped, teamLeave, stageId, InviteRejection, UserLevelUp, HeroLevelUp,
        TalentUnlocked, FirstBloodChallenge, FirstMissionClear, AchievementUnlock, FriendshipCoin, DailyMission, VersionUpdate,
        Coupon, EveryDayItem,
    }

    public Type type;
    public KQBackendDataUserOther Sender;
    public string? idUserReceiver;
    public string? content;
    public bool Read;

    /// <summary>What opening a coupon's entry gives.</summary>
    public CouponCallback CouponCallback;

    /// <summary>More than a text: who loses or skips it loses what it brings.</summary>
    public bool BringsSomething() => type switch
    {
        Type.FriendshipCoin or Type.DailyMission or Type.Coupon => true,
        Type.EveryDayItem => CouponCallback is not { Gems: 0, ItemIds: null or [] },
        _ => false,
    };
}

/// <summary>What a new day has brought.</summary>
public struct KQBackendDataDailyRenewed
{
    public KQBackendDataItem[]? rewards;
}
