/*
 * Models a grenade from one row of the grenade table. The constructor builds a single KQMAttack
 * for the blast, adds a control effect and up to two buffs where the row names them, and stores it
 * as the only element of attacks. Rarity, cooldown, delay and count are parsed there too, while
 * texts and sprite come from the row on access.
 */
using Sheet;

namespace KQSheet;

public class KQMSheetGrenade : KQMSheetTableItem
{
    const float PointsPerDamageCell = 100;
    /// <summary>
    /// These stand in where the row's distance or cooldown cell holds no number.
    /// </summary>
    const float UsualDistance = 3, UsualCooldown = 10;

    readonly GrenadeRow row;

    /// <summary>
    /// The argument is the row id of the table. ItemIdInString returns the _itemid column instead,
    /// so the two keys should not be mixed up.
    /// </summary>
    public KQMSheetGrenade(string id) : this(Grenade.Instance.GetRow(id)!) { }

    public KQMSheetGrenade(GrenadeRow row)
    {
        // The field must be set before AddBuff is called, since that method takes the effect name
        // from it and not from a parameter.
        this.row = row;
        rare = Cells.ByteOr(row._rare, 1);
        cooldown = Cells.NumberOr(row._cooldown, UsualCooldown);
        // The duration of a grenade comes from the delay column.
        duration = Cells.NumberOr(row._delay);
        count = Cells.ByteOr(row._count, 1);

        // A damage cell of 2.5 gives 250 points. The three tags are the same for each grenade and
        // do not come from the row.
        var blast = new KQMAttack
        {
            damage = Cells.Number(row, row._damage) * PointsPerDamageCell,
            take = Cells.Whole(row, row._take),
            radius = Cells.Number(row, row._radius),
            tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.explode, KQMAttack.Tag.subweapon],
            distance = Cells.NumberOr(row._distance, UsualDistance),
            FxHitName = row._fxhit,
            SfxLaunch = [row._sfxlaunch],
            SfxHit = [row._sfxhit],
        };
        // Only a filled cell creates a control, and it then has a probability of 1. Without the
        // test, a grenade with no control word would carry a control object too.
        if (row._control.Length > 0)
            blast.control = new KQMControl(Cells.Named<KQMControl.Type>(row._control), Cells.Number(row, row._controlduration), 1);
        AddBuff(blast, row._buffid, row._buffattribute, row._buffvalue, row._buffduration);
        AddBuff(blast, row._buffid2, row._buffattribute2, row._buffvalue2, row._buffduration2);
        attacks = [blast];
    }

    void AddBuff(KQMAttack blast, string id, string attribute, string value, string duration)
    {
        // An empty id means that this set of columns is unused, and its other cells are not read.
        // Since the second set is tested on its own, it can be filled while the first is empty.
        if (id.Length == 0) return;
        blast.buffsAttach.Add(new KQMBuff(Cells.Named<KQMBuff.Ids>(id))
        {
            AttributeGroup = Cells.Named<KQMAttribute.Group>(attribute),
            value = Cells.NumberOr(value),
            duration = Cells.NumberOr(duration),
            prfabFxAttachFileName = row._bufffx,
        });
    }

    public override string ItemIdInString => row._itemid;
    public override string ItemSprite => row._icon;
    public override ItemCategory Slot => ItemCategory.Grenade;
    public override string Special => row._special;

    public override int Weight => row._weight;
    public override string BackgroundStory => row._backgroundstory;
    public override string SpecialFeature => row._description_2;
    public override Pose pose => Pose.throwing;
    public override byte rare { get; }
    public override string category(Brivor.Language language) => "手雷";
    public override byte MaxModificationSocketCount => 1;
    public override float cooldown { get; }
    public override float duration { get; }
    public override byte count { get; }
    public override IKQMAttack[] attacks { get; }
    public override bool GachyaAvailable => row._gachya.Length > 0;
    public override string BattleDropAvailable => row._battledrop;

    public override string name(Brivor.Language language) => row._name;
    public override string description(Brivor.Language language) => row._description;
}
