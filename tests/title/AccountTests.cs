/*
 * Drives the title's account and settings pages through their fields and buttons, and reads the
 * answers from the message box of the Brivor hub. The account test is one long story: sign up,
 * rename, change accounts, change the password and delete the progress, where each step needs the
 * state the former one left. The other two open the title again to see which settings, talents and
 * gems outlast it. Answers of the service arrive some ticks later, so time has to pass between an
 * action and its check.
 */
using Halvemont.MobileGameBrivor;
using Halvemont.MobileGameBrivor.MaintitleUI;
using Murl.UI;
using Tests.Engine;

namespace Tests.Title;

/// <summary>A player without a name gets one, with the service that the game brings.</summary>
public sealed class AccountTests : WorldTest
{
    static Brivor Hub => Brivor.Instance;
    /// <summary>
    /// The text of the message box, which is empty when nothing is asked or told.
    /// </summary>
    static string Asked => Hub.BoxText;

    /// <summary>
    /// Acts, lets two seconds pass at 60 ticks each, and returns what the box says then. A message
    /// that is replaced within that time is missed, so such a one has to be awaited tick by tick.
    /// </summary>
    static string Told(Action act)
    {
        act();
        Ticks(120);
        return Asked;
    }

    static void Type(params ReadOnlySpan<(InputField? Field, string Text)> fields)
    {
        foreach (var (field, text) in fields) field!.Text = text;
    }

    [Fact]
    public void An_account_gets_a_name_a_password_and_an_answer_to_everything()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        Scenes.Open("Start");
        Ticks(5 * 60);
        var page = Murl_UIManager.Instance!;
        page.Enter();

        page.AccountToggle!.On = true;
        Assert.Equal("已經有Brivor帳號??", Asked);
        // Refused twice, as by a double click: the second press must neither bring the question
        // back nor switch the toggle off.
        for (var no = 0; no < 2; no++) Hub.CoverUi.NegativeButton!.Clicked.Raise();
        Assert.Equal(("", true), (Asked, page.AccountToggle.On));    // a code can be typed without an account
        page.Back();
        page.AccountToggle.On = true;
        Assert.Equal("", Asked);                                    // and he has answered
        // Both passwords have the least length of 3, but the name has only 2 characters, so the
        // name alone causes the refusal.
        Type((page.SignupName, "夜貓"), (page.SignupPW1, "123"), (page.SignupPW2, "123"));
        Assert.Equal("玩家名稱與密碼長度皆不得少於3個字元", Told(page.Signup));
        Type((page.SignupName, "夜貓隊"), (page.SignupPW2, "124"));
        Assert.Equal("密碼不一致，請重新輸入", Told(page.Signup));
        Type((page.SignupPW2, "123"));
        page.Signup();
        // Looks after each tick, because the login that follows soon replaces this message with
        // its own.
        for (var i = 0; i < 120 && Asked != "Brivor帳號綁定成功!"; i++) Ticks(1);
        Assert.Equal(("Brivor帳號綁定成功!", false), (Asked, Hub.CoverUi.PostiveButton!.Object.Active));     // the login brings the profile anew: nobody goes on before
        // Does nothing but wait for the message that comes next.
        Assert.Equal("登入成功!", Told(delegate { }));
        Assert.Equal(("夜貓隊", true), (Hub.UserData.Username, Hub.UserData.onlineUnlocked));

        // Who was paid stays, whatever the squad is called, and belongs to nobody else. Nor does a defeat.
        Hub.HiredPlayer = new() { user = new() { Username = "高手" } };
        Hub.LoseAt(new(24));
        Type((page.newname, "早鳥隊"));
        page.ChangeName();
        // The change of name is asked about first and happens only with the positive button.
        Told(() => Hub.CoverUi.PostiveButton!.Clicked.Raise());
        Assert.Equal(("早鳥隊", "高手"), (Hub.UserData.Username, Hub.HiredPlayer?.user.Username));
        // Signs up a second account directly at the service. Taking over its profile has to clear
        // the hired player and the last defeat of the former one.
        Told(() => Hub.Backend.Signup("別人", "987", player => Hub.UserData = player, Assert.Fail));
        Assert.Equal((null, null), (Hub.HiredPlayer, Hub.LastDefeat));
        Hub.HiredPlayer = new() { user = new() { Username = "學長" } };
        Type((page.LoginUsername, "早鳥隊"), (page.LoginPW1, "123"));
        Assert.Equal("登入成功!", Told(page.login));
        // The hired player set just before belonged to the second account; the login brings back
        // the one whom this account had hired.
        Assert.Equal("高手", Hub.TeammatesButMe.Single().Name);
        Hub.HiredPlayer = null;
        Type((page.newname, "夜貓隊"));
        page.ChangeName();
        Told(() => Hub.CoverUi.PostiveButton!.Clicked.Raise());

