/// <summary>The elite of the night city, and Mr Divuv, who has been sitting there all the time. With him the fight ends.</summary>
public class KQNightRoutineStageChallenge : KQRoutineChallengeManager
{
    const string BossName = "粉紅毛先生";
    /// <summary>
    /// Also the minimum size of E_Skull, so the loop in section04 can index it without a further
    /// check.
    /// </summary>
    const int Skulls = 4;
    const float BetweenSkulls = 2, UntilSweep = 1, UntilVictory = 1; // seconds

    /// <summary>Scenery of the last fight.</summary>
    [SceneSet(Needed = true)] public SceneObject? Guards;
    [SceneSet(Minimum = 5)] public Transform[] E_Saiste = [];
    [SceneSet(Minimum = 4)] public Transform[] E_Katana = [];
    [SceneSet(Minimum = 3)] public Transform[] E_Chobby = [];
    [SceneSet(Minimum = 3)] public Transform[] E_Badass = [];
    [SceneSet(Minimum = Skulls)] public Transform[] E_Skull = [];
    [SceneSet] public SceneObject? polices;

    /// <summary>Hidden until his section.</summary>
    [SceneSet(Needed = true)] public BossDivuvPrefabLinker? Divuv;

    /// <summary>
    /// Set in section04 and null before it; Pinkydead and the skull loop run only after that.
    /// </summary>
    BossDivuv _Divuv = null!;

    public override IEnumerator sectionInitial() =>
        Opening(Minion.EliteDidaDaZez, Minion.EliteBabe_chainsaw, Minion.EliteChobby_ranged, Minion.EliteBadass_gatling);

    public override IEnumerator section01()
    {
        // The count of 5 must not exceed the minimum that E_Saiste declares, because Show indexes
        // the places directly. The same holds for the other sections.
        yield return StartRoutine(Show(1, Minion.EliteDidaDaZez, E_Saiste, 5, 3));
        GiveControl();
        FightOn(1);
    }

    public override IEnumerator section02()
    {
        yield return StartRoutine(Show(2, Minion.EliteBabe_chainsaw, E_Katana, 4, 2.3f));
        GiveControl();
        FightOn(2);
    }

    public override IEnumerator section03()
    {
        yield return StartRoutine(Show(3, Minion.EliteChobby_ranged, E_Chobby, 3, 2.5f));
        GiveControl();
        FightOn(3);
    }

    public override IEnumerator section04()
    {
        // He sits hidden in the scene until now, and is shown before the fighter is built around
        // his linker.
        Divuv!.Object.SetActive(true);
        _Divuv = new BossDivuv(Divuv, BattleManager.teamEnemy);
        // The battle advances him: his buffs must end.
        BattleManager.AddingUpdater(_Divuv);
        _Divuv.SepllCarded += (_, _) => BattleManager.uiBossIncoming();
        // Victory hangs on his death and not on the cleared queue, which is why this section ends
        // with ClearToNextSection.
        _Divuv.Died += (_, _) =>
        {
            BattleManager.LastBlow([_Divuv]);
            StartRoutine(Pinkydead());
        };
        yield return StartRoutine(Show(4, Minion.EliteBadass_gatling, E_Badass, 3, 2.5f, announced: false));
        Guards!.SetActive(true);
        BossHpBar(_Divuv, BossName);
        GiveControl();
        ClearToNextSection();

        var skulls = new List<KQShellMinion>();
        // One skull every two seconds, so up to eight seconds in all; his death ends the row
        // early.
        for (var i = 0; i < Skulls && !_Divuv.Dead; i++)
        {
            if (npcMinion(Minion.ZombieSkullRefection, E_Skull[i].Position, BattleManager.teamEnemy) is { } skull)
            {
                skull.FaceRight = false;
                skulls.Add(skull);
            }
            yield return new WaitSeconds(BetweenSkulls);
        }
        // Skulls get their owner only after the whole row has come, and those that fell meanwhile
        // are passed over.
        foreach (var skull in skulls)
            if (Lives(skull)) skull.Owner = _Divuv;
    }

    /// <summary>
    /// Runs beside section04. The remaining enemies fall one second after his death, and victory
    /// follows a second later.
    /// </summary>
    IEnumerator Pinkydead()
    {
        yield return new WaitSeconds(UntilSweep);
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(UntilVictory);
        BattleManager.victory();
    }

    /// <summary>
    /// These four troops form the last queue, behind those that Queues makes by rule.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => Queues(Theme.EliteZombies,
        new(TroopGroup.Standard3), new(TroopGroup.Standard4), new(TroopGroup.StandardChallenge), new(TroopGroup.StandardChallenge));
}
