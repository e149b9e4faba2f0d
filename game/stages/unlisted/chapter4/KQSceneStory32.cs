/// <summary>Mission 4-2: three policemen want to see the hero's hands. They should rather look behind them.</summary>
public class KQSceneStory32 : KQGreenCityStoryManager
{
    const float Behind = 4;                                         // metres from a policeman to his shadow

    [SceneSet(Minimum = 2)] public KQSectionData[] Trigger = [];

    /// <summary>Three for the elites, three for the police.</summary>
    [SceneSet(Minimum = 6)] public Transform[] Pos = [];
    [SceneSet(Needed = true)] public Transform? HeroFeet;
    public KQShellMinion[] EliteSaiste = [], Cop3 = [], ShadowSaiste = [];

    /// <summary>
    /// The lengths matter: SaisteE and SaisteS loop over them, and Cops writes to fixed places.
    /// Without this call the elites would not appear and Cops would fail on an empty array.
    /// </summary>
    public void Spawn()
    {
        (Cop3, EliteSaiste, ShadowSaiste) = (new KQShellMinion[3], new KQShellMinion[3], new KQShellMinion[3]);
        MivolPoolPoolKit.PreSpawn(Minion.EliteDidaDaZez, Minion.ShadowBadass_melee, Minion.PoliceBabe_rifle, Minion.PoliceOrvik, Minion.PoliceDidaDaZez_pistol);
    }

    public override IEnumerator sectionInitial()
    {
        Spawn();
        yield return StartRoutine(Briefing("4_2"));
        ClearToTriggerToNextSection(Trigger[0]);
    }

    /// <summary>
    /// The elites are shown in story mode with the camera on the first of their places. After 2
    /// seconds control returns, they are set active, and the camera goes back to the hero.
    /// </summary>
    public override IEnumerator section01()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(Pos[0]);
        SaisteE();
        yield return new WaitSeconds(2);
        BattleManager.ControlMode();
        Shell_Active(EliteSaiste);
        FollowHero();
        ClearToTriggerToNextSection(Trigger[1]);
    }

    /// <summary>
    /// Uses places 0 to 2 of Pos; the police use 3 to 5.
    /// </summary>
    public void SaisteE()
    {
        for (var i = 0; i < EliteSaiste.Length; i++)
        {
            var elite = EliteSaiste[i] = npcMinion(Minion.EliteDidaDaZez, Pos[i].Position, BattleManager.teamEnemy)!;
            // The pose is held until section01 sets them active.
            Pose(elite, "whole_Skill_Summon_Loop");
            elite.FaceRight = false;
        }
    }

    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(Trigger[1]), after: 2);

    /// <summary>
    /// The order counts: the policemen must stand before the shadows come, because each shadow is
    /// placed by its policeman. The shadows come only after the dialogue, so the talk takes place
    /// without them.
    /// </summary>
    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        BattleManager.FreePrisonerCamera();
        Cops();
        // Gives the hero time to walk to HeroFeet before he notices anything.
        yield return new WaitSeconds(2.5f);
        MyHero?.Talk("!!");
        yield return new WaitSeconds(.5f);
        BattleManager.PrisonCameraAtHeroPosition();
        yield return Dialouge("4_2_1");
        SaisteS();
        BattleManager.ControlMode();
        // Policemen and shadows are set active in one call, so neither side starts ahead of the
        // other.
        Shell_Active([.. Cop3, .. ShadowSaiste]);
        ClearToVictory();
    }

    /// <summary>
    /// Fills Cop3 from places 3 to 5 and holds the three in story mode. They face left.
    /// </summary>
    public void Cops()
    {
        (Cop3[0], Cop3[1], Cop3[2]) = (npc(Minion.PoliceDidaDaZez_pistol, Pos[3].Position)!, npc(Minion.PoliceBabe_rifle, Pos[4].Position)!, npc(Minion.PoliceOrvik, Pos[5].Position)!);
        Shell_Story(Cop3, path: true);
        Cop3[0].skeletonAnimation.Set(0, "whole_Target_EquipPisto", true);
        Cop3[0].Talk(">皿<");
        foreach (var cop in Cop3) cop.FaceRight = false;
    }

    public void SaisteS()
    {
        // The policemen look left, so 4 metres to the right is behind their backs: a policeman at
        // X 12 gets his shadow at X 16. Reads Cop3, so Cops must have run.
        for (var i = 0; i < ShadowSaiste.Length; i++)
            ShadowSaiste[i] = npcMinion(Minion.ShadowDidaDaZez, Cop3[i].Position + Vector3.UnitX * Behind, BattleManager.teamEnemy)!;
        Shell_Story(ShadowSaiste, path: true);
    }
}
