using System.Globalization;
using MIVOL;

/// <summary>Offers for gems, some of them only for a while.</summary>
public class KQMaintitleStore : KQMaintitleContainerScroll<KQBackendDataStoreItem, KQMaintitleStoreCell>
{
    const float Blink = .5f, Look = .2f, Thanks = 2;                // seconds

    [SceneSet] public KQMaintitleTopbar? _topbar;
    [SceneSet] public MivolHVSCondition? _conditionFail;
    [SceneSet] public SceneObject? _pageTopBarNone, _popProccessing, _popSuccess, _deadlineDisplay;
    [SceneSet] public Image? _sale, _image;
    [SceneSet] public Sprite? _templateFree, _templateSale;
    [SceneSet] public Label? _discount, _deadline, _price, _priceDscounted, _identity;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();

    IEnumerator? _updateTime;

    public IKQBackend backend => Hub.Backend;

    protected override KQBackendDataStoreItem[] getDatasWhenRefresh =>
        [new(StoreGoodsType.item, 0, new(ItemId.weapon_Pistol_LittePinkBadAss_5), KQMBuff.Ids.None, Minion.none, 0, DateTime.MinValue)];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        data = getData(0);
        _tutorial.check(KQBackend.Achievement.tutorialStore);
        MivolAlarm.Replace(ref _updateTime, CountDown());
    }

    protected override void OnDisabled()
    {
        MivolAlarm.Cancel(_updateTime);
        if (_pageTopBarNone != null) MivolFSM.transit(_pageTopBarNone);
    }

    protected override void onCellAppear(KQMaintitleStoreCell cell, int i)
    {
        base.onCellAppear(cell, i);
        cell.apply(getData(i));
    }

    protected override void onSelectCell(KQBackendDataStoreItem offer)
    {
        var description = "buff";
        if (offer.item?.GetModelData() is { } model)
        {
            _image?.Sprite = model.sprite;
            description = KQMaintitleEquipment.detailDescription(offer.item);
        }
        if (_sale != null)
        {
            _sale.Object.SetActive(offer.PercentDiscount > 0);
            _sale.Sprite = offer.IsFree ? _templateFree : _templateSale;
        }
        _discount?.Text = offer.IsFree ? "" : KQMaintitleEquipment.Number(offer.PercentDiscount);
        _deadlineDisplay?.SetActive(offer.deadline > Clock.Now);
        if (_price != null)
        {
            _price.Text = $"{offer.price}";
            _price.Object.SetActive(offer.PercentDiscount > 0);
        }
        _priceDscounted?.Text = $"{offer.ToPay}";
        _identity?.Text = $"Type:{offer.type} ,Id:\n{description}";
        ShowTimeLeft("{0}:{1}:{2}");
    }

    void ShowTimeLeft(string format)
    {
        var left = data.deadline - Clock.Now;
        _deadline?.Text = string.Format(CultureInfo.InvariantCulture, format, left.Hours, left.Minutes, left.Seconds);
    }

    IEnumerator CountDown()
    {
        while (true)
        {
            var running = data.deadline > Clock.Now;
            _deadlineDisplay?.SetActive(running);
            if (!running)
            {
                yield return new WaitSeconds(Look);
                continue;
            }
            yield return new WaitSeconds(Blink);
            ShowTimeLeft("{0}:{1}:{2}");
            yield return new WaitSeconds(Blink);
            ShowTimeLeft("{0}:{1}'{2}");
        }
    }

    public void buyTheSelectedItem()
    {
        var offer = data;
        if (Me.gems < offer.price)
        {
            Log.Info("backend.currentUser.gems<data.priceGem");
            this.send(_conditionFail);
            return;
        }
        _popProccessing?.SetActive(true);
        if (offer.type == StoreGoodsType.buff || offer.item == null) Log.Info("buy a buff");
        else if (Me.Inventory.FindByObjectId(offer.item.ObjectId) == null)
        {
            Me.gems -= offer.ToPay;                                 // only for what he doesn't have yet
            Me.Inventory.Add(offer.item);
        }
        backend.SaveUserData(() =>
        {
            _topbar?.refresh();
            _popProccessing?.SetActive(false);
            _popSuccess?.SetActive(true);
            MivolAlarm.Invoke(HideThanks, Thanks);
        });
    }

    void HideThanks() => _popSuccess?.SetActive(false);

    public void sugerEat() { }
}

public class KQMaintitleStoreCell : KQMaintitleCellScrollLeaning
{
    [SceneSet] public Image? _icon, _star, _imageTemplate;
    [SceneSet] public Label? _name, _level, _discountValue;
    [SceneSet] public Sprite? _discountTemplate, _free;

    public void apply(KQBackendDataStoreItem offer)
    {
        var language = Hub.language;
        _discountValue?.Text = offer.PercentDiscount <= 0 || offer.IsFree ? "" : KQMaintitleEquipment.Number(offer.PercentDiscount);
        if (_imageTemplate != null)
        {
            _imageTemplate.Object.SetActive(offer.PercentDiscount > 0);
            _imageTemplate.Sprite = offer.IsFree ? _free : _discountTemplate;
        }
        var model = string.IsNullOrEmpty(offer.item?.ObjectId) ? null : offer.item.GetModelData();
        if (model == null) Log.Info(offer.buff.ToString());
        if (_star != null)
        {
            _star.Object.SetActive(model != null);
            _star.Sprite = KQAsset.playerAsset?.stars(model?.rare ?? 0);
        }
        _icon?.Sprite = model != null ? model.sprite : Hub.GetResourceCache<Sprite>("InventoryIcon/iconRush");
        _name?.Text = model?.ShownName() ?? new KQMBuff(offer.buff).name(language);
        _level?.Text = model != null ? "0" : "--";
    }
}
