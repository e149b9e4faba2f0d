namespace Engine;

/// <summary>
/// Everybody walks the shortest way; whoever gets too close is pushed apart, and two who meet are also pushed to the same
/// side, so that they pass.
/// </summary>
static class Crowd
{
    const float LeastEase = .1f, EaseShare = .1f;

    /// <summary>Metres a second by which two part at most: whom a blow has carried into others steps aside and doesn't leap.</summary>
    const float Parting = 5;

    /// <summary>Metres by which pushes may disturb the order along the street within a step.</summary>
    const float Disorder = 1;

    [WorldState(Reset = nameof(Clear))] static readonly List<PathAgent> walkers = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<CrowdAgent> agents = [];
    [WorldState] static float widest;

    static void Clear()
    {
        walkers.Clear();
        agents.Clear();
    }

    internal static void Enlist(PathAgent walker) => walkers.Add(walker);
    internal static void Dismiss(PathAgent walker) => walkers.Remove(walker);
    internal static void Enlist(CrowdAgent agent) => agents.Add(agent);
    internal static void Dismiss(CrowdAgent agent) => agents.Remove(agent);

    /// <summary>One fixed step.</summary>
    internal static void Step()
    {
        widest = 0;
        foreach (var agent in agents)
        {
            agent.From = agent.At = Flat(agent.Transform.Position);
            agent.Wish = default;
            widest = MathF.Max(widest, agent.Radius);
        }
        foreach (var walker in walkers) Walk(walker);
        SortAlongStreet();
        for (var i = 0; i < agents.Count; i++)
            for (var k = i + 1; k < agents.Count && agents[k].At.X - agents[i].At.X < agents[i].Radius + widest + Disorder; k++) Part(agents[i], agents[k]);
        foreach (var agent in agents) Settle(agent);
    }

    static Vector2 Flat(Vector3 at) => new(at.X, at.Z);

    static void Walk(PathAgent walker)
    {
        if (walker.Get<CrowdAgent>() is not { Live: true } agent)
        {
            var from = Flat(walker.Transform.Position);
            Put(walker.Transform, from, from + walker.Wish(from, float.PositiveInfinity));
            return;
        }
        if (agent.Locked) return;
        agent.Wish = walker.Wish(agent.From, agent.MaxSpeed);
        agent.At += agent.Wish * agent.Ease;
    }

    // Nearly in order already, since the last step.
    static void SortAlongStreet()
    {
        for (var i = 1; i < agents.Count; i++)
        {
            var moving = agents[i];
            var k = i;
            for (; k > 0 && moving.At.X < agents[k - 1].At.X; k--) agents[k] = agents[k - 1];
            agents[k] = moving;
        }
    }

    static void Part(CrowdAgent a, CrowdAgent b)
    {
        var apart = b.At - a.At;
        var distance = apart.Length();
        var depth = a.Radius + b.Radius - distance;
        if (depth <= 0) return;
        depth = MathF.Min(depth, Parting * Clock.StepDelta);
        bool yieldsA = !a.Locked && (a.Avoids & b.Layer) != 0, yieldsB = !b.Locked && (b.Avoids & a.Layer) != 0;
        if (!yieldsA && !yieldsB) return;
        apart = distance > 0 ? apart / distance : Vector2.UnitY;
        if (Vector2.Dot(a.Wish, apart) > Vector2.Dot(b.Wish, apart) && Vector2.Dot(a.Wish, b.Wish) <= 0) apart += new Vector2(-apart.Y, apart.X);
        var share = !yieldsA ? 0 : !yieldsB ? 1 : .5f;
        a.At -= apart * (depth * share);
        b.At += apart * (depth * (1 - share));
    }

    static void Settle(CrowdAgent agent)
    {
        if (agent.At != agent.From) agent.At = Put(agent.Transform, agent.From, agent.At);
        var moved = agent.At - agent.From;
        agent.Velocity = new Vector3(moved.X, 0, moved.Y) / Clock.StepDelta;
        var progress = agent.Wish == default ? 1 : Vector2.Dot(moved, agent.Wish) / (agent.Wish.LengthSquared() * agent.Ease);
        agent.Ease += (Math.Clamp(progress, LeastEase, 1) - agent.Ease) * EaseShare;
    }

    /// <summary>Moves along the ground and never off it; who stands off it already may walk back, but no farther away.</summary>
    static Vector2 Put(Transform it, Vector2 from, Vector2 to)
    {
        if (to == from) return to;
        if (!Ground.Free(to))
        {
            var edge = Ground.Nearest(to);
            var off = Vector2.Distance(from, Ground.Nearest(from));
            if (Vector2.Distance(to, edge) > off) to = edge + (to - edge).Unit() * off;
        }
        var at = it.Position;
        it.Position = new Vector3(to.X, at.Y + Ground.Height(to) - Ground.Height(from), to.Y);
        return to;
    }
}
