/// <summary>
/// Leads the player through the first mission, one control after another. Zones in the street begin the lessons, buttons on
/// the pages end them; the mission's script closes a lesson and moves on.
/// </summary>
public class _JuskTutoringStory01 : Component
{
    public const float DELTATIME_BETWEEN_TUTORING_PAGES = .2f;      // seconds
    /// <summary>
    /// Seconds from a zone being reached to its page opening; UntilBegin counts from when this
    /// component is enabled.
    /// </summary>
    const float UntilBegin = 1, UntilGun = 3, UntilDash = 2.5f, UntilGrenade = 3, UntilUltimate = 1;

    /// <summary>Switched off, there are no lessons.</summary>
    [SceneSet] public bool bTutoring = true;

    // Buttons of the interface, the pages, and hints of a lesson that the next one hides
    [SceneSet] public SceneObject? _soltMelee, _soltGun, _soltDash, _soltGrenade, _soltSkill;
    [SceneSet] public SceneObject? Tutoring_StickMove, Tutoring_Melee_Pepper01, Tutoring_Melee_Cherry, Tutoring_Gun01, Tutoring_Gun02, Tutoring_Gun03, Tutoring_Dash, Tutoring_Grenade, Tutoring_Skill_Pepper, Tutoring_Skill_Cherry;
    [SceneSet] public SceneObject? Tips_StickMove, Tips_Melee, Tips_Gun, Tips_Dash, Tips_Grenade, Tips_Skill;

    /// <summary>The ways on: without lessons, and after the last one.</summary>
    [SceneSet] public SceneObject? Trigger1, Trigger8;
    [SceneSet] public KQStory1_mod? _KQStory1_mod;

    protected override void OnEnabled() => StartTutoring();

    /// <summary>
    /// Hides the buttons at once, but the choice between lessons and none falls a second later, in
    /// Begin. With bTutoring off the buttons are left as they are.
    /// </summary>
    public void StartTutoring()
    {
        if (bTutoring) Init();
        MivolAlarm.Invoke(Begin, UntilBegin);
    }

    public void Init()
    {
        // Nothing in this class shows them again.
        foreach (var button in (SceneObject?[])[_soltMelee, _soltGun, _soltDash, _soltGrenade, _soltSkill]) button?.SetActive(false);
    }

    void Begin()
    {
        Log.Info($"Jusk: bTutoring = {(bTutoring ? "true" : "false")}");
        if (bTutoring) StartStickmoveTutoring();
        else SkipTutoring();
    }

    /// <summary>
    /// Clearing bTutoring also makes DoStoryTriggerWorks return at once, so that zones reached
    /// later open no page.
    /// </summary>
    public void SkipTutoring()
    {
        Trigger1?.SetActive(true);
        bTutoring = false;
    }

    /// <summary>
    /// The first lesson needs no zone, so each zone begins the one after its number: StoryTrigger2
    /// hides Tips_Melee and opens Tutoring_Gun01 three seconds later. Names must match exactly;
    /// null or an unknown one is only logged. The sixth has no lesson, it clears the last hint and
    /// opens the way on.
    /// </summary>
    public void DoStoryTriggerWorks(string? _triggerName)
    {
        if (!bTutoring) return;
        switch (_triggerName)
        {
            case "StoryTrigger1": StartMeleeTutoring01(); break;
            case "StoryTrigger2": StartGunTutoring01(); break;
            case "StoryTrigger3": StartDashTutoring(); break;
            case "StoryTrigger4": StartGrenadeTutoring(); break;
            case "StoryTrigger5": StartSkillTutoring(); break;
            case "StoryTrigger6":
                Tips_Skill?.SetActive(false);
                Trigger8?.SetActive(true);
                break;
            default: Log.Info("triggerNumber == default..."); break;
        }
    }

    // Lessons begin

    static void Open(SceneObject? page)
    {
        page?.SetActive(true);
        // Stays set when the page changes: no method here clears it.
        if (KQBattle.battleManager is { } battle) battle.FreezeAll = true;
    }

