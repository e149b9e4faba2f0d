/// <summary>
/// The dark swordsman. His spikes come out of the street in patterns, he falls upon his prey from the sky, and at three
/// quarters, half and a quarter of his health he plays a spell card, during which nothing hurts him.
/// </summary>
public partial class KQShellBossZorori : KQShellBoss
{
    /// <summary>
    /// Carries no data: a listener gets the boss as sender and learns that a card began, not which
    /// one.
    /// </summary>
    public sealed class SpellCardArgus : EventArgs;

    /// <summary>Seconds.</summary>
    const float Entrance = 2, LongestSummon = 5, CardPause = 120;

    /// <summary>A hit makes him vanish and come back so many metres beside its origin.</summary>
    const float FlashChance = .05f, FlashBeside = 3;

    /// <summary>Seconds of a spell card's announcement, of raising the sword, and of the rest after a pattern.</summary>
    const float Announce = .5f, Darkness = 2.1f, Conjuring = .6f, Rest = .6f;

    /// <summary>Spikes of the last card: how many rows, a second apart, and where around his prey a row begins (m).</summary>
    const int Rows = 10;
    /// <summary>
    /// A row begins at X + 5 and runs towards smaller X. Its ten spikes, 1.4 m apart, end at X -
    /// 7.6, so the prey's own X lies within it.
    /// </summary>
    const float RowAhead = 5, RowDepth = 5;

    /// <summary>Rises around whoever he conjures it on.</summary>
    [SceneSet] public SceneObject? _spike;

    /// <summary>His body while he charges.</summary>
    [SceneSet] public MivolEventCollider? _ccrHit;

    KQActorAnimationBossZorori? driver;
    IKQShellState _appear = null!;
    KQStateChase _stateChase = null!;
    /// <summary>
    /// The states are null until afterStateReset has run, and StateIdle with them; each reset
    /// replaces them with new objects.
    /// </summary>
    KQShellStateAction _hurtFlash = null!, stateSurpriceAttack = null!;
    /// <summary>
    /// The running call for helpers, kept so that leaving the Summon state can cancel it.
    /// </summary>
    IEnumerator? summoning;

    /// <summary>He begins a spell card.</summary>
    public event EventHandler<SpellCardArgus> SpellCard = delegate { };

    public override Minion Id => Minion.boss_Zorori;
    public override IKQShellState? stateAppear => _appear;
    public override IKQShellState? StateIdle => _stateChase;
    /// <summary>
    /// Built anew at each read, so it holds the states of the latest reset.
    /// </summary>
    public override List<IKQShellState> statesControl => [.. base.statesControl, _hurtFlash, stateSurpriceAttack];
    public KQStateChase ChaseState => _stateChase;
    public KQActorAnimationBossZorori animationControll => driver ??= new(skeletonAnimation);
    public override IKQShellAnimationController animationController => animationControll;

    public override void awake()
    {
        base.awake();
        // The enum member's name becomes part of the asset path, so renaming a kind without its
        // asset breaks the lookup.
        foreach (var kind in (Minion[])[Minion.ShadowDidaDaZez, Minion.ShadowBabe_Katana])
            MivolPoolPoolKit.PreSpawn(Cached<SceneObject>($"Shells/[{kind}]"));
    }

