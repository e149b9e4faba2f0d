/*
 * Checks that whoever harms the hero can be seen doing it, and that the ends of a stretch neither
 * hide fighters nor make them leap. Many tests narrow the limits in Battle.cameraPrisoner, place
 * the hero near or beyond one of them and then go on tick by tick, counting hits or measuring
 * steps. Within such a loop positions and health are often set anew before each tick, because
 * walking, blows or death would otherwise spoil the scene. A hero may stand up to 7 beyond the
 * right limit, which explains most of the places chosen here.
 */
namespace Tests.Battle.Manager;

/// <summary>What hurts the hero can be seen, and left.</summary>
public sealed class FairFightTests : WholeBattle
{
    [Fact]
    public void A_zombies_blow_is_seen_on_the_bar_of_the_hero()
    {
        Enemy(Hero.Position.X + 1);
        // Stops at the first second in which he has lost health, so that the range below judges
        // the first blows and not a long beating.
        for (var second = 0; second < 10 && Hero.Hp.rate == 1; second++) Seconds(1);
        Assert.InRange(Hero.Hp.rate, .5f, .999f);
        Assert.Equal(Hero.Hp.rate, Battle._sliderHpMine!.Value);
    }

    [Fact]
    public void Who_strikes_from_afar_comes_into_the_picture_first()
    {
        const float Edge = 7;
        var gunner = Enemy(29.5f, Minion.ZombieBadass_gatling);
        // NaN means that nobody has shot yet. It lies in no range, so a gunner who stays silent
        // for 20 seconds fails the test too.
        var from = float.NaN;
        EventLog.ListenWith(line =>
        {
            // Only the first shot counts, measured from the camera's place at that moment and not
            // from the hero's.
            if (line.Contains(" shoots ") && float.IsNaN(from)) from = MathF.Abs(gunner.Position.X - Battle.cameraPrisoner!.Transform.Position.X);
        });
        for (var second = 0; second < 20 && float.IsNaN(from); second++) Seconds(1);
        Assert.InRange(from, 0, Edge);
    }

    /// <summary>The picture leans to where he looks, and is narrow near the eye.</summary>
    [Theory]
    [InlineData(Minion.ZombieBadass_gatling)]
    [InlineData(Minion.EliteBadass_gatling)]
    [InlineData(Minion.ShadowBadass_gatling)]
    [InlineData(Minion.ZombieChobby_ranged)]
    [InlineData(Minion.EliteChobby_ranged)]
    [InlineData(Minion.ShadowChobby_ranged)]
    [InlineData(Minion.PoliceDidaDaZez_pistol)]
    public void Nobody_shoots_the_hero_in_the_back_from_outside_the_picture(Minion kind)
    {
        var (gunner, hits, unseen) = (Enemy(12, kind), 0, 0);
        Hero.Hurted += (_, _) =>
        {
            hits++;
            // A negative X on the screen is left of the picture, behind the hero, who is kept
            // facing right.
            if (Camera.Main!.WorldToScreen(gunner.Position).X < 0) unseen++;
        };
        for (var tick = 0; tick < 1500; tick++)
        {
            // Full health before each tick keeps him alive for all 1500, and the fixed place keeps
            // the picture from moving with him.
            Hero.Hp.rate = 1;
            (Hero.Position, Hero.MovingTarget, Hero.FaceRight) = (new(26, KQShell.Hip, 1), new(26, KQShell.Hip, 1), true);
            Ticks(1);
        }
        // At least one hit is demanded as well, or a gunner who never shoots would pass.
        Assert.Equal((true, 0), (hits > 0, unseen));
    }

