/*
 * Holds the start with Retain until NetworkModel reports a connection or raises
 * OnHideStartConnectionPopup, then lets it go on with Release.
 */
namespace Quillmoor.Scripts.InternetConnection;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>The game starts only with a connection, unless it is in offline mode.</summary>
public sealed class InternetConnectionCheckerCommand : Command
{
    [Inject]
    public NetworkModel NetworkModel { get; set; }

    protected override bool WaitsForPlayer => true;

    public override void Execute()
    {
        // Must come before the check: in offline mode the callback runs within that call and
        // releases at once.
        Retain();
        // Sets OfflineMode, which the check below reads.
        NetworkModel.Initialize();
        NetworkModel.CheckInternetConnection(GoOnIf);
    }

    private void GoOnIf(bool isConnected)
    {
        if (isConnected)
        {
            Release();
            return;
        }
        NetworkModel.OnHideStartConnectionPopup += GoOn;
        if (Game.Current.Scenes.Kept.Find<ConnectionLostOnStartPopup>() is { } popup)
            popup.SetWindow();
        else
            Log.Error("There is no connection, and nothing that tells the player.");
    }

    private void GoOn()
    {
        // Keeps a later raise of the event from releasing a second time.
        NetworkModel.OnHideStartConnectionPopup -= GoOn;
        Release();
    }
}
