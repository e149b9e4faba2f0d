using System.Numerics;
namespace Art.Interface;

/// <summary>
/// Turns the interface's picture, as the engine lists it, into copies of painted pieces. Each look (style, size, state) is
/// painted once, at the size in which the window shows it, so that it is sharp in every window. A game doesn't stop for
/// new ones: until they are painted the interface stays as it was.
/// <code>
/// painter.Paint(Canvas.Picture, scale);
/// foreach (var sheet in painter.Sheets) { ...take over sheet.Fresh, dispose of it and clear it... }
/// foreach (var piece in painter.Pieces) { ...one quad... }
/// </code>
/// </summary>
public sealed class InterfacePainter
{
    const int KeepTexts = 900;                                      // ticks that the setting of an unused text is kept
    const int Patience = 6;                                         // milliseconds that a picture of the game waits for new looks
    const int FigurePatience = 150;                                 // in which somebody on a page may be painted before he is shown as in the street
    const int Longest = 250;                                        // that the interface may be old. Then the game waits, or a second click would hit what nobody has seen yet

    readonly record struct Look(string Kind, string Style, int Width, int Height, WidgetState State);
    readonly record struct TextKey(string Text, int Size, int Width, int Height, bool Wraps);

    sealed class Setting(TextSetting text) { public readonly TextSetting Text = text; public long LastUsed; }

    readonly PictureStore store;
    readonly List<Piece> pieces = [], whole = [];                   // of the present picture, and of the last one that was painted to its end
    readonly List<Shown> guests = [], wholeGuests = [];
    readonly Writer writer;
    readonly Pictures pictures;
    readonly PageFigures figures;
    readonly Dictionary<Look, Stored> looks = [];
    readonly Dictionary<TextKey, Setting> texts = [];
    readonly Dictionary<(string Style, int Steps), string> pies = [];
    long tick;
    float scale = 1;
    bool blank = true, late;
    long lateSince;
    Button? pressed;
    float sunk;

    /// <param name="meanwhile">Called now and then while a picture has to wait for long: systems take a window that hears nothing for a dead one.</param>
    public InterfacePainter(Pictures pictures, Action? meanwhile = null)
    {
        store = new(meanwhile: meanwhile);
        this.pictures = pictures;
        writer = new(store, pieces);
        figures = new(store, writer, pictures.Painter);
    }

    public IReadOnlyList<PictureSheet> Sheets => store.Sheets;
    public List<PictureSheet> Dropped => store.Dropped;
    public List<Piece> Pieces => whole;

    /// <summary>What the window draws itself between the pieces.</summary>
    public List<Shown> Guests => wholeGuests;

    /// <param name="scale">Pixels of the window for one of the game's screen.</param>
    /// <param name="patient">Waits for all that has to be painted. Where nothing is to be seen yet it does so in any case.</param>
    /// <returns>Whether there are new pieces. Until then the sheets have to stay as they are.</returns>
    public bool Paint(IReadOnlyList<Shown> picture, float scale = 1, bool patient = true)
    {
        if (scale != this.scale) BeginScene();
        this.scale = scale;
        patient |= blank;
        var now = Environment.TickCount64;
        if (!late) lateSince = now;
        var overdue = now - lateSince > Longest;
        var patience = patient || overdue ? Timeout.Infinite : Patience;
        // Nothing is asked for while an earlier picture is being painted, and that one is shown first: the next may want new looks again.
        if (store.Painting)
        {
            if (!store.Finish(patience)) return false;
            if (!patient && !figures.Late) return Show();
        }
        pieces.Clear();
        guests.Clear();
        figures.Begin(tick == 0 ? int.MaxValue : overdue ? 0 : FigurePatience, patient);
        store.BeginTick();
        if (++tick % KeepTexts == 0) Tidy();
        pressed = null;
        var focused = -1;
        for (var i = 0; i < picture.Count; i++)
        {
            var shown = picture[i];
            // What lies under a whole page stays ready for the way back, but nobody sees it.
            if (Covers(shown))
            {
                pieces.Clear();
                guests.Clear();
            }
            switch (shown.Part)
            {
                case var _ when shown.Alpha <= 0: break;
                case Label label: Paint(label, shown); break;
                case Slider slider: Paint(slider, shown); break;
                case InputField field: Paint(field, shown); break;
                case Image image: Paint(image, shown); break;
                case Widget: break;
                case Skeleton skeleton when figures.Draw(skeleton, shown, scale, Clip(shown)): break;
                default:
                    pieces.Add(new(null, default, default, default, default, 0, guests.Count));
                    guests.Add(shown);
                    break;
            }
            if (Focus.On == shown.Part && shown.Area.Width < Screen.Width * .7f) focused = i;      // what fills the picture needs none
            // Over its own parts and its neighbours, and below what lies over the page.
            if (focused >= 0 && i + 1 == Math.Min(Focus.PageEnds, picture.Count)) Halo(picture[focused]);
        }
        late = !store.Finish(patience) || figures.Late;
        return !late && Show();
    }