    /// <summary>There he stands at its edge, and whoever came from beyond it had struck him from there.</summary>
    [Fact]
    public void At_the_end_of_a_stretch_nobody_strikes_from_outside_the_picture()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        // The hero stands at 33, which is 26 + 7, and the gunner begins 5 further out. This time
        // the right edge of the screen is the one to watch.
        var (place, hits, unseen) = (new Vector3(33, KQShell.Hip, 1), 0, 0);
        Hero.Position = Hero.MovingTarget = place;
        Seconds(1);
        var enemy = Enemy(38, Minion.ZombieBadass_gatling);
        enemy.BattleMode();
        Hero.Hurted += (_, _) =>
        {
            hits++;
            if (Camera.Main!.WorldToScreen(enemy.Position).X > Screen.Width) unseen++;
        };
        for (var tick = 0; tick < 900; tick++)
        {
            Hero.Hp.rate = 1;
            (Hero.Position, Hero.MovingTarget, Hero.FaceRight) = (place, place, true);
            Ticks(1);
        }
        Assert.Equal((true, 0), (hits > 0, unseen));
    }

    /// <summary>At the end of a stretch there is no room between him and the picture's edge; elsewhere somebody wants to stand just at it.</summary>
    [Theory]
    [InlineData(Minion.PoliceBadass_melee, 32, 31, 1, false)]
    [InlineData(Minion.PoliceBabe_rifle, 32, 31, 1, false)]
    [InlineData(Minion.ZombieChobby_melee, 32, 32, 1, false)]
    [InlineData(Minion.PoliceDidaDaZez_pistol, 12.5f, 21, .6f, true)]
    public void Nobody_stands_at_the_edge_of_the_picture_and_never_strikes(Minion kind, float from, float x, float z, bool right)
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        Enemy(from, kind);
        // Three hits are asked for, so that one lucky blow on the way to his place is not enough.
        var hits = 0;
        Hero.Hurted += (_, _) => hits++;
        for (var tick = 0; tick < 1500; tick++)
        {
            Hero.Hp.rate = 1;
            (Hero.Position, Hero.MovingTarget, Hero.FaceRight) = (new(x, KQShell.Hip, z), new(x, KQShell.Hip, z), right);
            Ticks(1);
        }
        Assert.InRange(hits, 3, int.MaxValue);
    }

    /// <summary>From his first leap on a hired officer had pushed the hero back, whichever way the player ran.</summary>
    [Theory]
    [InlineData(Minion.PoliceBadass_melee)]
    [InlineData(Minion.PoliceBabe_katana)]
    public void The_hero_runs_past_a_friend_who_has_leapt_at_somebody(Minion kind)
    {
        var friend = (KQShell)Battle.CreateMinion(kind, Battle.teamAlly, Hero.Position)!;
        var enemy = Enemy(Hero.Position.X + 6, Minion.ZombieChobby_melee);
        var there = enemy.Position;
        for (var tick = 0; tick < 900; tick++)
        {
            // All three are healed and the enemy is put back before each tick, so the friend has
            // somebody to leap at for the whole loop.
            Hero.Hp.rate = friend.Hp.rate = enemy.Hp.rate = 1;
            (enemy.Position, enemy.MovingTarget) = (there, there);
            Ticks(1);
        }
        StageRun.Kill(enemy);
        Seconds(3);
        friend.StoryMode();
        var from = Hero.Position;
        // The friend is put 1.5 ahead, in the way of a hero who runs right. To come 4 or more he
        // must get past him, and more than 20 would be a throw and not a run.
        friend.Position = friend.MovingTarget = from + Vector3.UnitX * 1.5f;
        Input.From(new InputScript("0 down D"));
        Seconds(2);
        Assert.InRange(Hero.Position.X - from.X, 4, 20);
    }

    /// <summary>
    /// 1.4 and 1.6 lie on either side of the reach of a spread pool.
    /// </summary>
    [Theory]
    [InlineData(1.4f, true)]
    [InlineData(1.6f, false)]
    public void Poison_bites_who_stands_in_it_once_it_has_spread(float away, bool bitten)
    {
        var spitter = Enemy(50, Minion.ZombieChobby_ranged);
        var pool = Hub.Model.ShellAttack.find("ZombieChobbyRangedPool")!;
        // The spitter stands far off at 50 and only lends his name to the attack. After .9 seconds
        // the pool has not bitten yet, by 2.9 it has.
        PoisonPool.Spill(Hero.PositionFeet + Vector3.UnitX * away, new KQShellOffensive(pool, spitter), null);
        Seconds(.9f);
        Assert.Equal(1, Hero.Hp.rate);
        Seconds(2);
        Assert.Equal(bitten, Hero.Hp.rate < 1);
    }

    [Fact]
    public void Poison_of_the_last_fight_leaves_those_alone_who_play_a_scene_in_it()
    {
        var spitter = Enemy(50, Minion.ZombieChobby_ranged);
        var friend = Ally(2);
        PoisonPool.Spill(friend.PositionFeet, new KQShellOffensive(Hub.Model.ShellAttack.find("ZombieChobbyRangedPool")!, spitter), null);
        // The pool lies at the friend's feet before the scene begins, and three seconds are enough
        // for it to bite in a fight.
        Battle.StoryMode();
        Seconds(3);
        Assert.Equal(1, friend.Hp.rate);
    }

    /// <summary>Also in the first second, before everybody fights.</summary>
    [Fact]
    public void A_wall_that_has_closed_brings_the_hero_back_into_the_picture_and_not_in_one_leap()
    {
        const float Wall = 25, Beyond = 7, Leap = 2;
        Battle.StoryMode();
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (10, Wall);
        // From 40 he has to come back to 25 + 7 = 32. At no more than 2 a tick these 8 take at
        // least four ticks, and 30 are allowed.
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = 40 };
        Battle.ControlMode();
        var steps = new List<float>();
        for (var tick = 0; tick < 30; tick++)
        {
            var before = Hero.Position.X;
            Ticks(1);
            steps.Add(before - Hero.Position.X);
        }
        // The lower bound makes sure that he was moved at all; the upper one forbids a single
        // leap.
        Assert.InRange(steps.Max(), .1f, Leap);
        Assert.Equal(Wall + Beyond, Hero.Position.X, .1f);
    }

    /// <summary>There the wall that holds them can be seen, also from a little further off. Who can't walk is fetched: the fight would never end.</summary>
    [Theory]
    [InlineData(Minion.ZombieDidaDaZez, 32, 38, 0, 1)]
    [InlineData(Minion.ZombieDidaDaZez, 24.5f, 38, 0, 1)]
    [InlineData(Minion.ZombieDidaDaZez, 32, 44, 0, 1)]
    [InlineData(Minion.ZombieChobbyRangedTurret, 32, 38, 4, 8)]
    public void At_the_end_of_a_stretch_a_troop_walks_into_the_picture_and_stands_in_nobody(Minion kind, float hero, float from, float least, float most)
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = hero };
        Seconds(1);
        var enemy = Enemy(from, kind);
        enemy.BattleMode();
        var longest = 0f;
        for (var tick = 0; tick < 960; tick++)
        {
            var before = enemy.Position.X;
            Ticks(1);
            // Only steps to the left, into the picture, are kept. Walkers stay at or below 1 a
            // tick; the turret has to come in one leap of at least 4, the way from 38 to 34.
            longest = MathF.Max(longest, before - enemy.Position.X);
        }
        Assert.InRange(longest, least, most);
        Assert.InRange(enemy.Position.X, 24, 34);
    }

    /// <summary>In 3-4 a zombie at the picture's edge had been six metres nearer from one tick to the next.</summary>
    [Fact]
    public void Where_a_stretch_closes_nobody_leaps_to_its_new_end()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 34);
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = 29 };
        var enemy = Enemy(36);
        enemy.BattleMode();
        Seconds(1);
        // The end moves in by 10 while the enemy stands near the old one. He must then come below
        // 31, which is 24 + 7, yet never by more than 1 in a tick.
        Battle.cameraPrisoner.right = 24;
        for (var tick = 0; tick < 480; tick++)
        {
            var before = enemy.Position.X;
            Ticks(1);
            Assert.InRange(before - enemy.Position.X, -1, 1);
        }
        Assert.InRange(enemy.Position.X, 24, 31);
    }

    /// <summary>The picture had been thought to end where it does while the hero stands in its middle.</summary>
    [Theory]
    [InlineData(34, true)]
    [InlineData(38, false)]
    public void Who_comes_in_the_picture_climbs_out_of_the_ground(float x, bool climbs)
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        Hero.Position = Hero.MovingTarget = new(33, KQShell.Hip, 1);
        Seconds(1);
        var enemy = (KQShell)Battle.StageManager!.SpawnMinion(Minion.ZombieDidaDaZez, new(x, 0, 1))!;
        // The state is read with no tick in between, so it is the one chosen on spawning. With the
        // hero at 33 a place at 34 is in the picture, while 38 is outside it and needs no
        // climbing.
        Assert.Equal(climbs, enemy.state == enemy.stateAppear);
    }

    /// <summary>A blow had thrown him ten metres further out, and nobody was to be seen until he was back. Whom blows held off there for ten seconds had leapt past the hero.</summary>
    [Fact]
    public void At_the_end_of_a_stretch_no_blow_throws_out_again_who_walks_in()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        Hero.Position = Hero.MovingTarget = Hero.Position with { X = 32 };
        Seconds(1);
        var enemy = Enemy(38);
        enemy.BattleMode();
        Seconds(1);
        // His place after one second of walking is the mark: the blows may push him no more than
        // .3 beyond it.
        var (came, nearest, furthest) = (enemy.Position.X, float.PositiveInfinity, 0f);
        for (var tick = 0; tick < 720; tick++)
        {
            // Twelve blows fall in 720 ticks, the first at once. Each does 1 damage and is there
            // for its push, which starts from the hero's side.
            if (tick % 60 == 0) enemy.Hurt(new KQOffensive { attack = new KQMAttack { damage = 1, control = new(KQMControl.Type.blowaway, 0, 1) }, position = Hero.Position }, null);
            Ticks(1);
            (nearest, furthest) = (MathF.Min(nearest, enemy.Position.X), MathF.Max(furthest, enemy.Position.X));
        }
        // The hero stands at 32, so who is held off may come as near as 33 but not past him.
        Assert.InRange(nearest, 33, furthest);
        Assert.InRange(furthest, nearest, came + .3f);
    }

    /// <summary>There his blows hold off who walks in, and he had struck the picture's edge for ten seconds.</summary>
    [Fact]
    public void At_the_end_of_a_stretch_the_hero_sees_whom_he_strikes()
    {
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (18, 26);
        var place = new Vector3(33, KQShell.Hip, 1);
        var enemy = Enemy(38);
        // The enemy is put back to 36 before each tick, as if blows held him there. The picture
        // has to move to him, since he can't come into it.
        for (var tick = 0; tick < 120; tick++)
        {
            (Hero.Position, Hero.MovingTarget, Hero.FaceRight, enemy.Position) = (place, place, true, place + Vector3.UnitX * 3);
            Ticks(1);
        }
        Assert.InRange(Camera.Main!.WorldToScreen(enemy.Position).X, 0, Screen.Width);
    }

    [Fact]
    public void Who_is_taken_to_a_place_in_a_house_stands_before_it()
    {
        Battle.telportTo(new(30, 0, 14));
        // Standing gives the place where one can stand for a given position. If the hero is there
        // already, within .05, he was not left inside the house.
        Assert.InRange(Vector3.Distance(Hero.Position, KQShell.Standing(Hero.Position)), 0, .05f);
    }
}
