/*
 * Runs the hero's slow-world ultimate, her recharging damage bonus, and her dash strike and ball
 * kick. UltimateStart sets the pace and hands out buffs, OnUpdate keeps them in step with who is
 * alive on both sides, and theWorldEnd undoes it, whether the ultimate ends or is started again.
 * The damage bonus is driven by a coroutine that WhenEnemyHurt restarts when a hit uses the bonus.
 * The weapon in hand decides between the ball kick and the inherited push, and whether her speed
 * bonuses count. afterStateReset has to run before the dash and kick states can be used.
 */
using static Brivor;
using Group = KQMAttribute.Group;
using Ids = KQMAbility.Ids;

/// <summary>
/// Rizade: pistol in one hand, blade in the other. Her ultimate slows down the world for everybody but her team, and her
/// first hit after a pause is a stab in the back.
/// </summary>
public partial class KQShellHeroPepper : KQShellHero
{
    /// <summary>How quick her team is while the world is slow, as a share of their usual pace.</summary>
    const float PaceInSlowWorld = .7f, MusicInSlowWorld = .5f;

    /// <summary>Seconds of a strike out of the dash.</summary>
    const float DashAttackTime = .7f;

    /// <summary>Metres.</summary>
    const float DashReach = 1;
    const float LandingVolume = .7f;
    const string FX_PlusDamage_Ground_Loop = "FX_PlusDamage_Ground_Loop";

    /// <summary>Shown while she strikes out of the dash.</summary>
    [SceneSet] public SceneObject? _conditionEnter;

    /// <summary>
    /// Holds her own ultimate buffs as well as the pace buffs given to mates. theWorldEnd removes
    /// from her those she still carries; mates lose theirs by id.
    /// </summary>
    readonly List<KQBuff> TheWorldBuffes = [];
    KQBuff? Pepper4BloodMedalBuff, _PepperAssassinBuff;
    /// <summary>
    /// Null only while no cycle is running. Together with a buff that is not null it means the
    /// bonus is ready and unspent.
    /// </summary>
    IEnumerator? _PepperAssassinTimeline;
    KQShellStateAction? _statePepperDash;
    StateBallKick? _stateBallKick;
    SceneObject? clock;
    /// <summary>
    /// One record shared by the whole team. UltimateStart builds it before anything calls HoldWorld
    /// or Hurry, which both rely on it being there.
    /// </summary>
    KQMBuff? quick;
    float slowPace;
    /// <summary>
    /// worldIsSlow spans UltimateStart to theWorldEnd. nobodyLeft remembers the last answer of
    /// NobodyToFight, so that OnUpdate acts only when it changes.
    /// </summary>
    bool worldIsSlow, nobodyLeft;

    public override KQMHero.Name heroName => KQMHero.Name.Rizade;
    public override Ids UltimateId => Ids.PepperBulletTime;
    public override Ids RecoverId => Ids.Pepper0Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Pepper;
    public override float UltimateDuration => Worth(UltimateId, 2);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new KQStateMeleeHeroPepper(shell, stateDash);

    bool HoldsGunBlade => dsWeaponSwitch.weaponNow.pose == Pose.gunBlade;

    public override void awake()
    {
        base.awake();
        KQPool.PrespawnFx("fxHerooAppearGroundedSmoke");
        if (ccr.IsGone()) return;
        var touch = new SceneObject("colliderDash", ccr.Object);
        touch.Add<Collider>(c => (c.Radius, c.Trigger) = (DashReach, true));
        touch.Add<Body>(b => (b.Gravity, b.Kinematic) = (false, true));
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        _statePepperDash = new KQShellStateAction("PepperDash", DashAttackTime, this, DashAttack);
        // Hidden on leaving the state rather than at the end of the animation, so an interrupted
        // strike does not leave it showing.
        _statePepperDash.OnExit += _ => _conditionEnter.OrNull()?.SetActive(false);
        // A new state starts with readyAt at 0, so a reset also clears the pause between kicks.
        _stateBallKick = new StateBallKick(this);
        states.AddRange([_stateBallKick, _statePepperDash]);
        MivolAlarm.Replace(ref _PepperAssassinTimeline, GetPepperAssassinTimeline());
    }

