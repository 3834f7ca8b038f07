/*
 * Keeps a panel up at the start until a check succeeds. SetWindow shows it, and a click on the
 * retry button runs CheckConnection, whose answer arrives in a callback: success hides the panel
 * and tells NetworkModel, failure leaves it up.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.Models;

/// <summary>Stops the program's start until there is a connection. It stands in the first scene.</summary>
public sealed class ConnectionLostOnStartPopup : Component
{
    [Authored]
    private SceneObject _connectionLost;

    [Authored]
    private Button _retry;

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    protected override void OnEnable() => Hear(_retry.Clicked, CheckConnection);

    public void SetWindow() => _connectionLost.IsActive = true;

    private void CheckConnection()
    {
        VibrationModel.TriggerSoftImpact();
        // Locked until the answer comes, so clicks can't start overlapping checks; unlocked before
        // the result is read, so a failure allows another try.
        _retry.Interactable = false;
        NetworkModel.CheckInternetConnection(isConnected =>
        {
            _retry.Interactable = true;
            if (!isConnected)
                return;
            _connectionLost.IsActive = false;
            NetworkModel.HideStartConnectionPopup();
        });
    }
}
