/// <summary>A gem for something that nobody knows before.</summary>
public class KQMaintitleCasino : KQMaintitleBackend
{
    [SceneSet] public KQMaintitleTopbar? _topbar;
    [SceneSet] public SceneObject? _detailGroup;
    [SceneSet] public Label? _name, _description;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();
    [SceneSet] public List<ItemId> casinoContent = [ItemId.standard_weapon_sniper];

    protected override void OnEnabled() => _tutorial.check(KQBackend.Achievement.tutorialCasino);

    public void gamble()
    {
        var (hub, me) = (Hub, Me);
        var item = new KQBackendDataItem(MIVOL.Utility.RandomChoose(casinoContent));
        me.gems--;
        me.Inventory.Insert(0, item);
        hub.PopMessegeFill("Proccessing");
        backend.SaveUserData(() =>
        {
            var model = item.GetModelData();
            _name?.Text = model?.ShownName() ?? "";
            _description?.Text = $"{model?.ShownDescription()}\n{KQMaintitleEquipment.detailDescription(item)}";
            _detailGroup?.SetActive(true);
            _topbar?.refresh();
            hub.PopMessegeClear();
        });
    }
}
