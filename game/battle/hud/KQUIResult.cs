/// <summary>Counts out to the player what a won battle has brought: stars, gains, loot, and levels bar by bar.</summary>
[SceneSet]
public class KQUIResult
{
    [SceneSet]
    public sealed class ResultStarRow
    {
        [SceneSet] public SceneObject? go;
        [SceneSet] public Image? star, check;
        [SceneSet] public Label? description;
    }

    /// <summary>Seconds between two entries, of the counts, and that a bar takes.</summary>
    const float Gap = .1f, ShortCount = .5f, LongCount = 2, BarTime = 1, BeforeBars = 1;

    /// <summary>Of a count's length: it has settled before the end.</summary>
    const float Smoothing = .5f;

    /// <summary>Experience that a level is shown as.</summary>
    const float LeastExperience = 90, MoreExperience = 20;
    /// <summary>
    /// Levels are grouped by whole division, so a skill falls on 5, 10, 15 and so on.
    /// </summary>
    const int LevelsPerSkill = 5, PlacesInRow = 4;
    const float FlashStays = 5, FlashSize = 100;
    const int FlashOrder = 5;

    static readonly Colour dark = new(.5f, .5f, .5f);

    [SceneSet] public SceneObject? group, _newSkillLearned;
    [SceneSet] public ResultStarRow _row1 = new(), _row2 = new(), _row3 = new();
    [SceneSet] public Sprite? _checked, _unchecked;
    [SceneSet] public Colour _reached = Colour.White, _notReached = dark;
    [SceneSet] public Label? _exp, _money, _gems, _levelUser, _levelHero, _moneyTopbar, _gemsTopbar;
    [SceneSet] public Slider? _expUser, _expHero;
    [SceneSet] public KQBattleUILootsCell? _prefab;
    [SceneSet] public Transform? _grid;

    /// <summary>Where loot will lie; nobody waits for what doesn't come.</summary>
    [SceneSet] public SceneObject[] _places = [];

    public void apply(KQPlayerAsset.Result result, Action<KQBattleUILootsCell> onShortcut)
    {
        // All that the coroutine will count is first set to its start, or the numbers of an
        // earlier result would stand there until their turn comes.
        _exp!.Text = _money!.Text = _gems!.Text = "";
        _expUser!.Value = _expHero!.Value = 0;
        (_levelHero!.Text, _levelUser!.Text) = ($"{result.levelHero.from}", $"{result.levelUser.from}");
        (_moneyTopbar!.Text, _gemsTopbar!.Text) = ($"{result.money.from}", $"{result.gems.from}");
        // Rounds up to whole rows and keeps at least one. No loot gives 3 / 4 = 0, raised to 1, so
        // four places; five pieces give 8 / 4 = 2, so eight.
        var rows = Math.Max(1, ((result.loots?.Length ?? 0) + PlacesInRow - 1) / PlacesInRow);
        for (var i = 0; i < _places.Length; i++) _places[i].SetActive(i < rows * PlacesInRow);
        // Cells of an earlier result still hang in the grid and would stand among the new loot.
        foreach (var cell in _grid!.Children) MivolPoolPoolKit.despawnOrDestory(cell.Object);
        MivolAlarm.Coroutine(animation(result, onShortcut));
    }

    public void rowCheck(ResultStarRow row, bool has)
    {
        row.star!.Colour = has ? Colour.White : dark;
        row.check!.Sprite = has ? _checked : _unchecked;
        row.description!.Colour = has ? _reached : _notReached;
    }

    public IEnumerator animation(KQPlayerAsset.Result result, Action<KQBattleUILootsCell> onShortcut)
    {
        ResultStarRow[] rows = [_row1, _row2, _row3];
        for (var i = 0; i < rows.Length; i++)
        {
            // The rows count from 0, so two stars light the first two rows and leave the third
            // dark.
            rowCheck(rows[i], result.stars.to > i);
            yield return new WaitSeconds(Gap);
        }
        var levels = Gain(result.levelUser) + Gain(result.levelHero);
        // Made up for show from the levels of user and hero together: three levels give 270 plus
        // 60 times the chance value. Without a new level it is 0, and the label stays empty.
        var experience = levels * (LeastExperience + MoreExperience * Chance.Looks.Value);
        // Yielding the inner coroutine waits for its end, so the counts run one after another and
        // not all at once.
        yield return MivolAlarm.Coroutine(numberTransporting(0, experience, _exp!, KQAudio.Group.gainCash, ShortCount));
        yield return new WaitSeconds(Gap);
        yield return MivolAlarm.Coroutine(numberTransporting(0, Gain(result.money), _money!, KQAudio.Group.gainCash, ShortCount));
        yield return new WaitSeconds(Gap);
        yield return MivolAlarm.Coroutine(numberTransporting(0, Gain(result.gems), _gems!, KQAudio.Group.gainCash, ShortCount));
        foreach (var item in result.loots ?? [])
        {
            yield return new WaitSeconds(Gap);
            ShowLoot(item, onShortcut);
        }
        yield return new WaitSeconds(BeforeBars);
        yield return MivolAlarm.Coroutine(expAnimation(result.levelHero, _expHero!, _levelHero!));
        // Compares the groups of five before and after: 4 to 5 goes from 0 to 1 and shows the
        // sign, 5 to 9 stays in 1 and doesn't. Several groups passed at once still show it once.
        if (result.levelHero.from / LevelsPerSkill != result.levelHero.to / LevelsPerSkill) _newSkillLearned?.SetActive(true);
        yield return MivolAlarm.Coroutine(expAnimation(result.levelUser, _expUser!, _levelUser!));
        // The top bar counts from the old total to the new one, while the rows above count the
        // gain alone from 0.
        yield return MivolAlarm.Coroutine(numberTransporting(result.money.from, result.money.to, _moneyTopbar!, KQAudio.Group.gainCash, LongCount));
        yield return MivolAlarm.Coroutine(numberTransporting(result.gems.from, result.gems.to, _gemsTopbar!, KQAudio.Group.gainCoin, LongCount));
    }

