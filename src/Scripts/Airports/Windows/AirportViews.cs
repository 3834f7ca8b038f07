/*
 * Finds the island model for an airport's portrait by looking its ID up in a fixed table of names
 * under Map/Views. An ID without an entry gets the home island, so an airport with an island of
 * its own has to be listed here.
 */
namespace Quillmoor.Scripts;

/// <summary>The islands of the airports, for portraits.</summary>
public static class AirportViews
{
    private static readonly Dictionary<int, string> Names = new()
    {
        [AirportID.NA_LOS_ANGELES] = "LosAngeles",
        [AirportID.NA_PHEONIX] = "Phoenix",
        [AirportID.NA_DENVER] = "Denver",
        [AirportID.NA_MIAMI] = "Miami",
        [AirportID.NA_NEW_YORK] = "NewYork",
        [AirportID.NA_VANCOUVER] = "Vancouver",
        [AirportID.NA_MEMPHIS] = "Memphis",
        [AirportID.NA_MONTREAL] = "Montreal",
        [AirportID.NA_WINNIPEG] = "Winnipeg",
        [AirportID.NA_HOUSTON] = "Houston",
        [AirportID.NA_SAN_FRANCISCO] = "SanFrancisco",
    };

    public static Model? Of(AirportUpgradable airport) =>
        Game.Current.Resources.Get<Model>(Names.TryGetValue(airport.ID, out var name) ? $"Map/Views/{name}" : "Map/HomeIsland");
}
