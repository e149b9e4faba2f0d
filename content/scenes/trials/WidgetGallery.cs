/*
 * Builds one screen with a page of sample widgets, a popup card and a dialogue. Build makes the
 * card and the story first, since the page's buttons open them, and hands its local Say to the
 * helpers, so that most widgets report what was done to them in one big label and in the log. Each
 * helper returns a finished piece of the page and keeps no state outside itself; only the story
 * remembers its mood, in a captured variable.
 */
namespace Content.Scenes.Trials;

/// <summary>All kinds of widgets on one page, to be tried with mouse, keys and pad.</summary>
static class WidgetGallery
{
    public static void Build()
    {
        // Declared ahead of their values because the click handlers capture them. The handlers
        // read them only when clicked, and by then both are assigned.
        SceneObject? card = null, page = null;
        Label? said = null;
        // Works only after the label named Said has been built, since its setup is what assigns
        // said. The clip is played again for every message, so a repeated text is noticed too.
        void Say(string text)
        {
            said!.Text = text;
            said.Get<Animator>()!.Play("count");
            Log.Info($"gallery: {text}");
        }

        card = Ui.Card("Popup", 1100, 500, "要復活嗎？", "red", null,
            Ui.Text("Text", new(Upper, 0, -84, 980, 270), "Rizade被殭屍同事叫去<color=red>開會</color>了。\n花費 <color=violet>50 枚黑市金幣</color>，馬上帶著滿滿的生命回到戰場！", 36),
            Ui.Press("No", new(Lower, -190, -30, 330, 108), "放棄", "violet", () => { Say("放棄"); card!.Get<Page>()!.Close(); }),
            Ui.Press("Yes", new(Lower, 190, -30, 330, 108), "<icon=heart> 復活", "green strong", () => { Say("復活！"); card!.Get<Page>()!.Close(); }));

        // Made before the screen, which takes it as a child and whose Talk button switches it on.
        var story = Story();

        Ui.Screen("Gallery", 10,
            page = Ui.Page("Widgets", "green", Ui.Head("元件展示", "gear", () => page!.Get<Page>()!.Close(),
                    Ui.Purse("Luck", new(UpperRight, -640, -18, 240, 58), "luck", "1,286"),
                    Ui.Purse("Gems", new(UpperRight, -350, -18, 240, 58), "coin", "3,450"),
                    Ui.Purse("Cash", new(UpperRight, -40, -18, 270, 58), "cash", "128,900")),
                Buttons(Say, () => card.Get<Page>()!.Open(), () => story.SetActive(true)),
                Settings(Say),
                Ui.Tabs("Tabs", new(UpperRight, -40, -140, 900, 560), "red",
                    ("任務|target", Missions(Say)), ("背包|bag", Bag(Say)), ("文字|info", Texts())),
                Ui.Bar("Health", new(LowerRight, -510, 270, 420, 44), "green", .62f, "1,240 / 2,000"),
                Ui.Bar("Fury", new(LowerRight, -510, 206, 420, 28), "orange parts 3", .8f),
                Ui.Bar("Foe", new(LowerRight, -510, 156, 420, 20), "red", .4f),
                Make("Bubble", Widget<Label>(LowerRight, -40, 140, 430, 190,
                    l => (l.Text, l.FontSize, l.Style, l.Colour) = ("對話泡泡會跟著文字長大，標點不會跑到行首。", 28, "bubble", Ui.Ink))),
                Make("Said", Widget<Label>(LowerRight, -40, 34, 880, 80,
                    l => { said = l; (l.Text, l.FontSize, l.Colour, l.Style) = ("請按按看", 58, Ui.Yellow, "shout red"); }), With<Animator>(a => a.Clips = Motions.Part))),
            card, story);
    }

