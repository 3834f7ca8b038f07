namespace Quillmoor.Scripts;

/// <summary>What the states and services of a flight are called, in the HUD and the flight plan alike.</summary>
public static class FlightTerms
{
    public const string TakeOff = "FlightStates/UIKEY_FLIGHT_STATE_TAKE_OFF",
        Landing = "FlightStates/UIKEY_FLIGHT_STATE_LANDING",
        Maintenance = "FlightStates/MAINTENANCE",
        NoGate = "FlightStates/NO_GATE",
        NoService = "Schedule/UIKEY_SCHEDULE_NO_SERVICE";

    /// <summary>Carts have a third name, for what they bring.</summary>
    private const int CartService = 2;

    /// <summary>Translated, in the capitals of a departures board.</summary>
    public static string Loud(string term) => LocalizationModel.GetLocale(term).ToUpperInvariant();

    /// <summary>The restroom's time is nothing that gets announced.</summary>
    public static bool IsService(this eFacilityType type) => type is not (eFacilityType.NONE or eFacilityType.WC);

    public static string ServiceName(this eFacilityType type) =>
        type.GetLocale(type is eFacilityType.FoodCart or eFacilityType.DrinksCart ? CartService : 0);
}
