/// <summary>The stage is won: cheers, the last loot, the rewards, and home.</summary>
public partial class KQBattleManager
{
    /// <summary>Seconds from the last blow to the cheers, to the jingle, to the saving, and home.</summary>
    const float UntilCheers = 2, UntilJingle = .5f, UntilSaving = 5, UntilReturn = 2, UntilTitle = 1;
    const float FadeAfterVictory = 5, FadeHome = .9f;

    /// <summary>Metres; of the kill-all without a radius too.</summary>
    const float SweepRadius = 100, BesideWinner = 1.8f, Shoulders = 1.05f, Arrived = .3f;
    const int MostExplosions = 3;
    const string FX_Explosion_Air_Big = "FX_Explosion_Air_Big";

    /// <summary>Jingles sound at half of the music's volume.</summary>
    const float JingleVolume = .5f;

    [SceneSet] public MivolAnimationEvent? _resultAnimationEnd;
    [SceneSet] public SceneObject? _victoryFirework;

    readonly KQAttackArgs killAllData = new() { Description = "Coin Revive Kill" };
    readonly KQOffensive KillAllOffensive = new() { attack = new KQMAttack { damage = 9999999 }, ShowNumber = false };
    KQShellMinion[] helpers = [];
    IEnumerator? __victory_coroutine;
    bool won, cheered, booked, leaving;

    /// <summary>The curtain closes: nothing that happens now counts.</summary>
    internal bool Leaving => leaving;
    internal bool Won => won;

    /// <summary>Victory begins; the stage may tidy up.</summary>
    public event Action BeforeVcitory = delegate { };

    public void victory()
    {
        // Once the rewards are booked the way home has begun.
        if (booked || leaving) return;
        HideArrows();
        BeforeVcitory();
        onHostVictory(null);
    }

    public void onHostVictory(IKQNetworkBattleManager? manager)
    {
        if (booked || leaving) return;
        won = true;
        // Companions may win while the hero lies on the ground and his page stops the game.
        CloseDefeat();
        // Victory ends the fight for them all; who already played a part of the story goes on with it.
        helpers = [.. teamAlly.OfType<KQShellMinion>().Where(helper => helper.InBattleMode)];
        teamAlly.win();
        StopRoutine(__victory_coroutine);
        StartRoutine(__victory_coroutine = Celebrate());
    }

    IEnumerator Celebrate()
    {
        if (InControlMode) yield return new WaitSeconds(UntilCheers);
        KillAllEnemies();
        PresentWinner();
        if (MyHero.IsAlive()) DropTheRest(MyHero.Position);
        ShowAlone(_resultAnimationEnd.OrNull()?.Object);
        if (_victoryFirework.IsAlive())
        {
            _victoryFirework.SetActive(true);
            foreach (var rocket in _victoryFirework.AllBelow<Particles>()) StartRoutine(SoundOf(rocket));
        }
        BackgroundMusicFadeTo(BgmState.Silence, FadeAfterVictory);
        yield return new WaitSeconds(UntilJingle);
        PlayJingle();
        StartRoutine(Rejoice());
        PickUpEquipment();
        booked = true;
        playerAsset?.missionFinish(this);
        // Whoever closes the window over his fireworks has won all the same.
        Hub.Keep();
        yield return new WaitSeconds(UntilSaving);
        Hub.Backend.SaveUserData(saveSuccess);
    }

    /// <summary>Who still had some way to go joins in when he is there.</summary>
    IEnumerator Rejoice()
    {
        for (var left = UntilSaving; left > 0; left -= Clock.Delta)
        {
            foreach (var hero in teamAlly.OfType<KQShellHero>()) hero.aa.Cheer();
            foreach (var helper in helpers)
                if (helper is { Dead: false, Exists: true } && MyHero.IsAlive() && MathF.Abs(helper.Position.X - helper.MovingTarget.X) < Arrived) helper.FaceRight = helper.Position.X < MyHero.Position.X;
            yield return null;
        }
    }

    /// <summary>Whoever holds the stick or a key doesn't run out of his own cheers, and the picture finds him wherever a story has sent him.</summary>
    void PresentWinner()
    {
        UseStick(false);
        if (MyHero.IsGone()) return;
        RaiseForCheers(MyHero);
        MyHero.AttackAllowed = false;
        if (!InControlMode) StopFollowers(MyHero);
        else if (!cheered) StartRoutine(GatherFriends(MyHero));
        MyHero.MovingTarget = MyHero.Position;
        cheered = true;
        FreePrisonerCamera();
        FollowHero();
    }

