/*
 * Builds the hero's status screen from three panels: the hero with his levels and figure, his
 * numbers with a list of attributes, and a button for each of six body parts. Widgets go to fields
 * of KQMaintitleStatus, except those of a body part, which go to its Category. The Category
 * objects must therefore exist before Part runs, since it only fills them. Pressing a part hands
 * its button to s.onSlot.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The hero in numbers, and a button for each part of him that can wear something.</summary>
static class StatusScreen
{
    internal static SceneObject Build(FirstTitle title) => Screen<KQMaintitleStatus>("Status", "sunset", Ui.Head("狀態", "heart", title.Home), s =>
    {
        (s._slots, s._pageEquip) = (title.Slots, title.Bag);
        return
        [
            Hero(s), Numbers(s),
            Ui.Panel("Body parts", new(LowerLeft, 1330, Foot, 540, High), "", "orange",
                Part(s, s._weapon, "Weapon", "武器", 0),
                Part(s, s._sub, "Support", "輔助武器", 1),
                Part(s, s._armor, "Armor", "防具", 2),
                Part(s, s._assultkit, "AssultKit", "突擊裝備", 3),
                Part(s, s._costume, "Costume", "時裝", 4),
                Part(s, s._accessory, "Accessery", "飾品", 5)),
            Hint(s._tutorial, "bag", "裝備", "右邊選一個部位，換上更好的。亮「新」的是剛撿到的。"),
        ];
    });

    /// <summary>
    /// Two levels stand in one line, told apart by the fixed caption before each: _userLevel
    /// follows 小隊 and _heroLevel follows 特工.
    /// </summary>
    static SceneObject Hero(KQMaintitleStatus s) =>
        Ui.Panel("Hero", new(LowerLeft, 50, Foot, 640, High), "", "red",
            Ui.View("Portrait", new(UpperLeft, 30, -30, 130, 130)).As(out s._heroName),
            Ui.Text("Name", new(UpperLeft, 180, -30, 420, 64), "", 40, anchor: TextAnchor.MiddleLeft).As(out s._username),
            Ui.Text("Squad", new(UpperLeft, 180, -98, 110, 50), "小隊", 30, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("User level", new(UpperLeft, 280, -98, 70, 50), "", 38, anchor: TextAnchor.MiddleLeft).As(out s._userLevel),
            Ui.Text("Lv", new(UpperLeft, 370, -98, 92, 50), "特工", 30, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Hero level", new(UpperLeft, 470, -98, 70, 50), "", 38, anchor: TextAnchor.MiddleLeft).As(out s._heroLevel),
            Stage("Stage", 320, 90, 470, out s._groupSD, out s._sdTapper));

    static SceneObject Numbers(KQMaintitleStatus s)
    {
        // Rows are 66 tall and 76 apart, so the fifth (at = 4) starts 34 + 4 * 76 = 338 below the
        // top and ends at 404. The Attributes list takes the lowest 420 of the panel, so a sixth
        // row, ending at 480, needs High to be at least 900.
        static SceneObject Number(string name, string sign, string text, int at, out Label? value) =>
            DetailView.StatLine(name, new(Upper, 0, -34 - at * 76, 520, 66), sign, text, out value);
        // Placed in the panel and not in the list, whose row holder goes to _groupAttributes, so
        // this hidden pattern does not count as a row.
        var attribute = Ui.Text("Attribute", Spot.Tall(46), "", 30, Ui.Moss, TextAnchor.MiddleLeft, parts: Hidden).As(out s._prefabAttribute);
        return Ui.Panel("Numbers", new(LowerLeft, 710, Foot, 600, High), "", "teal",
            Number("First", "attack", "主武器", 0, out s._dps1),
            Number("Second", "attack", "副武器", 1, out s._dps2),
            Number("Health", "heart", "生命", 2, out s._health),
            Number("Armour", "shield", "護甲", 3, out s._vArmor),
            Number("Speed", "boot", "走速", 4, out s._speed),
            Ui.List("Attributes", new(Lower, 0, 20, 540, 400), 4).Rows(out s._groupAttributes), attribute);
    }

    /// <summary>
    /// The lambda reads category.button at the press, not while building. It has to: As sets that
    /// field only after Ui.Press has returned, so its value at this point would not yet be the new
    /// button.
    /// </summary>
    static SceneObject Part(KQMaintitleStatus s, KQMaintitleStatus.Category category, string name, string text, int at) =>
        Ui.Press(name, new(Upper, 0, -34 - at * 130, 470, 116), text, "orange", () => s.onSlot(category.button!),
            parts: Ui.Tag("New", new(UpperRight, 4, 6, 66, 44), "新", 24, "badge", Hidden).As(out category.newLoot)).As(out category.button);
}
