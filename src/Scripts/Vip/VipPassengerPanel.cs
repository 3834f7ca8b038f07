/*
 * Shows the guest's button in the HUD and hides it again by following the model's events.
 * VipPassengerPanel turns the start and end of an offer into CanShow, opens the popup on a tap and
 * passes finished tutorials on to the model. HUDHiderByWindowsVipPanel adds tutorials to the
 * reasons for hiding.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>The button in the HUD that is there while the famous guest's offer runs.</summary>
public sealed class VipPassengerPanel : Component, IHUDHiderDataSource
{
    [Authored]
    private Button _vipPassengerButton;

    [Authored]
    private Image _vipContainer;

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public ReactiveProperty<bool> CanShow { get; } = new(false);
    public bool InProcess => CanShow;

    protected override void OnStart()
    {
        Hear(VipPassengerModel.VipPassengerActionStarted, Offer);
        Hear(VipPassengerModel.VipPassengerActionFinished, () => CanShow.Value = false);
        Hear(VipPassengerModel.ShowButton, () => SoundServicesModel.PlaySound(Sounds.VIPAvailable));
        Hear(_vipPassengerButton.Clicked, ShowVipPassengerPopup);
        // Binds the overload that takes a tutorial id: it starts a cycle when the id fits the
        // configured start state.
        Hear(TutorialsManager.Completed, VipPassengerModel.StartCycle);
    }

    private void Offer()
    {
        _vipContainer.Picture = VipPassengerModel.GetIconSprite();
        CanShow.Value = true;
    }

    private void ShowVipPassengerPopup()
    {
        // A tap after the offer has ended opens nothing.
        if (InProcess)
            OpenWindowSignal.Dispatch(VipPassengerPopup.Request(AnalyticsHelper.RVProposal.icon));
    }
}

/// <summary>Keeps that button away while there is no guest, and during tutorials.</summary>
public sealed class HUDHiderByWindowsVipPanel : HUDHiderByWindowsAndPanel
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(TutorialsManager.Begun, _ => OnTutorialBegun());
        Hear(TutorialsManager.Completed, _ => OnTutorialCompleted());
    }

    /// <summary>An early guest stays through the first lessons.</summary>
    private void OnTutorialBegun()
    {
        // With the Default start state any tutorial hides the button; otherwise one does so once
        // the world map tutorial is complete.
        if (VipPassengerModel.GetStartState() == eVipStartState.Default || TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            Hide();
    }

    private void OnTutorialCompleted()
    {
        if (CheckWindowClosed())
            Show();
    }

    /// <summary>
    /// A running tutorial counts like an open window, so finishing one lesson while another runs
    /// does not bring the button back.
    /// </summary>
    protected override bool CheckWindowClosed() => !TutorialsManager.IsRunning && base.CheckWindowClosed();
}
