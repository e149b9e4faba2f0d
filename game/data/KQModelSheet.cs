/*
 * Turns the rows of the sheets into the lists that the game asks for its heroes, units, items,
 * attacks, stages and talents. The constructor fills them all in one go, with Items and Attacks
 * settling which row wins when an id occurs twice. Dialogues and translations are looked up
 * through two lazy indexes, each built at its first use and kept from then on. Modification items
 * are read from their sheet again at each call.
 */
using Halvemont.MobileGameBrivor.Model;
using Sheet;

namespace KQSheet;

/// <summary>The game data, built once from the tables. Items and units exist before the stages that name them.</summary>
public class KQModelSheet : IKQModel
{
    /// <summary>Two talks of the first fight, in which looks say it all.</summary>
    static readonly string[] wordless = ["1__2", "1__3"];

    // Texts are read when the first one is asked for, not while the game starts.
    readonly Lazy<ILookup<string, StoryLineRow>> linesBySection = new(() => StoryLine.Instance.Rows.ToLookup(row => row._section));
    /// <summary>
    /// ToDictionary throws on a repeated key, so DistinctBy comes first; of several rows with the
    /// same original text the first one counts.
    /// </summary>
    readonly Lazy<Dictionary<string, KQLocalizationRow>> translations =
        new(() => KQLocalization.Instance.Rows.DistinctBy(row => row._originaltext).ToDictionary(row => row._originaltext));

    public KQModelList<IKQMHero, KQMHero.Name> heros { get; }
    public KQModelList<IKQMMinion, Minion> shells { get; }
    public KQModelList<IKQMInventory, ItemId> inventory { get; }
    public KQModelList<IKQMStage, KQModel.Stage> stages { get; }
    public KQModelList<IKQMAttack, KQModel.Attack> ShellAttack { get; }
    public Attributes attributes { get; } = [];
    public IReadOnlyList<IKQMStageGroup> stageGroupsCompaign { get; }
    public Talents Talents { get; }

    public KQModelSheet()
    {
        heros = new(Hero.Instance.rowNames.Select(id => new KQMSheetHero(id)));
        shells = new(StandardEnemy.Instance.Rows.Select(row => new KQMSheetStandardEnemy(row)));
        shells.AddRange(JuskEnemy.Instance.Rows.Select(row => new KQMSheetJuskEnemy(row)));
        shells.AddRange(KeftiEnemy.Instance.Rows.Select(row => new KQMSheetKeftiEnemy(row)));
        inventory = new(Items().Values);
        stages = new(Sheet.Stage.Instance.Rows.Select(row => new KQMSheetStage(row)));
        ShellAttack = new(Attacks().Values);
        // Rows whose group comes out as None are left out here, so readers of the list need not
        // check for it.
        attributes.AddRange(Sheet.Attribute.Instance.Rows
            .Select(row => new KQMSheetAttribute(row))
            .Where(attribute => attribute.group != KQMAttribute.Group.None));
        // Groups come in the order in which their first stage stands in the sheet, and stages
        // without a group belong to none of them. This reads the stages list, so it has to stay
        // below the line that fills it.
        stageGroupsCompaign = [.. stages.GroupBy(stage => stage.group).Where(group => group.Key.Length > 0).Select(Group)];
        Talents = new([.. HeroAbilities.Instance.Rows.Select(row => new KQMSheetAbility(row))]);
    }

    /// <summary>Of two items with one id the later one counts.</summary>
    static ItemMap Items()
    {
        // The order of the loops decides who wins, since a later write replaces an earlier one.
        // Armor and Item rows are handed the map itself and their objects are discarded here,
        // unlike the others, which are stored under their id.
        var items = new ItemMap();
        foreach (var row in Inventory.Instance.Rows) items[row._itemid] = new KQMSheetInventory(row);
        foreach (var id in StandItemAction.Instance.rowNames) items[id] = new KQMSheetIStandardAction(id);
        foreach (var id in StandardItemArmor.Instance.rowNames) items[id] = new KQMSheetIStandardArmor(id);
        foreach (var id in Armor.Instance.rowNames) _ = new KQMSheetArmor(items, id);
        foreach (var id in Item.Instance.rowNames) _ = new KQMSheetItem(items, id);
        foreach (var row in Grenade.Instance.Rows) items[row._itemid] = new KQMSheetGrenade(row);
        KQMSheetWeapon.IterateWeapons(items);
        return items;
    }

