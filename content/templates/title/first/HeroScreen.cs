using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Four heroes in a column, and the chosen one in full.</summary>
static class HeroScreen
{
    [Kept("data")] static readonly AnimatorClips switched = new AnimatorClips("description")
        .State("DescriptionSwitch", .35f, s => s.Appear("").Slide("", 60, 0));
    [Kept("data")] static readonly AnimatorClips exit = new AnimatorClips("hero screen")
        .State("BGBlackIn", .3f, s => s.Appear(""))
        .State("Exit", .4f, s => s.Vanish(""));

    internal static KQMaintitleHeroSelect Build(FirstTitle title)
    {
        var cell = Leaning("Hero", 440, 190,
            Ui.View("Back", new(MiddleLeft, 30, 3, 130, 130), "portrait", Ui.View("Icon", Spot.Inside(8))),
            Ui.View("Portrait", new(MiddleRight, -110, 3, 140, 140)),
            Ui.Text("Level", new(MiddleRight, -36, 3, 60, 60), "", 40, Colour.White, style: "outline"));
        cell.Add<WidgetGroup>();
        cell.Add<KQMaintitleHeroSelectCell>(c =>
        {
            (c._playerAsset, c._icon, c._nameImage) = (KQAsset.playerAsset, cell.Part<Image>("Back/Icon"), cell.Part<Image>("Portrait"));
            (c._level, c._animator) = (cell.Part<Label>("Level"), cell.Part<Animator>());
        });
        var all = Ui.Page("Hero select", "night", Ui.Head("選擇特工", "people", null));
        all.SetActive(false);
        all.Part<Animator>().Clips = exit;
        var body = all.At("Body");
        var list = all.Add<KQMaintitleHeroSelect>();
        var ring = HeroRing.Build("Ring", new(LowerLeft, 840, 170, 0, 0), 620);
        var card = Ui.Picture("Card", new(LowerRight, -50, Foot, 760, High), "panel red", With<WidgetGroup>(), With<Animator>(a => a.Clips = switched),
            Ui.View("Name", new(UpperLeft, 36, -36, 150, 150)),
            Ui.Text("Lv", new(UpperRight, -130, -50, 90, 70), "Lv", 36, Ui.Bark, TextAnchor.MiddleRight),
            Ui.Text("Level", new(UpperRight, -40, -46, 84, 76), "", 52),
            Ui.Text("Text", new(UpperRight, -36, -120, 520, 110), "", 28, Ui.Bark, TextAnchor.UpperLeft),
            Line("Skill", 220),
            Line("Trait", 380),
            Stage("Stage", 200, 56, 190),
            Ui.Press("Choose", new(LowerRight, -36, 34, 330, 120), "<icon=check> 就是他", "green strong", list.choose));
        body.Put(
            Ui.Panel("Column", new(LowerLeft, 50, Foot, 500, High), "", "violet",
                Glide(list, new(Upper, 0, -24, 460, High - 56), cell.Part<KQMaintitleHeroSelectCell>())),
            Ui.Picture("Podium", new(LowerLeft, 640, 110, 400, 110), "podium"),
            ring, card);
        (list._topbar, list.manager, list._pageEntrance, list._bigPortrait) = (title.Topbar, title.Manager, title.Entrance, ring.Part<HeroRing>().Turn);
        (list._name, list._level, list._description) = (card.Part<Image>("Name"), card.Part<Label>("Level"), card.Part<Label>("Text"));
        (list._skill, list._passiveDescription) = (card.Part<Label>("Skill/Text"), card.Part<Label>("Trait/Text"));
        (list._skillIcon, list._passiveIcon) = (card.Part<Image>("Skill/Icon"), card.Part<Image>("Trait/Icon"));
        (list._animatorDescription, list._animatorBg) = (card.Part<Animator>(), all.Part<Animator>());
        (list._skeletonAnimationContainer, list._sdClilcker) = (card.At("Stage/Figure").Transform, card.Part<KQMaintitleHeroSDClick>("Stage/Tap"));
        return list;
    }

    static SceneObject Line(string name, float y) =>
        Ui.View(name, new(Upper, 0, -y - 20, 690, 146), "soft",
            Ui.View("Icon", new(MiddleLeft, 16, 0, 112, 112)),
            Ui.Text("Text", new(MiddleRight, -16, 0, 530, 130), "", 26, anchor: TextAnchor.MiddleLeft));
}
