using Halvemont.MobileGameBrivor.Backend;

namespace Halvemont.MobileGameBrivor;

/// <summary>The time between two battles: signs the player in, keeps his luck and his days, and sends him into the next mission.</summary>
public abstract partial class MaintitleManagerBase : Component, ICouponListener, IFailListener
{
    [WorldState] public static MaintitleManagerBase? instance;

    const KQModel.Stage FirstMission = KQModel.Stage.story0001;

    protected static Brivor Hub => Brivor.Instance;
    protected static KQBackendDataUserMe Me => Brivor.Instance.UserData;

    // What a title looks like

    public abstract void UpdateAccountView();
    public abstract void BackFromBattleView();
    public abstract void GotoEntranceView();
    public abstract void InitializingView();
    public abstract void GotoNewbieView();
    public abstract void OfflineWarningView();

    /// <summary>The stage is about to be loaded.</summary>
    public virtual void BeforeDestroy() { }

    // Signing in

    protected override void OnStart()
    {
        Enabled = false;
        Hub.LoadLuckTime();
        Hub.Quality = Hub.Quality;
        Hub.BattleManager = null;
        instance = this;
        InitializingView();
        if (KQMaintitleManager.backFromBattle)
        {
            Hub.loadingClear();
            UpdateAccountView();
            BackFromBattleView();
            Enabled = true;
            return;
        }
        Hub.ServerSetting.SeasonedItem.ExpiringDate = Clock.Now.Date.AddDays(1);
        Hub.Backend.LoginWithCache(SignedIn, AskAgain, delegate { });
    }

    void AskAgain(string reason) => Hub.PopMessegeFill($"{reason}\n發生問題，再次嘗試連線？", () =>
    {
        Hub.PopMessegeClear();
        OnStart();
    });

    void SignedIn(KQBackendDataUserMe player)
    {
        Hub.UserData = player;
        Enabled = true;
        if (!player.Achievements.Contains(KQBackend.Achievement.selectYourHero))
        {
            GotoNewbieView();
            return;
        }
        Hub.LoadSlaveFromDisk();
        UpdateAccountView();
        GotoEntranceView();
        if (player.PlayTimeInMinutes != 0)
        {
            Hub.Backend.CouponRequest(this);
            return;
        }
        Hub.StageId = FirstMission;
        deployForUI();
    }

    /// <summary>A new day first, then the luck that time brings back.</summary>
    protected override void OnUpdate()
    {
        if (Clock.Now.Date > Hub.LuckCounterStartTime.Date)
        {
            onEveryDayRenewed();
            Hub.RefillLuck();
        }
        var luck = Me.Luck;
        Hub.Update();
        if (Me.Luck != luck) Renewed();
    }

    protected override void OnDestroyed() => Hub.SaveSlaveIntoDisk();

    // Coupons

    public string RequestCode => "";

    public void Success(CouponCallback callback)
    {
        DefaultCouponListener.Instance.Success(callback);
        Hub.PopMessegeFillConfirm(callback.Message ?? "");
    }

    public void Fail(string reason) { }
}