    bool Show()
    {
        (blank, late) = (false, false);
        whole.Clear();
        whole.AddRange(pieces);
        wholeGuests.Clear();
        wholeGuests.AddRange(guests);
        return true;
    }

    /// <summary>Another scene shows another interface: nothing of the old one is kept for it.</summary>
    public void BeginScene()
    {
        store.Clear();
        whole.Clear();
        wholeGuests.Clear();
        (blank, late) = (true, false);
    }

    /// <summary>What was not seen for long isn't kept, nor what lay on pages that are gone.</summary>
    void Tidy()
    {
        foreach (var (key, text) in texts)
            if (tick - text.LastUsed > KeepTexts) texts.Remove(key);
        foreach (var (key, look) in looks)
            if (look.Gone) looks.Remove(key);
        writer.Tidy();
    }

    /// <summary>The ground of a page that has arrived.</summary>
    bool Covers(in Shown shown)
    {
        const float Near = .1f;
        return shown is { Alpha: 1, Area.Width: >= Screen.Width - Near, Part: Image { Colour: { A: 1 }, Fill: 1 } image }
            && (image.Sprite is { } sprite ? pictures.Fills(sprite.Name) : StyleWords.Of(image.Style).Kind == "backdrop")
            && Whole(shown.OnScreen) && Whole(shown.Clip) && shown.Place is { M12: 0, M21: 0 };

        static bool Whole(Area area) => area is { X: < Near, Y: < Near, Right: > Screen.Width - Near, Top: > Screen.Height - Near };
    }

    // How a part of the interface lies on the window

    Vector2 OnWindow(in Shown shown, Vector2 at)
    {
        var p = Vector2.Transform(at, shown.Place);
        return new(p.X * scale, (Screen.Height - p.Y + Sunk(shown)) * scale);
    }

    Vector2 Along(in Shown shown) => new Vector2(shown.Place.M11, -shown.Place.M12) * scale;
    Vector2 Down(in Shown shown) => new Vector2(-shown.Place.M21, shown.Place.M22) * scale;
    SKRect Clip(in Shown shown) => new(shown.Clip.X * scale, (Screen.Height - shown.Clip.Top) * scale, shown.Clip.Right * scale, (Screen.Height - shown.Clip.Y) * scale);

    /// <summary>What stands on a pressed button goes down with its face.</summary>
    float Sunk(in Shown shown)
    {
        if (pressed == null || shown.Part == pressed) return 0;
        for (var at = shown.Part.Transform.Parent; at != null; at = at.Parent)
            if (at.Object == pressed.Object) return sunk;
        return 0;
    }

