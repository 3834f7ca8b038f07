/*
 * Shows two kinds of filling up: the goods in an airport's store and the building of a next rank.
 * Init has to come before any update, because the building's field starts as null. Later calls
 * read the live values from that building; neither class listens for changes, so the owner must
 * call again when the numbers move.
 */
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
        _warningGlow,
        _warningIcon,
        _full;

    private AirportUpgradable _airport = null!;

    public void Init(AirportUpgradable airport) => _airport = airport;

    public void SetResource(Picture? icon, string name) => (_resourceIcon.Picture, _resourceName.Text) = (icon, name);

    public void UpdateState()
    {
        int stored = _airport.Manufacture.ResourcesGenerated,
            capacity = _airport.Manufacture.StorageCapacity;
        // The cast avoids whole number division, which would give 0 for a store that is partly
        // full: 10 of 40 gives 0.25.
        _progressBar.Progress = (float)stored / capacity;
        _productionAmount.Text = $"{stored.ToIdleFormat(2, 1)}/{capacity.ToIdleFormat(2, 1)}";
        // The bar and the four signs of a full store exclude each other. At 39 of 40 the bar
        // shows, at 40 of 40 the signs do.
        _progressBar.Object.IsActive = stored < capacity;
        _progressBarMaxed.IsActive = _warningGlow.IsActive = _warningIcon.IsActive = _full.IsActive = stored >= capacity;
    }
}

/// <summary>What a building's next rank takes, or how far it is.</summary>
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

    private UpgradableData _building = null!;
    /// <summary>
    /// The whole second last written to the timer label, so that the text is not made anew on each
    /// update.
    /// </summary>
    private int _written; // seconds

    public void Init(UpgradableData building) => _building = building;

    public void SetUpgradeReadyState(UpgradePriceValues price)
    {
        Show(isBuilding: false);
        _constructionBar.Progress = 0;
        _requiredTimer.Text = _constructionTimer.Text = _building.UpgradeTime.ToHumanTimeFormat();
        // Only the resources of the price are passed on.
        _resources.SetPrice(new(null, price.Resources));
    }

    public void SetUpgradeInProgressState()
    {
        Show(isBuilding: true);
        _resources.Hide();
        // No remaining time of zero or more equals -1, so the call below does write the label,
        // even if an earlier construction stopped at the same second.
        _written = -1;
        UpdateProgressInfo();
    }

    public void UpdateProgressInfo()
    {
        // The bar moves on each call, the text only with a new whole second: 12.9 and 12.1 both
        // cut to 12, so the label is left alone between them.
        _constructionBar.Progress = _building.TimeSlider();
        if ((int)_building.CurrentTimeBuilding == _written)
            return;
        _written = (int)_building.CurrentTimeBuilding;
        _constructionTimer.Text = _building.CurrentTimeBuilding.ToHumanTimeFormat();
    }

    private void Show(bool isBuilding)
    {
        _constructionRank.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", _building.CurrentRank + 1);
        _requiredTimerHolder.IsActive = !isBuilding;
        _constructionBar.Object.IsActive = _constructionTimer.Object.IsActive = isBuilding;
    }
}
