namespace Tests.Battle.Manager;

/// <summary>How battles end, and what can no longer happen then.</summary>
public sealed class EndingTests : WholeBattle
{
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
        Seconds(1.9f);
        Assert.Equal(2, Battle.teamEnemy.Alives.Count);
        Seconds(.2f);
        Assert.Empty(Battle.teamEnemy.Alives);
        Assert.Equal("Victory page", Page);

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
        Clock.Pause(this);
        Seconds(3);
        Clock.Resume(this);
        Assert.True(Clock.Scale < .5f);
        Seconds(1.5f);
        Assert.Equal((1, false, Hero.display), (Clock.Scale, StreetView.Main!.Dark, Battle.CameraFollowingTarget));

        Begin();
        Battle.LastBlow([Enemy()]);
        Seconds(.1f);
        Clock.Scale = .5f;
        Seconds(2);
        Assert.Equal(.5f, Clock.Scale);

        Begin();
        Hero.Die();
        Battle.LastBlow([Enemy()]);
        Assert.False(Battle.CloseUp);
    }

    /// <summary>A ball of fire was still falling, and somebody at the other end of the street still shot.</summary>
    [Fact]
    public void Nothing_hits_who_has_struck_the_last_blow()
    {
        var enemy = Enemy();
        Battle.LastBlow([enemy]);
        StageRun.Kill(Hero, by: enemy);
        Assert.False(Hero.Dead);
    }

    /// <summary>A dance ends with the fight, and its darkness with it; a street at night stays dark.</summary>
    [Fact]
    public void The_street_is_dark_for_as_long_as_anybody_wants_it()
    {
        var street = StreetView.Main!;
        street.Darken(street);
        Battle.LastBlow([Enemy()]);
        Seconds(.1f);
        street.Lighten(street);
        Assert.True(street.Dark);
        street.Darken(Hero);
        Seconds(2);
        Assert.True(street.Dark);
        street.Lighten(Hero);
        Assert.False(street.Dark);
    }

    /// <summary>In a fight who has fallen behind is fetched. Afterwards he had appeared in the winner, in the middle of the picture.</summary>
    [Fact]
    public void Whoever_is_far_from_the_last_blow_comes_on_his_feet()
    {
        var friend = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceBadass_gatling, Battle.teamAlly, Hero.Position)!;
        Seconds(1);
        Battle.LastBlow([Enemy()]);
        var before = friend.Position = friend.MovingTarget = Hero.Position - Vector3.UnitX * 10;
        for (var tick = 0; tick < 240; tick++, before = friend.Position)
        {
            Ticks(1);
            Assert.InRange(friend.Position.X - before.X, -.3f, .3f);
        }
    }

    /// <summary>Poison and fire burn on, and some missions take seconds until the cheers.</summary>
    [Fact]
    public void Who_falls_after_the_last_blow_has_won_all_the_same()
    {
        var friend = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + Vector3.UnitX * 2)!;
        Battle.protect(friend, "保護市民");
        Battle.LastBlow([Enemy()]);
        Seconds(.2f);
        Hero.Die();
        friend.Die();
        Seconds(6);
        Assert.False(Pages.Deafeated || Hero.Dead || friend.Dead);
        Assert.True(Battle.InputManger!.Enabled);
    }

    /// <summary>Those whom he had brought through the whole street stood behind the edge of the picture.</summary>
    [Fact]
    public void Whoever_has_fought_beside_the_winner_stands_beside_him_at_his_fireworks()
    {
        KQShell[] police = [.. new[] { -12, -11, -9 }.Select(away => (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + Vector3.UnitX * away)!)];
        Seconds(1);
        Battle.victory();
        Seconds(6);
        Assert.All(police, cop => Assert.InRange(Hero.Position.X - cop.Position.X, 1, 6));
        Assert.All(police, cop => Assert.DoesNotContain(police, other => other != cop && MathF.Abs(other.Position.X - cop.Position.X) < .6f));
    }

    /// <summary>He lies outside his team until he gets up, and who had lain there while a story was told counted as one of its actors for good.</summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 9)]
    public void The_sheriff_comes_to_the_last_picture_though_he_has_lain_on_the_ground(bool story, float seconds)
    {
        var sheriff = (KQShell)Battle.CreateMinion(KQModel.Minion.storySherif, Battle.teamAlly, Hero.Position - Vector3.UnitX * 7)!;
        Seconds(1);
        if (story) Battle.StoryMode();
        sheriff.Die();
        Seconds(1);
        if (story) Battle.ControlMode();
        Seconds(seconds - 1);
        sheriff.Position = sheriff.MovingTarget = Hero.Position - Vector3.UnitX * 7;
        Battle.victory();
        Seconds(8.5f);
        Assert.InRange(Hero.Position.X - sheriff.Position.X, 1, 3);
    }

    /// <summary>Else they would run on alone, out of his picture.</summary>
    [Theory]
    [InlineData(2, 34)]
    [InlineData(2, 70)]                                             // so far from the street's begin that its metres are rounded
    [InlineData(8, 34)]
    public void Whoever_comes_out_of_a_story_with_the_hero_stops_where_he_wins(float seconds, float goal)
    {
        var friend = Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!;
        var cop = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position - Vector3.UnitX * 2)!;
        Seconds(2);
        Battle.StoryMode();
        Battle.LeadTo(Hero.Position with { X = goal });
        Seconds(seconds);
        Battle.victory();
        Seconds(4);
        Assert.InRange(Hero.Position.X - friend.Position.X, 1, 3);
        Assert.InRange(Hero.Position.X - cop.Position.X, 1, 7);
    }

    /// <summary>They had got up where they lay, far behind him, and the squad of 2-8 was missing below the fireworks.</summary>
    [Fact]
    public void Who_fell_on_the_way_is_in_the_last_picture_of_a_story_too()
    {
        KQShell[] police = [.. new[] { 1, 2, 3 }.Select(away => (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + Vector3.UnitX * away)!)];
        Seconds(1);
        police[0].Die();
        police[1].Die();
        Battle.StoryMode();
        Battle.LeadTo(Hero.Position with { X = Hero.Position.X + 25 });
        Seconds(9);
        Battle.victory();
        Seconds(8);
        Assert.All(police, cop => Assert.InRange(MathF.Abs(Hero.Position.X - cop.Position.X), 1, 6));
        Assert.All(police, cop => Assert.DoesNotContain(police, other => other != cop && MathF.Abs(other.Position.X - cop.Position.X) < .6f));
    }

    /// <summary>The officer of 3-4 had fought at the other end of the street, and stopped where he was when the cheers began.</summary>
    [Fact]
    public void Whoever_is_on_his_way_through_a_story_when_the_cheers_begin_arrives()
    {
        var officer = (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceBadass_melee, Battle.teamAlly, Hero.Position + Vector3.UnitX)!;
        Seconds(1);
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 30;
        Seconds(1);
        Battle.LastBlow([Enemy()]);
        Battle.StoryMode();
        officer.Position = Hero.Position - Vector3.UnitX * 25;
        Battle.LeadTo(Hero.Position);
        Seconds(3);
        Battle.victory();
        Seconds(6);
        Assert.InRange(Hero.Position.X - officer.Position.X, 1, 3);
    }

    /// <summary>Four giants at one side had stood in one another, half of them outside the picture, and who had fallen for him lay below his fireworks.</summary>
    [Fact]
    public void A_crowd_stands_on_both_sides_of_the_winner_and_who_fell_gets_up_for_it()
    {
        KQShell[] police = [.. Enumerable.Range(0, 6).Select(i => (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceBadass_melee, Battle.teamAlly, Hero.Position - Vector3.UnitX * (3 + i))!)];
        Seconds(1);
        police[0].Die();
        Seconds(3);
        Battle.victory();
        Seconds(9);
        Assert.All(police, cop => Assert.True(!cop.Dead && Battle.Shows(cop.Position)));
        Assert.Contains(police, cop => cop.Position.X > Hero.Position.X);
    }

    /// <summary>Policemen had walked through him (3-6), and stood beside him with their backs to him (2-8).</summary>
    [Fact]
    public void Who_comes_to_the_winners_other_side_goes_round_him_and_looks_at_him()
    {
        KQShell[] police = [.. Enumerable.Range(0, 5).Select(i => (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position - Vector3.UnitX * (4 + i))!)];
        Seconds(2);
        Battle.victory();
        Seconds(2.2f);
        for (var tick = 0; tick < 6 * 60; tick++)
        {
            Seconds(1 / 60f);
            Assert.All(police, cop => Assert.True(((cop.Position - Hero.Position) with { Y = 0 }).Length() > .8f));
        }
        Assert.Contains(police, cop => cop.Position.X > Hero.Position.X);
        Assert.All(police, cop => Assert.Equal(cop.Position.X < Hero.Position.X, cop.FaceRight));
    }

    /// <summary>He had fired at somebody, or had just helped the winner up.</summary>
    [Fact]
    public void A_friend_who_fires_until_the_cheers_comes_and_is_glad_too()
    {
        var friend = Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!;
        Seconds(2);
        friend.Position = Hero.Position + Vector3.UnitX * 6;
        friend.AttackAllowed = true;
        Battle.victory();
        friend.AttackAllowed = true;
        Seconds(6);
        Assert.InRange(friend.Position.X - Hero.Position.X, 1, 3);
        Assert.Equal("whole_Victory", friend.skeletonAnimation.Current(0)!.Clip.Name);
    }

    [Fact]
    public void The_jingle_and_the_fireworks_are_heard_wherever_the_hero_wins()
    {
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
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(3.5f);
        Assert.True(me.Dead && !KQMaintitleManager.backFromBattle);
        if (away > 0) friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX * 3;
        Seconds(away);
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(5.5f);
        Assert.Equal(home, KQMaintitleManager.backFromBattle);
        Assert.True(home || !me.Dead);
    }

    /// <summary>He had first got up the other friend, and the countdown ran out meanwhile.</summary>
    [Fact]
    public void Of_two_who_are_down_the_player_is_helped_first()
    {
        KQShellHero[] friends = [.. Enumerable.Range(0, 2).Select(_ => Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!)];
        foreach (var fallen in new[] { Hero, friends[1] }) StageRun.Kill(fallen);
        friends[1].Position = Hero.Position - Vector3.UnitX * 5;
        new KQGhostNPC(friends[0], friends[0], 0, Battle.itemsDroppedOnGround).ResecueBehaviour();
        Assert.Equal(Hero.Position, friends[0].MovingTarget);
    }

    /// <summary>He had run to him, was fetched, and ran again, for as long as the player stood there.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(12, false)]
    public void A_friend_helps_another_whom_he_can_reach_without_being_fetched(float away, bool helps)
    {
        KQShellHero[] friends = [.. Enumerable.Range(0, 2).Select(_ => Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!)];
        StageRun.Kill(friends[1]);
        friends[1].Position = Hero.Position + Vector3.UnitX * away;
        new KQGhostNPC(friends[0], friends[0], 0, Battle.itemsDroppedOnGround).ResecueBehaviour();
        Assert.Equal(helps, friends[0].MovingTarget == friends[1].Position);
    }

    /// <summary>He had run ahead, was fetched, and ran again, for as long as the player stood there.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(12, false)]
    public void A_friend_runs_ahead_to_a_way_out_from_which_he_is_not_fetched(float away, bool runs)
    {
        var friend = Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!;
        var exit = new SceneObject("exit").Add<MivolEventCollider>();
        exit.Transform.Position = Hero.Position + Vector3.UnitX * away;
        Battle.StageManager!.HeroTriggerToNextSection(exit, true);
        new KQGhostNPC(friend, friend, 0, Battle.itemsDroppedOnGround).think();
        Assert.Equal(runs, friend.MovingTarget == exit.Transform.Position);
    }

    /// <summary>The game stands still then, and nobody gets him up any more: the countdown had stood at nought for good.</summary>
    [Fact]
    public void Who_loses_whom_he_protects_while_a_friend_gets_him_up_is_sent_home()
    {
        var (me, friend) = (Hero, Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!);
        var citizen = (KQShell)Battle.CreateMinion(Minion.PoliceDidaDaZez_baton, Battle.teamAlly, me.Position + Vector3.UnitX * 2)!;
        Battle.protect(citizen, "保護市民");
        StageRun.Kill(me);
        Seconds(3);
        friend.MovingTarget = friend.Position = me.Position + Vector3.UnitX;
        Seconds(2);
        citizen.Die();
        Seconds(15);
        Assert.True(me.Dead && KQMaintitleManager.backFromBattle);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void A_revive_costs_gems_and_gives_the_battle_back(int more, bool revived)
    {
        Hub.UserData.gems = Pages.revivePrice + more;
        Enemy(21);
        Hero.Die();
        Seconds(3);
        Battle.ReviveWithCoin();
        Seconds(1.5f);
        Assert.Equal(revived ? 0 : Pages.revivePrice + more, Hub.UserData.gems);
        Assert.Equal(revived, !Hero.Dead);
        Assert.Equal(revived ? 0 : 1, Battle.teamEnemy.Alives.Count);
        Assert.Equal(revived ? "Control" : "Defeat page", Page);
        Assert.Equal(revived, !Clock.Paused);
        // Whatever the player can pay, his time no longer runs.
        Seconds(15);
        Assert.False(KQMaintitleManager.backFromBattle);
    }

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
