namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>The hero fires while it is held, and a moment longer.</summary>
public class AttackButton : Component, IPointerDown, IPointerUp
{
    KQShellHero? Player;

    public void Initialize(KQShellHero player) => Player = player;

    public void OnPointerDown(PointerEvent pointer) => Player.OrNull()?.CeasefireCounter.Press();
    public void OnPointerUp(PointerEvent pointer) => Player.OrNull()?.CeasefireCounter.Reset();
}
