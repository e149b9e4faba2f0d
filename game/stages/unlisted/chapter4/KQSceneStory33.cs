/// <summary>Mission 4-3: seven policemen listen to a fiddler and have forgotten everything else. How he fares decides who comes for the encore.</summary>
public class KQSceneStory33 : GreenCityPatrol
{
    const float Half = .5f;                                         // of the fiddler's health
    const int Audience = 7;
    const float UntilAwake = 2.2f;                                  // seconds

    [SceneSet(Needed = true)] public KQDefenceTarget? DefenceTarget;
    [SceneSet(Minimum = Audience)] public Transform[] AudiencePos = [];
    [SceneSet(Needed = true)] public Transform? HeroFeet;
    public KQShellMinion[] Audiences = [];
    public KQShellMinion? Copass, badass;

    /// <summary>
    /// Matches the five sections below, section01 to section05.
    /// </summary>
    public override int ClearCount => 5;

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story_2_0033;
        MivolPoolPoolKit.PreSpawn(Minion.PoliceDidaDaZez_baton, Minion.PoliceBabe_rifle, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceBadass_gatling, Minion.ZombieBadass_gatling);
        // Patrol also opens the way out through Trigger[0], so the sections below begin with
        // Trigger[1].
        yield return StartRoutine(Patrol(Police3_Weak, "4_3", greeting: "...."));
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(Trigger[1]));

    public override IEnumerator section02()
    {
        BattleManager.StoryMode();
        yield return Dialouge("4_3_1");
        BattleManager.ControlMode();
        ClearToTriggerToNextSection(Trigger[2]);
    }

    // ---- The concert

    public override IEnumerator section03()
    {
        BattleManager.StoryMode();
        BattleManager.FreePrisonerCamera();
        // The listeners are placed before anyone walks, so they are there when the hero arrives.
        CopAudience();
        // HeroPosition is read before the hero gets his own target, so the surviving policemen
        // walk to where he stands now, not to HeroFeet.
        foreach (var cop in Living(Cop3)) cop.MovingTarget = HeroPosition;
        if (MyHero is { } hero) hero.MovingTarget = HeroFeet!.Position;
        yield return new WaitSeconds(3);
        BattleManager.PrisonCameraAtHeroPosition();
        yield return new WaitSeconds(1);
        MyHero?.Talk("....");
        yield return Dialouge("4_3_2");
        BattleManager.ControlMode();
        // The fiddler becomes the thing to defend only after the talk, with control already back.
        BattleManager.UIDefendMode(DefenceTarget!, "");
        DefenceTarget!.Initialize();
        // The listeners stay stunned for 2.2 seconds after the defence has begun. Then those still
        // alive go idle.
        yield return new WaitSeconds(UntilAwake);
        foreach (var listener in Living(Audiences)) listener.state = listener.StateIdle;
        // No area is given here, unlike in the sections before, so no way out has to be reached.
        ClearToNextSection();
    }

    /// <summary>
    /// Takes the first seven places and ignores further ones. With fewer than seven the loop would
    /// run past the end of the array.
    /// </summary>
    public void CopAudience()
    {
        Audiences = [.. AudiencePos.Take(Audience).Select(place => Extra(Minion.PoliceDidaDaZez_baton, place, BattleManager.teamHero))];
        for (var i = 0; i < Audience; i++)
        {
            Pose(Audiences[i], "whole_Stunned");
            // The listeners at index 1 and 4 look left, the other five right.
            Audiences[i].FaceRight = i is not (1 or 4);
        }
    }

    /// <summary>
    /// Looks at the fiddler's health a single time and ends at once. Story mode stays on until
    /// section05 gives control back.
    /// </summary>
    public override IEnumerator section04()
    {
        BattleManager.StoryMode();
        OnChange(DefenceTarget!.Hp);
        yield break;
    }

    /// <summary>The fiddler's health decides once.</summary>
    public void OnChange(IMivolRadio hp)
    {
        // Strictly below half: at a rate of .49 a policeman comes to help and the fiddler gets a
        // buff as well, while at exactly .5 an enemy comes.
        if (hp.rate < Half)
        {
            // May give null, so the calls after it are skipped when nobody could be placed.
            Copass = npc(Minion.PoliceBadass_gatling, HeroFeet!.Position);
            Copass?.Talk("For The \n Love !!!!");
            Copass?.AddBuff(DefenceTarget, Haste());
            DefenceTarget!.AddBuff(DefenceTarget, new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = 999, value = 5, prfabFxAttachFileName = "FX_Aurora_Orange" });
        }
        else
        {
            // Stands in the same place as the helper would, but on the enemy team, and gives the
            // haste to himself.
            badass = npcMinion(Minion.ZombieBadass_gatling, HeroFeet!.Position, BattleManager.teamEnemy);
            badass?.Talk("Kill You \n All !!!!");
            badass?.AddBuff(badass, Haste());
        }
        // Both outcomes lead to section05, so it must work for either newcomer.
        goToSection(5);
    }

    public override IEnumerator section05()
    {
        // HeroFeet is where the newcomer stands, whichever it was. The camera shows him for 3
        // seconds, then moves to the fiddler for the last fight.
        BattleManager.watchAndFollow(HeroFeet!);
        yield return new WaitSeconds(3);
        BattleManager.watchAndFollow(DefenceTarget!.Transform);
        BattleManager.ControlMode();
        ClearToVictory();
    }
}
