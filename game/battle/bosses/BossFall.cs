/// <summary>The death of a boss: it bursts beside him while he falls, and when he hits the ground everything shakes.</summary>
static class BossFall
{
    /// <summary>Blasts, the seconds between them, and metres that they are beside him.</summary>
    const int Blasts = 4;
    const float BlastInterval = .25f, Aside = 1.6f;

    [WorldState] static IEnumerator? running;

    /// <param name="figure">Plays his death.</param>
    public static void Show(IKQTeamMember boss, Skeleton figure)
    {
        if (KQBattle.battleManager is not { } battle) return;
        battle.ShakeCamera(Brivor.CameraShakingPatern.Bossspawn);
        MivolAlarm.Replace(ref running, Moment(battle, boss, figure.Find("whole_Dead")?.TimeOf("thud") ?? 0));
    }

    static IEnumerator Moment(KQBattleManager battle, IKQTeamMember boss, float thud)
    {
        thud += Clock.Time;
        for (var i = 0; i < Blasts; i++)
        {
            // Beside him, so that everybody sees him fall.
            KQPool.spawnFx("FX_Explosion_Air_Many", boss.Position + new Vector3(i % 2 == 0 ? Aside : -Aside, Chance.Looks.Range(-.5f, 1.5f), 0));
            KQAudio.SpawnAudioSource(boss.Position, KQAudio.Group.explode);
            yield return new WaitSeconds(BlastInterval);
        }
        yield return new WaitSeconds(MathF.Max(0, thud - Clock.Time));
        battle.ShakeCamera(Brivor.CameraShakingPatern.grenade);
        KQPool.spawnFx("ExplodeGround00", boss.Position - new Vector3(0, KQShell.Hip, 0));
        KQAudio.SpawnAudioSource(boss.Position, KQAudio.Group.explode);
    }
}
