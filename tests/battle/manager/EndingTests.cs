/*
 * Plays whole battles to their end and checks what victory, the last blow, defeat and a paid
 * revive leave behind. A test sets up the street through the helpers of WholeBattle, sets off an
 * ending through Battle or by killing somebody, lets Seconds pass and then reads the page, clock,
 * camera or user data. The waits are part of what is tested: endings work in steps, and many
 * asserts stand shortly before or after the moment of such a step. Seconds goes on while Clock is
 * paused, which is how a countdown can be followed through a stopped game.
 */
namespace Tests.Battle.Manager;

/// <summary>How battles end, and what can no longer happen then.</summary>
public sealed class EndingTests : WholeBattle
{
    /// <summary>
    /// In the second case the hero uses his ability right after the victory, and the same bounds
    /// hold: slowed time must not put off the fall of the enemies.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_seconds_after_the_victory_all_enemies_fall_and_nothing_can_undo_it(bool slowsTheWorld)
    {
        Enemy();
        Enemy(52);
        Battle.victory();
        if (slowsTheWorld)
        {
            Hero.fury.rate = 1;
            Hero.slotUse(Hero.slotAbility);
        }
        // Both enemies still stand at 1.9 seconds and none at 2.1, so the step lies between the
        // two.
        Seconds(1.9f);
        Assert.Equal(2, Battle.teamEnemy.Alives.Count);
        Seconds(.2f);
        Assert.Empty(Battle.teamEnemy.Alives);
        Assert.Equal("Victory page", Page);

        // A death after the victory must not bring the defeat page, and a second victory must not
        // pay again. The money is read just before that second call, when the first reward is
        // already in.
        Hero.Die();
        Seconds(.6f);
        Assert.False(Pages.Deafeated);
        var money = Hub.UserData.money;
        Battle.victory();
        Seconds(3);
        Assert.Equal(money, Hub.UserData.money);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("")]
    [InlineData("0 down D")]
    [InlineData("0 hold K .3")]
    public void Who_has_won_is_glad_of_it_also_when_he_was_still_running_or_has_just_fired(string keys)
    {
        // Half a second of the script runs before the victory: a K held for .3 is then just
        // released, while D is still down.
        Input.From(new InputScript(keys));
        Seconds(.5f);
        Battle.victory();
        Seconds(3);
        Assert.Equal("whole_Victory", Hero.skeletonAnimation.Current(0)!.Clip.Name);
    }

    /// <summary>A pause page holds the breath too, and whoever changes the pace of time meanwhile keeps his.</summary>
    [Fact]
    public void The_last_blow_slows_time_for_a_moment_and_leaves_nothing_behind()
    {
        Battle.LastBlow([Enemy()]);
        Seconds(.1f);
        Assert.True(Clock.Scale < .5f && Battle.InputManger!.Enabled);
        // The pause outlasts the slow motion by far. That time is still slow after Resume shows
        // that the pause uses up none of it.
        Clock.Pause(this);
        Seconds(3);
        Clock.Resume(this);
        Assert.True(Clock.Scale < .5f);
        Seconds(1.5f);
        Assert.Equal((1, false, Hero.display), (Clock.Scale, StreetView.Main!.Dark, Battle.CameraFollowingTarget));

        Begin();
        Battle.LastBlow([Enemy()]);
        Seconds(.1f);
        // Somebody else sets the pace during the slow motion. Its end may only take back its own
        // change, so .5 must stay and not become 1.
        Clock.Scale = .5f;
        Seconds(2);
        Assert.Equal(.5f, Clock.Scale);

        Begin();
        // The hero has to die before the blow here: for a dead hero no close-up begins.
        Hero.Die();
        Battle.LastBlow([Enemy()]);
        Assert.False(Battle.CloseUp);
    }

