/*
 * Drives the foot of the airport panel: ShowOnly leaves one of four buttons visible, and the
 * method that called it fills the groups that go with that button. Skip and done listen from
 * OnEnable on and run the callback stored last, while the upgrade button is handed its callback
 * directly. Each of the three button setters replaces what the one before it showed, so the last
 * call decides. UpdateLevelProgress can leave a flag behind that makes the next SetUpgradeButton
 * slide the construction group in.
 */
namespace Quillmoor.Scripts.UI.Airports;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.LevelProgress;

// Its foot: one of upgrade, skip and done, with the levels or the timer above it.
public sealed partial class AirportInfo
{
    [Authored]
    private UIElementDynamicButton _upgradeButton;

    [Authored]
    private Button _skipButton,
        _doneButton;

    [Authored]
    private ButtonAnimation _skipButtonAnim;

    [Authored]
    private Label _upgradingTimerValue,
        _requireTimerValue,
        _upgradeButtonDesc,
        _skipPrice,
        _xpReward;

    [Authored]
    private Image _upgradeSlider;

    [Authored]
    private SceneObject _buttonsTimerBg,
        _upgradingSliderObject,
        _upgradingTimerObject,
        _requireTimerObject,
        _maxLevelButton,
        _xpRewardGroup,
        _skipPriceGroup,
        _freeSkipText,
        _constructionTimerGroup,
        _levelProgressGroup,
        _constructionCompleteGroup;

    [Authored]
    private LevelProgressItem _levelProgressItem;

    [Authored]
    private ButtonsBlockAnimations _buttonsBlockAnimations;

    private Action? _skipCallback,
        _doneCallback;
    private Routine? _timer;
    /// <summary>
    /// True once a level animation was given a completion callback. While it holds,
    /// SetUpgradeButton plays the slide and does not switch the level group itself.
    /// </summary>
    private bool _hasActiveMaxLevelAnimation;

    protected override void OnEnable()
    {
        // The field is read at the click, so a callback stored after enabling is the one that
        // runs, and null makes the click do nothing.
        Hear(_skipButton.Clicked, () => _skipCallback?.Invoke());
        Hear(_doneButton.Clicked, () => _doneCallback?.Invoke());
    }

    protected override void OnDisable()
    {
        _upgradeButton.SetCallback(null, null);
        // Closing drops a slide under way together with its flag, so the next SetUpgradeButton
        // switches the level group at once.
        _buttonsBlockAnimations.Reset();
        (_skipCallback, _hasActiveMaxLevelAnimation) = (null, false);
    }

    public AirportInfo SetUpgradeButton(
        bool canInteract,
        bool isUpgradeRank,
        bool maxRank,
        UpgradePriceValues price,
        IItemDataSource? dataSource,
        Action callback
    )
    {
        ShowOnly(maxRank ? _maxLevelButton : _upgradeButton.Object);
        _constructionTimerGroup.IsActive = isUpgradeRank;
        // The callback given to the slide clears the flag, so another call before that asks for
        // the slide again.
        if (_hasActiveMaxLevelAnimation)
            _buttonsBlockAnimations.ShowMoveConstructionAnimation(() => _hasActiveMaxLevelAnimation = false);
        else
            _levelProgressGroup.IsActive = !isUpgradeRank;
        _upgradeButton.SetCallback(callback, dataSource);
        if (isUpgradeRank)
            _upgradeButton.SetStrategy<ButtonSingleClickStrategy>();
        else
            _upgradeButton.SetStrategy<ButtonHoldClickStrategy>();
        // At the top rank the max level object stands in the button's place, so price and
        // description are not written.
        if (maxRank)
            return this;
        SetUpgradeButtonDescription(isUpgradeRank);
        _upgradeButton.SetPrice(price, canInteract);
        return this;
    }

    public void SetUpgradeButtonDescription(bool isUpgradeRank) =>
        _upgradeButtonDesc.Text = LocalizationModel.GetLocale(
            isUpgradeRank ? "Common/UIKEY_COMMON_RANK_UP" : "Common/UIKEY_COMMON_UPGRADE"
        );

