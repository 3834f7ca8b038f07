namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Notification;

// Its foot: the cards so far, and the button that buys the next level.
public sealed partial class AirplaneDetailsPopUp
{
    /// <summary>Seconds for which the button rests after a rank-up.</summary>
    private const float WaitFullRankUpAnim = 3;

    [Authored]
    private UIProgressCardDetails _uiProgressCardDetails;

    [Authored]
    private Button _upgradePlaneButton;

    [Authored]
    private SceneObject _maxLevelButton;

    [Authored]
    private Label _tokensValueText;

    private bool _isRankingUp;

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public AirplaneUpgradeSignal AirplaneUpgradeSignal { get; set; }

    [Inject]
    public PlaneUpgradeStartedSignal PlaneUpgradeStartedSignal { get; set; }

    [Inject]
    public PlaneUpgradeFinishedSignal PlaneUpgradeFinishedSignal { get; set; }

    private bool AreTokensAccessible => TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens) && PlayerMoneyModel.TokensAvailable;
    private bool IsTaught => TutorialsManager.IsTutorialActive(eTutorialType.RankUpAirplane);
    private int TokenPrice => AirplaneStarsModel.GetTokensValueForAirplaneUpgrade(_airplaneData.AirplaneType);

    private void OnTokenValueChanged(CurrencyType currency, bool isFromAnimation)
    {
        if (currency == CurrencyType.Token && !_isRankingUp)
            ShowProgress(isRankUp: false);
    }

    private void ShowProgress(bool isRankUp)
    {
        var type = _airplaneData.AirplaneType;
        var (cards, needed, isMax) = (
            _airplaneData.GetUnlockCards(),
            AirplaneStarsModel.GetCardsValueForAirplaneUpgrade(type),
            AirplaneStarsModel.IsMaxLevel(type)
        );
        bool canGrow = _airplaneData.IsPurchased && !isMax && AreTokensAccessible;
        _figures.Show(_airplaneData, canGrow, isRankUp);
        (_upgradePlaneButton.Object.IsActive, _maxLevelButton.IsActive) = (canGrow, isMax);
        ((RectTransform)_goToPlaneButton.Transform).Grow = canGrow || isMax ? 0 : 1;

        if (!_airplaneData.IsPurchased)
            _uiProgressCardDetails.SetLockedState(cards, FleetModel.GetNeededUnlockCards(type));
        else if (isMax)
            _uiProgressCardDetails.SetUnlockedMaxState(cards, needed, _airplaneData.Level, isRankUp);
        else
            _uiProgressCardDetails.SetUnlockedState(cards, needed, _airplaneData.Level, isRankUp, FleetModel.CanSpendTokens(_airplaneData));
        ShowUpgradeButton();
    }

    /// <summary>While something is missing it looks off, but a tap says what.</summary>
    private void ShowUpgradeButton()
    {
        bool hasCards = FleetModel.CanSpendCards(_airplaneData),
            hasTokens = FleetModel.CanSpendTokens(_airplaneData),
            isReady = hasCards && hasTokens && !_isRankingUp;
        _upgradePlaneButton.Interactable = !_isRankingUp;
        _upgradePlaneButton.Get<ButtonStyle>()!.Color = isReady ? ButtonColor.Mint : ButtonColor.Off;
        _upgradePlaneButton.Get<Breathing>()!.Enabled = isReady;
        string price = TokenPrice.ToIdleFormat(2, 1);
        _tokensValueText.Text = hasTokens ? price : $"{PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Token).ToIdleFormat(2, 1)}/{price}";
        _tokensValueText.Color = Color.Parse(
            isReady ? "white"
            : hasCards && !hasTokens ? "coralText"
            : "navy"
        );
    }

    public void OnClickUpgradeButton()
    {
        VibrationModel.TriggerSoftImpact();
        if (!FleetModel.CanSpendCards(_airplaneData))
            BaseNotificationFactory.Create(
                new()
                {
                    Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_CARDS"),
                    CanvasOverlaySorting = true,
                }
            );
        else if (FleetModel.CanSpendTokens(_airplaneData))
            Run(RankUp());
        else
        {
            if (ShopDoor.Sells(CurrencyType.Token)) // else an alert says what is short
                Hide();
            PlayerMoneyModel.RedirectToShop(CurrencyType.Token);
        }
    }

    private IEnumerator<Wait> RankUp()
    {
        _isRankingUp = true;
        AirplaneUpgradeSignal.Dispatch(_airplaneData.AirplaneType);
        if (IsTaught)
            PlaneUpgradeStartedSignal.Dispatch();
        ShowProgress(isRankUp: true);
        yield return Wait.Seconds(WaitFullRankUpAnim);
        _isRankingUp = false;
        ShowUpgradeButton();
        if (IsTaught)
            PlaneUpgradeFinishedSignal.Dispatch();
    }
}
