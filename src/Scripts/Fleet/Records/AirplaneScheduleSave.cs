namespace Quillmoor.Scripts.Airplane.SaveData;

using Newtonsoft.Json;

/// <summary>How far an airplane has come in its flight.</summary>
public sealed class AirplaneScheduleSave
{
    /// <summary>By the game's day clock.</summary>
    public double startPhaseTimeSeconds;
    public int currentAirplaneSchedulePoint;

    /// <summary>Seconds that are left of the point, or of the landing.</summary>
    public float scheduleTimer;
    public float startScheduleTimer;
    public bool skipLanding;
    public bool skipFlight;

    // Without the mark a private setter is not read, and each start would end all flights.
    [JsonProperty]
    public eAirplaneSchedulePhase currentSchedulePhase { get; private set; } = eAirplaneSchedulePhase.Maintenance;

    [JsonIgnore]
    public GameEvent<eAirplaneSchedulePhase> OnPhaseChanged { get; } = new();

    [JsonIgnore]
    public GameEvent OnFlightEnd { get; } = new();

    public void SetSchedulePhase(eAirplaneSchedulePhase phase, bool notify = true)
    {
        if (phase == currentSchedulePhase)
            return;
        currentSchedulePhase = phase;
        if (notify)
            OnPhaseChanged.Raise(phase);
    }

    public void StartTimer(float seconds) => scheduleTimer = startScheduleTimer = seconds;

    public void SetFlightStart(TimeSpan gameTime, float timer)
    {
        (startPhaseTimeSeconds, currentAirplaneSchedulePoint, skipLanding, skipFlight) = (gameTime.TotalSeconds, 0, false, false);
        StartTimer(timer);
        SetSchedulePhase(eAirplaneSchedulePhase.Flight);
    }

    public void SetFlightEnd(bool skipLanding)
    {
        (currentAirplaneSchedulePoint, scheduleTimer, this.skipLanding) = (0, 0, skipLanding);
        SetSchedulePhase(eAirplaneSchedulePhase.Maintenance);
        OnFlightEnd.Raise();
    }
}
