/*
 * Checks the stage framework on a bare street: sections, troops, arrows and ways out, and besides
 * them the waves made by rule, gift boxes and walls. Begin builds the scene, waits for a hero who
 * can be steered and hands back the run with its PlainStage, whose Entered and Spawned lists log
 * what the framework called. A test then gives the stage its orders, lets time pass with run.For
 * or run.Until, and compares the logs or the battle's state. Orders with no step of time between
 * them fall into the same moment, and several tests depend on that.
 */
using System.Collections;
using Content;
using Theatre.Streets;
using static KQStageManager2;

namespace Tests.Stages;

/// <summary>A stage that only does what a test tells it to.</summary>
public sealed class PlainStage : KQStageManager
{
    /// <summary>
    /// Filled by Section as its coroutine gets on, so an entry "ends" proves that the code behind
    /// the wait was reached.
    /// </summary>
    public readonly List<string> Entered = [];
    public readonly List<(Minion Kind, int Index, float Time)> Spawned = [];

    /// <summary>
    /// Two troops, of three and of one. The pair with count 0 must bring nobody and use up no
    /// index, which the expected indices 0 to 3 confirm.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => [new(new Pair(Minion.ZombieDidaDaZez, 2), new Pair(Minion.ZombieBabe_Katana, 0), new Pair(Minion.ZombieOrvik, 1)), new(Minion.ZombieOrvik, 1)];
    public override IEnumerator sectionInitial() => Section("opening");
    public override IEnumerator section01() => Section("1");
    public override IEnumerator section02() => Section("2");
    public override IEnumerator section03() => Section("3");
    public override void onMinionSpawned(IKQTeamMember shell, int index) => Spawned.Add((((KQShell)shell).MinionData, index, Clock.Time));

    /// <summary>
    /// Hides the base method and passes the arguments on unchanged, so that a test can call it from
    /// outside.
    /// </summary>
    public new void Arrow(float after, float until) => base.Arrow(after, until);
    public new void HideArrow(float after) => base.HideArrow(after);

    /// <summary>
    /// Logs before and after a ten-second wait. A section left during the wait has logged its
    /// beginning alone, which tells a resumed section from a restarted one.
    /// </summary>
    IEnumerator Section(string name)
    {
        Entered.Add(name + " begins");
        yield return new WaitSeconds(10);
        Entered.Add(name + " ends");
    }
}

