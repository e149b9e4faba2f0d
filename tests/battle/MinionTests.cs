/*
 * Sets single kinds of minion against chosen opponents and checks what is peculiar to each:
 * attacks, shields, bursts, cries, revivals and followers. Bring takes a unit of a named kind from
 * the pool and puts it on a team, Victim supplies somebody who survives long enough to be
 * measured, and Until runs the world up to an event whose moment is not fixed. Where the moment
 * matters, tests use Ticks with a number just before and just after it. The constructor collects
 * the lines of the event log, from which the warning before a blow is read.
 */
using System.Text.RegularExpressions;

namespace Tests.Battle;

/// <summary>What each kind of minion does that no other does.</summary>
public sealed partial class MinionTests : BattleTest
{
    /// <summary>
    /// The test framework builds a new instance for each test case, so every case starts with an
    /// empty list.
    /// </summary>
    readonly List<string> log = [];

    public MinionTests()
    {
        EventLog.ListenWith(log.Add);
        Battle.InControlMode = true;
    }

    /// <summary>
    /// The unit joins its team through initialize without the appearing state, so it can act from
    /// the first tick. A kind that was despawned earlier in the same test may come back as the same
    /// object, which the shield test relies on.
    /// </summary>
    T Bring<T>(string kind, KQTeam? team = null, float x = 0) where T : KQShell
    {
        var unit = MivolPoolPoolKit.spawn(Resources.Load<SceneObject>($"Shells/[{kind}]"), new Vector3(x, KQShell.Hip, 0), despawnAfter: 0)!.Get<T>()!;
        unit.initialize(team ?? Battle.teamEnemy, appear: false);
        return unit;
    }

    /// <summary>Somebody who can take a lot.</summary>
    Dummy Victim(float x, KQTeam? team = null)
    {
        var victim = Spawn(team ?? Battle.teamAlly, x);
        // The new kind brings 100,000 health, and buffRefresh follows so that the unit's figures
        // are worked out from it.
        victim.Like = new Kind("victim", 100_000);
        victim.buffRefresh();
        return victim;
    }

