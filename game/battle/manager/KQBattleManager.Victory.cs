/// <summary>The stage is won: cheers, the last loot, the rewards, and home.</summary>
public partial class KQBattleManager
{
    /// <summary>Seconds from the last blow to the cheers, to the jingle, to the saving, and home.</summary>
    const float UntilCheers = 2, UntilJingle = .5f, UntilSaving = 5, UntilReturn = 2, UntilTitle = 1;
    const float FadeAfterVictory = 5, FadeHome = .9f;

    /// <summary>Metres around the hero within which no enemy is left to see him cheer.</summary>
    const float SweepRadius = 100;
    const int MostExplosions = 3;
    const string FX_Explosion_Air_Big = "FX_Explosion_Air_Big";

    /// <summary>Jingles sound at half of the music's volume.</summary>
    const float JingleVolume = .5f;

    [SceneSet] public MivolAnimationEvent? _resultAnimationEnd;
    [SceneSet] public SceneObject? _victoryFirework;

    readonly KQAttackArgs killAllData = new() { Description = "Coin Revive Kill" };
    readonly KQOffensive KillAllOffensive = new() { attack = new KQMAttack { damage = 9999999 }, ShowNumber = false };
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
        Lead(teamAlly.OfType<KQShellMinion>().Where(helper => helper.InBattleMode || helper.Dead));
        teamAlly.win();
        StopRoutine(__victory_coroutine);
        StartRoutine(__victory_coroutine = Celebrate());
    }

    IEnumerator Celebrate()
    {
        if (InControlMode)
        {
            // Who runs on while the picture shows somebody else would be out of it; the last blow has it for a moment longer.
            if (!CloseUp && MyHero.IsAlive() && CameraFollowingTarget != MyHero.display) watchAndFollow(MyHero.display, Glides);
            yield return new WaitSeconds(UntilCheers);
        }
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
        while (!leaving)
        {
            foreach (var hero in teamAlly.OfType<KQShellHero>()) hero.aa.Cheer();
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
        MyHero.MovingTarget = MyHero.Position;
        cheered = true;
        FreePrisonerCamera();
        watchAndFollow(MyHero.display, Glides);
    }

    /// <summary>Nobody calls for help below his own fireworks, nor does anybody lie there who was protected or fought for him. What he has summoned ends by itself. Who fell out of the street has left the team.</summary>
    void RaiseForCheers(KQShellHero mine)
    {
        IKQTeamMember?[] all = [.. teamAlly.OfType<KQShell>().Where(friend => ComesAlong(friend) && friend is not KQShellMinionSummoned), mine, watched];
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
        else if (DeafeatedPage) Hub.LoseAt(fall);
        StopCountDown();
        EndAsking();                                                // the question would wait for him at home
        BackgroundMusicFadeTo(BgmState.Silence, fade);
        Setting.ApplyQuality();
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
