/*
 * Sells days of luck boost for gems from a fixed table of three offers. Entry shows the counter
 * and calls Refresh, which redraws everything for the offer at optionIndex and gives the buttons
 * callbacks bound to it. Choosing another offer changes the index and refreshes again. Buying goes
 * through a confirmation to Purchase, whose save ends in BuyingSuccess, and that refreshes once
 * more.
 */
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>Luck for gems: at once, and more of it for days.</summary>
public class Energy : ShopSubPage
{
    const int LuckAfter = 6;
    const string Filled = "以{0}購買，瞬間人品充滿，";
    const string Rest = "{1}天內增幅人品效果、恢復速度2倍並提高人品上限，每天登入再加碼送一顆金幣！讓您運氣滿滿荷包滿滿，充愈多賺愈多！";

    public readonly record struct EnergyOption(string Name, int Days, string Price, int PriceInNumber, string Description);

    /// <summary>
    /// Price is the text shown and PriceInNumber the gems checked and taken, so the two must agree:
    /// "5G" goes with 5.
    /// </summary>
    static readonly EnergyOption[] options =
    [
        new("人品爆發", 1, "5G", 5, Filled + Rest),
        new("一週人品爆發", 7, "10G", 10, Filled + Rest),
        new("全月人品爆發", 30, "25G", 25, Filled + Rest),
    ];

    [SceneSet] public Transform? OptionsGroup;
    [SceneSet] public ShopOption? OptionPrefab;
    [SceneSet] public Sprite? ItemSprite;
    [SceneSet] public Button? Tapper, Buy;
    [SceneSet] public List<Skeleton> skeletonAnimations = [];
    [SceneSet] public SceneObject? Fx;
    [SceneSet] public Label? Title, Description, CurrentLuck, AfterLuck, CurrentDays, AfterDays;

    int optionIndex;

    public override IEnumerator Entry()
    {
        Enter();
        Refresh();
        yield break;
    }

    public void Refresh()
    {
        refreshGold();
        ShowOffers(OptionsGroup, OptionPrefab, options, optionIndex, ItemSprite, offer => $"{offer.Days}days", chosen =>
        {
            optionIndex = chosen;
            Refresh();
        });
        Tapper.ResetOnClick(() =>
        {
            Fx?.SetActive(false);
            Fx?.SetActive(true);
            Thank();
        });
        var option = options[optionIndex];
        Title?.Text = option.Name;
        // The template's {0} takes the price and {1} the days, so the second offer reads 10G and
        // 7.
        Description?.Text = string.Format(null, option.Description, option.Price, option.Days);
        CurrentDays?.Text = $"{Me.EnvergyBoostDays}";
        AfterDays?.Text = $"{Me.EnvergyBoostDays + option.Days}";
        CurrentLuck?.Text = $"{Me.Luck}";
        AfterLuck?.Text = $"{LuckAfter}";
        Buy?.Object.GetBelow<Label>(includeInactive: true)?.Text = option.Price;
        Buy?.Interactable = Me.gems >= option.PriceInNumber;
        Buy.ResetOnClick(() => Hub.PopMessegeFillForGood($"確定以{option.Price}購買{option.Name}?", () => Purchase(option)));
    }

    void Purchase(EnergyOption option)
    {
        // Checked again, because the gems may have changed while the question was open.
        if (Me.gems < option.PriceInNumber) return;
        Hub.PopMessegeFillHoldOn();
        Me.gems -= option.PriceInNumber;
        Me.EnvergyBoostDays += option.Days;
        Me.Luck = Hub.MaxLuck;                                      // the days have raised it
        Hub.Backend.SaveUserData(BuyingSuccess);
    }

    /// <summary>
    /// Redraws before the message, so that the days, the gold and the Buy button already count the
    /// purchase.
    /// </summary>
    public void BuyingSuccess()
    {
        Refresh();
        Hub.PopMessegeFill($"購買成功！現在有{Me.Luck}點人品！", () =>
        {
            Hub.PopMessegeClear();
            KQAudio.Play2D(KQAudio.Group.gunFireElectric);
            Thank();
        });
    }

    void Thank()
    {
        foreach (var figure in skeletonAnimations)
        {
            // Both use track 0: the thanks play once, then the queued loop takes over.
            figure.Set(0, "thankYou", false);
            figure.Queue(0, "Loop", true);
        }
    }
}
