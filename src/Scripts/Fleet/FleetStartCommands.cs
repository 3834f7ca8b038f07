namespace Quillmoor.Scripts;

/// <summary>Freighters have no facilities, and get a table that says so.</summary>
public sealed class InitializeEmptyConfigsCommand : Command
{
    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public override void Execute()
    {
        foreach (var type in Enum.GetValues<eAirplaneType>().Where(type => type.GetPlaneClass() == eAirplaneClass.Cargo))
            ConfigsHolderModel.SetEmptyFacilityConfig(type);
    }
}

/// <summary>What can be built comes out of content files, and gets its services here.</summary>
public sealed class InjectUpgradablesCommand : Command
{
    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    [Inject]
    public BuildTargets BuildTargets { get; set; }

    public override void Execute()
    {
        var parts = BuildTargets.All.OfType<FacilityData>().SelectMany(facility => facility.Upgrades);
        foreach (var target in BuildTargets.All.Concat(parts))
            InjectionBinder.Inject(target);
    }
}

/// <summary>Tells all parts of an airplane how its levels change their prices.</summary>
public sealed class SetupPlanesConfigsCommand : Command
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    public override void Execute()
    {
        foreach (var airplane in FleetModel.GetAirplanesByClass(eAirplaneClass.Passengers))
        {
            double[] multipliers =
            [
                .. AirplaneStarsModel.AirplanesLevelConfig.AirplanesLevels[airplane.AirplaneType].FacilityLevelUpMultipliers,
            ];
            foreach (var part in airplane.FacilitiesInfo.Facilities.SelectMany(facility => facility.Upgrades))
                part.SetPlaneLevelUpMultipliers(multipliers);
        }
    }
}

/// <summary>Loads each airplane's record, and hands its parts to the outside and the facilities. These are the last records:
/// from here on the game is kept.</summary>
public sealed class InitializeAirplaneSavesCommand : Command
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public override void Execute()
    {
        foreach (var airplane in FleetModel.Airplanes)
        {
            airplane.Register();
            airplane.LoadSave();
            ConfigsHolderModel.GetAirplaneExternalInfo(airplane.AirplaneType)?.InitSaves(airplane.AirplaneExternal);
            airplane.FacilitiesInfo.InitSaves(airplane.AirplaneFacilities, airplane.AirplaneType);
        }
        FleetModel.InitAirplanesListenners();
        Game.Current.Data.KeepsNothing = FleetModel.Airplanes.Length == 0; // it starts only when every other model has loaded
    }
}

/// <summary>Stars are not saved: each start counts them. Tickets cost nothing before.</summary>
public sealed class RecalculatePlanesStarsCommand : Command
{
    [Inject]
    public RecalculateAirplaneStarsSignal RecalculateAirplaneStarsSignal { get; set; }

    public override void Execute()
    {
        foreach (var type in Enum.GetValues<eAirplaneType>())
            RecalculateAirplaneStarsSignal.Dispatch(type);
    }
}
