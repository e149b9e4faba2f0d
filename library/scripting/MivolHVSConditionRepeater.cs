/// <summary>Sends again and again while it is enabled. Any other send counts as one of them.</summary>
public class MivolHVSConditionRepeater : MivolHVSCondition
{
    /// <summary>Seconds between two sends, and their spread.</summary>
    [SceneSet] public float delay = 1, noise;

    /// <summary>How often; 0 without end.</summary>
    [SceneSet] public int length;

    /// <summary>The sends that are still to come.</summary>
    public float waveNow { get; private set; }

    protected override void OnEnabled() => start();
    protected override void OnDisabled() => CancelCalls();

    public void start()
    {
        CancelCalls();
        waveNow = length == 0 ? float.PositiveInfinity : length;
        Next();
    }

    public override void send()
    {
        base.send();
        if (--waveNow > 0) Next();
    }

    void Next() => CallLater(nameof(send), delay + Chance.Game.Value * noise);
}
