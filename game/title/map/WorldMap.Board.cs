/*
 * Fills the world map with either the story stages or the routine missions. RefreshMission asks
 * State which to show; ShowStory and ShowRoutines set datas in the order of the cells and let Fill
 * build them. A press finds its stage in datas by the cell's index, and Pick writes it to the hub
 * before firing the page trigger. The choice of map is kept in Settings, where Chosen stores it
 * before refreshing. RebuildBoard draws the routine missions that ShowRoutines later displays.
 */
using Halvemont.MobileGameBrivor.Model;
using static KQBackend.Achievement;
using Category = KQModel.KQMStage.Category;

namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>What the map shows.</summary>
public enum WorldState { Story, Routine }

public partial class Manager
{
    public partial class WorldMap
    {
        public const int StageCount = 30;
        public const string ChallengeSunset = nameof(ChallengeSunset), ChallengeNightcity = nameof(ChallengeNightcity), ChallengeRed = nameof(ChallengeRed);
        public const string WorldStateKey = "WorldState", MissionsKey = "Maintitle2.WorldMap.Missions";

        /// <summary>
        /// Places are numbered through all cities: place / 10 is the city, place % 10 the position
        /// in it. BoardSize includes the three challenges.
        /// </summary>
        const int PerCity = 10, BoardSize = 16, BoostAmount = 20;
        /// <summary>
        /// Compared with &gt;, so the third one opens what it guards.
        /// </summary>
        const int ChallengeOpens = 2;
        /// <summary>
        /// Indexed by city, so the order must match the order of places on the map.
        /// </summary>
        static readonly string[] routineGroups = ["SunsetCityRoutine", "NightCityRoutine", "RedRoofRoutine"];
        static readonly Material[] boosts = [Material.Cash, Material.Milk, Material.Iron, Material.Suger];

        public static readonly Colour Cleared = new(.3f, .88f, .95f), Next = new(1, .82f, .2f), Locked = new(.62f, .58f, .66f);

        /// <summary>The repeatable missions, drawn anew whenever the player comes home.</summary>
        [WorldState] public static List<Mission> Missions = [];

        [SceneSet] public Transform? MissionsGroup;
        [SceneSet] public PrefabLinker.StageCell? Prefab;
        [SceneSet] public Transform[] StoryLine = [], ContractPositions = [];
        [SceneSet] public Sprite? IconStory, BossZiroruz, BossDivuv, BossZorori, BossVadiz, DefaultBosst;
        [SceneSet] public PrefabLinker.VerticalButton? SwitchMap;
        [SceneSet] public PrefabLinker.GameModeSelection? GameModeSelection;
        [SceneSet] public Animator? WorldMapTransition;
        [SceneSet] public Button? UltraStage;
        [SceneSet] public Image? UltraIcon;
        [SceneSet] public Label? DifficultyTierLevel;
        [SceneSet] public Image? DifficultyTierIcon;

        /// <summary>The stages of the cells that are on the map, in their order.</summary>
        List<IKQMStage> datas = [];
        /// <summary>
        /// Set by MarkNext while the cells are filled, read by PointAtNext afterwards.
        /// </summary>
        Transform? nextMission;

        public uint GetCompaignProgress() => Me.CompaignProgress;

        public Vector3[] StoryLineLocalPositions
        {
            get => [.. StoryLine.Select(anchor => anchor.LocalPosition)];
            set
            {
                // A shorter array moves only the first anchors, and surplus positions are ignored.
                for (var i = 0; i < Math.Min(value.Length, StoryLine.Length); i++) StoryLine[i].LocalPosition = value[i];
            }
        }

        /// <summary>
        /// Until routines are unlocked the stored choice is ignored and the story shows.
        /// </summary>
        static WorldState State => Has(RoutineMissionUnlocked) ? (WorldState)Settings.GetInt(WorldStateKey) : WorldState.Story;

        // The board

        /// <summary>Three challenges at their places, and routine missions at some of the others. Who finds no mission left in its city stays empty.</summary>
        static void RebuildBoard()
        {
            // 9, 19 and 29 are the places for which IsLast is true; the draw below leaves them
            // out, so no routine lands on a challenge.
            Missions = [new() { Stage = ChallengeSunset, Index = 9 }, new() { Stage = ChallengeNightcity, Index = 19 },
                new() { Stage = ChallengeRed, Index = 29 }];
            // 27 places are open, of which 16 - 3 = 13 are drawn.
            var places = MIVOL.Utility.GetShuffled(Enumerable.Range(0, StageCount).Where(at => !IsLast(at))).Take(BoardSize - Missions.Count);
            // A copy, so that removing a drawn stage prevents repeats on this board without
            // touching the catalogue.
            var pool = Hub.Model.stages.ToList();
            foreach (var at in places)
            {
                // Place 12 gives 12 / 10 = 1 and so draws from NightCityRoutine. When that group
                // is used up, the place is skipped and no other is drawn for it.
                if (MIVOL.Utility.RandomChoose(pool.Where(stage => stage.group == routineGroups[at / PerCity])) is not { } stage) continue;
                pool.Remove(stage);
                Missions.Add(new() { Stage = stage.id, Index = at, MaterialBoost = new() { Material = MIVOL.Utility.choose(boosts), Number = BoostAmount } });
            }
            Settings.Set(MissionsKey, Json.Write(Missions, nulls: false, defaults: false));
        }

