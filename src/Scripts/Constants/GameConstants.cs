/*
 * Collects fixed numbers for flights, missions, layers, texts and times, grouped by subject in
 * static classes. They are constants, so the compiler copies them into the code that uses them:
 * after a change, every assembly that refers to them has to be built again.
 */
namespace Quillmoor.Scripts.Constants;

/// <summary>Seconds, unless noted.</summary>
public static class Airplane
{
    public const float CARGO_LOAD_MINIMUM_TIME = 10f;
    public const float PLANE_NO_MORPH_ANIMATION_LENGTH = 1.6f;
}

public static class GlobalConstants
{
    public const int TOTAL_BUILDERS = 5;
    public const int UNLOCK_CARGO_ACCOUNT_LEVEL = 6;
    public const float SAFE_FLIGHT_TIME_TO_START_TUTORIAL = 2f;
    public const float SAFE_FLIGHT_TIME_TO_START_MISSIONS_TUTORIAL = 6f;
    public const int SELECT_DESTINATION_REQUIREMENT_PLAYER_LEVEL = 7;
}

/// <summary>Layers of the world, then the order of canvases.</summary>
public static class LayersConstants
{
    public const int DEFAULT = 0;
    public const int IGNORE_RAYCAST = 2;
    public const int PLANE_TRANSITION = 15;
    public const int AIRPLANE_UI = 28;
    public const int NAVIGATION = 31;
    public const int POPUPS_BASE_SORTING_LAYER = 20;
    public const int POPUPS_LARGER_SORTING_LAYER = 30;
}

/// <summary>Which of an enumeration value's texts is meant.</summary>
public static class Locales
{
    /// <summary>
    /// Positions in the keys of a LocaleAttribute, so the two orders must stay the same. GetLocale
    /// falls back to the last key: a value with only two texts answers IDX_ALT_NAME with its
    /// description.
    /// </summary>
    public const int IDX_NAME = 0;
    public const int IDX_DESCRIPTION = 1;
    public const int IDX_ALT_NAME = 2;
    public const int IDX_ALT_DESCRIPTION = 3;
}

public static class Missions
{
    public const int MAX_MISSIONS_COUNT = 3;
    /// <summary>
    /// Has to stay within MAX_MISSIONS_COUNT.
    /// </summary>
    public const int START_MISSIONS_COUNT = 1;
    public const int DELAY_TO_HIDE_MISSION_INFO = 10;
    public const int FIRST_MISSION_ID = 1;
    public const int FIRST_CHAPTER_ID = 1;
}

/// <summary>Seconds, unless noted.</summary>
public static class TimeConstants
{
    public const int NOTIFY_HOUR_START_SEND = 8; // hour of day
    public const int NOTIFY_HOUR_END_SEND = 22; // hour of day
    /// <summary>
    /// 900 seconds are 15 minutes.
    /// </summary>
    public const int NOTIFY_MIN_BUILD_TIME = 900;
    public const int CREW_WAGE_TIMER = 60;
    public const int PASSENGER_MAD_AT_QUEUE_TIMER = 30;
    /// <summary>
    /// 24 * 3600; the three lengths below one another have to agree.
    /// </summary>
    public const int SECONDS_PER_DAY = 86400;
    public const int SECONDS_PER_HOUR = 3600;
    public const int SECONDS_PER_MINUTE = 60;
}

public static class TutorialConstants
{
    public const float MIN_BOARDING_TIME_FOR_LOAD_SECOND_PLANE_ASSIGNED = 6f;
}

public static class Util
{
    public const int HAPINESS_LOST_POINTS = 10;
}
