/*
 * Shows one builder offer and, once he is hired, what he is doing and how long that lasts.
 * UpdateDynamicData looks up the hired builder, derives State from him, and then sets the views,
 * buttons and timer by it. FollowBuilder repeats this while the tile is not Available, because the
 * times run down without any event from the shop. State has to be set before SecondsLeft is
 * called, which picks the clock by it.
 */
namespace Quillmoor.Scripts;

public enum BuilderItemState
{
    /// <summary>
    /// The first value, and so the State of a tile that was not filled yet: FollowBuilder leaves it
    /// alone.
    /// </summary>
    Available,
    Hired,
    Assigned,
    Cooldown,
    ToRelease,
    ToReleaseRentEnded,
}

/// <summary>A builder to hire. Hired, his tile follows him through work, rent and rest.</summary>
public sealed class UIShopBuilderSlot : UIShopSlotView
{
    /// <summary>
    /// Real seconds between two looks at a hired builder.
    /// </summary>
    private const float Interval = 0.5f;

    [Authored]
    private Dictionary<BuilderItemState, SceneObject> _states;

    [Authored]
    private SceneObject _defaultButton,
        _freeButton,
        _rvButton,
        _timerChip,
        _timerIcon;

    [Authored]
    private Label _timerObject;

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    public BuilderItemState State { get; private set; }

    /// <summary>For how long he comes.</summary>
    /// <param name="gap">Between number and unit: the shop's tiles have none.</param>
    public static string TermOf(BuilderRentInfo builder, string gap = "") =>
        builder.Type == BuilderTypes.Permanent ? LocalizationModel.GetLocale("Till/FOR_GOOD")
        : builder.RentalTime < 1 ? $"{builder.RentalTime * 60:0}{gap}{LocalizationModel.GetLocale("Common/UIKEY_COMMON_SHORT_MIN")}"
        : $"{builder.RentalTime}{gap}{LocalizationModel.GetLocale("Shop/UIKEY_SHOP_HOURS")}";

    protected override void OnEnable() => Run(FollowBuilder());

    private IEnumerator<Wait> FollowBuilder()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Interval);
            // An offer that nobody has taken shows a fixed term, so there is nothing to count
            // down.
            if (State != BuilderItemState.Available)
                UpdateDynamicData();
        }
    }

    protected override void UpdateDynamicData()
    {
        base.UpdateDynamicData();
        // Before Initialize the tile holds an empty purchase that is no builder, and the rest
        // would have no offer to read.
        if (PurchaseData is not BuilderPurchase offer)
            return;
        var (builder, stays) = (Assortment.HiredFrom(offer), offer.BuilderInfo.Type == BuilderTypes.Permanent);
        // A permanent builder is Hired whatever his status is; StateOf is for those who are
        // rented, and for an offer still free to take.
        State = stays && builder != null ? BuilderItemState.Hired : StateOf(builder, offer.BuilderInfo);
        // Once he is hired, the base class drops taps: neither the analytics nor the section hear
        // of them.
        IsInteractable = builder == null;
        foreach (var (state, view) in _states)
            view.IsActive = state == State;
        var availability = BuilderPreviewPopUp.AvailabilityOf(offer, AdvertisingModel);
        _defaultButton.IsActive = availability == eBuilderAvailability.Paid;
        _freeButton.IsActive = availability == eBuilderAvailability.Free;
        _rvButton.IsActive = availability == eBuilderAvailability.Rewarded;
        // Not hired or permanent, the tile tells the term of the offer: a RentalTime of 0.5
        // becomes 30 minutes. Otherwise it tells what is left.
        _timerObject.Text = builder == null || stays ? TermOf(offer.BuilderInfo) : Duration(SecondsLeft(builder));
        // Duration gives an empty text below one second, as in both release states, and then the
        // chip goes.
        _timerChip.IsActive = _timerObject.Text != "";
        _timerIcon.IsActive = !stays;
    }

    /// <summary>
    /// No builder has no status, which makes the offer Available. One who builds is Assigned only
    /// if the offer's RVCost is at least 1; else he counts as Hired and the tile shows his rent,
    /// not the building time.
    /// </summary>
    private static BuilderItemState StateOf(Builder? builder, BuilderRentInfo offer) =>
        builder?.BuilderStatus switch
        {
            null => BuilderItemState.Available,
            eBuilderStatus.Cooldown => BuilderItemState.Cooldown,
            eBuilderStatus.Waiting => builder.RentTimeLeft > 0 ? BuilderItemState.ToRelease : BuilderItemState.ToReleaseRentEnded,
            eBuilderStatus.Build when offer.RVCost >= 1 => BuilderItemState.Assigned,
            _ => BuilderItemState.Hired,
        };

    private float SecondsLeft(Builder builder) =>
        State switch
        {
            BuilderItemState.Hired => builder.RentTimeLeft,
            BuilderItemState.Assigned => builder.Target?.CurrentTimeBuilding ?? 0,
            BuilderItemState.Cooldown => builder.CooldownLeft,
            _ => 0,
        };

    /// <summary>The two largest parts, as in "23h 59m": three do not fit the tile.</summary>
    private static string Duration(float seconds)
    {
        // Fractions are cut off and negative times count as 0.
        int whole = Math.Max(0, (int)seconds);
        (int Count, string Unit)[] parts = [(whole / 3600, "HOUR"), (whole / 60 % 60, "MIN"), (whole % 60, "SEC2")];
        // Leading zeros go first, then two parts are taken, and a zero among them is dropped.
        // 86340 seconds give 23 hours and 59 minutes; 3605 give just 1 hour, since the 5 seconds
        // are the third part.
        return string.Join(
            ' ',
            parts
                .SkipWhile(part => part.Count == 0)
                .Take(2)
                .Where(part => part.Count > 0)
                .Select(part => $"{part.Count}{LocalizationModel.GetLocale($"Common/UIKEY_COMMON_SHORT_{part.Unit}")}")
        );
    }
}
