/*
 * Shows floating buttons for the timed offers, each with its own countdown. The panel asks
 * Assortment again on the events of TloModel, makes a button for an offer it has not met and
 * switches the known ones on or off. Each button then refreshes its time by itself and opens the
 * popup.
 */
namespace Quillmoor.Scripts;

/// <summary>A button at the edge of the screen for each timed offer that can be bought.</summary>
public sealed class TloFloatingPanel : Component
{
    [Authored]
    private TloFloatingButton _tloFloatingButton;

    /// <summary>
    /// Buttons by offer id. They are hidden, not removed, when an offer ends, so Initialize and its
    /// analytics call run once for each id.
    /// </summary>
    private readonly Dictionary<string, TloFloatingButton> _slots = [];

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public Assortment Assortment { get; set; }

    protected override void OnStart()
    {
        Hear(TloModel.OnChanged, ShowSlots);
        Hear(TloModel.OnNewTlo, ShowSlots);
        ShowSlots();
    }

    private void ShowSlots()
    {
        var offers = Assortment.Offered(SectionType.TLO);
        Object.IsActive = offers.Count > 0;
        // The filter is tested as the loop reaches each offer, so a second offer with the same id
        // gets no second button.
        foreach (var offer in offers.Where(offer => !_slots.ContainsKey(offer.ID)))
            (_slots[offer.ID] = _tloFloatingButton.Copy(Transform)).Initialize(offer);
        foreach (var (id, button) in _slots)
            button.Object.IsActive = offers.Exists(offer => offer.ID == id);
    }
}

/// <summary>An offer's time, and the way to its popup.</summary>
public sealed class TloFloatingButton : Component
{
    [Authored]
    private Caption _timer;

    private APurchase _offer = new APurchaseIAP();
    private long _shownSecond;

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public void Initialize(APurchase offer)
    {
        (_offer, Object.Name) = (offer, offer.ID);
        AnalyticsModel.TloButtonSthow(offer.ID, offer.Payment?.PurchaseId);
    }

    protected override void OnFrame()
    {
        // Writes the caption only when the timestamp has changed, not in each frame.
        if (_shownSecond != TimeManager.CurrentTimeStamp)
            (_shownSecond, _timer.Text) = (TimeManager.CurrentTimeStamp, TloModel.GetTimerEnd(_offer.ID));
    }

    public void Open()
    {
        AnalyticsModel.TloButtonClick(_offer.ID, _offer.Payment?.PurchaseId);
        OpenWindowSignal.Dispatch(TloPopupUI.Request(_offer, QueueOptions.Queued));
    }
}
