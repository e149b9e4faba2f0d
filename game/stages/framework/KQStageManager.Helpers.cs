/// <summary>What scripts stage their dramas with. Camera, banners and modes are the battle manager's.</summary>
public abstract partial class KQStageManager
{
    /// <summary>Of the blow that ends a boss: the pace of time, real seconds of it, seconds of explosions, and of silence after them.</summary>
    const float SlowMotion = .1f, SlowSeconds = 3, Explosions = 5, Silence = 3.5f;

    /// <summary>Seconds in which the hero arrives and the player looks around.</summary>
    const float UntilTalk = 5;

    protected KQShellHero? MyHero => BattleManager.MyHero;

    /// <summary>Where the hero is, or where he would have begun.</summary>
    protected Vector3 HeroPosition => MyHero.OrNull()?.Position ?? BattleManager.Transform.Position;

    /// <summary>On the heroes' side.</summary>
    public KQShellMinion? npc(Minion id, Vector3 position) => npcMinion(id, position, BattleManager.teamHero);

    /// <summary>None for bosses and whatever else is no minion, although it came.</summary>
    public KQShellMinion? npcMinion(Minion id, Vector3 position, KQTeam team) => npc(id, position, team) as KQShellMinion;
    public IKQTeamMember? npc(Minion id, Vector3 position, KQTeam team) => BattleManager.CreateMinion(id, team, position);

    /// <summary>Ends with the last line.</summary>
    public Routine Dialouge(string group) => StartRoutine(BattleManager.DialoguePortrait?.QueueRoutine(group) ?? Nothing());

    /// <summary>Something happens with a line of the talk that is about to begin: with the last one, or with that many before it.</summary>
    protected void WithLine(int beforeLast, Action what)
    {
        StartRoutine(Wait());

        IEnumerator Wait()
        {
            while (BattleManager.DialoguePortrait is { InTalking: false }) yield return null;
            while (BattleManager.DialoguePortrait is { } box && box.LinesLeft > beforeLast) yield return null;
            what();
        }
    }

    /// <summary>Says the lines; the routine follows on the shared scheduler.</summary>
    protected void Say(string group, IEnumerator then)
    {
        if (BattleManager.DialoguePortrait is { } box) box.QueueSet(then, group);
        else MivolAlarm.Coroutine(then);
    }

    /// <summary>Still the one whom the script has created, and able to play its part.</summary>
    protected static bool Lives([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] KQShell? unit) => unit is { Destroyed: false, InLife: true, Dead: false };

    protected static IEnumerable<T> Living<T>(params IEnumerable<T?> units) where T : KQShell => units.Where(unit => Lives(unit))!;

    /// <summary>They walk so many metres along the street, to the left if negative, whoever stands in their way.</summary>
    protected static void March(IEnumerable<KQShell> units, float way)
    {
        foreach (var unit in units)
        {
            unit.pathfinding = false;
            unit.MovingTarget = unit.Position + Vector3.UnitX * way;
        }
    }

    /// <summary>It plays its part instead of fighting.</summary>
    protected static void Pose(KQShell unit, string animation, bool loop = true)
    {
        unit.StoryMode();
        unit.skeletonAnimation.Set(0, animation, loop);
    }

    /// <summary>Two sides that threaten each other until the hero comes: scenery of units that nobody has initialised yet.</summary>
    protected void Standoff(IEnumerable<KQShell> enemies, IEnumerable<KQShell> allies, Skeleton sheriff, string motion, KQShell dresser)
    {
        foreach (var enemy in enemies) enemy.skeletonAnimation.FlipX = true;
        sheriff.Set(0, motion, true);
        dresser.skeletonAnimation.FlipX = false;
        foreach (var (side, units) in new[] { (BattleManager.teamEnemy.color, enemies), (BattleManager.teamAlly.color, allies) })
            foreach (var unit in units)
            {
                unit.linker.hpBar?.Colour = side;
                unit.linker.hpBar?.applyRateBetweenZeroToOne(1);
            }
    }

    /// <summary>A section that is nothing but a fight: after so many seconds the next queue comes.</summary>
    protected IEnumerator Fight(Action clear, float after = 0, bool announced = false)
    {
        return Fight(Steps());

        IEnumerator Steps()
        {
            if (announced) BattleManager.UIEnemyIncoming();
            if (after > 0) yield return new WaitSeconds(after);
            clear();
        }
    }

    /// <summary>The same for one with steps of its own. No drama waits in it, so its enemies may meet the hero on his way there.</summary>
    protected static IEnumerator Fight(IEnumerator steps) => new PureFight(steps);

    protected sealed class PureFight(IEnumerator steps) : IEnumerator
    {
        public object? Current => steps.Current;
        public bool MoveNext() => steps.MoveNext();
        public void Reset() => steps.Reset();
    }

    /// <summary>A last section without words.</summary>
    protected IEnumerator Win(float after = 0)
    {
        if (after > 0) yield return new WaitSeconds(after);
        BattleManager.victory();
    }

    /// <summary>How most missions begin: the hero arrives, somebody says what it is about, and it is the player's turn.</summary>
    protected IEnumerator Briefing(string words, Action? meanwhile = null, float then = 0)
    {
        BattleManager.StoryMode();
        meanwhile?.Invoke();
        yield return new WaitSeconds(UntilTalk);
        yield return Dialouge(words);
        if (then > 0) yield return new WaitSeconds(then);
        BattleManager.ControlMode();
    }

