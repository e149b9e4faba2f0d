/// <summary>Sends out rockets that wander about before they choose somebody.</summary>
public class KQShellMinionBadassGatlingShadow : KQShellMinionBadassGatling
{
    const string Rocket = "pEnemyChaser_OuterSquad";
    const int Rockets = 3;

    /// <summary>Seconds: until the first one, between two, after the last, and until one that has found nobody burns out.</summary>
    const float Charging = 2, Between = .2f, After = 2, BurnsOut = 20;

    /// <summary>Seconds that a rocket wanders at least, that chance may add, and that it takes aim.</summary>
    const float ChasingTime = 1.5f, ChasingNoise = 5, Aiming = 1;

    /// <summary>Metres a second: at the start, and what the last dash adds. The pull towards the target, and what brakes it.</summary>
    const float StartSpeed = 6, DashForce = 3, Pull = 20, Drag = 3;

    /// <summary>The share by which a wandering rocket turns in a tick; metres to where it wanders, above its gunner, and of its burst.</summary>
    const float Turning = .02f, WanderFar = 10, WanderHigh = 2, Burst = 2;

    public override KQModel.Minion DataId => KQModel.Minion.ShadowBadass_gatling;
    public override Vector3 posTargetFlash => FlashFleePosition(HurtRsult.positionFrom);

    public override void afterStateReset()
    {
        base.afterStateReset();
        BiggerDisply();
        addHurtFlash();
    }

    protected override KQShellStateAction NewStateShoot()
    {
        var shooting = new KQShellStateAction(this, ShootEntryCoroutine);
        shooting.OnExit += _ => ExitShoot();
        return shooting;
    }

    IEnumerator ShootEntryCoroutine()
    {
        ShootEntry();
        yield return Wait(Charging);
        for (var i = 0; i < Rockets; i++)
        {
            Sound("battleRPGFire");
            Launch();
            yield return Wait(Between);
        }
        skeletonAnimation.Set(1, "upper_Finish_EquipHMG", false);
        yield return Wait(After);
        state = StateIdle;
    }

    void Launch()
    {
        if (MivolPoolPoolKit.spawn(ModelAssets.Effect(Rocket), GunPoint, BurnsOut) is not { } rocket) return;
        var wander = Position + new Vector3(Chance.Game.Value * WanderFar * faceInFloat, WanderHigh, 0);
        EventLog.Write($"{LogName} shoots EliteBadassEnemyChaser after {Charging / Clock.Step:0} ticks");
        MivolAlarm.Coroutine(EnemyChaserLife(rocket.PresentLife, wander, new(Attack("EliteBadassEnemyChaser"), this), Team.enemy!, faceInFloat));
    }

    /// <summary>It outlives its gunner, so it knows by itself whom it looks for.</summary>
    static IEnumerator EnemyChaserLife(LifeHandle rocket, Vector3 wander, KQShellOffensive offensive, KQTeam enemies, float facing)
    {
        var body = rocket.Instance!.Get<Body>()!;
        var place = body.Transform;
        (body.Velocity, body.Drag) = (new(facing * StartSpeed, 0, 0), 0);
        for (var tick = 0; tick * Clock.Step < ChasingTime + Chance.Game.Value * ChasingNoise; tick++)
        {
            var speed = body.Velocity.Length();
            body.Velocity = Vector3.Lerp(body.Velocity, (wander - place.Position).Unit() * speed, Turning).Unit() * speed;
            place.LookAt(place.Position + body.Velocity);
            yield return null;
            if (!rocket.IsSame) yield break;
        }
        var target = KQObserver.Calculate(place.Position, enemies).nearest - Vector3.UnitY ?? place.Position + body.Velocity;
        WarnAround(target + Vector3.UnitY, Burst);
        body.Drag = Drag;
        for (var seconds = 0f; seconds < Aiming; seconds += Clock.Delta)
        {
            body.AddForce((target - place.Position).Unit() * Pull);
            place.LookAt(place.Position + body.Velocity);
            yield return null;
            if (!rocket.IsSame) yield break;
        }
        body.Drag = 0;
        body.Velocity += (target - place.Position).Unit() * DashForce;
        rocket.Instance!.Get<MivolEventCollider>()!.onEnter += EnemyChaserHit;

        void EnemyChaserHit(MivolEventCollider source, Collider other)
        {
            if (!rocket.IsSame) source.onEnter -= EnemyChaserHit;
            if (!rocket.IsSame || other.Object.Layer != Layers.Ground && other.Object.Layer != enemies.layerReciever) return;
            source.onEnter -= EnemyChaserHit;
            var at = source.Transform.Position;
            MivolPoolPoolKit.despawn(source.Object);
            KQAudio.Play3D(at, "explodeSmall", KQAudio.MinionVolumeScale);
            KQPool.spawnFx("FX_Explosion_Air_Big", at);
            KQBattle.CastAndSend(at, Burst, enemies.layerReciever, offensive);
        }
    }
}
