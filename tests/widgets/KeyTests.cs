/*
 * Tests how keys, pads, pointer and pasted text reach the widgets, and in LayoutTests where
 * widgets come to stand. Most tests build a page in a WidgetTrial, whose script gives a moment in
 * seconds and an action per line, and compare the log, which names the pressed buttons in order.
 * The moments count from the start of the trial and go on over several calls of Run, so a page can
 * be changed between two lines of a script. Places without anchors of their own are offsets from
 * the middle of the parent, with y growing upwards.
 */
using System.Runtime.CompilerServices;

namespace Tests.Widgets;

public class KeyTests
{
    sealed class Tap : IInputSource
    {
        public int Left = 1;
        /// <summary>
        /// Down and up are reported in the same call, for the key and for button 0. The count drops
        /// below zero afterwards, so later calls add nothing.
        /// </summary>
        public void Collect(InputState state) { if (Left-- > 0) { state.WentDown.Add(Key.Space); state.WentUp.Add(Key.Space); state.ButtonsWentDown.Add(0); } }
    }

    /// <summary>
    /// The press must be seen as held for one tick and the release put off to the next; by the
    /// third tick both key and touch are gone.
    /// </summary>
    [Fact]
    public void A_tap_between_two_ticks_is_not_lost()
    {
        World.Start();
        Input.From(new Tap());
        World.Tick();
        Assert.True(Input.WentDown(Key.Space) && Input.Held(Key.Space) && Input.Touches[0].Phase == TouchPhase.Began);
        World.Tick();
        Assert.True(Input.WentUp(Key.Space) && !Input.Held(Key.Space) && Input.Touches[0].Phase == TouchPhase.Ended);
        World.Tick();
        Assert.True(!Input.WentUp(Key.Space) && Input.Touches.Count == 0);
    }

    /// <summary>
    /// Two taps Right bring the focus to right, which Return presses. S leads down to low,
    /// Joystick0 presses that, and Escape finds close without any focus. The button under lies
    /// outside the page and must not turn up in the log.
    /// </summary>
    [Fact]
    public void One_focus_moves_through_the_topmost_page_only()
    {
        var trial = new WidgetTrial("0.1 tap Right\n0.3 tap Right\n0.5 tap Return\n0.7 tap S\n0.9 tap Joystick0\n1.1 tap Escape");
        trial.Button("under", 300, 0);
        var page = trial.Put<Image>("page", 0, 0, 1920, 1080);
        page.Object.Add<FocusArea>();
        trial.Button("close", -600, 400, page).OnEscape = true;
        trial.Button("left", -300, 100, page);
        trial.Button("right", 300, 100, page);
        trial.Button("low", 320, -200, page);
        Assert.Equal("right low close", trial.Run(1.5).Log);
    }

    /// <summary>Also for who presses everything twice.</summary>
    [Theory]
    [InlineData("0.5 0.9 1.3 1.7")]
    [InlineData("0.5 0.6 0.9 1 1.3 1.4 1.7 1.8")]
    public void A_card_within_a_page_has_the_keys_and_gives_them_back_where_they_were(string presses)
    {
        // The two taps Right lead to opens before the first press. In the second row each press is
        // followed by another a tenth of a second later, which must change nothing in the log.
        var trial = new WidgetTrial("0.1 tap Right\n0.3 tap Right\n" + string.Join('\n', presses.Split(' ').Select(at => at + " tap Return")));
        var page = trial.Put<Widget>("page", 0, 0, 1920, 1080);
        // Remembering is what brings the focus back to opens when the card has closed; the third
        // press relies on it.
        page.Object.Add<FocusArea>(f => f.Remembers = true);
        trial.Button("first", -300, 0, page);
        var opens = trial.Button("opens", 300, 0, page);
        var card = trial.Put<Image>("card", 0, 0, 1920, 1080, page);
        card.Object.Add<FocusArea>();
        // Hidden from the start, so the first presses meet the page alone.
        card.Object.SetActive(false);
        trial.Button("closes", -300, 0, card).Clicked.Add(() => card.Object.SetActive(false));
        opens.Clicked.Add(() => card.Object.SetActive(true));
        Assert.Equal("opens closes opens closes", trial.Run(2).Log);
    }

