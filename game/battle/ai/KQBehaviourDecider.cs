/// <summary>
/// Decides for a computer-driven unit: it chooses one of its behaviours every three seconds and follows it five times a
/// second. As soon as the chosen one can be done, its owner does it.
/// </summary>
public class KQBehaviourDecider<T>
{
    /// <summary>Seconds before the first choice, and between two looks at the chosen behaviour.</summary>
    const float Hesitation = .6f, Step = .2f;
    const int StepsOfAChoice = 15;

    readonly Action<KQBehaviour<T>> applyBehaviour;
    IEnumerator? _BehaviourCoroutine;

    /// <summary>Where the unit goes while there is nobody to fight.</summary>
    public Transform? MoveToWhenNoEnemiese;

    public KQBehaviourDecider(IKQTeamMember shell, Action<KQBehaviour<T>> applyBehaviour, params KQBehaviour<T>[] behaviours)
    {
        (Shell, this.applyBehaviour) = (shell, applyBehaviour);
        Behaviours.AddRange(behaviours);
    }

    public IKQTeamMember Shell { get; }
    public KQCollection<KQBehaviour<T>> Behaviours { get; } = [];
    public KQBehaviour<T>? CurrentBehaviour { get; set; }

    public void StartCoroutine() => MivolAlarm.Replace(ref _BehaviourCoroutine, BehaviourCoroutine());

    public void StopCoroutine()
    {
        MivolAlarm.Cancel(_BehaviourCoroutine);
        _BehaviourCoroutine = null;
    }

    public IEnumerator BehaviourCoroutine()
    {
        yield return new WaitSeconds(Hesitation / Shell.Pace);
        while (!Shell.Dead)
        {
            CurrentBehaviour = ChooseBehaviour();
            for (var step = 0; step < StepsOfAChoice; step++)
            {
                ApplyBehaviour(CurrentBehaviour);
                yield return new WaitSeconds(Step / Shell.Pace);
            }
        }
    }

    /// <summary>Any that can be done now, else any that would lead the unit to somebody.</summary>
    public KQBehaviour<T>? ChooseBehaviour()
    {
        if (Behaviours.Count == 0) return null;
        var options = MIVOL.Utility.GetShuffled(Behaviours);
        return options.Find(one => one.Executable) ?? options.Find(one => one.Ready);
    }

    public void ApplyBehaviour(KQBehaviour<T>? currentBehaviour)
    {
        if (currentBehaviour == null) return;
        var (feet, look) = currentBehaviour.FindTargetPosition(Shell, MoveToWhenNoEnemiese);
        var at = Shell.Position.X;
        var now = currentBehaviour.Executable;
        // Nobody is struck by an enemy whom he can't see: that one comes into the picture first, and stays there. Both may fight where the player doesn't look.
        if (Shell is KQShell { StrikesUnseen: false } && KQBattle.battleManager is { } battle && Shell.Team == battle.teamEnemy && battle.Watches(look))
        {
            now &= battle.Shows(Shell.Position);
            feet = battle.IntoPicture(feet, look);
        }
        Shell.MovingTarget = feet;
        Shell.FaceRight = (now ? look : feet).X > at;
        if (now) applyBehaviour(currentBehaviour);
    }
}
