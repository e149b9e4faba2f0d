/// <summary>The hero or whom he protects has fallen: pay, wait for help, or go home without the loot.</summary>
public partial class KQBattleManager
{
    public sealed class DefeatedArgs : EventArgs;

    /// <summary>Seconds of real time to decide.</summary>
    const int SecondsToDecide = 13;
    const float FadeAtDefeat = 3, FadeAtRetry = 2;

    /// <summary>Seconds that somebody lies on the ground who falls while a story is told, or after the last blow.</summary>
    const float UntilRaised = 1;
    const string GiveUp = "確認放棄？", TryAgainText = "確認再次挑戰？", LoseItems = "已發現之{0}件裝備將會無法回收，確認放棄？";

    const string LockedAgain = "\n這個任務將會被重新上鎖";

    [SceneSet] public AudioClip? Dead;
    [SceneSet] public Label? FinalCountDown;
    [SceneSet] public Animator? TheFinalCountDownAnimatior;
    [SceneSet] public MivolAnimationEvent? DefatAnimatorEvent;
    [SceneSet] public Transform? _losingItems;
    [SceneSet] public SceneObject? LocksAgain;
    [SceneSet] public KQBattleUILootsCell? _prefabCellItem;

    AudioSource? DeadMusicFx;
    LifeHandle deadMusic;
    IEnumerator? _CountDown;
    Brivor.Fall fall;
    bool asking;

    public event EventHandler<DefeatedArgs> Defeated = delegate { };
    public bool DeafeatedPage => _uiBattle?.Deafeated ?? false;

    /// <summary>Challenges and ultras are earned for one visit; trying again belongs to it.</summary>
    static bool EarnedForOneVisit => Hub.StageData is { category: KQMStage.Category.Challenge or KQMStage.Category.Ultra };

    /// <param name="position">What the camera shows.</param>
    public void Defeat(Transform position)
    {
        // Who burns on after the victory has won all the same.
        if (won || leaving) return;
        if (!FightGoesOn)
        {
            MivolAlarm.Invoke(RaiseFallen, UntilRaised);
            return;
        }
        // Whom he protects may fall while he waits for a friend: then the page opens anew.
        CloseDefeat();
        StopRoutine(_controlModeCoroutine);
        _uiBattle?.pageIsolate("defeat");
        ShowLosingItems();
        LocksAgain?.SetActive(EarnedForOneVisit);
        watchAndFollow(position);
        fall = cameraPrisoner is { Destroyed: false } walls ? new(position.Position.X, walls.left, walls.right) : new(position.Position.X);
        MivolAlarm.Replace(ref _CountDown, CountDown());
        if (DefatAnimatorEvent is { } animation)
        {
            animation.onEvent -= ShowReviveButton;
            animation.onEvent += ShowReviveButton;
        }
        BackgroundMusicFadeTo(BgmState.Silence, FadeAtDefeat);
        if (KQAudio.SpawnAudioSource2D(true, Dead) is { } music)
        {
            music.Volume = Hub.MusicVolume.Value * JingleVolume;
            (DeadMusicFx, deadMusic) = (music, music.Object.PresentLife);
        }
        Defeated(this, new DefeatedArgs());
    }

    void ShowLosingItems()
    {
        if (_losingItems.IsGone() || _prefabCellItem.IsGone()) return;
        MIVOL.Utility.cleanChildren(_losingItems);
        Show(_losingItems.Parent, _itemPicked.Count > 0);
        foreach (var item in _itemPicked) KQBattleUILootsCell.Make(_prefabCellItem, _losingItems).Show(item);
        // Many lie over one another like cards: a second row would cover the street, and who comes to help.
        if (_losingItems.Object.Get<Layout>() is { } row && _losingItems.Object.Get<Widget>() is { } box)
            row.Spacing.X = MathF.Min(row.Spacing.Y, (box.FullSize.X - row.Cell.X) / Math.Max(1, _itemPicked.Count - 1) - row.Cell.X);
    }

    /// <summary>A protected member died: the report's victim.</summary>
    public void onTargetFaint(object? sender, KQAttackArgs e)
    {
        if ((e.Sender ?? sender as IKQTeamMember) is { } fallen) Defeat(fallen.DisplayTransform);
    }

