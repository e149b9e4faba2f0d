using MIVOL;

/// <summary>What a hit makes a unit do: turn, stagger, fly, burst or freeze.</summary>
public abstract partial class KQShell
{
    /// <summary>A shift throws a weak unit with this speed (m/s); from the full weight (hit points) on it stands.</summary>
    const float ShiftForce = 5, LightWeight = 1000, HeavyWeight = 11_000;
    const float ShiftTime = .5f, ShiftFriction = 30;

    const string CorpseBurst = "Fx/FxCorpseScartter";
    const float BurstForce = 10, BurstTime = 10;

    /// <summary>Ends a freeze. It counts in game time, since the frozen unit's own time stands still.</summary>
    public sealed class ShockCounter(KQShell shell) : Counter
    {
        public KQShell Shell => shell;

        public override void Timesup()
        {
            base.Timesup();
            shell.delayToRemove();
        }
    }

    MivolCreatureFriction? __friction;

    public ShockCounter shockCounter { get; }

    protected KQShell() => shockCounter = new ShockCounter(this);

    public virtual float controlFreeCooldown => data.timeControlFree;

    /// <summary>Seconds that the present reaction holds, counted from its start.</summary>
    public float getTimeControlled(KQShellStateFaint state)
    {
        var time = HurtRsult.control?.time ?? 0;
        return Math.Clamp(time - value(KQMAttribute.Group.reduce_controled_time_in_seconds), 0, time);
    }

    /// <summary>Where the last hit came from.</summary>
    public Vector3 _onRepelForce() => HurtRsult.positionFrom;

    public virtual void toControlState(KQMControl? control, Vector3 position)
    {
        if (control == null || !InLife) return;
        // What it cries out at this very blow is heard, and so are its last words.
        if (Talking is not { Position: 0 }) InterruptTalk();
        HurtRsult = HurtRsult with { control = control };
        var fromLeft = position.X < Position.X;
        switch (control.type)
        {
            case KQMControl.Type.faint or KQMControl.Type.blowaway or KQMControl.Type.repel: _flip.flip(fromLeft); break;
            case KQMControl.Type.pull: _flip.flip(position.X > Position.X); break;
        }
        switch (control.type)
        {
            case KQMControl.Type.scartter: scartter(); break;
            case KQMControl.Type.shift: Shift(fromLeft); break;
            case KQMControl.Type.faint: state = stateFaint; break;
            case KQMControl.Type.blowaway: state = stateBlowaway; break;
            case KQMControl.Type.repel: state = stateRepel; break;
            case KQMControl.Type.pull: state = statePull; break;
            case KQMControl.Type.ballhurt: state = stateBallHurt; break;
            default: state = stateHurt; break;
        }
    }

    /// <summary>Pushed without being stopped in what it does: who is in the air goes on falling.</summary>
    void Shift(bool toRight)
    {
        var flies = _rootMethod == RootMethod.Physics && ccr is { Grounded: false };
        if (!flies) friction = ShiftFriction;
        var fall = flies && _creatureController is { Destroyed: false } mover ? MathF.Min(0, mover.vecForce.Y) : 0;
        var force = Geometry.Lerp(ShiftForce, 0, (healthMax - LightWeight) / (HeavyWeight - LightWeight));
        forceSet(new(toRight ? force : -force, fall, 0), ShiftTime);
    }

    /// <summary>Throws the unit. After the time (s) it moves again as before; 0 leaves that to who throws. The frozen stand.</summary>
    public void forceSet(Vector3 force, float time)
    {
        if (_creatureController is not { Destroyed: false } mover || TimeSpeed == 0) return;
        if (_rootMethod != RootMethod.Physics) _stateRecord = _rootMethod;
        rootMethod = RootMethod.Physics;
        if (ccr.IsAlive()) ccr.Enabled = true;
        mover.vecForce = force;
        var flat = force with { Y = 0 };
        if (_front != null && flat != default) _front.Rotation = Geometry.Facing(flat);
        pushLeft = time;
    }

    public MivolCreatureFriction? _friction
    {
        get
        {
            if (__friction.IsAlive() || _creatureController.IsGone()) return __friction;
            return __friction = _creatureController.Object.Add<MivolCreatureFriction>(f => (f.creature, f.valuePerSecound) = (_creatureController, 0));
        }
    }

    /// <summary>What a push loses of its speed in a second, in m/s.</summary>
    public float friction
    {
        get => _friction?.valuePerSecound ?? 0;
        set
        {
            if (_friction is { } it) it.valuePerSecound = value;
        }
    }

    /// <summary>Stage scripts throw units with it.</summary>
    public void BlowAway(Vector3 positionFrom)
    {
        FaceRight = positionFrom.X > Position.X;
        state = stateBlowaway;
    }

    /// <summary>Some can't be torn apart: heroes, and whom the player protects, since he can pay for them to get up again.</summary>
    protected virtual bool StaysWhole => battleManager?.Protectee == this;

    public virtual void scartter()
    {
        if (!StaysWhole)
        {
            scartter(force: false);
            return;
        }
        // The blow that would have done it may have been the last one.
        if (_hp.value <= 0) Die(AttackArgs);
        state = stateBlowaway;
    }

    /// <summary>Bursts the unit: it dies with nobody to blame and leaves only pieces. A copy of another player's unit does so when forced.</summary>
    public void scartter(bool force)
    {
        if (!InLife || (isHologram && !force)) return;
        var place = Position;
        if (MivolPoolPoolKit.spawn(Cached<KQScartterEffect>(CorpseBurst), place, BurstTime) is { } burst)
            foreach (var piece in burst.febrics)
                piece.rigidbody.Push((piece.rigidbody.Transform.Position - HurtRsult.positionFrom).Unit() * (Chance.Looks.Value * BurstForce));
        KQPool.spawnFx("fxHitSpawnerFleshBlade", place);
        KQPool.spawnFx("fxHitSpawnerFleshBlade", place);
        KQAudio.SpawnAudioSource(place, KQAudio.Group.controlScartter);
        Die(new KQAttackArgs { Victim = this });
        despawn();
    }

    /// <summary>Stops the unit's time for as long as the buff lasts. Bosses are too strong for it.</summary>
    public void ShockEffect(KQMBuff e, Colour color)
    {
        if (Role == KQBattle.Role.Boss) return;
        Shock(e.duration, color);
        AddBuff(new KQMBuff(KQMBuff.Ids.controlFree) { value = 0, duration = e.duration });
        AddBuff(new KQMBuff(KQMBuff.Ids.TimeSpeedScaler) { value = 0 });
        if (_creatureController.IsAlive()) _creatureController.vecForce = default;
        shockCounter.Start(e.duration);
    }

    /// <summary>The freeze is over.</summary>
    public void delayToRemove()
    {
        RemoveAllBuffWithId(KQMBuff.Ids.TimeSpeedScaler);
        skeletonAnimation.TimeScale = 1;
    }

    void EndFreeze()
    {
        shockCounter.Stop();
        shockCounter.Duration = 0;
        MivolAlarm.Cancel(_hitTimeEffect);
        _hitTimeEffect = null;
        skeletonAnimation.Enabled = true;
        skeletonAnimation.TimeScale = 1;
        if (_creatureController.IsAlive()) _creatureController.timeScale = 1;
        if (skeletonAnimation.Get<SkeletonView>() is { } view) view.Paint.Shader = Shader.Plain;
    }
}
