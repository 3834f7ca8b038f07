namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>An airport that can be built, or is being built.</summary>
public sealed class AirportUnlockSample : ConstructionSample
{
    public int Airport;

    public override WindowOptions Stage()
    {
        var airport = Get<MapModel>().GetAirportData(Airport)!;
        airport.SaveData.PurchaseType = SecondsLeft == null ? ePurchaseType.AvailableToPurchase : ePurchaseType.Building;
        SetTimer(airport);
        return new BaseConstructionWindow<AirportUpgradable>.Options(airport);
    }
}

/// <summary>An airport of some rank.</summary>
public sealed class AirportSample : ConstructionSample
{
    public int Airport,
        Rank = 1;
    public bool HasAllLevels;

    public override WindowOptions Stage()
    {
        var airport = Get<MapModel>().GetAirportData(Airport)!;
        (airport.SaveData.PurchaseType, airport.SaveData.CurrentRank) = (ePurchaseType.Purchased, Math.Min(Rank, airport.Ranks));
        airport.SaveData.CurrentLevelProgress = HasAllLevels ? airport.LevelsForNextRank : airport.LevelsForNextRank / 2;
        airport.SetUpgradeStatus(HasAllLevels ? eUpgradeStatus.Rank : eUpgradeStatus.Level);
        airport.CalculateStartProperties();
        SetTimer(airport);
        return new AirportUpgradeWindowOptions { airportUpgradable = airport };
    }
}

public sealed class HeadquartersSample : StagedSample
{
    public override WindowOptions Stage() => new AirportHQWindowOptions { airportUpgradable = Get<MapModel>().GetRegionHeadquarter(0)! };
}
