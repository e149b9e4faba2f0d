/*
 * Runs a fixed sequence of calls on the figure, the message window, the camera and the hero's
 * data, so that their effects can be watched in the scene and in the log. sectionInitial does this
 * in one pass, and onMinionSpawned separately adds a camera reaction to each boss that appears.
 */
using Newtonsoft.Json;

/// <summary>Tries out what stages ask of the battle, the figures and the profile, all at once.</summary>
public class KQStageDebug : KQStageManager
{
    const string LongWord = "很長的字";
    const int Words = 23;
    const float WatchesBoss = 2;                                    // seconds

    [SceneSet(Needed = true)] public Transform? _point;
    [SceneSet] public Minion minion = Minion.ZombieDidaDaZez;
    [SceneSet] public byte count = 1;
    [SceneSet(Needed = true)] public Skeleton? _skeletonAnimation;

    /// <summary>Where the figure is put back when it idles.</summary>
    [SceneSet(Needed = true)] public BoneFollower? _root;

    /// <summary>
    /// The first entry comes from the scene's minion and count, read anew at each call.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => [new(minion, count), new(Minion.ZombieDidaDaZez, 10), new(Minion.ZombieOrvik, 1)];

    public override IEnumerator sectionInitial()
    {
        var figure = _skeletonAnimation!;
        figure.Set(0, "upper_Shoot_EquipPisto", false);
        figure.Queue(0, "upper_Target_EquipPisto", true);
        // Four characters 23 times and the full stop make 93, a long text for the window.
        Hub.PopMessegeFillConfirm(string.Concat(Enumerable.Repeat(LongWord, Words)) + "。");
        yield return new WaitSeconds(7);
        ReleaseTroop(_point!);
        BattleManager.telportTo(Vector3.UnitY);
        yield return new WaitSeconds(.1f);
        BattleManager.UIShowGogogoRight();
        BattleManager.PrisonCameraAtHeroPosition();
        BattleManager.ShakeCamera(Brivor.CameraShakingPatern.worldestroyerFaceLeft);
        figure.Set(0, "upper_Run_EquipEX", true);
        // The handler stays attached after this section. Other clips, or a track with no current
        // one, are left alone; lower_Idle moves the figure to _root before it rests.
        figure.Started += track =>
        {
            if (figure.Current(track)?.Clip.Name != "lower_Idle") return;
            figure.Transform.Position = _root!.Transform.Position;
            figure.Rest();
        };
        var hero = Hub.CurrentHero;
        // The slots keep the one that is there.
        hero.Slots.Add(new() { Name = KQBackendHeroSlot.Name.accessoryLower });
        Log.Info(JsonConvert.SerializeObject(hero), this);
        Log.Info($"{Clock.Time}", this);
        // One frame passes between the two log lines, so they show how Clock.Time moves.
        yield return null;
        Log.Info($"{Clock.Time}", this);
    }

    public override void onMinionSpawned(IKQTeamMember shell, int index)
    {
        if (shell is not KQShellBossZorori boss) return;
        boss.SpellCard += (_, _) =>
        {
            BattleManager.watchAndFollow(boss.DisplayTransform);
            // The camera returns to the hero two seconds after each card.
            MivolAlarm.Invoke(FollowHero, WatchesBoss);
        };
    }
}