    /// <summary>
    /// The button stays visible and only its click strategy changes. The next SetUpgradeButton sets
    /// a working one again.
    /// </summary>
    public void DisableUpgradeButton() => _upgradeButton.SetStrategy<ButtonNoneClickStrategy>();

    /// <summary>
    /// A price of 0 swaps the price group for the free text. Without canInteract the callback is
    /// dropped as well, while canSpendGreaterZero affects only the button's effect.
    /// </summary>
    public AirportInfo SetSkipButton(bool canInteract, bool canSpendGreaterZero, double price, Action? callback)
    {
        ShowOnly(_skipButton.Object);
        _constructionTimerGroup.IsActive = true;
        (_skipPriceGroup.IsActive, _freeSkipText.IsActive) = (price != 0, price == 0);
        (_skipButton.Interactable, _skipCallback) = (canInteract, canInteract ? callback : null);
        _skipButtonAnim.EnabledVFX = canSpendGreaterZero;
        return Write(_skipPrice, price.ToIdleFormat(2, 1));
    }

    public AirportInfo SetDoneButton(int xpReward, Action? callback)
    {
        ShowOnly(_doneButton.Object);
        (_constructionTimerGroup.IsActive, _doneCallback) = (false, callback);
        ShowXPReward(xpReward);
        return this;
    }

    /// <summary>
    /// A reward below 1 hides the group, though its text is still written: 0 hides it, 20 shows it.
    /// </summary>
    public void ShowXPReward(int xpReward) =>
        (_xpRewardGroup.IsActive, _xpReward.Text) = (xpReward >= 1, LocalizationModel.GetLocale("Common/XP", xpReward));

    /// <summary>
    /// Pass one of the four objects in the list, since any other would switch all of them off.
    /// </summary>
    private void ShowOnly(SceneObject shown)
    {
        foreach (var button in (ReadOnlySpan<SceneObject>)[_upgradeButton.Object, _skipButton.Object, _doneButton.Object, _maxLevelButton])
            button.IsActive = button == shown;
        _constructionCompleteGroup.IsActive = shown == _doneButton.Object;
        _buttonsTimerBg.IsActive = shown != _maxLevelButton;
    }

    /// <summary>Only the first time; after that the bar moves.</summary>
    public void SetLevelProgressItem(AirportUpgradable airport)
    {
        if (!_levelProgressItem.HasInitialValue)
            _levelProgressItem.SetLevelProgress(airport.CurrentLevelProgress, airport.LevelsForNextRank, airport.CurrentRank + 1);
        _levelProgressItem.HasInitialValue = true;
    }

    /// <param name="completeCallback">Given for the last level, after which the rank slides in.</param>
    public void UpdateLevelProgress(AirportUpgradable airport, Action? completeCallback)
    {
        _levelProgressItem.SetNewLevelWithAnim(airport.CurrentLevelProgress, airport.LevelsForNextRank, completeCallback);
        // The flag is only ever added to here, so a later update without a callback does not
        // cancel a slide that is still due.
        _hasActiveMaxLevelAnimation |= completeCallback != null;
    }

    public AirportInfo SetTimerData<T>(T target, bool timerActive)
        where T : IBuildingTimerDataProvider, IUpgradeTimeProvider
    {
        // The old countdown has to stop first, or two routines would write the same slider and
        // label after a change of target.
        _timer?.Stop();
        _upgradingTimerObject.IsActive = _upgradingSliderObject.IsActive = timerActive;
        _requireTimerObject.IsActive = !timerActive;
        _timer = timerActive ? Run(CountDown(target)) : null;
        return Write(_requireTimerValue, target.UpgradeTime.ToHumanTimeFormat());
    }

    /// <summary>
    /// Writes once a frame and ends by itself when no time is left. It does not switch the foot to
    /// done; the owner has to do that.
    /// </summary>
    private IEnumerator<Wait> CountDown(IBuildingTimerDataProvider target)
    {
        while (target.CurrentTimeBuilding > 0)
        {
            (_upgradeSlider.Fill, _upgradingTimerValue.Text) = (target.TimeSlider(), target.CurrentTimeBuilding.ToHumanTimeFormat());
            yield return Wait.Frame;
        }
    }
}
