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
        // A talent that grows with each hit would fill the picture with equal lines.
        var lines = told.GroupBy(data => (Text: string.Format(CultureInfo.InvariantCulture, data.Description!, data.value), data.Icon)).ToArray();
        MIVOL.Utility.UIContainerRefresh(TextContainer!, TextPrefab!, lines, (line, cell) => cell.Text!.Text = line.Count() is > 1 and var times ? $"{line.Key.Text} ×{times}" : line.Key.Text);
        MIVOL.Utility.UIContainerRefresh(RuntimeIconContainer!, IconPrefab!, lines, (line, cell) =>
        {
            cell.Image!.Sprite = line.Key.Icon;
            cell.Image.Object.SetActive(line.Key.Icon != null);
        });
    }
}
