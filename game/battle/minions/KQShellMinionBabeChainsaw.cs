/// <summary>The same with a chainsaw, which can be heard as long as it cuts.</summary>
public class KQShellMinionBabeChainsaw : KQShellMinionBabeKatana
{
    /// <summary>
    /// Marks one life of the pooled sound source: Remove() takes the source back only while that
    /// life lasts.
    /// </summary>
    LifeHandle chainSawAttack;

    public override KQModel.Minion DataId => KQModel.Minion.EliteBabe_chainsaw;
    protected override IKQMAttack[] attacks => [Attack("EliteBabeChainsaw1"), Attack("EliteBabeChainsaw2")];
    protected override string jumpAnimation => "whole_Skill_DashAttack_EquipChainSaw";
    protected override KQShellStateAction? stateDash(MivolHVSConditionColliderEnter blade, Collider body) =>
        new KQShellStateBabeDashChainSaw(this, skeletonAnimation, blade, body);

    public override void afterStateReset()
    {
        base.afterStateReset();
        // Must follow the base reset, which sets the figure to the usual size.
        BiggerDisply();
        stateMelee.onEnter += () =>
        {
            ActionVoice();
            chainSawAttack = KQAudio.SpawnAudioSource(Position, KQAudio.Group.chainsaw)?.Object.PresentLife ?? default;
        };
        stateMelee.Exited += (_, _) => Remove(ref chainSawAttack);
    }
}

/// <summary>Too well trained to run about with it.</summary>
public class KQShellMinionBabeChainsawPolice : KQShellMinionBabeChainsaw
{
    /// <summary>Seconds between two rows of cuts at whoever is right before her.</summary>
    const float Pause = .1f;

    List<AudioClip>? AudioClips;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceBabe_chainsaw;
    public override string fxAppearPath => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => AudioClips ??= PoliceClips("BabeMelee", KQShellMinionBabeKatanaPolice.Voices);
    protected override string jumpAnimation => "whole_Skill_DashAttack_charge_EquipChainsaw";
    /// <summary>
    /// Null makes the base reset add neither a dash state nor the behaviour that would choose it.
    /// </summary>
    protected override KQShellStateAction? stateDash(MivolHVSConditionColliderEnter blade, Collider body) => null;

    public override void afterStateReset()
    {
        base.afterStateReset();
        NormalDisplay();
        // Needs the ChaseState and stateMelee that the base reset has just made. Its range is the
        // bare distance of the first attack, without the radius and the half metre that Reach()
        // reckons with.
        ChaseState.behaviours.Add(new KQShellBehaviourTeamFront(Team.enemy!, this, attacks[0].distance, Pause, stateMelee) { IgnoreProtectee = true });
        PoliceSerif("BabeMelee", KQShellMinionBabeKatanaPolice.Voices);
    }
}

public class KQShellMinionBabeShadow : KQShellMinionBabeChainsaw
{
    public override KQModel.Minion DataId => KQModel.Minion.ShadowBabe_Katana;

    public override void afterStateReset()
    {
        base.afterStateReset();
        // Must follow the base reset, which sets stateHurtFlash to null. From then on a hit in the
        // idle state sets off the dodge at a chance of .14, but not within 2 seconds of the last
        // one.
        addHurtFlash();
    }
}
