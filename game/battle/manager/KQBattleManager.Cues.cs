using System.Globalization;
using MIVOL;

/// <summary>Banners, arrows and marks that tell the player what comes and from where, and the way out of a cut scene.</summary>
public partial class KQBattleManager
{
    const float SecondsOfStart = 2, SecondsOfWarning = 5, SecondsAfterBanner = 1.1f;

    /// <summary>Of marks at the edge: units from it, and the lower and upper share of the screen's height.</summary>
    const float FromEdge = 64, LowestMark = .4f, HighestMark = .8f;
    const string Wave = "Wave {0} in 3 , 2 ....", SkipQuestion = "略過？";

    [SceneSet] public SceneObject? _uiWaveReady, _uiEnemyIncoming, _uiBossIncoming, _uiStart, _pageSkipWarning;
    [SceneSet] public Label? _waveNumber;

    readonly EnmeyDirectionHintCounterClass directionHints;

    Action<KQBattleManager>? skipped;

    /// <summary>The player can skip a cut scene while somebody listens.</summary>
    public event Action<KQBattleManager> onCutsceneSkipped
    {
        add { skipped += value; Show(_pageSkipWarning, true); }
        remove { skipped -= value; Show(_pageSkipWarning, skipped != null); }
    }

    public Routine UIStart()
    {
        KQAudio.Play2D(KQAudio.Group.uiButtonMissionStart);
        if (!DeafeatedPage) _uiBattle?.pageIsolate("control");     // who has fallen meanwhile still needs his page
        return ShowFor(_uiStart, SecondsOfStart);
    }

    public Routine UIEnemyIncoming() => Warn(_uiEnemyIncoming);
    public Routine uiBossIncoming() => Warn(_uiBossIncoming);

    Routine Warn(SceneObject? banner)
    {
        KQAudio.Play2D(KQAudio.Group.uiBossIncoming);
        return ShowFor(banner, SecondsOfWarning);
    }

    public void waveReady(int index)
    {
        _waveNumber?.Text = string.Format(CultureInfo.InvariantCulture, Wave, index);
        ShowFor(_uiWaveReady, SecondsOfStart);
    }

    readonly Dictionary<SceneObject, int> showings = [];

    Routine ShowFor(SceneObject? go, float duration) => StartRoutine(_gameObjectToggle(go, duration));

    /// <summary>Who shows a banner again lets it begin anew; the end of the showing before is no longer his. In a slow world it goes as soon as ever.</summary>
    IEnumerator _gameObjectToggle(SceneObject? go, float duration)
    {
        if (go.IsGone()) yield break;
        var showing = showings[go] = showings.GetValueOrDefault(go) + 1;
        go.SetActive(false);
        go.SetActive(true);
        for (var left = duration; left > 0; left -= Clock.PlayedDelta) yield return null;
        if (showings[go] == showing) Show(go, false);
        yield return new WaitSeconds(SecondsAfterBanner);
    }

    public void UIPositionWanring(float duration = 0) { }

    // The way on

    /// <summary>The side of the last arrow.</summary>
    public bool UiGogogoRight { get; private set; }

    public void uiGogogo(bool right)
    {
        UiGogogoRight = right;
        _uiBattle?.gogogo(right);
    }

    public void UIShowGogogoRight() => uiGogogo(true);
    public void UIShowGogogoLeft() => uiGogogo(false);

    public void uiShowGogogoToggle(bool right, bool active)
    {
        if (active)
        {
            HideArrows();                                           // there is one way on
            KQAudio.Play2D(KQAudio.Group.battleUiGogogo);
        }
        Show(right ? _uiBattle?._gogogoRight : _uiBattle?._gogogoLeft, active);
        UiGogogoRight = right;
    }

    void HideArrows() => _uiBattle?.HideArrows();

    // Who is out of sight

    /// <summary>While all enemies are out of sight, arrows at the hero's feet point to them.</summary>
    public sealed class EnmeyDirectionHintCounterClass(KQBattleManager manager) : Counter
    {
        public readonly List<IKQTeamMember> MembersToHint = [];

        public override void Timesup()
        {
            MembersToHint.Clear();
            var (hero, enemies) = (manager.MyHero!, manager.teamEnemy.Alives);
            foreach (var enemy in enemies)
                if (!manager.Shows(enemy.Position)) MembersToHint.Add(enemy);
            if (MembersToHint.Count == enemies.Count)
                foreach (var enemy in MembersToHint) Point(hero, enemy.Position - hero.Position);
            Reset();
            manager.BuffDisplayer?.Refresh(hero.buffes);
        }

        static void Point(KQShellHero hero, Vector3 way)
        {
            if (MivolPoolPoolKit.spawn(ModelAssets.Effect("FxDirectionHint"), Feet(hero), HintInterval) is not { } hint) return;
            hint.Transform.SetParent(hero.display);
            hint.Transform.LookAt(hint.Transform.Position + way with { Y = 0 });
        }
    }

    /// <summary>A mark at the edge behind which the member is.</summary>
    public void PositionWarning(IKQTeamMember member)
    {
        if (Camera.Main is not { } camera || _canvas.IsGone()) return;
        var x = camera.WorldToScreen(member.Position).X;
        if (x > 0 && x < Screen.Width) return;
        var mark = MivolPoolPoolKit.spawn(GetCache("Misc/PositionMark"), _canvas.Transform.Position, parent: _canvas.Transform);
        if (mark?.Get<Widget>() is not { } widget) return;
        var height = LowestMark + (HighestMark - LowestMark) * Chance.Looks.Value;
        widget.Position = new(x >= Screen.Width ? Screen.Width - FromEdge : FromEdge, Screen.Height * height);
    }

    // Cut scenes

    public void skipCutSceneWarning()
    {
        Hub.PopMessegeFill(SkipQuestion, skipCutScene, skipCutSceneCancel);
        Pause();
    }

    public void skipCutScene()
    {
        skipCutSceneCancel();
        skipped?.Invoke(this);
    }

    public void skipCutSceneCancel()
    {
        Hub.PopMessegeClear();
        Show(_pageSkipWarning, false);
        Resume();
    }

    /// <summary>A speaker's portrait comes in with one motion and goes on with another.</summary>
    public static string[] EmotionQueue(string? name, string? emotion)
    {
        var who = Person(name ?? "") switch
        {
            "警長" => "Sherif",
            "警察路人" or "警察" or "壯警察" or "警察菜鳥" or "菜鳥警察" => "Dorky",
            var other => other,
        };
        var loop = $"UI_Dialog_{who}_{(string.IsNullOrEmpty(emotion) ? "Standard" : emotion)}";
        return [loop + "_Pre", loop];
    }

    /// <summary>Who "警長 （會員）" is: behind his name may stand how he looks today.</summary>
    internal static string Person(string speaker) => speaker.Split(" （")[0];
}
