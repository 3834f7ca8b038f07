using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>How soon the steps of gates and airports pay back. They only shorten boarding, so a full timetable is what they are worth.</summary>
internal sealed class Steps
{
    private (double Days, string Step) _slowest = (0, "none");

    public string Line => $"Steps of gates and airports: the slowest pays back in {_slowest.Days:0.0} days, {_slowest.Step}";

    public bool Buy(Wish wish)
    {
        var (days, step) =
            wish is { Thing: BoardingPlace place, IsSpare: false } && place.PurchaseType == ePurchaseType.Purchased
                ? (wish.Dollars / Gain(place) / TimeSpan.MinutesPerDay, $"{place.UniqID} from rank {place.CurrentRank} at level {Level}")
                : default;
        if (!wish.Buy())
            return false;
        if (double.IsFinite(days) && days > _slowest.Days)
            _slowest = (days, step);
        return true;
    }

    /// <summary>A minute's, from the airliners that board there.</summary>
    private static double Gain(BoardingPlace place) =>
        Owned
            .Where(airplane => !airplane.IsCargo)
            .Sum(airplane =>
                GateOf(airplane) is { } gate
                && Map.GetAirportData(gate.DestinationAirportId) is { } airport
                && (place == gate || place == airport)
                    ? IncomeOf(airplane) * Quickening(airplane.EstimateRoundTrip(gate, airport), airplane.Seats, place)
                    : 0
            );

    private static double Quickening(double round, int seats, BoardingPlace place)
    {
        double saved = seats * (place.GetCurrentBoardingTimeAdvantage() - place.GetNextBoardingTimeAdvantage());
        return saved / (round - saved);
    }
}