    void DashAttack()
    {
        _conditionEnter.OrNull()?.SetActive(true);
        skeletonAnimation.Clear();
        // Both layers get the same strike and slide, so the upper body does not go on with a
        // weapon pose of its own.
        for (var track = KQActorAnimationHero.BodyLayer; track <= KQActorAnimationHero.UpperLayer; track++)
        {
            skeletonAnimation.Set(track, "whole_SkillEX_DashAttack", false);
            skeletonAnimation.Queue(track, "whole_Skill_BackSliding", false);
        }
        aa.ThenIdle();
    }

    // ---- the world stands still

    public override void UltimateStart()
    {
        base.UltimateStart();
        // A second start while the first still runs clears the old buffs and clock effect first;
        // otherwise the bonuses would add up and the effect would be orphaned.
        if (worldIsSlow) theWorldEnd();
        worldIsSlow = true;
        const Ids talent = Ids.PepperBulletTime, aura = Ids.Pepper1TheWorldAuro, longer = Ids.Pepper4Duration;
        // A talent value of 80 gives 1 - 80 / 100 = 0.2. The value has to stay below 100, because
        // the team's pace is divided by this.
        slowPace = 1 - Worth(talent, 0) / 100;
        nobodyLeft = false;
        EventLog.Write($"{heroName} slows the world down to {slowPace:0.00}");

        var damage = Worth(talent, 1);
        if (contains(aura))
        {
            // The aura's damage takes the place of the basic one and is not added to it; only the
            // critical chance comes on top.
            damage = Worth(aura, 0);
            Take(GiftOfStat(aura, Group.increase_critical_strike_chance_percent, Worth(aura, 1)));
        }
        Take(Gift(talent, Group.increase_damage_percent, damage));
        if (contains(longer))
        {
            Take(GiftOfStat(longer, Group.increase_critical_strike_chance_percent, Worth(longer, 0)));
            Take(Gift(longer, Group.increase_critical_strike_damage_percent, Worth(longer, 1)));
        }
        // Makes up for the slow clock: at a slowPace of 0.2 the factor is 0.7 / 0.2 = 3.5, and 0.2
        // * 3.5 brings the team back to 0.7.
        quick = Gift(KQMBuff.Ids.PepperTheWorld, talent, default, PaceInSlowWorld / slowPace, effect: FX_PlusDamage_Ground_Loop);
        quick.Description = GetAbility(talent)!.Name;               // a pace says nothing in percent
        HurryTeam();
        foreach (var mate in Team.Alives.OfType<KQShellHero>()) mate.dsWeaponSwitch.weaponNow.clip.rate = 1;
        foreach (var slot in battleManager?.BattleUISlots?.uiSlots ?? [])
        {
            slot.Available = true;
            slot.Charge.rate = 1;
        }
        KQPool.spawnFx("TheWorld", Position);
        // The reference is kept because theWorldEnd has to despawn this effect by hand.
        clock = MivolPoolPoolKit.spawn(ModelAssets.Effect("TheWorldLoop"), despawnAfter: 0, parent: DisplayTransform);
        clock?.Transform.Position = PositionFeet;
        state = StateIdle;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "whole_SkillEX_Start", false);
        skeletonAnimation.Set(KQActorAnimationHero.UpperLayer, "whole_SkillEX_Start", false);
        aa.ThenIdle();

