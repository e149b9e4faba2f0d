/// <summary>What can be broken in a street whose script doesn't care for it. Each thing moves to where the street has room for it.</summary>
public class StreetFinds : Component
{
    [SceneSet] public Transform[] GiftBoxes = [], GasTanks = [], TreasureBoxes = [], Tombs = [];

    protected override void OnStart()
    {
        foreach (var find in (Transform[])[.. GiftBoxes, .. GasTanks, .. TreasureBoxes, .. Tombs]) find.Position = Ground.Nearest(find.Position);
        var toolkit = JuskBattleSingleton.Instance;
        toolkit.initGiftBoxies(GiftBoxes);
        toolkit.initGasTanks(GasTanks);
        toolkit.initTreasureBoxies(TreasureBoxes);
        toolkit.initTomb(Tombs);
    }
}
