/*
 * Drives the settings and account panel of the title: sound, language, picture quality, the
 * tutorial hints and wiping the progress. Enter loads the quality in force into the panel's own
 * fields, shows the panel and calls refresh, which writes the profile and the settings into the
 * widgets. The sound and language handlers write straight to Hub, while the quality slider changes
 * nothing outside the panel until ApplyRes is confirmed. SaveUser replaces the user data in memory
 * first, then saves it, and loads the first scene only after the save has come back.
 */
using System.Globalization;

namespace Murl.UI;

/// <summary>Settings and account, over the title.</summary>
public partial class Murl_UIManager : Component
{
    /// <summary>What the steps of the slider mean.</summary>
    static readonly (int Step, string Name, float Scale, Brivor.QualityOptions Option)[] qualities =
        [(1, "低", .3f, Brivor.QualityOptions.Quarter), (2, "中", .5f, Brivor.QualityOptions.Half), (3, "高", 1, Brivor.QualityOptions.Normal)];

    [SceneSet] public SceneObject? CanvasRoot, SelectLanguage;
    [SceneSet] public Toggle? SystemToggle, AccountToggle, SupportToggle, MusicToggle, SoundToggle, VoiceToggle;
    [SceneSet] public Slider? MusicSlider, SoundSlider, VoiceSlider, ResSlider;
    [SceneSet] public Label? languagestate, Namez, NameR, Rank, PlayTime, Dps, QualityName;
    [SceneSet] public KQMaintitleHeroIcon[] Heroicon = [];
    [SceneSet] public Label[] HeroLevel = [];

    [WorldState] static Murl_UIManager? found;

    /// <summary>
    /// Holds the quality to be written to Hub. Enter takes it from there, and ApplyRes overwrites
    /// it only when a row of the table has the step in _size.
    /// </summary>
    Brivor.QualityOptions option;
    /// <summary>
    /// The slider's step, matching Step in the table. It is a pending choice and may differ from
    /// Hub.Quality until the player confirms.
    /// </summary>
    int _size;
    float a = .5f;                                                  // share of the full screen's size
    string QualityString = "中";

    /// <summary>
    /// The found manager is reused only while it is alive; once its scene is gone the search runs
    /// again. Inactive objects count too, and the result is null when the world holds none.
    /// </summary>
    public static Murl_UIManager? Instance => found.IsAlive() ? found : found = World.FindFirst<Murl_UIManager>(includeInactive: true);

    // Coming and going

    protected override void OnCreated() => CanvasRoot?.SetActive(false);

    public void Enter()
    {
        option = Hub.Quality;                                       // what he moved the slider to last time and didn't apply is forgotten
        // First throws when no row has the option, so a quality that Hub can hold must have its
        // row in the table.
        var known = qualities.First(quality => quality.Option == option);
        (_size, QualityString, a) = (known.Step, known.Name, known.Scale);
        CanvasRoot?.SetActive(true);
        refresh();
    }

    /// <summary>
    /// Reads Me and Hub anew each time, so it can be called again after they have been changed, as
    /// SaveUser does. The quality alone comes from _size and QualityString and so shows the pending
    /// choice.
    /// </summary>
    public void refresh()
    {
        PlayTime?.Text = $"{Me.PlayTimeInMinutes}分鐘";
        Namez.ShowName(Me.Username);
        NameR.ShowName(Me.Username);
        Rank?.Text = $"Rank:{Me.Level}";
        Dps?.Text = KQMaintitleEquipment.Number(Me.BestDPSRecordToday);
        RegisterButton?.SetActive(!Me.onlineUnlocked);
        foreach (var level in HeroLevel) level.Text = Hub.CurrentHero.Level.ToString(CultureInfo.InvariantCulture);
        foreach (var icon in Heroicon)
            icon._icon?.Sprite = Hub.CurrentHero.GetModelData()?.icon;
        ResSlider?.Value = _size;
        QualityName?.Text = QualityString;
        languagestate?.Text = Hub.language switch { Brivor.Language.English => "English", Brivor.Language.Japanese => "日本語", _ => "繁體中文" };
        foreach (var (slider, toggle, volume) in new (Slider?, Toggle?, Halvemont.MobileGameBrivor.Volume)[]
            { (MusicSlider, MusicToggle, Hub.MusicVolume), (SoundSlider, SoundToggle, Hub.SoundEffectVolume), (VoiceSlider, VoiceToggle, Hub.VoiceVolume) })
        {
            volume.Remember();
            slider?.Value = volume.Value;
            toggle?.On = volume.On;
        }
    }

    /// <summary>The system's tab is the first one; the others give way to it.</summary>
    public void Back()
    {
        SystemToggle?.On = true;
    }

    // Sound: a switch turns off, and on again as loud as before

