using System.Text;
using Category = KQModel.KQMStage.Category;
using News = KQBackendNews.Type;

namespace Halvemont.MobileGameBrivor;

/// <summary>What a new day brings.</summary>
public abstract partial class MaintitleManagerBase
{
    const int MostRelationships = 5, DailyMissions = 2;
    protected const int GemsOfDailyMission = 1;

    public bool EveryDayLoginReward { get; set; }

    /// <summary>Who hasn't played the first mission yet, with any hero, has nothing to renew.</summary>
    public void onEveryDayRenewed()
    {
        if (Me.Heros.All(hero => hero.CompaignProgress == 0)) return;
        RenewRelationships();
        var told = new StringBuilder();
        if (Me.EnvergyBoostDays > 0)
        {
            var gem = "人品爆發！獲得今日的金幣一個！" + (Me.EnvergyBoostDays > 1 ? "明日的金幣在等著你！" : "");
            Hub.Inbox.Add(new() { type = News.none, content = gem, Read = true });
            Me.gems++;
            told.Append(gem);
        }
        if (KQBattleManager.GetItemsForDrop(1) is [var drawn])
        {
            var item = new KQBackendDataItem(drawn.id);
            item.GenerateRandomAttributes([]);
            Me.Inventory.Add(item);
            var gift = $"每日登入獎勵：{drawn.ShownName()}！";
            Hub.Inbox.Add(new() { type = News.EveryDayItem, content = gift, Read = true });
            told.Append('\n').Append(gift);
        }
        Me.EnvergyBoostDays--;
        Me.ChallengeFirstBlood = true;
        (Me.BestDPSRecord, Me.BestDPSRecordToday) = (Me.BestDPSRecordToday, 0);
        Me.Luck = Math.Min(Me.Luck, Hub.MaxLuck);
        Hub.Inbox.RemoveAll(news => news.type == News.DailyMission);
        foreach (var stage in MIVOL.Utility.GetShuffled(Hub.Model.stages.Where(MayBegin)).Take(DailyMissions))
            Hub.Inbox.Add(new() { type = News.DailyMission, content = stage.id });
        EveryDayLoginReward = true;
        Hub.GenerateEverydaySeasoned();

        Renewed();

        // Last, so that what is saved is the whole of the new day.
        if (told.Length > 0) Hub.Backend.SaveUserData(() => Hub.PopMessegeFillConfirm(told.ToString().Trim()));
    }

    /// <summary>Nobody is sent today where he can't go yet.</summary>
    static bool MayBegin(IKQMStage stage) => Maintitle2.Manager.PageStageDetail.Unlocked(stage)
        && (stage.category == Category.Story || Me.Achievements.Contains(KQBackend.Achievement.RoutineMissionUnlocked));

    /// <summary>What is on screen may be out of date now.</summary>
    protected virtual void Renewed() { }

    /// <summary>Those whom the player keeps can come along again, and those who are like him today join them.</summary>
    static void RenewRelationships()
    {
        Me.Relationships.RemoveAll(known => !known.keep);
        foreach (var known in Me.Relationships) known.retinueAvailable = true;
        var some = MIVOL.Utility.GetShuffled(Me.Relationships).Take(MostRelationships).ToArray();
        Me.Relationships.Clear();
        Me.Relationships.AddRange(some);
        Me.Meet(Hub.Recommended);
    }

    public void dailyReward(Sprite? icon, string description) => Hub.PopMessegeFillConfirm(description);
}
