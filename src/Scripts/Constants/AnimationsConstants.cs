namespace Quillmoor.Scripts.Constants;

/// <summary>Names of animation states (_ANIM) and triggers, as the animation files spell them.</summary>
public static class AnimationsConstants
{
    public const string AIRPLANE_MORPH_ANIM = "Morph";
    public const string AIRPLANE_MORPH_R_ANIM = "Morph_R";
    public const string AIRPLANE_FUSELAGE_IDLE_TRIGGER = "idleTrigger";
    public const string AIRPLANE_FUSELAGE_OPEN_TRIGGER = "openTrigger";
    public const string AIRPLANE_FUSELAGE_CLOSE_TRIGGER = "closeTrigger";
    public const string AIRPLANE_FUSELAGE_OPEN_FAST_TRIGGER = "openFastTrigger";
    public const string AIRPLANE_FUSELAGE_CLOSE_FAST_TRIGGER = "closeFastTrigger";
    public const string AIRPLANE_SHADOW_LANDING_ANIM = "Landing";
    public const string AIRPLANE_SHADOW_IDLE_ANIM = "Idle";
    public const string AIRPLANE_SHADOW_TAKEOFF_ANIM = "TakeOff";
    public const string AIRPLANE_TRAP_FOLDING_ANIM = "Folding";
    public const string AIRPLANE_SLOT_MASHINE_LIGHT_ANIM = "Light";
    public const string AIRPLANE_SLOT_MASHINE_IDLE_ANIM = "Idle";
    public const string AIRPLANE_SLOT_MASHINE_MOVE_TRIGGER = "moveTrigger";
    public const string AIRPLANE_ROULETTE_BALL_ANIM = "Ball";
    public const string AIRPLANE_ARMCHAIR_MASSAGE_ANIM = "Massage";
    public const string AIRPLANE_ARMCHAIR_IDLE_ANIM = "Idle";
    public const string AIRPORT_STATE_ROADS_BUILD_ANIM = "RoadsBuild";
    public const string AIRPORT_MAP_ICON_IDLE_ANIM = "Idle";
    public const string AIRPORT_RUNWAY_TAKEIN_TRIGGER = "TakeinTrigger";
    public const string AIRPORT_RUNWAY_TAKEOFF_TRIGGER = "TakeoffTrigger";
    public const string CONVEYOR_MOVE_TRIGGER = "Move";
    public const string VIP_PASS_WALK_TRIGGER = "Walk";
    public const string VIP_PASS_IDLE_TRIGGER = "Idle";
    public const string VIP_PASS_DANCE_TRIGGER = "Dance";
    public const string VIP_PASS_TELEPHONE_TRIGGER = "Telephone";
    public const string CAMERA_IDLE_TRIGGER = "IdleTrigger";
    public const string CAMERA_FLIGHT_TRIGGER = "FlightTrigger";
    public const string LEVEL_UP_TRIGGER = "levelUpTrigger";
    public const string AIRPLANE_WAREHOUSE_MOVE_TRIGGER = "Move";
    public const string DETAILS_RANK_UP_HIDE_TRIGGER = "HideTrigger";
    public const string DETAILS_RANK_UP_DEFAULT_TRIGGER = "SetToDefault";
    public const string OUTLINE_SHOW_TRIGGER = "ShowTrigger";
    public const string LOOTBOX_CHEST_OPEN_TRIGGER = "ChestOpen";
    public const string LOOTBOX_CHEST_IDLE_TRIGGER = "ChestIdle";
    public const string LOOTBOX_CHEST_CLICK_TRIGGER = "ChestClick";
    public const string LOOTBOX_CHEST_ACTIVE_ANIM = "Active";
}