    /// <summary>Who follows him out of a story stops with him.</summary>
    void StopFollowers(KQShellHero mine)
    {
        foreach (var friend in teamAlly.OfType<KQShellHero>().Where(hero => hero != mine && Vector3.Distance(hero.MovingTarget, mine.MovingTarget) < BesideWinner))
            friend.MovingTarget += mine.Position - mine.MovingTarget;
    }

    /// <summary>They had been on their way to some enemy or other; one picture shows them all.</summary>
    IEnumerator GatherFriends(KQShellHero mine)
    {
        // Who dashes as the last enemy falls hasn't come to a stand yet.
        while (mine.inControl) yield return null;
        var places = PlacesBeside(mine.Position, helpers);
        foreach (var friend in places.Keys)
        {
            friend.AttackAllowed = false;
            // Big ones who have leapt stand in a hero's way.
            if (friend is KQShellMinion) friend.ccr.OrNull()?.Object.Layer = Layers.CharacterEnemyThrough;
        }
        while (true)
        {
            foreach (var (friend, place) in places)
            {
                if (friend is not { Dead: false, Exists: true }) continue;
                // Who only now gets up would look for enemies.
                if (friend is KQShellMinion && friend.state == friend.StateIdle) friend.StoryMode();
                // Who still had to lower his gun has forgotten where he was sent.
                if (friend.MovingTarget != place) friend.MovingTarget = place;
            }
            yield return null;
        }
    }

    /// <summary>A story leads the hero away, and whoever has fought beside him comes along.</summary>
    public void LeadTo(Vector3 place)
    {
        if (MyHero.IsGone()) return;
        MyHero.MovingTarget = place;
        foreach (var (friend, beside) in PlacesBeside(place, teamAlly.OfType<KQShellMinion>())) friend.MovingTarget = beside;
    }

    /// <summary>
    /// Borrowed heroes next to the player's, then whoever has fought beside him; each on the side from which he comes, unless
    /// the street ends there. Machines stay where they were put.
    /// </summary>
    Dictionary<KQShell, Vector3> PlacesBeside(Vector3 at, IEnumerable<KQShellMinion> others)
    {
        Dictionary<KQShell, Vector3> places = [];
        var (left, right) = (Row(at, -1).GetEnumerator(), Row(at, 1).GetEnumerator());
        var near = others.Where(other => other is { Dead: false, Exists: true, data.speedRun: > 0 }).OrderBy(other => MathF.Abs(other.Position.X - at.X));
        foreach (var friend in teamAlly.OfType<KQShellHero>().Where(hero => hero != MyHero).Concat<KQShell>(near))
        {
            var (here, there) = friend.Position.X < at.X ? (left, right) : (right, left);
            if (here.MoveNext() || (here = there).MoveNext()) places[friend] = here.Current;
        }
        return places;
    }

    /// <summary>Two lanes, the second in the gaps of the first, as far as the street goes.</summary>
    static IEnumerable<Vector3> Row(Vector3 at, int side)
    {
        var aside = KQShell.Standing(at + Vector3.UnitZ * BesideWinner).Z - at.Z > Arrived ? Vector3.UnitZ : -Vector3.UnitZ;
        for (var place = 0; ; place++)
        {
            var wanted = at + Vector3.UnitX * side * (BesideWinner + place * Shoulders) + aside * (place % 2);
            var found = KQShell.Standing(wanted);
            if (MathF.Abs(found.X - wanted.X) > Arrived) yield break;
            yield return found;
        }
    }

    /// <summary>Nobody calls for help below his own fireworks, nor does who was protected lie there. Who fell out of the street has left the team.</summary>
    void RaiseForCheers(KQShellHero mine)
    {
        IKQTeamMember?[] all = [.. teamAlly.OfType<KQShellHero>(), mine, watched];
        foreach (var member in all)
        {
            if (member is not { Dead: true, Exists: true }) continue;
            member.Revive();
            member.StoryMode();
        }
    }

