using Sheet;

/// <summary>
/// Plays a minion's animations by their role, with the names of its row, so that one set of states drives every kind.
/// Several names on the body play one after the other; the last one repeats.
/// </summary>
public class KQActorAnimationMinion : KQActorAnimation
{
    const int Body = 0;
    const float WithoutAnimation = 2;

    readonly KQShell shell;
    readonly AnimationMinionRow row;
    int hurtIndex, combo;

    /// <param name="dataId">Its row in the table of animations.</param>
    public KQActorAnimationMinion(KQShell shell, string dataId)
    {
        this.shell = shell;
        // Some kinds name no motions of their own.
        row = (dataId == "" ? null : AnimationMinion.Instance.GetRow(dataId)) ?? AnimationMinion.Instance.Rows[0];
        dataName = dataId;
        data = row;
    }

    public override string dataName { get; }
    public override Skeleton? skeletonAnimation => shell.skeletonAnimation.OrNull();
    public override string IdleName => row._idle;
    public override string LyingName => row._revive;

    /// <summary>Of what plays on the body, in the unit's own seconds.</summary>
    public override float duration => skeletonAnimation?.Current(Body)?.Length ?? WithoutAnimation;

    KQActorAnimationMinion Row(params ReadOnlySpan<string> names)
    {
        if (skeletonAnimation is not { } figure) return this;
        var begun = false;
        for (var i = 0; i < names.Length; i++)
        {
            if (figure.Find(names[i]) == null) continue;
            if (begun) figure.Queue(Body, names[i], i == names.Length - 1);
            else figure.Set(Body, names[i], i == names.Length - 1);
            begun = true;
        }
        return this;
    }

    KQActorAnimationMinion Once(string name)
    {
        skeletonAnimation?.Set(Body, name, false);
        return this;
    }

    void Rest() => skeletonAnimation?.Rest();
    void Clear() => skeletonAnimation?.Clear();

    public override IKQShellAnimation appear()
    {
        playAppear();
        return this;
    }

    public void playAppear() => Row(row._appear, row._idle);

    public override IKQShellAnimation playIdle()
    {
        Rest();
        return Row(row._idle);
    }

    public virtual void playMove()
    {
        Rest();
        Row(row._move);
    }

    public void playWalk() => Row(row._move);
    public void playRun() => Row(row._move);

    public void playBallHurt()
    {
        Clear();
        Once(row._ballhurt);
    }

    public override IKQShellAnimation playHurt()
    {
        Rest();
        hurtIndex = Chance.Game.Range(0, row._hurt.Count);
        return Row(row._hurt[hurtIndex], row._stun);
    }

    /// <summary>Hit, gone, and there again somewhere else.</summary>
    public void playHurtDisappear()
    {
        Rest();
        hurtIndex = Chance.Game.Range(0, row._hurt.Count);
        Row(row._hurt[hurtIndex], row._hurtdisappear[Math.Min(hurtIndex, row._hurtdisappear.Count - 1)], row._appear, row._idle);
    }

    public override IKQShellAnimation playRepel()
    {
        Clear();
        Rest();
        return Row(row._repel, row._stun);
    }

    public override IKQShellAnimation playFaint()
    {
        playDieLite();
        return this;
    }

    public void playDieLite()
    {
        Rest();
        Clear();
        Once(row._faint[Chance.Game.Range(0, row._faint.Count)]);
    }

    public override IKQShellAnimation playBlowAway() => Row(row._superfalling);
    public override IKQShellAnimation playBlowAwayLying() => Once(row._superlying);

    public override IKQShellAnimation playRevive()
    {
        Clear();
        return Row(row._revive, row._idle);
    }

    /// <summary>All blows of the row, then idling.</summary>
    public override IKQShellAnimation playMelee(int combo) => Row([.. row._melee, row._idle]);
    public void playAttack() => playMelee(combo++);

    /// <summary>True while another blow of the row follows this one.</summary>
    public bool BlowFollows(string animation) => row._melee.IndexOf(animation) is >= 0 and var at && at < row._melee.Count - 1;
}
