/*
 * Feeds scripted keys, clicks and pad buttons to a running battle and checks what the hero makes
 * of them: attacks that are held on, presses that wait until his hands are free, and things that
 * are used up and recharge. The times in an InputScript count from Input.From, so the place of
 * that call among the Seconds decides what a press meets. Carry fills a slot by its index, and
 * index 2 answers to L and to the button Slot 3. Handlers are attached before the press they have
 * to count.
 */
namespace Tests.Battle.Manager;

/// <summary>What a press does, also one that comes a moment too early, and the things that the hero has brought along.</summary>
public sealed class HandsTests : WholeBattle
{
    [Theory]
    [InlineData("press Slot 1", true)]
    [InlineData("press Slot 1\n1 tap J", false)]
    [InlineData("down M", true)]
    [InlineData("down J", true)]
    public void Who_holds_on_fights_on_after_a_story_and_after_a_tapped_key(string hand, bool story)
    {
        Seconds(3);
        Input.From(new InputScript($"0 click 5 5\n.5 {hand}"));
        Seconds(.9f);
        Assert.True(Hero.AttackAllowed);
        if (story)
        {
            Battle.StoryMode();
            Seconds(1);
            Assert.False(Hero.AttackAllowed);
            // Nothing is pressed anew after this, so an attack that is allowed at the end comes
            // from the hand that still holds.
            Battle.ControlMode();
        }
        else
        {
            var breaks = 0;
            // The tap on J falls at 1 s and the counting runs from .9 to 1.2 s, so a change of
            // state that the tap caused would show.
            Hero.onStateChanged += (_, _) => breaks++;
            Seconds(.3f);
            Assert.Equal(0, breaks);
        }
        Seconds(1.5f);
        Assert.True(Hero.AttackAllowed);
    }

    /// <summary>On a pad the button that turns the pages also uses a thing.</summary>
    [Fact]
    public void Who_turns_one_page_too_many_keeps_his_drink()
    {
        Carry(1, nameof(ItemId.icon_Potion_HpGoodIceTea_4));
        Battle.StoryMode();
        Seconds(1);
        Battle.ControlMode();
        // The first tap comes .3 s after control is given back and must cost nothing, the second
        // at 2 s must drink. The count is read at 1.5 s and 2.5 s, on either side of it.
        Input.From(new InputScript(".3 tap Joystick0\n2 tap Joystick0"));
        Seconds(1.5f);
        Assert.Equal(1, Hero.slotItems[1]!.count);
        Seconds(1);
        Assert.Equal(0, Hero.slotItems[1]!.count);
    }

    /// <summary>He reels for 0.6 s.</summary>
    [Theory]
    [InlineData("tap L", ItemId.icon_Skills_Dash_3)]
    [InlineData("tap Joystick3", ItemId.icon_Potion_HpGoodIceTea_4)]
    [InlineData("click Slot 3", ItemId.icon_Food_Meron_3)]
    public void What_is_pressed_a_moment_before_his_hands_are_free_is_done_then_and_nothing_else(string press, ItemId thing)
    {
        Carry(2, thing.ToString());
        Seconds(3);
        Input.From(new InputScript($"0 click 5 5\n.8 {press}"));
        Seconds(.4f);
        var (uses, attacks) = (0, 0);
        Hero.slotItems[2]!.onConsume += _ => uses++;
        Hero.onStateChanged += (_, state) => attacks += state is KQShellHero.KQShellStateGun or KQShellHero.KQStateMeleeHero ? 1 : 0;
        // He reels from .4 s to 1 s of the script, so the press at .8 s comes .2 s too early. One
        // use and no attack mean that it was kept, done once and not taken for a blow.
        Hero.toControlState(new(KQMControl.Type.repel, 0, 1), default);
        Seconds(2);
        Assert.Equal((1, 0), (uses, attacks));
    }

    /// <summary>The best shoes are ready after half a second, he himself a moment later: he had struck instead.</summary>
    [Fact]
    public void Who_dashes_again_a_moment_too_early_dashes_then()
    {
        Carry(2, nameof(ItemId.icon_Skills_Dash_4));
        Seconds(3);
        var (dashes, attacks) = (0, 0);
        Hero.onDashCommand += _ => dashes++;
        Hero.onStateChanged += (_, state) => attacks += state is KQShellHero.KQShellStateGun or KQShellHero.KQStateMeleeHero ? 1 : 0;
        // The second tap comes .6 s after the first: the shoes are ready by then, he isn't. It has
        // to wait for him instead of being dropped or turned into an attack.
        Input.From(new InputScript(".5 tap L\n1.1 tap L"));
        Seconds(3);
        Assert.Equal((2, 0), (dashes, attacks));
    }

