/*
 * Tests what is special to single stages: things lying in the street, help for those who have
 * lost, the shop between waves, hired chickens, and companions who fall or stand in line. Several
 * tests first register a small stage of their own with Scenes.Provide, which must happen before a
 * StageRun opens it by name. Then they place the hero, kill or strike directly, let some seconds
 * pass, and look at the battle. The game is reached through shared instances such as
 * Brivor.Instance, so what must be known at the start of a battle is set in the before callback.
 */
using Content.Scenes.Stages;
using Halvemont.MobileGameBrivor.Battle;

namespace Tests.Stages;

public sealed class SpecialStageTests
{
    [Fact]
    public void Nobody_jumps_out_of_a_box_that_is_opened_after_the_last_blow()
    {
        Scenes.Provide("Boxes", () =>
        {
            var set = new StageSet(new("night", 3, 100, "-car"));
            set.Script<PlainStage>();
            // Range takes a start and a count, so twenty boxes stand at 30 to 49.
            set.Finds(string.Join(' ', Enumerable.Range(30, 20).Select(x => $"treasure@{x}")));
        });
        var run = new StageRun("Boxes") { Hands = false };
        run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.MyHero != null, 5);
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        // With the enemies dead the battle is decided first and the boxes are opened afterwards,
        // which is the order in question.
        run.Battle.Decide();
        var boxes = JuskBattleSingleton.Instance.treasureBoxies;
        foreach (var box in boxes) box.setItemActive();
        // Each box must still show exactly one of its drops; it may not solve the matter by
        // staying empty.
        Assert.All(boxes, box => Assert.Single(box.Drops, drop => drop!.ActiveSelf));
        Assert.Empty(run.Battle.teamEnemy.Alives);
    }

    /// <summary>Everything that lies in a street can be found and broken, and gives what it holds.</summary>
    [Fact]
    public void What_lies_in_the_street_breaks_and_gives()
    {
        Scenes.Provide("Finds", () =>
        {
            var set = new StageSet(new("night", 3, 100, "-car"));
            set.Script<PlainStage>();
            set.Finds("gift@32 tank@44 treasure@56 tomb@70 tomb@84 tomb@95");
        });
        var run = new StageRun("Finds") { Hands = false };
        run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.MyHero != null, 5);
        run.For(2);
        run.Battle.FreePrisonerCamera();
        var (hero, props) = (run.Battle.MyHero!, JuskBattleSingleton.Instance);
        var attack = new KQMAttack { damage = 1, tags = [KQMAttack.Tag.mustHit] };
        // Differs from the plain attack by the contact tag alone. It is the blow used to push the
        // gas tank along.
        var kick = new KQMAttack { damage = 1, tags = [KQMAttack.Tag.mustHit, KQMAttack.Tag.contact] };

        void Hit(JuskItemOnHurt prop, int times, KQMAttack with)
        {
            // The place is read once before the first blow, so later blows land there even if the
            // prop has moved. The 1.3 seconds after each let it take effect before the next.
            for (var place = prop._attackReciver!.Transform.Position; times > 0; times--)
            {
                KQBattle.CastAndSend(place, 1, hero.Team.enemy!.layerReciever, new KQShellOffensive(with, hero) { position = hero.Position });
                run.For(1.3f);
            }
        }

        void Visit(JuskItemOnHurt prop)
        {
            // Puts the hero a little to the left and in front of the prop at his own height, near
            // enough for it to notice him. The second that follows gives it time to react.
            hero.Position = hero.MovingTarget = prop._attackReciver!.Transform.Position with { Y = hero.Position.Y } - new Vector3(1.5f, 0, 1);
            run.For(1);
        }

        var gift = props.GiftBoxies.Single();
        Assert.False(gift._box!.Active);
        // The drops lie inactive in the box until it breaks, so the search has to include inactive
        // objects.
        Assert.Contains(gift.Drops, drop => drop!.GetBelow<KQItemDropCash>(includeInactive: true) != null);
        Visit(gift);
        // The box was inactive before the visit, so it is the hero's coming that makes it appear.
        Assert.True(gift._box.Active);
        Hit(gift, 2, attack);
        Assert.True(!gift._box.Active && gift.Drops.Count(drop => drop!.ActiveSelf) == 1);

        var tank = props.GasTanks.Single();
        Visit(tank);
        Assert.True(tank.MarkFx!.Active);
        // Taken before the kick, because the distance pushed is measured from here and must come
        // to between 2 and 6 units.
        var stood = tank._rigid!.Transform.Position.X;
        Hit(tank, 1, kick);
        Assert.InRange(tank._rigid.Transform.Position.X - stood, 2, 6);
        Hit(tank, 3, attack);
        Assert.False(tank._Anim!.Object.Active);

        var treasure = props.treasureBoxies.Single();
        Visit(treasure);
        Hit(treasure, 4, attack);
        // Now he stands right on the spot, since what fell out counts as material only once he has
        // picked it up.
        hero.Position = hero.MovingTarget = treasure._attackReciver!.Transform.Position with { Y = hero.Position.Y };
        run.For(2);
        Assert.True(run.Battle.Materials.Sum(pair => pair.Value) > 0);

        // The stage's own enemies go first, so that whoever is alive afterwards came out of a
        // tomb.
        foreach (var enemy in run.Battle.teamEnemy.Alives) StageRun.Kill(enemy);
        var tombs = props.Tombs;
        Visit(tombs[0]);
        run.For(10);
        var risen = run.Battle.teamEnemy.Alives.ToArray();
        Assert.Equal(3, risen.Length);

        foreach (var enemy in risen) StageRun.Kill(enemy);
        Visit(tombs[2]);
        Hit(tombs[2], 5, attack);                                   // smashed, it lets nobody out any more
        // Five blows take 6.5 seconds, during which some may already have risen. They are noted
        // here, and ten seconds later there must be the same ones and fewer than the three of a
        // whole tomb.
        risen = [.. run.Battle.teamEnemy.Alives];
        run.For(10);
        Assert.True(risen.Length < 3);
        Assert.Equal(risen, run.Battle.teamEnemy.Alives);

        foreach (var enemy in risen) StageRun.Kill(enemy);
        Visit(tombs[1]);
        run.For(.7f);                                               // its light burns, and somebody is about to rise
        // Falls about 1.7 seconds after he came to the tomb, before anybody is up. The six seconds
        // that follow would be enough for a rise that wasn't called off.
        run.Battle.LastBlow(risen);
        run.For(6);
        Assert.Empty(run.Battle.teamEnemy.Alives);
    }

    /// <summary>Who has chosen nobody on the page of companions is as alone as who never opened it.</summary>
    [Theory]
    [InlineData(KQMaintitleSocial.Tab.None, true)]
    [InlineData(KQMaintitleSocial.Tab.Slaves, true)]
    [InlineData(KQMaintitleSocial.Tab.BotUser, false)]
    public void Rations_lie_there_for_who_comes_without_another_hero(KQMaintitleSocial.Tab with, bool found)
    {
        Scenes.Provide("Rations", () =>
        {
            var set = new StageSet(new("night", 3, 100, "-car"));
            set.Script<PlainStage>();
            set.Finds("ration@40");
        });
        new StageRun("Rations", before: () => Brivor.Instance.TakeAlong(new() { Type = with })).For(.1f);
        // The find is named after its kind and place, so ration@40 becomes "Meal 40". A tab of
        // Slaves without a slave counts as alone, a BotUser as company.
        Assert.Equal(found, SceneObject.Find("Meal 40") != null);
    }

    /// <summary>Else a few missions would be lost by some heroes again and again. Who wins hasn't lost there any more.</summary>
    [Fact]
    public void Who_has_lost_finds_something_to_eat_where_he_fell()
    {
        const string mission = "red_story21";
        var run = new StageRun(mission) { Immortal = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.MyHero != null, 120), run.Story);
        var fellAt = run.Battle.MyHero!.Position.X;
        // Two falls at the place where he starts and a third 20 units further on.
        foreach (var further in new[] { 0, 0, 20 })
        {
            // The manager is fetched from the game each time, because the scene is opened anew
            // after a defeat and brings another one.
            Brivor.Instance.BattleManager!.MyHero!.Position += Vector3.UnitX * further;
            StageRun.Kill(Brivor.Instance.BattleManager!.MyHero!);
            Wait(() => Brivor.Instance.BattleManager!.DeafeatedPage);
            Brivor.Instance.BattleManager!.goToMaintitle();
            Wait(() => Scenes.Active != mission);
            Scenes.Open(mission);
            // A destroyed manager from the scene before could otherwise satisfy the condition too
            // early.
            Wait(() => Brivor.Instance.BattleManager is { Destroyed: false, InControlMode: true, MyHero: not null });
        }
        var laid = SceneObject.Find("Offerings")!.AllBelow<KQItemDropHealth>();
        // False sorts before true, so the near place comes first. With falls at x, x and x + 20
        // and the border at x + 13, there are 48 cakes near and 24 far, which is 24 for each fall.
        Assert.Equal([48, 24], laid.GroupBy(cake => cake.Transform.Position.X > fellAt + 13).OrderBy(place => place.Key).Select(place => place.Count()));
        Assert.InRange(laid.Min(cake => cake.Transform.Position.X), fellAt - 14, fellAt);
        Brivor.Instance.BattleManager!.victory();
        Wait(() => Scenes.Active != mission);
        Assert.Null(Brivor.Instance.LastDefeat);

        static void Wait(Func<bool> until)
        {
            // Gives up after 3600 ticks without failing by itself; the checks that follow show
            // whether the state was reached.
            for (var i = 0; i < 60 * 60 && !until(); i++) World.Tick();
        }
    }

    /// <summary>Also at the end of a street. Where nobody fights, in the film after a mission, nothing lies.</summary>
    [Theory]
    [InlineData("red_story24", "story_2_0024", 109, 15)]
    [InlineData("Story30CutsceneScene", "story_2_0030", 30, 0)]
    public void What_is_laid_out_for_who_has_lost_can_be_fetched(string scene, string mission, float fell, int cakes)
    {
        new StageRun(scene, before: () =>
        {
            Brivor.Instance.Mission.Stage = mission;
            Brivor.Instance.LoseAt(new(fell));
        }).For(.1f);
        // Counts the cakes less than 1 unit from the nearest walkable ground, so one laid beyond
        // the end of the street doesn't count. Without any Offerings the result is null, which
        // becomes 0 as in the film.
        Assert.Equal(cakes, SceneObject.Find("Offerings")?.AllBelow<KQItemDropHealth>().Count(cake => Vector3.Distance(Ground.Nearest(cake.Transform.Position), cake.Transform.Position) < 1) ?? 0);
    }

    [Fact]
    public void Who_runs_ahead_still_meets_the_sheriff_who_leads_him()
    {
        var run = new StageRun("redRoutineSheriffGogogo") { Runs = true };
        Assert.True(run.Reaches(2, 60), run.Story);
        // A hero who runs could leave the sheriff behind; at the start of section 2 they may be at
        // most 8 units apart.
        Assert.InRange(Vector3.Distance(((KQRedRoutineStage06)run.Script).sheriff!.Position, run.Battle.MyHero!.Position), 0, 8);
    }

    [Fact]
    public void The_shop_opens_when_a_whole_wave_is_beaten_and_sends_in_the_next()
    {
        var run = new StageRun("KQStageWaveShop");
        // Looks the script up at each call, since it is used inside a condition that is first
        // asked before the battle has begun.
        KQStageWaveShop Shop() => (KQStageWaveShop)run.Script;
        for (var wave = 0; wave < 2; wave++)
        {
            Assert.True(run.Until(() => run.Begun && Shop().canvasUiGoods!.Active, seconds: 200), run.Story);
            // The section must not have moved on by itself: it still equals the wave just beaten
            // until the button is pressed.
            Assert.Equal(wave, run.Battle.CurrentSection);
            // Obstacles are cleared as the waves go by: two are gone after the first wave, five
            // after the second.
            Assert.Equal(wave == 0 ? 2 : 5, Shop().obstacles.Count(obstacle => !obstacle.Object.Active));
            Shop().buttonProcceed!.Clicked.Raise();
        }
        Assert.True(run.Wins(200), run.Story);
        run.For(1);
        Assert.False(Shop().canvasUiGoods!.Active);
    }

    [Fact]
    public void Little_chickens_are_hired_once_and_each_fall_counts_once()
    {
        var run = new StageRun("Murl_Escort");
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 2 && run.Battle.InControlMode, 200), run.Story);
        run.Hands = false;
        var (script, hero) = ((Murl_Escort)run.Script, run.Battle.MyHero!);
        // Sets him on the trigger directly; he keeps his height so that he doesn't fall or sink.
        hero.Position = script.ChickTrigger!.Transform.Position with { Y = hero.Position.Y, Z = 1 };
        // Leaves out the huge chicken, those of other owners, and any that is already hurt, so
        // that the one killed below can really fall.
        PetChicken? Hired() => run.Battle.teamHero.OfType<PetChicken>().FirstOrDefault(chicken => chicken is not PetChickenHuge && chicken.Owner == hero && chicken.Doing != PetChicken.State.Hurt);
        Assert.True(run.Until(() => !script.HireChicken!.Active, 10), run.Story);
        var falls = 0;
        foreach (var chicken in run.Battle.teamHero.OfType<PetChicken>().Where(chicken => chicken.Owner == hero)) chicken.statusdead += (_, _) => falls++;
        var guilt = script.ChickenDeadCount;
        Assert.True(run.Until(() => Hired() != null, 10), run.Story);
        StageRun.Kill(Hired()!, hero);
        Assert.Equal(1, falls);
        // Guilt grows by one up to 4: from 2 it goes to 3, from 4 it stays at 4. The script's
        // count must agree with the single fall seen by the event.
        Assert.Equal(guilt < 4 ? guilt + 1 : 4, script.ChickenDeadCount);
    }

    [Fact]
    public void Two_seconds_after_the_chickens_revenge_all_guilt_is_forgiven()
    {
        var run = new StageRun("Murl_Escort") { Hands = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.MyHero != null, 5), run.Story);
        var (script, hero) = ((Murl_Escort)run.Script, run.Battle.MyHero!);
        for (var falls = 1; falls <= 5; falls++) script.ChickDeadBuff();
        run.For(1.5f);
        // A sixth fall after 1.5 seconds must not start the time again. At 2.1 seconds, counted
        // from the five falls, guilt and buff are gone.
        script.ChickDeadBuff();
        Assert.Equal((4, true), (script.ChickenDeadCount, hero.contains(KQMBuff.Ids.SkullAttack)));
        run.For(.6f);
        Assert.Equal((0, false), (script.ChickenDeadCount, hero.contains(KQMBuff.Ids.SkullAttack)));
    }

    [Fact]
    public void The_last_action_of_the_balance_test_is_kept_and_nonsense_in_the_settings_does_no_harm()
    {
        const string key = "BalanceTestLastAction";
        var run = new StageRun("KQStageTestBalance");
        run.For(3);
        var script = (KQStageTestBalance)run.Script;
        script.troop(4);
        Assert.Equal("""{"Type":1,"Index":4}""", Settings.GetText(key));
        Assert.NotEmpty(run.Battle.teamEnemy);
        Settings.Set(key, "nonsense");
        // Text that can't be read must give null instead of an exception.
        Assert.Null(script.LastAction);
        // No such index is expected to exist; the test passes if the call simply returns.
        script.minion(9999);
    }

    /// <summary>Who pays for another try gets him back, and may lose him again.</summary>
    [Fact]
    public void The_officer_cries_out_each_time_his_junior_falls()
    {
        var run = new StageRun("SunsetCityAutoStage_09") { Hands = false };
        KQShellMinion[] cops = [];
        // The list is filled within the condition, so when it holds, cops has just the two of that
        // moment, in the order of the team.
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && (cops = [.. run.Battle.teamHero.OfType<KQShellMinion>()]).Length == 2, 10), run.Story);
        var (officer, junior) = (cops[0], cops[1]);
        for (var times = 1; times <= 2; times++)
        {
            run.For(5);
            junior.Hp.value = 1;
            // With 1 point of life left, a blow of 30 that can't miss and ignores armor kills him
            // at once, so the cry can be looked for a moment later.
            junior.Hurt(new KQOffensive { attack = new KQMAttack { damage = 30, tags = [KQMAttack.Tag.mustHit, KQMAttack.Tag.ignoreArmor] } });
            Assert.True(junior.Dead);
            run.For(.1f);
            Assert.Contains(officer.Object.AllBelow<WorldText>(), line => line.Text == "學弟!!不!!");
            // Replaces the cry, so that the second round can't find the line left over from the
            // first.
            officer.Talk("...");
            run.For(1);
            run.Battle.ReviveAllMyTeammates();
        }
    }

    /// <summary>They had gone to look for enemies first, and in the last picture one stood in another.</summary>
    [Fact]
    public void Who_lines_up_to_thank_the_hero_keeps_his_place()
    {
        var run = new StageRun("KQRoutineSunsetDefenceBonus");
        Assert.True(run.Wins(seconds: 300), run.Story);
        var script = (KQRoutineSunsetDefenceBonus)run.Script;
        // The first position is skipped, so cop 0 belongs to position 1, cop 1 to position 2, and
        // so on. Each may stand .3 beside his place.
        Assert.All(script.GachiCop.Zip(script.GachiCopPos.Skip(1)), it => Assert.Equal(it.Second.Position.X, it.First!.Position.X, .3f));
    }

    /// <summary>He takes no part, and so nobody kills him in his sleep.</summary>
    [Fact]
    public void Nobody_fights_the_sleeping_policeman()
    {
        var run = new StageRun("GreenCity_Routine_SleepCop");
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 1, 200), run.Story);
        Assert.DoesNotContain(run.Battle.teamHero, member => member is KQShellMinion);
        Assert.Equal(0, run.Battle.deathCountOfMyTeammates);
        // Later he does join in: by section 3 a minion must be in the hero's team, so his absence
        // before wasn't because he is missing from the stage.
        Assert.True(run.Until(() => run.Battle.CurrentSection == 3 && run.Battle.teamHero.Any(member => member is KQShellMinion), 200), run.Story);
    }
}
