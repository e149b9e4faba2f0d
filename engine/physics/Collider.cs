using System.Numerics;

namespace Engine;

public enum ColliderShape { Sphere, Box, Capsule }

/// <summary>A box along the axes, for bounds.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 ClosestPoint(Vector3 to) => Vector3.Clamp(to, Min, Max);
    public bool Contains(Vector3 point) => ClosestPoint(point) == point;
}

/// <summary>A shape that can be hit, touched or stood on. It follows its object's place and scale, never its rotation.</summary>
public class Collider : Component
{
    [SceneSet] ColliderShape shape;
    [SceneSet] Vector3 center, size = Vector3.One;
    [SceneSet] float radius = .5f, height = 2;
    [SceneSet] bool trigger;

    public ColliderShape Shape { get => shape; set => shape = value; }
    public Vector3 Center { get => center; set => center = value; }
    public float Radius { get => radius; set => radius = value; }

    /// <summary>From end to end; capsules stand upright.</summary>
    public float Height { get => height; set => height = value; }

    /// <summary>The edges of a box.</summary>
    public Vector3 Size { get => size; set => size = value; }

    /// <summary>Reports who touches it and blocks nobody. May change at any time.</summary>
    public bool Trigger { get => trigger; set => trigger = value; }

    public Bounds Bounds => throw new NotImplementedException();

    /// <summary>The body that moves this collider, on its object or above.</summary>
    public Body? Body => throw new NotImplementedException();
}

/// <summary>A solid contact as one side sees it.</summary>
public readonly record struct Collision(Collider Other, Vector3 RelativeVelocity, Vector3? Point);

/// <summary>Where a ray or a sweep met a collider. Distance 0: the sweep began inside it.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
