/*
 * Decides when a facility's income is shown, collected or dropped. A strategy receives its bubble
 * through SetContext, subscribes in SetDependencies and lets go in UnsetDependencies;
 * OnSceneLoaded then turns each scene into a flight, a hiding or a reset. BaseStrategy and its
 * subclasses react when the facility's income changes, while SeatsStrategy makes the income
 * itself, from the time passed to Tick. Collections run through
 * AManualIncomeStrategy.OnCollectIncome, which leaves the money to FacilityIncome and touches the
 * bubble only on success.
 */
namespace Quillmoor.Scripts;

public interface IManualIncomeStrategy
{
    void SetContext(IncomeGenerationComponent component);
    void OnSceneLoaded(eSceneType scene);

    /// <returns>Whether the money was taken.</returns>
    bool OnCollectIncome(bool fromAutomated);
    void OnResetIncome();
}

/// <summary>How a kind of facility fills and empties its bubble.</summary>
public abstract class AManualIncomeStrategy : IManualIncomeStrategy
{
    protected IncomeGenerationComponent Component { get; private set; } = null!;
    protected FacilityData Facility => Component.FacilityData;

    public void SetContext(IncomeGenerationComponent component) => Component = component;

    public virtual void SetDependencies() { }

    public virtual void UnsetDependencies() { }

    public virtual void Tick(float seconds) { }

    /// <summary>
    /// Landing only hides the bubble and keeps the money, while TakeOff and MaintenancePhase also
    /// empty the facility. Other scenes change nothing.
    /// </summary>
    public virtual void OnSceneLoaded(eSceneType scene)
    {
        if (scene == eSceneType.FlightPhase)
            OnFlight();
        else if (scene == eSceneType.Landing)
            Component.SetState(new HideViewState());
        else if (scene is eSceneType.TakeOff or eSceneType.MaintenancePhase)
            Component.SetState(new IncomeResetState());
    }

    protected abstract void OnFlight();

    public void OnResetIncome()
    {
        Component.CanCollect = false;
        Facility.ResetManualIncome();
    }

    public virtual bool OnCollectIncome(bool fromAutomated)
    {
        // Read before Collect, which empties the facility; the effect still needs the amount.
        float amount = Facility.ManualIncomeCapacity;
        if (!Component.FacilityIncome.Collect(Facility, fromAutomated))
            return false;
        Component.CanCollect = false;
        Component.ShowIncomeValueEffect(amount);
        return true;
    }
}

/// <summary>The bubble appears with the first guest who pays, and goes with a tap.</summary>
public class BaseStrategy : AManualIncomeStrategy
{
    protected virtual IIncomeGenerationState IdleState => new ActiveIdleViewState();

    public override void SetDependencies() => Facility.ManualIncomeChanged.Add(OnManualIncomeChanged);

    public override void UnsetDependencies() => Facility.ManualIncomeChanged.Remove(OnManualIncomeChanged);

    /// <summary>
    /// With no income the reset state serves to hide the bubble and clear CanCollect.
    /// </summary>
    protected override void OnFlight() => Component.SetState(Component.HasIncome ? IdleState : new IncomeResetState());

    protected virtual void OnManualIncomeChanged() => Component.SetState(IdleState);

    public override bool OnCollectIncome(bool fromAutomated)
    {
        if (!base.OnCollectIncome(fromAutomated))
            return false;
        // Only a tap sends the bubble away; after an automatic collection the badge stays.
        if (!fromAutomated)
            Component.SetState(new DeactivateViewState(quickHide: false));
        return true;
    }
}

public sealed class BaseCasinoStrategy : BaseStrategy
{
    protected override IIncomeGenerationState IdleState => new ActiveIdleCasinoViewState();
}

/// <summary>Whatever comes in is paid out at once, unless the safe is full.</summary>
public class AutocollectStrategy : BaseStrategy
{
    protected override IIncomeGenerationState IdleState => new ActiveAutocollectViewState();

    public override void SetDependencies()
    {
        base.SetDependencies();
        Facility.CrewRequired.OnCrewHired.Add(OnCrewHired);
    }

