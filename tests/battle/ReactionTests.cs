/*
 * Strikes units or puts them straight into a control state, lets the world tick and compares the
 * name of the state they are in. Sixty ticks make one second, and many checks sit just before and
 * just after a change is due, so a different duration breaks them. Other tests follow death,
 * buffs, damage numbers, capture and the flash of a hit. Strike takes its damage as a share of the
 * unit's health.
 */
using Control = KQMControl.Type;

namespace Tests.Battle;

/// <summary>What hits do to a unit, and how it dies.</summary>
public sealed class ReactionTests : BattleTest
{
    /// <summary>
    /// The special kinds come before the general KQState, since the first match wins. A unit
    /// without a state, such as one being captured, gives "nothing".
    /// </summary>
    static string Name(KQShell unit) => unit.state switch
    {
        KQShell.KQShellStateFaint reaction => reaction.name,
        KQShellStateAction action => action.name,
        KQState other => other.name,
        _ => "nothing",
    };

    /// <summary>
    /// Each share lies between two limits: a quarter of the health is borne without a sign, and
    /// more than all of it still throws the unit.
    /// </summary>
    [Theory]
    [InlineData(.25f, "idle")]
    [InlineData(.35f, "hurt")]
    [InlineData(.7f, "repel")]
    [InlineData(1.1f, "blowaway")]
    public void The_share_of_its_health_decides_how_it_reacts(float share, string reaction)
    {
        var unit = Spawn();
        Ticks(3);
        Strike(unit, share);
        Assert.Equal(reaction, Name(unit));
    }

    /// <summary>
    /// The share of .7 would repel and the control would make it faint, so both ways to a reaction
    /// are shut at once.
    /// </summary>
    [Fact]
    public void Who_is_immune_to_control_flinches_at_nothing()
    {
        var unit = Spawn();
        unit.AddBuff(KQMBuff.Ids.controlFree);
        Strike(unit, .7f, control: new KQMControl(Control.faint, 3, 1));
        Assert.Equal("idle", Name(unit));
    }

    /// <summary>
    /// Three seconds are 180 ticks: at 175 it still lies there, at 185 it is getting up, at 225 it
    /// stands.
    /// </summary>
    [Fact]
    public void A_faint_counts_from_the_blow_and_ends_in_getting_up()
    {
        var unit = Spawn();
        Ticks(3);
        Strike(unit, .1f, control: new KQMControl(Control.faint, 3, 1));
        Assert.Equal("faint", Name(unit));
        Ticks(175);
        Assert.Equal("faint", Name(unit));
        Assert.True(unit.InFaintWithStar);
        Ticks(10);
        Assert.Equal("revive", Name(unit));
        Ticks(40);
        Assert.Equal("idle", Name(unit));
    }

    /// <summary>Out of a blow that moves it by its animation, and hit again before it has landed.</summary>
    [Theory]
    [InlineData(Control.repel)]
    [InlineData(Control.pull)]
    [InlineData(Control.blowaway)]
    public void Who_is_hit_again_in_flight_lands_all_the_same(Control first)
    {
        var unit = Spawn();
        Ticks(3);
        unit.rootMethod = KQShell.RootMethod.SkeletalRig;
        // The second argument is where the blow comes from. A pull comes from the upper right, the
        // others from the lower left, so each sends the unit to the right and upwards.
        unit.toControlState(new(first, 0, 1), unit.Position + new Vector3(first == Control.pull ? 2 : -2, first == Control.pull ? 1 : -1, 0));
        // Few enough ticks that the shift meets the unit while it is still flying.
        Ticks(4);
        unit.toControlState(new(Control.shift, 0, 1), unit.Position - Vector3.UnitX);
        Ticks(90);
        Assert.Equal(KQShell.Hip, unit.Position.Y, .05f);       // it doesn't float down like a feather
        Ticks(210);
        Assert.Equal("idle", Name(unit));
    }

