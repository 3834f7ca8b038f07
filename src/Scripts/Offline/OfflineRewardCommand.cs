/*
 * Takes the earnings of an absence into OfflineProgressModel and decides whether they are settled
 * at once or offered in the window. Execute refreshes the total income, takes the sum from the
 * parameters or works it out in GetTotalIncome, and adds what is still owed. The order matters:
 * the old sum and the unseen flag are read before they are overwritten.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Pays a short absence at once. A long one waits in a window, as does all that joins a sum not yet taken.</summary>
public sealed class OfflineRewardCommand : Command
{
    [Inject]
    public RecalculateBaseParams EarningParameters { get; set; }

    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public OfflinePayout OfflinePayout { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public TloModel TloModel { get; set; }

    public override void Execute()
    {
        var progress = OfflineProgressModel;
        if (EarningParameters is not OfflineEarningParameters absence || !progress.OfflineProgressEnable)
            return;
        TotalIncomeUpdateRequestSignal.Dispatch();
        long earned = absence.CalculatedByFormulas ? absence.EarningValue : GetTotalIncome(absence.OfflineTime);
        // A sum past the range of long stops at its end instead of wrapping round. Without a leave
        // time this is all that is kept.
        progress.CurrentSessionOfflineEarning = long.CreateSaturating((Int128)earned + progress.LastOfflineEarning);
        if (!GameScheduleModel.HasLeaveTime)
            return;
        // While an older sum waits, LastBalance stays what it was before that sum, so the absences
        // count as one.
        bool isOwed = progress.LastOfflineEarning > 0 || progress.IsUnseen;
        if (!isOwed)
            progress.LastBalance = PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft);
        progress.AddLastOfflineEarning(progress.CurrentSessionOfflineEarning);
        progress.IsUnseen = isOwed || absence.CalculatedByFormulas;
        if (progress.IsUnseen)
            WindowsModel.AddWindowRequestsToList(OfflineRewardWindow.Request());
        else
            OfflinePayout.SettleUnasked();
        TloModel.QueueDuePopups();
    }

    /// <summary>Without freighters, which have paid their taxes on the way. The booster counts for as long as it lasted.</summary>
    private long GetTotalIncome(TimeSpan time)
    {
        long perMinute = FleetModel
            .Airplanes.Where(airplane => airplane is { IsCargo: false, AirplaneAirport.IsAssignedToGate: true })
            .Sum(airplane => (long)IncomeModel.GetAirplaneIncomePerMinute(airplane.AirplaneId));
        double income = (perMinute * time.TotalMinutes).RoundUp();
        int boostedSeconds = RevenueBoosterModel.CurrentBoosterProcessTime;
        // A loss, or a time the booster covers whole, needs no split.
        if (income < 0 || time.TotalSeconds <= boostedSeconds)
            return (long)income;
        // The rate already holds the multiplier, so the part after the booster is divided by it.
        // With 6000 for 600 s, 150 s boosted and a multiplier of 2: 1500 + 4500 / 2 = 3750.
        double boosted = Math.Truncate(boostedSeconds * income / time.TotalSeconds);
        return (long)(boosted + ((income - boosted) / RevenueBoosterModel.GetCurrentEarningsMultiplier()).RoundUp());
    }
}
