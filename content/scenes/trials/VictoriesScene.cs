/*
 * Finishes one battle of each listed category against the development profile and writes what was
 * gained to the screen and the log. Build sets up a battle manager, the label and the Victories
 * component, whose OnStart calls Win for one kind after another. The wins add up in the same
 * profile, so Win compares values from before and after.
 */
using Halvemont.MobileGameBrivor.Model;
using Category = KQModel.KQMStage.Category;

namespace Content.Scenes.Trials;

/// <summary>One won battle of each kind, without the battle: what does the profile gain?</summary>
static class VictoriesScene
{
    public static void Build()
    {
        Make("Battle", With<KQBattleManager>());
        var label = Ui.Text("Gains", new(Centre, 0, 0, 1700, 900), "", 34, Ui.Ink, TextAnchor.UpperLeft);
        Ui.Screen("Screen", 0, Make("Page", Filling<Image>(0, i => i.Style = "backdrop green")),
            Ui.Panel("Panel", new(Centre, 0, 0, 1800, 960), "戰利品", "green", label));
        Make("Victories", With<Victories>(v => v.Text = label.Get<Label>()));
    }
}

sealed class Victories : Component
{
    /// <summary>
    /// Together they make 60 damage a second.
    /// </summary>
    const float BattleSeconds = 150, DamageDone = 9000;

    static readonly Category[] kinds = [Category.Story, Category.Routine, Category.Challenge, Category.Ultra];

    [SceneSet(Needed = true)] public Label? Text;

    protected override void OnStart()
    {
        _ = Brivor.Instance.Backend;                                // brings the development profile
        foreach (var kind in kinds) Win(kind);
    }

    void Win(Category kind)
    {
        var hub = Brivor.Instance;
        // The && binds tighter than ||: an Ultra stage is taken with any theme, the other kinds
        // only with RedRoof. First throws if the model has no such stage.
        var stage = hub.Model.stages.First(s => s.category == kind && s.Theme == Theme.RedRoof || s.category == kind && kind == Category.Ultra);
        hub.Mission.Stage = stage.id;
        hub.BattleManager!.DamageTotal = DamageDone;
        var me = hub.UserData;
        me.DifficultyAvailable = me.Difficulty;
        // Taken before missionFinish. The two counts later serve as Skip values, so new items and
        // news are found only as long as they are appended at the end.
        var (gems, items, news, cash) = (me.gems, me.Inventory.Count, me.News.Count, me.money);
        KQAsset.playerAsset!.missionFinish(new KQPlayerAsset.MissionResult
        {
            durationSinceBattleStartedInSeconds = BattleSeconds,
            loots = [hub.Model.inventory.find(ItemId.weapon_Rifle_M16_2)!],
            Materials = new(new Dictionary<Material, int> { [Material.Cash] = 120 }),
        });
        Say($"{kind}（{stage.Name}）：寶石 +{me.gems - gems}，現金 +{me.money - cash}，{hub.CurrentHero.Name} {hub.CurrentHero.Level} 級，每秒傷害 {hub.BattleResult.Dps}");
        Say("　" + string.Join("、", me.Inventory.Skip(items).Select(i => $"{i.GetModelData()?.Name}（{i.Attributes.Count} 個屬性）")));
        foreach (var told in me.News.Skip(news)) Say("　" + told.content);
    }

    /// <summary>
    /// Appends to the label, so the lines of all kinds stay readable below each other.
    /// </summary>
    void Say(string line)
    {
        Text!.Text += line + "\n";
        EventLog.Write(line);
    }
}
