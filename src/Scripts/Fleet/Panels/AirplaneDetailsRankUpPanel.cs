namespace Quillmoor.Scripts;

/// <summary>Presents what a new level has brought, one thing after the other. Whoever shows it keeps in step by its events.</summary>
public sealed class AirplaneDetailsRankUpPanel : Component
{
    [Authored]
    private SceneObject _baseInfo,
        _regularMultiplierGO,
        _cargoCapacityMultiplierGO,
        _cargoDurationMultiplierGO,
        _autoCollectInfo,
        _continueButtonGO;

    [Authored]
    private AirplaneDetailsRankUpMultiplier _regularMultiplier,
        _cargoCapacityMultiplier,
        _cargoDurationMultiplier;

    [Authored]
    private RankUpCardsDetails _rankUpCardsDetails;

    [Authored]
    private AirplaneDetailsFacilityRankUpItem _facilityItemPrefab;

    [Authored]
    private Transform _facilityItemsRoot;

    [Authored]
    private Label _airplaneNameText;

    [Authored]
    private Button _continueButton;

    [Authored]
    private CanvasGroup _canvasGroup;

    private FacilityData[] _facilities = [];
    private bool _isPlaneEvolved;

    public GameEvent OnShowContinueButton { get; } = new();
    public GameEvent OnClickContinueButton { get; } = new();
    public GameEvent<bool> OnShowProgressCardAnimation { get; } = new();

    protected override void OnEnable() => Hear(_continueButton.Clicked, () => Run(Continue()));

    public void SetStaticData(AirplaneFacilitiesInfo facilitiesInfo, string airplaneName) =>
        (_facilities, _airplaneNameText.Text) = (facilitiesInfo.Facilities, airplaneName);

    public void SetCardProgress(bool withAnimation, int level, int cards, int neededCards) =>
        _rankUpCardsDetails.Show(level, (cards, neededCards), withAnimation);

    public void SetMaxLevelCardProgress(int level) => _rankUpCardsDetails.Show(level, null, withAnimation: true);

    public void UpdateRegularMultiplier(float current, float next) => _regularMultiplier.SetData(current, next);

    public void UpdateCargoCapacityMultiplier(float current, float next) => _cargoCapacityMultiplier.SetData(current, next);

    public void UpdateCargoDurationMultiplier(float current, float next) => _cargoDurationMultiplier.SetData(current, next);

    public void ShowPanel(eAirplaneClass airplaneClass)
    {
        Reset();
        (_isPlaneEvolved, _continueButton.Interactable, Object.IsActive) = (false, true, true);
        Run(Reveal(airplaneClass));
    }

    /// <summary>The values wait for this.</summary>
    public void SetPlaneEvolved() => _isPlaneEvolved = true;

    private IEnumerator<Wait> Reveal(eAirplaneClass airplaneClass)
    {
        _baseInfo.IsActive = true;
        yield return Wait.Seconds(0.6f);
        OnShowProgressCardAnimation.Raise(true);
        yield return Wait.Until(() => _isPlaneEvolved);
        if (airplaneClass == eAirplaneClass.Cargo)
        {
            yield return Wait.For(Count(_cargoCapacityMultiplierGO, _cargoCapacityMultiplier, 0.35f));
            yield return Wait.For(Count(_cargoDurationMultiplierGO, _cargoDurationMultiplier, 0.45f));
        }
        else
        {
            yield return Wait.For(Count(_regularMultiplierGO, _regularMultiplier, 0.45f));
            yield return Wait.For(ShowFacilities());
        }
        OnShowContinueButton.Raise();
        _continueButtonGO.IsActive = true;
    }

    private static IEnumerator<Wait> Count(SceneObject row, AirplaneDetailsRankUpMultiplier value, float rest)
    {
        row.IsActive = true;
        yield return Wait.Seconds(0.65f);
        value.ShowAnimation();
        yield return Wait.Seconds(rest);
    }

    private IEnumerator<Wait> ShowFacilities()
    {
        var items = _facilities
            .Where(facility => facility.PurchaseType == ePurchaseType.Purchased)
            .Select(facility => _facilityItemPrefab.Copy(_facilityItemsRoot).SetData(facility))
            .ToList();
        if (items.Count == 0)
            yield break;

        foreach (var item in items)
        {
            item.Show();
            yield return Wait.Seconds(0.15f);
        }
        yield return Wait.Seconds(0.75f);
        _autoCollectInfo.IsActive = true;
        yield return Wait.Seconds(0.45f);
    }

    private IEnumerator<Wait> Continue()
    {
        _continueButton.Interactable = false;
        OnClickContinueButton.Raise();
        yield return _canvasGroup.FadeTo(0, 0.35f);
        Reset();
    }

    public void Reset()
    {
        foreach (
            var part in new[]
            {
                _baseInfo,
                _regularMultiplierGO,
                _cargoCapacityMultiplierGO,
                _cargoDurationMultiplierGO,
                _autoCollectInfo,
                _continueButtonGO,
                Object,
            }
        )
            part.IsActive = false;
        _canvasGroup.Alpha = 1;
        _facilityItemsRoot.DestroyChildren();
    }
}
