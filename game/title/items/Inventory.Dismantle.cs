/*
 * Lets the player mark several items and give them up for money and a chance of one random item.
 * StartSelling opens the mode, ToggleForSale fills ToSell, AskToDismantle shows the odds and
 * Dismantle carries out what was confirmed. ToSell is emptied at the start and after dismantling;
 * StopSelling leaves it filled, which does no harm to the next start.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Several items go for the chance of another one.</summary>
    public partial class Inventory
    {
        const byte BestRare = 5;
        const float FirstChance = .1f, ChancePerItem = 1 / 20f, BestPossible = .95f;

        /// <summary>What taking apart may bring.</summary>
        public readonly record struct Possiblities(byte MaxRare, float BestChance);

        public readonly List<KQBackendDataItem> ToSell = [];

        void StartSelling()
        {
            if (!Me.Achievements.Contains(KQBackend.Achievement.TutorialCrafting))
            {
                Me.Achievements.Add(KQBackend.Achievement.TutorialCrafting);
                Hub.PopMessegeFillConfirm("使用拆解功能將機率獲得特定星等之隨機裝備，亦可能使拆解品項消失；可透過複選拆解品項提升獲得機率（上限 95% ）");
            }
            ToSell.Clear();
            Shelf.Selling = true;
            Redraw();
        }

        void StopSelling()
        {
            Shelf.Selling = false;
            Redraw();
        }

        /// <summary>False when the item has to stay.</summary>
        bool ToggleForSale(KQBackendDataItem? item)
        {
            if (item == null) return false;
            if (KQMaintitleEquipment.isEquiped(item))
            {
                Hub.PopMessegeFillConfirm("裝備中道具無法被拆解，請先卸除之");
                return false;
            }
            // Remove tells whether the item was marked, so a second click takes the mark off
            // again.
            if (!ToSell.Remove(item)) ToSell.Add(item);
            return true;
        }

        /// <summary>
        /// The rarity is the highest among the items, kept between 1 and 5; the appended 1 also
        /// serves an empty collection, on which Max would throw. Three items give a chance of 3 *
        /// .05 + .1 = .25, and from 17 on it stays at .95.
        /// </summary>
        public static Possiblities Estimate(IReadOnlyCollection<KQBackendDataItem> items) => new(
            (byte)Math.Min(BestRare, items.Select(item => (int)(item.GetModelData()?.rare ?? 1)).Append(1).Max()),
            MathF.Min(items.Count * ChancePerItem + FirstChance, BestPossible));

        void AskToDismantle()
        {
            if (ToSell.Count == 0)
            {
                Hub.PopMessegeFillConfirm("沒有選擇物品");
                return;
            }
            // Worked out before the question, so that the roll uses the same chance the player has
            // read.
            var hope = Estimate(ToSell);
            var price = Selected?.GetModelData()?.price ?? 0;
            // The small addition guards against float rounding: a product just below 95 would
            // otherwise be cut to 94.
            Hub.PopMessegeFillForGood($"確定拆解{ToSell.Count}項物品？拆解項目將會全部消失\n獲得{hope.MaxRare}星道具的機率是：{MathF.Floor(hope.BestChance * 100 + .001f)}%\n拆解的物品越多機率愈高",
                () => Dismantle(hope, price));
        }

        void Dismantle(Possiblities hope, uint price)
        {
            // Any may find no item of that rarity that can drop; a lucky roll then ends like a
            // lost one.
            var won = Chance.Game.Value < hope.BestChance ? Any(hope.MaxRare) : null;
            // The ids have to be gathered before ToSell is cleared, or nothing would be known of
            // what to remove.
            var gone = ToSell.Select(item => item.ObjectId).ToHashSet();
            Me.Inventory.RemoveAll(item => string.IsNullOrEmpty(item.ObjectId) || gone.Contains(item.ObjectId));
            ToSell.Clear();
            Me.money += price;
            Hub.PopMessegeFillHoldOn();
            if (won != null) Me.Inventory.Add(won);
            // The inventory has changed by now, but the result is shown and the mode left only
            // when saving calls back; until then the waiting message stays.
            Hub.Backend.SaveUserData(() =>
            {
                Hub.PopMessegeClear();
                if (won != null) Manager.ItemDetail(won);
                else Hub.PopMessegeFillConfirm("所選物品在發出一陣閃光之後，消失了。");
                Shelf.Selling = false;
                Sort();
                if (Items(catetory).Length == 0) Manager.Fire(PageTrigger.Negative);
                else ShowKind(catetory);
            });
        }

        static KQBackendDataItem? Any(byte rare)
        {
            var known = Hub.Model.inventory.Where(model => model.rare == rare && model.BattleDropAvailable == "yes" && model.id != "");
            if (MIVOL.Utility.GetShuffled(known).FirstOrDefault() is not { } model) return null;
            var item = new KQBackendDataItem(model.id);
            item.GenerateRandomAttributes([]);
            return item;
        }
    }
}