        public void RefreshMission()
        {
            if (State == WorldState.Routine) ShowRoutines();
            if (State == WorldState.Story) ShowStory();
            // Names the map the button leads to, not the one in view.
            if (SwitchMap?.Name is { } name) name.Text = State == WorldState.Story ? "任務" : "故事";
            // In what a new hero has on he loses every commission; his first mission dresses him. Whose story is told goes on with
            // commissions, and may never have looked at them.
            SwitchMap?.New?.SetActive(State == WorldState.Routine ? GetCompaignProgress() == 0 : GetCompaignProgress() >= StageCount && !Has(TutorialRoutine));
        }

        void ShowStory()
        {
            // Sorted before the cut, so the thirty lowest orders remain and a cell's index follows
            // the story.
            datas = [.. Hub.Model.stages.Where(stage => stage.category == Category.Story).OrderBy(stage => stage.campaignOrder).Take(StageCount)];
            var progress = GetCompaignProgress();
            Fill(datas, (stage, cell) =>
            {
                var (order, at) = (stage.campaignOrder, cell.index);
                Place(cell, StoryLine, at);
                // With progress 4, order 3 is cleared, 4 is next and 5 is locked. Colour follows
                // campaignOrder, while the place on the map follows the cell's index.
                ShowBadge(cell, order == progress ? Next : order > progress ? Locked : Cleared, stage.id, tintsUsers: false);
                ShowBoss(cell, IsLast(at), at, 0);
                MarkNext(cell, order == progress);
                cell.Button?.OnlyForPointers = order > progress;
                Number(cell, $"{at + 1}", IsLast(at));
            });
        }

        void ShowRoutines()
        {
            // Missions whose stage is not in the catalogue go first. That makes the ! below hold
            // and keeps datas and Missions at the same indices, on which clicks and the counts of
            // routines depend.
            Missions.RemoveAll(mission => Hub.Model.stages.find(mission.Stage) == null);
            datas = [.. Missions.Select(mission => Hub.Model.stages.find(mission.Stage)!)];
            Fill(Missions, (mission, cell) =>
            {
                var challenge = IsLast(mission.Index);
                Place(cell, ContractPositions, mission.Index);
                ShowBadge(cell, Colour.White, mission.Stage, tintsUsers: true);
                // Must follow ShowBadge, which turns this same parent on.
                cell.Boost?.Transform.Parent?.Object.SetActive(!challenge);
                var (done, needed) = (PageStageDetail.RoutineCount(datas[cell.index].Theme), PageStageDetail.ChallengeThreshold);
                ShowBoss(cell, challenge, mission.Index, done / needed);
                MarkNext(cell, false);
                // Both maps set this flag, so no cell keeps a value from the other.
                cell.Button?.OnlyForPointers = false;
                Number(cell, challenge ? $"{Math.Min(done, needed)}/{needed}" : "<icon=swords>", challenge);
            });
            Manager.TutorialRudEntry("routine", TutorialRoutine);
            // The best single city counts, not the sum: two routines in each of the three are not
            // enough, three in one are.
            if (Math.Max(Me.NightCityRoutines, Math.Max(Me.SunsetRoutines, Me.RoofRoutines)) > ChallengeOpens)
                Manager.TutorialRudEntry("challenge", TutorialChallenge);
            if (Me.ChallengeProgress > ChallengeOpens) Manager.TutorialRudEntry("ultra", TutorialUltra);
            if (Me.DifficultyAvailable != 0) Manager.TutorialRudEntry("difficulty", TutorialDifficulty);
        }

        // A cell

        void Fill<T>(IList<T> missions, Action<T, PrefabLinker.StageCell> show)
        {
            if (MissionsGroup == null || Prefab == null) return;
            // Cleared before the cells are filled; otherwise the routines, which mark no next
            // mission, would leave the hints on a story cell.
            nextMission = null;
            MIVOL.Utility.UIContainerRefresh(MissionsGroup, Prefab, missions, (mission, cell) =>
            {
                show(mission, cell);
                // The index is looked up at the press, so datas must still belong to the cells in
                // view.
                cell.Click = _ => MissionClick(cell);
            });
            // Only after the fill, when the next cell has been found and placed.
            PointAtNext();

            // The hero stands before all other missions.
            if (MissionsGroup.Object.AllBelow<PrefabLinker.StageCell>().Find(cell => cell.Current is { Active: true }) is { } here)
                here.Transform.SiblingIndex = MissionsGroup.Children.Count - 1;
        }

        static bool IsLast(int at) => at % PerCity == PerCity - 1;

        static void Place(PrefabLinker.StageCell cell, Transform[] anchors, int at)
        {
            // A place without an anchor leaves the cell where it is.
            if (at < anchors.Length) cell.Transform.Position = anchors[at].Position;
        }

