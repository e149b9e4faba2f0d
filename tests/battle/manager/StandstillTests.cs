/*
 * Lets two things fall into one moment, such as a defeat and a story, a pause and an ultimate, or
 * a revival and a blow, and checks which page is left, whether the clock runs and who is on his
 * feet. The hero usually falls by Die or Kill, then a script of presses or a call on Battle or
 * Pages cuts in. Seconds and scripted presses go on while a page stops the clock, so the times can
 * be added up. The waits are tuned to the delays of the pages: whoever changes such a delay has to
 * check that a test still hits its moment.
 */
using Maintitle = Halvemont.MobileGameBrivor.Maintitle2.Manager;

namespace Tests.Battle.Manager;

/// <summary>Two things at once: a page that stops the fight, and something else that begins or ends in the same moment.</summary>
public sealed class StandstillTests : WholeBattle
{
    void Fill()
    {
        Hero.fury.rate = 1;
        // The button learns of the full fury in the next tick. The assertion guards the tests that
        // follow: with a locked button, a press that does nothing would prove nothing.
        Ticks(1);
        Assert.True(Battle.BattleUISlots!.skill!.Available);
    }

    [Theory]
    [InlineData("Home")]
    [InlineData("Try again")]
    public void Who_leaves_the_defeat_page_before_it_has_opened_gets_away(string how)
    {
        Hero.Die();
        Seconds(.5f);
        if (how == "Home") Pages.toMainTitle();
        else
        {
            Battle.TryAgain();
            // Answers the question directly, without a click on the picture.
            Hub.CoverUi.PostiveButton!.Clicked.Raise();
        }
        var left = Battle;
        Seconds(5);
        Assert.True(left.Destroyed);
        // The defeat page was still to come when he left. Had it opened later, it would have
        // stopped the clock of the next scene.
        Assert.False(Clock.Paused);
    }

    /// <summary>The question would lie over the map.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_asked_on_his_way_home(bool before)
    {
        Hub.RefillLuck();                                               // else the day's gift would be told
        Hero.Die();
        Seconds(3);
        if (before) Battle.TryAgain();
        Pages.toMainTitle();
        // Tries both orders: the question already stands when he leaves, or it is asked .4 s after
        // he has set out. In either case he arrives with an empty box.
        Seconds(.4f);
        if (!before) Battle.TryAgain();
        Seconds(3);
        Assert.Equal((Hub.MaintitleSceneName, ""), (Scenes.Active, Hub.BoxText));
    }

    /// <summary>Without the page nobody could pay, and the countdown would send him home.</summary>
    [Fact]
    public void A_script_that_opens_the_fight_takes_no_defeat_page_away()
    {
        Hero.Die();
        Ticks(1);
        // Comes one tick after his fall, before the defeat page is there, and must not keep it
        // from opening.
        Battle.UIStart();
        Seconds(3);
        Assert.Equal("Defeat page", Page);
    }

    /// <summary>His friend fights on while he is asked whether he gives up.</summary>
    [Theory]
    [InlineData("Home")]
    [InlineData("Try again")]
    public void Nobody_gives_up_what_is_won(string how)
    {
        void Give() { if (how == "Home") Battle.quitMissionThenGotoMainTitle(); else Battle.TryAgain(); }
        Hero.Die();
        Seconds(.5f);
        Give();
        // The first question is open as the victory comes, and has to be gone without a tick. The
        // second one is asked afterwards and must not open at all.
        Battle.victory();
        Assert.Equal("", Hub.BoxText);
        Give();
        Assert.Equal("", Hub.BoxText);
        Seconds(12);
        Assert.Equal(Maintitle.Page.VictoryResult, World.FindFirst<Maintitle>()!.State);
    }

    /// <summary>Three commissions, or three challenges, have opened it; whoever tries again keeps it open.</summary>
    [Theory]
    [InlineData(Stage.ChallengeSunset, true)]
    [InlineData(Stage.UltraStage, true)]
    [InlineData(Stage.RoutineSun1, false)]
    public void Who_goes_home_is_told_that_the_mission_will_be_locked_again(Stage stage, bool locked)
    {
        Hub.Mission.Stage = stage.ToString();
        Battle.quitMissionThenGotoMainTitle();
        Assert.Equal(locked, Hub.BoxText.Contains("重新上鎖"));
        // Emptied, so that the next lines read the new question and not what is left of the first.
        Hub.PopMessegeClear();
        Battle.TryAgain();
        Assert.DoesNotContain("重新上鎖", Hub.BoxText);
        Battle.Defeat(Hero.Transform);                              // its way home asks nothing
        Assert.Equal(locked, Battle.LocksAgain!.Active);
    }

