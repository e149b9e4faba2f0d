/// <summary>Mission 1-8: round the corner, and round the next one.</summary>
public class KQStory8 : KQStageManager2
{
    [SceneSet(Minimum = 3)] public KQSectionData[] section = [];

    /// <summary>From where the hero comes round the last corner, where he stops, and what the camera sees.</summary>
    [SceneSet(Minimum = 3)] public Transform[] Pos = [];

    /// <summary>Zombies keep to the traffic lights. Seconds for which they may walk, for which they wait, and until the taxi drives on; how many must be there to be stopped.</summary>
    const float Green = 5, Red = 3.6f, TaxiBrakes = 1.5f;
    const int Crowd = 2;
    const string Waits = "whole_Idle_EquipCellphone";

    [SceneSet] public SpriteView[] TrafficLights = [];
    [SceneSet(Needed = true)] public Sprite? Walk, Stop;

    /// <summary>It has right of way.</summary>
    [SceneSet(Needed = true)] public Animator? Taxi;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story0008;
        WithLine(beforeLast: 0, () => KQAudio.Play3D(HeroPosition, CarHorn, 1));      // he does it well
        yield return StartRoutine(Briefing("1_8", BattleManager.PrisonCameraAtHeroPosition, then: 1));
        StartRoutine(Regulate());
        ClearToNextSection();
    }

    IEnumerator Regulate()
    {
        for (var walked = 0f; ; walked += Clock.Delta)
        {
            yield return null;
            if (walked < Green || FightingInPicture.Length < Crowd) continue;
            foreach (var light in TrafficLights) light.Sprite = Stop;
            BringBeforeHero(Taxi!.Transform, 0);
            StartRoutine(Ride(Taxi, TaxiBrakes));
            yield return TakeBreak(Waits, Red);
            foreach (var light in TrafficLights) light.Sprite = Walk;
            walked = 0;
        }
    }

    public override IEnumerator section01() => sectionTriggerGo(section[0], true);
    public override IEnumerator section02() => sectionTriggerGo(section[1], true);
    public override IEnumerator section03() => sectionTriggerGo(section[2], true);

    public override IEnumerator section04()
    {
        MyHero?.Talk("!");
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(Pos[2], KQBattleManager.Glides);
        BattleManager.KillAllEnemies();
        if (MyHero is { } hero)
        {
            // In the picture he comes on foot.
            if (BattleManager.Hides(hero.Position)) hero.Position = Pos[0].Position;
            hero.MovingTarget = Pos[1].Position;
        }
        yield return new WaitSeconds(1.5f);
        yield return Dialouge("1_8_1");
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    public override Theme TroopTheme => Theme.RedRoof;

    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(4, only: [Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieBabe_Katana, Minion.boss_Ziroruz, Minion.boss_Zorori]));
}
