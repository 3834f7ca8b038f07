namespace Quillmoor.Scripts;

public enum eExperienceSourceType
{
    Undefined = -1,
    PlaneStar = 0,
    Gate = 1,
    Airport = 2,
    Mission = 3,
    Room = 4,
    LootBox = 5,
}

/// <summary>The player earns experience.</summary>
public sealed class GlobalExperienceSignal : Signal<eExperienceSourceType, float>;

/// <summary>One gain of experience has brought one level or several: what they open is opened.</summary>
public sealed class AccountLevelUpSignal : Signal<eExperienceSourceType>;

/// <summary>The account has got this level.</summary>
public sealed class LevelUpSignal : Signal<int>;