    /// <summary>One stored picture on the rectangle for which it was painted.</summary>
    void Put(in Shown shown, in Stored it, Area area, float k, Hue colour, float from = 0, float to = 1)
    {
        Vector2 right = Along(shown) / k, down = Down(shown) / k;
        var corner = OnWindow(shown, new(area.X, area.Top)) - (right + down) * it.Margin;
        if (right.Y == 0 && down.X == 0 && MathF.Abs(right.X - 1) < .01f && MathF.Abs(down.Y - 1) < .01f) (corner, right, down) = (new(MathF.Round(corner.X), MathF.Round(corner.Y)), Vector2.UnitX, Vector2.UnitY);
        var part = it.Part;
        if (from > 0 || to < 1)
        {
            // Cut inside the margin, so that the outline at an open end stays away.
            var wide = part.Width - 2 * it.Margin;
            int start = from <= 0 ? 0 : it.Margin + (int)(wide * from), end = to >= 1 ? part.Width : it.Margin + (int)(wide * to);
            if (end <= start) return;
            corner += right * start;
            part = new(part.Left + start, part.Top, part.Left + end, part.Bottom);
        }
        writer.Add(it.Sheet!, part, corner, right * part.Width, down * part.Height, Writer.Pack(colour, shown.Alpha), Clip(shown));
    }

    /// <summary>Painted for the size on the window; what is just growing or shrinking keeps a size near it.</summary>
    float Sharpness(in Shown shown)
    {
        var grown = MathF.Sqrt(MathF.Abs(shown.Place.GetDeterminant()));
        return scale * (grown is > .75f and < 1.35f or 0 ? 1 : MathF.Pow(2, MathF.Round(MathF.Log2(grown) * 2) / 2));
    }

    // The kinds of widgets

    void Paint(Image image, in Shown shown)
    {
        var colour = Tint(image.Colour);
        if (image.Sprite != null)
        {
            Put(image, shown, shown.Area, image.Sprite.Name, WidgetState.Normal, colour, 0, image.Fill, kind: "sprite");
            return;
        }
        var state = image is Button or Toggle ? Pointer.StateOf(image) : WidgetState.Normal;
        switch (image)
        {
            case Toggle toggle:
                if (toggle.Style == "") Put(image, shown, shown.Area, toggle.On ? "switch on" : "switch", state, colour);
                else Put(image, shown, shown.Area, toggle.Style.StartsWith("tab") && toggle.On ? "tabon" + toggle.Style[3..] : toggle.On ? toggle.Style + " chosen" : toggle.Style, state, colour);
                return;
            case Button button:
                if (state == WidgetState.Pressed) (pressed, sunk) = (button, Kit.Lip(shown.Area.Height) - 3);
                Put(image, shown, shown.Area, button.Style == "" ? "button" : button.Style, state, colour);
                return;
        }
        if (image.Style == "") return;
        var kind = StyleWords.Of(image.Style).Kind;
        if (kind == "bar")
        {
            Put(image, shown, shown.Area, image.Style, WidgetState.Normal, Hue.White, kind: "emptybar");
            if (image.Fill > 0) Put(image, shown, shown.Area, image.Style, WidgetState.Normal, colour, 0, image.Fill);
        }
        else Put(image, shown, shown.Area, image.Style, WidgetState.Normal, colour, 0, image.Fill);
    }

    /// <param name="kind">What it is where the style doesn't begin with that: "sprite" with its path, "emptybar" with the style of the full one.</param>
    void Put(Widget widget, in Shown shown, Area area, string style, WidgetState state, Hue colour, float from = 0, float to = 1, string kind = "")
    {
        if (area.Width < 1 || area.Height < 1 || style == "none") return;
        if (style.StartsWith("flat") || style.StartsWith("dim"))
        {
            PutPlain(shown, area, style, colour, to);
            return;
        }
        // The city's map is wider than a picture can be on a large screen: then it is painted smaller and stretched.
        var k = MathF.Min(Sharpness(shown), PictureStore.Longest / MathF.Max(area.Width, area.Height));
        var look = new Look(kind, style, (int)MathF.Round(area.Width * k), (int)MathF.Round(area.Height * k), state);
        if (!looks.TryGetValue(look, out var stored) || !store.Has(stored)) looks[look] = stored = Add(look, k, widget);
        Put(shown, stored, area, k, colour, from, to);
    }

