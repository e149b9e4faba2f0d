/*
 * Shows the talents of one tier and lets the current hero learn or forget one. Tier has to be set
 * before Entry, which pads the hero's list, chooses what is selected and draws both parts of the
 * page. Clicks then change Selected or the tier's entry in Learned and redraw. Learned is the
 * current hero's own list with one entry per tier, and this is what limits him to one talent in
 * each.
 */
using System.Globalization;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The talents of one tier, of which the hero can have one. Learning and forgetting are free.</summary>
    public class TalentSelection : PageSkeleton
    {

        [SceneSet] public Image? Icon;
        [SceneSet] public Label? Name, Caption, Description, DescriptionNextLevel, BackgroundStory;
        [SceneSet] public SceneObject? NextLevelCaption;
        [SceneSet] public Transform? CostGroup, AvailableGroup;
        [SceneSet] public KQMaintitleCell? ResourcesPrefab;
        [SceneSet] public PrefabLinker.CellSqureItem? AvailablePrefab;
        [SceneSet] public Button? Learn, Upgrade, Forget;

        /// <summary>
        /// Counted from 0 and used as an index into Learned, so it must stay below
        /// AbilityTiers.Tiers.
        /// </summary>
        public int Tier;
        public KQBackendDataAbility Selected = new();

        static AbilityTiers Learned => Hub.CurrentHero.AbilitieTiers;

        public override string TitleName => "天賦學習";

        /// <summary>
        /// Tiers count from 0 but levels don't start there: tier 0 opens at LevelsPerTier, tier 2
        /// at three times that.
        /// </summary>
        public static uint LevelOf(int tier) => (uint)(AbilityTiers.LevelsPerTier * (tier + 1));

        /// <summary>
        /// The unlock level must be exactly the tier's level; a talent with a level in between is
        /// listed in no tier. Without a model the list is empty.
        /// </summary>
        public IKQMAbility[] GetAbilitiesThisTier() => [.. (Hub.CurrentHero.GetModelData()?.abilities ?? [])
            .Where(talent => talent.levelUnlock == LevelOf(Tier))];

        public override IEnumerator Entry()
        {
            Enter();
            // Removes the news for all tiers at once, whichever is opened, and so ends
            // HasNewTalent on the hero's page.
            Hub.Inbox.RemoveAll(news => news.type == KQBackendNews.Type.TalentUnlocked);
            while (Learned.Count < AbilityTiers.Tiers) Learned.Add(null);
            // The list has been padded just above, so the index exists even for a hero who has
            // learned nothing. A null entry or the id None counts as not learned; the tier's first
            // talent is then selected, but it isn't put into the list until Learn is clicked.
            Selected = Learned[Tier] is { Id: not KQMAbility.Ids.None } learned ? learned
                : new() { Id = GetAbilitiesThisTier().FirstOrDefault()?.id ?? KQMAbility.Ids.None };
            RefreshSelected();
            RefreshAvailibelAbilities();
            yield break;
        }

        /// <summary>
        /// Searches all tiers, passing over those left null.
        /// </summary>
        static bool Knows(KQMAbility.Ids id) => Learned.Any(talent => talent?.Id == id);

        public void RefreshSelected()
        {
            if (Hub.CurrentHero.GetModelData()?.abilities.FirstOrDefault(talent => talent.id == Selected.Id) is not { } talent) return;
            Icon?.Sprite = talent.icon;
            Name?.Text = talent.Name;
            Caption?.Text = "";
            Description?.Text = talent.description(Hub.language);
            DescriptionNextLevel?.Text = "";
            BackgroundStory?.Text = talent.BackgroundStroy;
            NextLevelCaption?.SetActive(false);
            // The materials are only displayed; Learn below takes none of them.
            if (CostGroup != null && ResourcesPrefab != null) MIVOL.Utility.UIContainerRefresh(CostGroup, ResourcesPrefab, [.. talent.Materials],
                (price, cell) =>
            {
                cell.Text?.Text = price.Value.ToString(CultureInfo.InvariantCulture);
                cell.Image?.Sprite = Manager.GetMaterialSprite(price.Key);
            });

            var known = Knows(Selected.Id);
            Learn?.Object.SetActive(!known);
            Forget?.Object.SetActive(known);
            Upgrade?.Object.SetActive(false);
            Learn.ResetOnClick(() =>
            {
                // Replaces whatever the tier held, so changing to another talent needs no
                // forgetting first.
                Learned[Tier] = Selected;
                Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialSkill);
                Redraw();
            });
            Forget.ResetOnClick(() =>
            {
                // The entry is set to null and not removed, since removing it would shift the
                // higher tiers down by one. Selected stays, so the same talent can be learned
                // again at once.
                Learned[Tier] = null;
                Redraw();
            });
        }

        /// <summary>
        /// Both parts depend on Selected and Learned: the details with their buttons, and the marks
        /// in the list.
        /// </summary>
        void Redraw()
        {
            RefreshSelected();
            RefreshAvailibelAbilities();
        }

        public void RefreshAvailibelAbilities()
        {
            if (AvailableGroup == null || AvailablePrefab == null) return;
            MIVOL.Utility.UIContainerRefresh(AvailableGroup, AvailablePrefab, GetAbilitiesThisTier(), (talent, cell) =>
            {
                cell.Clear();
                cell.Image?.Sprite = talent.icon;
                cell.Active?.SetActive(talent.id == Selected.Id);
                cell.Equiped?.SetActive(Knows(talent.id));
                cell.Click = _ =>
                {
                    // A talent already learned is selected as the object in the hero's list, not
                    // as a new one with the same id, so whatever else it holds is kept.
                    Selected = Learned.FirstOrDefault(known => known?.Id == talent.id) ?? new() { Id = talent.id };
                    Redraw();
                };
            });
        }
    }
}