    void PlayJingle()
    {
        if (_bgm.IsGone() || KQAudio.SpawnAudioSource(_bgm.Transform.Position, KQAudio.Group.battleVictory) is not { } jingle) return;
        jingle.Transform.SetParent(_bgm.Transform);
        jingle.Volume = Hub.MusicVolume.Value * JingleVolume;
    }

    /// <summary>Equipment that vanished from the street before somebody came for it.</summary>
    internal List<IKQMInventory> LeftBehind { get; } = [];

    /// <summary>The hero leaves nothing behind that was to be had.</summary>
    public void PickUpEquipment()
    {
        foreach (var item in LeftBehind) itemPickingRegister(item);
        LeftBehind.Clear();
        if (MyHero?.ItemCollector is not { } collector) return;
        foreach (var item in itemsDroppedOnGround.OfType<KQItemDropInventory>().ToArray()) item.pickup(collector);
    }

    /// <summary>A whistle and a bang each time that a rocket goes up; its trail and its sparks belong to it.</summary>
    IEnumerator SoundOf(Particles rocket)
    {
        for (var before = 0; ; before = rocket.Count)
        {
            yield return null;
            if (before == 0 && rocket.Count > 0 && _bgm.IsAlive()) KQAudio.SpawnAudioSource(_bgm.Transform.Position, KQAudio.Group.battleVictory_firework);
        }
    }

    void saveSuccess()
    {
        Hub.PopMessegeClear();
        MivolAlarm.Invoke(goToMaintitle, UntilReturn);
    }

    /// <summary>Several may send the player home at once; he goes once.</summary>
    public void goToMaintitle()
    {
        if (!Leave(FadeHome, UntilTitle, () => Scenes.Load(Hub.MaintitleSceneName))) return;
        KQMaintitleManager.backFromBattle = true;
        Hub.loading = true;
    }

    /// <summary>The only way out of the battle. It goes by real time: no page that stops the fight and no slow motion can hold the player here.</summary>
    /// <returns>False when he is on his way already.</returns>
    bool Leave(float fade, float seconds, Action next)
    {
        if (leaving) return false;
        leaving = true;
        if (won) Hub.ForgetDefeat();
        else if (DeafeatedPage) Hub.LoseAt(fellAt);
        StopCountDown();
        EndAsking();                                                // the question would wait for him at home
        BackgroundMusicFadeTo(BgmState.Silence, fade);
        StartRoutine(Go());
        return true;

        IEnumerator Go()
        {
            yield return MivolAlarm.WaitForRealtimeSeconds(seconds);
            _bgm.OrNull()?.Stop();
            next();
        }
    }

    public void KillAllEnemies() => KillAllEnemiesNearHero(SweepRadius);

    /// <summary>Bosses survive it.</summary>
    public void KillAllEnemiesNearHero(float radius)
    {
        ShakeCamera(Brivor.CameraShakingPatern.grenade);
        var enemies = teamEnemy.Alives;
        foreach (var enemy in enemies.Take(MostExplosions)) KQPool.spawnFx(FX_Explosion_Air_Big, enemy.Position);
        if (MyHero.IsGone()) return;
        foreach (var enemy in enemies)
        {
            if (enemy.Role == KQBattle.Role.Boss || Vector3.Distance(enemy.Position, MyHero.Position) > radius) continue;
            enemy.Hurt(KillAllOffensive, killAllData);
        }
    }

    /// <summary>Offers the stage that follows the present one in its group.</summary>
    public static void nextStageCheck(Action<IKQMStage> success, Action fail)
    {
        var stages = Hub.stageGroup?.stages ?? [];
        var next = 0;
        for (var i = 0; i < stages.Count; i++)
            if (stages[i].id == Hub.StageData.id) next = i + 1;
        if (next < stages.Count) success(stages[next]);
        else fail();
    }

    /// <summary>On to the next stage of the group, or home after the last.</summary>
    public void nextStage() => nextStageCheck(next =>
    {
        if (!Leave(FadeHome, UntilTitle, LoadStage)) return;
        Hub.Mission.Stage = next.id;
        ShowAlone(_pageLoading);
        _pageLoading.OrNull()?.Get<Animator>()?.Play("PlayReverse");
    }, goToMaintitle);

    static void LoadStage() => Scenes.Load(Hub.StageData.scene);
}
