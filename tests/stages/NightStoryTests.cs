/*
 * Follows the night and sunset missions into situations that an ordinary playthrough may miss: a
 * late, fallen or idle hero, an escort near the end, a boss who was there before his fight. A
 * StageRun plays up to a section with Reaches; the test then switches Hands off or sets places,
 * health or input itself, and lets the story go on. Several tests cast run.Script to the mission's
 * own class to get at its escort, song or marks, so they depend on those fields.
 */
namespace Tests.Stages;

public sealed class NightStoryTests
{
    /// <summary>Mission 2-7 is won after two waves. Who goes on finds a whole street.</summary>
    [Fact]
    public void The_street_behind_the_first_two_waves_leads_to_victory_too()
    {
        var run = new StageRun("mapNight6_story17");
        Assert.True(run.Reaches(1, 60), run.Story);
        // Jumps ahead from section 1, and the run must still be won, with section 17 as the last.
        run.Script.goToSection(4);
        Assert.True(run.Wins(300), run.Story);
        Assert.Equal(17, run.Battle.CurrentSection);
    }

    /// <summary>A brute's third blow throws an ordinary policeman ten metres.</summary>
    [Fact]
    public void The_fight_that_the_hero_watches_stays_in_the_picture()
    {
        const float half = 7;
        var run = new StageRun("mapNight6_story17");
        Assert.True(run.Until(() => run.Begun && run.Battle.teamEnemy.Alives.Count > 0, 40), run.Story);
        // Taken before the eight seconds pass, so whoever dies or is thrown in that time is still
        // measured. The hero is left out, as he isn't part of the fight.
        var actors = run.Battle.teamHero.Alives.Concat(run.Battle.teamEnemy.Alives).Where(member => member != run.Battle.MyHero).ToArray();
        run.For(8);
        var middle = run.Battle.cameraPrisoner!.Transform.Position.X;
        Assert.All(actors, actor => Assert.InRange(actor.Position.X, middle - half, middle + half));
    }

    /// <summary>The playable part of the street stays with whom the hero protects, also when he loses sight of him.</summary>
    [Fact]
    public void Who_falls_behind_can_catch_up_with_the_citizen()
    {
        var run = new StageRun("mapSunset4_story07");
        Assert.True(run.Reaches(2, 60), run.Story);
        run.For(4);
        // From here the hero stays behind while the story reaches section 4. The citizen must then
        // be over eight metres ahead and still between the walls.
        run.Hands = false;
        Assert.True(run.Reaches(4, 60), run.Story);
        var citizen = ((KQStageStory7)run.Script)._escort!;
        Assert.True(citizen.Position.X > run.Battle.MyHero!.Position.X + 8);
        Assert.InRange(citizen.Position.X, run.Battle.cameraPrisoner!.left, run.Battle.cameraPrisoner.right);
    }

    /// <summary>He had been a wall that walks, and had pushed back whoever ran towards him.</summary>
    [Theory]
    [InlineData("D", 1)]
    [InlineData("A", -1)]
    public void The_hero_runs_past_whom_he_protects(string key, int way)
    {
        var run = new StageRun("mapSunset4_story07");
        Assert.True(run.Reaches(2, 60), run.Story);
        var (hero, citizen) = (run.Battle.MyHero!, ((KQStageStory7)run.Script)._escort!);
        Input.From(new InputScript($"0 down {key}"));
        // Starts 1.5 metres short of the citizen, on the side that the key runs from. With D and a
        // citizen at 50 he starts at 48.5 and must get to 51.5 or further, past where the citizen
        // stood. The upper bound of 20 rules out a leap.
        hero.Position = hero.MovingTarget = citizen.Position - Vector3.UnitX * 1.5f * way;
        var from = hero.Position.X;
        for (var tick = 0; tick < 60; tick++) World.Tick();
        Assert.InRange((hero.Position.X - from) * way, 3, 20);
    }