    [Fact]
    public void A_page_that_is_gone_for_good_does_not_stay_in_memory()
    {
        // The page lives only in locals of Leave, which is not inlined, so nothing on this stack
        // frame holds it when the collector runs.
        var left = Leave();
        GC.Collect();
        Assert.False(left.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Leave()
        {
            var trial = new WidgetTrial("0.1 tap Right\n0.3 tap Right");
            var page = trial.Put<Widget>("page", 0, 0, 1920, 1080);
            page.Object.Add<FocusArea>(f => f.Remembers = true);
            trial.Button("mission", 0, 0, page);
            // Long enough for both taps, so that the area has a button to remember before its page
            // is destroyed.
            trial.Run(.5f);
            page.Object.Destroy();
            // The world goes on for a moment after the page is destroyed, so whatever kept it as
            // the current one can let go.
            trial.Run(.1f);
            return new(page);
        }
    }

    /// <summary>
    /// The button below stands lower to the left and must not catch a Left that the slider has no
    /// use for. The one called beside is level with the slider and gets the Right that is left over
    /// at its end, so Return presses it.
    /// </summary>
    [Fact]
    public void One_press_too_many_at_a_sliders_end_goes_on_only_beside_it()
    {
        var trial = new WidgetTrial("0.1 tap Left\n0.3 tap Left\n0.5 tap Right\n0.7 tap Right\n0.9 tap Return");
        var page = trial.Put<Widget>("page", 0, 0, 1920, 1080);
        page.Object.Add<FocusArea>();
        trial.Put<Slider>("loudness", 0, 300, below: page).WholeNumbers = true;
        trial.Button("beside", 500, 300, page);
        trial.Button("below", -300, 0, page);
        Assert.Equal("beside", trial.Run(1.2).Log);
    }

    [Theory]
    [InlineData("yes", "yes")]
    [InlineData("yes no", "")]
    public void The_first_press_answers_only_where_there_is_one_answer(string answers, string log)
    {
        var trial = new WidgetTrial("0.2 tap Return");
        var page = trial.Put<Image>("page", 0, 0, 1920, 1080);
        page.Object.Add<FocusArea>();
        // Index gives the position first, so two answers stand at 0 and 300. With two of them the
        // first Return must press neither.
        foreach (var (at, answer) in answers.Split(' ').Index()) trial.Button(answer, at * 300, 0, page);
        Assert.Equal(log, trial.Run(.5).Log);
    }

    /// <summary>
    /// At 0.1 the page's close lies above options and wins, though the page does not cover options.
    /// At 0.5 the page is hidden and options answers. At 0.9 the curtain covers everything, so the
    /// third Escape finds nothing.
    /// </summary>
    [Fact]
    public void Escape_presses_the_topmost_marked_button_that_can_be_reached()
    {
        var trial = new WidgetTrial("0.1 tap Escape\n0.5 tap Escape\n0.9 tap Escape");
        trial.Button("options", 800, 400).OnEscape = true;
        var page = trial.Put<Image>("page", 0, 0, 600, 600);
        var close = trial.Button("close", 0, 0, page);
        close.OnEscape = true;
        trial.Run(.3);
        page.Object.SetActive(false);
        trial.Run(.4);
        trial.Put<Image>("curtain", 0, 0, 1920, 1080);
        Assert.Equal("close options", trial.Run(1).Log);
    }

    /// <summary>
    /// Joystick1 does nothing while there is only a button for pausing, and Joystick9 presses that.
    /// Once the page lies above, it is the other way round: Joystick9 finds nothing and Joystick1
    /// presses back.
    /// </summary>
    [Fact]
    public void In_a_fight_only_start_interrupts_and_on_pages_the_right_button_goes_back()
    {
        var trial = new WidgetTrial("0.1 tap Joystick1\n0.3 tap Joystick9\n0.9 tap Joystick9\n1.1 tap Joystick1");
        trial.Button("options", 800, 400).OnPause = true;
        trial.Run(.6);
        trial.Button("back", 0, 0, trial.Put<Image>("page", 0, 0, 1920, 1080)).OnEscape = true;
        Assert.Equal("options back", trial.Run(1).Log);
    }

    /// <summary>
    /// The first leave presses options. At the second one options is covered, and the button on the
    /// page is marked for pausing, not for leaving, so the log does not grow.
    /// </summary>
    [Fact]
    public void Who_turns_to_another_window_finds_the_fight_interrupted_once()
    {
        var trial = new WidgetTrial("0.1 leave\n0.5 leave");
        trial.Button("options", 800, 400).OnLeave = true;
        trial.Run(.3);
        trial.Button("on", 0, 0, trial.Put<Image>("page", 0, 0, 1920, 1080)).OnPause = true;
        Assert.Equal("options", trial.Run(1).Log);
    }

    [Theory]
    [InlineData(Key.Escape, Key.Return)]
    [InlineData(Key.Joystick1, Key.Joystick0)]
    public void Leaving_a_field_with_a_key_presses_nothing_else(Key back, Key done)
    {
        // The back key takes back the typed x and must not reach close as well. The second visit
        // ends with the done key, which must press nothing either.
        var trial = new WidgetTrial($"0.1 click name\n0.3 type x\n0.5 tap {back}\n0.8 click name\n1 tap {done}");
        trial.Canvas.Object.Add<FocusArea>();
        trial.Button("close", 500, 0).OnEscape = true;
        var field = trial.Put<InputField>("name", 0, 0);
        Assert.Equal("", trial.Run(1.2).Log);
        Assert.True(field is { Text: "", IsEdited: false });
    }

    /// <summary>The name of whoever had opened a form with keys steered the frame, until he pressed Return.</summary>
    [Theory]
    [InlineData("0.5 tap Return\n1 type x\n1.5 tap Return\n2 type y\n2.5 tap Return\n3 tap Return", "x", "y", "open send")]
    [InlineData("0.5 tap Return\n0.6 tap Return\n1 type x\n1.5 tap Return\n1.6 tap Return\n2 type y\n2.5 tap Return\n3 tap Return", "x", "y", "open send")]
    [InlineData("0.5 tap Return\n1 tap Down\n1.5 tap Down\n2 tap Return", "", "", "open send")]
    [InlineData("0.5 tap Joystick0\n1 flick 0 -1 2\n2 tap Joystick0", "", "", "open send")]
    [InlineData("0.5 tap Return\n1 type x\n1.5 tap Return\n2 tap Down\n2.5 tap Return", "x", "", "open send")]
    [InlineData("0.5 tap Return\n1 tap Escape", "", "", "open close")]
    [InlineData("0.5 tap Return\n1 type x\n1.5 tap Down\n2 type y\n2.5 tap Escape", "", "", "open")]
    [InlineData("0.5 click open\n1 type x", "", "", "open")]
    public void A_form_that_was_opened_by_keys_takes_letters_at_once(string script, string first, string second, string log)
    {
        // The tap Down puts the focus on open, so that a Return in the script opens the form by
        // key. In the last row it is opened by a click instead, and then the typed x goes nowhere.
        var trial = new WidgetTrial("0.2 tap Down\n" + script);
        var page = trial.Put<Widget>("page", 0, 0, 1920, 1080);
        page.Object.Add<FocusArea>();
        var open = trial.Button("open", 0, 300, page);
        var form = trial.Put<Image>("form", 0, 0, 900, 900, page);
        var (name, password) = (trial.Put<InputField>("name", 0, 200, below: form), trial.Put<InputField>("password", 0, 0, below: form));
        trial.Button("send", 0, -200, form);
        trial.Button("close", 400, 400, form).OnEscape = true;
        // The field that takes the letters when the form opens. While it is empty, Down moves on
        // and Escape presses close; after typing, Escape only takes the letters back, so that row
        // logs open alone.
        form.Object.Add<FocusArea>().First = name;
        form.Object.SetActive(false);
        open.Clicked.Add(() => form.Object.SetActive(true));
        Assert.Equal(log, trial.Run(3.2).Log);
        Assert.Equal((first, second), (name.Text, password.Text));
    }

    /// <summary>
    /// Tab keeps the x and goes on to the password. The first Return ends that field and leads to
    /// send, the second one presses it.
    /// </summary>
    [Fact]
    public void A_form_is_filled_and_sent_with_keys_alone()
    {
        var trial = new WidgetTrial("0.1 click name\n0.3 type x\n0.5 tap Tab\n0.7 type y\n0.9 tap Return\n1.1 tap Return");
        var page = trial.Put<Widget>("page", 0, 0, 900, 900);
        page.Object.Add<FocusArea>();
        var (name, password) = (trial.Put<InputField>("name", 0, 200, below: page), trial.Put<InputField>("password", 0, 0, below: page));
        trial.Button("send", 0, -200, page);
        Assert.Equal("send", trial.Run(1.3).Log);
        Assert.Equal(("x", "y"), (name.Text, password.Text));
    }

    [Fact]
    public void A_password_is_not_typed_behind_the_one_of_last_time()
    {
        var trial = new WidgetTrial("0.1 click name\n0.2 type x\n0.3 click password\n0.4 type old\n1 click password\n1.1 type new");
        var form = trial.Put<Widget>("form", 0, 0, 900, 900);
        var (name, password) = (trial.Put<InputField>("name", 0, 200, below: form), trial.Put<InputField>("password", 0, 0, below: form));
        // Only the masked field is emptied when the form is hidden and shown again. Otherwise it
        // would read oldnew here, while the name has to keep its x.
        password.Masked = true;
        trial.Run(.6);
        form.Object.SetActive(false);
        trial.Run(.2);
        form.Object.SetActive(true);
        trial.Run(.5);
        Assert.Equal(("x", "new"), (name.Text, password.Text));
    }

    /// <summary>
    /// The blank first line is skipped, the tab and the two invisible characters are dropped, and
    /// the second line is left out. Five characters remain with the typed A, which is within 6;
    /// counting the dropped ones as well would have cost the end.
    /// </summary>
    [Fact]
    public void What_is_pasted_is_one_clean_line_within_the_limit()
    {
        var trial = new WidgetTrial("0.1 click name\n0.3 type A");
        var field = trial.Put<InputField>("name", 0, 0);
        field.Limit = 6;
        trial.Run(.4);
        Input.From(new Clipboard("  \r\nB\u200B\t\u202EC 1\r\nsecond"));
        trial.Run(.1);
        Assert.Equal("ABC 1", field.Text);
    }

    sealed class Clipboard(string copied) : IInputSource
    {
        /// <summary>
        /// Hands the text out and empties its own copy in one step, so it is pasted once, however
        /// many ticks follow.
        /// </summary>
        public void Collect(InputState state) => (state.Pasted, copied) = (copied, "");
    }

    [Theory]
    [InlineData("1 dance", "line 1")]
    [InlineData("\n\nx tap Space", "line 3")]
    [InlineData("1 tap Spce", "line 1")]
    [InlineData("1 drag 1 2 3", "line 1")]
    public void A_mistake_in_a_script_names_its_line(string text, string place) =>
        Assert.Contains(place, Assert.Throws<FormatException>(() => new InputScript(text)).Message);
}

public class LayoutTests
{
    [Fact]
    public void Anchors_pivots_and_moved_objects_agree()
    {
        var trial = new WidgetTrial();
        var panel = trial.Put<Image>("panel", 100, 50, 400, 200);
        var corner = trial.Put<Image>("corner", -10, -10, 40, 40, panel);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        // Its anchors stretch from edge to edge, so the width of -20 is added to the panel's 400
        // and gives 380.
        var bar = trial.Put<Image>("bar", 0, 0, -20, 30, panel);
        (bar.AnchorMin, bar.AnchorMax) = (new(0, .5f), new(1, .5f));
        trial.Run(.1);
        Area At(Widget w) => w.Area.Through(w.Place);
        // The middle of the panel is at 960 + 100 and its right edge 200 further. The corner hangs
        // there by its own upper right point, 10 inside and 40 wide, so its left edge is 50 back
        // from the panel's.
        Assert.Equal(new Area(960 + 100 + 200 - 50, 540 + 50 + 100 - 50, 40, 40), At(corner));
        Assert.Equal(new Area(960 + 100 - 190, 540 + 50 - 15, 380, 30), At(bar));

        // Moving the object must show in the widget's Position, -10 - 30 = -40, and the next
        // layout must not put it back.
        corner.Transform.LocalPosition -= new Vector3(30, 0, 0);
        Assert.Equal(new Vector2(-40, -10), corner.Position);
        trial.Run(.1);
        Assert.Equal(new Vector2(-40, -10), corner.Position);
        panel.Size.X = 600;
        trial.Run(.1);
        // The panel now reaches 300 from its middle. The corner keeps its 40 of distance and 40 of
        // width from that edge, hence 80.
        Assert.Equal(960 + 100 + 300 - 80, At(corner).X);
    }

