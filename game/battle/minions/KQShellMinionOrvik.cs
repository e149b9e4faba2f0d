/// <summary>The small ones jump at people and bite.</summary>
public class KQShellMinionOrvik : KQShellMinion
{
    /// <summary>Metres: how thin its body is.</summary>
    const float Thin = .3f;
    const string Jump = "whole_Melee_EquipNothing";

    static readonly string[] SoundsNames = [.. Enumerable.Range(1, 14).Where(i => i != 7).Select(i => $"小型殭屍{i:00}")];

    protected KQStateMeleeMinionCustom _stateBite { get; private set; } = null!;
    protected virtual string Bite => "ZombieOrvikBite";

    /// <summary>Metres from which it jumps, and metres a second of the jump: who sees it coming steps aside.</summary>
    protected virtual float JumpReach => 4;
    protected virtual float JumpForce => 5;
    protected virtual string Ahhhhh => "小型殭屍06";

    public override KQModel.Minion DataId => KQModel.Minion.ZombieOrvik;
    public override KQCollection<AudioSource>? Sounds => battleManager?.SoundsOrvik;
    public override string AppearSoundFileName => "殭屍小Orvik/" + SoundsNames[Chance.Looks.Range(0, SoundsNames.Length)];

    public override void afterStateReset()
    {
        base.afterStateReset();
        radius = Thin;
        _stateBite = new KQStateMeleeMinionCustom(this, [Attack(Bite)], aaMinion, Lunge) { FromAfar = true };
        _stateBite.onHit += _ => Sound("hitBullet");
        states.Add(_stateBite);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, JumpReach, 0, _stateBite));
    }

    /// <summary>To where its victim stands now, and on until it has landed.</summary>
    void Lunge()
    {
        skeletonAnimation.Set(0, Jump, false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
        Sound(Ahhhhh);
        if (KQObserver.Calculate(Position, Team.enemy).nearest is not { } victim) return;
        forceSet(((victim - Position) with { Y = 0 }).Unit() * JumpForce, 0);
    }
}

/// <summary>The same in another skin.</summary>
public class KQShellMinionOrvik_diddy : KQShellMinionOrvik
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieOrvik_diddy;
}

/// <summary>Eight legs, and it jumps farther.</summary>
public class KQShellMinionSpiderling : KQShellMinionOrvik
{
    public override KQModel.Minion DataId => KQModel.Minion.Spiderling;
    protected override string Bite => "spiderbite";
    protected override float JumpReach => 5;
    protected override float JumpForce => 11;
}
