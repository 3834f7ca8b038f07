/*
 * Drives the button that opens RegionsWindow and the panel that describes the selected region. In
 * the panel, ChangeRegion keeps the index and region together, sets the arrows and calls
 * ShowRegionInfo, which also runs when an airport changes type or the language changes. Until
 * ChangeRegion has run there is no region, and ShowRegionInfo does nothing.
 */
namespace Quillmoor.Scripts.Regions.UI;

/// <summary>The button that shows all regions. It moves up for that of the warehouse.</summary>
public sealed class RegionsPanel : Component
{
    [Authored]
    private Button _regionsButton;

    /// <summary>Heights above the lower edge.</summary>
    [Authored]
    private float _middlePosition = 509,
        _bottomPosition = 318;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    protected override void OnStart() => Hear(_regionsButton.Clicked, ShowWindow);

    public void ShowWindow()
    {
        // Closing comes first; in the other order the dispatch to all layers would reach the new
        // window too.
        CloseWindowSignal.Dispatch(WindowLayers.All);
        OpenWindowSignal.Dispatch(new() { Type = typeof(RegionsWindow), QueueOptions = QueueOptions.Force });
    }

    public void OnWarehouseVisible(bool visible)
    {
        var own = (RectTransform)Transform;
        // Only the height changes, and the horizontal position is kept.
        own.AnchoredPosition = own.AnchoredPosition with { Y = visible ? _middlePosition : _bottomPosition };
    }
}

/// <summary>Names a region of the map and counts its airports; the arrows step through the regions.</summary>
public sealed class RegionsInfoPanel : Component
{
    /// <summary>
    /// Opacity of an arrow that leads no further.
    /// </summary>
    private const float EndAlpha = 0.11f;

    [Authored]
    private Label _regionNameText,
        _airportsCountText;

    [Authored]
    private Button _leftButton,
        _rightButton;

    [Authored]
    private CanvasGroup _leftButtonCanvasGroup,
        _rightButtonCanvasGroup;

    private int _selectedRegionIndex;
    private MapRegion? _currentRegion;

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public OnRegionsInitialized OnRegionsInitialized { get; set; }

    protected override void OnStart()
    {
        Hear(OnRegionsInitialized, () => ChangeRegion(0));
        Hear(MapModel.OnAirportsChangeType, ShowRegionInfo);
        // The index is read at the click, not at subscription. It may go one past either end, as
        // ChangeRegion clamps it.
        Hear(_leftButton.Clicked, () => ChangeRegion(_selectedRegionIndex - 1));
        Hear(_rightButton.Clicked, () => ChangeRegion(_selectedRegionIndex + 1));
        this.Hear(LanguageService, ShowRegionInfo);
    }

    private void ChangeRegion(int index)
    {
        int last = MapModel.GetRegionsCount() - 1;
        // With 2 regions last is 1, so an index of 2 becomes 1. At least one region is needed:
        // with none, last is -1 and Math.Clamp throws.
        _currentRegion = MapModel.GetRegionByID(_selectedRegionIndex = Math.Clamp(index, 0, last));
        // The inner assignment feeds the opacity, so an arrow's look and its use always change
        // together. At index 0 the left one is off, at the last index the right one.
        _leftButtonCanvasGroup.Alpha = (_leftButton.Interactable = _selectedRegionIndex > 0) ? 1 : EndAlpha;
        _rightButtonCanvasGroup.Alpha = (_rightButton.Interactable = _selectedRegionIndex < last) ? 1 : EndAlpha;
        ShowRegionInfo();
    }

    private void ShowRegionInfo()
    {
        if (_currentRegion == null)
            return;
        var (open, all) = _currentRegion.CountDestinations();
        _regionNameText.Text = LocalizationModel.GetLocale(_currentRegion.Name).ToUpperInvariant();
        _airportsCountText.Text = LocalizationModel.GetLocale("Airports/COUNT", open, all);
    }
}
