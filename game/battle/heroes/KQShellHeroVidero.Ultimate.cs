using static Brivor;
using Group = KQMAttribute.Group;
using Ids = KQMAbility.Ids;

/// <summary>
/// Videro's great moment: he dances, throws everybody back, and leaves a disco in the street that makes his friends strong.
/// With the talent for it he runs through the enemies instead, drags them along, and the disco follows him.
/// </summary>
public partial class KQShellHeroVidero
{
    /// <summary>Seconds: dancing until the blast, and after it.</summary>
    const float Dance = .7f, Bow = .5f;

    /// <summary>Metres: of the blast, and of the disco.</summary>
    const float BlastRadius = 4, DiscoRadius = 5;

    /// <summary>Metres a second of the run, what he loses of them when it ends, and the seconds of that.</summary>
    const float RunSpeed = 7.5f, RunFriction = 50, Braking = .5f;

    /// <summary>Metres: whom he takes along around a point before him, and whom he hits.</summary>
    const float Grab = 1.5f, GrabAhead = .5f, RamRadius = 2;
    const float RamDamage = 200;
    const string OnStage = "_Buff";

    /// <summary>What hangs over the disco: a skeleton below it plays "Start", "Loop" and "End".</summary>
    [SceneSet(Needed = true)] public SceneObject? UltiameFx;

    KQShellStateAction? _stateUltiamte;
    BuffUltimate? buffUltimate;
    KQBuff? unmoved;
    string OriginalSkin = "";

    public override void afterStateReset()
    {
        base.afterStateReset();
        _stateUltiamte = new KQShellStateAction(this, contains(Ids.Videro30Anger) ? UltimateVidero30Anger : ultimate);
        OriginalSkin = skeletonAnimation.Data?.Skin ?? "";
        states.Add(_stateUltiamte);
        slotAbility.onConsume -= onCusomeUltimate;
        slotAbility.onConsume += onCusomeUltimate;
    }

    void onCusomeUltimate(KQMSlot slot) => state = _stateUltiamte;

    void Wear(string skin) => skeletonAnimation.ChangeLook(skeletonAnimation.Data! with { Skin = skin });

    void OpenDisco(bool following)
    {
        buffRemove(buffUltimate);
        AddBuff(buffUltimate = new BuffUltimate(this, following));
    }

    /// <summary>Nothing stops him until his great moment is over. What he has drunk goes on after it.</summary>
    void StandFirm()
    {
        buffRemove(unmoved);
        unmoved = AddBuff(KQMBuff.Ids.controlFree);
    }

    // ---- the dance

