using Sheet;
using static BattleVoiceState;

/// <summary>The moments at which units have something to say.</summary>
public enum BattleVoiceState
{
    None, Eating, Ultimate, Reloading, Dead, Push, Idle, Controled, EliteKilling, KillingSpree, Start, Revive, PickingRareItem,
    Victory, PickingHealthPack,
}

/// <summary>Something to say: the words, their sound and the moment.</summary>
public record struct BattleVoice(string? Text, AudioClip? Clip, BattleVoiceState State)
{
    public record struct StatePair(BattleVoiceState State, string Text);

    /// <summary>All lines of a hero. A moment with several lines has that many variants; a line without its sound is left out.</summary>
    public static BattleVoice[] Load(string character)
    {
        var voices = new List<BattleVoice>();
        foreach (var row in HeroVoice.Instance.Rows)
        {
            if (row._hero != character) continue;
            Add(row._hurtfile, row._hurttext, Controled);
            Add(row._eatfile, row._eattext, Eating);
            Add(row._pushfile, row._pushtext, Push);
            Add(row._ultimatefile, row._ultimatetext, Ultimate);
            Add(row._idlefile, row._idletext, Idle);
            Add(row._reloadfile, row._reloadtext, Reloading);
            Add(row._deadfile, row._deadtext, Dead);
            Add(row._killelitefile, row._killelitetext, EliteKilling);
            Add(row._killingspreefile, row._killingspreetext, KillingSpree);
            Add(row._startfile, row._starttext, Start);
            Add(row._revivefile, row._revivetext, Revive);
            Add(row._pickrareitem, row._pickraretext, PickingRareItem);
            Add(row._victoryfile, row._victorytext, Victory);
            Add(row._pickhealthfile, row._pickhealthtext, PickingHealthPack);
        }
        return [.. voices];

        void Add(string file, string text, BattleVoiceState state)
        {
            if (file.Length > 0 && ModelAssets.Load<AudioClip>($"Voice/{character}Story/{file}") is { } clip)
                voices.Add(new BattleVoice(text, clip, state));
        }
    }

    /// <summary>The moments that people ask for by name.</summary>
    public static IEnumerable<StatePair> StatePairs()
    {
        yield return new(Eating, "吃東西");
        yield return new(Ultimate, "大絕招");
        yield return new(Reloading, "子彈裝填");
        yield return new(Dead, "死亡動畫");
        yield return new(Push, "攻擊台詞");
        yield return new(Idle, "放著不動");
        yield return new(Controled, "疼痛(被攻擊)");
    }
}
