/// <summary>Mission 4-5: Doctor Vadiz turns six policemen into her own, and wants a photograph of everybody else.</summary>
public class KQSceneStory35 : GreenCityPatrol
{
    const string Burst = "FX_Explosion_Air_Big_FatZombie";
    /// <summary>
    /// ZombieChange runs over this number and indexes both Zombie and ZombiePos with it, so the two
    /// must hold at least six entries. ZombiePos asks for that minimum, and ZombiesCop takes
    /// exactly as many.
    /// </summary>
    const int Victims = 6;

    /// <summary>Metres: how far behind the hero the changed ones come back, and where one stops before the doctor.</summary>
    const float FarBehind = 55, Nearer = 2, BeforeHer = 2.5f;

    [SceneSet(Needed = true)] public Skeleton? BossVadiz;
    [SceneSet(Needed = true)] public Transform? VadizPos, Hero;
    [SceneSet(Minimum = Victims)] public Transform[] ZombiePos = [];

    /// <summary>Three for the policemen, the last one for the hero.</summary>
    [SceneSet(Minimum = 4)] public Transform[] DeadPos = [];
    [SceneSet(Needed = true)] public SceneObject? WhiteBomb;

    /// <summary>First the policemen who stand there, then what has become of them.</summary>
    public KQShellMinion[] Zombie = [];

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0035;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceDidaDaZez_baton, Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceBadass_gatling);
        BattleManager.FreePrisonerCamera();
        Cops();
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        BattleManager.watchAndFollow(Hero!);
        yield return Dialouge("4_5");
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[0]);
    }

    public void Cops()
    {
        Cop3 = OnGuard();
        foreach (var cop in Cop3)
        {
            // The guards are set up on the hero's team without an entrance, and then get him as
            // Owner. Owner comes after initialize, so that setting up can't undo it.
            cop.initialize(BattleManager.teamHero, appear: false);
            cop.Owner = MyHero;
        }
    }

    // ---- Six volunteers

    public override IEnumerator section01()
    {
        BattleManager.FreePrisonerCamera();
        // Has to run before ZombieChange, which replaces the entries of this array one by one and
        // doesn't create it.
        ZombiesCop();
        BossVadiz!.FlipX = true;
        BossVadiz.Set(0, "upper_Idle", true);
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(VadizPos!);
        yield return new WaitSeconds(1);
        BossVadiz.Set(0, "whole_Melee_EquipNothing2", true);
        yield return new WaitSeconds(2.5f);
        ZombieChange();
        foreach (var elite in Zombie)
        {
            Pose(elite, "whole_Skill_Summon_Loop");
            elite.Talk("Ahhhh!!!");
            // The changed ones stay where they are for the dialogue. section02 gives pathfinding
            // back to those who still live.
            elite.pathfinding = false;
            elite.FaceRight = false;
        }
        yield return new WaitSeconds(1);
        BossVadiz.Set(0, "upper_Idle3", true);
        yield return Dialouge("4_5_1");
        yield return new WaitSeconds(1.5f);
        Show(false);                                                // in the fights she would stand about, and nobody could hit her
        BattleManager.ControlMode();
        BattleManager.PrisonCameraAtHeroPosition();
        FollowHero();
        HeroTriggerToNextSection(Trigger[1].ExitTrigger!, true);
    }

    void Show(bool vadiz)
    {
        // The same burst covers her coming and her going. It goes off at VadizPos, which doesn't
        // depend on whether her figure is active at the moment.
        KQPool.spawnFx(Burst, VadizPos!.Position);
        BossVadiz!.Object.SetActive(vadiz);
    }

    public void ZombiesCop()
    {
        Zombie = [.. ZombiePos.Take(Victims).Select(place => Extra(Minion.PoliceDidaDaZez_baton, place, BattleManager.teamHero))];
        foreach (var cop in Zombie) Pose(cop, "whole_Stunned");
    }

    /// <summary>
    /// Swaps in place: the elite at index i takes the spot of policeman i, so Zombie keeps its six
    /// entries and changes sides from the hero's team to the enemy's. A policeman who is already
    /// gone needs no despawn but is still replaced.
    /// </summary>
    public void ZombieChange()
    {
        for (var i = 0; i < Victims; i++)
        {
            if (Lives(Zombie[i])) Zombie[i].despawn();
            KQPool.spawnFx(Burst, ZombiePos[i].Position);
            Zombie[i] = Extra(Minion.EliteDidaDaZez, ZombiePos[i], BattleManager.teamEnemy);
            Zombie[i].StoryMode();
        }
    }

    public override IEnumerator section02()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        // Who has met the hero already doesn't come back.
        foreach (var elite in Living(Zombie))
        {
            elite.initialize(BattleManager.teamEnemy, appear: true);
            elite.state = elite.StateIdle;
            elite.pathfinding = true;
            // Moves them 55 metres to the left and 2 along z. One who stood at x 100, z 0 is sent
            // to x 45, z 2, and Standing turns that into the final position.
            elite.Position = KQShell.Standing(elite.Position + new Vector3(-FarBehind, 0, Nearer));
            // The target is the hero's position at this moment. It is set after the leap, so they
            // come running from behind.
            elite.MovingTarget = HeroPosition;
        }
        ClearToTriggerToNextSection(Trigger[2]);
        yield break;
    }

    public override IEnumerator section03() => NextArea(2, after: 2);
    public override IEnumerator section04() => NextArea(3, after: 2);

    // ---- The photograph

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(2);
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        Show(true);
        // A spot 2.5 metres to the left of the doctor: with her at x 40 it is x 37.5. The hero and
        // the living policemen all get the same one.
        var place = VadizPos!.Position - Vector3.UnitX * BeforeHer;
        foreach (var cop in Living(Cop3)) cop.MovingTarget = place;
        if (MyHero is { } hero) hero.MovingTarget = place;
        yield return new WaitSeconds(3.5f);
        // Bursts does its work while it is being enumerated, so each pause must be handed on to
        // the scene. Ten pauses of .2 seconds make two seconds, and the five shorter ones below
        // make half a second.
        foreach (var pause in Bursts(10, .2f)) yield return pause;
        yield return Dialouge("4_5_2");
        yield return new WaitSeconds(1);
        foreach (var pause in Bursts(5, .1f)) yield return pause;
        BossVadiz!.Set(0, "whole_Melee_EquipNothing3", false);
        yield return new WaitSeconds(.5f);
        WhiteBomb!.SetActive(true);
        // Goes straight to the last section, without waiting for an area to be cleared.
        goToSection(6);
    }

    IEnumerable<WaitSeconds> Bursts(int count, float seconds)
    {
        for (var i = 0; i < count; i++)
        {
            // A random mark plus a random offset, so that repeated bursts at one mark don't lie
            // exactly on top of each other.
            KQPool.spawnFx(Burst, MIVOL.Utility.choose(ZombiePos)!.Position + Chance.Looks.InSphere());
            yield return new WaitSeconds(seconds);
        }
    }

    public override IEnumerator section06()
    {
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        // Nobody sees them fall; who still walked would get up again.
        for (var i = 0; i < Cop3.Length; i++)
        {
            if (!Lives(Cop3[i])) continue;
            // Position i and pose i belong to policeman i. DeadPos[3] is the hero's and there are
            // three poses, so Cop3 must not hold more than three.
            Cop3[i].Position = DeadPos[i].Position;
            Shell_Story(Cop3[i], path: false);
        }
        // Position and target are set to the same point; with an old target left over he would
        // walk away from his place.
        if (MyHero is { } hero) hero.Position = hero.MovingTarget = DeadPos[3].Position;
        yield return new WaitSeconds(3);
        string[] poses = ["whole_Dead", "whole_Dead", "whole_SuperLying"];
        // Lives is asked again, because three seconds have passed since they were moved.
        for (var i = 0; i < Cop3.Length; i++)
            if (Lives(Cop3[i])) Cop3[i].skeletonAnimation.Set(0, poses[i], false);
        MyHero?.animationController.playFaint();
        // The white goes away after everybody has been given a pose, so the picture opens on
        // people who already lie there.
        WhiteBomb!.SetActive(false);
        yield return Dialouge("4_5_3");
        yield return new WaitSeconds(2);
        BattleManager.victory();
    }
}
