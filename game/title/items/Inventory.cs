/*
 * Shows the player's items by kind, one of them in full, and leaves it to PostiveCallback what the
 * choice is for. Enter wires the buttons and calls ShowKind, which fills ItemsThisCategory, sets
 * Selected and draws; Pick changes Selected and, while Shelf.Selling is on, the marks for
 * dismantling too. Category is the mask the page opens with, while catetory is what is shown at
 * the moment. Exit resets PostiveCallback, so it has to be set anew for each visit.
 */
using MIVOL;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The player's items, of which he picks one. Who opens the page says what for.</summary>
    public partial class Inventory : PageSkeleton
    {
        static readonly ItemCategory[] weapons = [ItemCategory.Melee, ItemCategory.Gun, ItemCategory.SubWeapon];

        public string CostomeTitle = "政府立案純專業人力派遣中心";
        public Action PostiveCallback = delegate { };
        public KQBackendDataItem? Selected;
        public ItemCategory Category = ItemCategory.Action;
        public Character PageSlots = null!;

        [SceneSet] public ItemShelf Shelf = new();

        /// <summary>What the main button says.</summary>
        [SceneSet] public Label? ConfirmText, OverWeightText;

        ItemCategory catetory = ItemCategory.Action;
        /// <summary>
        /// Collects what was shown in full during this visit. The marks come off only in Exit, so
        /// an item remains new for Offered as long as the page is open.
        /// </summary>
        readonly List<KQBackendDataItem> ToRemoveFromNew = [];

        public KQBackendDataItem[] ItemsThisCategory { get; private set; } = [];
        public override string TitleName => CostomeTitle;

        bool InFactory => Manager.State is Page.ModificationFactory or Page.FactoryDefensive;

        public KQBackendDataItem[] Items(ItemCategory mask)
        {
            // Only a changed count leads to a new sort. A change that keeps the count, such as one
            // item gone and one won, needs a call of Sort, as in Dismantle.
            if (Shelf.SortedInvetoryCache.Count != Me.Inventory.Count) Sort();
            return Shelf.Items(mask);
        }

        /// <summary>Things have gone while the page was open.</summary>
        public void Relist()
        {
            // A closed page can be left alone, since Enter sorts anew anyway.
            if (Root is not { ActiveSelf: true }) return;
            ToSell.RemoveAll(item => !Me.Inventory.Contains(item));
            Sort();
            // If the selected item is gone this finds null, and ShowKind falls back to what
            // Offered proposes.
            ShowKind(catetory, Me.Inventory.FirstOrDefault(item => item == Selected));
        }

        /// <summary>Shows what there is of a kind, and one of them in full: without a wish what the page proposes.</summary>
        void ShowKind(ItemCategory kind, KQBackendDataItem? wish = null)
        {
            catetory = kind;
            ItemsThisCategory = Items(kind);
            Selected = wish ?? Offered;
            Redraw();
            RefreshCategory();
        }

        void Sort() => Shelf.SortAllInventoryCache(item => item.GetWeight());

        // Coming and going

        public override IEnumerator Entry()
        {
            Enter();
            Shelf.ShowHints();
            yield break;
        }

        public override void Enter()
        {
            base.Enter();
            ToRemoveFromNew.Clear();
            Shelf.Selling = false;
            // Three buttons share one handler, and PostiveCallback isn't told which of them was
            // pressed.
            Shelf.Confirm.ResetOnClick(postiveButton);
            Shelf.OverWeight.ResetOnClick(postiveButton);
            Shelf.Disarm.ResetOnClick(postiveButton);
            Shelf.Sell.ResetOnClick(StartSelling);
            Shelf.CancelSellMode.ResetOnClick(StopSelling);
            Shelf.SellConfirm.ResetOnClick(AskToDismantle);
            ConfirmText?.Text = Purpose;
            OverWeightText?.Text = InFactory || Manager.State == Page.SlaveResource ? Purpose : "<icon=warning> 超重";   // only what is worn weighs
            // Goes before Sort, so that the shelf is built from what is left.
            ItemShelf.DropNameless();
            Sort();
            Shelf.Pagger.Page = 0;
            ShowKind(Category);
        }

        /// <summary>
        /// For a place of the hero something new, if he can carry it and loses nothing by it, else what is in it: who only
        /// confirms gives no machine gun for a rifle and no dash for another skill. For an empty place the best that he can carry.
        /// </summary>
        KQBackendDataItem? Offered
        {
            get
            {
                // In a workshop nothing is put on, so neither weight nor pose is asked and the
                // first item on the shelf will do.
                if (InFactory) return ItemsThisCategory.FirstOrDefault();
                var hiring = Manager.State == Page.SlaveResource;
                var worn = hiring ? Hub.TeammatesButMe.FirstOrDefault()?.Slave : SlotSelected?.GetItem();
                // The && binds tighter than the ||: while hiring every item passes, otherwise an
                // item must be unworn, fit the pose and not be too heavy.
                var free = ItemsThisCategory.Where(item => hiring || !KQMaintitleEquipment.isEquiped(item) && KQMaintitleEquipment.poseRight(item.GetModelData()) && !TooHeavy(item));
                // Best means rarest here, and among equals the first on the shelf. If nothing is
                // free, what is worn is proposed, which may be null for an empty place.
                if (worn == null || !ItemsThisCategory.Contains(worn)) return free.MaxBy(item => item.GetModelData()?.rare) ?? worn;
                return free.FirstOrDefault(item => Hub.NewItemsMark.Contains(item) && IsNoWorse(item, worn)) ?? worn;
            }
        }

        /// <summary>A gun shoots as well, clothes protect as well, and a skill or a drink does the same.</summary>
        static bool IsNoWorse(KQBackendDataItem item, KQBackendDataItem worn)
        {
            // At equal rarity each part built into the worn item must be matched: 8 against 10 in
            // one group is enough to call the new one worse. A rarer model skips that test but
            // still has to pass the last ones.
            if (item.GetModelData() is not { } model || worn.GetModelData() is not { } old || model.slot != old.slot || model.rare < old.rare) return false;
            // What is built into a better one later makes up for it.
            if (model.rare == old.rare && worn.Attributes.Exists(part => item.value(part.Group) < part.Value)) return false;
            if ((model.slot & ItemCategory.Weapon) != 0) return KQFormula.dps(item) >= KQFormula.dps(worn);
            // By now a slave has passed all its tests. For what is neither weapon, clothes nor
            // slave, the same sprite is taken as the sign of the same effect.
            return (model.slot & ItemCategory.Body) != 0 ? ProtectsAsWell(item) : model.slot == ItemCategory.Slave || model.sprite == old.sprite;
        }

        static bool ProtectsAsWell(KQBackendDataItem item)
        {
            // The comparison holds only if the two reads give separate heroes, because the next
            // line changes one of them and the other has to stay as it is.
            KQBackendDataOtherHero now = Me.PublicForm.Hero!, then = Me.PublicForm.Hero!;
            // Needs a selected slot. Outside hiring, Offered gets this far only with a worn item,
            // which it took from that slot.
            then.Equipments = new(new(now.Equipments) { [SlotSelected!.Name] = item });
            // Health and armour must each hold; more of one doesn't make up for less of the other.
            // Breaking up a suit counts as a loss too, whatever the numbers say.
            return KQFormula.health(then) >= KQFormula.health(now) && KQFormula.armor(then) >= KQFormula.armor(now)
                && (now.Equipments.SuitData == null || then.Equipments.SuitData?.Id == now.Equipments.SuitData.Id);
        }

        /// <summary>
        /// Exactly the capacity is still allowed: 100 of 100 fits, 101 doesn't.
        /// </summary>
        static bool TooHeavy(KQBackendDataItem item) => WeightWith(item) > Hub.CurrentHero.GetWeightCapacity();
        static long WeightWith(KQBackendDataItem? item) => Hub.CurrentHero.Slots.WeightBeside(item, SlotSelected) + (item?.GetWeight() ?? 0);

        string Purpose => Manager.State switch
        {
            Page.ModificationFactory or Page.FactoryDefensive => "<icon=factory> 改裝",
            Page.SlaveResource => "<icon=people> 雇用",
            _ => "<icon=check> 裝備",
        };

        public override void Exit()
        {
            base.Exit();
            Hub.NewItemsMark.RemoveAll(ToRemoveFromNew.Contains);
            Shelf.Selling = false;
            PostiveCallback = delegate { };
        }

        public void postiveButton()
        {
            // Only a workshop insists on an item. Elsewhere the callback also runs with Selected
            // at null and has to cope with it.
            if (Selected == null && InFactory)
            {
                Hub.PopMessegeTopAndFade("先選一件要改裝的道具");
                return;
            }
            // Has to run before the trigger, which may lead away from the page: Exit replaces the
            // callback with an empty one.
            PostiveCallback();
            ItemShelf.Learned();
            Manager.Fire(PageTrigger.Positive);
        }

        // What is seen

        void Redraw()
        {
            UpdateDetail();
            RefreshItems();
        }

        void RefreshItems() => Shelf.RefreshItems(ItemsThisCategory, RefreshItems, (item, cell) =>
        {
            // Outside selling the ids are compared, so an empty cell matches when nothing is
            // selected.
            cell.Active?.SetActive(Shelf.Selling ? item != null && ToSell.Contains(item) : Selected?.ObjectId == item?.ObjectId);
            cell.Picked?.SetActive(Shelf.Selling && item != null && ToSell.Contains(item));
            cell.Equiped?.SetActive(item != null && KQMaintitleEquipment.isEquiped(item));
            cell.Click = _ => Pick(item);
        });

        void Pick(KQBackendDataItem? item)
        {
            // A refused item, worn or missing, leaves the selection as it was; an accepted one
            // becomes Selected whether it was marked or unmarked.
            if (Shelf.Selling && !ToggleForSale(item)) return;
            Selected = item;
            Redraw();
        }

        /// <summary>
        /// The choice of kinds comes from Category, so it stays the same during a visit while
        /// catetory moves within it. A mask with SubWeapon in it offers all three weapon kinds;
        /// other masks offer their own flags.
        /// </summary>
        void RefreshCategory() =>
            Shelf.RefreshCategory((Category & ItemCategory.SubWeapon) != 0 ? weapons : Category.GetUniqueFlags(), catetory, CategoryName, kind => ShowKind(kind));

        static string CategoryName(ItemCategory mask) => mask switch
        {
            ItemCategory.Melee => "近身",
            ItemCategory.Gun => "槍械",
            ItemCategory.SubWeapon => "輔助",
            _ => MaintitleUI.Inventory.CategoryName(mask) is var name && name != MaintitleUI.Inventory.Others ? name : mask.ToString(),
        };

        void UpdateDetail()
        {
            Shelf.InventoryDetail?.UpdateDetail(Manager.RareFrame, Selected);
            // Being shown is enough to count as seen, even for an item that was only proposed.
            // Duplicates in the list don't matter, since Exit only asks whether it contains an
            // item.
            if (Selected != null) ToRemoveFromNew.Add(Selected);
            Shelf.RefreshButtons(Selected, WeightWith(Selected));
        }
    }
}
