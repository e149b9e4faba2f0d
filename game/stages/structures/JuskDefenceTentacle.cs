/// <summary>
/// Grows out of the street and lashes at heroes. <see cref="CheckEnemy"/> looks for them twice a second once it has risen,
/// and <see cref="ChangeState"/> is everything that it does.
/// </summary>
public class JuskDefenceTentacle : JuskDefenceStatic
{
    /// <summary>
    /// States travel as plain ints through ChangeState and currentState. The value none is 0, so a
    /// new tentacle does not count as idle until a state is entered. Length comes last and equals
    /// the number of states before it, 12.
    /// </summary>
    public enum TentacleStates
    {
        none, whole_Idle, whole_Idle2, whole_Attack, whole_Attack2, Summon, PoisonPool, ShowTentacle, ShowFireballTentacle, Fireball,
        DownFireTentacle, Spawn, Length,
    }

    public const float CHECK_ENEMY_RADIUS = 8, POISON_POOL_DAMAGE = 50, POISON_POOL_RADIUS = 1.5f;

    /// <summary>Metres around the strike point that a blow hits.</summary>
    protected const float BlowRadius = 2;

    /// <summary>Seconds between two looks, and metres a second at which it draws its prey.</summary>
    protected const float LookInterval = .5f, PullSpeed = 60;

    /// <summary>Metres that it hides below the street.</summary>
    const float Buried = 2.9299f, Near = .1f;

    /// <summary>Seconds.</summary>
    const float MarkTime = 2;

    [SceneSet] public SceneObject? smokeGameobject;

    /// <summary>Where blows land: on the left, on the right.</summary>
    [SceneSet] public Transform[] fxPos = [];

    /// <summary>Announce the pull, by which way it looks: right, left.</summary>
    [SceneSet] public SceneObject[] FxAttack1 = [];
    [SceneSet] public SpriteView[] AlphaHPBar = [];
    /// <summary>
    /// Distances along the street choose the attack: below ATTACK1_DIST it slams at once, from
    /// there to below ATTACK2_DIST it pulls first. ATTACK2_DIST and ATTACK2_Z_RANGE also bound who
    /// gets pulled.
    /// </summary>
    [SceneSet] public float ATTACK2_DAMAGE = 50, ATTACK2_DIST = 9.4f, ATTACK1_DIST = 4, ATTACK2_Z_RANGE = 2;

    /// <summary>Metres: how far its middle stands above the street when it has risen, and how tall its figure is.</summary>
    [SceneSet] public float Middle = KQShell.Hip, Tall = 2;

    /// <summary>
    /// The figure's full height scale, taken at the first update that draws it; 0 means not taken
    /// yet.
    /// </summary>
    float size;

    public int currentState { get; protected set; }
    /// <summary>
    /// Set for kinds whose first look starts their first state instead of searching for heroes.
    /// </summary>
    protected bool bFirstCheckEnemy = true;

    /// <summary>
    /// Constructors of derived kinds run after this one, so their own rate replaces the ten.
    /// </summary>
    public JuskDefenceTentacle() => HP_RATE = 10;

    protected bool Idles => currentState == (int)TentacleStates.whole_Idle;

    // ---- Set up, rise and sink

    public override IEnumerator Initialize()
    {
        // The base has to finish first. GroundHeight stays above Unknown until the last line, and
        // OnUpdate leaves the figure alone for that long.
        yield return StartRoutine(base.Initialize());
        ChangeAlphaHPBarAlpha(0);
        GroundHeight = _JuskUtility.GetGroundHeight();
    }

    public void ChangeAlphaHPBarAlpha(float alpha)
    {
        foreach (var part in AlphaHPBar)
            if (part.IsAlive()) part.Colour = part.Colour.With(alpha);
    }

    /// <summary>
    /// Move also ends when the object is switched off, so Risen can run for a tentacle that did not
    /// arrive; an override that minds this has to check for itself.
    /// </summary>
    public virtual IEnumerator UpSelf(Transform tf, Vector3 finalPos, float speed, bool bAddBeat)
    {
        yield return StartRoutine(Move(tf, finalPos, speed));
        Risen(bAddBeat);
    }

