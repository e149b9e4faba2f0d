/*
 * Lets the player look through the difficulty tiers and switch to one that is unlocked. Entry
 * opens the page and Refresh draws all of it from Selected and the player's data; a click on a
 * tier only moves Selected and draws again. Apply goes through Ask, which wants a confirmation,
 * resets the progress, saves, and updates map and page once the save calls back.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2
{
    public partial class Manager
    {
        /// <summary>How hard the game is. Another tier locks challenges and the last mission again.</summary>
        public class DifficultyTier2_1 : StateData
        {
            [SceneSet] public Transform? Group;
            [SceneSet] public PrefabLinker.DifficultyTier2_1? TierPrefab;
            [SceneSet] public Label? Description;
            [SceneSet] public Image? RewardFrame, RewardIcon;
            [SceneSet] public Button? Apply, RewardButton;
            public WorldMap WorldMap = null!;

            /// <summary>The tier that the player looks at; the page remembers it.</summary>
            public Brivor.DifficultyTier? Selected;

            public Brivor.DifficultyTier[] Rows => Hub.DifficultyTiers;

            public override IEnumerator Entry()
            {
                Me.Achievements.DistinctlyAdd(KQBackend.Achievement.TutorialDifficultyHint);
                Enter();
                Refresh();
                yield break;
            }

            void Refresh()
            {
                // Only the first visit starts at the player's own tier. The Min keeps a stored
                // difficulty within the table: 7 with 5 rows picks row 4.
                Selected ??= Rows[Math.Min(Me.Difficulty, Rows.Length - 1)];
                var (highest, chosen) = (Me.DifficultyAvailable, Array.IndexOf(Rows, Selected));
                Description?.Text = Selected.Description;
                var reward = Hub.Model.inventory.find(Selected.ItemId);
                RewardFrame?.Sprite = Manager.RareFrame(reward?.rare ?? 0);
                RewardIcon?.Sprite = reward?.sprite;
                RewardButton.ResetOnClick(() => Manager.ItemDetail(new KQBackendDataItem(Selected.ItemId)));
                // The index is fixed when the button is bound, while Selected is read at the
                // press. They agree because every change of Selected is followed by Refresh, which
                // binds again.
                Apply.ResetOnClick(() => Ask(Selected, (byte)chosen));
                // A locked tier can be looked at but not applied: with 2 as the highest, 0 to 2
                // enable the button and 3 does not.
                Apply?.Interactable = highest >= chosen;
                if (Group == null || TierPrefab == null) return;
                MIVOL.Utility.UIContainerRefresh(Group, TierPrefab, Rows, (tier, cell) =>
                {
                    cell.Clear();
                    cell.Text?.Text = tier.Level;
                    cell.Text2?.Text = tier.Name;
                    // The icons are numbered from 1, so the cell with index 0 loads the one that
                    // ends in 01.
                    cell.Image?.Sprite = PrefabLinker.DifficultyTier2_1.Icon(cell.index);
                    cell.Locked?.SetActive(cell.index > highest);
                    cell.Selected?.SetActive(cell.index == chosen);
                    cell.Used?.SetActive(cell.index == Me.Difficulty);
                    cell.Click = _ =>
                    {
                        Selected = tier;
                        Refresh();
                    };
                });
            }

            void Ask(Brivor.DifficultyTier tier, byte index) => Hub.PopMessegeFillForGood($"確認切換難度：{tier.Name}？\n目前已解鎖的挑戰、究極關卡將會被重新上鎖", () =>
            {
                Hub.PopMessegeClear();
                Hub.PopMessegeFill("處理中");
                // Tier and progress change together and before the save, so that one save carries
                // both. The map and the cells show the new tier only after it has called back.
                Me.Difficulty = index;
                Me.ChallengeProgress = Me.SunsetRoutines = Me.NightCityRoutines = Me.RoofRoutines = 0;
                Hub.Backend.SaveUserData(() =>
                {
                    WorldMap.UpdateDiffcultyDisplay();
                    Refresh();
                    Hub.PopMessegeFillConfirm($"成功切換至{tier.Name}！");
                });
            });
        }
    }
}

namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker
{
    public class DifficultyTier2_1 : KQMaintitleCell
    {
        [SceneSet] public SceneObject? Locked, Selected, Used;

        /// <param name="index">Of the tier, from 0.</param>
        public static Sprite? Icon(int index) => Hub.GetResourceCache<Sprite>($"DifficultyIcon/Icon_Difficulty_Tier0{index + 1}");
    }
}
