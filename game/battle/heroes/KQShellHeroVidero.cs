/*
 * Turns food, pickups and the ultimate into strength that runs out, and ties further effects to
 * the shield, the crowd around him and his song. Bites, pickups and the start of the ultimate all
 * end in VideroMTBff, which lengthens one damage buff up to a ceiling. Strong asks whether that
 * buff still runs, and Videro30TauntAttack strikes back only while it does. During a meal OnUpdate
 * moves the legs and eating waits for the timeline, until EatExit ends both. UltimateStart and
 * UltimateEnd enclose the song; they share the flag Sings, without which the end skips its own
 * cleaning up.
 */
using Halvemont.MobileGameBrivor;
using Group = KQMAttribute.Group;
using Ids = KQMAbility.Ids;

/// <summary>
/// Videro: eats, dances, and hides behind his shield. Whatever he eats or picks up makes him stronger for a while, and he
/// goes on walking with his mouth full.
/// </summary>
public partial class KQShellHeroVidero : KQShellHero, KQShellHero.FeetChecker.IAnimationController
{
    /// <summary>A whole meal's worth of bites.</summary>
    const float Feast = 100;

    /// <summary>So many times as much is picked up as is bitten off.</summary>
    const float PickupsPerBite = 5;

    /// <summary>Metres.</summary>
    const float TauntRadius = 3, Near = 10;

    /// <summary>Seconds for which the courage of who stands alone lasts, and of the fades between the battle's music and his own.</summary>
    const float CrowdTime = 1, MusicFade = 3;

    [SceneSet(Needed = true)] public AudioClip? UltimateMusicFx;

    readonly List<IKQTeamMember> enemyiesNear = [];
    readonly List<KQBuff> UltimateBuffes = [];
    /// <summary>
    /// The buffs at present in force, kept so that a new one can take the place of the old instead
    /// of adding to it.
    /// </summary>
    KQBuff? VideroMTBuff, Videro25SorrowCryBuff, Videro25BullyingAngerBuff, Videro25BullyingIgnorerBuff;
    AudioSource? ultimateMusicFx;
    /// <summary>
    /// Marks the one life of the pooled sound that he began. It must be asked before
    /// ultimateMusicFx is touched, for the pool may have ended that life meanwhile.
    /// </summary>
    LifeHandle musicLife;
    /// <summary>
    /// Not null only from the start of a meal until EatExit; OnUpdate takes it as the sign that he
    /// eats.
    /// </summary>
    IEnumerator? _EatingEffectTimeline;
    FeetChecker? _FeetChecker;
    /// <summary>
    /// The Clock.Time up to which the next counterblast is barred.
    /// </summary>
    float Videro30TauntAttackTime;

    /// <summary>His song takes the place of the battle's music.</summary>
    public bool Sings { get; private set; }

    public override KQMHero.Name heroName => KQMHero.Name.Videro;
    public override Ids UltimateId => Ids.VideroHotBlood;
    public override Ids RecoverId => Ids.Videro5Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Tubbic;
    protected override IKQShellState? UltimateState => _stateUltiamte;
    /// <summary>
    /// The talent lengthens it by a percentage: 10 seconds and a talent worth 20 give 10 * 1.2 =
    /// 12. Unlearned it counts 0 and changes nothing.
    /// </summary>
    public override float UltimateDuration => Worth(UltimateId, 4) * (1 + value(Ids.Videro10VeryLoud, 0) / 100);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new Melee(shell, stateDash);

    /// <summary>A number of a talent, 0 unless he has learned it.</summary>
    float value(Ids talent, int index) => contains(talent) ? Worth(talent, index) : 0;

    /// <summary>
    /// False as long as he has no switcher or no weapons, so weaponNow is read only when there is
    /// something to hold.
    /// </summary>
    bool Holds(Pose pose) => dsWeaponSwitch is { weapons.Length: > 0 } hands && hands.weaponNow.pose == pose;

    // ---- eating makes strong