    /// <summary>The picture comes closer then, and its edge had cut him in half.</summary>
    [Fact]
    public void At_the_end_of_a_stretch_the_last_blow_is_in_the_picture_too()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        // 33 is 7 beyond the right limit of 26, as far as the hero gets past a closed end. The .96
        // below leaves room at the edge for the rest of his body.
        Hero.Position = Hero.MovingTarget = new(33, KQShell.Hip, 1);
        Seconds(1);
        Battle.LastBlow([Enemy(32)]);
        Seconds(.6f);
        Assert.InRange(Camera.Main!.WorldToScreen(Hero.Position).X, 0, Screen.Width * .96f);
    }

    /// <summary>A ball of fire was still falling, and somebody at the other end of the street still shot. In 3-9 poison felled the sheriff after the victory, and he was late for the last picture.</summary>
    [Fact]
    public void Nothing_hits_who_has_struck_the_last_blow_nor_his_friends()
    {
        var (enemy, sheriff) = (Enemy(), Ally(2, Minion.storySherif));
        Seconds(1);
        Battle.LastBlow([enemy]);
        // The blows come through StageRun.Kill with an attacker named, unlike a plain Die, and
        // neither the hero nor his ally may fall to them.
        StageRun.Kill(Hero, by: enemy);
        StageRun.Kill(sheriff, by: enemy);
        Assert.False(Hero.Dead || sheriff.state == sheriff.stateDead);
    }

    /// <summary>A dance ends with the fight, and its darkness with it; a street at night stays dark.</summary>
    [Fact]
    public void The_street_is_dark_for_as_long_as_anybody_wants_it()
    {
        var street = StreetView.Main!;
        street.Darken(street);
        Battle.LastBlow([Enemy()]);
        Seconds(.1f);
        // Darkness is counted by who asked for it. Here the street lets go while the last blow
        // still holds it; two seconds later the blow has let go too, but the hero has asked
        // meanwhile, and only his Lighten brings the light back.
        street.Lighten(street);
        Assert.True(street.Dark);
        street.Darken(Hero);
        Seconds(2);
        Assert.True(street.Dark);
        street.Lighten(Hero);
        Assert.False(street.Dark);
    }

    /// <summary>Poison and fire burn on, and some missions take seconds until the cheers.</summary>
    [Fact]
    public void Who_falls_after_the_last_blow_has_won_all_the_same()
    {
        var friend = Ally(2);
        Battle.protect(friend, "保護市民");
        Battle.LastBlow([Enemy()]);
        Seconds(.2f);
        // Both die by Die itself, so no attacker is there to be held off. Nobody calls victory
        // here: the last blow alone has to keep the defeat away, even for a protected friend, and
        // to have both alive in the end.
        Hero.Die();
        friend.Die();
        Seconds(6);
        Assert.False(Pages.Deafeated || Hero.Dead || friend.Dead);
        Assert.True(Battle.InputManger!.Enabled);
    }

    [Fact]
    public void The_jingle_and_the_fireworks_are_heard_wherever_the_hero_wins()
    {
        // With the music at full volume, a sound below .4 can't be blamed on the player's setting.
        Hub.MusicVolume.Value = 1;
        Hero.Position = Hero.Position with { X = 50 };
        Battle.victory();
        Seconds(2.7f);
        List<HeardSound> heard = [];
        AudioSource.Hear(heard);
        Assert.All(["battleVictory_music", "battleVictory_firework"], name => Assert.Contains(heard, sound => sound.Clip.Name.StartsWith(name) && sound.Volume > .4f));
    }

    [Fact]
    public void Defeat_stops_the_game_but_not_the_countdown_which_leads_home_once()
    {
        Hero.Die();
        Assert.Equal("Defeat page", Page);
        // The countdown shows 11 after 2.5 seconds, though the clock is paused. At 12.5 seconds he
        // is still there, at 14.1 he has been sent home, and a second later the clock must run
        // again.
        Seconds(2.5f);
        Assert.True(Clock.Paused);
        Assert.Equal(1, Camera.Main!.Grey);
        Assert.Equal("11", Battle.FinalCountDown!.Text);
        Seconds(10);
        Assert.False(KQMaintitleManager.backFromBattle);
        Seconds(1.6f);
        Assert.True(KQMaintitleManager.backFromBattle);
        Seconds(1);
        Assert.False(Clock.Paused);
    }

    /// <summary>A friend who has come late needs longer than the countdown, and may be thrown far off. Who leaves ends the hope.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(5, false)]
    [InlineData(9, true)]
    public void Nobody_is_sent_home_while_a_friend_gets_him_up(float away, bool home)
    {
        var (me, friend) = (Hero, Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!);
        friend.Position = me.Position + Vector3.UnitX * 6;
        StageRun.Kill(me);
        Seconds(11);
        // The friend arrives at 11 seconds and stays for 3.5. At 14.5 the countdown would have led
        // home already, so his help must be what holds it.
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(3.5f);
        Assert.True(me.Dead && !KQMaintitleManager.backFromBattle);
        // Three metres are too far to help. Five seconds of absence are forgiven and he still gets
        // the hero up, nine are not.
        if (away > 0) friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX * 3;
        Seconds(away);
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(5.5f);
        Assert.Equal(home, KQMaintitleManager.backFromBattle);
        Assert.True(home || !me.Dead);
    }

    /// <summary>The game stands still then, and nobody gets him up any more: the countdown had stood at nought for good.</summary>
    [Fact]
    public void Who_loses_whom_he_protects_while_a_friend_gets_him_up_is_sent_home()
    {
        var (me, friend) = (Hero, Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!);
        var citizen = Ally(2);
        Battle.protect(citizen, "保護市民");
        StageRun.Kill(me);
        Seconds(3);
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(2);
        citizen.Die();
        // Fifteen seconds are more than the whole countdown takes, counted from the death of the
        // citizen.
        Seconds(15);
        Assert.True(me.Dead && KQMaintitleManager.backFromBattle);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void A_revive_costs_gems_and_gives_the_battle_back(int more, bool revived)
    {
        // One case has exactly the price and ends with no gems, the other lacks a single one and
        // keeps what it has.
        Hub.UserData.gems = Pages.revivePrice + more;
        Enemy(21);
        Hero.Die();
        Seconds(3);
        Battle.ReviveWithCoin();
        Seconds(1.5f);
        Assert.Equal(revived ? 0 : Pages.revivePrice + more, Hub.UserData.gems);
        Assert.Equal(revived, !Hero.Dead);
        // A paid revive also fells the enemy who stood there; a refused one leaves him.
        Assert.Equal(revived ? 0 : 1, Battle.teamEnemy.Alives.Count);
        Assert.Equal(revived ? "Control" : "Defeat page", Page);
        Assert.Equal(revived, !Clock.Paused);
        // Whatever the player can pay, his time no longer runs.
        Seconds(15);
        Assert.False(KQMaintitleManager.backFromBattle);
    }

    /// <summary>
    /// The price is not in proportion: no weight still costs 2, 149 gives about 37 a gem and 20,000
    /// about 83.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(149, 4)]
    [InlineData(20_000, 240)]
    public void The_price_of_a_revive_follows_the_weight(int weight, int price) => Assert.Equal(price, KQBattle.KQUIBattleManager.PriceFor(weight));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Companions_can_win_while_the_hero_lies_behind_a_stopped_game(bool fell)
    {
        if (fell) Hero.Position = Hero.Position with { Y = -20 };
        else Hero.Die();
        // By now the defeat has stopped the game, so the victory has to undo the pause, the grey
        // picture and the hero's death or fall by itself.
        Seconds(3);
        Battle.victory();
        Seconds(2.5f);
        Assert.False(Clock.Paused);
        Assert.False(Pages.Deafeated);
        Assert.Equal(0, Camera.Main!.Grey);
        Assert.True(Hero is { Dead: false, Object.Active: true });
        Seconds(6);
        Assert.False(Battle.InputManger!.Enabled);
        Assert.NotNull(Hub.BattleResult);
        Assert.True(KQPlayerAsset.VictoryReturn);
    }

    /// <summary>Also when a blow has killed him on his way down.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fall_out_of_the_street_can_be_paid_for_too(bool struck)
    {
        Hub.UserData.gems = 500;
        if (struck) Hero.Die();
        Hero.Position = Hero.Position with { Y = -20 };
        Ticks(3);
        // Who merely falls is switched off, who was dead before stays active. The revive has to
        // bring back both, and above the ground.
        Assert.Equal(struck, Hero.Object.Active);
        Seconds(1.5f);
        Battle.ReviveWithCoin();
        Seconds(1.5f);
        Assert.True(Hero is { Dead: false, Object.Active: true } && Hero.Position.Y > 0);
    }

    [Fact]
    public void Whom_the_player_protects_is_not_torn_apart_but_can_be_paid_for()
    {
        Hub.UserData.gems = 500;
        var officer = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceOrvik, Battle.teamHero, new(22, KQShell.Hip, 3))!;
        Seconds(3);
        // He has to be protected before scartter and Die, for that is what keeps his body whole
        // for the revive.
        Battle.UIDefendMode(officer, "");
        officer.scartter();
        officer.Die();
        Seconds(3);
        Assert.True(Pages.Deafeated);
        Battle.ReviveWithCoin();
        Seconds(2);
        Assert.True(officer is { Dead: false, Exists: true, Hp.rate: 1 });
    }
}
