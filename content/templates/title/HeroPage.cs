namespace Content.Title;

/// <summary>The four heroes, one of whom steps forward.</summary>
static class HeroPage
{
    [Kept("data")] static readonly AnimatorClips bubble = new AnimatorClips("bubble").State("open", .3f, s => s.Pop(""));

    internal static SceneObject Build(Manager m)
    {
        var cell = ItemCell(150);
        var ring = HeroRing.Build("Ring", new(LowerLeft, 480, 250, 0, 0), 580);
        var heroes = Ui.Line("Heroes", new(LowerLeft, 130, 40, 700, 160), 24);
        var card = Ui.Panel("Hero", new(UpperRight, -70, -190, 900, 640), "", "red",
            Ui.Picture("Face", new(UpperLeft, 40, -40, 150, 150), "portrait red", Ui.View("Icon", Spot.Inside(8))),
            Ui.Text("Lv", new(UpperRight, -130, -66, 90, 80), "Lv", 40, Ui.Bark, TextAnchor.MiddleRight),
            Ui.Text("Level", new(UpperRight, -40, -60, 84, 80), "", 56, Ui.Bark, TextAnchor.MiddleRight),
            Ui.Text("Name", new(UpperLeft, 220, -60, 440, 90), "", 64, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Description", new(Upper, 0, -210, 820, 170), "", 34, anchor: TextAnchor.UpperLeft),
            Ui.Picture("Trait", new(Lower, 0, 36, 830, 210), "soft",
                Ui.View("Icon", new(MiddleLeft, 20, 0, 150, 150)),
                Ui.Text("Name", new(UpperLeft, 196, -14, 600, 56), "", 38, Ui.Moss, TextAnchor.MiddleLeft),
                Ui.Text("Text", new(UpperLeft, 196, -70, 610, 126), "", 30, anchor: TextAnchor.UpperLeft)));
        var said = Ui.Space("Said", new(LowerLeft, 620, 800, 400, 180), With<Animator>(a => a.Clips = bubble),
            Thing("Text", Filling<Label>(0, l => (l.FontSize, l.Style, l.Colour) = (32, "bubble", Ui.Ink))));
        var all = Ui.Page("Hero selection", "night", Ui.Head("選擇特工", "people", m.dismissClicked, Purses.Build()),
            Ui.Picture("Podium", new(LowerLeft, 280, 196, 400, 110), "podium"), ring,
            Thing("Tap", Widget<Button>(LowerLeft, 280, 250, 400, 640, b => b.Style = "none")), said, card, heroes, cell.Object,
            Ui.Press("Confirm", new(LowerRight, -70, 50, 420, 136), "<icon=check> 就是他", "green strong"),
            Ui.Press("Unlock", new(LowerRight, -70, 50, 420, 136), "", "violet strong"));
        all.Part<Label>("Body/Unlock/Text").Position = new(34, 0);
        all.At("Body/Unlock").Put(Ui.Icon("Gem", new(MiddleLeft, 22, 5, 70, 70), "gem"));
        card.Add<KQMaintitleHeroIcon>(i => (i._icon, i._level, i.Asset) = (card.Part<Image>("Face/Icon"), card.Part<Label>("Level"), KQAsset.playerAsset));

        var page = m.PageHeroSelection;
        (page.Root, page.Back, page.HerosGroup, page.HerosRotateGroup) = (all, all.At("Head/Back"), ring, ring.Part<HeroRing>().Turn);
        (page.HeroIcon, page.HeroName, page.Description) = (card.Part<KQMaintitleHeroIcon>(), card.Part<Label>("Name"), card.Part<Label>("Description"));
        (page.TraitIcon, page.TraitName) = (card.Part<Image>("Trait/Icon"), card.Part<Label>("Trait/Name"));
        page.TraitDescription = card.Part<Label>("Trait/Text");
        (page.DialougeBubble, page.Dialouge) = (said, said.Part<Label>("Text"));
        (page.Group, page.PrefabCell) = (heroes.Transform, cell);
        (page.Confirm, page.Unlock, page.TapSkeleton) = (all.Part<Button>("Body/Confirm"), all.Part<Button>("Body/Unlock"), all.Part<Button>("Body/Tap"));
        all.Part<FocusArea>().First = page.Confirm;
        return all;
    }
}
