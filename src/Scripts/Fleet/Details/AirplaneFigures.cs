namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Utils;

/// <summary>What an airplane can do: seats and ticket, or load, flight time and tax.</summary>
public sealed class AirplaneFigures : Component
{
    /// <summary>Seconds: after a rank-up the cards move first.</summary>
    private const float WaitProgressRankUpAnim = 1.5f;

    [Authored]
    private SceneObject _regularInfoPanel,
        _cargoInfoPanel;

    [Authored]
    private BaseGrowthInfo _regularPassengers,
        _multiplier,
        _cargoCapacity,
        _cargoFlightDuration,
        _cargoTax;

    /// <param name="showsNext">Beside each value, what the next level makes of it.</param>
    public void Show(AirplaneData airplane, bool showsNext = false, bool onUpgraded = false)
    {
        (_regularInfoPanel.IsActive, _cargoInfoPanel.IsActive) = (!airplane.IsCargo, airplane.IsCargo);
        if (!airplane.IsCargo)
        {
            var (seats, total) = (airplane.FacilitiesInfo.GetCurrentPassengerCount(), airplane.FacilitiesInfo.GetTotalPassengerCount());
            _regularPassengers.UpdateInfo(null, null, seats == total || !airplane.IsPurchased ? $"{total}" : $"{seats}/{total}");
            Grow(_multiplier, airplane.GetTicketMultiplierForLevel, VisualPattern.PrefixX);
        }
        else if (airplane.FleetModel.GetAirplaneCargoConfig(airplane.AirplaneType) is { } hold)
        {
            Grow(_cargoCapacity, level => hold.GetPlaneCapacity(level), VisualPattern.None);
            Grow(_cargoFlightDuration, level => airplane.GetAirplaneFlightTime(level), VisualPattern.SuffixS);
            _cargoTax.UpdateInfo(MathF.Round(hold.GetCargoTax(airplane.Level), 1), null, pattern: VisualPattern.PrefixX);
        }

        void Grow(BaseGrowthInfo info, Func<int, float> at, VisualPattern pattern) =>
            info.UpdateInfo(at(airplane.Level), showsNext ? at(airplane.Level + 1) : null, "", pattern, onUpgraded, WaitProgressRankUpAnim);
    }
}
