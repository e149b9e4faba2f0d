/*
 * Builds the hero selection: a scrolling column of heroes on the left, a ring of figures in the
 * middle, and a card with the chosen hero's details on the right. One component,
 * KQMaintitleHeroSelect, holds them together: it owns the column, gets the ring's Turn, and
 * receives the card's views to fill. The component is returned instead of its view, so callers
 * reach the view through Object.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Four heroes in a column, and the chosen one in full.</summary>
static class HeroScreen
{
    /// <summary>
    /// Played on the card alone, while the clips below belong to the whole screen. Each has its own
    /// Animator, so changing the description doesn't disturb the screen's entry or exit.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips switched = new AnimatorClips("description")
        .State("DescriptionSwitch", .35f, s => s.Appear("").Slide("", 60, 0));
    [Kept("data")] static readonly AnimatorClips exit = new AnimatorClips("hero screen")
        .State("BGBlackIn", .3f, s => s.Appear(""))
        .State("Exit", .4f, s => s.Vanish(""));

    /// <summary>
    /// Needs title.Topbar and title.Entrance already set, since both are copied into the list.
    /// </summary>
    internal static KQMaintitleHeroSelect Build(FirstTitle title)
    {
        Screen<KQMaintitleHeroSelect>("Hero select", "night", Ui.Head("選擇特工", "people", null), list =>
        {
            (list._topbar, list.manager, list._pageEntrance) = (title.Topbar, title.Manager, title.Entrance);
            var ring = HeroRing.Build("Ring", new(LowerLeft, 840, 170, 0, 0), 620).As(out HeroRing heroes);
            // Hands over the method, not the ring, so the list can turn the figures without
            // knowing HeroRing.
            list._bigPortrait = heroes.Turn;
            // The column is 840 - 56 = 784 high and a cell 190, so Glide pads it by (784 - 190) /
            // 2 = 297, enough for the first and last hero to reach the middle.
            return
            [
                Ui.Panel("Column", new(LowerLeft, 50, Foot, 500, High), "", "violet", Glide(list, new(Upper, 0, -24, 460, High - 56), Cell())),
                Ui.Picture("Podium", new(LowerLeft, 640, 110, 400, 110), "podium"),
                ring,
                Ui.Picture("Card", new(LowerRight, -50, Foot, 760, High), "panel red", With<WidgetGroup>(), With<Animator>(a => a.Clips = switched),
                    Ui.View("Name", new(UpperLeft, 36, -36, 150, 150)).As(out list._name),
                    Ui.Text("Lv", new(UpperRight, -130, -50, 90, 70), "Lv", 36, Ui.Bark, TextAnchor.MiddleRight),
                    Ui.Text("Level", new(UpperRight, -40, -46, 84, 76), "", 52).As(out list._level),
                    Ui.Text("Text", new(UpperRight, -36, -120, 520, 110), "", 28, Ui.Bark, TextAnchor.UpperLeft).As(out list._description),
                    Line("Skill", 220, out list._skillIcon, out list._skill),
                    Line("Trait", 380, out list._passiveIcon, out list._passiveDescription),
                    Stage("Stage", 200, 56, 190, out list._skeletonAnimationContainer, out list._sdClilcker),
                    Ui.Press("Choose", new(LowerRight, -36, 34, 330, 120), "<icon=check> 就是他", "green strong", list.choose)).As(out list._animatorDescription),
            ];
        }).As(out KQMaintitleHeroSelect screen).As(out screen._animatorBg);
        // Set afterwards because the animator is only known once the screen is built. In the chain
        // above, screen must be assigned first, as the next As writes into its field.
        screen._animatorBg.Clips = exit;
        return screen;
    }

    /// <summary>
    /// Grounds is needed for its "Mark", which the clips from Leaning light up; its row isn't kept,
    /// as nothing here changes it.
    /// </summary>
    static KQMaintitleHeroSelectCell Cell() => Leaning<KQMaintitleHeroSelectCell>("Hero", 440, 190, c =>
    {
        c._playerAsset = KQAsset.playerAsset;
        return
        [
            .. Grounds(440, 190, out _),
            Ui.View("Back", new(MiddleLeft, 30, 3, 130, 130), "portrait cream", Ui.View("Icon", Spot.Inside(8)).As(out c._icon)).As(out c._iconBG),
            Ui.View("Portrait", new(MiddleRight, -110, 3, 140, 140)).As(out c._nameImage),
            Ui.Text("Level", new(MiddleRight, -36, 3, 60, 60), "", 40, Colour.White, style: "outline").As(out c._level),
            With<WidgetGroup>(),
        ];
    });

    /// <summary>
    /// The box starts 20 below y: "Skill" runs from 240 to 386 and "Trait" starts at 400, a gap of
    /// 14.
    /// </summary>
    static SceneObject Line(string name, float y, out Image? icon, out Label? text) =>
        Ui.View(name, new(Upper, 0, -y - 20, 690, 146), "soft",
            Ui.View("Icon", new(MiddleLeft, 16, 0, 112, 112)).As(out icon),
            Ui.Text("Text", new(MiddleRight, -16, 0, 530, 130), "", 26, anchor: TextAnchor.MiddleLeft).As(out text));
}
