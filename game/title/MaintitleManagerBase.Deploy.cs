using Category = KQModel.KQMStage.Category;

namespace Halvemont.MobileGameBrivor;

/// <summary>The way into a battle: each check lets the player through to the next one or tells him what is in the way.</summary>
public abstract partial class MaintitleManagerBase
{
    public const string LackLuckMsg = "人品不足，將失去掉寶率加成，是否繼續？";
    public const string CapacityOverloadConfirm = "特工攜帶超過所能負荷的重量：{0}/{1}。\n消費{2}枚黑市金幣以突破限制、強制出動？";
    public const string TooFewGems = "黑市金幣不足！";
    const string NoSuchMission = "這個任務已經結束了，請選別的任務。";

    const float UntilCurtainIsClosed = 2;                           // seconds
    const string SceneInstead = "redRoutineChallenge";

    bool leaving;

    public int InventoryLimited => MaintitleUI.DeleteItems.InventoryLimited;
    public MaintitleUI.DeleteItems deleteItems => MaintitleUI.DeleteItems.Instance;

    public void deployForUI()
    {
        if (leaving) return;
        // Before anything is asked or paid.
        if (Hub.Model.stages.find(Hub.Mission.Stage) == null) Hub.PopMessegeFillConfirm(NoSuchMission);
        else if (!deleteItems.CheckOvercountWarning()) CheckLuck();
    }

    void CheckLuck()
    {
        if (Me.Luck > 0) CheckOverload();
        else Hub.PopMessegeFill(LackLuckMsg, () =>
        {
            Hub.PopMessegeClear();
            CheckOverload();
        }, Hub.PopMessegeClear);
    }

    /// <summary>Each unit of weight above what the hero can carry costs a gem.</summary>
    void CheckOverload()
    {
        long weight = Hub.CurrentHero.Slots.TotalWeight, capacity = Hub.CurrentHero.GetWeightCapacity(), excess = weight - capacity;
        if (excess <= 0)
        {
            deploy(Hub.Mission.Stage);
            return;
        }
        Hub.PopMessegeFillForGood(string.Format(CapacityOverloadConfirm, weight, capacity, excess), () =>
        {
            Hub.PopMessegeClear();
            if (Me.gems < excess)
            {
                Hub.PopMessegeFillConfirm(TooFewGems);
                return;
            }
            Me.gems -= (int)excess;
            deploy(Hub.Mission.Stage);
        });
    }

    /// <summary>Without any check. Who is on his way already pays only once.</summary>
    public void deploy(string stage)
    {
        if (leaving || Hub.Model.stages.find(stage) is not { } mission) return;
        leaving = true;
        Hub.NewItemsMark.Clear();
        Hub.LuckBeforeBattle = Me.Luck;
        if (Me.Luck > 0) Me.Luck--;
        StartCountingAnew(mission);
        // Whoever has found the way by the map does what was asked as well.
        if (Hub.Inbox.RemoveAll(news => news.type == KQBackendNews.Type.DailyMission && news.content == Hub.Mission.Stage) > 0) Hub.Mission.Gems = GemsOfDailyMission;
        Hub.Backend.SaveUserData(() =>
        {
            Hub.loading = true;
            MivolAlarm.Coroutine(LoadLevel(mission.scene));
        });
    }

    static void StartCountingAnew(IKQMStage mission)
    {
        if (mission.category == Category.Ultra) Me.ChallengeProgress = 0;
        if (mission.category == Category.Challenge) KQPlayerAsset.CountRoutines(mission.Theme, static _ => 0);
    }

    IEnumerator LoadLevel(string scene)
    {
        CurtainCloses(UntilCurtainIsClosed);
        yield return new WaitSeconds(UntilCurtainIsClosed);
        BeforeDestroy();
        KQRelay.LoadLevel(Scenes.Exists(scene) ? scene : SceneInstead);
    }
}