    /// <summary>
    /// From here on hits on the hurt-box cost health, if bAddBeat asks for it, and the bar that
    /// Initialize made transparent can be seen.
    /// </summary>
    protected virtual void Risen(bool bAddBeat)
    {
        if (bAddBeat) Listen(beat);
        ChangeAlphaHPBarAlpha(1);
        ResetFxPos();
    }

    /// <summary>Shows where it will come up, until it is there.</summary>
    protected static void MarkGround(SceneObject? template, Vector3 place)
    {
        if (template.IsGone()) return;
        var mark = template.Copy(place, template.Transform.Rotation);
        mark.SetActive(true);
        mark.Destroy(MarkTime);
    }

    /// <summary>
    /// Only height decides arrival, and the test comes before the step, so one last step follows
    /// it. At 1.5 metres a second and 60 frames a second a step is .025, so a figure found .1 short
    /// stops .075 short.
    /// </summary>
    protected static IEnumerator Move(Transform tf, Vector3 finalPos, float speed)
    {
        for (var there = false; !there && tf.Object.Active;)
        {
            there = MathF.Abs(tf.Position.Y - finalPos.Y) <= Near;
            tf.Position = Toward(tf.Position, finalPos, speed * Clock.Delta);
            yield return null;
        }
    }

    /// <summary>
    /// A way no longer than the step ends exactly on the target. This also keeps a way of length
    /// zero from being turned into a unit vector.
    /// </summary>
    protected static Vector3 Toward(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        return way.Length() <= step ? to : from + way.Unit() * step;
    }

    /// <summary>Down into the ground where it stands.</summary>
    public virtual void SetToAStarPosition(Vector3 position) => _traSelf!.Position = _traSelf.Position with { Y = GroundHeight - Buried };
    public virtual void ResetFxPos() { }

    /// <summary>
    /// Cancelling first keeps a second call from leaving two look-outs running side by side.
    /// </summary>
    protected void LookOut(float first = LookInterval)
    {
        CancelCalls(nameof(CheckEnemy));
        CallLater(nameof(CheckEnemy), first, LookInterval);
    }

    /// <summary>The street hides what is still in the ground.</summary>
    protected override void OnUpdate()
    {
        if (GroundHeight > Unknown || _skeletonAnimation.IsGone()) return;
        var figure = _skeletonAnimation.Transform;
        // Taken once, because the last line overwrites this scale; reading it again would shrink
        // the figure further at each update.
        if (size == 0) size = figure.LocalScale.Y;
        // Metres of the figure under the street, from 0 to Tall. With Tall at 2 and the middle
        // half a metre lower than when risen, buried is .5 and the figure is drawn at three
        // quarters of its height. The shift below cancels the body's own movement, so the foot
        // line stays at street level while the figure grows. The floor of .001 keeps the scale
        // from reaching zero.
        var buried = Math.Clamp(GroundHeight + Middle - _traSelf!.Position.Y, 0, Tall);
        figure.LocalPosition = new(0, buried - Middle - Skeleton.FootLine, 0);
        figure.LocalScale = figure.LocalScale with { Y = size * MathF.Max(.001f, 1 - buried / Tall) };
    }

    // ---- Looking

    protected Vector3 Way(IKQTeamMember member) => member.Position - Root;

    /// <summary>The place that it measures from.</summary>
    protected virtual Vector3 Root => Position;

    /// <summary>In reach and not far in front of or behind it. To its left it sees farther.</summary>
    protected bool InLane(IKQTeamMember member) => Way(member) is var way && way.X <= CHECK_ENEMY_RADIUS && MathF.Abs(way.Z) <= ATTACK2_Z_RANGE;

    /// <summary>
    /// Looks that fall into an attack do nothing, since the state is then no longer idle. With the
    /// default distances a hero less than 4 metres away is slammed. Beyond that he is pulled, on
    /// the left up to 9.4 metres but on the right only up to 8, where InLane ends: 8.5 metres to
    /// the left is in reach, 8.5 to the right is not.
    /// </summary>
    public virtual void CheckEnemy()
    {
        if (!Idles) return;
        foreach (var member in enemy!.Alives)
        {
            if (!InLane(member)) continue;
            var (distance, flip) = (MathF.Abs(Way(member).X), Way(member).X <= 0);
            if (distance < ATTACK1_DIST) Begin(TentacleStates.whole_Attack2, flip, .1f);
            else if (distance < ATTACK2_DIST) Begin(TentacleStates.whole_Attack, flip, .1f);
        }
    }