    IEnumerator ultimate()
    {
        StandFirm();
        skeletonAnimation.Clear();
        skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "whole_Skill_disco", false);
        yield return Wait(Dance);
        ThrowBack(BlastRadius);
        KQPool.spawnFx("ExplodeGround00", PositionFeet);
        battleManager?.ShakeCamera(CameraShakingPatern.midExplode);
        buffRemove(unmoved);
        OpenDisco(following: false);
        yield return Wait(Bow);
        aa.playIdle();
        state = StateIdle;
    }

    // ---- the run

    sealed class DragingEnemy
    {
        public required KQShell Shell { get; init; }
        public required RootMethod Moved { get; init; }
        public Vector3 RelativePosition { get; set; }
    }

    IEnumerator UltimateVidero30Anger()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "whole_Skill_SprintLoop", true);
        var (seconds, count) = (Worth(Ids.Videro30Anger, 1), (int)Worth(Ids.Videro30Anger, 0));
        var interval = seconds / count;
        OpenDisco(following: true);
        forceSet(Vector3.UnitX * (RunSpeed * faceInFloat), 0);
        friction = 0;
        var dragged = new List<DragingEnemy>();
        var drag = DragEnemyTimeline(dragged);
        StartCoroutine(drag);
        StandFirm();
        var offensive = new KQShellOffensive(new KQMAttack
        {
            damage = RamDamage, radius = RamRadius, tags = [KQMAttack.Tag.contact], control = new(KQMControl.Type.repel, 1, 1),
        }, this);
        Log.Info($"attack.damage:{offensive.attack.damage},offensive.DamageScaler:{offensive.DamageScaler}");

        for (var i = 0; i < count; i++)
        {
            TakeAlong(dragged);
            offensive.position = Position;
            var hit = KQBattle.cast(Position, RamRadius, Layers.Mask(Team.enemy!.layerReciever), offensive);
            KQBattle.sendAttack(hit, offensive, new KQAttackArgs { Killer = this });
            if (hit.Length > 0 && battleManager is { } battle && battle.MyHero == this) battle.ShakeCamera(CameraShakingPatern.hammer);
            HeroStateIdle.StepFx(PositionFeet);
            EventLog.Write($"{heroName} rams {hit.Length}");
            yield return Wait(interval);
        }
        StopCoroutine(drag);
        LetGo(dragged);
        aa.playStop();
        friction = RunFriction;
        yield return Wait(Braking);
        state = StateIdle;
    }

    void TakeAlong(List<DragingEnemy> dragged)
    {
        var hands = Position + Vector3.UnitX * (GrabAhead * faceInFloat);
        foreach (var enemy in Team.enemy!.Alives)
        {
            if (enemy is not KQShell unit || Vector3.Distance(unit.Position, hands) >= Grab) continue;
            var held = dragged.Find(other => other.Shell == unit);
            if (held == null) dragged.Add(held = new() { Shell = unit, Moved = unit.rootMethod });
            held.RelativePosition = unit.Position - Position;
        }
    }

    IEnumerator DragEnemyTimeline(List<DragingEnemy> enemies)
    {
        while (InUltiamte && state == _stateUltiamte)
        {
            foreach (var enemy in enemies)
            {
                if (enemy.Shell.IsGone() || enemy.Shell.Dead) continue;
                enemy.Shell.rootMethod = RootMethod.Physics;
                enemy.Shell.Position = Position + enemy.RelativePosition;
            }
            yield return null;
        }
        LetGo(enemies);
    }

    /// <summary>Who reels finds his feet by himself. Whom nothing impresses would stand there for good.</summary>
    static void LetGo(List<DragingEnemy> enemies)
    {
        foreach (var enemy in enemies)
            if (enemy.Shell is { Destroyed: false, Dead: false, inControl: false, rootMethod: RootMethod.Physics } unit) unit.rootMethod = enemy.Moved;
        enemies.Clear();
    }

    // ---- the disco

    /// <summary>Makes everybody of his side strong who is near it, second by second.</summary>
    public sealed class BuffUltimate : KQBuff
    {
        /// <summary>Seconds for which its lights shine, and for which a present of it lasts.</summary>
        const float Shine = 11, Beat = 1;

        readonly bool following;
        readonly Vector3 positionInitial;
        readonly KQShellHeroVidero shell;
        readonly LifeHandle lights;
        readonly Skeleton? sk;
        IEnumerator? _loop;

        public BuffUltimate(KQShellHeroVidero shell, bool following) : base(new KQMBuff(KQMBuff.Ids.VideroUltimate), shell, null)
        {
            (this.shell, this.following, positionInitial) = (shell, following, shell.Position);
            var effect = MivolPoolPoolKit.spawn(shell.UltiameFx, shell.PositionFeet, Shine);
            lights = effect?.PresentLife ?? default;
            sk = effect?.GetBelow<Skeleton>();
            sk?.Clear();
            sk?.Set(0, "Start", false);
            sk?.Queue(0, "Loop", true);
            shell.Wear(shell.OriginalSkin + OnStage);
            if (following) effect?.Transform.SetParent(shell.DisplayTransform);
            MivolAlarm.Replace(ref _loop, loop());
        }

        IEnumerator loop()
        {
            while (true)
            {
                var middle = following ? shell.Position : positionInitial;
                foreach (var mate in shell.Team.Alives)
                    if (Vector3.Distance(mate.Position, middle) <= DiscoRadius) Cheer(mate, mate == shell ? 0 : 2);
                yield return new WaitSeconds(Beat);
            }
        }

        /// <param name="first">the first of the two numbers that count for the member</param>
        void Cheer(IKQTeamMember mate, int first)
        {
            const Ids talent = Ids.VideroHotBlood;
            mate.AddBuff(shell, shell.Gift(talent, Group.increase_damage_percent, shell.Worth(talent, first), Beat, "FX_PlusArmor_Ground_Loop"));
            mate.AddBuff(shell, shell.GiftOfStat(talent, Group.increase_health_regenerate_max_hp_percent_per_second, shell.Worth(talent, first + 1), Beat));
        }

        public override void End()
        {
            base.End();
            if (_loop == null) return;
            MivolAlarm.Cancel(_loop);
            _loop = null;
            if (lights.IsSame) sk?.Set(0, "End", false);
            if (shell.IsAlive()) shell.Wear(shell.OriginalSkin);
        }
    }
}
