/*
 * Runs the crafting page from choice to save. ChooseTarget and ChooseMaterial are handed to the
 * shared Inventory picker, which filters by them and returns the selection through Confirm into
 * Target and Materials. LuckCheck then spends luck or asks, and Craft puts a preview into
 * CraftedResult by way of the subclass. CraftAgain may replace that preview for a gem. The
 * inventory changes only in Satisified, which swaps the used items for the result and saves.
 * Refresh redraws the page from these fields and drops whatever is no longer valid.
 */
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>
/// A factory that makes one item better at the cost of others: the player picks both, looks at the result, may try again for a
/// gem, and takes it. What comes out is up to the kind of factory.
/// </summary>
public abstract class Modification : Component, MIVOL.IUIContainer<KQBackendDataItem, CellSqureItem>
{
    /// <summary>
    /// Compared with unscaled time, so slowing or pausing the game clock doesn't lengthen the wait.
    /// </summary>
    const float UntilSeen = .5f;                                    // seconds before a result can be rolled again

    static readonly string[] insts = ["強化工廠介紹", "強化工廠對話1", "強化工廠對話2", "強化工廠對話3"];
    static readonly string[] RetryInsts = ["強化工廠重來說明1", "強化工廠重來說明2", "強化工廠重來說明3"];

    [SceneSet] public SceneObject? Root, InventoryDetailGroup, MaterialNotAvailible;

    /// <summary>The place where the thing to be enhanced will be shown.</summary>
    [SceneSet] public SceneObject? EmptyPlace;
    [SceneSet] public InventoryDetail? InventoryDetail, InventoryDetailResult;
    [SceneSet] public Transform? MaterialsGroup;
    [SceneSet] public CellSqureItem? MaterialPrefab;
    [SceneSet] public Button? TapMod, TapMaterial, TapConfirm, TapeCraftAgain, ButtonSaticified, Talking, Instruction, ButtonRetryInstruction;
    [SceneSet] public Animator? CraftingAnimation;
    [SceneSet] public KQBattleUIDialogue? PortraitManager;
    [SceneSet] public Label? MaterialEmpty;

    public KQBackendDataItem? Target, CraftedResult;
    public List<KQBackendDataItem> Materials = [];

    readonly ChooseTarget chooseTarget = new() { Multiple = false };
    readonly ChooseMaterial chooseMaterials = new() { Multiple = true };
    int InstIndex;
    float rolledAt;

    [field: WorldState] public static Modification? Instance { get; private set; }

    /// <summary>Changes neither of them.</summary>
    public abstract KQBackendDataItem? Craft(KQBackendDataItem target, IReadOnlyList<KQBackendDataItem> materials);

    // Coming and going

    protected override void OnCreated()
    {
        CraftingAnimation?.Object.SetActive(false);
        InventoryDetailGroup?.SetActive(false);
        // Both commands need this reference before the picker uses them, as their Filter and
        // Confirm work on the page's fields.
        chooseTarget.Modification = chooseMaterials.Modification = this;
        foreach (var (button, press) in new (Button?, Action)[]
        {
            (TapMod, chooseTarget.OnClick), (TapMaterial, chooseMaterials.OnClick), (TapConfirm, LuckCheck), (TapeCraftAgain, CraftAgain),
            (ButtonSaticified, Satisified), (ButtonRetryInstruction, RetryInstruction), (Instruction, Instruct),
        })
            button.ResetOnClick(press);
        Instance = this;
        Talking?.Object.SetActive(false);
        Root?.SetActive(false);
    }

    public void Enter()
    {
        Root?.SetActive(true);
        Refresh();
        if (!Me.Achievements.Contains(KQBackend.Achievement.EnhanceMentInstruction)) Instruct();
    }

    // What is seen

    public Transform Parent => MaterialsGroup!;
    public CellSqureItem Prefab => MaterialPrefab!;
    public IList<KQBackendDataItem> Datas => Materials;

    public void UpdateCell(KQBackendDataItem data, CellSqureItem cell)
    {
        cell.Clear();
        cell.Show(data.GetModelData());
    }

