namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>How an attack's projectile starts.</summary>
public record struct ProjectileData(Vector3 InitialVelocity, string? PrefabPath, bool UsingGravity);
