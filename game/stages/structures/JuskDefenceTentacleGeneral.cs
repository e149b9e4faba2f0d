/// <summary>
/// The great one. It brings zombies, draws who stands in its lane to itself and slams him, and calls small ones that spit
/// fire around a hero who keeps out of its lane. They die with it.
/// </summary>
public class JuskDefenceTentacleGeneral : JuskDefenceTentacle
{
    /// <summary>
    /// Counts those in use, not those ever made. A call brings two and each is checked by itself,
    /// so with three in use only one more comes.
    /// </summary>
    const int MAX_SMALL_TENTACLE_SUMMON = 4;
    const float CALL_FIREBALL_TENTACLE_CD = 4;

    /// <summary>Metres that it rises, metres a second, and how near it draws its prey.</summary>
    const float Height = 3.86f, RiseSpeed = 3, DrawsTo = 3;

    /// <summary>Metres: out of everybody's sight.</summary>
    const float Away = 100;

    [SceneSet] public SceneObject? FireballTentacles, FxMark;
    [SceneSet] public Transform? FireTentacleRootTransform;

    /// <summary>
    /// Holds each one made, busy or resting; CheckOldList takes a resting one before a new copy is
    /// made.
    /// </summary>
    public List<JuskDefenceTentacleFireball> FireballTentacleList { get; } = [];
    /// <summary>
    /// bAbleChangeState is false from the start of an attack or a call until Free, and keeps
    /// CheckEnemy from starting another. summonFireZ alternates between the two layouts of small
    /// ones.
    /// </summary>
    bool _bLockFaceto, _bSummon = true, summonFireZ, bAbleChangeState = true;
    float callFireballTentacleCDTimer;

    public JuskDefenceTentacleGeneral() => HP_RATE = 5;

    /// <summary>
    /// Measures from the figure instead of the body, so lanes and pulls follow what is drawn.
    /// </summary>
    protected override Vector3 Root => _skeletonAnimation!.Transform.Position;

    // ---- Rise

    public virtual IEnumerator JuskInit(Vector3 pos, bool flip, bool bSummon, bool bLockFaceto)
    {
        (bFirstCheckEnemy, bAbleChangeState) = (true, true);
        _skeletonAnimation!.Enabled = true;
        _bLockFaceto = bLockFaceto;
        // Everything below relies on this: it finds the ground height that SetToAStarPosition
        // needs, and it turns the figure to the left, so the wanted flip can only be set
        // afterwards.
        yield return StartRoutine(Initialize());
        _skeletonAnimation.FlipX = flip;
        // Until it has risen, hits may draw blood but cost no health; Risen adds beat.
        Listen(beat, false);
        Listen(bleed);
        SetToAStarPosition(pos);
        _attackReceiver!.Object.SetActive(false);
        _bSummon = bSummon;
        yield return new WaitSeconds(.1f);
        var mark = _traSelf!.Position with { Y = GroundHeight };
        MarkGround(FxMark, mark);
        KQPool.spawnFx("FX_BirthSmoke_N", mark + new Vector3(0, 0, .1f));
        yield return new WaitSeconds(1);
        // From 2.93 metres below the street it climbs 3.86, to about .93 above it, in roughly 1.3
        // seconds.
        if (Object.Active) StartRoutine(UpSelf(_traSelf, _traSelf.Position + new Vector3(0, Height, 0), RiseSpeed, true));
        // Set as if the last call were five seconds ago, so the cooldown of four has already run
        // out at the first look.
        callFireballTentacleCDTimer = Clock.Time - CALL_FIREBALL_TENTACLE_CD - 1;
        if (!_bSummon) yield break;
        // The rise is not waited for, so the zombies appear about halfway through it.
        yield return new WaitSeconds(.7f);
        Summon(mark, 3, true, KQModel.Minion.ZombieDidaDaZez, KQModel.Minion.ZombieDidaDaZez, KQModel.Minion.ZombieDidaDaZez);
    }

    /// <summary>
    /// The base sets only the height, so the nearest ground gives the other two coordinates first.
    /// </summary>
    public override void SetToAStarPosition(Vector3 position)
    {
        var place = Ground.Nearest(position);
        _traSelf!.Position = _traSelf.Position with { X = place.X, Z = place.Z };
        base.SetToAStarPosition(position);
    }

    protected override void Risen(bool bAddBeat)
    {
        // It may have been switched off on its way up; then neither look-out nor hurt-box is
        // started.
        if (!Object.Active) return;
        LookOut();
        _attackReceiver!.Object.SetActive(true);
        base.Risen(bAddBeat);
    }