    public void Refresh()
    {
        // Meanwhile things may have been sold, thrown away, put on, or built anew: what nobody could choose now isn't melted down.
        if (Target != null && !Me.Inventory.Contains(Target)) (Target, CraftedResult) = (null, null);
        // Runs after the target has been checked, because the filter rejects everything when there
        // is none: losing the target empties the materials too.
        Materials.RemoveAll(item => !Me.Inventory.Contains(item) || !chooseMaterials.Filter(item));

        var lacking = false;
        var told = "選擇一個道具…";
        if (Target is { } target && target.GetModelData() is { } model && Inventory.Instance is { } picker)
        {
            // The shared picker is borrowed to count what is usable and stays set up for materials
            // afterwards. Whoever opens it next has to set title, categories and command again, as
            // both OnClick methods do.
            picker.Delegate = chooseMaterials;
            picker.Categories.Clear();
            picker.Categories.Add(model.slot);
            picker.Sort();
            var usable = picker.Items(model.slot);
            lacking = usable.Length == 0;
            // One line for each attribute of the target that the model knows, with the number of
            // usable items that contain it. An item that shares two attributes is counted in both
            // lines.
            told = string.Join('\n', ["可用素材", .. target.Attributes.Select(rolled => (Rolled: rolled, Model: Hub.Model.attributes.Find(rolled, model.slot)))
                .Where(known => known.Model != null)
                .Select(known => $"{known.Model!.Name}：{usable.Count(item => item.Attributes.Contains(known.Rolled))}")]);
        }
        // Has to come after the block above, whose message it replaces. Materials is empty by now,
        // since the filter demands something on the target that can rise, so the label below does
        // appear.
        if (Target != null && !Target.Attributes.Any(rolled => MayRise(rolled, Target))) (lacking, told) = (false, "已經強到頂了，換一件吧。");
        MaterialNotAvailible?.SetActive(lacking);
        MaterialEmpty?.Text = told;
        MaterialEmpty?.Object.SetActive((Materials.Count == 0 || Target == null) && !lacking);
        TapeCraftAgain?.Object.SetActive(Me.gems > 0);
        TapConfirm?.Interactable = Target != null && Materials.Count > 0;   // without any it would cost luck and change nothing
        EmptyPlace?.SetActive(Target == null);
        InventoryDetail?.Object.SetActive(Target != null);
        InventoryDetail?.UpdateDetail(Maintitle2.Utility.RareFrame, Target);
        if (MaterialsGroup != null && MaterialPrefab != null) MIVOL.Utility.UIContainerRefresh<KQBackendDataItem, CellSqureItem>(this);
    }

    /// <summary>Parts from the other factory are stronger than anything rolled: whoever paid for more would get nothing.</summary>
    public static bool MayRise(KQBackendDataItem.Attribute rolled, KQBackendDataItem item) =>
        item.GetModelData() is { } model && Hub.Model.attributes.Find(rolled, model.slot) is { } known && rolled.Value < known.value + known.noise;

    // Making it

    public void LuckCheck()
    {
        if (Target == null) return;
        if (Me.Luck > 0)
        {
            Me.Luck--;
            // Stays set through every retry until Satisified clears it, so one point of luck
            // covers the whole series. The path without luck doesn't set it.
            Hub.LuckAtStake = true;
            Craft();
            return;
        }
        Hub.PopMessegeFillForGood("人品不足，將會有壞運發生，確定進行？", () =>
        {
            Hub.PopMessegeClear();
            Craft();
        });
    }

    public void Craft()
    {
        if (Target == null) return;
        // Taken at every roll, the first one included, so a quick second press can't replace a
        // result that has just appeared.
        rolledAt = Clock.UnscaledTime;
        KQAudio.Play2D("fxRevival");
        CraftingAnimation?.Object.SetActive(true);
        CraftingAnimation?.Play("CraftinAnimation");
        // Only a preview: target and materials stay in the inventory, which is why the same ones
        // can be rolled again.
        CraftedResult = Craft(Target, Materials);
        InventoryDetailResult?.UpdateDetail(Maintitle2.Utility.RareFrame, CraftedResult);
        InventoryDetailGroup?.SetActive(true);
    }

    public void CraftAgain()
    {
        // A press that comes too early, say .3 seconds after the roll, is ignored before the gem
        // is taken.
        if (Me.gems <= 0 || Clock.UnscaledTime - rolledAt < UntilSeen) return;
        Me.gems--;
        KQAudio.Play2D("Coin 01");
        // Comes after the payment so that the retry button disappears with the last gem.
        Refresh();
        Craft();
    }

    public void Satisified()
    {
        InventoryDetailGroup?.SetActive(false);
        if (Target == null || CraftedResult == null) return;
        // The target goes together with its materials. Items are matched by ObjectId, and the set
        // is built before the list is changed.
        var gone = Materials.Append(Target).Select(item => item.ObjectId).ToHashSet();
        Me.Inventory.RemoveAll(item => gone.Contains(item.ObjectId));
        // The result is in the inventory before the slots are pointed at it and before the hero
        // page is drawn; otherwise that page would look for an item that isn't there yet.
        Me.Inventory.Add(CraftedResult);
        // Whoever wore the old one wears the better one.
        foreach (var slot in Me.Heros.SelectMany(hero => hero.Slots))
            if (slot.ItemObjectId == Target.ObjectId) slot.ItemObjectId = CraftedResult.ObjectId;
        if (Maintitle2.Utility.Manager?.PageHeroSlots is { Root.ActiveSelf: true } below) below.Refresh();      // and sees it when he comes back
        // Also guards against a second press: Satisified returns early without a result, so it
        // can't be added twice while the save is under way.
        CraftedResult = null;
        Hub.LuckAtStake = false;
        Hub.PopMessegeFillHoldOn();
        Hub.Backend.SaveUserData(saveSuccess);
    }

