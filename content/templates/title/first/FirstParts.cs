namespace Content.Title.First;

/// <summary>The things to which the screens lead, and which they tell of changes.</summary>
sealed record FirstTitle(KQMaintitleManager Manager, KQMaintitleTopbar Topbar)
{
    public required SceneObject Entrance { get; init; }

    public void Home() => MivolFSM.transit(Entrance);
}

/// <summary>What the screens of the first title share.</summary>
static class FirstParts
{
    /// <summary>Panels stand on this line and reach up to the head.</summary>
    public const float Foot = 90, High = 840;

    [Kept("data")] static readonly AnimatorClips leaning = new AnimatorClips("leaning")
        .State("onAwayPosition", .02f, s => s.Fade("Mark", 0, 0))
        .State("onPosition", .3f, s => s.Fade("Mark", 0, 1, 0, .15f));

    [Kept("data")] public static readonly AnimatorClips Unlock = new AnimatorClips("unlock").State("unlock", .35f, s => s.Count(""));

    /// <summary>A column whose middle is the chosen place. It must hang from an upper edge: from there the list measures.</summary>
    public static SceneObject Glide<T, C>(KQMaintitleContainerScroll<T, C> list, Spot spot, C cell) where C : KQMaintitleCellScrollLeaning
    {
        var view = Ui.List("List", spot, 0);
        var scroll = view.Part<ScrollView>();
        var content = scroll.Content!;
        var layout = content.Get<Layout>()!;
        (layout.Padding, layout.Align) = ((spot.Height - cell.height) / 2, .5f);
        list.Put(cell.Object);
        (list._scrollRect, list._group, list._prefabItem) = (scroll, content.Transform, cell);
        return view;
    }

    /// <summary>The pattern of a cell in such a column: lit when it is the chosen one.</summary>
    public static SceneObject Leaning(string name, float width, float high, params ReadOnlySpan<Trait> parts) =>
        Pattern(name, width, high, "none", [With<Animator>(a => a.Clips = leaning),
            Ui.View("Mark", new(Centre, 0, 0, width, high), "card yellow"),
            Ui.View("Ground", new(Centre, 0, 0, width - 22, high - 22), "row tan"), .. parts]);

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
        KQMaintitleTutorialPopCover? cover = null;
        var card = Ui.Card("Cover", 980, 620, title, "teal", () => cover!.confirm(),
            Ui.View("Picture", new(Upper, 0, -80, 170, 170)),
            Ui.Text("Text", new(Upper, 0, -260, 820, 190), text, 38),
            Ui.Press("Confirm", new(Lower, 0, 36, 340, 110), "<icon=check> 知道了", "green strong", () => cover!.confirm()));
        cover = card.Add<KQMaintitleTutorialPopCover>(c => c.image = card.Part<Image>("Card/Picture"));
        var mark = Ui.Press("Hint", new(LowerRight, x, Foot + High - 30, 84, 80), "<icon=question>", "teal", () => card.SetActive(true));
        mark.SetActive(false);
        (hint._tutorial, hint._cover, hint._picture) = (mark, cover, Ui.Sign(sign));
        return Ui.Space("First time", Spot.Whole, mark, card);
    }

    /// <summary>How an item looks in a row: picture, name, level and star.</summary>
    public static Trait[] ItemViews(float width, float high) =>
    [
        Ui.View("Icon", new(MiddleLeft, 26, 3, high - 50, high - 50)),
        Ui.Text("Name", new(MiddleLeft, high, 4, width - high - 130, high - 44), "", 32, Colour.White, TextAnchor.MiddleLeft, "outline"),
        Ui.View("Star", new(MiddleRight, -76, 4, 40, 40)),
        Ui.Text("Level", new(MiddleRight, -28, 4, 46, 50), "", 30, Colour.White, style: "outline")];

    public static void Link(this KQMaintitleInventoryCell view, SceneObject cell, string ground = "Ground") =>
        (view._playerAsset, view.inventoryName, view._level, view._bgCell, view._icon, view._star, view._iconNull) =
        (KQAsset.playerAsset, cell.Part<Label>("Name"), cell.Part<Label>("Level"), cell.Part<Image>(ground), cell.Part<Image>("Icon"), cell.Part<Image>("Star"),
            Ui.Sign("plus"));

    /// <summary>Where a hero stands and moves; touching him makes him do something else.</summary>
    public static SceneObject Stage(string name, float x, float y, float tall) =>
        Ui.Space(name, new(LowerLeft, x, y, 0, 0),
            Ui.Picture("Podium", new(Centre, 0, -20, tall * .66f, tall * .17f), "podium"),
            Thing("Figure", Scaled(Skeleton.Unit * tall / 1.8f)),
            Thing("Tap", Widget<Button>(new(.5f, 0), 0, 0, tall * .6f, tall, b => b.Style = "none"), With<KQMaintitleHeroSDClick>()));
}
