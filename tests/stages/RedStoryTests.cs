/*
 * Replays single moments of the missions around the red stories, where positions, sound or the
 * fate of a character matter more than the victory. The usual path is to drive a StageRun to a
 * section or to the last blow, switch its Hands off so that the test alone places the figures,
 * arrange the awkward situation, and let the game go on. The scripts are cast to their own types
 * to get at the sheriff, the star or the violin. Settings that must hold from the start are made
 * in the before callback.
 */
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
        // The compound assignment yields the new total, so iron holds what was there before plus
        // 7, and that sum is expected after the victory.
        var iron = run.Battle.CollectedMaterials[Material.Iron].Number += 7;
        run.Battle.DamageTotal = 500;
        Assert.True(run.Wins(seconds: 300), run.Story);
        Assert.Equal(500, run.Battle.DamageTotal);
        // Clock.Time has run through both scenes. A battle that began to count again in the second
        // one would lie further behind than these 5 seconds.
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
        // The hero lies in his dead state and may be missing among the living. Appending him and
        // removing doubles gives just him in either case, while a hired teammate would be a second
        // entry.
        Assert.Equal([hero], run.Battle.teamHero.Alives.Append(hero).Distinct());
        Assert.Equal((true, hero.stateDead), (hero.skeletonAnimation.Enabled, hero.state));
    }

    /// <summary>Whoever stood at her left had run through her to the other side, and turned his back to her.</summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(12)]
    public void The_hero_looks_at_the_star_as_she_says_goodbye(float aside)
    {
        var run = new StageRun("red_story23");
        Assert.True(run.Until(() => run.Begun && run.Battle.LastBlowFell, seconds: 400), run.Story);
        run.Hands = false;
        var (hero, star) = (run.Battle.MyHero!, ((KQStory23)run.Script)._defenceTarget!.Position);
        // Target and position are set together, or he would set out for the place he was heading
        // to before.
        hero.Position = hero.MovingTarget = KQShell.Standing(star + Vector3.UnitX * aside);
        Assert.True(run.Until(() => !run.Battle.InControlMode, seconds: 10), run.Story);
        run.For(3);
        // The sign of the start decides the side: from -3 he must end 5 to the left of her and
        // face right, from 12 he must end 5 to the right and face left. Rounding forgives up to
        // half a unit.
        Assert.Equal((5f * MathF.Sign(aside), aside < 0), (MathF.Round(hero.Position.X - star.X), hero.FaceRight));
    }

    /// <summary>The edge of the last picture had cut him in half. On the other side he had stood in the sheriff, to whom the hero turned his back.</summary>
    [Theory]
    [InlineData(0, -9)]
    [InlineData(9, 1)]
    public void The_officer_who_was_brought_to_his_post_comes_to_the_last_picture(float hero, float officer)
    {
        var run = new StageRun("red_story24");
        Assert.True(run.Until(() => run.Begun && run.Battle.LastBlowFell, seconds: 400), run.Story);
        run.Hands = false;
        var (mine, other, sheriff) = (run.Battle.MyHero!, (KQShell)run.Battle.Protectee!, ((KQStory24)run.Script)._sheriff!);
        mine.Position = mine.MovingTarget = KQShell.Standing(sheriff.Position + Vector3.UnitX * hero);
        // The officer is placed relative to the hero, not to the sheriff. With 0 and -9 he starts
        // 9 to the left of both; with 9 and 1 the hero stands 9 to the right of the sheriff and
        // the officer 10.
        other.Position = other.MovingTarget = mine.Position + Vector3.UnitX * officer;
        Assert.True(run.Wins(seconds: 60), run.Story);
        Assert.InRange(MathF.Abs(mine.Position.X - other.Position.X), 1, 5);
        // The difference is signed, unlike the one before it, so the officer must stand to the
        // left of the sheriff and not inside him.
        Assert.InRange(sheriff.Position.X - other.Position.X, 1, 9);
        Assert.True(mine.FaceRight);
    }

    /// <summary>The sheriff had waited for ever for a hero who never came to a stand.</summary>
    [Fact]
    public void The_last_talk_waits_only_so_long_for_the_hero()
    {
        var run = new StageRun("red_story24");
        Assert.True(run.Until(() => run.Begun && run.Battle.LastBlowFell, seconds: 400), run.Story);
        run.Hands = false;
        Assert.True(run.Until(() =>
        {
            // The target circles 3 units around wherever the hero is now and is set anew at each
            // check, so he can't arrive. It begins when control is taken from the player, which is
            // when the talk would wait for him.
            if (!run.Battle.InControlMode) run.Battle.MyHero!.MovingTarget = run.Battle.MyHero.Position + 3 * new Vector3(MathF.Sin(Clock.Time), 0, MathF.Cos(Clock.Time));
            return run.Won;
        }, seconds: 60), run.Story);
    }

    /// <summary>Who lay on the ground as it began got up and went to look for enemies.</summary>
    [Fact]
    public void The_sheriff_stays_while_he_talks_about_his_shadow()
    {
        var run = new StageRun("red_story27");
        Assert.True(run.Reaches(3, seconds: 200), run.Story);
        var sheriff = ((KQStory27)run.Script).Sheriff!;
        // He has to be down before the talk begins, since the case is about one who still lies
        // there when it starts.
        sheriff.Die();
        Assert.True(run.Until(() => run.Battle.DialoguePortrait is { InTalking: true }, seconds: 10), run.Story);
        var place = sheriff.Position;
        run.For(5);
        Assert.InRange(Vector3.Distance(place, sheriff.Position), 0, .5f);
    }

    /// <summary>He had leapt to the hero for them, through the picture.</summary>
    [Fact]
    public void The_sheriff_says_his_last_words_where_he_is()
    {
        var run = new StageRun("red_story27");
        Assert.True(run.Until(() => run.Begun && run.Battle.LastBlowFell, seconds: 400), run.Story);
        run.Hands = false;
        run.For(2);
        var (hero, sheriff) = (run.Battle.MyHero!, ((KQStory27)run.Script).Sheriff!);
        sheriff.Position = sheriff.MovingTarget = KQShell.Standing(hero.Position - 8 * Vector3.UnitX);
        var before = sheriff.Position.X;
        Assert.True(run.Until(() =>
        {
            // Compares with the previous check and not with the start, because before is moved
            // along each time. Slow drifting passes, but a leap across the 8 units to the hero
            // shows up as one large step.
            Assert.InRange(sheriff.Position.X - before, -.3f, .3f);
            before = sheriff.Position.X;
            return run.Won;
        }, seconds: 10), run.Story);
        Assert.False(run.Battle.Hides(hero.Position) || run.Battle.Hides(sheriff.Position));
    }

    /// <summary>Being part of a story is no reason to get up at once.</summary>
    [Fact]
    public void Who_is_pushed_falls()
    {
        var run = new StageRun("red_story29");
        // False as long as the script is another one or has no sheriff yet, so it can be polled
        // from the first moment.
        bool Lies() => run.Script is KQStory29 { Sheriff: { } sheriff } && sheriff.state == sheriff.stateDead;
        Assert.True(run.Until(Lies, seconds: 30), run.Story);
        run.For(2);
        // Asked again after two seconds: the first time proves that he fell, this one that he
        // stayed down.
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
        // One tick is all the script gets to pass the changed setting on to a violin that is
        // already playing.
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
        // Section 3 is where her violin can be heard; the loop and the hero are fetched after this
        // because the checks below rely on both.
        Assert.True(run.Reaches(3, seconds: 120), run.Story);
        var (violin, battle) = (((KQStory23)run.Script).wraof_loop!, run.Battle);
        var hero = (KQShellHeroVidero)battle.MyHero!;
        // Both halves are needed: her violin must sound, and the battle's own music must be silent
        // at the same time.
        void OnlyHers() => Assert.Equal((true, KQBattleManager.BgmState.Silence), (violin.Playing, battle.CurrentBGMState));

        hero.UltimateStart();
        // The ultimate is ended right away; what counts is which music the battle returns to after
        // it.
        hero.UltimateEnd();
        OnlyHers();
        // The run keeps the hero alive otherwise. It is lifted for this one fall and set again
        // once he is back, so that the rest can be won.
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
        // Section 4 alone isn't enough, since it begins before its enemies are there.
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 4 && run.Battle.teamEnemy.Alives.Count > 0, seconds: 120), run.Story);
        run.For(4);
        var star = ((KQStory23)run.Script)._defenceTarget!;
        StageRun.Kill(star);
        // Her death must lose the battle, for the page of defeat is where a revival is paid for.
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
        // Starts 16 to the left, far enough that he must be fetched to get within 2 units of the
        // hero in 15 seconds.
        var straggler = run.Script.npc(KQModel.Minion.PoliceDidaDaZez_pistol, hero.Position - Vector3.UnitX * 16)!;
        Assert.True(run.Until(() => MathF.Abs(straggler.Position.X - hero.Position.X) < 2, seconds: 15));
        // Compares the height, with a tolerance of .02, because being near in X says nothing about
        // whether he floats or has sunk in.
        Assert.Equal(KQShell.Hip, straggler.Position.Y, .02f);
    }
}
