namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Airplane". Most of it acts on the airplane that is being visited, and does nothing without one.</summary>
[CheatClass("Airplane"), CheatContext(GameplayContextKey)]
public sealed class AirplaneCheatService
{
    private const string Unlocker = "Unlocker",
        Cards = "Airplane Cards",
        Description = "Airplanes Info Description";

    private readonly GameEvent _onUiRotationChanged = new();

    [Inject]
    public AirplaneTrophyService AirplaneTrophyService { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public CheatsBreakdownsSignal CheatsBreakdownsSignal { get; set; }

    [Inject]
    public OnEvolutionSignal OnEvolutionSignal { get; set; }

    [CheatGroup("Upgrade", "Upgrade"), CheatMethod("Upgrade Plane", "Upgrade Plane", Operation)]
    public void UpgradePlane() => Change(airplane => AirplaneBuilder.StartEvolution(airplane.Stars + 1));

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Unlock Facilities", "Unlock All Facilities", Operation)]
    public void UnlockFacilities() => Change(airplane => airplane.FacilitiesInfo.UnlockFacilities());

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Max Upgrade", "Facilities Max Upgrade", Operation)]
    public void MaxUpgrade() => Change(airplane => airplane.FacilitiesInfo.MaxUpgradeFacilities());

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Max Upgrade + Autocollect", "Max Upgrade + Autocollect", Operation)]
    public void MaxUpgradeAutocollect()
    {
        MaxUpgrade();
        Change(airplane => airplane.FacilitiesInfo.AutocollectFacilities());
    }

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Buy All Crew", "Buy All Crew", Operation)]
    public void BuyAllCrew() => Change(airplane => airplane.FacilitiesInfo.BuyAllFacilitiesCrew());

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Level Up Selected Plane", "Level Up Selected Plane", Operation)]
    public void LevelUpPlane() => ChangeLevel(1);

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Level Down Selected Plane", "Level Down Selected Plane", Operation)]
    public void LevelDownPlane() => ChangeLevel(-1);

    private void ChangeLevel(int step) =>
        Change(airplane =>
        {
            if (airplane.Level + step is < 1 or > AirplaneStarsModel.MaxAirplaneLevel)
                return;
            AirplaneStarsModel.SetNextLevel(airplane.AirplaneType, step);
            OnEvolutionSignal.Dispatch();
        });

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Reset Selected Plane", "Reset Selected Plane To Default", Operation)]
    public void ResetToDefaultState() =>
        Change(airplane =>
        {
            airplane.FacilitiesInfo.SetDefaultValues();
            airplane.Passengers.ResetPassengersSkins();
            airplane.Passengers.SetPassengersCount(0);
            airplane.AirplaneCargoData.Reset();
            airplane.AirplaneFacilities.ResetManualIncome();
            airplane.AirplaneFacilities.ResetCurrentFlightIncomeValues();
            airplane.AirplaneTrophySave.Reset();
            AirplaneStarsModel.SetNextLevel(airplane.AirplaneType, 1 - airplane.Level);
            LoadScene.Dispatch(eSceneType.HeadquarterAirport);
        });

    private void Change(Action<AirplaneData> change)
    {
        if (FleetModel.GetSelectedAirplane() is not { } airplane)
            return;
        change(airplane);
        airplane.SaveData();
    }

    [CheatGroup(Unlocker, Unlocker), CheatMethod("Unlock Airplanes", "Unlock All Airplanes", Operation)]
    public void UnlockAirplanes()
    {
        foreach (var airplane in FleetModel.Airplanes.Where(airplane => !airplane.IsPurchased))
        {
            airplane.AddUnlockCards(FleetModel.GetNeededUnlockCards(airplane.AirplaneType) - airplane.GetUnlockCards());
            airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        }
    }

    [CheatGroup("Breakdowns", "Breakdowns"), CheatMethod("init_breakdowns", "Try start breakdowns", Operation)]
    public void TryStartBreakdowns() => CheatsBreakdownsSignal.Dispatch(true);

    [CheatGroup("Breakdowns", "Breakdowns"), CheatMethod("repair_breakdowns", "Try repair breakdowns", Operation)]
    public void TryRepairBreakdowns() => CheatsBreakdownsSignal.Dispatch(false);

    [CheatGroup(Cards, Cards), CheatMethod("cards_addCards", "Add Cards", Operation)]
    public void AddAirplaneCards(int planeId = 0, int amount = 10) =>
        FleetModel.AddAirplaneUnlockCards((eAirplaneType)planeId, amount, out _);

    [CheatGroup(Cards, Cards), CheatMethod("cards_addCards", "Max Cards For All Airplanes", Operation)]
    public void MaxCardsForAllAirplanes() => FleetModel.MaxCardsForAllAirplanes();

    [CheatGroup("Trophy Road", "Trophy Road"), CheatMethod("trophy_road", "Add/Sub points", Operation)]
    public void AddTrophyPointsForPlane(int airplaneId = 0, int amount = 1000)
    {
        if (FleetModel.GetAirplane((eAirplaneType)airplaneId) is not { } airplane)
            return;
        AirplaneTrophyService.PointsManipulationFromCheats(airplaneId, amount);
        airplane.SaveData();
    }

    [
        CheatGroup("UI", "UI"),
        CheatMethod("toggle_rotation", "Toggle Ui Plane Rotation", Toggle),
        CheatDependencies("is_ui_plane_rotation", "toggle_ui_plane_rotation")
    ]
    public void ToggleUiRotation()
    {
        FleetModel.ToggleUiInfoPopupPlaneRotation();
        _onUiRotationChanged.Raise();
    }

    [CheatGroup("UI", "UI"), CheatMethod("is_ui_plane_rotation", "is is_ui_plane_rotation tutorial", DataGetter), HideCheatView]
    public bool IsRotationEnabled() => FleetModel.UiPlaneInfoPopupRotationEnabled;

    [CheatGroup("UI", "UI"), CheatMethod("toggle_ui_plane_rotation", "toggle_ui_plane_rotation", Listener)]
    public void RotationToggleListener(Action callback, bool subscribe) => _onUiRotationChanged.Listen(callback, subscribe);

    [CheatGroup(Description, Description), CheatMethod("info_description", Description, Message), CheatQuickAccess]
    public CheatMessageData InfoDescription() => Info(Lines(Enum.GetValues<eAirplaneType>().Select(Describe)));

    private string Describe(eAirplaneType type, int index) =>
        $"<color={((int)type == FleetModel.SelectedAirplaneId.Value ? "yellow" : "white")}>{index + 1}: Name: {FleetModel.GetAirplaneConfig(type)?.AirplaneName}, "
        + $"Class: {FleetModel.GetAirplaneDataByType(type)?.AirplaneClass} ID: {(int)type}</color>";
}
