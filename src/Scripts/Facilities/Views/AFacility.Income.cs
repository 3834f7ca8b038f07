/*
 * Gives a purchased facility its income view and records the guests it serves. OnStateChanged
 * calls CreateIncomeView at each change, so that method can be repeated: an existing view is kept
 * and only its strategy is renewed. OnPassengerServed, subscribed in OnStart, writes to the same
 * FacilityData that the view was created with.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Factories;

/// <summary>Guests who are served pay into the facility's bubble.</summary>
public abstract partial class AFacility
{
    [Inject]
    public IncomeGenerationViewFactory IncomeGenerationViewFactory { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public PassengerServedSignal PassengerServedSignal { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    public IncomeGenerationComponent? IncomeGeneration { get; private set; }
    public Transform? IncomeViewPlaceholder => Signs?.IncomeViewPlaceholder;

    protected virtual bool Earns => true;
    protected virtual IReadOnlyList<SeatEntity> Seats => [];

    protected virtual AManualIncomeStrategy GetIncomeStrategy() =>
        FacilityData.AutomatedCollectionUnlocked ? new AutocollectStrategy() : new BaseStrategy();

    public void InitManualIncome() => CreateIncomeView();

    private void CreateIncomeView()
    {
        if (!IsPurchased || !Earns || IncomeViewPlaceholder is not { } place)
            return;
        IncomeGeneration ??= IncomeGenerationViewFactory.Create(
            new(place.Position, FacilityData.GetGenerationCycleDuration(), FacilityData, Seats)
        );
        var wanted = GetIncomeStrategy();
        // Compared by type, as GetIncomeStrategy makes a new object each time. Once automated
        // collection is unlocked the types differ, and AutocollectStrategy replaces BaseStrategy.
        if (IncomeGeneration.Strategy?.GetType() == wanted.GetType())
            IncomeGeneration.UpdateStrategy();
        else
            IncomeGeneration.SetStrategy(wanted);
    }

    public void RemoveIncomeGenerationComponent()
    {
        IncomeGeneration.Alive()?.ReturnToPool();
        // Cleared so that a later CreateIncomeView makes a new view and does not use the returned
        // one.
        IncomeGeneration = null;
    }

    private void OnPassengerServed(eFacilityType kind, int facilityIndex)
    {
        // The signal names a kind and an index, and other facilities' guests are passed over.
        if (kind != FacilityType || facilityIndex != Index)
            return;
        var schedule = AirplaneFlightScheduleModel;
        // The schedule point goes along only if the current schedule is about this kind; otherwise
        // null does.
        FacilityData.AddServedGuest(
            RevenueBoosterModel.GetCurrentEarningsMultiplier(),
            schedule.CurrentScheduleData.FacilityType == kind ? schedule.CurrentAirplaneSchedulePoint : null
        );
    }
}
