namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Something that builders may be working on.</summary>
public abstract class ConstructionSample : StagedSample
{
    private const float WholeTime = 900;

    /// <summary>None: nothing is being built. 0: it waits to be taken.</summary>
    public float? SecondsLeft;

    protected void SetTimer(UpgradableData building)
    {
        building.SetUpgradeState(
            SecondsLeft switch
            {
                null => eUpgradeState.Finished,
                > 0 => eUpgradeState.InProgress,
                _ => eUpgradeState.Ready,
            }
        );
        (building.CurrentTimeBuilding, building.SaveData.TotalTimeBuilding) = (SecondsLeft ?? 0, WholeTime);
        if (SecondsLeft > 0)
            Get<ReductionTimersModel>().AddBuilding(((IBuilderUser)building).UniqID);
    }
}

/// <summary>The next rank of one of the four kinds of buildings is under way.</summary>
public sealed class RankingUpSample : ConstructionSample
{
    public enum Building
    {
        Gate,
        Airport,
        Deposit,
        Warehouse,
    }

    public Building Of;

    public override WindowOptions Stage()
    {
        UpgradableData building = Of switch
        {
            Building.Gate => Get<GatesModel>().GetGatesList()[0],
            Building.Airport => Get<MapModel>().GetPurchasedAirports(0).First(),
            Building.Deposit => Get<DepositModel>().GetDepositData(),
            _ => Get<WarehouseModel>().GetWarehouseItemsList()[0],
        };
        SecondsLeft ??= 512;
        SetTimer(building);
        return new RankingUpPopupOptions { TargetUpgradable = (IBuilderUser)building };
    }
}

/// <summary>One builder is done with a gate's rank, and another is at the safe.</summary>
public sealed class BuildersSample : ConstructionSample
{
    public override WindowOptions Stage()
    {
        Employ(Get<GatesModel>().Gates[0], 0);
        Employ(Get<DepositModel>().GetDepositData(), 252);
        return new Builders.BuildersListPopupOptions();
    }

    private void Employ<T>(T job, float secondsLeft)
        where T : UpgradableData, IBuilderUser
    {
        SecondsLeft = secondsLeft;
        SetTimer(job);
        if (Get<BuildersModel>() is { CanUseBuilder: true } builders)
            builders.UseBuilder(job);
    }
}