        /// <summary>Where another player is, his hero stands.</summary>
        void ShowBadge(PrefabLinker.StageCell cell, Colour tint, string stage, bool tintsUsers)
        {
            if (cell.Boost is not { } badge) return;
            badge.Transform.Parent?.Object.SetActive(true);
            // If several players are at the stage, the first in the list is shown.
            var user = Hub.networkManager.OtherUsers.Where(user => user.stageLast == stage).Select(user => user.Hero).FirstOrDefault();
            badge.Sprite = user == null ? IconStory : user.GetCostumeIcon();
            // The tint always colours the story icon, but a player's portrait only if tintsUsers
            // is set; on the story map portraits stay untinted.
            badge.Colour = user == null || tintsUsers ? tint : Colour.White;
        }

        void ShowBoss(PrefabLinker.StageCell cell, bool shown, int at, float progress)
        {
            cell.Slider?.Object.SetActive(shown);
            if (!shown) return;
            cell.Image?.Sprite = Boss(at);
            // Progress beyond the threshold still shows a full bar.
            cell.Slider?.Value = MathF.Min(1, progress);
        }

        Sprite? Boss(int at) => at switch { 9 => BossZiroruz, 19 => BossDivuv, 29 => BossZorori, 39 => BossVadiz, _ => DefaultBosst };

        /// <summary>On the badge, or below the boss who stands before it.</summary>
        static void Number(PrefabLinker.StageCell cell, string text, bool below)
        {
            cell.Text?.Text = below ? "" : text;
            cell.Text2?.Text = below ? text : "";
        }

        void MarkNext(PrefabLinker.StageCell cell, bool next)
        {
            if (next && Root?.Get<FocusArea>() is { } keys) keys.First = cell.Button;
            cell.Current?.SetActive(next);
            // Animators below the cell run only for the next mission; they are also switched off
            // here for the others, hence the return comes after this.
            foreach (var animator in cell.Object.AllBelow<Animator>()) animator.Enabled = next;
            if (!next) return;
            cell.Hero?.Sprite = Hub.CurrentHero.GetCostumeIcon();
            nextMission = cell.Transform;
        }

        /// <summary>A beginner who has dressed, and not set out since.</summary>
        static bool SeeksMission => Has(tutorialEquipment) && !Has(tutorialMission);

        /// <summary>Whoever has the whole story behind him, or looks at the commissions, has no next one.</summary>
        void PointAtNext()
        {
            foreach (var hint in HintMission)
            {
                hint.SetActive(nextMission != null && SeeksMission);
                // The position is copied, not followed, so a cell moved later needs another call.
                if (nextMission is { } there) hint.Transform.Position = there.Position;
            }
        }

        void MissionClick(KQMaintitleCell cell) => Pick(datas[cell.index].id);

        void Pick(string stage, int gems = 0)
        {
            (Hub.Mission.Stage, Hub.Mission.Gems) = (stage, gems);
            // Fired last, so whatever answers the trigger finds the mission already set.
            Manager.Fire(PageTrigger.PickMission);
        }

        // Story or routines

        void BindSwitch() => SwitchMap?.Button.ResetOnClick(() =>
        {
            GameModeSelection?.Object.SetActive(true);
            // The panel starts from the current map; Chosen runs only when the player confirms.
            GameModeSelection?.Refresh(State, Chosen);
        });

        void Chosen(WorldState state)
        {
            // Off and then on, because switching on a transition that was left active would change
            // nothing.
            WorldMapTransition?.Object.SetActive(false);
            WorldMapTransition?.Object.SetActive(true);
            GameModeSelection?.Object.SetActive(false);
            // Stored before the refresh, since State reads it back from Settings.
            Settings.Set(WorldStateKey, (int)state);
            RefreshMission();
        }

        // The last mission of a difficulty

        public static Stage UltraStageId => Me.Difficulty switch
        {
            1 or 4 => Stage.UltraStageTier2,
            2 or 5 => Stage.UltraStageTier3,
            _ => Stage.UltraStage,
        };

        /// <summary>
        /// Follows the stage and not the difficulty: difficulty 4 gives UltraStageTier2 and
        /// BossDivuv, 5 gives UltraStageTier3 and BossZorori, 3 gives UltraStage and BossZiroruz.
        /// </summary>
        public Sprite? UltraSprite => UltraStageId switch
        {
            Stage.UltraStageTier2 => BossDivuv,
            Stage.UltraStage => BossZiroruz,
            _ => BossZorori,
        };

        void BindUltra()
        {
            UltraIcon?.Sprite = UltraSprite;
            // The stage is worked out at the press, so a changed difficulty counts without binding
            // again; the icon is set at once and needs UpdateDiffcultyDisplay.
            UltraStage.ResetOnClick(() => Pick(UltraStageId.ToString()));
        }

        public void UpdateDiffcultyDisplay()
        {
            DifficultyTierIcon?.Sprite = PrefabLinker.DifficultyTier2_1.Icon(Me.Difficulty);
            // Difficulty counts from zero, so 0 is shown as the numeral for one.
            DifficultyTierLevel?.Text = PrefabLinker.VictoryResult.NumberInRoman(Me.Difficulty + 1);
            UltraIcon?.Sprite = UltraSprite;
        }
    }
}
