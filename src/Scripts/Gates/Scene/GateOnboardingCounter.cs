/*
 * Switches a gate's board between two labels: one for the passenger count, the other shared by the
 * take-off notice and the destination. ShowTakeOff starts a timed routine that writes the notice,
 * waits, and then writes whatever destination is stored by then. Showing the count stops that
 * routine, which would otherwise take the board back when its wait ends.
 */
namespace Quillmoor.Scripts.Gates;

/// <summary>The board of a gate: how many are aboard, that the airplane leaves, or where the next one will fly.</summary>
public sealed class GateOnboardingCounter : Component
{
    private const float TakeOffTime = 5;

    [Authored]
    private Label _servedPassengersText,
        _blackBoardLabel;

    [Authored]
    private string _blackBoardText = "@FlightStates/UIKEY_FLIGHT_STATE_TAKE_OFF";

    [Authored]
    private Color _defaultColor,
        _fadedColor;
    private (string Name, bool IsFaded) _destination;
    private Routine? _takeOff;

    public void ShowServedPassengers()
    {
        _takeOff?.Stop();
        Show(_servedPassengersText);
    }

    /// <summary>
    /// Changes the text alone; ShowServedPassengers is what brings the label into view.
    /// </summary>
    public void SetPassengersServedText(int served, int total) => _servedPassengersText.Text = $"{served}/{total}";

    public void ShowTakeOff(string destination)
    {
        _takeOff?.Stop();
        _destination = (destination, false);
        _takeOff = Run(Announce());
    }

    private IEnumerator<Wait> Announce()
    {
        Write(_blackBoardText, false);
        yield return Wait.Seconds(TakeOffTime);
        Write(_destination.Name, _destination.IsFaded);
    }

    /// <summary>After a take-off that is being announced.</summary>
    public void SetDestinationText(string destination, bool faded)
    {
        // Stored even while the notice is up: a destination set 2 seconds into the announcement is
        // written when its 5 seconds are over.
        _destination = (destination, faded);
        if (_takeOff is not { IsRunning: true })
            Write(destination, faded);
    }

    private void Write(string text, bool faded)
    {
        Show(_blackBoardLabel);
        (_blackBoardLabel.Text, _blackBoardLabel.Color) = (text, faded ? _fadedColor : _defaultColor);
    }

    private void Show(Label label) =>
        (_servedPassengersText.Object.IsActive, _blackBoardLabel.Object.IsActive) = (
            label == _servedPassengersText,
            label == _blackBoardLabel
        );
}
