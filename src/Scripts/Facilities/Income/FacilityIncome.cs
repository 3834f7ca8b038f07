/*
 * Turns a facility's earned income into soft currency for the player. Collect refuses when nothing
 * is earned or the safe is full; otherwise it reports a tap through ReportTap, empties the
 * facility, announces the amount on two signals and saves. The income strategies call it and
 * change their bubble only when it returns true.
 */
namespace Quillmoor.Scripts;

using System.Globalization;
using Quillmoor.Scripts.UI.Notification;

/// <summary>Takes what a facility has earned into the safe.</summary>
public sealed class FacilityIncome
{
    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel Schedule { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public SafeDepositNotificationFactory SafeDepositNotificationFactory { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public OnManualIncomeFromFacilitySignal OnManualIncomeFromFacilitySignal { get; set; }

    /// <summary>While the safe is full the money stays where it is; else what does not fit into it is lost.</summary>
    /// <returns>Whether it was taken.</returns>
    public bool Collect(FacilityData facility, bool fromAutomated = false)
    {
        float amount = facility.ManualIncomeCapacity;
        if (amount <= 0)
            return false;
        if (DepositModel.IsSafeDepositFull())
        {
            // Only facilities that wait for a tap give this notice; one that collects by itself
            // tries again with each payment and would keep repeating it.
            if (!facility.AutomatedCollectionUnlocked)
                SafeDepositNotificationFactory.Create(
                    new() { Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_DEPOSIT_WARNING_COLLECTION") }
                );
            return false;
        }
        SoundServicesModel.PlaySound(Sounds.ClaimEarnings);
        // The report must precede the reset, because it reads the facility's waiting time as it
        // was when tapped.
        if (!fromAutomated)
            ReportTap(facility, amount);
        facility.ResetManualIncome();
        AddCurrencySignal.Dispatch(new(CurrencyType.Soft, amount));
        OnManualIncomeFromFacilitySignal.Dispatch(facility.FacilityType, amount);
        FleetModel[facility.AirplaneOwner].SaveData(); // or the same money would be paid again after a crash
        return true;
    }

    private void ReportTap(FacilityData facility, float amount)
    {
        double fits = Math.Floor(PlayerMoneyModel.CheckSoftLimits(amount, false));
        TimeSpan.TryParse(facility.ReadyToCollectTime, CultureInfo.InvariantCulture, out var readySince);
        // The wait runs from the time noted when the collect button was shown: ready at 00:02:00
        // and tapped at 00:05:30 gives 3.5 minutes. With no time noted it is 0.
        float minutes = string.IsNullOrEmpty(facility.ReadyToCollectTime)
            ? 0
            : (float)(GameScheduleModel.DayTimer - readySince).TotalMinutes;
        // The number of payments comes from what fits, not from the whole amount: 250 that fit, at
        // 100 a payment, are reported as 2.
        AnalyticsModel.GetCurrency(
            AnalyticsHelper.EventName.income_tap,
            CurrencyType.Soft,
            fits,
            AnalyticsModel.GetStepId((int)facility.AirplaneOwner),
            (int)(fits / facility.GetManualIncome()),
            minutes,
            (facility.FacilityType, facility.Index)
        );
        VibrationModel.TriggerSoftImpact();
    }
}
