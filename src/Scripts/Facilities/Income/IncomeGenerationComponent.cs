/*
 * Draws the uncollected income of one facility and passes taps on to the strategy that collects
 * it. Init ties a pooled bubble to its facility and leaves it hidden; SetStrategy then gives it
 * its behaviour and replays the present scene phase. From there scene loads, frames and taps go to
 * the strategy, which answers through SetState, and the states call back into the Show and Hide
 * methods. Changes of the money, the deposit or the booster only repaint it through
 * UpdateIncomeState.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.Utils;

/// <summary>How the money in a bubble looks: as usual, or while the booster runs.</summary>
public sealed class IncomeLook
{
    [Authored]
    public Sprite Money;

    [Authored]
    public Color TextColor;

    /// <summary>Behind an amount that rises.</summary>
    [Authored]
    public Blend ValueFill;

    /// <summary>What flies up when it is collected.</summary>
    [Authored]
    public Particles MoneyEffect;
}

/// <summary>The bubble over a facility. It shows what the facility has earned and holds no money of its own: a strategy
/// fills and empties it, and states say what is seen.</summary>
public sealed class IncomeGenerationComponent : PoolViewBehaviour, IObserver<PlayerMoneyModel>, IObserver<DepositModel>
{
    [Authored]
    private Transform _generationGroup,
        _sliderGroup;

    [Authored]
    private Image _progressImage,
        _moneyImage,
        _autocollectIcon,
        _incomeImage;

    [Authored]
    private Graphic _collectBackground;

    [Authored]
    private Box _valueBackground;

    [Authored]
    private Button _collectButton;

    [Authored]
    private UIClickable _badgeButton;

    [Authored]
    private Label _amountText,
        _valueText;

    [Authored]
    private CanvasGroup _valueEffect;

    [Authored]
    private SceneObject _badge,
        _autocollectState,
        _warningPanel;

    [Authored]
    private Color _defaultColor,
        _autoCollectionColor,
        _safeDepositLimitColor,
        _safeDepositLimitTextColor;

    [Authored]
    private bool _boostModeEnabled = true;

    [Authored]
    private IncomeLook _usualLook,
        _boostedLook;

    /// <summary>
    /// Kept so that SetActiveCollectionButton can tell whether the money icon is already moving,
    /// and so that hiding can stop it.
    /// </summary>
    private Tween? _bobbing;
    /// <summary>
    /// The booster's state at the last repaint; OnFrame compares it with the model, and Look
    /// depends on it.
    /// </summary>
    private bool _isBoosted;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public AirplaneCapEnabledSignal AirplaneCapEnabledSignal { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public FacilityIncome FacilityIncome { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    public override Type ComponentBindType => typeof(IncomeGenerationComponent);

    public IncomeGenerationCreationArgs Args { get; private set; } = null!;
    public FacilityData FacilityData => Args.FacilityData;
    public AManualIncomeStrategy? Strategy { get; private set; }

    /// <summary>A tap collects now.</summary>
    public bool CanCollect { get; set; }
    public bool IsShown => _generationGroup.Object.IsActive;
    public bool HasIncome => FacilityData.ManualIncomeCapacity > 0;

    private IncomeLook Look => _boostModeEnabled && _isBoosted ? _boostedLook : _usualLook;

    private string Amount => FacilityData.ManualIncomeCapacity.ToIdleFormat(2, 1);

    public void Init(IncomeGenerationCreationArgs args)
    {
        (Args, CanCollect) = (args, false);
        Object.Name = $"Income_{args.FacilityData.FacilityType}{args.FacilityData.Index}";
        _autocollectIcon.Picture = FacilityData.AdditionalFacilityIcon;
        // A pooled bubble may still have its buttons locked from earlier use, so they are unlocked
        // here.
        DisableButtonByHideCap(false);
        QuickHide();
        UpdateIncomeState();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Hear(_collectButton.Clicked, TakeIncome);
        Hear(
            _badgeButton.OnClicked,
            () => AirplaneFlightFacilitiesModel.GetFacilityView(FacilityData.FacilityType, FacilityData.Index)?.OnClick()
        );
        // The strategy is looked up when the scene loads, not when this is registered, so a later
        // SetStrategy needs no new subscription.
        Hear(SceneLoaded, scene => Strategy?.OnSceneLoaded(scene));
        Hear(AirplaneCapEnabledSignal, DisableButtonByHideCap);
        this.Observe(PlayerMoneyModel);
        this.Observe(DepositModel);
        // Clearing the strategy makes it drop its subscriptions to the facility, which would
        // otherwise go on driving this bubble.
        AtEnd(() => SetStrategy(null));
    }

    protected override void OnFrame()
    {
        Strategy?.Tick(Time.Frame);
        // UpdateIncomeState stores the new value, so a bubble with a strategy is repainted once
        // per change of the booster and not in each frame.
        if (_isBoosted != RevenueBoosterModel.IsBoosterWorks())
            UpdateIncomeState();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateIncomeState();

    public void OnObjectChanged(DepositModel model) => UpdateIncomeState();

    public void ReturnToPool() => PoolObject.Destroy();

    // ---- who fills it

    public void SetStrategy(AManualIncomeStrategy? strategy)
    {
        // The order matters: the old strategy unsubscribes while it is still in place, and the new
        // one needs its context before SetDependencies, because it reaches the facility through
        // the bubble.
        Strategy?.UnsetDependencies();
        Strategy = strategy;
        strategy?.SetContext(this);
        strategy?.SetDependencies();
        UpdateStrategy();
    }

    public void UpdateStrategy()
    {
        // Replaying the phase lets a strategy that is set in mid-flight show itself without
        // waiting for the next scene. In the TakeOff and MaintenancePhase phases it replays the
        // reset as well, which drops uncollected income.
        Strategy?.OnSceneLoaded(AirplaneFlightScheduleModel.CurrentScenePhase);
        UpdateIncomeState();
    }

    /// <summary>
    /// States are not kept: each acts once on entry, and entering the same kind again simply
    /// repeats its effect.
    /// </summary>
    public void SetState(IIncomeGenerationState state) => state.OnStateEnter(this);

    /// <summary>
    /// A successful collection clears CanCollect, so a second tap does nothing. When the safe is
    /// full the flag stays set, and the next tap tries again.
    /// </summary>
    public void TakeIncome()
    {
        if (CanCollect)
            Strategy?.OnCollectIncome(false);
    }

    // ---- what is seen

    /// <summary>The money, and a button to take it.</summary>
    public void ShowCollectButton()
    {
        _amountText.Text = Amount;
        SetActiveCollectionButton(true);
        CanCollect = true;
        // Only the first showing notes the time. Later calls, as when a row earns again, must not
        // move it, or the reported wait would be too short.
        if (string.IsNullOrEmpty(FacilityData.ReadyToCollectTime))
            FacilityData.ReadyToCollectTime = GameScheduleModel.DayTimer.ToString("c");
        ShowWithScale();
    }

    /// <summary>The facility's icon, while there is nothing for the player to do.</summary>
    public void ShowBadge(bool withProgress)
    {
        SetActiveCollectionButton(false);
        CanCollect = false;
        _progressImage.Object.IsActive = withProgress;
        _autocollectState.IsActive = FacilityData.AutomatedCollectionUnlocked;
        ShowWithScale();
    }

    private void SetActiveCollectionButton(bool state)
    {
        // This must come before the next line, which overwrites the old state of the button. The
        // punch marks only a change from badge to button on a visible bubble.
        if (state && !_collectButton.Object.IsActive && IsShown)
            Punch();
        (_collectButton.Object.IsActive, _badge.IsActive) = (state, !state);
        // The pattern holds for null as well as for a finished tween, so repeated calls never
        // stack a second one on the icon.
        if (state && _bobbing is not { IsOver: false })
            _bobbing = _moneyImage.Transform.PunchScale(new(0.25f, 0.25f, 0), 1, 3).Delay(0.5f).Repeat(-1);
        else if (!state)
        {
            _bobbing?.Kill();
            // A punch stopped halfway leaves the icon at an odd size, so it is set back to full
            // size.
            _moneyImage.Transform.LocalScale = Vector3.One;
        }
    }

    public void SetProgress(float progress) => _progressImage.Fill = progress;

    public void ShowWithScale()
    {
        _generationGroup.Object.IsActive = true;
        // A shrink begun by HideWithScale may still be running; left alone, it would carry on to
        // zero and then switch the group off.
        Game.Current.Tweens.Kill(_generationGroup);
        // A bubble at full size does not bounce again when a state is repeated; one caught at 0.4
        // grows from there.
        if (_generationGroup.LocalScale != Vector3.One)
            _generationGroup.ScaleTo(1, 0.5f).With(Ease.OutBounce);
    }

    public void HideWithScale()
    {
        Game.Current.Tweens.Kill(_generationGroup);
        // The group stays active while it shrinks, so IsShown remains true for these 0.2 seconds,
        // until Snap switches it off.
        _generationGroup.ScaleTo(0, 0.2f).OnComplete(() => Snap(false));
    }

    public void QuickShow() => Snap(true);

    public void QuickHide()
    {
        // Unlike HideWithScale, this also cuts off the rising amount and the flying notes. Both
        // looks are cleared, because the booster may have changed since the notes started.
        Snap(false);
        Game.Current.Tweens.Kill(_valueEffect);
        _valueEffect.Object.IsActive = false;
        _usualLook.MoneyEffect.Clear();
        _boostedLook.MoneyEffect.Clear();
    }

    private void Snap(bool isShown)
    {
        Game.Current.Tweens.Kill(_generationGroup);
        _generationGroup.LocalScale = isShown ? Vector3.One : Vector3.Zero;
        _generationGroup.Object.IsActive = isShown;
        if (!isShown)
            _bobbing?.Kill();
    }

    /// <summary>Notes fly, and the amount rises over the bubble.</summary>
    public void ShowIncomeValueEffect(float amount)
    {
        var value = _valueEffect.Transform;
        // An earlier effect still under way would otherwise reach its last step and hide the new
        // amount too soon.
        Game.Current.Tweens.Kill(_valueEffect);
        _valueText.Text = "+" + amount.ToIdleFormat(2, 1);
        (_valueEffect.Object.IsActive, _valueEffect.Alpha, value.LocalScale, value.LocalPosition) = (true, 1, Vector3.Zero, Vector3.Zero);
        // It lasts 1.4 seconds in all: 0.2 waiting, 0.45 growing and rising, 0.4 standing still,
        // 0.35 fading and shrinking.
        new Sequence(_valueEffect)
            .Wait(0.2f)
            .Append(value.ScaleTo(1, 0.45f).With(Ease.Linear))
            .Join(value.MoveLocalTo(new(0, 90, 0), 0.45f).With(Ease.Linear))
            .Wait(0.4f)
            .Append(Tween.To(_valueEffect, () => _valueEffect.Alpha, alpha => _valueEffect.Alpha = alpha, 0f, 0.35f))
            .Join(value.ScaleTo(0, 0.35f).With(Ease.InBack))
            .Call(() => _valueEffect.Object.IsActive = false);
        Look.MoneyEffect.Play();
        Punch();
    }

    private void Punch()
    {
        // Stopping the old punch and restoring the size first keeps quick repeats from starting at
        // a distorted scale.
        Game.Current.Tweens.Kill(_sliderGroup);
        _sliderGroup.LocalScale = Vector3.One;
        _sliderGroup.PunchScale(new(0.3f, 0.3f, 0), 0.8f, 4);
    }

    /// <summary>Colours tell of a full safe, of collecting by itself, and of the booster.</summary>
    public void UpdateIncomeState()
    {
        // Without a strategy nothing is painted; SetStrategy comes back here through
        // UpdateStrategy once there is one.
        if (Strategy == null)
            return;
        bool isFull = DepositModel.IsSafeDepositFull();
        // This has to be set before Look is read below, or the picture and colours would lag
        // behind the booster.
        _isBoosted = RevenueBoosterModel.IsBoosterWorks();
        // Collecting by itself takes precedence over a full safe: such a facility keeps its own
        // colour, and only the warning panel and the text colour tell that the safe is full.
        _progressImage.Color = _collectBackground.Color =
            FacilityData.AutomatedCollectionUnlocked ? _autoCollectionColor
            : isFull ? _safeDepositLimitColor
            : _defaultColor;
        _warningPanel.IsActive = isFull;
        _amountText.Color = isFull ? _safeDepositLimitTextColor : Look.TextColor;
        _moneyImage.Picture = _incomeImage.Picture = Look.Money;
        _valueBackground.Fill = Look.ValueFill;
    }

    /// <summary>
    /// The argument is inverted: true locks both buttons, false frees them.
    /// </summary>
    public void DisableButtonByHideCap(bool isHide) => _collectButton.Interactable = _badgeButton.interactable = !isHide;
}
