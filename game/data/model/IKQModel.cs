using Halvemont.MobileGameBrivor.Model;

/// <summary>The read-only game data.</summary>
public interface IKQModel
{
    Talents Talents { get; }
    KQModelList<IKQMHero, KQMHero.Name> heros { get; }
    KQModelList<IKQMMinion, KQModel.Minion> shells { get; }
    KQModelList<IKQMStage, KQModel.Stage> stages { get; }

    /// <summary>The campaign's groups of stages, in the order in which their names first occur.</summary>
    IReadOnlyList<IKQMStageGroup> stageGroupsCompaign { get; }

    /// <summary>The attacks of units. Weapons and items carry their own.</summary>
    KQModelList<IKQMAttack, KQModel.Attack> ShellAttack { get; }
    KQModelList<IKQMInventory, KQModel.ItemId> inventory { get; }
    Attributes attributes { get; }

    /// <summary>The lines of a section, as told when that hero is the player's main hero.</summary>
    KQMDialogue[] dialogues(string section);
    KQMDialogue[] dialogues(KQMHero.Name hero, string section);

    /// <summary>The text in the present language; null when nobody has translated it.</summary>
    string? localizeWithOriginalText(string originalText);
    ModificationItem[] ModificationItems();
}

public interface IKQMObject
{
    /// <summary>The row id, item id or enumeration name by which lists find the entry.</summary>
    string id { get; }

    /// <summary>The name in the hub's present language.</summary>
    string Name { get; }
    string name(Brivor.Language language);
    string description(Brivor.Language language);
}

/// <summary>Anything that carries stats.</summary>
public interface IKQMAttributeInstance
{
    float value(KQMAttribute.Group group);
}
