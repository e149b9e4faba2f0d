namespace Halvemont.MobileGameBrivor.Backend;

public interface ICouponListener
{
    string? RequestCode { get; }
    void Success(CouponCallback callback);
}

public interface IFailListener
{
    void Fail(string reason);
}

/// <summary>What a coupon is worth.</summary>
public struct CouponCallback
{
    public string[]? ItemIds;
    public int Gems;
    public string? Message;
}

/// <summary>Files an accepted coupon in the inbox; opening the entry grants it.</summary>
public class DefaultCouponListener : ICouponListener, IFailListener
{
    const string MessageFormat = "確認後獲得：\n金幣：{1}、道具：{2}", Seperator = "、";
    const int MostNames = 5;

    [field: WorldState(Reset = nameof(Renew))] public static DefaultCouponListener Instance { get; private set; } = new();
    static void Renew() => Instance = new();

    /// <summary>The code that the player typed last.</summary>
    public string? RequestCode { get; set; }

    public void Success(CouponCallback callback) => Hub.Inbox.Add(new KQBackendNews
    {
        type = KQBackendNews.Type.Coupon,
        content = callback.Message,
        CouponCallback = callback,
    });

    public void Fail(string reason) { }

    /// <summary>Everything is the player's at once; what he confirms is the saving.</summary>
    public void GainCouponRewardThenSave(CouponCallback callback, Action success)
    {
        var (hub, names) = (Hub, new List<string>());
        foreach (var id in callback.ItemIds ?? [])
        {
            var item = new KQBackendDataItem(id);
            hub.UserData.Inventory.Add(item);
            if (item.GetModelData() is { } model && names.Count < MostNames) names.Add(model.ShownName());
        }
        hub.UserData.gems += callback.Gems;
        hub.PopMessegeFill(string.Format(MessageFormat, null, callback.Gems, string.Join(Seperator, names)), () =>
        {
            hub.PopMessegeClear();
            hub.Backend.SaveUserData(success);
        });
    }
}
