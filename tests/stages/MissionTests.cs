/*
 * Plays the game's real missions from their beginning and checks promises that hold across
 * scripts: they can be played, their signs are heard and seen, and a victory counts even if the
 * hero falls with it. Each test opens a scene in a StageRun, waits for a state with Until or
 * Reaches, sometimes kills figures or moves the hero, and then asks for the outcome. run.Story is
 * passed along as the message for a failure.
 */
namespace Tests.Stages;

public sealed class MissionTests
{
    /// <summary>
    /// Read from the stage sheet, so a mission added there is tested with no change here.
    /// </summary>
    public static TheoryData<string> Scenes => [.. Sheet.Stage.Instance.Rows.Select(row => row._scene)];

    /// <summary>Whatever its script does, the mission begins, gives the player control, and brings enemies.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void Every_mission_can_be_played(string scene)
    {
        var run = new StageRun(scene);
        // The three conditions must hold at the same moment, not one after another.
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.teamEnemy.Alives.Count > 0, seconds: 120), run.Story);
        Assert.Equal(scene, Brivor.Instance.StageData.scene);
        Assert.NotNull(run.Battle.MyHero);
    }

    [Theory]
    [InlineData("mapSunset5_story05")]
    [InlineData("mapSunset4_story07")]
    [InlineData("mapNight4_story15")]
    [InlineData("red_story23")]
    public void The_light_that_takes_somebody_away_is_heard(string scene)
    {
        var run = new StageRun(scene);
        var sounds = new List<HeardSound>();
        Assert.True(run.Until(() =>
        {
            AudioSource.Hear(sounds);
            // Hearing the clip once is enough; how the mission ends isn't asked.
            return sounds.Any(sound => sound.Clip.Name == "fxExit");
        }, seconds: 600), run.Story);
    }

    /// <summary>Nobody walks through a city of zombies to meet them one by one.</summary>
    [Fact]
    public void No_mission_sends_in_a_queue_of_loners()
    {
        var dull = new List<string>();
        // The endless mission is added by hand to the scenes of the sheet, and Distinct keeps a
        // scene with several rows from being reported twice.
        foreach (var scene in (string[])[.. Sheet.Stage.Instance.Rows.Select(row => row._scene).Distinct(), "InfinityMission"])
        {
            var run = new StageRun(scene);
            run.Until(() => run.Begun, 5);
            // Looks at queues made by rule and reports one whose largest wave has fewer than two
            // minions. Waves of 1, 1, 1 are reported; 1, 3, 1 are not. Stages with another kind of
            // script are passed over.
            if (run.Script is KQStageManager2 script)
                dull.AddRange(script.TroopQueues.Where(ByRule).Where(queue => queue.Max(wave => wave.Pairs.Sum(pair => pair.Count)) < 2)
                    .Select(queue => $"{scene}, queue {script.TroopQueues.IndexOf(queue) + 1}: {string.Join(", ", queue.SelectMany(wave => wave.Pairs))}"));
        }
        // Collected first and asserted at the end, so that one failure names all dull queues.
        Assert.True(dull.Count == 0, string.Join('\n', dull));

        // Queues made by AutoTroop open with a wave at exactly these two places, and that is how
        // they are told from queues written by hand.
        static bool ByRule(KQStageManager2.TroopClearedQueue queue) => queue[0].Positoins is [KQStageManager2.Pattern.Center, KQStageManager2.Pattern.Right];
    }

    [Theory]
    [InlineData("mapSunset1_story01")]
    [InlineData("mapSunset5_story05")]
    [InlineData("red_story24")]
    [InlineData("Story30CutsceneScene")]
    public void The_sheriff_is_in_the_picture_when_he_speaks(string scene)
    {
        var run = new StageRun(scene);
        // One verdict for each speech that was judged. The last must be true, which also fails a
        // run in which he said nothing, and at most one may be false.
        var seen = new List<bool>();
        var spoke = float.PositiveInfinity;
        // Another line within the delay moves the time on, so quick lines in a row are judged
        // once, after the last of them.
        EventLog.ListenWith(line => spoke = line.Contains("警長 says: ") ? Clock.Time : spoke);
        run.Until(() =>
        {
            // Infinity means that no speech is waiting, and the sum stays infinite. Otherwise the
            // look comes 1.5 seconds after the line, and the time is reset so that it happens
            // once.
            if (Clock.Time < spoke + 1.5f) return false;
            spoke = float.PositiveInfinity;
            // His portrait is a figure as well, but not in the street.
            seen.Add(World.Roots.SelectMany(root => root.AllBelow<SkeletonView>())
                .Any(it => it.Object.Active && it.Object.Get<Skeleton>()?.Data?.Name is "storySherif" or "storySherifMember" && Camera.Main!.WorldToScreen(it.Transform.Position).X / Screen.Width is > 0 and < 1));
            return false;
        }, 300);
        // Who runs up may say his first words on the way.
        Assert.True(seen.LastOrDefault() && seen.Count(it => !it) < 2, run.Story);
    }

    /// <summary>Whether a mission ends at once, with a talk or with a walk: its last blow has won it.</summary>
    [Theory]
    [InlineData("mapSunset7_story03")]
    [InlineData("red_story26")]
    [InlineData("red_story28")]
    public void Who_falls_together_with_the_last_enemy_has_won(string scene)
    {
        var run = new StageRun(scene) { Hopes = true };
        Assert.True(run.Until(() => run.Begun && run.Script.Decided && run.Battle.InControlMode && run.Battle.teamEnemy.Alives.Count > 0, 300), run.Story);
        // The hero dies first and the enemies in the same moment, with no step between, so the
        // victory has to outweigh a defeat that came before it.
        StageRun.Kill(run.Battle.MyHero!);
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        Assert.True(run.Wins(60), run.Story);
    }

    [Theory]
    [InlineData("mapSunset4_story07", 9)]
    [InlineData("mapNight4_story15", 13)]
    public void Who_falls_when_his_charge_is_home_has_won(string scene, int home)
    {
        var run = new StageRun(scene) { Hopes = true };
        Assert.True(run.Reaches(home, 300), run.Story);
        // Here the enemies go first and the hero second, again with no step of time between.
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        StageRun.Kill(run.Battle.MyHero!);
        Assert.True(run.Wins(60), run.Story);
    }

    /// <summary>All troops have come, and nobody is left who could stop her; but her own death can't be made good.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Who_falls_with_the_last_enemy_a_few_steps_before_his_charges_door_has_won(bool she, bool wins)
    {
        var run = new StageRun("mapNight4_story15") { Hopes = true };
        // While there is no protectee the comparison with null is false, so the wait simply goes
        // on.
        Assert.True(run.Until(() => run.Begun && run.Battle.Protectee?.Position.X > (she ? 123 : 125), 300), run.Story);
        StageRun.Kill(she ? run.Battle.Protectee! : run.Battle.MyHero!);
        // Copied first, because killing may change the list that is being walked through.
        foreach (var enemy in run.Battle.teamEnemy.Alives.ToArray()) StageRun.Kill(enemy, run.Battle.MyHero);
        Assert.Equal(wins, run.Wins(60));
    }

    [Fact]
    public void Who_stands_where_his_last_fight_ended_is_in_the_picture_of_the_talk()
    {
        var run = new StageRun("red_story21");
        Assert.True(run.Reaches(5, 300), run.Story);
        var hero = run.Battle.MyHero!;
        // Nine metres beyond the right wall. The moving target is set as well, or he would walk
        // off to his former one.
        hero.Position = hero.MovingTarget = KQShell.Standing(hero.Position with { X = run.Battle.cameraPrisoner!.right + 9 });
        Assert.True(run.Until(() => run.Battle.DialoguePortrait is { InTalking: true }, 20), run.Story);
        // Leaves the camera time to settle before his place is measured as a share of the screen's
        // width.
        run.For(1.5f);
        Assert.InRange(Camera.Main!.WorldToScreen(hero.Position).X / Screen.Width, .4f, .7f);
    }
}
