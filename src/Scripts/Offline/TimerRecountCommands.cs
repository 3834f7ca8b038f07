/*
 * Applies an absence to one kind of timer per command. Most derive from RecalculateCommand and get
 * the time as seconds in Recalculate; the booster command overrides Execute and passes the span on
 * as it is. The work is done on the injected models, or on the airplane that the request carries.
 * The reduction timers depend on the building times that the gate and airport commands change, so
 * they are to be recalculated after those.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Rents run out.</summary>
public sealed class RecalculateBuildersCommand : RecalculateCommand<RecalculateBuildersCommand.RecalculateBuildersParams>
{
    public sealed class RecalculateBuildersParams : RecalculateBaseParams;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    protected override void Recalculate(RecalculateBuildersParams request, float seconds)
    {
        // There is no filter here, so UpdateRentTime is also called for builders without a running
        // rent.
        foreach (var builder in BuildersModel.AllBuilders)
            builder.UpdateRentTime(seconds);
    }
}

/// <summary>Gates are built on.</summary>
public sealed class RecalculateGatesDataCommand : RecalculateCommand<RecalculateGatesDataCommand.RecalculateGatesDataParams>
{
    public sealed class RecalculateGatesDataParams : RecalculateBaseParams;

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override void Recalculate(RecalculateGatesDataParams request, float seconds)
    {
        // A gate with no time left is not under construction and gets no tick. One with 30 seconds
        // left after an absence of 100 is still handed the full 100.
        foreach (var gate in GatesModel.Gates.Where(gate => gate.CurrentTimeBuilding > 0))
            gate.BuildingTick(seconds);
    }
}

/// <summary>Airports are built on, and produce. After a long absence the formulas share out what was produced.</summary>
public sealed class RecalculateAirportsDataCommand : RecalculateCommand<RecalculateAirportsDataCommand.RecalculateAirportsDataParams>
{
    public sealed class RecalculateAirportsDataParams : RecalculateBaseParams;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    protected override void Recalculate(RecalculateAirportsDataParams request, float seconds)
    {
        // Settled once for all airports. After a long absence Manufacture must stand still here,
        // or the time that the formulas pay for would count twice.
        bool produces = CargoModel.IsCargoUnlocked() && !GameScheduleModel.IsOfflineTimeMoreThanMinOfflineAbsenceTime();
        foreach (var airport in MapModel.AirportsList)
        {
            // Building and production both get the full absence: with 60 seconds of building left
            // and 100 away, each call receives 100, not 60 and 40.
            if (airport.CurrentTimeBuilding > 0)
                airport.BuildingTick(seconds);
            if (produces)
                airport.Manufacture.Update(seconds);
        }
    }
}

/// <summary>Also without any time: nobody else starts the booster's countdowns after loading.</summary>
public sealed class RecalculateRevenueBoosterCommand : Command
{
    public sealed class RecalculateRevenueBoosterParams : RecalculateBaseParams;

    [Inject]
    public RecalculateBaseParams Params { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    public override void Execute()
    {
        // Params is injected as the shared base type, so the type test keeps another command's
        // parameters from moving the booster. A span of zero is passed on too.
        if (Params is RecalculateRevenueBoosterParams)
            RevenueBoosterModel.RecalculateRevenueBooster(Params.OfflineTime);
    }
}

/// <summary>The pauses between videos pass, and end with what the videos were to shorten.</summary>
public sealed class RecalculateRVReductionTimersCommand
    : RecalculateCommand<RecalculateRVReductionTimersCommand.RecalculateRVReductionTimersParams>
{
    public sealed class RecalculateRVReductionTimersParams : RecalculateBaseParams;

    [Inject]
    public ReductionTimersModel ReductionTimersModel { get; set; }

    [Inject]
    public BuildTargets BuildTargets { get; set; }

    protected override void Recalculate(RecalculateRVReductionTimersParams request, float seconds)
    {
        // FindAll puts the matches in a list of their own, so RemoveBoarding can take a timer out
        // of the model while the loop runs.
        foreach (var timer in ReductionTimersModel.SaveModel.Timers.FindAll(timer => timer.CurrentCooldown > 0))
        {
            bool isRunning = BuildTargets.All.Any(target => IsWaitedFor(target, timer));
            // A pause of 90 seconds after 60 away leaves 30, and after 200 away it stops at 0
            // instead of going negative. When nothing waits for the timer any more, the rest of
            // the pause is dropped at once.
            timer.CurrentCooldown = isRunning ? MathF.Max(0, timer.CurrentCooldown - seconds).Round() : 0;
            // Only a boarding timer whose service is over is removed. A building timer without a
            // target stays and goes through StartCooldown with 0.
            if (!isRunning && timer.ReductionType == ReductionTypeTimer.Boarding)
                ReductionTimersModel.RemoveBoarding(timer.TargetId);
            else
                ReductionTimersModel.StartCooldown(timer);
        }
    }

    /// <summary>
    /// Building timers match by the target's own id, all other types by the id that GetTargetId
    /// gives for a boarding place. A matching target that has no time left does not count.
    /// </summary>
    private static bool IsWaitedFor(IBuilderUser target, ReductionTimer timer) =>
        timer.ReductionType == ReductionTypeTimer.Building
            ? target.CurrentTimeBuilding > 0 && target.UniqID == timer.TargetId
            : target is BoardingPlace { LeftServiceTime: > 0 } place && ReductionTimersModel.GetTargetId(place) == timer.TargetId;
}

/// <summary>The technicians have repaired what they could while nobody looked, the oldest damage first.</summary>
public sealed class RecalculateFacilitiesBreakdownsCommand : RecalculateCommand<RecalculateFacilitiesBreakdownsParams>
{
    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    protected override void Recalculate(RecalculateFacilitiesBreakdownsParams request, float seconds)
    {
        var airplane = request.Airplane;
        // Without a purchased airplane or a crew at its first generator nothing is touched:
        // damages keep their state and brokenAfterSave is not written.
        if (
            !airplane.IsPurchased
            || airplane.FacilitiesInfo.GetData(eFacilityType.EnergyGenerator, 0) is not { CurrentCrewMembersCount: > 0 } generator
        )
            return;
        float each =
            generator.GetFacilityUpgradables(eUpgradeItem.Locker).LastOrDefault()?.GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime)
            ?? 0;
        // Crew members work side by side: 600 seconds with 2 of them at 200 seconds a repair give
        // 6 repairs, and a started one is cut off. A processing time of 0, as when there is no
        // locker, gives none and avoids the division.
        int repairs = each > 0 ? (int)(seconds * generator.CurrentCrewMembersCount / each) : 0;
        var damages =
            from facility in airplane.AirplaneFacilities.facilityDataSaves
            from part in facility.facilityUpgradableSaves
            where part.facilityState.facilityState != eFacilityState.Works
            orderby part.facilityState.BreakdownTime
            select (facility, part.facilityState);
        // The query is run to its end first, because the loop writes the very state that it
        // filters on.
        foreach (var (facility, state) in damages.ToList())
        {
            // With 2 repairs and 3 damages the results are true, true, false. Repaired parts thus
            // come first, so when a facility has several damaged parts, its last write to
            // brokenAfterSave is true if one of them is left over.
            bool isRepaired = repairs-- > 0;
            (state.facilityState, facility.brokenAfterSave) = (isRepaired ? eFacilityState.Works : eFacilityState.Broken, !isRepaired);
            if (isRepaired)
                AnalyticsModel.RepairFacility(airplane.AirplaneId, (facility.facilityType, facility.facilityIndex));
        }
    }
}
