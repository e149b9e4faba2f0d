/*
 * Builds the card on which the player chooses between story and commissions and wires it into a
 * GameModeSelection. Both choices come from Choice, which fills the Mode it is given.
 */
namespace Content.Title;

/// <summary>Story or commissions: what the map shows.</summary>
static class ModePanel
{
    internal static SceneObject Build() => Ui.Card<GameModeSelection>("Modes", 1060, 740, "選擇任務", "orange", (panel, cross) =>
    {
        // The card's own cross serves as the way to cancel, so no second button is needed.
        panel.Cancel = cross;
        return
        [
            Choice(panel.Campaign, "Story", -230, "主線故事", "StagePic/StagePic_Sunset", "Portraits/Rizade"),
            Choice(panel.Contract, "Commissions", 230, "委託任務", "StagePic/StagePic_Night", "Portraits/Videro"),
            Ui.Text("Description", new(Lower, 0, 160, 940, 70), "", 34).As(out panel.Description),
            Ui.Press("Confirm", new(Lower, 0, 32, 340, 108), "<icon=check> 確定", "green strong").As(out panel.Confirm),
        ];
    });

    /// <summary>
    /// The mode must exist already, since its fields are written here. At -230 and 230, two cards
    /// of 420 leave 40 between them.
    /// </summary>
    static SceneObject Choice(GameModeSelection.Mode mode, string name, float x, string text, string ground, string hero) =>
        Make(name, Widget<Button>(Upper, x, -70, 420, 400, b => b.Style = "card"),
            Ui.View("Selected", Spot.Whole, "card yellow").As(out mode.Selected),
            Ui.View("Picture", new(Upper, 0, -18, 384, 300), Resources.Load<Sprite>(ground)).As(out mode.Image),
            Ui.View("Hero", new(Upper, 0, -40, 280, 278), Resources.Load<Sprite>(hero)),
            Ui.Text("Text", new(Lower, 0, 12, 390, 60), text, 42)).As(out mode.Button);
}
