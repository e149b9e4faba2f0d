/*
 * Checks the two drones of a hero with the Cherry5Tunnel talent: how near they keep to her, whom
 * they shoot at and when they merely hover. Each test calls Drones first, since that also fills
 * the hero field which the later lines read. Ticks then moves the battle on, and the drones are
 * judged by their distance, by hits credited to the hero and by the clip they play.
 */
namespace Tests.Battle;

/// <summary>The small flying guns of a hero with the talent for them.</summary>
public sealed class FinTunnelTests : HeroBattle
{
    KQShellHero hero = null!;

    List<KQFinTunnel> Drones()
    {
        hero = Hero(KQMHero.Name.Vizoro, [KQMAbility.Ids.Cherry5Tunnel]);
        return [.. World.Roots.SelectMany(root => root.AllBelow<KQFinTunnel>())];
    }

    static string? Plays(KQFinTunnel drone) => drone.skeletonAnimation!.Current(0)?.Clip.Name;

    [Fact]
    public void Drones_stay_with_their_owner_and_shoot_only_at_who_comes_near()
    {
        var drones = Drones();
        Assert.Equal(2, drones.Count);
        Ticks(180);
        Assert.All(drones, drone => Assert.InRange(Vector3.Distance(drone.Transform.Position, hero.Position), 0, 8));
        var enemy = Spawn(x: hero.Position.X + 6);
        var hurt = 0;
        enemy.Hurted += (_, hit) => hurt += hit.Killer == hero ? 1 : 0;
        // Refills the enemy at each hit, so that he lives long enough for more than five.
        enemy.Hurted += (_, _) => enemy.Hp.rate = 1;
        Ticks(180);
        // Placed six units away he isn't hit in 180 ticks; put at four, below, he is.
        Assert.Equal(0, hurt);
        Assert.All(drones, drone => Assert.Equal("whole_Idle", Plays(drone)));
        enemy.Position = enemy.MovingTarget = hero.Position + new Vector3(4, 0, 0);
        Run(() => hurt > 5, 600);

        hero.Die();
        Ticks(10);
        hurt = 0;
        Ticks(120);
        Assert.Equal(0, hurt);
        Assert.All(drones, drone => Assert.Equal("whole_Stun", Plays(drone)));
        hero.Revive();
        Run(() => hurt > 5, 900);
    }

    [Fact]
    public void A_pause_sends_no_drone_away()
    {
        var drones = Drones();
        Ticks(180);
        Clock.Pause(this);
        Ticks(600);
        Clock.Resume(this);
        // Looks after each tick, so that even a short trip away after the pause fails.
        for (var i = 0; i < 120; i++)
        {
            Ticks(1);
            Assert.All(drones, drone => Assert.InRange(Vector3.Distance(drone.Transform.Position, hero.Position), 0, 8));
        }
    }

    [Fact]
    public void In_a_story_drones_only_hover()
    {
        var drones = Drones();
        Battle.InControlMode = false;
        Spawn(x: hero.Position.X + 2);
        Ticks(240);
        Assert.All(drones, drone => Assert.Equal("whole_Idle", Plays(drone)));
    }
}
