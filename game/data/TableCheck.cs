using System.Globalization;
using System.Text.RegularExpressions;
using Theatre.Figures;
using Theatre.Streets;
using Sheet;

/// <summary>
/// Proves the tables complete before anybody plays them: every number is a number, every name that a cell gives names
/// something, and every picture, effect and sound that it asks for exists.
/// </summary>
public static class TableCheck
{
    /// <summary>What a cell asks of the resources. Missing ones are content that is still to come.</summary>
    /// <param name="Name">What the cell says; the path is made from it.</param>
    public record Asked(string Path, Type Type, string Where, string Name);

    /// <summary>Motions are named after the part of the body that they move.</summary>
    static readonly string[] Parts = ["whole_", "upper_", "lower_"];

    /// <summary>Words that mean something to people only; the game reads them as nothing.</summary>
    static readonly HashSet<string> WordsForPeople =
    [
        "bio", "thrust", "magic", "shield", "blob", "cold", "electric", "holy", "teamKill", "machine", "freeze", "onFire", "DivuvBadBreath",
        "abstract", "ghost", "hero", "protectee", "uncontrollable", "BadCop", "Badass",
        "reduce_ability_cooldown_percent", "increase_ammo_percent", "increase_melee_leech", "accessory",
        "notNewbieMedal", "skillUnlock", "costumeVidero", "ZombiePotato", "Zo", "KQMSheetAbility", "activity",
        "CherryDie", "CherryHurt", "PepperDie", "PepperHurt", "VideroDie", "VideroHurt", "VodiDie", "VodiAppear", "VodiHurt",
    ];

    [Kept("data")] static readonly string[] Rarities = ["1", "2", "3", "4", "5"], ArmorPlaces = ["手", "膝", "腰", "胸", "腿", "鞋"], ItemKinds = ["飲品類", "食品類", "技能"];
    [Kept("data")] static readonly string[] Emotions = ["Standard", "Happy", "Panic", "Doubt", "Sad", "Angry"];

    /// <summary>"yes", or the only mission in which it drops.</summary>
    const string Drops = "battledrop";

    /// <summary>Words that stand for a number where the others of a column are some.</summary>
    static readonly HashSet<string> WordsForNumbers = ["單挑槍", "範圍槍", "狙擊槍", "散彈槍", "槍", "短", "中", "大", "超大", "習得等級", .. KQStageManager.Troop.Counts];

    /// <summary>A number so many times as large as the next one of its column has a digit too many.</summary>
    const int FarTooLarge = 50;

    /// <summary>
    /// What decides how hard a mission is. Each number could be right by itself, but next to its kin a slip is a wall, or no
    /// fight at all: table, columns, the part of a row's id that its kin share, and how many times the middle one of them is
    /// too much, or too little.
    /// </summary>
    static readonly (string Table, string Column, string Kin, float Times)[] Strengths =
    [
        ("Stage", "healthrate|attackrate", "^story|", 2),
        ("StandardEnemy", "hp", "Orvik|DidaDaZez|Babe|Chobby|Badass|boss", 3), ("JuskEnemy", "hp", "boss", 3),
        ("StandardEnemyAttack", "damage", "Orvik(?!Diddy)|DidaDaZez|Babe|Chobby|Badass|Boss|Titan", 4),
        ("Troop", @"count(_\d)?", "", 8),
    ];

