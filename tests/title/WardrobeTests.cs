/*
 * Drives the title's pages for equipment, factory, shop and heroes with the clicks, keys and pad
 * moves of a player, and checks the hub's data and the picture afterwards. Input comes from script
 * files, which Play runs to their end, or from inline scripts whose lines begin with a time in
 * seconds, at 60 ticks each. Other steps set a page's fields and raise its buttons directly, and
 * the rules near the end mostly do without input. Pages and tests meet in the hub's inventory,
 * hero slots and new-item marks, so these are prepared before a page opens or is refreshed.
 */
using Halvemont.KQ.UIController;
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Maintitle2.Shop;
using Halvemont.MobileGameBrivor.MaintitleUI;
using Tests.Engine;
using static KQMAttribute.Group;
using CellSqureItem = Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.CellSqureItem;
using ModificationSocket = Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.ModificationSocket;
using Page = Halvemont.MobileGameBrivor.Maintitle2.Manager.Page;
using Slot = KQBackendHeroSlot.Name;

namespace Tests.Title;

/// <summary>The pages for heroes and things, played with mouse, keys and pad by somebody who has hundreds of items.</summary>
public sealed class WardrobeTests : WorldTest
{
    public WardrobeTests()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Scenes.Open("Wardrobe");
    }

    static Brivor Hub => Brivor.Instance;
    static KQBackendDataUserMe Me => Hub.UserData;
    static KQBackendDataHero Hero => Hub.CurrentHero;
    static Manager Title => World.FindFirst<Manager>()!;
    /// <summary>
    /// A missing item and missing model data both come out as None, so a comparison fails with a
    /// readable value instead of an exception.
    /// </summary>
    static ItemCategory Worn(Slot slot) => Hero.Slots[slot].GetItem()?.GetModelData()?.slot ?? ItemCategory.None;

    void Play(string script)
    {
        var input = InputScript.Read(Path.Combine(AppContext.BaseDirectory, "title", script));
        Input.From(input);
        // The cast covers the sum but not the product: a script of 7.9 seconds runs for 9 whole
        // seconds, or 540 ticks. Cutting the fraction still leaves more than one second after the
        // script's end for the last input to take effect.
        Ticks((int)(input.Length + 2) * 60);
        Assert.Empty(Logged);
        // Each script has to lead back to the root page, so a click that missed and left another
        // page open is noticed here, before the test's own checks.
        Assert.Equal(Page.Root, Title.State);
    }

    [Fact]
    public void He_eats_with_the_first_hand_wears_another_jacket_and_learns_something_else()
    {
        var (jacket, talent, other) = (Hero.Slots[Slot.armor].ItemObjectId, Hero.AbilitieTiers.tier0, Hero.AbilitieTiers.tier1);
        Play("new-clothes.txt");
        Assert.Equal(ItemCategory.Food, Worn(Slot.weaponMajor));
        Assert.Equal(ItemCategory.Armor, Worn(Slot.armor));
        Assert.NotEqual(jacket, Hero.Slots[Slot.armor].ItemObjectId);
        Assert.NotEqual(talent, Hero.AbilitieTiers.tier0);
        Assert.Equal(other, Hero.AbilitieTiers.tier1);
        // What was in another place has left it.
        Assert.Equal(Hero.Slots.Count(slot => slot.ItemObjectId != null), Hero.Slots.Select(slot => slot.ItemObjectId).OfType<string>().Distinct().Count());
    }

    [Fact]
    public void Parts_are_built_in_things_taken_apart_and_one_made_better()
    {
        var (before, luck) = (Me.Inventory.Count, Me.Luck);
        Play("workshop.txt");
        var best = PageModification.ModificationItem(1, ItemCategory.Gun)[0];
        // The first entry for guns is the expected part, and what gets built in is .3 of its
        // Number. The comparison leaves room for float error.
        Assert.Contains(Me.Inventory, item => item.Attributes.Any(part => part.Group == best.AttributeGroup && MathF.Abs(part.Value - best.Number * .3f) < .001f));
        Assert.Contains(Me.Inventory, item => item.GetModelData() is { slot: ItemCategory.Armor } && item.Attributes.Any(part => part.Group == increase_health_percent && part.Value == 1));
        Assert.InRange(Me.Inventory.Count, before - 6, before - 5);  // three, two and a belt are gone; chance may have brought one
        Assert.Equal(luck - 1, Me.Luck);
    }

    /// <summary>Parts make things heavier than they were bought. A weapon leaves the place that it was in.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void What_he_carries_already_is_not_too_heavy_for_any_place(int place)
    {
        var worn = Hero.Slots[Slot.weaponMajor].GetItem()!;
        Hero.Slots[Slot.weaponMinor].ItemObjectId = null;
        // The parts go first because the next line reads the total weight before it assigns: old
        // parts would be counted in the total and then be lost with the assignment.
        worn.Attributes = [];
        // A negative reduce_weight adds weight. With a total of 30 and a capacity of 40 the part
        // is -10, which makes the weapon 10 heavier and brings the hero exactly to his limit.
        worn.Attributes = [new(reduce_weight, Hero.Slots.TotalWeight - Hero.GetWeightCapacity())];
        Assert.Equal((int)Hero.GetWeightCapacity(), Hero.Slots.TotalWeight);
        Input.From(new InputScript($"1 click Gears\n2 click Slot:{place}"));
        Ticks(4 * 60);
        Title.PageInventory.Selected = worn;
        // Selected was set from outside, so the list and its button have to be rebuilt before the
        // picture can show the answer. The weapon is weighed once, whether it stays in place 0 or
        // moves to place 1, so Confirm must appear and Heavy must not.
        Title.PageInventory.Relist();
        Ticks(1);
        Assert.Equal((true, false), (Canvas.Picture.Any(it => it.Part.Object.Name == "Confirm"), Canvas.Picture.Any(it => it.Part.Object.Name == "Heavy")));
    }

    /// <summary>The first evening's arrows lead through a place and its button.</summary>
    [Fact]
    public void Who_only_confirms_keeps_every_weapon_in_its_place()
    {
        Ticks(60);                                                  // the day's gift is new as well
        Hub.NewItemsMark.Clear();
        // Food can be worn in a weapon's place, so this one marked item is a candidate for both
        // places that the script opens.
        Hub.NewItemsMark.Add(Me.Inventory.First(item => item.GetModelData() is { slot: ItemCategory.Food } && !KQMaintitleEquipment.isEquiped(item)));
        string?[] Carried() => [.. Hero.Slots.Select(slot => slot.ItemObjectId)];
        var before = Carried();
        Input.From(new InputScript("1 click Gears\n2 click Slot:0\n3 click Heavy\n4 click Slot:1\n5 click Heavy"));
        Ticks(6 * 60);
        // The page and the selected slot prove that the clicks reached the second place. Without
        // this check, unchanged slots could also mean that the script had done nothing.
        Assert.Equal((Page.Character, Slot.weaponMinor), (Title.State, Manager.SlotSelected!.Name));
        Assert.Equal(before, Carried());
    }

    /// <summary>Following the marks had cost him the dash of his first evening, a machine gun, and what was built into his jacket.</summary>
    [Theory]
    [InlineData(Slot.subWeaponMajor, ItemId.icon_Skills_Dash_3, 0, ItemId.icon_Skills_Dash_1, 0, false)]
    [InlineData(Slot.subWeaponMajor, ItemId.icon_Skills_Dash_3, 0, ItemId.icon_Skills_Reload_3, 0, false)]
    [InlineData(Slot.subWeaponMajor, ItemId.icon_Skills_Dash_2, 0, ItemId.icon_Skills_Dash_3, 0, true)]
    [InlineData(Slot.subWeaponMajor, ItemId.icon_Skills_Dash_2, 0, ItemId.icon_Skills_Dash_3, 99, false)]
    [InlineData(Slot.weaponMinor, ItemId.weapon_HMG_RapidFire_2, 0, ItemId.weapon_Rifle_M16_2, 0, false)]
    [InlineData(Slot.weaponMinor, ItemId.weapon_SMG_MP5A5_2, 0, ItemId.weapon_SMG_BIZON_2, 0, true)]
    [InlineData(Slot.weaponMinor, ItemId.weapon_SMG_MP5A5_2, 50, ItemId.weapon_SMG_BIZON_2, 0, false)]
    [InlineData(Slot.armor, ItemId.icon_Armor_Health_Lv3_Jacket_2, 0, ItemId.icon_Armor_Health_Lv3_Jacket_3, 0, true)]
    [InlineData(Slot.armor, ItemId.icon_Armor_Health_Lv3_Jacket_2, 50, ItemId.icon_Armor_Health_Lv3_Jacket_3, 0, false)]
    public void Something_new_is_offered_unless_it_is_worse_or_too_heavy(Slot place, ItemId old, int health, ItemId found, int heavier, bool offered)
    {
        Ticks(60);                                                  // the day's gift is new as well
        KQBackendDataItem worn = new(old), gift = new(found);
        // With the other places empty, their weight cannot decide the outcome; what counts is the
        // worn thing, the gift and the hero's capacity.
        foreach (var other in Hero.Slots) other.ItemObjectId = null;
        if (health > 0) worn.Attributes = [new(increase_health_percent, health)];
        // Here too the minus makes the gift heavier: 99 turns a better dash, which the row above
        // offers, into one that he cannot carry.
        if (heavier > 0) gift.Attributes = [new(reduce_weight, -heavier)];
        Me.Inventory.Add(worn);
        // Clearing between the two additions leaves no mark on the worn thing, so that only the
        // gift can count as new.
        Hub.NewItemsMark.Clear();
        Me.Inventory.Add(gift);
        Hero.Slots[place].ItemObjectId = worn.ObjectId;
        // Weapons and skills share the first tab, as places 1 and 2 here, while armour needs the
        // second tab first. A row for another slot would fall into the last case and open place 2,
        // so it needs a case of its own.
        Input.From(new InputScript("1 click Gears\n" + place switch { Slot.weaponMinor => "2 click Slot:1", Slot.armor => "2 click Tab:1\n2.5 click Slot:0", _ => "2 click Slot:2" }));
        Ticks(4 * 60);
        // When the gift is refused, the page has to fall back on what is worn, not on nothing or
        // on some third item.
        Assert.Equal(offered ? gift : worn, Title.PageInventory.Selected);
    }

    [Fact]
    public void A_new_follower_is_offered_unless_a_better_one_is_there()
    {
        Ticks(60);
        KQBackendDataItem strong = new(ItemId.slave_PoliceBadass_gatling_5), weak = new(ItemId.slave_PoliceDidaDaZez_baton_1);
        // Followers that the player already has are removed, so the choice lies between these two.
        // The weak one arrives after the marks are cleared and is the newer, yet the strong one
        // must be selected.
        Me.Inventory.RemoveAll(item => item.GetModelData()?.slot == ItemCategory.Slave);
        Me.Inventory.Add(strong);
        Hub.NewItemsMark.Clear();
        Me.Inventory.Add(weak);
        Title.Fire(Manager.PageTrigger.SlaveResource);
        Assert.Equal(strong, Title.PageInventory.Selected);
    }

    /// <summary>It costs nothing, but his next mission would.</summary>
    [Theory]
    [InlineData(ItemId.icon_Armor_Health_Lv3_Jacket_3, 0, "安裝")]
    [InlineData(ItemId.icon_Armor_Health_Lv3_Jacket_3, 1, "超重")]
    [InlineData(ItemId.standard_assaultkit, 2, "安裝")]             // he does already, but this part weighs nothing
    public void The_factory_says_when_a_part_makes_the_hero_carry_too_much(ItemId id, int heavier, string said)
    {
        Ticks(60);
        KQBackendDataItem worn = new(id);
        foreach (var place in Hero.Slots) place.ItemObjectId = null;
        Hero.Slots[Slot.armor].ItemObjectId = worn.ObjectId;
        Me.Inventory.Add(worn);
        Title.Fire(Manager.PageTrigger.FactoryDefensive);
        Title.PageInventory.Selected = worn;
        Title.PageInventory.postiveButton();
        Ticks(2);
        // The weight is measured with both sockets already in their final form, the first empty
        // and the second at 0, so that the next line can work out the missing difference.
        worn.Attributes = [new(None, 0), new(reduce_weight, 0)];
        // This makes the thing weigh the capacity - 1 + heavier. With 0 the part's 1 just fills
        // the capacity, and installing is offered; with 1 the hero would be one over, and the
        // button says too heavy. With 2 he is one over before, but a part without weight does not
        // make it worse.
        worn.Attributes[1] = new(reduce_weight, worn.GetWeight() - (int)Hero.GetWeightCapacity() + 1 - heavier);      // the first part weighs 1
        Title.PageModification.socketIndex = 0;
        // The page was opened before the parts were replaced, so its texts are stale until this
        // call.
        Title.PageModification.Refresh();
        Assert.Contains(said, FirstSocket.InstallText!.Text);
    }

    /// <summary>
    /// Searched anew at each use, as a refresh may change which sockets are shown. Hidden sockets
    /// and other indices are passed over, and First throws if none is left.
    /// </summary>
    static ModificationSocket FirstSocket => Title.PageModification.SocketGtroup!.Object.AllBelow<ModificationSocket>().First(it => it is { index: 0, Object.Active: true });

    /// <summary>
    /// A melee part at 0 could still rise, but only in the other factory, so the text sends the
    /// player there. A damage part at 1 has a next step here. 999 lies above the last step of
    /// either, and then both have to say that the top is reached.
    /// </summary>
    [Theory]
    [InlineData(increase_melee_damage_percent, 0, "升級要去強化工廠。")]
    [InlineData(increase_melee_damage_percent, 999, "已到最高階。")]        // the other factory can't either
    [InlineData(increase_damage_percent, 1, "下一階級")]
    [InlineData(increase_damage_percent, 999, "已到最高階。")]
    public void The_factory_says_where_a_part_can_be_raised(KQMAttribute.Group part, int value, string said)
    {
        Ticks(60);
        var blade = Me.Inventory.First(item => item.GetModelData()?.slot == ItemCategory.Melee);
        blade.Attributes = [new(part, value)];
        Title.Fire(Manager.PageTrigger.Factory);
        Title.PageInventory.Selected = blade;
        Title.PageInventory.postiveButton();
        Ticks(2);
        Assert.Equal(said, FirstSocket.UpdateTitle!.Text);
    }

    /// <summary>As a bought hero whose player has found heavy armour: its button costs him coins before every mission.</summary>
    [Fact]
    public void For_an_empty_place_something_is_offered_that_he_can_carry()
    {
        Ticks(60);
        KQBackendDataItem light = new(ItemId.icon_Armor_Health_Lv3_Jacket_1), heavy = new(ItemId.icon_Armor_Health_Lv3_Jacket_3) { Attributes = [new(reduce_weight, -99)] };
        foreach (var place in Hero.Slots) place.ItemObjectId = null;
        // The jackets that he owned would compete as well. After this, the better one is too heavy
        // by its added 99 and the plain one is the sole alternative; with the marks cleared,
        // neither is preferred for being new.
        Me.Inventory.RemoveAll(item => item.GetModelData()?.slot == ItemCategory.Armor);
        Me.Inventory.Add(light);
        Me.Inventory.Add(heavy);
        Hub.NewItemsMark.Clear();
        Input.From(new InputScript("1 click Gears\n2 click Tab:1\n2.5 click Slot:0"));
        Ticks(4 * 60);
        Assert.Equal(light, Title.PageInventory.Selected);
    }

    /// <summary>What he looked at is gone, and something else stands in its place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_throws_something_away_and_confirms_keeps_every_weapon_in_its_place(bool takesApart)
    {
        Ticks(60);                                                  // the day's gift is new as well
        Hub.NewItemsMark.Clear();
        Input.From(new InputScript("0.1 click Gears\n1 click Slot:1"));
        Ticks(150);
        // ToArray takes a copy now. A lazy Select would read the slots again at the end and
        // compare them with themselves, so the test could not fail.
        var (page, before) = (Title.PageInventory, Hero.Slots.Select(slot => slot.ItemObjectId).ToArray());
        var junk = page.Selected = page.ItemsThisCategory.Last(item => !KQMaintitleEquipment.isEquiped(item));
        if (takesApart)
        {
            page.Shelf.Sell!.Clicked.Raise();
            page.ToSell.Add(junk);
            page.Shelf.SellConfirm!.Clicked.Raise();
        }
        else DeleteItems.Instance.Confirm([junk]);
        // Both ways end in the same question box, so one answer serves either case.
        Hub.CoverUi.PostiveButton!.Clicked.Raise();
        Assert.DoesNotContain(junk, Me.Inventory);
        // The button acts on the selection, which was the junk until a moment ago. Pressing it now
        // must not put whatever has followed in the list into the hero's hand.
        page.postiveButton();
        Assert.Equal(before, Hero.Slots.Select(slot => slot.ItemObjectId));
    }

    /// <summary>Who picks all that he sees also touches the weapon in his hand.</summary>
    [Fact]
    public void Taking_apart_leaves_what_is_worn_and_gives_what_it_promises()
    {
        Ticks(60);                                                  // the day's gift
        Input.From(new InputScript("0.1 click Gears\n1 click Slot:0"));
        Ticks(150);
        var (page, worn, won) = (Title.PageInventory, Hero.Slots[Slot.weaponMajor].GetItem()!, 0);
        // Five misses in a row have a chance of .05 to the fifth power, about one in three
        // million, so a failure here points to the code and not to bad luck.
        for (var tries = 0; tries < 5 && won == 0; tries++)         // each has a chance of 95 %
        {
            page.Shelf.Sell!.Clicked.Raise();
            // Seventeen is the smallest number that reaches 95 %. The category needs at least that
            // many loose items, because the count below subtracts 17 without looking.
            page.ToSell.AddRange(page.ItemsThisCategory.Where(item => !KQMaintitleEquipment.isEquiped(item)).Take(17));
            // These clicks on worn weapons must add nothing to the selection.
            foreach (var cell in page.Shelf.BagGroup!.Object.AllBelow<CellSqureItem>().Where(cell => cell.Equiped!.Active)) cell.OnPointerClick(new());
            var left = Me.Inventory.Count - 17;
            page.Shelf.SellConfirm!.Clicked.Raise();
            Hub.CoverUi.PostiveButton!.Clicked.Raise();
            // left is what would remain without a gain, so a gain of one item gives 1. If the worn
            // weapon had gone too, the sum would be one short.
            won = Me.Inventory.Count - left;
        }
        Assert.Equal((1, true), (won, Me.Inventory.Contains(worn)));
    }

    [Fact]
    public void Who_throws_something_else_away_still_sees_what_he_looked_at()
    {
        Ticks(60);                                                  // the day's gift
        Input.From(new InputScript("0.1 click Gears\n1 click Slot:1"));
        Ticks(150);
        var page = Title.PageInventory;
        // The array keeps the order from before the deletion, so both ends can still be named
        // afterwards. It needs at least two loose items, or the one thrown away would also be the
        // one looked at.
        var loose = page.ItemsThisCategory.Where(item => !KQMaintitleEquipment.isEquiped(item)).ToArray();
        page.Selected = loose[^1];
        DeleteItems.Instance.Confirm([loose[0]]);
        Hub.CoverUi.PostiveButton!.Clicked.Raise();
        Assert.DoesNotContain(loose[0], page.ItemsThisCategory);
        Assert.Equal(loose[^1], page.Selected);
    }

    /// <summary>As a beginner, who wears all that he has but one thing.</summary>
    KQBackendDataItem OpenPlace(int place)
    {
        Ticks(60);                                                  // the day's gift
        Hero.Slots[Slot.weaponMinor].ItemObjectId = null;
        Hero.Slots[Slot.subWeaponMajor].ItemObjectId = Me.Inventory.First(item => item.GetModelData()?.slot == ItemCategory.Food).ObjectId;
        // The slots are set first because this removal spares only what is worn: the weapon just
        // taken from weaponMinor goes, and the food put into subWeaponMajor stays. The rifle added
        // next is then the single loose item.
        Me.Inventory.RemoveAll(item => !KQMaintitleEquipment.isEquiped(item));
        var loose = new KQBackendDataItem(ItemId.weapon_Rifle_M16_2);
        Me.Inventory.Add(loose);
        Input.From(new InputScript($"0.1 click Gears\n1 click Slot:{place}"));
        Ticks(150);
        return loose;
    }

    [Fact]
    public void Who_looks_for_a_drink_in_vain_and_confirms_keeps_his_weapon()
    {
        OpenPlace(0);
        var (page, weapon) = (Title.PageInventory, Hero.Slots[Slot.weaponMajor].ItemObjectId);
        Input.From(new InputScript("0.1 click Tab:1"));
        Ticks(30);
        // The tab lists one thing, the food worn in another place. It is shown but was not chosen,
        // so confirming must not move it into the weapon's place.
        Assert.Equal(Hero.Slots[Slot.subWeaponMajor].ItemObjectId, Assert.Single(page.ItemsThisCategory).ObjectId);
        page.postiveButton();
        Assert.Equal(weapon, Hero.Slots[Slot.weaponMajor].ItemObjectId);
    }

    [Fact]
    public void The_page_stays_open_for_who_has_taken_his_last_loose_thing_apart()
    {
        var (loose, page) = (OpenPlace(1), Title.PageInventory);
        page.Shelf.Sell!.Clicked.Raise();
        page.ToSell.Add(loose);
        page.Shelf.SellConfirm!.Clicked.Raise();
        Hub.CoverUi.PostiveButton!.Clicked.Raise();
        // One item has a chance of just 15 % to bring something, so the test asks nothing about a
        // gain, only that the rifle is gone and the page has stayed.
        Assert.DoesNotContain(loose, Me.Inventory);
        Assert.Equal(Page.SlotDetail, Title.State);
    }

    [Fact]
    public void The_hero_behind_the_factory_shows_at_once_what_he_has_gained()
    {
        // The slot is a set of flags, hence the mask instead of a comparison. noise above 0 leaves
        // room above the starting value, without which an enhancement could not change the texts.
        var part = Hub.Model.attributes.First(known => known.group == increase_health_percent && (known.slot & ItemCategory.Armor) != 0 && known.noise > 0);
        var jackets = Enumerable.Range(0, 30).Select(_ => new KQBackendDataItem(ItemId.standard_armor) { Attributes = [new(part.group, part.value)] }).ToArray();
        Me.Inventory.AddRange(jackets);
        Hero.Slots[Slot.armor].ItemObjectId = jackets[0].ObjectId;
        Ticks(2);
        Title.Fire(Manager.PageTrigger.Gears);
        Ticks(2);
        string[] Stats() => [.. Title.PageHeroSlots.AttributeGroup!.Object.AllBelow<KQMaintitleCell>().Select(cell => cell.Text!.Text)];
        var (before, factory) = (Stats(), Modification.Instance!);
        (factory.Target, factory.Materials) = (jackets[0], [.. jackets[1..]]);
        // LuckCheck has to come first, as it pays for the attempt and Satisified then accepts its
        // result. The worn jacket is the target, so the page must show new numbers without being
        // opened again, and the slot must still lead to a jacket.
        factory.LuckCheck();
        factory.Satisified();
        Assert.NotEqual(before, Stats());
        Assert.Equal(ItemCategory.Armor, Worn(Slot.armor));
    }

    [Fact]
    public void Who_only_looks_into_the_workshop_has_built_nothing_in()
    {
        Input.From(new InputScript("1 click Factory\n2 click Tab:1\n2.5 click Item:9\n3 click Heavy\n4 tap Escape\n5 click Tab:1\n5.5 click Item:9"));
        Ticks(6 * 60);
        // The script opens the same item twice with an Escape between. A part that was only looked
        // at would show up on the second visit, as a changed count or as a label for something
        // built in.
        Assert.Equal(2, Title.PageInventory.Selected!.Attributes.Count);      // both places are empty
        Assert.DoesNotContain(Canvas.Picture, it => it.Part is Label label && label.Text.StartsWith("改裝："));
    }

    [Fact]
    public void Ten_capsules_and_a_week_of_luck()
    {
        var (items, gems, days) = (Me.Inventory.Count, Me.gems, Me.EnvergyBoostDays);
        Play("shopping.txt");
        // Items, gems and days are compared with their earlier values, but luck with the fixed
        // number 6. A change to the starting luck or to what the script buys has to be followed
        // here.
        Assert.Equal((items + 10, gems - 90, days + 7, 6), (Me.Inventory.Count, Me.gems, Me.EnvergyBoostDays, Me.Luck));
    }

    /// <summary>Every question that takes something away begins at no.</summary>
    [Theory]
    [InlineData("1 click Shop\n2 click Buy")]
    [InlineData("1 click Shop\n2 click Luck tab\n2.5 click Buy")]
    [InlineData("1 click Difficulty\n2 click Item:1\n2.5 click Apply")]
    public void Who_hammers_on_a_key_pays_and_loses_nothing(string way)
    {
        (int, int, int, int) Owned() => (Me.gems, Me.Inventory.Count, Me.Difficulty, Me.EnvergyBoostDays);
        Ticks(60);                                                  // the day's gift
        var before = Owned();
        var asked = 0;
        // Eight presses follow, from 3.5 to 7 seconds in steps of half a second, after the way has
        // led to the question. The loop below runs for 8 seconds and so covers the last of them.
        Input.From(new InputScript(way + string.Concat(Enumerable.Range(0, 8).Select(i => $"\n{3.5 + i * .5} tap Return"))));
        for (var tick = 0; tick < 8 * 60; tick++)
        {
            Ticks(1);
            if (Hub.BoxText != "") asked++;
        }
        // A question must have been open for more than a second in total. Otherwise the test would
        // also pass when the way never led to one and nothing could be lost.
        Assert.True(asked > 60);
        Assert.Equal(before, Owned());
    }

    /// <summary>The ring had begun with another and turned to him.</summary>
    [Fact]
    public void Whom_he_plays_stands_on_the_page_of_heroes_as_it_opens()
    {
        Ticks(2);
        Me.HeroMain = KQMHero.Name.Vodi;
        Title.Fire(Manager.PageTrigger.HeroSelection);
        // Each tick is checked from the first on, since a ring that starts with another hero and
        // turns would be right at the end and wrong only on the way.
        for (var tick = 0; tick < 20; tick++)
        {
            Ticks(1);
            Assert.Equal("Vodi", Title.PageHeroSelection.HerosGroup!.GetBelow<Skeleton>()?.Object.Name);
        }
    }

    /// <summary>Where the map shows commissions, which he would lose, a sign leads him to his first mission.</summary>
    [Fact]
    public void Sixty_gems_bring_another_hero_who_is_played_at_once()
    {
        var gems = Me.gems;
        // The stored map state is set before the script runs, so that the title finds the
        // commissions when it comes to the map.
        Settings.Set(Manager.WorldMap.WorldStateKey, (int)WorldState.Routine);
        Play("another-hero.txt");
        Assert.True(Title.PageWorldMap.SwitchMap!.New!.Active);
        Assert.Equal((gems - Manager.HeroSelection.UnlockPrice, KQMHero.Name.Vodi), (Me.gems, Me.HeroMain));
        Assert.Equal(ItemCategory.Food, Worn(Slot.weaponMinor));
    }

    [Fact]
    public void Voices_softer_another_name_another_language()
    {
        Play("settings.txt");
        Assert.InRange(Hub.VoiceVolume.Value, .4f, .6f);
        Assert.EndsWith("夜貓隊", Me.Username);
        Assert.Equal(Brivor.Language.English, Hub.language);
    }

    [Fact]
    public void A_pad_alone_borrows_a_friend_and_changes_a_weapon()
    {
        Play("by-pad.txt");
        // Single throws unless exactly one teammate was borrowed, so a second one would fail the
        // test as well.
        Assert.Equal("櫻桃帽", Hub.TeammatesButMe.Single().Name);
        Assert.Equal(ItemCategory.Grenade, Worn(Slot.weaponMajor));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whoever_is_looked_at_stands_on_the_stand(int hero)
    {
        Input.From(new InputScript($"0.5 click Mate:0\n1 click Item:{hero}"));
        Ticks(180);
        // Item numbers and the values of KQMHero.Name run in the same order, which is why the
        // index can be cast below. Just the figures directly under Ring count, and there must be
        // one.
        var seen = Canvas.Picture.Where(shown => shown.Part is Skeleton && shown.Part.Transform.Parent!.Object.Name == "Ring").ToArray();
        Assert.Equal($"{(KQMHero.Name)hero}", Assert.Single(seen).Part.Object.Name);
        // Equal scales across and upwards, to two decimals, mean that he faces the viewer. A
        // figure still turning would be narrower, say .5 against 1.
        Assert.Equal(seen[0].Place.M22, seen[0].Place.M11, 2);        // in his full width
    }

    void Press()
    {
        // A fresh script for each press starts its time at zero. The tap comes at about the sixth
        // of the 20 ticks, which leaves the rest for the page to answer.
        Input.From(new InputScript("0.1 tap Space"));
        Ticks(20);
    }

    [Fact]
    public void After_a_talk_the_next_press_only_shows_where_the_keys_stand()
    {
        var factory = Modification.Instance!;
        factory.Enter();
        factory.Instruct();
        Input.From(new InputScript("0.1 flick 1 0 2"));
        Ticks(30);
        Assert.Null(Focus.On);                                      // nothing behind the talk can be chosen
        // The limit of 60 presses keeps a talk that does not end from hanging the test; the check
        // of Talking below then fails. The press that closes the talk must not set the focus too,
        // hence the null afterwards.
        for (var i = 0; i < 60 && factory.Talking!.Object.Active; i++) Press();
        Assert.Null(Focus.On);
        // This press may only place the focus on TapMod. If it also pressed that button, the talk
        // or another page could open.
        Press();
        Assert.Equal((factory.TapMod, false), (Focus.On, factory.Talking!.Object.Active));
        factory.Root!.SetActive(false);

        // Without this mark the lesson counts as not yet given, so the next call shows it. The
        // same rule is then checked on the map's lesson: closing it sets no focus, and one more
        // press does so without leaving the root page.
        Me.Achievements.Remove(KQBackend.Achievement.TutorialMissionRud);
        Title.TutorialRudEntry("map", KQBackend.Achievement.TutorialMissionRud);
        for (var i = 0; i < 60 && Title.PageTutorialRud.Root!.Active; i++) Press();
        Assert.Null(Focus.On);
        Press();
        Assert.NotNull(Focus.On);
        Assert.Equal(Page.Root, Title.State);
    }

    // Rules

    [Theory]
    [InlineData(1, 15)]
    [InlineData(4, 30)]
    [InlineData(17, 95)]
    [InlineData(40, 95)]
    public void The_more_is_taken_apart_the_better_the_chance(int count, int percent)
    {
        // The rows fit 10 plus 5 for each item: one gives 15, four give 30, seventeen give 95.
        // Forty would give 210, but the chance stops at 95. Rounding is needed because .95 as a
        // float may come out just below 95.
        var hope = Manager.Inventory.Estimate([.. Enumerable.Repeat(new KQBackendDataItem(ItemId.weapon_Rifle_M16_3), count)]);
        Assert.Equal((3, percent), (hope.MaxRare, (int)MathF.Round(hope.BestChance * 100)));
    }

    [Fact]
    public void Nobody_leaves_or_pulls_with_more_than_700_items()
    {
        while (Me.Inventory.Count < DeleteItems.InventoryLimited) Me.Inventory.Add(new(ItemId.standard_food));
        // The limit itself is still allowed; the warning begins with the next item, at 701.
        Assert.False(DeleteItems.Instance.CheckOvercountWarning());
        Me.Inventory.Add(new(ItemId.standard_food));
        Assert.True(DeleteItems.Instance.CheckOvercountWarning());
        Ticks(1);
        Hub.CoverUi.PostiveButton!.Clicked.Raise();
        var picker = Inventory.Instance!;
        Assert.DoesNotContain(picker.ItemsThisCategory, KQMaintitleEquipment.isEquiped);
        // 701 less 3 is 698, the limit - 2 expected below. Worn things are not on offer, so the
        // three are loose.
        picker.Selection.AddRange(picker.ItemsThisCategory.Take(3));
        picker.postiveButton();
        Hub.CoverUi.PostiveButton!.Clicked.Raise();
        Assert.Equal(DeleteItems.InventoryLimited - 2, Me.Inventory.Count);
        Assert.All(Hub.NewItemsMark, item => Assert.Contains(item, Me.Inventory));      // no sign leads to what is gone
    }

    [Fact]
    public void Enhancing_never_leaves_the_range_of_a_part_and_changes_neither_side()
    {
        var factory = (Enhancement)Modification.Instance!;
        var part = Hub.Model.attributes.First(known => (known.slot & ItemCategory.Belt) != 0 && known.noise > 0);
        KQBackendDataItem Belt(float value) => new(ItemId.standard_belt) { Attributes = [new KQBackendDataItem.Attribute(part.group, value), new KQBackendDataItem.Attribute(None, 0)] };
        // With 400 materials the value is pushed against its upper end, which is value + noise
        // exactly. A missing cap would show as a larger number. The empty second socket must
        // vanish from the result.
        var (target, materials) = (Belt(part.value), Enumerable.Range(0, 400).Select(_ => Belt(part.value)).ToArray());
        var result = factory.Craft(target, materials)!;
        Assert.Equal(part.value + part.noise, result.Attributes.Single(rolled => rolled.Group == part.group).Value);
        Assert.DoesNotContain(result.Attributes, rolled => rolled.Group == None);
        // Craft returns a new item and leaves the target at its old value. Without materials the
        // result keeps that value as well, neither raised nor rolled lower.
        Assert.Equal((part.value, part.value), (target.Attributes[0].Value, factory.Craft(target, [])!.Attributes.Single(rolled => rolled.Group == part.group).Value));
    }

    /// <summary>Who chose it to be melted down, left, and put it on or built something else into it has changed his mind.</summary>
    [Theory]
    [InlineData("worn")]
    [InlineData("other part")]
    [InlineData("too good")]
    public void Enhancing_melts_nothing_that_could_not_be_chosen_any_more(string meanwhile)
    {
        var factory = Modification.Instance!;
        var part = Hub.Model.attributes.First(known => (known.slot & ItemCategory.Belt) != 0 && known.noise > 0);
        var belts = Enumerable.Range(0, 3).Select(_ => new KQBackendDataItem(ItemId.standard_belt) { Attributes = [new(part.group, part.value)] }).ToArray();
        Me.Inventory.AddRange(belts);
        factory.Enter();
        (factory.Target, factory.Materials) = (belts[0], [belts[1], belts[2]]);
        factory.Root!.SetActive(false);
        // The change happens while the factory is closed, so Enter has to test the chosen
        // materials again. The middle belt becomes worn, loses the matching part, or already
        // stands at value + noise; each time it must survive, while the last belt is still melted.
        if (meanwhile == "worn") Hero.Slots[Slot.belt].ItemObjectId = belts[1].ObjectId;
        else belts[1].Attributes = [meanwhile == "too good" ? new(part.group, part.value + part.noise) : new(None, 0)];
        factory.Enter();
        factory.LuckCheck();
        factory.Satisified();
        Assert.Equal((true, false), (Me.Inventory.Contains(belts[1]), Me.Inventory.Contains(belts[2])));
    }

    /// <summary>The other factory may have put the same part into both sockets, or another one in place of what the thing came with.</summary>
    [Fact]
    public void Enhancing_keeps_what_is_in_each_socket_and_adds_nothing()
    {
        KQBackendDataItem Belt(params KQBackendDataItem.Attribute[] built) => new(ItemId.icon_Armor_Speed_Lv3_Belt_2) { Attributes = [.. built] };
        var came = new KQBackendDataItem(ItemId.icon_Armor_Speed_Lv3_Belt_2).Attributes.Select(it => it.Group).ToArray();
        Assert.NotEmpty(came);
        // The belt comes with parts of its own, none of them damage. If crafting brought those
        // back or filled sockets from them, the comparison of groups below would show it.
        Assert.DoesNotContain(increase_damage_percent, came);
        var twice = Belt(new(increase_damage_percent, .5f), new(increase_damage_percent, 5));
        var result = Modification.Instance!.Craft(twice, [Belt(new KQBackendDataItem.Attribute(increase_damage_percent, 1))])!;
        Assert.Equal([increase_damage_percent, increase_damage_percent], result.Attributes.Select(it => it.Group));
        // The sockets held .5 and 5, so anything below 5.5 would mean that one of them was lost or
        // overwritten by the other.
        Assert.True(result.value(increase_damage_percent) >= 5.5f);
    }

    /// <summary>What the other factory builds in is stronger than anything rolled, and some of it is never rolled.</summary>
    [Theory]
    [InlineData(ItemId.weapon_Rifle_M16_2, increase_damage_percent, 50)]
    [InlineData(ItemId.weapon_Rifle_M16_2, increase_speed_aiming_percent, 100)]
    public void Enhancing_takes_nothing_from_a_part(ItemId id, KQMAttribute.Group group, float value)
    {
        KQBackendDataItem Rifle(float built) => new(id) { Attributes = [new KQBackendDataItem.Attribute(group, built)] };
        var factory = Modification.Instance!;
        // The built value is already above what a roll could reach, or its group is not rolled at
        // all. The result must keep it and not be drawn down to the range of rolls.
        Assert.Equal(value, factory.Craft(Rifle(value), [Rifle(1)])!.value(group));
        factory.Target = Rifle(value);                              // and nobody is asked to pay for nothing
        Assert.False(new Modification.ChooseMaterial { Modification = factory }.Filter(Rifle(1)));
    }

    [Fact]
    public void Nobody_pays_luck_for_an_enhancement_without_materials()
    {
        var factory = Modification.Instance!;
        var part = Hub.Model.attributes.First(known => (known.slot & ItemCategory.Belt) != 0 && known.noise > 0);
        for (var i = 0; i < 2; i++) Me.Inventory.Add(new(ItemId.standard_belt) { Attributes = [new(part.group, part.value)] });
        // Reading from the end relies on the two belts having just been appended: the last but one
        // is the target, the last the material.
        factory.Target = Me.Inventory[^2];
        factory.Refresh();
        Assert.False(factory.TapConfirm!.Interactable);
        factory.Materials.Add(Me.Inventory[^1]);
        // The button follows the materials only through Refresh, so it is called after each
        // change.
        factory.Refresh();
        Assert.True(factory.TapConfirm.Interactable);
    }

    /// <summary>The same rolls as with luck to spare, also when he tries again for a gem; without any luck they are worth less.</summary>
    [Fact]
    public void The_last_point_of_luck_counts_for_the_enhancement_that_it_has_paid()
    {
        var factory = Modification.Instance!;
        var part = Hub.Model.attributes.First(known => (known.slot & ItemCategory.Belt) != 0 && known.noise > 0);
        var belts = Enumerable.Range(0, 4).Select(_ => new KQBackendDataItem(ItemId.standard_belt) { Attributes = [new(part.group, part.value)] }).ToArray();
        Me.Inventory.AddRange(belts);
        float Gained(int luck)
        {
            (Me.Luck, Hub.LuckAtStake, factory.Target, factory.Materials) = (luck, false, belts[0], [.. belts[1..]]);
            // Paying takes the last point, so with 1 the luck is spent before the first roll. The
            // rolls must still count as lucky. With 0 nothing is paid, and this case gives the
            // poorer rolls to compare with.
            if (luck > 0) factory.LuckCheck();
            var gained = 0f;
            // One payment covers the 200 tries, each from the same untouched belts. The sum evens
            // out chance enough for the ratios below: about 1 between one and two points of luck,
            // and at most .8 for none.
            for (var tries = 0; tries < 200; tries++)
            {
                factory.Craft();
                gained += factory.CraftedResult!.value(part.group) - part.value;
            }
            return gained;
        }
        Assert.Equal(1, Gained(1) / Gained(2), .1f);
        Assert.InRange(Gained(0) / Gained(1), 0, .8f);
    }

    [Theory]
    [InlineData(increase_damage_percent, false)]
    [InlineData(increase_extra_damage, true)]
    public void What_the_factory_cannot_make_again_is_not_torn_out_by_a_slip(KQMAttribute.Group group, bool asks)
    {
        Ticks(2);
        var gun = new KQBackendDataItem(KQModel.ItemId.weapon_HMG_M2_1) { Attributes = [new(group, 2)] };
        Me.Inventory.Add(gun);
        (Title.PageInventory.Selected, Title.PageModification.socketIndex) = (gun, 0);
        Title.PageModification.Enter();
        Title.PageModification.SocketGtroup!.Object.GetBelow<Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.ModificationSocket>()!.Reset!.Clicked.Raise();
        // For a part that can be made again, the click empties the socket at once and no box
        // opens. For the other, the part has to stay until the question is answered; after that
        // both cases end alike.
        Assert.Equal((asks, asks ? group : None), (Hub.BoxText != "", gun.Attributes[0].Group));
        if (asks) Hub.CoverUi.PostiveButton!.Clicked.Raise();
        Assert.Equal(("", None), (Hub.BoxText, gun.Attributes[0].Group));
    }

    [Fact]
    public void What_was_sold_meanwhile_is_no_longer_made_better()
    {
        var factory = Modification.Instance!;
        factory.Target = Me.Inventory.First(item => item.Attributes.Count > 0);
        factory.Craft();
        Me.Inventory.Remove(factory.Target);
        // A result was crafted before the target left the inventory. Enter has to let go of the
        // target, so that Satisified neither adds the waiting result nor removes anything.
        factory.Enter();
        var count = Me.Inventory.Count;
        factory.Satisified();
        Assert.Equal((null, count), (factory.Target, Me.Inventory.Count));
    }

    [Fact]
    public void Luck_brings_rare_things_into_the_capsules()
    {
        Me.Luck = Hub.LuckBeforeBattle = 0;
        // Without luck these are the bare weights: rare 1 cannot be drawn, and the others add up
        // to 100, so they can be read as percent.
        Assert.Equal([0, 50, 30, 15, 4, 1], new[] { 1, 2, 3, 4, 5, 100 }.Select(Gacha.WeightOfRare));
        (Me.Luck, Me.EnvergyBoostDays, Me.Difficulty) = (1, 0, 1);  // 125 %
        // One point of luck lifts rare 4 from 15 to 27.5 and rare 5 from 4 to 7.75. The weights
        // are worked out from the hub's state at each call, so the values must be set before.
        Assert.Equal([27.5f, 7.75f], new[] { 4, 5 }.Select(Gacha.WeightOfRare));
        Assert.All(Gacha.GetItemsForGachya(50), item => Assert.True(item is { GachyaAvailable: true, rare: > 1 }));
    }

    [Fact]
    public void What_the_shop_praises_today_is_twenty_times_as_likely()
    {
        const ItemId praised = ItemId.weapon_SMG_MP5A5_3;
        static int Lots() => Gacha.GetItemsForGachya(int.MaxValue).Count(item => item.Id == praised);
        // This has to be counted before the id is added. An item stands in the list once for each
        // of its lots, so counting repeats gives its weight: 30 on a usual day, and 20 times 30,
        // or 600, when it is praised.
        var usual = Lots();
        Hub.ServerSetting.SeasonedItem.Ids.Add(praised);
        Assert.Equal((30, 600), (usual, Lots()));
    }
}
