/*
 * Drives a hero through a simulated battle, tick by tick, and checks what he does. A test usually
 * equips a hero with Hero, often sets an enemy beside him with Spawn, gives an order, lets time
 * pass with Ticks, Run or Until, and then reads states, clips, counts or health. Orders come
 * either straight to the hero, through AttackAllowed, MovingTarget and slotUse, or from a
 * KQGhostPlayer that reads a Stick and scripted keys and must be given its think by the test.
 * Sixty ticks make a second. Event handlers have to be attached before the order whose effects
 * they count.
 */
using Group = KQMAttribute.Group;
using Place = KQBackendHeroSlot.Name;

namespace Tests.Battle;

/// <summary>What a player's hero does when it is told to, and what happens to it.</summary>
public sealed class HeroTests : HeroBattle
{
    /// <summary>
    /// The same weapon leads to different states at different distances: the SMG shoots at six
    /// units and shoves at one. The expected state is compared by its type name as a string, so
    /// renaming a state class breaks these rows at run time and not at compile time.
    /// </summary>
    [Theory]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_SMG_MP5A5_3, false, "KQStateHeroShoot")]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_SMG_MP5A5_3, true, "KQShellStatePush")]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_Sniper_M40_3, false, "KQShellStateGunWarming")]
    [InlineData(KQMHero.Name.Rizade, ItemId.icon_Weapon_PepperEX_ClassicMelee_3, false, "KQStateHeroShoot")]
    [InlineData(KQMHero.Name.Rizade, ItemId.icon_Weapon_PepperEX_ClassicMelee_3, true, "KQStateMeleeHeroPepper")]
    [InlineData(KQMHero.Name.Vizoro, ItemId.weapon_HMG_GatlinhGun_3, false, "KQShellStateGunWarming")]
    [InlineData(KQMHero.Name.Vizoro, ItemId.icon_Weapon_CherryEX_FireAxe_3, true, "Melee")]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Weapon_VodiEX_Katana_3, false, "KQStateMeleeHeroVodi")]
    public void Weapon_and_distance_decide_how_a_hero_attacks(KQMHero.Name name, ItemId weapon, bool near, string state)
    {
        var hero = Hero(name, (Place.weaponMajor, weapon));
        Spawn(x: hero.Position.X + (near ? 1 : 6));
        Ticks(2);
        hero.AttackAllowed = true;
        Ticks(3);
        Assert.Equal(state, hero.state!.GetType().Name);
        // Four seconds without fire give a shove or a blow time to end; only then does canPush
        // tell whether the ability to shove has come back.
        hero.AttackAllowed = false;
        Ticks(4 * 60);
        Assert.True(hero.canPush);                                  // who has shoved somebody can do it again
    }

    [Fact]
    public void An_empty_clip_is_reloaded_while_fire_is_held_and_running_away_breaks_off()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_Shotgun_M3_3));
        var clip = hero.dsWeaponSwitch.weaponNow.clip;
        // One cartridge is left, so that the first shot empties the clip and the reload has to
        // start while fire is still held.
        clip.value = 1;
        hero.AttackAllowed = true;
        Run(() => clip.value == 0, 60);
        Run(() => clip.value > 0);
        hero.AttackAllowed = false;
        // Letting go of fire is not what ends the reload here; the order to go nine units away is,
        // and it has to bring him back to idle within half a second.
        hero.MovingTarget = hero.Position + 9 * Vector3.UnitX;
        Until(hero, hero.StateIdle, 30);
        // The count is taken after the reload has broken off. If it is the same a second later and
        // still below the maximum, nothing went on loading in the background, and the partly
        // filled clip can then be fired at once.
        var loaded = clip.value;
        Ticks(60);
        Assert.Equal(loaded, clip.value);
        Assert.True(loaded < clip.max);
        hero.AttackAllowed = true;
        Run(() => clip.value < loaded, 60);
    }

    [Fact]
    public void Who_pauses_while_cartridges_go_in_and_presses_again_shoots_with_what_is_in()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_Shotgun_AA12_3));
        var clip = hero.dsWeaponSwitch.weaponNow.clip;
        clip.value = 0;
        hero.AttackAllowed = true;
        Run(() => clip.value > 0);
        hero.AttackAllowed = false;
        // After 36 ticks without fire, more than half a second, he has to be still reloading.
        // Together with the clip not being full, this makes sure that the next press really falls
        // into a running reload.
        Ticks(36);
        Assert.IsType<KQShellHero.KQStateHeroReload>(hero.state);
        var loaded = clip.value;
        Assert.True(loaded < clip.max);
        hero.AttackAllowed = true;
        // A count that falls below what was loaded can only come from a shot, so the press has cut
        // the reload short instead of waiting for a full clip.
        Run(() => clip.value < loaded, 30);
    }

    [Theory]
    [InlineData(KQMHero.Name.Vizoro, ItemId.weapon_HMG_GatlinhGun_3)]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_Sniper_M40_3)]
    public void A_tap_is_a_shot_also_with_a_gun_that_warms_up_first_and_who_runs_is_free(KQMHero.Name name, ItemId gun)
    {
        var hero = Hero(name, (Place.weaponMajor, gun));
        var shots = 0;
        hero.dsWeaponSwitch.weaponNow.Fired += (_, _) => shots++;
        // Both ways press for five ticks. With 0 the target is his own place and he stands; with 9
        // he runs off as soon as the trigger is let go.
        foreach (var way in new[] { 0, 9 })
        {
            shots = 0;
            hero.AttackAllowed = true;
            Ticks(5);
            hero.AttackAllowed = false;
            hero.MovingTarget = hero.Position + way * Vector3.UnitX;
            Ticks(2);
            // Two ticks after letting go, the one who runs is already idle, while the one who
            // stands is still busy with the gun that warms up.
            Assert.Equal(way > 0, hero.state == hero.StateIdle);
            Ticks(150);
            // Both cases fit into one comparison: who stood has fired at least once, who ran has
            // not fired at all, and both are idle in the end.
            Assert.Equal((way == 0, hero.StateIdle), (shots > 0, hero.state));
        }
    }

    /// <summary>A gun rests for a moment when its trigger is let go, and may have to warm up or to be reloaded.</summary>
    [Theory]
    [InlineData(ItemId.weapon_SMG_MP5A5_3, 20, false, 9)]
    [InlineData(ItemId.weapon_Sniper_M40_3, 90, true, 3)]
    [InlineData(ItemId.weapon_Pistol_DE_3, 60, true, 20)]           // more than its clip holds
    public void Each_tap_is_a_shot_also_on_the_run_and_reloads_an_empty_gun(ItemId gun, int rhythm, bool runs, int taps)
    {
        var hero = Hero(worn: (Place.weaponMajor, gun));
        // The set keeps the numbers of the taps in which the gun was heard, so several shots from
        // one tap count once. The handler reads tap when it runs, which is why tap is declared
        // outside the loop.
        var (tap, heard) = (0, new HashSet<int>());
        hero.dsWeaponSwitch.weaponNow.Fired += (_, _) => heard.Add(tap);
        for (; tap < taps; tap++)
            for (var tick = 0; tick < rhythm; tick++)
            {
                // The direction changes with each tap and the target is renewed in each tick, so
                // he is on the run the whole time and stays near the place where he began.
                if (runs) hero.MovingTarget = hero.Position + (tap % 2 == 0 ? 3 : -3) * Vector3.UnitX;
                hero.AttackAllowed = tick < 5;
                Ticks(1);
            }
        // Who stands has to fire at each tap, so 9 of 9. Who runs may lose a third: of 20 taps at
        // least 13 must be heard, of 3 at least 2.
        Assert.InRange(heard.Count, runs ? taps * 2 / 3 : taps, taps);
    }

    [Fact]
    public void Who_presses_on_an_empty_gun_and_goes_away_runs_soon()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_Shotgun_M3_3));
        hero.dsWeaponSwitch.weaponNow.clip.value = 0;
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        // The tap on the empty gun comes at once and the way to the right a fifth of a second
        // later. The loop lasts 40 ticks, two thirds of a second, so he has some 28 ticks to drop
        // the gun business and be idle.
        Input.From(new InputScript("0 tap M\n.2 down Right"));
        for (var tick = 0; tick < 40; tick++)
        {
            Ticks(1);
            player.think();
        }
        Assert.Same(hero.StateIdle, hero.state);
    }

    [Fact]
    public void Who_taps_on_an_empty_gun_has_a_full_one_soon()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_Pistol_M1911_3));
        var clip = hero.dsWeaponSwitch.weaponNow.clip;
        clip.value = 0;
        // Each round is 7 ticks of fire and 8 of rest, a quarter of a second, and there are ten at
        // most. The loop stops with the first cartridges that go in, so the taps themselves, on
        // the run, must not keep the reload from ending.
        for (var tap = 0; tap < 10 && clip.value == 0; tap++)
        {
            hero.MovingTarget = hero.Position + 3 * Vector3.UnitX;
            hero.AttackAllowed = true;
            Ticks(7);
            hero.AttackAllowed = false;
            Ticks(8);
        }
        Assert.True(clip.value > 0);
    }

    [Theory]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Weapon_VidovEX_NormalShield_1)]
    [InlineData(KQMHero.Name.Videro, ItemId.icon_Weapon_VodiEX_Katana_1)]
    [InlineData(KQMHero.Name.Rizade, ItemId.icon_Weapon_CherryEX_Sledgehammer_1)]
    public void A_card_with_a_weapon_for_somebody_else_fights_with_the_heros_own(KQMHero.Name name, ItemId strange)
    {
        var hero = Hero(name, (Place.weaponMajor, strange));
        // The strange weapon must not appear beside his own: there is exactly one weapon, it has
        // the id of the hero's default, and the first slot holds the very same instance as the one
        // in his hand. Otherwise clip and slot could drift apart.
        Assert.Equal(hero.heroData.defaultWeapon!.id, Assert.Single(hero.dsWeaponSwitch.weapons).item.id);
        Assert.Same(hero.dsWeaponSwitch.weaponNow, Assert.IsType<KQMSlotItemWeapon>(hero.slotItems[0]).Weapon);
    }

    [Fact]
    public void A_shot_of_a_frozen_hero_hits_when_it_thaws()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_Pistol_M1911_3));
        var victim = Spawn(x: hero.Position.X + 5);
        var hurt = 0;
        victim.Hurted += (_, _) => hurt++;
        // The frost is put on from inside the Fired event, so the shot has been let off before his
        // time stops. A time speed of 0 is the sign that the buff works.
        hero.dsWeaponSwitch.weaponNow.Fired += (_, _) => hero.AddBuff(new KQMBuff(KQMBuff.Ids.Frozen) { duration = 1 });
        hero.AttackAllowed = true;
        Run(() => hero.TimeSpeed == 0, 60);
        // Half a second into the frost the victim must still be unhurt; the hit may only come
        // later, and it must not be lost.
        Ticks(30);
        Assert.Equal(0, hurt);
        Run(() => hurt == 1, 60);
    }

    /// <summary>He could act again, and went on reeling until he walked.</summary>
    [Fact]
    public void Who_comes_to_himself_where_he_stands_no_longer_reels()
    {
        var hero = Hero();
        // The state is set by hand, without any blow, so that only the way out of reeling is
        // tested. The later second on the spot matters, since walking would change the animation
        // anyway.
        hero.state = hero.stateHurt;
        Until(hero, hero.StateIdle, 120);
        Ticks(60);
        Assert.StartsWith("lower_Idle", hero.skeletonAnimation.Current(KQActorAnimationHero.BodyLayer)?.Clip.Name);
    }

    [Fact]
    public void A_held_attack_goes_through_the_whole_combo_and_hits_stop_it_for_a_moment()
    {
        var hero = Hero(KQMHero.Name.Vizoro);
        var victim = Spawn(x: hero.Position.X + 1);
        var damage = new List<float>();
        victim.Hurted += (_, hit) => damage.Add(hit.Result.AttackData!.damage);
        // Health is filled up after each hit, or the victim could die before the combo is through.
        victim.Hurted += (_, _) => victim.Hp.rate = 1;
        hero.AttackAllowed = true;
        Run(() => damage.Count == 3, 180);
        // The damages must match the weapon's list of blows in number and order. As the wait ends
        // at three hits, this also fixes the combo of his default weapon at three blows.
        Assert.Equal(hero.dsWeaponSwitch.weaponNow.melees.Select(blow => blow.damage), damage);
    }

    /// <summary>With a finger his fire ends a moment later, and his hit falls into that moment.</summary>
    [Fact]
    public void A_finger_that_taps_gets_one_blow()
    {
        var hero = Hero(KQMHero.Name.Vizoro, (Place.weaponMajor, ItemId.icon_Weapon_CherryEX_Sledgehammer_3));
        var victim = Spawn(x: hero.Position.X + 1);
        var hits = 0;
        victim.Hurted += (_, _) =>
        {
            hits++;
            victim.Hp.rate = 1;
        };
        // The finger goes through CeasefireCounter and not through AttackAllowed, because Reset
        // does not end the fire at once. The victim is healed at each hit, so a second blow in the
        // following 90 ticks would still be counted.
        hero.CeasefireCounter.Press();
        Ticks(6);
        hero.CeasefireCounter.Reset();
        Ticks(90);
        Assert.Equal(1, hits);
    }

    [Theory]
    [InlineData(KQMHero.Name.Vizoro, ItemId.icon_Weapon_CherryEX_Sledgehammer_3)]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Weapon_VodiEX_Katana_3)]
    public void The_first_blow_of_a_combo_falls_when_its_weapon_says(KQMHero.Name name, ItemId weapon)
    {
        var hero = Hero(name, (Place.weaponMajor, weapon));
        var victim = Spawn(x: hero.Position.X + 1);
        var struck = false;
        victim.Hurted += (_, _) => struck = true;
        hero.AttackAllowed = true;
        Run(() => hero.state is KQShellHero.KQStateMeleeHero, 5);
        // The clock starts when the melee state has begun, so any delay between the order and the
        // state stays out of the measure. The tolerance of .04 seconds is a little more than two
        // ticks.
        var began = Clock.Time;
        Run(() => struck, 120);
        Assert.Equal(hero.dsWeaponSwitch.weaponNow.melees[0].cooldown, Clock.Time - began, .04f);
    }

    [Fact]
    public void Who_gets_up_can_be_hit_after_two_seconds_though_he_never_stops_firing()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3));
        // First he has to be open to attacks at all; otherwise the later wait for an inactive
        // receiver could be met before he has fallen.
        Run(() => hero.AttackReceiver.active, 150);
        hero.toControlState(new(KQMControl.Type.faint, 0, 1), hero.Position + Vector3.UnitX);
        hero.AttackAllowed = true;
        Run(() => !hero.AttackReceiver.active, 300);
        var down = Clock.Time;
        Run(() => hero.AttackReceiver.active, 300);
        // The two seconds run from the moment the receiver goes off to the moment it comes on
        // again. Not being idle at that point shows that fire was held all through, so attacking
        // neither shortens nor stretches the protection.
        Assert.Equal(2, Clock.Time - down, .1f);
        Assert.NotSame(hero.StateIdle, hero.state);
    }

    [Fact]
    public void Whom_the_suit_saves_from_a_fall_out_of_the_street_is_back_in_it()
    {
        var hero = Hero();
        hero.backendHero!.Equipments.SuitData = new Halvemont.MobileGameBrivor.Model.SuitData { Id = KQBackendDataOtherHeroEquips.Suit.Speed };
        // The suit was changed after the hero had been made, so he is initialized again to take it
        // on.
        hero.initialize(hero.backendHero);
        // This puts him far below the ground and outside the street. Saved means more than alive:
        // his depth has to agree with the nearest ground, to a tenth of a unit.
        hero.Position = new(hero.Position.X, -20, 30);
        Ticks(2);
        Assert.False(hero.Dead);
        Assert.True(hero.Object.Active);
        Assert.Equal(Ground.Nearest(hero.Position).Z, hero.Position.Z, .1f);
    }

    [Fact]
    public void Uses_are_counted_when_the_thing_leaves_the_hand_and_never_below_none()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3), (Place.weaponMinor, ItemId.icon_Grenade_GrenadeBasic_3)]);
        var (grenade, skill) = (hero.slotItems[1]!, hero.slotAbility);
        var full = grenade.count;
        hero.slotUse(grenade);
        Ticks(2);
        // Use and consumption are two steps. slotUse only starts the throw, and the count falls
        // when the thing leaves the hand, so forcing him idle after two ticks must cost nothing
        // even a second later.
        hero.state = hero.StateIdle;                                // interrupted: nothing was thrown
        Ticks(60);
        Assert.Equal(full, grenade.count);
        hero.slotUse(grenade);
        Ticks(60);
        Assert.Equal(full - 1, grenade.count);
        // Asking for 255 uses of a grenade slot that holds fewer stops at 0 and does not wrap
        // round.
        grenade.consume(byte.MaxValue);
        Assert.Equal(0, grenade.count);
        Assert.Equal(0, skill.count);
        // The slot of the ability follows a rule of its own: it starts at 0, and consuming one
        // leaves it at 255.
        skill.consume(1);
        Assert.Equal(255, skill.count);
    }

    [Fact]
    public void One_throw_is_one_blast()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.icon_Grenade_GrenadeBasic_3));
        var victim = Spawn(x: hero.Position.X + 4);
        victim.Like = new Kind("giant", 100_000);
        var hurt = 0;
        victim.Hurted += (_, _) => hurt++;
        for (var thrown = 1; thrown <= 2; thrown++)
        {
            // The second grenade is the same instance from the pool.
            hero.slotItems[0]!.count = 1;
            hero.slotUse(hero.slotItems[0]);
            Run(() => hurt == thrown, 600);
            // The victim goes back to its place, as a blast may have moved it, so that the second
            // throw meets the same distance as the first.
            victim.Position = new(hero.Position.X + 4, KQShell.Hip, 0);
            // The wait goes on four seconds past the first hit. If a blast struck twice, or a
            // grenade from the pool still carried something of its last flight, the count would
            // now exceed the number of throws.
            Ticks(240);
            Assert.Equal(thrown, hurt);
        }
    }

    [Fact]
    public void A_dash_cannot_be_hit_nor_used_for_anything_else()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.icon_Skills_Dash_3), (Place.weaponMinor, ItemId.icon_Grenade_GrenadeBasic_3)]);
        var start = hero.Position.X;
        hero.slotItems[0]!.count = 1;
        hero.slotUse(hero.slotItems[0]);
        // No tick has passed since the order: control and protection must begin with slotUse
        // itself, or a hit in the same tick could still reach him.
        Assert.True(hero.inControl && !hero.AttackReceiver.active);
        var dash = hero.state;
        hero.slotUse(hero.slotItems[1]);
        // The grenade is refused while he dashes. Comparing the state instance, and not just its
        // type, shows that the dash was neither replaced nor started anew.
        Assert.Same(dash, hero.state);
        Until(hero, hero.StateIdle);
        Assert.InRange(hero.Position.X - start, 2, 6);

        // He has to catch his breath first, and loses nothing by asking.
        hero.slotItems[0]!.count = 1;
        // The count was set to 1 again, so a lack of uses cannot be the reason for the refusal. It
        // has to leave both the count and the idle state untouched.
        hero.slotUse(hero.slotItems[0]);
        Assert.Equal((1, hero.StateIdle), (hero.slotItems[0]!.count, hero.state));
    }

    [Fact]
    public void Only_a_hero_beside_it_gets_a_downed_one_up()
    {
        var hero = Hero();
        Strike(hero, 1.1f);
        Until(hero, hero.stateDead, 300);
        Assert.True(hero.Dead && hero.Object.Active);
        // An ally who is no hero stands just as near for five seconds and moves nothing. He is
        // taken away before the mate comes, so the progress after that is the mate's alone.
        var bystander = Spawn(Battle.teamAlly, hero.Position.X + 1);
        Ticks(300);
        Assert.Equal(0, hero._rescuing!.rate);
        bystander.despawn();
        var mate = Hero(KQMHero.Name.Vodi);
        Put(mate, hero.Position + new Vector3(1.5f, 0, 0));
        Ticks(180);
        // Three seconds of help give .6, so a whole rescue takes five. Away from him the progress
        // falls at the same speed: one second brings it from .6 to .4.
        Assert.Equal(.6f, hero._rescuing.rate, .05f);
        Put(mate, hero.Position + new Vector3(6, 0, 0));
        Ticks(60);
        Assert.Equal(.4f, hero._rescuing.rate, .05f);
        Put(mate, hero.Position + new Vector3(1.5f, 0, 0));
        // The missing .6 needs about 180 ticks, which fits into the limit of 240. If the progress
        // had started from nothing again, it would take 300 and fail.
        Run(() => !hero.Dead, 240);
        Assert.Equal(1, hero.Hp.rate);
    }

    /// <summary>What would tear others apart leaves a hero whole, but not alive.</summary>
    [Fact]
    public void A_monstrous_blow_downs_a_hero_and_a_story_protects_it()
    {
        var hero = Hero();
        hero.StoryMode();
        // The same blow is struck twice, so the mode alone makes the difference: in the story it
        // takes no health, in battle it downs him. His object stays active, which the later dead
        // state and a rescue depend on.
        Strike(hero, 5);
        Assert.Equal(1, hero.Hp.rate);
        hero.BattleMode();
        Strike(hero, 5);
        Assert.True(hero.Dead && hero.Object.Active);
        Until(hero, hero.stateDead, 300);
    }

    [Fact]
    public void No_blow_takes_more_from_who_wears_the_armour_suit_than_it_says()
    {
        var hero = Hero();
        hero.backendHero!.Equipments.SuitData = new() { Id = KQBackendDataOtherHeroEquips.Suit.Armor };
        hero.initialize(hero.backendHero);
        Strike(hero, 5);
        // The blow that kills in battle without the suit takes .3 of his health here. The rate is
        // rounded because the tuple compares floats exactly.
        Assert.Equal((false, .7f), (hero.Dead, MathF.Round(hero.Hp.rate, 2)));
    }

    [Fact]
    public void Fury_runs_out_in_the_time_of_the_ultimate_and_a_story_ends_it()
    {
        var hero = Hero(KQMHero.Name.Vizoro);
        hero.fury.rate = 1;
        hero.slotUse(hero.slotAbility);
        // With 60 ticks to the second, UltimateDuration times 30 is half its time, so half of the
        // full gauge must be left.
        Ticks((int)(hero.UltimateDuration * 30));
        Assert.Equal(.5f, hero.fury.rate, .05f);
        Assert.True(hero.InUltiamte);
        // The story begins with the ultimate still running and the gauge half full; both have to
        // be cleared at once, without a tick in between.
        hero.StoryMode();
        Assert.Equal((false, 0f), (hero.InUltiamte, hero.fury.rate));
    }

    [Fact]
    public void Pickups_can_be_had_when_they_have_landed_and_serve_the_team()
    {
        var hero = Hero();
        hero.Hp.rate = .5f;
        var cake = MivolPoolPoolKit.spawn(Resources.Load<SceneObject>("Misc/BattleSupplyHp[dropItem]"), hero.Position)!;
        // The pickup appears right on top of him, yet after 25 ticks his health is unchanged: it
        // cannot be taken before it has landed.
        Ticks(25);
        Assert.Equal(.5f, hero.Hp.rate);
        Run(() => hero.Hp.rate > .5f, 240);
        Assert.Equal(.7f, hero.Hp.rate, .01f);
        // The second check comes when the cake is gone from the scene, so that a pickup that
        // healed again on its way out would show. It gives .2 once, from .5 to .7.
        Run(() => !cake.Active, 120);
        Assert.Equal(.7f, hero.Hp.rate, .01f);
    }

    [Fact]
    public void A_meal_that_was_laid_out_waits_for_somebody_hungry()
    {
        var hero = Hero();
        // A copy laid down in the scene takes another path than one spawned from the pool: it
        // stays where it is as long as nobody needs it. With full health he stands in it for a
        // second and neither picks it nor makes it vanish.
        var meal = Resources.Load<SceneObject>("Misc/BattleSupplyHp[dropItem]")!.Copy(hero.Position, Quaternion.Identity);
        var picked = 0;
        hero.ItemCollector.Picked += (_, _) => picked++;
        Ticks(60);
        Assert.True(meal.Active);
        Assert.Equal(0, picked);
        hero.Hp.rate = .5f;
        Run(() => hero.Hp.rate > .5f, 60);
        Assert.Equal(.7f, hero.Hp.rate, .01f);
        Assert.Equal(1, picked);
    }

    [Fact]
    public void A_refill_that_was_laid_out_waits_for_who_has_thrown_something_and_is_gone_then()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3), (Place.weaponMinor, ItemId.icon_Grenade_GrenadeBasic_3)]);
        var grenades = hero.slotItems.OfType<KQMSlotItemGrenade>().Single();
        var refill = Resources.Load<SceneObject>("Misc/SlotRefill[dropItem]")!.Copy(hero.Position, Quaternion.Identity);
        Ticks(60);
        // His grenades are still at their maximum here, so the refill has nothing to give and has
        // to remain.
        Assert.True(refill.Active);
        grenades.count = 0;
        Run(() => grenades.count == grenades.countMax, 60);
        Ticks(2);
        // Having been laid out as a copy, the refill ends destroyed, whereas the cake from the
        // pool is only checked for being inactive. Two ticks are left for the removal.
        Assert.True(refill.Destroyed);
    }

    /// <summary>The end of a battle sweeps up what was dropped, also what has vanished: the item counts once, and nothing flies.</summary>
    [Fact]
    public void Vanished_loot_is_still_won()
    {
        var hero = Hero();
        // The piece lies nine units off, so the hero does not take it himself before it is
        // despawned.
        var loot = MivolPoolPoolKit.spawn(Resources.Load<KQItemDropInventory>("Misc/ItemDropInventory[dropItem]"), hero.Position + new Vector3(9, 0, 0))!;
        var item = Brivor.Instance.Model.inventory.find(ItemId.weapon_Pistol_DE_3)!;
        loot.initialize(item);
        MivolPoolPoolKit.despawn(loot.Object);
        // The same object comes back with another piece, which the hero takes himself.
        var next = MivolPoolPoolKit.spawn(Resources.Load<KQItemDropInventory>("Misc/ItemDropInventory[dropItem]"), hero.Position)!;
        // The pool hands out the same object again. What was won must therefore be remembered by
        // the item and not by the object, or the second initialize would overwrite the first
        // piece.
        Assert.Same(loot, next);
        var other = Brivor.Instance.Model.inventory.find(ItemId.weapon_SMG_MP5A5_3)!;
        next.initialize(other);
        Battle.itemsDroppedOnGround.Add(next);
        Run(() => Battle.loots.Length > 0, 240);
        var money = Battle.money;
        Battle.PickUpEquipment();
        Ticks(30);
        // The order tells the two ways apart: the piece he walked into comes first, the vanished
        // one follows with the sweep. Money must not change, so neither of them is turned into it.
        Assert.Equal([other, item], Battle.loots);
        Assert.Equal(money, Battle.money);

        var lies = MivolPoolPoolKit.spawn(Resources.Load<KQItemDropInventory>("Misc/ItemDropInventory[dropItem]"), hero.Position + new Vector3(9, 0, 0))!;
        lies.initialize(item);
        Battle.itemsDroppedOnGround.Add(lies);
        // A piece that still lies there is won by the sweep in the same call, without a tick.
        // Exactly one entry is added, so what the first sweep collected is not counted again.
        Battle.PickUpEquipment();
        Assert.Equal([other, item, item], Battle.loots);
    }

    [Fact]
    public void The_stick_steers_and_letting_go_stops_once()
    {
        var hero = Hero();
        var stick = new Stick();
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(stick);
        var elsewhere = new Vector3(7, KQShell.Hip, 1);
        hero.MovingTarget = elsewhere;
        // A push of .06 is still taken for a resting stick and leaves the target alone; .07
        // counts. The target is then set three units ahead, however slight the push.
        stick.axis = new(.06f, 0);
        player.think();
        Assert.Equal(elsewhere, hero.MovingTarget);
        stick.axis = new(.07f, 0);
        player.think();
        Assert.Equal(hero.Position.X + 3, hero.MovingTarget.X, .01f);
        stick.axis = default;
        // Letting go sends him to his own place once. A resting stick must not do so at each
        // think, or it would wipe out a target set from elsewhere, which the last check guards.
        player.think();
        Assert.Equal(hero.Position, hero.MovingTarget);
        hero.MovingTarget = elsewhere;
        player.think();
        Assert.Equal(elsewhere, hero.MovingTarget);
    }

    [Theory]
    [InlineData("0 down Right\n.5 down J\n2 up Right\n2 up J")]
    [InlineData("0 down J\n.5 down Left\n2 up Left\n2 up J")]
    public void Who_shoots_on_the_move_and_lets_go_of_everything_does_not_march_on_the_spot(string keys)
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3));
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        Input.From(new InputScript(keys));
        var marched = false;
        for (var i = 0; i < 180; i++)
        {
            Ticks(1);
            player.think();
            // This proves that he did take steps while shooting at some time; without it the final
            // check would pass also if he had never moved his legs. The keys are up after two
            // seconds, and the loop leaves a third one to settle.
            marched |= hero.state is KQShellHero.KQStateHeroShoot && hero.aa.Steps(0);
        }
        Assert.True(marched);
        Assert.False(hero.aa.Steps(0));
    }

    /// <summary>Fingers overlap: the next key is down before the last one is up.</summary>
    [Fact]
    public void Who_changes_weapons_without_a_pause_keeps_fighting()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3), (Place.weaponMinor, ItemId.weapon_Pistol_DE_3)]);
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        hero.AttackAllowed = true;
        // J goes up at the moment K goes down, and K is held until .3 seconds. The loop ends after
        // .2, so the release of the first key must not have taken the permission that the second
        // one needs.
        Input.From(new InputScript("0 down J\n.1 down K\n.1 up J\n.3 up K"));
        for (var i = 0; i < 12; i++)
        {
            Ticks(1);
            player.think();
        }
        Assert.True(hero.AttackAllowed);
    }

    [Theory]
    [InlineData(ItemId.weapon_SMG_MP5A5_3, ItemId.weapon_Pistol_DE_3)]
    [InlineData(ItemId.weapon_Pistol_DE_3, ItemId.icon_Weapon_VodiEX_Katana_3)]
    [InlineData(ItemId.weapon_SMG_MP5A5_3, ItemId.weapon_SMG_MP5A5_3)]
    public void Who_taps_on_his_other_weapon_strikes_with_it(ItemId first, ItemId second)
    {
        var hero = Hero(KQMHero.Name.Vodi, (Place.weaponMajor, first), (Place.weaponMinor, second));
        var (tap, used) = (0, new KQWeapon?[4]);
        // Guns report themselves by Fired, blades by entering a melee state, and both write into
        // the cell of the current tap. Weapons are told apart by instance, so the row with two
        // equal SMGs works too.
        foreach (var weapon in hero.dsWeaponSwitch.weapons) weapon.Fired += (_, _) => used[tap] = weapon;
        hero.onStateChanged += (_, state) => { if (state is KQShellHero.KQStateMeleeHero) used[tap] = hero.dsWeaponSwitch.weaponNow; };
        for (; tap < used.Length; tap++)
        {
            hero.AttackAllowed = true;
            // Slots 0 and 1 take turns, one tap a second, so each tap asks for the weapon that is
            // not in his hand. It has to switch and strike within the five ticks of the press or
            // soon after.
            hero.slotUse(hero.slotItems[tap % 2]);
            Ticks(5);
            hero.AttackAllowed = false;
            Ticks(55);
        }
        Assert.Equal([0, 1, 0, 1], used.Select(weapon => Array.IndexOf(hero.dsWeaponSwitch.weapons, weapon)));
    }

    /// <summary>Most taps fall into the blow before, or into the rest of a gun that was let go a moment ago.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Vizoro, ItemId.icon_Weapon_CherryEX_Sledgehammer_3)]
    [InlineData(KQMHero.Name.Vizoro, ItemId.weapon_HMG_GatlinhGun_3)]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_SMG_MP5A5_3)]
    public void Who_taps_four_times_a_second_does_hardly_less_than_who_holds_on(KQMHero.Name name, ItemId weapon)
    {
        var hero = Hero(name, (Place.weaponMajor, weapon));
        var attacks = 0;
        hero.dsWeaponSwitch.weaponNow.Fired += (_, _) => attacks++;
        // Shots are counted by Fired and blows by onCast, so one counter serves guns and blades
        // alike.
        foreach (var blow in hero.states.OfType<KQShellHero.KQStateMeleeHero>()) blow.onCast += _ => attacks++;
        var held = Attacks(static _ => true);
        // Pressed for 5 of 15 ticks is four taps a second. The steady fire is measured first; if
        // it made 40 attacks in ten seconds, tapping would have to make 30 to 60.
        Assert.InRange(Attacks(static tick => tick % 15 < 5), held * .75f, held * 1.5f);

        int Attacks(Func<int, bool> pressed)
        {
            hero.AttackAllowed = false;
            // More than three seconds of rest come before each measure, so that no combo, reload
            // or rest of the trigger is carried over from the one before.
            Ticks(200);
            attacks = 0;
            for (var tick = 0; tick < 600; tick++)
            {
                hero.AttackAllowed = pressed(tick);
                Ticks(1);
            }
            return attacks;
        }
    }

    /// <summary>A blow steps forward: that is no way that the player has gone.</summary>
    [Theory]
    [InlineData("0 tap M\n.3 tap M", false, 2)]
    [InlineData("0 tap M\n.3 tap M\n.4 down Up", false, 1)]
    [InlineData("0 down Right\n.1 tap M\n.4 tap M", false, 2)]
    [InlineData("0 tap M\n.1 tap M", false, 1)]                  // long ago by the end of the blow
    [InlineData(".3 tap M", true, 1)]
    [InlineData(".3 tap M\n.4 down Left", true, 0)]
    public void A_press_waits_a_moment_until_his_hands_are_free_unless_he_goes_another_way(string keys, bool dashes, int blows)
    {
        // The rows show how long a press is kept. A second tap at .3 seconds waits for the end of
        // the first blow, one at .1 has lapsed by then. A new direction, such as Up at .4, drops
        // it, but Right held since before the tap does not.
        var hero = Hero(KQMHero.Name.Vizoro, (Place.weaponMajor, ItemId.icon_Weapon_CherryEX_Sledgehammer_3), (Place.weaponMinor, ItemId.icon_Skills_Dash_3));
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        var struck = 0;
        foreach (var blow in hero.states.OfType<KQShellHero.KQStateMeleeHero>()) blow.onCast += _ => struck++;
        // The dash begins before the keys are played, so the tap at .3 finds him under way and has
        // to wait for its end.
        if (dashes) hero.slotUse(hero.slotItems[1]);
        Input.From(new InputScript(keys));
        for (var tick = 0; tick < 150; tick++)
        {
            Ticks(1);
            player.think();
        }
        Assert.Equal(blows, struck);
    }

    /// <summary>The key goes down while his hands are full, and is held on.</summary>
    [Fact]
    public void Who_asks_for_his_gun_in_the_middle_of_a_blow_gets_it_after_that_blow()
    {
        var hero = Hero(KQMHero.Name.Vodi, (Place.weaponMajor, ItemId.icon_Weapon_VodiEX_Katana_3), (Place.weaponMinor, ItemId.weapon_Pistol_DE_3));
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        hero.AttackAllowed = true;
        Run(() => hero.state is KQShellHero.KQStateMeleeHero);
        hero.slotUse(hero.slotItems[1]);
        Run(() =>
        {
            // Nothing else calls think here, so the condition does it each time it is asked. The
            // press that waits is redeemed there.
            player.think();
            return hero.dsWeaponSwitch.index == 1;
        }, 180);
    }

    /// <summary>The gun, which had to wait for the end of a blow, took the meal out of his hand.</summary>
    [Fact]
    public void Who_asks_for_his_gun_and_then_for_a_meal_eats()
    {
        var hero = Hero(KQMHero.Name.Vodi, (Place.weaponMajor, ItemId.icon_Weapon_VodiEX_Katana_3), (Place.weaponMinor, ItemId.weapon_Pistol_DE_3), (Place.subWeaponMajor, ItemId.icon_Food_Meron_3));
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        hero.AttackAllowed = true;
        Run(() => hero.state is KQShellHero.KQStateMeleeHero);
        hero.slotUse(hero.slotItems[1]);
        // Both wishes come while the blow still runs, and the later one goes first. The meal must
        // be eaten within a second, without the gun taking his hands.
        hero.slotUse(hero.slotItems[2]);
        Run(() =>
        {
            player.think();
            return hero.slotItems[2]!.count == 0;
        }, 60);
        // Who holds on has it after the meal.
        Run(() =>
        {
            player.think();
            return hero.state is KQShellHero.KQStateHeroShoot or KQShellHero.KQStateMeleeHero;
        });
        Assert.Equal(1, hero.dsWeaponSwitch.index);
    }

    /// <summary>In a story nobody hears the key, and whoever gets up had forgotten it: he struck with the other weapon.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_holds_the_key_of_his_gun_when_he_may_fight_again_gets_it(bool fell)
    {
        var hero = Hero(KQMHero.Name.Vodi, (Place.weaponMajor, ItemId.icon_Weapon_VodiEX_Katana_3), (Place.weaponMinor, ItemId.weapon_Pistol_DE_3));
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        if (fell) StageRun.Kill(hero);
        else hero.StoryMode();
        // K goes down while he cannot fight and is never let go, so no new press follows when he
        // may. The switch has to come from the key being held.
        Input.From(new InputScript("0 down K"));
        for (var tick = 0; tick < 60; tick++)
        {
            Ticks(1);
            // Who has fallen still has a player who thinks, while in a story nobody does. Both
            // ways of missing the press have to end the same.
            if (fell) player.think();
        }
        if (fell) hero.Revive();
        else hero.BattleMode();
        Run(() =>
        {
            player.think();
            return hero.dsWeaponSwitch.index == 1;
        }, 60);
    }

    /// <summary>Excited fingers tap twice, and everything at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(2, ItemId.icon_Grenade_GrenadeBasic_3, ItemId.icon_Grenade_C4_3)]
    [InlineData(2, ItemId.icon_Grenade_GrenadeBasic_3, ItemId.icon_Food_Meron_3)]
    [InlineData(2, ItemId.icon_Food_Meron_3, ItemId.icon_Food_Donut_4)]
    public void A_second_tap_does_not_take_back_a_throw_or_a_bite(int also, ItemId thing = ItemId.icon_Grenade_GrenadeBasic_3, ItemId other = ItemId.weapon_Pistol_DE_3)
    {
        // The number chooses which slot gets the second tap: 0 is the same thing again, 1 the SMG,
        // 2 the other item. Five ticks after the first tap, that second one must not break off
        // what has begun.
        var hero = Hero(worn: [(Place.weaponMajor, thing), (Place.weaponMinor, ItemId.weapon_SMG_MP5A5_3), (Place.subWeaponMajor, other)]);
        var thrown = 0;
        hero.slotItems[0]!.onConsume += _ => thrown++;
        for (var tap = 0; tap < 8 && thrown == 0; tap++)
        {
            hero.slotUse(hero.slotItems[0]);
            Ticks(5);
            hero.slotUse(hero.slotItems[also]);
            Ticks(5);
        }
        // The loop runs at most 80 ticks and ends with the first use. None would mean that the
        // taps kept interrupting each other.
        Assert.Equal(1, thrown);
    }

    /// <summary>A finger is heard before the hero thinks: in the tick in which his hands were free he had drunk for the press that waited, too.</summary>
    [Fact]
    public void Who_hammers_on_a_drink_until_his_hands_are_free_drinks_it_once()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.icon_Potion_HpGoodIceTea_4), (Place.weaponMinor, ItemId.icon_Skills_Dash_3)]);
        var player = new KQGhostPlayer(hero);
        player.setMyPlayerInput(new Stick());
        var drunk = 0;
        hero.slotItems[0]!.onConsume += _ => drunk++;
        // The dash fills his hands first, so the hammering below makes a press that waits. The
        // order in the condition matters: the slot is used before think, so in the tick that frees
        // him a direct use and the waiting one meet, and only one may drink.
        hero.slotUse(hero.slotItems[1]);
        Run(() =>
        {
            if (drunk == 0) hero.slotUse(hero.slotItems[0]);
            player.think();
            return drunk > 0;
        });
        Assert.Equal(1, drunk);
    }

    [Fact]
    public void What_is_built_into_a_drink_makes_it_stronger()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.icon_Potion_HpGoodIceTea_4)]);
        float Healed()
        {
            // Health is set low before each drink so that the gain is not cut off at full health.
            // The built-in 50 is per cent: it makes the gain one and a half times the plain one,
            // and counts without initializing him again.
            hero.Hp.rate = .05f;
            hero.slotItems[0]!.consume(1);
            return hero.Hp.rate - .05f;
        }
        var plain = Healed();
        hero.backendHero!.Equipments.Item(Place.weaponMajor)!.Attributes.Add(new(Group.increaes_special_effect, 50));
        Assert.Equal(1.5f * plain, Healed(), .001f);
    }

    [Fact]
    public void Who_hammers_on_the_key_that_reloads_has_a_full_gun_soon()
    {
        var hero = Hero(worn: [(Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3), (Place.weaponMinor, ItemId.icon_Skills_Reload_3)]);
        var clip = hero.dsWeaponSwitch.weaponNow.clip;
        clip.value = 3;
        // Within two seconds the key is hit at ticks 0, 30, 60 and 90, each time with five ticks
        // of permission to attack. Neither the next hit nor that permission may throw the reload
        // back.
        for (var tick = 0; tick < 120 && clip.rate < 1; tick++)
        {
            // As the keys have it: whoever uses a thing may attack until he lets go.
            hero.AttackAllowed = tick % 30 < 5;
            if (tick % 30 == 0) hero.slotUse(hero.slotItems[1]);
            Ticks(1);
        }
        Assert.Equal(1, clip.rate);
    }

    /// <summary>He had begun to reload after each shot, and beside an enemy again and again in place of a blow.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_SMG_MP5A5_3, 6)]
    [InlineData(KQMHero.Name.Videro, ItemId.icon_Weapon_VidovEX_NormalShield_3, 1)]
    public void Who_hammers_on_the_key_that_reloads_still_fights(KQMHero.Name name, ItemId weapon, float away)
    {
        var hero = Hero(name, [(Place.weaponMajor, weapon), (Place.weaponMinor, ItemId.icon_Skills_Reload_1)]);
        var enemy = Spawn(x: hero.Position.X + away);
        var hits = 0;
        enemy.Hurted += (_, _) =>
        {
            hits++;
            enemy.Hp.rate = 1;
        };
        int Fights(bool hammers)
        {
            hits = 0;
            for (var tick = 0; tick < 600; tick++)
            {
                hero.AttackAllowed = true;
                // The enemy is nailed to his distance in each tick, target included, since hits
                // and its own steps would otherwise change how the hero fights and spoil the
                // comparison.
                enemy.Position = enemy.MovingTarget = hero.Position + away * Vector3.UnitX;
                if (hammers && tick % 35 == 0) hero.slotUse(hero.slotItems[1]);
                Ticks(1);
            }
            return hits;
        }
        var usual = Fights(false);
        // Ten seconds of fighting without the key give the measure. With the key hit every 35
        // ticks, hits may fall by a quarter or rise by three tenths: of 40, that allows 30 to 52.
        Assert.InRange(Fights(true), .75f * usual, 1.3f * usual);
    }

    /// <summary>
    /// Serves as the input and as its own move stick, so a test steers by setting axis. It offers
    /// no attack stick, which leaves attacking to the keys or to the hero's own switches.
    /// </summary>
    sealed class Stick : IKQInput, IKQInputStick
    {
        public Vector2 axis { get; set; }
        public IKQInputStick? attack => null;
        public IKQInputStick move => this;
        public bool attackInputEnabled { get; set; }
    }

    [Fact]
    public void Constant_fire_raises_the_damage_to_its_limit_and_each_wielder_begins_anew_after_a_pause()
    {
        var (hero, friend) = (Hero(KQMHero.Name.Vizoro), Hero(KQMHero.Name.Videro));
        var condor = Brivor.Instance.Model.inventory.find(ItemId.weapon_HMG_CCondor_4)!.attacks[0];
        // Launches the gun's attack straight in the name of the wielder, without weapon, clip or
        // rhythm, and returns by how much this one shot raised his damage bonus.
        float Fire(KQShellHero wielder)
        {
            var before = wielder.value(Group.increase_damage_percent);
            condor.Launch(new KQAttackArgs { Killer = wielder });
            return wielder.value(Group.increase_damage_percent) - before;
        }
        for (var shot = 0; shot < 30; shot++) Fire(hero);
        // Thirty shots at 2.83 would make about 85, so the 50 is the limit at work. The friend
        // fires the same attack object and still gains a first step, so the count belongs to the
        // wielder and not to the gun.
        Assert.Equal(50, hero.value(Group.increase_damage_percent));
        Assert.Equal(2.83f, Fire(friend), .01f);

        // Another attribute buff is put on him before the pause of a second and a half, and must
        // not keep the old bonus alive. Had he stayed at the limit of 50, the next shot would add
        // 0 and not 2.83.
        hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = Group.increase_speed_percent, value = 1 });
        Ticks(90);
        Assert.Equal(2.83f, Fire(hero), .01f);
    }

    [Fact]
    public void Blows_fill_the_gauge_of_the_ultimate()
    {
        var hero = Hero();
        var victim = Spawn(x: 3);
        // The attack is sent directly to the victim's receiver with the hero as its source, and
        // mustHit keeps chance out. One blow has to fill the gauge a little, but not beyond half.
        KQBattle.SendAttack([victim.AttackReceiver], new KQShellOffensive(new KQMAttack { damage = 60, tags = [KQMAttack.Tag.mustHit] }, hero), hero);
        Ticks(2);
        Assert.InRange(hero.fury.rate, .001f, .5f);
    }

    [Fact]
    public void An_ammo_pack_fills_the_clip()
    {
        var hero = Hero(worn: (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3));
        var clip = hero.dsWeaponSwitch.weaponNow.clip;
        clip.value = 1;
        MivolPoolPoolKit.spawn(Resources.Load<SceneObject>("Misc/AmmoPack Clip[dropItem]"), hero.Position);
        // The clip has to be completely full, starting from a single cartridge: a pack that added
        // only some would not end the wait.
        Run(() => clip.rate == 1, 240);
    }
}