    /// <summary>Table, columns that begin so, and what their names must be.</summary>
    static readonly (string Table, string Column, Func<IEnumerable<string>> Known)[] Names =
    [
        ("Hero", "pose", Enum.GetNames<Pose>), ("Hero", "sfx", SoundGroups), ("Hero", "soundfxhit", SoundGroups),
        ("StandardEnemy", "tags", Enum.GetNames<KQMShell.Tag>), ("JuskEnemy", "tags", Enum.GetNames<KQMShell.Tag>), ("KeftiEnemy", "tags", Enum.GetNames<KQMShell.Tag>),
        ("StandardEnemy", "sfx", SoundGroups), ("JuskEnemy", "sfx", SoundGroups), ("KeftiEnemy", "sfx", SoundGroups),
        ("StandardEnemy", "idanimation", () => AnimationMinion.Instance.rowNames), ("JuskEnemy", "idanimation", () => AnimationMinion.Instance.rowNames), ("KeftiEnemy", "idanimation", () => AnimationMinion.Instance.rowNames),
        ("Attack", "tags", Enum.GetNames<KQMAttack.Tag>), ("StandardAttack", "tags", Enum.GetNames<KQMAttack.Tag>), ("StandardEnemyAttack", "tags", Enum.GetNames<KQMAttack.Tag>),
        ("Attack", "tagcontrol", Enum.GetNames<KQMControl.Type>), ("StandardAttack", "tagcontrol", Enum.GetNames<KQMControl.Type>), ("StandardEnemyAttack", "tagcontrol", Enum.GetNames<KQMControl.Type>),
        ("StandardEnemyAttack", "buff(_|$)", Enum.GetNames<KQMBuff.Ids>),
        ("Attack", "buffappend", Enum.GetNames<KQMBuff.Ids>), ("Attack", "sfx", SoundGroups),
        ("Inventory", "ai", Enum.GetNames<Minion>), ("Inventory", "slot", Enum.GetNames<ItemCategory>), ("Inventory", "pose", Enum.GetNames<Pose>),
        ("Item", "special$", () => Specials.Names(Specials.OfItems)), ("Grenade", "special$", () => Specials.Names(Specials.OfItems)),
        ("StandItemAction", "special$", () => Specials.Names(Specials.OfItems)), ("Weapon", "special$", () => Specials.Names(Specials.OfWeapons)),
        ("Item", "buffid", Enum.GetNames<KQMBuff.Ids>), ("Item", "buffattribute", Enum.GetNames<KQMAttribute.Group>),
        ("Weapon", "pose", Enum.GetNames<Pose>), ("Weapon", "standard", () => StandItemAction.Instance.rowNames),
        ("Weapon", "rare", () => Rarities), ("Armor", "rare", () => Rarities), ("Item", "rare", () => Rarities), ("Grenade", "rare", () => Rarities),
        ("Weapon", Drops, Missions), ("Armor", Drops, Missions), ("Item", Drops, Missions), ("Grenade", Drops, Missions), ("Inventory", Drops, Missions),
        ("Armor", "slot$", () => ArmorPlaces), ("Item", "category$", () => ItemKinds),
        ("Weapon", "controltype", Enum.GetNames<KQMControl.Type>), ("Weapon", "buffattachid", Enum.GetNames<KQMBuff.Ids>),
        ("Weapon", "buffattribute", Enum.GetNames<KQMAttribute.Group>),
        ("Stage", "itemreward", Enum.GetNames<ItemId>), ("Stage", "enemy", Enum.GetNames<Minion>), ("Stage", "type", Enum.GetNames<KQMStage.Category>),
        ("Stage", "trooptheme", Enum.GetNames<Theme>), ("Stage", "attributecraft", Enum.GetNames<KQMAttribute.Group>), ("Stage", "achievement", Enum.GetNames<KQBackend.Achievement>),
        ("Stage", "picbg", () => District.All.Select(district => district.Map)), ("Stage", "stagegroup", GroupsOfMissions),
        ("StoryLine", "emotion", () => Emotions),
        ("Troop", "group", Enum.GetNames<TroopGroup>), ("Troop", "enemy", Enum.GetNames<Minion>), ("Troop", "count", () => KQStageManager.Troop.Counts),
        ("Attribute", "group", Enum.GetNames<KQMAttribute.Group>), ("Attribute", "slot", Enum.GetNames<ItemCategory>),
        ("HeroAbilities", "id", Enum.GetNames<KQMAbility.Ids>), ("HeroAbilities", "hero", Enum.GetNames<KQMHero.Name>), ("HeroAbilities", "attribute", Enum.GetNames<KQMAttribute.Group>),
        ("ModificationItem", "group", Enum.GetNames<ItemCategory>), ("ModificationItem", "attribute", Enum.GetNames<KQMAttribute.Group>),
    ];