    /// <summary>The end of a mission: the dust settles, somebody may say something, and it is won.</summary>
    protected IEnumerator Ending(string? words = null, float after = 1, float silence = 2)
    {
        if (after > 0) yield return new WaitSeconds(after);
        BattleManager.StoryMode();
        if (words != null) yield return Dialouge(words);
        if (silence > 0) yield return new WaitSeconds(silence);
        BattleManager.victory();
    }

    /// <summary>What has closed the street is gone, and whoever looks for a way finds it.</summary>
    protected static void ClearAway(SceneObject wall)
    {
        wall.SetActive(false);
        Ground.Rescan();
    }

    protected void FollowHero()
    {
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.display);
    }

    /// <summary>How a mission's first talk begins: the picture follows the hero, who looks down the street.</summary>
    protected void LookAtHero()
    {
        FollowHero();
        if (MyHero is { } hero) hero.FaceRight = true;
        BattleManager.cutsceneGroup?.Object.SetActive(false);
    }

    /// <summary>The way on, to the right, after so many seconds and until so many. It forgets what an earlier section had planned for the arrow.</summary>
    protected void Arrow(float after = 0, float until = float.PositiveInfinity)
    {
        MivolAlarm.Cancel(ArrowOff);
        MivolAlarm.Cancel(ArrowOn);
        if (after > 0) MivolAlarm.Invoke(ArrowOn, after);
        else ArrowOn();
        if (float.IsFinite(until)) MivolAlarm.Invoke(ArrowOff, until);
    }

    protected void HideArrow(float after = 0)
    {
        MivolAlarm.Cancel(ArrowOn);
        if (after > 0) MivolAlarm.Invoke(ArrowOff, after);
        else ArrowOff();
    }

    void ArrowOn() => BattleManager.uiShowGogogoToggle(right: true, active: true);
    void ArrowOff() => BattleManager.uiShowGogogoToggle(right: true, active: false);

    /// <summary>An actor stands about.</summary>
    protected static void Stand(Skeleton actor)
    {
        actor.Clear();
        actor.Set(0, "lower_Idle", true);
        actor.Set(1, "upper_Idle", true);
    }

    /// <summary>Several actors do the same.</summary>
    protected static void Play(IEnumerable<Skeleton> actors, string animation, bool loop)
    {
        foreach (var actor in actors) actor.Set(0, animation, loop);
    }

    /// <summary>Figures of the scene become fighters at once. On the heroes' side they belong to the player's hero.</summary>
    protected void Enlist(IEnumerable<KQShell> units, KQTeam team)
    {
        foreach (var unit in units)
        {
            if (!unit.Object.ActiveSelf) KQPool.spawnFx("FX_BirthSmoke_N", unit.PositionFeet);
            unit.Object.SetActive(true);
            unit.initialize(team, appear: false);
            if (team == BattleManager.teamHero) unit.Owner = MyHero;
        }
    }

    /// <summary>The hero makes his entrance at the end of a cut scene.</summary>
    protected void PresentHero()
    {
        if (MyHero is { } hero)
        {
            hero.stateAppear?.enter(hero);
            hero.FaceRight = true;
        }
        BattleManager.cutsceneGroup?.Object.SetActive(false);
    }

    public void BossHpBar(IKQTeamMember horror, string name)
    {
        ShowQuest(name);
        MirrorHealth(horror);
    }

    /// <summary>What it is about now, at the top of the screen.</summary>
    protected void ShowQuest(string what)
    {
        if (BattleManager.questGroup is not { } group || BattleManager.questText is not { } text) return;
        group.SetActive(true);
        text.Object.SetActive(true);
        text.Text = what;
    }

    /// <summary>The bar at the top shows the unit's health for the rest of its life.</summary>
    protected void MirrorHealth(IKQTeamMember unit)
    {
        if (BattleManager.targetHpSlider is not { } slider) return;
        slider.Object.SetActive(true);
        var life = (unit as Component)?.Object.PresentLife;
        slider.Value = unit.Hp.rate;
        unit.Hp.onChange += Show;

        void Show(IMivolRadio health)
        {
            if (life is { IsSame: false } || slider.IsGone()) unit.Hp.onChange -= Show;
            else slider.Value = health.rate;
        }
    }

    /// <summary>
    /// As soon as the unit has less than that share of its health the section begins. It counts for the rest of the fight, and
    /// nobody who heals himself leads back to an earlier one.
    /// </summary>
    protected void Below(IKQTeamMember unit, float share, int section) => unit.Hp.onChange += health =>
    {
        if (health.rate < share && BattleManager.CurrentSection <= section) goToSection(section);
    };

    /// <summary>The picture stays with the boss, so his end is told: nobody steers a hero whom he can't see.</summary>
    /// <param name="silence">Seconds after the last explosion.</param>
    public IEnumerator BossKillEffect(float silence = Silence)
    {
        BattleManager.StoryMode();
        MyHero?.AddBuff(KQMBuff.Ids.HealthLock);
        Clock.Scale = SlowMotion;
        yield return MivolAlarm.WaitForRealtimeSeconds(SlowSeconds);
        Clock.Scale = 1;
        BattleManager.KillAllEnemies();
        BattleManager.FreePrisonerCamera();
        yield return BattleManager.FullScreenExplsionFx(Explosions);
        yield return new WaitSeconds(silence);
    }
}
