/*
 * Stores the condition of a facility's part, with its times as text in the JSON and as TimeSpan
 * for code, through properties that convert on each access.
 */
namespace Quillmoor.Scripts;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>
/// Saved with the part, so the numbers of existing members must stay.
/// </summary>
public enum eFacilityState
{
    Works = 0,
    Broken = 1,
    WaitingTechnician = 2,
    Repairing = 3,
}

/// <summary>What is kept of one part of a facility.</summary>
public sealed class FacilityUpgradableSaveData : UpgradableSaveData
{
    public FacilityFunctionality facilityState = new();
}

/// <summary>Whether a part works, and since when it does not, by the game's day clock.</summary>
public sealed class FacilityFunctionality
{
    public eFacilityState facilityState;
    public string? breakdownTimeString;
    public string? waitingTechnicianTimeString;
    public string? startRepairingTimeString;

    [JsonIgnore]
    public TimeSpan BreakdownTime
    {
        get => Read(breakdownTimeString);
        // The constant format does not depend on the culture: nine and a half hours give 09:30:00.
        set => breakdownTimeString = $"{value:c}";
    }

    [JsonIgnore]
    public TimeSpan WaitingTechnicianTime
    {
        get => Read(waitingTechnicianTimeString);
        set => waitingTechnicianTimeString = $"{value:c}";
    }

    [JsonIgnore]
    public TimeSpan StartRepairingTime
    {
        get => Read(startRepairingTimeString);
        set => startRepairingTimeString = $"{value:c}";
    }

    /// <summary>
    /// Missing or unreadable text gives zero, which looks the same as a stored midnight.
    /// </summary>
    private static TimeSpan Read(string? text) =>
        TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : TimeSpan.Zero;
}