    /// <summary>One colour needs no picture of its own size: a few pixels are stretched.</summary>
    void PutPlain(in Shown shown, Area area, string style, Hue colour, float to)
    {
        const int Side = 8;
        var look = new Look("plain", style, Side, Side, WidgetState.Normal);
        if (!looks.TryGetValue(look, out var stored) || !store.Has(stored))
            looks[look] = stored = store.Add(Side, Side, 0, c => Looks.All[StyleWords.Of(style).Kind].Draw(new Kit(c), new(0, 0, Side, Side), StyleWords.Of(style), WidgetState.Normal));
        var part = stored.Part;
        part.Inflate(-Side / 4, -Side / 4);
        writer.Add(stored.Sheet!, part, OnWindow(shown, new(area.X, area.Top)), Along(shown) * area.Width * to, Down(shown) * area.Height, Writer.Pack(colour, shown.Alpha), Clip(shown));
    }

    Stored Add(Look look, float k, Widget widget)
    {
        var box = new Box(0, 0, look.Width / k, look.Height / k);
        var (margin, paint) = Find(look, box, widget);
        return store.Add(look.Width, look.Height, (int)MathF.Ceiling(margin * k), canvas =>
        {
            canvas.Scale(k);
            paint(canvas);
        });
    }

    (int Margin, Action<SKCanvas> Paint) Find(Look look, Box r, Widget widget)
    {
        if (look.Kind == "sprite") return (pictures.Margin(look.Style), c => pictures.Paint(c, look.Style, r));
        var words = StyleWords.Of(look.Style);
        if (Looks.All.TryGetValue(look.Kind == "" ? words.Kind : look.Kind, out var known)) return (known.Margin, c => known.Draw(new Kit(c), r, words, look.State));
        Log.Missing($"nobody knows how \"{look.Style}\" looks", widget);
        return (4, c => new Kit(c).Fill(r, Palette.Get("pink"), 8));
    }

    void Paint(Slider slider, in Shown shown)
    {
        const float Knob = 46, Track = 22;
        var (area, share) = (shown.Area, slider.Share);
        switch (StyleWords.Of(slider.Style).Kind)
        {
            // Gauges: nobody takes hold of them.
            case "bar":
                Put(slider, shown, area, slider.Style, WidgetState.Normal, Hue.White, kind: "emptybar");
                if (share > 0) Put(slider, shown, area, slider.Style, WidgetState.Normal, Tint(slider.Colour), 0, share);
                return;
            case "pie":
                var missing = (slider.Style, Steps: (int)MathF.Ceiling((1 - share) * Looks.PieSteps - .01f));
                if (!pies.TryGetValue(missing, out var pie)) pies[missing] = pie = $"{slider.Style} {missing.Steps}";
                Put(slider, shown, area, pie, WidgetState.Normal, Tint(slider.Colour));
                return;
        }
        var state = Pointer.StateOf(slider);
        var track = new Area(area.X, area.Middle.Y - Track / 2, area.Width, Track);
        var at = Slider.Margin + share * (area.Width - 2 * Slider.Margin);
        Put(slider, shown, track, "emptybar straight", WidgetState.Normal, Hue.White);
        Put(slider, shown, track, slider.Style == "" ? "track orange" : "track " + slider.Style, WidgetState.Normal, state == WidgetState.Disabled ? Palette.Get("lock") : Hue.White, 0, at / area.Width);
        Put(slider, shown, new(area.X + at - Knob / 2, area.Middle.Y - 31, Knob, 62), "knob", WidgetState.Normal, state == WidgetState.Disabled ? Palette.Get("lock") : Hue.White);
    }

    void Paint(InputField field, in Shown shown)
    {
        var area = shown.Area;
        Put(field, shown, area, field.IsEdited ? "field edited" : "field", WidgetState.Normal, Hue.White);
        var room = new Area(area.X + 22, area.Y, area.Width - 44, area.Height);
        var size = MathF.Min(34, area.Height * .46f);
        var empty = field.Text == "";
        var text = Set(empty ? Wording.Of(field.Placeholder) : field.Visible, size, room.Width, room.Height, false);
        Write(text, shown, room, TextAnchor.MiddleLeft, Writer.Passes(StyleWords.Of("plain"), Palette.Ink), empty ? Palette.Get("wood").Deep(.1f) : Palette.Ink);
        if (field.IsEdited && tick / 30 % 2 == 0) Put(field, shown, new(room.X + (empty ? -4 : text.Width + 4), area.Y + area.Height * .24f, 4, area.Height * .52f), "flat red", WidgetState.Normal, Hue.White);
    }

