namespace Quillmoor.Scripts.UI.Airports;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>How full an airport's store is.</summary>
public sealed class AirportProductionProgress : Component
{
    [Authored]
    private Image _resourceIcon;

    [Authored]
    private Label _resourceName,
        _productionAmount;

    [Authored]
    private UIProgressBar _progressBar;

    [Authored]
    private SceneObject _progressBarMaxed,
        _warningIcon;

    private AirportUpgradable _airport = null!;

    public void Init(AirportUpgradable airport) => _airport = airport;

    public void SetResource(Picture? icon, string name) => (_resourceIcon.Picture, _resourceName.Text) = (icon, name);

    public void UpdateState()
    {
        int stored = _airport.Manufacture.ResourcesGenerated,
            capacity = _airport.Manufacture.StorageCapacity;
        _progressBar.Progress = (float)stored / capacity;
        _productionAmount.Text = $"{stored.ToIdleFormat(2, 1)}/{capacity.ToIdleFormat(2, 1)}";
        _progressBar.Object.IsActive = stored < capacity;
        _progressBarMaxed.IsActive = _warningIcon.IsActive = stored >= capacity;
    }
}

/// <summary>What an airport's next rank takes, or how far it is.</summary>
public sealed class AirportRankProgressItem : Component
{
    [Authored]
    private Label _constructionRank;

    [Authored]
    private UIProgressBar _constructionBar;

    [Authored]
    private Caption _constructionTimer,
        _requiredTimer;

    [Authored]
    private SceneObject _requiredTimerHolder;

    [Authored]
    private UIElementRequirementResources _resources;

    private AirportUpgradable _airport = null!;
    private int _written; // seconds

    public void Init(AirportUpgradable airport) => _airport = airport;

    public void SetUpgradeReadyState(UpgradePriceValues price)
    {
        Show(isBuilding: false);
        _constructionBar.Progress = 0;
        _requiredTimer.Text = _constructionTimer.Text = _airport.UpgradeTime.ToHumanTimeFormat();
        _resources.SetPrice(new(null, price.Resources));
    }

    public void SetUpgradeInProgressState()
    {
        Show(isBuilding: true);
        _resources.Hide();
        _written = -1;
        UpdateProgressInfo();
    }

    public void UpdateProgressInfo()
    {
        _constructionBar.Progress = _airport.TimeSlider();
        if ((int)_airport.CurrentTimeBuilding == _written)
            return;
        _written = (int)_airport.CurrentTimeBuilding;
        _constructionTimer.Text = _airport.CurrentTimeBuilding.ToHumanTimeFormat();
    }

    private void Show(bool isBuilding)
    {
        _constructionRank.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", _airport.CurrentRank + 1);
        _requiredTimerHolder.IsActive = !isBuilding;
        _constructionBar.Object.IsActive = _constructionTimer.Object.IsActive = isBuilding;
    }
}
