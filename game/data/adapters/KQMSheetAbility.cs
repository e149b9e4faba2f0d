/*
 * Serves one HeroAbilities row as an IKQMAbility. The constructor parses numbers, enum names and
 * unlock level once; texts, icon and price are made anew at each read. Numbers(index), with index
 * 0 to 4, and value(group) read the same array, by place or by stat.
 */
using Halvemont.MobileGameBrivor.Model;
using Sheet;

namespace KQSheet;

/// <summary>A talent from its row.</summary>
public class KQMSheetAbility : IKQMAbility
{
    const byte HighestLevel = 10;
    const int PriceOfLevel = 10;

    readonly HeroAbilitiesRow row;
    readonly float[] numbers;
    readonly KQMAttribute.Group first, second;

    public KQMSheetAbility(HeroAbilitiesRow row)
    {
        this.row = row;
        // The first two cells log a text that is no number, the other three turn it into 0
        // silently. The log takes the column from the argument as written, so row._value_2 is
        // reported as "value_2".
        numbers =
        [
            Cells.Number(row, row._value), Cells.Number(row, row._value_2),
            Cells.NumberOr(row._value_3), Cells.NumberOr(row._value_4), Cells.NumberOr(row._value_5),
        ];
        id = Cells.Named<KQMAbility.Ids>(row._id);
        first = Cells.Named<KQMAttribute.Group>(row._attribute);
        second = Cells.Named<KQMAttribute.Group>(row._attribute_2);
        // An empty cell, a text or a number above 255 gives level 0.
        levelUnlock = Cells.ByteOr(row._level);
    }

    public KQMAbility.Ids id { get; }
    public byte levelUnlock { get; }
    public byte MaxLevel => HighestLevel;
    public Sprite? icon => ModelAssets.Load<Sprite>("iconSkill/" + row._icon, "iconSkill/Icon_Talent_AssultPet");
    public ReadonlyMaterials Materials => new(new Dictionary<Material, int> { [Material.Cash] = PriceOfLevel, [Material.Bomb] = PriceOfLevel });
    public string BackgroundStroy => Cells.ForHub(row._backgroundstroy, row._backgroundstroyen);
    public float Numbers(int index) => numbers[index];

    /// <summary>The first two numbers belong to the first two stats; the second wins when both name the same.</summary>
    public float value(KQMAttribute.Group group) => group == second ? numbers[1] : group == first ? numbers[0] : 0;

    string IKQMObject.id => id.ToString();
    public string Name => name(Hub.language);
    public string name(Brivor.Language language) =>
        Cells.Translated(language, row._name, row._en, row._fr, row._ja, row._es, row._ru, row._de);
    /// <summary>
    /// The language is picked first, then the gaps of that text are filled: "{value_2}" becomes the
    /// text of that cell, not the parsed number.
    /// </summary>
    public string description(Brivor.Language language) =>
        Cells.Filled(row, Cells.Translated(language, row._description, row._en_2, row._fr_2, row._ja_2, row._es_2, row._ru_2, row._de_2));
}