    void saveSuccess()
    {
        // Target and Materials still hold the items that were removed, so they are let go before
        // the page is drawn again.
        Materials.Clear();
        Target = null;
        Refresh();
        Hub.PopMessegeFillConfirm("儲存成功");
    }

    public void saveFail(string message) => Hub.PopMessegeFillConfirm(message);

    // Explaining it

    public void Instruct()
    {
        // Enter starts the talk by itself only while this achievement is missing; later it takes
        // the button.
        Me.Achievements.DistinctlyAdd(KQBackend.Achievement.EnhanceMentInstruction);
        Talk(insts[InstIndex]);
        // Moves on by one talk each time and wraps around: 0, 1, 2, 3, then 0 again.
        InstIndex = (InstIndex + 1) % insts.Length;
    }

    public void RetryInstruction() => Talk(Chance.Looks.Pick(RetryInsts));

    void Talk(string section)
    {
        // Leaves before the overlay is shown: without a portrait manager EndTalking would not be
        // called to hide it.
        if (PortraitManager == null) return;
        Talking?.Object.SetActive(true);
        PortraitManager.QueueSet(EndTalking, section);
    }

    /// <summary>The talk has the keys for itself, and nothing behind it is chosen.</summary>
    protected override void OnUpdate()
    {
        if (Talking is { Live: true }) Focus.Set(null);
    }

    /// <summary>The next press only shows what could be pressed: else it would ask for the talk again.</summary>
    public void EndTalking()
    {
        Talking?.Object.SetActive(false);
        Focus.Set(null);
    }

    // Picking

    /// <summary>Everything into which something is built can be made better.</summary>
    public class ChooseTarget : IInventoryCommand
    {
        public Modification Modification = null!;

        public bool Multiple { get; init; }
        public virtual ItemCategory[] Category => [ItemCategory.Action, ItemCategory.Body, ItemCategory.Costume];

        /// <summary>
        /// Without a target the second test excludes nothing. ChooseMaterial calls this as well,
        /// which keeps the target from being its own material.
        /// </summary>
        public virtual bool Filter(KQBackendDataItem item) => HasSomething(item) && item.ObjectId != Modification.Target?.ObjectId;
        protected static bool HasSomething(KQBackendDataItem item) => item.Attributes.Any(attribute => attribute.Group != KQMAttribute.Group.None);

        public void UpdateCommands(Inventory inventory) => inventory.OnlyConfirm();

        public virtual void Confirm(IList<KQBackendDataItem?> selection)
        {
            // An empty selection clears the target. The materials go in either case, as they were
            // chosen to match the previous one.
            Modification.Target = selection.FirstOrDefault();
            Modification.Materials.Clear();
            Modification.Refresh();
        }

        public virtual void OnClick()
        {
            if (Inventory.Instance is not { } picker) return;
            picker.Title?.Text = "選擇欲強化的道具";
            picker.Categories.Clear();
            picker.Categories.AddRange(Category);
            picker.Enter(this);
        }
    }

    /// <summary>Only what shares something with the target that can still rise. The first thing that they share must not be perfect: that is too good to melt down.</summary>
    public class ChooseMaterial : ChooseTarget
    {
        public override bool Filter(KQBackendDataItem item)
        {
            if (item.GetModelData() is not { } model || Modification.Target is not { } target || KQMaintitleEquipment.isEquiped(item)) return false;
            // Keeps the order of the item's own attributes, so the first one shared is the item's
            // first, not the target's.
            var shared = item.Attributes.Where(rolled => target.Attributes.Contains(rolled) && Hub.Model.attributes.Find(rolled, model.slot) != null).ToArray();
            // For a range from 10 with a noise of 5, 14 may rise and 15 may not. An item whose
            // first shared attribute stands at 15 is rejected even if its second would help.
            return shared.Length > 0 && MayRise(shared[0], item) && target.Attributes.Any(rolled => shared.Contains(rolled) && MayRise(rolled, target))
                && base.Filter(item);
        }

        public override void Confirm(IList<KQBackendDataItem?> selection)
        {
            // OfType drops empty places from the selection, so the list holds no nulls.
            Modification.Materials = [.. selection.OfType<KQBackendDataItem>()];
            Modification.Refresh();
        }

        public override void OnClick()
        {
            // Materials depend on the target's slot, so without a target the press opens the
            // choice of target instead.
            if (Modification.Target?.GetModelData() is not { } model)
            {
                Modification.chooseTarget.OnClick();
                return;
            }
            if (Inventory.Instance is not { } picker) return;
            picker.Title?.Text = "選擇素材";
            picker.Categories.Clear();
            picker.Categories.AddRange(model.slot, ItemCategory.Accessory);
            picker.Enter(this);
            // Asked only after Enter, when the picker works with this command and these
            // categories; if it has nothing to show, it is closed again and the player is told
            // why.
            if (picker.ItemsThisCategory.Length > 0) return;
            picker.Exit();
            Hub.PopMessegeTopAndFade("素材不足");
        }
    }
}
