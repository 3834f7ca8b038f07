namespace Quillmoor.Scripts;

/// <summary>A place where airplanes board.</summary>
public interface IOnBoardingTimeProvider
{
    int ID { get; }

    /// <summary>A gate at home, not an airport far away.</summary>
    bool IsGate { get; }

    /// <summary>Seconds that the boarding still takes.</summary>
    float LeftServiceTime { get; }

    /// <summary>Seconds in all.</summary>
    float TotalServiceTime { get; }

    /// <summary>How much is done, 0 to 1.</summary>
    float OnBoardingTimeSlider();

    /// <summary>Lets so many seconds pass.</summary>
    void OnBoardingTimeTick(float deltaTime);
}

/// <summary>A boarding that can be cut short.</summary>
public interface IOnBoardingSkip
{
    /// <summary>With the passengers who had not boarded yet.</summary>
    GameEvent<int> OnBoardingSkipped { get; }

    void SetSkipOnBoardingPassengers(int remaining);
}

/// <summary>Whom a gate or an airport serves, and how far it has come.</summary>
public interface IAirportUpgradable
{
    /// <summary>With the number served so far.</summary>
    GameEvent<int> OnPassengerIncreased { get; }
    bool ServeIsActiveNow { get; }

    /// <summary>-1 for none.</summary>
    int CurrentServePlaneId { get; }
    int ServedPassengersCount { get; }
    int TotalPassengersCount { get; }
}
