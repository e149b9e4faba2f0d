/*
 * Lets the player choose from the inventory on behalf of a command. Enter stores the command,
 * wires the shelf's buttons, sorts, and fills ItemsThisCategory, from which paging and cells are
 * drawn. A press on a cell goes through Pick, which changes Selected and Selection and then
 * redraws detail, buttons and cells. postiveButton closes the picker and hands the command a copy
 * of the choice. A single command is served from Selected, a multiple one from Selection.
 */
using Halvemont.MobileGameBrivor.Maintitle2;

namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>What items are picked for.</summary>
public interface IInventoryCommand
{
    bool Filter(KQBackendDataItem item);
    bool Multiple { get; }
    /// <summary>
    /// For a single command the list has exactly one entry, which is null when the empty cell was
    /// chosen.
    /// </summary>
    void Confirm(IList<KQBackendDataItem?> selection);

    /// <summary>Has the last word on the buttons.</summary>
    void UpdateCommands(Inventory inventory);
}

/// <summary>The player's items over any page, of which a command takes one or several.</summary>
public partial class Inventory : Component
{
    public const string Others = "其他";

    [SceneSet] public SceneObject? Root;
    [SceneSet] public Label? Title;
    [SceneSet] public Button? ButtonSelelecThisPage;
    [SceneSet] public ItemShelf Shelf = new();

    public IInventoryCommand? Delegate;
    public readonly KQCollection<ItemCategory> Categories = [];
    /// <summary>
    /// May hold null, which stands for the empty cell; postiveButton removes it for a multiple
    /// command.
    /// </summary>
    public readonly List<KQBackendDataItem?> Selection = [];
    public KQBackendDataItem? Selected;

    ItemCategory catetory;

    [field: WorldState] public static Inventory? Instance { get; private set; }

    public KQBackendDataItem[] ItemsThisCategory { get; private set; } = [];

    /// <summary>Only what the command takes.</summary>
    public KQBackendDataItem[] Items(ItemCategory mask)
    {
        // Only the number of items is compared, so a change that leaves the number alone needs its
        // own call to Sort.
        if (Shelf.SortedInvetoryCache.Count != Me.Inventory.Count) Sort();
        return [.. Shelf.Items(mask).Where(item => Delegate?.Filter(item) ?? true)];
    }

    public void Sort() => Shelf.SortAllInventoryCache(item => item.Attributes.Count(attribute => attribute.Group != KQMAttribute.Group.None));

    /// <summary>
    /// A mask is matched as a whole: a combination without an arm of its own reads as Others.
    /// </summary>
    public static string CategoryName(ItemCategory mask) => mask switch
    {
        ItemCategory.Melee => "近身",
        ItemCategory.Gun => "槍械",
        ItemCategory.Weapon => "武器",
        ItemCategory.Armor => "胸",
        ItemCategory.Pants => "腿",
        ItemCategory.Shoes => "鞋",
        ItemCategory.Gloves => "手",
        ItemCategory.Belt => "腰",
        ItemCategory.AssaultKit => "膝",
        ItemCategory.Body => "防具",
        ItemCategory.Slave => "約聘",
        ItemCategory.CostumePepper => "Rizade",
        ItemCategory.CostumeCherry => "Vizoro",
        ItemCategory.CostumeVodi => "Vodi",
        ItemCategory.CostumeVidero => "Videro",
        ItemCategory.Costume => "時裝",
        ItemCategory.SubWeapon => "輔助",
        ItemCategory.Action => "武裝",
        _ => Others,
    };

    // Coming and going

    protected override void OnCreated()
    {
        Instance = this;
        Exit();
    }

    public void Enter(IInventoryCommand command)
    {
        Delegate = command;
        Root?.SetActive(true);
        Shelf.Selling = false;
        Shelf.ShowHints();
        ButtonSelelecThisPage.ResetOnClick(SelectThisPage);
        ButtonSelelecThisPage?.Object.SetActive(command.Multiple);
        // All three can share a handler because RefreshButtons shows at most one of them; Disarm
        // appears when Selected is null, and that null is then what gets confirmed.
        foreach (var button in (ReadOnlySpan<Button?>)[Shelf.Confirm, Shelf.OverWeight, Shelf.Disarm]) button.ResetOnClick(postiveButton);
        Shelf.Sell.ResetOnClick(StartSelling);
        Shelf.CancelSellMode.ResetOnClick(StopSelling);
        Shelf.SellConfirm.ResetOnClick(AskToMerge);
        // Has to come before Sort, or the sorted cache would still hold the dropped items.
        ItemShelf.DropNameless();
        Sort();
        // The union of all tabs, so the first view mixes every kind the command offers.
        catetory = Categories.Aggregate(ItemCategory.None, (all, mask) => all | mask);
        Shelf.Pagger.Page = 0;
        ItemsThisCategory = Items(catetory);
        Selected = ItemsThisCategory.FirstOrDefault();
        Selection.Clear();
        Redraw();
        RefreshCategory();
    }

