namespace Tests.Battle.Manager;

/// <summary>Whoever comes along: at his side in the fight, in a story, and in the last picture.</summary>
public sealed class CompanyTests : WholeBattle
{
    /// <summary>The battle begins anew, with whom the player brings along.</summary>
    static void BeginWith(KQMTeammate mate)
    {
        Hub.DevelopMode = false;                                    // its profile comes alone
        Hub.TeammatesButMe.Clear();
        Hub.TeammatesButMe.Add(mate);
        Begin();
    }

    static KQMTeammate Hired(string follower) => new() { Type = KQMaintitleSocial.Tab.Slaves, Slave = new(follower) };

    static KQMTeammate Neighbour => new(new() { user = Json.Read<KQBackendDataUserOther>(Neighbours.Cards()[0]) }, KQMaintitleSocial.Tab.BotUser);

    KQShellHero BorrowedHero => Battle.teamAlly.OfType<KQShellHero>().Single(hero => hero != Hero);

    [Fact]
    public void A_borrowed_hero_fights_along_under_a_name_that_its_card_never_learns()
    {
        var card = new KQBackendDataOtherHero { Name = KQMHero.Name.Vodi, Username = "小明" };
        for (var battle = 0; battle < 2; battle++)
        {
            BeginWith(new(new() { user = new() { Username = "小明", Hero = card } }, KQMaintitleSocial.Tab.Rank));
            var mate = BorrowedHero;
            Assert.Equal(("AI:小明", "小明"), (mate.backendHero!.Username, card.Username));
            Assert.Same(Hero, mate.Owner);
        }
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
            BeginWith(new(new() { user = neighbour }, from));
            return BorrowedHero.value(KQMAttribute.Group.increase_damage_percent);
        }
    }

    [Theory]
    [InlineData("""{ "Name": 2, "equipments": null, "abilities": null }""")]
    [InlineData("""{ "Name": 2, "equipments": { "armor": { "IdData": "standard_armor", "Attributes": null } } }""")]
    [InlineData("""{ "Name": 2, "equipments": { "armor": { "IdData": "standard_armor", "Attributes": [{ "Group": "increase_speed_percent", "Value": 1e30 }] } } }""")]
    public void Whoever_writes_his_card_by_hand_stops_nobodys_fight(string card)
    {
        BeginWith(new(new() { user = new() { Username = "壞人", Hero = Json.Read<KQBackendDataOtherHero>(card) } }, KQMaintitleSocial.Tab.Rank));
        Enemy();
        Seconds(3);
        Assert.Equal(2, Battle.teamAlly.OfType<KQShellHero>().Count());
        Assert.Empty(Logged);
    }

    /// <summary>Five small policemen once looked like two.</summary>
    [Fact]
    public void Everybody_of_a_hired_squad_is_seen()
    {
        BeginWith(Hired("slave_PoliceOrvik_5"));
        var squad = Battle.teamAlly.OfType<KQShellMinion>().Select(follower => Hero.Position.X - follower.Position.X).Order().ToArray();
        Assert.Equal(5, squad.Length);
        Assert.All(squad.Zip(squad[1..], (one, next) => next - one), apart => Assert.True(apart > .3f));
        Assert.True(squad[0] > 1);
    }

    [Fact]
    public void A_sheriff_for_hire_stays_with_his_hero_and_the_storys_own_goes_his_way()
    {
        BeginWith(Hired("slave_storySherif_3"));
        var hired = Battle.teamAlly.OfType<KQShellSherif>().Single();
        var other = (KQShell)Battle.CreateMinion(Minion.storySherif, Battle.teamAlly, hired.Position)!;
        Seconds(3);
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 20;
        Seconds(3);
        Assert.InRange(Hero.Position.X - hired.Position.X, -4, 4);
        Assert.True(Hero.Position.X - other.Position.X > 10);
    }

    /// <summary>With a blade he would else stand there after each blow until the world goes on.</summary>
    [Fact]
    public void A_borrowed_hero_looks_round_as_often_as_ever_in_the_slow_world()
    {
        BeginWith(Neighbour);
        var mate = BorrowedHero;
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

    /// <summary>Both go to the same way out, behind which the story needs both. Nor does he hide the player's from nearer to the eye.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void In_a_story_a_borrowed_hero_does_not_stand_on_the_players(float nearer)
    {
        BeginWith(Neighbour);
        var mate = BorrowedHero;
        Battle.StoryMode();
        mate.MovingTarget = mate.Position = Hero.Position - Vector3.UnitZ * nearer;
        Seconds(2);
        Assert.InRange(Hero.Position.X - mate.Position.X, .7f, 2);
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

    /// <summary>The bodyguards of 3-3 had walked on the spot while their star said goodbye: the last step of a blow had counted as their speed.</summary>
    [Fact]
    public void Whom_a_story_sends_straight_ahead_stands_still_once_he_is_there()
    {
        var guard = Ally(3);
        Seconds(1);
        guard.ccr!.Move(Vector3.UnitX * .1f);
        Battle.StoryMode();
        guard.pathfinding = false;
        guard.MovingTarget = guard.Position + Vector3.UnitX * 3;
        Seconds(4);
        Assert.False(guard.skeletonAnimation.Current(0)!.Clip.Steps);
    }

    /// <summary>Whoever had fought at the other end of the street stayed outside the last talk, and the cheers after it.</summary>
    [Theory]
    [InlineData(-12)]
    [InlineData(12)]
    [InlineData(25, "slave_PoliceBadass_melee_5")]                  // so slow that he would still be on his way
    public void A_story_after_the_last_blow_brings_them_all_together(float away, string hired = "slave_PoliceOrvik_5")
    {
        BeginWith(Hired(hired));
        KQShell[] squad = [.. Battle.teamAlly.OfType<KQShellMinion>()];
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 10;
        foreach (var follower in squad) follower.Position = follower.MovingTarget = Hero.Position + Vector3.UnitX * away;
        Battle.Decide();
        Battle.StoryMode();
        Seconds(6);
        Battle.victory();
        Seconds(2);
        Assert.All(squad, follower => Assert.InRange(MathF.Abs(Hero.Position.X - follower.Position.X), 1, 5.5f));
        Assert.All(squad, follower => Assert.DoesNotContain(squad, other => other != follower && MathF.Abs(other.Position.X - follower.Position.X) < .6f));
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

    /// <summary>Those whom he had brought through the whole street stood behind the edge of the picture.</summary>
    [Fact]
    public void Whoever_has_fought_beside_the_winner_stands_beside_him_at_his_fireworks()
    {
        KQShell[] police = [.. new[] { -12, -11, -9 }.Select(away => Ally(away))];
        Seconds(1);
        Battle.victory();
        Seconds(6);
        Assert.All(police, cop => Assert.InRange(Hero.Position.X - cop.Position.X, 1, 6));
        Assert.All(police, cop => Assert.DoesNotContain(police, other => other != cop && MathF.Abs(other.Position.X - cop.Position.X) < .6f));
    }

    /// <summary>Four giants at one side had stood in one another, half of them outside the picture, and who had fallen for him lay below his fireworks.</summary>
    [Fact]
    public void A_crowd_stands_on_both_sides_of_the_winner_and_who_fell_gets_up_for_it()
    {
        KQShell[] police = [.. Enumerable.Range(0, 6).Select(i => Ally(-(3 + i), Minion.PoliceBadass_melee))];
        Seconds(1);
        police[0].Die();
        Seconds(3);
        Battle.victory();
        Seconds(9);
        Assert.All(police, cop => Assert.True(!cop.Dead && Battle.Shows(cop.Position)));
        Assert.Contains(police, cop => cop.Position.X > Hero.Position.X);
    }

    /// <summary>As many as there are of the places next to him, in the order in which they stand. Metres from the winner, before and at the fireworks.</summary>
    [Theory]
    [InlineData(40, new[] { -4f }, new[] { -1.8f })]
    [InlineData(40, new[] { -5f, 3f }, new[] { -1.8f, 1.8f })]
    [InlineData(40, new[] { -6f, -5f, -4f }, new[] { -3.9f, -2.9f, -1.8f })]
    [InlineData(40, new[] { -7f, -6f, -5f, -4f }, new[] { -3.9f, -2.9f, -1.8f, 1.8f })]          // one goes round him: the nearest
    [InlineData(40, new[] { 4f, 5f, 6f, 7f, 8f }, new[] { -1.8f, 1.8f, 2.9f, 3.9f, 5f })]
    [InlineData(40, new[] { -12f, -7f, -6f, -5f, -4f, 5f }, new[] { -5f, -3.9f, -2.9f, -1.8f, 1.8f, 2.9f })]
    [InlineData(78.5f, new[] { -7f, -6f, -5f, -4f }, new[] { -5f, -3.9f, -2.9f, -1.8f })]        // the street ends beside him
    public void Each_has_a_place_of_his_own_beside_the_winner(float x, float[] before, float[] after)
    {
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = x };
        Seconds(1);
        KQShell[] police = [.. before.Select(away => Ally(away))];
        Seconds(1);
        foreach (var (cop, away) in police.Zip(before)) cop.Position = cop.MovingTarget = Hero.Position + Vector3.UnitX * away;
        Battle.victory();
        Seconds(8);
        Assert.All(police.Select(cop => cop.Position.X - Hero.Position.X).Order().Zip(after), it => Assert.InRange(it.First - it.Second, -.2f, .2f));
    }

    /// <summary>Policemen had walked through him (3-6), and stood beside him with their backs to him (2-8).</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(3, -2)]                                             // they stand nearer to the eye
    [InlineData(5.6f, 0)]                                           // he stands at the wall
    public void Who_comes_to_the_winners_other_side_goes_round_him_and_looks_at_him(float z, float nearer)
    {
        Hero.Position = Hero.MovingTarget = KQShell.Standing(Hero.Position with { Z = z });
        KQShell[] police = [.. Enumerable.Range(0, 5).Select(i => (KQShell)Battle.CreateMinion(KQModel.Minion.PoliceDidaDaZez_baton, Battle.teamAlly, Hero.Position + new Vector3(-4 - i, 0, nearer))!)];
        Seconds(2);
        Battle.victory();
        Seconds(2.2f);
        for (var tick = 0; tick < 6 * 60; tick++)
        {
            Seconds(1 / 60f);
            Assert.All(police, cop => Assert.True(((cop.Position - Hero.Position) with { Y = 0 }).Length() > .7f));
            Assert.All(police, cop => Assert.False(MathF.Abs(cop.Position.X - Hero.Position.X) < .5f && cop.Position.Z < Hero.Position.Z));
        }
        Assert.Contains(police, cop => cop.Position.X > Hero.Position.X);
        Assert.All(police, cop => Assert.Equal(cop.Position.X < Hero.Position.X, cop.FaceRight));
    }

    /// <summary>Ziroruz stays where he fell. The winner had been told to step out from behind him and, in the same tick, to stay.</summary>
    [Theory]
    [InlineData(40, .5f)]
    [InlineData(40, -1)]
    [InlineData(76.5f, 2)]                                          // between him and the street's end there is room for one
    [InlineData(79, .6f)]                                           // and there for nobody
    public void A_beaten_boss_hides_nobody_in_the_last_picture(float x, float aside)
    {
        var boss = (KQShellBoss)Enemy(kind: Minion.boss_Ziroruz);
        KQShell[] friends = [Ally(-2), Ally(2)];
        Seconds(3);
        boss.state = boss.stateDead;
        boss.Position = boss.Position with { X = x };
        Hero.Position = Hero.MovingTarget = boss.Position + Vector3.UnitX * aside;
        Battle.victory();
        Seconds(8);
        Assert.All([Hero, .. friends], seen => Assert.True(Battle.Shows(seen.Position) && (MathF.Abs(seen.Position.X - x) > 1.5f || boss.Position.Z - seen.Position.Z > .9f)));
    }

    /// <summary>1-4 ends with a stew. The pot had stood before the sheriff.</summary>
    [Theory]
    [InlineData(2.5f)]
    [InlineData(.3f)]
    public void Nobody_cheers_behind_a_pot(float aside)
    {
        KQShell[] friends = [Ally(-2), Ally(2), Ally(4)];
        Seconds(1);
        Battle.Pot = new SceneObject("stew").Transform;
        Battle.Pot.Position = Hero.Position + Vector3.UnitX * aside;
        Battle.victory();
        Seconds(8);
        Assert.All([Hero, .. friends], seen => Assert.NotEqual(Battle.Pot.Position.X, seen.Position.X, 1f));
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

    /// <summary>He lies outside his team until he gets up, and who had lain there while a story was told counted as one of its actors for good.</summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 9)]
    public void The_sheriff_comes_to_the_last_picture_though_he_has_lain_on_the_ground(bool story, float seconds)
    {
        var sheriff = Ally(-7, Minion.storySherif);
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

    /// <summary>He had gone where he had last seen an enemy, alone and through the picture.</summary>
    [Fact]
    public void A_sheriff_who_gets_up_in_the_last_story_comes_to_the_hero()
    {
        var sheriff = Ally(-5, Minion.storySherif);
        Seconds(1);
        sheriff.MovingTarget = sheriff.Position - Vector3.UnitX * 4;
        sheriff.Die();
        Battle.LastBlow([Enemy()]);
        Battle.StoryMode();
        Seconds(15);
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
        var cop = Ally(-2);
        Seconds(2);
        Battle.StoryMode();
        Battle.LeadTo(Hero.Position with { X = goal });
        Seconds(seconds);
        Battle.victory();
        Seconds(4);
        Assert.All([friend, cop], follower => Assert.InRange(MathF.Abs(Hero.Position.X - follower.Position.X), 1, 3));
    }

    /// <summary>They had got up where they lay, far behind him, and the squad of 2-8 was missing below the fireworks.</summary>
    [Fact]
    public void Who_fell_on_the_way_is_in_the_last_picture_of_a_story_too()
    {
        KQShell[] police = [.. new[] { 1, 2, 3 }.Select(away => Ally(away))];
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
        var officer = Ally(1, Minion.PoliceBadass_melee);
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

    /// <summary>He walks a metre a second, and had come into the picture of 1-4 when it ended. In 3-8 he lay there when the story began, and stood aside with his back to it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_sheriff_comes_to_the_last_picture_before_it_ends(bool lies)
    {
        var sheriff = Ally(-2, Minion.storySherif);
        Seconds(1);
        Hero.Position = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 25;
        if (lies)
        {
            sheriff.Die();
            Battle.StoryMode();
            Battle.LeadTo(Hero.Position);
            Seconds(5);
        }
        Battle.victory();
        Seconds(6.5f);
        Assert.InRange(Hero.Position.X - sheriff.Position.X, 1, 3);
        Assert.True(sheriff.FaceRight);
    }

    /// <summary>Strong officers pose in 3-8. Whoever had come with the winner stood eight metres from him, where the picture had ended.</summary>
    [Fact]
    public void There_is_room_beside_the_winner_before_those_who_stand_further_back()
    {
        Hero.Position = Hero.MovingTarget = Hero.Position with { Z = 1 };
        KQShell[] row = [.. new[] { -5, -4, -3, -2, 2, 3, 4, 5 }.Select(aside => Ally(aside))];
        var friend = Battle.CreateHeroWithoutNetwork(Hero.backendHero!)!;
        Seconds(1);
        Battle.StoryMode();
        foreach (var officer in row) officer.MovingTarget = officer.Position = officer.Position with { Z = 4 };
        Battle.victory();
        Seconds(5);
        Assert.InRange(MathF.Abs(Hero.Position.X - friend.Position.X), 1, 3);
    }
}