    /// <summary>Else the question would stand in the middle of a fight that goes on behind it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_on_his_feet_again_isnt_asked_any_more_whether_he_begins_anew(bool story)
    {
        Hero.Die();
        Seconds(.5f);
        Battle.TryAgain();
        Assert.NotEqual("", Hub.BoxText);
        // Either way brings him to his feet, the story too, and the question about a fallen hero
        // goes with it.
        if (story) Battle.StoryMode();
        else Hero.Revive();
        Seconds(1);
        Assert.Equal((false, ""), (Hero.Dead, Hub.BoxText));
    }

    /// <summary>A companion's ultimate may last long, and a mouse or a finger needs the buttons.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.5f)]
    public void Who_comes_back_in_slow_motion_has_his_buttons_in_a_second(float slowAfter)
    {
        StageRun.Kill(Hero);
        Seconds(2);
        Pages.onCoinRevive();
        Seconds(slowAfter);
        // Slowed .5 s after the payment, or at once, with 3 s in all. At .15 the latter is only
        // .45 s of game time, so the buttons come in time only if their coming doesn't wait for
        // the slowed clock. The slowness itself has to outlast his revival.
        Clock.Slow(this, .15f);
        Seconds(3 - slowAfter);
        Assert.Equal((false, .15f, "Control"), (Hero.Dead, Clock.Scale, Page));
    }

    /// <summary>The page stops the game before a slow world's music would have faded.</summary>
    [Fact]
    public void Who_falls_in_a_slow_world_hears_the_music_of_his_defeat_only()
    {
        Seconds(4);
        // Proves that there was music to fade.
        Assert.True(Battle.BackgroundMusic!.Volume > .05f);
        Clock.Slow(this, .15f);
        StageRun.Kill(Hero);
        // Four seconds at .15 are .6 s of game time: a fade that follows the game's clock would
        // hardly have begun its work before the page stops it.
        Seconds(4);
        Assert.Equal((true, 0f), (Battle.DeafeatedPage, MathF.Round(Battle.BackgroundMusic.Volume, 2)));
    }

    [Fact]
    public void Who_falls_in_the_middle_of_his_song_falls_silent()
    {
        Hub.GetResourceCache<KQDummy.KQBackendDummy>("System/BackendDummy")!.ApplyWhenBattleStart = false;
        // Chosen before Begin, which starts the battle with this hero; the cast below needs him.
        Hub.UserData.HeroMain = KQMHero.Name.Videro;
        Begin();
        ((KQShellHeroVidero)Hero).UltimateStart();
        StageRun.Kill(Hero);
        Seconds(1);
        Assert.Equal((true, KQBattleManager.BgmState.Silence), (Battle.DeafeatedPage, Battle.CurrentBGMState));
    }

