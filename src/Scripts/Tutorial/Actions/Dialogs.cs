namespace Quillmoor.Scripts.Tutorial.Actions;

/// <summary>Names the gate that has room.</summary>
public sealed class GateTextDialog : TextDialog
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override string Value => Moments.GateWithRoom?.Name ?? "";
}

/// <summary>Names the airport that is getting a rank.</summary>
public sealed class AirportUpgradeTextDialog : TextDialog
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override string Value => Moments.GrowingAirport?.Name ?? "";
}

/// <summary>Names the airport at which the shown airplane stands.</summary>
public sealed class PlaneAirportTextDialog : TextDialog
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    protected override string Value =>
        MapModel.GetAirportData(FleetModel.GetSelectedAirplane()?.AirplaneAirport.airportId ?? -1)?.Name ?? "";
}

/// <summary>Names the airplane whose level is taught.</summary>
public sealed class RankUpAirplaneTextDialog : TextDialog
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override string Value => FleetModel.GetAirplaneConfig(TutorialsManager.ActiveTutorialAirplane)!.AirplaneName;
}

/// <summary>Names the highest level of the airline.</summary>
public sealed class AccountLevelRequirementTextDialog : TextDialog
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    protected override string Value => $"{AccountLevelModel.MaxLevel}";
}