    /// <summary>
    /// Builds the states and then the rules that choose among them. _appear and _hurtFlash stand in
    /// no rule: the first is handed out by stateAppear, the second is entered from Hurt.
    /// </summary>
    public override void afterStateReset()
    {
        base.afterStateReset();
        Sound("蜘蛛王06");
        _spike.OrNull()?.SetActive(false);
        _stateChase = new KQStateChase(this, animationControll.playMove);
        _appear = new KQShellStateAction("Appear", Entrance, this, () => animationControll.appear());
        var melee = new KQStateMeleeBossZorori(this);
        melee.onCast += SwingSound;
        melee.onHit += _ => Sound("武士刀殭屍砍擊擊中02");
        var summon = new KQShellStateAction("Summon", LongestSummon, this, Call);
        summon.OnExit += _ => MivolAlarm.Cancel(summoning);
        var aura = new KQShellStateAction(this, spikeRoutine);
        _hurtFlash = new KQShellStateAction(this, hurtFlash);
        stateSurpriceAttack = new KQShellStateAction(this, surpriceAttack);
        var charge = new KQShellStateAction(this, run);
        // run() unhooks its collider handler itself when the dash ends; this covers a charge
        // broken off earlier, after which his touch would otherwise go on hurting.
        charge.OnExit += _ => StopCharge();
        var absorbing = new KQShellStateAction(this, absorb);
        // The lambdas make a new iterator for each entry, as one can be run through just once.
        // This row is fixed where the prey stands on entry, before the sword is raised; the
        // chasing, even and odd patterns first look at the prey when they start, .6 s later.
        var horizontal = new KQShellStateAction(this, () => NormalDamakku(HorizontalFromPrey()));
        var chasing = new KQShellStateAction(this, () => NormalDamakku(chasingeSpikes()));
        var even = new KQShellStateAction(this, () => NormalDamakku(evenSpikes()));
        var odd = new KQShellStateAction(this, () => NormalDamakku(oddSpiks()));
        var card1 = new StateSpellCard(this, () => spellCard(trippleEven()));
        var card2 = new StateSpellCard(this, () => spellCard(fasterOdd()));
        var card3 = new KQShellStateAction(this, durationSpellCard);
        states.AddRange([_stateChase, _appear, melee, summon, aura, _hurtFlash, stateSurpriceAttack, charge, absorbing, horizontal, chasing, even, odd, card1, card3, card2]);

        var enemies = Team.enemy!;
        // Health decides what is open to him. At 35 % these are thrust, fall and charge, which
        // have no health condition, and aura, even, summon, absorbing and the first two cards; odd
        // and horizontal ended at 70 %, chasing waits for 30 %.
        _stateChase.behavioursSet(
            new KQShellBehaviourTeamFront(enemies, this, Attack(KQModel.Attack.BossZororiThrust1).radius, 5, melee),
            new KQShellBehaviour(this, 10, stateSurpriceAttack),
            new KQShellBehaviourTeamFront(enemies, this, 7, 10, charge),
            Near(enemies, 6, 20, odd, .7f, 1),
            Near(enemies, 6, 20, horizontal, .7f, 1),
            Near(enemies, 6, 20, aura, .3f, .7f),
            Card(card1, .75f),
            Near(enemies, 6, 20, even, .25f, .75f),
            Card(card2, .5f),
            Near(enemies, 6, 15, summon, 0, .5f, witness: true),
            Near(Team, 4, 20, absorbing, 0, .4f, witness: true),
            Near(enemies, 6, 20, chasing, 0, .3f),
            Card(card3, .25f));
    }

    /// <summary>
    /// The table must hold an entry for each id asked for: callers read its radius without a check.
    /// </summary>
    static IKQMAttack Attack(KQModel.Attack id) => _asset.Model.ShellAttack.find(id)!;

    /// <summary>Between these shares of his health, when somebody of the team is that near.</summary>
    KQBehaviour<IKQShellState> Near(KQTeam team, float distance, float pause, IKQShellState what, float from, float to, bool witness = false) =>
        new KQShellBehaviourTeam(team, this, distance, pause, what) { HealthCondition = new() { min = from, max = to }, EnemyWitness = witness };

    /// <summary>
    /// The range reaches down to 0, so an earlier card stays open below the next threshold, and its
    /// pause is what keeps it from coming again at once.
    /// </summary>
    KQBehaviour<IKQShellState> Card(IKQShellState card, float below) =>
        new KQShellBehaviour(this, CardPause, card) { HealthCondition = new() { min = 0, max = below } };