public sealed class FrameworkTests
{
    static (StageRun Run, PlainStage Stage) Begin()
    {
        // The scene must be registered under this name before StageRun is asked for it.
        Scenes.Provide("PlainStage", () =>
        {
            StreetParts.Street(new StreetPlan("sunset", 3, 80, "-car"));
            new SceneObject("Stage").Add<PlainStage>().Transform.Position = new Vector3(20, 0, 3);
        });
        var run = new StageRun("PlainStage") { Hands = false };
        // At most five seconds pass here and two more below, less than the opening's ten, so a
        // test starts while the opening still waits.
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.MyHero != null, 5), run.Story);
        run.For(2);
        return (run, (PlainStage)run.Script);
    }

    [Fact]
    public void Of_two_requests_the_last_counts_and_a_section_goes_on_where_it_was_left()
    {
        // Section 1 is replaced before time moves, so it logs nothing. Section 2 begins, is left
        // for 3 after one second and on return resumes behind its yield: "2 ends" comes although
        // nine seconds were still due. A restart would log "2 begins" twice.
        var (run, stage) = Begin();
        stage.goToSection(1);
        stage.goToSection(2);
        run.For(1);
        stage.goToSection(3);
        run.For(1);
        stage.goToSection(2);                                       // its ten seconds were cut short: it goes on behind them
        run.For(1);
        stage.goToSection(2);                                       // and has nothing left to do
        run.For(1);
        // PlainStage defines no section 40. The number must be taken over all the same, with no
        // entry in the log.
        stage.goToSection(40);
        run.For(1);
        Assert.Equal(["2 begins", "3 begins", "2 ends"], stage.Entered.Where(entry => !entry.StartsWith("opening")));
        Assert.Equal(40, run.Battle.CurrentSection);
    }

    [Fact]
    public void A_troop_comes_one_by_one_and_each_has_its_place_in_the_loot()
    {
        var (run, stage) = Begin();
        var (began, finished) = (Clock.Time, 0f);
        stage.ReleaseTroop(() => finished = Clock.Time - began, [new(25, 0, 3)]);
        run.For(1);
        stage.ReleaseTroop(stage.Transform);
        run.For(1);
        // The index runs on from one troop to the next: the second troop's single zombie gets 3,
        // not 0. MinionsWillDropItem keeps the same order, so an index finds its kind there.
        Assert.Equal([(Minion.ZombieDidaDaZez, 0), (Minion.ZombieDidaDaZez, 1), (Minion.ZombieOrvik, 2), (Minion.ZombieOrvik, 3)], stage.Spawned.Select(it => (it.Kind, it.Index)));
        // Spawns .2 seconds apart come at 0, .2 and .4; the callback follows one interval after
        // the third, at .6.
        Assert.Equal(.4f, stage.Spawned[2].Time - stage.Spawned[0].Time, .03f);
        Assert.Equal(.6f, finished, .05f);
        Assert.Equal([Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieOrvik], stage.MinionsWillDropItem);
        // Both troops are spent by now, so a third release must throw rather than begin again with
        // the first.
        Assert.Equal("_indexTroop:2 >= troops.Length:2", Assert.Throws<InvalidOperationException>(() => stage.ReleaseTroop(stage.Transform)).Message);
    }

    [Fact]
    public void Neither_an_old_corpse_nor_the_first_of_a_troop_ends_the_next_section()
    {
        var (run, stage) = Begin();
        var early = stage.SpawnMinion(Minion.ZombieDidaDaZez, new(24, 0, 3))!;
        run.For(1);
        StageRun.Kill(early);
        run.For(.5f);
        // The wait for a cleared street starts when its one enemy is already dead. His corpse
        // leaving must not count as clearing it.
        stage.ClearToNextSection();
        run.For(8);                                                 // the corpse leaves
        Assert.Equal(0, run.Battle.CurrentSection);

        stage.ReleaseTroop(stage.Transform);
        // Stops in the short gap between the first and the second spawn, when one enemy stands and
        // two are still to come.
        run.Until(() => run.Battle.teamEnemy.Alives.Count == 1, 2);
        StageRun.Kill(run.Battle.teamEnemy.Alives[0]);              // before the others have come
        run.For(1);
        Assert.Equal(0, run.Battle.CurrentSection);
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        run.For(.5f);
        Assert.Equal(1, run.Battle.CurrentSection);
    }

    /// <summary>Whoever is quick must neither lose the next arrow to the last section nor keep an old one.</summary>
    [Fact]
    public void An_arrow_forgets_what_was_planned_before()
    {
        var (run, stage) = Begin();
        bool Shown() => run.Battle._uiBattle!._gogogoRight!.Active;
        // This hiding is planned for second 1. Were it not dropped by the Arrow call that follows,
        // the arrow would be gone when looked at after two seconds.
        stage.HideArrow(1);
        stage.Arrow(.5f, until: float.PositiveInfinity);
        run.For(2);
        Assert.True(Shown());
        // The reverse case: an arrow due at second 1 would be visible after two seconds if
        // HideArrow had not cancelled it.
        stage.Arrow(1, until: 3);
        stage.HideArrow(.5f);
        run.For(2);
        Assert.False(Shown());
    }

    [Fact]
    public void Only_the_hero_walks_out_and_only_once()
    {
        var (run, stage) = Begin();
        var exit = StreetParts.Zone("Exit", 34, 35).Add<MivolEventCollider>();
        (run.Battle.cameraPrisoner!.left, run.Battle.cameraPrisoner.right) = (14, 24);
        // Setting the way out must lift the right wall, here from 24 to infinity, or the zone at
        // 34 to 35 could not be reached.
        stage.HeroTriggerToNextSection(exit, false);
        Assert.Equal(float.PositiveInfinity, run.Battle.cameraPrisoner.right);
        // The ally appears inside the zone. The section must stay 0 and the trigger armed until
        // the hero stands there himself; then the trigger is cleared.
        var ally = stage.npc(Minion.PoliceDidaDaZez_pistol, new(34.5f, 1, 3))!;
        run.For(.5f);
        Assert.Equal((0, exit), (run.Battle.CurrentSection, stage.TheTrigger));
        run.Battle.MyHero!.Position = ally.Position;
        run.For(1);
        Assert.Equal(1, run.Battle.CurrentSection);
        Assert.Null(stage.TheTrigger);
        Assert.Throws<ArgumentNullException>(() => stage.HeroTriggerToNextSection((MivolEventCollider)null!, true));
    }

    /// <summary>Who is quick may be three sections on when the last enemy of an old one falls, or while he still stands in its way out.</summary>
    [Fact]
    public void An_old_section_leads_nowhere_any_more()
    {
        var (run, stage) = Begin();
        stage.ClearToNextSection();
        // The zone spans the hero's own place, so it would fire with time. The jump to section 3
        // comes before any step and must void both this and the wait for a cleared street.
        stage.HeroTriggerToNextSection(StreetParts.Zone("Exit", run.Battle.MyHero!.Position.X - 1, run.Battle.MyHero.Position.X + 1).Add<MivolEventCollider>(), false);
        stage.goToSection(3);
        stage.ReleaseTroop(stage.Transform);
        run.For(2);
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        run.For(2);
        Assert.Equal(3, run.Battle.CurrentSection);
    }

    [Theory]
    [InlineData(Theme.NightCity, 4, Minion.EliteDidaDaZez, Minion.ShadowDidaDaZez)]
    [InlineData(Theme.RedRoof, 5, Minion.ShadowDidaDaZez, Minion.EliteDidaDaZez)]
    public void Waves_by_rule_fill_every_queue_with_kinds_of_the_theme(Theme theme, int queues, Minion welcome, Minion barred)
    {
        for (var seed = 1; seed <= 30; seed++)
        {
            // Thirty seeds give thirty different draws, so the rules are checked over a range and
            // a failure can be repeated.
            World.Start(seed);
            var maker = new AutoTroop { TroopTheme = theme, ClearCount = (byte)queues };
            var black = maker.BlackListTheme();
            Assert.DoesNotContain(welcome, black);
            Assert.Contains(barred, black);
            var made = maker.GetTroopQeues();
            var waves = made.Sum(queue => queue.Count);
            Assert.InRange(waves, 11, 16);
            Assert.Equal(queues, made.Count);
            // Whole-number division, with the remainder going to the last queue: 14 waves in 4
            // queues make 3, 3, 3 and 5.
            Assert.All(made.SkipLast(1), queue => Assert.Equal(waves / queues, queue.Count));
            Assert.All(made, queue => Assert.Equal([Pattern.Center, Pattern.Right], queue[0].Positoins));
            Assert.All(made.SelectMany(queue => queue.Skip(1)), wave => Assert.Equal(14, wave.Positoins.Count));
            Assert.DoesNotContain(made.SelectMany(queue => queue).SelectMany(wave => wave.Pairs), pair => black.Contains(pair.Minion));
        }
    }

    /// <summary>Hits that come while it still shakes don't count.</summary>
    [Fact]
    public void A_gift_box_breaks_at_the_second_hit_that_counts()
    {
        var (run, _) = Begin();
        var box = new SceneObject("box");
        var body = new SceneObject("body", box);
        var holder = new SceneObject("holder", body);
        body.Add<Animator>(a => a.Clips = new AnimatorClips("box").State("giftBoxAnim", .5f));
        var report = box.Add<JuskGiftboxTriggerReport>(r => r.DropSpecificItem = 1);
        string[] names = ["Cash", "Drop Beef [dropItem]", "Drop Pork [dropItem]"];
        var drops = names.Select(name => new SceneObject(name, holder)).ToArray();
        var hurtBox = new SceneObject("hurt box", box).Add<KQAttackReceiver>();
        JuskBattleSingleton.Instance.initGiftBoxies([box.Transform]);
        holder.SetActive(true);
        var gift = Assert.Single(JuskBattleSingleton.Instance.GiftBoxies);
        Assert.Same(report, gift._triggerReport);

        // Raises the hurt event directly, so no attacker or collision is needed.
        void Hit() => hurtBox.RaiseHurt(new KQOffensive { attack = new KQMAttack() }, new KQAttackArgs());
        // The first hit counts and starts the half-second shake; the second falls into it and is
        // ignored. After a full second the third hit is the second that counts, and the body goes.
        Hit();
        Hit();
        Assert.True(body.ActiveSelf);
        run.For(1);
        Hit();
        Assert.False(body.ActiveSelf);
        Assert.Equal([false, true, false], drops.Select(drop => drop.ActiveSelf));
    }

    /// <summary>A wall that pushes the hero back must not keep him from the way out that he has overrun.</summary>
    [Fact]
    public void Who_has_fought_past_the_way_out_can_go_back_to_it()
    {
        var run = new StageRun("SunsetCityAutoStage_06") { Hands = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode, seconds: 30), run.Story);
        var (hero, walls) = (run.Battle.MyHero!, run.Battle.cameraPrisoner!);
        var exit = new SceneObject("exit");
        // With the hero at 50 the exit is at 49 and the walls stand at 30 and 40, so both are
        // beyond the right wall. The call must move the walls until the exit lies between them.
        exit.Transform.Position = hero.Position - Vector3.UnitX;
        exit.Add<Collider>(c => c.Trigger = true);
        (walls.left, walls.right) = (hero.Position.X - 20, hero.Position.X - 10);
        run.Script.HeroTriggerToNextSection(exit.Add<MivolEventCollider>(), true);
        Assert.True(walls.left < exit.Transform.Position.X && exit.Transform.Position.X < walls.right);
    }
}
