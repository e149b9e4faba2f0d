namespace Content.Title.First;

/// <summary>What the screens of the first title share.</summary>
static class FirstParts
{
    /// <summary>Panels stand on this line and reach up to the head.</summary>
    public const float Foot = 90, High = 840;

    [Kept("data")] static readonly AnimatorClips leaning = new AnimatorClips("leaning")
        .State("onAwayPosition", .02f, s => s.Fade("Mark", 0, 0))
        .State("onPosition", .3f, s => s.Fade("Mark", 0, 1, 0, .15f));

    [Kept("data")] public static readonly AnimatorClips Unlock = new AnimatorClips("unlock").State("unlock", .35f, s => s.Count(""));

    /// <summary>A screen with the component that fills it.</summary>
    public static SceneObject Screen<T>(string name, string district, SceneObject head, Func<T, Trait[]> parts) where T : Component, new()
    {
        var screen = Ui.Page(name, district, head, parts);
        screen.SetActive(false);
        return screen;
    }

    /// <summary>A column whose middle is the chosen place. It must hang from an upper edge: from there the list measures.</summary>
    public static SceneObject Glide<T, C>(KQMaintitleContainerScroll<T, C> list, Spot spot, C cell) where C : KQMaintitleCellScrollLeaning
    {
        var view = Ui.List("List", spot, 0).As(out list._scrollRect).Rows(out list._group);
        var layout = list._group.Get<Layout>()!;
        (layout.Padding, layout.Align) = ((spot.Height - cell.height) / 2, .5f);
        list.Put(cell.Object);
        list._prefabItem = cell;
        return view;
    }

    /// <summary>The pattern of a cell in such a column: lit when it is the chosen one.</summary>
    public static T Leaning<T>(string name, float width, float high, Func<T, Trait[]> parts) where T : KQMaintitleCellScrollLeaning, new() =>
        Pattern<T>(name, width, high, "none", c =>
            [With<Animator>(a => (a.Clips, c._animator) = (leaning, a)), .. parts(c)]);

    /// <summary>Behind a cell: what lights up, and the row itself.</summary>
    public static Trait[] Grounds(float width, float high, out Image? ground) =>
    [
        Ui.View("Mark", new(Centre, 0, 0, width, high), "card yellow"),
        Ui.View("Ground", new(Centre, 0, 0, width - 22, high - 22), "row tan").As(out ground),
    ];

    /// <summary>A grid or column of cells that are only tapped.</summary>
    public static SceneObject Fill<T, C>(KQMaintitleContainer<T, C> list, SceneObject view, C cell) where C : KQMaintitleCell
    {
        list.Put(cell.Object);
        (list._group, list._prefabItem) = (view.Get<ScrollView>()?.Content!.Transform ?? view.Transform, cell);
        return view;
    }

    /// <summary>A question mark for newcomers, and what it explains.</summary>
    public static SceneObject Hint(KQMaintitleTutorial hint, string sign, string title, string text, float x = -14)
    {
        var card = Ui.Card<KQMaintitleTutorialPopCover>("Cover", 980, 620, title, "teal", (cover, cross) =>
        {
            cross.Clicked.Wire(cover.confirm);
            return
            [
                Ui.View("Picture", new(Upper, 0, -80, 170, 170)).As(out cover.image),
                Ui.Text("Text", new(Upper, 0, -260, 820, 190), text, 38),
                Ui.Press("Confirm", new(Lower, 0, 36, 340, 110), "<icon=check> 知道了", "green strong", cover.confirm),
            ];
        }).As(out hint._cover);
        hint._picture = Ui.Sign(sign);
        return Ui.Space("First time", Spot.Whole,
            Ui.Press("Hint", new(LowerRight, x, Foot + High - 30, 84, 80), "<icon=question>", "teal", () => card.SetActive(true), parts: Hidden)
                .As(out hint._tutorial), card);
    }

    /// <summary>How an item looks in a row: picture, name, level and star.</summary>
    public static Trait[] ItemViews(float width, float high, out Image? icon, out Label? name, out Image? star, out Label? level) =>
    [
        Ui.View("Icon", new(MiddleLeft, 26, 3, high - 50, high - 50)).As(out icon),
        Ui.Text("Name", new(MiddleLeft, high, 4, width - high - 130, high - 44), "", 32, Colour.White, TextAnchor.MiddleLeft, "outline").As(out name),
        Ui.View("Star", new(MiddleRight, -76, 4, 40, 40)).As(out star),
        Ui.Text("Level", new(MiddleRight, -28, 4, 46, 50), "", 30, Colour.White, style: "outline").As(out level),
    ];

    /// <summary>The same on its row, for a cell of the bag.</summary>
    public static Trait[] ItemViews(KQMaintitleInventoryCell item, float width, float high)
    {
        Blank(item);
        return [.. Grounds(width, high, out item._bgCell), .. ItemViews(width, high, out item._icon, out item.inventoryName, out item._star, out item._level)];
    }

    /// <summary>What it shows without an item.</summary>
    public static void Blank(KQMaintitleInventoryCell item) => (item._playerAsset, item._iconNull) = (KQAsset.playerAsset, Ui.Sign("plus"));

    /// <summary>Where a hero stands and moves; touching him makes him do something else.</summary>
    public static SceneObject Stage(string name, float x, float y, float tall, out Transform? figure, out KQMaintitleHeroSDClick? tap) =>
        Ui.Space(name, new(LowerLeft, x, y, 0, 0),
            Ui.Picture("Podium", new(Centre, 0, -20, tall * .66f, tall * .17f), "podium"),
            Make("Figure", Scaled(Skeleton.Unit * tall / 1.8f)).As(out figure),
            Make("Tap", Widget<Button>(new(.5f, 0), 0, 0, tall * .6f, tall, b => b.Style = "none"), With<KQMaintitleHeroSDClick>()).As(out tap));
}
