/*
 * Turns two airport events into analytics calls: an unlock goes out through GetItem as one item of
 * the airport category, a full storage through Send as named values. Both pass the short name
 * through GetAirportName, so the two kinds of report name an airport alike.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void AirportOpened(AirportUpgradable airport, int accountLevel) =>
        GetItem(
            EventName.account_level_up,
            ItemType.unlock,
            1,
            $"{accountLevel}",
            ItemCategory.airport,
            GetAirportName(airport.ShortName),
            $"airport_{airport.ID}",
            1
        );

    /// <summary>Its storage is full.</summary>
    public void AirportStorageNax(eWarehouseResourceType resource, int capacity, int airportLevel, string airportShortName) =>
        Send(
            EventName.airport_storage_max,
            ("airport_name", GetAirportName(airportShortName)),
            ("airport_level", airportLevel),
            ("storage_capacity", capacity),
            ("material", $"{resource}")
        );
}
