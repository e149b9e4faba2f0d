using System.Globalization;

namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>What works on the hero at the moment. Buffs without a description are nobody's business.</summary>
public class BuffDisplayer : Component
{
    [SceneSet(Needed = true)] public Transform? TextContainer, RuntimeIconContainer;
    [SceneSet(Needed = true)] public KQMaintitleCell? TextPrefab, IconPrefab;

    readonly List<KQMBuff> shown = [];

    public void Refresh(IReadOnlyList<KQBuff> buffes)
    {
        List<KQMBuff> told = [.. buffes.Select(buff => buff.data).Where(data => !string.IsNullOrEmpty(data.Description))];
        // Mostly nothing has changed since the last look.
        if (told.SequenceEqual(shown)) return;
        shown.Clear();
        shown.AddRange(told);
        MIVOL.Utility.UIContainerRefresh(TextContainer!, TextPrefab!, told, (data, cell) => cell.Text!.Text = string.Format(CultureInfo.InvariantCulture, data.Description!, data.value));
        MIVOL.Utility.UIContainerRefresh(RuntimeIconContainer!, IconPrefab!, told, (data, cell) =>
        {
            cell.Image!.Sprite = data.Icon;
            cell.Image.Object.SetActive(data.Icon != null);
        });
    }
}
