/*
 * Shows the regions as cards in a window that turns airplane navigation off while it is open.
 * NorthAmericaItem counts airplanes and destinations and leads to the headquarters scene;
 * EuropeItem shows the way to the highest account level and answers clicks with a notice until
 * that is reached. The cards read their numbers in OnEnable, so a change made while they are shown
 * appears when they are next enabled.
 */
namespace Quillmoor.Scripts.Regions.UI;

using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The regions of the world, as cards.</summary>
[AnalyticsScreen(ScreenType.regions_tab)]
public sealed class RegionsWindow : BaseAnimatedWindow
{
    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnEnable()
    {
        base.OnEnable();
        AirplaneNavigationSignal.Dispatch(false);
        // Pairs with the false above; without it, navigation would stay off after the window has
        // gone.
        AtEnd(() => AirplaneNavigationSignal.Dispatch(true));
    }
}

/// <summary>Where the player is at home, and how much of it is his.</summary>
public sealed class NorthAmericaItem : Component
{
    private const int NORTH_AMERICA_REGION_ID = 0;

    [Authored]
    private Label _airplanesText,
        _regionsText;

    [Authored]
    private Button _button;

    [Authored]
    private SceneObject _resourcesContainer;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    protected override void OnEnable()
    {
        // Home is left out of both numbers, so a player with only the headquarters sees 0 open.
        var (open, all) = MapModel.GetRegionByID(NORTH_AMERICA_REGION_ID).CountDestinations();
        _airplanesText.Text = $"{FleetModel.GetPurchasedAirplanesCount()}/{FleetModel.Airplanes.Length}";
        _regionsText.Text = $"{open}/{all}";
        _resourcesContainer.IsActive = CargoModel.IsCargoUnlocked();
        Hear(_button.Clicked, GoToHQ);
    }

    public void GoToHQ()
    {
        // Windows on all layers are closed before the scene is asked for, so none is left open
        // over the change.
        CloseWindowSignal.Dispatch(WindowLayers.All);
        LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }
}

/// <summary>A region that waits behind the last level: how far it is to there, and then that it opens later.</summary>
public sealed class EuropeItem : Component
{
    [Authored]
    private List<SceneObject> _disableObjectWhenRegionTutorialActive = [],
        _activeObjectWhenRegionClosed = [],
        _activeObjectWhenRegionOpen = [];

    [Authored]
    private Label _targetLevelText,
        _now;

    [Authored]
    private UIProgressBar _way;

    [Authored]
    private Image _regionImage;

    [Authored]
    private Button _button;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ReachLevelNotificationFactory ReachLevelNotificationFactory { get; set; }

    /// <summary>
    /// One rule for both the look of the card and the answer to a click, so the two agree.
    /// </summary>
    public bool CanUnlockEurope() => AccountLevelModel.IsMaxLevel;

    protected override void OnEnable()
    {
        bool isOpen = CanUnlockEurope(),
            isTaught = TutorialsManager.IsTutorialActive(eTutorialType.RegionsFeatureIntroduction);
        _targetLevelText.Text = $"{AccountLevelModel.MaxLevel}";
        _now.Text = LocalizationModel.GetLocale("RegionsList/NOW", AccountLevelModel.CurrentLevel);
        // The cast is needed, as whole-number division would give 0 at each level below the
        // highest: 15 of 60 is 0.25 with it.
        _way.Progress = (float)AccountLevelModel.CurrentLevel / AccountLevelModel.MaxLevel;
        _activeObjectWhenRegionOpen.ForEach(part => part.IsActive = isOpen);
        _activeObjectWhenRegionClosed.ForEach(part => part.IsActive = !isOpen);
        // Comes after the open and closed lists, so a part that is also in one of those still ends
        // up hidden during the tutorial.
        if (isTaught)
            _disableObjectWhenRegionTutorialActive.ForEach(part => part.IsActive = false);
        // During the tutorial the picture keeps its full colour even if the region is closed. The
        // opacity follows the same flag: 0.65 when grey, otherwise 1.
        _regionImage.IsGrey = !isOpen && !isTaught;
        _regionImage.Color = Color.White.WithAlpha(_regionImage.IsGrey ? 0.65f : 1);
        Hear(_button.Clicked, OnClick);
    }

    public void OnClick()
    {
        // No notice while a tutorial runs, nor at the highest level, where nothing is left to
        // reach.
        if (!TutorialsManager.IsRunning && !CanUnlockEurope())
            ReachLevelNotificationFactory.Create(
                new()
                {
                    Target = $"{AccountLevelModel.MaxLevel}",
                    Description = LocalizationModel.GetLocale("RegionsList/NOT_OPEN"),
                    CanvasOverlaySorting = true,
                }
            );
    }
}
