/*
 * Sets up structures from their templates, starts their routines by hand and checks how they
 * strike, fall and come back into use. Attacks on them go through the battle to the structure's
 * receiver, as those of a real fighter would. General waits for the great tentacle to finish
 * rising before a test begins to count hits. Where the victim stands decides what the tentacle
 * does: in its lane he is drawn and slammed, beside it small ones are called.
 */
namespace Tests.Battle;

/// <summary>Structures that rise, lash out and are torn down.</summary>
public sealed class BossStructureTests : BossFight
{
    static T Place<T>(string template, float x) where T : JuskDefenceStatic =>
        Resources.Load<SceneObject>("Structures/" + template)!.Copy(new Vector3(x, 0, 0), Quaternion.Identity).Get<T>()!;

    /// <summary>
    /// Armour is not passed by here, so less than the given damage may arrive; the tests use large
    /// numbers or ranges.
    /// </summary>
    static void Hit(JuskDefenceStatic it, float damage) =>
        KQBattle.SendAttack([it._attackReceiver], new KQOffensive { attack = new KQMAttack { damage = damage, tags = [KQMAttack.Tag.mustHit] } }, null);

    JuskDefenceTentacleGeneral General()
    {
        var it = Place<JuskDefenceTentacleGeneral>("TentacleGeneral", 4);
        it.StartRoutine(it.JuskInit(it.Position, true, true, false));
        Until(() => it.currentState == (int)JuskDefenceTentacle.TentacleStates.whole_Idle, 5, "its rise");
        // Other units of the enemy team are removed, so that hits counted later come from the
        // structure. ToList is not needed by the callers, who only get the tentacle back.
        foreach (var zombie in Battle.teamEnemy.Alives.OfType<KQShell>()) zombie.despawn();
        return it;
    }

    [Fact]
    public void The_great_tentacle_draws_its_prey_and_slams_it_with_a_warning()
    {
        Put(new(-3, KQShell.Hip, 1));
        var it = General();
        Assert.Equal(KQShell.Hip, it.Position.Y, .1f);
        hits = 0;
        var ticks = Until(() => hits > 0, 8, "a blow");
        // More than 120 ticks must pass before the blow, which leaves the victim two seconds of
        // warning.
        Assert.True(ticks > 2 * Second);
        // He started at -3, so he has been drawn at least 1.5 towards the tentacle at 4, but not
        // past it.
        Assert.InRange(victim.Position.X, -1.5f, 4);
    }

    [Fact]
    public void Who_keeps_out_of_its_lane_meets_small_ones_that_die_with_it_and_are_used_again()
    {
        // Four aside in depth, where the first test stood at 1: this is out of the lane and leads
        // to the call.
        Put(new(-1, KQShell.Hip, 4));
        var it = General();
        Until(() => it.FireballTentacleList.Count == 2, 4, "the call");
        var small = it.FireballTentacleList[0];
        Until(() => small.OldBallList.Count > 0, 8, "fire");
        Assert.DoesNotContain(small, Battle.teamEnemy.Alives);
        Hit(small, 50);
        // The small one is not among the team's living and cannot be harmed alone; its health
        // stays full after a hit of 50.
        Assert.Equal(1, small.Hp.rate);
        Until(() => !small.bInUse, 8, "the way back into the ground");
        Until(() => it.FireballTentacleList.Count(one => one.bInUse) >= 2, 20, "another call");
        // After another call the list still holds four at most, so those that went into the ground
        // are taken again.
        Assert.InRange(it.FireballTentacleList.Count, 2, 4);
        Ticks(3 * Second);
        Hit(it, 1e5f);
        Ticks(2);
        Assert.DoesNotContain(it, Battle.teamEnemy);
        // With the great one's death the small ones must be out of use as well.
        Assert.DoesNotContain(it.FireballTentacleList, one => one.bInUse);
    }

    [Fact]
    public void One_hit_puts_a_ball_of_fire_out()
    {
        var ball = Resources.Load<SceneObject>("Structures/Fireball")!.Copy(new Vector3(5, 1, 0), Quaternion.Identity).Get<JuskHPFireball>()!;
        ball.StartRoutine(ball.Initialize(-Vector3.UnitX, 2, 20, 1, 0));
        Ticks(Second);
        // From 5 to 3 in one second: the ball flies to the left at a speed of 2.
        Assert.Equal(3, ball.Transform.Position.X, .2f);
        KQBattle.SendAttack([ball._attackReceiver], new KQOffensive { attack = new KQMAttack { damage = 50, tags = [KQMAttack.Tag.mustHit] } }, null);
        Assert.False(ball.bInUse);

        ball.Transform.Position = new(0, 1, 0);
        // The same ball is started once more after it was put out, so Initialize must make it
        // whole again. This time the victim, 2.5 away, ends its flight by being burnt.
        ball.StartRoutine(ball.Initialize(-Vector3.UnitX, 2, 20, 1, 0));
        hits = 0;
        Until(() => hits > 0, 3, "a burn");
        Assert.False(ball.bInUse);
    }

    [Fact]
    public void With_the_tower_everybody_falls_and_everybody_gets_up_again()
    {
        var tower = Place<JuskDefenceEnergyTower>("EnergyTower", 3);
        tower.StartRoutine(tower.Initialize());
        Ticks(2);
        Battle.InControlMode = true;
        var (defeats, mate) = (0, Spawn(Battle.teamAlly, x: -6));
        Battle.Defeated += (_, _) => defeats++;
        Hit(tower, 100);
        // The first hit must hurt without felling the tower; the bounds leave out both full and
        // empty health.
        Assert.InRange(tower.Hp.value, 1, tower.Hp.max - 1);
        Hit(tower, 1e6f);
        // Strikes the ruin again, and the defeat must still be counted once.
        Hit(tower, 1e6f);
        Ticks(2);
        Assert.Equal((1, true, true, 0f), (defeats, tower.Dead, mate.Dead || !mate.Exists, tower.Hp.value));
        Battle.ReviveAllMyTeammates();
        Assert.Equal(1, tower.Hp.rate);
        // Falls a second time after the revival, and this must count as a new defeat.
        Hit(tower, 1e6f);
        Ticks(2);
        Assert.Equal(2, defeats);
    }
}
