/// <summary>His spikes, the fall from the sky, the charge, and how he feeds on his own.</summary>
public partial class KQShellBossZorori
{
    /// <summary>Of a spike: seconds in which the ground glows before it comes, its reach, and how deep its ground may lie (m).</summary>
    const float SpikeWarning = 1, SpikeRadius = 1, LookFrom = 2;

    /// <summary>Metres between the spikes of a line and of a row, and seconds between two.</summary>
    const float LineStep = 1.5f, RowStep = 1.4f, SpikeInterval = .1f;

    /// <summary>The first and the last spike of a line, counted from him.</summary>
    const int FirstOfLine = 2, LastOfLine = 19;

    /// <summary>Of the charge: seconds of laughing at its victim, metres a second, seconds of running.</summary>
    const float Aim = 1, ChargeForce = 15, ChargeTime = .7f;

    /// <summary>Metres within which he finds one of his own to feed on, and the share of his health that it gives.</summary>
    const float AbsorbRadius = 5, AbsorbGain = .05f;

    readonly List<Collider> colliderBlackList = [];
    readonly List<IKQTeamMember> tmplist = [];
    readonly KQMAttack AbsorbAttack = new() { damage = 0, control = new(KQMControl.Type.hurt, 5, 1) };
    readonly KQMBuff BossZororiAbsorb = new(KQMBuff.Ids.Attribute)
    {
        AttributeGroup = KQMAttribute.Group.IncreaseResistance, value = 100, duration = 3, Description = "BossZororiAbsorb", prfabFxAttachFileName = "FX_PlusArmor_Loop",
    };

    // ---- Spikes

    /// <summary>Over a hole there is none. What he has begun goes on without him while others fight, but not into the victory or a film.</summary>
    void spawnSpike(Vector3 pos)
    {
        if (Dead && battleManager is not { FightGoesOn: true } || !DangerSigns.Reaches(pos, SpikeRadius) || !Physics.Ray(pos + new Vector3(0, LookFrom, 0), -Vector3.UnitY, out _, mask: Layers.Mask(Layers.Ground))) return;
        KQPool.spawnFx("FxZororiSpike", pos);
        KQAudio.Play3D(Position, "武士刀殭屍刺擊", Loud);
        MivolAlarm.Invoke(() =>
        {
            if (!Destroyed && Strike(Attack(KQModel.Attack.BossZororiSpikeTrack), pos, SpikeRadius)) Sound("刀砍擊中03");
        }, SpikeWarning);
    }

    void spawnSpike(Vector3 direction, int index) => spawnSpike(Position + direction.Unit() * (LineStep * index) - new Vector3(0, Hip, 0));

    public IEnumerator horizontalSpikes(Vector3 start)
    {
        for (var i = 0; i < 10; i++)
        {
            spawnSpike(start - new Vector3(RowStep * i, 0, 0));
            yield return new WaitSeconds(SpikeInterval);
        }
    }

    /// <summary>A row through where his prey stands now.</summary>
    IEnumerator HorizontalFromPrey() => horizontalSpikes(Prey + new Vector3(RowAhead, -Hip, 0));

    /// <summary>They come up where his prey stands: who keeps running is safe.</summary>
    public IEnumerator chasingeSpikes()
    {
        KQPool.spawnFx(fxDangerWarning, Prey);
        for (var i = 0; i < 10; i++)
        {
            spawnSpike(Prey - new Vector3(0, Hip, 0));
            yield return new WaitSeconds(.3f);
        }
    }

    /// <summary>One line at his prey: step aside.</summary>
    public IEnumerator oddSpiks()
    {
        var way = Prey - Position;
        for (var i = FirstOfLine; i <= LastOfLine; i++)
        {
            spawnSpike(way, i);
            yield return new WaitSeconds(SpikeInterval);
        }
    }

    /// <summary>Four lines that leave out his prey: stand still.</summary>
    public IEnumerator evenSpikes()
    {
        var way = (Prey - Position).Unit();
        var (left, right) = (Vector3.Cross(way, Vector3.UnitY).Unit(), Vector3.Cross(Vector3.UnitY, way).Unit());
        Vector3[] rays = [Between(left, way, .4f), Between(left, way, .8f), Between(right, way, .4f), Between(right, way, .8f)];
        for (var i = FirstOfLine; i <= LastOfLine; i++)
        {
            foreach (var ray in rays) spawnSpike(ray, i);
            yield return new WaitSeconds(SpikeInterval);
        }
    }

