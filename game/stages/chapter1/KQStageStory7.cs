/// <summary>Mission 1-7: a citizen walks through everything, phone in hand. His way moves the story on, not the enemies' end.</summary>
public class KQStageStory7 : KQStageManager
{
    /// <summary>Seconds between two troops, and metres from the citizen to where they come: beyond the edge of the picture.</summary>
    const float Beat = .5f, Ahead = 11;
    const string Quest = "保護市民", Done = "任務完成";

    [SceneSet] public KQDefenceTargetEscort? _escort;
    [SceneSet] public Skeleton? _escortSkeleton;
    [SceneSet] public SceneObject? _initCamGuard;

    /// <summary>Explains escorts. Its button calls <see cref="endTutoring2"/>.</summary>
    [SceneSet] public SceneObject? _tutoring_Escort, _toturing_Background;

    /// <summary>Where the hero joins him, and the places on his way, in the order 01, 02, 08, 03, 04, 05, 07.</summary>
    [SceneSet] public MivolHVSConditionCollider? _trigger0;
    [SceneSet] public MivolEventCollider? _escortTrigger01, _escortTrigger02, _escortTrigger03, _escortTrigger04, _escortTrigger05, _escortTrigger07, _escortTrigger08;

    // The fight at the beginning
    [SceneSet] public KQShell[] _bullys = [];
    [SceneSet] public KQShellMinion[] Polices = [];
    [SceneSet] public KQShell? LeashOwner;

    [SceneSet] public AudioSource? FX_Exit;
    [SceneSet] public SceneObject? _supply0, _supply1;
    [SceneSet] public Transform? _posG, _posH, _posJ, _posK, _posP, _posQ, _posR, _posS, _posT, _posU, _posV, _posW, _posX, _posY,
        _posO1, _posO2, _posO3, _posO4, _posO5, _posO6, _posO7, _posO8, _posO9, _posO10, _posO11, _posO12,
        _posZ1, _posZ2, _posZ3, _posZ4, _posZ5, _posZ6,
        _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F, _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2L;

    // ---- The cut scene

    public override IEnumerator sectionInitial()
    {
        Hub.StageId = KQModel.Stage.story0007;
        BattleManager.StoryMode();
        MivolAlarm.Coroutine(dialogueIntro());
        yield return new WaitSeconds(1);
    }

    public virtual IEnumerator dialogueIntro()
    {
        FollowHero();
        BattleManager.cutsceneGroup?.Object.SetActive(false);
        BattleManager.transitBlackInThenOut();                      // also until then: the street would only flash
        yield return new WaitSeconds(.3f);
        BattleManager.transitBlackInThenOut();
        yield return new WaitSeconds(4);
        Say("1_7", goWatchFightDrama());
    }

    public IEnumerator goWatchFightDrama()
    {
        BattleManager.watchAndFollow(_escort!.Transform);
        MyHero!.FaceRight = true;
        Enlist(_bullys, BattleManager.teamEnemy);
        _escort.Initialize();
        _escort.state = KQDefenceTargetEscort.State.stop;
        foreach (var officer in Polices)
        {
            officer.initialize(BattleManager.teamHero, appear: false);
            officer.BeCameraPrisoned = false;
            officer.Owner = LeashOwner;
        }
        yield return new WaitSeconds(4);
        _escort.StoryMode();
        BattleManager.FreePrisonerCamera();
        BattleManager.watchAndFollow(_escortTrigger07!.Transform);
        yield return new WaitSeconds(3);
        FollowHero();
        yield return Dialouge("1_7_1");
        yield return new WaitSeconds(1);
        ShowLesson(true);
    }

    void ShowLesson(bool yes)
    {
        _toturing_Background!.SetActive(yes);
        _tutoring_Escort!.SetActive(yes);
    }

    public void endTutoring2()
    {
        ShowLesson(false);
        goToSection(1);
    }

    // ---- The way

    void WhenReached(MivolEventCollider? place, int section) => WhenReached(place!, _escort!, () => goToSection(section));

