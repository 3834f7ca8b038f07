/*
 * Shows on a sign what its airport is doing. Init has to come first: it stores the airport that
 * the other methods read, writes the texts and starts listening. UpdateState then hands the flags
 * to the variants, each of which decides whether it is seen. Stock and boarding share one line, so
 * ShowStock runs when the goods change and also when WatchBoarding notices another airplane.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The goods on all signs of the map ask for attention, for so many seconds.</summary>
public sealed class ShowAirportResourcePunchAnimationSignal : Signal<float>;

/// <summary>The sign over an island: its variants, and what goes on at the airport. That of home has only a name.</summary>
public sealed class AirportMapIconHolder : Component
{
    /// <summary>
    /// Seconds between two looks at the boarding.
    /// </summary>
    private const float BoardingPeriod = 0.1f;
    private static readonly MarkerTag Marker = new("Airport_Unlock_Icon"),
        PointerMarker = new("Airport_Unlock_Icon_Pointer");

    [GetComponentInChildren(true)]
    private AirportMapIconState[] _states = [];

    [Authored]
    private UIClickable _actionButton;

    [Authored]
    private AirportConstructionTimerView? _buildTimer;

    [Authored]
    private WorldUIButtonView? _doneButton;

    [Authored]
    private AirportOnboardingIcon? _onboardingIcon;

    [Authored]
    private SceneObject? _warehouseWarning,
        _tutorialTarget,
        _tutorialTargetPointer;

    [Authored]
    private Label? _stock,
        _unlockLevel;

    private AirportUpgradable _airport = null!;
    /// <summary>
    /// Null until the first UpdateState, so that even Default, whose value is 0, is applied once.
    /// </summary>
    private AirportIconState? _state;
    /// <summary>
    /// The airplane that the sign last noticed. It starts as none, so an airport without a boarding
    /// triggers no change until one begins.
    /// </summary>
    private int _lastServerPlaneID = FleetModel.None;

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ShowAirportResourcePunchAnimationSignal ShowAirportResourcePunchAnimationSignal { get; set; }

    public GameEvent OnClick => _actionButton.OnClicked;

    public void Init(AirportUpgradable airport, Action? onDone)
    {
        _airport = airport;
        // A sign without an action for its button passes null, and the button is left alone.
        if (onDone != null)
            _doneButton?.OnClick(onDone);
        // Writes once now and again whenever the language changes, because names and labels are
        // localized.
        Write();
        this.Hear(LanguageService, Write);
        Hear(airport.Manufacture.OnGeneratedResourceCountChanged, (_, _) => ShowStock());
        Hear(ShowAirportResourcePunchAnimationSignal, AirportResourcePunchAnimation);
        // Signs without a boarding icon, such as that of home, do not run the watch at all.
        if (_onboardingIcon != null)
            Run(WatchBoarding(_onboardingIcon));
        // Only the sign of this one airport carries the two tutorial markers, so each of them
        // leads to a single place.
        if (airport.ID != AirportID.NA_MONTREAL)
            return;
        _tutorialTarget?.Mark(Marker);
        _tutorialTargetPointer?.Mark(PointerMarker);
    }

    /// <summary>
    /// May be called as often as one likes: an unchanged state returns at once, so variants are not
    /// validated again and a running timer is not set up anew.
    /// </summary>
    public void UpdateState(AirportIconState state)
    {
        if (state == _state)
            return;
        _state = state;
        foreach (var variant in _states)
            variant.Validate(state);
        bool isBuilding = state.HasFlag(AirportIconState.Building);
        _buildTimer?.Object.IsActive = isBuilding;
        if (isBuilding)
            _buildTimer?.InitConstructionTimer(_airport, _airport.ShortName);
    }

    private void Write()
    {
        foreach (var variant in _states)
            variant.Init(_airport, WarehouseModel.WarehouseConfig);
        _unlockLevel?.Text = $"{LocalizationModel.GetLocale("Common/LEVEL")} {_airport.BaseRequirementsFromConfig.AccountLevel}";
        ShowStock();
    }

    /// <summary>A boarding has the line below the name for itself.</summary>
    private void ShowStock()
    {
        // Without the warning object the stock line is not touched either.
        if (_warehouseWarning == null)
            return;
        var works = _airport.Manufacture;
        // A full storage counts only at a purchased airport. The warning then shows even during a
        // boarding, while the stock line also waits until no airplane is being served.
        bool isFull = _warehouseWarning.IsActive = _airport.PurchaseType == ePurchaseType.Purchased && works.IsStorageFull;
        _stock?.Object.IsActive = isFull && _lastServerPlaneID == FleetModel.None;
        if (isFull)
            _stock?.Text =
                $"{works.ResourcesGenerated.ToIdleFormat(2, 1)}/{works.StorageCapacity.ToIdleFormat(2, 1)} {LocalizationModel.GetLocale("Airports/FULL")}";
    }

    /// <summary>
    /// Looks again and again rather than waiting for an event, and has no end of its own. The icon
    /// is set up only when the airplane changes, while its time and bar are renewed on each pass.
    /// </summary>
    private IEnumerator<Wait> WatchBoarding(AirportOnboardingIcon icon)
    {
        while (true)
        {
            if (_lastServerPlaneID != _airport.CurrentServePlaneId)
            {
                // The new ID is stored within the call, before ShowStock reads it below. When a
                // boarding ends, the icon goes off and the stock line may return in the same pass.
                var airplane = FleetModel.GetAirplane(_lastServerPlaneID = _airport.CurrentServePlaneId);
                icon.Object.IsActive = airplane != null;
                if (airplane != null)
                    icon.Init(airplane.AirplaneType, _airport);
                ShowStock();
            }
            icon.UpdateBoardingData();
            yield return Wait.Seconds(BoardingPeriod);
        }
    }

    /// <summary>
    /// Only the first variant whose flags are exactly Manufacture moves; a sign without one ignores
    /// the signal.
    /// </summary>
    private void AirportResourcePunchAnimation(float duration) =>
        Array.Find(_states, variant => variant.State == AirportIconState.Manufacture)?.ShowPunchAnimation(duration);
}
