/// <summary>A routine in Sunset City: four fights with a walk after each, and a fifth for victory. The areas differ in how they begin.</summary>
public class SunsetCityAutoStage : KQStageManager2
{
    /// <summary>Seconds: from the start banner to the first queue, and from a new place to the next.</summary>
    protected const float UntilFight = 2, UntilNextFight = 1;

    /// <summary>
    /// One clear is called by Begin and one by each of the sections 01 to 04. Whoever adds or drops
    /// a section must keep this in step.
    /// </summary>
    public override int ClearCount => 5;

    /// <summary>
    /// Areas that only add figures call this after placing them. Those with a scene of their own
    /// replace it, and must then give control back and run Begin themselves.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        BattleManager.ControlMode();
        yield return StartRoutine(Begin());
    }

    /// <summary>The player has control: the first queue comes.</summary>
    protected IEnumerator Begin()
    {
        BattleManager.UIStart();
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(UntilFight);
        ClearToTriggerToNextSection();
    }

    /// <summary>
    /// The clear to call is the only thing that differs between the fights: it decides whether a
    /// walk, the next section or the victory follows.
    /// </summary>
    protected IEnumerator Next(Action clear)
    {
        // Steps is an iterator, so calling it runs none of its lines yet. Fight gets it and
        // decides when they run.
        return Fight(Steps());

        IEnumerator Steps()
        {
            // The camera is held at the new place before the wait, so the hero can't leave it
            // before the enemies are called.
            BattleManager.PrisonCameraAtHeroPosition();
            yield return new WaitSeconds(UntilNextFight);
            clear();
        }
    }

    public override IEnumerator section01() => Next(ClearToTriggerToNextSection);
    public override IEnumerator section02() => Next(ClearToTriggerToNextSection);
    public override IEnumerator section03() => Next(ClearToTriggerToNextSection);
    /// <summary>
    /// The last fight, so it leads to victory instead of a trigger.
    /// </summary>
    public override IEnumerator section04() => Next(ClearToVictory);

    /// <summary>An ally whom the walls of the camera don't hold.</summary>
    protected KQShellMinion Ally(Minion kind, Vector3 place)
    {
        // The callers use the result without a check, so npc must return a minion here.
        var ally = npc(kind, place)!;
        ally.BeCameraPrisoned = false;
        return ally;
    }
}

/// <summary>For missions without a script of their own: the same with the enemies of the mission.</summary>
public sealed class KQStageAuto : SunsetCityAutoStage
{
    /// <summary>
    /// Reads the theme of the mission once and uses it unless it is None, in which case the
    /// inherited theme stays.
    /// </summary>
    public override Theme TroopTheme => Hub.StageData.Theme is var theme and not Theme.None ? theme : base.TroopTheme;
}

/// <summary>The boss is there from the start, and nobody walks on before he is beaten.</summary>
public class SunsetCityAutoStage_01 : SunsetCityAutoStage
{
    /// <summary>Two policemen, then the boss.</summary>
    [SceneSet(Minimum = 3)] public Transform[] pos = [];

    KQShellMinion[] cop = [];

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.boss_Ziroruz);
        StageSpawn(Minion.PoliceDidaDaZez_pistol);
        // Placed before the inherited opening starts, so the boss and both policemen stand there
        // during its five seconds of story.
        spawn();
        yield return StartRoutine(base.sectionInitial());
    }

    public void spawn()
    {
        // The boss gets the third place and the enemy team. The first two places are for the
        // allies.
        npc(Minion.boss_Ziroruz, pos[2].Position, BattleManager.teamEnemy);
        cop = [Ally(Minion.PoliceDidaDaZez_pistol, pos[0].Position), Ally(Minion.PoliceDidaDaZez_pistol, pos[1].Position)];
    }

    /// <summary>
    /// These three go on at once instead of waiting for a trigger, so there is no walk between
    /// them. Begin and section04 stay as inherited.
    /// </summary>
    public override IEnumerator section01() => Next(ClearToNextSection);
    public override IEnumerator section02() => Next(ClearToNextSection);
    public override IEnumerator section03() => Next(ClearToNextSection);
}

/// <summary>Two brutes fight until they are friends.</summary>
public class SunsetCityAutoStage_02 : SunsetCityAutoStage
{
    const float Aside = 2;                                          // metres from the middle of their fight

    [SceneSet(Needed = true)] public Transform? Pos;

    /// <summary>Keeps everybody else out of it.</summary>
    [SceneSet(Needed = true)] public SceneObject? wall;

    /// <summary>
    /// 0 is the policeman, 1 the zombie as an enemy, and 2 the zombie who takes his place as a
    /// friend. All are filled by gachigo.
    /// </summary>
    readonly KQShellMinion[] gachimuchi = new KQShellMinion[3];