    [Fact]
    public void What_was_pressed_for_the_fight_decides_nothing_on_the_defeat_page()
    {
        Hub.UserData.gems = 50;
        // Space is tapped from .2 s to 2 s and D held until 4 s, both still meant for the fight.
        // The presses from 5 s on are meant for the page, after his hands have rested.
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(1, 10).Select(i => $"{i * .2f:0.0} tap Space")) + "\n0.1 down D\n4 up D\n5 tap Space\n5.3 tap Left\n5.6 tap Space"));
        Seconds(.2f);
        Hero.Die();
        Seconds(4.5f);
        // This is 4.7 s into the script: nothing is paid and nobody has gone home. The three
        // presses after it have to buy exactly one revival.
        Assert.Equal((50, "Defeat page", false), (Hub.UserData.gems, Page, KQMaintitleManager.backFromBattle));
        Seconds(3);
        Assert.Equal(50 - Pages.revivePrice, Hub.UserData.gems);
        Assert.False(Hero.Dead);
    }

    /// <summary>What he has found is gone for good when he begins anew.</summary>
    [Theory]
    [InlineData("Space")]
    [InlineData("Return")]
    public void Whoever_hammers_on_a_key_when_he_falls_keeps_what_he_has_found(string key)
    {
        Battle.itemPickingRegister(Hub.Model.inventory.First());
        // Taps until 12 s and the check comes at 11 s, so he never rests. However long he goes on,
        // the key must not begin the mission anew.
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(1, 60).Select(i => $"{i * .2f:0.0} tap {key}"))));
        Hero.Die();
        // Kept, because Battle would be another one if the mission had begun anew.
        var fought = Battle;
        Seconds(11);
        Assert.False(fought.Destroyed);
        Assert.Single(fought.loots);
    }

    /// <summary>A second row had covered the street, and who comes to help.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    [InlineData(30)]
    public void All_that_he_would_lose_lies_in_one_row(int found)
    {
        foreach (var item in Hub.Model.inventory.Take(found)) Battle.itemPickingRegister(item);
        Hero.Die();
        Seconds(3);
        Widget[] cells = [.. Battle._losingItems!.Children.Select(cell => cell.Object.Get<Widget>()!)];
        Assert.Equal((found, 1), (cells.Length, cells.Select(cell => cell.Position.Y).Distinct().Count()));
        // Thirty things must not keep to their row by running out of the box. The one unit allows
        // for rounding.
        Assert.InRange(cells.Max(cell => cell.Position.X + cell.Size.X), 0, Battle._losingItems.Object.Get<Widget>()!.FullSize.X + 1);
    }

    /// <summary>With a pad the button that shoots also answers pages, and he steers from one answer to the next.</summary>
    [Fact]
    public void Whoever_still_fights_with_a_pad_when_he_falls_neither_pays_nor_goes_home()
    {
        Hub.UserData.gems = 500;
        // Shoots and steers in turn until 4.3 s, rests, then presses twice from 6 s on. The first
        // look at 5.5 s must find nothing decided, the second at 6.5 s a question.
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(0, 22).Select(i => FormattableString.Invariant($"{i * .2f} tap Joystick0\n{i * .2f + .1f} flick -1 0")))
            + "\n6 tap Joystick0\n6.2 tap Joystick0"));
        Hero.Die();
        Seconds(5.5f);
        Assert.Equal((500, "Defeat page", "", false), (Hub.UserData.gems, Page, Hub.BoxText, KQMaintitleManager.backFromBattle));
        Seconds(1);
        Assert.NotEqual("", Hub.BoxText);                            // once his hands have rested, he is heard
    }

    /// <summary>Who has answered its question knows the page.</summary>
    [Fact]
    public void The_page_of_defeat_hears_who_comes_back_to_it_at_once()
    {
        // Return opens the question by 4.8 s and Escape closes it at 5 s. Left follows .3 s later
        // and has to move the focus already, without the wait that a newly opened page asks for.
        Input.From(new InputScript("4 tap Return\n4.3 tap Return\n5 tap Escape\n5.3 tap Left"));
        Hero.Die();
        Seconds(4.8f);
        Assert.NotEqual("", Hub.BoxText);
        Seconds(.7f);
        Assert.Equal("Revive", Focus.On?.Object.Name);
    }

    [Fact]
    public void Who_goes_on_pressing_on_the_page_of_defeat_is_heard_in_the_end()
    {
        // A tap every .3 s until 7.2 s, with no rest at all. The page may turn a deaf ear for a
        // while only, and then has to ask its question.
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(0, 25).Select(i => FormattableString.Invariant($"{i * .3f} tap Joystick0")))));
        Hero.Die();
        Seconds(7.5f);
        Assert.NotEqual("", Hub.BoxText);
    }

    /// <summary>The page opens where his thumb has struck until now, and one of its buttons leads home without a question.</summary>
    [Theory]
    [InlineData("Slot 1")]
    [InlineData("Slot 2")]
    [InlineData("Fire")]
    public void Whoever_hammers_on_a_button_when_he_falls_isnt_sent_home(string button)
    {
        Input.From(new InputScript("0 click 960 900"));
        Seconds(1);
        // Measured while the fight still shows its buttons; the clicks go on striking this spot
        // after the page has taken their place.
        var place = Canvas.Picture.Last(it => it.Part.Object.Name == button).Middle;
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(0, 22).Select(i => FormattableString.Invariant($"{i * .2f} click {place.X} {place.Y}")))));
        Seconds(1);
        Hero.Die();
        var fought = Battle;
        Seconds(6);
        Assert.False(fought.Destroyed);
    }

    [Fact]
    public void A_story_that_takes_the_place_of_the_options_goes_on()
    {
        Pages.pageIsolate("option");
        Assert.True(Clock.Paused);
        Battle.StoryMode();
        // Read without a tick: the story has to start the clock as it takes over, or it would
        // stand still itself.
        Assert.False(Clock.Paused);
        Battle.ControlMode();
        Seconds(1.1f);
        Assert.Equal("Control", Page);
    }

    [Fact]
    public void The_press_that_ends_a_pause_is_no_order_for_the_hero_and_an_ultimate_keeps_its_pace()
    {
        Fill();
        // One of the taps of Space ends the pause. The skill is full, so the same tap would begin
        // an ultimate if it reached the hero as well.
        Input.From(new InputScript("0 tap Escape\n1 tap Space\n2 tap Space"));
        Seconds(3);
        Assert.Equal("Control", Page);
        Assert.False(Hero.InUltiamte);
        Enemy(52);
        // Now Space is meant for him. The options open and close in the middle of his ultimate,
        // and the slow pace before the pause has to be the one after it, not the normal one.
        Input.From(new InputScript("0 tap Space\n1 tap Escape\n2 tap Escape"));
        Seconds(1);
        var pace = Clock.Scale;
        Assert.True(Hero.InUltiamte && pace < 1);
        Seconds(2);
        Assert.False(Clock.Paused);
        Assert.Equal(pace, Clock.Scale);
    }

    [Theory]
    [InlineData("0 down M\n1 tap Escape\n1.5 up M\n2 tap Escape")]
    [InlineData("0 press Fire\n1 tap Escape\n1.5 release 1718 204\n2 tap Escape")]
    public void Who_lets_go_behind_the_options_has_ceased_fire(string hands)
    {
        Input.From(new InputScript(hands));
        Seconds(.9f);
        Assert.True(Hero.AttackAllowed);
        // The hand lets go at 1.5 s, while the options are open from 1 s to 2 s. The battle
        // doesn't see that release as it happens, yet must not fire on once the page is closed.
        Seconds(2);
        Assert.Equal("Control", Page);
        Assert.False(Hero.AttackAllowed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_falls_just_before_a_story_or_in_it_is_on_his_feet_when_the_fight_goes_on(bool within)
    {
        if (within) Battle.StoryMode();
        Hero.Die();
        Seconds(1.5f);
        if (!within) Battle.StoryMode();
        Assert.Equal("Story", Page);
        // Long enough for a defeat page to push in; the story has to keep the screen.
        Seconds(2);
        Assert.Equal("Story", Page);
        Battle.ControlMode();
        // Time for a late defeat page, or its countdown home, to show itself.
        Seconds(14);
        Assert.False(Hero.Dead);
        Assert.Equal("Control", Page);
        Assert.False(KQMaintitleManager.backFromBattle);
    }

    [Fact]
    public void After_a_teleport_the_hero_stays_there_and_obeys()
    {
        // An old order to walk. The teleport has to drop it, or he would march from 40 back to
        // where it points.
        Hero.MovingTarget = Hero.Position + Vector3.UnitX * 3;
        Battle.telportTo(new(40, 0, 3));
        Seconds(3);
        Assert.Equal(40, Hero.Position.X, .5f);
        Assert.True(Battle.InputManger!.Enabled);
    }

    [Theory]
    [InlineData("fire")]
    [InlineData("throw")]
    [InlineData("hit")]
    [InlineData("stun")]
    [InlineData("dash")]
    public void Whatever_the_hero_does_when_a_story_begins_he_goes_where_it_sends_him(string busy)
    {
        Seconds(1);
        switch (busy)
        {
            case "fire": Hero.AttackAllowed = true; break;
            case "throw": Hero.slotUse(Hero.slotItems.OfType<KQMSlotItemGrenade>().First()); break;
            case "stun": Hero.toControlState(new KQMControl(KQMControl.Type.faint, 1, 1), Hero.Position + Vector3.UnitX); break;
            case "dash": Hero.slotUse(Hero.slotItems[2] = Hero.bSlot("icon_Skills_Dash_3")); break;
            case "hit": Hero.toControlState(new KQMControl(KQMControl.Type.hurt, .5f, 1), Hero.Position + Vector3.UnitX); break;
        }
        Seconds(.2f);
        // Makes sure that he is really busy as the story begins; from an idle hero the walk would
        // prove nothing.
        Assert.NotSame(Hero.StateIdle, Hero.state);
        Battle.StoryMode();
        // Set after the story has begun, as a script does it. The mark is what was assigned, so it
        // stays the measure even if his target is changed on the way.
        var mark = Hero.MovingTarget = Hero.Position + Vector3.UnitX * 8;
        Seconds(5);
        Assert.Equal(mark.X, Hero.Position.X, .5f);
    }

    KQShellHero Friend(KQMHero.Name name)
    {
        var friend = Battle.CreateHeroWithoutNetwork(new KQBackendDataOtherHero { Name = name })!;
        // The target goes along with the place, else the friend would set off for an old one.
        friend.Position = friend.MovingTarget = Hero.Position + Vector3.UnitX * 12;
        return friend;
    }

    [Fact]
    public void Whoever_loses_whom_he_protects_while_he_waits_for_help_can_still_answer_the_page()
    {
        Friend(KQMHero.Name.Vodi);
        var officer = (KQShell)Battle.CreateMinion(Minion.PoliceOrvik, Battle.teamHero, new(30, KQShell.Hip, 3))!;
        Battle.protect(officer, "");
        var page = Pages._stateDefeat!.Get<WidgetGroup>()!;
        Hero.Die();
        Seconds(3);
        // A friend still fights, so the page takes clicks but the clock runs on. Once the officer
        // is dead too, the fight is lost and the clock stops, and the page has to take clicks as
        // before.
        Assert.Equal((true, false), (page.CatchesPointer, Clock.Paused));
        officer.Die();
        Seconds(3);
        Assert.Equal((true, true, "Defeat page"), (page.CatchesPointer, Clock.Paused, Page));
        Hub.UserData.gems = 500;
        Battle.ReviveWithCoin();
        Seconds(2);
        // One payment gets both up and takes the defeat back.
        Assert.False(Hero.Dead || officer.Dead || Pages.Deafeated);
    }

    /// <summary>Everybody gets up a moment after the payment. The script may be quicker: with a talk, with the player's turn, or with his victory.</summary>
    [Theory]
    [InlineData("story")]
    [InlineData("turn")]
    [InlineData("victory")]
    [InlineData("nothing", true)]
    public void Whom_the_hero_protects_is_on_his_feet_whatever_the_script_does_after_his_fall(string then, bool outOfStreet = false)
    {
        var officer = (KQShell)Battle.CreateMinion(Minion.PoliceOrvik, Battle.teamHero, new(30, KQShell.Hip, 3))!;
        Battle.protect(officer, "");
        Battle.teamAlly.remove(officer);                            // as a script does with whom nobody shall attack any more
        // Fourteen metres below the street he counts as lost as well, without a death.
        if (outOfStreet) officer.Position -= Vector3.UnitY * 14;
        else officer.Die();
        if (then is "story" or "nothing")
        {
            Seconds(3);
            Hub.UserData.gems = 500;
            Battle.ReviveWithCoin();
            // In the same tick as the payment, before anybody has got up. The other branch pays
            // nothing: there the script's turn or victory has to undo the defeat alone.
            if (then == "story") Battle.StoryMode();
        }
        else
        {
            Seconds(1);
            if (then == "turn") Battle.ControlMode();
            else Battle.victory();
        }
        Seconds(3);
        Assert.Equal((false, false), (officer.Dead, Pages.Deafeated));
    }

    [Fact]
    public void A_friends_helper_comes_though_the_fight_begins_while_she_calls()
    {
        var friend = (KQShellHeroCherry)Friend(KQMHero.Name.Vizoro);
        Seconds(2);
        Battle.ControlMode();
        // Control takes about a second to be given. The call begins .8 s into it, so the start of
        // the fight falls into the call.
        Seconds(.8f);
        friend.fury.rate = 1;
        friend.slotUse(friend.slotAbility);
        Seconds(1);
        Assert.NotNull(friend.MrHat);
    }

    /// <summary>He gets his turn in the tick in which he gets up, and the fight begins anew a second later.</summary>
    [Theory]
    [InlineData(KQMControl.Type.faint)]
    [InlineData(KQMControl.Type.repel)]
    public void Who_is_helped_up_is_spared_until_he_stands_and_no_later_blow_leaves_him_lying(KQMControl.Type blow)
    {
        StageRun.Kill(Hero);
        Seconds(2);
        Hero.Revive();
        Seconds(.5f);
        // Still spared half a second after he was helped up; the blow follows .3 s later, before
        // the fight begins anew.
        Assert.False(Hero.AttackReceiver.active);
        Seconds(.3f);
        Hero.toControlState(new KQMControl(blow, 1, 1), Hero.Position + Vector3.UnitX);
        Seconds(5);
        // The animation is asked for as well, because a state can say that he stands while the
        // figure still lies on the ground.
        Assert.Equal((Hero.StateIdle, true, "lower_Idle"), (Hero.state, Hero.AttackReceiver.active, Hero.getAnimation(0)));
    }

    [Fact]
    public void An_ultimate_is_over_though_a_last_hit_brings_new_fury()
    {
        Fill();
        Hero.slotUse(Hero.slotAbility);
        Seconds(1);
        var button = Battle.BattleUISlots!.skill!;
        Assert.True(button._duration._group!.Object.ActiveSelf);
        Hero.UltimateEnd();
        // A little fury right after the end: the ring for the duration has to go by the ultimate,
        // not by fury being above zero.
        Hero.fury.rate = .01f;
        Ticks(2);
        Assert.False(button._duration._group.Object.ActiveSelf);
    }
}
