/// <summary>Turns what the player does into orders for his hero.</summary>
public class KQGhostPlayer(KQShell unit)
{
    /// <summary>The hero turns to the nearest enemy when it begins to shoot.</summary>
    public bool autoFace;

    public KQShellHero? shell { get; } = unit as KQShellHero;
    public IKQInput? input { get; set; }

    public void setMyPlayerInput(IKQInput? input) => this.input = input;

    /// <summary>Once a tick.</summary>
    public void think() => throw new NotImplementedException();

    /// <summary>A button of the interface was pressed.</summary>
    public void slot(object? ui, KQMSlot slot) => shell?.slotUse(slot);
}