    // ---- Hit

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        var result = base.Hurt(offensive, report);
        // Rolled after the base has dealt the hit, so a killing blow does not start the flash. The
        // controlFree buff, which StateSpellCard puts on him, keeps a hit from breaking off its
        // pattern.
        if (Chance.Game.Value < FlashChance && !Dead && !contains(KQMBuff.Ids.controlFree)) state = _hurtFlash;
        return result;
    }

    public IEnumerator hurtFlash()
    {
        skeletonAnimation.Set(0, Chance.Game.Value < .5f ? "whole_InjurdA_Disappear" : "whole_InjurdB_Disappear", false);
        yield return new WaitSeconds(.6f);
        KQPool.spawnFx("FxFlashPuffIn", PositionFeet);
        yield return new WaitSeconds(.1f);
        // With the blow from X = 10 and faceInFloat at 1 he comes back at X = 13. The side is
        // taken before he is turned round below.
        setCreaturePosition(Standing(HurtRsult.positionFrom + new Vector3(FlashBeside * faceInFloat, 0, 0)));
        KQPool.spawnFx("FxFlashPuffOut", PositionFeet);
        Play("whole_Idle_Appear", "whole_Idle");
        FaceRight = !FaceRight;
        state = StateIdle;
    }

    // ---- Blows and calls

    void SwingSound(KQStateMelee melee)
    {
        var (file, times) = melee.attack.id switch
        {
            "BossZororiThrust1" => ("monsterBite", 2),
            "BossZororiThrust2" => ("刀砍02", 2),
            _ => ("刀砍03", 1),
        };
        for (var i = 0; i < times; i++) Sound(file);
    }

    void Call()
    {
        Play("whole_Skill_Darkness", "whole_Idle");
        Sound("蜘蛛王07");
        MivolAlarm.Replace(ref summoning, Summon(Minion.ShadowDidaDaZez, Minion.ShadowDidaDaZez, Minion.ShadowDidaDaZez));
    }

    /// <summary>Raises the sword, lets the spikes come, and rests.</summary>
    public IEnumerator NormalDamakku(IEnumerator pattern)
    {
        Play("whole_Skill_DarkSword", "whole_Idle");
        Sound("diggingStart");
        yield return new WaitSeconds(Conjuring);
        // Waits until the pattern has set its last spike, not until that one strikes. An odd line
        // takes 18 × .1 = 1.8 s, so he is idle after 3 s, while its last spike, set at 2.3 s,
        // strikes at 3.3 s.
        yield return MivolAlarm.Coroutine(pattern);
        yield return new WaitSeconds(Rest);
        state = StateIdle;
    }

    // ---- Spell cards

    /// <summary>Nothing hurts him and nothing stops him while he plays a card.</summary>
    public sealed class StateSpellCard(KQShellBossZorori boss, Func<IEnumerator> routine) : KQShellStateAction(boss, routine)
    {
        /// <summary>
        /// While he has health, idle and death are the ways out, and OfType drops whichever is
        /// null. At zero health the base's list applies.
        /// </summary>
        public override List<IKQShellState> transitions =>
            boss.Hp.rate > 0 ? [.. new[] { boss.StateIdle, boss.stateDead }.OfType<IKQShellState>()] : base.transitions;

        public override void enter(KQShell shell)
        {
            base.enter(shell);
            boss.AddBuff(new KQMBuff(KQMBuff.Ids.SpellCard) { prfabFxAttachFileName = "FX_PlusArmor_Zorori_Loop" }, boss);
            boss.AddBuff(new KQMBuff(KQMBuff.Ids.controlFree), boss);
        }

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            // Removal goes by id, so it also takes buffs of these two kinds that came from
            // elsewhere.
            boss.RemoveAllBuffWithId(KQMBuff.Ids.SpellCard);
            boss.RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
        }
    }

    public IEnumerator spellCard(IEnumerator pattern)
    {
        SpellCard(this, new SpellCardArgus());
        yield return new WaitSeconds(Announce);
        skeletonAnimation.Set(0, "whole_Skill_Darkness", false);
        Sound("蜘蛛王07");
        skeletonAnimation.Queue(0, "whole_Skill_DarkSword", false);
        Sound("diggingStart");
        skeletonAnimation.Queue(0, "whole_Idle", true);
        yield return new WaitSeconds(Darkness);
        // Both card patterns start their lines without waiting for them. fasterOdd ends after 7.25
        // s, but its last line, begun at 6.3 s, sets spikes until 8 s, shortly after he is idle
        // again.
        yield return MivolAlarm.Coroutine(pattern);
        yield return new WaitSeconds(Rest);
        state = StateIdle;
    }

    /// <summary>The last card: he is gone, the street bristles, and then he comes down.</summary>
    public IEnumerator durationSpellCard()
    {
        SpellCard(this, new SpellCardArgus());
        yield return new WaitSeconds(Announce);
        skeletonAnimation.Set(0, "whole_Skill_Darkness", false);
        Sound("蜘蛛王07");
        skeletonAnimation.Queue(0, "whole_Skill_SurpriseAttackPre", false);
        Sound("錘子攻擊03");
        yield return new WaitSeconds(Darkness);
        Vanish();
        for (var i = 0; i < Rows; i++)
        {
            // The prey's place is read anew for each row. A roll of 0 shifts the row by +5 m in Z,
            // .5 by nothing, .75 by -2.5 m. A row takes 1 s to set, so the next begins about when
            // it ends.
            MivolAlarm.Coroutine(horizontalSpikes(Prey + new Vector3(RowAhead, -1, (1 - 2 * Chance.Game.Value) * RowDepth)));
            yield return new WaitSeconds(1);
        }
        yield return new WaitSeconds(Rest);
        rootMethod = RootMethod.Physics;
        // The fall ends the card: it sets the idle state and makes him hittable again, which is
        // why neither is done here.
        yield return MivolAlarm.Coroutine(surpriseAttackDown());
    }

    /// <summary>
    /// Whoever calls this has to go on to surpriseAttackDown, which switches the receiver on again
    /// .3 s before the blow lands.
    /// </summary>
    void Vanish()
    {
        AttackReceiver.active = false;
        _hpBar.OrNull()?.show(false);
    }
}

/// <summary>As the story tells of him: with numbers of his own.</summary>
public class KQShellBossZororiStory : KQShellBossZorori
{
    /// <summary>
    /// His attacks are looked up by fixed ids that do not depend on this one, so a change to those
    /// entries reaches both bosses.
    /// </summary>
    public override Minion Id => Minion.boss_Zorori_Story;
}
