namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Which airplane is to leave its gate.</summary>
public class PlaneDismissPopupOptions : WindowOptions
{
    [Authored]
    public eAirplaneType PlaneID;
}

/// <summary>And for which other gate.</summary>
public sealed class PlaneReassignPopupOptions : PlaneDismissPopupOptions
{
    [Authored]
    public int GateID;
}

/// <summary>Asks how an airplane is to leave its gate, and goes by itself when the question no longer stands.</summary>
public abstract class PlaneOrderPopup<TOptions> : BaseAnimatedOptionsWindow<TOptions>
    where TOptions : PlaneDismissPopupOptions
{
    [Authored]
    private UIPlaneItem _uiPlaneItem;

    private ReportedPopup? _reported;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected AirplaneData Plane { get; private set; } = null!;

    /// <summary>The one that it leaves.</summary>
    protected GateUpgradable Gate { get; private set; } = null!;

    /// <summary>It was answered, or has lost its reason: no button counts any more.</summary>
    protected bool IsOver { get; private set; }

    protected abstract bool HasReason { get; }

    protected override void OnEnable()
    {
        base.OnEnable();
        (Plane, IsOver) = (FleetModel[TypedOptions!.PlaneID], false);
        Gate = GatesModel.GetGateByID(Plane.AirplaneAirport.GateIndexInProcess)!;
        _uiPlaneItem.Init(Plane, Gate);
        _uiPlaneItem.ShowGateAssignment(true);

        // An airplane may be at home for less than a frame.
        Hear(Plane.OnSchedulePhaseChanged, (_, _) => IsOver |= !HasReason);
    }

    protected void Report(ScreenType name, AnalyticsHelper.PopupTrigerEvent trigger) => _reported = AnalyticsModel.OpenPopup(name, trigger);

    protected override void OnLateFrame()
    {
        if ((IsOver |= !HasReason) && !IsHideActive)
            Hide();
    }

    /// <returns>Whether the player's answer counts; the popup goes in any case.</returns>
    protected bool TakeAnswer()
    {
        bool counts = !IsOver && HasReason;
        Hide();
        return counts;
    }

    public override void Hide()
    {
        IsOver = true;
        base.Hide();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close();
    }
}

/// <summary>The same for an airplane on its way: for nothing when it is home, or now for money.</summary>
public abstract class PlaneTripPopup<TOptions> : PlaneOrderPopup<TOptions>
    where TOptions : PlaneDismissPopupOptions
{
    [Authored]
    private Label _freeSkipTimer;

    [Authored]
    private UIElementButtonPrice _softSkip;

    [Authored]
    private UIElementButtonLabel _freeSkip;

    private int _secondsShown;

    [Inject]
    public TripCancellation TripCancellation { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    protected override bool HasReason => TripCancellation.IsOnTrip(Plane);

    /// <summary>The term that says when it will have happened.</summary>
    protected abstract string Promise { get; }

    protected abstract void OrderForLater();

    protected abstract void OrderNow(double price);

    protected override void OnEnable()
    {
        base.OnEnable();
        _freeSkip.SetCallback(FreeSkip);
        _softSkip.SetCallback(CurrencySkip).SetPrice(CurrencyType.Soft, TripCancellation.PriceOf(Plane)).SetAutoUpdate(true);
        _secondsShown = -1;
        ShowTerms();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!IsOver)
            ShowTerms();
    }

    private void ShowTerms()
    {
        if (TripCancellation.PriceOf(Plane) is var price && price != _softSkip.PriceItem.Value)
            _softSkip.SetPrice(CurrencyType.Soft, price);
        if ((int)TripClock.UntilReturn(Plane) is var seconds && seconds != _secondsShown)
            _freeSkipTimer.Text = ((float)(_secondsShown = seconds)).ToHumanTimeFormat();
    }

    private void FreeSkip()
    {
        if (!TakeAnswer())
            return;

        OrderForLater();
        Tell(LocalizationModel.GetLocale(Promise, _freeSkipTimer.Text));
    }

    private void CurrencySkip()
    {
        if (TakeAnswer())
            OrderNow(_softSkip.PriceItem.Value);
    }

    protected void Tell(string text) => BaseNotificationFactory.Create(new() { Description = text, CanvasOverlaySorting = true });

    protected void OpenAssignment(GateAssignPlanesWindowOptions options)
    {
        CloseWindowSignal.Dispatch(WindowLayers.All);
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(GateAssignPlanesWindow),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
            }
        );
    }
}
