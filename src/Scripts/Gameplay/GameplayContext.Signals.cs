namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.InternetConnection;
using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    /// <summary>What all parts of the game may tell and hear. A signal that only starts commands needs no line here.</summary>
    private void BindSignals()
    {
        // scenes
        Shared<AvailableWelcomeBackSignal>();
        Shared<CheckOpenStartWindowsSignal>();
        Shared<LoadScene>();
        Shared<LoadSceneAndFocusSignal>();
        Shared<OnHidedLoadingCutscene>();
        Shared<OnSceneLoaded>();
        Shared<OnSceneLoadFinishSignal>();
        Shared<OnSceneLoadStartSignal>();
        Shared<SetTransitionScreenStateSignal>();
        Shared<SkipLoadingScreenSignal>();

        // the program and its player
        Shared<ApplicationFocusChangedSignal>();
        Shared<InternetConnectionCheckerSignal>();
        Shared<RecalculateOfflineTimersSignal>();
        Shared<ShowInputBlocker>();

        // the camera and taps on the world
        Shared<ClickOnEmptyAreaSignal>();
        Shared<FocusOnObjectSignal>();
        Shared<OptimizeCameraLayersSignal>();

        // airplanes
        Shared<DestroyAirplane>();

        // windows and what lies over the world
        Shared<CanClickPlanesCollectionButtonSignal>();
        Shared<HideAdditionalHUD>();
        Shared<LockNavigationBarButtons>();
        Shared<SetPopupsToLargerSortingOrder>();
    }
}
