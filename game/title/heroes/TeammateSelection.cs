/*
 * Fills a page on which the player picks a companion. Refresh draws the tabs, builds the
 * candidates for the current Tab and cuts one page of them into mates; ShowMate then fills each
 * cell and settles what a click on it does. A click may show details, ask for payment through
 * Hire, or go straight to Invite. Those methods find the candidate by the cell's index in mates,
 * so an index holds only for the page drawn last. A change of tab goes through GoTo, which may ask
 * for a registration instead.
 */
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Source = KQMaintitleSocial.Tab;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Who comes along: somebody hired, a friend, one of the best players, or nobody.</summary>
    public class TeammateSelection : StateData, ITeammateDetail
    {
        const int CellPerPage = 6;
        public const int PriceOfTheBest = 5;

        public readonly record struct TabData(string TabName, Source GotoTab);

        static readonly TabData[] tabs = [new("約聘", Source.Slaves), new("小夥伴", Source.BotUser), new("排行榜", Source.Rank)];
        static readonly Colour goldText = new(1, .843f, 0), silverText = new(.753f, .753f, .753f), bronzeText = new(.804f, .498f, .196f),
            tired = new(.5f, .5f, .5f);

        [SceneSet] public Transform? TabGroup, GridGroup;
        [SceneSet] public PrefabLinker.Tab? TabPrefab;
        [SceneSet] public TeammateCell? CellPrefab;
        [SceneSet] public PaggerController Pagger = new();
        [SceneSet] public SceneObject? EmptyPage, Scroll, Descripiton;
        [SceneSet] public Sprite? gold, silver, bronze, otherplace;

        public Source Tab = Source.Slaves;

        /// <summary>
        /// Holds the page now shown, not the whole list. It is replaced right before the cells are
        /// drawn, so that cell and entry keep the same index.
        /// </summary>
        KQMTeammate[] mates = [];

        public override IEnumerator Entry()
        {
            Enter();
            Refresh();
            yield break;
        }

        public void Refresh()
        {
            ShowTabs();
            // The list below holds the blank candidate in any case, so its length can't tell
            // whether there is anybody. Each source is asked in its own way, and the ranking
            // counts as filled without a look.
            var any = Tab switch { Source.BotUser => Me.Relationships.Count > 0, Source.Rank => true, _ => WorldMap.HasSlaves() };
            EmptyPage?.SetActive(!any);
            Scroll?.SetActive(any);
            Descripiton?.SetActive(Tab == Source.Rank);
            // The blank teammate goes first, so the first cell of the first page stands for
            // nobody. It also shifts the ranking by one: the best player gets place 1, not 0.
            KQMTeammate[] all = [new(), .. KQMaintitleSocial.Teammates(Tab)];
            // This is the index of the last page, not their number: 12 players and the blank one
            // make 13 entries, and (13 - 1) / 6 = 2, so the pages run from 0 to 2.
            var last = (all.Length - 1) / CellPerPage;
            // Another tab may have fewer pages than the one just left; without the limit, Skip
            // could pass the end and leave the grid empty.
            Pagger.Page = Math.Min(Pagger.Page, last);
            Pagger.Refresh(Refresh, last);
            mates = [.. all.Skip(Pagger.Page * CellPerPage).Take(CellPerPage)];
            if (GridGroup != null && CellPrefab != null) MIVOL.Utility.UIContainerRefresh(GridGroup, CellPrefab, mates, ShowMate);
        }

        // Where they come from

        void ShowTabs()
        {
            if (TabGroup == null || TabPrefab == null) return;
            MIVOL.Utility.UIContainerRefresh(TabGroup, TabPrefab, tabs, (tab, cell) =>
            {
                cell.Clear();
                cell.Chosen = tab.GotoTab == Tab;
                cell.New?.SetActive(tab.GotoTab == Source.Slaves && Hub.HasNew(ItemCategory.Slave));
                cell.Text?.Text = tab.TabName;
                cell.Click = _ => GoTo(tab.GotoTab);
            });
        }

        void GoTo(Source tab)
        {
            // Only the hired ones can be chosen from without an account. Tab is still unchanged
            // here, so whoever declines stays on the tab he was on.
            if (tab != Source.Slaves && !Me.onlineUnlocked)
            {
                Hub.PopMessegeFill("需要註冊帳戶才能使用線上夥伴功能，現在註冊嗎？", () =>
                {
                    Hub.PopMessegeClear();
                    Hub.ShowSignUpPage();
                }, Hub.PopMessegeClear);
                return;
            }
            Tab = tab;
            Refresh();
        }

        // The candidates

        void ShowMate(KQMTeammate mate, TeammateCell cell)
        {
            // The place counts on through the pages: cell 2 of page 1 is 1 * 6 + 2 = 8. A
            // candidate without a Relationship counts as free.
            var (place, free) = (Pagger.Page * CellPerPage + cell.index, mate.Relationship?.retinueAvailable ?? true);
            cell.Clear();
            cell.Delegate = this;
            if (cell.Image != null) (cell.Image.Sprite, cell.Image.Colour) = (mate.Icon, free ? Colour.White : tired);
            if (cell.Text != null) (cell.Text.Text, cell.Text.Verbatim) = (mate.Name ?? "", mate.Relationship != null);
            // Outside the ranking, and for the blank one at place 0, there is no medal and the
            // text stays white. From place 4 on all share one medal and the grey.
            var (medal, colour) = Tab != Source.Rank || place == 0 ? (null, Colour.White) : place switch
            {
                1 => (gold, goldText),
                2 => (silver, silverText),
                3 => (bronze, bronzeText),
                _ => (otherplace, tired),
            };
            if (cell.Medal != null)
            {
                cell.Medal.Object.SetActive(medal != null);
                cell.Medal.Sprite = medal;
            }
            if (cell.Level != null)
            {
                cell.Level.Text = mate.Level == 0 ? "" : Tab == Source.Rank ? $"{mate.Relationship?.user.DPSRecord}" : $"Lv:{mate.Level}";
                cell.Level.Colour = colour;
            }
            cell.Button?.Interactable = free;
            cell.Detail?.SetActive(mate.Relationship != null);
            cell.Along?.SetActive(ComesAlong(mate));
            // A player's frame follows the average of his equipment. Without a hero to ask, the
            // minion's own rarity is taken, and 0 if there is none either.
            cell.Frame?.Sprite = Manager.RareFrame((int)(mate.Relationship?.user.Hero?.Equipments.AvergeRare() ?? mate.GetMinionData()?.rare ?? 0));
            // The order of the cases matters. The player himself is caught first, so he can't be
            // asked to pay for himself. The blank one and those already paid for pass the second
            // case and are invited at no cost if they are free.
            cell.Click = _ =>
            {
                if (mate.Relationship is { } player && player.user.Username == Me.Username) ShowDetail(cell);      // the ranking lists him too, but he comes along anyway
                else if (Tab == Source.Rank && place > 0 && !Hub.IsPaid(mate)) Hire(cell.index);     // nobody pays twice for the same help
                else if (free) Invite(cell.index);
                else Hub.PopMessegeFillConfirm("該夥伴累了，不想愛了。明日請早");
            };
        }

        /// <summary>Nobody is no companion, also for who has sent his home.</summary>
        static bool ComesAlong(KQMTeammate mate) => Hub.TeammatesButMe.Any(now =>
            now.Slave != null && now.Slave.ObjectId == mate.Slave?.ObjectId
            || now.Relationship is { } player && player.user.Username == mate.Relationship?.user.Username);

        public void ShowDetail(TeammateCell cell)
        {
            if (cell.index < mates.Length && mates[cell.index].Relationship is { } known) MaintitleUI.PrefabLinker.HeroDetail.Instance?.Refresh(known.user);
        }

        /// <summary>Only one of the best stays until he has helped to win.</summary>
        static string WhoLeaves() => Hub.HiredPlayer is { } hired ? $"{hired.user.Username.PlainName()}還沒出動就會離開，付過的金幣不退。\n" : "";

        /// <summary>
        /// The index is looked up in mates on confirming, not on asking, so mates has to stay the
        /// same while the question is open. The gems are counted on confirming too: with 4 of the 5
        /// needed nothing is taken and nobody is hired.
        /// </summary>
        void Hire(int index) => Hub.PopMessegeFillForGood($"消費{PriceOfTheBest}金幣邀請排行榜的高手助陣？\n{WhoLeaves()}您消費的每一筆費用，都將幫助偏遠的 Rorad 市更加的資本主義。", () =>
        {
            Hub.PopMessegeClear();
            if (Me.gems < PriceOfTheBest)
            {
                Manager.Fire(PageTrigger.Negative);
                Hub.PopMessegeFillConfirm(TooFewGems);
                return;
            }
            Me.gems -= PriceOfTheBest;
            Manager.RefreshGoldDisplay();
            // Overwrites whoever was hired before; WhoLeaves has announced that in the question.
            // It is set before Invite, so the hire is already on record when TakeAlong runs.
            Hub.HiredPlayer = mates[index].Relationship;
            Invite(index);
        });

        /// <summary>
        /// Both the free choice and the paid one end here. The blank entry is handed on like the
        /// others, so choosing nobody also earns the achievement and fires Positive.
        /// </summary>
        public void Invite(int index)
        {
            Hub.TakeAlong(mates[index]);
            Me.Achievements.DistinctlyAdd(KQBackend.Achievement.TutorialSlave);
            Manager.Fire(PageTrigger.Positive);
        }
    }
}
