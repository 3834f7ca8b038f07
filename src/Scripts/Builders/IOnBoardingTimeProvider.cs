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

    /// <summary>Lets so many seconds pass.</summary>
    void OnBoardingTimeTick(float deltaTime);
}
