using Halvemont.MobileGameBrivor.Model;

/// <summary>What the battle has brought: the rewards after a victory are reckoned from it.</summary>
public partial class KQBattleManager
{
    readonly List<IKQMInventory> _itemPicked = [];
    int __money;

    /// <summary>What was earned goes into the hire shop's purse too.</summary>
    public int money
    {
        get => __money;
        set
        {
            uiGoodsManager.fund = (uint)Math.Clamp(uiGoodsManager.fund + (long)value - __money, 0, uint.MaxValue);
            __money = value;
        }
    }

    public int deathCountOfMyTeammates { get; private set; }
    public float durationSinceBattleStartedInSeconds => SecondsBefore + Clock.Time - _timeStartBattle;

    /// <summary>That an earlier scene of the same mission has taken.</summary>
    public float SecondsBefore { get; set; }
    public IKQMInventory[] loots => [.. _itemPicked];
    public Materials CollectedMaterials { get; } = [];
    public ReadonlyMaterials Materials => new(CollectedMaterials.ToDictionary(pair => pair.Material, pair => pair.Number));

    public void itemPickingRegister(IKQMInventory? item)
    {
        if (item == null) return;
        Log.Info($"Picked Item:{item.Name}");
        _itemPicked.Add(item);
    }

    /// <summary>Stages also send members away who are in good health.</summary>
    public void onMemberFaint(object? sender, KQTeam.Report report)
    {
        if (report.Applicant is { Dead: true } fallen && fallen.Team == teamHero) deathCountOfMyTeammates++;
    }
}
