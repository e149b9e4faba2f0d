/*
 * Builds the page on which a hero is chosen or bought: a ring of figures on a podium with a speech
 * bubble, a row of small cells, and a card with name, level and trait. Build writes the widgets
 * into m.PageHeroSelection and Card adds those of the panel. The page gets the ring's Turn
 * transform; whoever turns it moves the figures, as HeroRing reads it at each update.
 */
namespace Content.Title;

/// <summary>The four heroes, one of whom steps forward.</summary>
static class HeroPage
{
    [Kept("data")] static readonly AnimatorClips bubble = new AnimatorClips("bubble").State("open", .3f, s => s.Pop(""));

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageHeroSelection;
        // Made first, because the tree below takes its object as a child.
        page.PrefabCell = ItemCell(150);
        var head = Ui.Head("選擇特工", "people", m.dismissClicked, Purses.Build());
        // The head is kept in a variable of its own so that its way back can be handed to the page
        // before the head goes into the tree.
        page.Back = head.WayBack();
        // Tap is an unstyled button over the figures, which makes one target for whichever hero
        // stands in front. Confirm and Unlock have the same place and size, so only one of them
        // can be of use at a time. Unlock starts without words, and its label is also kept in
        // price.
        var all = Ui.Page("Hero selection", "night", head,
            Ui.Picture("Podium", new(LowerLeft, 280, 196, 400, 110), "podium"),
            HeroRing.Build("Ring", new(LowerLeft, 480, 250, 0, 0), 580).As(out page.HerosGroup).As(out HeroRing ring),
            Make("Tap", Widget<Button>(LowerLeft, 280, 250, 400, 640, b => b.Style = "none")).As(out page.TapSkeleton),
            Ui.Space("Said", new(LowerLeft, 620, 800, 400, 180), With<Animator>(a => a.Clips = bubble),
                Make("Text", Filling<Label>(0, l => (l.FontSize, l.Style, l.Colour) = (32, "bubble", Ui.Ink))).As(out page.Dialouge))
                    .As(out page.DialougeBubble),
            Card(page),
            Ui.Line("Heroes", new(LowerLeft, 130, 40, 700, 160), 24).As(out page.Group), page.PrefabCell.Object,
            Ui.Press("Confirm", new(LowerRight, -70, 50, 420, 136), "<icon=check> 就是他", "green strong").As(out page.Confirm),
            Ui.Press("Unlock", new(LowerRight, -70, 50, 420, 136), "", "green strong",
                parts: Ui.Icon("Gem", new(MiddleLeft, 22, 5, 70, 70), "coin")).As(out page.Unlock).Words(out var price))
                    .As(out page.Root).As(out FocusArea keys);
        // Moves the price to the right, clear of the gem, which takes the button's left edge from
        // 22 to 92.
        price.Position = new(34, 0);
        (page.HerosRotateGroup, keys.First) = (ring.Turn, page.Confirm);
        return all;
    }

    /// <summary>
    /// Name, description and trait go to the page, but face and level go to the icon component i,
    /// which is handed over as page.HeroIcon. Look for the level there, not in the page.
    /// </summary>
    static SceneObject Card(Manager.HeroSelection page) =>
        Ui.Panel("Hero", new(UpperRight, -70, -190, 900, 640), "", "red", With<KQMaintitleHeroIcon>(i =>
        {
            i.Asset = KQAsset.playerAsset;
            return
            [
                Ui.Picture("Face", new(UpperLeft, 40, -40, 150, 150), "portrait red", Ui.View("Icon", Spot.Inside(8)).As(out i._icon)),
                Ui.Text("Lv", new(UpperRight, -130, -66, 90, 80), "Lv", 40, Ui.Bark, TextAnchor.MiddleRight),
                Ui.Text("Level", new(UpperRight, -40, -60, 84, 80), "", 56, Ui.Bark, TextAnchor.MiddleRight).As(out i._level),
                Ui.Text("Name", new(UpperLeft, 220, -60, 440, 90), "", 64, anchor: TextAnchor.MiddleLeft).As(out page.HeroName),
                Ui.Text("Description", new(Upper, 0, -206, 820, 160), "", 38, anchor: TextAnchor.UpperLeft).As(out page.Description),
                Ui.Picture("Trait", new(Lower, 0, 32, 830, 236), "soft",
                    Ui.View("Icon", new(MiddleLeft, 20, 0, 150, 150)).As(out page.TraitIcon),
                    Ui.Text("Name", new(UpperLeft, 196, -14, 600, 58), "", 42, Ui.Moss, TextAnchor.MiddleLeft).As(out page.TraitName),
                    Ui.Text("Text", new(UpperLeft, 196, -74, 610, 152), "", 36, anchor: TextAnchor.UpperLeft).As(out page.TraitDescription)),
            ];
        })).As(out page.HeroIcon);
}
