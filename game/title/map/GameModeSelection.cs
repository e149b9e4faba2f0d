/*
 * Lets the player look at a mode before taking it. Pressing a mode calls Refresh again with that
 * state, so the pending choice lives only in the handlers' captured arguments. Only Confirm passes
 * it to the caller, who also has to close the panel; Cancel hides it and reports nothing.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>The player chooses what the map shows.</summary>
public class GameModeSelection : Component
{
    [SceneSet]
    public sealed class Mode
    {
        [SceneSet] public Button? Button;
        [SceneSet] public Image? Image;
        [SceneSet] public SceneObject? Selected;
    }

    static readonly Colour unchosen = new(.6f, .6f, .6f);

    [SceneSet] public Button? Confirm, Cancel;
    [SceneSet] public Label? Description;
    [SceneSet] public Mode Campaign = new(), Contract = new();

    public void Refresh(WorldState current, Action<WorldState> confirmed)
    {
        Show(Campaign, WorldState.Story);
        Show(Contract, WorldState.Routine);
        Description?.Text = current == WorldState.Story ? "進行特級特工的主線故事。" : "進行位於 Rorad 市的隨機委託或高級挑戰。";
        // Captures the state of this Refresh, so it must be bound anew after each press.
        Confirm.ResetOnClick(() => confirmed(current));
        Cancel.ResetOnClick(() => Object.SetActive(false));

        void Show(Mode mode, WorldState state)
        {
            mode.Selected?.SetActive(current == state);
            mode.Image?.Colour = current == state ? Colour.White : unchosen;
            mode.Button.ResetOnClick(() => Refresh(state, confirmed));
        }
    }
}
