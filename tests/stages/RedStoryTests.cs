using Halvemont.MobileGameBrivor.Model;

namespace Tests.Stages;

public sealed class RedStoryTests
{
    /// <summary>The last mission is won in another scene than the one in which its loot lay, by a hero who can be seen there.</summary>
    [Fact]
    public void What_the_fight_against_Zorori_brought_is_not_lost()
    {
        var run = new StageRun("red_story30");
        Assert.True(run.Reaches(3, seconds: 300), run.Story);
        var loot = Brivor.Instance.Model.inventory.First();
        run.Battle.itemPickingRegister(loot);
        var iron = run.Battle.CollectedMaterials[Material.Iron].Number += 7;
        run.Battle.DamageTotal = 500;
        Assert.True(run.Wins(seconds: 300), run.Story);
        Assert.Equal(500, run.Battle.DamageTotal);
        Assert.InRange(run.Battle.durationSinceBattleStartedInSeconds, Clock.Time - 5, Clock.Time);
        Assert.Contains(loot, run.Battle.loots);
        Assert.Equal(iron, run.Battle.Materials[Material.Iron]);
        Assert.True(run.Battle.MyHero!.skeletonAnimation.Enabled);
    }

    /// <summary>Elsewhere he drops in, and that shows him. Here he lies there from the beginning, and alone, whoever was hired.</summary>
    [Fact]
    public void The_hero_is_seen_where_the_house_came_down()
    {
        var run = new StageRun("Story30CutsceneScene", before: () =>
        {
            Brivor.Instance.DevelopMode = false;
            Brivor.Instance.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = new("slave_PoliceOrvik_5") });
        });
        run.For(5);
        var hero = run.Battle.MyHero!;
        Assert.Equal([hero], run.Battle.teamHero.Alives.Append(hero).Distinct());
        Assert.Equal((true, hero.stateDead), (hero.skeletonAnimation.Enabled, hero.state));
    }

    /// <summary>Being part of a story is no reason to get up at once.</summary>
    [Fact]
    public void Who_is_pushed_falls()
    {
        var run = new StageRun("red_story29");
        bool Lies() => run.Script is KQStory29 { Sheriff: { } sheriff } && sheriff.state == sheriff.stateDead;
        Assert.True(run.Until(Lies, seconds: 30), run.Story);
        run.For(2);
        Assert.True(Lies());
    }

    [Fact]
    public void The_violin_is_as_loud_as_the_player_wants_music()
    {
        var run = new StageRun("red_story23", before: () => Brivor.Instance.MusicVolume.Value = .25f);
        Assert.True(run.Reaches(3, seconds: 120), run.Story);
        var script = (KQStory23)run.Script;
        Assert.Equal(.25f, script.wraof_loop!.Volume);
        Brivor.Instance.MusicVolume.Value = 0;
        World.Tick();
        Assert.Equal(0, script.wraof_loop.Volume);
    }

    /// <summary>Also after another song, or a fall.</summary>
    [Fact]
    public void Nobody_plays_over_the_violinist_and_she_takes_her_violin_along()
    {
        var run = new StageRun("red_story23", before: () =>
        {
            Brivor.Instance.GetResourceCache<KQDummy.KQBackendDummy>("System/BackendDummy")!.ApplyWhenBattleStart = false;
            Brivor.Instance.UserData.HeroMain = KQMHero.Name.Videro;
        }) { Hopes = true };
        Assert.True(run.Reaches(3, seconds: 120), run.Story);
        var (violin, battle) = (((KQStory23)run.Script).wraof_loop!, run.Battle);
        var hero = (KQShellHeroVidero)battle.MyHero!;
        void OnlyHers() => Assert.Equal((true, KQBattleManager.BgmState.Silence), (violin.Playing, battle.CurrentBGMState));

        hero.UltimateStart();
        hero.UltimateEnd();
        OnlyHers();
        run.Immortal = false;
        StageRun.Kill(hero);
        run.For(1);
        Assert.False(violin.Playing);
        battle.ControlMode();
        run.Immortal = true;
        run.For(2);
        OnlyHers();
        Assert.True(run.Until(() => battle.LastBlowFell, seconds: 300), run.Story);
        run.For(1);
        OnlyHers();
        Assert.True(run.Wins(seconds: 300), run.Story);
        Assert.False(violin.Playing);
    }

    /// <summary>At the third piece she has left the team, but not the street.</summary>
    [Fact]
    public void Who_pays_for_the_violinist_gets_her_back()
    {
        var run = new StageRun("red_story23") { Hopes = true };
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 4 && run.Battle.teamEnemy.Alives.Count > 0, seconds: 120), run.Story);
        run.For(4);
        var star = ((KQStory23)run.Script)._defenceTarget!;
        StageRun.Kill(star);
        Assert.True(star.Dead && run.Battle.DeafeatedPage);
        run.Battle.ReviveAllMyTeammates();
        Assert.False(star.Dead);
    }

    [Fact]
    public void Who_is_fetched_by_the_hero_stands_on_the_street()
    {
        var run = new StageRun("red_story26") { Hands = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode, seconds: 30), run.Story);
        run.For(2);
        var hero = run.Battle.MyHero!;
        var straggler = run.Script.npc(KQModel.Minion.PoliceDidaDaZez_pistol, hero.Position - System.Numerics.Vector3.UnitX * 16)!;
        Assert.True(run.Until(() => MathF.Abs(straggler.Position.X - hero.Position.X) < 2, seconds: 15));
        Assert.Equal(KQShell.Hip, straggler.Position.Y, .02f);
    }

    /// <summary>Whoever stands still is found by each of them, and lives: they are announced, and no wall.</summary>
    [Theory]
    [InlineData("red_story24"), InlineData("red_story25"), InlineData("red_story26"), InlineData("red_story28"), InlineData("red_story29")]
    public void What_comes_down_the_street_hits_heroes_and_zombies_and_nobody_in_a_story(string scene)
    {
        var run = new StageRun(scene) { Hands = false, Immortal = false };
        HashSet<IKQTeamMember> known = [];
        HashSet<KQTeam> hit = [];
        var inStory = false;
        Assert.True(run.Until(() =>
        {
            if (!run.Begun) return false;
            foreach (var unit in run.Battle.teamHero.Alives.Concat(run.Battle.teamEnemy.Alives).OfType<KQShell>().Where(known.Add))
                unit.Hurted += (_, report) =>
                {
                    if (report is not { Killer: null, Result.control: not null }) return;
                    hit.Add(unit.Team);
                    inStory |= !run.Battle.InControlMode;
                };
            return hit.Count == 2;
        }, seconds: 90), run.Story);
        Assert.False(inStory);
    }

    /// <summary>Five tiles fall within two seconds. The first one throws him where the next one lands.</summary>
    [Fact]
    public void A_gale_hits_a_hero_only_once()
    {
        var run = new StageRun("red_story29") { Hands = false };
        KQShellHero? hero = null;
        List<float> hits = [];
        run.Until(() =>
        {
            if (hero == null && run.Begun && (hero = run.Battle.MyHero) != null)
                hero.Hurted += (_, report) => { if (report.Result.AttackData?.id == nameof(Gale)) hits.Add(Clock.Time); };
            return hits.Count == 4;
        }, seconds: 150);
        Assert.Equal(4, hits.Count);
        Assert.All(hits.Zip(hits.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 5, 100));
    }

    [Theory]
    [InlineData("FX_FootShadow"), InlineData("FX_GroundPoison_L")]
    public void A_sign_of_danger_stays_while_a_crowd_bleeds(string effect)
    {
        var run = new StageRun("red_story25");
        run.For(1);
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
        var (shown, changes, nearest) = (false, 0, float.PositiveInfinity);
        run.Until(() =>
        {
            car ??= World.FindFirst<Runaway>();
            if (car?.Body is not { } body || !run.Begun || !run.Battle.InControlMode) return false;
            // He sets off when the first one has been announced.
            if (Clock.Time > 16.5f) run.Battle.MyHero!.ccr!.Move(System.Numerics.Vector3.UnitX * (way * .08f));
            if (body.Active == shown) return false;
            shown = body.Active;
            nearest = MathF.Min(nearest, MathF.Abs(body.Transform.Position.X - run.Battle.cameraPrisoner!.Transform.Position.X));
            return ++changes == 2;
        }, seconds: 40);
        Assert.Equal(2, changes);
        Assert.InRange(nearest, 9, 30);
    }
}
