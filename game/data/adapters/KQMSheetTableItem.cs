/*
 * Answers the inventory interface with empty or zero defaults for items that come from table rows.
 * Rarity, category, name and description are abstract, so a concrete kind does not compile without
 * them. Name goes through the subclass's name(language) with the hub's language at each read, so
 * it follows a change of language.
 */
namespace KQSheet;

/// <summary>An item from a row. What its table doesn't know is nothing: each kind says only what it has.</summary>
public abstract class KQMSheetTableItem : KQMSheetItemBase, IKQMInventory
{
    public override string? SkeletonFood => "";

    /// <summary>What only this item does: a class of ItemSpecials.</summary>
    public virtual string Special => "";

    public virtual int Weight => 0;
    public virtual bool ShellEjectiing => false;
    public virtual Minion idMinion => Minion.none;
    public virtual string BackgroundStory => "";
    public virtual string SpecialFeature => "";
    public virtual Pose pose => Pose.none;
    public virtual ItemCategory slot => Slot;
    public abstract byte rare { get; }
    public abstract string category(Brivor.Language language);
    public virtual KQBackendDataItem.Attribute[] attributesFix => [];
    /// <summary>
    /// Not virtual, unlike its neighbours: a subclass cannot override it.
    /// </summary>
    public uint price => 0;
    public virtual byte MaxModificationSocketCount => 0;
    public virtual float health => 0;
    public virtual float armor => 0;
    public virtual float speed => 0;
    public virtual string handRight => "";
    public virtual string handLeft => "";
    public virtual float cooldown => 0;
    public virtual float duration => 0;
    public virtual byte count => 0;
    /// <summary>
    /// Empty rather than null, so that code which filters the attacks, as KQMSheetWeapon.Make does,
    /// needs no check.
    /// </summary>
    public virtual IKQMAttack[] attacks => [];
    public virtual bool GachyaAvailable => false;
    public virtual string BattleDropAvailable => "";

    public string id => ItemIdInString;
    public string Name => name(Hub.language);
    public abstract string name(Brivor.Language language);
    public abstract string description(Brivor.Language language);
}
