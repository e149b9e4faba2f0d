using Halvemont.MobileGameBrivor.Backend;

/// <summary>
/// Everything that needs a service. Each call returns at once and answers later through exactly one of its callbacks;
/// failures come as texts that can be shown.
/// </summary>
public interface IKQBackend
{
    /// <summary>The listener must be an <see cref="IFailListener"/> too.</summary>
    void CouponRequest(ICouponListener coupon);
    void LoginWithCache(Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed);
    void Login(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed);
    void Signup(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail);
    void Logout(Action success, Action<string> fail);
    void ChangeUsernameAndPassword(string newUsername, string newPassword, Action success, Action<string> fail);
    void ChangeUsername(string newUsername, Action success, Action<string> fail);
    void ChangePassword(string password, string passwordConfirm, Action success, Action<string> fail);

    /// <summary>Sends to the player whom the news names as its receiver, with this player's card.</summary>
    void Send(KQBackendNews news, Action success, Action<string> fail);
    void FindUserWith(string IdOrUsername, Action<KQBackendDataRelationship> success, Action<string> fail);
    void RegisterPushNotifications(Action success, Action<string> fail);
    void FetchOnlineUsers(Action<KQBackendDataRelationships> success, Action<string> fail);

    /// <summary>Tells only of success: who saves is asked to try again until it works.</summary>
    void SaveUserData(Action success);
}

/// <summary>Base of backends that are scene components.</summary>
public class KQBaas : Component
{
    public void initialize(KQPlayerAsset asset) { }
}
