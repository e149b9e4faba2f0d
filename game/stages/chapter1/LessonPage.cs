/// <summary>
/// A page of the first evening. It stops the time while it is shown, and is turned by the very key that it teaches, by its
/// button, or by a finger on it. It shows the player's own hero.
/// </summary>
public class LessonPage : Component
{
    /// <summary>Real seconds in which a click still belongs to the fight before: it turns the page anywhere, also on the button that he strikes with.</summary>
    const float Noticed = .8f;

    /// <summary>Turns the page.</summary>
    [SceneSet(Needed = true)] public Action? Learnt;

    /// <summary>What the lesson teaches. Moving counts as one too.</summary>
    [SceneSet] public Key[] Keys = [];
    [SceneSet] public bool Moves;

    /// <summary>Shows how it is done: motions in turn, those that the player's hero knows, with the thing from that place in hand.</summary>
    [SceneSet] public Skeleton? Actor;
    [SceneSet] public string[] Motions = [];
    [SceneSet] public string Upper = "";
    [SceneSet] public KQBackendHeroSlot.Name Holds;

    /// <summary>The button's sign, where it is that very thing.</summary>
    [SceneSet] public Image? Held;

    /// <summary>Shows each hit.</summary>
    [SceneSet] public Animator? Blow;

    /// <summary>The page that is open.</summary>
    public static LessonPage? Open => open.OrNull();
    [WorldState] static LessonPage? open;

    static readonly string[] strikes = ["attack", "melee", "shoot"];

    float opened;
    int motion;

    protected override void OnEnabled()
    {
        (open, opened) = (this, Clock.UnscaledTime);
        Clock.Pause(this);
        if (Actor != null) Cast(Actor);
    }

    void Cast(Skeleton actor)
    {
        var hero = Hub.CurrentHero;
        actor.Data = new(hero.Name.ToString());
        actor.Rebuild();
        // Who plays the evening again has his own things on at home, but fights with the lesson's.
        var held = Hub.BattleManager?.MyHero?.HeroData?.Equipments.Item(Holds)?.GetModelData();
        KQWeaponSwitcher.weaponSkeletonApply(actor, held);
        if (held?.sprite is { } sign) Held?.Sprite = sign;
        Motions = [.. Motions.Where(name => actor.Find(name) != null)];
        actor.Cued -= Hit;
        actor.Cued += Hit;
        if (Upper != "") actor.Set(KQActorAnimationHero.UpperLayer, Upper, true);
    }

    /// <summary>A gun hits more often than one can see.</summary>
    void Hit(int track, Cue e)
    {
        if (Blow?.State == "rest" && strikes.Any(strike => e.Name.Contains(strike, StringComparison.OrdinalIgnoreCase))) Blow.Play("hit");
    }

    protected override void OnDisabled()
    {
        if (open == this) open = null;
        Clock.Resume(this);
    }

    protected override void OnUpdate()
    {
        if (Actor != null) Perform(Actor);
        if (!Focus.Hears(Get<FocusArea>()!)) return;
        if (Keys.Any(Input.WentDown) || (Moves && (Input.Axis("Horizontal") != 0 || Input.Axis("Vertical") != 0))) Learnt!();
    }

    public void OnClick()
    {
        if (Clock.UnscaledTime - opened >= Noticed) Learnt!();
    }

    /// <summary>The time of the fight stands still, the actor's doesn't.</summary>
    void Perform(Skeleton actor)
    {
        var now = actor.Current(KQActorAnimationHero.BodyLayer);
        if (Motions.Length > 0 && (now == null || now.Time >= now.Length))
            actor.Set(KQActorAnimationHero.BodyLayer, Motions[motion++ % Motions.Length], loop: false);
        if (Clock.Paused) actor.Advance(Clock.UnscaledDelta);
    }
}

/// <summary>Somebody on a page who does the same again and again while the time stands still.</summary>
public class LessonExtra : Component
{
    [SceneSet] public string Motion = "";
    Skeleton? figure;

    protected override void OnEnabled() => (figure ??= Get<Skeleton>())?.Set(0, Motion, true);

    protected override void OnUpdate()
    {
        if (Clock.Paused) figure?.Advance(Clock.UnscaledDelta);
    }
}