    /// <summary>Rud goes through his moods; a click on the paper is the next one.</summary>
    static SceneObject Story()
    {
        // Moods and lines belong together by index and must keep the same length. The moods are
        // also parts of clip names, so each one needs its two clips in the portrait.
        string[] moods = ["Standard", "Happy", "Angry", "Panic", "Doubt", "Sad"],
            lines = ["麥克風開了嗎？ 什麼？ 噢！", "太好了，大家都聽得到我！", "是誰把我的咖啡喝掉的？", "等等，你後面！後面有殭屍！", "嗯……出口是左邊還是右邊？", "我的節目被取消了……"];
        var mood = 0;
        // Ui.Talk gets this empty layout, and the portrait, text and background used below are
        // read from it afterwards.
        var side = new KQBattleUIDialoguePortrait.Layout();
        var talk = Ui.Talk(side, "Rud", lines[0], "teal");
        var portrait = Resources.Load<SceneObject>("Portraits/UI_Dialog_Rud")!.Copy(side.portrait!.Object);
        // Plays the lead-in once and queues the looping clip behind it: mood 1 gives
        // UI_Dialog_Rud_Happy_Pre, then UI_Dialog_Rud_Happy.
        void Show()
        {
            // Inactive objects have to be searched as well, because after the last line the talk
            // is already switched off when Show runs.
            var figure = portrait.GetBelow<Skeleton>(includeInactive: true)!;
            figure.Set(0, $"UI_Dialog_Rud_{moods[mood]}_Pre", false);
            figure.Queue(0, $"UI_Dialog_Rud_{moods[mood]}", true);
            side.text!.Text = lines[mood];
        }
        var paper = side.background!.Get<Button>()!;
        paper.OnEscape = true;
        paper.Clicked.Wire(() =>
        {
            // After mood 5 the remainder is 0: the talk hides, and Show already puts the first
            // line back for the next opening.
            mood = (mood + 1) % moods.Length;
            if (mood == 0) talk.SetActive(false);
            Show();
        });
        talk.Add<FocusArea>();
        Show();
        // Hidden only after the first Show, so it is complete when the button brings it up.
        talk.SetActive(false);
        return talk;
    }

    /// <summary>
    /// Tones and names pair by index, as do signs and colours. The four tones start at 30, 243, 456
    /// and 669, and the last ends at 865, level with the row below. The fourth button can't be
    /// pressed, to show the disabled look.
    /// </summary>
    static SceneObject Buttons(Action<string> say, Action open, Action story)
    {
        string[] tones = ["orange", "green", "red", "violet"], names = ["一般", "購買", "關閉", "其他"],
            signs = ["pause", "home", "plus", "mouse", "sound", "info", "refresh"], colours = ["orange", "teal", "green", "blue", "violet", "pink", "cherry"];
        return Ui.Panel("Buttons", new(UpperLeft, 40, -170, 900, 420), "按鈕", "orange",
            [.. tones.Select((tone, i) => (Trait)Ui.Press(names[i], new(UpperLeft, 30 + i * 213, -56, 196, 92), names[i], tone, () => say(names[i]),
                b => b.Interactable = i != 3)),
            Ui.Press("Popup", new(UpperLeft, 30, -172, 530, 96), "<icon=star> 打開小視窗", "violet strong", open),
            Ui.Press("Talk", new(UpperLeft, 578, -172, 287, 96), "<icon=shout> 對話", "teal", story),
            .. signs.Select((sign, i) => (Trait)Ui.Press(sign, new(UpperLeft, 30 + i * 122, -298, 98, 90), $"<icon={sign}>", colours[i], () => say(sign)))]);
    }

    static SceneObject Settings(Action<string> say)
    {
        // Rows are 82 apart and 76 high: row 3 starts at 290 and ends at 366, just inside the
        // panel's 390. A fifth row would need a higher panel.
        SceneObject Line(int i, string text, SceneObject what) => Make(text, Widget<Widget>(UpperLeft, 30, -44 - i * 82, 840, 76),
            Ui.Text("Name", new(new(0, .5f), 0, 0, 220, 60), text, 32, Ui.Ink, TextAnchor.MiddleLeft), what);
        return Ui.Panel("Settings", new(LowerLeft, 40, 36, 900, 390), "設定", "blue",
            Line(0, "<icon=music> 音樂", Ui.Slider("Music", new(new(1, .5f), 0, 0, 600, 70), "orange", .7f, v => say($"音樂 {v:0%}"))),
            Line(1, "<icon=sound> 音效", Ui.Slider("Sound", new(new(1, .5f), 0, 0, 600, 70), "teal", .35f, v => say($"音效 {v:0%}"))),
            Line(2, "<icon=bolt> 震動", Ui.Switch("Shake", new(new(1, .5f), -460, 0, 140, 74), true, on => say(on ? "震動開" : "震動關"))),
            Line(3, "<icon=people> 名字", Ui.Field("Name field", new(new(1, .5f), 0, 0, 600, 72), "Rizade", "輸入名字…", text => say($"你好，{text}！"))));
    }

