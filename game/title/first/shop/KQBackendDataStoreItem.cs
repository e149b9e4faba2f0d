public enum StoreGoodsType { item, slave, buff }

/// <summary>An offer of the store, for gems.</summary>
public record struct KQBackendDataStoreItem(StoreGoodsType type, float PercentDiscount, KQBackendDataItem? item, KQMBuff.Ids buff, KQModel.Minion slave,
    int price, DateTime deadline)
{
    /// <summary>More than all of it off is a present.</summary>
    public readonly int ToPay => Math.Max(0, (int)(price * (1 - PercentDiscount * .01f)));
    public readonly bool IsFree => PercentDiscount > 100;
}
