/*
 * Checks the behaviours from which computer-driven units choose, and the decider that runs them. A
 * behaviour is asked whether it can be executed or is ready, and FindTargetPosition tells where to
 * stand and where to look until then. The decider puts both together: it moves the unit while
 * nothing can be done and calls back once something can.
 */
namespace Tests.Battle;

/// <summary>What computer-driven units choose, and where that leads them.</summary>
public sealed class DecisionTests : BattleTest
{
    /// <summary>
    /// Does nothing and keeps nothing, so all tests can share it; a behaviour only hands it back.
    /// </summary>
    static readonly KQState anything = new("anything", () => { }, () => { });

    /// <summary>
    /// With the half metre taken off, 3.6 leaves 3.1, beyond the reach of 3, and 1.4 leaves .9,
    /// less than the least distance of 1.2.
    /// </summary>
    [Theory]
    [InlineData(2.99f, 0, true)]                // the hurt-box begins half a metre before the middle
    [InlineData(3.6f, 0, false)]
    [InlineData(1.4f, 1.2f, false)]
    [InlineData(-2.5f, 0, true)]
    public void Reach_is_measured_to_the_nearest_point_of_the_hurt_box(float x, float least, bool reached)
    {
        var unit = Spawn();
        Spawn(Battle.teamAlly, x);
        Assert.Equal(reached, new KQShellBehaviourTeamFront(Battle.teamAlly, unit, 3, 0, anything) { MinDistance = least }.Executable);
    }

    [Fact]
    public void In_front_is_a_cone_to_both_sides_and_everywhere_close()
    {
        var unit = Spawn();
        var other = Spawn(Battle.teamAlly);
        bool At(float degrees, float distance)
        {
            var angle = degrees * MathF.PI / 180;
            // Degrees count from the negative X axis towards positive Z: 0 is straight to the
            // left, 90 straight to the side.
            other.Position = unit.Position + new Vector3(-MathF.Cos(angle), 0, MathF.Sin(angle)) * distance;
            return new KQShellBehaviourTeamFront(Battle.teamAlly, unit, 9, 0, anything).Executable;
        }
        Assert.Equal((true, false, true), (At(29, 4), At(31, 4), At(90, 1.9f)));
        // The unit is the only one of its team, and it does not count itself.
        Assert.False(new KQShellBehaviourTeamButMe(Battle.teamEnemy, unit, 9, 0, anything).Executable);
    }

    [Fact]
    public void It_needs_its_pause_and_its_share_of_health()
    {
        var unit = Spawn();
        var trick = new KQShellBehaviour(unit, 1, anything);
        Assert.True(trick.Ready);
        Assert.Same(anything, trick.StartCoolingDown());
        Ticks(40);
        Assert.False(trick.Ready);
        // Begins the pause anew: 80 ticks after the first start it is still not ready, 61 after
        // this one it is.
        trick.StartCoolingDown();
        Ticks(40);
        Assert.False(trick.Ready);
        Ticks(21);
        Assert.True(trick.Ready);
        trick.HealthCondition = new MivolRadioData { min = .5f, max = .7f };
        unit.Hp.rate = .5f;
        // The lower bound itself still belongs to the range.
        Assert.True(trick.Ready);
        unit.Hp.rate = .71f;
        Assert.False(trick.Ready);
    }

    [Fact]
    public void It_leads_to_the_near_side_of_the_nearest_enemy_and_nowhere_without_one()
    {
        var unit = Spawn();
        var claw = new KQShellBehaviourTeam(Battle.teamAlly, unit, 3, 0, anything);
        // Asked 200 times, because the goal varies when there is no enemy and a single answer
        // would prove little.
        for (var i = 0; i < 200; i++)
        {
            var (feet, look) = claw.FindTargetPosition(unit, null);
            Assert.True(Vector3.Distance(feet, unit.Position) <= 4.01f && feet == look);
        }
        var rally = new SceneObject("rally").Transform;
        rally.Position = new(9, 0, 0);
        Spawn(Battle.teamAlly, -12);
        var near = Spawn(Battle.teamAlly, -8);
        // The enemy at -8 is nearer than the one at -12, and the feet stop 2.3 metres before it,
        // at -5.7.
        Assert.Equal((-8 + 2.3f, -8f), (claw.FindTargetPosition(unit, null).positionFeet.X, claw.FindTargetPosition(unit, null).positionLook.X));
        Assert.Equal(9, claw.FindTargetPosition(unit, rally).positionLook.X);
        // Whom he strikes on the way he looks at.
        var behind = Spawn(Battle.teamAlly, -3);
        Assert.Equal((9 - 2.3f, -3f), (claw.FindTargetPosition(unit, rally).positionFeet.X, claw.FindTargetPosition(unit, rally).positionLook.X));
        behind.Die();
        (Battle.cameraPrisoner!.left, Battle.cameraPrisoner.right) = (3, 9);
        // Without the camera's bounds it would be -5.7 again, now that the one at -3 is dead. With
        // the left bound at 3 the feet get no further than seven metres beyond it.
        Assert.Equal(-4, claw.FindTargetPosition(unit, null).positionFeet.X);
        near.Die();
        unit.Owner = Spawn(x: 7);
        unit.Owner.MovingTarget = new(5, 0, 1);
        // The enemy at -12 is still alive, yet the unit goes where its owner is heading.
        Assert.Equal(new Vector3(5, 0, 1), claw.FindTargetPosition(unit, null).positionFeet);
    }

    [Fact]
    public void Who_spares_the_protected_goes_past_them_to_somebody_to_strike()
    {
        var unit = Spawn();
        var cut = new KQShellBehaviourTeam(Battle.teamAlly, unit, 3, 0, anything) { IgnoreProtectee = true };
        Spawn(Battle.teamAlly, 4).Plays = KQBattle.Role.protectee;
        // With nobody else there, even the protected one is a goal.
        Assert.Equal(4, cut.FindTargetPosition(unit, null).positionLook.X);
        Spawn(Battle.teamAlly, 12);
        Assert.Equal(12, cut.FindTargetPosition(unit, null).positionLook.X);
    }

    [Fact]
    public void The_first_choice_comes_after_a_moment_and_a_hand_over_happens_as_soon_as_it_can()
    {
        var (unit, enemy) = (Spawn(), Spawn(Battle.teamAlly, 9));
        var done = new List<long>();
        var start = Clock.Frame;
        KQBehaviourDecider<int> mind = null!;
        mind = new(unit, behaviour => { done.Add(Clock.Frame - start); behaviour.StartCoolingDown(); }, new KQBehaviourTeamFront<int>(Battle.teamAlly, unit, 3, 5, 1));
        mind.StartCoroutine();
        // A second start must not lead to a second act.
        mind.StartCoroutine();
        Ticks(60);
        Assert.Empty(done);
        Assert.Equal(9 - 2.3f, unit.MovingTarget.X, .001f);
        enemy.Position = new(2, KQShell.Hip, 0);
        Ticks(13);
        Assert.Single(done);
        mind.StopCoroutine();
        // Ten seconds, longer than the pause of 5, so a mind that still ran would have acted
        // again.
        Ticks(600);
        Assert.Single(done);
    }
}
