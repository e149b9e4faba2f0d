using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Six rows of talents, and the one that was touched.</summary>
static class TalentScreen
{
    const float Size = 112;

    [Kept("data")] static readonly AnimatorClips icon = new AnimatorClips("talent")
        .State("idle", .02f)
        .State("pickMe", 1.2f, s => s.Pulse("Icon", .08f), loop: true);
    [Kept("data")] static readonly AnimatorClips chosen = new AnimatorClips("chosen").State("skillSelected", .3f, s => s.Pop("Icon"));

    internal static SceneObject Build(FirstTitle title)
    {
        var all = Ui.Page("Talents", "night", Ui.Head("天賦", "star", title.Home));
        all.SetActive(false);
        var skill = all.Add<KQMaintittleSkill>();
        var tiers = Enumerable.Range(0, 6).Select(i => Ui.Line($"Tier {i + 1}", new(UpperLeft, 150, -30 - i * 132, 800, Size), 20)).ToArray();
        var rows = Ui.Panel("Tiers", new(LowerLeft, 430, Foot, 730, High), "", "violet", [.. tiers.Select(t => (Trait)t)]);
        for (var i = 0; i < tiers.Length; i++) rows.Put(Ui.Text($"Level {i}", new(UpperLeft, 24, -30 - i * 132, 116, Size), $"Lv {(i + 1) * 5}", 34, Ui.Bark));
        var hero = Ui.Panel("Hero", new(LowerLeft, 50, Foot, 350, High), "", "red",
            Ui.View("Portrait", new(Upper, 0, -36, 280, 280)),
            Ui.Text("Trait text", new(Upper, 0, -350, 300, 50), "特質", 34, Ui.Bark),
            Place("Trait", -410),
            Ui.Text("Skill text", new(Upper, 0, -570, 300, 50), "絕招", 34, Ui.Bark),
            Place("Skill", -630));
        SceneObject Group(string name, Trait part) => Ui.Space(name, new(Lower, 0, 36, 560, 130), Hidden, part);
        var detail = Ui.Panel("Detail", new(LowerRight, -50, Foot, 680, High), "", "orange", With<Animator>(a => a.Clips = chosen),
            Ui.View("Icon", new(Upper, 0, -40, 200, 200)),
            Ui.Text("Name", new(Upper, 0, -256, 600, 80), "", 52),
            Ui.Text("Text", new(Upper, 0, -350, 590, 270), "", 36, Ui.Bark, TextAnchor.UpperCenter),
            Group("Confirm", Ui.Press("Learn", new(Centre, 0, 0, 420, 124), "<icon=star> 學習", "green strong", skill.apply)),
            Group("Reset", Ui.Press("Forget", new(Centre, 0, 0, 460, 124), $"<icon=cash> {KQMaintittleSkill.ResetPrice}　遺忘", "violet", skill.resetTier)),
            Group("Locked", Ui.Text("Text", new(Centre, 0, 0, 520, 100), "<icon=lock> 等級還不夠", 44, Ui.Bark)));
        var pattern = Icon("Talent", true);
        all.At("Body").Put(hero, rows, detail, pattern.Object, Hint(skill._tutorial, "star", "天賦", "特工每升五級，可以多學一招。同一排只能選一個。"));
        (skill._hero, skill._heroPepper) = (hero.Part<Image>("Portrait"), Resources.Load<Sprite>("Portraits/Rizade"));
        skill._heroCherry = Resources.Load<Sprite>("Portraits/Vizoro");
        (skill._trait, skill._skill) = (hero.Part<KQMaintittleSkillAbility>("Trait"), hero.Part<KQMaintittleSkillAbility>("Skill"));
        (skill._prefabAbiltiy, skill._tierGroups, skill._topbar) = (pattern, tiers, title.Topbar);
        (skill._slelectedIcon, skill._nameAbility, skill._detail) = (detail.Part<Image>("Icon"), detail.Part<Label>("Name"), detail.Part<Label>("Text"));
        skill._animatorSelected = detail.Part<Animator>();
        (skill._groupConfirm, skill._groupReset, skill._groupDiactive) = (detail.At("Confirm"), detail.At("Reset"), detail.At("Locked"));
        (skill._buttonConfirm, skill._buttonRest) = (detail.Part<Button>("Confirm/Learn"), detail.Part<Button>("Reset/Forget"));
        return all;
    }

    static SceneObject Place(string name, float y)
    {
        var icon = Icon(name, false).Object;
        var place = icon.Part<Widget>();
        (place.AnchorMin, place.AnchorMax, place.Pivot, place.Position) = (Upper, Upper, Upper, new(0, y));
        icon.SetActive(true);
        return icon;
    }

    static KQMaintittleSkillAbility Icon(string name, bool choice)
    {
        var cell = Pattern(name, choice ? Size : 130, choice ? Size : 130, "none", With<Animator>(a => a.Clips = icon),
            Ui.View("Icon", Spot.Whole),
            Ui.Icon("Picked", new(LowerRight, 8, -6, 50, 50), "check"),
            Ui.Icon("Locked", new(LowerRight, 8, -6, 50, 50), "lock"));
        cell.At("Picked").SetActive(false);
        cell.At("Locked").SetActive(false);
        return cell.Add<KQMaintittleSkillAbility>(a =>
        {
            (a._icon, a._piecked, a._locked) = (cell.Part<Image>("Icon"), choice ? cell.At("Picked") : null, choice ? cell.At("Locked") : null);
            a._animator = cell.Part<Animator>();
        });
    }
}