    /// <summary>Along the arc from one to the other, which stand at a right angle.</summary>
    static Vector3 Between(Vector3 from, Vector3 to, float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.PI / 2);
        return from * cos + to * sin;
    }

    public IEnumerator trippleEven()
    {
        for (var i = 0; i < 3; i++)
        {
            MivolAlarm.Coroutine(evenSpikes());
            yield return new WaitSeconds(1.5f);
        }
    }

    public IEnumerator fasterOdd()
    {
        for (var i = 0; i < 10; i++)
        {
            MivolAlarm.Coroutine(oddSpiks());
            yield return new WaitSeconds(.5f + .05f * i);
        }
    }

    /// <summary>One great spike under his prey.</summary>
    public IEnumerator spikeRoutine()
    {
        var attack = Attack(KQModel.Attack.BossZororiSpikeAura);
        Play("whole_Skill_DarkSword", "whole_Idle");
        Sound("diggingStart");
        yield return new WaitSeconds(Conjuring);
        var place = Prey;
        if (_spike.IsAlive())
        {
            _spike.Transform.Position = place - new Vector3(0, Hip, 0);
            _spike.SetActive(false);
            _spike.SetActive(true);
        }
        yield return new WaitSeconds(1);
        var hit = Strike(attack, place, attack.radius);
        battleManager?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        yield return new WaitSeconds(.6f);
        if (hit) yield return MivolAlarm.Coroutine(Laugh());
        state = StateIdle;
    }

    IEnumerator Laugh()
    {
        skeletonAnimation.Set(0, "whole_Skill_Laugh", true);
        Sound("蜘蛛王06");
        yield return new WaitSeconds(2);
    }

    // ---- The fall from the sky

    public IEnumerator surpriceAttack()
    {
        yield return null;
        rootMethod = RootMethod.Physics;
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Skill_SurpriseAttackPre", false);
        Sound("錘子攻擊03");
        Vanish();
        yield return new WaitSeconds(.9f);
        yield return MivolAlarm.Coroutine(surpriseAttackDown());
    }

    /// <summary>Goes on also when its state was left; only the dead stay where they are.</summary>
    public IEnumerator surpriseAttackDown()
    {
        if (Dead || !InLife) yield break;
        var attack = Attack(KQModel.Attack.BossZororiSurpriseAttack);
        setCreaturePosition(Standing(Prey));
        DangerSigns.Circle(Position, attack.radius, 1.3f);
        KQPool.spawnFx(fxDangerWarning, Position);
        yield return new WaitSeconds(1);
        if (Dead || !InLife) yield break;
        skeletonAnimation.Set(0, "whole_Skill_SurpriseAttack", false);
        Sound("diggingStart");
        AttackReceiver.active = true;
        yield return new WaitSeconds(.3f);
        if (Dead || !InLife) yield break;
        var hit = Strike(attack, Position, attack.radius);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        Sound("explode");
        battleManager?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        if (hit) yield return MivolAlarm.Coroutine(Laugh());
        state = StateIdle;
    }

    // ---- The charge

    public IEnumerator run()
    {
        colliderBlackList.Clear();
        skeletonAnimation.Set(0, "whole_Skill_Laugh", true);
        Sound("蜘蛛王06");
        var way = (Prey - Position) with { Y = 0 };
        DangerSigns.Lane("FxWayWanring", PositionFeet, way, ChargeForce * ChargeTime, 6);
        yield return new WaitSeconds(Aim);
        Play("whole_RunPre", "whole_Run");
        Sound("錘子攻擊03");
        yield return new WaitSeconds(.3f);
        if (_ccrHit.IsAlive())
        {
            _ccrHit.Object.Layer = Layers.Default;
            _ccrHit.onEnter -= hit;
            _ccrHit.onEnter += hit;
        }
        FaceRight = way.X > 0;
        rootMethod = RootMethod.Physics;
        forceSet(way.Unit() * ChargeForce, ChargeTime);
        friction = 2;
        yield return new WaitSeconds(ChargeTime);
        StopCharge();
        friction = 30;
        Play("whole_Stop", "whole_Idle");
        Sound("衝02");
        yield return new WaitSeconds(1);
        state = StateIdle;
    }

    void StopCharge()
    {
        if (_ccrHit.IsAlive()) _ccrHit.onEnter -= hit;
    }

    /// <summary>Everybody in his way, once. Each time that he touches them can be heard.</summary>
    void hit(MivolEventCollider source, Collider collider)
    {
        if (collider.Get<KQAttackReceiver>() is not { Reciever: { } victim } box || box.Owner?.Team == Team) return;
        Sound("刀砍擊中03");
        if (colliderBlackList.Contains(collider)) return;
        colliderBlackList.Add(collider);
        EventLog.Write($"{LogName} runs into somebody");
        victim.Hurt(new KQShellOffensive(Attack(KQModel.Attack.BossZororiTackle), this));
    }

    // ---- Feeding

    public IEnumerator absorb()
    {
        tmplist.Clear();
        foreach (var member in Team.Alives)
            if (member != this && member is KQShellMinion && Vector3.Distance(member.Position, Position) <= AbsorbRadius) tmplist.Add(member);
        var target = MIVOL.Utility.RandomChooseNonAlloc(tmplist) as KQShell;
        var life = target?.Life ?? default;
        if (target != null)
        {
            KQPool.spawnFx("FxTriangleMark", target.PositionFeet);
            KQPool.spawnFx("FX_Poison_N", target.Position);
        }
        Play("whole_Skill_Darkness", "whole_Idle");
        if (target != null)
        {
            target.Hurt(new KQShellOffensive(AbsorbAttack, this));
            target.AddBuff(this, BossZororiAbsorb);
            KQPool.spawnFx("FX_GreenFog", target.Position);
        }
        yield return new WaitSeconds(3);
        if (target == null || !life.IsSame || target.Dead)
        {
            state = StateIdle;
            yield break;
        }
        (rootMethod, pathfinding) = (RootMethod.PathFinding, true);
        MovingTarget = target.Position + new Vector3(2, 0, 0);
        skeletonAnimation.Set(0, "whole_Walk", true);
        yield return new WaitSeconds(1.5f);
        FaceRight = target.Position.X > Position.X;
        rootMethod = RootMethod.SkeletalRig;
        Play("whole_Melee1", "whole_Idle");
        yield return new WaitSeconds(.5f);
        if (life.IsSame && !target.Dead)
        {
            KQPool.spawnFx("FxFlashPuffOut", target.Position);
            target.despawn();
            yield return new WaitSeconds(.5f);
            Hp.rate += AbsorbGain;
            KQPool.spawnFx("FX_PlusHealth_Big", PositionFeet - new Vector3(0, 0, .2f));
            skeletonAnimation.Set(0, "whole_Skill_Laugh", true);
            yield return new WaitSeconds(3);
        }
        state = StateIdle;
    }
}