    /// <summary>Table, columns that begin so, and the path that their names lead to.</summary>
    static readonly (string Table, string Column, string Path, Type Type)[] Assets =
    [
        ("Hero", "skillsprite", "iconSkill/{0}", typeof(Sprite)), ("HeroAbilities", "icon", "iconSkill/{0}", typeof(Sprite)),
        ("StandardEnemy", "icon", "ShellIcons/{0}", typeof(Sprite)), ("JuskEnemy", "icon", "ShellIcons/{0}", typeof(Sprite)),
        ("StandItemAction", "sprite", "InventoryIcon/{0}", typeof(Sprite)), ("StandardItemArmor", "sprite", "InventoryIcon/{0}", typeof(Sprite)),
        ("Armor", "sprite", "InventoryIcon/{0}", typeof(Sprite)), ("Item", "icon", "InventoryIcon/{0}", typeof(Sprite)),
        ("Grenade", "icon", "InventoryIcon/{0}", typeof(Sprite)), ("Weapon", "icon", "InventoryIcon/{0}", typeof(Sprite)),
        ("Attribute", "icon", "ModificationItem/{0}", typeof(Sprite)),
        ("Stage", "picbg", "StagePic/{0}", typeof(Sprite)), ("Stage", "picfigures", "StagePic/{0}", typeof(Sprite)),
        ("Stage", "scenebackground", "ThemeBackgroundPic/{0}", typeof(Sprite)), ("Stage", "bgm", "BGM/{0}", typeof(AudioClip)),
        ("StoryLine", "name", "Portraits/UI_Dialog_{0}", typeof(SceneObject)),
        ("Item", "skeleton", "Food/{0}", typeof(SkeletonData)), ("Item", "bufffx", "Fx/{0}", typeof(SceneObject)),
        ("Attack", "fxhit", "Fx/{0}", typeof(SceneObject)), ("StandardAttack", "fxhit", "Fx/{0}", typeof(SceneObject)),
        ("StandardEnemyAttack", "bufffx", "Fx/{0}", typeof(SceneObject)), ("Grenade", "fxhit", "Fx/{0}", typeof(SceneObject)),
        ("Weapon", "fxhit", "Fx/{0}", typeof(SceneObject)), ("Weapon", "bufffx", "Fx/{0}", typeof(SceneObject)),
        ("Weapon", "projectileprefab", "Fx/{0}", typeof(SceneObject)), ("Weapon", "fxgunpoint", "Fx/gunpoint/{0}", typeof(SceneObject)),
        ("StandardAttack", "fxgunpoint", "Fx/gunpoint/{0}", typeof(SceneObject)),
        ("StandardAttack", "sfx", "Audio/{0}", typeof(AudioClip)), ("StandardEnemyAttack", "sfx", "Audio/{0}", typeof(AudioClip)),
        ("Grenade", "sfx", "Audio/{0}", typeof(AudioClip)), ("Weapon", "sfx", "Audio/{0}", typeof(AudioClip)),
        ("Weapon", "specialsfx", "Audio/{0}", typeof(AudioClip)), ("Audio", "filename", "Audio/{0}", typeof(AudioClip)),
    ];

    /// <summary>Numbers that may lie below 0, as what takes something away from a hero may.</summary>
    static readonly Regex BelowZero = new("^(Armor|Suit|Attribute|ItemsAttribute|ModificationItem|HeroAbilities)\\.(?!weight)|^Stage.levelattack|^Attack.accuracy|velocity|value");

    /// <summary>Texts that a player would miss, or that lead from one table to another.</summary>
    static readonly Regex Needed = new(@"^(Weapon\.(itemid|rare|name|icon|righthand|pose|standard)|Armor\.(rare|slot|name|sprite)|Item\.(itemid|rare|name|icon)|Stage\.(name|scene|picbg|type|stagegroup)|StandardEnemy\.name|Troop\.group|StoryLine\.section)$");

