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

/// <summary>The kind of a step: one of the small ones within a rank, or the next rank.</summary>
public enum eUpgradeStatus
{
    Level = 0,
    Rank = 1,
}

/// <summary>Whether a new rank is there at once or has to be built.</summary>
public enum eUpgradeType
{
    Instant = 0,
    ByTimer = 1,
}

public enum eRoundType
{
    NONE = 0,
    ROUND = 1,
    ROUND_UP = 2,
    ROUND_DOWN = 3,
    ROUND_TO_NEAREST_TEN = 4,
}
