/*
 * Runs the boss's bite, spit, summon and tentacle states as coroutines. An entry plays its
 * animation, waits, and fires Trigger.ExitTime to hand control back to the state machine.
 * SpitEntry picks a pattern by health; the patterns lead to Spit, which warns, launches a pooled
 * ball and leaves the landing to SpitHitGround. The pattern under way and the spits of a burst are
 * kept in fields, so that SpitExit can cancel them. Helpers are remembered as well, because those
 * still alive limit how many more may come.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Bite, spit, summon and tentacles.</summary>
public partial class BossDivuv
{
    /// <summary>Metres: from where he snaps, and how far his jaws reach.</summary>
    const float BiteReach = 2, BiteRadius = 3;

    /// <summary>A ball of spit rises with that speed (m/s) in slow air, is announced a second before, and splashes so far (m).</summary>
    const float SpitUp = 10, SpitPace = .65f, SpitWarning = 1, SplashRadius = 2;
    const int MostZombies = 2;

    /// <summary>Of his health.</summary>
    const float TentacleHealth = .01f;

    // ---- Bite

    IEnumerator BiteEntry()
    {
        // The sign lasts until the "melee" cue, when MeleeEvent strikes; both use BiteRadius, so
        // what is shown is what is hit.
        DangerSigns.Circle(Position, BiteRadius, BiteWarning);
        // Removed before it is added: a bite broken off before its cue leaves its handler behind,
        // and two handlers would strike twice.
        Figure.Cued -= MeleeEvent;
        Figure.Cued += MeleeEvent;
        Play("whole_Bite", "粉紅毛先生咬");
        thanIdle();
        yield return new WaitSeconds(2);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    /// <summary>
    /// Read from the animation, so a retimed bite keeps its sign in step; 0 if the animation isn't
    /// found.
    /// </summary>
    float BiteWarning => Figure.Find("whole_Bite")?.TimeOf("melee") ?? 0;

    void MeleeEvent(int track, Cue e)
    {
        // Other cues leave the handler in place; the first "melee" takes it off, so one bite
        // strikes once.
        if (e.Name != "melee") return;
        Figure.Cued -= MeleeEvent;
        // A bite that was interrupted bites nobody.
        if (_stateMachine.State == State.Bite) Strike(Attack(KQModel.Attack.BossDivuvMeleeBite), Position, BiteRadius);
    }

    // ---- Spit

    IEnumerator Spit(Vector3 targetPosition)
    {
        if (!DangerSigns.Reaches(targetPosition, SplashRadius)) yield break;
        var start = _linker.VomitLocator!.Position;
        // Reckoned for this start and for SpitPace. The launch below must use the same start and
        // TimeScale, or the ball misses the announced place.
        var velocity = KQProjectile.CalculateInitialVelocity(start, targetPosition, SpitUp, SpitPace);
        KQShell.AttackWarning(targetPosition + Vector3.UnitY, KQShell.FX_WayWarning_Circle);
        yield return new WaitSeconds(SpitWarning);
        // The first one goes out before the ball comes down.
        KQPool.spawnFx(KQShell.FX_WayWarning_Circle, targetPosition);
        var ball = KQPool.spawnFx("FXPoisonBall", start);
        KQAudio.Play3D(start, "粉紅毛先生放招", Loud);
        if (ball?.Get<KQProjectile>() is not { } flying) yield break;
        (flying.Fletching, flying.TimeScale) = (true, SpitPace);
        flying.Launch(velocity, start, useGravity: true);
        // As a trigger it flies through walls and still reports what it touches. SpitHitGround
        // turns this off again before the ball returns to the pool.
        ball.Get<Collider>()?.Trigger = true;
        if (ball.Get<MivolEventCollider>() is not { } touch) yield break;
        touch.onEnter -= SpitHitGround;
        touch.onEnter += SpitHitGround;
    }

    void SpitHitGround(MivolEventCollider source, Collider other)
    {
        // It comes down where it was announced, whatever wall is in its way.
        if (other.Object.Layer != Layers.Ground) return;
        // Unhooked first, so that a second piece of ground touched in the same fall makes no
        // second splash.
        source.onEnter -= SpitHitGround;
        var point = source.Transform.Position;
        // Looks from 10 m above the ball to 10 m below it: at height 0.3 that is from 10.3 down to
        // -9.7. If no ground is found, the ball's own position serves.
        if (Physics.Ray(point + new Vector3(0, 10, 0), -Vector3.UnitY, out var ground, 20, Layers.Mask(Layers.Ground))) point = ground.Point;
        EventLog.Write($"{data.id}'s spit lands at {point.X:0.0} {point.Z:0.0} on {other.Object}");
        KQBattle.CastAndSend(point, SplashRadius, EnemyLayer, new KQOffensive { attack = Attack(KQModel.Attack.BossDivuvFireball), Shell = this, position = Position });
        KQAudio.Play3D(point, "綠毒液炸彈", Loud);
        PoisonPool.Spill(point, new KQShellOffensive(Attack(KQModel.Attack.ZombieChobbyRangedPool), this), null);
        source.Get<Collider>()?.Trigger = false;
        MivolPoolPoolKit.despawn(source.Object);
    }

    /// <summary>All at once, at places that were chosen before.</summary>
    IEnumerator BurstSpit(params Vector3[] poses)
    {
        foreach (var pose in poses)
        {
            // Each spit is a coroutine of its own, so stopping the burst wouldn't stop it; the
            // list lets SpitExit reach it.
            var spit = Spit(pose);
            _BurstSpitCoroutines.Add(spit);
            MivolAlarm.Coroutine(spit);
        }
        // With the .6 below this makes one second, as long as SpitWarning: the balls leave .6 s
        // into the animation.
        yield return new WaitSeconds(.4f);
        Play("whole_skill_Vomit", "粉紅毛先生咬");
        thanIdle();
        yield return new WaitSeconds(.6f);
    }

    /// <summary>One after the other, each at where its target stands then.</summary>
    IEnumerator ContinuousSpit(params Func<Vector3>[] poses)
    {
        foreach (var pose in poses)
        {
            // Asked once per spit, so warning, ball and sound share one place even if the target
            // walks on. A spit takes .4 + .6 s, so seven take about 7 s.
            var target = pose();
            MivolAlarm.Coroutine(Spit(target));
            yield return new WaitSeconds(.4f);
            Figure.Set(0, "whole_skill_Vomit", false);
            KQAudio.Play3D(target, "粉紅毛先生放招", Loud);
            thanIdle();
            yield return new WaitSeconds(.6f);
        }
        _stateMachine.Fire(Trigger.ExitTime);
    }

    /// <summary>A line of so many through its target, three metres apart.</summary>
    IEnumerator Line(Vector3 along, int count)
    {
        var feet = TargetFeet();
        // The whole-number half puts the target in the middle of an odd count: 5 gives +6, +3, 0,
        // -3, -6 metres. An even count would lean to one side: 4 gives +6, +3, 0, -3.
        return BurstSpit([.. Enumerable.Range(0, count).Select(i => feet + along * (3 * (count / 2 - i)))]);
    }

    IEnumerator Vertical3SpitEntry() => Line(Vector3.UnitZ, 3);
    IEnumerator Vertical5SpitEntry() => Line(Vector3.UnitZ, 5);
    IEnumerator Horizon3SpitEntry() => Line(Vector3.UnitX, 3);
    IEnumerator Horizon5SpitEntry() => Line(Vector3.UnitX, 5);

    IEnumerator RandomSpit3Entry()
    {
        var feet = TargetFeet();
        // One offset is added and another, drawn anew, is subtracted, so the two lie on opposite
        // sides of the ball at his feet.
        return BurstSpit(feet + Aside(), feet - Aside(), feet);
        static Vector3 Aside() => new Vector3(Chance.Game.Value, 0, Chance.Game.Value) * 3;
    }

    static Vector3 OnCircle() => GetHorizontalCircle(4, 360 * Chance.Game.Value);

    IEnumerator EvenBurstSpitEntry()
    {
        var feet = TargetFeet();
        // The feet are read once for all five balls, but each draws its own angle on the circle.
        return BurstSpit([.. Enumerable.Range(0, 5).Select(_ => feet + OnCircle())]);
    }

    /// <summary>
    /// What is repeated is the question, not its answer: each spit asks for the feet and an angle
    /// anew. The last goes straight at the feet.
    /// </summary>
    IEnumerator EvenContinuousSpitEntry() => ContinuousSpit([.. Enumerable.Repeat(() => TargetFeet() + OnCircle(), 4), TargetFeet]);
    IEnumerator Continuous(int count) => ContinuousSpit([.. Enumerable.Repeat(TargetFeet, count)]);

    IEnumerator SpitEntry()
    {
        // At exactly half his health he still uses the three milder patterns. They are functions,
        // so only the picked one is called and reads where the target stands.
        Func<IEnumerator>[] patterns = Hp.rate >= .5f
            ? [Vertical3SpitEntry, Horizon3SpitEntry, () => Continuous(3)]
            : [Vertical5SpitEntry, Horizon5SpitEntry, RandomSpit3Entry, EvenBurstSpitEntry, EvenContinuousSpitEntry, () => Continuous(7)];
        yield return MivolAlarm.Coroutine(running = Chance.Game.Pick(patterns)());
        yield return new WaitSeconds(2);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    /// <summary>
    /// The pattern or volley now being spat; SpitExit stops it through this.
    /// </summary>
    IEnumerator? running;

    /// <summary>What has not left his mouth stays in it.</summary>
    void SpitExit()
    {
        // The pattern goes first, so that it can't add spits to the list while that is emptied.
        // Balls already launched fly on, for their landing hangs on their own handler.
        MivolAlarm.Cancel(running);
        running = null;
        foreach (var spit in _BurstSpitCoroutines) MivolAlarm.Cancel(spit);
        _BurstSpitCoroutines.Clear();
    }

    // ---- Those who help him

    IEnumerator SummonTotatoEntry()
    {
        Play("whole_Throw_up", "粉紅毛先生出場吼叫");
        thanIdle();
        // With two zombies alive he only roars and waits. PotatoDied frees a place again.
        if (_minions.Count < MostZombies && Battle?.CreateMinion(Minion.EliteDidaDaZez, Team, Position) is { } zombie)
        {
            zombie.Died += PotatoDied;
            KQPool.spawnFx("fxHerooAppearGroundedSmoke", Position);
            _minions.Add(zombie);
        }
        yield return new WaitSeconds(2);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    void PotatoDied(object? sender, KQAttackArgs e)
    {
        if (sender is not IKQTeamMember zombie) return;
        zombie.Died -= PotatoDied;
        _minions.Remove(zombie);
    }

    IEnumerator TentacleEntry()
    {
        Play("whole_Throw_up", "粉紅毛先生出場吼叫");
        thanIdle();
        yield return new WaitSeconds(2);
        // Takes the first place whose locator is alive and whose tentacle is missing or dead. If
        // there is none, the state ends without the extra second.
        if (Array.Find(_linker.TentaclePairs, place => place.Locator.IsAlive() && place.Tentacle is null or { Dead: true }) is { } free
            && MivolPoolPoolKit.spawn(Hub.GetResourceCache<KQFactoryMinionLinker>("Shells/Tentacle"), free.Locator!.Position, despawnAfter: 0) is { } template)
        {
            if (free.Tentacle is { } old) old.Despawn();
            var tentacle = new Tentacle(template, Team);
            // The maximum comes before the rate, which is a share of it: with 5000 health of his
            // own, the tentacle starts with 50 of 50.
            tentacle.Hp.max = TentacleHealth * Hp.max;
            tentacle.Hp.rate = 1;
            free.Tentacle = tentacle;
            yield return new WaitSeconds(1);
        }
        _stateMachine.Fire(Trigger.ExitTime);
    }
}
