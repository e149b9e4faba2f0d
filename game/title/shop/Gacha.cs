/*
 * Sells capsules for gems and draws their prizes at weighted random. Refresh wires the buttons for
 * the chosen offer; Buy leads through Ask and its confirmation to Pull, which draws with
 * GetItemsForGachya, books prizes, gems and luck, and saves. After the save the prizes go to
 * PostGacha, and ChickGachyaPerformance runs on the shared scheduler. While ChickPerformance is
 * active, Refresh returns early, so it must be hidden, by the routine's end or by Exit, before the
 * page can be redrawn. Initialize with a PostGacha has to come before Entry.
 */
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;
using Halvemont.MobileGameBrivor.MaintitleUI;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>A capsule offer.</summary>
public readonly record struct Option(string Name, uint Price, int Times)
{
    /// <summary>
    /// Refresh strips the tabs again before it shows the text; the line breaks stay.
    /// </summary>
    const string Tabs = "\t\t\t\t";

    public string Description =>
        "伊恩軍火出品的猛禽軍械補給機器人，將其引爆以獲得道具！請放心，它們在被引爆後並不會因此死亡，而是去了更好的地方。\r\n季節單品獲得機率將額外提昇。\r\n\r\n\r\n\r\n"
        + Tabs + "\r\n雞，是我們的生命、我們的太陽、我們的晨星大地；雞，是你們的世界、你們的養分、你們的生命導師。那光滑鮮明、可人的外表，隱含的是深藏不露的謙虛大度。每每在嘆息之間、在生活中的忙碌無法窒息的時候，雞，總是能給您預想外的慰藉，是那麼的單純、卻又那麼的迷離，在以為掌握訣竅之時，他總是能給你的希望的甜頭、夾雜著少許悔恨的苦澀。\r\n"
        + Tabs;
}

/// <summary>Chickens full of prizes, for gems. Luck makes the rare ones more likely.</summary>
public class Gacha : ShopSubPage
{
    public const int SeasonedBoost = 20;
    const float ShowTime = 3.3f, AfterShow = 1, PrizeTime = 10;     // seconds
    const float Blast = 10;

    /// <summary>The chicken's last words: seconds until they end in a bang, and how loud they are beside the buttons.</summary>
    const float Fuse = .8f, Loudness = .35f;
    const string Burst = "雞爆加你們連合國", Landing = "雞叫05";

    static readonly Option[] GachyaOptions = [new("小雞扭蛋", 10, 1), new("小雞扭蛋十顆", 80, 10)];

    [SceneSet] public List<SceneObject> Hints = [];
    [SceneSet] public Transform? OptionsGroup, SeasonedGroup, PositionExplodeStartPosition;
    [SceneSet] public ShopOption? OptionPrefab;
    [SceneSet] public CellSqureItem? ItenPrefab;
    [SceneSet] public Label? Title, Description, BuyText;
    [SceneSet] public Sprite? ChickenIcon;
    [SceneSet] public Button? Buy, Tapper, SeasonedButton;
    [SceneSet] public Skeleton? Chicken, SkeletonChick;
    [SceneSet] public SceneObject? ChickPerformance;
    [SceneSet] public PhysicGachyaItem? ChickPrefab;
    [SceneSet] public AudioClip[] TapToPew = [];

    PostGacha? _postGacha;
    int optionIndex;

    public void Initialize(PostGacha postGacha) => _postGacha = postGacha;

    // Coming and going

    public override IEnumerator Entry()
    {
        Enter();
        Refresh();
        yield break;
    }

    public override void Exit()
    {
        base.Exit();
        // The base only hides the SubPage. Hiding the chicken here also lets the next Refresh
        // through, even if the routine is still running.
        ChickPerformance?.SetActive(false);
        foreach (var hint in Hints) hint.SetActive(false);
    }

    public void Refresh()
    {
        if (_postGacha == null) throw new InvalidCastException("Please call Initialize first ");
        if (ChickPerformance is { ActiveSelf: true }) return;       // what he has just paid for comes first
        refreshGold();
        var option = GachyaOptions[optionIndex];
        ShowOffers(OptionsGroup, OptionPrefab, GachyaOptions, optionIndex, ChickenIcon, offer => $"×{offer.Times}", chosen =>
        {
            optionIndex = chosen;
            Refresh();
        });
        SeasonedButton.ResetOnClick(() => Manager.Fire(Manager.PageTrigger.Seasoned));
        Title?.Text = option.Name;
        Description?.Text = option.Description.Replace("\t", "", StringComparison.Ordinal);
        ShowSeasoned(SeasonedGroup, ItenPrefab);
        var affordable = Me.gems >= option.Price;
        Buy?.Interactable = affordable;
        // The hints show only to a player who can pay and has not bought yet: Pull adds the
        // achievement that ends them.
        foreach (var hint in Hints) hint.SetActive(affordable && !Me.Achievements.Contains(KQBackend.Achievement.tutorialStore));
        BuyText?.Text = $"{option.Price}G";
        Buy.ResetOnClick(() => Ask(option));
        Tapper.ResetOnClick(() =>
        {
            if (TapToPew.Length > 0) KQAudio.SpawnAudioSource2D(true, Chance.Looks.Pick(TapToPew));
            Chicken?.Set(0, "Shop_Chick_Normal_Stamp", false);
            Chicken?.Queue(0, "Shop_Chick_Normal_Idle", true);
        });
        Chicken?.Rebuild();
        Chicken?.Set(0, "Shop_Chick_Normal_Idle", true);
    }

