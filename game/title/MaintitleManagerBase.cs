using Halvemont.MobileGameBrivor.Backend;

namespace Halvemont.MobileGameBrivor;

/// <summary>The time between two battles: signs the player in, keeps his luck and his days, and sends him into the next mission.</summary>
public abstract partial class MaintitleManagerBase : Component, ICouponListener, IFailListener
{
    [WorldState] public static MaintitleManagerBase? instance;

    const KQModel.Stage FirstMission = KQModel.Stage.story0001;

    int newsShown;

    // What a title looks like

    public abstract void UpdateAccountView();
    public abstract void BackFromBattleView();
    public abstract void GotoEntranceView();
    public abstract void InitializingView();
    public abstract void GotoNewbieView();
    public abstract void OfflineWarningView();

    /// <summary>The player is on his way into a mission.</summary>
    protected virtual void CurtainCloses(float seconds) { }

    /// <summary>The stage is about to be loaded.</summary>
    public virtual void BeforeDestroy() { }

    // Signing in

    protected override void OnStart()
    {
        Enabled = false;
        Hub.LoadLuckTime();
        Hub.ApplyQuality();
        (Hub.BattleManager, Hub.LuckBeforeBattle) = (null, 0);      // the point that bought the last battle buys nothing here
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
        Hub.ReturnLuckAtStake();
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

    /// <summary>Somebody else plays now: whom the other had hired stays behind with him, and so do the marks on his items.</summary>
    public virtual void AccountChanged()
    {
        Hub.TeammatesButMe.Clear();
        Hub.NewItemsMark.Clear();
        Hub.LoadSlaveFromDisk();
        UpdateAccountView();
    }

    /// <summary>Keeps the luck that time brings back, and the days.</summary>
    protected override void OnUpdate()
    {
        // A clock that was ahead and is right again must not stop the days.
        if (Hub.LuckCounterStartTime > Clock.Now) Hub.RefillLuck();
        if (Clock.Now.Date > Hub.LuckCounterStartTime.Date)
        {
            // The day's gift takes no question's place and follows nobody into his battle: it waits.
            if (leaving || Hub.BoxText != "") return;
            Hub.RefillLuck();                                       // first: the day's gift is drawn with the night's luck, and comes once, whatever goes wrong
            onEveryDayRenewed();
        }
        var luck = Me.Luck;
        Hub.Update();
        if (Me.Luck == luck && Hub.Inbox.Count == newsShown) return;
        newsShown = Hub.Inbox.Count;
        Renewed();
    }

    protected override void OnDestroyed() => Hub.SaveSlaveIntoDisk();

    /// <summary>
    /// What he has put on, learned or built in is his, though its page is still open. What the factory has only shown him isn't:
    /// its coins come back. In a battle the profile isn't all his own, and a victory is kept by itself.
    /// </summary>
    public static void KeepOpenPage()
    {
        if (instance.IsAlive() && instance.Enabled && MaintitleUI.Modification.Instance is not { CraftedResult: not null }) Hub.Keep();
    }

    // Coupons

    public string RequestCode => "";

    public void Success(CouponCallback callback)
    {
        DefaultCouponListener.Instance.Success(callback);
        Hub.PopMessegeFillConfirm(callback.Message ?? "");
    }

    public void Fail(string reason) { }
}
