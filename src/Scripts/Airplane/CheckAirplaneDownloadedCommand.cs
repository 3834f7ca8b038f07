/*
 * Answers through a callback whether an airplane is ready: the signal carries the question as
 * CheckAirplaneData, and the command calls one of its two callbacks, then may open the loading
 * window.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;

/// <summary>Asks whether an airplane's art is on the device.</summary>
public sealed class CheckAirplaneDownloadedSignal : Signal<CheckAirplaneData>;

public sealed class CheckAirplaneData
{
    public eAirplaneType Airplane;

    /// <summary>Whether the player is shown the download when something is missing.</summary>
    public bool OpenAddressablesPopup = true;
    /// <summary>
    /// Either callback may be left null; that outcome then passes without an answer.
    /// </summary>
    public Action<eAirplaneType>? OnSuccess;
    public Action<eAirplaneType>? OnFail;
}

public sealed class CheckAirplaneDownloadedCommand : Command
{
    [Inject]
    public CheckAirplaneData Data { get; set; }

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public override void Execute()
    {
        // Read once, so that the callback and the window below go by the same answer.
        bool isReady = AddressablesModel.IsPlaneReady(Data.Airplane);
        (isReady ? Data.OnSuccess : Data.OnFail)?.Invoke(Data.Airplane);
        if (!isReady && Data.OpenAddressablesPopup)
            OpenWindowSignal.Dispatch(AddressablesLoadingPopup.Request(OpenedFrom.Force));
    }
}