    /// <summary>All that can be said about the tables without asking for pictures and sounds.</summary>
    public static List<string> Complaints() =>
    [
        .. TableReader.Tables.SelectMany(WrongCells), .. UnknownNames(), .. EmptyGaps(), .. BrokenKeys(), .. UnknownMotions(),
        .. Strengths.Select(it => it.Table).Distinct().SelectMany(table => OutOfLine(table, [.. TableReader.Rows(table)])),
        .. Specials.Unused(Specials.OfItems, "Item", "Grenade", "StandItemAction"), .. Specials.Unused(Specials.OfWeapons, "Weapon"),
    ];

    /// <summary>Cells that fail their column's type, or say what no other cell of it says.</summary>
    static IEnumerable<string> WrongCells(string table)
    {
        var (keys, types) = TableReader.Columns(table);
        var rows = TableReader.Rows(table).ToArray();
        var numeric = keys.Select((_, i) => types[i].EndsWith("text", StringComparison.Ordinal) && HoldsNumbers([.. rows.Select(row => row[i]).Where(cell => cell.Length > 0)])).ToArray();
        // Columns that say "yes" or nothing: the game reads any other word as yes, too.
        var answers = keys.Select((key, i) => key != Drops && rows.Any(row => row[i] == "yes")).ToArray();
        for (var line = 0; line < rows.Length; line++)
            for (var i = 1; i < keys.Length; i++)
                if (Fault(rows[line][i], i) is { } fault) yield return $"{Place(table, line, rows[line], keys[i])}: {fault}";
        for (var i = 1; i < keys.Length; i++)
        {
            if (!IsNumber(i)) continue;
            var largest = rows.Index().Select(row => (Line: row.Index, Number: Fits("float", row.Item[i]) ? float.Parse(row.Item[i], CultureInfo.InvariantCulture) : 0))
                .OrderByDescending(it => it.Number).Take(2).ToArray();
            if (largest is [var first, { Number: > 0 } next] && first.Number > FarTooLarge * next.Number)
                yield return $"{Place(table, first.Line, rows[first.Line], keys[i])}: {rows[first.Line][i]} is far too large, the next one is {next.Number}";
        }

        bool IsNumber(int column) => numeric[column] || types[column] is "int" or "float";

        string? Fault(string cell, int column) =>
            !Fits(types[column], cell) || numeric[column] && cell.Length > 0 && !Fits("float", cell) && !WordsForNumbers.Contains(cell)
                ? $"\"{cell}\" is no {(numeric[column] ? "number" : Meaning(types[column]))}"
            : cell.Length == 0 && Needed.IsMatch($"{table}.{keys[column]}") ? "this cell can't be empty"
            : answers[column] && cell is not ("" or "yes" or "TRUE") ? $"\"{cell}\" would count as yes: for no the cell stays empty"
            : IsNumber(column) && cell.StartsWith('-') && Fits("float", cell) && !BelowZero.IsMatch($"{table}.{keys[column]}") ? $"{cell} is less than nothing"
            : null;
    }

    /// <summary>Numbers that are far from those of their kin.</summary>
    public static IEnumerable<string> OutOfLine(string table, string[][] rows)
    {
        var keys = TableReader.Columns(table).Keys;
        foreach (var (_, column, kin, times) in Strengths.Where(it => it.Table == table))
            foreach (var key in keys.Where(key => Regex.IsMatch(key, $"^({column})$")))
            {
                var at = Array.IndexOf(keys, key);
                var numbers = rows.Index().Where(row => Fits("float", row.Item[at]))
                    .Select(row => (Line: row.Index, Number: float.Parse(row.Item[at], CultureInfo.InvariantCulture), Kin: Regex.Match(row.Item[0], kin)));
                foreach (var family in numbers.Where(it => it.Number > 0 && it.Kin.Success).GroupBy(it => it.Kin.Value))
                {
                    var middle = family.Select(it => it.Number).Order().ElementAt(family.Count() / 2);
                    foreach (var (line, number, _) in family)
                        if (number > times * middle || number * times < middle)
                            yield return $"{Place(table, line, rows[line], key)}: {rows[line][at]} is far out of line, others like it have about {middle}";
                }
            }
    }