    /// <summary>On a roof nobody reaches him, and the fight would never end.</summary>
    [Theory]
    [InlineData(Control.repel)]
    [InlineData(Control.blowaway)]
    public void Who_is_thrown_onto_a_roof_comes_down(Control how)
    {
        var unit = Spawn();
        Ticks(3);
        unit.toControlState(new(how, 0, 1), unit.Position - Vector3.UnitX);
        unit.Position += Vector3.UnitY * 4;
        for (var tick = 0; tick < 480; tick++)
        {
            Ticks(1);
            // Plays the roof: whenever a tick ends above 3, the unit is back at 4. Falling bit by
            // bit gets it nowhere, so to get off it must drop by at least 1 within a single tick.
            if (unit.Position.Y > 3) unit.Position = unit.Position with { Y = 4 };
        }
        Assert.Equal("idle", Name(unit));
    }

    [Fact]
    public void A_frozen_unit_stands_still_in_all_that_it_does_and_goes_on_afterwards()
    {
        var unit = Spawn(appear: true);
        Ticks(6);
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.Frozen) { duration = 2 });
        Assert.Equal(0, unit.TimeSpeed);
        // The push starts while the unit is frozen, and must not move it either.
        unit.forceSet(new(9, 0, 0), 1);
        var place = unit.Position.X;
        // The frost lasts 120 ticks: at 110 the unit is still in its entrance and in its place, at
        // 125 time runs again. The entrance takes 30 ticks, of which 6 had passed, so the rest
        // fits into the last stretch.
        Ticks(110);
        Assert.Equal(("appear", place), (Name(unit), unit.Position.X));
        Ticks(15);
        Assert.Equal(1, unit.TimeSpeed);
        Ticks(30);
        Assert.Equal("idle", Name(unit));
    }

    [Fact]
    public void Blown_away_it_flies_lands_and_only_then_gets_up()
    {
        var unit = Spawn();
        Ticks(3);
        Strike(unit, .1f, control: new KQMControl(Control.blowaway, 0, 1));
        Ticks(20);
        Assert.True(unit.Position.Y > 1.5f);
        Assert.True(unit.Position.X > 1);
        // Goes tick by tick and stops as soon as the state changes, as a fixed number could miss
        // the getting up. The limit of 400 ends the loop if it never lands.
        for (var i = 0; i < 400 && Name(unit) == "blowaway"; i++) World.Tick();
        Assert.Equal("revive", Name(unit));
        Ticks(60);
        Assert.Equal("idle", Name(unit));
        Assert.InRange(unit.Position.Y, .85f, .95f);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(Control.repel, 1)]
    [InlineData(Control.pull, -1)]
    public void Repelled_it_slides_away_and_pulled_it_comes(Control control, int way)
    {
        var unit = Spawn();
        Ticks(3);
        Strike(unit, .1f, control: new KQMControl(control, 0, 1));
        Ticks(30);
        // Multiplying by way turns both directions into one condition: a pulled unit at -.5 gives
        // .5.
        Assert.True(unit.Position.X * way > .1f, $"{unit.Position.X}");
        Ticks(30);
        Assert.Equal("idle", Name(unit));
        // The blow comes from the left, so a repelled unit must end up facing left and a pulled
        // one facing right.
        Assert.Equal(control == Control.repel, !unit.FaceRight);
    }

    [Theory]
    [InlineData(1000, 5)]
    [InlineData(6000, 2.5f)]
    [InlineData(20_000, 0)]
    public void A_shift_moves_the_light_more_than_the_heavy_and_stops_nobody(int health, float speed)
    {
        var unit = Spawn();
        unit.Like = new Kind("weight", health);
        unit.toControlState(new KQMControl(Control.shift, 1, 1), unit.Position - Vector3.UnitX);
        // The force is read before any tick, so it can be compared exactly; the name shows that
        // the shift hasn't interrupted the unit.
        Assert.Equal(("idle", new Vector3(speed, 0, 0)), (Name(unit), unit._creatureController!.vecForce));
    }

    [Fact]
    public void A_killing_blow_kills_once_and_the_dead_only_get_up()
    {
        var unit = Spawn();
        var killer = Spawn(Battle.teamAlly, x: -3);
        var reports = new List<(IKQTeamMember?, bool, float)>();
        // Notes what a listener sees during the event: the unit is already dead and its health 0.
        unit.Died += (_, report) => reports.Add((report.Killer, unit.Dead, unit.Hp.value));
        Ticks(3);
        Strike(unit, .9f, killer);
        // The first blow leaves a tenth of the health, this one kills. The third blow and Die must
        // not report again.
        Strike(unit, .5f, killer);
        Strike(unit, .5f, killer);
        unit.Die();
        Assert.Equal([(killer, true, 0)], reports);
        for (var i = 0; i < 600 && Name(unit) != "Dead"; i++) World.Tick();
        Assert.Same(unit.stateDead, unit.state);
        // A dead unit refuses each new state; only Revive leads out of it, with full health.
        unit.state = unit.StateIdle;
        unit.state = unit.stateFaint;
        Assert.Same(unit.stateDead, unit.state);
        unit.Revive();
        Assert.Equal((false, 1), (unit.Dead, unit.Hp.rate));
        Assert.Same(unit.stateRevive, unit.state);
        Ticks(60);
        Assert.Same(unit.StateIdle, unit.state);
    }

    [Fact]
    public void A_crushing_blow_leaves_no_body_nobody_to_blame_and_one_death()
    {
        var unit = Spawn();
        var heard = new List<string>();
        unit.Died += (_, report) => heard.Add($"died by {report.Killer?.ToString() ?? "nobody"}");
        unit.Hurted += (_, report) => heard.Add($"hurt by {(report.Killer == null ? "nobody" : "somebody")}");
        // The blow also brings a fire of five seconds, so the empty list of buffs shows that
        // nothing of it stays on the dead unit.
        Strike(unit, 2, Spawn(Battle.teamAlly), set: attack => attack.buffsAttach.Add(new KQMBuff(KQMBuff.Ids.OnFire) { duration = 5 }));
        // The death is heard before the hurt, and only the hurt names who did it.
        Assert.Equal(["died by nobody", "hurt by somebody"], heard);
        Assert.False(unit.Object.Active);
        Assert.Empty(unit.buffes);
        Assert.Empty(Battle.teamEnemy);
    }

    /// <summary>
    /// The entrance takes 30 ticks of the unit's own time, so 60 at half pace. It is checked two
    /// ticks before and two after.
    /// </summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(.5f, 60)]
    public void An_action_lasts_in_the_units_own_time(float pace, int ticks)
    {
        var unit = Spawn(appear: true);
        if (pace != 1) unit.AddBuff(new KQMBuff(KQMBuff.Ids.TimeSpeedScaler) { value = pace });
        Ticks(ticks - 2);
        Assert.Equal("appear", Name(unit));
        Ticks(4);
        Assert.Equal("idle", Name(unit));
    }

    [Fact]
    public void An_attached_buff_replaces_the_older_one_and_slow_downs_do_not_add_up()
    {
        var unit = Spawn();
        for (var i = 0; i < 3; i++)
            Strike(unit, .01f, set: attack => attack.buffsAttach.Add(new KQMBuff(KQMBuff.Ids.SkullSpeed)));
        Assert.Single(unit.buffes, buff => buff.data.id == KQMBuff.Ids.SkullSpeed);
        // Three blows leave .5, not 1.5.
        Assert.Equal(.5f, unit.value(KQMBuff.Ids.bother));
        // Both readings fit 2 × (1 - bother): .5 gives 1 and .25 gives 1.5.
        Assert.Equal(1, KQShell.GetMovingSpeedScaler(unit));
        unit.RemoveAllBuffWithId(KQMBuff.Ids.bother);
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.bother) { value = .25f });
        Assert.Equal(1.5f, KQShell.GetMovingSpeedScaler(unit));
    }

    [Fact]
    public void More_health_keeps_the_share_that_is_left()
    {
        var unit = Spawn();
        var before = unit.healthMax;
        unit.Hp.rate = .5f;
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = KQMAttribute.Group.increase_health_percent, value = 100 });
        // The buff of 100 doubles the maximum while half stays half, so the health itself doubles
        // too.
        Assert.Equal((before * 2, .5f), (unit.healthMax, unit.Hp.rate));
    }

    [Fact]
    public void Numbers_climb_in_steps_and_are_red_for_the_heroes_side()
    {
        var unit = Spawn(Battle.teamAlly);
        var attack = new KQMAttack { damage = 10, tags = [KQMAttack.Tag.mustHit] };
        unit.Hurt(new KQOffensive { attack = attack, BulletsPerShoot = 3, position = new(-1, 0, 0) });
        unit.Hurt(new KQOffensive { attack = attack, ShowNumber = false, position = new(-1, 0, 0) });
        var numbers = World.Roots.SelectMany(root => root.AllBelow<MivolBoucingNumber>()).Where(n => n.Object.Active).ToList();
        // Three bullets give three numbers, each .5 above the last. The second hit shows none, and
        // would make the list longer if it did.
        Assert.Equal([.5f, 1, 1.5f], numbers.Select(n => n.Transform.Position.Y - unit.DisplayTransform.Position.Y).Order().Select(y => MathF.Round(y, 2)));
        Assert.All(numbers, n => Assert.Equal(Colour.Red, n.textMeshes[0].Colour));
    }

    [Fact]
    public void Only_weak_units_can_be_caught_and_who_escapes_fights_on()
    {
        var ball = new SceneObject("ball").Transform;
        ball.Position = new(4, 1, 0);
        Assert.False(Spawn().Capture(new(ball, default)));
        var strong = Spawn(x: 2);
        strong.Like = new Kind("slave_pet_chicken_Bigger", 1000);
        Assert.False(strong.Capture(new(ball, default)));
        // The attempt was answered with false, yet the unit has lost its state; it gets free and
        // is idle again within seven seconds.
        Assert.Null(strong.state);
        Ticks(60 * 7);
        Assert.Same(strong.StateIdle, strong.state);
        Assert.True(strong.AttackReceiver.active);
        // Almost without health it is caught for good: a second ball is refused, and six seconds
        // later the unit is gone.
        strong.Hp.rate = .0001f;
        Assert.True(strong.Capture(new(ball, default)));
        Assert.False(strong.Capture(new(ball, default)));
        Ticks(60 * 6);
        Assert.False(strong.Object.Active);
    }

    [Fact]
    public void Who_is_under_fire_dazzles_nobody_and_one_alone_shines_more_often_than_a_crowd()
    {
        // Both counts are out of 15 blows, one each 12 ticks for 180 ticks, so even a single unit
        // doesn't flash at each blow.
        Assert.InRange(Flashes(6), 2, 5);
        Assert.InRange(Flashes(1), 6, 9);

        // Within three seconds, with a blow each fifth of a second.
        int Flashes(int many)
        {
            var crowd = Enumerable.Range(0, many).Select(i => Spawn(x: i)).ToArray();
            var views = crowd.Select(unit => unit.skeletonAnimation.Get<SkeletonView>()!).ToArray();
            var (flashes, before) = (0, false);
            for (var tick = 0; tick < 180; tick++)
            {
                if (tick % 12 == 0) foreach (var unit in crowd) unit.Shock(.05f);
                Ticks(1);
                // The crowd shines when more than half of it does at once, so four of six or one
                // of one.
                var shines = views.Count(view => !view.Get<Skeleton>()!.Enabled && view.Paint.Glow.R > .2f) > many / 2;
                // Counts only the tick in which the shining begins, so a long flash is still one.
                if (shines && !before) flashes++;
                before = shines;
            }
            return flashes;
        }
    }
}
