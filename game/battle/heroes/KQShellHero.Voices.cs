/// <summary>What a hero says of what happens.</summary>
public abstract partial class KQShellHero
{
    /// <summary>
    /// The lowest rarity that is remarked on: 4 gets a line, 3 gets none.
    /// </summary>
    const int RareFrom = 4;

    BattleVoice[] _BattleVoices = [];
    public IReadOnlyList<BattleVoice> BattleVoices => _BattleVoices;

    /// <summary>One of its lines for the moment, unless somebody has just said it.</summary>
    public void TalkCooldown(BattleVoiceState state)
    {
        if (Line(state, skipLast: true) is { } line) TalkCooldown(line);
    }

    /// <summary>
    /// Null when no line fits the moment, or when skipLast drops them all because LastWords holds
    /// their texts; the hero then stays silent.
    /// </summary>
    BattleVoice? Line(BattleVoiceState state, bool skipLast)
    {
        var lines = Array.FindAll(_BattleVoices, line => line.State == state && !(skipLast && LastWords.Contains(line.Text)));
        return lines.Length == 0 ? null : lines[Chance.Looks.Range(0, lines.Length)];
    }

    void SayUltimate()
    {
        if (Line(BattleVoiceState.Ultimate, skipLast: false) is not { Text: { Length: > 0 } text } line) return;
        // Has to come before the assignment, which would lose the only handle on the voice still
        // playing.
        StopUltimateVoice();
        UltimateVoice = KQAudio.SpawnAudioSource(Position, true, line.Clip, 1);
        Talk(new MivolDialogueModel(text, UltimateVoice));
    }

    void StopUltimateVoice()
    {
        // Stops the source only while it lives, is active and its clip is one of this hero's
        // lines; with another clip it plays on, and only the reference is dropped.
        if (UltimateVoice is { Destroyed: false, Object.Active: true } && UltimateVoice.Clip is { } clip && _BattleVoices.Any(line => line.Clip == clip)) UltimateVoice.Stop();
        UltimateVoice = null;
    }

    protected virtual void ItemPicked(KQItemCollector sender, KQItemCollector.PickedArgs args)
    {
        if (args.ItemDrop is KQItemDropInventory { Item.rare: >= RareFrom }) TalkCooldown(BattleVoiceState.PickingRareItem);
        else if (args.ItemDrop is KQItemDropHealth) TalkCooldown(BattleVoiceState.PickingHealthPack);
    }
}
