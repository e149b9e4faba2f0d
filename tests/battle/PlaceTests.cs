/*
 * Puts units, a ball and copies of units somewhere, lets ticks pass and checks where they end up
 * and which RootMethod moves them. Sixty ticks make one second, so the tick counts follow from the
 * speeds and durations given. Where the way matters and not just the end, a test looks between the
 * ticks as well.
 */
namespace Tests.Battle;

/// <summary>Where units may be, and who moves them.</summary>
public sealed class PlaceTests : HeroBattle
{
    /// <summary>
    /// After ten ticks it must be on its way down, neither hanging at 4 nor set on the ground at
    /// once.
    /// </summary>
    [Fact]
    public void It_comes_down_before_it_takes_up_a_path_and_walks_to_its_target()
    {
        var unit = Spawn();
        unit.Position = new(0, 4, 0);
        unit.state = unit.StateIdle;
        Ticks(10);
        Assert.True(unit.Position.Y is > 1 and < 4);
        Ticks(120);
        Assert.InRange(unit.Position.Y, .85f, .95f);
        unit.speed = 3;
        unit.MovingTarget = new(5, 0, 2);
        // The way is √(5² + 2²), about 5.4, which takes 1.8 seconds at speed 3, so four seconds
        // are ample.
        Ticks(240);
        Assert.Equal(5, unit.Position.X, .1f);
        Assert.Equal(2, unit.Position.Z, .1f);
        Assert.InRange(unit.Position.Y, .85f, .95f);
        Assert.Equal(unit.Position, unit.DisplayTransform.Position);
    }

    [Theory]
    [InlineData(0, 0, KQShell.Hip)]                 // a place marked on the ground
    [InlineData(KQShell.Hip, 9, KQShell.Hip)]       // beside a hero who stands at the houses
    [InlineData(8, 0, 8)]                           // from above
    public void Whom_a_script_calls_stands_in_the_street(float height, float deep, float expected)
    {
        var unit = Battle.CreateMinion(Minion.ZombieDidaDaZez, Battle.teamEnemy, new(0, height, deep))!;
        // Standing gets the unit's own place, so X and Z must already be where it would put them;
        // only Y is compared with the expected height.
        Assert.Equal(KQShell.Standing(unit.Position) with { Y = expected }, unit.Position);
    }

    [Fact]
    public void A_ball_rolls_away_from_whoever_hits_it_and_comes_to_rest()
    {
        var (hero, ball) = (Hero(), Content.Scenes.Stages.StageSet.Football(1, 0));
        Ticks(30);
        // The ball has to lie still until it is hit, or its later place would prove nothing.
        Assert.Equal(1, ball.Position.X, .01f);
        KQBattle.CastAndSend(hero.Position, 2, Battle.teamEnemy.layerReciever, new KQShellOffensive(new KQMAttack { damage = 1 }, hero));
        Ticks(600);
        Assert.InRange(ball.Position.X, 5, 25);
        Assert.InRange(ball.Object.Get<Body>()!.Velocity.Length(), 0, .5f);
    }

    [Fact]
    public void A_push_ends_in_the_way_it_moved_before_unless_something_else_came()
    {
        var unit = Spawn();
        Ticks(10);
        // Half a second is 30 ticks: after 20 physics still moves the unit, after 35 the path has
        // taken over again.
        unit.forceSet(new(2, 0, 0), .5f);
        Ticks(20);
        Assert.Equal(KQShell.RootMethod.Physics, unit.rootMethod);
        Ticks(15);
        Assert.Equal(KQShell.RootMethod.PathFinding, unit.rootMethod);
        // The target has moved along with the unit, so it doesn't walk back to where it was pushed
        // from.
        Assert.Equal(unit.Position.X, unit.MovingTarget.X, .1f);
        unit.forceSet(new(2, 0, 0), .5f);
        // Set in the middle of the push; its end must not overwrite what came in between.
        unit.rootMethod = KQShell.RootMethod.SkeletalRig;
        Ticks(60);
        Assert.Equal(KQShell.RootMethod.SkeletalRig, unit.rootMethod);
    }

    [Fact]
    public void Camera_walls_hold_everybody_whom_they_should()
    {
        var hero = Hero();
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (-5, 5);
        var (held, free) = (Spawn(x: 25), Spawn(x: 25));
        free.BeCameraPrisoned = false;
        // Position and target are set together, as otherwise he would walk back to his old target.
        hero.Position = hero.MovingTarget = new(15, KQShell.Hip, 0);
        Ticks(30);
        // Both bounds matter: the unit must be brought in from 25, but not dragged past the wall
        // at 5.
        Assert.InRange(held.Position.X, 5, 14);
        Assert.Equal(25, free.Position.X, .5f);
        Assert.InRange(hero.Position.X, 5, 13);
    }

    [Fact]
    public void Who_is_thrown_flies_against_the_wall()
    {
        var hero = Hero();
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (-5, 5);
        hero.Position = hero.MovingTarget = new(11.5f, KQShell.Hip, 0);
        Strike(hero, .01f, control: new(KQMControl.Type.blowaway, 1, 1));
        // Checked after each tick, since a flight through the wall and back would not show at the
        // end.
        for (var i = 0; i < 90; i++)
        {
            Ticks(1);
            Assert.InRange(hero.Position.X, 11, 12.2f);
        }
    }

    [Fact]
    public void A_fall_out_of_the_street_is_a_death()
    {
        var unit = Spawn();
        unit.Position = new(0, -9.9f, 0);
        // With no method moving it, the unit keeps the height that is set, so -9.9 and -10.01 test
        // both sides of the limit at -10.
        unit.rootMethod = KQShell.RootMethod.Disabled;
        Ticks(2);
        Assert.False(unit.Dead);
        var died = 0;
        // A death without a killer counts 1, one with a killer 100, so a total of 1 means a single
        // death with nobody to blame.
        unit.Died += (_, report) => died += report.Killer == null ? 1 : 100;
        unit.Position = new(0, -10.01f, 0);
        Ticks(2);
        Assert.Equal((1, false), (died, unit.Object.Active));
    }

    [Fact]
    public void A_copy_follows_its_original_and_takes_no_nonsense()
    {
        var (original, copy) = (Spawn(x: 1), Spawn(x: 9));
        original.state = original.stateFaint;
        copy.Update(original.Retrieve());
        // The snapshot names a state, and the copy must enter its own state object, not the
        // original's.
        Assert.Same(copy.stateFaint, copy.state);
        Ticks(1);
        Assert.Equal(1, copy.Position.X, .01f);                     // too far to glide
        copy.Update(original.Retrieve() with { Position = new(float.NaN, 0, 0), HpRate = .1f });
        copy.Update(original.Retrieve() with { State = 255, HpRate = 4 });
        // Neither the .1 that came with the broken position nor the 4 may remain as health, and
        // the unknown state 255 leaves the copy in its faint.
        Assert.Equal((1, true), (copy.Hp.rate, copy.state == copy.stateFaint));
        // Just after a snapshot the copy may not die by itself; after six seconds without one it
        // may.
        copy.Die();
        Assert.False(copy.Dead);
        Ticks(60 * 6);
        copy.Die();
        Assert.True(copy.Dead);
    }
}