    /// <summary>The page has opened: the game stands still and grey behind it, unless somebody may still come and help.</summary>
    public void ShowReviveButton(MivolAnimationEvent source)
    {
        source.onEvent -= ShowReviveButton;
        _uiBattle?.OpenDefeat(standsStill: ProtecteeLost || MyHero is not { Dead: true } || !teamAlly.Alives.Any(mate => mate is KQShellHero));
    }

    /// <summary>
    /// Nobody is lost in a story: it needs the hero and whom he protects, and its page takes the place of the one that
    /// offers help. Nor is anybody lost to what still burns after the last blow.
    /// </summary>
    void RaiseFallen()
    {
        if (won || leaving) return;
        foreach (var member in teamAlly.ToArray())
            if (member is { Dead: true, Exists: true } && (member == MyHero || member.Role == KQBattle.Role.protectee)) member.Revive();
        // A fall out of the street takes the hero out of the team, and a script whom he protects.
        if (MyHero is { Dead: true }) MyHero.Revive();
        if (watched is { Dead: true, Exists: true }) watched.Revive();
    }

    IEnumerator CountDown()
    {
        var (seconds, tick) = (SecondsToDecide, 1f);
        while (seconds > 0)
        {
            tick -= Clock.UnscaledDelta;
            if (tick < 0)
            {
                (tick, seconds) = (1, seconds - 1);
                FinalCountDown?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(seconds);
                TheFinalCountDownAnimatior?.Play("TheFinalCountDown");
            }
            yield return null;
        }
        // Nobody is sent home while a friend gets him up. Once whom he protects has fallen, too, the game stands still, and nobody can.
        while (!ProtecteeLost && MyHero is { Dead: true, stateDead: KQShellHero.KQShellStateLying { Rises: true } }) yield return null;
        goToMaintitle();
    }

    internal void StopCountDown()
    {
        MivolAlarm.Cancel(_CountDown);
        _CountDown = null;
    }

    /// <summary>Whatever ends a defeat takes all of it away: the countdown, the music, the page with its pause, and what it asks.</summary>
    void CloseDefeat()
    {
        EndAsking();
        StopCountDown();
        if (DefatAnimatorEvent is { } animation) animation.onEvent -= ShowReviveButton;
        if (deadMusic.IsSame) MivolPoolPoolKit.despawn(deadMusic.Instance);
        (DeadMusicFx, deadMusic) = (null, default);
        _uiBattle?.CloseDefeat();
    }

    public void ReviveWithCoin() => _uiBattle?.onCoinRevive();

    /// <summary>Everybody gets up, and everybody is whole.</summary>
    public void ReviveAllMyTeammates()
    {
        foreach (var member in teamAlly.ToArray())
        {
            if (member.Dead && member.Exists) member.Revive();
            member.Hp.rate = 1;
        }
        // Whom the stage defends may have left the team by then.
        if (StageManager?.targetDefenceStatic is { Dead: true } defended) defended.Revive();
    }

    public void quitMissionThenGotoMainTitle() =>
        Ask(GiveUp, goToMaintitle, EarnedForOneVisit ? LockedAgain : "");

    public void TryAgain()
    {
        StopCountDown();
        Ask(TryAgainText, () =>
        {
            if (Leave(FadeAtRetry, FadeAtRetry, LoadStage)) Hub.loading = true;
        });
    }

    /// <summary>Whoever has won gives nothing up any more: the cheers take him home. Nor does who is on his way.</summary>
    void Ask(string question, Action yes, string price = "")
    {
        if (leaving) return;
        if (won)
        {
            _uiBattle?.pageIsolate("control");
            return;
        }
        asking = true;
        Hub.PopMessegeFillForGood((_itemPicked.Count == 0 ? question : string.Format(LoseItems, _itemPicked.Count)) + price, () =>
        {
            EndAsking();
            yes();
        }, EndAsking);
    }

    /// <summary>Companions may win, or help him up, while he is still thinking about it.</summary>
    void EndAsking()
    {
        if (asking) Hub.PopMessegeClear();
        asking = false;
    }
}