    /// <summary>The attacks of standard weapons and enemies replace older ones of the same id.</summary>
    static OrderedDictionary<string, IKQMAttack> Attacks()
    {
        // Add throws if the first sheet holds an id twice, while the indexer used for the other
        // two replaces the entry. A replaced attack keeps its old place in the order; a new one
        // goes to the end.
        var attacks = new OrderedDictionary<string, IKQMAttack>();
        foreach (var row in Sheet.Attack.Instance.Rows) attacks.Add(row.Id, new KQMSheetAttack(row));
        foreach (var row in StandardAttack.Instance.Rows) attacks[row.Id] = new KQMSheetStandardAttack(row);
        foreach (var row in StandardEnemyAttack.Instance.Rows) attacks[row.Id] = new KQMSheetEnemyAttack(row);
        return attacks;
    }

    /// <summary>
    /// The group's key serves as its id and also as its title, which is given in Traditional
    /// Chinese only.
    /// </summary>
    static KQMStageGroup Group(IGrouping<string, IKQMStage> stages) => new(
        new Dictionary<Brivor.Language, string> { [Brivor.Language.TraditionalChinese] = stages.Key },
        new Dictionary<Brivor.Language, string> { [Brivor.Language.TraditionalChinese] = "Description of " + stages.Key })
    {
        id = stages.Key,
        stages = [.. stages],
    };

    public KQMDialogue[] dialogues(string section) => dialogues(Me.HeroMain, section);

    /// <summary>Each hero tells the story a little differently; a line without a speaker is not told.</summary>
    public KQMDialogue[] dialogues(KQMHero.Name hero, string section)
    {
        var lines = new List<KQMDialogue>();
        // An unknown section is only logged: a lookup yields an empty sequence for a missing key,
        // so the caller gets an empty array and not an exception.
        if (!linesBySection.Value.Contains(section) && !wordless.Contains(section)) Log.Error($"there is no dialogue \"{section}\"");
        foreach (var row in linesBySection.Value[section])
        {
            // Each hero has a set of columns of his own. For any other hero the speaker stays
            // empty, so every line is skipped and the result is empty.
            var (speaker, emotion, text, file) = hero switch
            {
                KQMHero.Name.Rizade => (row._name, row._emotion, row._text, row._file),
                KQMHero.Name.Vizoro => (row._name_2, row._emotion_2, row._text_2, row._file_2),
                KQMHero.Name.Vodi => (row._name_3, row._emotion_3, row._text_3, row._file_3),
                KQMHero.Name.Videro => (row._name_4, row._emotion_4, row._text_4, row._file_4),
                _ => ("", "", "", ""),
            };
            if (speaker.Length > 0)
                lines.Add(new KQMDialogue(speaker, KQMDialogue.Layout.Left, emotion, text, text, text, text, text, text) { VoiceFile = file });
        }
        return [.. lines];
    }

    /// <summary>
    /// Null means that the table has no row for the text, so callers must be ready for it. A
    /// language without a case of its own gets the original text back.
    /// </summary>
    public string? localizeWithOriginalText(string originalText) =>
        !translations.Value.TryGetValue(originalText, out var row) ? null : Hub.language switch
        {
            Brivor.Language.English => row._en,
            Brivor.Language.French => row._fr,
            Brivor.Language.Spanish => row._es,
            Brivor.Language.Russian => row._ru,
            Brivor.Language.Japanese => row._ja,
            _ => row._originaltext,
        };

    /// <summary>
    /// Rows without a group are dropped before their names are turned into enum values, so an empty
    /// group never reaches that step. Each call builds new objects, so a caller who compares or
    /// changes them should keep the array.
    /// </summary>
    public Halvemont.MobileGameBrivor.Model.ModificationItem[] ModificationItems() =>
    [
        .. Sheet.ModificationItem.Instance.Rows.Where(row => row._group.Length > 0).Select(row => new Halvemont.MobileGameBrivor.Model.ModificationItem
        {
            Name = row._name,
            Description = row._description,
            File = row._file,
            Category = Cells.Named<ItemCategory>(row._group),
            AttributeGroup = Cells.Named<KQMAttribute.Group>(row._attribute),
            Number = Cells.Number(row, row._number),
        }),
    ];
}
