/*
 * Opens the window of all flights when the board is tapped. From its start to its end it is
 * registered as a focus target under its own ID. A tap passes a tutorial check, moves the focus to
 * the board and then opens the window; calling OpenFlightBoard directly skips the check and the
 * focus.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;

/// <summary>The large board on the terminal; a tap shows all flights.</summary>
public sealed class FlightBoard : Component, IFocusObject, IUniqIdProvider
{
    [Authored]
    private SceneObject _flightBoardOutline;

    [Authored]
    private ComponentClickableListener _clickableListener;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    public string UniqID => "airport_FlightBoard";
    public Vector3 ObjectFocusPoint => Transform.Position;
    public float ObjectFocusWidth => 15;

    protected override void OnStart()
    {
        Hear(_clickableListener.OnClickedEvent, OnClick);
        FocusObjectsModel.Register(this, this);
        // Pairs with Register, or the model would keep pointing at a board that has ended.
        AtEnd(() => FocusObjectsModel.Unregister(this));
    }

    public void OnClick()
    {
        if (!TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter)))
            return;
        FocusObjectsModel.FocusOnObject(new() { Target = this });
        OpenFlightBoard();
    }

    /// <summary>
    /// The outline goes on before the window is asked for. The window receives this board in its
    /// options, so it can reach FlightBoardOutlineState.
    /// </summary>
    public void OpenFlightBoard()
    {
        FlightBoardOutlineState(true);
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(FlightBoardWindow),
                WindowOptions = new FlightBoardOptions { FlightBoard = this },
                QueueOptions = QueueOptions.Force,
            }
        );
    }

    public void FlightBoardOutlineState(bool state) => _flightBoardOutline.IsActive = state;
}