    /// <summary>
    /// Puts the pull cues and strike points just above the street, whatever height the body has
    /// reached.
    /// </summary>
    public override void ResetFxPos()
    {
        foreach (var place in FxAttack1.Select(cue => cue.Transform).Concat(fxPos)) place.Position = place.Position with { Y = GroundHeight + .05f };
    }

    // ---- Looking

    public override void CheckEnemy()
    {
        // The first look only brings it to idle; heroes are searched for from the second look on,
        // half a second later.
        if (bFirstCheckEnemy)
        {
            bFirstCheckEnemy = false;
            Begin(TentacleStates.whole_Idle, _skeletonAnimation!.FlipX, 0);
            return;
        }
        if (!bAbleChangeState || !Idles) return;
        IKQTeamMember? candidate = null;
        // Calling goes before slamming: the first hero found outside the lane ends the search if a
        // call is allowed. Otherwise the last hero looked at who is not too far to the right
        // becomes the candidate. He may stand outside the lane, since he only sets the direction;
        // Prey decides later who is drawn.
        foreach (var member in enemy!.Alives)
        {
            if (Way(member).X > CHECK_ENEMY_RADIUS) continue;
            candidate = member;
            if (MathF.Abs(Way(member).Z) <= ATTACK2_Z_RANGE || !MayCall) continue;
            smokeGameobject.OrNull()?.SetActive(true);
            Begin(TentacleStates.ShowFireballTentacle, Way(member).X <= 0, 0, member.Position);
            return;
        }
        // When the facing is locked it attacks the way it already looks, even if the candidate
        // stands on the other side.
        if (candidate != null) Begin(TentacleStates.whole_Attack, _bLockFaceto ? _skeletonAnimation!.FlipX : Way(candidate).X <= 0, 0);
    }

    bool MayCall => _bSummon && CheckFireTentacleCount(FireballTentacleList, MAX_SMALL_TENTACLE_SUMMON)
        && Clock.Time - callFireballTentacleCDTimer > CALL_FIREBALL_TENTACLE_CD;

    // ---- Doing

    public override IEnumerator ChangeState(int newState, bool myFlipX, Vector3 targetPos, float delay)
    {
        if (MathF.Abs(delay) > .01f) yield return new WaitSeconds(delay);
        Enter(newState);
        switch ((TentacleStates)newState)
        {
            case TentacleStates.whole_Idle: Loop("whole_Idle"); break;
            case TentacleStates.whole_Attack: yield return StartRoutine(PullAndSlam(myFlipX)); break;
            case TentacleStates.ShowFireballTentacle: yield return StartRoutine(Call(myFlipX, targetPos)); break;
        }
    }

    public void JumpToStateIdle()
    {
        if (Dead) return;
        currentState = (int)TentacleStates.whole_Idle;
        Loop("whole_Idle");
    }

    /// <summary>
    /// Ends an attack or a call: idle first, then the lock opens. It is handed to MivolAlarm as a
    /// method, so that playDead can cancel it by the same name.
    /// </summary>
    void Free()
    {
        JumpToStateIdle();
        bAbleChangeState = true;
    }

    /// <summary>
    /// The .6 seconds match the wait before the slam in PullAndSlam. The index is that of fxPos,
    /// left 0 and right 1.
    /// </summary>
    public virtual void ShowAttack1Fx(bool myFlipX) => Warn(myFlipX ? 0 : 1, .6f);

    IEnumerator PullAndSlam(bool flip)
    {
        var side = flip ? 1 : 0;
        bAbleChangeState = false;
        _skeletonAnimation!.FlipX = flip;
        yield return new WaitSeconds(.5f);
        FxAttack1[side].SetActive(true);
        yield return new WaitSeconds(1);
        Loop("whole_Attack", loop: false);
        yield return new WaitSeconds(1.3333f);
        // Prey is picked 2.8 seconds in (.5 + 1 + 1.3333), when the cue goes out. Leaving the lane
        // before that avoids the pull.
        FxAttack1[side].SetActive(false);
        var prey = Prey(flip);
        if (prey.Count == 0)
        {
            // Without prey there is no slam, and the lock opens after about a third of a second.
            MivolAlarm.Invoke(Free, .367f);
            yield break;
        }
        yield return StartRoutine(Pull(prey, DrawsTo));
        // The pull also ends when the tentacle dies, so this keeps a dead one from warning,
        // slamming and booking Free.
        if (Dead) yield break;
        ShowAttack1Fx(flip);
        Loop("whole_Attack2");
        MivolAlarm.Invoke(Free, 1);
        yield return new WaitSeconds(.6f);
        if (!Dead) Slam(1 - side);
    }