    /// <summary>
    /// Vizoro gets the second object and everybody else the first; a hero who is neither of the two
    /// is logged, yet still gets Rizade's.
    /// </summary>
    static SceneObject? ForHero(SceneObject? rizade, SceneObject? vizoro)
    {
        var hero = Hub.CurrentHero.Name;
        if (hero is not (KQMHero.Name.Rizade or KQMHero.Name.Vizoro)) Log.Info("Hero Name Error...");
        return hero == KQMHero.Name.Vizoro ? vizoro : rizade;
    }

    /// <summary>
    /// These take no parameters, so that they can be handed to Lesson as they are. OpenSkill
    /// therefore asks for the hero when the alarm goes off, not when the zone is reached.
    /// </summary>
    void OpenGun() => Open(Tutoring_Gun01);
    void OpenDash() => Open(Tutoring_Dash);
    void OpenGrenade() => Open(Tutoring_Grenade);
    void OpenSkill() => Open(ForHero(Tutoring_Skill_Pepper, Tutoring_Skill_Cherry));

    /// <summary>
    /// The old object goes at once and the new one comes after the delay, so in between neither is
    /// shown. Serves hints and pages alike.
    /// </summary>
    static void Lesson(SceneObject? lastHint, Action open, float after)
    {
        lastHint?.SetActive(false);
        MivolAlarm.Invoke(open, after);
    }

    public void StartStickmoveTutoring() => Open(Tutoring_StickMove);

    public void StartMeleeTutoring01()
    {
        Tips_StickMove?.SetActive(false);
        Open(ForHero(Tutoring_Melee_Pepper01, Tutoring_Melee_Cherry));
    }

    public void StartGunTutoring01() => Lesson(Tips_Melee, OpenGun, UntilGun);
    public void StartDashTutoring() => Lesson(Tips_Gun, OpenDash, UntilDash);
    public void StartGrenadeTutoring() => Lesson(Tips_Dash, OpenGrenade, UntilGrenade);
    public void StartSkillTutoring() => Lesson(Tips_Grenade, OpenSkill, UntilUltimate);

    // The pages' buttons

    public void EndStickmoveTutoring() => _KQStory1_mod!.EndStickmoveTutoring();
    public void ContinuePepperMeleeTutoring02() => _KQStory1_mod!.ContinuePepperMeleeTutoring02();
    public void EndMeleeTutoring() => _KQStory1_mod!.EndMeleeTutoring();

    /// <summary>
    /// The later gun pages are only switched on, not passed to Open, since OpenGun has already
    /// frozen the fight.
    /// </summary>
    public void ContinueGunTutoring02() => Lesson(Tutoring_Gun01, ShowGun02, DELTATIME_BETWEEN_TUTORING_PAGES);
    public void ContinueGunTutoring03() => Lesson(Tutoring_Gun02, ShowGun03, DELTATIME_BETWEEN_TUTORING_PAGES);
    void ShowGun02() => Tutoring_Gun02?.SetActive(true);
    void ShowGun03() => Tutoring_Gun03?.SetActive(true);

    /// <summary>
    /// The second gun page can be left in two ways, for the third page or for a fight; this is the
    /// way to the fight.
    /// </summary>
    public void GunFight01()
    {
        Tutoring_Gun02?.SetActive(false);
        _KQStory1_mod!.GunFight01();
    }

    public void EndGunTutoring() => _KQStory1_mod!.EndGunTutoring();
    /// <summary>
    /// The mission's method hands back a routine, which has to be started to be carried out;
    /// EndSkillTutoring is the same.
    /// </summary>
    public void EndDashTutoring() => StartRoutine(_KQStory1_mod!.EndDashTutoring());
    public void EndGrenadeTutoring() => _KQStory1_mod!.EndGrenadeTutoring();
    public void EndSkillTutoring() => StartRoutine(_KQStory1_mod!.EndSkillTutoring());
}
