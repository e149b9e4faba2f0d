/// <summary>An officer stands among sleeping zombies. Who keeps him alive until he is angry gets a friend, and a photograph.</summary>
public class KQRoutineSunsetDefenceBonus : KQStorySheriffParade
{
    const string Flexing = "whole_Skill_Buff", Dreaming = "whole_Skill_Summon_Loop";

    /// <summary>Of the seven places: where the officer and the hero stand in the picture, and the first of the five cops.</summary>
    const int OfficersPlace = 0, HerosPlace = 6, FirstCop = 1, Cops = 5;

    const float BehindShadow = 10;                                  // metres

    [SceneSet(Needed = true)] public KQSectionData? section1, sectionDefence, sectionEscort;
    [SceneSet(Needed = true)] public KQShellMinion? NPC;
    /// <summary>
    /// Empty until GachiCopIdol fills it. After that it has five entries, and one is null where no
    /// cop could be placed.
    /// </summary>
    public KQShellMinion?[] GachiCop = [];
    public KQShellMinion? BadassS;

    /// <summary>Where the shadow comes from.</summary>
    [SceneSet(Needed = true)] public Transform? Bd;
    [SceneSet(Minimum = 7)] public Transform[] GachiCopPos = [];

    /// <summary>They stand around the officer and dream.</summary>
    [SceneSet] public KQShell[] zombies = [];

    public override IEnumerator sectionInitial()
    {
        StageSpawn(Minion.ShadowBadass_melee);
        yield return new WaitSeconds(5);
        HoldBefore(section1!.ExitTrigger!);
        ClearToTriggerToNextSectionWithoutWallChange(section1.ExitTrigger!);
    }

    public override IEnumerator section01()
    {
        foreach (var zombie in zombies)
        {
            zombie.initialize(BattleManager.teamEnemy, appear: false);
            zombie.skeletonAnimation.Set(0, Dreaming, true);
            // Each looks towards the officer: with him at X 10, a zombie at 8 faces right and one
            // at 12 faces left. One at the same X faces right.
            zombie.FaceRight = zombie.Position.X <= NPC!.Position.X;
        }
        NPC!.initialize(BattleManager.teamHero, appear: false);
        NPC.BeCameraPrisoned = false;
        BattleManager.UIDefendMode(NPC, "");
        yield return new WaitSeconds(3);
        // Started without waiting for it: it may watch for a long time, and the fight must be
        // called meanwhile.
        StartRoutine(StayAtPost());
        ClearToNextSection();
    }

    /// <summary>He runs after his enemies. The fight stays where the story goes on.</summary>
    IEnumerator StayAtPost()
    {
        while (BattleManager.MemberToFollow == null) yield return null;
        // Reached once MemberToFollow is set; until then the loop looks again each frame. Holding
        // the camera earlier would come before there is somebody to follow.
        BattleManager.PrisonCameraAtHeroPosition();
        HoldBefore(sectionDefence!.ExitTrigger!);
    }

    public override IEnumerator section02()
    {
        yield return new WaitSeconds(2);
        BattleManager.UIEnemyIncoming();
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(NPC!.display);
        // He has this state only while he flexes. It is set back to idle below, before he gets his
        // new goal.
        NPC.state = NPC.stateBallHurt;
        NPC.Talk("Ready to \n Battle!!!");
        // The pose plays at normal speed, whatever speed his animation had before.
        NPC.skeletonAnimation.TimeScale = 1;
        NPC.skeletonAnimation.Set(0, Flexing, true);
        BattleManager.FreePrisonerCamera();
        yield return new WaitSeconds(2.5f);
        // Ends the defence that section01 began with UIDefendMode. From here he walks along
        // instead of being guarded at his post.
        BattleManager.CancelEscortOrDefenceMode();
        BattleManager.questGroup?.SetActive(false);
        BattleManager.ControlMode();
        Arrow();
        BattleManager.FreePrisonerCamera();
        NPC.state = NPC.StateIdle;
        // With no enemies left he heads for the escort section, and the hero is now his owner.
        NPC.ChaseState.MoveToWhenNoEnemiese = sectionEscort!.Transform;
        NPC.Owner = MyHero;
        // The hero must walk to the trigger himself. Section03 later moves this same trigger and
        // uses it again.
        HeroTriggerToNextSection(sectionDefence!.ExitTrigger!, changeWall: true);
    }