    public override void UnsetDependencies()
    {
        base.UnsetDependencies();
        Facility.CrewRequired.OnCrewHired.Remove(OnCrewHired);
    }

    /// <summary>
    /// OnFlight gives up while crew is missing, so each hire replays the scene, and the one that
    /// completes the crew starts the collecting.
    /// </summary>
    private void OnCrewHired(int index) => OnSceneLoaded(Component.ScenesModel.CurrentScene);

    protected override void OnFlight()
    {
        if (!Facility.IsStaffed())
            return;
        Component.SetState(IdleState);
        // Takes what was already waiting when the flight began or the crew became complete. With
        // nothing earned, Collect returns false and no effect plays.
        OnManualIncomeChanged();
    }

    protected override void OnManualIncomeChanged() => OnCollectIncome(fromAutomated: true);
}

public sealed class AutocollectCasinoStrategy : AutocollectStrategy;

/// <summary>A row earns by the clock, for as long as somebody has a seat in it.</summary>
public sealed class SeatsStrategy : AManualIncomeStrategy
{
    /// <summary>
    /// True once OnFlight has found guests and a usable duration. It stays so until OnSceneLoaded
    /// clears it and the seats are checked again.
    /// </summary>
    private bool _isRunning;

    private bool IsAutomatic => Facility.AutomatedCollectionUnlocked;
    private bool IsFlying => Component.AirplaneFlightScheduleModel.CurrentScenePhase == eSceneType.FlightPhase;

    /// <summary>Also by a guest who has got up for a while.</summary>
    public static bool AreUsed(IReadOnlyList<SeatEntity> seats)
    {
        // An empty list counts as unused.
        for (int i = 0; i < seats.Count; i++)
            if (!seats[i].Interactable || seats[i].CharacterType is CharacterType.Adult or CharacterType.Kid)
                return true;
        return false;
    }

    public override void OnSceneLoaded(eSceneType scene)
    {
        // Cleared before the base call, because that may run OnFlight, which sets it again.
        _isRunning = false;
        base.OnSceneLoaded(scene);
    }

    protected override void OnFlight()
    {
        Component.SetState(IsAutomatic ? new ActiveAutocollectViewState() : new ActivateViewState());
        // The duration must be above zero: Advance subtracts it in a loop that would otherwise
        // never end.
        _isRunning = Component.Args.Duration > 0 && AreUsed(Component.Args.Seats);
        if (_isRunning && IsAutomatic)
            OnCollectIncome(fromAutomated: true); // what waited for a tap when this was bought
    }

    public override void Tick(float seconds)
    {
        if (Component.ScenesModel.CurrentScene is not (eSceneType.FlightPhase or eSceneType.TakeOff) || !IsFlying) // the departure is flown, too
            return;
        if (_isRunning)
            Advance(Facility.IncomeElapsedTime + seconds, Component.Args.Duration);
        else if (Component.Args.Duration > 0 && AreUsed(Component.Args.Seats))
            OnFlight(); // the guests came after the scene
    }

    private void Advance(float elapsed, float cycle)
    {
        // Pays once for each full cycle, so a long frame loses nothing: with a cycle of 10 and 25
        // elapsed it pays twice, keeps 5 and shows half the progress.
        for (; elapsed >= cycle; elapsed -= cycle)
        {
            // The multiplier at the moment of payment applies to the whole cycle, even if the
            // booster began only near its end.
            Facility.AddManualIncome(Facility.GetManualIncome() * Component.RevenueBoosterModel.GetCurrentEarningsMultiplier(), false, 1);
            Component.SetState(new ReadyToCollectState(skipUI: IsAutomatic));
            // If the safe is full this fails and the income stays with the facility, to be tried
            // again together with the next payment.
            if (IsAutomatic)
                OnCollectIncome(fromAutomated: true);
        }
        Facility.IncomeElapsedTime = elapsed;
        Component.SetProgress(elapsed / cycle);
    }

    public override bool OnCollectIncome(bool fromAutomated)
    {
        if (!base.OnCollectIncome(fromAutomated))
            return false;
        // A row goes on earning, so it returns to its badge and progress instead of shrinking
        // away.
        Component.ShowBadge(withProgress: true);
        return true;
    }
}
