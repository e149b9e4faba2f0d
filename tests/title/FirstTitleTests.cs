/*
 * Plays through the screens of the first title: equipment, talents, store, missions, heroes, team
 * and accounts. The constructor opens the scene; Go then changes screens by their buttons, Play
 * sends timed mouse and key input, and The finds a screen's component even while it is hidden.
 * Much of the state lives in Hub and Me and is read when a screen opens, so most tests prepare it
 * before they call Go. Cells and answers of the service need some ticks before they can be used.
 */
using Halvemont.KQ.UIController;
using KQMaintitle;
using Achievement = KQBackend.Achievement;
using Slot = KQBackendHeroSlot.Name;

namespace Tests.Title;

/// <summary>The first title's screens, as somebody plays them who still finds the way there.</summary>
public sealed class FirstTitleTests : TitleTest
{
    /// <summary>
    /// Screens that are not open are inactive, so the search has to include them.
    /// </summary>
    static T The<T>() where T : Component => World.FindFirst<T>(includeInactive: true)!;

    /// <summary>
    /// The test framework makes a new instance for each test, so each one starts on a freshly
    /// opened title.
    /// </summary>
    public FirstTitleTests()
    {
        Scenes.Open("FirstTitle");
        Ticks(5);
    }

    /// <summary>
    /// Raises the click of the button directly, without a pointer, so nothing that lies on top can
    /// stop it; Play is for tests where that matters.
    /// </summary>
    static void Go(string screen, int ticks = 60)
    {
        SceneObject.Find("Open " + screen)!.Get<Button>()!.Clicked.Raise();
        Ticks(ticks);
    }