    public void musicmute(bool on) => Switch(Hub.MusicVolume, MusicSlider, on);
    public void SFXmute(bool on) => Switch(Hub.SoundEffectVolume, SoundSlider, on);
    public void voicemute(bool on) => Switch(Hub.VoiceVolume, VoiceSlider, on);

    static void Switch(Halvemont.MobileGameBrivor.Volume volume, Slider? slider, bool on)
    {
        // The switch is set before the value is read back, so the slider shows the level that
        // belongs to the new state.
        volume.On = on;
        slider?.Value = volume.Value;
    }

    public void OnMusicSliderChange(float v) => Set(Hub.MusicVolume, MusicToggle, v);
    public void OnSFSliderChange(float v) => Set(Hub.SoundEffectVolume, SoundToggle, v);
    public void OnVoiceSliderChange(float v) => Set(Hub.VoiceVolume, VoiceToggle, v);

    static void Set(Halvemont.MobileGameBrivor.Volume volume, Toggle? toggle, float v)
    {
        // The opposite way round from Switch: the level is written first, and the toggle then
        // follows whatever state the volume reports for it.
        volume.Value = v;
        toggle?.On = volume.On;
    }

    // Language

    public void meunlanguage()
    {
        SelectLanguage?.SetActive(true);
        Log.Info($"{Hub.language}");
    }

    public void ChangeLanguage() => SelectLanguage?.SetActive(false);
    public void zhTW() => Speak(Brivor.Language.TraditionalChinese, "繁體中文");
    public void zhCN() => Speak(Brivor.Language.TraditionalChinese, "简体中文");
    public void Eng() => Speak(Brivor.Language.English, "English");
    public void JP() => Speak(Brivor.Language.Japanese, "日本語");

    void Speak(Brivor.Language language, string name)
    {
        Hub.language = language;
        languagestate?.Text = name;
        Log.Info($"{language}");
    }

    // Picture

    public void ResolutionFloat(float v)
    {
        // The cast cuts the fraction off, so 2.9 still counts as step 2, with the name 中 and the
        // scale .5.
        _size = (int)v;
        a = .5f;
        foreach (var quality in qualities)
            if (quality.Step == _size) (QualityString, a) = (quality.Name, quality.Scale);
        QualityName?.Text = QualityString;
    }

    public void ApplyRes()
    {
        Log.Info($"{a}");
        Hub.PopMessegeFill($"確定套用 解析度:{QualityString}?", () =>
        {
            // Looked up when the player confirms, not when the question is put, so it goes by
            // _size at that moment.
            foreach (var quality in qualities)
                if (quality.Step == _size) option = quality.Option;
            Hub.Quality = option;
            Hub.PopMessegeFillConfirm("成功套用設定!");
        }, Hub.PopMessegeClear);
    }

    // Lessons and a new game

    public void ResetTutorial() => Hub.PopMessegeFill("是否重置教學提示?", KQMaintitleManager.ResetTutorial, Hub.PopMessegeClear);

    /// <summary>
    /// The second question is opened only by a yes to the first, and only a yes to both reaches
    /// SaveUser.
    /// </summary>
    public void StartNew() => Hub.PopMessegeFillForGood("你目前所遊玩的所有遊戲進度、道具將全數刪除，是否繼續?", () =>
        Hub.PopMessegeFillForGood("遊戲紀錄將全部清空，無法救回，是否繼續???", () =>
        {
            Hub.PopMessegeFillHoldOn();
            SaveUser();
        }));

    public void SaveUser()
    {
        // The account keeps its name and its password, so the player keeps them too.
        Hub.UserData = new() { Username = Me.Username, onlineUnlocked = Me.onlineUnlocked };
        Me.Luck = Hub.MaxLuck;                                      // it stays on the device, and a beginner shall not begin without
        // These live in Hub, outside the user data, so replacing the profile doesn't empty them.
        Hub.HiredPlayer = null;
        Hub.TeammatesButMe.Clear();
        Hub.NewItemsMark.Clear();
        refresh();
        // The scene is loaded only after the save has succeeded and the player has closed the
        // message. The flag is cleared before loading, or the title would start as if a battle had
        // just ended.
        Hub.Backend.SaveUserData(() => Hub.PopMessegeFill("成功刪除遊戲進度!", () =>
        {
            Hub.PopMessegeClear();
            KQMaintitleManager.backFromBattle = false;
            Scenes.Load(Scenes.Names[0]);
        }));
    }

    // Help

    public void FAQ() => Open(BuildSettings.Present.HelpPage);
    public void SocialPage() => Open(BuildSettings.Present.SocialPage);
    public void RateAPP() => Open(BuildSettings.Present.StorePage);

    static void Open(string page)
    {
        // An empty page brings up a notice, and no link is opened.
        if (page == "") Hub.PopMessegeTopAndFade("這個頁面還在施工");
        else App.OpenLink(page);
    }
}
