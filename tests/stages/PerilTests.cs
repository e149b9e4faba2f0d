/*
 * Checks the dangers of the street, such as taxis, runaway cars and gales: whom they hit, when
 * they come and where they appear. The tests watch a running stage from outside, through the
 * Hurted event, the event log and the state of a car's body, and gather what they see in local
 * variables. Hold keeps a fight going by placing the enemies anew at each check. Many waits are
 * meant to run out their time, and the verdict then comes from the counts.
 */
namespace Tests.Stages;

/// <summary>What is dangerous in a street for whoever stands there.</summary>
public sealed class PerilTests
{
    /// <summary>Somebody to fight, so many metres before him.</summary>
    static void Hold(StageRun run, float away = 6)
    {
        // Does nothing until the hero can be steered. Enemies get their target along with their
        // place, or they would walk away from it before the next check.
        if (!run.Begun || run.Battle is not { InControlMode: true, MyHero: { } hero }) return;
        foreach (var enemy in run.Battle.teamEnemy.Alives) enemy.Position = enemy.MovingTarget = hero.Position + Vector3.UnitX * away;
    }

    /// <summary>Whoever stands still is found by each of them, and lives: they are announced, and no wall.</summary>
    [Theory]
    [InlineData("red_story24"), InlineData("red_story25"), InlineData("red_story26"), InlineData("red_story28"), InlineData("red_story29")]
    public void What_comes_down_the_street_hits_heroes_and_zombies_and_nobody_in_a_story(string scene)
    {
        var run = new StageRun(scene) { Hands = false, Immortal = false };
        // Add returns true the first time only, so as a filter it gives each unit one handler,
        // however often the lists are walked through.
        HashSet<IKQTeamMember> known = [];
        HashSet<KQTeam> hit = [];
        var inStory = false;
        Assert.True(run.Until(() =>
        {
            if (!run.Begun) return false;
            foreach (var unit in run.Battle.teamHero.Alives.Concat(run.Battle.teamEnemy.Alives).OfType<KQShell>().Where(known.Add))
                unit.Hurted += (_, report) =>
                {
                    // Keeps the blows that have no killer but do have a control effect; blows that
                    // somebody dealt are left out.
                    if (report is not { Killer: null, Result.control: not null }) return;
                    hit.Add(unit.Team);
                    inStory |= !run.Battle.InControlMode;
                };
            // Both teams have been hit.
            return hit.Count == 2;
        }, seconds: 90), run.Story);
        Assert.False(inStory);
    }

    /// <summary>The first troop of the next fight had set off, and he was run over while he read a shop's sign.</summary>
    [Theory]
    [InlineData(6, true), InlineData(40, false)]
    public void A_taxi_comes_only_where_somebody_fights(float away, bool comes)
    {
        var run = new StageRun("red_story24") { Hands = false };
        var came = false;
        EventLog.ListenWith(line => came |= line.EndsWith("the Taxi comes"));
        run.Until(() =>
        {
            // At 6 metres the enemies count as a fight and a taxi must come; at 40 they don't, and
            // the street must stay quiet for all 45 seconds.
            Hold(run, away);
            return came;
        }, seconds: 45);
        Assert.Equal(comes, came);
    }

    /// <summary>Five tiles fall within two seconds. The first one throws him where the next one lands.</summary>
    [Fact]
    public void A_gale_hits_a_hero_only_once_and_nobody_who_has_won()
    {
        var run = new StageRun("red_story29") { Hands = false };
        KQShellHero? hero = null;
        List<float> hits = [];
        run.Until(() =>
        {
            // The handler is added in the step that first finds the hero, so a hit isn't counted
            // twice.
            if (hero == null && run.Begun && (hero = run.Battle.MyHero) != null)
                hero.Hurted += (_, report) => { if (report.Result.AttackData?.id == nameof(Gale)) hits.Add(Clock.Time); };
            return hits.Count == 4;
        }, seconds: 150);
        Assert.Equal(4, hits.Count);
        // Compares each hit with the next one. Two tiles of the same gale would be less than two
        // seconds apart and fall below the bound of 5.
        Assert.All(hits.Zip(hits.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 5, 100));
        // Once the battle is decided, forty more seconds must bring no fifth hit.
        run.Battle.Decide();
        run.For(40);
        Assert.Equal(4, hits.Count);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_taxi_spares_who_still_reels_from_a_blow(bool reels)
    {
        var run = new StageRun("red_story24") { Hands = false };
        Taxi? taxi = null;
        var hits = 0;
        run.Until(() =>
        {
            if (!run.Begun || run.Battle.MyHero is not { } hero) return false;
            Hold(run);
            if (taxi == null && (taxi = World.FindFirst<Taxi>()) != null) hero.Hurted += (_, report) => hits += report.Result.AttackData?.id == nameof(Taxi) ? 1 : 0;
            // Puts the hurt state back whenever it has worn off, so that he reels for as long as
            // the taxi is there. Without it the same wait must bring at least one hit.
            if (reels && taxi is { Body.Active: true } && !hero.inControl) hero.state = hero.stateHurt;
            return false;
        }, seconds: 45);
        Assert.Equal(reels, hits == 0);
    }

    [Theory]
    [InlineData("FX_FootShadow"), InlineData("FX_GroundPoison_L"), InlineData("FxTriangleMark"), InlineData("FXPoisonBall"), InlineData("FXBadassGatlingGrenade")]
    public void A_danger_and_its_sign_stay_while_a_crowd_bleeds(string effect)
    {
        var run = new StageRun("red_story25");
        run.For(1);
        // PresentLife marks this one use of the pooled effect. If 200 bleeding effects made the
        // pool take it back for another use, IsSame would be false.
        var sign = KQPool.spawnFx(effect, default)!.PresentLife;
        for (var i = 0; i < 200; i++) KQPool.spawnFx("FX_Bleed02_S", default);
        Assert.True(sign.IsSame);
    }

    /// <summary>A taxi once vanished in the middle of the picture when the hero ran along, and appeared there when he ran towards it.</summary>
    [Theory]
    [InlineData(1), InlineData(-1)]
    public void A_car_comes_and_goes_outside_of_the_picture(int way)
    {
        var run = new StageRun("red_story24") { Hands = false };
        Runaway? car = null;
        var (announced, shown, changes, nearest) = (false, false, 0, float.PositiveInfinity);
        EventLog.ListenWith(line => announced |= line.EndsWith("the Taxi comes"));
        run.Until(() =>
        {
            Hold(run);
            car ??= World.FindFirst<Runaway>();
            if (car?.Body is not { } body || !run.Begun || !run.Battle.InControlMode) return false;
            // Pushes the hero a little at each check after the announcement, along the street or
            // against it, so that the picture moves while the car is about.
            if (announced) run.Battle.MyHero!.ccr!.Move(Vector3.UnitX * (way * .08f));
            if (body.Active == shown) return false;
            shown = body.Active;
            // Measured at the two changes, when the body appears and when it goes. Distances of 14
            // and 12 metres from the camera's middle leave 12, which must be at least 9.
            nearest = MathF.Min(nearest, MathF.Abs(body.Transform.Position.X - run.Battle.cameraPrisoner!.Transform.Position.X));
            return ++changes == 2;
        }, seconds: 40);
        Assert.Equal(2, changes);
        Assert.InRange(nearest, 9, 30);
    }
}
