/*
 * Lists the player's news in the inbox over the map and carries out what a tap on one of them asks
 * for. RefreshNews builds NewsTmp from Hub.Inbox and fills the cells through Show, whose clicks
 * lead to React. React marks the news as read, then pays out coins, opens a mission or the store,
 * or hands a coupon to its listener, and refreshes the list. Coins go through Claim, which takes
 * news out of Me.News and saves before it draws the result.
 */
using Halvemont.MobileGameBrivor.Backend;
using News = KQBackendNews.Type;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    public partial class WorldMap
    {
        const string CoinSound = "Coin 01";
        /// <summary>
        /// Up to this many coins, a tap claims just the tapped one; with 11 or more, OfferAll asks
        /// to take them together.
        /// </summary>
        const int ClaimedOneByOne = 10;

        [SceneSet] public SceneObject? Inbox, InboxEmpty, InboxReadAll, NewsHint;
        [SceneSet] public Transform? InboxContainer;
        [SceneSet] public PrefabLinker.NewsCell? NewsPrefab;
        [SceneSet] public Label? NewsCount;

        /// <summary>The news as they are listed, the last one first.</summary>
        List<KQBackendNews> NewsTmp = [];

        public void ShowInbox()
        {
            RefreshNews();
            Inbox?.SetActive(true);
        }

        public void RefreshNews()
        {
            // Enumerable.Reverse yields a turned copy, where List's own Reverse would turn the
            // stored inbox itself round. Daily missions whose stage the model doesn't know are
            // dropped, so they are not counted as unread either.
            NewsTmp = [.. Enumerable.Reverse(Hub.Inbox).Where(news => news.type != News.DailyMission || Hub.Model.stages.find(news.content ?? "") != null)];
            InboxEmpty?.SetActive(NewsTmp.Count == 0);
            InboxReadAll?.SetActive(NewsTmp.Exists(news => !news.Read && !news.BringsSomething()));
            var unread = NewsTmp.Count(news => !news.Read);
            NewsHint?.SetActive(unread > 0);
            NewsCount?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(unread);
            if (InboxContainer != null && NewsPrefab != null) MIVOL.Utility.UIContainerRefresh(InboxContainer, NewsPrefab, NewsTmp, Show);
        }

        void Show(KQBackendNews news, PrefabLinker.NewsCell cell)
        {
            cell.Clear();
            cell.New?.SetActive(!news.Read);
            cell.FrameBackground?.Sprite = cell.GetFrameByNewsType(news.type);
            cell.Icon?.Sprite = news.type == News.EveryDayItem ? cell.PackOfThings : news.Sender is { Username: not null, Hero: { } hero }
                ? hero.GetCostumeIcon() : cell.Cash;
            cell.Text?.Text = news.type == News.DailyMission
                ? $"限時任務：清除「{Hub.Model.stages.find(news.content ?? "")?.Name}」區域\n獎勵：黑市金幣x{GemsOfDailyMission}"
                : news.Sender.Username is not { } sender ? news.content ?? ""
                : news.type is News.HeroLevelUp or News.TalentUnlocked ? news.content.PlainMessage()    // his own hero, whatever the squad was called then
                : $"{sender.PlainName()}：{news.content.PlainMessage()}";
            // Who has only had a look at a mission may come back to it.
            var open = !news.Read || news.type == News.DailyMission;
            cell.Button?.Interactable = open;
            // The news is looked up by index at the time of the click, so NewsTmp and the cells
            // must come from the same refresh.
            if (open) cell.Click = _ => React(NewsTmp[cell.index]);
        }

        void React(KQBackendNews news)
        {
            news.Read = true;
            switch (news.type)
            {
                case News.FriendshipCoin:
                    var coins = Me.News.Count(other => other.type == News.FriendshipCoin);
                    if (coins > ClaimedOneByOne) OfferAll(coins, news);
                    else Claim(other => other == news);
                    break;
                case News.DailyMission:
                    Pick(news.content ?? "", GemsOfDailyMission);
                    break;
                case News.VersionUpdate:
                    Hub.OpenStoreUrl();
                    break;
                case News.Coupon:
                    // Taken out before the listener is called, so a save made in there no longer
                    // holds it.
                    Me.News.Remove(news);
                    DefaultCouponListener.Instance.GainCouponRewardThenSave(news.CouponCallback, () => KQAudio.Play2D(CoinSound));
                    Manager.RefreshGoldDisplay();
                    break;
            }
            RefreshNews();
        }

        /// <summary>Who doesn't want them all now finds the news as it was.</summary>
        void OfferAll(int coins, KQBackendNews tapped) => Hub.PopMessegeFill($"大受歡迎！獲得獎勵回報總金幣是：{coins}\n確認以領取。", () =>
        {
            Hub.PopMessegeClear();
            Claim(news => news.type == News.FriendshipCoin);
        }, () =>
        {
            Hub.PopMessegeClear();
            // React had marked it read before the question was put; without this a refusal would
            // leave a coin that can't be tapped.
            tapped.Read = false;
            RefreshNews();
        });

        /// <summary>A gem for each that goes, also for one that has come while he was asked.</summary>
        void Claim(Predicate<KQBackendNews> claimed)
        {
            KQAudio.Play2D(CoinSound);
            // RemoveAll returns how many it took out, so the gems match the news that vanish: 12
            // matches give 12 gems.
            Me.gems += Me.News.RemoveAll(claimed);
            Hub.Backend.SaveUserData(() =>
            {
                Manager.RefreshGoldDisplay();
                RefreshNews();
            });
        }
    }
}