    /// <summary>
    /// Asks before each tick, so a condition that already holds costs no time. The limit counts 60
    /// ticks to the second: the default of 20 allows 1200.
    /// </summary>
    static void Until(Func<bool> done, int seconds = 20)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            if (done()) return;
            World.Tick();
        }
        Assert.Fail($"not within {seconds} s");
    }

    /// <summary>
    /// A kind listed here must be able to cross or shoot over five units, from x = 3 to -2, and do
    /// damage within 30 seconds.
    /// </summary>
    public static TheoryData<string> Fighters => new(
        "ZombieChobby_melee", "ZombieChobby_hook", "EliteChobby_melee", "ShadowChobby_melee", "ZombieChobby_ranged", "EliteChobby_ranged", "ChobbyRapid",
        "ShadowChobby_ranged", "ZombieChobbyRangedTurret", "ZombieBadass_melee", "EliteBadass_melee", "ShadowBadass_melee", "PoliceBadass_melee", "ZombieBadass_axe",
        "ZombieBadass_gatling", "EliteBadass_gatling", "ShadowBadass_gatling", "PoliceBadass_gatling", "ZombieBabe_Katana", "EliteBabe_chainsaw", "ShadowBabe_Katana",
        "PoliceBabe_katana", "PoliceBabe_chainsaw", "PoliceBabe_rifle", "ZombieOrvik", "ZombieOrvik_diddy", "ZombieOrvik_diddyPolice", "ShadowOrvik",
        "ZombieOrvik_mango", "Spiderling", "ShadowAssasin", "ZombiePotato", "Minion_Vadiz");

    /// <summary>After a dash, behind a shield before the first step, while the barrels come up to speed.</summary>
    [Theory]
    [InlineData("ZombieBabe_Katana")]
    [InlineData("PoliceChobby")]
    [InlineData("ZombieBadass_gatling")]
    public void Nobody_walks_on_the_spot(string kind)
    {
        var unit = Bring<KQShell>(kind, x: 5);
        Victim(-2);
        var still = 0;
        for (var tick = 0; tick < 1200; tick++)
        {
            var from = unit.Position;
            Ticks(1);
            // Counts ticks in a row in which a clip with steps plays while the unit moves less
            // than a thousandth; any other tick starts again at 0. Fourteen are tolerated and the
            // fifteenth, a quarter of a second, fails.
            still = unit.skeletonAnimation.Current(0) is { Clip.Steps: true } && Vector3.Distance(from, unit.Position) < .001f ? still + 1 : 0;
            Assert.True(still < 15, $"at {Clock.Time:0.0} s");
        }
    }

    [Theory]
    [MemberData(nameof(Fighters))]
    public void Every_kind_hurts_who_stands_there_and_can_be_seen_coming(string kind)
    {
        var unit = Bring<KQShell>(kind, x: 3);
        var victim = Victim(-2);
        Until(() => victim.Hp.rate < 1, 30);
        // Takes the number from each matching line, so "shoots arrow after 12 ticks" gives 12.
        var warned = log.Select(line => Warning().Match(line)).Where(found => found.Success).Select(found => int.Parse(found.Groups[1].Value)).ToList();
        // A kind that logs no such line passes; otherwise its shortest warning must be 6 ticks, a
        // tenth of a second. The message is built even when the check succeeds, and Min would
        // throw on an empty list without DefaultIfEmpty.
        Assert.True(warned.Count == 0 || warned.Min() >= 6, $"only {warned.DefaultIfEmpty().Min()} ticks");
        unit.despawn();
        // Shots and effects still under way have ten seconds to end without the unit that made
        // them, and must log nothing.
        Ticks(600);
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Half the pace doubles the wait, from 120 ticks to 240.
    /// </summary>
    [Theory]
    [InlineData(1, 120)]
    [InlineData(.5f, 240)]
    public void No_blow_tears_a_fat_one_apart_it_bursts_in_its_own_time(float pace, int ticks)
    {
        var fat = Bring<KQShellMinionChobby>("ZombieChobby_melee");
        var (enemy, friend) = (Victim(1.5f), Victim(-1.5f, Battle.teamEnemy));
        Ticks(2);
        Strike(fat, 3);
        Assert.True(fat.Dead && fat.Object.Active);
        // The buff comes after death, so what it slows is the countdown to the burst.
        if (pace != 1) fat.AddBuff(new KQMBuff(KQMBuff.Ids.TimeSpeedScaler) { value = pace });
        // The burst is caught between 5 ticks before its time and 5 after it.
        Ticks(ticks - 5);
        Assert.Equal((true, 1f), (fat.Object.Active, enemy.Hp.rate));
        Ticks(10);
        Assert.False(fat.Object.Active);
        Assert.True(enemy.Hp.rate < 1);
        // The burst throws its own side about as well, but takes no health from it.
        Assert.Equal((1f, friend.stateBlowaway), (friend.Hp.rate, friend.state));
    }

    [Fact]
    public void The_elite_leaks_once_a_second_and_lets_four_small_ones_out()
    {
        var fat = Bring<KQShellMinionChobby>("EliteChobby_melee");
        int Pools() => World.Roots.SelectMany(root => root.AllBelow<Particles>()).Count(p => p.Object.Active && p.Effect == "FX_GroundPoison_L");
        // No tick passes between these ten blows, so they fall into the same second and may leave
        // only one pool.
        for (var i = 0; i < 10; i++) Strike(fat, .01f);
        Assert.Equal(1, Pools());
        // Just over the 60 ticks of a second, after which the next blow may leave a pool again.
        Ticks(62);
        Strike(fat, .01f);
        Assert.Equal(2, Pools());
        Strike(fat, 1);
        Until(() => !fat.Object.Active);
        // Taken at the moment the body disappears; the small ones come out in the few ticks after
        // that.
        var hatched = Battle.teamEnemy.Alives.Count;
        Ticks(6);
        Assert.Equal(hatched + 4, Battle.teamEnemy.Alives.Count(unit => unit is KQShellMinionOrvik));
    }

    [Fact]
    public void Nobody_hatches_after_the_last_blow()
    {
        var fat = Bring<KQShellMinionChobby>("EliteChobby_melee");
        Strike(fat, 1);
        // The battle is decided after the death but before the burst, which is when the small ones
        // would otherwise come out.
        Battle.Decide();
        Ticks(5 * 60);
        Assert.Empty(Battle.teamEnemy.Alives);
    }

    [Fact]
    public void A_ball_of_poison_comes_down_where_the_ring_is()
    {
        var fat = Bring<KQShellMinionChobbyRanged>("EliteChobby_ranged");
        Victim(-7);
        var balls = new List<Body>();
        fat.ProjectileLaunched += (_, e) => balls.Add(e.Rigidbody);
        Until(() => balls.Count > 0);
        // Until returns at the first tick with a launch, so this also requires the three balls to
        // leave in the same tick.
        Assert.Equal(3, balls.Count);
        // Copied at the launch, so that a later throw cannot change the places the balls are
        // measured against.
        var rings = ((KQShellMinionChobbyRangedElite)fat).Poses.ToArray();
        Until(() => balls.All(ball => !ball.Object.Active));
        // Ball and ring are paired by index, so the order of launching must follow that of Poses.
        // Height is left out of the distance.
        for (var i = 0; i < balls.Count; i++)
            Assert.True(Vector3.Distance(balls[i].Transform.Position with { Y = 0 }, rings[i] with { Y = 0 }) < .6f, $"{balls[i].Transform.Position} for {rings[i]}");
    }

    [Fact]
    public void A_cry_drives_on_those_near_it_and_a_second_one_does_not_add_up()
    {
        var giant = Bring<KQShellMinionBadassMelee>("EliteBadass_melee");
        var (near, far) = (Spawn(x: 3), Spawn(x: 9));
        // The cry is taken as the last of the giant's states, so a state added behind it would be
        // tested in its place.
        var (before, cry) = (near.speedRun, giant.states[^1]);
        for (var i = 0; i < 2; i++)
        {
            giant.state = cry;
            Ticks(70);
        }
        // Two cries must give 1.3 times the speed, not 1.3 × 1.3 = 1.69. The unit at x = 9 is out
        // of reach and keeps its own.
        Assert.Equal((before * 1.3f, before), (near.speedRun, far.speedRun));
    }

    [Fact]
    public void Roaring_heals_a_giant_until_somebody_stops_it()
    {
        var giant = Bring<KQShellMinionBadassMelee>("ZombieBadass_melee");
        Victim(-2).StoryMode();
        giant.Hp.rate = .5f;
        // Picks the last action state as the roar; 130 ticks of it raise the health from .5 to
        // .62.
        giant.state = giant.states.OfType<KQShellStateAction>().Last();
        Ticks(130);
        Assert.Equal(.62f, giant.Hp.rate, .001f);
        // Leaving the roar must end the healing too: another 130 ticks add nothing.
        giant.state = giant.stateFaint;
        Ticks(130);
        Assert.Equal(.62f, giant.Hp.rate, .001f);
    }

    [Fact]
    public void A_bomb_on_legs_goes_off_once_however_it_ends()
    {
        var bomb = Bring<KQShellMinionOrvikShadow>("ShadowOrvik");
        var victim = Victim(1);
        var hits = 0;
        victim.Hurted += (_, _) => hits++;
        Strike(bomb, 1);
        Until(() => !bomb.Object.Active);
        // Two more seconds, in which a second explosion would raise the count.
        Ticks(120);
        Assert.Equal(1, hits);
        Assert.Empty(Battle.teamEnemy);
    }

    [Fact]
    public void The_sheriff_falls_at_one_blow_and_is_back_seven_seconds_later()
    {
        var sheriff = Bring<KQShellSherif>("storySherif", Battle.teamAlly);
        Ticks(5);
        Strike(sheriff, 3);
        // Beaten but not Dead: he is off the team and cannot be hit, which sets this apart from an
        // ordinary death.
        Assert.Equal((false, false, false), (sheriff.Dead, Battle.teamAlly.Contains(sheriff), sheriff.AttackReceiver.active));
        // Seven seconds are 420 ticks. At 400 he is still away, and at 430 he must be back.
        Ticks(400);
        Assert.Empty(Battle.teamAlly);
        Ticks(30);
        Assert.Equal((sheriff.StateIdle, 1f, true), (sheriff.state, sheriff.Hp.rate, sheriff.AttackReceiver.active));
        Assert.Single(Battle.teamAlly);
    }

    [Fact]
    public void The_tougher_sheriff_gets_up_from_death_and_shoots_again()
    {
        var sheriff = Bring<KQShellSherif_StateMachine>("storySherif_StateMachine", Battle.teamAlly);
        Victim(3, Battle.teamEnemy);
        Until(() => sheriff.StateMachine.State == KQShellSherif_StateMachine.SherifState.Shoot);
        Strike(sheriff, 1.2f);
        Assert.True(sheriff.Dead);
        // Waiting for Shoot alone could end at once on the state from before the blow, so being
        // alive is asked for too.
        Until(() => !sheriff.Dead && sheriff.StateMachine.State == KQShellSherif_StateMachine.SherifState.Shoot);
        // Shooting is a state of his own StateMachine; the state of the unit itself meanwhile
        // stays at idle.
        Assert.Same(sheriff.StateIdle, sheriff.state);
        sheriff.despawn();
        log.Clear();
        Ticks(600);
        Assert.Empty(log);
    }

    [Fact]
    public void The_potato_can_only_be_hit_above_ground_and_hides_once_when_half_of_it_is_gone()
    {
        var potato = Bring<KQShellMinionPotato>("ZombiePotato");
        // Time to come out of the ground; a blow struck earlier would not count.
        Ticks(70);
        Assert.Equal(KQShellMinionPotato.PotatoState.BattleControlableLookingAround, potato.StateMachine.State);
        // Takes health below one half in a single blow, which sends the potato into hiding at
        // once.
        Strike(potato, .55f);
        Assert.Equal(KQShellMinionPotato.PotatoState.BattleUncontrolableHiding, potato.StateMachine.State);
        Ticks(125);
        Assert.Equal((KQShellMinionPotato.PotatoState.BattleUncontrolableChasing, false), (potato.StateMachine.State, potato.AttackReceiver.active));
        potato.despawn();
        // Kept in a local, because the machine is watched after its unit has gone back to the
        // pool. It must come to rest in BattleControl and not go on chasing.
        var machine = potato.StateMachine;
        Ticks(300);
        Assert.Equal(KQShellMinionPotato.PotatoState.BattleControl, machine.State);
    }

    [Fact]
    public void A_called_machine_is_as_strong_as_its_owner_stands_fast_and_hits_in_its_owners_name()
    {
        var owner = Victim(-9, Battle.teamAlly);
        var turret = Bring<KQShellMinionTurret>("CherryTurret", Battle.teamAlly);
        turret.Owner = owner;
        owner.AddBuff(KQMBuff.Ids.SkullSpeed);
        Ticks(2);
        // Three times the owner's 100,000 health, and the buff given to the owner alone has
        // reached the turret.
        Assert.Equal((3 * 100_000, true), (turret.healthMax, turret.contains(KQMBuff.Ids.SkullSpeed)));
        var place = turret.Position;
        // The cast gives the collection expression its type, which foreach cannot supply. Each
        // control gets 20 ticks to move the turret or change its state.
        foreach (var control in (KQMControl.Type[])[KQMControl.Type.blowaway, KQMControl.Type.faint, KQMControl.Type.repel])
        {
            Strike(turret, .01f, control: new KQMControl(control, 1, 1), set: attack => attack.tags.Add(KQMAttack.Tag.melee));
            Ticks(20);
        }
        Assert.Equal((turret.StateIdle, place.X), (turret.state, turret.Position.X));
        var victim = Spawn(x: -4);
        Until(() => victim.Hp.rate < 1, 3);
        // The victim stands to the left, so the turret has turned to it even though nothing could
        // push it from its place.
        Assert.False(turret.FaceRight);
        Strike(turret, 1.1f);
        Until(() => !turret.Object.Active, 4);
    }

    [Fact]
    public void A_skull_alone_is_silent_and_in_company_nobody_can_be_hurt()
    {
        var skull = Bring<KQShellMinionSkull>("ZombieSkullAttack");
        Ticks(300);
        Assert.Same(skull.StateIdle, skull.state);
        var friend = Spawn(x: 2);
        // Company sets the skull to work; the blow has to fall while the lock is on the friend,
        // hence the wait for the buff and not for a time.
        Until(() => friend.contains(KQMBuff.Ids.HealthLock));
        Strike(friend, .5f);
        Assert.Equal(1, friend.Hp.rate);
        // Over four seconds, by which the lock has run out and the same blow does harm.
        Ticks(250);
        Strike(friend, .5f);
        Assert.True(friend.Hp.rate < 1);
    }

    [Fact]
    public void A_shield_takes_the_blows_until_it_breaks_and_the_next_life_has_a_new_one()
    {
        var officer = Bring<KQShellMinionPoliceChobby>("PoliceChobby");
        string? Shield() => officer.skeletonAnimation.GetAttachment("weaponL");
        Strike(officer, .6f, control: new KQMControl(KQMControl.Type.faint, 1, 1));
        // The shield takes all of the first blow, both its damage and the faint that came with it.
        Assert.Equal((1f, "riotshield", officer.StateIdle), (officer.Hp.rate, Shield(), officer.state));
        Strike(officer, .6f);
        Assert.Equal((null, officer.stateHurt), (Shield(), officer.state));
        // The second blow breaks the shield and only its remainder gets through: the full .6 would
        // have left .4.
        Assert.InRange(officer.Hp.rate, .6f, .95f);
        officer.despawn();
        // The same object must come back, or the new shield would say nothing about a second life.
        Assert.Same(officer, Bring<KQShellMinionPoliceChobby>("PoliceChobby"));
        Assert.Equal("riotshield", Shield());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_nobody_to_fight_stays_around_his_place_or_near_his_owner(bool owned)
    {
        var officer = Bring<KQShellMinion>("PoliceDidaDaZez_baton", Battle.teamAlly);
        var owner = Victim(-8);
        if (owned) officer.Owner = owner;
        // Keeps the owner where he stands, so that the distance depends on the officer alone.
        owner.MovingTarget = owner.Position;
        for (var second = 0; second < 90; second++)
        {
            Ticks(60);
            // An owned officer has eleven seconds to walk over and is measured from his starting
            // place until then. After that he must stay within 11 of the owner; one without an
            // owner stays within 6 of where he began.
            Assert.InRange(Vector3.Distance(officer.Position, owned && second > 10 ? owner.Position : new(0, KQShell.Hip, 0)), 0, owned ? 11 : 6);
        }
    }

    [Theory]
    [InlineData("PoliceBabe_rifle", -7)]
    [InlineData("PoliceChobby", -4)]
    [InlineData("ZombieOrvik_diddyPolice", -4)]
    public void Who_is_frozen_pulls_no_trigger(string kind, float x)
    {
        var gunner = Bring<KQShell>(kind);
        var victim = Victim(x);
        var hits = 0;
        victim.Hurted += (_, _) => hits++;
        // Freezes the gunner 0, 20, 40, 60 and 80 ticks after a hit, so that it is caught at
        // different points of its attack.
        for (var late = 0; late < 5; late++)
        {
            hits = 0;
            Until(() => hits > 0);
            Ticks(20 * late);                                       // in whatever it is about to do
            gunner.AddBuff(new KQMBuff(KQMBuff.Ids.Frozen) { duration = 4 });
            // Lets shots already fired land before counting starts. The 6 and 220 ticks together
            // stay within the 240 of the freeze.
            Ticks(6);
            hits = 0;
            Ticks(220);
            Assert.Equal(0, hits);
        }
    }

    [Theory]
    [InlineData("PoliceBabe_katana")]
    [InlineData("PoliceBabe_chainsaw")]
    [InlineData("PoliceBadass_melee")]
    [InlineData("PoliceBadass_gatling")]
    public void Police_make_none_of_the_noises_of_zombies(string kind)
    {
        var officer = Bring<KQShellMinion>(kind);
        static int Sounds() => World.Roots.Sum(root => root.AllBelow<AudioSource>().Count(source => source.Object.Active));
        // No tick passes between the two counts, so a difference can only come from the call.
        var before = Sounds();
        officer.PlayAppearingSound();
        Assert.Equal(before, Sounds());
    }

    [Fact]
    public void A_blow_to_the_rifle_woman_stops_her_fire_at_once()
    {
        var woman = Bring<KQShellMinionBabeRifle>("PoliceBabe_rifle");
        var victim = Victim(-7);
        Until(() => victim.Hp.rate < 1);
        Strike(woman, .01f, control: new KQMControl(KQMControl.Type.faint, 1, 1));
        // Read straight after the blow, so any later shot that lands shows as a loss.
        var left = victim.Hp.value;
        Ticks(60);
        Assert.Equal(left, victim.Hp.value);
    }

    /// <summary>
    /// Has to follow the wording of the log, since a line it does not match counts as no warning.
    /// The weapon must be a single word, and the number is group 1.
    /// </summary>
    [GeneratedRegex(@"(?:strikes with|shoots) \w+ after (\d+) ticks")]
    private static partial Regex Warning();

    [Fact]
    public void Enemies_have_more_health_in_each_tier()
    {
        int Health(byte tier)
        {
            // The tier is set before the minion is created, since its health is read straight
            // after creation.
            Brivor.Instance.UserData.Difficulty = tier;
            return ((KQShell)Battle.CreateMinion(Minion.ZombieDidaDaZez, Battle.teamEnemy, new(0, KQShell.Hip, 0))!).healthMax;
        }
        // The figures fit a factor of 1.8 per tier: 200 × 1.8² = 648, and 200 × 1.8³ = 1166.4, of
        // which the whole part remains.
        Assert.Equal((200, 648, 1166), (Health(0), Health(2), Health(3)));
    }

    [Fact]
    public void No_point_of_health_is_lost_in_the_sum()
    {
        var unit = Spawn();
        unit.Like = new Kind("fifty", 50);
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = KQMAttribute.Group.increase_health_percent, value = 6 });
        // 50 and 6 percent make exactly 53. In binary fractions the product can come out a hair
        // below, and plain cutting would then give 52.
        Assert.Equal(53, unit.healthMax);
    }
}
