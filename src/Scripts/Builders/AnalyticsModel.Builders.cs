namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    /// <summary>What a skip of this construction is called.</summary>
    public static (ItemName Item, string ProductionLine, int? Level) GetBuilderInfo(IBuilderUser? work) =>
        work switch
        {
            FacilityData facility => (ItemName.building_time_skip, GetFacilityName(facility.FacilityType, facility.Index), null),
            AirportUpgradable airport => (ItemName.upgrade_time_skip, GetItemName(ItemName.airport, airport.ID), airport.CurrentRank),
            DepositUpgradable safe => (ItemName.upgrade_time_skip, GetItemName(ItemName.deposit, safe.Index), safe.CurrentRank),
            GateUpgradable { CurrentRank: 1 } gate => (ItemName.building_time_skip, GetGateName(gate.ID), null),
            GateUpgradable gate => (ItemName.upgrade_time_skip, GetGateName(gate.ID), gate.CurrentRank),
            _ => (ItemName.building_time_skip, "", null),
        };
}

public sealed partial class AnalyticsModel
{
    /// <param name="prevIncome">Per minute, before it was finished.</param>
    public void ConstructionCompleted(EventName sourceType, string? sourceId, int prevIncome)
    {
        Send(
            EventName.construction_completed,
            ("source_type", $"{sourceType}"),
            ("source_id", $"{sourceId}"),
            ("sc_min_uplift", IncomeModel.TotalIncomePerMinute - prevIncome)
        );
        UpdateSafeUserProperty();
        UpdateBuildersUserProperty();
        UpdateIncomeUserProperty();
    }
}
