/*
 * Switches the battle between story, control, options, escort and victory and checks who holds the
 * screen, the stick and the camera afterwards. A switch takes time, so the tests begin the next
 * one before the last has ended, or wait until it surely has. Seconds and scripted input run on
 * while the clock is paused. The camera tests set the left and right stops of cameraPrisoner and
 * read either the lean or the place on the screen.
 */
namespace Tests.Battle.Manager;

/// <summary>Who has the screen, the stick and the camera.</summary>
public sealed class ModeTests : WholeBattle
{
    [Fact]
    public void A_cut_scene_that_begins_while_control_is_given_keeps_the_screen()
    {
        var given = Battle.ControlMode();
        Seconds(.5f);
        // Giving control is still under way after half a second. The story has to end it, or its
        // last steps would bring the control page and the stick into the cut scene.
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

    /// <summary>There the picture stands still, and he may stand nearly at its edge.</summary>
    [Fact]
    public void Who_throws_sees_it_burst_also_at_the_end_of_a_stretch()
    {
        const float end = 30, beyond = 7;
        Carry(2, nameof(ItemId.icon_Grenade_GrenadeBasic_3));
        Seconds(2);
        (Battle.cameraPrisoner!.right, Hero.FaceRight) = (end, true);
        // Position and target are set together, else he would walk back to where he was going. He
        // stands at 37 then, 7 beyond the camera's stop.
        Hero.Position = Hero.MovingTarget = KQShell.Standing(Hero.Position with { X = end + beyond });
        Seconds(1);
        var burst = "";
        EventLog.ListenWith(line => burst += line.Contains(" bursts at ") ? line : "");
        Hero.slotUse(Hero.slotItems[2]!);
        // Ends with the first burst. If none comes in 600 ticks, the split below finds no second
        // part and the test fails there.
        for (var tick = 0; tick < 600 && burst == ""; tick++) Ticks(1);
        // The numbers after " at " are X and Z on the street, written with a point in the log
        // whatever the machine's culture is.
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
        // The product is .15. The clock stands still here, so the volume must follow the slider
        // without any game time passing.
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
        // Kept, because Battle is another one after the mission has begun anew.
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
        // Both values in turn, so that a default which happens to equal one of them can't pass.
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
        // This is 2.5 s after the first call and 1 s after the second. A banner is gone within 2.2
        // s, as the next look shows, so the first one's end has passed by now and must not have
        // closed the second.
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
        // The options stop the clock. The battle has to set it going again as it is destroyed,
        // since nobody closes the page any more.
        Pages.OptionButton();
        Battle.Object.Destroy();
        Ticks(1);
        Assert.Null(Hub.BattleManager);
        Assert.False(Clock.Paused);
    }

    /// <summary>1-1 asks for it twice as it begins, and its street had flashed in between.</summary>
    [Fact]
    public void Black_that_is_asked_for_again_stays_black()
    {
        var black = Pages._stateTransitBlack!;
        Battle.transitBlackInThenOut();
        Seconds(.3f);
        Battle.transitBlackInThenOut();
        // Read without a tick in between: the second call has to set full black at once, in the
        // middle of the first one's run.
        Assert.Equal(1, black.Get<Image>()!.Colour.A);
        Seconds(1.2f);
        Assert.Equal(0, black.Get<Image>()!.Colour.A);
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
            // The second shake begins while the camera is off its place. If it took that for its
            // start, the camera would come to rest beside where it had been.
            if (i == 6) Battle.ShakeCamera(Brivor.CameraShakingPatern.midExplode);
            Ticks(1);
            widest = MathF.Max(widest, Vector3.Distance(camera.LocalPosition, rest));
        }
        // Proves that it shook at all; the equality below would hold for a camera that never
        // moved.
        Assert.True(widest > .01f);
        Assert.Equal(rest, camera.LocalPosition);
        Battle.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        Ticks(5);
        // Ends a running shake at once: the place is compared with no tick after it.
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
                // Held there for 120 ticks on either side, so that the camera has time to settle
                // while he can't walk back.
                Hero.Position = new(wall + 7 * way, Hero.Position.Y, .4f);
                Ticks(1);
            }
            Assert.InRange(Camera.Main!.WorldToScreen(Hero.Position).X, 150, Screen.Width - 150);
        }
        // The prisoner itself has to keep to its stops. What brings the hero into the picture must
        // come on top of it.
        Assert.InRange(walls.Transform.Position.X, walls.left - .1f, walls.right + .1f);
    }

    /// <summary>A story had him in the middle of it; as the cheers began the picture had swung three metres away and back.</summary>
    [Fact]
    public void The_picture_stays_with_who_wins_in_a_story_at_the_end_of_a_stretch()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = 33 };
        Battle.StoryMode();
        Battle.watchAndFollow(Hero.display);
        Seconds(2);
        Battle.victory();
        for (var tick = 0; tick < 90; tick++)
        {
            Ticks(1);
            // Asked in each tick, because a picture that swings away and returns would look right
            // at the end. He stands at 33, 7 beyond the right stop.
            Assert.Equal(Hero.Position.X, Battle.cameraLean!.Transform.Position.X, .5f);
        }
    }

    /// <summary>In 3-7 the sheriff speaks meanwhile. The picture had swung to the hero within a tenth of a second.</summary>
    [Fact]
    public void The_picture_glides_to_who_wins_while_it_shows_somebody_else()
    {
        var sheriff = Ally(-8);
        Battle.watchAndFollow(sheriff.DisplayTransform);
        Seconds(2);
        Battle.victory();
        for (var tick = 0; tick < 60; tick++)
        {
            var before = Battle.cameraLean!.Transform.Position.X;
            Ticks(1);
            // A glide may cover .6 in a tick and no more. The last check asks that it has nearly
            // arrived, else a camera that stays put would pass.
            Assert.Equal(before, Battle.cameraLean.Transform.Position.X, .6f);
        }
        Assert.Equal(Hero.Position.X, Battle.cameraLean!.Transform.Position.X, 3f);
    }

    [Fact]
    public void The_street_stays_around_whom_the_hero_protects_until_that_is_called_off()
    {
        var friend = Ally(2);
        friend.Hp.rate = .5f;
        Battle.protect(friend, "保護市民");
        // Read straight after the call: protecting heals him from half to full and fills the bar
        // without a tick.
        Assert.Equal((1, 1), (friend.Hp.rate, Battle.targetHpSlider!.Value));
        Seconds(3.2f);
        Assert.Equal(14, Battle.cameraPrisoner!.right - Battle.cameraPrisoner.left, .01f);
        // Called off before his death, so that this death is no defeat any more.
        Battle.CancelEscortOrDefenceMode();
        friend.Die();
        Assert.False(Pages.Deafeated);
    }

    [Fact]
    public void Who_is_helped_up_after_his_protectees_death_has_lost_all_the_same()
    {
        var friend = Ally(2);
        Battle.protect(friend, "保護市民");
        Hero.Die();
        friend.Die();
        // The hero gets up after both have fallen. His own revival must not wipe out the defeat
        // that his friend's death has brought.
        Hero.Revive();
        Seconds(1.2f);
        Assert.True(Pages.Deafeated);
    }
}