    /// <summary>
    /// The times in the script are seconds from now and have to lie within the given length, at 60
    /// ticks a second. Anything logged up to then fails the test.
    /// </summary>
    void Play(string script, float seconds)
    {
        Input.From(new InputScript(script, "test"));
        Ticks((int)(seconds * 60));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Every_screen_opens_and_leads_back()
    {
        // The entrance comes last, because the checks below expect it to be open and the group of
        // missions to be forgotten.
        foreach (var screen in "任務 合約 狀態 裝備 特工 天賦 隊伍 社交 商店 賭場 設定 改裝 帳號 結果 入口".Split(' ')) Go(screen, 30);
        Assert.Empty(Logged);
        Assert.True(The<KQMaintitleEntrance>().Object.Active);
        Assert.Null(Hub.stageGroup);
    }

    [Fact]
    public void Contracts_and_the_groups_of_missions_have_their_doors()
    {
        Play("0.2 click Contracts", 1);
        // Contracts and missions share one screen, told apart by a static flag. The second half of
        // the test checks that the flag is turned back.
        Assert.Equal((true, true), (KQMaintitleMission.isContracts, The<KQMaintitleStageGroupContracts>().Object.Active));
        // No mission is found behind this choice, so the list shows its notice in place of a
        // description.
        The<KQMaintitleStageGroupContracts>().choose();
        Assert.Equal((true, false), (The<KQMaintitleStages>()._nothing!.Active, The<KQMaintitleStages>()._about!.Active));
        Go("入口");
        Play("0.2 click Missions\n1.2 click Groups", 2);
        Assert.Equal((false, true), (KQMaintitleMission.isContracts, The<KQMaintitleStageGroupCampaign>().Object.Active));
    }

    // What he wears

    [Fact]
    public void An_item_is_dragged_into_a_slot_and_worn_there_alone()
    {
        Go("裝備");
        var (bag, hero) = (The<KQMaintitleEquipment>(), Hub.CurrentHero);
        var gun = hero.Slots[Slot.weaponMajor].ItemObjectId;
        // Brings the gun to the middle of the list, where the drag below takes hold.
        bag.updateScrollTo(Me.Inventory.FindByObjectId(gun)!);
        Ticks(60);
        Play("0.1 drag 340 570 1600 650 0.4", 1);                   // from the middle of the list onto the second slot
        // The gun was worn in the first slot when it was dropped on the second. It has to leave
        // the first, as one item can't be worn twice.
        Assert.Equal((null, gun), (hero.Slots[Slot.weaponMajor].ItemObjectId, hero.Slots[Slot.weaponMinor].ItemObjectId));
        Assert.False(bag.displayDragging!.Object.Active);
        // Dropping it on no slot takes it off.
        Play("0.1 drag 1600 650 1600 184 0.4", 1);                  // and out of it again
        Assert.Null(hero.Slots[Slot.weaponMinor].ItemObjectId);
    }

    [Fact]
    public void What_was_just_put_on_can_be_taken_off()
    {
        Hub.CurrentHero.Slots[Slot.weaponMajor].ItemObjectId = null;
        Go("裝備");
        var (bag, slots) = (The<KQMaintitleEquipment>(), The<KQMaintitleSlots>());
        bag.data = Hub.BattleResult.loots[0];
        // Equipping takes two steps: this call prepares it, and the tap on a slot's cell puts the
        // chosen item there.
        slots.equipTheSelectedItem();
        slots._group!.Children[0].Object.Get<KQMaintitleSlotCell>()!.OnPointerClick(new());
        // The buttons have to follow at once, without the item being chosen again.
        Assert.Equal((false, true), (bag._equip!.Object.Active, bag._disarm!.Object.Active));
        bag._disarm.Clicked.Raise();
        Assert.Equal((true, false), (bag._equip.Object.Active, bag._disarm.Object.Active));
    }

    [Fact]
    public void A_gun_fits_no_foot_neither_dropped_nor_placed()
    {
        Go("裝備");
        var slots = The<KQMaintitleSlots>();
        // Only the slots for armor are shown, so the first cell is sure to be one where a gun
        // doesn't belong.
        slots.slotsShow("Armor");
        slots.refresh();
        Ticks(5);
        var gun = Me.Inventory.First(item => item.GetModelData()?.slot == ItemCategory.Gun);
        var before = Hub.CurrentHero.Slots[Slot.armor].ItemObjectId;
        The<KQMaintitleEquipment>().data = gun;
        slots.equipTheSelectedItem();
        slots._group!.Children[0].Object.Get<KQMaintitleSlotCell>()!.OnPointerClick(new());
        // The armor worn before is neither replaced nor taken off.
        Assert.Equal(before, Hub.CurrentHero.Slots[Slot.armor].ItemObjectId);
    }

    [Fact]
    public void Better_costs_more_with_each_level_and_nothing_without_cash()
    {
        Go("裝備");
        var bag = The<KQMaintitleEquipment>();
        var item = Me.Inventory.First(item => item.GetModelData() is { slot: ItemCategory.Gun });
        (item.Level, Me.money) = (0, 100);
        bag.data = item;
        bag.upgrade();
        // The first step costs the whole 100, so the second finds an empty purse and must change
        // nothing.
        bag.upgrade();
        Assert.Equal((1u, 0u), (item.Level, Me.money));
        // At level 0 the step cost 100; at level 1 five times the price of the item comes on top.
        // An item worth 20 would need 20 * 5 + 100 = 200.
        Assert.Equal(item.GetModelData()!.price * 5 + 100, bag.priceUpgrade);
        var count = Me.Inventory.Count;
        bag.sell();
        // After the sale the page has to let go of the sold item.
        Assert.Equal((count - 1, false), (Me.Inventory.Count, bag.item == item));
    }

    [Fact]
    public void What_was_marked_is_sold_once_and_nothing_else()
    {
        Go("裝備");
        var (grid, bag) = (The<KQMaintitleInventoryPopGrid>(), The<KQMaintitleEquipment>());
        grid.Object.SetActive(true);
        Ticks(60);
        // From here on a tap marks a cell for sale.
        grid.quickSell();
        var cells = grid._group!.Children.Select(cell => cell.Object.Get<KQMaintitleInventoryCellPopFinding>()!).ToArray();
        KQBackendDataItem first = cells[0].item.data!, second = cells[1].item.data!;
        foreach (var cell in cells[..2]) cell.OnPointerClick(new());
        // A worn item is tapped as well, and sellAll has to leave it out.
        cells.First(cell => KQMaintitleEquipment.isEquiped(cell.item.data!)).OnPointerClick(new());         // it looks like a spare one
        // Sold by another way while it is still marked. It must not be paid for a second time, so
        // only the price of the second item is added below.
        KQMaintitleEquipment.sell(first);
        var (cash, count) = (Me.money, Me.Inventory.Count);
        grid.sellAll();
        Assert.Equal((cash + second.GetModelData()!.price, count - 1), (Me.money, Me.Inventory.Count));
        grid.sellAll();                                             // the marks are gone with the cells
        Assert.Equal(count - 1, Me.Inventory.Count);
    }

    [Fact]
    public void Nothing_is_offered_that_was_sold()
    {
        Go("裝備");
        var (grid, bag) = (The<KQMaintitleInventoryPopGrid>(), The<KQMaintitleEquipment>());
        // Nothing is worn, so nothing is kept from being sold and the inventory can be emptied
        // completely below.
        Hub.CurrentHero.Slots.Clear();
        grid.Object.SetActive(true);
        Ticks(60);
        grid.quickSell();
        grid._group!.Children[0].Object.Get<KQMaintitleInventoryCellPopFinding>()!.OnPointerClick(new());
        grid.sellAll();
        // The page may have shown the very item that was sold; it has to move on to one that is
        // still owned.
        Assert.Contains(bag.item, Me.Inventory);
        while (bag.item != null) bag.sell();
        // With the last item gone nothing is chosen, and the button for putting on disappears.
        Assert.False(bag._equip!.Object.Active);
    }

    [Fact]
    public void What_was_just_won_is_sold_only_after_a_question()
    {
        // The spoils are shown one after another, so this screen gets five seconds.
        Go("結果", 300);
        var cell = The<KQMaintitleManager>()._pageResult!._grid!.Children[0].Object.Get<KQBattleUILootsCell>()!;
        cell.OnPointerClick(new());
        var sell = cell.shortCutGroup!.AllBelow<Button>().Single(button => button.Object.Name == "Sell");
        sell.Clicked.Raise();
        Dismiss();
        // Dismissing the question keeps the item; only the confirmation after the second press
        // sells it.
        Assert.Contains(cell.data, Me.Inventory);
        sell.Clicked.Raise();
        Confirm();
        Assert.DoesNotContain(cell.data, Me.Inventory);
    }

    [Fact]
    public void Costumes_are_found_and_put_on()
    {
        // Added before the screen opens, since the button for costumes is usable only if he owns
        // one.
        Me.Inventory.Add(new(ItemId.costumePepperMilitary));
        Go("狀態");
        var status = The<KQMaintitleStatus>();
        Assert.True(status._costume.button!.Interactable);
        status._costume.button.Clicked.Raise();
        Ticks(30);
        // The button leads to the equipment, with slots chosen so that the grid offers the
        // costume.
        Assert.Contains(KQMaintitleInventoryPopGrid.items(The<KQMaintitleEquipment>().slots), item => item.IdData == nameof(ItemId.costumePepperMilitary));
    }

    /// <summary>
    /// Both rows put an attribute on the gun that the screen must treat with care: one stronger
    /// than what can be made here, and one that can't be made at all.
    /// </summary>
    [Theory]
    [InlineData(KQMAttribute.Group.increase_damage_percent, 50)]    // the other factory has made it
    [InlineData(KQMAttribute.Group.increase_extra_damage, 2)]       // nobody makes it
    public void A_part_is_not_made_weaker_and_what_cannot_be_made_again_is_not_torn_out_by_a_slip(KQMAttribute.Group group, float value)
    {
        var gun = Hub.CurrentHero.Slots[Slot.weaponMajor].GetItem()!;
        gun.Attributes[0] = new(group, value);
        Go("改裝");
        var commands = The<PageModification>().Commands!;
        void Press(int row) => commands.Children[row].Object.Get<KQMaintitleCell>()!.OnPointerClick(new());
        // The command in the first row may improve the part but never lower it: the value stays at
        // 50 or 2, or rises.
        Press(0);
        Assert.True(gun.Attributes[0].Value >= value);
        // Set anew, because the first command may have changed it.
        gun.Attributes[0] = new(group, value);
        Press(1);
        // The second command only asks at first; the attribute is gone after the confirmation.
        Assert.Equal(group, gun.Attributes[0].Group);
        Confirm();
        Assert.NotEqual(group, gun.Attributes[0].Group);
    }

    // Talents

    [Theory]
    [InlineData(KQMHero.Name.Rizade), InlineData(KQMHero.Name.Vizoro), InlineData(KQMHero.Name.Vodi), InlineData(KQMHero.Name.Videro)]
    public void Talents_are_shown_with_the_face_of_whose_they_are(KQMHero.Name hero)
    {
        Me.HeroMain = hero;
        Go("天賦");
        // Compares the picture itself and not its name, so the screen has to load it from the same
        // path.
        Assert.Same(Resources.Load<Sprite>($"Portraits/{hero}"), The<KQMaintittleSkill>()._hero!.Sprite);
    }

    [Fact]
    public void A_talent_is_forgotten_for_cash_and_another_learned()
    {
        var hero = Hub.CurrentHero;
        (hero.Level, Me.money) = (12, 199);
        Go("天賦");
        var screen = The<KQMaintittleSkill>();
        // Level 12 has opened the talents of level 10 but not those of level 15, which the end of
        // the test needs.
        var tier = hero.GetModelData()!.abilities.Where(talent => talent.levelUnlock == 10).ToArray();
        screen.showDetail(tier[0]);
        // Forgetting costs 100: the 199 become 99, which is too little for a second time.
        if (screen._groupReset!.ActiveSelf) screen.resetTier();
        Assert.Equal((99u, KQMAbility.Ids.None), (Me.money, hero.AbilitieTiers.tier1));
        screen.apply();
        // The way to forget is shown for a learned talent, but its button can't be pressed with
        // only 99.
        Assert.Equal((tier[0].id, true, false), (hero.AbilitieTiers.tier1, screen._groupReset.ActiveSelf, screen._buttonRest!.Interactable));
        // Called past the locked button, it still has to refuse.
        screen.resetTier();
        Assert.Equal((99u, tier[0].id), (Me.money, hero.AbilitieTiers.tier1));
        screen.showDetail(hero.GetModelData()!.abilities.First(talent => talent.levelUnlock == 15));
        Assert.True(screen._groupDiactive!.ActiveSelf);
    }

    // For gems

    [Theory]
    [InlineData(99, 50, 49)]
    [InlineData(99, 0, 99)]
    [InlineData(99, 150, 0)]                                        // a present costs nothing, and brings no gems either
    public void An_offer_costs_what_its_discount_leaves(int price, float discount, int pays)
    {
        Go("商店");
        var store = The<KQMaintitleStore>();
        // The price less the discount, rounded down: 99 at 50 percent is 49.5 and costs 49. At 150
        // percent it would be negative, and 0 is taken.
        var offer = new KQBackendDataStoreItem(StoreGoodsType.item, discount, new(ItemId.standard_food), KQMBuff.Ids.None, Minion.none, price, default);
        (store.data, Me.gems) = (offer, price - 1);
        // With 98 gems, one less than the price before the discount, the purse stays untouched in
        // all three rows.
        store.buyTheSelectedItem();
        Assert.Equal(price - 1, Me.gems);
        Me.gems = 200;
        store.buyTheSelectedItem();
        // The offer is gone after one purchase, so a second press neither pays nor adds the item
        // again.
        store.buyTheSelectedItem();
        Assert.Equal((200 - pays, 1), (Me.gems, Me.Inventory.Count(item => item.ObjectId == offer.item!.ObjectId)));
    }

    [Fact]
    public void A_gem_brings_a_surprise_and_nobody_waits_for_ever()
    {
        Go("賭場");
        var (gems, count) = (Me.gems, Me.Inventory.Count);
        The<KQMaintitleCasino>().gamble();
        // No question may stay open: a waiting box that nobody closes would block the title.
        Assert.Equal((gems - 1, count + 1, ""), (Me.gems, Me.Inventory.Count, Asked));
        Go("社交");
        The<KQMaintitleSocial>().userFind();
        Assert.Equal("", Asked);
    }

    // Missions

    [Fact]
    public void The_missions_begin_where_the_hero_has_come_to()
    {
        // Without a history the choice falls on the first mission of the first group.
        Hub.CurrentHero.Histories.Clear();
        Go("任務");
        Assert.Equal(("Finding Ziroruz", Stage.story0001), (Hub.stageGroup!.id, Hub.StageId));
        // Deliberately out of order: the group follows the furthest mission, not the last entry.
        // Within Story 2 the choice is 0011, which he hasn't played, although 0012 is done.
        foreach (var played in (ReadOnlySpan<Stage>)[Stage.story0003, Stage.story_2_0012, Stage.story0010]) Hub.CurrentHero.Histories.Add(new() { Stage = played });
        // The choice is made when the screen opens, so he leaves and comes back.
        Go("入口");
        Go("任務");
        Assert.Equal(("Story 2", Stage.story_2_0011), (Hub.stageGroup!.id, Hub.StageId));
        var list = The<KQMaintitleStages>();
        list.updateScrollTo(3);
        Ticks(60);
        Assert.Equal((3, Stage.story_2_0014), (list.pickIndexLast, Hub.StageId));
        Play("0.1 drag 400 500 400 640 0.5", 3);                    // a finger moves it on, and it settles on a mission
        // The list rolls on after the finger is lifted, so a range is given; what counts is that
        // it rests on a mission and that this one is chosen.
        Assert.InRange(list.pickIndexLast, 4, 6);
        Assert.Equal(list.data!.Id, Hub.StageId);
        // The group has ten missions, so index 0 is the top and 9 the bottom. Index 5 lies at 5/9
        // from the top, while VerticalPosition counts from the bottom.
        Assert.Equal(list.pickIndexLast / 9f, 1 - list._scrollRect!.VerticalPosition, .01f);
    }

    [Fact]
    public void A_victory_is_shown_once_and_leads_to_the_next_mission()
    {
        Hub.Mission.Stage = nameof(Stage.story0002);
        // Tells the title that he comes from a victory. Showing the result uses the flag up, so
        // the second call below opens no page.
        KQPlayerAsset.VictoryReturn = true;
        var title = The<KQMaintitleManager>();
        title.BackFromBattleView();
        Assert.True(title._pageResult!.group!.Active);
        Ticks(180);
        Assert.Equal(Stage.story0003, Hub.StageId);
        title._pageResult.group.SetActive(false);
        Hub.Mission.Stage = nameof(Stage.story0002);
        title.BackFromBattleView();
        Assert.False(title._pageResult.group.ActiveSelf);
        Hub.StageId = Stage.story0003;
        title.nextStage();
        // The step to the next mission was already made and must not be made twice.
        Assert.Equal(Stage.story0003, Hub.StageId);
    }

    [Fact]
    public void The_chosen_hero_fights_in_what_he_wears_and_comes_home_to_what_he_won()
    {
        Me.HeroMain = KQMHero.Name.Vizoro;
        // One of the things he has won, to see that the title's choice of weapon reaches the
        // battle's scene.
        var gun = Hub.BattleResult.loots[0];
        Hub.CurrentHero.Slots[Slot.weaponMajor].ItemObjectId = gun.ObjectId;
        Go("任務");
        The<KQMaintitleStages>().onClick();
        Ticks(300);
        Assert.Equal((KQMHero.Name.Vizoro, gun.ObjectId), (Me.HeroMain, Hub.CurrentHero.Slots[Slot.weaponMajor].ItemObjectId));

        // Taken before the victory, since the result has to start from these values and end at
        // those he owns afterwards.
        var (cash, gems) = ((int)Me.money, Me.gems);
        Hub.BattleManager!.victory();
        // Looks once a second, for a minute at most, until the title is back.
        for (var i = 0; i < 60 && Scenes.Active != Hub.MaintitleSceneName; i++) Ticks(60);
        Ticks(120);
        Assert.True(The<KQMaintitleManager>()._pageResult!.group!.Active);
        var won = Hub.BattleResult;
        Assert.Equal((cash, (int)Me.money, gems, Me.gems, 3), (won.money.from, won.money.to, won.gems.from, won.gems.to, won.stars.to));
        // Each piece of loot is owned exactly once, so it is neither lost nor handed out twice on
        // the way home.
        Assert.All(Hub.BattleResult.loots, loot => Assert.Single(Me.Inventory, owned => owned.ObjectId == loot.ObjectId));
    }

    [Fact]
    public void Who_has_never_chosen_goes_into_the_first_mission()
    {
        // Without this mark he counts as somebody who never chose. The mission left over from
        // before has to give way to the first one.
        Me.Achievements.Remove(Achievement.selectYourHero);
        (Me.Luck, Hub.Mission.Stage) = (5, nameof(Stage.story0009));
        Go("特工");
        var heroes = The<KQMaintitleHeroSelect>();
        heroes.updateScrollTo(2);
        Ticks(60);
        heroes.choose();
        // The choice starts the mission at once and pays for it: 5 points of luck become 4.
        Assert.Equal((heroes.data!.Name, Stage.story0001, 4), (Me.HeroMain, Hub.StageId, Me.Luck));
        Assert.Contains(Achievement.selectYourHero, Me.Achievements);
    }

    [Fact]
    public void The_purse_knows_what_a_new_day_brings()
    {
        (Me.EnvergyBoostDays, Me.gems) = (1, 5);
        Now = Now.AddDays(1);
        Ticks(5);
        // The day of boost adds one gem to the 5, and the bar at the top has to show it without
        // the screen being opened again.
        Assert.Equal((6, "6"), (Me.gems, The<KQMaintitleTopbar>().gem!.Text));
    }

    // People

    [Fact]
    public void A_new_name_stands_everywhere_at_once()
    {
        var title = The<KQMaintitleManager>();
        title._usernameToChange!.Text = "Anna";
        title.onlineConfirm();
        // The page and the bar at the top each have their own label, and both have to change.
        Assert.Equal(("Anna", "Anna"), (title._username!.Text, title._topBar!.username!.Text));
    }

    /// <summary>The service takes a moment for each answer.</summary>
    static void Until(Func<bool> done)
    {
        // Ticks until the condition holds, for a minute of game time at most; if it fails, the
        // message of the sign-up page tells why.
        for (var i = 0; i < 60 * 60 && !done(); i++) Ticks(1);
        Assert.True(done(), The<KQMaintitleSignup>().messageFail);
    }

    /// <summary>With the service that players have.</summary>
    [Fact]
    public void Who_names_himself_and_dresses_finds_both_again_with_his_password()
    {
        var folder = Directory.CreateTempSubdirectory("brivor-").FullName;
        try
        {
            Begin();
            var (door, heroes) = (The<KQMaintitleSignup>(), The<KQMaintitleHeroSelect>());
            // A player without a profile is first shown the choice of a hero.
            Until(() => heroes.Object.Active);
            Me.Achievements.Add(Achievement.selectYourHero);
            Me.PlayTimeInMinutes = 1;                               // or the first mission would begin at once
            var gun = new KQBackendDataItem(ItemId.weapon_Rifle_M16_3);
            Me.Inventory.Add(gun);
            Me.gems = 7;
            Go("設定");
            // Opens the page for a name and password, fills in its three fields from top to bottom
            // and presses the button below. A click has to come before each text, because typing
            // goes to the field that has the focus.
            Play("""
                0.1 click Password
                0.8 click 960 725
                1   type Anna
                1.2 click 960 609
                1.4 type abc123
                1.6 click 960 493
                1.8 type abc123
                2   click 960 314
                """, 3);
            Until(() => Me.Username == "Anna");
            // Put on after the name was given, so the login has to bring back changes made later
            // too.
            Hub.CurrentHero.Slots[Slot.weaponMajor].ItemObjectId = gun.ObjectId;
            Go("入口");
            // Logs out and then replaces the profile with an empty one, so what is found after the
            // login can only have come from the service.
            door.logout();
            (Hub.UserData, door.username!.Text, door.password!.Text) = (new(), "Anna", "abc123");
            door.login();
            Until(() => heroes.Object.Active);
            Assert.Equal((gun.ObjectId, 7), (Hub.CurrentHero.Slots[Slot.weaponMajor].ItemObjectId, Me.gems));
            // Writes to the folder before the next Begin starts a new world, which reads it again.
            Settings.Flush();
            Begin();
            Until(() => Me.Achievements.Count > 0);
            The<KQMaintitleEntrance>().Object.SetActive(false);     // as when the service fails half-way, and he tries again
            The<KQMaintitleEntrance>().Object.SetActive(true);
            Until(() => The<KQMaintitleTopbar>().username!.Text == "Anna");
            door = The<KQMaintitleSignup>();
            // The rest repeats the restart with a second account that has never chosen a hero; its
            // name has to be found again all the same.
            door.logout();
            (door.username!.Text, door.password!.Text) = ("Ben", "xyz789");
            door.signup();
            Until(() => Me.Username == "Ben");
            Ticks(60);
            Settings.Flush();
            Begin();                                                // before he has chosen a hero
            Until(() => The<KQMaintitleTopbar>().username!.Text == "Ben");
        }
        finally
        {
            Settings.Open(null);
            Directory.Delete(folder, recursive: true);
        }

        // Starts the game as if anew on the same folder. DevelopMode has to be switched off before
        // the scene opens, so that it meets the service that players have.
        void Begin()
        {
            World.Start();
            Settings.Open(folder);
            Hub.DevelopMode = false;
            Scenes.Open("FirstTitle");
        }
    }

    [Fact]
    public void Who_has_no_account_is_asked_before_he_logs_out()
    {
        Me.onlineUnlocked = false;
        Go("設定");
        // Logging out brings up a question, and Return must not accept it; otherwise the page for
        // signing up would be open.
        Play("0.1 click Log out\n0.8 tap Return", 1.5f);
        Assert.False(The<KQMaintitleSignup>().Object.Active);
    }

    [Fact]
    public void Who_signs_up_chooses_his_hero_and_comes_to_the_entrance()
    {
        Go("設定");
        // A follower from the time before the sign-up, who must not go over to the new account.
        Hub.TeammatesButMe[0] = new() { Type = KQMaintitleSocial.Tab.Slaves, Slave = new(ItemId.slave_PoliceDidaDaZez_baton_1) };
        Go("帳號");
        var heroes = The<KQMaintitleHeroSelect>();
        // Up to five tries of four seconds each, which makes a chance failure of the service
        // harmless.
        for (var tries = 0; tries < 5 && !heroes.Object.Active; tries++)
        {
            The<KQMaintitleSignup>().signup();                      // the development service fails now and then
            Ticks(240);
        }
        Assert.True(heroes.Object.Active);
        Assert.All(Hub.TeammatesButMe, mate => Assert.Null(mate.Slave));       // somebody else's
        heroes.choose();
        Ticks(5);
        // Choosing closes this screen and opens the entrance.
        Assert.Equal((false, true), (heroes.Object.Active, The<KQMaintitleEntrance>().Object.Active));
    }

    [Fact]
    public void A_follower_takes_the_place_that_was_tapped()
    {
        Me.Inventory.Add(new(ItemId.slave_PoliceDidaDaZez_baton_1));
        Go("隊伍");
        var (team, table) = (The<KQMaintitleTeam>(), The<KQMaintitleTeammateTable>());
        // The tap on the second place decides where the follower chosen later will stand.
        team._group!.Children[1].Object.Get<KQMaintitleCellTeammateSlot>()!.OnPointerClick(new());
        Ticks(5);
        table.cateSlave();
        Ticks(5);
        table._group!.Children[0].Object.Get<KQMaintitleCellTeammate>()!.OnPointerClick(new());
        Ticks(5);
        // The first place is free too but stays empty: the tapped place counts, not the first free
        // one.
        Assert.Equal((KQMaintitleSocial.Tab.None, KQMaintitleSocial.Tab.Slaves), (Hub.TeammatesButMe[0].Type, Hub.TeammatesButMe[1].Type));
        Assert.Equal(Hub.TeammatesButMe[1].Name, team._group.Children[1].Object.Get<KQMaintitleCellTeammateSlot>()!._name!.Text);
        Assert.False(table.Object.Active);
    }

    /// <summary>Only who wants players from the network has to have a name.</summary>
    [Fact]
    public void Who_has_no_name_still_picks_whom_he_knows()
    {
        Me.onlineUnlocked = false;
        Go("隊伍");
        var table = The<KQMaintitleTeammateTable>();
        table.Object.SetActive(true);
        table.catePlayer();
        Ticks(5);
        // Without an account the tab for players falls back to those he knows, and an invitation
        // to sign up is shown beside them.
        Assert.Equal((KQMaintitleSocial.Tab.BotUser, Me.Relationships.Count, true), (table._category, table.cellsCount, table._showSignup!.Active));
        table.cateSlave();
        Assert.False(table._showSignup.Active);
    }

    [Fact]
    public void A_hint_stays_until_it_was_read()
    {
        Me.Achievements.Remove(Achievement.tutorialStore);
        Go("商店");
        var hint = The<KQMaintitleStore>()._tutorial;
        Assert.True(hint._tutorial!.ActiveSelf);
        // The cover is what he reads; while it is open, check must leave the hint alone.
        hint._cover!.Object.SetActive(true);
        hint.check(Achievement.tutorialStore);                      // while it is read nothing changes
        hint._cover.confirm();
        // Confirmed twice, yet the mark may be noted only once, as the count below shows.
        hint._cover.confirm();
        Go("入口");
        Go("商店");
        Assert.Equal((false, 1), (hint._tutorial.ActiveSelf, Me.Achievements.Count(mark => mark == Achievement.tutorialStore)));
    }
}
