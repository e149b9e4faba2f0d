/*
 * Shows one socket of an item and changes it in place. Refresh reads the attribute at the cell's
 * index, finds the part that goes with it and binds the buttons to values worked out in that pass.
 * Their changes end in Put, which writes to the item and calls Changed. A filled socket offers
 * upgrade and removal, an empty one the parts that could be installed. The owner supplies Selected
 * and socketIndex and must call Refresh after changing either.
 */
using System.Globalization;
using Halvemont.KQ.UIController;
using Halvemont.MobileGameBrivor.Model;

namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>A socket of an item: what is in it, or what could be.</summary>
public class ModificationSocket : KQMaintitleCell
{
    const float Step = .1f;                                         // of a part's best value
    const int Price = 4;                                            // nobody pays it, so the page hides it

    [SceneSet] public SceneObject? Waiting, HeadCurrent, HeadOptions, CurrentIconColumn, Footer, NextLevel;
    [SceneSet] public Image? CurrentIcon;
    [SceneSet] public Label? CurrentName, CurrentDescription, UpdateTitle, UpdateDescription, InstallText;
    [SceneSet] public Transform? OptionGroup, MaterialGroup;
    [SceneSet] public CellSqureItem? OptionPrefab;
    [SceneSet] public Sprite? OptionFrame;
    [SceneSet] public KQMaintitleCell? MaterialPrefab;
    [SceneSet] public Button? Install, Reset, Upgrade;

    /// <summary>The offer that the player looks at.</summary>
    public int optionIndex;

    public Func<Material, Sprite?> GetMaterialSprite = delegate { return null; };
    public Action Changed = delegate { };
    public KQBackendDataItem? Selected;

    /// <summary>The socket that is being changed; the cell's own is its index.</summary>
    public int socketIndex;

    public void Refresh()
    {
        if (Selected?.GetModelData() is not { } model) return;
        // The item's list must already have a place at this index, with Group.None for an empty
        // one; a shorter list would throw.
        var (group, value) = Selected.Attributes[index];
        var (focused, filled) = (index == socketIndex, group != KQMAttribute.Group.None);
        // For some groups nobody makes a part.
        var offers = Array.FindAll(PageModification.ModificationItem((byte)index, model.slot), offer => !string.IsNullOrEmpty(offer.Name));
        // The offers may be fewer than at the last look: 3 of them pull an index of 5 down to 2.
        // With none, the inner Max keeps the upper bound at 0, since Clamp throws on -1.
        optionIndex = Math.Clamp(optionIndex, 0, Math.Max(0, offers.Length - 1));
        var part = filled ? Installed(offers, group, model.slot) : offers.ElementAtOrDefault(optionIndex);
        var most = part.Number;

        NextLevel?.SetActive(value < most);
        if (CurrentIcon != null) (CurrentIcon.Enabled, CurrentIcon.Sprite) = (filled, filled ? part.LoadSprite() : null);
        HeadCurrent?.SetActive(filled || !focused);
        CurrentIconColumn?.SetActive(filled || !focused);
        HeadOptions?.SetActive(focused && !filled);
        Footer?.SetActive(focused);
        Waiting?.SetActive(!focused);
        Image?.Enabled = focused;
        CurrentDescription?.Object.SetActive(filled);
        // The description quotes the part's best value, which is swapped for the amount at hand;
        // both go through Number so that the texts match. A part without a best value has its
        // description used as a format string instead.
        string Text(float amount) => most == 0 ? string.Format(CultureInfo.InvariantCulture, part.Description ?? "", Number(amount))
            : (part.Description ?? "").Replace(Number(most), Number(amount), StringComparison.Ordinal);
        CurrentDescription?.Text = Text(value);
        CurrentName?.Text = filled ? part.Name ?? "" : "新增改裝";
        UpdateTitle?.Text = !filled ? part.Name ?? "沒有合適的零件" : value < most ? "下一階級"
            : MaintitleUI.Modification.MayRise(Selected.Attributes[index], Selected) ? "升級要去強化工廠。" : "已到最高階。";
        // With a best value of 20 a step is 2: an empty socket previews 2, and one at 19 previews
        // 20, not 21.
        UpdateDescription?.Text = Text(filled ? MathF.Min(most, value + most * Step) : most * Step);

        ShowOffers(offers);
        ShowPrice();
        Install?.Object.SetActive(!filled && offers.Length > 0);
        InstallText?.Text = Overloads(part, model.slot) ? "<icon=warning> 超重" : "<icon=plus> 安裝";
        Upgrade?.Object.SetActive(filled);
        Reset?.Object.SetActive(filled);
        Upgrade?.Interactable = value < most;
        Install.ResetOnClick(() => Put(new(part.AttributeGroup, most * Step)));
        // Stops at the best value and lifts anything lower to at least the first step: with a best
        // of 20, 19 becomes 20 and -5 becomes 2.
        Upgrade.ResetOnClick(() => Put(new(group, Math.Clamp(value + most * Step, most * Step, most))));
        // False for a group that no offer covers and for a value above the offer's best, such as
        // 25 against 20.
        var madeHere = Array.Exists(offers, offer => offer.AttributeGroup == group && value <= offer.Number);
        Reset.ResetOnClick(() => PageModification.TearOut(part.Name ?? "", madeHere, Empty));
    }

