namespace Tests.Stages;

public sealed class FirstChapterTests
{
    /// <summary>With late hands and no second life, whatever they hold.</summary>
    [Theory]
    [InlineData("mapSunset1_story01", 1, Device.Keys)]
    [InlineData("mapSunset1_story01", 2, Device.Keys)]
    [InlineData("mapSunset1_story01", 1, Device.Pointer)]
    [InlineData("mapSunset1_story01", 1, Device.Pad)]
    [InlineData("mapSunset6_story02", 1, Device.Keys)]
    [InlineData("mapSunset6_story02", 1, Device.Pointer)]
    [InlineData("mapSunset6_story02", 1, Device.Pad)]
    public void A_beginner_wins_his_first_missions(string scene, int seed, Device device)
    {
        var run = new StageRun(scene, StageRun.Fight.ByKeys, seed, KQStory1_mod.HeroSlotsForDemo, device) { Immortal = false };
        Assert.True(run.Wins(seconds: 300), run.Story);
    }

    /// <summary>Clothes are known by their names: a second evening must not bring a second item of the same name.</summary>
    [Fact]
    public void Who_plays_the_first_evening_again_wears_the_same_clothes()
    {
        _ = new StageRun("KQStageExample2");
        var me = Brivor.Instance.UserData;
        for (var evening = 0; evening < 2; evening++) KQStory1_mod.HeroSlotsForDemo();
        Assert.Equal(me.Inventory.Count, me.Inventory.Select(item => item.ObjectId).Distinct().Count());
        Assert.Equal(10, me.Heros[me.HeroMain].Slots.Count(slot => slot.GetItem() != null));
    }

    /// <summary>Also a hero who was just bought, and got another weapon before his first mission: he keeps what else the evening gives.</summary>
    [Theory]
    [InlineData(30, 0)]
    [InlineData(0, 9)]
    public void Who_was_dressed_comes_home_from_the_first_evening_in_his_own_things(byte progress, int given)
    {
        // The jacket of his first evening hangs in the wardrobe.
        var (hammer, jacket, dashes) = (new KQBackendDataItem(ItemId.icon_Weapon_CherryEX_FireAxe_3), new KQBackendDataItem(ItemId.standard_armor) { ObjectId = "one_armor_standard" }, 0);
        static int Dashes() => Brivor.Instance.UserData.Inventory.Count(item => item.IdData == nameof(ItemId.icon_Skills_Dash_3));
        var run = new StageRun("mapSunset1_story01", before: () =>
        {
            _ = Brivor.Instance.Backend;                            // brings the developers' profile, once
            Brivor.Instance.GetResourceCache<KQDummy.KQBackendDummy>("System/BackendDummy")!.ApplyWhenBattleStart = false;
            var me = Brivor.Instance.UserData;
            me.CompaignProgress = progress;
            me.Inventory.RemoveAll(item => item.ObjectId == jacket.ObjectId);
            me.Inventory.Add(hammer);
            me.Inventory.Add(jacket);
            foreach (var place in me.Heros[me.HeroMain].Slots) place.ItemObjectId = null;
            me.Heros[me.HeroMain].Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = hammer.ObjectId;
            dashes = Dashes();
        });
        Assert.True(run.Wins(seconds: 600), run.Story);
        var places = Brivor.Instance.CurrentHero.Slots;
        Assert.Equal((hammer, given, dashes + Math.Sign(given)), (places[KQBackendHeroSlot.Name.weaponMajor].GetItem(), places.Count(place => place.GetItem() != null) - 1, Dashes()));
        Assert.Contains(jacket, Brivor.Instance.UserData.Inventory);
    }

    /// <summary>In 1-8 he had leapt four metres in it, and then the picture had run ahead of him.</summary>
    [Fact]
    public void The_hero_stays_in_the_picture_as_he_walks_round_the_last_corner()
    {
        var run = new StageRun("mapSunset8_story08");
        Assert.True(run.Until(() => run.Begun && run.Battle.LastBlowFell && !run.Battle.InControlMode, seconds: 400), run.Story);
        var hero = run.Battle.MyHero!;
        while (run.Battle.DialoguePortrait is not { InTalking: true })
        {
            var before = hero.Position.X;
            run.For(Clock.Delta);
            Assert.Equal(before, hero.Position.X, 1f);
            Assert.False(run.Battle.Hides(hero.Position));
        }
    }

    /// <summary>A page gives time to read: nobody is hurt meanwhile, and the key that it teaches turns it.</summary>
    [Fact]
    public void The_fight_waits_for_the_reader_of_a_lesson()
    {
        var run = new StageRun("mapSunset1_story01") { Hands = false, Immortal = false, Reads = false };
        Assert.True(run.Until(() => LessonPage.Open != null, seconds: 60), run.Story);
        var time = Clock.Time;
        for (var i = 0; i < 120; i++) World.Tick();
        Assert.Equal(time, Clock.Time);
        Input.From(new InputScript("0.5 hold D .2"));
        for (var i = 0; i < 60; i++) World.Tick();
        Assert.Null(LessonPage.Open);
        Assert.Equal(2, run.Battle.CurrentSection);
    }

