/*
 * Plays scripted pointer and keyboard input against widgets and checks what they report. Each test
 * writes a script whose lines start with a time in seconds, builds its widgets on a WidgetTrial,
 * runs the world and compares the log or a widget's state. The script's times run on through
 * successive Run calls, so a change made between two runs takes effect between the script's steps
 * on either side.
 */
namespace Tests.Widgets;

public class PointerTests
{
    [Fact]
    public void A_click_needs_down_and_up_on_the_same_button()
    {
        // Pointer 960 540 is canvas 0 0, so the button, 200 wide, ends at 1060. The first drag
        // lets go 440 to the right of its middle and the second starts there, so only the plain
        // click counts.
        var trial = new WidgetTrial("0.1 click 960 540\n0.5 drag 960 540 1400 540 0.1\n1 drag 1400 540 960 540 0.1");
        trial.Button("play", 0, 0);
        Assert.Equal("play", trial.Run(1.5).Log);
    }

    [Fact]
    public void The_top_one_gets_the_click_even_when_nobody_sees_it()
    {
        var trial = new WidgetTrial("0.1 click 960 540\n0.5 click 960 540\n1 click 960 540");
        trial.Button("below", 0, 0);
        var cover = trial.Put<Image>("cover", 0, 0);
        cover.Colour = Colour.Clear;
        trial.Run(.4);
        // The clear cover has taken the first click and, being a bare Image, logs nothing.
        Assert.Equal("", trial.Log);
        cover.Enabled = false;
        trial.Run(.4);
        cover.Enabled = true;
        cover.Object.Add<WidgetGroup>().CatchesPointer = false;
        Assert.Equal("below below", trial.Run(.5).Log);
    }

    [Fact]
    public void The_second_half_of_a_double_click_presses_nothing_that_has_just_appeared()
    {
        var trial = new WidgetTrial("0.1 click 960 540\n0.25 click 960 540\n0.8 click 960 540");
        trial.Button("below", 0, 0);
        var cover = trial.Button("cover", 0, 0);
        cover.Clicked.Add(() => cover.Object.SetActive(false));
        // The second click comes .15 s after the first, which hid the cover, and must not reach
        // the button below; the one at 0.8 does.
        Assert.Equal("cover", trial.Run(.6).Log);
        Assert.Equal("cover below", trial.Run(.5).Log);
    }

    [Fact]
    public void A_button_that_is_off_still_passes_the_events_on_and_its_text_belongs_to_it()
    {
        var trial = new WidgetTrial("0.1 click 960 540");
        var button = trial.Button("buy", 0, 0);
        button.Interactable = false;
        var ear = button.Object.Add<Ear>(e => e.To = trial.Heard);
        trial.Put<Label>("text", 0, 0, below: button);
        // A working button would also have logged "buy".
        Assert.Equal("down up click", trial.Run(.5).Log);
        Assert.True(ear.Live);
    }

    [Fact]
    public void A_drop_comes_before_the_end_and_no_click_after_a_drag()
    {
        var trial = new WidgetTrial("0.1 drag 500 540 1400 540 0.3");
        var item = trial.Button("item", -460, 0);
        item.Object.Add<Parcel>(p => (p.To, p.Name) = (trial.Heard, "item"));
        trial.Put<Image>("slot", 440, 0).Object.Add<Parcel>(p => (p.To, p.Name) = (trial.Heard, "slot"));
        // The drag runs from the item's middle (960 - 460) to the slot's (960 + 440). A click
        // would show as a bare "item".
        Assert.Equal("item:prepare item:begin item:drag slot:got item item:end", trial.Run(1).Log);
    }

    [Fact]
    public void A_list_scrolls_under_its_buttons_runs_on_and_springs_back()
    {
        var trial = new WidgetTrial("0.1 drag 960 500 960 700 0.1\n3 drag 960 500 960 200 0.1\n3.3 drag 960 500 960 200 0.1\n3.6 drag 960 500 960 200 0.1\n5.8 move 960 540\n6 wheel -1\n6.5 drag 960 400 960 50 0.1");
        var view = trial.Put<ScrollView>("list", 0, 0, 400, 500);
        view.Content = trial.Put<Widget>("content", 0, 0, 400, 10, view);
        view.Content.AnchorMin = view.Content.AnchorMax = view.Content.Pivot = new(.5f, 1);
        view.Content.Object.Add<Layout>(l => l.Fits = true);
        for (var i = 0; i < 20; i++) trial.Button($"row{i}", 0, 0, view.Content);
        trial.Run(.22);
        var dragged = view.VerticalPosition;
        // Twenty rows of 100 in a view of 500 leave 1500 to scroll, and 1 is the top: 200 dragged
        // is about .13.
        Assert.InRange(dragged, .8f, .95f);
        trial.Run(2);
        Assert.True(view.VerticalPosition < dragged - .02f, "it should run on");
        trial.Run(3);
        Assert.Equal(1, view.VerticalPosition, 3);
        trial.Run(1);
        Assert.Equal(1 - 110 / 1500f, view.VerticalPosition, 3);
        // The last drag pulls 350 down from 110 below the top. Followed fully it would end 240
        // past the top, at 1.16.
        trial.Run(.38);
        Assert.InRange(view.VerticalPosition, 1.05f, 1.081f);           // and shows little of what is behind it
        Assert.Equal("", trial.Log);
    }

    [Fact]
    public void Sliders_and_toggles_tell_also_when_code_sets_them()
    {
        var trial = new WidgetTrial("0.1 click 1060 540\n0.5 click toggle");
        var slider = trial.Put<Slider>("volume", 0, 0, 248);
        slider.Max = 10;
        slider.WholeNumbers = true;
        slider.Changed.Add(v => trial.Heard.Add($"{v}"));
        var toggle = trial.Put<Toggle>("toggle", 0, 300);
        toggle.Changed.Add(v => trial.Heard.Add($"{v}"));
        slider.Value = 3.4f;
        slider.Value = 3;
        trial.Run(1);
        toggle.On = false;
        // 3.4 is rounded to 3, so setting 3 after it changes nothing and isn't told.
        Assert.Equal("3 10 True False", trial.Log);
    }

    [Fact]
    public void A_field_takes_the_keys_for_itself_until_its_edit_ends()
    {
        var trial = new WidgetTrial("0.1 click name\n0.3 type 雷札德😀\n0.5 tap Backspace\n0.6 down D\n0.7 up D\n0.8 tap Return\n1 down D");
        var field = trial.Put<InputField>("name", 0, 0);
        field.Text = "小";
        field.EditEnded.Add(t => trial.Heard.Add(t));
        trial.Run(.65);
        // D is held down at this moment, but the field still has the keys.
        Assert.Equal(0, Input.Axis("Horizontal"));
        trial.Run(.5);
        // Backspace has to take the whole emoji, which is two chars in a string.
        Assert.Equal("小雷札德", trial.Log);
        Assert.Equal(1, Input.Axis("Horizontal"));
    }
}
