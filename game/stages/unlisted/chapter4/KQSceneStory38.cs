/// <summary>Mission 4-8: a quiet patrol, until three armoured ones stand around the hero.</summary>
public class KQSceneStory38 : GreenCityPatrol
{
    const float Aside = 2.9f;                                       // metres from the hero
    const float Breath = 1.5f;                                      // seconds before a fight

    /// <summary>
    /// Filled by Zombies in section03; empty until then.
    /// </summary>
    public KQShellMinion[] Zombie3 = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0038;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceBabe_rifle, Minion.PoliceBadass_melee, Minion.PoliceBadass_gatling, Minion.ZombieBadass_melee, Minion.ZombieBadass_gatling);
        yield return StartRoutine(Patrol(Police3_Strong, "4_8"));
    }

    public override IEnumerator section01() => NextArea(1, Breath);
    public override IEnumerator section02() => NextArea(2, Breath);

    public override IEnumerator section03()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(Breath);
        BattleManager.StoryMode();
        FollowHero();
        yield return new WaitSeconds(.6f);
        // Comes .6 seconds after the camera has turned to the hero, and leaves him 1.9 seconds of
        // surprise before the player gets control.
        Zombies();
        MyHero?.Talk("!?");
        yield return new WaitSeconds(1.9f);
        BattleManager.ControlMode();
        foreach (var unit in Zombie3)
        {
            Armour(unit);
            unit.Owner = MyHero;
            // Zombies left them in story mode. The idle state releases them, after they have got
            // their armour and the hero as Owner.
            unit.state = unit.StateIdle;
        }
        ClearToVictory();
    }

    public void Zombies()
    {
        (Minion Kind, Vector3 From)[] ambush =
        [
            (Minion.EliteBabe_chainsaw, new(Aside, 0, 0)), (Minion.EliteBabe_chainsaw, new(-Aside, 0, 0)), (Minion.ShadowBabe_Katana, new(0, 0, Aside)),
        ];
        // The offsets are added to the hero's position when they appear. With him at (10, 0, 0)
        // the two with chainsaws stand at x 12.9 and 7.1, and the third at z 2.9, so no side along
        // x is free.
        Zombie3 = [.. ambush.Select(one => npcMinion(one.Kind, HeroPosition + one.From, BattleManager.teamEnemy)!)];
        foreach (var unit in Zombie3) unit.StoryMode();
    }
}