    /// <summary>It would be left after the first bite.</summary>
    [Fact]
    public void Who_presses_for_his_meal_and_then_goes_another_way_keeps_it()
    {
        Carry(2, nameof(ItemId.icon_Food_Meron_3));
        Seconds(3);
        // The reeling lasts until .6 s. The meal is asked for at .4 s and the walk begins at .45
        // s, so the waiting press has to be forgotten before his hands are free.
        Input.From(new InputScript(".4 tap L\n.45 down Up"));
        Hero.toControlState(new(KQMControl.Type.repel, 0, 1), default);
        Seconds(2);
        Assert.Equal(1, Hero.slotItems[2]!.count);
    }

    /// <summary>The last one alone had been remembered, and none while a grenade was in his hand.</summary>
    [Theory]
    [InlineData(true, ItemId.icon_Potion_HpGoodIceTea_4, ItemId.icon_Skills_Dash_3)]
    [InlineData(true, ItemId.icon_Weapon_PepperEX_NormalMelee_3, ItemId.icon_Skills_Dash_3)]
    [InlineData(false, ItemId.icon_Grenade_GrenadeBasic_3, ItemId.icon_Grenade_C4_3)]
    [InlineData(false, ItemId.icon_Grenade_GrenadeBasic_3, ItemId.icon_Food_Meron_3)]
    public void Of_two_presses_before_his_hands_are_free_each_is_done(bool reels, ItemId first, ItemId second)
    {
        var things = Hero.slotItems;
        (things[1], things[2]) = (Hero.bSlot(first.ToString()), Hero.bSlot(second.ToString()));
        Battle.onShelled(Hero);
        Seconds(3);
        var used = new List<int>();
        for (var place = 1; place <= 2; place++)
        {
            // A copy for each round: both handlers would otherwise share the loop's variable and
            // add 3, its value after the loop.
            var at = place;
            things[place]!.onConsume += _ => used.Add(at);
        }
        Input.From(new InputScript(".4 tap K\n.5 tap L"));
        // With the reeling both presses wait until .6 s. Without it the first thing itself keeps
        // his hands busy as the second press comes .1 s later. Either way the order of the presses
        // has to hold.
        if (reels) Hero.toControlState(new(KQMControl.Type.repel, 0, 1), default);
        Seconds(2);
        Assert.Equal([1, 2], used);
    }

    [Theory]
    [InlineData("tap L")]
    [InlineData("click Slot 3")]
    public void A_charge_flies_to_the_enemy_behind_him(string press)
    {
        Carry(2, nameof(ItemId.icon_Grenade_C4_3));
        Seconds(3);
        Enemy(Hero.Position.X - 5);
        Input.From(new InputScript($"0 click 1000 750\n.5 {press}"));
        Seconds(1);
        // The enemy stands 5 to the left, so he has to look that way when the charge leaves him,
        // and the empty slot shows that it did leave.
        Assert.False(Hero.FaceRight);
        Assert.Equal(0, Hero.slotItems[2]!.count);
    }

    /// <summary>With a finger the last press still fires then: who tapped quickly went on shooting the other way.</summary>
    [Theory]
    [InlineData("hold J .5", "hold J .5")]
    [InlineData("press Slot 1\n1 release", "press Slot 1")]
    public void Each_press_turns_him_to_the_nearest_enemy(string first, string second)
    {
        Seconds(3);
        Input.From(new InputScript($"0 click 1000 750\n.5 {first}\n1.1 {second}"));
        Seconds(.7f);
        var looksRight = Hero.FaceRight;
        // The enemy appears at .7 s behind his back, while the first press is still held. At 1 s
        // he must look as before, for a held press doesn't turn him; the second press at 1.1 s
        // does, which is read at 1.2 s.
        Enemy(Hero.Position.X + (looksRight ? -5 : 5));
        Seconds(.3f);
        Assert.Equal(looksRight, Hero.FaceRight);
        Seconds(.2f);
        Assert.NotEqual(looksRight, Hero.FaceRight);
    }

    /// <summary>His key is no trigger: attacking ends a meal.</summary>
    [Fact]
    public void Who_holds_the_key_of_his_meal_eats_on()
    {
        Carry(2, "icon_Food_SpicySubSandwich_4");
        Input.From(new InputScript("0 down L"));
        Seconds(.5f);
        var eating = Hero.state;
        Assert.NotSame(Hero.StateIdle, eating);
        Seconds(4);
        // The same state object after four more seconds with the key held: an attack, or a meal
        // begun anew through another state, would have replaced it.
        Assert.Same(eating, Hero.state);
    }

