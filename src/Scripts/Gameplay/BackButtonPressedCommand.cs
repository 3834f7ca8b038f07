namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Back: closes what is open, then leads home, then out of the game. Windows that must not be left and scenes that
/// play by themselves ignore it.</summary>
public sealed class BackButtonPressedCommand : Command
{
    [Inject]
    public IWindowsModel WindowsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    private bool IsIgnored =>
        TutorialsManager.IsRunning
        || !NetworkModel.CheckInternetReachability()
        || ScenesModel.IsCutsceneAnimationActive
        || WindowsManager.GetOpenWindows(WindowLayers.Popup) is WelcomeBackBase { IsClosable: false }
        || WindowsManager.GetOpenWindows(WindowLayers.PopupOverlay) is ConnectionLostPopup;

    public override void Execute()
    {
        if (IsIgnored)
            return;
        if (WindowsModel.TopWindow is OfflineRewardWindow reward) // merely closed, it would keep the money until the next start
            reward.OnClickBackButton();
        else if (WindowsModel.TopWindow is NewAirplanePopUp celebration) // and this one leads on from where the airplane came
            celebration.OnContinueButtonHandler();
        else if (WindowsManager.GetOpenWindows(WindowLayers.Gameplay) is LootBoxOpenWindow { IsShowSequenceInProgress: true } suitcase)
            suitcase.SkipShowSequence();
        else if (ScenesModel.CurrentScene == eSceneType.FlightPhase && AirplaneBuilder.IsEvolutionInProgress)
            return;
        else if (WindowsModel.IsAnyWindowOpened())
            WindowsModel.CloseTopWindow();
        else if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            OpenWindowSignal.Dispatch(new() { Type = typeof(QuitGamePopop), QueueOptions = QueueOptions.Force });
        else if (TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }
}
