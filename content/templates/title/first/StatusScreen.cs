using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The hero in numbers, and a button for each part of him that can wear something.</summary>
static class StatusScreen
{
    internal static SceneObject Build(FirstTitle title, KQMaintitleSlots slots, SceneObject equipment)
    {
        var hero = Ui.Panel("Hero", new(LowerLeft, 50, Foot, 640, High), "", "red",
            Ui.View("Portrait", new(UpperLeft, 30, -30, 130, 130)),
            Ui.Text("Name", new(UpperLeft, 180, -30, 420, 64), "", 40, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Squad", new(UpperLeft, 180, -98, 110, 50), "小隊", 30, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("User level", new(UpperLeft, 280, -98, 70, 50), "", 38, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Lv", new(UpperLeft, 370, -98, 110, 50), "特工", 30, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Hero level", new(UpperLeft, 470, -98, 70, 50), "", 38, anchor: TextAnchor.MiddleLeft),
            Stage("Stage", 320, 90, 470));
        SceneObject Number(string name, string sign, string text, int at)
        {
            var line = DetailView.Stat(520, 66).Object;
            line.SetActive(true);
            (line.Name, line.Part<Image>("Icon").Sprite, line.Part<Label>("Name").Text) = (name, Ui.Sign(sign), text);
            var place = line.Part<Widget>();
            (place.AnchorMin, place.AnchorMax, place.Pivot, place.Position) = (Upper, Upper, Upper, new(0, -34 - at * 76));
            return line;
        }
        var attribute = Ui.Text("Attribute", Spot.Tall(46), "", 30, Ui.Moss, TextAnchor.MiddleLeft);
        attribute.SetActive(false);
        var attributes = Ui.List("Attributes", new(Lower, 0, 20, 540, 400), 4);
        var numbers = Ui.Panel("Numbers", new(LowerLeft, 710, Foot, 600, High), "", "teal",
            Number("First", "attack", "主武器", 0),
            Number("Second", "attack", "副武器", 1),
            Number("Health", "heart", "生命", 2),
            Number("Armour", "shield", "護甲", 3),
            Number("Speed", "boot", "走速", 4), attributes, attribute);
        var all = Ui.Page("Status", "sunset", Ui.Head("狀態", "heart", title.Home));
        all.SetActive(false);
        all.Add<KQMaintitleStatus>(s =>
        {
            SceneObject Part(KQMaintitleStatus.Category category, string name, string text, int at)
            {
                var button = Ui.Press(name, new(Upper, 0, -34 - at * 130, 470, 116), text, "orange", () => s.onSlot(category.button!));
                var fresh = Ui.Tag("New", new(UpperRight, 4, 6, 66, 44), "新", 24, "badge", Hidden);
                button.Put(fresh);
                (category.button, category.newLoot) = (button.Part<Button>(), fresh);
                return button;
            }
            var body = Ui.Panel("Body parts", new(LowerLeft, 1330, Foot, 540, High), "", "orange",
                Part(s._weapon, "Weapon", "武器", 0),
                Part(s._sub, "Support", "輔助武器", 1),
                Part(s._armor, "Armor", "防具", 2),
                Part(s._assultkit, "AssultKit", "突擊裝備", 3),
                Part(s._costume, "Costume", "時裝", 4),
                Part(s._accessory, "Accessery", "飾品", 5));
            all.At("Body").Put(hero, numbers, body, Hint(s._tutorial, "bag", "裝備", "右邊選一個部位，換上更好的。亮「新」的是剛撿到的。"));
            Label Value(string name) => numbers.Part<Label>($"{name}/Value");
            (s._dps1, s._dps2, s._health, s._vArmor, s._speed) = (Value("First"), Value("Second"), Value("Health"), Value("Armour"), Value("Speed"));
            (s._username, s._userLevel, s._heroLevel) = (hero.Part<Label>("Name"), hero.Part<Label>("User level"), hero.Part<Label>("Hero level"));
            s._heroName = hero.Part<Image>("Portrait");
            (s._groupSD, s._sdTapper) = (hero.At("Stage/Figure").Transform, hero.Part<KQMaintitleHeroSDClick>("Stage/Tap"));
            (s._prefabAttribute, s._groupAttributes, s._slots) = (attribute.Part<Label>(), attributes.Part<ScrollView>().Content!.Transform, slots);
            s._pageEquip = equipment;
        });
        return all;
    }
}
