/*
 * Draws the page on which the sockets of the inventory's selected item are changed: its numbers,
 * one cell for each socket, and the player's materials. Enter ends in Refresh, which reads
 * Selected anew and fills everything. The socket cells get the item and the chosen socketIndex and
 * report back through Changed and Click; both lead to Refresh again, so the numbers and materials
 * follow a change.
 */
using System.Globalization;
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Halvemont.MobileGameBrivor.Model;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>What is built into one item: each socket takes a part, which can be raised step by step.</summary>
    public class Modification : PageSkeleton
    {
        static readonly Material[] materials = [Material.Bomb, Material.Milk, Material.Cash, Material.Iron, Material.Suger, Material.Radiation];

        /// <summary>
        /// Refresh looks up each stat here without a fallback, so a missing measure throws
        /// KeyNotFoundException. Armor, for example, gives the label 護甲 and the sprite Sign/shield.
        /// </summary>
        static readonly Dictionary<ItemMeasure, (string Name, string Sign)> names = new()
        {
            [ItemMeasure.Damage] = ("傷害", "attack"), [ItemMeasure.Piercing] = ("穿透", "go"), [ItemMeasure.ShootsPerSecond] = ("每秒發數", "bolt"),
            [ItemMeasure.CriticalDamage] = ("爆擊傷害", "skull"), [ItemMeasure.Distance] = ("射程", "target"), [ItemMeasure.Angle] = ("角度", "angle"),
            [ItemMeasure.BulletsPerShoot] = ("每發彈數", "bullet"), [ItemMeasure.Magazine] = ("整匣更換", "refresh"), [ItemMeasure.ReloadTime] = ("裝填秒數", "clock"),
            [ItemMeasure.Armor] = ("護甲", "shield"), [ItemMeasure.Health] = ("生命", "heart"), [ItemMeasure.Price] = ("價錢", "cash"),
            [ItemMeasure.Weight] = ("淨重", "weight"),
        };

        [SceneSet] public Image? Icon, RareFrame;
        [SceneSet] public Label? Name;
        [SceneSet] public SceneObject? NoSockets;
        [SceneSet] public Transform? AttributeGroup, SocketGtroup, MaterialGroup;
        [SceneSet] public KQMaintitleCell? AttributePrefab, MaterialPrefab;
        [SceneSet] public ModificationSocket? SocketPrefab;

        /// <summary>The socket that is being changed; -1 before one was touched.</summary>
        public int socketIndex = -1;

        public KQBackendDataItem? Selected => Manager.PageInventory.Selected;
        public override string TitleName => Manager.SkeletonTitlte?.Text ?? "";

        /// <summary>
        /// As an iterator it runs Enter when the routine is first advanced, not when Entry is
        /// called, and then ends without a wait.
        /// </summary>
        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }

        public override void Enter()
        {
            base.Enter();
            Refresh();
        }

        public void Refresh()
        {
            if (Selected is not { } item || item.GetModelData() is not { } model) return;
            Icon?.Sprite = model.sprite;
            RareFrame?.Sprite = Manager.RareFrame(model.rare);
            Name?.Text = model.ShownName();
            // The pattern drops a price only when Number is a uint of 0; a zero of another type
            // would stay. The weight is added after the filter.
            if (AttributeGroup != null && AttributePrefab != null) MIVOL.Utility.UIContainerRefresh(AttributeGroup, AttributePrefab,
                [.. KQMaintitleItemDetail.Numbers(item).Where(stat => stat is not { What: ItemMeasure.Price, Number: 0u }),
                    new ItemNumber(ItemMeasure.Weight, item.GetWeight())], (stat, cell) =>
            {
                cell.Clear();
                var (name, sign) = names[stat.What];
                cell.Image?.Sprite = Hub.GetResourceCache<Sprite>("Sign/" + sign);
                // The bool case comes first, so a yes-or-no value is written as a word whatever
                // its unit. A 25 in percent becomes 25%.
                cell.Text?.Text = stat switch
                {
                    { Number: bool yes } => yes ? "是" : "否",
                    { Unit: ItemUnit.Percent } => $"{stat.Number}%",
                    { Unit: ItemUnit.Degrees } => $"{stat.Number}°",
                    { Unit: ItemUnit.Dollars } => $"${stat.Number}",
                    _ => $"{stat.Number}",
                };
                cell.Text2?.Text = name;
                cell.Slider?.Value = Chance.Looks.Value;
            });
            while (item.Attributes.Count < model.MaxModificationSocketCount) item.Attributes.Add(new(KQMAttribute.Group.None, 0));
            // Counted after the padding: a model with 3 sockets and an item with 1 part make 3
            // entries here. The note appears only when there is neither a socket nor a part.
            NoSockets?.SetActive(item.Attributes.Count == 0);
            if (SocketGtroup != null && SocketPrefab != null) MIVOL.Utility.UIContainerRefresh(SocketGtroup, SocketPrefab, item.Attributes.Count, cell =>
            {
                (cell.Selected, cell.socketIndex, cell.GetMaterialSprite) = (item, socketIndex, Manager.GetMaterialSprite);
                cell.Changed = Refresh;
                cell.Refresh();
                cell.Click = _ =>
                {
                    // cell.index is the cell's own place, while cell.socketIndex is the chosen
                    // one; Refresh hands the new choice to the cells.
                    socketIndex = cell.index;
                    Refresh();
                };
            });
            ShowMaterials();
        }

        void ShowMaterials()
        {
            foreach (var material in materials) _ = Me.Materials[material]; // asking brings an amount of 0
            // Filled from Me.Materials, not from the array, so a material outside the array
            // appears too if the player has an entry for it. 12500 is written as 12,500.
            if (MaterialGroup != null && MaterialPrefab != null) MIVOL.Utility.UIContainerRefresh(MaterialGroup, MaterialPrefab, Me.Materials, (pair, cell) =>
            {
                cell.Clear();
                cell.Image?.Sprite = Manager.GetMaterialSprite(pair.Material);
                cell.Text?.Text = pair.Number.ToString("N0", CultureInfo.InvariantCulture);
            });
        }
    }
}
