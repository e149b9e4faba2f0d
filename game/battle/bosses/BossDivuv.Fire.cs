/*
 * Drops fire balls, raises fire pillars and plays the three spell cards MegaSpit,
 * SpellCardFireLaby and SpellCardHyperBeam. Balls and pillars run as separate coroutines that show
 * a sign, wait and end in Burst, so they overlap and may outlast the state that began them. The
 * two fire entries close with Trigger.ExitTime, while the spell cards stand between SpllcaredHead
 * and SpellCardFoot. MegaSpit borrows the spit patterns and shares the field running with them
 * through Volley.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Fire from the sky and from the ground, and the three spell cards.</summary>
public partial class BossDivuv
{
    /// <summary>Seconds from the first sign of a falling ball and of a pillar to its blow.</summary>
    const float BallFalls = 1.5f, PillarGlows = 1;

    /// <summary>Balls of the labyrinth: how many, metres a second, and how deep in the street they begin (m from him).</summary>
    const int LabyrinthBalls = 20;
    const float BallSpeed = 2, BallDepth = 8;

    /// <summary>Metres: how thick and long his beam is.</summary>
    const float BeamRadius = 2, BeamLength = 10;

    /// <summary>What he has begun goes on without him while others fight, but not into the victory or a film.</summary>
    bool Comes(Vector3 pos, KQModel.Attack what) => (!Dead || Battle is { FightGoesOn: true }) && DangerSigns.Reaches(pos, Attack(what).radius);

    /// <summary>
    /// Comes is asked only before the sign. A ball once announced bursts 1.5 s later at the same
    /// place, wherever the target has gone.
    /// </summary>
    IEnumerator FallingFireBall(Vector3 pos)
    {
        if (!Comes(pos, KQModel.Attack.BossDivuvFireball)) yield break;
        KQPool.spawnFx("Fx_FallingFireBall", pos);
        KQAudio.Play3D(pos, "粉紅毛屁屁開火", Loud);
        yield return new WaitSeconds(BallFalls);
        Burst(KQModel.Attack.BossDivuvFireball, pos);
    }

    IEnumerator FirePillar(Vector3 pos)
    {
        if (!Comes(pos, KQModel.Attack.BossDivuvFirePillar)) yield break;
        KQPool.spawnFx("FX_GroundFire", pos);
        yield return new WaitSeconds(PillarGlows);
        Burst(KQModel.Attack.BossDivuvFirePillar, pos);
    }

    /// <summary>
    /// The radius comes from the attack's data, the same that Comes measures with, so a change
    /// there moves both together.
    /// </summary>
    void Burst(KQModel.Attack id, Vector3 pos)
    {
        var attack = Attack(id);
        Battle?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        KQAudio.Play3D(pos, "explode", Loud);
        Strike(attack, pos, attack.radius);
    }

    IEnumerator FireBallEntry()
    {
        Play("whole_Throw_up", "粉紅毛先生放招");
        thanIdle();
        for (var i = 0; i < 7; i++)
        {
            // Not waited for, and aimed anew each time. The seventh starts after 3 s and bursts at
            // 4.5 s, a second after the state's trigger at 3.5 s.
            MivolAlarm.Coroutine(FallingFireBall(Around(TargetFeet(), 5)));
            yield return new WaitSeconds(.5f);
        }
        _stateMachine.Fire(Trigger.ExitTime);
    }

    // ---- Pillars

    IEnumerator FirePillarEntry()
    {
        Play("whole_Intimidate_Start", "粉紅毛先生出場吼叫");
        Figure.Queue(0, "whole_Intimidate_Loop", true);
        // From 70 % of his health up there is only the random pattern, from 30 % up to 70 % there
        // are four, and below that only the two waves.
        Func<IEnumerator>[] patterns = Hp.rate >= .7f ? [RandomFirePillar]
            : Hp.rate >= .3f ? [RandomFirePillar, ChasingFirePillar, FirePillarWall, FirePillarWaveForward]
            : [FirePillarWaveClamp, FirePillarWaveForward];
        // The loop queued above goes on while this waits, so the pattern's length decides how long
        // he threatens.
        yield return MivolAlarm.Coroutine(Chance.Game.Pick(patterns)());
        Figure.Set(0, "whole_Intimidate_End", false);
        thanIdle();
        yield return new WaitSeconds(1);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    IEnumerator RandomFirePillar()
    {
        // Read once, unlike in ChasingFirePillar: all eight pillars rise around where the target
        // stood at the start, so walking away helps.
        var middle = TargetFeet();
        for (var i = 0; i < 8; i++)
        {
            MivolAlarm.Coroutine(FirePillar(Around(middle, 5)));
            yield return new WaitSeconds(1);
        }
    }

    IEnumerator ChasingFirePillar()
    {
        for (var i = 0; i < 5; i++)
        {
            // A pillar glows for 1 s and the next comes after .5 s, so two glow at once on the
            // target's trail.
            MivolAlarm.Coroutine(FirePillar(TargetFeet() + GetHorizontalCircle(.5f, 360 * Chance.Game.Value)));
            yield return new WaitSeconds(.5f);
        }
    }

    /// <summary>A ring around his target: stand still in its middle.</summary>
    IEnumerator FirePillarWall()
    {
        var middle = TargetFeet();
        // Eight pillars, at 0, 45 and so on to 315 degrees, all 3 m from the middle and lit
        // together.
        for (var degree = 0; degree < 360; degree += 45) MivolAlarm.Coroutine(FirePillar(middle + GetHorizontalCircle(3, degree)));
        yield return new WaitSeconds(2);
    }

    /// <summary>Columns across the whole street, one after the other.</summary>
    IEnumerator FirePillarWave(int size, Vector3 startPosition, float space, float interval)
    {
        for (var i = 0; i < size; i++)
        {
            // Five pillars at +4, +2, 0, -2 and -4 m in depth from the start. Taking off Hip
            // brings them from the height of his position down to the ground. The sign of space
            // gives the wave its direction.
            for (var z = 4; z >= -4; z -= 2) MivolAlarm.Coroutine(FirePillar(startPosition + new Vector3(i * space, -KQShell.Hip, z)));
            yield return new WaitSeconds(interval);
        }
    }

    IEnumerator FirePillarWaveForward() => FirePillarWave(5, Position, -2, .5f);

    /// <summary>From both ends towards the middle.</summary>
    IEnumerator FirePillarWaveClamp()
    {
        // Started on its own, while the second wave is handed back for the caller to wait for.
        // Both take 3 s: this one rises at -14, -12, -10 m from him, the other at 0, -2, -4, which
        // leaves a gap between -10 and -4.
        MivolAlarm.Coroutine(FirePillarWave(3, Position - new Vector3(14, 0, 0), 2, 1));
        return FirePillarWave(3, Position, -2, 1);
    }

    // ---- Spell cards

    /// <summary>Takes a deep breath.</summary>
    void Throw()
    {
        Play("whole_Throw_Start", "粉紅毛先生放招");
        Figure.Queue(0, "whole_Throw_Loop", true);
        // The end is queued at once, so the breath finishes by itself. SpellCardFireLaby plays
        // start and loop again without it, and calls EndThrow when its last ball is out.
        EndThrow();
    }

    void EndThrow()
    {
        Figure.Queue(0, "whole_Throw_End", false, 1);
        thanIdle();
    }

    IEnumerator MegaSpit()
    {
        SpllcaredHead();
        Throw();
        yield return new WaitSeconds(3);
        // Each volley takes about a second and reads the target's feet when it is called, so the
        // next one follows him.
        yield return Volley(BurstSpit(TargetFeet()));
        yield return Volley(Vertical3SpitEntry());
        yield return Volley(Vertical3SpitEntry());
        yield return Volley(Vertical5SpitEntry());
        // Not waited for, so the line across comes in the same moment: a cross of two lines of
        // five, both with their middle at his feet.
        MivolAlarm.Coroutine(Vertical5SpitEntry());
        yield return Volley(Horizon5SpitEntry());
        yield return new WaitSeconds(2);
        SpellCardFoot();
    }

    /// <summary>
    /// Keeps the volley where SpitExit looks for it, and returns it so that the card can wait for
    /// its end.
    /// </summary>
    Routine Volley(IEnumerator spits) => MivolAlarm.Coroutine(running = spits);

    IEnumerator SpellCardFireLaby()
    {
        SpllcaredHead();
        Throw();
        yield return new WaitSeconds(2);
        Play("whole_Throw_Start", "粉紅毛先生放招");
        Figure.Queue(0, "whole_Throw_Loop", true);
        yield return new WaitSeconds(1);
        for (var i = 1; i <= LabyrinthBalls; i++)
        {
            // Spreads the balls evenly over the street's depth: a draw of 0 gives +8 m, .25 gives
            // +4, .5 gives 0 and 1 gives -8.
            RollFireBall(Position + new Vector3(0, 0, BallDepth * (1 - 2 * Chance.Game.Value)));
            if (i < LabyrinthBalls) yield return new WaitSeconds(1);
        }
        EndThrow();
        yield return new WaitSeconds(2);
        SpellCardFoot();
    }

    void RollFireBall(Vector3 from)
    {
        if (!DangerSigns.Reaches(from, 1)) return;
        var ball = KQPool.spawnFx("FireBallHorizon", from);
        KQAudio.Play3D(from, "燃燒", Loud);
        // Without gravity it keeps its height and rolls along -X at 2 m a second, 20 m in ten
        // seconds.
        if (ball?.Get<Body>() is { } body) (body.Velocity, body.Gravity) = (new(-BallSpeed, 0, 0), false);
        if (ball?.Get<MivolEventCollider>() is not { } touch) return;
        touch.onEnter -= OnFireBallEnter;
        touch.onEnter += OnFireBallEnter;
    }

    void OnFireBallEnter(MivolEventCollider source, Collider other)
    {
        // It rolls on through whatever is on another layer; the first touch on this one ends it.
        if (other.Object.Layer != EnemyLayer) return;
        source.onEnter -= OnFireBallEnter;
        // Read before the ball goes back to the pool, where its position is no longer its own.
        var place = source.Transform.Position;
        MivolPoolPoolKit.despawn(source.Object);
        var attack = Attack(KQModel.Attack.BossDivuvFireball);
        Strike(attack, place, attack.radius);
        // The blow is struck at the ball's height, but the explosion is drawn on the ground,
        // reckoned from his own position.
        var ground = place with { Y = Position.Y - KQShell.Hip };
        KQPool.spawnFx("ExplodeGroundFatZombieSmall", ground);
        KQAudio.Play3D(ground, "explode", Loud);
    }

    IEnumerator SpellCardHyperBeam()
    {
        SpllcaredHead();
        Throw();
        yield return new WaitSeconds(2);
        Play("whole_HyperBeam", "粉紅毛屁屁開火");
        // Off and on again, so that the slash starts anew even if it was still active from the
        // last beam.
        _linker.Slash.OrNull()?.Object.SetActive(false);
        _linker.Slash.OrNull()?.Object.SetActive(true);
        thanIdle();
        yield return new WaitSeconds(1.2f);
        KQAudio.Play3D(Position, "外星侵略者", Loud);
        Battle?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        var beam = _linker.HyperBeam!.Transform;
        // The blows below go along -X whatever way the beam is turned, so it is set straight to
        // show where they fall.
        beam.Rotation = Quaternion.Identity;
        beam.Object.SetActive(true);
        var attack = Hub.Model.ShellAttack.find("BossDivuvHyperBeam")!;
        // The attack's data give the number of blows and the pause after each: a clip of 5 and a
        // cooldown of .2 would make five blows in a second. Who stays in the beam is struck by
        // each.
        for (var i = 0; i < attack.clip; i++)
        {
            // Sweeps a ball of 2 m radius over 10 m. A collider without a receiver leaves a null
            // here, and the log counts it too.
            KQAttackReceiver?[] hit = [.. Physics.SphereAll(beam.Position, BeamRadius, -Vector3.UnitX, BeamLength, Layers.Mask(EnemyLayer)).Select(one => one.Collider.Get<KQAttackReceiver>())];
            EventLog.Write($"{data.id}'s beam hits {hit.Length}");
            KQBattle.sendAttack(hit, new KQShellOffensive(attack, this), new KQAttackArgs(this));
            yield return new WaitSeconds(attack.cooldown);
        }
        yield return new WaitSeconds(2);
        ShowBeam(false);
        SpellCardFoot();
    }
}
