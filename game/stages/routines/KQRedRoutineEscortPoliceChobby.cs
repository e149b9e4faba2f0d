/// <summary>A policeman in no hurry must reach his post. Halfway somebody shells the street.</summary>
public class KQRedRoutineEscortPoliceChobby : KQRedRoutineStage
{
    const float Slower = .6f;                                       // the share of his speed that he saves
    const float Ahead = 2;                                          // metres from the hero

    [SceneSet(Needed = true)] public KQShellMinionChobbyRangedTurret? turret;

    /// <summary>His post.</summary>
    [SceneSet(Needed = true)] public Transform? pos1;

    /// <summary>
    /// Set in sectionInitial and used by the later sections. He can die on the way, so those ask
    /// Lives first.
    /// </summary>
    protected KQShellMinion? chobby;

    public override Theme TroopTheme => Theme.RedRoof;
    public override byte BaseWavesInOneClear => (byte)(base.BaseWavesInOneClear * 2);

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.ShadowBadass_melee);
        StageSpawn(Minion.ShadowDidaDaZez);
        yield return new WaitSeconds(5);
        // A minion must come back here: the lines below and Dawdle use it without a check.
        chobby = npc(Minion.PoliceBadass_melee, HeroPosition + Vector3.UnitX * Ahead)!;
        Dawdle();
        // Every hurt puts the slowness on afresh, so its value is the same after a blow as before
        // it.
        chobby.Hurted += (_, _) => Dawdle();
        chobby.ChaseState.MoveToWhenNoEnemiese = pos1;
        // Zones along the street notice him.
        var display = chobby.display.Object;
        // He gets only what he lacks. The body has no gravity, so it doesn't pull the display
        // down, and the collider is a trigger, so it notices contact without pushing.
        if (display.Get<Body>() == null) display.Add<Body>(b => b.Gravity = false);
        if (display.Get<Collider>() == null) display.Add<Collider>(c => c.Trigger = true);
        BattleManager.EscortMode(chobby, "");
        SendAhead();
        yield return new WaitSeconds(4);
        ClearToNextSectionWithoutChangeCameralWall();
    }

    /// <summary>Nothing makes him slower than he is already.</summary>
    void Dawdle()
    {
        // The old buff goes before the new one comes. Without this each blow would add another,
        // and the slowness could pile up beyond the .6 of Slower.
        chobby!.RemoveAllBuffWithId(chobby, KQMBuff.Ids.bother);
        chobby.AddBuff(chobby, new KQMBuff(KQMBuff.Ids.bother) { value = Slower });
    }

    public override IEnumerator section01() => Fight(ClearToNextSectionWithoutChangeCameralWall, after: 3);

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        // Ends the escort of sectionInitial for the length of the scene. It begins again below if
        // he still lives.
        BattleManager.CancelEscortOrDefenceMode();
        BattleManager.questGroup?.SetActive(false);                 // shown again with him, if he outlives the shells
        if (Lives(chobby)) chobby.Talk("!");
        MyHero?.Talk("!");
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.midExplode);
        BattleManager.FreePrisonerCamera();
        yield return new WaitSeconds(2);
        if (Lives(chobby) && MyHero is { } runner) runner.MovingTarget = chobby.Position;
        // Comes before the turret is initialized into teamEnemy, so that the turret isn't among
        // the enemies when they are killed.
        BattleManager.KillAllEnemies();
        turret!.Object.SetActive(true);
        BattleManager.watchAndFollow(turret.display);
        turret.initialize(BattleManager.teamEnemy, appear: true);
        yield return new WaitSeconds(2);
        // The hero was sent towards him above. Whether or not he got there in time, he now stands
        // two metres to the right of the policeman.
        if (Lives(chobby) && MyHero is { } hero) hero.Position = KQShell.Standing(chobby.Position + Vector3.UnitX * Ahead);
        turret.Talk("RAHHHHHH");
        KQPool.spawnFx("FxTriangleMark", turret.Position - Vector3.UnitY * KQShell.Hip);
        // Subscribed before the turret may attack, so that the camera doesn't miss the first ball.
        turret.ProjectileLaunched += onCast;
        turret.AttackAllowed = true;
        yield return new WaitSeconds(3);
        // Must be undone before the player has control again, or each later ball would pull the
        // camera away from the hero.
        turret.ProjectileLaunched -= onCast;
        BattleManager.ControlMode();
        yield return new WaitSeconds(1);
        if (Lives(chobby))
        {
            BattleManager.EscortMode(chobby, "");
            // His state is set to idle and his goal is now the turret instead of pos1, so he walks
            // towards the gun when he has no enemies.
            chobby.state = chobby.StateIdle;
            chobby.ChaseState.MoveToWhenNoEnemiese = turret.Transform;
        }
        yield return new WaitSeconds(5);
        BattleManager.UIEnemyIncoming();
        ClearToNextSectionWithoutChangeCameralWall();
    }

    /// <summary>The camera flies along with the ball.</summary>
    void onCast(object? sender, KQShellMinionChobbyRanged.SplitArgs e) => BattleManager.watchAndFollow(e.Rigidbody.Transform);

    public override IEnumerator section03()
    {
        BattleManager.uiBossIncoming();
        ClearToVictory();
        // Nothing here waits, but an iterator needs a yield.
        yield break;
    }
}