    public override IEnumerator section01()
    {
        // With the others he would set out alone, past the milestone at which nobody waits for him yet.
        yield return BattleManager.ControlMode();
        _escort!.StoryMode();
        _supply0!.SetActive(true);
        ShowQuest(Quest);
        _escortSkeleton!.Set(0, "whole_IdleStop_EquipCellphone", true);
        BattleManager.FreePrisonerCamera();
        yield return new WaitSeconds(1);
        _trigger0!.Object.SetActive(true);
        HeroTriggerToNextSection(_trigger0);
        // A hero who gets up again gives everybody the word to fight: the citizen still waits for him.
        while (true)
        {
            yield return null;
            if (!_escort.HealthLock) _escort.StoryMode();
        }
    }

    public override IEnumerator section02()
    {
        BattleManager.FreePrisonerCamera();
        HideArrow();
        _initCamGuard!.SetActive(false);
        BattleManager.EscortMode(_escort!, Quest);
        _escort!.BattleMode();
        WhenReached(_escortTrigger01, section: 3);
        yield return new WaitSeconds(2);
    }

    /// <summary>All along the way to his next milestone somebody is waiting: each troop comes when he is near its place.</summary>
    IEnumerator Walk(MivolEventCollider? milestone, int section, params Transform?[] places)
    {
        WhenReached(milestone, section);
        foreach (var place in places)
        {
            while (place!.Position.X - _escort!.Position.X > Ahead) yield return null;
            ReleaseTroop(place);
            yield return new WaitSeconds(Beat);
        }
    }

    public override IEnumerator section03() => Walk(_escortTrigger02, section: 4, _posG, _posH, _posJ, _posK);
    public override IEnumerator section04() => Walk(_escortTrigger08, section: 5, _posO1, _posO4, _posO5, _posO6, _posO2, _posO3, _posO10, _posO11, _posO12, _posO7, _posO8, _posO9);

    public override IEnumerator section05()
    {
        _supply1!.SetActive(true);
        yield return StartRoutine(Walk(_escortTrigger03, section: 6, _posZ1, _posZ2, _posZ3, _posZ4, _posZ5, _posZ6));
    }

    public override IEnumerator section06() => Walk(_escortTrigger04, section: 7, _posP, _posQ, _posR, _posS, _posT, _posU);
    public override IEnumerator section07() => Walk(_escortTrigger05, section: 8, _posV, _posW, _posX, _posY);
    public override IEnumerator section08() => Walk(_escortTrigger07, section: 9, _pos2A, _pos2B, _pos2C, _pos2D, _pos2E, _pos2F, _pos2G, _pos2H, _pos2I, _pos2J, _pos2K, _pos2L);

    public override IEnumerator section09()
    {
        BattleManager.LastBlow(BattleManager.teamEnemy.Alives);
        BattleManager.Decide();
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1.2f);
        BattleManager.watchAndFollow(_escort!.DisplayTransform);
        ShowQuest(Done);
        _escort.state = KQDefenceTargetEscort.State.victory;
        yield return new WaitSeconds(2.5f);
        KQKeftiUtility.Instance.VolumeControl(FX_Exit!.Object, Hub.SoundEffectVolume.Value);
        FX_Exit.Play();
        BattleManager.FreePrisonerCamera();                         // whoever ran ahead would stand at the edge of the picture
        FollowHero();
        yield return new WaitSeconds(2.5f);
        BattleManager.victory();
    }

    public override Troop[] troopsCalledOnlyOnce =>
    [
        .. Of(Minion.ZombieOrvik, 1, 1, 1, 0, 0, 0),
        .. Of(Minion.ZombieDidaDaZez, 1, 1, 0, 0, 1, 1, 1, 1, 0),
        .. Of(Minion.ZombieOrvik, 1, 1, 0),
        .. Of(Minion.ZombieDidaDaZez, 1, 1, 0, 1, 1),
        .. Of(Minion.ZombieOrvik, 1, 1, 0),
        .. Of(Minion.ZombieDidaDaZez, 1, 1, 1, 1, 0, 0, 1, 1, 0, 0, 1, 1, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0),
    ];

    /// <summary>An empty troop is a breather: the place stays quiet.</summary>
    static IEnumerable<Troop> Of(Minion kind, params byte[] counts) => counts.Select(count => new Troop(kind, count));
}
