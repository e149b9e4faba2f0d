/// <summary>What a hero does to an enemy that stands too near.</summary>
public interface IKQShellStatePush : IKQShellState
{
    /// <summary>
    /// Read before the state is entered, too: checkPush casts with it to decide whether a shove
    /// would reach anybody.
    /// </summary>
    IKQOffensive offensive { get; }
}

/// <summary>A shove with the gun. It is its own attack. Companions only make a show of it.</summary>
public class KQShellStatePush(KQShellHero unit, KQActorAnimationHero _aaHero, Action onEnter) : KQShellStateAction("Push", Longest, unit, onEnter), IKQShellStatePush, IKQOffensive
{
    /// <summary>Seconds: of a shove, and after which it is over whatever happens.</summary>
    const float Length = .5f, Longest = 10;
    float counter;

    public IKQMAttack attack => Hub.Model.ShellAttack.find("gunPush")!;
    /// <summary>
    /// The look for somebody near and the blow itself cast with the same object, so both go by the
    /// same attack.
    /// </summary>
    public IKQOffensive offensive => this;
    public IKQTeamMember Shell => _shell;
    public KQBattle.IHitCallback HitCallback => _shell;
    public float DamageScaler => 1;
    public bool ShowNumber => false;
    public byte BulletsPerShoot => 1;
    public IKQTeamMember? owner => _shell.Owner;
    public Vector3 position => _shell.Position;
    public bool contains(KQMBuff.Ids buff) => _shell.contains(buff);
    public bool contains(KQMAbility.Ids ability) => _shell.contains(ability);
    public float value(KQMBuff.Ids buff) => _shell.value(buff);
    /// <summary>
    /// The hero's own value and the attack's are added: 10 from him and 5 from the attack count as
    /// 15.
    /// </summary>
    public float value(KQMAttribute.Group group) => _shell.value(group) + attack.value(group);

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        counter = 0;
        // Removing a handler that isn't there does nothing, so this pair leaves exactly one, even
        // if the last one was never used up.
        _shell.skeletonAnimation.Cued -= onEvent;
        _shell.skeletonAnimation.Cued += onEvent;
        _aaHero.playPush();
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        counter += deltaTime;
        // The base update or a cue may have changed the state already; without the second check
        // this would pull the hero out of the new one. In ticks of .2 s the shove ends at the
        // third, at .6.
        if (counter > Length && _shell.state == this) toAim();
    }

    public void toAim() => _shell.state = _shell.StateIdle;

    void onEvent(int track, Cue e)
    {
        unit.TalkCooldown(BattleVoiceState.Push);
        // The first cue on whatever track uses the handler up, so one shove strikes once however
        // many cues its clip has.
        _shell.skeletonAnimation.Cued -= onEvent;
        var found = KQBattle.CastMeleeNonAlloc(this);
        EventLog.Write($"{unit.heroName} shoves {found}");
        // For a companion it ends here, after voice and log: only the player's own hero shakes the
        // camera, strikes and is heard.
        if (found == 0 || KQShell.battleManager is not { } battle || battle.MyHero != _shell) return;
        battle.ShakeCamera(Brivor.CameraShakingPatern.push);
        _shell.AttackArgs.Killer = _shell;
        KQBattle.SendAttack(this, _shell);
        KQAudio.SpawnAudioSource(_shell.display.Position, KQAudio.Group.meleeSwing);
        KQAudio.SpawnAudioSource(_shell.display.Position, KQAudio.Group.gunPush);
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        // A shove broken off before its cue still has its handler, which would otherwise strike on
        // a cue of the next state's clip.
        _shell.skeletonAnimation.Cued -= onEvent;
    }
}

/// <summary>Throws something. The arm says when it lets go.</summary>
public class KQShellStateThrow(KQActorAnimationHero _aaHero, KQShell unit) : KQShellStateAction("Throwing", Length, unit, () => { })
{
    /// <summary>Seconds.</summary>
    const float Length = .6f;

    // Starts with an empty handler, so it can be raised without a null check.
    public event Action<KQShellStateThrow> onThrow = delegate { };

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        _aaHero.playThrow();
        _shell.skeletonAnimation.Cued -= onSkeletonEvent;
        _shell.skeletonAnimation.Cued += onSkeletonEvent;
    }

    void onSkeletonEvent(int track, Cue e)
    {
        // Cues of other layers are passed over. The handler stays on until exit, so each further
        // cue on this layer raises the event again.
        if (track == KQActorAnimationHero.UpperLayer) onThrow(this);
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        _shell.skeletonAnimation.Cued -= onSkeletonEvent;
        (_shell as KQShellHero)?.InHand.OrNull()?.Object.SetActive(false);
    }
}
