/*
 * Builds small stages in code and lets a StageRun play them, to see that their scripts get from
 * section to section. Open registers the scene under a name before StageRun opens it by that name;
 * dress puts in the script with the places, triggers and stretches that it uses. The tests wait
 * for a section or a win within a limit of seconds, and run.Story is the message if that fails.
 * The last test plays the scene JuskStageManager instead of building one.
 */
using System.Collections;
using Content.Scenes.Stages;

namespace Tests.Stages;

/// <summary>The bases of the missions play through with nothing but the places that they name.</summary>
public sealed class BaseTests
{
    static StageRun Open(Action<StageSet> dress)
    {
        Scenes.Provide("BaseTest", () => dress(new(new("sunset", 5, 160, "-car"))));
        return new StageRun("BaseTest");
    }

    /// <summary>
    /// Adds nothing, so the sections played are the template's own.
    /// </summary>
    public sealed class FirstMission : KQSceneStory1_dorgaTemplate;

    [Fact]
    public void The_first_mission_leads_down_the_street_to_the_last_talk()
    {
        var run = Open(set => set.Script<FirstMission>(s =>
        {
            // The letters have gaps but the spacing has none, since i counts the letters present:
            // A stands at Start + 6, D at Start + 11 and Y, the nineteenth, at Start + 96.
            s._positons = set.Group("Positions", "ADEFGJKLNOPQRTUVWXY".Select((letter, i) => set.Place("Position" + letter, set.Start + 6 + 5 * i)));
            s.Trigger1 = set.Trigger("Trigger1", 34);
            (s.Trigger2, s.Trigger3, s.Trigger4) = (set.Trigger("Trigger2", 48, shown: false), set.Trigger("Trigger3", 58), set.Trigger("Trigger4", 72));
            (s.Trigger5, s.Trigger6, s.Trigger7) = (set.Trigger("Trigger5", 86), set.Trigger("Trigger6", 100, shown: false), set.Trigger("Trigger7", 112));
            SceneObject first = set.Stretch("1", 14, 50), second = set.Stretch("2", 14, 100, shown: false), third = set.Stretch("3", 14, 146, shown: false);
            set.Group("Guards", first.Transform, second.Transform, third.Transform);
            (s.CamGuard2, s.CamGuard3) = (second, third);
        }));
        Assert.True(run.Wins(600), run.Story);
        Assert.Equal(13, run.Battle.CurrentSection);
        Assert.True(run.Battle.MyHero!.skeletonAnimation.Object.Active);
    }

    public sealed class NightMission : KQStageStoryBaseUpgrade
    {
        /// <summary>
        /// This is no iterator, so ControlMode runs as soon as section01 is called, whereas the
        /// body of section04 waits for the first MoveNext.
        /// </summary>
        public override IEnumerator section01()
        {
            BattleManager.ControlMode();
            return CameraGuardToNextSection(0, 0, 1, 0);
        }

        public override IEnumerator section02() => WatchTheNewBron(0, 2, posGroups[0], posGroups[1], posGroups[2], bBossUI: false, bQuest: true, "");
        public override IEnumerator section03() => CameraGuardToNextSection(1, 1, 3, 0);

        public override IEnumerator section04()
        {
            ClearToVictory();
            ReleaseTroop(posGroups[3]);
            yield break;
        }
    }

    [Fact]
    public void Who_walks_back_to_an_old_trigger_stays_in_his_section()
    {
        var run = Open(set => set.Script<NightMission>(s =>
        {
            // NightMission reaches up to posGroups[3], so it needs four places.
            s._posGroup = set.Group("Places", set.Places("Place", 44, 48, 52, 80));
            s._tiggerGroup = set.Group("Triggers", set.Trigger("First", 36, shown: false).Transform, set.Trigger("Second", 70, shown: false).Transform);
            s._camguardGroup = set.Group("Guards", set.Stretch("1", 14, 50).Transform, set.Stretch("2", 14, 146, shown: false).Transform);
        }));
        Assert.True(run.Reaches(3, 120), run.Story);
        run.For(2);
        // He first spends a second at 30, away from the first trigger at 36, so that he then comes
        // into it afresh.
        run.Battle.MyHero!.Position = run.Battle.MyHero.Position with { X = 30 };
        run.For(1);
        run.Battle.MyHero!.Position = run.Battle.MyHero.Position with { X = 36 };
        run.For(1);
        Assert.Equal(3, run.Battle.CurrentSection);
        Assert.True(run.Wins(120), run.Story);                      // although no stretch follows the last
    }

    [Fact]
    public void Instructions_are_done_one_after_another()
    {
        var run = new StageRun("JuskStageManager");
        var kinds = new List<Minion>();
        run.Until(() => run.Begun, 5);
        run.Battle.BeforeCreateMinion += (kind, _, _) => kinds.Add(kind);
        Assert.True(run.Reaches(4, 60), run.Story);
        run.For(1);
        // Equal compares the order too: if an instruction began before the one ahead of it was
        // done, the kinds would mix. The extra second lets surplus minions show.
        Assert.Equal([.. Enumerable.Repeat(Minion.ZombieDidaDaZez, 3), .. Enumerable.Repeat(Minion.ZombieOrvik, 3), .. Enumerable.Repeat(Minion.ZombieDidaDaZez, 2)], kinds);
    }
}
