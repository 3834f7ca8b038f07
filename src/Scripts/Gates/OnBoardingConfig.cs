namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>What it costs to skip the rest of a boarding or a flight, and to call a flight off.</summary>
public sealed class OnBoardingConfig : IConfig
{
    // The longest time first.
    private List<TimeDividerSet> _boardingSkipModifiers = [];
    private List<TimeDividerSet> _flightSkipModifiers = [];

    public float PassengerCancelFlightSCMultiplier { get; private set; }
    public float CargoCancelFlightSCMultiplier { get; private set; }

    /// <summary>Gems, for so many seconds.</summary>
    public int CalculateBoardingSkipCost(float timeToBoarding) =>
        (timeToBoarding / Divisor(_boardingSkipModifiers, timeToBoarding)).RoundUp();

    /// <summary>Gems, for so many seconds; at least one.</summary>
    public int CalculateFlightSkipCost(float timeToFlightLeft, float planeMultiplier) =>
        Math.Max(1, (timeToFlightLeft / Divisor(_flightSkipModifiers, timeToFlightLeft) * planeMultiplier).RoundUp());

    private static int Divisor(List<TimeDividerSet> modifiers, float time)
    {
        foreach (var modifier in modifiers)
            if (modifier.Time < time)
                return modifier.Divisor;
        return modifiers is [.., var last] ? last.Divisor : 1;
    }

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is not RemoteOnBoardingSkipData { Data: [_, ..] rows })
            return;
        _boardingSkipModifiers = [.. rows.SelectMany(row => row.BoardingSkip).Where(set => set.Divisor != 0)];
        _flightSkipModifiers = [.. rows.SelectMany(row => row.FlightSkip).Where(set => set.Divisor != 0)];
    }

    public void SetDismiss(OnBoardingDismissMultipliersInfoItem item)
    {
        PassengerCancelFlightSCMultiplier = item.PassengerCancelFlightSCMultiplier;
        CargoCancelFlightSCMultiplier = item.CargoCancelFlightSCMultiplier;
    }
}

public sealed class RemoteOnBoardingSkipData : ADataConfig<SkipModifier[]>;

public sealed class SkipModifier
{
    public TimeDividerSet[] BoardingSkip = [];
    public TimeDividerSet[] FlightSkip = [];
}

/// <summary>While more than <see cref="Time"/> seconds are left, a gem buys <see cref="Divisor"/> of them.</summary>
public sealed class TimeDividerSet
{
    public int Time;
    public int Divisor;
}
