/// <summary>Three blows with a hammer, the last one into the ground.</summary>
public class KQShellMinionBadassMelee : KQShellMinionBadassZombie
{
    /// <summary>Metres beyond its reach from which it begins, since its blows carry it on; seconds between two rows of blows.</summary>
    const float Stride = 1, Pause = 1;
    const float DustAhead = 1;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieBadass_melee;

    public override void awake()
    {
        base.awake();
        skeletonAnimation.Cued += (_, e) => Dust(e.Name, DustAhead);
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        var (first, last) = (Attack("ZombieBadassMelee1"), Attack("ZombieBadassMelee3"));
        var combo = new KQStateMeleeMinion(this, [first, Attack("ZombieBadassMelee2"), last], aaMinion) { FromAfar = true };
        combo.onEnter += ActionVoice;
        combo.onCast += blow =>
        {
            Sound("錘子攻擊01");
            if (blow.attack == last) Sound("explodeSmall");
        };
        combo.onHit += _ => Sound("gunPush");
        states.Add(combo);
        ChaseState.behavioursSet(new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(first) + Stride, Pause, combo), Regeneration());
    }
}

/// <summary>The sheriff's big deputy.</summary>
public class KQShellMinionBadassSheriff : KQShellMinionBadassMelee
{
    public override KQModel.Minion DataId => KQModel.Minion.sheriff_Badass;
}

/// <summary>Jumps at whoever keeps away, and drives its own side on.</summary>
public class KQShellMinionBadassMeleeElite : KQShellMinionBadassMelee
{
    /// <summary>Metres between which it jumps, and seconds between two jumps.</summary>
    const float LeapNear = 4, LeapFar = 7, LeapPause = 10;

    /// <summary>Seconds: of the threat before the jump, of crouching, in the air, and of getting up again.</summary>
    const float Threat = 1, Crouch = .3f, Air = .7f, GetUp = .5f;

    /// <summary>Metres to an enemy, and around itself; seconds between two cries, before and after one, and of its effect.</summary>
    const float CryNear = 4, CryRadius = 5, CryPause = 20, CryBefore = 1, CryAfter = 2, Driven = 10;

    /// <summary>The share by which a driven unit is faster. It is a slow-down of less than nothing.</summary>
    const float Faster = .3f;

    public override KQModel.Minion DataId => KQModel.Minion.EliteBadass_melee;

    public override void afterStateReset()
    {
        base.afterStateReset();
        BiggerDisply();
        var leaping = new KQShellStateAction(this, Leap);
        leaping.OnExit += _ =>
        {
            skeletonAnimation.Cued -= onSkeleton;
            ccr!.Object.Layer = LayerOfFeet;
        };
        var crying = new KQShellStateAction(this, buffSpeed);
        states.AddRange([leaping, crying]);
        ChaseState.behavioursSet(
            new KQShellBehaviourTeamFront(Team.enemy!, this, LeapFar, LeapNear, LeapPause, leaping),
            new KQShellBehaviourTeam(Team.enemy!, this, CryNear, CryPause, crying) { EnemyWitness = true });
    }

    IEnumerator Leap()
    {
        ActionVoice();
        WarnAhead();
        skeletonAnimation.Set(0, "whole_Skill_Buff", true);
        yield return Wait(Threat);
        rootMethod = RootMethod.SkeletalRig;
        ccr!.Object.Layer = Layers.CharacterEnemyThrough;
        skeletonAnimation.Set(0, "whole_Skill_JumpAttack", false);
        skeletonAnimation.Cued += onSkeleton;
        yield return Wait(Crouch);
        Sound("錘子攻擊03");
        yield return Wait(Air);
        Sound("explodeSmall");
        yield return Wait(GetUp);
        state = StateIdle;
        MovingTarget = Position;
    }

    void onSkeleton(int track, Cue e)
    {
        if (e.Name != "attack_Normal") return;
        skeletonAnimation.Cued -= onSkeleton;
        Strike(Attack("EliteBadassLeap"), Threat + Crouch + Air);
    }

    IEnumerator buffSpeed()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Skill_Buff", false);
        skeletonAnimation.Queue(0, aaMinion.IdleName, true);
        yield return Wait(CryBefore);
        foreach (var member in Team.Alives)
        {
            if (Vector3.Distance(member.Position, Position) > CryRadius) continue;
            member.RemoveAllBuffWithId(this, KQMBuff.Ids.slow);
            member.AddBuff(this, new KQMBuff(KQMBuff.Ids.slow) { value = -Faster, duration = Driven, prfabFxAttachFileName = "FX_PlusDamage_Ground_Loop" });
        }
        yield return Wait(CryAfter);
        state = StateIdle;
    }
}

/// <summary>The strongest officer has learned from the enemy, but roars without a sound.</summary>
public class KQShellMinionBadassMeleePolice : KQShellMinionBadassMeleeElite
{
    const string Voices = "壯警察 狀態台詞";

    List<AudioClip>? _AudioClips;

    public override KQModel.Minion DataId => KQModel.Minion.PoliceBadass_melee;
    public override string Ahhhhh => "";
    public override string fxAppearPath => "";
    public override string AppearSoundFileName => "";
    public override IEnumerable<AudioClip>? GetPoliceAudioClip() => _AudioClips ??= PoliceClips("BadassMelee", Voices);

    public override void afterStateReset()
    {
        base.afterStateReset();
        NormalDisplay();
        PoliceSerif("BadassMelee", Voices);
    }
}

/// <summary>Is somewhere else before it begins to heal.</summary>
public class KQShellMinionBadassMeleeShadow : KQShellMinionBadassMeleeElite
{
    public override KQModel.Minion DataId => KQModel.Minion.ShadowBadass_melee;

    public override void afterStateReset()
    {
        base.afterStateReset();
        addHurtFlash();
    }

    public override void BuffRefectionEntry()
    {
        base.BuffRefectionEntry();
        FlashTo(FlashFleePosition(MovingTarget));
    }
}
