/*
 * Divides the fleet among categories by what the player has of each airplane: bought, some unlock
 * cards, or none. InitCategories hands every category its airplanes, both when the window is
 * enabled and at a late frame after a signal has set _isStale. A change of sorting goes through
 * SortPlaneCards instead, which has the categories reorder the cards they already hold. Airplane
 * navigation is switched off while the window is enabled and on again afterwards.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.WindowAnimations;

public enum AircraftCollectionCategory
{
    [Locale("AircraftCollectionWindow/UIKEY_AIRPLANECOLLECTION_CATEGORY_TO_BE_FOUND")]
    Locked = 0,

    [Locale("AircraftCollectionWindow/UIKEY_AIRPLANECOLLECTION_CATEGORY_IN_COLLECTION")]
    InProgress = 1,

    [Locale("AircraftCollectionWindow/UIKEY_AIRPLANECOLLECTION_CATEGORY_COLLECTED")]
    Unlocked = 2,
}

public enum AircraftCollectionScrollPosition
{
    Top = 0,
    Bottom = 1,
}

public enum ePlaneSortingType
{
    [Locale("Common/UIKEY_COMMON_SORT_RANK")]
    ByLevel = 0,

    [Locale("Common/UIKEY_COMMON_SORT_RARITY")]
    ByRarity = 1,

    [Locale("Common/UIKEY_COMMON_SORT_PASSANGER")]
    ByTypePassenger = 2,

    [Locale("Common/UIKEY_COMMON_SORT_CARGO")]
    ByTypeCargo = 3,
}

/// <summary>All airplanes: the player's, those of which there are some cards, and those still to be found.</summary>
[AnalyticsScreen(ScreenType.planes_collection)]
public sealed class AircraftCollectionWindow : BaseAnimatedOptionsWindow<AircraftCollectionOptions>
{
    [Authored]
    private PlaneCollectionCategory[] _categories = [];

    [Authored]
    private ScrollView _scroll;

    [Authored]
    private UIElementButtonMultiSelect _multiselectButton;

    /// <summary>
    /// Given to the button on enable and read back from it at each selection, so a refresh of the
    /// cards keeps the order the player chose.
    /// </summary>
    private ePlaneSortingType _currentPlanesSortingType = ePlaneSortingType.ByTypePassenger;
    private bool _isStale;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PurchaseAirplaneSignal PurchaseAirplaneSignal { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnEnable()
    {
        base.OnEnable();
        _multiselectButton.SetCallback(SortPlaneCards).InitMultiselect(_currentPlanesSortingType);
        _scroll.Enabled = true;
        InitCategories();
        // Comes after InitCategories, because CardOf can find only cards that the categories
        // already hold.
        TryShowFocusedAirplane();
        AirplaneNavigationSignal.Dispatch(false);

        // Each of these is told in the middle of an order, so the cards are read at the end of the frame.
        Hear(AirplaneStarsModel.OnReceivedNewLevel, _ => _isStale = true);
        Hear(PurchaseAirplaneSignal, _ => _isStale = true);
        // The |= keeps a mark set earlier in the frame; with a plain assignment, a change of
        // another currency would wipe it out.
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, (currency, _) => _isStale |= currency == CurrencyType.Token);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        AirplaneNavigationSignal.Dispatch(true);
    }

    protected override void OnLateFrame()
    {
        if (_isStale)
            InitCategories();
    }

    private void InitCategories()
    {
        _isStale = false;
        // Without a cargo airplane in the fleet, cargo ones are left out of the lists and also out
        // of the total that the categories receive.
        var known = FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo)
            ? FleetModel.Airplanes
            : FleetModel.GetAirplanesByClass(eAirplaneClass.Passengers);
        foreach (var category in _categories)
            category.InitCategory(
                known.Where(airplane => CategoryOf(airplane) == category.Category),
                known.Length,
                _currentPlanesSortingType
            );
    }

    /// <summary>
    /// Purchase is tested first, so a bought airplane is Unlocked whatever its card count. Of the
    /// others, one with 3 cards is InProgress and one with 0 is Locked.
    /// </summary>
    private static AircraftCollectionCategory CategoryOf(AirplaneData airplane) =>
        airplane.IsPurchased ? AircraftCollectionCategory.Unlocked
        : airplane.GetUnlockCards() > 0 ? AircraftCollectionCategory.InProgress
        : AircraftCollectionCategory.Locked;

    private void SortPlaneCards()
    {
        _currentPlanesSortingType = _multiselectButton.GetSelection<ePlaneSortingType>();
        foreach (var category in _categories)
            category.SmoothSortCards(_currentPlanesSortingType);
    }

    private void TryShowFocusedAirplane()
    {
        if (TypedOptions is not { } options || TutorialsManager.IsRunning)
            return;

        if (CardOf(options.FocusedAirplaneID) is { } focused)
            _scroll.ScrollTo((RectTransform)focused.Transform);
        // Union drops duplicates: highlighted 3 and 5 with focus 5 gives 3, 5, so no card is
        // started twice. An id without a card is passed over.
        foreach (int id in (options.HighlightedAirplaneIDList ?? []).Union([options.FocusedAirplaneID]))
            CardOf(id)?.Highlight(loops: 2, seconds: 1.5f);
    }

    public PlaneModelItem? CardOf(int airplaneId) =>
        _categories.SelectMany(category => category.Cards).FirstOrDefault(card => card.PlaneId == airplaneId);

    /// <summary>No finger moves the list meanwhile.</summary>
    public void ScrollToPosition(AircraftCollectionScrollPosition position, float seconds, Action? callback)
    {
        // The vertical position runs from 1 at the top down to 0 at the bottom.
        float end = position == AircraftCollectionScrollPosition.Top ? 1 : 0;
        _scroll.Enabled = false;
        var way = Tween
            .To(_scroll, () => _scroll.VerticalPosition, at => _scroll.VerticalPosition = at, end, MathF.Max(0, seconds))
            .With(Ease.InOutSine)
            .Unscaled()
            .OnComplete(() =>
            {
                callback?.Invoke();
                _scroll.Enabled = true;
            });
        // A time of zero or less, clamped to 0 for the tween, is finished within this call instead
        // of on a later frame.
        if (seconds <= 0)
            way.Complete();
    }
}