    static IEnumerable<string> UnknownNames()
    {
        foreach (var (table, column, known) in Names)
        {
            var names = known().ToHashSet();
            foreach (var (name, where) in NamesIn(table, column))
                if (!names.Contains(name) && !WordsForPeople.Contains(name))
                    yield return $"{where}: {SourceFields.Unknown(name, names)}";
        }
    }

    /// <summary>Texts take their numbers from their rows.</summary>
    static IEnumerable<string> EmptyGaps()
    {
        IEnumerable<(SheetRow, string)> texts = [.. Weapon.Instance.Rows.Select(row => (row, row._specialexplaincustomer + row._specialexplaincustomeren)),
            .. Item.Instance.Rows.Select(row => (row, row._description + row._descriptionen)),
            .. HeroAbilities.Instance.Rows.Select(row => (row, row._description + row._en_2 + row._fr_2 + row._ja_2 + row._es_2 + row._ru_2 + row._de_2))];
        foreach (var (row, text) in texts)
            foreach (Match gap in KQSheet.Cells.Gap.Matches(text))
                if (row.GetStringData(gap.Groups[1].Value) == "") yield return $"{Place(row)}: its text wants {gap}, but that cell is empty or there is none";
    }

    /// <summary>By these names a row is found elsewhere.</summary>
    static IEnumerable<string> BrokenKeys()
    {
        // What a player has won is kept by them.
        foreach (var mission in Sheet.Stage.Instance.Rows)
            if (!Enum.IsDefined(typeof(KQModel.Stage), mission.Id)) yield return $"{Place(mission)}: KQModel.Stage has no such name";
        foreach (var unit in StandardEnemy.Instance.Rows)
            if (Cast.Main.Role(unit.Id) == null) yield return $"{Place(unit)}: content/art/figures/cast.txt has no line for it";
        // And what he owns. Two weapons of a pair share one.
        foreach (var cell in NamesIn("Item", "itemid").Concat(NamesIn("Grenade", "itemid")).GroupBy(cell => cell.Name).SelectMany(same => same.Skip(1)))
            yield return $"{cell.Where}: another row has \"{cell.Name}\" already";
    }

    /// <summary>Motions that the figure of a hero or unit does not have.</summary>
    static IEnumerable<string> UnknownMotions()
    {
        foreach (var row in AnimationHero.Instance.Rows)
            foreach (var fault in UnknownMotions(row._actor, row))
                yield return fault;

        var units = StandardEnemy.Instance.Rows.Select(row => (row.Id, row._idanimation))
            .Concat(JuskEnemy.Instance.Rows.Select(row => (row.Id, row._idanimation)));
        foreach (var (unit, motions) in units)
            if (motions.Length > 0 && AnimationMinion.Instance.GetRow(motions) is { } row)
                foreach (var fault in UnknownMotions(unit, row))
                    yield return fault;
    }

    static IEnumerable<string> UnknownMotions(string unit, SheetRow row)
    {
        if (Cast.Main.Role(unit) is not { } role) yield break;
        var moves = Cast.Main.Body(role).Moves;
        for (var i = 0; i < row.Length; i++)
            foreach (var motion in row[i].Split('|').Where(IsMotion))
                if (moves.Find(motion) == null) yield return $"{Place(row)}: {unit} has no motion \"{motion}\"";
                // What a text misspells is passed over, and he moves as if he held nothing.
                else if (!moves.Resolve(motion)!.Exact) yield return $"{Place(row)}: content/art/motion/names.txt knows only a part of \"{motion}\"";
    }

