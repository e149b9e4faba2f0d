namespace Content.Title;

/// <summary>Story or commissions: what the map shows.</summary>
static class ModePanel
{
    internal static GameModeSelection Build()
    {
        SceneObject campaign = Choice("Story", -230, "主線故事", "StagePic/StagePic_Sunset", "Portraits/Rizade");
        SceneObject contract = Choice("Commissions", 230, "委託任務", "StagePic/StagePic_Night", "Portraits/Videro");
        GameModeSelection? panel = null;
        var card = Ui.Card("Modes", 1060, 740, "選擇任務", "orange", delegate { }, campaign, contract,
            Ui.Text("Description", new(Lower, 0, 160, 940, 70), "", 34),
            Ui.Press("Confirm", new(Lower, 0, 32, 340, 108), "<icon=check> 確定", "green strong"));
        card.Add<GameModeSelection>(p =>
        {
            panel = p;
            (p.Confirm, p.Cancel, p.Description) = (card.Part<Button>("Card/Confirm"), card.Part<Button>("Card/Close"), card.Part<Label>("Card/Description"));
            (p.Campaign.Button, p.Campaign.Image, p.Campaign.Selected) = Parts(campaign);
            (p.Contract.Button, p.Contract.Image, p.Contract.Selected) = Parts(contract);
        });
        return panel!;
    }

    static (Button, Image, SceneObject) Parts(SceneObject choice) => (choice.Part<Button>(), choice.Part<Image>("Picture"), choice.At("Selected"));

    static SceneObject Choice(string name, float x, string text, string ground, string hero) =>
        Thing(name, Widget<Button>(Upper, x, -70, 420, 400, b => b.Style = "card"),
            Ui.View("Selected", Spot.Whole, "card yellow"),
            Ui.View("Picture", new(Upper, 0, -18, 384, 300), Resources.Load<Sprite>(ground)),
            Ui.View("Hero", new(Upper, 0, -40, 280, 278), Resources.Load<Sprite>(hero)),
            Ui.Text("Text", new(Lower, 0, 12, 390, 60), text, 42));
}
