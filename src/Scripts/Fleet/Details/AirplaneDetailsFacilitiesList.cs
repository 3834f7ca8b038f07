namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The kinds of facilities that an airplane has room for, side by side.</summary>
public sealed class AirplaneDetailsFacilitiesList : Component
{
    private readonly List<AirplaneDetailsFacilityItem> _facilityItems = [];

    [Authored]
    private AirplaneDetailsFacilityItem _itemPrefab;

    [Authored]
    private Row _horizontalLayout;

    [Authored]
    private float _normalSpacing = 12,
        _wideSpacing = 20;

    [Authored]
    private int _minItemsForWideSpacing = 5;

    [Authored]
    private List<eFacilityType> _ignoreFacilityTypes = [];

    public GameEvent<AirplaneDetailsFacilityItem> Chosen { get; } = new();

    /// <param name="fadesUnbought">What the player has not bought yet is pale.</param>
    public void Initialize(AirplaneFacilitiesInfo info, bool fadesUnbought = false)
    {
        ClearItemsList();
        foreach (
            var kind in info.Facilities.GroupBy(facility => facility.FacilityType).Where(kind => !_ignoreFacilityTypes.Contains(kind.Key))
        )
        {
            var item = _itemPrefab.Copy(_horizontalLayout.Transform);
            item.SetData(kind.MinBy(facility => facility.Index)!, kind.Count(), fadesUnbought);
            item.Get<Button>()!.Clicked.Add(() => Chosen.Raise(item));
            _facilityItems.Add(item);
        }
        _horizontalLayout.Gap = _facilityItems.Count > _minItemsForWideSpacing ? _normalSpacing : _wideSpacing;
    }

    public void ClearItemsList()
    {
        foreach (var item in _facilityItems)
            item.Alive()?.Object.DestroyNow();
        _facilityItems.Clear();
    }
}

/// <summary>A kind of facility, and how many of it fit in.</summary>
public sealed class AirplaneDetailsFacilityItem : Component
{
    [Authored]
    private Image _facilityIconImage;

    [Authored]
    private Label _facilityNameText,
        _facilityItemsCountText;

    /// <summary>The first of its kind.</summary>
    public FacilityData Facility { get; private set; } = null!;

    /// <summary>Without the number of that one.</summary>
    public string FacilityName => string.Concat(Facility.Name.Where(letter => !char.IsDigit(letter))).TrimEnd(' ', '-');

    public void SetData(FacilityData first, int count, bool fadesUnbought)
    {
        (Facility, _facilityIconImage.Picture, _facilityItemsCountText.Text) = (first, first.AdditionalFacilityIcon, $"x{count}");
        (_facilityNameText.Text, Object.Name) = (FacilityName, $"{first.FacilityType}");
        bool isPale = fadesUnbought && first.PurchaseType != ePurchaseType.Purchased;
        (_facilityIconImage.IsGrey, _facilityIconImage.Color) = (isPale, Color.White.WithAlpha(isPale ? 0.55f : 1));
        Get<Button>()!.Interactable = first.PurchaseType == ePurchaseType.Purchased;
    }
}

/// <summary>Over a facility that the player has bought: its name, whether it collects by itself, and the way there.</summary>
public sealed class AirplaneDetailsFacilityInfoPanel : BaseAnimatedInfoPanel
{
    /// <summary>Units from the middle of the popup within which it stays.</summary>
    private const float Leeway = 130;

    [Authored]
    private SceneObject _purchasedPanel,
        _autoCollectPanel;

    [Authored]
    private Label _facilityName;

    [Authored]
    private RectTransform _tail;

    [Authored]
    private Button _redirectButton;

    private FacilityData _facilityData = null!;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public GameEvent<FacilityData> Redirected { get; } = new();

    protected override void OnEnable() => Hear(_redirectButton.Clicked, () => Redirected.Raise(_facilityData));

    public void Show(AirplaneDetailsFacilityItem item)
    {
        ShowAnimation();
        (_facilityData, _facilityName.Text) = (item.Facility, item.FacilityName);
        _autoCollectPanel.IsActive = _facilityData.AutomatedCollectionUnlocked;
        _purchasedPanel.IsActive = !_autoCollectPanel.IsActive;
        _redirectButton.Interactable = !TutorialsManager.IsRunning;
        StandOver((RectTransform)item.Transform);
    }

    private void StandOver(RectTransform item)
    {
        var popup = (RectTransform)Transform.Parent!;
        var top = popup.ToLocal(item.ToWorld(new(item.Rect.Center.X, item.Rect.Top, 0)));
        var at = new Vector2(top.X, top.Y) - popup.Rect.Center;
        float x = Math.Clamp(at.X, -Leeway, Leeway);
        Bubble.AnchoredPosition = new(x, at.Y + 12);
        _tail.Shift = new(Math.Clamp(at.X - x, -170, 170), 0);
    }
}

/// <summary>A sentence that explains a figure. The next touch sends it away.</summary>
public sealed class AirplaneDetailsInfoButtonPanel : BaseAnimatedInfoPanel
{
    public void Show()
    {
        if (!IsShown)
            ShowAnimation();
    }

    protected override void OnFrame()
    {
        // A quick tap may begin in the very frame that shows it.
        if (IsShown && Bubble.LocalScale.X > 0 && Game.Current.Input.Touches is [{ Phase: TouchPhase.Began }])
            HideAnimation();
    }
}