    /// <summary>Where the things stand that count least.</summary>
    public void GoToEnd()
    {
        // RefreshItems clamps this to the last page during Redraw: 30 items give (30 - 1) / 14 =
        // 2, the third page.
        Shelf.Pagger.Page = int.MaxValue;
        Selected = ItemsThisCategory.LastOrDefault();
        Redraw();
    }

    public void Exit()
    {
        Root?.SetActive(false);
        Shelf.Selling = false;
    }

    public void postiveButton()
    {
        ItemShelf.Learned();
        // Closing comes before Confirm, so a command that opens the picker again from there is not
        // shut at once. Exit leaves Delegate and Selection alone, which the lines below rely on.
        Exit();
        if (Delegate is not { } command) return;
        if (command.Multiple) Selection.RemoveAll(item => string.IsNullOrEmpty(item?.ObjectId));
        else
        {
            Selection.Clear();
            Selection.Add(Selected);
        }
        // A copy, because the next Enter clears Selection.
        command.Confirm([.. Selection]);
    }

    /// <summary>For commands that know nothing else.</summary>
    public void OnlyConfirm()
    {
        // Works from UpdateCommands, which UpdateDetail calls after RefreshButtons; each redraw
        // sets the buttons afresh, so this must be repeated each time.
        Shelf.Selling = false;
        foreach (var button in (ReadOnlySpan<Button?>)[Shelf.OverWeight, Shelf.Sell, Shelf.Disarm]) button?.Object.SetActive(false);
        Shelf.DisableButton?.SetActive(false);
        Shelf.Confirm?.Object.SetActive(true);
    }

    // What is seen

    void Redraw()
    {
        UpdateDetail();
        RefreshItems();
    }

    void RefreshItems() => Shelf.RefreshItems(ItemsThisCategory, RefreshItems, (item, cell) =>
    {
        // On entry Selection is empty though an item is Selected; the second half lights its cell
        // for a single command.
        cell.Active?.SetActive(item == null ? Selected == null : Selection.Contains(item) || Delegate is { Multiple: false } && Selected == item);
        cell.Picked?.SetActive(item != null && (Shelf.Selling || Delegate is { Multiple: true }) && Selection.Contains(item));
        cell.Equiped?.SetActive(item != null && KQMaintitleEquipment.isEquiped(item));
        cell.Click = _ => Pick(item);
    });

    void Pick(KQBackendDataItem? item)
    {
        Selected = item;
        // With the list emptied first, Remove below finds nothing and a second press keeps the
        // item chosen; otherwise the second press takes it out again.
        if (Delegate is { Multiple: false } && !Shelf.Selling) Selection.Clear();
        if (!Selection.Remove(item)) Selection.Add(item);
        Redraw();
    }

    void SelectThisPage()
    {
        // Page 1 covers items 14 to 27. Each item is toggled by its id, so on a partly chosen page
        // the chosen ones drop out and the rest come in.
        foreach (var item in ItemsThisCategory.Skip(Shelf.Pagger.Page * ItemShelf.CountAPage).Take(ItemShelf.CountAPage))
            if (Selection.RemoveAll(chosen => chosen?.ObjectId == item.ObjectId) == 0) Selection.Add(item);
        Redraw();
    }

    void RefreshCategory() => Shelf.RefreshCategory(Categories, catetory, CategoryName, mask =>
    {
        catetory = mask;
        ItemsThisCategory = Items(catetory);
        // An empty category leaves the former item selected and its detail in view.
        if (ItemsThisCategory.Length > 0) Selected = ItemsThisCategory[0];
        Redraw();
        RefreshCategory();
    });

    void UpdateDetail()
    {
        Shelf.InventoryDetail?.UpdateDetail(Maintitle2.Utility.RareFrame, Selected);
        // Runs before RefreshItems in Redraw, so the cell loses its mark in the same pass.
        if (Selected is { } item) Hub.NewItemsMark.RemoveAll(marked => marked == item || marked.ObjectId == item.ObjectId);
        Shelf.RefreshButtons(Selected, (long)Hub.CurrentHero.Slots.TotalWeight + (Selected?.GetModelData()?.Weight ?? 0));
        // With nothing selected a single command is not asked, and the buttons stay as
        // RefreshButtons left them.
        if (Selected != null || Delegate is { Multiple: true }) Delegate?.UpdateCommands(this);
    }
}
