using KQModel;

namespace KQSheet;

/// <summary>A kind of unit from one row of an enemy table.</summary>
public abstract class KQMSheetShell : KQMObject, IKQMMinion
{
    protected const float SpeedWalk = 2;
    protected const int PointsPerHealthCell = 100;

    readonly float[] supplies;

    protected List<KQMShell.Tag> Tags { get; }

    protected KQMSheetShell(string id, List<string> tags, params string[] supplyCells) : base(id)
    {
        MinionId = Cells.Named<Minion>(id);
        Tags = [.. Cells.AllNamed<KQMShell.Tag>(tags)];
        supplies = Array.ConvertAll(supplyCells, cell => Cells.NumberOr(cell));
    }

    public virtual Minion MinionId { get; }
    public abstract string IconString { get; }
    public abstract int armor { get; }
    public int hp { get; protected init; }
    public float AttackScaler { get; protected init; } = 1;
    public float speedRun { get; protected init; }
    public float furyChargePpint { get; protected init; }
    public byte rareWeight { get; protected init; }
    public string idAnimation { get; protected init; } = "";
    public KQAudio.Group soundFxAppear { get; protected init; }
    public KQAudio.Group soundFxDie { get; protected init; }
    public KQAudio.Group soundFxHitBlade { get; protected init; }
    public KQAudio.Group soundFxHitBullet => soundFxHitBlade;

    public virtual IReadOnlyList<KQMShell.Tag> tags => Tags;
    public virtual Sprite? icon => ModelAssets.Load<Sprite>("ShellIcons/" + IconString, "ShellIcons/Icon_Unknow");

    /// <summary>A kind without a template of its own comes as the plain zombie.</summary>
    public virtual KQShell? prefab
    {
        get
        {
            if (ModelAssets.Load<KQShell>($"Shells/[{id}]") is { } own) return own;
            if (Log.Development) Log.Missing("no prefab : " + id);
            return ModelAssets.Load<KQShell>($"Shells/[{Minion.ZombieDidaDaZez}]");
        }
    }

    public float dropRateBattleSupply(KQBattle.Supply name) =>
        (int)name >= 0 && (int)name < supplies.Length ? supplies[(int)name] : 0;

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
