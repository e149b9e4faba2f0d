public static partial class KQBattle
{
    /// <summary>Runs it so many times with that many seconds between, the first time at once. A count of 0 never ends.</summary>
    /// <param name="doer">Who is quicker than a slow world does it as much more often.</param>
    public static IEnumerator _repeating(int count, float interval, Action content, IKQTeamMember? doer = null)
    {
        for (var left = count == 0 ? int.MaxValue : count; left > 0; left--)
        {
            content();
            yield return new WaitSeconds(interval / (doer?.Pace ?? 1));
        }
    }

    /// <summary>Strikes one place again and again, as often as the attack's clip, everybody there each time.</summary>
    public static Routine RepeatingAttack(IKQOffensive offensive, Vector3 position, IHitCallback? callback) =>
        Repeat(offensive, offensive.attack.clip, () => CastAndSend(position, offensive, callback));

    /// <summary>The same for what lies on the ground: it strikes who has his feet in it, not who leans over it.</summary>
    public static Routine RepeatingAttackOnFeet(IKQOffensive offensive, Vector3 position, IHitCallback? callback) => Repeat(offensive, offensive.attack.clip, () =>
    {
        if (battleManager is { InControlMode: false }) return;          // nobody can step out of it
        CastNonAlloc(position, offensive.attack.radius, LayerMask(offensive));
        for (var i = 0; i < Recievers.Length; i++)
            if (Recievers[i]?.Owner is { } member && ((member.Position - position) with { Y = 0 }).Length() > offensive.attack.radius) Recievers[i] = null;
        SendAttack(offensive, callback);
    });

    /// <summary>The same, but each time it hits no more than the attack can take.</summary>
    public static Routine repeatingAttack(IKQOffensive offensive, Vector3 position, int mask, KQAttackArgs report) =>
        Repeat(offensive, offensive.attack.clip, () => SendAttack(cast(position, offensive.attack.radius, mask, offensive), offensive, report.HitCallback));

    /// <summary>Shoots without end from where it was set up.</summary>
    public static Routine machineGun(IKQOffensive offensive, IKQTeamMember shell) => machineGun(offensive, shell, shell.Position);
    public static Routine machineGun(IKQOffensive offensive, Transform gunPoint, IKQTeamMember shell) => machineGun(offensive, shell, gunPoint.Position);

    public static Routine machineGun(IKQOffensive offensive, IKQTeamMember shell, Vector3 pos) =>
        Repeat(offensive, 0, () => SendAttack(castGun(offensive.attack, shell, offensive, pos), offensive, offensive.HitCallback), shell);

    /// <param name="shooter">Whose finger is on the trigger: while his time stands still it pulls none.</param>
    static Routine Repeat(IKQOffensive offensive, int count, Action strike, IKQTeamMember? shooter = null) => MivolAlarm.Coroutine(_repeating(count, offensive.attack.cooldown, () =>
    {
        if (shooter is { TimeSpeed: 0 }) return;
        KQAudio.SpawnAudioSource(offensive.position, offensive.attack.soundFxLaunch);
        strike();
    }, shooter));
}