    /// <summary>
    /// Returns at once and lets the change run by itself, so a caller can book the next state and
    /// go on with the present one.
    /// </summary>
    protected Routine Begin(TentacleStates state, bool flip, float delay, Vector3 target = default) => StartRoutine(ChangeState((int)state, flip, target, delay));

    // ---- Doing

    public virtual IEnumerator ChangeState(int newState, bool myFlipX, Vector3 targetPos, float delay)
    {
        // The old state stays in force during the delay.
        yield return new WaitSeconds(delay);
        Enter(newState);
        // A state without a case is still recorded by Enter, but nothing is played for it.
        switch ((TentacleStates)newState)
        {
            case TentacleStates.whole_Idle: Loop("whole_Idle"); break;
            case TentacleStates.whole_Attack: yield return StartRoutine(PullAndSlam(myFlipX)); break;
            case TentacleStates.whole_Attack2: yield return StartRoutine(WarnAndSlam(myFlipX)); break;
        }
    }

    protected void Enter(int state)
    {
        currentState = state;
        if (bDebug) Log.Info(" *** currentState = " + state);
        EventLog.Write($"{Object} is now {(TentacleStates)state}");
    }

    protected void Loop(string animation, bool loop = true)
    {
        _skeletonAnimation!.Clear();
        _skeletonAnimation.Set(0, animation, loop);
    }

    /// <summary>
    /// Pulls, then slams. The prey is picked 2.3 seconds in (.5 + 1 + .8), by where heroes stand at
    /// that moment, so whoever has left the lane by then is spared.
    /// </summary>
    IEnumerator PullAndSlam(bool flip)
    {
        // FxAttack1 is ordered right, left, but fxPos left, right. That is why the slam at the end
        // takes 1 - side.
        var side = flip ? 1 : 0;
        _skeletonAnimation!.FlipX = flip;
        yield return new WaitSeconds(.5f);
        FxAttack1[side].SetActive(true);
        yield return new WaitSeconds(1);
        Loop("whole_Attack");
        FxAttack1[side].SetActive(false);
        yield return new WaitSeconds(.8f);
        var prey = Prey(flip);
        // With nobody to draw there is no slam, and it is idle again after a third of a second.
        if (prey.Count == 0)
        {
            Begin(TentacleStates.whole_Idle, true, .333f);
            yield break;
        }
        yield return StartRoutine(Pull(prey, BlowRadius));
        Loop("whole_Attack2");
        // Booked before the wait, so both times count from here: the blow lands after .6 seconds
        // and idling begins after 1.
        Begin(TentacleStates.whole_Idle, true, 1);
        yield return new WaitSeconds(.6f);
        Slam(1 - side);
    }

    /// <summary>Everybody on the side that it faces.</summary>
    protected List<IKQTeamMember> Prey(bool left) => [.. enemy!.Alives.Where(member =>
        Way(member) is var way && MathF.Abs(way.Z) <= ATTACK2_Z_RANGE && MathF.Abs(way.X) <= ATTACK2_DIST && way.X < 0 == left)];

    /// <summary>Draws them to itself, until everybody is there or gone.</summary>
    protected IEnumerator Pull(List<IKQTeamMember> prey, float until)
    {
        while (prey.Count > 0 && !Dead)
        {
            // Members leave the list on arrival, on death or when they are gone, which ends the
            // loop. At 60 frames a second a step is one metre: from 5 metres away with a limit of
            // 2, a hero stands at 4, 3 and 2 and is let go in the next frame.
            prey.RemoveAll(member => member.Dead || !member.Exists || Vector3.Distance(member.Position, Beside(member)) <= until);
            foreach (var member in prey) member.Position = Toward(member.Position, Beside(member), PullSpeed * Clock.Delta);
            yield return null;
        }
    }

