/*
 * Runs the home page: the map, the tabs to other pages, the team, the luck panel and the first
 * hints for a new player. Enter binds the buttons, puts the map back where Settings has it and
 * starts Entry, which fills the panels, listens to the private room and then points at tabs that
 * are still to be discovered. Exit stops that routine, lets Close hide the panels and drop the
 * room's events, and stores the map's place. The Refresh methods read Me and Hub anew, so they can
 * be called again after a change.
 */
using static KQBackend.Achievement;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Home: the map of the city with its missions, the team, the inbox and the ways to all other pages.</summary>
    public partial class WorldMap : StateData
    {
        /// <summary>
        /// Enter reads and Exit writes the map's place under these keys; with another spelling the
        /// places already stored would no longer be found.
        /// </summary>
        const string PlaceX = "MaintitleWorldmap.LocalPosiitonKeyX", PlaceY = "MaintitleWorldmap.LocalPosiitonKeyY",
            PlaceZ = "MaintitleWorldmap.LocalPosiitonKeyZ";
        const float PointingTime = 1;                               // seconds
        const float MateScale = .8f;
        /// <summary>
        /// Places in the array that Tips returns; RefreshTips compares the tapped index with them,
        /// so the order there and these numbers must change together.
        /// </summary>
        const int EnergyTip = 1, FriendshipTip = 2;
        static readonly Colour lit = new(1, .86f, .25f), dark = new(.55f, .52f, .6f);

        [SceneSet] public Widget? Map;
        [SceneSet] public SceneObject? Facilities;
        [SceneSet] public Button? ZoneEntry, Factory, FactoryDefence, Setting, DifficultyTier;
        [SceneSet] public PrefabLinker.WorldMapTab? HeroSlots, Shop, SlaveResource;
        [SceneSet] public SceneObject? DifficultyHint;
        [SceneSet] public Image? LockIcon;
        [SceneSet] public Slider? UltraProgress;
        [SceneSet] public TipPair TipGold = new(), TipPairEnergy = new(), TipPairLuck = new(), TipPairFriendship = new();
        [SceneSet] public MoroalPair TipMoralBar = new();
        [SceneSet] public Transform? TeamGroup;
        [SceneSet] public Transform[] TeamSeats = [];
        [SceneSet] public PrefabLinker.CurrentTeammateCell? PrefCell;
        [SceneSet] public Sprite? EmptyUser;
        [SceneSet] public List<SceneObject> HintMission = [];

        IEnumerator? running;

        TipPair[] Tips => [TipGold, TipPairEnergy, TipPairFriendship, TipPairLuck, TipMoralBar];
        static bool Has(KQBackend.Achievement mark) => Me.Achievements.Contains(mark);
        public static bool HasSlaves() => Me.Inventory.HasItem(ItemCategory.Slave);
        public bool FriendshipBoosted() => Hub.FriendshipBoosted();
        public bool EnergyBossted() => Hub.EnergyBossted();

        // Coming and going

        public override void Initialize() => Close();

        /// <summary>Once for each sign-in and each return from a battle.</summary>
        public override void Enter()
        {
            base.Enter();
            Setting.ResetOnClick(() => Murl.UI.Murl_UIManager.Instance?.Enter());
            DifficultyTier.ResetOnClick(() => Manager.Fire(PageTrigger.DifficultyTier));
            RebuildBoard();
            BindUltra();
            ZoneEntry?.Object.SetActive(false);
            Facilities?.SetActive(true);
            HeroSlots?.Button.ResetOnClick(() => Manager.Fire(PageTrigger.Gears));
            FactoryDefence?.Object.SetActive(false);
            Shop?.Button.ResetOnClick(() => Manager.Fire(PageTrigger.ShopInEntrance));
            Shop?.New?.SetActive(false);
            BindSwitch();
            Map?.Transform.LocalPosition = new(Settings.GetFloat(PlaceX), Settings.GetFloat(PlaceY), Settings.GetFloat(PlaceZ));
            MivolAlarm.Replace(ref running, Entry());
        }

        /// <summary>The map stays in sight under all other pages.</summary>
        public override void Exit()
        {
            // Entry may still be waiting between two tabs, and would go on pointing at them after
            // the page is left.
            MivolAlarm.Cancel(running);
            Close();
            if (Map == null) return;
            var place = Map.Transform.LocalPosition;
            Settings.Set(PlaceX, place.X);
            Settings.Set(PlaceY, place.Y);
            Settings.Set(PlaceZ, place.Z);
            Settings.Save();
        }

        void Close()
        {
            NewsHint?.SetActive(false);
            Inbox?.SetActive(false);
            GameModeSelection?.Object.SetActive(false);
            Manager.Deactive(Tips);
            Facilities?.SetActive(true);
            if (Hub.networkManager.privateRoom is { } room)
            {
                // After this the room's changes no longer reach this page; Entry subscribes again
                // on the next visit.
                room.TeammateChanged -= TeammateChanged;
                room.onHostStageChanged -= HostStageChanged;
                room.readyForBattle = false;
            }
            Manager.TutorialRud.Exit();
        }

        public override IEnumerator Entry()
        {
            Hub.Backend.CouponRequest(Backend.DefaultCouponListener.Instance);
            RefreshMission();
            Manager.RefreshGoldDisplay();
            RefreshLuckPanel();
            RefreshTeam();
            RefreshTabs();
            Manager.RefreshLuck();
            RefreshTips();
            Facilities?.SetActive(true);
            if (Hub.networkManager.privateRoom is { } room)
            {
                // Removing a handler that isn't there does nothing, so the pair leaves exactly one
                // subscription however often Entry runs; two would refresh the team twice for one
                // change.
                room.TeammateChanged -= TeammateChanged;
                room.TeammateChanged += TeammateChanged;
                room.onHostStageChanged -= HostStageChanged;
                room.onHostStageChanged += HostStageChanged;
                room.readyForBattle = true;
            }

            if (SeeksMission) Manager.TutorialRudEntry("map", TutorialMissionRud);
            var findShop = Has(storeUnlock) && !Has(tutorialStore);
            Shop?.Hint?.SetActive(findShop);
            if (findShop) Manager.TutorialRudEntry("coinReward", TutorialStoreRud);
            if (Has(RoutineMissionUnlocked) && !Has(TutorialMoral))
            {
                // Noted at once, so the map is moved to the switch on a single visit and
                // afterwards stays where the player left it.
                Me.Achievements.Add(TutorialMoral);
                ShowSwitch();
            }
            RefreshNews();

            // Only now does it take its time: who leaves early misses nothing.
            foreach (var (wanted, tab) in new[] { (!Has(tutorialEquipment), HeroSlots), (!Has(tutorialStore), Shop), (!Has(tutorialSkill) && Character.HasTalents, HeroSlots) })
            {
                // The three conditions were judged when the array was built, so a lesson learnt
                // during the wait doesn't shorten the round. With all three open it points at
                // HeroSlots, Shop and HeroSlots again, one second apart.
                if (!wanted) continue;
                Manager.CircleTarget(tab?.Transform);
                yield return new WaitSeconds(PointingTime);
            }
        }

        /// <summary>Which ways are open, and where something new waits.</summary>
        public void RefreshTabs()
        {
            DifficultyHint?.SetActive(!Has(TutorialDifficultyHint));
            SlaveResource?.New?.SetActive(Hub.HasNew(ItemCategory.Slave));
            // The complement covers the categories other than slaves, which have their own mark on
            // the line above.
            HeroSlots?.New?.SetActive(Hub.HasNew(~ItemCategory.Slave) || Character.HasNewTalent);
            // && binds tighter than ||: the hint shows while the equipment lesson is open, or
            // while there are talents and the skill lesson is open.
            HeroSlots?.Hint?.SetActive(!Has(tutorialEquipment) || Character.HasTalents && !Has(tutorialSkill));
            SwitchMap?.Object.SetActive(Has(RoutineMissionUnlocked));
            Shop?.Object.SetActive(Has(storeUnlock));
            DifficultyTier?.Object.SetActive(Me.DifficultyAvailable != 0);
            UpdateDiffcultyDisplay();
            // UltraThreshold is a float, so one of three challenges gives a third and not zero.
            UltraProgress?.Value = Me.ChallengeProgress / PageStageDetail.UltraThreshold;
            SlaveResource?.Object.SetActive(Manager.PageInventory.Items(ItemCategory.Slave).Length > 0);
            SlaveResource?.Button.ResetOnClick(() => Manager.Fire(PageTrigger.SlaveResource));
        }

        // Luck

        public void RefreshLuckPanel()
        {
            static void Show(Label? text, float number)
            {
                text?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(number);
            }
            // The cast keeps the fraction: 30 of 60 fills half the bar.
            TipMoralBar.Slider?.Value = (float)Me.Luck / Hub.MaxLuck;
            Show(TipMoralBar.CurrentNumber, Me.Luck);
            Show(TipMoralBar.MaxNumber, Hub.MaxLuck);
            Show(TipMoralBar.EnergyBoost, Me.EnvergyBoostDays >= 1 ? 100 : -1);
            Show(TipMoralBar.DifficultyBoost, Hub.DifficultyLuckInPercent);
            // Rounded down, so a rate of .257 shows as 25.
            Show(TipMoralBar.TotalBoost, MathF.Floor(Hub.LuckEffectRate * 100));
            TipMoralBar.LuckTip?.Refresh();
        }

        /// <summary>Which bonuses hold today.</summary>
        public void RefreshBonuses()
        {
            static void Tint(Image? image, bool on)
            {
                image?.Colour = on ? lit : dark;
            }
            Tint(TipPairEnergy.Button, Hub.EnergyBossted());
            Tint(LockIcon, Me.Luck >= 1);
            Tint(TipPairFriendship.Button, Hub.FriendshipBoosted());
            Tint(TipPairLuck.Button, Me.ChallengeFirstBlood);
            if (TipPairEnergy.Tip?.Text is { } text)
                text.Text = $"期間內強化人品效果、恢復速度與人品上限加倍。每日再為尊貴的您奉上一顆黑市金幣\r\n\r\n尊爵爆發剩餘天數：{Me.EnvergyBoostDays}天";
        }

        void RefreshTips()
        {
            RefreshBonuses();
            Manager.ResetTips(Tips, more =>
            {
                if (more.index == EnergyTip) Manager.Fire(PageTrigger.ShopEnergy);
                if (more.index == FriendshipTip) Manager.Fire(PageTrigger.TeammateSelection);
            });
        }

        // The team

        public void RefreshTeam()
        {
            if (TeamGroup == null || PrefCell == null) return;
            // The player himself comes first, so index 0 below means him: full scale, no waiting
            // sign, and a click that leads to the heroes rather than the teammates.
            List<KQMTeammate> team = [new(new KQBackendDataRelationship { user = Me.PublicForm }, KQMaintitleSocial.Tab.OnlineUser), .. Hub.TeammatesButMe];
            // Alone, he gets a blank mate beside him, so there is a cell whose click opens the
            // choice of teammates.
            if (team.Count == 1) team.Add(new());
            var waits = Hub.networkManager.privateRoom is { allReadyForBattle: false };
            MIVOL.Utility.UIContainerRefresh(TeamGroup, PrefCell, team, (mate, cell) =>
            {
                var (at, nobody) = (cell.index, mate.Type == KQMaintitleSocial.Tab.None);
                cell.Transform.LocalScale = new(at == 0 ? 1 : MateScale);
                cell.Busy?.SetActive(at > 0 && waits);
                cell.Hint?.SetActive(nobody && !Has(TutorialSlave) && HasSlaves());
                if (at < TeamSeats.Length) cell.Transform.Position = TeamSeats[at].Position;
                cell.Text?.Text = nobody ? MIVOL.Utility.OutOfRange : $"{mate.Level}";
                cell.Image?.Sprite = nobody ? EmptyUser : mate.Icon;
                cell.Click = _ => Manager.Fire(at == 0 ? PageTrigger.HeroSelection : PageTrigger.TeammateSelection);
            });
        }

        void TeammateChanged(object? sender, Network.TeammateChangedArgs e) => RefreshTeam();

        void HostStageChanged(IKQNetworkManager network, Stage stage)
        {
            // Set before any page is fired, because the detail page takes its stage from Hub as it
            // enters. If that page is open already, it is left first so that it is filled anew
            // with the host's stage.
            Hub.StageId = stage;
            if (Manager.State == Page.MissionDetail) Manager.Fire(PageTrigger.Negative);
            Manager.Fire(PageTrigger.PickMission);
        }

        // The map itself

        /// <summary>Moves the map so that the switch between its views stands in the middle.</summary>
        void ShowSwitch()
        {
            if (Map == null || SwitchMap == null) return;
            // The map has to move against the switch's own offset: at scale 1, a switch at (400,
            // -50) asks for (-400, 50).
            Map.Transform.LocalPosition = Clamped(-Map.Transform.ToLocal(SwitchMap.Transform.Position));
        }

        Vector3 Clamped(Vector3 place)
        {
            // The callers must have checked Map; without a frame to measure by, the map goes to
            // the origin.
            if (Map!.Transform.Parent?.Object.Get<Widget>() is not { } frame) return default;
            // Half of what the map is larger than its frame, on either side: 3000 in a frame of
            // 2000 leaves 500, so X = 700 is held at 500 and -900 at -500.
            var room = (Map.FullSize - frame.FullSize) / 2;
            return new(MathF.Min(MathF.Max(place.X, -room.X), room.X), MathF.Max(MathF.Min(place.Y, room.Y), -room.Y), place.Z);
        }
    }
}
