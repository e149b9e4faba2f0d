/*
 * Presents one row of the Stage table as a stage of the model. The constructor turns the cells
 * that name enum members into values once, so an object keeps what it parsed. The other members
 * read the row when asked, and pictures and music go through ModelAssets at each access. Names and
 * descriptions hand all their language columns to Cells.Translated, which picks by the language
 * asked for.
 */
using Halvemont.MobileGameBrivor.Model;
using Sheet;

namespace KQSheet;

public class KQMSheetStage : KQMObject, IKQMStage
{
    readonly StageRow row;

    /// <summary>
    /// The id must be one of the table: the ! only quiets the compiler, and a null row would throw
    /// at row.Id.
    /// </summary>
    public KQMSheetStage(string id) : this(Sheet.Stage.Instance.GetRow(id)!) { }

    public KQMSheetStage(StageRow row) : base(row.Id)
    {
        this.row = row;
        Id = Cells.Named<KQModel.Stage>(row.Id);
        category = Cells.Named<KQMStage.Category>(row._type);
        achievement = Cells.Named<KQBackend.Achievement>(row._achievement);
        Theme = Cells.Named<Theme>(row._trooptheme);
        // An empty or unreadable cell gives 0, the same as a written 0; "12" gives 12.
        campaignOrder = uint.TryParse(row._campaignorder, out var order) ? order : 0;
        WhiteList = new(Cells.AllNamed<Minion>([row._enemy, row._enemy_2, row._enemy_3, row._enemy_4, row._enemy_5, row._enemy_6]));
        // The suffixes of the columns are not the heroes' names: the bare column is Vizoro's,
        // peper feeds Rizade and ruzz feeds Vodi.
        Rewards = new(new Dictionary<KQMHero.Name, ItemId>
        {
            [KQMHero.Name.Vizoro] = Cells.Named<ItemId>(row._itemreward),
            [KQMHero.Name.Rizade] = Cells.Named<ItemId>(row._itemrewardpeper),
            [KQMHero.Name.Vodi] = Cells.Named<ItemId>(row._itemrewardruzz),
            [KQMHero.Name.Videro] = Cells.Named<ItemId>(row._itemrewardvidero),
        });
    }

    public KQModel.Stage Id { get; }
    public string NameInCurrentLanguage => Name;
    public KQMStage.Category category { get; }
    public string scene => row._scene;
    public string group => row._stagegroup;
    public KQBackend.Achievement achievement { get; }
    public ReadonlyMaterials BasicMaterial => new(new Dictionary<Material, int> { [Material.Milk] = 7, [Material.Iron] = 5 });
    public KQMAttribute.Group[] WeightedAttributes() => [Cells.Named<KQMAttribute.Group>(row._attributecraft)];
    public Rewards Rewards { get; }
    public int teamSize => 2;
    public float HealthScaler => row._healthrate;
    public float AttackScaler => row._attackrate;
    public uint levelGain => (uint)row._levelgain;
    public float timeReward => 500;
    public uint campaignOrder { get; }
    /// <summary>
    /// The column says the opposite of the property: an empty cell allows it, and any text forbids
    /// it, even "no".
    /// </summary>
    public bool canHome => row._cannothome.Length == 0;
    public uint dropAmountMax => row._dropamountmax;
    public AudioClip? bgm => ModelAssets.Load<AudioClip>("BGM/" + row._bgm, "BGM/brivor_2");
    public string nameInList => row._nameinlist;
    public Sprite? picBg => ModelAssets.Load<Sprite>("StagePic/" + row._picbg);
    public Sprite? picFg => ModelAssets.Load<Sprite>("StagePic/" + row._picfigures, "StagePic/StagePic_ZombieTrash");
    /// <summary>
    /// The default here answers an empty cell, so that the path never ends at the folder.
    /// </summary>
    public Sprite? SceneBackground => ModelAssets.Load<Sprite>(
        "ThemeBackgroundPic/" + (row._scenebackground.Length == 0 ? "Scene04_Sprite_BG" : row._scenebackground));
    public Theme Theme { get; }
    public MinionWhiteList WhiteList { get; }

    public override string name(Brivor.Language language) =>
        Cells.Translated(language, row._name, row._en, row._fr, row._ja, row._es, row._ru, row._de);
    /// <summary>
    /// The suffix _2 tells these columns from those of the name, since TableFile refuses a column
    /// name given twice.
    /// </summary>
    public override string description(Brivor.Language language) =>
        Cells.Translated(language, row._description, row._en_2, row._fr_2, row._ja_2, row._es_2, row._ru_2, row._de_2);
}
