/*
 * Answers the page with coloured text messages about the bundle, the engine, the device and the
 * cloud installation. The installation id comes by callback: ABTest asks for it, the callback
 * stores it and raises an event, and UpdateID ties listeners to that event. LogData writes the
 * stored id and does not ask for it, so ABTest has to run before the log can show one.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using global::Core.CheatSystem;
using Platform.Device;
using Platform.Reports;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Build Info": which program this is, on which device.</summary>
[CheatClass("Build Info"), CheatContext(GameplayContextKey)]
public sealed class BuildInfoCheatService
{
    private const string Id = "buildData",
        Title = "Build Data";

    private readonly GameEvent _onCloudInstallID = new();
    /// <summary>
    /// Empty means not received yet, and ABTest goes by that.
    /// </summary>
    private string _cloudInstallID = "";

    /// <summary>
    /// Without the suite the page still works: the group reads "Error" and the installation id
    /// stays empty.
    /// </summary>
    [Inject(Optional = true)]
    public CloudSuite? CloudSuite { get; set; }

    [CheatGroup(Id, Title), CheatMethod("bundle_info", "Bundle", Message)]
    public CheatMessageData BundleInfo() =>
        Facts($"Bundle: {DeviceFacts.ApplicationIdentifier}", $"Version: {Game.Current.Options.Version}");

    [CheatGroup(Id, Title), CheatMethod("build_info", "Build", Message)]
    public CheatMessageData BuildInfo() => Facts($"Engine #: {BuildFacts.EngineVersion}", $"Build #: {BuildFacts.Number}");

    [CheatGroup(Id, Title), CheatMethod("device_info", "Device", Message)]
    public CheatMessageData DeviceInfo() =>
        Facts(
            $"OS: {DeviceFacts.SystemDescription}",
            $"Device: {Environment.MachineName}",
            $"Model: {DeviceFacts.Model}",
            $"Uniq ID: {DeviceFacts.UniqueId}"
        );

    [CheatGroup(Id, Title), CheatMethod("cloud_info", "AB Test", Message), CheatDependencies("install_id_updater")]
    public CheatMessageData ABTest()
    {
        // Each call asks again until an id has come. If the callback runs at once, the message
        // below already holds the id; if it runs later, the event tells the listeners.
        if (_cloudInstallID == "")
            CloudSuite?.GetInstallationId(id =>
            {
                _cloudInstallID = id;
                _onCloudInstallID.Raise();
            });
        // The list pattern needs at least one character, so a null or an empty config text both
        // give "Error".
        return Facts(
            $"AB Test Group: {(CloudSuite?.GetConfigText("AbTestGroup") is [_, ..] group ? group : "Error")}",
            $"Install ID: {_cloudInstallID}"
        );
    }

    [CheatGroup(Id, Title), CheatMethod("install_id_updater", "", Listener)]
    public void UpdateID(Action callback, bool subscribe) => _onCloudInstallID.Listen(callback, subscribe);

    [CheatGroup(Id, Title), CheatMethod("Log_cloud_id", "Log Cloud/Engine IDs", Operation)]
    public void LogData()
    {
        Log.Info($"Cloud Install ID :: {_cloudInstallID}");
        Log.Info($"Engine Device ID :: {DeviceFacts.UniqueId}");
    }

    private static CheatMessageData Facts(params string[] lines) => Info($"<color=#FAFF00>{string.Join("\r\n", lines)}</color>");
}