    /// <summary>
    /// Counts from 1, so row 2 asks for 50 and shows 14 / 50. The remainder by 3 picks the picture:
    /// 1 is the skull, 2 the gift, 0 the zombie. Fourteen rows of 104 are far higher than the 430
    /// of the list, which puts its overflow to the test.
    /// </summary>
    static SceneObject Missions(Action<string> say) => Ui.Leaf("Missions", Ui.List("List", new(Centre, 0, 0, 840, 430), 12,
        [.. Enumerable.Range(1, 14).Select(i => (Trait)Ui.Row($"Row {i}", 104, i % 3 == 0 ? "ShellIcons/Icon_ZombieDidaDaZez" : i % 3 == 1 ? "skull" : "gift",
            $"擊倒 {i * 25} 名殭屍", $"進度 {i * 7} / {i * 25}",
            Ui.Press("Take", new(new(1, .5f), -16, 3, 170, 76), "領取", "green", () => say($"領取第 {i} 個獎勵"))))]));

    static SceneObject Bag(Action<string> say)
    {
        string[] items = ["icon_Weapon_SMG_AK", "icon_Weapon_VodiEX_Katana", "icon_Weapon_Rifle_M16", "icon_Food_Donut", "icon_Grenade_GrenadeBasic",
            "icon_Potion_ImbaSoda", "icon_Armor_Health_Lv4_Jacket", "icon_Weapon_HMG_DragonFire", "icon_Armor_Speed_Lv5_Gloves", "icon_Food_SpicyHotdog"];
        // The ten pictures repeat over the first 24 cells, and the last six stay empty with a null
        // picture. Every fourth filled cell shows a number: cell 4 reads ×5. Six cells of 122 with
        // gaps of 14 take 802 of the 840 in width.
        return Ui.Leaf("Bag", Ui.Grid("Grid", new(Centre, 0, 0, 840, 430), 122, 14,
            [.. Enumerable.Range(0, 30).Select(i => (Trait)Ui.Cell($"Cell {i}", Spot.Sized(122, 122),
                i < 24 ? "InventoryIcon/" + items[i % items.Length] : null, i % 6, i < 24 && i % 4 == 0 ? $"×{i + 1}" : "", () => say($"第 {i + 1} 格")))]));
    }

    /// <summary>
    /// The long text nests one colour inside another and ends with an icon, so wrapping, nesting
    /// and inline pictures can be judged together.
    /// </summary>
    static SceneObject Texts() => Ui.Leaf("Texts",
        Ui.Text("Long", new(Upper, 0, -10, 820, 170),
            "一段很長的說明會照<color=red>中文的規則</color>換行：<color=#2F74E6>顏色可以<color=green>層層</color>相疊</color>，逗號不會跑到行首，放不下的時候字會稍微變小。<icon=coin> 2,400", 32, Ui.Ink,
            TextAnchor.UpperLeft),
        Make("Ribbon", Widget<Label>(UpperLeft, 0, -200, 400, 70, l => (l.Text, l.FontSize, l.Style, l.Anchor) = ("緞帶標題", 36, "ribbon teal",
            TextAnchor.MiddleLeft))),
        Make("Pill", Widget<Label>(UpperLeft, 260, -200, 300, 70, l => (l.Text, l.FontSize, l.Style) = ("第 13 關", 30, "pill red"))),
        Make("Badge", Widget<Label>(UpperLeft, 500, -200, 200, 70, l => (l.Text, l.FontSize, l.Style) = ("9", 28, "badge"))),
        Ui.Text("Shout", new(Lower, 0, 20, 820, 130), "爆擊 512！", 90, Ui.Yellow, style: "shout red"));
}