    /// <summary>
    /// The target is where the hero stood when he was seen; he is not followed during the .8
    /// seconds before the small ones come. The cooldown counts from the end of the call.
    /// </summary>
    IEnumerator Call(bool flip, Vector3 target)
    {
        bAbleChangeState = false;
        _skeletonAnimation!.FlipX = flip;
        yield return new WaitSeconds(.8f);
        CallFireballTentacleGroup(target, target.X > Root.X);
        yield return new WaitSeconds(.8f);
        callFireballTentacleCDTimer = Clock.Time;
        smokeGameobject.OrNull()?.SetActive(false);
        Free();
    }

    // ---- The small ones

    /// <summary>Two around a hero: in turn before and behind him, and behind him and on the other side of the street.</summary>
    public void CallFireballTentacleGroup(Vector3 enemyPos, bool theFlip)
    {
        // Flipped before use, so the first call takes the layout with one on each side of the
        // hero.
        summonFireZ = !summonFireZ;
        var (hero, root) = (enemyPos with { Y = GroundHeight }, Root);
        // Points from the great one to the hero. With the root at x 0 and the hero at x 6, near is
        // 1 and far is 8; with the hero at -6 they are -1 and -8.
        var away = root.X < hero.X ? 1 : -1;
        var near = hero - new Vector3(5 * away, 0, 0);
        var far = hero + new Vector3(2 * away, 0, 0);
        if (summonFireZ)
        {
            CallingFireTentacle(Ground.Nearest(near), theFlip);
            CallingFireTentacle(far, !theFlip);
            return;
        }
        CallingFireTentacle(far, !theFlip);
        // Mirrors the hero's depth at the root: with the root at z 0 and the hero at z 3, this one
        // comes up at z -3.
        CallingFireTentacle(far with { Z = 2 * root.Z - enemyPos.Z }, theFlip);
    }

    public void CallingFireTentacle(Vector3 pos, bool bFaceRight)
    {
        // The count is checked again for each one, because the first of a pair may have taken the
        // last free place.
        if (Dead || !CheckFireTentacleCount(FireballTentacleList, MAX_SMALL_TENTACLE_SUMMON) || FireballTentacles.IsGone()) return;
        var place = Ground.Nearest(pos + new Vector3(1.1f - .5f * Chance.Game.Range(0, 2), 0, -.5f * Chance.Game.Range(0, 2)));
        var small = CheckOldList(out var bUseOld).OrNull() ?? FireballTentacles.Copy(place, Transform.Rotation);
        var tentacle = small.Get<JuskDefenceTentacleFireball>()!;
        small.Transform.SetParent(FireTentacleRootTransform);
        small.SetActive(true);
        // Only a new copy is added; one from the list is in it already.
        if (!bUseOld) FireballTentacleList.Add(tentacle);
        // Has to be set before JuskInit, which turns the figure by it and later fires that way.
        tentacle._FlipX = !bFaceRight;
        tentacle.StartRoutine(tentacle.JuskInit(place));
    }

    public bool CheckFireTentacleCount(List<JuskDefenceTentacleFireball> list, int maxNumber) => list.Count(one => one.bInUse) < maxNumber;

    public SceneObject? CheckOldList(out bool bUseOld)
    {
        var free = FireballTentacleList.Find(one => !one.bInUse);
        bUseOld = free != null;
        return free?.Object;
    }

    /// <summary>
    /// Calls Hurt directly, past the hurt-box, where the small ones merely bleed. Resting ones are
    /// left out: their health is full, so a hit would make them burst again.
    /// </summary>
    public void KillFireTentacles()
    {
        if (!_bSummon) return;
        foreach (var small in FireballTentacleList)
            if (small.bInUse) small.Hurt(new KQOffensive { attack = new KQMAttack { damage = 99999, tags = [KQMAttack.Tag.mustHit] }, ShowNumber = false }, new KQAttackArgs { Description = "Kill Child" });
    }

    public override IEnumerator playDead(KQAttackArgs? report)
    {
        CancelCalls(nameof(CheckEnemy));
        // An alarm booked by an attack would otherwise still fire after the end.
        MivolAlarm.Cancel(Free);
        Listen(bleed, false);
        Listen(beat, false);
        _attackReceiver!.Object.SetActive(false);
        foreach (var cue in FxAttack1) cue.SetActive(false);
        _hp.value = 0;
        LeaveTeam(report);
        // Both this burst and those of the small ones come before the body is moved far below,
        // since the burst takes its place from the bar. The base version is not called, and the
        // object stays active.
        KQPool.spawnFx("ExplodeGroundFatZombie", _hpBar!.Transform.Position);
        KillFireTentacles();
        animationDead();
        _traSelf!.Position = Battle.Transform.Position - new Vector3(0, Away, 0);
        yield break;
    }
}
