/*
 * Holds the two windows built on the shared reveal. LootBoxOpenWindow puts a suitcase before it:
 * the first tap runs SpawnChestSequence, which waits for the lid and then calls RevealNext, and
 * later taps go to the base class. Its overrides let the suitcase move along with the throws and
 * the summary. CardRewardsWindow has no such step and starts the first reveal itself after one
 * frame.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>A suitcase on its stage: the first tap opens it, and its slots fly out.</summary>
[AnalyticsScreen(ScreenType.loot_boxes_opening)]
public sealed class LootBoxOpenWindow : ARevealWindow<LootBoxOpenWindowOptions>
{
    [Authored]
    private UILootBoxChestController _chestController;

    [Authored]
    private SceneObject _tutorialPointer;

    /// <summary>
    /// Runs from the first tap until the first slot is turned up.
    /// </summary>
    private Routine? _opening;
    /// <summary>
    /// As it stood when the window was enabled; a later change does not count.
    /// </summary>
    private bool _tokensAvailable;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public RateUsSignals.RateUsPromptSignal RateUsPromptSignal { get; set; }

    [Inject]
    public LootBoxWindowFinished LootBoxWindowFinished { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        _tokensAvailable = PlayerMoneyModel.TokensAvailable;
        _chestController.SpawnChest(LootBoxModel.GetChestData(TypedOptions!.LootBoxID).Type);
        // Has to follow the base call, which clears the hint.
        SetHint("LootBox/OPEN");
        _tutorialPointer.IsActive = !TutorialsManager.IsLootBoxPointerShowed;
        if (_tutorialPointer.IsActive)
            TutorialsManager.SetLootBoxPointerShowed();
    }

    public override void OnInteraction()
    {
        // IsChestOpened stays false until the lid animation ends, so without this a second tap
        // would start the opening again.
        if (_opening is { IsRunning: true })
            return;
        // All slots are turned up. The tap goes on to the base class whether or not the tutorial
        // starts.
        if (IsShowSequenceInProgress && !HasSlotsToShow)
            TryStartTokensTutorial();
        if (IsShowSequenceInProgress && HasSlotsToShow && !_chestController.IsChestOpened)
            _opening = Run(SpawnChestSequence());
        else
            base.OnInteraction();
    }

    /// <summary>Straight to the summary.</summary>
    public void SkipShowSequence()
    {
        if (IsShowSequenceInProgress)
            FinalizeSequence();
    }

    public override void GoBack()
    {
        if (IsShowSequenceInProgress)
            SkipShowSequence();
        else
            base.GoBack();
    }

    /// <summary>
    /// The move and the lid run side by side; the wait is for the lid.
    /// </summary>
    private IEnumerator<Wait> SpawnChestSequence()
    {
        OpenLid();
        _chestController.SetChestOpenPosition(0.5f);
        yield return Wait.Until(() => _chestController.IsChestOpened);
        RevealNext();
    }

    /// <summary>
    /// May run a second time when the summary begins; the controller starts its opening animation
    /// once.
    /// </summary>
    private void OpenLid()
    {
        _tutorialPointer.IsActive = false;
        SetHint(null);
        _chestController.SetOpenAnimation();
    }

    protected override float OnThrow()
    {
        _chestController.ChestClick();
        return 0.12f; // it ducks, and throws as it comes up
    }

    protected override void OnThrown()
    {
        base.OnThrown();
        _chestController.ChestPoofVfx();
    }

    /// <summary>
    /// Tokens made from spare cards count as well.
    /// </summary>
    protected override void OnCounting(CalculatedSlot gain)
    {
        if (gain.Resource?.CurrencyType == CurrencyType.Token && !TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens))
            TutorialsManager.TryStartTutorial(eTutorialType.UnlockTokens);
    }

    protected override void FinalizeSequence()
    {
        // Stopped before the base call empties the queue, or its pending RevealNext would find
        // nothing to dequeue. The lid is opened here too, for a show skipped before the first tap.
        _opening?.Stop();
        OpenLid();
        _chestController.SetChestFinalPosition(0.3f);
        base.FinalizeSequence();
    }

    protected override void OnClose()
    {
        int chestId = TypedOptions!.LootBoxID;
        Hide();
        RateUsPromptSignal.Dispatch();
        LootBoxWindowFinished.Dispatch(chestId);
    }

    /// <summary>
    /// The tokens of this opening are already in the balance.
    /// </summary>
    private bool TryStartTokensTutorial() =>
        _tokensAvailable
        && !TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens)
        && PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Token) > 0
        && TutorialsManager.TryStartTutorial(eTutorialType.UnlockTokens);
}

/// <summary>Cards that come without a suitcase: the first one turns up by itself.</summary>
[AnalyticsScreen(ScreenType.card_rewards_opening)]
public sealed class CardRewardsWindow : ARevealWindow<CardRewardsWindowOptions>
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Run(Begin());
    }

    private IEnumerator<Wait> Begin()
    {
        // Remembered to notice a tap during the frame. If Revealed has gone from 0 to 1 by then, a
        // further step would cut that reveal short.
        int revealed = TypedOptions!.Revealed;
        yield return Wait.Frame; // the cards are given after the window was asked for
        if (TypedOptions!.Revealed == revealed)
            OnInteraction();
    }
}