    /// <summary>The hero wears it, and with the part he would pay coins before each mission.</summary>
    bool Overloads(ModificationItem part, ItemCategory slot)
    {
        var hero = Hub.CurrentHero;
        var heavier = Hub.Model.attributes.Find(new KQBackendDataItem.Attribute(part.AttributeGroup, 0), slot)?.Weight ?? 0;
        // Only an item that the current hero wears counts, and reaching the capacity exactly is
        // allowed: 28 and 2 against 30 pass. The answer changes the caption of Install, not
        // whether it can be pressed.
        return heavier > 0 && hero.Slots.Any(place => place.ItemObjectId == Selected!.ObjectId) && hero.Slots.TotalWeight + heavier > hero.GetWeightCapacity();
    }

    /// <summary>Parts that came with the item are not always on offer: those are named after what they do and stay as they are.</summary>
    static ModificationItem Installed(ModificationItem[] offers, KQMAttribute.Group group, ItemCategory slot)
    {
        if (offers.FirstOrDefault(offer => offer.AttributeGroup == group) is { Name.Length: > 0 } offered) return offered;
        var known = Hub.Model.attributes.Find(new KQBackendDataItem.Attribute(group, 0), slot);
        // Number is left unset, so Refresh takes the best value as 0 and a positive value can't be
        // upgraded.
        return new() { Name = known?.Name ?? $"{group}", AttributeGroup = group, Description = known?.description(Hub.language) ?? "" };
    }

    static string Number(float value) => KQMaintitleEquipment.Number(MathF.Round(value, 3));

    void Empty() => Put(new(KQMAttribute.Group.None, 0));

    void Put(KQBackendDataItem.Attribute attribute)
    {
        Selected!.Attributes[index] = attribute;
        // Put doesn't redraw the cell; that is left to whoever listens here.
        Changed();
    }

    void ShowOffers(ModificationItem[] offers)
    {
        if (OptionGroup == null || OptionPrefab == null) return;
        MIVOL.Utility.UIContainerRefresh(OptionGroup, OptionPrefab, offers, (offer, cell) =>
        {
            cell.Clear();
            cell.Frame?.Sprite = OptionFrame;
            cell.Image?.Sprite = offer.LoadSprite();
            cell.Active?.SetActive(cell.index == optionIndex);
            // Looks through every socket of the item, so an offer is marked even when its group
            // sits in another one.
            cell.Equiped?.SetActive(Selected!.Attributes.Any(attribute => attribute.Group == offer.AttributeGroup
                && attribute.Group != KQMAttribute.Group.None));
            cell.Click = _ =>
            {
                optionIndex = cell.index;
                Refresh();
            };
        });
    }

    void ShowPrice()
    {
        if (MaterialGroup == null || MaterialPrefab == null) return;
        MIVOL.Utility.UIContainerRefresh(MaterialGroup, MaterialPrefab, [Material.Milk, Material.Bomb], (material, cell) =>
        {
            cell.Clear();
            cell.Image?.Sprite = GetMaterialSprite(material);
            cell.Text?.Text = Price.ToString(CultureInfo.InvariantCulture);
        });
    }
}
