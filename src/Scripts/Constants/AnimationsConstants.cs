namespace Quillmoor.Scripts.Constants;

/// <summary>Names of animation states (_ANIM) and numbers of triggers, as the animation files spell them.</summary>
public static class AnimationsConstants
{
    public const string AIRPLANE_MORPH_ANIM = "Morph";
    public const string AIRPLANE_MORPH_R_ANIM = "Morph_R";
    public static readonly int AIRPLANE_FUSELAGE_IDLE_TRIGGER = Animator.Hash("idleTrigger");
    public static readonly int AIRPLANE_FUSELAGE_OPEN_TRIGGER = Animator.Hash("openTrigger");
    public static readonly int AIRPLANE_FUSELAGE_CLOSE_TRIGGER = Animator.Hash("closeTrigger");
    public static readonly int AIRPLANE_FUSELAGE_OPEN_FAST_TRIGGER = Animator.Hash("openFastTrigger");
    public static readonly int AIRPLANE_FUSELAGE_CLOSE_FAST_TRIGGER = Animator.Hash("closeFastTrigger");
    public const string AIRPLANE_SHADOW_LANDING_ANIM = "Landing";
    public const string AIRPLANE_SHADOW_IDLE_ANIM = "Idle";
    public const string AIRPLANE_SHADOW_TAKEOFF_ANIM = "TakeOff";
    public const string AIRPLANE_TRAP_FOLDING_ANIM = "Folding";
    public const string AIRPLANE_SLOT_MASHINE_LIGHT_ANIM = "Light";
    public const string AIRPLANE_SLOT_MASHINE_IDLE_ANIM = "Idle";
    public static readonly int AIRPLANE_SLOT_MASHINE_MOVE_TRIGGER = Animator.Hash("moveTrigger");
    public const string AIRPLANE_ROULETTE_BALL_ANIM = "Ball";
    public const string AIRPLANE_ARMCHAIR_MASSAGE_ANIM = "Massage";
    public const string AIRPLANE_ARMCHAIR_IDLE_ANIM = "Idle";
    public const string AIRPORT_STATE_ROADS_BUILD_ANIM = "RoadsBuild";
    public const string AIRPORT_MAP_ICON_IDLE_ANIM = "Idle";
    public static readonly int AIRPORT_RUNWAY_TAKEIN_TRIGGER = Animator.Hash("TakeinTrigger");
    public static readonly int AIRPORT_RUNWAY_TAKEOFF_TRIGGER = Animator.Hash("TakeoffTrigger");
    public static readonly int CONVEYOR_MOVE_TRIGGER = Animator.Hash("Move");
    public static readonly int VIP_PASS_WALK_TRIGGER = Animator.Hash("Walk");
    public static readonly int VIP_PASS_IDLE_TRIGGER = Animator.Hash("Idle");
    public static readonly int VIP_PASS_DANCE_TRIGGER = Animator.Hash("Dance");
    public static readonly int VIP_PASS_TELEPHONE_TRIGGER = Animator.Hash("Telephone");
    public static readonly int CAMERA_IDLE_TRIGGER = Animator.Hash("IdleTrigger");
    public static readonly int CAMERA_FLIGHT_TRIGGER = Animator.Hash("FlightTrigger");
    public static readonly int LEVEL_UP_TRIGGER = Animator.Hash("levelUpTrigger");
    public static readonly int AIRPLANE_WAREHOUSE_MOVE_TRIGGER = Animator.Hash("Move");
    public static readonly int DETAILS_RANK_UP_HIDE_TRIGGER = Animator.Hash("HideTrigger");
    public static readonly int DETAILS_RANK_UP_DEFAULT_TRIGGER = Animator.Hash("SetToDefault");
    public static readonly int OUTLINE_SHOW_TRIGGER = Animator.Hash("ShowTrigger");
    public static readonly int LOOTBOX_CHEST_OPEN_TRIGGER = Animator.Hash("ChestOpen");
    public static readonly int LOOTBOX_CHEST_IDLE_TRIGGER = Animator.Hash("ChestIdle");
    public static readonly int LOOTBOX_CHEST_CLICK_TRIGGER = Animator.Hash("ChestClick");
    public const string LOOTBOX_CHEST_ACTIVE_ANIM = "Active";
}
