/*
 * Checks that a pooled unit begins each life as it began its first, and that an ended life has no
 * further effect on the battle. The comparison turns a unit into lines of text: Describe visits
 * the components below its object, and Fields goes by reflection through their fields and the
 * objects behind them. The other tests act through Spawn, Strike and despawn, let time pass with
 * Ticks, and then read teams, states and health. They share the one Battle, so counts of a team
 * include whatever the test itself has put there.
 */
using System.Collections;
using System.Reflection;

namespace Tests.Battle;

/// <summary>A unit that the pool hands out again is as new as the first time.</summary>
public sealed class LifeTests : BattleTest
{
    // What differs between two lives by right: whose turn it is, and what is counted for the whole battle.
    static readonly string[] Apart =
    [
        "OwnRoutines", "WasStarted", "Number", "noted", "FirstSlice", "LastSlice", "snapshot", "stale", "onMoved", "Place", "position", "Moved", "figure", "built", "stood",
        "At", "From", "Wish", "goal", "next", "<positionDelta>k__BackingField", "idle", "appearing", "moves",
    ];

    /// <summary>
    /// Except keeps the lines of the second life that the first did not have, so a changed value
    /// shows up with its new content.
    /// </summary>
    [Fact]
    public void A_second_life_equals_the_first()
    {
        var unit = Spawn(x: 3);
        var first = Describe(unit);

        // A life in which everything happens, ended in the middle of it all.
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.Frozen) { duration = 9 });
        Ticks(5);
        unit.delayToRemove();
        unit.Owner = Spawn(Battle.teamAlly);
        unit.IndexForDropItem = 7;
        unit.slotIndex = 2;
        unit.FaceRight = false;
        unit.Object.Layer = Layers.CharacterEnemyThrough;
        unit.BeCameraPrisoned = false;
        unit.pathfinding = false;
        // The Strike at the end is there to run into this handler, should it still be attached to
        // the second life.
        unit.Hurted += (_, _) => throw new InvalidOperationException("a listener of the first life");
        unit.friction = 12;
        unit.MovingTarget = new(9, 0, 2);
        Ticks(30);
        unit.state = unit.stateRepel;
        unit.AddBuff(KQMBuff.Ids.SkullSpeed);
        unit.Shock(3);
        Ticks(3);
        unit.Die();
        unit.BlowAway(Vector3.Zero);
        unit.despawn();
        // Work that the first life had put off gets 200 ticks to come due while the unit lies in
        // the pool.
        Ticks(200);

        var second = Spawn(x: 3);
        // Without the same object coming back, the comparison below would prove nothing about
        // reuse.
        Assert.Same(unit, second);
        var left = Describe(second).Except(first).ToList();
        Assert.True(left.Count == 0, string.Join("\n", left));
        Strike(second, .1f);
        Assert.Empty(Logged);
    }

    static string[] Describe(KQShell unit)
    {
        var lines = new List<string>();
        // Compares by reference, so that circular links end and two equal objects are still both
        // described. The set serves all components of the unit: what two of them share appears
        // once, under the path that reached it first.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        foreach (var part in unit.Object.AllBelow<Component>())
        {
            var name = $"{part.Object.Name}/{part.GetType().Name}";
            if (!lines.Contains($"{part.Object.Name} layer {part.Object.Layer}")) lines.Add($"{part.Object.Name} layer {part.Object.Layer}");
            Fields(name, part, lines, seen);
        }
        return [.. lines];
    }

    /// <summary>
    /// Fields steps only into objects whose type is defined in these two assemblies.
    /// </summary>
    static readonly Assembly[] Ours = [typeof(KQShell).Assembly, typeof(MivolAlarm).Assembly];

    static void Fields(string path, object of, List<string> lines, HashSet<object> seen)
    {
        if (!seen.Add(of)) return;
        // Reflection on a derived type does not return the private fields of its bases, so each
        // level is asked for its own.
        for (var type = of.GetType(); type != null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (Apart.Contains(field.Name)) continue;
                var value = field.GetValue(of);
                var here = $"{path}.{field.Name}";
                // The order of these cases matters: simple values are written out, delegates and
                // collections only counted, and components named without being entered, since
                // Describe visits those of the unit itself. A list that swaps one element for
                // another therefore gives the same line.
                if (value is null or string || field.FieldType.IsValueType) lines.Add($"{here} = {value}");
                else if (value is Delegate call) lines.Add($"{here} calls {call.GetInvocationList().Length}");
                else if (value is ICollection all) lines.Add($"{here} holds {all.Count}");
                else if (value is Component or SceneObject) lines.Add($"{here} is {value}");
                else if (Ours.Contains(value.GetType().Assembly)) Fields(here, value, lines, seen);
            }
    }

    /// <summary>
    /// Each call of Hundreds makes 15 × 20 = 300 lives. The first fills the pools, the second is
    /// measured, and one object left behind per life would add 300 and exceed the 200 allowed.
    /// </summary>
    [Fact]
    public void Hundreds_of_lives_leave_as_many_objects_as_before()
    {
        Hundreds();
        var before = Objects();
        Hundreds();
        Assert.InRange(Objects(), 0, before + 200);                 // pools of effects grow with the busiest moment, leaks with every life
        Assert.Empty(Battle.teamEnemy);

        void Hundreds()
        {
            for (var i = 0; i < 15; i++) Round(20);
            // Gives effects and delayed removals time to end before the objects are counted.
            Ticks(700);
        }

        void Round(int count)
        {
            var units = Enumerable.Range(0, count).Select(i => Spawn(x: i)).ToList();
            Ticks(3);
            foreach (var unit in units) Strike(unit, unit.Position.X < 10 ? 1.2f : 2);
            Ticks(2);
            foreach (var unit in units) unit.despawn();
        }
    }

    static int Objects() => World.Roots.Sum(root => root.AllBelow<Transform>().Count);

    [Fact]
    public void It_leaves_its_team_once_and_the_next_wave_is_not_mistaken_for_a_victory()
    {
        var (left, cleared) = (0, 0);
        Battle.teamEnemy.Leaved += (_, _) => left++;
        Battle.onEnemyClear += () => cleared++;
        var unit = Spawn();
        Ticks(2);
        Strike(unit, 2);
        Ticks(2);
        // The only enemy is gone, so its leaving also clears the team: one event of each sort.
        Assert.Equal((1, 1), (left, cleared));
        Spawn();
        Ticks(2);
        Assert.Equal((1, 1), (left, cleared));
    }

    [Fact]
    public void A_call_on_an_ended_life_does_nothing()
    {
        var unit = Spawn();
        // The handle is taken while the unit lives; after despawn its IsSame must be false, even
        // though the unit object still exists.
        var life = unit.Life;
        unit.despawn();
        var died = 0;
        unit.Died += (_, _) => died++;
        unit.Die();
        unit.state = unit.stateFaint;
        unit.Revive();
        unit.AddBuff(KQMBuff.Ids.SkullSpeed);
        Assert.Equal(0, Strike(unit, 1).damage);
        // Anything the calls above had started in spite of the ended life would show within these
        // ticks.
        Ticks(120);
        Assert.Equal((0, null, 0, false), (died, unit.state, unit.buffes.Count, life.IsSame));
        Assert.False(unit.Object.Active);
    }

    [Fact]
    public void Who_wins_stops_and_cannot_be_hit_and_who_changes_sides_forgets_the_old_one()
    {
        var unit = Spawn();
        unit.AttackAllowed = true;
        unit.initialize(Battle.teamAlly, appear: true);
        Assert.Equal((0, 1), (Battle.teamEnemy.Count, Battle.teamAlly.Count));
        Assert.Same(unit.stateAppear, unit.state);
        // Set again after the change of side, so that the last assertion can only hold if the win
        // of the new team took it away.
        unit.AttackAllowed = true;
        Battle.teamEnemy.win();
        Assert.True(unit.InBattleMode && unit.AttackAllowed && unit.AttackReceiver.active);
        Battle.teamAlly.win();
        Assert.False(unit.InBattleMode || unit.AttackAllowed || unit.AttackReceiver.active);
    }

    [Fact]
    public void Who_is_no_pooled_unit_and_fell_out_of_the_street_can_be_brought_back_into_it()
    {
        // The hero stands at x = 0, left of this edge, so Revive has to move him to 5 as well as
        // lift him from y = -20.
        Battle.cameraPrisoner!.left = 5;
        var hero = World.Template(() => Content.Templates.UnitBody.Of<Dummy>(PlainZombie)).Copy(new Vector3(0, KQShell.Hip, 0), Quaternion.Identity).Get<Dummy>()!;
        hero.initialize(Battle.teamAlly, appear: false);
        hero.Position = new(0, -20, 0);
        Ticks(2);
        Assert.Equal((true, false), (hero.Dead, hero.Object.Active));
        hero.Revive();
        Ticks(60);
        Assert.Equal((false, true, 1), (hero.Dead, hero.Object.Active, hero.Hp.rate));
        Assert.Equal(5, hero.Position.X, .1f);
        Assert.InRange(hero.Position.Y, .85f, .95f);
    }

    [Fact]
    public void Fire_burns_until_it_goes_out()
    {
        var unit = Spawn();
        unit.AddBuff(new KQMBuff(KQMBuff.Ids.OnFire) { duration = 3, value = .1f });
        // At 60 ticks a second the fire lasts 180 ticks. It still burns at 150, is out at 210, and
        // from there to 330 the health must not change.
        Ticks(150);
        var left = unit.Hp.rate;
        Assert.InRange(left, .01f, .99f);
        Ticks(60);
        left = unit.Hp.rate;
        Ticks(120);
        Assert.Equal(left, unit.Hp.rate);
    }
}
