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

/// <summary>Something that builders work on.</summary>
public interface IBuilderUser : IBuildingTimerDataProvider
{
    /// <summary>Tells it from all others.</summary>
    string UniqID { get; }

    ePurchaseType PurchaseType { get; }

    eUpgradeState UpgradeState { get; }

    /// <summary>Seconds that its next rank takes.</summary>
    float UpgradeTime { get; }
}
