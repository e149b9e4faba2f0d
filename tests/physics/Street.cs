/*
 * Builds the small worlds of the physics tests and records what happens in them. Open starts the
 * world anew and lays the ground; the other helpers create a named object through At and add a
 * configured collider, character or body to it. Ticks drives the world, while Names and Diary turn
 * results into short texts to compare. The world is static, so tests that use it must not run at
 * the same time.
 */
namespace Tests.PhysicsTests;

/// <summary>A street of bare colliders, and what happened in it.</summary>
static class Street
{
    /// <summary>
    /// These are bit masks for queries, not layer numbers; being constants, they can serve as
    /// default arguments.
    /// </summary>
    internal const int Ally = 1 << Layers.AllyHurtBox, Enemy = 1 << Layers.EnemyHurtBox;

    /// <summary>A new world whose ground has its top at height 0.</summary>
    internal static void Open()
    {
        World.Start();
        // A box 1 high around -.5 ends at 0; it reaches 200 along x and 20 along z to either side.
        Box("ground", new(0, -.5f, 0), new(400, 1, 40), Layers.Ground);
    }

    internal static Collider Box(string name, Vector3 at, Vector3 size, int layer = 0, bool trigger = false) =>
        At(name, at, layer).Add<Collider>(c => { c.Shape = ColliderShape.Box; c.Size = size; c.Trigger = trigger; });

    /// <summary>
    /// The shape is left at the collider's default, which the tests use as a sphere.
    /// </summary>
    internal static Collider Ball(string name, Vector3 at, float radius, int layer = 0, bool trigger = false) =>
        At(name, at, layer).Add<Collider>(c => { c.Radius = radius; c.Trigger = trigger; });

    /// <summary>
    /// The height includes the rounded ends: 2 high with radius .5 leaves an axis of 1.
    /// </summary>
    internal static Collider Pillar(string name, Vector3 at, float radius, float height, int layer = 0, bool trigger = false) =>
        At(name, at, layer).Add<Collider>(c => { c.Shape = ColliderShape.Capsule; c.Radius = radius; c.Height = height; c.Trigger = trigger; });

    /// <summary>
    /// The position is the middle of the body, so a walker on the ground stands at .9.
    /// </summary>
    internal static Character Walker(string name, Vector3 at, int layer = Layers.CharacterHero) =>
        At(name, at, layer).Add<Character>(c => { c.Radius = .4f; c.Height = 1.8f; });

    internal static Body Flying(this Collider it, Vector3 velocity = default, bool gravity = true, float bounce = 0) =>
        it.Object.Add<Body>(b => { b.Velocity = velocity; b.Gravity = gravity; b.Bounce = bounce; });

    internal static SceneObject At(string name, Vector3 at, int layer = 0)
    {
        var it = new SceneObject(name) { Layer = layer };
        it.Transform.Position = at;
        return it;
    }

    internal static void Ticks(int count, Action? each = null)
    {
        for (var i = 0; i < count; i++)
        {
            // The action runs before the tick, so it sees the state that the previous tick left.
            each?.Invoke();
            World.Tick();
        }
    }

    internal static string Names(IEnumerable<Collider> all) => string.Join(",", all.Select(c => c.Object.Name));
    internal static string Names(IEnumerable<Hit> all) => Names(all.Select(h => h.Collider));
}

/// <summary>Writes down a letter for each contact with others: Enter, Stay, eXit; small ones for solid contacts.</summary>
sealed class Diary : Component
{
    internal string Text = "";
    internal Collider? Only, Last;

    void Write(char letter, Collider other)
    {
        // Contacts with others are dropped here and leave Last unchanged as well.
        if (Only != null && other != Only) return;
        Text += letter;
        Last = other;
    }

    protected override void OnTriggerEnter(Collider other) => Write('E', other);
    protected override void OnTriggerStay(Collider other) => Write('S', other);
    protected override void OnTriggerExit(Collider other) => Write('X', other);
    protected override void OnCollisionEnter(Collision collision) => Write('e', collision.Other);
    protected override void OnCollisionStay(Collision collision) => Write('s', collision.Other);
    protected override void OnCollisionExit(Collision collision) => Write('x', collision.Other);
}