    // What a capsule holds

    public static float WeightOfRare(int rare)
    {
        var luck = Hub.LuckEffectRate;
        // A weight is a number of copies in the pool, not a percentage. At a luck rate of 1,
        // rarity 4 weighs 25, 5 weighs 7 and 100 weighs 2; a rarity not listed weighs 0 and is
        // never drawn.
        return rare switch { 2 => 50, 3 => 30, 4 => 15 + 10 * luck, 5 => 4 + 3 * luck, 100 => 1 + luck, _ => 0 };
    }

    public static IKQMInventory[] GetItemsForGachya(int times)
    {
        var (seasoned, pool) = (Hub.ServerSetting.SeasonedItem.Ids, new List<IKQMInventory>());
        foreach (var item in Hub.Model.inventory)
        {
            if (!item.GachyaAvailable) continue;
            var weight = WeightOfRare(item.rare) * (seasoned.Contains(item.Id) ? SeasonedBoost : 1);
            // Rounded up, so that any weight above zero gives at least one copy. A seasoned item
            // of rarity 5 at luck rate 1 gets 7 * 20 = 140 copies.
            for (var copies = (int)MathF.Ceiling(weight); copies > 0; copies--) pool.Add(item);
        }
        // Draws without putting back, but copies count singly, so one item may come up several
        // times. A pool smaller than times yields fewer prizes.
        return [.. MIVOL.Utility.GetShuffled(pool).Take(times)];
    }

    // Buying

    void Ask(Option option)
    {
        // A true answer ends the purchase here, before anything is asked or taken.
        if (DeleteItems.Instance.CheckOvercountWarning()) return;
        Hub.PopMessegeFillForGood(Me.Luck < 1 ? "目前人品不足，並沒有抽獎增幅，仍要繼續嗎？" : $"確認消費人品一點與黑市金幣{option.Price}一枚，炸開{option.Name}？", () => Pull(option));
    }

    void Pull(Option option)
    {
        if (Me.gems < option.Price) return;
        // Drawn before the luck point is taken off below. The models feed the flying prizes, while
        // picks holds the player's own pieces with their random attributes.
        var models = GetItemsForGachya(option.Times);
        var picks = new List<KQBackendDataItem>();
        foreach (var model in models)
        {
            var prize = new KQBackendDataItem(model.id);
            prize.GenerateRandomAttributes([]);
            picks.Add(prize);
            Me.Inventory.Add(prize);
        }
        Me.gems -= (int)option.Price;
        refreshGold();
        Hub.PopMessegeFillHoldOn();
        Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialStore);
        // One point for each purchase, whatever its size: ten capsules cost as much luck as one.
        // Without luck the purchase still goes through.
        if (Me.Luck > 0) Me.Luck--;
        Hub.Backend.SaveUserData(() =>
        {
            Hub.PopMessegeClear();
            // Filled before its page opens; it keeps the picks, and its Entry draws them again.
            _postGacha!.Refresh(picks);
            // Keeps a second touch from buying during the show. The next Refresh that runs through
            // wires the button again.
            Buy.ResetOnClick(delegate { });
            MivolAlarm.Coroutine(ChickGachyaPerformance(models));
        });
    }

    /// <summary>A chicken lands and bursts; the prizes fly over whatever page is open then.</summary>
    public IEnumerator ChickGachyaPerformance(IKQMInventory[] items)
    {
        ChickPerformance?.SetActive(true);
        SkeletonChick?.Clear();
        SkeletonChick?.Set(0, "Shop_Chick_Normal_Spawn", false);
        SkeletonChick?.Queue(0, "Shop_Chick_Normal_Open", false);
        KQAudio.Play2D(Landing);
        // The bang's sound starts 3.3 - 0.8 = 2.5 seconds in, and the prizes fly when the
        // remaining 0.8 have passed.
        yield return new WaitSeconds(ShowTime - Fuse);
        if (KQAudio.Play2D(Burst) is { } bang) bang.Volume *= Loudness;
        yield return new WaitSeconds(Fuse);
        // Who has left meanwhile is not called back, and nothing else is confirmed for him.
        if (Manager.State == Manager.Page.ShopGachya) Manager.Fire(Manager.PageTrigger.Positive);
        if (PositionExplodeStartPosition is { } start)
            foreach (var item in items)
            {
                // A prize that cannot be spawned is missing from the show only; Pull has already
                // put it in the inventory.
                if (MivolPoolPoolKit.spawn(ChickPrefab, start.Position, PrizeTime) is not { } prize) continue;
                // Under the same parent as the start marker, the marker's local position puts the
                // prize exactly there.
                prize.Transform.SetParent(start.Parent, keepWorldPose: false);
                prize.Transform.LocalPosition = start.LocalPosition;
                prize.Frame?.Sprite = Manager.RareFrame(item.rare);
                prize.Icon?.Sprite = item.sprite;
                prize.Throw(Chance.Looks.InSphere() * Blast);
            }
        yield return new WaitSeconds(AfterShow);
        ChickPerformance?.SetActive(false);
    }
}
