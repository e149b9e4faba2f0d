/*
 * Builds the talent screen: the hero with his trait and skill at the left, six tiers of talents in
 * the middle, and the details of the touched one at the right. KQMaintittleSkill receives the tier
 * lines and one hidden talent pattern to fill them with. Icon makes that pattern as well as the
 * two fixed icons, which Place puts on the hero panel and shows. Learning and forgetting go from
 * buttons in Detail to skill.apply and skill.resetTier.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Six rows of talents, and the one that was touched.</summary>
static class TalentScreen
{
    /// <summary>
    /// Side of a talent and height of its tier. Tiers are 132 apart, so 20 remain between them; a
    /// larger Size needs a larger step in Tiers, for lines and level labels alike.
    /// </summary>
    const float Size = 112;

    /// <summary>
    /// Pulse finds its target by name, so "Icon" has to match the view that the method Icon
    /// creates.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips icon = new AnimatorClips("talent")
        .State("idle", .02f)
        .State("pickMe", 1.2f, s => s.Pulse("Icon", .08f), loop: true);
    /// <summary>
    /// Runs on the Detail panel, whose large picture is also named "Icon"; renaming that view would
    /// leave Pop without its target.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips chosen = new AnimatorClips("chosen").State("skillSelected", .3f, s => s.Pop("Icon"));

    internal static SceneObject Build(FirstTitle title) => Screen<KQMaintittleSkill>("Talents", "night", Ui.Head("天賦", "star", title.Home), skill =>
    {
        skill._topbar = title.Topbar;
        return
        [
            Hero(skill), Tiers(skill), Detail(skill), Icon("Talent", Size, true).As(out skill._prefabAbiltiy),
            Hint(skill._tutorial, "star", "天賦", "特工每升五級，可以多學一招。同一排只能選一個。"),
        ];
    });

    static SceneObject Hero(KQMaintittleSkill skill)
    {
        skill._heroPepper = Resources.Load<Sprite>("Portraits/Rizade");
        return Ui.Panel("Hero", new(LowerLeft, 50, Foot, 350, High), "", "red",
            Ui.View("Portrait", new(Upper, 0, -36, 280, 280)).As(out skill._hero),
            Ui.Text("Trait text", new(Upper, 0, -350, 300, 50), "特質", 34, Ui.Bark),
            Place("Trait", -410).As(out skill._trait),
            Ui.Text("Skill text", new(Upper, 0, -570, 300, 50), "絕招", 34, Ui.Bark),
            Place("Skill", -630).As(out skill._skill));
    }

    static SceneObject Tiers(KQMaintittleSkill skill)
    {
        // Collected into an array because the lines are used twice, by _tierGroups and as children
        // of the panel. A lazy sequence would run again at the second use and make other lines
        // than those the skill holds. Index 0 is the top tier with label Lv 5, index 5 the last
        // with Lv 30.
        SceneObject[] tiers = [.. Enumerable.Range(0, 6).Select(i => Ui.Line($"Tier {i + 1}", new(UpperLeft, 150, -30 - i * 132, 800, Size), 20))];
        skill._tierGroups = tiers;
        return Ui.Panel("Tiers", new(LowerLeft, 430, Foot, 730, High), "", "violet", [.. tiers, .. tiers.Select((_, i) =>
            Ui.Text($"Level {i}", new(UpperLeft, 24, -30 - i * 132, 116, Size), $"Lv {(i + 1) * 5}", 34, Ui.Bark))]);
    }

    static SceneObject Detail(KQMaintittleSkill skill)
    {
        // The three groups share one place and start hidden, so showing two together would lay
        // them over each other.
        static SceneObject Group(string name, SceneObject part) => Ui.Space(name, new(Lower, 0, 36, 560, 130), Hidden, part);
        return Ui.Panel("Detail", new(LowerRight, -50, Foot, 680, High), "", "orange", With<Animator>(a => a.Clips = chosen),
            Ui.View("Icon", new(Upper, 0, -40, 200, 200)).As(out skill._slelectedIcon),
            Ui.Text("Name", new(Upper, 0, -256, 600, 80), "", 52).As(out skill._nameAbility),
            Ui.Text("Text", new(Upper, 0, -350, 590, 270), "", 36, Ui.Bark, TextAnchor.UpperCenter).As(out skill._detail),
            Group("Confirm", Ui.Press("Learn", new(Centre, 0, 0, 420, 124), "<icon=star> 學習", "green strong", skill.apply)
                .As(out skill._buttonConfirm)).As(out skill._groupConfirm),
            Group("Reset", Ui.Press("Forget", new(Centre, 0, 0, 460, 124), $"<icon=cash> {KQMaintittleSkill.ResetPrice}　遺忘", "violet", skill.resetTier)
                .As(out skill._buttonRest)).As(out skill._groupReset),
            Group("Locked", Ui.Text("Text", new(Centre, 0, 0, 520, 100), "<icon=lock> 等級還不夠", 44, Ui.Bark)).As(out skill._groupDiactive))
            .As(out skill._animatorSelected);
    }

    static SceneObject Place(string name, float y)
    {
        // This local is the new scene object and hides the clips of the same name. With choice
        // false Marks is skipped, so _piecked and _locked are not filled for trait and skill.
        var icon = Icon(name, 130, false).As(out Button place);
        new Spot(Upper, 0, y, 130, 130).Apply(place);
        // Unlike the talent pattern, which is there to be copied, this icon is itself what the
        // player sees, so it has to be switched on.
        icon.SetActive(true);
        return icon;
    }

    /// <summary>Only one of a choice is marked as taken or locked.</summary>
    static SceneObject Icon(string name, float size, bool choice) => Pattern(name, size, size, "none", With<KQMaintittleSkillAbility>(a =>
    [
        With<Animator>(motion => (motion.Clips, a._animator) = (icon, motion)),
        Ui.View("Icon", Spot.Whole).As(out a._icon),
        .. choice ? Marks(a) : [],
    ]));

    /// <summary>
    /// Both marks sit on the same corner and start hidden; a talent is meant to show one of them at
    /// most.
    /// </summary>
    static Trait[] Marks(KQMaintittleSkillAbility a) =>
    [
        Ui.View("Picked", new(LowerRight, 8, -6, 50, 50), Ui.Sign("check"), Hidden).As(out a._piecked),
        Ui.View("Locked", new(LowerRight, 8, -6, 50, 50), Ui.Sign("lock"), Hidden).As(out a._locked),
    ];
}
