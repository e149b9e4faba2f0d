using System.Numerics;

/// <summary>Something to throw.</summary>
public class KQMSlotItemGrenade(IKQMInventory item, KQShellHero hero) : KQMSlotItem(hero, item)
{
    public List<IKQMAttack> attacks { get; set; } = [.. item.attacks];

    /// <summary>The blast asks nobody for his side.</summary>
    public bool TeamKilling;

    /// <summary>It looks for its own target.</summary>
    public bool SmartTargeting;

    public virtual string PrejectilePrefabPath => "Misc/KQProjectile";
    public override float cooldown => base.cooldown * (1 - .01f * hero.value(KQMAttribute.Group.reduce_grenade_cooldown_percent));

    /// <summary>Seconds of its fuse.</summary>
    public float Delay => duration;

    /// <summary>The first contact of a throw.</summary>
    public virtual void Hit(KQProjectile p, IKQTeamMember attacker, Collider col) => throw new NotImplementedException();
}

/// <summary>Catches whom it meets.</summary>
public class KQMSlotItemGrenadeZombieBall : KQMSlotItemGrenade
{
    public KQMSlotItemGrenadeZombieBall(KQShellHero hero) : base(Brivor.Instance.Model.inventory.find(KQModel.ItemId.ZombieBall)!, hero) => SmartTargeting = true;

    public override string PrejectilePrefabPath => "Projectiles/ZombieBall";
}

public partial class KQProjectile
{
    /// <summary>Throws a grenade. The way of the throw comes back.</summary>
    public static Vector3 LaunchNewGrenade(IKQTeamMember member, Vector3 position, KQMSlotItemGrenade grenade, Sprite? sprite) => throw new NotImplementedException();
}
