namespace Tests.Battle.Manager;

/// <summary>Who has the screen, the stick and the camera.</summary>
public sealed class ModeTests : WholeBattle
{
    [Fact]
    public void A_cut_scene_that_begins_while_control_is_given_keeps_the_screen()
    {
        var given = Battle.ControlMode();
        Seconds(.5f);
        Battle.StoryMode();
        Seconds(1);
        Assert.True(given.Ended);
        Assert.Equal("Story", Page);
        Assert.False(Battle.InControlMode || Battle.InputManger!.Enabled || Hero.AttackReceiver.active);
        Battle.ControlMode();
        Seconds(1.1f);
        Assert.Equal("Control", Page);
        Assert.True(Battle.InControlMode && Battle.InputManger.Enabled && Hero.AttackReceiver.active);
    }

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
            Battle.ControlMode();
        }
        else
        {
            var breaks = 0;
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
        Hero.slotItems[1] = Hero.bSlot(nameof(ItemId.icon_Potion_HpGoodIceTea_4));
        Battle.onShelled(Hero);
        Battle.StoryMode();
        Seconds(1);
        Battle.ControlMode();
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
        Hero.slotItems[2] = Hero.bSlot(thing.ToString());
        Battle.onShelled(Hero);
        Seconds(3);
        Input.From(new InputScript($"0 click 5 5\n.8 {press}"));
        Seconds(.4f);
        var (uses, attacks) = (0, 0);
        Hero.slotItems[2]!.onConsume += _ => uses++;
        Hero.onStateChanged += (_, state) => attacks += state is KQShellHero.KQShellStateGun or KQShellHero.KQStateMeleeHero ? 1 : 0;
        Hero.toControlState(new(KQMControl.Type.repel, 0, 1), default);
        Seconds(2);
        Assert.Equal((1, 0), (uses, attacks));
    }

    /// <summary>The best shoes are ready after half a second, he himself a moment later: he had struck instead.</summary>
    [Fact]
    public void Who_dashes_again_a_moment_too_early_dashes_then()
    {
        Hero.slotItems[2] = Hero.bSlot(nameof(ItemId.icon_Skills_Dash_4));
        Battle.onShelled(Hero);
        Seconds(3);
        var (dashes, attacks) = (0, 0);
        Hero.onDashCommand += _ => dashes++;
        Hero.onStateChanged += (_, state) => attacks += state is KQShellHero.KQShellStateGun or KQShellHero.KQStateMeleeHero ? 1 : 0;
        Input.From(new InputScript(".5 tap L\n1.1 tap L"));
        Seconds(3);
        Assert.Equal((2, 0), (dashes, attacks));
    }

    /// <summary>It would be left after the first bite.</summary>
    [Fact]
    public void Who_presses_for_his_meal_and_then_goes_another_way_keeps_it()
    {
        Hero.slotItems[2] = Hero.bSlot(nameof(ItemId.icon_Food_Meron_3));
        Battle.onShelled(Hero);
        Seconds(3);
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
            var at = place;
            things[place]!.onConsume += _ => used.Add(at);
        }
        Input.From(new InputScript(".4 tap K\n.5 tap L"));
        if (reels) Hero.toControlState(new(KQMControl.Type.repel, 0, 1), default);
        Seconds(2);
        Assert.Equal([1, 2], used);
    }

    [Theory]
    [InlineData("tap L")]
    [InlineData("click Slot 3")]
    public void A_charge_flies_to_the_enemy_behind_him(string press)
    {
        Hero.slotItems[2] = Hero.bSlot(nameof(ItemId.icon_Grenade_C4_3));
        Battle.onShelled(Hero);
        Seconds(3);
        Enemy(Hero.Position.X - 5);
        Input.From(new InputScript($"0 click 1000 750\n.5 {press}"));
        Seconds(1);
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
        Enemy(Hero.Position.X + (looksRight ? -5 : 5));
        Seconds(.3f);
        Assert.Equal(looksRight, Hero.FaceRight);
        Seconds(.2f);
        Assert.NotEqual(looksRight, Hero.FaceRight);
    }

    /// <summary>There the picture stands still, and he may stand nearly at its edge.</summary>
    [Fact]
    public void Who_throws_sees_it_burst_also_at_the_end_of_a_stretch()
    {
        const float end = 30, beyond = 7;
        Hero.slotItems[2] = Hero.bSlot(nameof(ItemId.icon_Grenade_GrenadeBasic_3));
        Battle.onShelled(Hero);
        Seconds(2);
        (Battle.cameraPrisoner!.right, Hero.FaceRight) = (end, true);
        Hero.Position = Hero.MovingTarget = KQShell.Standing(Hero.Position with { X = end + beyond });
        Seconds(1);
        var burst = "";
        EventLog.ListenWith(line => burst += line.Contains(" bursts at ") ? line : "");
        Hero.slotUse(Hero.slotItems[2]!);
        for (var tick = 0; tick < 600 && burst == ""; tick++) Ticks(1);
        var place = burst.Split(" at ")[1].Split(' ').Select(number => float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        Assert.InRange(Camera.Main!.WorldToScreen(new(place[0], 0, place[1])).X, Screen.Width / 2, Screen.Width * .9f);
    }

    [Fact]
    public void Escape_opens_the_options_and_closes_them_and_the_music_follows_its_slider_meanwhile()
    {
        Seconds(3);
        Input.From(new InputScript("0 tap Escape\n2 tap Escape"));
        Seconds(1);
        Assert.Equal("Options page", Page);
        Assert.True(Clock.Paused);
        Battle.Setting.Music!.Slider!.Value = .5f;
        Seconds(.2f);
        Assert.Equal(.6f * .5f * .5f, Battle.BackgroundMusic!.Volume, .01f);
        Seconds(1.2f);
        Assert.Equal("Control", Page);
        Assert.False(Clock.Paused);
    }

    [Theory]
    [InlineData("Give up", "MainTitleUI")]
    [InlineData("Retry", "quiet street")]
    public void The_options_lead_home_and_into_the_mission_anew(string button, string there)
    {
        Hub.RefillLuck();                                           // else the day's gift would be told at home
        Hub.Mission.Stage = nameof(Stage.story0002);
        var left = Battle;
        Input.From(new InputScript($"2 tap Escape\n3 click {button}\n4 click Confirm"));
        Battle.Setting.Resolution!.Value = (int)Brivor.QualityOptions.Quarter;
        Seconds(8);
        Assert.Equal((true, false, Brivor.QualityOptions.Quarter), (left.Destroyed, Clock.Paused, Hub.Quality));
        Assert.Equal(there == Hub.MaintitleSceneName, Scenes.Active == there);
    }

    [Fact]
    public void The_options_show_what_was_chosen_in_the_battle_before()
    {
        foreach (var on in new[] { false, true })
        {
            (Battle.Setting.TurnsToEnemies!.On, Battle.Setting.FixedStick!.On) = (on, on);
            Begin();
            Assert.Equal((on, on, on), (Battle.Setting.TurnsToEnemies.On, KQBattleManager.TurnsToEnemies, Battle.Setting.FixedStick.On));
        }
    }

    [Fact]
    public void A_banner_that_is_shown_again_outlives_the_first_ones_end_and_one_arrow_takes_the_others_place()
    {
        var banner = Battle._uiStart!;
        Battle.UIStart();
        Seconds(1.5f);
        Battle.UIStart();
        Seconds(1);
        Assert.True(banner.Active);
        Seconds(1.2f);
        Assert.False(banner.Active);

        Battle.uiGogogo(true);
        Seconds(4);
        Battle.uiShowGogogoToggle(right: false, active: true);
        Seconds(2);
        Assert.Equal((false, true), (Pages._gogogoRight!.ActiveSelf, Pages._gogogoLeft!.ActiveSelf));
    }

    [Fact]
    public void The_end_of_the_scene_leaves_nothing_behind()
    {
        Pages.OptionButton();
        Battle.Object.Destroy();
        Ticks(1);
        Assert.Null(Hub.BattleManager);
        Assert.False(Clock.Paused);
    }

    [Fact]
    public void A_borrowed_hero_fights_along_under_a_name_that_its_card_never_learns()
    {
        var card = new KQBackendDataOtherHero { Name = KQMHero.Name.Vodi, Username = "小明" };
        Hub.DevelopMode = false;                                    // its profile comes alone
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new KQMTeammate(new KQBackendDataRelationship { user = new() { Username = "小明", Hero = card } }, KQMaintitleSocial.Tab.Rank));
        for (var battle = 0; battle < 2; battle++)
        {
            Begin();
            var mate = Battle.teamAlly.OfType<KQShellHero>().Single(hero => hero != Hero);
            Assert.Equal(("AI:小明", "小明"), (mate.backendHero!.Username, card.Username));
            Assert.Same(Hero, mate.Owner);
        }
    }

    /// <summary>Both go to the same way out, behind which the story needs both. Nor does he hide the player's from nearer to the eye.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void In_a_story_a_borrowed_hero_does_not_stand_on_the_players(float nearer)
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new(new() { user = Json.Read<KQBackendDataUserOther>(Neighbours.Cards()[0]) }, KQMaintitleSocial.Tab.BotUser));
        Begin();
        var mate = Battle.teamAlly.OfType<KQShellHero>().Single(hero => hero != Hero);
        Battle.StoryMode();
        mate.MovingTarget = mate.Position = Hero.Position - Vector3.UnitZ * nearer;
        Seconds(2);
        Assert.InRange(Hero.Position.X - mate.Position.X, .7f, 2);
    }

    /// <summary>1-1 asks for it twice as it begins, and its street had flashed in between.</summary>
    [Fact]
    public void Black_that_is_asked_for_again_stays_black()
    {
        var black = Pages._stateTransitBlack!;
        Battle.transitBlackInThenOut();
        Seconds(.3f);
        Battle.transitBlackInThenOut();
        Assert.Equal(1, black.Get<Image>()!.Colour.A);
        Seconds(1.2f);
        Assert.Equal(0, black.Get<Image>()!.Colour.A);
    }

    /// <summary>Whoever had fought at the other end of the street stayed outside the last talk, and the cheers after it.</summary>
    [Theory]
    [InlineData(-12)]
    [InlineData(12)]
    [InlineData(25, "slave_PoliceBadass_melee_5")]                  // so slow that he would still be on his way
    public void A_story_after_the_last_blow_brings_them_all_together(float away, string hired = "slave_PoliceOrvik_5")
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = new(hired) });
        Begin();
        KQShell[] squad = [.. Battle.teamAlly.OfType<KQShellMinion>()];
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 10;
        foreach (var follower in squad) follower.Position = follower.MovingTarget = Hero.Position + Vector3.UnitX * away;
        Battle.Decide();
        Battle.StoryMode();
        Seconds(6);
        Battle.victory();
        Seconds(2);
        Assert.All(squad, follower => Assert.InRange(Hero.Position.X - follower.Position.X, 1, 5.5f));
        Assert.All(squad, follower => Assert.DoesNotContain(squad, other => other != follower && MathF.Abs(other.Position.X - follower.Position.X) < .4f));
    }

    [Fact]
    public void A_sheriff_for_hire_stays_with_his_hero_and_the_storys_own_goes_his_way()
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = new("slave_storySherif_3") });
        Begin();
        var hired = Battle.teamAlly.OfType<KQShellSherif>().Single();
        var other = (KQShell)Battle.CreateMinion(Minion.storySherif, Battle.teamAlly, hired.Position)!;
        Seconds(3);
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 20;
        Seconds(3);
        Assert.InRange(Hero.Position.X - hired.Position.X, -4, 4);
        Assert.True(Hero.Position.X - other.Position.X > 10);
    }

    /// <summary>He was left out when it began, and walked about in it, also over the player's hero.</summary>
    [Fact]
    public void The_sheriff_who_gets_up_during_a_story_goes_where_it_sends_him_and_stays()
    {
        var sheriff = (KQShell)Battle.CreateMinion(Minion.storySherif, Battle.teamAlly, new(24, KQShell.Hip, 3))!;
        Seconds(3);
        sheriff.Die();
        Battle.StoryMode();
        var place = sheriff.MovingTarget = KQShell.Standing(new(26, 0, 3));
        Seconds(10);
        for (var second = 0; second < 10; second++)
        {
            Assert.InRange(Vector3.Distance(place, sheriff.Position), 0, .5f);
            Seconds(1);
        }
    }

    /// <summary>With a blade he would else stand there after each blow until the world goes on.</summary>
    [Fact]
    public void A_borrowed_hero_looks_round_as_often_as_ever_in_the_slow_world()
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new(new() { user = Json.Read<KQBackendDataUserOther>(Neighbours.Cards()[0]) }, KQMaintitleSocial.Tab.BotUser));
        Begin();
        var mate = Battle.teamAlly.OfType<KQShellHero>().Single(hero => hero != Hero);
        Enemy(55);
        Seconds(2);
        Hero.fury.rate = 1;
        Hero.slotUse(Hero.slotAbility);
        Ticks(2);
        var looks = 0;
        mate.ProactiveMoving += (_, _) => looks++;
        Seconds(5);
        Assert.InRange(looks, 6, 8);                                // in three and a half seconds of his own
    }

    /// <summary>Five small policemen once looked like two.</summary>
    [Fact]
    public void Everybody_of_a_hired_squad_is_seen()
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = new("slave_PoliceOrvik_5") });
        Begin();
        var squad = Battle.teamAlly.OfType<KQShellMinion>().Select(follower => Hero.Position.X - follower.Position.X).Order().ToArray();
        Assert.Equal(5, squad.Length);
        Assert.All(squad.Zip(squad[1..], (one, next) => next - one), apart => Assert.True(apart > .3f));
        Assert.True(squad[0] > 1);
    }

    [Fact]
    public void Who_is_paid_hits_harder_this_time_only()
    {
        var neighbour = Json.Read<KQBackendDataUserOther>(Neighbours.Cards()[0]);
        Assert.True(Damage(KQMaintitleSocial.Tab.Rank) > Damage(KQMaintitleSocial.Tab.BotUser));
        // The same one keeps up with what his player meets later.
        Assert.True(Damage(KQMaintitleSocial.Tab.BotUser, difficulty: 5) > Damage(KQMaintitleSocial.Tab.Rank));
        Assert.Equal(Damage(KQMaintitleSocial.Tab.BotUser), Damage(KQMaintitleSocial.Tab.BotUser, difficulty: 1));

        float Damage(KQMaintitleSocial.Tab from, byte difficulty = 0)
        {
            Hub.UserData.Difficulty = difficulty;
            Hub.DevelopMode = false;
            Hub.TeammatesButMe.Clear();
            Hub.TeammatesButMe.Add(new(new() { user = neighbour }, from));
            Begin();
            return Battle.teamAlly.OfType<KQShellHero>().Single(hero => hero != Hero).value(KQMAttribute.Group.increase_damage_percent);
        }
    }

    [Theory]
    [InlineData("""{ "Name": 2, "equipments": null, "abilities": null }""")]
    [InlineData("""{ "Name": 2, "equipments": { "armor": { "IdData": "standard_armor", "Attributes": null } } }""")]
    [InlineData("""{ "Name": 2, "equipments": { "armor": { "IdData": "standard_armor", "Attributes": [{ "Group": "increase_speed_percent", "Value": 1e30 }] } } }""")]
    public void Whoever_writes_his_card_by_hand_stops_nobodys_fight(string card)
    {
        Hub.DevelopMode = false;
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(new(new() { user = new() { Username = "壞人", Hero = Json.Read<KQBackendDataOtherHero>(card) } }, KQMaintitleSocial.Tab.Rank));
        Begin();
        Enemy();
        Seconds(3);
        Assert.Equal(2, Battle.teamAlly.OfType<KQShellHero>().Count());
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_shake_ends_where_it_began_also_when_another_one_cuts_in()
    {
        var camera = Camera.Main!.Transform;
        Seconds(3);                                                 // he shakes the street when he comes
        var rest = camera.LocalPosition;
        Battle.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        var widest = 0f;
        for (var i = 0; i < 30; i++)
        {
            if (i == 6) Battle.ShakeCamera(Brivor.CameraShakingPatern.midExplode);
            Ticks(1);
            widest = MathF.Max(widest, Vector3.Distance(camera.LocalPosition, rest));
        }
        Assert.True(widest > .01f);
        Assert.Equal(rest, camera.LocalPosition);
        Battle.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        Ticks(5);
        Battle.ShakeCamera(Brivor.CameraShakingPatern.none);
        Assert.Equal(rest, camera.LocalPosition);
    }

    /// <summary>He may walk seven metres over the camera's stop, and the near lane shows six.</summary>
    [Fact]
    public void The_hero_stays_in_the_picture_wherever_he_can_go()
    {
        var walls = Battle.cameraPrisoner!;
        Battle.ControlMode();
        (walls.left, walls.right) = (Hero.Position.X - 1, Hero.Position.X + 1);
        foreach (var (wall, way) in (ReadOnlySpan<(float, int)>)[(walls.left, -1), (walls.right, 1)])
        {
            for (var i = 0; i < 120; i++)
            {
                Hero.Position = new(wall + 7 * way, Hero.Position.Y, .4f);
                Ticks(1);
            }
            Assert.InRange(Camera.Main!.WorldToScreen(Hero.Position).X, 150, Screen.Width - 150);
        }
        Assert.InRange(walls.Transform.Position.X, walls.left - .1f, walls.right + .1f);
    }

    [Fact]
    public void The_street_stays_around_whom_the_hero_protects_until_that_is_called_off()
    {
        var friend = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + Vector3.UnitX * 2)!;
        friend.Hp.rate = .5f;
        Battle.protect(friend, "保護市民");
        Assert.Equal((1, 1), (friend.Hp.rate, Battle.targetHpSlider!.Value));
        Seconds(3.2f);
        Assert.Equal(14, Battle.cameraPrisoner!.right - Battle.cameraPrisoner.left, .01f);
        Battle.CancelEscortOrDefenceMode();
        friend.Die();
        Assert.False(Pages.Deafeated);
    }

    [Fact]
    public void Who_is_helped_up_after_his_protectees_death_has_lost_all_the_same()
    {
        var friend = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + Vector3.UnitX * 2)!;
        Battle.protect(friend, "保護市民");
        Hero.Die();
        friend.Die();
        Hero.Revive();
        Seconds(1.2f);
        Assert.True(Pages.Deafeated);
    }
}
