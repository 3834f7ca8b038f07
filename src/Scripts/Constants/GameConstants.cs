namespace Quillmoor.Scripts.Constants;

/// <summary>Labels of the downloads.</summary>
public static class Addressables
{
    public const string LABLE_ADDRESSABLES = "addressables";
    public const string LABLE_AIRPLANE_TEXTURES = "airplane_textures";
}

/// <summary>Seconds, unless noted.</summary>
public static class Airplane
{
    public const float DELAY_FOR_STEWARD_MOVE_TO_PLANE = 1f;
    public const float CARGO_LOAD_MINIMUM_TIME = 10f;
    public const float PLANE_NO_MORPH_ANIMATION_LENGTH = 1.6f;
    public const float PLANE_MORPH_ANIMATION_LENGTH = 1.5f;
    public const float PLANE_SHADOW_OVERFLOW_DISTANCE = 20f; // metres
    public const float MAX_AIRPLANE_RANK = 10f;
}

/// <summary>The destination airports of the first region; there is no airport 2.</summary>
public static class AirportID
{
    public const int NA_LOS_ANGELES = 0;
    public const int NA_PHEONIX = 1;
    public const int NA_DENVER = 3;
    public const int NA_CHICAGO = 4;
    public const int NA_MIAMI = 5;
    public const int NA_NEW_YORK = 6;
    public const int NA_VANCOUVER = 7;
    public const int NA_MEMPHIS = 8;
    public const int NA_MONTREAL = 9;
    public const int NA_WINNIPEG = 10;
    public const int NA_HOUSTON = 11;
    public const int NA_SAN_FRANCISCO = 12;
}

/// <summary>The gates of the headquarters.</summary>
public static class GateID
{
    public const int NA_GATE_A = 0;
    public const int NA_GATE_B = 1;
    public const int NA_GATE_C = 2;
    public const int NA_GATE_D = 3;
    public const int NA_GATE_E = 4;
    public const int NA_GATE_F = 5;
}

public static class CurrencyConstants
{
    public static readonly IReadOnlyList<string> SPECIFIC_CURRENCIES = ["円", "元", "원", "د.إ", "﷼", ".د.ب", "؋", "₼", "៛"];
}

public static class GlobalConstants
{
    public const float AVARGE_FLIGHT_TIME = 8f;
    public const int BUILDERS_NUMBER_FOR_BUILD = 1;
    public const int TOTAL_BUILDERS = 5;
    public const int UNLOCK_CARGO_ACCOUNT_LEVEL = 6;
    public const int UNLOCK_CARGO_Chapter = 5;
    public const float SAFE_FLIGHT_TIME_TO_START_TUTORIAL = 2f;
    public const float SAFE_FLIGHT_TIME_TO_START_MISSIONS_TUTORIAL = 6f;
    public const int SELECT_DESTINATION_REQUIREMENT_PLAYER_LEVEL = 7;
    public const int NEW_REGION_TEASER_PLAYER_LEVEL = 4;
}

/// <summary>Layers of the world, then the order of canvases.</summary>
public static class LayersConstants
{
    public const int DEFAULT = 0;
    public const int IGNORE_RAYCAST = 2;
    public const int DEFAULT_HIGHLIGHT = 3;
    public const int GLOBAL_MAP = 8;
    public const int TUTORIAL_UNMASK = 9;
    public const int PLANE_TRANSITION = 15;
    public const int HIDDEN = 27;
    public const int AIRPLANE_UI = 28;
    public const int UPGRADE_EXIST = 29;
    public const int UPGRADE_NEW = 30;
    public const int NAVIGATION = 31;
    public const int POPUPS_BASE_SORTING_LAYER = 20;
    public const int POPUPS_LARGER_SORTING_LAYER = 30;
    public const int POPUPS_OVERLAY_SORTING_LAYER = 25;
    public const int NOTIFICATIONS_SORTING_LAYER = 15;
}

/// <summary>Which of an enumeration value's texts is meant.</summary>
public static class Locales
{
    public const int IDX_NAME = 0;
    public const int IDX_DESCRIPTION = 1;
    public const int IDX_ALT_NAME = 2;
    public const int IDX_ALT_DESCRIPTION = 3;
}

/// <summary>Kinds of loot boxes.</summary>
public static class LoobBox
{
    public const int FREE_BOX = 0;
    public const int BASIC_BOX = 1;
    public const int MEDIUM_BOX = 2;
    public const int LARGE_BOX = 3;
    public const int MISSIONS_BOX = 4;
}

public static class Missions
{
    public const int MAX_MISSIONS_COUNT = 3;
    public const int START_MISSIONS_COUNT = 1;
    public const int DELAY_TO_NEXT_MISSION = 1;
    public const int DELAY_TO_HIDE_MISSION_INFO = 10;
    public const float EXPERIENCE_PROGRESS_TO_START_REACH_LEVEL = 0.75f;
    public const int FIRST_MISSION_ID = 1;
    public const int FIRST_CHAPTER_ID = 1;
}

/// <summary>Seconds, unless noted.</summary>
public static class TimeConstants
{
    public const int NOTIFY_TLM_PUSH = 7200;
    public const int NOTIFY_HOUR_START_SEND = 8; // hour of day
    public const int NOTIFY_HOUR_END_SEND = 22; // hour of day
    public const int NOTIFY_MIN_BUILD_TIME = 900;
    public const int CREW_WAGE_TIMER = 60;
    public const int PASSENGER_MAD_AT_QUEUE_TIMER = 30;
    public const int SECONDS_PER_DAY = 86400;
    public const int SECONDS_PER_HOUR = 3600;
    public const int SECONDS_PER_MINUTE = 60;
}

public static class TutorialConstants
{
    public const int SELECT_DESTINATION_TUTORIAL_AIRPORT_ID = 3;
    public const int CARGO_FEATURE_TUTORIAL_AIRPORT_ID = 9;
    public const float MIN_BOARDING_TIME_FOR_LOAD_SECOND_PLANE_ASSIGNED = 6f;
    public const string MARKER_PLANE_COLLECTION_BASIC_PLANE = "Basic_Airplane_Item";
}

public static class Util
{
    public const int UNDEFINED = -1;
    public const int HAPINESS_LOST_POINTS = 10;
    public const int MAX_NOTIFICATION_COUNT = 99;
}
