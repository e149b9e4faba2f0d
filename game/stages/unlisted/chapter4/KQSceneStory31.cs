/// <summary>Mission 4-1: the air is so fresh that the hero breathes deeply. Three who waited for that burst out of the ground.</summary>
public class KQSceneStory31 : KQGreenCityStoryManager
{
    const float Aside = 3;                                          // metres from the hero
    const float Strength = 2;                                       // of their armour

    /// <summary>Two elites and their leader.</summary>
    public KQShellMinion[] BossMinion = [];
    [SceneSet(Needed = true)] public Transform? Pos;
    [SceneSet(Needed = true)] public KQSectionData? Trigger;

    /// <summary>
    /// Makes three empty places that stay null until Boss fills them, and gets the kinds of this
    /// mission ready in the pool.
    /// </summary>
    public void Spawn()
    {
        BossMinion = new KQShellMinion[3];
        MivolPoolPoolKit.PreSpawn(Minion.EliteDidaDaZez, Minion.ShadowBadass_melee, Minion.PoliceBabe_rifle, Minion.PoliceOrvik, Minion.PoliceDidaDaZez_pistol);
    }

    public override IEnumerator sectionInitial()
    {
        Spawn();
        yield return StartRoutine(Briefing("4_1"));
        ClearToTriggerToNextSection(Trigger!);
    }

    /// <summary>
    /// The way out is handed over as a callback, for Fight to call.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger!), after: 2);

    /// <summary>
    /// This section spawns nobody itself: the hero talks and the way out is set.
    /// </summary>
    public override IEnumerator section02()
    {
        yield return new WaitSeconds(2);
        MyHero?.Talk("hmmhuh...");
        ClearToTriggerToNextSection(Trigger!);
    }

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        // Without a hero the walk is skipped, but the scene goes on.
        if (MyHero is { } hero) hero.MovingTarget = Pos!.Position;
        yield return new WaitSeconds(2);
        MyHero?.Talk("!?");
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.Bossspawn);
        yield return new WaitSeconds(1);
        // The section waits here, so the hero gets control back only after the ambush has been
        // staged.
        yield return MivolAlarm.Coroutine(Boss());
        BattleManager.ControlMode();
        yield return new WaitSeconds(2);
        MyHero?.Talk("Damn!");
        ClearToVictory();
    }

    public IEnumerator Boss()
    {
        // Read once, so all three stand around the same point even if the hero moves. With the
        // hero at X 10, the elites stand at 13 and 7, and the leader 3 metres along Z.
        var hero = HeroPosition;
        FollowHero();
        BossMinion[0] = npcMinion(Minion.EliteDidaDaZez, hero + Vector3.UnitX * Aside, BattleManager.teamEnemy)!;
        BossMinion[1] = npcMinion(Minion.EliteDidaDaZez, hero - Vector3.UnitX * Aside, BattleManager.teamEnemy)!;
        BossMinion[2] = npcMinion(Minion.ShadowBadass_melee, hero + Vector3.UnitZ * Aside, BattleManager.teamEnemy)!;
        // Needs the whole array filled, as do the loops below.
        Shell_Story(BossMinion, path: true);
        foreach (var unit in BossMinion) KQPool.spawnFx("FX_Explosion_Air_Big_FatZombie", unit.Position);
        BossMinion[2].Talk("Ohhhhhhhh!!!");
        BossMinion[2].skeletonAnimation.Set(0, "whole_Skill_Buff", true);
        // This one stands to the left of the hero and has to turn right to face him.
        BossMinion[1].FaceRight = true;
        yield return new WaitSeconds(3);
        // They hold their poses for 3 seconds before they are set active. Until then the leader
        // repeats his animation, and the armour comes last.
        Shell_Active(BossMinion);
        foreach (var unit in BossMinion) Armour(unit, Strength);
    }
}
