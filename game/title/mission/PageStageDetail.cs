/*
 * Shows the picked mission with its gains, the players last seen there and the button that starts
 * it. Entry fills the Linker from Hub.StageData and binds the buttons, Exit hides it and unbinds
 * them. Unlocked decides per category whether the mission may be deployed: story and ladder
 * compare progress with the stage's order, challenge and ultra compare a count with a threshold,
 * and the rest are open. WorldMap divides by the ultra threshold for its progress bar.
 */
using Category = KQModel.KQMStage.Category;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The mission that was picked on the map, and the way into it.</summary>
    public class PageStageDetail : StateData
    {
        public const float ChallengeThreshold = 3, UltraThreshold = 3;

        [SceneSet] public PrefabLinker.StageDetail? Linker;
        [SceneSet] public SceneObject? ItemDetailGroup;
        [SceneSet] public PrefabLinker.InventoryDetail? ItemDetail;

        public override IEnumerator Entry()
        {
            if (Linker is not { } view) yield break;
            var stage = Hub.StageData;
            view.Object.SetActive(true);
            view.Name!.Text = $"{stage.nameInList} - {stage.Name}";
            view.Description!.Text = stage.description(Hub.language);
            view.Bg!.Sprite = stage.picBg;
            view.Figures?.Sprite = stage.picFg;
            ShowGains(view, stage);
            // Comes before allReadyForBattle is read below, so the player's own readiness is
            // already reported by then.
            if (Hub.networkManager.privateRoom is { } room) room.readyForBattle = true;

            // Both must hold: the stage is open, and there is no private room or all in it are
            // ready. A challenge with 2 routine missions stays shut and opens at 3; a ladder step
            // below zero opens nothing.
            var allowed = Unlocked(stage) && Hub.networkManager.privateRoom is null or { allReadyForBattle: true };
            view.Deploment!.Interactable = allowed;
            if (view.Deploment.Object.GetBelow<Label>(includeInactive: true) is { } text) text.Text = allowed ? "出動" : "尚未解鎖";
            // Removed first, so that a second Entry without an Exit doesn't make one click deploy
            // twice.
            view.Deploment.Clicked.Remove(Deploy);
            view.Deploment.Clicked.Add(Deploy);
            view.Dismiss!.Clicked.Remove(Manager.dismissClicked);
            view.Dismiss.Clicked.Add(Manager.dismissClicked);

            // Set before the refresh, since UpdateCell asks the manager for the frames.
            view.users.manager = Manager;
            view.UsersGroup?.SetActive(view.users.Datas.Count > 0);
            // The container hands out Group and Prefab as not null, so both are checked before it
            // is used.
            if (view.users is { Group: not null, Prefab: not null })
                MIVOL.Utility.UIContainerRefresh<KQBackendDataUserOther, PrefabLinker.UserInStage>(view.users);
        }

        public override void Exit()
        {
            ItemDetailGroup?.SetActive(false);
            if (Linker is not { } view) return;
            view.Object.SetActive(false);
            view.Deploment?.Clicked.Remove(Deploy);
            view.Dismiss?.Clicked.Remove(Manager.dismissClicked);
        }

        /// <summary>The hero's reward; a stage without one tells what its loot is good at.</summary>
        void ShowGains(PrefabLinker.StageDetail view, IKQMStage stage)
        {
            // A hero missing from Rewards leaves this null, and the favoured attributes are shown
            // in place of a reward.
            var reward = stage.Rewards.TryGetValue(Me.HeroMain, out var id) ? Hub.Model.inventory.find(id) : null;
            IKQMInventory[] rewards = reward == null ? [] : [reward];
            var groups = stage.WeightedAttributes();
            // Attributes without a group are left out, and of several with the same name the first
            // stays.
            var favoured = Hub.Model.attributes.Where(attribute => attribute.group != KQMAttribute.Group.None && groups.Contains(attribute.group))
                .DistinctBy(attribute => attribute.Name).ToList();
            view.MaterialGroup!.Object.SetActive(rewards.Length == 0);
            // One reward or one attribute is enough for the heading; 0 + 0 hides it.
            view.Gains?.Object.SetActive(rewards.Length + favoured.Count > 0);
            MIVOL.Utility.UIContainerRefresh(view.MaterialGroup, view.MaterialPrefab!, favoured, (attribute, cell) =>
            {
                cell.Clear();
                cell.Text?.Text = attribute.Name;
                cell.Image?.Sprite = attribute.LoadIcon();
            });
            MIVOL.Utility.UIContainerRefresh(view.RewardGroup!, view.RewardCellPrefab!, rewards, (item, cell) =>
            {
                cell.Clear();
                cell.Image?.Sprite = item.sprite;
                cell.Frame?.Sprite = Manager.RareFrame(item.rare);
                cell.Click = _ =>
                {
                    ItemDetailGroup?.SetActive(true);
                    ItemDetail?.UpdateDetail(Manager.RareFrame, new KQBackendDataItem(item.id));
                };
            });
        }

        // What must be done before a mission opens

        public static bool Unlocked(IKQMStage stage) => stage.category switch
        {
            Category.Story => Me.CompaignProgress >= stage.campaignOrder,
            Category.Challenge => RoutineCount(stage.Theme) >= ChallengeThreshold,
            Category.Ultra => ChalangeCount() >= UltraThreshold,
            Category.Ladder => Me.LadderInDifficulties[Me.Difficulty] is >= 0 and var step && step >= (long)stage.campaignOrder,
            _ => true,
        };

        /// <summary>Routine missions of that city since its challenge was last deployed.</summary>
        public static int RoutineCount(Theme theme) => theme switch
        {
            Theme.Sunset => Me.SunsetRoutines,
            Theme.NightCity => Me.NightCityRoutines,
            Theme.RedRoof => Me.RoofRoutines,
            _ => 0,
        };

        public static float ChalangeCount() => Me.ChallengeProgress;

        void Deploy()
        {
            Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialMission);
            Manager.deployForUI();
        }
    }
}
