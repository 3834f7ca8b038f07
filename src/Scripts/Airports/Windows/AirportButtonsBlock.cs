/*
 * Answers for airports what the shared upgrade foot asks: prices, permission, experience and the
 * start of a level or rank upgrade go straight to MapModel, and no state is kept here. UpgradeFoot
 * decides when each override runs. A skip does not touch the model from here but goes out as a
 * signal.
 */
namespace Quillmoor.Scripts.UI.Airports;

/// <summary>The foot of an airport's window.</summary>
public sealed class AirportButtonsBlock : UpgradeFoot<AirportUpgradable>
{
    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressAirportUpgradeSkipSignal PressAirportUpgradeSkipSignal { get; set; }

    protected override UpgradePriceValues? GetLevelUpgradePrice(AirportUpgradable airport) => MapModel.GetLevelUpgradePrice(airport);

    protected override UpgradePriceValues? GetRankUpgradePrice(AirportUpgradable airport) => MapModel.GetRankUpgradePrice(airport);

    protected override bool CanLevelUpgrade(AirportUpgradable airport) => MapModel.CanLevelUpgrade(airport);

    protected override bool CanRankUpgrade(AirportUpgradable airport) => MapModel.CanRankUpgrade(airport);

    protected override float GetExperience(AirportUpgradable airport) => MapModel.GetAirportExperience(airport, true);

    protected override void StartLevelUpgrade(AirportUpgradable airport) => MapModel.StartLevelUpgrade(airport);

    protected override void StartRankUpgrade(AirportUpgradable airport)
    {
        // Tried before the model starts the rank upgrade, so the tutorial gets its turn while the
        // airport still has its old rank state.
        TutorialsManager.TryStartTutorial(eTutorialType.AirportVisualEvolution);
        MapModel.StartRankUpgrade(airport);
    }

    protected override void OnSkipped() => PressAirportUpgradeSkipSignal.Dispatch();
}
