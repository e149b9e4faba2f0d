using MIVOL;

/// <summary>Somebody must survive: his health is on the screen, and his death is the end.</summary>
public partial class KQBattleManager
{
    /// <summary>Seconds for which the camera shows who is to be protected, and metres within which the hero counts as with him.</summary>
    const float SecondsToShow = 3, WithHim = 5;
    const float SecondsOfGoal = 2;

    /// <summary>For missions that don't say whose health it is.</summary>
    const string Goal = "保護目標";

    [SceneSet] public SceneObject? _defendenceMode, _escortMode;

    readonly ProtecteeCounter protecteeCounter;
    IKQTeamMember? watched;

    /// <summary>Whose health is on the screen.</summary>
    public IKQTeamMember? Protectee => watched;

    /// <summary>No friend can help him up: the page of defeat decides.</summary>
    bool ProtecteeLost => watched is { Dead: true };

    /// <summary>The playable strip stays around him.</summary>
    public IKQTeamMember? MemberToFollow { get; private set; }

    /// <summary>After it the camera returns to the hero.</summary>
    public sealed class ProtecteeCounter(KQBattleManager manager) : Counter
    {
        public KQBattleManager Manager => manager;
        public IKQTeamMember? Protectee;

        public override void Timesup()
        {
            Manager.MemberToFollow = Protectee;
            Manager.FollowHero();
        }
    }

    public void protect(IKQTeamMember protectee, string questText)
    {
        StopWatching();
        watched = protectee;
        ShowTargetHealth(protectee.Hp);
        Show(questGroup, true);
        Show(targetHpSlider, true);
        Show(this.questText, true);
        this.questText?.Text = questText == "" ? Goal : questText;
        watchAndFollow(protectee.DisplayTransform);
        protectee.Hp.onChange += ShowTargetHealth;
        protectee.Hp.rate = 1;
        protectee.Died += onTargetFaint;
        protecteeCounter.Start(SecondsToShow);
        protecteeCounter.Protectee = protectee;
        if (KQPool.spawnFx("FxTriangleMark", Feet(protectee)) is { } mark) mark.Transform.SetParent(protectee.DisplayTransform);
    }

    static Vector3 Feet(IKQTeamMember member) => member.Position - new Vector3(0, KQShell.Hip, 0);

    void ShowTargetHealth(IMivolRadio health)
    {
        targetHpSlider?.Value = health.rate;
    }

    /// <summary>The old one's health and death no longer concern anybody.</summary>
    void StopWatching()
    {
        if (watched == null) return;
        watched.Died -= onTargetFaint;
        watched.Hp.onChange -= ShowTargetHealth;
        watched = null;
    }

    public void CancelEscortOrDefenceMode()
    {
        StopWatching();
        protecteeCounter.Stop();
        MemberToFollow = null;
    }

    public Routine UIDefendMode(IKQTeamMember target, string goalText)
    {
        protect(target, goalText);
        return ShowFor(_defendenceMode, SecondsOfGoal);
    }

    public Routine UIDefendMode(Transform tra) => ShowFor(_defendenceMode, SecondsOfGoal);

    public Routine EscortMode(IKQTeamMember protectee, string questText)
    {
        protect(protectee, questText);
        return ShowFor(_escortMode, SecondsOfGoal);
    }

    void FollowProtectee()
    {
        if (MemberToFollow is not { } member || cameraPrisoner.IsGone()) return;
        var x = member.Position.X;
        if (Vector3.Distance(member.Position, MyHero!.Position) < WithHim) Imprison(x, PrisonOfProtectee);
        // Who has fallen behind must be able to catch up.
        else (cameraPrisoner.left, cameraPrisoner.right) = (MathF.Min(cameraPrisoner.left, x - PrisonOfProtectee), MathF.Max(cameraPrisoner.right, x + PrisonOfProtectee));
    }
}
