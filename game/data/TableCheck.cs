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
    public record Asked(string Path, Type Type, string Where);

    delegate bool Known(string name);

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

    [Kept("data")] static readonly string[] Emotions = ["Standard", "Happy", "Panic", "Doubt", "Sad", "Angry"];

    static bool Is<T>(string name) where T : struct, Enum => Enum.IsDefined(typeof(T), name);

    /// <summary>Table, columns that begin so, and what their names must be.</summary>
    static readonly (string Table, string Column, Known Known)[] Names =
    [
        ("Hero", "pose", Is<Pose>), ("Hero", "sfx", IsSoundGroup), ("Hero", "soundfxhit", IsSoundGroup),
        ("StandardEnemy", "tags", Is<KQMShell.Tag>), ("JuskEnemy", "tags", Is<KQMShell.Tag>), ("KeftiEnemy", "tags", Is<KQMShell.Tag>),
        ("StandardEnemy", "sfx", IsSoundGroup), ("JuskEnemy", "sfx", IsSoundGroup), ("KeftiEnemy", "sfx", IsSoundGroup),
        ("StandardEnemy", "idanimation", IsMinionMotion), ("JuskEnemy", "idanimation", IsMinionMotion), ("KeftiEnemy", "idanimation", IsMinionMotion),
        ("Attack", "tags", Is<KQMAttack.Tag>), ("StandardAttack", "tags", Is<KQMAttack.Tag>), ("StandardEnemyAttack", "tags", Is<KQMAttack.Tag>),
        ("Attack", "tagcontrol", Is<KQMControl.Type>), ("StandardAttack", "tagcontrol", Is<KQMControl.Type>), ("StandardEnemyAttack", "tagcontrol", Is<KQMControl.Type>),
        ("StandardEnemyAttack", "buff(_|$)", Is<KQMBuff.Ids>),
        ("Attack", "buffappend", Is<KQMBuff.Ids>), ("Attack", "sfx", IsSoundGroup),
        ("Inventory", "ai", Is<Minion>), ("Inventory", "slot", Is<ItemCategory>), ("Inventory", "pose", Is<Pose>),
        ("Item", "buffid", Is<KQMBuff.Ids>), ("Item", "buffattribute", Is<KQMAttribute.Group>),
        ("Weapon", "pose", Is<Pose>), ("Weapon", "standard", name => StandItemAction.Instance.rowNames.Contains(name)),
        ("Weapon", "controltype", Is<KQMControl.Type>), ("Weapon", "buffattachid", Is<KQMBuff.Ids>),
        ("Weapon", "buffattribute", Is<KQMAttribute.Group>),
        ("Stage", "itemreward", Is<ItemId>), ("Stage", "enemy", Is<Minion>), ("Stage", "type", Is<KQMStage.Category>),
        ("Stage", "trooptheme", Is<Theme>), ("Stage", "attributecraft", Is<KQMAttribute.Group>), ("Stage", "achievement", Is<KQBackend.Achievement>),
        ("Stage", "picbg", name => District.All.Any(district => district.Map == name)), ("Stage", "stagegroup", HasNeighbours),
        ("StoryLine", "emotion", Emotions.Contains),
        ("Troop", "group", Is<TroopGroup>), ("Troop", "enemy", Is<Minion>), ("Troop", "count", KQStageManager.Troop.IsCount),
        ("Attribute", "group", Is<KQMAttribute.Group>), ("Attribute", "slot", Is<ItemCategory>),
        ("HeroAbilities", "id", Is<KQMAbility.Ids>), ("HeroAbilities", "hero", Is<KQMHero.Name>), ("HeroAbilities", "attribute", Is<KQMAttribute.Group>),
        ("ModificationItem", "group", Is<ItemCategory>), ("ModificationItem", "attribute", Is<KQMAttribute.Group>),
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

    /// <summary>Cells that fail their column's type, and names that name nothing.</summary>
    public static List<string> Complaints()
    {
        var complaints = new List<string>();
        foreach (var table in TableReader.Tables)
        {
            var (keys, types) = TableReader.Columns(table);
            var rows = TableReader.Rows(table).ToArray();
            // Texts may hold numbers too: then most of a column are some, and words that stand for one begin with no digit.
            var numeric = keys.Select((_, i) => types[i] == "text" && rows.Count(row => Fits("float", row[i])) > rows.Count(row => row[i].Length > 0) / 2).ToArray();
            foreach (var row in rows)
                for (var i = 1; i < row.Length; i++)
                    if (!Fits(types[i], row[i]) || numeric[i] && row[i].Length > 0 && char.IsDigit(row[i][0]) && !Fits("float", row[i]))
                        complaints.Add($"{table} {row[0]}.{keys[i]}: \"{row[i]}\" is no {(numeric[i] ? "number" : types[i])}");
        }
        foreach (var (table, column, known) in Names)
            foreach (var (name, where) in NamesIn(table, column))
                if (!known(name) && !WordsForPeople.Contains(name))
                    complaints.Add($"{where}: nothing is called \"{name}\"");
        // What a player has won is kept by these names.
        foreach (var mission in Sheet.Stage.Instance.Rows)
            if (!Is<KQModel.Stage>(mission.Id)) complaints.Add($"Stage {mission.Id}: KQModel.Stage has no such name");
        foreach (var unit in StandardEnemy.Instance.Rows)
            if (Cast.Main.Role(unit.Id) == null) complaints.Add($"StandardEnemy {unit.Id}: content/art/figures/cast.txt has no line for it");
        complaints.AddRange(UnknownMotions());
        return complaints;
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
                if (moves.Find(motion) == null)
                    yield return $"{row.GetType().Name} {row.Id}: {unit} has no motion \"{motion}\"";
    }

    /// <summary>Every picture, effect, sound and skeleton that a cell names, each once.</summary>
    public static IEnumerable<Asked> AskedAssets() => Assets
        .SelectMany(asset => NamesIn(asset.Table, asset.Column)
            .Select(cell => new Asked(string.Format(asset.Path, cell.Name), asset.Type, cell.Where)))
        .DistinctBy(asked => asked.Path);

    /// <summary>The assets that nobody provides yet.</summary>
    public static IEnumerable<Asked> MissingAssets() => AskedAssets().Where(asked => !Exists(asked));

    static bool Exists(Asked asked) =>
        asked.Type == typeof(Sprite) ? Resources.Load<Sprite>(asked.Path) != null
        : asked.Type == typeof(AudioClip) ? Resources.Load<AudioClip>(asked.Path) != null
        : asked.Type == typeof(SkeletonData) ? Resources.Load<SkeletonData>(asked.Path) != null
        : Resources.Load<SceneObject>(asked.Path) != null;

    static IEnumerable<(string Name, string Where)> NamesIn(string table, string column)
    {
        var (keys, types) = TableReader.Columns(table);
        for (var i = 1; i < keys.Length; i++)
        {
            var holdsNames = types[i].EndsWith("text", StringComparison.Ordinal) || types[i].EndsWith("list", StringComparison.Ordinal);
            if (!holdsNames || !Regex.IsMatch(keys[i], "^" + column) || keys[i] == "fxhittype") continue;
            foreach (var row in TableReader.Rows(table))
                foreach (var name in row[i].Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                    yield return (name, $"{table} {row[0]}.{keys[i]}");
        }
    }

    static bool Fits(string type, string cell) => type switch
    {
        "int" => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
        "byte" => byte.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
        "float" => float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
        "bool" => bool.TryParse(cell, out _),
        _ => true,
    };

    static bool IsMotion(string cell) => Parts.Any(part => cell.StartsWith(part, StringComparison.Ordinal));

    /// <summary>A group without a row of its own would squeak like a toy.</summary>
    static bool IsSoundGroup(string name) => Is<KQAudio.Group>(name) && Audio.Instance.rowNames.Contains(name);

    /// <summary>A mission alone in its group is in none that a page shows.</summary>
    static bool HasNeighbours(string group) => Sheet.Stage.Instance.Rows.Count(row => row._stagegroup == group) > 1;

    static bool IsMinionMotion(string name) => AnimationMinion.Instance.rowNames.Contains(name);
}