    /// <summary>The story waits for him there.</summary>
    [Fact]
    public void Who_falls_on_the_way_to_his_place_in_a_story_goes_on()
    {
        var run = new StageRun("mapNight3_story14");
        Assert.True(run.Reaches(14, 300), run.Story);
        var mark = ((KQStageStory14)run.Script)._heroFinalPosition!.Position;
        // Compares the target, not his position: he has been sent to the mark but need not have
        // arrived when he dies.
        Assert.True(run.Until(() => Vector3.Distance(run.Battle.MyHero!.MovingTarget, mark) < .1f, 30), run.Story);
        run.Battle.MyHero!.Die();
        Assert.True(run.Wins(300), run.Story);
    }

    /// <summary>2-3's great number: a pause doesn't outlast its song, which follows the options, and a fall has music of its own.</summary>
    [Fact]
    public void There_is_one_song_at_a_time_and_dancers_never_lack_theirs()
    {
        var run = new StageRun("mapNight2_story13") { Hopes = true };
        Assert.True(run.Reaches(7, 300), run.Story);
        run.For(2);
        var song = ((KQStageStory13)run.Script)._song!;
        Clock.Pause(this);
        Brivor.Instance.MusicVolume.Value = .25f;
        // Ticks are counted from the length of a step, so fifteen seconds' worth of them run while
        // the clock is paused. Afterwards the song must still play, at the volume set during the
        // pause.
        for (var i = 0; i < 15 / Clock.Step; i++) World.Tick();
        Assert.Equal((true, .25f), (song.Playing, song.Volume));
        // Resumed with the same object that paused it.
        Clock.Resume(this);
        run.Battle.MyHero!.Die();
        run.For(.1f);
        Assert.False(song.Playing);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_citizen_waits_for_a_hero_who_takes_his_time(bool falls)
    {
        var run = new StageRun("mapSunset4_story07") { Hopes = true };
        Assert.True(run.Reaches(1, 60), run.Story);
        run.Hands = false;
        run.For(2);
        if (falls)
        {
            run.Battle.MyHero!.Die();
            run.For(1);
            // Exactly the price of a revival, so that the purchase can go through.
            Brivor.Instance.UserData.gems = run.Battle._uiBattle!.revivePrice;
            run.Battle.ReviveWithCoin();
        }
        run.For(20);
        run.Hands = true;
        Assert.True(run.Wins(400), run.Story);
    }

    [Fact]
    public void The_schoolgirl_gives_a_late_player_time_twice_but_not_for_ever()
    {
        var run = new StageRun("mapNight4_story15");
        Assert.True(run.Reaches(6, 120), run.Story);
        Assert.True(run.Until(() => run.Battle.InControlMode, 20), run.Story);
        run.Hands = false;
        var girl = ((KQStageStory15)run.Script)._escort!;
        var (teas, inside, before) = (0, false, 0f);
        run.Until(() =>
        {
            var now = girl.state == KQDefenceTargetEscort.State.inside;
            // Counts entries, not checks: outside, inside, inside, outside, inside makes two. Her
            // health is noted on entering and must stay the same until she comes out.
            if (now && !inside) (teas, before) = (teas + 1, girl.Hp.value);
            if (now) Assert.Equal(before, girl.Hp.value);
            inside = now;
            return false;
        }, 300);
        // Two rests and then a defeat: a third would mean that the player could wait without end.
        Assert.Equal((2, true), (teas, run.Lost));
    }

    [Fact]
    public void Who_is_thirsty_at_her_own_door_is_home_all_the_same()
    {
        var run = new StageRun("mapNight4_story15");
        Assert.True(run.Reaches(12, 300), run.Story);
        var girl = ((KQStageStory15)run.Script)._escort!;
        Assert.True(run.Until(() => girl.Position.X > 126, 60), run.Story);
        // Setting the rate is not a blow, so a hit of 1 follows to bring on what she does when
        // hurt at low health. So close to the door it must not keep the mission from being won.
        girl.Hp.rate = .25f;
        girl.Hurt(new KQOffensive { attack = new KQMAttack { damage = 1 } }, new KQAttackArgs());
        Assert.True(run.Wins(60), run.Story);
        Assert.Equal("任務完成", run.Battle.questText!.Text);
    }

    /// <summary>Mr Divuv once vanished and fell from the sky, where he had stood for a whole talk.</summary>
    [Theory]
    [InlineData("mapNight7_story20", "boss_MrDivuv", 1)]
    [InlineData("red_story27", "ShadowAssasin", 3)]
    public void Who_has_stood_there_in_the_talk_does_not_arrive_a_second_time(string scene, string who, int fight)
    {
        var run = new StageRun(scene);
        Assert.True(run.Reaches(fight, 200), run.Story);
        var (stood, arrived) = (false, false);
        run.Until(() =>
        {
            var figure = World.Roots.SelectMany(root => root.AllBelow<Skeleton>()).FirstOrDefault(it => it.Object.Active && it.Data?.Name == who);
            var arrives = figure?.Current(0)?.Clip.Name == "whole_Spawn";
            // Must come before the next line: an arrival counts only if he had stood there at an
            // earlier check. Expecting stood to be true keeps the test from passing when the
            // figure was never found.
            arrived |= stood && arrives;
            stood |= figure != null && !arrives;
            return run.Battle.CurrentSection > fight;
        }, 60);
        Assert.Equal((true, false), (stood, arrived));
    }

    /// <summary>Who ran to a meal in his belly stood against it until he was dead. What falls before it lies where somebody fell, also at the edge of the fight.</summary>
    [Theory]
    [InlineData(62, 58.5f)]
    [InlineData(45, 45)]
    public void What_falls_in_Mr_Divuv_lies_where_the_hero_can_go(float falls, float lies)
    {
        var run = new StageRun("mapNight7_story20") { Hands = false };
        Assert.True(run.Reaches(1, 200), run.Story);
        run.For(1);
        // Drops at a chosen place. From 62 the items must end up around 58.5, while at 45 they
        // stay where they fell, give or take 1.5 metres.
        run.Battle.DropTheRest(run.Battle.teamEnemy.Alives[0].Position with { X = falls });
        run.For(2);
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(run.Battle.itemsDroppedOnGround);
        Assert.All(run.Battle.itemsDroppedOnGround, drop => Assert.InRange(drop.Transform.Position.X, lies - 1.5f, lies + 1.5f));
    }

    /// <summary>Half of them had lain behind him.</summary>
    [Fact]
    public void Who_lost_to_Mr_Divuv_twice_can_fetch_all_cakes()
    {
        const string mission = "mapNight7_story20";
        var run = new StageRun(mission) { Hands = false, Immortal = false };
        Assert.True(run.Reaches(1, 200), run.Story);
        run.For(1);
        // The limits are taken from the first run, before the scene is opened anew.
        var (hero, wall, belly) = (run.Battle.MyHero!, run.Battle.cameraPrisoner!.left - KQShell.WallOfHero, SceneObject.Find("Divuv's belly")!.Transform.Position.X);
        hero.Position = hero.Position with { X = belly - 1 };
        hero.Die();
        for (var i = 0; i < 600 && !run.Battle.DeafeatedPage; i++) World.Tick();
        run.Battle.goToMaintitle();
        // Records a second defeat at the same place as the first, without playing the mission
        // again. Single makes sure that there was one fall so far.
        Brivor.Instance.LoseAt(Brivor.Instance.LastDefeat!.Falls.Single());
        Scenes.Open(mission);
        World.Tick();
        var cakes = SceneObject.Find("Offerings")!.AllBelow<KQItemDropHealth>();
        Assert.Equal(30, cakes.Count);
        // Cakes must lie between the point the left wall lets him reach and the spot where he
        // died, one metre before the belly.
        Assert.All(cakes, cake => Assert.InRange(cake.Transform.Position.X, wall, belly - 1));
    }

    [Fact]
    public void A_story_without_a_script_has_one_zombie_and_no_end()
    {
        var run = new StageRun("mapNight1_story11 empty") { Hands = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.teamEnemy.Alives.Count == 1, 10), run.Story);
        // The zombie stands at the hero's own place, within half a metre.
        Assert.Equal(run.Battle.MyHero!.Position.X, run.Battle.teamEnemy.Alives[0].Position.X, .5f);
        StageRun.Kill(run.Battle.teamEnemy.Alives[0]);
        run.For(20);
        // After its death the section has moved on to 1, and twenty seconds later there is still
        // no victory.
        Assert.Equal((1, false), (run.Battle.CurrentSection, run.Won));
    }
}
