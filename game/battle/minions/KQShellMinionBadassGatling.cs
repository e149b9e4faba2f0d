/// <summary>Rakes the ground in front of it with a gun that others mount on trucks, and shoves away who comes under the barrel.</summary>
public class KQShellMinionBadassGatling : KQShellMinionBadassZombie
{
    /// <summary>Metres between which it shoots, and to whom it shoves; seconds between two uses.</summary>
    const float Far = 10, Near = 2, ShootPause = 7, ShovePause = 3;

    /// <summary>Seconds: until the barrels are up to speed, of fire at most, and until they stand again.</summary>
    const float SpinUp = 1.2f, Fire = 8, SpinDown = 1.7f;

    /// <summary>So many shots of the time go by before the first one is heard.</summary>
    public const int SilentShots = 5;

    /// <summary>Metres: where the bullets strike, how wide, and how far the gunner keeps away from its enemy.</summary>
    const float Nearest = 2, Spread = 5, Burst = 2, KeepAway = 5;
    const float WarningAbove = 2.5f, MotorLoudness = .3f;

    LifeHandle warningFx;
    IEnumerator? legs;

    protected SceneObject ganFx { get; private set; } = null!;
    public override KQModel.Minion DataId => KQModel.Minion.ZombieBadass_gatling;
    public IKQMAttack gun => Attack("ZombieBadassGatling");

    /// <summary>The end of the barrels.</summary>
    public Vector3 GunPoint => skeletonAnimation.BoneInWorld("muzzle");

    /// <summary>A shot on the ground somewhere in front of it.</summary>
    public Vector3 PositionToShoot => PositionFeet + new Vector3(faceInFloat * (Chance.Game.Value * Spread + Nearest), 0, Chance.Game.Value);

    public override void awake()
    {
        base.awake();
        ganFx = MakeGunFire();
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var shove = new KQStateMeleeMinion(this, [Attack("ZombieBadassRepel")], aaMinion);
        shove.onCast += _ => Sound("錘子攻擊03");
        shove.onHit += _ => Sound("盾牌攻擊02");
        var shooting = NewStateShoot();
        states.AddRange([shooting, shove]);
        ChaseState.behavioursSet(
            new KQShellBehaviourTeam(Team.enemy!, this, Far, ShootPause, shooting) { MinDistance = Near, EnemyWitness = true },
            new KQShellBehaviourTeam(Team.enemy!, this, Near, ShovePause, shove));
    }

    protected virtual KQShellStateAction NewStateShoot()
    {
        var shooting = new KQShellStateAction(this, BasicShoot);
        shooting.OnExit += _ => ExitShoot();
        return shooting;
    }

    /// <summary>The barrels begin to turn, and everybody can see and hear it.</summary>
    public void ShootEntry()
    {
        skeletonAnimation.Set(1, "upper_Charge_EquipHMG", false);
        skeletonAnimation.Queue(1, "upper_ShootLoop_EquipHMG", true);
        skeletonAnimation.Set(0, "lower_Stand_EquipHMG2", true);
        var gait = new Gait(this, () => skeletonAnimation.Set(0, "lower_Walk_EquipHMG2", true), () => skeletonAnimation.Set(0, "lower_Stand_EquipHMG2", true));
        MivolAlarm.Replace(ref legs, gait.Watch());
        KQAudio.Play3D(Position, "機槍轉動", MotorLoudness);
        if (!Threatens) return;
        var sign = KQPool.spawnFx("fxDangerWarningLoop", Position + new Vector3(0, WarningAbove, 0));
        sign?.Transform.SetParent(DisplayTransform);
        warningFx = sign?.PresentLife ?? default;
    }

    public void ExitShoot()
    {
        ganFx.SetActive(false);
        MivolAlarm.Cancel(legs);
        legs = null;
        skeletonAnimation.Clear();
        aaMinion.playIdle();
        Remove(ref warningFx);
    }

    IEnumerator BasicShoot()
    {
        ActionVoice();
        ShootEntry();
        WarnAhead();
        var (weapon, place) = (gun, PositionToShoot);
        yield return Wait(SpinUp);
        ShowGunFire(ganFx);
        EventLog.Write($"{LogName} shoots {weapon.id} after {SpinUp / Clock.Step:0} ticks");
        var (offensive, enemies) = (new KQShellOffensive(weapon, this), Team.enemy!.layerReciever);
        for (var shot = SilentShots; shot < Fire / weapon.cooldown; shot++)
        {
            rootMethod = RootMethod.PathFinding;
            var rests = HoldsFire(place);
            ganFx.SetActive(!rests);
            if (!rests)
            {
                KQPool.spawnFx("FxGunHItGround", place);
                Sound("gunFireHMG");
                offensive.position = Position;
                KQBattle.CastAndSend(place, Burst, enemies, offensive);
            }
            KeepDistance(autoFacing: false);
            yield return Wait(weapon.cooldown);
            place = PositionToShoot;
        }
        Remove(ref warningFx);
        ganFx.SetActive(false);
        skeletonAnimation.Set(1, "upper_Finish_EquipHMG", false);
        yield return Wait(SpinDown);
        state = StateIdle;
    }

    /// <summary>Walks to where the barrels are of use.</summary>
    public Vector3 KeepDistance(bool autoFacing)
    {
        if (KQObserver.Calculate(Position, Team.enemy).nearest is not { } enemy) return Position;
        var place = enemy - new Vector3(faceInFloat * KeepAway, 0, 0);
        place = KQShellBehaviourTeam.ClampPositionInCameraWall(place);
        // Nor does he walk out of the picture while he shoots.
        if (Threatens && battleManager is { } battle) place = battle.IntoPicture(place, enemy);
        MovingTarget = place;
        if (autoFacing) FaceRight = enemy.X > Position.X;
        return place;
    }
}

public class KQShellMinionBadassGatlingPolice : KQShellMinionBadassGatling
{
    const string Voices = "壯警察 狀態台詞";

    List<AudioClip>? AudioClips;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceBadass_gatling;
    public override string fxAppearPath => "";
    public override string AppearSoundFileName => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => AudioClips ??= PoliceClips("BadassGatling", Voices);

    public override void afterStateReset()
    {
        base.afterStateReset();
        PoliceSerif("BadassGatling", Voices);
    }
}