    void Paint(Label label, in Shown shown)
    {
        if (label.Text == "") return;
        var style = StyleWords.Of(label.Style);
        var colour = Tint(label.Colour);
        var area = shown.Area;
        var text = Set(label.Shown, label.FontSize, area.Width, area.Height, label.Wraps);
        if (style.Kind is "ribbon" or "pill" or "badge" or "bubble" or "tag")
        {
            // These grow with their text; whole steps of eight let changing numbers share a picture.
            var pad = style.Kind switch { "ribbon" => new Vector2(38, 13), "bubble" => new(27, 18), "tag" => new(20, 6), _ => new(label.FontSize * .42f, label.FontSize * .17f) };
            var tail = style.Kind == "bubble" ? Kit.Tail : 0;
            var width = MathF.Max(label.FontSize * 1.5f, MathF.Ceiling((text.Width + 2 * pad.X) / 8) * 8);
            var height = MathF.Round(text.Lines.Length * text.Size * (text.Lines.Length > 1 ? TextSetting.Leading : 1.1f) + 2 * pad.Y) + tail;
            var column = (int)label.Anchor % 3;
            var row = (int)label.Anchor / 3;
            var ground = new Area(area.X + (area.Width - width) * column / 2, area.Y + (area.Height - height) * (2 - row) / 2, width, height);
            Put(label, shown, ground, label.Style, WidgetState.Normal, Hue.White.Fade(colour.A));
            var dark = style.Kind == "bubble";
            Write(text, shown, ground with { Y = ground.Y + tail + (style.Kind is "ribbon" or "tag" ? 3 : 0), Height = height - tail }, TextAnchor.MiddleCenter,
                Writer.Passes(StyleWords.Of(dark ? "plain" : style.Kind is "ribbon" or "tag" ? "outline" : "plain"), colour), dark && colour.Brightness > .9f ? Palette.Ink : colour);
            return;
        }
        Write(text, shown, area, label.Anchor, Writer.Passes(style, colour), colour, lean: style.Kind == "shout" ? .13f : 0);
    }

    TextSetting Set(string text, float size, float width, float height, bool wraps)
    {
        var key = new TextKey(text, (int)(size * 4), (int)width, (int)height, wraps);
        if (!texts.TryGetValue(key, out var setting)) texts[key] = setting = new(TextSetting.Of(text, size, width, height, wraps));
        setting.LastUsed = tick;
        return setting.Text;
    }

    void Write(TextSetting text, in Shown shown, Area area, TextAnchor anchor, Writer.Pass[] passes, Hue colour, float lean = 0)
    {
        var (column, row) = ((int)anchor % 3, (int)anchor / 3);
        Vector2 right = Along(shown), down = Down(shown);
        var step = text.Size * TextSetting.Leading;
        var high = text.Lines.Length * step;
        var y = area.Top - (area.Height - high) * row / 2 - step / 2;
        var clip = Clip(shown);
        if (lean != 0) down -= right * lean;
        foreach (var line in text.Lines)
        {
            var at = OnWindow(shown, new(area.X + (area.Width - line.Width) * column / 2, y));
            writer.Write(line.Letters, text.Size, Sharpness(shown), at, right, down, passes, colour, shown.Alpha, clip);
            foreach (var letter in line.Letters)
                if (letter.IsPicture) Put((Widget)shown.Part, shown, new(area.X + (area.Width - line.Width) * column / 2 + letter.X, y - text.Size * .62f, text.Size * 1.24f, text.Size * 1.24f), letter.Text.Contains('/') ? letter.Text : "Sign/" + letter.Text, WidgetState.Normal, Hue.White, kind: "sprite");
            y -= step;
        }
    }

    // The focus

    /// <summary>It shines steadily: a beat would have the whole page painted again and again for who reads it with keys or a pad.</summary>
    void Halo(in Shown shown) => Put((Widget)shown.Part, shown, shown.Area, "halo", WidgetState.Normal, Hue.White);

    static Hue Tint(Colour c) => new(c.R, c.G, c.B, c.A);
}
