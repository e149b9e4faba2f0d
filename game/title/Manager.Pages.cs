/*
 * Holds the pages of the title and the state machine that decides which of them is open.
 * PreparePages gives each page its manager, initializes it, links the pages that need one another
 * and then builds the machine; after that, buttons and other code only call Fire with a trigger.
 * Several states share one page object: PageInventory serves five of them, so what differs is set
 * by the entry actions, mostly through ListItems. Update and Exit don't go through the machine but
 * reach all pages at once.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>The pages, and which trigger leads from where to where.</summary>
public partial class Manager : IChecked
{
    /// <summary>
    /// Numbers follow on from the last one given: ShopPostGacha is 13, so ShopGachyaSeasoned is 14.
    /// A name put in the middle moves those behind it.
    /// </summary>
    public enum Page
    {
        Root, HeroSelection, Character, SlotDetail, TalentSelection, MissionDetail, TeammateSelection, ModificationFactory,
        Shop, ShopGachya, ShopEnergy, ShopPostGacha = 13, ShopGachyaSeasoned, VictoryResult = 16, CostumeSelection,
        SlaveResource, FactoryDetail, SlaveResourceDetail, DifficultyTier, FactoryDefensive, FactoryDefensiveDetail,
        VictoryEquipment,
    }

    /// <summary>
    /// A trigger and a page of the same name have different numbers: HeroSelection is 8 here and 1
    /// in Page, so never cast one to the other.
    /// </summary>
    public enum PageTrigger
    {
        Negative, Positive, Factory, ShopInEntrance, WorldMapPickZone, Gears, Talent, PickMission, HeroSelection,
        VictoryResult, TeammateSelection, CostumeSelection, SlaveResource, DifficultyTier, FactoryDefensive, ShopGachya,
        ShopEnergy = 17, Seasoned = 20,
    }

    /// <summary>
    /// Page fields have to be public and filled: GetPages finds them by reflection, and a page it
    /// misses gets no Manager, no Initialize and no Update.
    /// </summary>
    [SceneSet] public WorldMap PageWorldMap = new();
    [SceneSet] public Character PageHeroSlots = new();
    [SceneSet] public HeroSelection PageHeroSelection = new();
    [SceneSet] public PageStageDetail pageStageDetail = new();
    [SceneSet] public Inventory PageInventory = new();
    [SceneSet] public TalentSelection PageTalentSelection = new();
    [SceneSet] public Shop.Gacha PageShop = new();
    [SceneSet] public VictoryResult2_1 PageVictoryResult = new();
    [SceneSet] public TeammateSelection PageTeammateSelection = new();
    [SceneSet] public Modification PageModification = new();
    [SceneSet] public DifficultyTier2_1 PageDifficultyTier = new();
    [SceneSet] public Shop.Energy PageShopEnergy = new();
    [SceneSet] public Shop.PostGacha PageShopPostGacha = new();
    [SceneSet] public Shop.GachyaSeasoned PageGachyaSeasoned = new();
    [SceneSet] public TutorialRud PageTutorialRud = new();

    /// <summary>Buttons that lead on, and buttons that lead back, wherever they stand.</summary>
    [SceneSet] public List<Button> Positives = [], Negatives = [];

    /// <summary>The title band that most pages share.</summary>
    [SceneSet] public Label? SkeletonTitlte;
    [SceneSet] public SceneObject? SkeletonPageRoot;

    /// <summary>
    /// Filled at the first use of GetPages and kept, so a page object put into a field later would
    /// not be noticed.
    /// </summary>
    StateData[]? _states;
    /// <summary>
    /// Null until PreparePages has run; till then Fire does nothing and State says Root.
    /// </summary>
    MIVOL.StateMachine<Page, PageTrigger>? _facilityStateMachine;

    /// <summary>All fields above that hold a page.</summary>
    public StateData[] GetPages => _states ??= [.. typeof(Manager).GetFields().Select(it => it.GetValue(this)).OfType<StateData>()];

    /// <summary>
    /// A page is reported only if all its SceneSet fields are null; a single filled one is enough
    /// to pass.
    /// </summary>
    public IEnumerable<string> Faults() =>
        from page in GetPages
        where page.GetType().GetFields().Where(it => it.IsDefined(typeof(SceneSetAttribute), true)).All(it => it.GetValue(page) == null)
        select $"nobody has built the page {page.GetType().Name}: content/templates/title/TitlePages.cs has no line for it";

    /// <summary>The page that is open.</summary>
    public Page State => _facilityStateMachine?.State ?? Page.Root;

    /// <summary>What the present page has no use for changes nothing.</summary>
    public void Fire(PageTrigger trigger) => _facilityStateMachine?.Fire(trigger);
    public void dismissClicked() => Fire(PageTrigger.Negative);
    public void printDotGraph() => Log.Info(_facilityStateMachine?.ToDotGraph() ?? "");

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Closed pages are updated as well, so a page's Update must not take for granted that it
        // is the one on screen.
        foreach (var page in GetPages) page.Update();
    }

    public override void BeforeDestroy()
    {
        base.BeforeDestroy();
        foreach (var page in GetPages)
            if (page.Manager != null) page.Exit();
    }

    void PreparePages()
    {
        // Two loops, so that every page knows its manager before the first Initialize runs and may
        // reach for another page.
        foreach (var page in GetPages) page.Manager = this;
        foreach (var page in GetPages) page.Initialize();
        PageHeroSlots.TalentSelection = PageTalentSelection;
        PageInventory.PageSlots = PageHeroSlots;
        PageDifficultyTier.WorldMap = PageWorldMap;
        PageShop.Initialize(PageShopPostGacha);
        _facilityStateMachine = Machine();

        PageShop.TabButton.ResetOnClick(() => Fire(PageTrigger.ShopGachya));
        PageShopEnergy.TabButton.ResetOnClick(() => Fire(PageTrigger.ShopEnergy));
        PageShopEnergy.TabButton?.Object.SetActive(true);
        // Add keeps what is already bound to these buttons, unlike the tabs above. Running this
        // twice would therefore fire each trigger twice for one click.
        foreach (var button in Positives) button.Clicked.Add(() => Fire(PageTrigger.Positive));
        foreach (var button in Negatives) button.Clicked.Add(dismissClicked);
    }

    MIVOL.StateMachine<Page, PageTrigger> Machine()
    {
        var machine = new MIVOL.StateMachine<Page, PageTrigger>(Page.Root);

        machine.Configure(Page.Root, PageWorldMap)
            .OnEntry(() =>
            {
                // Also covers pages without an exit rule of their own at the end of this method,
                // such as HeroSelection and TeammateSelection.
                Hub.Keep();
                PageVictoryResult.VictoryResult?.Tell();
            })
            .Permit(PageTrigger.ShopInEntrance, Page.ShopGachya)
            .Permit(PageTrigger.ShopEnergy, Page.ShopEnergy)
            .Permit(PageTrigger.PickMission, Page.MissionDetail)
            .Permit(PageTrigger.VictoryResult, Page.VictoryResult)
            .Ignore(PageTrigger.Negative);
        // AccountChanged counts on Negative leading from here to Root, where it then enters the
        // map anew.
        machine.Configure(Page.MissionDetail, pageStageDetail)
            .SubstateOf(Page.Root)
            .Permit(PageTrigger.Negative, Page.Root);

        FromMap(PageTrigger.DifficultyTier, Page.DifficultyTier, PageDifficultyTier);
        FromMap(PageTrigger.HeroSelection, Page.HeroSelection, PageHeroSelection)
            .Permit(PageTrigger.Positive, Page.Root);
        FromMap(PageTrigger.TeammateSelection, Page.TeammateSelection, PageTeammateSelection)
            .Permit(PageTrigger.Positive, Page.Root);
        FromMap(PageTrigger.SlaveResource, Page.SlaveResource, PageInventory)
            .OnEntry(() =>
            {
                // Set before ListItems, because that enters the page.
                PageInventory.PostiveCallback = HireFollower;
                ListItems("B.F.F", ItemCategory.Slave);
            })
            .Permit(PageTrigger.Positive, Page.Root);

        // Negative has no rule here, so a button that leads back leaves the result open; only
        // Positive goes on to the map.
        machine.Configure(Page.VictoryResult, PageVictoryResult)
            .Permit(PageTrigger.Positive, Page.Root)
            .Permit(PageTrigger.Gears, Page.VictoryEquipment);
        machine.Configure(Page.VictoryEquipment, PageHeroSlots)
            .Permit(PageTrigger.Negative, Page.VictoryResult)
            .Permit(PageTrigger.Positive, Page.SlotDetail)
            .Permit(PageTrigger.Talent, Page.TalentSelection)
            .Permit(PageTrigger.CostumeSelection, Page.CostumeSelection);

        FromMap(PageTrigger.Gears, Page.Character, PageHeroSlots)
            .Permit(PageTrigger.Positive, Page.SlotDetail)
            .Permit(PageTrigger.Talent, Page.TalentSelection)
            .Permit(PageTrigger.CostumeSelection, Page.CostumeSelection);
        machine.Configure(Page.TalentSelection, PageTalentSelection)
            .Permit(PageTrigger.Negative, Page.Character);
        machine.Configure(Page.CostumeSelection, PageInventory)
            .Permit(PageTrigger.Negative, Page.Character)
            .Permit(PageTrigger.Positive, Page.Character);
        // No category is given, so the list keeps the one PageInventory already has.
        machine.Configure(Page.SlotDetail, PageInventory)
            .OnEntry(() => ListItems("裝備"))
            .Permit(PageTrigger.Negative, Page.Character)
            .Permit(PageTrigger.Positive, Page.Character);

        FromMap(PageTrigger.FactoryDefensive, Page.FactoryDefensive, PageInventory)
            .OnEntry(() => ListItems("防具改裝工廠", ItemCategory.Body))
            .Permit(PageTrigger.Positive, Page.FactoryDefensiveDetail);
        machine.Configure(Page.FactoryDefensiveDetail, PageModification)
            .Permit(PageTrigger.Negative, Page.FactoryDefensive);
        // Both factories open PageModification, but each through a detail state of its own, so
        // that Negative finds the way back to the right list.
        FromMap(PageTrigger.Factory, Page.ModificationFactory, PageInventory)
            .OnEntry(() => ListItems("連禽技術研發中心", ItemCategory.Action))
            .Permit(PageTrigger.Positive, Page.FactoryDetail);
        machine.Configure(Page.FactoryDetail, PageModification)
            .Permit(PageTrigger.Negative, Page.ModificationFactory);

        machine.Configure(Page.SlaveResourceDetail, PageModification)
            .Permit(PageTrigger.Negative, Page.SlaveResource);

        // No page belongs to this state and no rule leads to it. It holds what its four substates
        // share: none of them has a rule for Negative, so the way back to the map is this one.
        // Seasoned offers can be reached only from within the shop.
        machine.Configure(Page.Shop)
            .OnExit(PageShop.Close)
            .Permit(PageTrigger.Negative, Page.Root)
            .Permit(PageTrigger.ShopGachya, Page.ShopGachya)
            .Permit(PageTrigger.ShopEnergy, Page.ShopEnergy)
            .Permit(PageTrigger.Seasoned, Page.ShopGachyaSeasoned)
            .Ignore(PageTrigger.ShopInEntrance);
        machine.Configure(Page.ShopGachya, PageShop)
            .SubstateOf(Page.Shop)
            .Permit(PageTrigger.Positive, Page.ShopPostGacha);
        machine.Configure(Page.ShopPostGacha, PageShopPostGacha)
            .SubstateOf(Page.Shop)
            .Permit(PageTrigger.Positive, Page.ShopGachya);
        machine.Configure(Page.ShopEnergy, PageShopEnergy).SubstateOf(Page.Shop);
        machine.Configure(Page.ShopGachyaSeasoned, PageGachyaSeasoned).SubstateOf(Page.Shop);

        // Whoever closes the window before he is back on the map finds himself dressed as he was.
        foreach (var page in (ReadOnlySpan<Page>)[Page.SlotDetail, Page.CostumeSelection, Page.TalentSelection, Page.FactoryDetail, Page.FactoryDefensiveDetail])
            machine.Configure(page).OnExit(Hub.Keep);
        return machine;

        // A button of the map opens it, and the way back leads there again.
        Engine.StateMachine<Page, PageTrigger>.StateRules FromMap(PageTrigger way, Page page, StateData what)
        {
            // Configure can be called again for the same page, and the rules add up. With Gears
            // and Character this gives Root to Character by Gears, and Character to Root by
            // Negative; the caller chains the rest onto the returned rules.
            machine.Configure(Page.Root).Permit(way, page);
            return machine.Configure(page, what).Permit(PageTrigger.Negative, Page.Root);
        }
    }

    /// <summary>
    /// Title and category must be in place before Enter. Without a category the previous one stays,
    /// whichever state set it.
    /// </summary>
    void ListItems(string title, ItemCategory? category = null)
    {
        PageInventory.CostomeTitle = title;
        if (category is { } only) PageInventory.Category = only;
        PageInventory.Enter();
    }

    /// <summary>The chosen follower becomes the only companion. Whoever takes the empty place sends his follower home, but no friend.</summary>
    void HireFollower()
    {
        // Runs as the PostiveCallback that entering SlaveResource hands to PageInventory; no
        // selection stands for the empty place.
        if (PageInventory.Selected is { } follower) Hub.TakeAlong(new() { Type = KQMaintitleSocial.Tab.Slaves, Slave = follower });
        else Hub.SendFollowerHome();
        PageWorldMap.RefreshTeam();
    }
}
