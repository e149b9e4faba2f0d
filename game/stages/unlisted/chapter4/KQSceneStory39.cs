/// <summary>Mission 4-9: it gets dark in the middle of the day. That is the swordsman; his assassin announces herself.</summary>
public class KQSceneStory39 : GreenCityPatrol
{
    const float Breath = 1.5f, UntilBackstab = 18;                  // seconds

    /// <summary>Metres by which the five vanish behind the hero, and to his back when he looks to the right or to the left.</summary>
    const float FiveLeap = 20, BackOfRight = 3, BackOfLeft = 2;

    /// <summary>
    /// ZombiesTroop takes the first five, and the camera looks at the first of them.
    /// </summary>
    [SceneSet(Minimum = 5)] public Transform[] ZombiesPos = [];
    [SceneSet(Needed = true)] public KQShell? BossZorori;
    [SceneSet(Needed = true)] public Transform? ZororiPos;
    public KQShellMinion[] Zombies = [];
    public KQShellMinion? BabeAssassin;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0039;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceBabe_rifle, Minion.PoliceBadass_melee, Minion.PoliceBadass_gatling, Minion.EliteDidaDaZez, Minion.boss_Zorori, Minion.ShadowBabe_Katana);
        yield return StartRoutine(WalkIn(Police3_Strong));
        yield return Dialouge("4_9");
        yield return new WaitSeconds(.5f);
        ZombiesTroop();
        yield return new WaitSeconds(.4f);
        foreach (var zombie in Zombies)
        {
            // They hold their places and their pose while the camera is on them; the loop further
            // down arms them and sends them off.
            zombie.pathfinding = false;
            zombie.FaceRight = false;
            Pose(zombie, "whole_Skill_Summon_Loop");
        }
        BattleManager.watchAndFollow(ZombiesPos[0]);
        yield return new WaitSeconds(2.8f);

        BattleManager.ControlMode();
        // The second of the three policemen speaks, if he is still there.
        if (Lives(Cop3[1])) Cop3[1].Talk("Shit....");
        SetOut();
        foreach (var zombie in Living(Zombies))
        {
            Armour(zombie);
            Follow(zombie);
            // From x 30 to x 10, for example: the five who stood in front now come from behind.
            // Standing gives the final position.
            zombie.Position = KQShell.Standing(zombie.Position - Vector3.UnitX * FiveLeap);
        }
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public void ZombiesTroop() => Zombies = [.. ZombiesPos.Take(5).Select(place => Extra(Minion.EliteDidaDaZez, place, BattleManager.teamEnemy))];

    public override IEnumerator section01() => NextArea(1, Breath);
    public override IEnumerator section02() => NextArea(2, Breath);
    public override IEnumerator section03() => NextArea(3, Breath);

    public override IEnumerator section04()
    {
        yield return new WaitSeconds(Breath);
        BattleManager.FreePrisonerCamera();
        BattleManager.StoryMode();
        FollowHero();
        StreetView.Main?.Darken(this);
        yield return new WaitSeconds(1);
        yield return Dialouge("4_9_1");
        // The section waits here until the entrance is over. Then the camera is bound to the hero
        // again and his end is listened for.
        yield return MivolAlarm.Coroutine(Entrance(BossZorori!, ZororiPos!));
        BattleManager.PrisonCameraAtHeroPosition();
        BossZorori!.Died += died;
        // The assassin comes 18 seconds after the entrance, in the middle of the fight. Nothing
        // waits for her: the way to section05 leads through died.
        yield return new WaitSeconds(UntilBackstab);
        if (MyHero is not { } hero) yield break;
        // Facing right at x 10, he gets her at x 7; facing left, at x 12. The position is worked
        // out after the wait, so it fits where he stands and looks now.
        var HeroBackstab = hero.Position + Vector3.UnitX * (hero.FaceRight ? -BackOfRight : BackOfLeft);
        BabeAssassin = npcMinion(Minion.ShadowBabe_Katana, HeroBackstab, BattleManager.teamEnemy);
        if (BabeAssassin is not { } assassin) yield break;
        assassin.state = assassin.StateIdle;
        assassin.Owner = hero;
        Armour(assassin);
        assassin.Talk("Backstab!!");
    }

    /// <summary>The swordsman's end is.</summary>
    public override bool Decided => false;

    /// <summary>
    /// Since Decided is false, this handler is what takes the mission to its closing section.
    /// </summary>
    public void died(object? sender, KQAttackArgs report)
    {
        BattleManager.LastBlow([BossZorori!]);
        goToSection(5);
    }

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(3);
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.StoryMode();
        // Counterpart of Darken in section04, with the same scene passed as argument.
        StreetView.Main?.Lighten(this);
        yield return new WaitSeconds(1);
        yield return Dialouge("4_9_2");
        BattleManager.victory();
    }
}