    [Fact]
    public void Widgets_stand_in_the_world_where_the_camera_sees_them()
    {
        var trial = new WidgetTrial();
        var camera = new SceneObject("camera").Add<Camera>(c => c.Eye = StreetEye.At(0).Eye);
        camera.Transform.Position = new(70, 4, -3);
        var purse = trial.Put<Image>("purse", 700, 400);
        trial.Run(.1);
        var seen = camera.WorldToScreen(purse.Transform.Position);
        // The purse is 700 and 400 from the middle of the screen, so 960 + 700 and 540 + 400.
        Assert.Equal((1660, 940), ((int)MathF.Round(seen.X), (int)MathF.Round(seen.Y)));
        camera.Transform.Position += new Vector3(5, 0, 0);
        trial.Run(.1);
        // The camera has moved by 5, and the widget must have moved along in the world to be seen
        // at the same place, to one decimal.
        Assert.Equal(seen.X, camera.WorldToScreen(purse.Transform.Position).X, 1);
    }

    [Fact]
    public void Hidden_and_destroyed_cells_take_no_room()
    {
        var trial = new WidgetTrial();
        var list = trial.Put<Widget>("list", 0, 0, 330, 10);
        list.Object.Add<Layout>(l => (l.Kind, l.Cell, l.Spacing, l.Fits) = (LayoutKind.Grid, new(100, 50), new(10, 10), true));
        var cells = Enumerable.Range(0, 7).Select(i => trial.Put<Image>($"{i}", 0, 0, below: list)).ToArray();
        trial.Run(.1);
        // Three cells take 3 * 100 + 2 * 10 = 320 of the 330, so seven need three rows: 3 * 50 + 2
        // * 10 = 170.
        Assert.Equal(170, list.FullSize.Y);
        cells[0].Object.SetActive(false);
        cells[1].Object.Destroy();
        World.Tick();
        // Five cells are left in two rows, 2 * 50 + 10. The third and fourth have moved up to the
        // first two places, one cell and one gap apart.
        Assert.Equal(110, list.FullSize.Y);
        Assert.Equal(cells[3].Place.M31 - 110, cells[2].Place.M31);
    }
}
