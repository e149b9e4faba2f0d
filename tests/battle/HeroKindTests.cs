/*
 * Plays out what sets the four heroes apart, above all their ultimates, and lastly how companions
 * act without a player. A test usually builds its heroes with Hero, places a target with Spawn or
 * Giant, starts an ultimate with Ultimate and lets time pass with Ticks, Run or Until; setting
 * fury.rate to 0 ends the ultimate early. Bonuses are read back through Count and From, or through
 * TalentBuffScaller, where 1 means none. Limits are in ticks, 60 to a second; in Rizade's slow
 * world the world runs at .15 and her team at .7, so the team's times are divided by .7.
 */
using Ids = KQMAbility.Ids;
using Group = KQMAttribute.Group;
using Place = KQBackendHeroSlot.Name;

namespace Tests.Battle;

/// <summary>What makes each of the four heroes somebody else.</summary>
public sealed class HeroKindTests : HeroBattle
{
    /// <summary>
    /// Returns before a tick has passed, so whatever the ultimate does over time needs Ticks, Run
    /// or Until after it.
    /// </summary>
    static void Ultimate(KQShellHero hero)
    {
        hero.fury.rate = 1;
        hero.slotUse(hero.slotAbility);
    }

    /// <summary>Somebody who stands a lot.</summary>
    Dummy Giant(float x, int health = 1_000_000)
    {
        var giant = Spawn(x: x);
        giant.Like = new Kind("giant", health);
        giant.ccr!.Object.Layer = Layers.CharacterEnemyThrough;
        giant.buffRefresh();
        // Comes last, so that full health is measured with the new kind already in place.
        giant.Hp.rate = 1;
        return giant;
    }

