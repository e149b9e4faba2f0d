/// <summary>A hurt-box: what casts find, and what leads from there to whoever is hurt.</summary>
public class KQAttackReceiver : Component
{
    /// <summary>A hit on this hurt-box.</summary>
    public sealed class AttackReceiverArgs : EventArgs
    {
        public required KQAttackReceiver Receiver { get; init; }
        public required IKQOffensive Offensive { get; init; }
        public required KQAttackArgs Report { get; init; }
    }

    Collider? _col;
    bool _active = true;

    public event EventHandler<AttackReceiverArgs> onHurt = delegate { };

    public IKQTeamMember? Owner { get; set; }
    public IDamageReciever? Reciever { get; set; }
    public Collider? Collider => _col.IsAlive() ? _col : _col = Get<Collider>();

    public bool active
    {
        get => _active;
        set
        {
            _active = value;
            if (Collider is { } collider) collider.Enabled = value;
        }
    }

    /// <summary>The attack's delivery calls it once for each hurt-box that was hit.</summary>
    public void RaiseHurt(IKQOffensive offensive, KQAttackArgs report) =>
        onHurt(this, new AttackReceiverArgs { Receiver = this, Offensive = offensive, Report = report });
}
