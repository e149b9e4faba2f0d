/*
 * Tests how text is set into lines, how pictures are painted and kept on sheets, and what the
 * interface painter finally draws. The store's tests add pictures between BeginTick and Finish;
 * painting may outlast Finish when that is given little patience, and the tests hold it back with
 * an event instead of relying on speed. The painter's tests lay out widgets in a WidgetTrial first
 * and then paint Canvas.Picture.
 */
using Art.Interface;
using Art.Pen;
using SkiaSharp;

namespace Tests.Widgets;

public class PaintingTests
{
    /// <summary>
    /// Makes the lines comparable as one text: a bar between lines, and pictures in round brackets
    /// to tell them from letters.
    /// </summary>
    static string Show(TextSetting text) => string.Join('|', text.Lines.Select(l => string.Concat(l.Letters.Select(x => x.IsPicture ? $"({x.Text})" : x.Text))));

    [Theory]
    [InlineData("等等，你剛剛說人品可以加強？", 160, "等等，你剛|剛說人品可|以加強？")]
    [InlineData("你說「人品」", 96, "你說|「人|品」")]             // an opening bracket goes with what follows
    [InlineData("一二三，四", 96, "一二|三，四")]                   // a comma takes its neighbour along
    [InlineData("得到 1,286 元", 120, "得到|1,286|元")]             // numbers stay whole
    [InlineData("傷害+60%", 100, "傷害|+60%")]                      // and keep their sign
    [InlineData("獎勵 <icon=coin> 24", 130, "獎勵|(coin) 24")]
    [InlineData("兩\n行", 400, "兩|行")]
    [InlineData("<icon=coin>3*4<b>", 400, "(coin)3*4<b>")]          // what nobody knows stays text
    [InlineData("一二三四五六七八九。", 290, "一二三四五六七|八九。")]  // no letter stands alone in the last line
    [InlineData("一，二\n一二三四五，六七八九。", 290, "一，二|一二三四五，|六七八九。")]
    [InlineData("一二三四五六七，八九十。", 290, "一二三四五六七，|八九十。")]
    [InlineData("一二三四五。六七八九十一二三四", 230, "一二三四五。|六七八九十一|二三四")]  // a word that begins after a pause stays whole
    [InlineData("一二三四五，六七八九十一二三", 290, "一二三四五，|六七八九十一二三")]
    [InlineData("Go Onward", 100, "Go|Onward")]                     // a word is made smaller rather than torn
    public void Lines_break_by_Chinese_rules(string text, float width, string lines) => Assert.Equal(lines, Show(TextSetting.Of(text, 32, width, 0, true)));

    /// <summary>
    /// Closing the inner colour returns to red and not to none, so d is red again; a and e have no
    /// colour of their own.
    /// </summary>
    [Fact]
    public void Colours_nest()
    {
        var letters = TextSetting.Of("a<color=red>b<color=#00FF0080>c</color>d</color>e", 32, 400, 0, false).Lines[0].Letters;
        Assert.Equal([null, Palette.Get("red"), Hue.Parse("#00FF0080"), Palette.Get("red"), null], letters.Select(l => l.Colour));
    }

    [Fact]
    public void A_long_text_shrinks_into_its_place()
    {
        var text = TextSetting.Of(new string('字', 24), 32, 200, 120, true);
        Assert.True(text.Size < 32 && text.Height <= 130 && text.Width <= 200);
        // Five letters of size 20 would take 100 of the 80 there are, and 80 / 5 gives 16.
        Assert.Equal(16, TextSetting.Of("五個字的名", 20, 80, 40, false).Size, 1);
    }

    [Fact]
    public void When_pages_are_full_the_oldest_picture_goes_and_is_asked_for_again()
    {
        var store = new PictureStore();
        // The shade goes into the red channel, so each picture can be told from the others by one
        // pixel.
        Stored Paint(byte shade) => store.Add(900, 900, 0, c => c.Clear(new SKColor(shade, 0, 0)));
        store.BeginTick();
        var first = Paint(1);
        store.Finish();
        for (byte i = 2; i < 40; i++)
        {
            store.BeginTick();
            var next = Paint(i);
            store.Finish();
            Assert.Equal(i, next.Sheet!.Fresh[^1].Pixels.GetPixel(1, 1).Red);     // inside the empty rim
        }
        // The store must own up to having dropped the first picture, or nobody would know to ask
        // for it again. The number of sheets stays small although 39 pictures were added.
        Assert.False(store.Has(first));
        Assert.InRange(store.Sheets.Count, 1, 5);
    }