    /// <summary>
    /// Takes the member's own height, so the pull moves him along the ground and height does not
    /// count in the distance.
    /// </summary>
    Vector3 Beside(IKQTeamMember member) => Root with { Y = member.Position.Y };

    /// <summary>
    /// Slams without a pull. The sign is given 1.5 seconds, which is the sum of the two waits that
    /// follow it; change them together.
    /// </summary>
    IEnumerator WarnAndSlam(bool flip)
    {
        _skeletonAnimation!.FlipX = flip;
        yield return new WaitSeconds(.5f);
        // Already in the order of fxPos, unlike the side in PullAndSlam.
        var side = flip ? 0 : 1;
        Warn(side, 1.5f);
        yield return new WaitSeconds(1);
        Loop("whole_Attack2");
        Begin(TentacleStates.whole_Idle, true, 1);
        yield return new WaitSeconds(.5f);
        Slam(side);
    }

    /// <param name="seconds">Until the blow.</param>
    protected void Warn(int side, float seconds)
    {
        KQPool.spawnFx(KQShell.fxDangerWarning, fxPos[side].Position + Vector3.UnitY);
        DangerSigns.Circle(fxPos[side].Position, BlowRadius, seconds);
    }

    protected virtual void Slam(int side) => HitAround(fxPos[side].Position, BlowRadius, ATTACK2_DAMAGE, "Tentacle Attack2");

    protected void HitAround(Vector3 place, float radius, float damage, string description) =>
        HitAround(enemy!, place, radius, () => damage, description, (number, at) => GoBouncingNumber(number, at));

    /// <summary>One hit for everybody of the team who stands there, whatever his height.</summary>
    internal static int HitAround(KQTeam team, Vector3 place, float radius, Func<float> damage, string description, Action<int, Vector3> number)
    {
        EventLog.Write($"{description} at {place.X:0.0} {place.Z:0.0}");
        var hit = 0;
        // Damage is asked for anew for each one hit, so a caller may let it vary. Somebody exactly
        // on the radius is still hit. The result is the number of members hit, 0 when nobody
        // stands there.
        foreach (var member in team.Alives)
        {
            if (Vector3.Distance(member.Position, place with { Y = member.Position.Y }) > radius) continue;
            var dealt = damage();
            // The attack's own number is turned off because the callback below shows one, cut to a
            // whole number: 12.7 appears as 12.
            member.Hurt(new KQOffensive { attack = new KQMAttack { id = description, damage = dealt }, ShowNumber = false, position = place }, new KQAttackArgs { Description = description });
            number((int)dealt, member.Position);
            hit++;
        }
        return hit;
    }

    /// <summary>
    /// Hits come 1, 2, 3 and 4 seconds after the pool appears. Whoever stays in it is dealt 50 each
    /// time, 200 in all, and leaving between two hits avoids the rest.
    /// </summary>
    public IEnumerator CreatePoisonPool(Vector3 pos)
    {
        KQPool.spawnFx("FX_GroundPoison_L", pos);
        for (var i = 0; i < 4; i++)
        {
            yield return new WaitSeconds(1);
            HitAround(pos, POISON_POOL_RADIUS, POISON_POOL_DAMAGE, "Tentacle Attack2");
        }
    }

    // ---- For all its states

    public void Summon(Vector3 pos, float radius, bool bFx, params KQModel.Minion[] summonMinions)
    {
        // Each minion gets its own random spot around pos. Without any ids only the effects
        // remain.
        foreach (var id in summonMinions) SpawnMinion(id, KQShell.Standing(pos + Chance.Game.OnSphere() * radius));
        if (!bFx) return;
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", pos with { Y = GroundHeight });
        KQAudio.SpawnAudioSource(pos with { Y = GroundHeight }, KQAudio.Group.explode);
    }

    public void SpawnMinion(KQModel.Minion minionId, Vector3 position) => Battle.CreateMinionWithoutNetworkView(minionId, Team, position);

    /// <summary>
    /// The look-out stops first, so that no new attack begins while the base takes the structure
    /// down.
    /// </summary>
    public override IEnumerator playDead(KQAttackArgs? report)
    {
        CancelCalls(nameof(CheckEnemy));
        return base.playDead(report);
    }
}
