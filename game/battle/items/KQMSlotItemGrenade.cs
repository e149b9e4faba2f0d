/// <summary>Something to throw. It settles where it lands, shows how far it will reach, and bursts when its fuse is burnt.</summary>
public class KQMSlotItemGrenade(IKQMInventory item, KQShellHero hero) : KQMSlotItem(hero, item)
{
    const string Circle = "FX_DangerCircle_StandardScale";

    /// <summary>Metres above what it lies on, and seconds for which its blast is seen.</summary>
    const float Settled = .5f, BlastShown = 5;

    public List<IKQMAttack> attacks { get; set; } = [.. item.attacks];

    /// <summary>The blast asks nobody for his side.</summary>
    public bool TeamKilling;

    /// <summary>It looks for its own target.</summary>
    public bool SmartTargeting = true;

    public virtual string PrejectilePrefabPath => "Misc/KQProjectile";
    public override float cooldown => base.cooldown * (1 - .01f * Value(KQMAttribute.Group.reduce_grenade_cooldown_percent));

    /// <summary>Seconds of its fuse.</summary>
    public float Delay => duration;

    /// <summary>The first contact of a throw.</summary>
    public virtual void Hit(KQProjectile p, IKQTeamMember attacker, Collider col)
    {
        p.Transform.Position = p.Transform.Position with { Y = col.Bounds.Max.Y + Settled };
        p.Rigidbody.Velocity = p.Rigidbody.Spin = default;
        p.Enabled = false;
        MivolAlarm.Coroutine(Burn(p, attacker, p.Transform.Position));
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", p.Transform.Position);
    }

    IEnumerator Burn(KQProjectile p, IKQTeamMember attacker, Vector3 place)
    {
        var (attack, thrown) = (attacks[0], p.Object.PresentLife);
        var circle = KQPool.spawnFx(Circle, place - new Vector3(0, Settled, 0));
        circle?.Transform.LocalScale = new(attack.radius);
        var warning = circle?.PresentLife ?? default;
        yield return new WaitSeconds(Delay);
        if (warning.IsSame) MivolPoolPoolKit.despawn(warning.Instance);
        if (thrown.IsSame) MivolPoolPoolKit.despawn(thrown.Instance);
        var blast = new KQOffensive { attack = attack, position = attacker.Position, Shell = attacker, DamageScaler = Strength };
        MivolPoolPoolKit.spawn(attack.PrefabFxHit, place, BlastShown);
        KQAudio.Play3D(place, attack.SfxHit, autoDespawn: true);
        if (TeamKilling) Log.Info($"grenade.data.id:{data.id}");
        EventLog.Write($"{data.id} bursts at {place.X:0.0} {place.Z:0.0}");
        KQBattle.RepeatingAttack(blast, place, attacker as KQBattle.IHitCallback);
        KQBattle.battleManager?.ShakeCamera(Brivor.CameraShakingPatern.grenade);
    }
}

/// <summary>Jumps up from where it lands and tries to catch the nearest one.</summary>
public class KQMSlotItemGrenadeZombieBall : KQMSlotItemGrenade
{
    const float Reach = 2;                                          // metres
    const float Jump = 10;                                          // metres a second
    const float Bouncing = .3f, Falling = 1;                        // seconds

    public KQMSlotItemGrenadeZombieBall(KQShellHero hero) : base(Hub.Model.inventory.find(KQModel.ItemId.ZombieBall)!, hero) { }

    public override string PrejectilePrefabPath => "Projectiles/ZombieBall";

    public override void Hit(KQProjectile p, IKQTeamMember attacker, Collider col) => MivolAlarm.Coroutine(Catch(p, attacker));

    IEnumerator Catch(KQProjectile p, IKQTeamMember thrower)
    {
        var ball = p.Object.PresentLife;
        if (thrower.Team.enemy is not { } enemies) yield break;
        KQBattle.CastNonAlloc(p.Transform.Position, Reach, Layers.Mask(enemies.layerReciever));
        if (KQBattle.Recievers.FirstOrDefault(it => it != null)?.Owner is not { } prey) yield break;
        p.Rigidbody.Velocity += new Vector3(0, Jump, 0);
        yield return new WaitSeconds(Bouncing);
        if (!ball.IsSame) yield break;
        p.Transform.Rotation = Quaternion.Identity;
        p.Rigidbody.Velocity = p.Rigidbody.Spin = default;
        p.Falls = false;
        KQPool.spawnFx("ExplodeAir00", p.Transform.Position);
        prey.Capture(new CaptureData(p.Transform, data.Id));
        yield return new WaitSeconds(Falling);
        if (!ball.IsSame) yield break;
        p.Falls = true;
        p.Object.GetBelow<Animator>()?.Play("Shacking");
    }
}

public partial class KQProjectile
{
    /// <summary>Metres a second at which a grenade leaves the hand upwards, and metres before the hand where it begins.</summary>
    const float UpForce = 10, BeforeHand = .1f;
    const float GrenadeLife = 10;                                   // seconds
    const float Tumbling = 9;                                       // radians a second

    /// <summary>It has a weight of its own.</summary>
    public bool Falls { get => useGravity; set => useGravity = value; }

    /// <summary>Throws a grenade ahead, or at the enemy whom it chooses. The way of the throw comes back.</summary>
    public static Vector3 LaunchNewGrenade(IKQTeamMember member, Vector3 position, KQMSlotItemGrenade grenade, Sprite? sprite)
    {
        var attack = grenade.attacks[0];
        var ahead = member.FaceRight ? Vector3.UnitX : -Vector3.UnitX;
        var target = position + ahead * attack.distance;
        if (grenade.SmartTargeting && Choose(member, attack) is { } enemy) target = enemy.Position;
        var way = target - position;
        var template = KQBattle.battleManager?.GetCache<KQProjectile>(grenade.PrejectilePrefabPath);
        if (MivolPoolPoolKit.spawn(template, position + ahead * BeforeHand, GrenadeLife) is not { } thrown) return way;
        if (thrown.spriteRender.IsAlive() && sprite != null) thrown.spriteRender.Sprite = sprite with { Size = thrown.spriteRender.Sprite?.Size ?? sprite.Size };
        thrown.Launch(way.Unit() * InitHorizontalForece(way.Length(), UpForce, thrown.TimeScale) + new Vector3(0, UpForce, 0), position, useGravity: true);
        thrown.Rigidbody.Spin = new(0, 0, -Tumbling * ahead.X);
        thrown.onCollided = (it, other) =>
        {
            it.onCollided = delegate { };
            grenade.Hit(it, member, other);
        };
        if (KQBattle.battleManager is { } battle && battle.MyHero == member) battle.Thrown = (thrown.Object.PresentLife, target);
        KQAudio.Play3D(position, attack.SfxLanch, autoDespawn: true);
        return way;
    }

    static IKQTeamMember? Choose(IKQTeamMember member, IKQMAttack attack) => member.Team.enemy?.Alives
        .Where(enemy => Vector3.Distance(enemy.Position, member.Position) < attack.distance)
        .MaxBy(enemy => countInRadius(enemy, attack.radius));
}