    public override IEnumerator sectionInitial()
    {
        // The same object is given to both friends below.
        var armour = new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = 500, value = .1f, prfabFxAttachFileName = "FX_PlusArmor_Loop" };
        StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.ZombieBadass_melee);
        BattleManager.StoryMode();
        yield return new WaitSeconds(3);
        // Must be waited for: the loop below needs entries 0 and 2, and the last one is filled
        // only at the very end of gachigo.
        yield return StartRoutine(gachigo());
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        // Opens the place again that gachigo closed, now that the hero may move.
        wall!.SetActive(false);
        // Leaves out entry 1, the enemy zombie, who is inactive by now.
        foreach (var friend in (KQShellMinion[])[gachimuchi[0], gachimuchi[2]])
        {
            friend.Owner = MyHero;
            friend.AddBuff(armour);
        }
        yield return StartRoutine(Begin());
    }

    public IEnumerator gachigo()
    {
        // With the middle at X 20 they stand at 18 and 22, and they return to the same two points
        // after the fight.
        var (left, right) = (Pos!.Position - Vector3.UnitX * Aside, Pos.Position + Vector3.UnitX * Aside);
        gachimuchi[0] = npc(Minion.PoliceBadass_melee, left)!;
        // In the enemy team, so that he and the policeman have somebody to fight.
        gachimuchi[1] = npcMinion(Minion.ZombieBadass_melee, right, BattleManager.teamEnemy)!;
        wall!.SetActive(true);
        MyHero?.Talk("!?");
        yield return new WaitSeconds(3);
        // Two and not the length of the array: the third entry is still null.
        for (var i = 0; i < 2; i++)
        {
            gachimuchi[i].BattleMode();
            gachimuchi[i].BeCameraPrisoned = false;
            gachimuchi[i].Talk("啊啊啊!!");
        }
        BattleManager.watchAndFollow(Pos);
        yield return new WaitSeconds(7);
        // Friends hit nobody, and each is heard from his own side.
        for (var i = 0; i < 2; i++)
        {
            gachimuchi[i].StoryMode();
            gachimuchi[i].MovingTarget = i == 0 ? left : right;
            gachimuchi[i].Talk("我們是朋友了!");
        }
        yield return new WaitSeconds(2);
        // Takes the camera back to the hero, after it was set on the middle of the fight.
        FollowHero();
        // He doesn't change sides: the enemy is switched off, and an ally of the same kind appears
        // where he was sent.
        gachimuchi[1].Object.SetActive(false);
        gachimuchi[2] = Ally(Minion.ZombieBadass_melee, right);
    }
}

/// <summary>Four policemen hold their places.</summary>
public class SunsetCityAutoStage_04 : SunsetCityAutoStage
{
    [SceneSet(Minimum = 4)] public Transform[] pos = [];

    KQShellMinion[] gachimuchi = [];

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.PoliceBadass_gatling);
        // Comes before the inherited opening, so the four already hold their places when the story
        // mode begins.
        gachigo();
        yield return StartRoutine(base.sectionInitial());
    }

    /// <summary>
    /// The order matches pos: two melee policemen at the first two places, two with the gatling at
    /// the others. Fewer than four places would fail here.
    /// </summary>
    public void gachigo() => gachimuchi =
    [
        Ally(Minion.PoliceBadass_melee, pos[0].Position), Ally(Minion.PoliceBadass_melee, pos[1].Position),
        Ally(Minion.PoliceBadass_gatling, pos[2].Position), Ally(Minion.PoliceBadass_gatling, pos[3].Position),
    ];
}

/// <summary>Two officers come from behind and follow the hero.</summary>
public class SunsetCityAutoStage_09 : SunsetCityAutoStage
{
    const float Behind = 10;                                        // metres

    /// <summary>
    /// Empty until koko fills it, one second into the opening.
    /// </summary>
    readonly KQShellMinion[] beastCop = new KQShellMinion[2];

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.PoliceDidaDaZez_baton);
        BattleManager.StoryMode();
        // Runs beside the opening and isn't waited for. It places both officers after one second,
        // so they exist when the first speaks after four. A longer wait in koko must stay below
        // that.
        StartRoutine(koko());
        yield return new WaitSeconds(4);
        beastCop[0].Talk("這↑裡↓!!");
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        // They follow the hero only from the moment the player has control. Until then they walk
        // to the points given in koko.
        foreach (var cop in beastCop) cop.Owner = MyHero;
        yield return StartRoutine(Begin());
    }

    public IEnumerator koko()
    {
        yield return new WaitSeconds(1);
        // Read once, so that start and goal refer to the same point even if the hero moves. With
        // him at X 30 both start at 20 and walk to 28 and 26, each keeping his own depth.
        var hero = HeroPosition;
        beastCop[0] = npc(Minion.PoliceBadass_melee, hero + new Vector3(-Behind, 0, 2))!;
        beastCop[1] = npc(Minion.PoliceDidaDaZez_baton, KQShell.Standing(hero + new Vector3(-Behind, 0, 5)))!;
        // Set before they get their goals, so that they walk up as part of the scene.
        foreach (var cop in beastCop) cop.StoryMode();
        beastCop[0].MovingTarget = hero + new Vector3(-2, 0, 2);
        beastCop[1].MovingTarget = hero + new Vector3(-4, 0, 5);
        // If the second officer dies, at any time in the stage, the first cries out for him,
        // provided he is still alive himself.
        beastCop[1].Died += (_, _) =>
        {
            if (Lives(beastCop[0])) beastCop[0].Talk("學弟!!不!!");
        };
    }
}
/// <summary>
/// These six begin and run just as the base class does.
/// </summary>
public class SunsetCityAutoStage_03 : SunsetCityAutoStage;
public class SunsetCityAutoStage_05 : SunsetCityAutoStage;
public class SunsetCityAutoStage_06 : SunsetCityAutoStage;
public class SunsetCityAutoStage_07 : SunsetCityAutoStage;
public class SunsetCityAutoStage_08 : SunsetCityAutoStage;
public class SunsetCityAutoStage_10 : SunsetCityAutoStage;
