namespace Quillmoor.Scripts;

public enum ePurchaseType
{
    Locked = 0,
    AvailableToPurchase = 1,
    Purchased = 2,
    Building = 3,
    ComingSoon = 4,
}

public enum eUpgradeState
{
    /// <summary>Being built.</summary>
    InProgress = 0,

    /// <summary>Built, and waits to be collected.</summary>
    Ready = 1,

    /// <summary>Nothing is under way.</summary>
    Finished = 2,
}
