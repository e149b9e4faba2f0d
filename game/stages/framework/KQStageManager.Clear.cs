/// <summary>What ends a section: everybody is beaten, or the hero walks out.</summary>
public abstract partial class KQStageManager
{
    /// <summary>Metres beyond a wall of the camera that the hero can walk.</summary>
    const float BeyondWall = 7;

    /// <summary>Metres that he can go on where the next way out leads back.</summary>
    const float RoomToFight = 3;

    /// <summary>Whether the mission is decided as soon as nobody stands: those who fall now get the last blow.</summary>
    public virtual bool Decided => InLastFight && enemiesSeen && !Releasing;

    protected bool InLastFight { get; private set; }
    Action cleared = static () => { };
    IEnumerator? watch;
    bool enemiesSeen;

    /// <summary>Happens once, when all enemies are beaten that are there now or come next. A new one takes the place of the last.</summary>
    protected Action EnemyCleared
    {
        get => cleared;
        set
        {
            cleared = value;
            enemiesSeen = false;
            StopRoutine(watch);
            StartRoutine(watch = LookForEnemies());
        }
    }

    // The battle also tells of a clear street when the last corpse of the section before leaves it.
    IEnumerator LookForEnemies()
    {
        while (BattleManager.teamEnemy.Alives.Count == 0) yield return null;
        enemiesSeen = true;
    }

    void OnEnemyClear()
    {
        if (!enemiesSeen || releasing > 0 || Hub.BattleManager.IsGone() || BattleManager.teamEnemy.Alives.Count > 0) return;
        var then = cleared;
        (cleared, enemiesSeen) = (static () => { }, false);
        then();
    }

    /// <summary>For troops that came some time ago, while the camera was elsewhere: they may be beaten already.</summary>
    protected void ClearAfterwards(Action clear)
    {
        clear();
        enemiesSeen = true;
        OnEnemyClear();
    }

    /// <summary>Nobody comes after those who are sent in now, though the script does something else before victory.</summary>
    protected void LastFight() => InLastFight = true;

    public virtual void ClearToNextSection() => EnemyCleared = Onward();

    public virtual void ClearToVictory()
    {
        LastFight();
        EnemyCleared = () => BattleManager.victory();
    }

    public virtual void ClearToTriggerToNextSection(KQSectionData data) => EnemyCleared = () => HeroTriggerToNextSection(data.ExitTrigger!, true);
    public virtual void ClearToTriggerToNextSection(MivolHVSConditionCollider collider) => EnemyCleared = () => HeroTriggerToNextSection(collider);

    public void HeroTriggerToNextSection(MivolHVSConditionCollider trigger) => HeroTriggerToNextSection(trigger.Object.Add<MivolEventCollider>(), true);

    /// <summary>Opens a way out: the hero who walks into it comes to the next section.</summary>
    public void HeroTriggerToNextSection(MivolEventCollider trigger, bool changeWall)
    {
        ArgumentNullException.ThrowIfNull(trigger);
        TheTrigger = trigger;
        var x = trigger.Transform.Position.X;
        if (changeWall || BattleManager.cameraPrisoner is { } walls && (x > walls.right + BeyondWall || x < walls.left - BeyondWall)) OpenWall(x);
        var onward = Onward();
        trigger.onStay += Leave;
        if (trigger.Get<Collider>() is { } zone) zone.Trigger = true;

        void Leave(MivolEventCollider source, Collider who)
        {
            if (!IsHero(who)) return;
            trigger.onStay -= Leave;
            if (TheTrigger != trigger) return;
            TheTrigger = null;
            BattleManager.uiShowGogogoToggle(false, false);
            BattleManager.uiShowGogogoToggle(true, false);
            onward();
        }
    }

    /// <summary>Until the way out on the right is open the fight stays before it: nobody has to walk back to it afterwards.</summary>
    protected void HoldBefore(MivolEventCollider way)
    {
        if (BattleManager.cameraPrisoner is not { } walls || way.Transform.Position.X is var x && x < HeroPosition.X) return;
        EndPictureAt(walls, x - BeyondWall - 1);
    }

    /// <summary>The next way out leads back: nobody runs further away from it.</summary>
    protected void HoldHere()
    {
        if (BattleManager.cameraPrisoner is { } walls) EndPictureAt(walls, HeroPosition.X + RoomToFight - BeyondWall);
    }

    static void EndPictureAt(MivolConstraintFixedStepPrisoner walls, float right)
    {
        if (walls.right <= right) return;
        if (float.IsFinite(walls.right)) walls.left -= walls.right - right;
        walls.right = right;
    }

    void OpenWall(float x)
    {
        if (StageCameraGuard.IsAlive())
        {
            StageCameraGuard.SetActive(false);
            StageCameraGuard.SetActive(true);
        }
        var right = x > HeroPosition.X;
        if (BattleManager.cameraPrisoner is { } walls)
        {
            if (right) walls.right = float.PositiveInfinity;
            else walls.left = float.NegativeInfinity;
            // Who has fought past the way out is pushed back by the wall behind it, and must still get there.
            if (x > walls.right) walls.right = float.PositiveInfinity;
            if (x < walls.left) walls.left = float.NegativeInfinity;
        }
        BattleManager.uiShowGogogoToggle(right, true);
    }

    /// <summary>Shows a trigger and does that when the player's hero first comes to it. Who walks back later must not bring an old section back.</summary>
    protected void WhenHeroComes(MivolHVSConditionCollider trigger, Action then)
    {
        var way = TheTrigger = trigger.Get<MivolEventCollider>() ?? trigger.Object.Add<MivolEventCollider>();
        trigger.onCollided += Pass;
        trigger.Object.SetActive(true);

        void Pass(MivolHVSConditionCollider source, Collider who)
        {
            if (!IsHero(who)) return;
            trigger.onCollided -= Pass;
            if (TheTrigger == way) TheTrigger = null;
            then();
        }
    }

    /// <summary>The street is shown in stretches: the trigger leads into the next one.</summary>
    protected void WhenHeroComes(MivolHVSConditionCollider trigger, SceneObject leaves, SceneObject enters, int section) => WhenHeroComes(trigger, () =>
    {
        leaves.SetActive(false);
        enters.SetActive(true);
        goToSection(section);
    });

    /// <summary>For somebody who walks his own way through the stage.</summary>
    protected void WhenReached(MivolEventCollider place, KQDefenceTargetEscort by, Action then)
    {
        place.onEnter += Pass;
        place.Object.SetActive(true);

        void Pass(MivolEventCollider source, Collider who)
        {
            if (by.ccr is not { } body || who != body) return;
            place.onEnter -= Pass;
            then();
        }
    }

    /// <summary>Only the player's own hero moves the story on.</summary>
    protected bool IsHero(Collider who) => BattleManager.MyHero is { } hero && hero.trigger == who;
}
