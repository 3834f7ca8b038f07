namespace Quillmoor.Scripts;

/// <summary>Everything that builders can work on.</summary>
public sealed class BuildTargets
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public IEnumerable<IBuilderUser> All =>
        [
            .. GatesModel.GetGatesList(),
            .. MapModel.AirportsList,
            .. DepositModel.DepositBoxes,
            .. WarehouseModel.GetWarehouseItemsList(),
            .. FleetModel.Airplanes.SelectMany(airplane => airplane.FacilitiesInfo.Facilities),
        ];
}

/// <summary>After loading, busy builders find their work again. One whose work is gone is free.</summary>
public sealed class UpdateBuildersCommand : Command
{
    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public BuildTargets BuildTargets { get; set; }

    public override void Execute()
    {
        foreach (var builder in BuildersModel.AllBuilders.Where(builder => builder.Busy))
        {
            if (BuildTargets.All.FirstOrDefault(target => target.UniqID == builder.TargetID) is { } found)
                builder.SetBuildTarget(found);
            else
                builder.ReleaseTarget();
        }
        BuildersModel.UpdateModel();
    }
}