        void Take(KQMBuff record)
        {
            // AddBuff may give nothing back; only buffs really given are remembered for removal.
            if (AddBuff(record) is { } given) TheWorldBuffes.Add(given);
        }
    }

    /// <summary>Of two of her in one team the last one counts: both would make everybody quicker than in a world without her.</summary>
    void HurryTeam()
    {
        HoldWorld();
        foreach (var mate in Team.Alives)
        {
            // Taking the old pace off first keeps a repeated call from stacking two of them on one
            // mate.
            mate.RemoveAllBuffWithId(this, KQMBuff.Ids.PepperTheWorld);
            Hurry(mate);
        }
    }

    void Hurry(IKQTeamMember mate)
    {
        if (mate.AddBuff(this, quick!) is { } given) TheWorldBuffes.Add(given);
    }

    /// <summary>
    /// Without a battle this is false, so the world then stays slow.
    /// </summary>
    static bool NobodyToFight => battleManager is { } battle && (battle.FightIsOver || battle.teamEnemy.Alives.Count == 0);

    static void TuneMusic(float pitch)
    {
        if (battleManager?.BackgroundMusic is { Destroyed: false } song) song.Pitch = pitch;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!worldIsSlow) return;
        // Called only when the two differ, which is why Breathe can simply flip the flag.
        if (nobodyLeft != NobodyToFight) Breathe();
        // Who gets up meanwhile, or comes to help, would crawl with the enemies.
        foreach (var mate in Team.Alives.OfType<KQShell>())
            if (!mate.contains(KQMBuff.Ids.PepperTheWorld)) Hurry(mate);
    }

    /// <summary>
    /// When the last enemy has fallen time runs as usual until the next one comes. Whoever is on his way would else be
    /// waited for seven times as long.
    /// </summary>
    void Breathe()
    {
        nobodyLeft = !nobodyLeft;
        HoldWorld();
        // HoldWorld has just changed the value in the shared record, so those who already carry
        // the buff must be refreshed afterwards.
        foreach (var mate in Team.Alives.OfType<KQShell>()) mate.buffRefresh();
    }

    void HoldWorld()
    {
        // Clock, music and team pace change together. With slowPace 0.2 they are 0.2, 0.5 and 3.5
        // in a fight, and all 1 while nobody is left; changing one alone would make the team too
        // quick or too slow.
        Clock.Slow(this, nobodyLeft ? 1 : slowPace);
        TuneMusic(nobodyLeft ? 1 : MusicInSlowWorld);
        quick!.value = nobodyLeft ? 1 : PaceInSlowWorld / slowPace;
    }

    /// <summary>Her death ends it too. What slows the world without her stays as it is.</summary>
    public override void UltimateEnd()
    {
        base.UltimateEnd();
        if (worldIsSlow) theWorldEnd();
    }

    void theWorldEnd()
    {
        // Cleared first, so that the search for another slow world at the end cannot find her own.
        worldIsSlow = false;
        if (clock.IsAlive()) MivolPoolPoolKit.despawn(clock);
        clock = null;
        Clock.Release(this);
        TuneMusic(1);
        skeletonAnimation.TimeScale = 1;
        foreach (var mate in Team.Alives) mate.RemoveAllBuffWithId(this, KQMBuff.Ids.PepperTheWorld);
        foreach (var buff in TheWorldBuffes)
            if (buffes.Contains(buff)) buffRemove(buff);
        TheWorldBuffes.Clear();
        EventLog.Write($"{heroName} lets the world go on");
        // The lines above took the pace from every living mate and reset the music, so a friend
        // whose ultimate still runs has to hand out her own again.
        Team.Alives.OfType<KQShellHeroPepper>().FirstOrDefault(friend => friend.worldIsSlow)?.HurryTeam();
    }

    // ---- the stab in the back

    /// <summary>A moment for the bonus to work, then the pause, then it is there again until the next hit.</summary>
    IEnumerator GetPepperAssassinTimeline()
    {
        const Ids talent = Ids.PepperAssassin;
        var damage = contains(Ids.Pepper3FatalStrike) ? Worth(Ids.Pepper3FatalStrike, 0) : Worth(talent, 1);
        var pause = Worth(talent, 0);
        // The pause shortens only if nobody is within reach of her current push when this is
        // checked, at the start of the cycle. With 5 seconds and a value of 40 it becomes 5 * 0.6
        // = 3.
        if (contains(Ids.Pepper5Snipe) && statePush is { } push && KQBattle.CastMeleeNonAlloc(push.offensive) == 0) pause *= 1 - Worth(Ids.Pepper5Snipe, 0) / 100;
        yield return new WaitSeconds(Worth(talent, 2));
        buffRemove(_PepperAssassinBuff);
        _PepperAssassinBuff = null;
        yield return new WaitSeconds(pause);
        if (Destroyed) yield break;
        _PepperAssassinBuff = AddBuff(Gift(talent, Group.increase_damage_percent, damage, effect: "FX_PlusDamage_Loop"));
        // Set last: WhenEnemyHurt takes null as the sign that the next hit may start a new cycle.
        _PepperAssassinTimeline = null;
    }

    /// <summary>What she had ready was lost with her life.</summary>
    public override void Revive()
    {
        // Returning early for the living keeps a ready bonus from being thrown away by a needless
        // call.
        if (!Dead) return;
        base.Revive();
        MivolAlarm.Replace(ref _PepperAssassinTimeline, GetPepperAssassinTimeline());
    }

    public override void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        base.WhenEnemyHurt(sender, report);
        if (report.Killer != this || report.Victim is not { } victim) return;
        // Hits during the bonus's last moment or the pause find a running timeline and do not
        // restart it, so rapid fire cannot put off the recharge.
        if (contains(Ids.PepperAssassin) && _PepperAssassinTimeline == null && _PepperAssassinBuff != null)
        {
            MivolAlarm.Replace(ref _PepperAssassinTimeline, GetPepperAssassinTimeline());
            KQPool.spawnFx("Slash_PepperAssassin", victim.Position);
        }
        if (contains(Ids.Pepper3TheWorldExtra) && contains(KQMBuff.Ids.PepperTheWorld)) GainFury(report, Worth(Ids.Pepper3TheWorldExtra, 0) / 100);
        if (victim.Dead && contains(Ids.Pepper4BloodMedal) && HoldsGunBlade) WinMedal();
    }

    void WinMedal()
    {
        const Ids talent = Ids.Pepper4BloodMedal;
        // The old medal goes before the new one comes, so further kills renew it instead of
        // stacking it.
        RemoveAllBuffWithId(KQMBuff.Ids.Pepper4BloodMedal);
        AddBuff(Gift(KQMBuff.Ids.Pepper4BloodMedal, talent, default, Worth(talent, 2), Worth(talent, 4)));
        var seconds = Worth(talent, 0);
        // The talent gives the total healing, spread over its duration: 20 percent in 4 seconds is
        // 5 percent per second.
        ReplaceBuff(ref Pepper4BloodMedalBuff, GiftOfStat(talent, Group.increase_health_regenerate_max_hp_percent_per_second, Worth(talent, 1) / seconds, seconds));
    }

    float Pepper2DashSpeedScale
    {
        get
        {
            // The weapons are checked first because HoldsGunBlade reads the current one, and speed
            // may be asked for before there are any.
            if (dsWeaponSwitch is not { weapons.Length: > 0 } || !HoldsGunBlade) return 1;
            var scale = contains(Ids.Pepper2Dash) ? 1 + Worth(Ids.Pepper2Dash, 0) / 100 : 1;
            // The bonuses multiply: 20 and 10 percent give 1.2 * 1.1 = 1.32.
            return contains(KQMBuff.Ids.Pepper4BloodMedal) ? scale * (1 + Worth(Ids.Pepper4BloodMedal, 3) / 100) : scale;
        }
    }

    public override float speedValueWalk => base.speedValueWalk * Pepper2DashSpeedScale;
    public override float sppedValueRun => base.sppedValueRun * Pepper2DashSpeedScale;

    // ---- the kick

    bool KicksBalls => contains(Ids.Pepper2BallKick);
    public bool pepperDashEnable => _stateBallKick?.Ready ?? true;
    /// <summary>
    /// With the kick talent and no gun blade in hand only the kick's own pause counts; the base is
    /// not asked.
    /// </summary>
    public override bool canPush => HoldsGunBlade || (KicksBalls ? pepperDashEnable : base.canPush);
    public override IKQShellStatePush? statePush => KicksBalls && pepperDashEnable && !HoldsGunBlade ? _stateBallKick : base.statePush;

    /// <summary>Plays football with whoever stands too near.</summary>
    public sealed class StateBallKick(KQShellHeroPepper hero) : IKQShellStatePush
    {
        /// <summary>Seconds until the next kick, and until she can shove again.</summary>
        const float KickPause = 7, ShovePause = 2;

        readonly KQShellOffensive kick = new(_asset.Model.ShellAttack.find("pepperBallKick")!, hero);
        float left, readyAt;

        public string name => "pepperBallKick";
        public float AnimationScaler => 1;
        public IKQOffensive offensive => kick;
        public bool Ready => Clock.Time >= readyAt;
        public IKQShellState[] transitions => [.. hero.statesControl, .. new[] { hero.StateIdle }.OfType<IKQShellState>()];

        public void enter(KQShell shell)
        {
            hero.rootMethod = RootMethod.Disabled;
            var figure = hero.skeletonAnimation;
            figure.Clear();
            // If the animation is missing the length is 0, and the first Update returns her to
            // idle.
            left = figure.Set(KQActorAnimationHero.BodyLayer, "whole_Skill_EggKick_EquipSMG", false)?.Length ?? 0;
            figure.Set(KQActorAnimationHero.UpperLayer, "whole_Skill_EggKick_EquipSMG", false);
            hero.aa.ThenIdle();
            // Removing before adding keeps the handler subscribed once, even if the state is
            // entered again without an exit.
            figure.Cued -= onBallKick;
            figure.Cued += onBallKick;
            // Counted from the start of the kick, so one that is interrupted costs the full pause
            // too.
            readyAt = Clock.Time + KickPause;
            hero.RestFromPush(ShovePause);
        }

        /// <summary>Counts here, so that who is hit in the middle of a kick is not called back to it.</summary>
        public void Update(float deltaTime)
        {
            left -= deltaTime;
            if (left <= 0) hero.state = hero.StateIdle;
        }

        /// <summary>
        /// Leaving before the cue drops the handler, so an interrupted kick hits nobody.
        /// </summary>
        public void exit(KQShell shell) => hero.skeletonAnimation.Cued -= onBallKick;

        void onBallKick(int track, Cue e)
        {
            // The first cue unsubscribes, so a kick strikes once although two layers play the
            // animation.
            hero.skeletonAnimation.Cued -= onBallKick;
            kick.position = hero.Position;
            // This cast only counts who is in reach, for the log and the camera; SendAttack does
            // the hitting. The position must be set before both.
            var found = KQBattle.CastMeleeNonAlloc(kick);
            hero.AttackArgs.Killer = hero;
            KQBattle.SendAttack(kick, hero);
            KQAudio.SpawnAudioSource(hero.Position, KQAudio.Group.ballKick);
            EventLog.Write($"{hero.heroName} kicks {found}");
            if (found > 0 && battleManager is { } battle && battle.MyHero == hero) battle.ShakeCamera(CameraShakingPatern.hammer);
        }
    }

    protected override void onAppearHit(int track, Cue e)
    {
        base.onAppearHit(track, e);
        battleManager?.ShakeCamera(CameraShakingPatern.grenade);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        if (KQAudio.SpawnAudioSource(PositionFeet, KQAudio.Group.PepperAppearGrounded) is { } landing) landing.Volume *= LandingVolume;
    }
}