    public override IEnumerator section03()
    {
        LastFight();
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        BattleManager.watchAndFollow(Bd!);
        // May be null. The scene and the way onward then go on without the shadow.
        BadassS = npcMinion(Minion.ShadowBadass_melee, Bd!.Position, BattleManager.teamEnemy);
        if (BadassS is { } shadow)
        {
            Pose(shadow, Flexing);
            shadow.FaceRight = false;
            shadow.Talk("Ahhhhhh!!!!!");
            // Each becomes the owner of the other, which takes the officer from the hero. If the
            // officer is dead, neither owner changes.
            if (Lives(NPC)) (NPC.Owner, shadow.Owner) = (shadow, NPC);
            shadow.AddBuff(shadow, new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = 999, value = 1, prfabFxAttachFileName = "FX_PlusArmor_Loop" });
        }
        yield return new WaitSeconds(2.5f);
        BattleManager.ControlMode();
        var way = sectionDefence!.ExitTrigger!.Transform;           // leads on behind him, this time
        // Only X changes: with Bd at X 40 the trigger moves to 50. This must happen before the
        // line below makes it the way onward, or it would still lie at its old place.
        way.Position = way.Position with { X = Bd.Position.X + BehindShadow };
        ClearToTriggerToNextSection(sectionDefence);
    }

    public override IEnumerator section04()
    {
        BattleManager.PrisonCameraAtHeroPosition();
        HeroTriggerToNextSection(sectionEscort!.ExitTrigger!, changeWall: true);
        yield break;
    }

    public override IEnumerator section05()
    {
        BattleManager.StoryMode();
        // The officer is left out because he has a place of his own, set two lines below.
        BattleManager.LeadTo(GachiCopPos[HerosPlace].Position, but: NPC);
        // Must come before the loop and LineUp, which both go through the array that it fills.
        GachiCopIdol();
        if (Lives(NPC)) NPC.MovingTarget = GachiCopPos[OfficersPlace].Position;
        // Counts down by the time of each frame, so it lasts about 2.5 seconds at any frame rate.
        // A single wait would not do, since the cops turn idle at different moments.
        for (var left = 2.5f; left > 0; left -= Clock.Delta)
        {
            // Who has come stays in his place: he would look for enemies.
            foreach (var cop in GachiCop)
                if (cop != null && cop.state == cop.StateIdle) cop.StoryMode();
            yield return null;
        }
        // Called after the loop, when the cops have had their time to arrive: each one's direction
        // depends on where he stands.
        LineUp();
        yield return new WaitSeconds(1.5f);
        if (Lives(NPC)) NPC.skeletonAnimation.Set(0, Flexing, true);
        MyHero?.skeletonAnimation.Clear();
        yield return new WaitSeconds(.3f);
        // The second cop speaks for them. If he could not be placed, nobody does.
        GachiCop[1]?.Talk("THX!!!!");
        (MyHero?.animationController as KQActorAnimationHero)?.Victory();
        yield return new WaitSeconds(.8f);
        BattleManager.victory();
    }

    public void GachiCopIdol()
    {
        // A new array for each call. Who cannot be placed leaves a null, so the index still tells
        // the place in the picture.
        GachiCop = new KQShellMinion?[Cops];
        for (var i = 0; i < Cops; i++)
        {
            // Shifted by one because place 0 is the officer's: cops 0 to 4 get places 1 to 5, and
            // place 6 is left for the hero.
            if (npcMinion(Minion.PoliceBadass_melee, GachiCopPos[i + FirstCop].Position, BattleManager.teamHero) is not { } cop) continue;
            cop.BeCameraPrisoned = false;
            GachiCop[i] = cop;
        }
    }

    /// <summary>Three of them look at the officer; the first and the last frame the picture and look out of it.</summary>
    void LineUp()
    {
        // Measured from the officer's place and not from himself, so it holds even if he is dead
        // or hasn't arrived.
        var middle = GachiCopPos[OfficersPlace].Position.X;
        for (var i = 0; i < Cops; i++)
        {
            if (GachiCop[i] is not { } cop) continue;
            Shell_Story(cop, path: false);
            // Cleared first, so that nothing of the former animation stays mixed into the pose.
            cop.skeletonAnimation.Clear();
            cop.skeletonAnimation.Set(0, Flexing, true);
            var outwards = i is 0 or Cops - 1;
            // The comparison is made before the equality. With the middle at X 5, a cop at 3 faces
            // left if he is one of the outer two, since false == true is false, and right
            // otherwise.
            cop.FaceRight = cop.Position.X > middle == outwards;
        }
        if (Lives(NPC)) NPC.FaceRight = true;
    }
}
