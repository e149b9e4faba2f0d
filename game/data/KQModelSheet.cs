using Halvemont.MobileGameBrivor.Model;
using KQModel;

namespace KQSheet;

/// <summary>The game data, built once from the tables.</summary>
public class KQModelSheet : IKQModel
{
    public Talents Talents { get; } = new([]);
    public KQModelList<IKQMHero, KQMHero.Name> heros { get; } = [];
    public KQModelList<IKQMMinion, Minion> shells { get; } = [];
    public KQModelList<IKQMStage, Stage> stages { get; } = [];
    public IReadOnlyList<IKQMStageGroup> stageGroupsCompaign { get; } = [];
    public KQModelList<IKQMAttack, Attack> ShellAttack { get; } = [];
    public KQModelList<IKQMInventory, ItemId> inventory { get; } = [];
    public Attributes attributes { get; } = [];
    public KQMDialogue[] dialogues(string section) => [];
    public KQMDialogue[] dialogues(KQMHero.Name hero, string section) => [];
    public string? localizeWithOriginalText(string originalText) => null;
    public ModificationItem[] ModificationItems() => [];
}