    [Theory]
    [InlineData(40, false)]
    [InlineData(400, true)]                                         // a letter of a headline
    public void A_game_does_not_wait_for_a_slow_picture_nor_is_it_shown_on_a_sheet_that_is_gone(int side, bool letter)
    {
        const int Longest = 5000;                                   // milliseconds, should the game wait after all
        var store = new PictureStore();
        using var dry = new ManualResetEventSlim();
        // Cannot finish before dry is set, which makes the picture slow on any machine.
        Stored Slow() => store.Add(side, side, 0, canvas =>
        {
            dry.Wait(Longest);
            canvas.Clear(SKColors.Red);
        }, letter);
        store.BeginTick();
        var first = Slow();
        // False means that something is still being painted when the patience of 1 has run out.
        Assert.False(store.Finish(patience: 1));
        // Clears the store while the first picture is still being painted; its sheet is given up
        // from here on.
        store.Clear();
        store.BeginTick();
        var second = Slow();
        Assert.False(store.Finish(patience: 1));
        dry.Set();
        Assert.True(store.Finish());
        // The late picture must not land on the sheet that was given up. Only the second one,
        // asked for after the clearing, arrives.
        Assert.Empty(first.Sheet!.Fresh);
        Assert.Equal(SKColors.Red, Assert.Single(second.Sheet!.Fresh).Pixels.GetPixel(1, 1));
    }

    [Fact]
    public void Who_waits_long_for_a_picture_is_called_meanwhile()
    {
        const int Longest = 5000;                                   // milliseconds, should nobody be called
        using var called = new ManualResetEventSlim();
        var heard = false;
        var store = new PictureStore(meanwhile: called.Set);
        store.BeginTick();
        // Painting ends only when the store calls meanwhile, as that sets the event. If Finish
        // waited without calling, the wait would run out and heard stay false.
        store.Add(400, 400, 0, _ => heard = called.Wait(Longest));
        store.Finish();
        Assert.True(heard);
    }

    [Fact]
    public void What_wants_another_picture_in_every_tick_is_still_seen()
    {
        const int Pictures = 100;
        var trial = new WidgetTrial();
        var map = trial.Put<Image>("map", 0, 0, 900, 800);
        var painter = new InterfacePainter(new Pictures(PictureBook.Main, Path.GetTempPath()));
        painter.Paint(Canvas.Picture);
        map.Style = "citymap 300,500 1200,700 2000,400";
        bool Grows()
        {
            // A new width in every tick asks for another picture each time, so the one under way
            // is already out of date when it is done.
            map.Size.X++;
            trial.Run(1 / 60.0);
            return painter.Paint(Canvas.Picture, patient: false);
        }
        // One complete answer from an impatient Paint within 100 tries is enough.
        Assert.Contains(Enumerable.Range(0, Pictures), _ => Grows());
    }

    [Fact]
    public void What_is_wider_than_a_large_screen_is_painted_to_its_end()
    {
        var trial = new WidgetTrial();
        trial.Put<Image>("map", 0, 0, 2300, 1000).Style = "soft";
        trial.Run(.1);
        var painter = new InterfacePainter(new Pictures(PictureBook.Main, Path.GetTempPath()));
        painter.Paint(Canvas.Picture, 2);
        using var screen = new SKBitmap(3840, 2160);
        using var canvas = new SKCanvas(screen);
        new PageShot(painter).Draw(canvas);
        // At scale 2 the map is 4600 pixels wide and reaches 380 beyond either side of the screen,
        // so points close to both edges at half height must be opaque.
        Assert.Equal((255, 255), (screen.GetPixel(4, 1080).Alpha, screen.GetPixel(3836, 1080).Alpha));
    }

    [Theory]
    [InlineData("backdrop sunset", 1, 0, 1)]
    [InlineData("backdrop sunset", .5f, 0, 2)]                      // it is still coming
    [InlineData("backdrop sunset", 1, 200, 2)]
    [InlineData("dim", 1, 0, 2)]
    public void Nothing_is_drawn_below_a_whole_page(string ground, float alpha, float aside, int drawn)
    {
        var trial = new WidgetTrial();
        trial.Put<Image>("below", 0, 0, 400, 200).Style = "soft";
        var page = trial.Put<Image>("page", aside, 0, Screen.Width, Screen.Height);
        page.Style = ground;
        page.Colour = Colour.White with { A = alpha };
        trial.Run(.1);
        var painter = new InterfacePainter(new Pictures(PictureBook.Main, Path.GetTempPath()));
        painter.Paint(Canvas.Picture);
        // One piece means that the widget below was left out. That is right only for an opaque
        // ground which covers the whole screen; half transparent, moved aside by 200 or merely
        // dim, the page must leave both to be drawn.
        Assert.Equal(drawn, painter.Pieces.Count);
    }
}