    /// <summary>Whoever strikes with the mouse clicks on as the page comes, and it stands where his button was.</summary>
    [Fact]
    public void A_click_that_was_meant_for_the_fight_turns_no_lesson()
    {
        var run = new StageRun("mapSunset1_story01") { Hands = false, Immortal = false, Reads = false };
        Assert.True(run.Until(() => LessonPage.Open != null, seconds: 60), run.Story);
        Input.From(new InputScript("0.1 click 1718 204\n0.4 click 1718 204\n1 click 1718 204"));
        for (var i = 0; i < 55; i++) World.Tick();
        Assert.NotNull(LessonPage.Open);
        for (var i = 0; i < 30; i++) World.Tick();
        Assert.Null(LessonPage.Open);
    }

    /// <summary>
    /// The same button has turned the pages of the talk before it, and with a pad it shoots. Who runs on does what the lesson
    /// teaches, but hasn't seen it either. Nobody waits for longer than four seconds.
    /// </summary>
    [Theory]
    [InlineData("tap Joystick0", 2)]
    [InlineData("down D", 3.8f)]
    public void Who_goes_on_pressing_as_a_lesson_comes_sees_it(string pressed, float seen)
    {
        var run = new StageRun("mapSunset1_story01") { Hands = false, Immortal = false, Reads = false };
        Assert.True(run.Until(() => LessonPage.Open != null, seconds: 60), run.Story);
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(1, 7).Select(i => $"{i * .2f:0.0} {pressed}")) + "\n2.3 tap Joystick0\n2.6 tap Joystick0"));
        for (var i = 0; i < seen * 60; i++) World.Tick();
        Assert.NotNull(LessonPage.Open);
        for (var i = 0; i < 60; i++) World.Tick();
        Assert.Null(LessonPage.Open);
    }

    /// <summary>He fights that evening with the lesson's things, whatever he owns.</summary>
    [Fact]
    public void Who_plays_the_evening_again_is_shown_the_gun_that_he_holds()
    {
        var run = new StageRun("mapSunset1_story01", before: () =>
        {
            _ = Brivor.Instance.Backend;
            Brivor.Instance.GetResourceCache<KQDummy.KQBackendDummy>("System/BackendDummy")!.ApplyWhenBattleStart = false;
            var me = Brivor.Instance.UserData;
            var melon = new KQBackendDataItem(ItemId.icon_Food_Meron_Reward_1);
            me.Inventory.Add(melon);
            (me.CompaignProgress, me.Heros[me.HeroMain].Slots[KQBackendHeroSlot.Name.weaponMinor].ItemObjectId) = (30, melon.ObjectId);
        });
        Assert.True(run.Until(() =>
        {
            run.Reads = !run.Begun || run.Battle.CurrentSection < 7;
            return !run.Reads && LessonPage.Open != null;
        }, seconds: 200), run.Story);
        Assert.Equal(run.Battle.MyHero!.slotItems[1]!.sprite, LessonPage.Open!.Held!.Sprite);
    }

    /// <summary>The key comes before the lesson in that tick, so both pages would be open, one under the other.</summary>
    [Fact]
    public void Who_pauses_in_the_tick_of_a_lesson_comes_back_to_it()
    {
        var comes = GunLesson(before: long.MaxValue);
        GunLesson(before: comes);
        Input.From(new InputScript("0 tap Escape\n0.5 tap Escape"));
        World.Tick();
        Assert.True(Clock.Paused);
        Assert.Null(LessonPage.Open);
        for (var i = 0; i < 60; i++) World.Tick();
        Assert.NotNull(LessonPage.Open);

        // Plays until the lesson is open, or until the tick before; says when that was.
        static long GunLesson(long before)
        {
            var run = new StageRun("mapSunset1_story01");
            Assert.True(run.Until(() =>
            {
                run.Reads = !run.Begun || run.Battle.CurrentSection < 7;
                return !run.Reads && LessonPage.Open != null || Clock.Frame == before - 1;
            }, seconds: 200), run.Story);
            return Clock.Frame;
        }
    }

    /// <summary>A pool that has nobody left must not end the story.</summary>
    [Theory]
    [InlineData("mapSunset7_story03", Minion.ZombieBabe_Katana)]
    [InlineData("red_story21", Minion.ShadowDidaDaZez)]
    public void A_drama_goes_on_without_who_could_not_come(string scene, Minion missing)
    {
        var run = new StageRun(scene);
        Assert.True(run.Until(() => run.Begun, seconds: 10), run.Story);
        MivolPoolPoolKit.Pool.Limit(Brivor.Instance.Model.shells.find(missing)!.prefab!.Object, 0);
        Assert.True(run.Wins(seconds: 300), run.Story);
        Assert.DoesNotContain($"the last {missing}", run.Story);
    }

    /// <summary>The picture stays with the boss: the hero must not run where nobody sees him.</summary>
    [Fact]
    public void Nobody_plays_on_while_the_boss_dies()
    {
        var run = new StageRun("mapSunset1_story10");
        Assert.True(run.Reaches(5, seconds: 400), run.Story);
        run.For(.1f);
        Assert.False(run.Battle.InControlMode);
        Assert.True(run.Wins(seconds: 120), run.Story);
    }

    /// <summary>As by a grenade that was in the air when the story took the turn.</summary>
    [Fact]
    public void Who_wins_before_the_lesson_still_gets_his_turn()
    {
        var run = new StageRun("KQSunsetStory1_later");
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 3 && run.Battle.teamEnemy.Alives.Count > 0, seconds: 60), run.Story);
        Assert.False(run.Battle.InControlMode);
        StageRun.Kill(run.Battle.teamEnemy.Alives[0]);
        Assert.True(run.Wins(seconds: 200), run.Story);
    }

    [Fact]
    public void Who_comes_through_the_opened_wall_finds_the_hero()
    {
        const float before = 9;
        var run = new StageRun("KQSunsetStory1_later");
        Assert.True(run.Reaches(8, seconds: 300), run.Story);
        var (hero, wall) = (run.Battle.MyHero!, ((KQSunsetStory1_later)run.Script).SrotyWall!.Transform.Position.X);
        hero.Position = hero.MovingTarget = KQShell.Standing(hero.Position with { X = wall - before });
        Assert.True(run.Until(() => run.Battle.CurrentSection == 9 && run.Battle.InControlMode, seconds: 20), run.Story);
        run.Hands = false;
        Assert.True(run.Until(() => run.Battle.teamEnemy.Alives.Any(enemy => enemy.Position.X > wall), seconds: 5), run.Story);
        Assert.True(run.Until(() => run.Battle.teamEnemy.Alives.All(enemy => enemy.Position.X < wall), seconds: 20), run.Now);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_zone_begins_its_lesson_once_unless_there_are_none(bool lessons)
    {
        var run = new StageRun("KQStageExample2");
        Assert.True(run.Until(() => run.Begun && run.Battle.MyHero?.trigger != null, seconds: 10));
        SceneObject page = new("page"), way = new("way"), gated = new("gated");
        foreach (var hidden in (SceneObject[])[page, way, gated]) hidden.SetActive(false);
        var controller = new SceneObject("lessons").Add<_JuskTutoringStory01>(c => (c.bTutoring, c.Tutoring_Dash, c.Trigger1) = (lessons, page, way));
        new SceneObject("gate").Add<_JuskActiveGateStory01>(g => (g.story01, g.TargetObject) = (controller, gated));
        var zone = new SceneObject("StoryTrigger3");
        zone.Transform.Position = run.Battle.MyHero!.Position;
        zone.Add<Collider>(c => (c.Radius, c.Trigger) = (3, true));
        var trigger = zone.Add<_JuskTriggersStory01>(t => (t.myBoxCol, t._story1) = (zone.Get<Collider>(), controller));
        run.For(4);
        Assert.False(trigger.Enabled || zone.Get<Collider>()!.Enabled);
        Assert.Equal((lessons, !lessons, !lessons), (page.ActiveSelf, way.ActiveSelf, gated.ActiveSelf));
    }

    [Fact]
    public void Everything_on_the_course_breaks_and_gives_what_it_holds()
    {
        var run = new StageRun("JuskStageObjectTestScene02") { Hands = false };
        Assert.True(run.Until(() => run.Begun && run.Battle.InControlMode && run.Battle.teamEnemy.Alives.Count > 0, seconds: 60), run.Story);
        var toolkit = JuskBattleSingleton.Instance;
        JuskItemOnHurt[] things = [toolkit.GiftBoxies[0], toolkit.treasureBoxies[0], toolkit.GasTanks[0]];
        Assert.Equal((4, 4, 4), (toolkit.GiftBoxies.Count, toolkit.treasureBoxies.Count, toolkit.GasTanks.Count));
        foreach (var thing in things)
        {
            // The hero walks up to it and strikes.
            thing._attackReciver!.Object.SetActive(true);
            for (var blow = 0; blow < 5 && thing._Anim!.Object.ActiveSelf; blow++)
            {
                run.Battle.MyHero!.Position = thing._Anim.Transform.Position with { Y = KQShell.Hip };
                KQBattle.CastAndSend(thing._Anim.Transform.Position, 1, run.Battle.teamEnemy.layerReciever, new KQShellOffensive(new KQMAttack { damage = 1, radius = 1 }, run.Battle.MyHero));
                run.For(1.2f);
            }
            Assert.False(thing._Anim!.Object.ActiveSelf, thing.GetType().Name);
        }
        Assert.Contains(toolkit.GiftBoxies[0].Drops, drop => drop!.Active);
        Assert.Contains(toolkit.treasureBoxies[0].Drops, drop => drop!.Active);
    }
}
