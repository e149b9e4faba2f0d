/*
 * Shows what a won battle has brought and afterwards tells the news that came with it. Refresh
 * remembers the manager, marks the news as untold and starts RefreshTimeline, which writes the
 * texts and loot at once and then fills the squad's bar frame by frame. Tell is meant for later
 * and runs CheckInbox once for each Refresh; CheckInbox passes itself on as the callback and so
 * goes from news to news until none is left to tell.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>The page after a victory: everything that was gained, and the squad's level that fills up.</summary>
public class VictoryResult : Component
{
    const float FillTime = 5;                                       // seconds
    /// <summary>
    /// Turns minutes played into levels: 47 minutes make 4.7, which leaves the bar seven tenths
    /// full.
    /// </summary>
    const float MinutesPerLevel = 10;
    const uint PointsPerMinute = 100;
    const float LevelReached = .999f;
    static readonly string[] numerals = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

    [SceneSet] public Label? StageTitle, HeroName, HeroLevel;
    [SceneSet] public Image? HeroIcon, TierIcon;
    [SceneSet] public Slider? HeroExp, HeroExpEffect;
    [SceneSet] public Label? TierText, CompletedTime, MoralBonus;
    [SceneSet] public SceneObject? EveryDayKillBonus;
    [SceneSet] public Transform? LootGroup;
    [SceneSet] public CellSqureItem? LootPrefab;
    [SceneSet] public Label? Username, UserLevel, NextLevel, Exp;
    [SceneSet] public Slider? UserExp, UserExpEffect;
    [SceneSet] public SceneObject? HeroSkeletonRoot;
    [SceneSet] public Transform? HeroSkeletonRotate;
    [SceneSet] public Button? Back, Equip, Sell;
    [SceneSet] public Colour PepperColor = Colour.White, CherryColor = Colour.White, VideroColor = Colour.White, VodiColor = Colour.White;
    [SceneSet] public Animator? PinwhenLevelUped;

    Manager? _manager;
    bool untold;

    public Routine Refresh(KQPlayerAsset.Result result, Manager manager, Action hitEquip, Action hitBack)
    {
        (_manager, untold) = (manager, true);
        return MivolAlarm.Coroutine(RefreshTimeline(result, manager, hitEquip, hitBack));
    }

    public IEnumerator RefreshTimeline(KQPlayerAsset.Result result, Manager manager, Action hitEquip, Action hitBack)
    {
        var (hub, me) = (Hub, Me);
        StageTitle?.Text = hub.StageData.Name;
        ShowHero(hub.CurrentHero);
        TierIcon?.Sprite = DifficultyTier2_1.Icon(me.Difficulty);
        // Difficulty counts from 0, the numerals from I.
        TierText?.Text = NumberInRoman(me.Difficulty + 1);
        var seconds = (int)result.CompletedTimeInSeconds;
        CompletedTime?.Text = $"任務完成時間：{seconds / 60}:{seconds % 60} 單位時間輸出：{result.Dps}";
        MoralBonus?.Text = $"掉寶率加成：{(int)(result.LuckEffectRate * 100)}%";
        EveryDayKillBonus?.SetActive(result.ChallengeFirstBlood);
        ShowLoot(result.loots, manager);
        Equip.ResetOnClick(hitEquip);
        Back.ResetOnClick(() =>
        {
            HeroSkeletonRoot?.SetActive(false);
            hitBack();
        });

        // The squad's bar goes by the minutes that the battle has counted, in levels.
        Username?.Text = me.Username == KQBackendDataUserMe.DefaultUserName ? "小隊等級" : $"{me.Username}小隊";
        UserLevel?.Text = $"{me.Level}";
        NextLevel?.Text = $"{me.Level + 1}";
        var played = KQPlayerAsset.MinutesCounted(result.CompletedTimeInSeconds);
        // The profile's total is taken to hold this battle already, so the start is found by
        // taking its minutes off: 47 with 5 played gives 42, and the bar runs from .2 to .7. Max
        // keeps it at 0 should the battle count more than the total.
        var before = MathF.Max(0, (float)me.PlayTimeInMinutes - played);
        var squad = new MivolRadioData { min = before / MinutesPerLevel, max = me.PlayTimeInMinutes / MinutesPerLevel };
        squad.rate = 0;
        Exp?.Text = $"{played * PointsPerMinute}";
        // This bar stands at the goal from the start, and the effect bar catches up with it.
        UserExp?.Value = squad.max % 1;
        UserExpEffect?.Value = squad.min % 1;

        // Who has never played has nothing to fill.
        for (var filled = 0f; filled < 1 && squad.max > squad.min; filled += Clock.Delta / FillTime)
        {
            squad.rate = filled;
            // The remainder lets the bar start again at a new level: from 4.8 to 5.2 it runs to
            // the end, then from 0 to .2.
            UserExpEffect?.Value = squad.value % 1;
            if (squad.value % 1 >= LevelReached) PinwhenLevelUped?.Play("Pin");
            yield return null;
        }
        // The loop stops before a rate of 1 is drawn, so the end is set here.
        UserExpEffect?.Value = squad.max % 1;
    }

    void ShowHero(KQBackendDataHero hero)
    {
        HeroName?.Text = $"{hero.Name}";
        // A hero not named here keeps the label's present colour.
        HeroName?.Colour = hero.Name switch
        {
            KQMHero.Name.Rizade => PepperColor,
            KQMHero.Name.Vizoro => CherryColor,
            KQMHero.Name.Vodi => VodiColor,
            KQMHero.Name.Videro => VideroColor,
            _ => HeroName.Colour,
        };
        HeroIcon?.Sprite = hero.GetModelData()?.icon;
        HeroLevel?.Text = $"Lv {hero.Level}";
        HeroExp?.Value = Chance.Looks.Value;
        HeroExpEffect?.Value = Chance.Looks.Value + .1f;
        HeroSkeletonRoot?.SetActive(true);
        HeroSkeletonRotate?.LocalEuler = new(0, KQMaintitleHeroSelect.HeroEulerAngle(hero.Name), 0);
    }

    void ShowLoot(KQBackendDataItem[] loots, Manager manager)
    {
        if (LootGroup == null || LootPrefab == null) return;
        MIVOL.Utility.UIContainerRefresh(LootGroup, LootPrefab, loots, (item, cell) =>
        {
            cell.Clear();
            // An item the model doesn't know gets the frame for 0.
            cell.Frame?.Sprite = manager.RareFrame(item.GetModelData()?.rare ?? 0);
            cell.Image?.Sprite = item.GetModelData()?.sprite;
            cell.Click = _ => manager.ItemDetail(item);
        });
    }

    /// <summary>
    /// 4 gives numerals[3], IV; 0 and 11 are out of range and give ??.
    /// </summary>
    public static string NumberInRoman(int number) => number is >= 1 and <= 10 ? numerals[number - 1] : "??";

    /// <summary>Once after each victory, whichever way led back to the map.</summary>
    public void Tell()
    {
        if (untold) CheckInbox();
        untold = false;
    }

    /// <summary>Tells the new ones one after the other, and leaves in the inbox what is to be opened there or still points to a talent.</summary>
    public void CheckInbox()
    {
        var inbox = Hub.Inbox;
        // Empty entries go first, as the search below reads the fields of what it meets.
        inbox.RemoveAll(news => news == null);
        // Each pass looks from the front of the inbox, so NewsReact must have marked the news read
        // before it calls back, or the same one is found again.
        if (inbox.Find(news => !news.Read && !news.BringsSomething() && news.type != KQBackendNews.Type.TalentUnlocked) is { } next)
            KQMaintitleTopbar.NewsReact(next, _manager.OrNull()?.Transform.Position ?? default, CheckInbox);
        else Hub.Keep();                                        // or they are told again tomorrow
    }
}
