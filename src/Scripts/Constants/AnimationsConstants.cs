namespace Quillmoor.Scripts.Constants;

/// <summary>Names of animation states (_ANIM) and numbers of triggers, as the animation files spell them.</summary>
public static class AnimationsConstants
{
    public static readonly int VIP_PASS_WALK_TRIGGER = Animator.Hash("Walk");
    public static readonly int VIP_PASS_IDLE_TRIGGER = Animator.Hash("Idle");
    public static readonly int VIP_PASS_DANCE_TRIGGER = Animator.Hash("Dance");
    public static readonly int VIP_PASS_TELEPHONE_TRIGGER = Animator.Hash("Telephone");
    public static readonly int CAMERA_IDLE_TRIGGER = Animator.Hash("IdleTrigger");
    public static readonly int CAMERA_FLIGHT_TRIGGER = Animator.Hash("FlightTrigger");
    public static readonly int OUTLINE_SHOW_TRIGGER = Animator.Hash("ShowTrigger");
}