    static int Gain(KQPlayerAsset.Result.Reward reward) => reward.to - reward.from;

    void ShowLoot(KQBackendDataItem item, Action<KQBattleUILootsCell> onShortcut)
    {
        var cell = instantiateCell();
        KQAudio.SpawnAudioSource(cell.Transform.Position, KQAudio.Group.battleResultLootAppear);
        cell.data = item;
        cell.Show(item.GetModelData());
        cell.onShortcut += onShortcut;
    }

    public KQBattleUILootsCell instantiateCell() => KQBattleUILootsCell.Make(_prefab!, _grid!);

    public IEnumerator numberTransporting(float from, float to, Label text, KQAudio.Group group, float duration)
    {
        // Nothing to count: the label keeps what apply wrote, and the pause at the end is left out
        // too.
        if (from == to) yield break;
        var (start, now, velocity) = (Clock.Time, from, 0f);
        while (Clock.Time - start < duration)
        {
            // A frame that took no time keeps the number, because the damping divides by the
            // frame's length.
            var next = Clock.Delta > 0 ? Geometry.SmoothDamp(now, to, ref velocity, duration * Smoothing, Clock.Delta) : now;
            text.Text = $"{MathF.Floor(next):0}";
            // Sounds only when the whole number that is seen changes, so at most once a frame
            // however far it jumps.
            if (MathF.Floor(next) != MathF.Floor(now)) KQAudio.SpawnAudioSource(text.Transform.Position, group);
            now = next;
            yield return null;
        }
        // The damping only comes near its goal, so the exact end is written here.
        text.Text = $"{MathF.Floor(to):0}";
        yield return new WaitSeconds(Gap);
    }

    /// <summary>A full bar for each level, and a little for the next one.</summary>
    public IEnumerator expAnimation(KQPlayerAsset.Result.Reward reward, Slider slider, Label text)
    {
        // Without a new level the bar stays empty, and the little for the next one isn't shown
        // either.
        if (reward.from == reward.to) yield break;
        text.Text = $"{reward.from}";
        // The level goes up inside the body, before the flash is made, so the continue for a
        // missing flash can't repeat it. From 3 to 5 the bar fills twice, and the label shows 4,
        // then 5.
        for (var level = reward.from; level < reward.to;)
        {
            slider.Value = 0;
            for (var start = Clock.Time; Clock.Time - start < BarTime; slider.Value = (Clock.Time - start) / BarTime) yield return null;
            text.Text = $"{++level}";
            text.Get<Animator>()?.Play("topBarLevelUp");
            // The last frame seldom ends just at BarTime, so the bar is set to exactly full.
            slider.Value = 1;
            if (MivolPoolPoolKit.spawn(Hub.GetResourceCache<SceneObject>("Fx/Slash02_small"), slider.Transform.Position, FlashStays) is not { } flash) continue;
            if (flash.GetBelow<View>() is { } view) view.Order = FlashOrder;
            flash.Transform.LocalScale = new(FlashSize, FlashSize, 0);
            KQAudio.SpawnAudioSource(flash.Transform.Position, KQAudio.Group.uiLevelUp);
        }
        // The reward knows only whole levels, so how far the next one has come is left to chance:
        // with 0.3 the bar climbs to about 0.3 in the same time as a full one.
        var part = Chance.Looks.Value;
        for (var start = Clock.Time; Clock.Time - start < BarTime; slider.Value = (Clock.Time - start) / BarTime * part) yield return null;
        yield return new WaitSeconds(Gap);
    }
}
