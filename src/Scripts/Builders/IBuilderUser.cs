namespace Quillmoor.Scripts;

/// <summary>Something that is being built.</summary>
public interface IBuildingTimerDataProvider
{
    /// <summary>Seconds that are left.</summary>
    float CurrentTimeBuilding { get; set; }

    /// <summary>Seconds in all.</summary>
    float TimeBuilding { get; }

    /// <summary>How much is done, 0 to 1.</summary>
    float TimeSlider();
}

public interface IUpgradeTimeProvider
{
    /// <summary>Seconds that its next rank takes.</summary>
    float UpgradeTime { get; }
}

public interface IUniqIdProvider
{
    /// <summary>Tells it from all others.</summary>
    string UniqID { get; }
}

public interface IAnalyticsTransaction
{
    /// <summary>Ties the end of a construction to its payment.</summary>
    string? TransactionId { get; set; }
}

/// <summary>Something that builders work on.</summary>
public interface IBuilderUser : IBuildingTimerDataProvider, IUpgradeTimeProvider, IUniqIdProvider, IAnalyticsTransaction
{
    ePurchaseType PurchaseType { get; }
    eUpgradeState UpgradeState { get; }

    /// <summary>-1 for what has no ranks.</summary>
    int CurrentRank { get; }
    string Name { get; }
    Sprite? Icon { get; }

    void FinishConstruction();

    void SkipConstruction();
}
