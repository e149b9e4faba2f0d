/// <summary>Mission 3-5: somebody turns off the light, and three policewomen turn it on again.</summary>
public class KQStory25 : KQStageManager2
{
    /// <summary>
    /// Multiplies the offset that npc draws for each policewoman, so a larger value scatters them
    /// more widely around _posBabe.
    /// </summary>
    const float Around = 3;                                         // metres
    /// <summary>
    /// Added to the hero's X, so the giant shadow stands to his right. That is why section01 turns
    /// him to the right once it is lit.
    /// </summary>
    const float GiantFromHero = 4;

    [SceneSet(Needed = true)] public KQSectionData? _section0, _sectionPoliceBabe, _sectionGogogo;

    /// <summary>Where the policewomen come.</summary>
    [SceneSet(Needed = true)] public Transform? _posBabe;

    /// <summary>It falls on the houses before anybody stands up.</summary>
    [SceneSet(Needed = true)] public LooseShadow? Giant;

    public override Theme TroopTheme => Theme.RedRoof;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0025;
        // The policewomen are brought by section02 and the gatling shadow by section01. They are
        // placed by the script itself, so the wave queues below don't account for them.
        foreach (var kind in (Minion[])[Minion.PoliceBabe_rifle, Minion.PoliceBabe_katana, Minion.PoliceBabe_chainsaw, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee])
            StageSpawn(kind);
        _section0!.Enter();
        yield return new WaitSeconds(5);
        BattleManager.UIShowGogogoRight();
        SendAhead();
        HoldBefore(_section0.ExitTrigger!);
        yield return new WaitSeconds(4);
        ClearToNextSection();
    }

    // ---- In the dark

    public override IEnumerator section01()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(2);
        StreetView.Main?.Darken(this);
        yield return new WaitSeconds(1);
        // Only X follows the hero, who may have stopped anywhere; height and depth stay as the
        // scene has them. With the hero at X 12 the shadow goes to 16.
        Giant!.Transform.Position = Giant.Transform.Position with { X = HeroPosition.X + GiantFromHero };
        Giant.Object.SetActive(true);
        Giant.Figure!.Set(1, "upper_ShootLoop_EquipHMG", true);
        MyHero?.FaceRight = true;                                   // he looks at it
        yield return Dialouge("3_5_1");
        // The shadow was only a picture for the first talk. It goes before the real troop of one
        // gatling and five others comes in its place.
        Giant.Object.SetActive(false);
        // The spawner is spawningMninons instead of the plain SpawnMinion, so that each unit
        // stands in story mode through the second talk. Nothing else has to be done with the
        // troop, hence the empty action.
        yield return SpawnTrooop(new(new Pair(Minion.ShadowBadass_gatling, 1), new Pair(Minion.ShadowDidaDaZez, 5)), static () => { }, spawningMninons, PositionsPattern(Pattern.Center));
        yield return Dialouge("3_5_2");
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(_section0!);
    }

    /// <summary>It waits for the end of the talk.</summary>
    public KQShell? spawningMninons(Minion minion, Vector3 position)
    {
        // The cast gives null if nothing was spawned or if it is no KQShell. Story mode is then
        // skipped, and the caller gets the null.
        var unit = SpawnMinion(minion, position) as KQShell;
        unit?.StoryMode();
        return unit;
    }

    // ---- With the policewomen

    public override IEnumerator section02()
    {
        _sectionPoliceBabe!.Enter();
        // Takes back the Darken of section01 and has to name the same owner, this stage. Without a
        // main street view both calls are skipped.
        StreetView.Main?.Lighten(this);
        npc(Minion.PoliceBabe_rifle);
        npc(Minion.PoliceBabe_katana);
        npc(Minion.PoliceBabe_chainsaw);
        BattleManager.StoryMode();
        // The camera watches the place and not one of the women, because the three are scattered
        // around it.
        BattleManager.watchAndFollow(_posBabe!);
        yield return new WaitSeconds(3);
        BattleManager.ControlMode();
        HoldBefore(_sectionPoliceBabe.ExitTrigger!);
        ClearToNextSection();
    }

    public KQShellMinion? npc(Minion minion)
    {
        var place = _posBabe!.Position;
        // The offset also has a height, which would lift her off the street or sink her into it,
        // so Y is put back. From (20, 0, 1), an offset of (.5, -.4, .2) times 3 leads to (21.5,
        // -1.2, 1.6), and she stands at (21.5, 0, 1.6).
        return npc(minion, (place + Chance.Game.InSphere() * Around) with { Y = place.Y });
    }

    public override IEnumerator section03()
    {
        SendAhead();
        yield return new WaitSeconds(1);
        yield return BattleManager.UIEnemyIncoming();
        ClearToTriggerToNextSection(_sectionPoliceBabe!);
    }

    public override IEnumerator section04() => Fight(() =>
    {
        // Started without waiting: the block is a plain action and can't yield, and gogogo has no
        // pause in it anyway.
        StartRoutine(gogogo(_sectionGogogo!));
        ClearToTriggerToNextSection(_sectionGogogo!);
    });

    /// <summary>
    /// The yield break makes this an iterator, which StartRoutine needs. Enter therefore runs when
    /// the routine is first advanced, not at the call itself.
    /// </summary>
    public IEnumerator gogogo(KQSectionData data)
    {
        data.Enter();
        yield break;
    }

    public override IEnumerator section05() => Fight(() =>
    {
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToVictory();
    });

    /// <summary>
    /// Unlike in missions 3-3 and 3-4, both kinds of ShadowBadass are allowed here; sectionInitial
    /// has them spawned beforehand.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(6, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana]));
}
