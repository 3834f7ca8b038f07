/*
 * Runs the front door's animator and remembers whether the door is closed. Requests come by
 * signal, or from OnLoadScene when the take-off scene loads, and pass through SetupDoorState,
 * which drops those that change nothing. SetDoorToIdle skips that check and counts the door as
 * closed.
 */
namespace Quillmoor.Scripts;

/// <summary>Hull, roof and the front door.</summary>
public sealed class FuselagePart : PartView
{
    private const string IdleTrigger = "idleTrigger";

    [Authored]
    private Animator _doorAnimator;

    [Inject]
    public AirplaneDoorState AirplaneDoorStateSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override eExternalUpgradeType ExternalUpgradeType => eExternalUpgradeType.Fuselage;
    public bool IsDoorClosed { get; private set; } = true;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(AirplaneDoorStateSignal, SetupDoorState);
    }

    protected override void OnLoadScene(eSceneType scene)
    {
        base.OnLoadScene(scene);
        ColliderActivator(scene != eSceneType.GlobalMap);
        // Until the player knows the basics, the door stays idle in the take-off scene as well.
        if (scene == eSceneType.TakeOff && TutorialsManager.KnowsTheBasics())
            SetupDoorState(eAirplaneDoorState.OpenFast);
        else
            SetDoorToIdle();
    }

    /// <summary>A door that already is as it is asked to be stays still.</summary>
    public void SetupDoorState(eAirplaneDoorState state)
    {
        // Speed does not count in the comparison: OpenFast after OpenSlow is dropped, as the door
        // is already open.
        bool closes = state is eAirplaneDoorState.CloseSlow or eAirplaneDoorState.CloseFast;
        if (closes == IsDoorClosed)
            return;
        IsDoorClosed = closes;
        ShowDoorAnimation(state);
    }

    public void SetDoorToIdle()
    {
        // Must be set along with the trigger, or the next request to open would be taken for a
        // repeat and dropped.
        IsDoorClosed = true;
        _doorAnimator.SetTrigger(IdleTrigger);
    }

    public void ShowDoorAnimation(eAirplaneDoorState state)
    {
        // OnLoadScene may just have set the idle trigger; it is cleared so that it does not
        // compete with the one set next.
        _doorAnimator.ResetTrigger(IdleTrigger);
        _doorAnimator.SetTrigger(
            state switch
            {
                eAirplaneDoorState.OpenSlow => "openTrigger",
                eAirplaneDoorState.CloseSlow => "closeTrigger",
                eAirplaneDoorState.OpenFast => "openFastTrigger",
                _ => "closeFastTrigger",
            }
        );
    }
}
