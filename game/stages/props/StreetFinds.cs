/// <summary>What can be broken in a street whose script doesn't care for it. Each prop moves to where the street has room for it.</summary>
public class StreetFinds : Component
{
    [SceneSet] public Transform[] GiftBoxes = [], GasTanks = [], TreasureBoxes = [], Tombs = [];

    /// <summary>Tanks that one hit bursts: the blast of one reaches the next.</summary>
    [SceneSet] public Transform[] DentedTanks = [];

    protected override void OnStart()
    {
        foreach (var find in (Transform[])[.. GiftBoxes, .. GasTanks, .. DentedTanks, .. TreasureBoxes, .. Tombs]) find.Position = Ground.Nearest(find.Position);
        var toolkit = JuskBattleSingleton.Instance;
        toolkit.initGiftBoxies(GiftBoxes);
        toolkit.initGasTanks([.. GasTanks, .. DentedTanks]);
        foreach (var tank in toolkit.GasTanks.TakeLast(DentedTanks.Length)) tank._HP = 1;
        toolkit.initTreasureBoxies(TreasureBoxes);
        toolkit.initTomb(Tombs);
    }
}
