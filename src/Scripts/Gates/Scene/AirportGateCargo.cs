/*
 * Adds to the shared gate service the case of an airplane held at the gate while its destination
 * is active. Waiting works out from the gate's model which airplane that is. Two paths use it:
 * each late frame shows or hides the sign, and each change of the serve status may send one
 * notification with an analytics warning.
 */
namespace Quillmoor.Scripts.Gates;

using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Notification;
using static AnalyticsHelper;

/// <summary>The loading of a freighter, and the sign of one that waits for the money to pay its tax.</summary>
public sealed class AirportGateCargo : AGateService
{
    [Authored]
    private CargoNotEnoughMoney _cargoNotEnoughMoney;

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    protected override eAirplaneClass ServedClass => eAirplaneClass.Cargo;

    /// <summary>
    /// While no airplane is being served, the first in the queue is the one that waits; otherwise
    /// it is the served one.
    /// </summary>
    private AirplaneData? Waiting =>
        Gate is { GateServeStatus: eGateServeStatus.Waiting, DestinationStatus.DestinationState: eDestinationState.Active }
            ? FleetModel.GetAirplane(
                Gate.AirplanesQueue.airplanesQueueList is [var first, ..] && Gate.CurrentServePlaneId == FleetModel.None
                    ? first
                    : Gate.CurrentServePlaneId
            )
            : null;

    public override void Initialization(GateUpgradable gate)
    {
        base.Initialization(gate);
        Hear(gate.OnServeStatusChanged, _ => Warn());
    }

    protected override void OnLateFrame()
    {
        var waiting = Waiting;
        // Goes on only when the sign must appear or vanish, so its picture is set once, as it
        // appears.
        if (_cargoNotEnoughMoney.Object.IsActive == (waiting != null))
            return;
        _cargoNotEnoughMoney.Object.IsActive = waiting != null;
        if (waiting != null)
            _cargoNotEnoughMoney.UpdateData(AirplanePicture.ModelOf(waiting.AirplaneType));
    }

    private void Warn()
    {
        // Most status changes end here, since only a change that leaves an airplane waiting is
        // worth a warning.
        if (Waiting is not { } airplane)
            return;
        BaseNotificationFactory.Create(
            new()
            {
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_CARGO_NOT_ENOUGH_SC"),
                ShowInScenes = [eSceneType.HeadquarterAirport],
            }
        );
        AnalyticsModel.InGameWarning(
            GenerateId(),
            ItemCategory.cargo_tax,
            ItemType.cargo_tax,
            (ItemName.airplane, airplane.AirplaneId),
            CurrencyType.Soft,
            null
        );
    }
}