    /// <summary>Nor is the key of his drink: who flees would stop for a blow or a shot.</summary>
    [Theory]
    [InlineData("icon_Potion_HpTinyIceTea_3", .7f)]
    [InlineData("icon_Food_R40RapidIcecream_3", .5f)]                // food that is gone in one bite
    public void Who_drinks_on_the_run_runs_on(string drink, float health)
    {
        Carry(2, drink);
        Hero.Hp.rate = .5f;
        Seconds(2);
        Input.From(new InputScript("0 down Right\n.5 down L\n.6 up L"));
        for (var tick = 0; tick < 60; tick++)
        {
            Ticks(1);
            // Running doesn't leave StateIdle, so it is asked in each tick: a blow or a shot that
            // is over by the end would slip past a single look.
            Assert.Same(Hero.StateIdle, Hero.state);
        }
        // Starting from .5, the iced tea brings .2 within these ticks and the ice cream nothing
        // yet, though both are used up. Rounding lets the floats be compared exactly.
        Assert.Equal((0, health), (Hero.slotItems[2]!.count, MathF.Round(Hero.Hp.rate, 2)));
    }

    /// <summary>After a talk he can act a second before everybody fights.</summary>
    [Fact]
    public void A_meal_that_is_begun_right_after_a_talk_is_eaten_up()
    {
        var meal = Hero.slotItems[2] = Hero.bSlot("standard_food")!;
        Battle.StoryMode();
        Seconds(1);
        Battle.ControlMode();
        Ticks(2);
        Hero.Hp.rate = .1f;
        Hero.slotUse(meal);
        // Outlasts the meal by a second, so the start of the fight falls into it. Full health from
        // .1 and a single portion gone show that it wasn't broken off.
        Seconds(meal.duration + 1);
        Assert.Equal((meal.countMax - 1, 1f), ((int)meal.count, Hero.Hp.rate));
    }

    [Fact]
    public void What_was_begun_is_what_counts_as_used_and_a_refill_opens_a_spent_slot_at_once()
    {
        var grenade = Hero.slotItems.OfType<KQMSlotItemGrenade>().First();
        var (full, thrown) = (grenade.count, 0);
        grenade.onConsume += _ => thrown++;
        Hero.slotUse(grenade);
        Ticks(2);
        // Another thing is begun two ticks after the throw. The grenade has to stay counted, once
        // and not twice.
        Hero.slotUse(Hero.slotItems.OfType<KQMSlotItemWeapon>().First(weapon => weapon.Weapon == Hero.dsWeaponSwitch.weaponNow));
        Seconds(1);
        Assert.Equal((1, full - 1), (thrown, grenade.count));

        grenade.consume(full);
        // The wait lets the duration run out first, so that the slot is shut because it is empty
        // and not because the last use still works.
        Seconds(grenade.duration + .5f);
        Assert.False(grenade.UiSlot!.Available);
        Hero.subweaponRefill();
        Ticks(2);
        Assert.True(grenade.UiSlot.Available);
    }

    [Fact]
    public void A_single_grenade_that_a_talent_gives_back_can_be_thrown_at_once()
    {
        var grenades = Carry(2, "icon_Grenade_GrenadeBig_4");
        grenades.consume(grenades.countMax);
        Seconds(grenades.duration + .5f);
        Assert.Equal((2, false), (grenades.countMax, grenades.UiSlot!.Available));
        // Raised directly, with no refill call: within two ticks the button has to notice the new
        // count itself.
        grenades.count++;
        Ticks(2);
        Assert.True(grenades.UiSlot.Available);
    }

    [Fact]
    public void A_thing_that_can_be_used_again_while_it_works_shows_how_the_next_one_recharges()
    {
        var slot = Carry(2, "icon_Potion_ClipCoffee_4");
        Hero.slotUse(slot);
        Seconds(slot.duration + slot.cooldown - .5f);
        // Used half a second before the first one is back. Of two, none is left then; .5 s later
        // the first returns and makes one. The button has to show the second one recharging, not
        // its duration.
        Hero.slotUse(slot);
        Seconds(1);
        var button = slot.UiSlot!;
        Assert.Equal((1, true, false), (slot.count, button._cooling.group!.ActiveSelf, button._duration.group!.ActiveSelf));
        Seconds(slot.cooldown);
        Assert.Equal((2, false, false), (slot.count, button._cooling.group.ActiveSelf, button._duration.group.ActiveSelf));
    }

    /// <summary>What the last one did was lost with his life.</summary>
    [Fact]
    public void Who_gets_up_can_drink_again_at_once()
    {
        var drink = Carry(2, "icon_Potion_RapidSoda_3");
        Hero.slotUse(drink);
        Seconds(1);
        Assert.False(drink.UiSlot!.Available);
        Hero.Die();
        Seconds(.5f);
        Hero.Revive();
        Ticks(2);
        // Revived two ticks ago, far too short for a recharge: the full count has to come from
        // getting up.
        Assert.Equal((drink.countMax, true), (drink.count, drink.UiSlot.Available));
    }
}