        // The password is still 123, so the login fails. The field keeps 321, which is the right
        // one after the change below and is used again there.
        Type((page.LoginUsername, "夜貓隊"), (page.LoginPW1, "321"));
        Assert.StartsWith("登入失敗:", Told(page.login));
        Type((page.ChangePW1, "321"), (page.ChangePW2, "321"));
        Assert.Equal("更換密碼成功!", Told(page.ChangePassword));
        page.LoginPanel!.SetActive(true);
        // An extra teammate and a changed number of gems, so that the checks after the login can
        // tell a fresh state from what was left lying about.
        Hub.TeammatesButMe.Add(new());
        Hub.UserData.gems = 1000;
        Assert.Equal("登入成功!", Told(page.login));                 // the title asks the service meanwhile, and that closes no box
        Assert.Equal(("夜貓隊", false, 0), (Hub.UserData.Username, page.LoginPanel.ActiveSelf, Hub.TeammatesButMe.Count));
        // The purse on the title behind the page has to show the profile that the login brought.
        Assert.Equal($"{Hub.UserData.gems}", World.FindFirst<Halvemont.MobileGameBrivor.Maintitle2.Manager>()!.Gems!.Text);
        Type((page.coupon, "no such code"));
        Assert.Equal("沒有這個序號", Told(page.Coupon));
        Assert.True(Hub.CoverUi.PostiveButton!.Object.Active);       // he isn't left waiting
        // Despite its name, SaveUser answers that the progress was deleted.
        Assert.Equal("成功刪除遊戲進度!", Told(page.SaveUser));
        Assert.Equal("夜貓隊", Hub.UserData.Username);               // the account still bears it
    }

    [Fact]
    public void The_settings_show_what_is_heard_and_seen_also_in_the_next_title()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        // Opens the title scene anew and fetches the page from Instance again, since the next
        // scene brings its own page.
        Murl_UIManager Open()
        {
            Scenes.Open(Hub.MaintitleSceneName);
            Ticks(60);
            var page = Murl_UIManager.Instance!;
            page.Enter();
            return page;
        }
        var page = Open();
        // A slider moved to 0 switches off the toggle beside it.
        page.VoiceSlider!.Value = 0;
        Assert.False(page.VoiceToggle!.On);
        page.MusicSlider!.Value = .25f;
        page.MusicToggle!.On = false;
        page.ResSlider!.Value = 1;                                  // without applying it
        page.Enter();
        // Music that is off shows 0, though .25 stays remembered. The resolution goes back to 3,
        // because the 1 was never applied.
        Assert.Equal((0, 3), (page.MusicSlider.Value, page.ResSlider.Value));

        page = Open();
        Assert.Equal((false, false), (page.MusicToggle!.On, page.VoiceToggle!.On));
        page.MusicToggle.On = true;
        // Switching on again restores the remembered volume, even after the title was opened anew.
        Assert.Equal((.25f, .25f), (page.MusicSlider!.Value, Hub.MusicVolume.Value));

        Hub.SoundEffectVolume.Value = .5f;
        page.Enter();
        // Dragging to silence passes through .3 and .1. The toggle must bring back .5, the volume
        // before the drag, and not the last step above 0.
        foreach (var softer in new[] { .3f, .1f, 0 }) page.SoundSlider!.Value = softer;
        page.SoundToggle!.On = true;
        Assert.Equal(.5f, Hub.SoundEffectVolume.Value);
    }

    [Fact]
    public void Who_closes_the_window_on_an_open_page_finds_what_he_did_there_and_the_coins_for_what_he_was_only_shown()
    {
        var folder = Directory.CreateTempSubdirectory("brivor-").FullName;
        try
        {
            Begin();
            Hub.UserData.Achievements.Add(KQBackend.Achievement.selectYourHero);
            (Hub.UserData.PlayTimeInMinutes, Hub.UserData.gems) = (1, 3);
            Hub.CurrentHero.AbilitieTiers.tier0 = KQMAbility.Ids.Cherry0Capcity;
            // Takes the place of closing the window; the Begin after it starts a new world that
            // knows only what was kept in the folder.
            MaintitleManagerBase.KeepOpenPage();
            Begin();
            Assert.Equal((KQMAbility.Ids.Cherry0Capcity, 3), (Hub.CurrentHero.AbilitieTiers.tier0, Hub.UserData.gems));
            Hub.UserData.gems = 1;
            // A crafted weapon that is shown but not yet taken. With 1 gem left, closing gives 2
            // back, hence the 3 below.
            Modification.Instance!.CraftedResult = new(ItemId.weapon_Rifle_M16_3);
            MaintitleManagerBase.KeepOpenPage();
            Begin();
            Assert.Equal(3, Hub.UserData.gems);
        }
        finally
        {
            // The settings let go of the folder before it is deleted.
            Settings.Open(null);
            Directory.Delete(folder, recursive: true);
        }

        void Begin()
        {
            World.Start();
            Content.Catalogue.Register();
            Settings.Open(folder);
            Scenes.Open("Start");
            // Waits at most a minute of game time for the title to be enabled; the start scene
            // takes a while to lead there.
            for (var i = 0; i < 60 * 60 && MaintitleManagerBase.instance is not { Enabled: true }; i++) Ticks(1);
        }
    }
}
