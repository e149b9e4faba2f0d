/// <summary>The small one: bursts out of the ground with a blow and slams whoever comes near.</summary>
public class JuskDefenceTentacleMelee : JuskDefenceTentacle
{
    public const float SMALL_MELEE_DAMAGE = 84, ATTACK_DIST = 3;

    /// <summary>Metres that it rises, and metres a second.</summary>
    const float Height = 1.64f, RiseSpeed = 1.5f;

    /// <summary>The side of the opening blow: left when set.</summary>
    [SceneSet] public bool myFlipX;
    int fxSign = 1;

    public JuskDefenceTentacleMelee() => HP_RATE = .5f;

    public override IEnumerator Initialize()
    {
        yield return StartRoutine(base.Initialize());
        _skeletonAnimation!.FlipX = myFlipX;
        StartRoutine(ShowAttack());
        StartRoutine(UpSelf(_traSelf!, _traSelf!.Position + new Vector3(0, Height, 0), RiseSpeed, true));
    }

    public IEnumerator ShowAttack()
    {
        yield return new WaitSeconds(.5f);
        fxSign = myFlipX ? 0 : 1;
        Warn(fxSign, 1.6f);
        yield return new WaitSeconds(1);
        Loop("whole_Attack2");
        yield return new WaitSeconds(.6f);
        Blow(fxSign, "Tentacle show attack");
        Begin(TentacleStates.whole_Idle, true, .1f);
        LookOut();
    }

    void Blow(int side, string description) => HitAround(enemy!, fxPos[side].Position, BlowRadius, () => SMALL_MELEE_DAMAGE + Chance.Game.Range(1, 5), description, GoBouncingNumber);

    protected override void Slam(int side) => Blow(side, "Tentacle Small Attack");

    public override void CheckEnemy()
    {
        if (!Idles) return;
        foreach (var member in enemy!.Alives)
        {
            if (!InLane(member) || MathF.Abs(Way(member).X) >= ATTACK_DIST) continue;
            Begin(TentacleStates.whole_Attack2, Way(member).X <= 0, .1f);
            return;
        }
    }
}
