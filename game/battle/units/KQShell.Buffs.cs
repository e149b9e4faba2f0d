/// <summary>What the unit carries for a while, and the numbers that depend on it.</summary>
public abstract partial class KQShell
{
    /// <summary>Gun drones of a unit with the talent, and how high above it (m) they come into the fight.</summary>
    const int FinTunnels = 2;
    const float TunnelHeight = 10;

    static readonly Colour IceBlue = new(0, 1, 1);

    readonly List<KQBuff> _buffes = [], BuffesTmp = [], BuffesTmp2 = [];
    readonly List<KQFinTunnel> _finTunnels = [];

    /// <summary>The buffs in the order in which they came.</summary>
    public IReadOnlyList<KQBuff> buffes => _buffes;

    public abstract bool contains(KQMAbility.Ids ability);

    public virtual bool contains(KQMBuff.Ids buff)
    {
        foreach (var carried in _buffes)
            if (carried.data.id == buff) return true;
        return false;
    }

    public virtual float value(KQMBuff.Ids buff) => buffValue(buff);
    public float buffValue(KQMBuff.Ids name) => BuffValue(_buffes, name);

    /// <summary>Buffs of one id add up; of slow-downs only the strongest counts.</summary>
    public static float BuffValue(IReadOnlyList<KQBuff> buffes, KQMBuff.Ids id)
    {
        var sum = 0f;
        for (var i = 0; i < buffes.Count; i++)
        {
            var data = buffes[i].data;
            if (data.id != id) continue;
            sum = id == KQMBuff.Ids.bother ? MathF.Max(sum, data.value) : sum + data.value;
        }
        return sum;
    }

    public virtual float value(KQMAttribute.Group attributeGroup)
    {
        var sum = 0f;
        foreach (var buff in _buffes) sum += buff.value(attributeGroup);
        return sum;
    }

    /// <summary>From whoever gives it: the unit says what it thinks of that.</summary>
    public KQBuff? AddBuff(IKQTeamMember? member, KQMBuff data)
    {
        if (member != null && member != this) TalkCooldown(member.Team == Team ? "RAHHHHHHH !" : "FUUUUUU !");
        return AddBuff(data, member);
    }

    public KQBuff? AddBuff(KQMBuff e) => AddBuff(e, this);
    public KQBuff? AddBuff(KQMBuff.Ids buffId) => AddBuff(new KQMBuff(buffId));

    /// <summary>None when chance refuses it, which it may do twice.</summary>
    public virtual KQBuff? AddBuff(KQMBuff e, IKQTeamMember? giver)
    {
        if (!InLife || Chance.Game.Value > e.Probability) return null;
        if (e.id == KQMBuff.Ids.Frozen) ShockEffect(e, IceBlue);
        if (e.id == KQMBuff.Ids.Shock) ShockEffect(e, Colour.White);
        return AddBuff(KQBuff.Create(this, e, giver));
    }

    public virtual KQBuff? AddBuff(KQBuff? buff)
    {
        if (buff == null) return null;
        buff.Reset();
        _buffes.Add(buff);
        buffRefresh();
        return buff;
    }

    public void RemoveAllBuffWithId(IKQTeamMember? member, KQMBuff.Ids name) => RemoveAllBuffWithId(name);

    public void RemoveAllBuffWithId(KQMBuff.Ids name)
    {
        if (!contains(name)) return;
        BuffesTmp.Clear();
        BuffesTmp.AddRange(_buffes);
        foreach (var buff in BuffesTmp)
        {
            if (buff.data.id != name) continue;
            buff.End();
            _buffes.Remove(buff);
        }
    }

    public void RemoveBuff(KQBuff buff) => buffRemove(buff);

    public void buffRemove(KQBuff? buff)
    {
        if (buff == null) return;
        buff.End();
        _buffes.Remove(buff);
        buffRefresh();
    }

    void EndBuffs()
    {
        while (_buffes.Count > 0)
        {
            var last = _buffes[^1];
            _buffes.RemoveAt(_buffes.Count - 1);
            last.End();
        }
        BuffesTmp.Clear();
        BuffesTmp2.Clear();
    }

    /// <summary>Advances the buffs, which may add and remove others, and may kill.</summary>
    public void ClearTimesUpBuffes(float deltaTime)
    {
        if (_buffes.Count == 0) return;
        BuffesTmp2.Clear();
        BuffesTmp2.AddRange(_buffes);
        for (var i = 0; i < BuffesTmp2.Count; i++)
        {
            var buff = BuffesTmp2[i];
            if (!_buffes.Contains(buff)) continue;
            buff.Update(deltaTime);
            if (buff.Running) continue;
            buff.End();
            _buffes.Remove(buff);
        }
    }

    /// <summary>Brings speeds, health and pace of time in line with what the unit carries.</summary>
    public void buffRefresh()
    {
        var moving = GetMovingSpeedScaler(this);
        speedWalk = MathF.Max(0, moving * speedValueWalk);
        speedRun = MathF.Max(0, moving * sppedValueRun);
        if (healthMax is var most && most != _hp.max)
        {
            var rate = _hp.rate;
            _hp.max = most;
            _hp.rate = rate;
        }
        var pace = GetTimeSpeedScaler(this);
        if (_state != null) skeletonAnimation.TimeScale = pace * _state.AnimationScaler;
        if (_creatureController.IsAlive()) _creatureController.timeScale = pace;
        speed = speed;                                              // as before, in the new pace of time
        path.OrNull()?.SearchNow();
    }

    public void _newFinTunnel(int count)
    {
        foreach (var tunnel in _finTunnels)
            if (tunnel.IsAlive()) tunnel.Object.Destroy();
        _finTunnels.Clear();
        if (count <= 0 || Cached<KQFinTunnel>("Misc/FinTunnel") is not { } template) return;
        for (var i = 0; i < count; i++)
        {
            var place = Position + new Vector3(0, TunnelHeight, 0) + Chance.Game.InSphere();
            var tunnel = template.Object.Copy(place, Transform.Rotation).Get<KQFinTunnel>()!;
            tunnel.initialize(this);
            _finTunnels.Add(tunnel);
        }
    }
}
