/// <summary>The death of a boss: the world holds its breath while he falls, then everything shakes.</summary>
static class BossFall
{
    /// <summary>Share of the usual pace, and the seconds of real time in which it lasts and in which it comes back.</summary>
    const float Slow = .25f, Lasts = 1.1f, Returns = .5f;

    /// <summary>Seconds of real time between the blasts, and metres that they are beside him.</summary>
    const float BlastInterval = .4f, Aside = 1.6f;

    /// <summary>Seconds for which the music holds back.</summary>
    const float Fade = .3f, Quiet = 2.5f;

    [WorldState] static IEnumerator? running;

    /// <param name="figure">Plays his death.</param>
    public static void Show(IKQTeamMember boss, Skeleton figure)
    {
        if (KQBattle.battleManager is not { } battle) return;
        battle.ShakeCamera(Brivor.CameraShakingPatern.Bossspawn);
        MivolAlarm.Replace(ref running, Moment(battle, boss, figure.EventTimes("whole_Dead", "thud") is [var thud, ..] ? thud : 0));
    }

    static IEnumerator Moment(KQBattleManager battle, IKQTeamMember boss, float thud)
    {
        thud += Clock.Time;
        var before = battle.CurrentBGMState;
        if (before != KQBattleManager.BgmState.Silence) battle.BackgroundMusicFadeTo(KQBattleManager.BgmState.Story, Fade);
        Clock.Scale = Slow;
        var (next, side) = (0f, 1);
        for (var time = 0f; time < Lasts + Returns; time += Clock.UnscaledDelta)
        {
            if (time >= next)
            {
                // Beside him, so that everybody sees him fall.
                KQPool.spawnFx("FX_Explosion_Air_Small", boss.Position + new Vector3(Aside * side, Chance.Looks.Range(-.5f, 1.5f), 0));
                KQAudio.SpawnAudioSource(boss.Position, KQAudio.Group.explode);
                (next, side) = (next + BlastInterval, -side);
            }
            // Whoever else sets the pace meanwhile, as a page that ends a pause, has the last word.
            if (time > Lasts) Clock.Scale = Geometry.Lerp(Slow, 1, (time - Lasts) / Returns);
            yield return null;
        }
        Clock.Scale = 1;
        yield return new WaitSeconds(MathF.Max(0, thud - Clock.Time));
        battle.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        KQPool.spawnFx("ExplodeGround00", boss.Position - new Vector3(0, KQShell.Hip, 0));
        KQAudio.SpawnAudioSource(boss.Position, KQAudio.Group.explode);
        yield return new WaitSeconds(Quiet);
        // A victory has silenced it for good.
        if (battle.CurrentBGMState == KQBattleManager.BgmState.Story) battle.BackgroundMusicFadeTo(before, Quiet);
    }
}
