/// <summary>Runs her blade through whoever is in line with her, and cuts three times who is near.</summary>
public class KQShellMinionBabeKatana : KQShellMinion
{
    /// <summary>Metres and degrees in which she dashes; seconds between two dashes and two rows of cuts.</summary>
    const float DashReach = 7, DashAngle = 45, DashPause = 4, CutPause = 2;

    /// <summary>Metres: how wide her blade reaches while she dashes, and how far before her.</summary>
    const float Blade = 1;

    /// <summary>A jump takes so many seconds, and its speed in metres a second is so many times the way.</summary>
    const float JumpTime = .2f, JumpSpeed = 2.5f;

    Collider col = null!;
    MivolHVSConditionColliderEnter condition = null!;

    protected KQStateMeleeMinion stateMelee { get; private set; } = null!;
    public IKQShellState? StateJump { get; private set; }
    public override KQModel.Minion DataId => KQModel.Minion.ZombieBabe_Katana;
    public override KQCollection<AudioSource>? Sounds => battleManager?.SoundsBabe;

    protected virtual IKQMAttack[] attacks => [Attack("ZombieBabeSlash1"), Attack("ZombieBabeSlash2"), Attack("ZombieBabeSlash3")];
    protected virtual string jumpAnimation => "whole_Skill_DashAttack_EquipKatana2H";

    /// <summary>None for those who never dash.</summary>
    protected virtual KQShellStateAction? stateDash(MivolHVSConditionColliderEnter blade, Collider body) =>
        new KQShellStateBabeDashKatana(this, skeletonAnimation, blade, body);

    public override void awake()
    {
        base.awake();
        var blade = front.Object;
        col = blade.Add<Collider>(c => (c.Radius, c.Center, c.Trigger) = (Blade, new(0, 0, Blade), true));
        blade.Add<Body>(b => b.Gravity = false);
        condition = blade.Add<MivolHVSConditionColliderEnter>();
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        stateMelee = new KQStateMeleeMinion(this, attacks, aaMinion);
        stateMelee.onCast += _ => Sound("VODI刀砍02");
        stateMelee.onHit += _ => Sound("武士刀殭屍砍擊擊中03");
        StateJump = new KQShellStateAction(this, jump);
        if (stateDash(condition, ccr!) is { } dash)
        {
            states.Add(dash);
            ChaseState.behaviours.Add(new KQShellBehaviourTeamFront(Team.enemy!, this, DashReach, DashPause, dash) { Angle = DashAngle, IgnoreProtectee = true });
        }
        states.AddRange([stateMelee, StateJump]);
        // Twice, since she likes it twice as much.
        var cut = new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(attacks[0]), CutPause, stateMelee) { IgnoreProtectee = true };
        ChaseState.behavioursSet(cut, cut);
    }

    IEnumerator jump()
    {
        var way = (KQObserver.Calculate(Position, Team.enemy).nearest ?? Position) - Position;
        skeletonAnimation.Set(0, jumpAnimation, false);
        forceSet(way * JumpSpeed, JumpTime);
        yield return new WaitSeconds(JumpTime);
        state = StateIdle;
    }
}

public class KQShellMinionBabeKatanaPolice : KQShellMinionBabeKatana
{
    internal const string Voices = "女警 狀態台詞";

    List<AudioClip>? AudioClip;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceBabe_katana;
    public override string fxAppearPath => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => AudioClip ??= PoliceClips("BabeMelee", Voices);
    protected override string jumpAnimation => "whole_Skill_DashAttack_charge_EquipKatana";
    protected override KQShellStateAction stateDash(MivolHVSConditionColliderEnter blade, Collider body) =>
        new KQShellStateBabeDashKatanaPolice(this, skeletonAnimation, blade, body);

    public override void afterStateReset()
    {
        base.afterStateReset();
        PoliceSerif("BabeMelee", Voices);
    }
}