    public void VideroMTBff(float interval)
    {
        // A learned talent replaces the basic number here and does not add to it. The same goes
        // for the ceiling and the rate below.
        var damage = contains(Ids.Videro15BulletEating) ? Worth(Ids.Videro15BulletEating, 0) : Worth(Ids.VideroMT, 1);
        // The rate is seconds of strength for each unit of interval, a quotient of two numbers of
        // the talent: 6 for every 2 makes 3.
        var (most, rate) = contains(Ids.Videro10Eating)
            ? (Worth(Ids.Videro10Eating, 0), Worth(Ids.Videro10Eating, 2) / Worth(Ids.Videro10Eating, 1))
            : (Worth(Ids.VideroMT, 4), Worth(Ids.VideroMT, 3) / Worth(Ids.VideroMT, 2));
        var seconds = rate * interval;
        // What the running buff holds is added before ReplaceBuff puts another in its place, so
        // eating on prolongs it. With 28 seconds there, 3 new ones and a ceiling of 30, he gets 30
        // and not 31.
        if (Strong) seconds += VideroMTBuff!.data.duration;
        if (contains(Ids.VideroMT)) ReplaceBuff(ref VideroMTBuff, Gift(Ids.VideroMT, Group.increase_damage_percent, damage, MathF.Min(seconds, most), "FX_VideroBuff"));
        if (contains(Ids.Videro25SorrowCry)) ReplaceBuff(ref Videro25SorrowCryBuff, GiftOfStat(Ids.Videro25SorrowCry, Group.IncreaseResistance, Worth(Ids.Videro25SorrowCry, 0)));
    }

    /// <summary>
    /// The field still points to the buff after it has run out, so a test for null is not enough;
    /// the list of his buffs decides.
    /// </summary>
    bool Strong => VideroMTBuff != null && buffes.Contains(VideroMTBuff);

    protected override void ItemPicked(KQItemCollector sender, KQItemCollector.PickedArgs args)
    {
        base.ItemPicked(sender, args);
        // A donut counts by the second number of the talent, anything else by the first. Divided
        // by PickupsPerBite, a worth of 10 feeds him like an interval of 2.
        if (contains(Ids.Videro20DeepBreath)) VideroMTBff(Worth(Ids.Videro20DeepBreath, args.ItemDrop is KQItemDropHealthDonut ? 1 : 0) / PickupsPerBite);
    }

    protected override bool CancelFoodWithMoving => false;

    /// <summary>
    /// The upper body chews while the legs stay free: only the upper layer gets the eating
    /// animations, and the body layer is left to Run and Stop.
    /// </summary>
    protected override IEnumerator eating()
    {
        rootMethod = RootMethod.PathFinding;
        speed = speedRun;
        _FeetChecker ??= new FeetChecker(this);
        _FeetChecker.Reset();
        // Kept in the field and not only in a local variable, because OnUpdate looks at it and
        // EatExit must be able to cancel it.
        _EatingEffectTimeline = EatEffectTimline();
        var meal = MivolAlarm.Coroutine(_EatingEffectTimeline);
        // Changing to the chewing of who walks is not yet the first bite.
        skeletonAnimation.Ended -= StartEatingLoopAnimation;
        Stop();
        skeletonAnimation.Set(KQActorAnimationHero.UpperLayer, "upper_Skill_Eat", false);
        skeletonAnimation.Queue(KQActorAnimationHero.UpperLayer, "upper_Skill_EatLoop", true);
        // Listened to again only after both animations are set. Taking the handler off before also
        // keeps it from being attached twice when one meal follows another.
        skeletonAnimation.Ended += StartEatingLoopAnimation;
        yield return meal;
        aa.playIdle();
        state = StateIdle;
    }

