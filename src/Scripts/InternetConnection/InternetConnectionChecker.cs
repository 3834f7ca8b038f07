/*
 * Opens the connection-lost popup when a check fails. A routine begun in OnStart ticks about once
 * a second and passes its ticks to Check, which asks the device most times and the network now and
 * then. The retry signal asks through NetworkModel at once. Both ways end in ShowUnless, which
 * opens the popup now or, shortly after a scene load, a little later.
 */
namespace Quillmoor.Scripts.InternetConnection;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Looks every second whether the player is still connected, and holds the game when not.</summary>
public sealed class InternetConnectionChecker : Component
{
    private const float TIME_TO_CHECK = 1,
        TIME_TO_WAIT_AFTER_SCENE_LOADED = 2;

    /// <summary>Looks at the device only, before the world is asked again.</summary>
    private const int ITERATIONS = 10;

    private int _currentIteration;
    /// <summary>
    /// Negative infinity makes the test for a recent scene false until a scene load is heard, so
    /// nothing is delayed before that.
    /// </summary>
    private double _sceneChangedTime = double.NegativeInfinity;
    private Routine? _openConnectionWindowCoroutine;

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public InternetConnectionCheckerSignal InternetConnectionCheckerSignal { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    private bool IsInternetConnectionLostPopupOpened => WindowsModel.GetOpenWindows(WindowLayers.PopupOverlay) is ConnectionLostPopup;

    private bool SceneWasChangedRecently => Time.UnscaledNow < _sceneChangedTime + TIME_TO_WAIT_AFTER_SCENE_LOADED;

    protected override void OnStart()
    {
        Hear(InternetConnectionCheckerSignal, OnConnectionPopupRetry);
        Hear(LoadScene, OnSceneLoad);
        Run(CheckInternetConnection());
    }

    private void OnSceneLoad(eSceneType scene) => _sceneChangedTime = Time.UnscaledNow;

    private IEnumerator<Wait> CheckInternetConnection()
    {
        while (true)
        {
            yield return Wait.RealSeconds(TIME_TO_CHECK);
            // A skipped tick does not count as an iteration either.
            if (!IsInternetConnectionLostPopupOpened && !NetworkModel.OfflineMode)
                Check();
        }
    }

    private void Check()
    {
        // The count is compared before it is raised: starting at 0, eleven calls (0 to 10) ask the
        // device and the twelfth asks the network. The reset to 1 makes later rounds ten device
        // checks, then one network check.
        if (_currentIteration++ <= ITERATIONS)
        {
            ShowUnless(NetworkModel.CheckInternetReachability());
            return;
        }
        _currentIteration = 1;
        NetworkModel.CheckInternetConnection(ShowUnless);
    }

    private void OnConnectionPopupRetry(Action<bool>? callback) =>
        NetworkModel.CheckInternetConnection(isConnected =>
        {
            // Runs first, so that ShowUnless sees the popup as the callback left it.
            callback?.Invoke(isConnected);
            ShowUnless(isConnected);
        });

    private void ShowUnless(bool isConnected)
    {
        // A network answer can come seconds after its question, so the component and the popup are
        // looked at again here.
        if (isConnected || !IsAlive || IsInternetConnectionLostPopupOpened)
            return;
        // Ends an earlier wait, so that at most one delayed opening is pending.
        _openConnectionWindowCoroutine?.Stop();
        if (SceneWasChangedRecently)
            _openConnectionWindowCoroutine = Run(OpenLater());
        else
            Open();
    }

    private IEnumerator<Wait> OpenLater()
    {
        yield return Wait.RealSeconds(TIME_TO_WAIT_AFTER_SCENE_LOADED);
        Open();
    }

    private void Open() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(ConnectionLostPopup),
                WindowOptions = new ConnectionLostPopupOptions(),
                QueueOptions = QueueOptions.Force,
                AnimationOptions = AnimationOptions.Instant,
                IsShadingEnabled = false,
            }
        );
}