    /// <summary>Every picture, effect, sound and skeleton that a cell names, each once.</summary>
    public static IEnumerable<Asked> AskedAssets() => Assets
        .SelectMany(asset => NamesIn(asset.Table, asset.Column)
            .Select(cell => new Asked(string.Format(asset.Path, cell.Name), asset.Type, cell.Where, cell.Name)))
        .DistinctBy(asked => asked.Path);

    /// <summary>The assets that nobody provides. A misspelt one mostly has a neighbour that is right.</summary>
    public static IEnumerable<string> MissingAssets()
    {
        var all = AskedAssets().ToLookup(Exists);
        foreach (var asked in all[false])
        {
            var folder = asked.Path[..^asked.Name.Length];
            var others = all[true].Where(other => other.Path == folder + other.Name).Select(other => other.Name);
            yield return $"{asked.Where}: {SourceFields.Unknown(asked.Name, others).Split(", only")[0]} ({asked.Type.Name} {asked.Path})";
        }
    }

    static bool Exists(Asked asked) =>
        asked.Type == typeof(Sprite) ? Resources.Load<Sprite>(asked.Path) != null
        : asked.Type == typeof(AudioClip) ? Resources.Load<AudioClip>(asked.Path) != null
        : asked.Type == typeof(SkeletonData) ? Resources.Load<SkeletonData>(asked.Path) != null
        : Resources.Load<SceneObject>(asked.Path) != null;

    /// <summary>What the cells of these columns name, each with its place.</summary>
    public static IEnumerable<(string Name, string Where)> NamesIn(string table, string column)
    {
        var (keys, types) = TableReader.Columns(table);
        for (var i = 1; i < keys.Length; i++)
        {
            var holdsNames = types[i].EndsWith("text", StringComparison.Ordinal) || types[i].EndsWith("list", StringComparison.Ordinal);
            if (!holdsNames || !Regex.IsMatch(keys[i], "^" + column) || keys[i] == "fxhittype") continue;
            foreach (var (line, row) in TableReader.Rows(table).Index())
                foreach (var name in row[i].Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                    yield return (name, Place(table, line, row, keys[i]));
        }
    }

    static string Place(string table, int line, string[] row, string column) => $"{Place(table, line, row[0])}, {column}";
    static string Place(string table, int line, string id) => $"game/data/tables/{table}.tsv:{line + TableReader.LinesBeforeRows + 1}: {id}";

    static string Place(SheetRow row)
    {
        var table = row.GetType().Name[..^"Row".Length];
        return Place(table, TableReader.Rows(table).TakeWhile(cells => cells[0] != row.Id).Count(), row.Id);
    }

    static string Meaning(string type) => type.TrimStart('~') switch
    {
        "int" => "whole number",
        "byte" => "whole number from 0 to 255",
        "float" => "number",
        _ => "TRUE or FALSE",
    };

    static bool Fits(string type, string cell) => type switch
    {
        "int" => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
        "byte" => byte.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
        "float" => float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
        "bool" => bool.TryParse(cell, out _),
        _ => true,
    };

    /// <summary>Texts may be numbers, too: then at least half of a column are some.</summary>
    static bool HoldsNumbers(string[] cells) => cells.Length > 0 && 2 * cells.Count(cell => Fits("float", cell)) >= cells.Length;

    static bool IsMotion(string cell) => Parts.Any(part => cell.StartsWith(part, StringComparison.Ordinal));

    /// <summary>A group without a row of its own would squeak like a toy.</summary>
    static IEnumerable<string> SoundGroups() => Enum.GetNames<KQAudio.Group>().Intersect(Audio.Instance.rowNames);

    static IEnumerable<string> Missions() => Sheet.Stage.Instance.rowNames.Append("yes");

    /// <summary>A mission alone in its group is in none that a page shows.</summary>
    static IEnumerable<string> GroupsOfMissions() => Sheet.Stage.Instance.Rows.GroupBy(row => row._stagegroup).Where(group => group.Count() > 1).Select(group => group.Key);
}
