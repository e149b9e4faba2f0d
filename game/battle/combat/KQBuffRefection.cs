/// <summary>Gives back a share of a health gauge every second.</summary>
public class KQBuffRefection : KQBuff
{
    const float Interval = 1;                               // seconds

    readonly IMivolRadio _hp;
    readonly IEnumerator _update;

    /// <summary>The share of the whole gauge that comes back each time.</summary>
    public float Value = .05f;

    public KQBuffRefection(IMivolRadio hp, KQMBuff data, IKQTeamMember member) : base(data, member, giver: null)
    {
        _hp = hp;
        MivolAlarm.Coroutine(_update = Regain());
    }

    IEnumerator Regain()
    {
        while (true)
        {
            yield return new WaitSeconds(Interval);
            _hp.rate += Value;
            _hp.clamp();
        }
    }

    public override void End()
    {
        base.End();
        MivolAlarm.Cancel(_update);
    }
}
