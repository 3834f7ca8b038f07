/*
 * Closes the open windows, brings the camera to the safe and then opens the box window through the
 * request's callback. At the headquarters the request goes straight to FocusObjectsModel; from any
 * other scene it is passed along with the order to load the headquarters.
 */
namespace Quillmoor.Scripts;

/// <summary>Leads to the safe, wherever the player is.</summary>
public sealed class RedirectToDepositSignal : Signal;

public sealed class RedirectToDepositCommand : Command
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public LoadSceneAndFocusSignal LoadSceneAndFocusSignal { get; set; }

    public override void Execute()
    {
        var open = OpenWindowSignal; // the command is used again before the camera is there
        var box = DepositModel.GetDepositData();
        var request = new FocusRequestParams { Target = box, OnFocusCallback = () => open.Dispatch(DepositBoxWindow.Request(box)) };
        // Has to come before the request is sent: closing every layer afterwards could shut the
        // box window that the callback opens.
        CloseWindowSignal.Dispatch(WindowLayers.All);
        if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            FocusObjectsModel.FocusOnObject(request);
        else
            LoadSceneAndFocusSignal.Dispatch(eSceneType.HeadquarterAirport, request);
    }
}
