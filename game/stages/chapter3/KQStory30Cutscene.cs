using Halvemont.MobileGameBrivor.Model;

/// <summary>The end of the third chapter: Zorori's house explodes, and the hero has slept through it.</summary>
public class KQStory30Cutscene : KQStageManager
{
    const float Falling = 2;                                        // seconds for which the house comes down

    /// <summary>What the fight before this scene has brought: the mission is won here.</summary>
    [WorldState] static (IKQMInventory[] Items, ReadonlyMaterials Materials, float Damage, float Seconds)? kept;

    [SceneSet(Needed = true)] public AudioSource? enegy_explosion;

    /// <summary>He comes back as soon as somebody pays for dinner.</summary>
    [SceneSet(Needed = true)] public SceneObject? _sheriff;

    public override Troop[] troopsCalledOnlyOnce => [];

    public static void KeepLoot(KQBattleManager battle)
    {
        if (battle.MyHero is { } hero) battle.DropTheRest(hero.Position);
        battle.PickUpEquipment();
        kept = (battle.loots, battle.Materials, battle.DamageTotal, battle.durationSinceBattleStartedInSeconds);
    }

    void TakeLoot()
    {
        if (kept is not { } loot) return;
        kept = null;
        foreach (var item in loot.Items) BattleManager.itemPickingRegister(item);
        foreach (var (material, number) in loot.Materials) BattleManager.CollectedMaterials[material].Number += number;
        (BattleManager.DamageTotal, BattleManager.SecondsBefore) = (loot.Damage, loot.Seconds);
    }

    /// <summary>He has been left alone: nobody drops in beside him while he sleeps.</summary>
    public override void AfterBattleManagerInitialized()
    {
        foreach (var friend in BattleManager.teamHero.Alives.OfType<KQShell>().Where(other => other != MyHero).ToArray()) friend.Object.SetActive(false);
    }

    public override IEnumerator sectionInitial()
    {
        TakeLoot();
        var hero = MyHero!;
        foreach (var member in BattleManager.teamHero.Alives) member.DisplayTransform.Object.SetActive(false);
        BattleManager.StoryMode();
        hero.Object.SetActive(false);
        hero.Object.SetActive(true);
        hero.Show(true);                                            // who lies there doesn't drop in
        hero.state = hero.stateDead;
        // Nobody helps him up before his time.
        if (hero.stateDead is KQShellHero.KQShellStateLying lying) MivolAlarm.Cancel(lying.delayHelp);
        hero.rootMethod = KQShell.RootMethod.SkeletalRig;
        LieDown(hero);
        yield return new WaitSeconds(4.5f);
        BattleManager.KillAllEnemies();
        hero.DisplayHelp?.SetActive(false);
        yield return new WaitSeconds(.3f);
        enegy_explosion!.Play();
        KQKeftiUtility.Instance.VolumeControl(enegy_explosion.Object, Hub.SoundEffectVolume.Value);
        yield return new WaitSeconds(5.7f);
        BattleManager.FullScreenExplsionFx(Falling);
        Blast(hero);
        LieDown(hero);
        yield return new WaitSeconds(3);
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.ziroruzRPG);
        yield return new WaitSeconds(3);
        hero.state = hero.stateRevive;
        KQAudio.SpawnAudioSource(hero.Position, KQAudio.Group.heroStep_Vodi);
        yield return new WaitSeconds(1.5f);
        KQPool.spawnFx("FX_BirthSmoke_N", _sheriff!.Transform.Position);
        _sheriff.SetActive(true);
        hero.FaceRight = true;                                      // he looks at him
        yield return Dialouge("3_10_6");
        yield return new WaitSeconds(1);
        BattleManager.victory();
    }

    /// <summary>Without falling: he sleeps.</summary>
    static void LieDown(KQShellHero hero)
    {
        hero.animationController.playFaint();
        var asleep = hero.skeletonAnimation.Current(0);
        asleep?.Time = asleep.Length;
    }

    /// <summary>It fells everybody. The player's hero must not die of it: the mission would be lost.</summary>
    void Blast(KQShellHero hero)
    {
        hero.AddBuff(KQMBuff.Ids.HealthLock);
        foreach (var member in BattleManager.teamHero.Alives.ToArray())
            member.Hurt(new KQOffensive { attack = new KQMAttack { damage = 9999999 }, ShowNumber = false }, new KQAttackArgs { Description = "Coin Revive Kill" });
    }
}
