public static partial class KQBattle
{
    public enum Party : byte { Left, Right }
    public enum Role : byte { protectee, guardian, Boss }
}

/// <summary>One side of a battle, in the order in which its members joined.</summary>
public abstract class KQTeam : Component, IReadOnlyList<IKQTeamMember>
{
    public sealed class Report : EventArgs
    {
        public IKQTeamMember? Applicant;
    }

    /// <summary>Units paint the back of their health bars with it.</summary>
    [SceneSet] public Colour color = Colour.White;

    readonly List<IKQTeamMember> members = [];
    readonly Report report = new();
    IKQTeamMember[] _alives = [];

    public event EventHandler<Report> Joined = delegate { };
    public event EventHandler<Report> Leaved = delegate { };
    public event EventHandler Won = delegate { };

    /// <summary>The other side; none before the battle has begun.</summary>
    public KQTeam? enemy { get; set; }
    public abstract KQBattle.Party party { get; }

    /// <summary>The layer of its members' hurt-boxes.</summary>
    public abstract int layerReciever { get; }

    public IReadOnlyList<IKQTeamMember> membersIncludingFainted => members;
    public int Count => members.Count;
    public IKQTeamMember this[int index] => members[index];
    public bool Contains(IKQTeamMember member) => members.Contains(member);
    public IEnumerator<IKQTeamMember> GetEnumerator() => members.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The members that can still fight. A list that somebody walks never changes under him: another one takes its place
    /// when a member has come, gone, died or been revived.
    /// </summary>
    public IReadOnlyList<IKQTeamMember> Alives
    {
        get
        {
            var count = 0;
            var same = true;
            foreach (var member in members)
            {
                if (member.Dead || !member.Exists) continue;
                same = same && count < _alives.Length && _alives[count] == member;
                count++;
            }
            if (!same || count != _alives.Length) _alives = [.. members.Where(member => !member.Dead && member.Exists)];
            return _alives;
        }
    }

    public virtual void win() => Won(this, EventArgs.Empty);

    public virtual void join(IKQTeamMember applicant)
    {
        if (members.Contains(applicant)) return;
        members.Add(applicant);
        report.Applicant = applicant;
        Joined(this, report);
    }

    /// <summary>Tells of the leaving in any case; who is not sure to be a member asks first.</summary>
    public virtual void remove(IKQTeamMember applicant, KQAttackArgs? report = null)
    {
        members.Remove(applicant);
        this.report.Applicant = applicant;
        Leaved(this, this.report);
    }
}

/// <summary>The player's side: heroes, companions, hired help and whom they protect.</summary>
public class KQManagerTeamAlly : KQTeam
{
    public override KQBattle.Party party => KQBattle.Party.Left;
    public override int layerReciever => Layers.AllyHurtBox;
}

/// <summary>Everybody who is against the player.</summary>
public class KQManagerTeamEnemy : KQTeam
{
    public override KQBattle.Party party => KQBattle.Party.Right;
    public override int layerReciever => Layers.EnemyHurtBox;
}
