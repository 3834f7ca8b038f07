/*
 * Runs the show of an opening as a small state machine driven by taps. OnEnable makes the views
 * and queues those not yet revealed; OnInteraction then completes a running reveal, starts the
 * next one, moves to the summary or closes. IsShowSequenceInProgress falls when the summary begins
 * and CanCloseWindow rises when it has been shown; between the two, taps do nothing. Progress is
 * kept in the options' Revealed, so a window enabled again with the same options goes on where it
 * stopped. Derived windows shape the show through OnThrow, OnThrown, OnCounting and
 * FinalizeSequence.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Turns up one slot with each tap, then shows them all. It is only a show: everything is the player's already.</summary>
public abstract class ARevealWindow<TOptions> : BaseAnimatedOptionsWindow<TOptions>
    where TOptions : RevealOptions
{
    /// <summary>
    /// Seconds.
    /// </summary>
    protected const float Quick = 0.2f;

    [Authored]
    private Button _input;

    [Authored]
    private Button _done;

    [Authored]
    private RectTransform _cardInfoContainer;

    [Authored]
    private RectTransform _cardsCountHolder;

    [Authored]
    private Label _cardsCountLabel;

    [Authored]
    private Caption _hint;

    [Authored]
    private RevealSummary _summary;

    [Authored]
    private UISlotItemInfoCard _planecardSlot;

    [Authored]
    private UISlotItemInfoResource _resourceSlot;

    /// <summary>Where slots come from, seen from the place of their picture.</summary>
    [Authored]
    private Vector2 _source;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _interactCardsProgressFillTime = 0.9f;

    /// <summary>Each with the tokens that it turns into, if it does.</summary>
    private readonly Queue<(UISlotItemInfo Slot, UISlotItemInfo? Tokens)> _slotsToShow = [];
    /// <summary>
    /// The item now on view, or the tokens that it became. It goes when the next slot is turned up
    /// or the summary begins.
    /// </summary>
    private UISlotItemInfo? _lastItem;
    /// <summary>
    /// Holds a slot's reveal and later the summary's, so that OnDisable can kill whichever is
    /// running.
    /// </summary>
    private Tween? _reveal;

    [Inject]
    public LootBoxPresenter LootBoxPresenter { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    [Inject]
    public LootBoxOpenCompletedSignal LootBoxOpenCompletedSignal { get; set; }

    [Inject]
    public CloseLootBoxOpenWindowSignal CloseLootBoxOpenWindowSignal { get; set; }

    [Inject]
    public PlayerCurrencyPanelUpdateSignal PlayerCurrencyPanelUpdateSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    /// <summary>Until the summary begins.</summary>
    public bool IsShowSequenceInProgress { get; private set; }
    public bool CanCloseWindow { get; private set; }
    protected bool HasSlotsToShow => _slotsToShow.Count > 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        (IsShowSequenceInProgress, CanCloseWindow, _lastItem) = (true, false, null);
        _cardsCountHolder.Object.IsActive = false;
        SetHint(null);
        SpawnSlots(TypedOptions!);
        _summary.Prepare(TypedOptions!.Summary());
        Hear(_input.Clicked, OnInteraction);
        Hear(_done.Clicked, OnInteraction);
        // Counts as one tap: it closes the window once CanCloseWindow is set, and before that it
        // moves the show on by one step at most.
        Hear(CloseLootBoxOpenWindowSignal, OnInteraction);
        HUDCanvasManager.PutOver(CanvasOrders.GameplayCanvas, false, this);
        // Switched off here and on again in OnDisable; the two must stay a pair.
        AirplaneNavigationSignal.Dispatch(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reveal?.Kill();
        _slotsToShow.Clear();
        // Takes the views that were never turned up as well, since skipping empties the queue but
        // leaves them below the container.
        foreach (var slot in _cardInfoContainer.Object.AllBelow<UISlotItemInfo>(true))
            slot.Object.Destroy();
        HUDCanvasManager.Alive()?.ResetOrder(this);
        AirplaneNavigationSignal.Dispatch(true);
    }

    /// <summary>All are made at once, so that their pictures are ready in time. Each bar begins where the one before it ends.</summary>
    private void SpawnSlots(RevealOptions options)
    {
        // A running total. Views get a copy of it, because it goes on changing after they are
        // made. With 10 cards in hand and slots of 5 and 3 for the same airplane, the bars begin
        // at 10 and 15.
        var shown = options.BeforeOpen.Copy();
        foreach (var (index, slot) in options.CalculatedReward.Index())
        {
            // Slots already revealed get no view but still join the total below, or the bars of
            // the rest would begin too low.
            if (index >= options.Revealed)
                _slotsToShow.Enqueue((Spawn(slot), slot.AsTokens is { } tokens ? Spawn(tokens) : null));
            // Spare cards count as the tokens they became, not as cards.
            shown.Add(slot.AsTokens ?? slot);
        }

        UISlotItemInfo Spawn(CalculatedSlot slot)
        {
            var view = slot.Card != null ? (UISlotItemInfo)_planecardSlot.Copy(_cardInfoContainer) : _resourceSlot.Copy(_cardInfoContainer);
            view.Init(slot, shown.Copy());
            return view;
        }
    }

    public virtual void OnInteraction()
    {
        // Tested first, because IsShowSequenceInProgress is false by then too and the next branch
        // would swallow the tap.
        if (CanCloseWindow)
        {
            OnClose();
            Game.Current.Interface.Pointers.RestHere(); // whoever taps fast through the cards does not mean what lies behind them
        }
        else if (!IsShowSequenceInProgress)
            return;
        else if (_reveal is { IsOver: false })
            _reveal.Complete();
        else if (HasSlotsToShow)
            RevealNext();
        else
            FinalizeSequence();
    }

    protected virtual void OnClose() => Hide();

    protected void SetHint(string? term)
    {
        _hint.Object.IsActive = term != null;
        _hint.Text = term == null ? null : LocalizationModel.GetLocale(term);
    }

    // ---- one slot

    protected void RevealNext()
    {
        // Needs a waiting slot: Dequeue throws on an empty queue.
        DisposeLastItem();
        var (slot, tokens) = _slotsToShow.Dequeue();
        var gain = tokens ?? slot;
        _lastItem = slot;
        // Counted as the reveal begins, so a window that goes away halfway does not show this slot
        // again.
        TypedOptions!.Revealed++;
        CountDown();
        slot.DrawProgress();
        // OnThrow runs at once, while the sequence is being built; OnThrown runs after the seconds
        // it returned.
        var reveal = new Sequence(this).Wait(OnThrow()).Call(OnThrown).Append(slot.FlyIn(_source)).Append(slot.ShowInfoPart());
        // The reference moves on after the change, so that the next step disposes of the tokens
        // and not of the cards they replaced.
        if (tokens != null)
            reveal.Append(slot.TurnInto(tokens)).Call(() => _lastItem = tokens);
        _reveal = reveal.Call(() => Celebrate(gain)).Append(gain.ProgressBar.CountUp(_interactCardsProgressFillTime)).Unscaled();
    }

    /// <returns>Seconds until the slot appears.</returns>
    protected virtual float OnThrow() => 0.01f;

    protected virtual void OnThrown() => SoundServicesModel.PlaySound(Sounds.GachaCardsIntro);

    /// <summary>
    /// Called as the bar is about to count up; for converted cards the gain is the tokens.
    /// </summary>
    protected virtual void OnCounting(CalculatedSlot gain) { }

    /// <summary>
    /// Runs after the slot has left the queue, so the number is what still waits: three slots show
    /// 2, then 1, and for the last one the count is hidden.
    /// </summary>
    private void CountDown()
    {
        SetHint(HasSlotsToShow ? "LootBox/NEXT" : "LootBox/LAST");
        _cardsCountLabel.Text = $"{_slotsToShow.Count}";
        _cardsCountHolder.Object.IsActive = HasSlotsToShow;
        _cardsCountHolder.LocalScale = new(1.25f);
        _cardsCountHolder.ScaleTo(1, Quick).With(Ease.OutBack).Unscaled();
    }

    private void Celebrate(UISlotItemInfo gain)
    {
        gain.EmitCardParticles();
        SoundServicesModel.PlaySound(Sounds.Gems_Keys_SC_Countup);
        // Converted cards arrive here as their tokens, so they move the currency panel like drawn
        // money.
        if (gain.SlotData.Resource is { } money)
            PlayerCurrencyPanelUpdateSignal.Dispatch(money.CurrencyType, money.Count, true, true);
        OnCounting(gain.SlotData);
    }

    private void DisposeLastItem()
    {
        _lastItem.Alive()?.DestroySlotItem(Quick);
        _lastItem = null;
    }

    // ---- all of them

    protected virtual void FinalizeSequence()
    {
        // The flag falls first, which shuts out further taps. The running reveal is completed
        // before its item goes, so no tween is left working on it.
        IsShowSequenceInProgress = false;
        _reveal?.Complete();
        DisposeLastItem();
        _slotsToShow.Clear();
        // Skipped slots count as revealed: enabled again, the window has an empty queue and goes
        // to the summary.
        TypedOptions!.Revealed = TypedOptions.CalculatedReward.Count;
        _cardsCountHolder.Object.IsActive = false;
        SetHint(null);
        _reveal = _summary.Show().OnComplete(OnSummaryShown).Unscaled();
    }

    /// <summary>
    /// From here a tap closes the window. The completion signal is sent during a tutorial alone.
    /// </summary>
    private void OnSummaryShown()
    {
        CanCloseWindow = TypedOptions!.WasSeenToTheEnd = true;
        LootBoxPresenter.ReleaseBalances();
        if (TutorialsManager.IsRunning)
            LootBoxOpenCompletedSignal.Dispatch();
    }
}
