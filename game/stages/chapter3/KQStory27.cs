/// <summary>Mission 3-7: the sheriff walks ahead. Nobody is behind him, he says.</summary>
public class KQStory27 : KQStory27Ambush
{
    const int Squad = 3;

    [SceneSet(Needed = true)] public KQSectionData? _section3;
    [SceneSet(Minimum = Squad)] public Transform[] CopPos = [];

    /// <summary>What the sheriff calls. Each clip has the name of its words.</summary>
    [SceneSet] public List<AudioClip> SherifClips = [];
    [SceneSet] public AudioClip? SheriffGoGoGo, Victory;

    public KQShellMinion[] Cops = [];

    public override KQModel.Stage StageId => KQModel.Stage.story_2_0027;
    public override int ClearCount => 5;

    public override IEnumerator sectionInitial()
    {
        // Not waited for: the parade goes on beside the talk and the pauses below.
        StartRoutine(Parade(_sectionEnd!.LocatorCenter!));
        BattleManager.StoryMode();
        MivolPoolPoolKit.PreSpawn(Minion.storySherif, Minion.PoliceDidaDaZez_pistol, Minion.ShadowAssasin);
        BattleManager.FreePrisonerCamera();
        yield return new WaitSeconds(1.5f);
        Sheriff!.skeletonAnimation.Set(0, "whole_Idle_EquipSMG_sheriff", true);
        yield return new WaitSeconds(3.5f);
        Cops = PoliceTeamGo(CopPos, Squad, Sheriff);
        yield return new WaitSeconds(4);
        // A frightened sheriff calls the first of his clips; an empty list gives null, which Call
        // ignores. A brave one calls only for Vodi or Videro, and with any other hero he is
        // silent.
        if (SheriffIsAfraid) Call(SherifClips.FirstOrDefault());
        else if (HeroIs(KQMHero.Name.Vodi, KQMHero.Name.Videro)) Call(SheriffGoGoGo);
        BattleManager.ControlMode();
        Shell_Active(Cops.Where(Lives));
        Shell_Active(Sheriff);
        _JuskUtility.ShowQuestText(true, "與警長一起通過暗區");
        HoldBefore(_section1!.ExitTrigger!);
        ClearToNextSection();
    }

    void Call(AudioClip? clip)
    {
        // None of the clips is marked as needed in the scene, so a missing one means neither sound
        // nor words.
        if (clip == null) return;
        KQAudio.SpawnAudioSource2D(true, clip);
        // The name of the clip is what the player reads, so renaming the asset changes the
        // sheriff's words.
        Sheriff!.Talk(clip.Name);
    }

    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(_section1!), after: 1.5f);
    public override IEnumerator section02() => Fight(() => ClearToTriggerToNextSection(_section2!), after: 1.5f);

    public override IEnumerator section03()
    {
        // Waited for to its end, because it sets assassin, which is used below. Even when it stops
        // early for want of a hero, assassin is already set. It leaves the story mode on, so
        // control is given back here.
        yield return StartRoutine(Ambush());
        yield return new WaitSeconds(2);
        BattleManager.ControlMode();
        // Ambush has only shown him as an actor. Here he joins the enemies, before section04
        // begins its fight.
        assassin!.initialize(BattleManager.teamEnemy, appear: false);      // he has just shown himself
        ClearToTriggerToNextSection(_section3!);
    }

    /// <summary>
    /// Goes straight on to the end when the fight is over; the two fights before it lead to a
    /// trigger first.
    /// </summary>
    public override IEnumerator section04() => Fight(ClearToNextSection);

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(3);
        BattleManager.watchAndFollow(FetchSheriff(walks: true).DisplayTransform);
        Call(Victory);
        yield return new WaitSeconds(1.5f);
        BattleManager.victory();
    }
}