    /// <summary>
    /// Called with Stop through the FeetChecker's interface. Neither may touch the upper layer, or
    /// the chewing would break off.
    /// </summary>
    public void Run() => skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "lower_Run", true);
    public void Stop() => skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "lower_Stand", true);
    KQShellHero FeetChecker.IAnimationController.Hero => this;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_EatingEffectTimeline != null) _FeetChecker?.Update();
    }

    protected override void EatingUpdate(KQMSlotItemFood food, float interval)
    {
        base.EatingUpdate(food, interval);
        VideroMTBff(interval);
    }

    protected override void EatExit(KQShellStateAction action)
    {
        base.EatExit(action);
        // Leaving the state early must end the timeline too. The null then keeps OnUpdate from
        // moving the legs over the animations of the next state.
        MivolAlarm.Cancel(_EatingEffectTimeline);
        _EatingEffectTimeline = null;
    }

    // ---- hits that he takes and gives

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        // Comes before the hit is worked out, so the counterblast does not depend on what the hit
        // does to him.
        Videro30TauntAttack();
        return base.Hurt(offensive, report);
    }

    public override void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        base.WhenEnemyHurt(sender, report);
        // A report without attack data counts as no melee hit, since null is not equal to true.
        if (report.Killer == this && report.Result.AttackData?.tags.Contains(KQMAttack.Tag.melee) == true) Videro30TauntAttack();
    }

    /// <summary>Nobody touches who has just eaten.</summary>
    void Videro30TauntAttack()
    {
        if (!contains(Ids.Videro30Taunt) || !Strong || !InBattleMode || Clock.Time <= Videro30TauntAttackTime) return;
        // Set before the blast, so that a call arising from the blast itself already finds the new
        // waiting time.
        Videro30TauntAttackTime = Clock.Time + Worth(Ids.Videro30Taunt, 2);
        Blast(new KQMAttack { damage = KQFormula.AverageRareAttack(backendHero!), radius = TauntRadius });
        KQPool.spawnFx("FX_Explosion_Air_Big", Position + Chance.Looks.InSphere());
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
    }

    // ---- what he holds, and who stands around him

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        // Counted afresh each second; an enemy at exactly Near metres is not included.
        enemyiesNear.Clear();
        foreach (var enemy in Team.enemy!.Alives)
            if (Vector3.Distance(enemy.Position, Position) < Near) enemyiesNear.Add(enemy);
        // The buff lasts as long as the pause between two counts, so it is renewed while the crowd
        // stands and runs out by itself when too few are left.
        if (!Dead && contains(Ids.Videro25BullyingAnger) && enemyiesNear.Count >= Worth(Ids.Videro25BullyingAnger, 0))
            ReplaceBuff(ref Videro25BullyingAngerBuff, Gift(Ids.Videro25BullyingAnger, Group.increase_damage_percent, Worth(Ids.Videro25BullyingAnger, 1), CrowdTime));
    }

    protected override void onWeaponSwitch(KQWeaponSwitcher switcher, KQWeapon weapon)
    {
        base.onWeaponSwitch(switcher, weapon);
        // The old buff goes first whatever he takes up now, so changing from shield to shield does
        // not pile up resistance.
        buffRemove(Videro25BullyingIgnorerBuff);
        Videro25BullyingIgnorerBuff = weapon.pose != Pose.shield || !contains(Ids.Videro25BullyingIgnorer) ? null
            : AddBuff(GiftOfStat(Ids.Videro25BullyingIgnorer, Group.IncreaseResistance, Worth(Ids.Videro25BullyingIgnorer, 1)));
    }

    /// <summary>
    /// The two talents multiply, and the second counts only with an hmg in hand: 20 and 10 percent
    /// give 1.2 * 1.1 = 1.32. Walking and running share the factor.
    /// </summary>
    float Videro15ChargeSpeedScaller => (1 + value(Ids.Videro15Charge, 1) / 100) * (Holds(Pose.hmg) ? 1 + value(Ids.Videro25HeavyShooter, 1) / 100 : 1);
    public override float speedValueWalk => base.speedValueWalk * Videro15ChargeSpeedScaller;
    public override float sppedValueRun => base.sppedValueRun * Videro15ChargeSpeedScaller;
    public override float LeechPercent => base.LeechPercent + (Holds(Pose.shield) ? value(Ids.Videro20EnemyEating, 1) : 0);
    public override bool canPush => Holds(Pose.shield) || base.canPush;

    // ---- he sings

    public override void UltimateStart()
    {
        base.UltimateStart();
        // Takes away what an ultimate that was not properly ended may have left, before new buffs
        // enter the same list.
        CleanUltimateBuffes();
        PlayOwnMusic();
        AddUltiamteBuff(Ids.Videro10VeryLoud, 1, Group.increase_damage_percent);
        AddUltiamteBuff(Ids.Videro20ExcitingCry, 0, Group.increase_attack_speed_percent);
        AddUltiamteBuff(Ids.Videro20ExcitingCry, 1, Group.increase_speed_percent);
        // The interval is so long that the ceiling in VideroMTBff, rather than the time eaten,
        // will usually set the length.
        VideroMTBff(Feast);
    }

    public override void UltimateEnd()
    {
        base.UltimateEnd();
        // StopOwnMusic clears the flag, so a second end finds nothing to do, and an end without a
        // start leaves his buffs alone.
        if (!Sings) return;
        StopOwnMusic();
        CleanUltimateBuffes();
        buffRemove(unmoved);
        buffRemove(buffUltimate);
        buffUltimate = null;
    }

    void AddUltiamteBuff(Ids talent, int index, Group group)
    {
        // AddBuff may give nothing back; only buffs that he really got are remembered for removal.
        if (contains(talent) && AddBuff(Gift(talent, group, Worth(talent, index))) is { } given) UltimateBuffes.Add(given);
    }

    void CleanUltimateBuffes()
    {
        foreach (var buff in UltimateBuffes) buffRemove(buff);
        UltimateBuffes.Clear();
    }

    void PlayOwnMusic()
    {
        // Ends an earlier song first; otherwise FollowVolume would be attached twice and the old
        // sound would lose its owner.
        StopOwnMusic();
        Sings = true;
        // Hits and pauses may make his ultimate longer than the song, and he runs about while he sings.
        ultimateMusicFx = KQAudio.SpawnAudioSource(Position, false, UltimateMusicFx, 1);
        ultimateMusicFx?.Loop = true;
        ultimateMusicFx?.Transform.SetParent(DisplayTransform);
        musicLife = ultimateMusicFx?.Object.PresentLife ?? default;
        _asset.MusicVolume.Changed += FollowVolume;
        // The event tells only of later changes, so the present volume is fetched by hand. The
        // handler uses neither argument, which is why null will do.
        FollowVolume(null, null);
        battleManager?.SongBegins(this, MusicFade);
    }

    void FollowVolume(object? sender, VolumeArgs? change)
    {
        if (musicLife.IsSame) ultimateMusicFx!.Volume = _asset.MusicVolume.Value;
    }

    void StopOwnMusic()
    {
        // Makes the method harmless to repeat, and keeps SongEnds from being reported without a
        // SongBegins.
        if (!Sings) return;
        Sings = false;
        _asset.MusicVolume.Changed -= FollowVolume;
        // If the sound has already gone back to the pool, its object may serve somebody else and
        // must not be despawned here.
        if (musicLife.IsSame) MivolPoolPoolKit.despawn(musicLife.Instance);
        ultimateMusicFx = null;
        battleManager?.SongEnds(this, MusicFade);
    }

    protected override void OnDestroyed()
    {
        // The setting would otherwise go on calling a hero who no longer exists. Taking off a
        // handler that is not attached does nothing.
        _asset.MusicVolume.Changed -= FollowVolume;
        base.OnDestroyed();
    }

    protected override void onAppearHit(int track, Cue e)
    {
        base.onAppearHit(track, e);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
    }

    /// <summary>Two blows with the shield.</summary>
    public class Melee(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        protected override IEnumerator<ComboData> Combos() => Steps(2);
    }
}
