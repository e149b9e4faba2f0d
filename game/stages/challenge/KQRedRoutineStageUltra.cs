/// <summary>Seven queues in a row, the last with a boss and his court. The tiers differ in who comes.</summary>
public class KQRedRoutineStageUltra : KQStageManager2
{
    const byte Waves = 20;

    /// <summary>Kinds that the tiers choose from. The others are never barred.</summary>
    const Minion First = Minion.boss_Zorori, Last = Minion.slave_pet_chicken_Huge;

    /// <summary>Who must not come in a troop.</summary>
    public virtual KQCollection<Minion> BlackList() => AllBut(Minion.EliteBabe_chainsaw, Minion.ShadowAssasin, Minion.ShadowBabe_Katana,
        Minion.ZombieSkullAttack, Minion.ZombieSkullDefence, Minion.ZombieSkullRefection, Minion.ZombieSkullSpeed, Minion.ZombieDidaDaZez);

    /// <summary>
    /// The last troop of the last queue. Derived stages replace it together with BlackList, and
    /// GetTroopQueues picks up both.
    /// </summary>
    public virtual TroopWrapper BossTroop() =>
        new(new Troop(new Pair(Minion.boss_Zorori, 1), new Pair(Minion.ShadowBadass_gatling, 4), new Pair(Minion.ShadowBadass_melee, 5)));

    /// <summary>
    /// Turns a list of welcome kinds into the barred ones by walking the enum from First to Last,
    /// both included. It rests on the order of the enum: a kind inserted between the two is barred
    /// until a stage welcomes it, and one outside them is not touched.
    /// </summary>
    protected static KQCollection<Minion> AllBut(params Minion[] welcome)
    {
        var barred = new KQCollection<Minion>();
        for (var kind = First; kind <= Last; kind++)
            if (!welcome.Contains(kind)) barred.Add(kind);
        return barred;
    }

    public override TroopDataQueues GetTroopQueues()
    {
        // Asked for once and shared by the rule-made queues and the handmade ones, so the same
        // kinds are barred in all of them. BossTroop names its kinds outright and does not pass
        // through it.
        var barred = BlackList();
        return new([
            .. new AutoTroop { BaseWavesInOneClear = Waves, BlackList = barred }.GetTroopQeues(),
            Queue(TroopGroup.Standard4, TroopGroup.Standard4, TroopGroup.StandardChallenge, TroopGroup.StandardChallenge, TroopGroup.StandardUltra),
            Queue(TroopGroup.StandardChallenge, TroopGroup.StandardChallenge, TroopGroup.StandardUltra, TroopGroup.StandardUltra),
            new(new TroopWrapper(barred, TroopGroup.StandardUltra), BossTroop()),
        ]);

        // Makes one queue with a troop for each group, in the order given; a group named twice
        // comes twice.
        TroopClearedQueue Queue(params TroopGroup[] groups) => new(groups.Select(group => new TroopWrapper(barred, group)));
    }

    /// <summary>
    /// The opening is a fight too: with the six sections after it there are seven, one for each
    /// queue. Adding or removing a section means changing GetTroopQueues as well.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(5);
        yield return BattleManager.UIStart();
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        ClearToTriggerToNextSection();
    }

    public override IEnumerator section01() => Fight(ClearToTriggerToNextSection);
    public override IEnumerator section02() => Fight(ClearToTriggerToNextSection);
    /// <summary>
    /// From here on the next section starts as soon as the field is clear, without a trigger to
    /// walk to.
    /// </summary>
    public override IEnumerator section03() => Fight(ClearToNextSection);
    public override IEnumerator section04() => Fight(ClearToNextSection);

    public override IEnumerator section05()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        yield return BattleManager.UIEnemyIncoming();
        ClearToNextSection();
    }

    public override IEnumerator section06()
    {
        // Waits until the boss has been announced before the last queue is set going.
        yield return BattleManager.uiBossIncoming();
        ClearToVictory();
    }
}

/// <summary>With Mr Divuv, who sits down at the right end of the picture. His court falls with him.</summary>
public class KQRedRoutineStageUltraDivuv : KQRedRoutineStageUltra
{
    const float BeyondWall = 5, AboveGround = 1.1f;                 // metres

    public override KQCollection<Minion> BlackList() => AllBut(Minion.boss_Ziroruz, Minion.EliteChobby_melee, Minion.EliteChobby_ranged, Minion.ZombieBadass_melee,
        Minion.ZombieSkullAttack, Minion.ZombieSkullDefence, Minion.ZombieSkullRefection, Minion.ZombieSkullSpeed, Minion.ZombieDidaDaZez);

    /// <summary>
    /// Fourteen companions come with him, and the pattern lets the troop enter from the right,
    /// where onMinionSpawned seats him.
    /// </summary>
    public override TroopWrapper BossTroop() => new(new Troop(new Pair(Minion.boss_MrDivuv, 1), new Pair(Minion.EliteChobby_melee, 4),
        new Pair(Minion.EliteChobby_ranged, 4), new Pair(Minion.ZombieSkullRefection, 6)), Pattern.Right);

    /// <summary>
    /// Called for spawned units of all kinds; whoever is not Mr Divuv keeps the place that he was
    /// given.
    /// </summary>
    public override void onMinionSpawned(IKQTeamMember shell, int index)
    {
        base.onMinionSpawned(shell, index);
        if (shell is not BossDivuv boss) return;
        boss.Died += (_, _) => BattleManager.KillAllEnemies();
        var place = HeroPosition;
        // Without camera walls, or with a right wall at infinity, the hero's own X serves. With
        // the wall at 40 he is set at 45, then dropped to the nearest ground and raised by 1.1.
        if (BattleManager.cameraPrisoner is { } walls && float.IsFinite(walls.right)) place.X = walls.right + BeyondWall;
        boss.Position = Ground.Nearest(place) + Vector3.UnitY * AboveGround;
    }
}

/// <summary>With Ziroruz and his strong men.</summary>
public class KQRedRoutineStageUltraZiroruz : KQRedRoutineStageUltra
{
    /// <summary>
    /// Besides the skulls and the plain dead, this welcomes the kinds that BossTroop brings at the
    /// end.
    /// </summary>
    public override KQCollection<Minion> BlackList() => AllBut(Minion.boss_Ziroruz, Minion.EliteBadass_gatling, Minion.EliteBadass_melee, Minion.ZombieBadass_melee,
        Minion.ZombieSkullAttack, Minion.ZombieSkullDefence, Minion.ZombieSkullRefection, Minion.ZombieSkullSpeed, Minion.ZombieDidaDaZez);

    public override TroopWrapper BossTroop() =>
        new(new Troop(new Pair(Minion.boss_Ziroruz, 1), new Pair(Minion.EliteBadass_melee, 5), new Pair(Minion.EliteBadass_gatling, 5)));
}
