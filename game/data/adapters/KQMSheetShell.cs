/*
 * Turns an enemy row into a minion model. Cells are fetched by column name, so tables with
 * different row types can share this constructor, which parses them once. Derived classes supply
 * the armour value, the texts and, if needed, another health scale. Icon and prefab are loaded on
 * access with a fallback, and the members at the end give fixed answers.
 */
using Sheet;

namespace KQSheet;

/// <summary>A kind of unit from one row. The three enemy tables share their columns and differ in a scale or two.</summary>
public abstract class KQMSheetShell : KQMObject, IKQMMinion
{
    const float SpeedWalk = 2;

    /// <summary>
    /// The number of a KQBattle.Supply value is the index into this array.
    /// </summary>
    readonly float[] supplies;

    protected List<KQMShell.Tag> Tags { get; }

    protected KQMSheetShell(SheetRow row, int pointsPerHealthCell = 100) : base(row.Id)
    {
        // A column is found by its name at run time, so the compiler does not notice a renamed
        // heading.
        string Cell(string column) => row.GetStringData(column);

        MinionId = Cells.Named<Minion>(row.Id);
        // Empty pieces are dropped before parsing: "a||b" gives two tags and an empty cell gives
        // none.
        Tags = [.. Cell("tags").Split('|').Where(tag => tag.Length > 0).Select(Cells.Named<KQMShell.Tag>)];
        // The order of these columns must follow the numbers of KQBattle.Supply, or
        // dropRateBattleSupply returns the rate of another supply.
        supplies = [.. new[] { "health30", "health60", "ammo25", "ammo50", "subweaponpack" }.Select(column => Cells.Number(row, Cell(column), column: column))];
        // The cast drops what is left of a fraction after scaling: at the usual 100 points, a cell
        // of 2.555 gives 255.
        hp = (int)(Cells.NumberOr(Cell("hp")) * pointsPerHealthCell);
        AttackScaler = Cells.NumberOr(Cell("attackrate"), 1);
        // The cell is a share of the hero's running speed, so 0.5 is half as fast.
        speedRun = Cells.NumberOr(Cell("speedmove")) * KQMHero.SpeedRun;
        furyChargePpint = Cells.NumberOr(Cell("furygainpercent"));
        rareWeight = Cells.ByteOr(Cell("rareweight"));
        // Any text counts, even "0". The cell only says whether there is armour, and the derived
        // class decides how much.
        HasArmor = Cell("armor").Length > 0;
        IconString = Cell("icon");
        idAnimation = Cell("idanimation");
        soundFxAppear = Cells.Named<KQAudio.Group>(Cell("sfxappear"));
        soundFxDie = Cells.Named<KQAudio.Group>(Cell("sfxdie"));
        soundFxHitBlade = Cells.Named<KQAudio.Group>(Cell("soundfxhit"));
    }

    protected bool HasArmor { get; }
    public virtual Minion MinionId { get; }
    public virtual string IconString { get; }
    public abstract int armor { get; }
    public int hp { get; }
    public float AttackScaler { get; }
    public float speedRun { get; }
    public float furyChargePpint { get; }
    public byte rareWeight { get; }
    public string idAnimation { get; }
    public KQAudio.Group soundFxAppear { get; }
    public KQAudio.Group soundFxDie { get; }
    public KQAudio.Group soundFxHitBlade { get; }
    public KQAudio.Group soundFxHitBullet => soundFxHitBlade;

    public virtual IReadOnlyList<KQMShell.Tag> tags => Tags;
    public virtual Sprite? icon => ModelAssets.Load<Sprite>("ShellIcons/" + IconString, "ShellIcons/Icon_Unknow");

    /// <summary>A kind without a template of its own comes as the plain zombie.</summary>
    public virtual KQShell? prefab
    {
        get
        {
            // The template is looked up by the id in square brackets. A missing one is logged in
            // development only, and the result can still be null if the zombie's template does not
            // load either.
            if (ModelAssets.Load<KQShell>($"Shells/[{id}]") is { } own) return own;
            if (Log.Development) Log.Missing("no prefab : " + id);
            return ModelAssets.Load<KQShell>($"Shells/[{Minion.ZombieDidaDaZez}]");
        }
    }

    /// <summary>
    /// With five columns the values 0 to 4 have a rate, and a supply outside them gets 0 instead of
    /// an exception.
    /// </summary>
    public float dropRateBattleSupply(KQBattle.Supply name) =>
        (int)name >= 0 && (int)name < supplies.Length ? supplies[(int)name] : 0;

    /// <summary>
    /// It is implemented explicitly because id on the model itself is the row's text, while the
    /// interface asks for the enum value.
    /// </summary>
    Minion IKQMMinion.id => MinionId;
    public float balance => hp;
    public float speedWalk => SpeedWalk;
    public int healthRegenerate => 0;
    public int resistence => 0;
    public float timeControlFree => 0;
    public float Avoid => 0;
    public bool walkThrough => false;
    public bool hurtFlash => false;
    public IReadOnlyList<string> radars => [];
    public string deadState => "";
    public string thought => "";
    public string skin => "";
    public SkeletonData? skeletonAnimation => null;
}