    /// <summary>
    /// Deals ten times the health of a usual giant, past armor and without a miss, so one call is
    /// enough. The killer must also be an IHitCallback, or the cast throws.
    /// </summary>
    static void Kill(KQShell victim, IKQTeamMember by)
    {
        var attack = new KQMAttack { damage = 1e7f, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] };
        KQBattle.SendAttack([victim.AttackReceiver], new KQShellOffensive(attack, by), (KQBattle.IHitCallback)by);
    }

    static int Count(KQShell unit, Func<KQBuff, bool> which) => unit.buffes.Count(which);
    /// <summary>
    /// Knows a buff by its group and value alone, within .01, so two sources that give the same
    /// amount are counted together.
    /// </summary>
    static bool From(KQBuff buff, Group group, float value) => buff.data.AttributeGroup == group && MathF.Abs(buff.data.value - value) < .01f;

    /// <summary>Also with the talent that gives fury for each hit.</summary>
    [Fact]
    public void Hits_make_an_ultimate_longer_but_not_endless()
    {
        var hero = Hero(KQMHero.Name.Rizade, [Ids.Pepper0FuryRate]);
        var giant = Giant(3);
        Ultimate(hero);
        var attack = new KQMAttack { damage = 10_000, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] };
        // One hit lands in each tick, and the giant is refilled first so that he never runs out.
        // If hits could prolong the ultimate for ever, the limit of 3600 ticks would be reached
        // and Run would fail.
        Run(() =>
        {
            giant.Hp.rate = 1;
            KQBattle.SendAttack([giant.AttackReceiver], new KQShellOffensive(attack, hero), (KQBattle.IHitCallback)hero);
            return !hero.InUltiamte;
        }, ticks: 60 * 60);
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Who is quick is ready before the stop after his last hit is over.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Rizade, ItemId.icon_Weapon_PepperEX_NormalMelee_3, 0)]
    [InlineData(KQMHero.Name.Rizade, ItemId.icon_Weapon_PepperEX_NormalMelee_3, 100)]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Weapon_VodiEX_Katana_3, 50)]
    public void Each_blow_of_a_combo_begins_once(KQMHero.Name name, ItemId weapon, float quicker)
    {
        var (hero, giant, hits) = (Hero(name, (Place.weaponMajor, weapon)), Giant(1), 0);
        hero.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = Group.increase_attack_speed_percent, value = quicker });
        giant.Hurted += (_, _) => hits++;
        var begun = new HashSet<object>();
        hero.AttackAllowed = true;
        for (var i = 0; i < 10 * 60; i++)
        {
            // Puts the giant back one unit in front of the hero before each tick, so that a blow
            // which moves him doesn't break off the combo.
            giant.Position = hero.Position + Vector3.UnitX * hero.faceInFloat;
            giant.Hp.rate = 1;
            Ticks(1);
            // Collects the playing entries and not the clip names, so that the same clip played
            // again can count as another blow.
            if (hero.skeletonAnimation.Current(KQActorAnimationHero.BodyLayer) is { } move && move.Clip.Name.Contains("Combo")) begun.Add(move);
        }
        // A blow that was begun twice would raise this above the hits. One more is allowed,
        // because the last may have begun without having landed yet.
        Assert.InRange(begun.Count, hits, hits + 1);
    }

    // ---- Vizoro

    [Theory]
    [InlineData(Minion.CherryTurret)]
    [InlineData(Minion.CherryTitan, Ids.Cherry5Titan)]
    public void Vizoro_calls_one_helper_that_fights_until_her_fury_ends(Minion kind, params Ids[] talents)
    {
        var hero = (KQShellHeroCherry)Hero(KQMHero.Name.Vizoro, talents);
        Ultimate(hero);
        Run(() => hero.MrHat != null, 60);
        var hat = hero.MrHat!;
        Assert.Equal((kind, hero.Team, hero), (hat.MinionData, hat.Team, (KQShellHero?)hat.Owner));
        Assert.InRange(hat.Position.X - hero.Position.X, 1, 2);
        Until(hero, hero.StateIdle);
        // Starts the ultimate once more while the helper is there, which must keep him and call no
        // second one.
        hero.UltimateStart();
        Ticks(60);
        Assert.Same(hat, hero.MrHat);
        Assert.Single(hero.Team.Alives.OfType<KQShellMinion>());
        hero.fury.rate = 0;
        // No tick lies between this and the empty gauge, so the assignment itself has to send the
        // helper off. The team's list is asked only two ticks later.
        Assert.Null(hero.MrHat);
        Assert.Same(hat.stateDead, hat.state);
        Ticks(2);
        Assert.DoesNotContain(hat, hero.Team.Alives);
    }

    [Theory]
    [InlineData("Turret_Single")]
    [InlineData("gunFireHMG", Ids.Cherry5Titan)]
    [InlineData("turretFire", Ids.Cherry5Tunnel)]
    public void Whoever_shoots_for_Vizoro_is_heard(string bang, params Ids[] talents)
    {
        var hero = Hero(KQMHero.Name.Vizoro, talents);
        Giant(4);
        Ultimate(hero);
        var sounds = new List<HeardSound>();
        // Listens after each tick, since a short bang would be missed by a single look at the end.
        Run(() =>
        {
            AudioSource.Hear(sounds);
            return sounds.Any(sound => sound.Clip.Name == bang);
        }, ticks: 60 * 10);
    }

    [Fact]
    public void The_walking_helper_strikes_as_hard_as_her_things_are_rare()
    {
        (Place Place, ItemId Item)[] rare =
        [
            (Place.armor, ItemId.icon_Armor_Health_Lv5_Jacket_5), (Place.pants, ItemId.icon_Armor_Health_Lv5_Pants_5),
            (Place.shoes, ItemId.icon_Armor_Health_Lv5_Shoes_5), (Place.gloves, ItemId.icon_Armor_Charge_Lv5_Gloves_5),
        ];
        var hero = Hero(KQMHero.Name.Vizoro, [Ids.Cherry5Titan], rare);
        var blow = 0f;
        Giant(4).Hurted += (_, report) =>
        {
            // Takes only the helper's first fist, known by its id, and divides the damage done by
            // the attack's own. A fist of 10 that takes 30 gives 3, so blow is the factor that her
            // rare things add.
            if (report.Result.AttackData is { id: "CherryTitanMelee1" } fist) blow = report.Result.damage / fist.damage;
        };
        Ultimate(hero);
        Run(() => blow > 0);
        Assert.InRange(blow, 2, 4);
    }

    [Fact]
    public void Nobody_calls_for_help_who_is_down()
    {
        var hero = (KQShellHeroCherry)Hero(KQMHero.Name.Vizoro);
        Ultimate(hero);
        Ticks(6);
        // Falls six ticks into the ultimate, before the helper is expected. A healthy Vizoro has
        // hers within 60 ticks, so the 60 that follow would show one who came in spite of her
        // death.
        hero.Die();
        Ticks(60);
        Assert.Null(hero.MrHat);
        // Looks among the fainted too, so that a helper who came and fell at once would also be
        // found.
        Assert.DoesNotContain(hero.Team.membersIncludingFainted, member => member is KQShellMinion);
    }

    [Theory]
    [InlineData(8, 50, Ids.CherrySerialKiller)]
    [InlineData(15, 100, Ids.CherrySerialKiller, Ids.Cherry3KillingSpree)]
    public void Kills_make_Vizoro_quicker_up_to_a_point(float each, float most, params Ids[] talents)
    {
        var hero = Hero(KQMHero.Name.Vizoro, talents);
        var mate = Hero(KQMHero.Name.Vodi);
        // Turns percent into the factor that TalentBuffScaller gives: 24 percent is expected as
        // 1.24.
        void Expect(float percent) => Assert.Equal(1 + percent / 100, hero.TalentBuffScaller(Group.increase_attack_speed_percent), .001f);
        // A kill by her mate comes first and must not count for her.
        Kill(Spawn(x: 9), mate);
        Expect(0);
        for (var kills = 1; kills <= 8; kills++)
        {
            Kill(Spawn(x: 9), hero);
            // With 8 for each kill the sixth gives 48, and the seventh is held at 50 instead of
            // 56. With 15 the seventh is held at 100 instead of 105.
            Expect(MathF.Min(kills * each, most));
        }
        Ticks(25 * 60);
        // After 25 seconds without a kill the whole bonus is gone, and the next kill starts again
        // from one step.
        Expect(0);
        Kill(Spawn(x: 9), hero);
        Expect(each);
    }

    [Fact]
    public void Vizoros_auras_reach_her_whole_side_while_the_ultimate_runs()
    {
        var hero = Hero(KQMHero.Name.Vizoro, [Ids.Cherry3AuroAttack, Ids.Cherry4AuroSupport]);
        var mate = Hero(KQMHero.Name.Vodi);
        Ultimate(hero);
        // The mate has neither talent himself, so the 4 percent of health per second and the
        // factor of 1.25 below can only have come over from her.
        Run(() => mate.value(Group.increase_health_regenerate_max_hp_percent_per_second) == 4, 90);
        Assert.Equal(1.25f, mate.TalentBuffScaller(Group.increase_damage_percent), .001f);
        hero.fury.rate = 0;
        Ticks(120);
        Assert.Equal((0f, 1f), (mate.value(Group.increase_health_regenerate_max_hp_percent_per_second), mate.TalentBuffScaller(Group.increase_damage_percent)));
    }

    // ---- Rizade

    [Fact]
    public void Who_borrows_a_second_Rizade_keeps_her_own_slow_world_when_the_others_ends()
    {
        var (hero, friend) = (Hero(), Hero());
        // An enemy has to be on the field, or the world would keep its usual pace during the
        // ultimates.
        Spawn(x: 8);
        // A hero's own pace is TimeSpeed times the world's scale, so .7 in a world at .15 means a
        // TimeSpeed of about 4.67. Both Rizades are checked, because both belong to the team.
        void Expect(float world, float team)
        {
            Ticks(2);
            Assert.Equal(world, Clock.Scale, .001f);
            foreach (var rizade in (KQShellHero[])[hero, friend]) Assert.Equal(team, rizade.TimeSpeed * Clock.Scale, .001f);
        }
        Ultimate(friend);
        Ultimate(hero);
        Expect(.15f, .7f);
        friend.fury.rate = 0;
        // The friend's ultimate is over but the other still runs, so neither the world nor the
        // team may change yet.
        Expect(.15f, .7f);
        hero.fury.rate = 0;
        Expect(1, 1);
    }

    [Fact]
    public void Rizades_team_goes_on_while_the_world_crawls_and_her_death_sets_it_free()
    {
        var hero = Hero(KQMHero.Name.Rizade, [Ids.Pepper1TheWorldAuro, Ids.Pepper4Duration]);
        var (mate, enemy) = (Hero(KQMHero.Name.Vodi, (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3)), Spawn(x: 8));
        // Emptied beforehand, so that the full clip found one tick later must have been filled
        // since.
        mate.dsWeaponSwitch.weaponNow.clip.value = 0;
        Ultimate(hero);
        Ticks(1);
        Assert.Equal(.15f, Clock.Scale, .001f);
        Assert.Equal(.7f, mate.TimeSpeed * Clock.Scale, .001f);
        Assert.Equal(1, enemy.TimeSpeed);
        Assert.Equal(1, mate.dsWeaponSwitch.weaponNow.clip.rate);
        Assert.Equal(1.8f, hero.TalentBuffScaller(Group.increase_damage_percent), .001f);
        // Using it again must leave nothing behind.
        Ultimate(hero);
        // If the second use multiplied the speed of the first, this would come to about 3.3
        // instead of .7.
        Assert.Equal(.7f, hero.TimeSpeed * Clock.Scale, .001f);
        hero.Die();
        Ticks(1);
        Assert.Equal((1f, 1f, 1f), (Clock.Scale, mate.TimeSpeed, hero.TalentBuffScaller(Group.increase_damage_percent)));
        // Sets a pace of its own after the ultimate is over. Ending it once more must leave that
        // alone and not put the scale back to 1.
        Clock.Scale = .5f;
        hero.UltimateEnd();
        Assert.Equal(.5f, Clock.Scale);
    }

    /// <summary>She had reported for duty after the fight.</summary>
    [Fact]
    public void Rizade_greets_as_soon_in_her_slow_world()
    {
        var hero = Hero();
        Spawn(x: 8);
        Ultimate(hero);
        hero.BattleMode();
        // Eight seconds of ticks are only 1.2 seconds of a world at .15, so a greeting that went
        // by the world's clock could come too late.
        Ticks(60 * 8);
        Assert.Contains(hero.BattleVoices, line => line.State == BattleVoiceState.Start && KQShell.LastWords.Contains(line.Text));
    }

    [Fact]
    public void Who_gets_up_in_the_slow_world_is_as_quick_in_it_as_his_team()
    {
        var (hero, mate) = (Hero(), Hero(KQMHero.Name.Vodi));
        Spawn(x: 8);
        Ultimate(hero);
        // He falls and gets up within the same ultimate, so his speed has to be right afterwards
        // without a new one to set it, and has to return to exactly 1 when it ends.
        mate.Die();
        Ticks(30);
        mate.Revive();
        Ticks(2);
        Assert.Equal(.7f, mate.TimeSpeed * Clock.Scale, .001f);
        hero.fury.rate = 0;
        Ticks(2);
        Assert.Equal((1f, 1f), (mate.TimeSpeed, Clock.Scale));
    }

    /// <summary>Whose decisions or shots went by the world's clock would stand there for most of her ultimate.</summary>
    [Theory]
    [InlineData(Minion.CherryTurret)]
    [InlineData(Minion.PoliceOrvik)]
    public void Who_fights_for_the_heroes_is_as_quick_as_they_in_the_slow_world(Minion kind)
    {
        var (hero, rizade, victim) = (Hero(KQMHero.Name.Vizoro), Hero(), Spawn(x: 4));
        victim.AddBuff(KQMBuff.Ids.controlFree);
        var (hits, home) = (0, victim.Position);
        victim.Hurted += (_, _) => hits++;
        // Creates the helper directly instead of through an ultimate, so that both kinds can be
        // tried and only Rizade's ultimate changes the pace.
        Battle.CreateMinion(kind, Battle.teamAlly, new(1, KQShell.Hip, 0))!.Owner = hero;
        int Hits(int ticks)
        {
            // Starts hits again at 0, the same variable that the handler above raises, so each
            // call returns only what fell in its own ticks.
            for (hits = 0; ticks > 0; ticks--)
            {
                // After each tick the victim is healed and put back home, so that he neither dies
                // nor drifts out of range and both measurements have the same target.
                Ticks(1);
                (victim.Hp.rate, victim.Position, victim.MovingTarget) = (1, home, home);
            }
            return hits;
        }
        // The first 200 ticks are thrown away, so that the helper's start doesn't spoil the usual
        // count.
        Hits(200);
        var usual = Hits(800);
        Ultimate(rizade);
        // At the team's pace about 70 hits are due for 100 usual ones, and 50 to 90 are accepted.
        // At the world's pace there would be only about 15.
        Assert.InRange(Hits(800), .5f * usual, .9f * usual);
    }

    /// <summary>The world's two seconds would be ten of his.</summary>
    [Theory]
    [InlineData(false, 120)]
    [InlineData(true, 172)]
    public void Who_got_up_can_be_hit_again_after_two_seconds_of_his_own_and_blinks_until_then(bool slowWorld, int ticks)
    {
        var (hero, mate) = (Hero(), Hero(KQMHero.Name.Vodi));
        Spawn(x: 8);
        if (slowWorld) Ultimate(hero);
        mate.Die();
        Ticks(30);
        mate.Revive();
        var (view, gone, longest) = (mate.skeletonAnimation.Get<SkeletonView>()!, 0, 0);
        var after = 0;
        for (; !mate.AttackReceiver.active; after++)
        {
            Ticks(1);
            // Counts the ticks in a row in which he can't be seen and starts again at 0 when he
            // shows. The longest such run is one blink, which should take five to seven ticks.
            gone = view.Enabled ? 0 : gone + 1;
            longest = Math.Max(longest, gone);
        }
        // Two seconds of his own are 120 ticks; at a pace of .7 they take 120 / .7, about 172.
        Assert.InRange(after, ticks - 2, ticks + 3);
        Assert.InRange(longest, 5, 7);
        Ticks(1);
        Assert.Equal((true, false), (view.Enabled, mate.linker.fxTwinkleFade!.Enabled));
    }

    /// <summary>Or the meal would hold her for half of her ultimate.</summary>
    [Theory]
    [InlineData(false, 60)]
    [InlineData(true, 86)]
    public void Who_eats_in_the_slow_world_walks_on_after_a_second_of_her_own(bool slowWorld, int ticks)
    {
        var hero = Hero(KQMHero.Name.Rizade, (Place.weaponMajor, ItemId.icon_Food_Meron_Reward_1));
        Spawn(x: 20);
        if (slowWorld) Ultimate(hero);
        hero.slotUse(hero.slotItems[0]!);
        var eaten = 0;
        // Counts the ticks spent in the eating state. The target is pushed ahead each time, so
        // that she walks off as soon as the meal lets her: after 60 ticks, or 60 / .7, about 86,
        // in the slow world.
        for (var eating = hero.state; hero.state == eating; eaten++)
        {
            hero.MovingTarget = hero.Position + new Vector3(4, 0, 0);
            Ticks(1);
        }
        Assert.InRange(eaten, ticks - 2, ticks + 2);
    }

    [Theory]
    [InlineData(KQMHero.Name.Vodi, 1)]
    [InlineData(KQMHero.Name.Videro, 1.2f)]
    [InlineData(KQMHero.Name.Vizoro, .5f)]
    public void Whose_own_great_moment_comes_in_the_slow_world_is_free_as_soon_as_ever(KQMHero.Name name, float seconds)
    {
        var (rizade, hero) = (Hero(), Hero(name));
        Spawn(x: 20);
        Ultimate(rizade);
        Ticks(2);
        Ultimate(hero);
        Assert.NotSame(hero.StateIdle, hero.state);
        // Converts seconds of the hero's own into ticks and adds five to spare: 1.2 seconds become
        // 102 and 5, so 107.
        Until(hero, hero.StateIdle, (int)(seconds * 60 / .7f) + 5);
        Ticks(60);
        Assert.All(Battle.teamAlly.Alives, mate => Assert.Equal(.7f, mate.TimeSpeed * Clock.Scale, .001f));     // also whom he has called
    }

    /// <summary>It lasts so long that a friend may slow the world down in the middle of it, or ice may come.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_happens_to_time_meanwhile_the_human_train_stops(bool frozen)
    {
        var (hero, rizade) = (Hero(KQMHero.Name.Videro, [Ids.Videro30Anger]), Hero());
        Spawn(x: 20);
        // Ice is there before the train starts, while the slow world comes two ticks after it.
        // Both cases share the limit below, 2.5 seconds at a pace of .7 and ten ticks more, which
        // is 224.
        if (frozen) hero.AddBuff(new KQMBuff(KQMBuff.Ids.Frozen) { duration = .5f });
        Ultimate(hero);
        Ticks(2);
        if (!frozen) Ultimate(rizade);
        Until(hero, hero.StateIdle, (int)(2.5f * 60 / .7f) + 10);
    }

    /// <summary>Or she could stop the world for a friend, and kneel beside him until it is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_stops_the_world_for_a_friend_has_him_up_as_soon_as_ever(bool slowWorld)
    {
        var (rizade, friend) = (Hero(), Hero(KQMHero.Name.Vodi));
        Spawn(x: 20);
        Strike(friend, 1.1f);
        Until(friend, friend.stateDead, 300);
        Ticks(90);
        if (slowWorld) Ultimate(rizade);
        Put(rizade, friend.Position + new Vector3(1, 0, 0));
        var helped = 0f;
        // Adds up Rizade's own seconds, the clock's delta times her TimeSpeed, so that one range
        // fits both cases although the slow one takes more ticks. It gives up at 20.
        for (; friend.Dead && helped < 20; helped += Clock.Delta * rizade.TimeSpeed) Ticks(1);
        Assert.InRange(helped, 6.3f, 6.8f);
    }

    [Fact]
    public void The_slow_world_lasts_as_long_as_its_gauge()
    {
        var hero = Hero();
        Spawn(x: 8);
        Ultimate(hero);
        var seconds = 0f;
        for (; Clock.Scale < 1 && seconds < 30; seconds += Clock.Step) Ticks(1);
        // The loop counts whole steps while her gauge runs at .7 of them, so 7 seconds of hers
        // would be 10 here.
        Assert.Equal(hero.UltimateDuration / .7f, seconds, .3f);
    }

    [Fact]
    public void The_slow_world_runs_as_usual_from_the_last_enemy_to_the_next()
    {
        var hero = Hero();
        Ultimate(hero);                                             // a moment too late
        Expect(1, 1);
        var enemy = Spawn(x: 8);
        void Expect(float world, float team)
        {
            Ticks(2);
            Assert.Equal(world, Clock.Scale, .001f);
            Assert.Equal(team, hero.TimeSpeed * Clock.Scale, .001f);
        }
        Expect(.15f, .7f);
        Kill(enemy, hero);
        Expect(1, 1);
        // The ultimate still runs, so a new enemy is enough to slow the world again without
        // another press.
        Spawn(x: 9);
        Expect(.15f, .7f);
        hero.fury.rate = 0;
        Expect(1, 1);
    }

    [Fact]
    public void Rizade_kicks_whoever_is_near_and_needs_a_rest_after_it()
    {
        var hero = (KQShellHeroPepper)Hero(KQMHero.Name.Rizade, [Ids.Pepper2BallKick], (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3));
        hero.dsWeaponSwitch.index = 0;
        var victim = Giant(hero.Position.X + 1);
        var hurt = 0;
        // Counts only hits that carry the ballhurt control, so that shots from her gun aren't
        // taken for the kick.
        victim.Hurted += (_, hit) => hurt += hit.Result.control?.type == KQMControl.Type.ballhurt ? 1 : 0;
        Ticks(1);
        hero.AttackAllowed = true;
        Until(hero, hero.states.OfType<KQShellHeroPepper.StateBallKick>().Single(), 30);
        Run(() => hurt == 1, 60);
        Assert.False(hero.pepperDashEnable);
        hero.AttackAllowed = false;
        Until(hero, hero.StateIdle);
        Assert.False(hero.canPush);
        // The rest is still on six seconds after she is idle again and over 70 ticks later, so it
        // ends between 360 and 430 ticks.
        Ticks(6 * 60);
        Assert.False(hero.pepperDashEnable);
        Ticks(70);
        Assert.True(hero.canPush && hero.statePush is KQShellHeroPepper.StateBallKick);
        // The kick belongs to the gun at index 0. With the last weapon in hand the same push is an
        // ordinary melee state.
        hero.dsWeaponSwitch.index = hero.dsWeaponSwitch.weapons.Length - 1;
        Assert.True(hero.canPush && hero.statePush is KQShellHero.KQStateMeleeHero);
    }

    [Fact]
    public void The_stab_in_the_back_is_ready_again_after_a_pause()
    {
        var hero = Hero();
        // Asks for exactly one such buff, so a bonus that was given twice counts as not ready.
        bool Ready() => Count(hero, buff => From(buff, Group.increase_damage_percent, 60)) == 1;
        Run(Ready, 9 * 60);
        var victim = Giant(3);
        void Hit() => KQBattle.SendAttack([victim.AttackReceiver], new KQShellOffensive(new KQMAttack { damage = 10 }, hero), hero);
        Hit();
        Ticks(60);
        Hit();
        // The first hit doesn't use the bonus up at once: it is still there 60 ticks later and
        // gone at 130.
        Assert.True(Ready());
        Ticks(70);
        Assert.False(Ready());
        Ticks(5 * 60);
        Assert.False(Ready());
        Ticks(60);
        // Counted from the first hit, the bonus is still missing after 430 ticks and back after
        // 490.
        Assert.True(Ready());

        hero.Die();
        Ticks(60);
        hero.Revive();
        // After death and revival it has to return within the same nine seconds that were allowed
        // at the start.
        Run(Ready, 9 * 60);
    }

    // ---- Vodi

    /// <summary>Each of them has a talent for it.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Rizade, Ids.Pepper0Recover)]
    [InlineData(KQMHero.Name.Vizoro, Ids.Cherry0Recover)]
    [InlineData(KQMHero.Name.Vodi, Ids.Vodi5Recover)]
    [InlineData(KQMHero.Name.Videro, Ids.Videro5Recover)]
    public void Whom_nobody_hits_for_five_seconds_heals_up_to_four_fifths(KQMHero.Name name, Ids talent)
    {
        var hero = Hero(name, [talent]);
        Strike(hero, .7f);
        var left = hero.Hp.rate;
        Ticks(280);
        // 280 ticks are just under five seconds, so the health must not have moved yet.
        Assert.Equal(left, hero.Hp.rate, .02f);
        Ticks(4 * 60);
        // By now 520 ticks have passed, and the three to four seconds beyond the first five should
        // have given back between .1 and .3.
        Assert.InRange(hero.Hp.rate, left + .1f, left + .3f);
        Ticks(20 * 60);
        Assert.Equal(.8f, hero.Hp.rate, .02f);
    }

    [Theory]
    [InlineData(1, 0, "")]
    [InlineData(.88f, 2, "FX_VodiRage")]
    [InlineData(.5f, 10, "FX_VodiRage_big")]
    [InlineData(.1f, 15, "FX_VodiRage_big")]
    [InlineData(.1f, 22, "FX_VodiRage_big", Ids.Vodi10Vengeance, Ids.Vodi30Rampage)]
    public void What_Vodi_has_lost_makes_him_angry(float health, int stacks, string effect, params Ids[] talents)
    {
        var hero = (KQShellHeroVodi)Hero(KQMHero.Name.Vodi, [Ids.Vodi15PainKiller, .. talents]);
        hero.Hp.rate = health;
        Ticks(70);
        // The cases fit one stack for each 5 percent lost: 12 percent give 2 and 50 give 10. 90
        // would give 18, but 15 are expected, and 22 with the two further talents.
        Assert.Equal(stacks, hero.Stacks);
        Assert.Equal(stacks * 1.5f, hero.value(Group.IncreaseResistance), .01f);
        var shown = hero.DisplayTransform.Children.Where(child => child.Object is { Active: true, Name: var name } && name.StartsWith("FX_VodiRage"));
        // Compares the whole list, so the weaker effect must not stay on beside the big one.
        // "(Clone)" is what Unity adds to the name of an instantiated object.
        Assert.Equal(effect == "" ? [] : [effect], shown.Select(child => child.Object.Name.Replace("(Clone)", "")));
        hero.Die();
        Assert.DoesNotContain(hero.DisplayTransform.Children, child => child.Object.Active && child.Object.Name.StartsWith("FX_VodiRage"));
    }

    [Fact]
    public void Vodi_throws_everybody_back_becomes_a_berserker_and_calms_down_again()
    {
        var hero = Hero(KQMHero.Name.Vodi);
        var (look, near) = (hero.skeletonAnimation.Data, Giant(hero.Position.X + 2));
        Ultimate(hero);
        Ticks(40);
        Assert.Equal("Vodi_ultimate", hero.skeletonAnimation.Data!.Name);
        Assert.Same(near.stateBlowaway, near.state);
        Until(hero, hero.StateIdle);
        Ticks(60);
        // His skeleton data is another one now, and the usual idle has to play on it as well.
        Assert.Equal("lower_Idle", hero.getAnimation(KQActorAnimationHero.BodyLayer));
        Ultimate(hero);
        Until(hero, hero.StateIdle);
        // A second ultimate during the first must not add to it: multiplied once more, the factor
        // would be 2.56.
        Assert.Equal(1.6f, hero.TalentBuffScaller(Group.increase_damage_percent), .001f);
        Ticks(30);
        hero.fury.rate = 0;
        // Read without a tick after the gauge was emptied, so look, damage and protection all have
        // to go back at once.
        Assert.Equal((look, 1f, false), (hero.skeletonAnimation.Data, hero.TalentBuffScaller(Group.increase_damage_percent), hero.contains(KQMBuff.Ids.controlFree)));
        // An empty gauge may say so again at any time.
        hero.state = hero.stateHurt;
        hero.UltimateEnd();
        Assert.Same(hero.stateHurt, hero.state);
    }

    [Fact]
    public void Lost_health_becomes_fury_once()
    {
        var hero = Hero(KQMHero.Name.Vodi, [Ids.Vodi30HatredCapacitor]);
        Ticks(130);
        Assert.Equal(0, hero.fury.rate);
        hero.Hp.rate = .5f;
        Ticks(130);
        // Half of the health lost gives .4 fury. Were the same loss counted again within the 130
        // ticks, the gauge would stand higher.
        Assert.Equal(.4f, hero.fury.rate, .01f);
    }

    // ---- Videro

    [Fact]
    public void What_Videro_swallows_adds_up_to_a_limit()
    {
        var hero = (KQShellHeroVidero)Hero(KQMHero.Name.Videro);
        float Seconds() => hero.buffes.Where(buff => From(buff, Group.increase_damage_percent, 30)).Sum(buff => buff.data.duration);
        foreach (var expected in new[] { 2f, 4f, 6f, 8f, 10f, 12f, 12f })
        {
            // Each helping of 1 adds two seconds up to twelve, so the seventh changes nothing.
            hero.VideroMTBff(1);
            Assert.Equal(expected, Seconds(), .01f);
        }
        Ticks(13 * 60);
        // Thirteen seconds have used up the old twelve, so half a helping now stands alone with
        // its one second.
        hero.VideroMTBff(.5f);
        Assert.Equal(1, Seconds(), .01f);
    }

    /// <summary>Hits prolong an ultimate, and sounds go on in a pause.</summary>
    [Fact]
    public void Videro_sings_for_as_long_as_his_ultimate_lasts()
    {
        var hero = (KQShellHeroVidero)Hero(KQMHero.Name.Videro);
        bool Heard()
        {
            var heard = new List<HeardSound>();
            AudioSource.Hear(heard);
            return heard.Exists(sound => sound.Clip == hero.UltimateMusicFx);
        }
        Ultimate(hero);
        Clock.Pause(this);
        // Pauses for the length of the music and a second more. As sounds go on meanwhile, a piece
        // played only once would be over by now.
        Ticks((int)(60 * hero.UltimateMusicFx!.Length) + 60);
        Clock.Resume(this);
        Ticks(2);
        Assert.True(Heard());
        hero.fury.rate = 0;
        Ticks(2);
        Assert.False(Heard());
    }

    [Fact]
    public void Videro_eats_on_the_move()
    {
        var hero = Hero(KQMHero.Name.Videro, (Place.weaponMajor, ItemId.icon_Food_Meron_3));
        hero.Hp.rate = .1f;
        var meal = hero.slotItems[0]!;
        meal.count = 1;
        hero.slotUse(meal);
        var eating = hero.state;
        var start = hero.Position.X;
        for (var i = 0; i < 120; i++)
        {
            hero.MovingTarget = hero.Position + new Vector3(3, 0, 0);
            Ticks(1);
            if (i == 20) Assert.Equal(1, meal.count);               // he runs, and hasn't bitten yet
        }
        // Still the state in which the meal began, so running for two seconds has not broken it
        // off.
        Assert.Same(eating, hero.state);
        Assert.Equal("lower_Run", hero.getAnimation(KQActorAnimationHero.BodyLayer));
        Assert.InRange(hero.Position.X - start, 2, 12);
        Assert.Equal(0, meal.count);
        Assert.Contains(hero.buffes, buff => From(buff, Group.increase_damage_percent, 30));
    }

    [Fact]
    public void Who_strikes_Videro_after_his_meal_regrets_it_once_in_two_seconds()
    {
        var hero = (KQShellHeroVidero)Hero(KQMHero.Name.Videro, [Ids.Videro30Taunt]);
        var enemy = Giant(hero.Position.X + 1);
        var hurt = 0;
        enemy.Hurted += (_, _) => hurt++;
        Strike(hero, .01f, enemy);
        // Before the meal a strike costs the enemy nothing, so the hits counted later come from
        // the meal.
        Assert.Equal(0, hurt);
        // Gives him what a meal would give without the time to eat it, so that the strikes can
        // follow at once.
        hero.VideroMTBff(100);
        Strike(hero, .01f, enemy);
        Strike(hero, .01f, enemy);
        // Two strikes in a row are answered only once; the third comes 125 ticks later, just past
        // the two seconds, and is answered again.
        Assert.Equal(1, hurt);
        Ticks(125);
        Strike(hero, .01f, enemy);
        Assert.Equal(2, hurt);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Ids.Videro30Anger)]
    public void Videros_disco_stays_where_he_danced_or_comes_along(bool follows, params Ids[] talents)
    {
        var hero = Hero(KQMHero.Name.Videro, talents);
        var mate = Hero(KQMHero.Name.Rizade);
        var look = hero.skeletonAnimation.Data!.Skin;
        bool Cheered() => Count(mate, buff => From(buff, Group.increase_damage_percent, 25)) > 0;
        Ultimate(hero);
        Until(hero, hero.StateIdle, 240);
        Assert.Equal(look + "_Buff", hero.skeletonAnimation.Data!.Skin);
        Assert.NotNull(hero.getAnimation(0));
        Put(mate, hero.Position);
        Run(Cheered, 70);
        var stage = hero.Position;
        // He goes seven units away while his mate stays where he danced. If the disco stands still
        // she keeps the bonus, and if it follows him she loses it.
        Put(hero, stage - new Vector3(7, 0, 0));
        // Waits long enough for a bonus already given to run out, so that only one still being
        // renewed is seen.
        Ticks(130);
        Assert.Equal(!follows, Cheered());
        hero.fury.rate = 0;
        Ticks(70);
        Assert.False(Cheered());
        Assert.Equal(look, hero.skeletonAnimation.Data!.Skin);
    }

    [Fact]
    public void The_human_train_takes_along_whom_it_meets_and_lets_them_go()
    {
        var hero = Hero(KQMHero.Name.Videro, [Ids.Videro30Anger]);
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (-20, 20);
        // He starts at -15 and may go 18 units, so he ends at 3 at most, well within the camera's
        // bounds.
        Put(hero, new(-15, KQShell.Hip, 0));
        var (victim, stubborn) = (Giant(-13), Giant(-12.6f));
        // The second giant stands in the way as well, but what makes him free of control must keep
        // the train from taking him.
        stubborn.AddBuff(KQMBuff.Ids.controlFree);
        var (hurt, start) = (0, hero.Position.X);
        victim.Hurted += (_, _) => hurt++;
        Ultimate(hero);
        Until(hero, hero.StateIdle, 240);
        Assert.InRange(hurt, 3, 5);
        Assert.InRange(hero.Position.X - start, 10, 18);
        // The victim started two units ahead and the ride is at least ten long, so he can only be
        // this near if he was carried along.
        Assert.InRange(MathF.Abs(victim.Position.X - hero.Position.X), 0, 4);
        Assert.Equal(KQShell.RootMethod.PathFinding, stubborn.rootMethod);
    }

    [Theory]
    [InlineData(KQMHero.Name.Vizoro)]
    [InlineData(KQMHero.Name.Vodi)]
    [InlineData(KQMHero.Name.Videro)]
    public void A_story_that_begins_in_the_first_moments_of_an_ultimate_leaves_nothing_of_it(KQMHero.Name name)
    {
        var hero = Hero(name);
        Ticks(120);
        const float feast = 60;                                     // seconds that Videro's may last
        // Counts only buffs of more than a minute. Short ones may come and go between the two
        // counts without spoiling the comparison.
        int Lasting() => hero.buffes.Count(buff => buff.data.duration > feast);
        var (buffs, skin) = (Lasting(), hero.skeletonAnimation.Data);
        Ultimate(hero);
        Ticks(5);
        hero.StoryMode();
        Ticks(120);
        hero.BattleMode();
        Ticks(120);
        // The hero has to be alone on his side, so no helper called by the broken ultimate may be
        // left.
        Assert.Equal(hero, Assert.Single(Battle.teamAlly.Alives));
        Assert.Equal((buffs, skin), (Lasting(), hero.skeletonAnimation.Data));
    }

    /// <summary>Excited fingers press everything at once.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Vizoro)]
    [InlineData(KQMHero.Name.Vodi)]
    [InlineData(KQMHero.Name.Videro)]
    public void The_next_press_does_not_take_an_ultimate_back(KQMHero.Name name)
    {
        var hero = Hero(name, (Place.weaponMajor, ItemId.icon_Grenade_GrenadeBasic_3), (Place.weaponMinor, ItemId.icon_Skills_Dash_3), (Place.subWeaponMajor, ItemId.icon_Potion_HpGoodIceTea_4));
        hero.Hp.rate = .2f;
        Ultimate(hero);
        var begun = hero.state;
        Ticks(5);
        foreach (var thing in hero.slotItems) hero.slotUse(thing);
        Assert.Same(begun, hero.state);
        // Grenade and dash do nothing during the ultimate and keep their count. The drink needs no
        // state of its own, so it works, is used up and lifts the health from .2.
        Assert.Equal([1, 1, 0], hero.slotItems.Select(thing => (int)thing!.count));
        Assert.InRange(hero.Hp.rate, .7f, 1);
    }

    /// <summary>With the same thing in his hands and another look.</summary>
    [Theory]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Food_Meron_3)]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Grenade_GrenadeBasic_3)]
    [InlineData(KQMHero.Name.Videro, ItemId.icon_Food_Meron_3)]
    [InlineData(KQMHero.Name.Videro, ItemId.icon_Grenade_GrenadeBasic_3)]
    public void What_was_begun_in_an_ultimate_is_finished_after_it(KQMHero.Name name, ItemId thing)
    {
        var hero = Hero(name, (Place.weaponMajor, thing));
        var look = hero.skeletonAnimation.Data;
        Ultimate(hero);
        Run(() => hero.state == hero.StateIdle);
        hero.Hp.rate = .1f;
        hero.slotUse(hero.slotItems[0]);
        var (begun, bitten) = (hero.state, thing == ItemId.icon_Food_Meron_3);
        Ticks(10);
        // Ends the ultimate ten ticks into the meal or the throw. The look changes back under it,
        // but the state must stay the one that was begun.
        hero.fury.rate = 0;
        Ticks(2);
        Assert.Equal((false, look, begun), (hero.InUltiamte, hero.skeletonAnimation.Data, hero.state));
        Ticks(40);
        Assert.Equal(0, hero.slotItems[0]!.count);
        if (bitten) Assert.EndsWith("_Eating", hero.skeletonAnimation.GetAttachment("food"));
        Ticks(180);
        // Only the meal heals, from .1 to above .39; after the grenade the health has to be still
        // below that.
        Assert.Equal(bitten, hero.Hp.rate > .39f);
        Assert.Equal("lower_Idle", hero.getAnimation(KQActorAnimationHero.BodyLayer));
    }

    [Theory]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Food_Meron_3)]
    [InlineData(KQMHero.Name.Videro, ItemId.icon_Skills_Dash_3)]
    public void What_a_drink_protects_from_lasts_longer_than_a_meal_or_a_dance(KQMHero.Name name, ItemId then)
    {
        var hero = Hero(name, (Place.weaponMajor, ItemId.icon_Potion_ResistenceGreenTeaGood_4), (Place.weaponMinor, then));
        hero.slotUse(hero.slotItems[0]);
        if (name == KQMHero.Name.Videro) Ultimate(hero);
        else hero.slotUse(hero.slotItems[1]);
        Ticks(5 * 60);
        Assert.Same(hero.StateIdle, hero.state);
        // Meal or dance is over after five seconds, and its end must not take the drink's
        // protection away with it. After eleven seconds that has run out too.
        Assert.True(hero.contains(KQMBuff.Ids.controlFree));
        Ticks(6 * 60);
        Assert.False(hero.contains(KQMBuff.Ids.controlFree));
    }

    // ---- without a player

    [Theory]
    [InlineData(KQMHero.Name.Vizoro, ItemId.icon_Weapon_CherryEX_Sledgehammer_3)]
    [InlineData(KQMHero.Name.Vodi, ItemId.icon_Weapon_VodiEX_Katana_3)]
    [InlineData(KQMHero.Name.Rizade, ItemId.weapon_SMG_MP5A5_3)]
    public void A_companion_reaches_who_is_down_whatever_he_holds(KQMHero.Name name, ItemId weapon)
    {
        var me = Hero();
        var mate = Hero(name, (Place.weaponMajor, weapon));
        var steers = new KQGhostNPC(mate, mate, 0, Battle.itemsDroppedOnGround);
        steers.Start(.5f);
        Strike(me, 5);
        Until(me, me.stateDead, 300);
        Put(mate, me.Position + Vector3.UnitX * 7);                 // from further away he would be fetched
        // These three stand on his far side with 100,000 health each, so he has to turn away from
        // them and can't simply clear them first.
        for (var i = 1; i < 4; i++) Spawn(x: mate.Position.X + i).Like = new Kind("wall", 100_000);
        Run(() =>
        {
            // Nothing else here drives the companion, so his steering is updated by hand before
            // each tick.
            steers.Update(Clock.Delta);
            return Vector3.Distance(mate.Position, me.Position) < 2;
        }, 3 * 60);
    }

    [Theory]
    [InlineData(KQMHero.Name.Rizade)]
    [InlineData(KQMHero.Name.Vizoro)]
    [InlineData(KQMHero.Name.Vodi)]
    [InlineData(KQMHero.Name.Videro)]
    public void A_companion_clears_the_street_by_itself(KQMHero.Name name)
    {
        var me = Hero(KQMHero.Name.Rizade);
        Put(me, new(-6, KQShell.Hip, 0));
        // Gives him each ability that the model lists for this hero, so that the steering has to
        // cope with all of them at once.
        var talents = Brivor.Instance.Model.heros.find(name)!.abilities.Select(talent => talent.id).ToArray();
        var mate = Hero(name, talents, (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3));
        mate.fury.rate = 1;
        var steers = new KQGhostNPC(mate, mate, 0, Battle.itemsDroppedOnGround);
        steers.Start(.5f);
        var kills = 0;
        for (var wave = 0; wave < 4; wave++)
        {
            // Puts one enemy four units to either side, so four waves make the eight kills
            // expected below. A death credited to the enemy's own team doesn't count.
            for (var i = -1; i <= 1; i += 2)
                Spawn(x: mate.Position.X + i * 4).Died += (_, report) => kills += report.Killer == Battle.teamEnemy ? 0 : 1;
            Run(() =>
            {
                steers.Update(Clock.Delta);
                return Battle.teamEnemy.Alives.Count == 0;
            }, 20 * 60);
        }
        Assert.Equal(8, kills);
        Assert.False(mate.Dead);
    }
}
