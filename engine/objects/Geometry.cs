/*
 * Vector, angle and smoothing helpers. Angles are in degrees outside and radians inside, and
 * forward is +Z, turned by yaw about Y, pitch about X and roll about Z. The SmoothDamp methods are
 * to be called once per step with the same velocity variable, which carries the motion from one
 * call to the next.
 */
namespace Engine;

/// <summary>Geometry that never answers "not a number": zero directions and zero scales give zero.</summary>
public static class Geometry
{
    /// <summary>
    /// Degrees in one radian: multiply to get degrees, divide to get radians.
    /// </summary>
    const float Degrees = 180 / MathF.PI;

    public static Vector3 Unit(this Vector3 v)
    {
        var length = v.Length();
        return length > 1e-6f ? v / length : Vector3.Zero;
    }

    public static Vector2 Unit(this Vector2 v)
    {
        var length = v.Length();
        return length > 1e-6f ? v / length : Vector2.Zero;
    }

    public static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    /// <summary>
    /// Roll acts first, then pitch, then yaw; ToEuler undoes exactly this order.
    /// </summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    public static Vector3 ToEuler(Quaternion q)
    {
        // Rounding can push the sine slightly past 1, for which Asin would give NaN.
        var sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var pitch = MathF.Asin(sinPitch);
        float yaw, roll;
        // Looking straight up or down, yaw and roll turn about the same axis, so only their
        // combination can be found. It all goes to yaw: angles of (90, 30, 10) come back as about
        // (90, 20, 0).
        if (MathF.Abs(sinPitch) > .99999f)
        {
            yaw = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Positive(pitch), Positive(yaw), Positive(roll));
        // The remainder keeps the sign of its left side, so -90 needs the added 360 to become 270.
        static float Positive(float radians) => (radians * Degrees % 360 + 360) % 360;
    }

    /// <summary>The rotation whose forward is the given way, upright.</summary>
    public static Quaternion Facing(Vector3 way)
    {
        way = way.Unit();
        if (way == Vector3.Zero) return Quaternion.Identity;
        // Pitch is negated because a positive turn about X tips forward down. Straight up gives
        // yaw 0 and pitch -90 degrees.
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(Math.Clamp(way.Y, -1, 1)), 0);
    }

    public static float Lerp(float a, float b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);
    public static Vector3 Lerp(Vector3 a, Vector3 b, float share) => Vector3.Lerp(a, b, Math.Clamp(share, 0, 1));

    /// <summary>Between two directions, 0 to 180 degrees.</summary>
    public static float Angle(Vector3 a, Vector3 b) => MathF.Acos(Math.Clamp(Vector3.Dot(a.Unit(), b.Unit()), -1, 1)) * Degrees;

    /// <summary>The way from one angle to another, -180 to 180 degrees.</summary>
    public static float AngleBetween(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>
    /// Follows a target like a damped spring that never overshoots and arrives in about <paramref name="time"/> seconds.
    /// The caller keeps the velocity. A step of 0 changes nothing.
    /// </summary>
    public static float SmoothDamp(float now, float target, ref float velocity, float time, float step, float maxSpeed = float.PositiveInfinity)
    {
        if (step <= 0) return now;
        var rate = 2 / MathF.Max(1e-4f, time);
        var x = rate * step;
        // Approximates e to the power -x and stays between 0 and 1 for positive x, so even a long
        // step cannot blow up.
        var left = 1 / (1 + x + .48f * x * x + .235f * x * x * x);
        // Speed is limited by pulling the goal closer: from 0 to 10 with maxSpeed 2 and time 1,
        // the goal is 2.
        var far = Math.Clamp(now - target, -maxSpeed * time, maxSpeed * time);
        var goal = now - far;
        var push = (velocity + rate * far) * step;
        velocity = (velocity - rate * push) * left;
        var next = goal + (far + push) * left;
        // Checked against the real target, not the nearer goal; a step that would pass it lands on
        // it and stops.
        if (target > now != next > target) return next;
        velocity = 0;
        return target;
    }

    public static Vector3 SmoothDamp(Vector3 now, Vector3 target, ref Vector3 velocity, float time, float step, float maxSpeed = float.PositiveInfinity)
    {
        var way = target - now;
        var distance = way.Length();
        if (step <= 0) return now;
        // Limits the whole distance rather than each axis, which keeps the direction: (30, 40, 0)
        // away with maxSpeed 10 and time 1 becomes (6, 8, 0).
        if (distance > maxSpeed * time) target = now + way * (maxSpeed * time / distance);
        return new Vector3(
            SmoothDamp(now.X, target.X, ref velocity.X, time, step),
            SmoothDamp(now.Y, target.Y, ref velocity.Y, time, step),
            SmoothDamp(now.Z, target.Z, ref velocity.Z, time, step));
    }

    /// <summary>In degrees, the short way round.</summary>
    public static float SmoothDampAngle(float now, float target, ref float velocity, float time, float step, float maxSpeed = float.PositiveInfinity) =>
        SmoothDamp(now, now + AngleBetween(now, target), ref velocity, time, step, maxSpeed);
}
