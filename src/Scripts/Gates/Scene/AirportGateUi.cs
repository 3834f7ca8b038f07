namespace Quillmoor.Scripts.Gates;

using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.Utilities;
using static LocalizationModel;

/// <summary>What hangs over a gate while builders are at it: their timer, then the button that takes their work.</summary>
public sealed class AirportGateUi : Component
{
    private enum Sign
    {
        None,
        Construction,
        Upgrade,
        Done,
    }

    [Authored]
    private Transform _timerPlace;

    [Authored]
    private Label _passengersFlowText;
    private GateUpgradable? _gateUpgradable;
    private Action _onClickAction = null!;
    private Borrowed<ConstructionTimerView> _timerView;
    private Borrowed<WorldUIButtonView> _doneButtonView;
    private Sign _shown;

    [Inject]
    public ConstructionTimerFactory ConstructionTimerFactory { get; set; }

    [Inject]
    public GateUpgradeTimerFactory GateUpgradeTimerFactory { get; set; }

    [Inject]
    public WorldUIButtonsFactory WorldUIButtonsFactory { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public PressGateBuildDoneSignal PressGateBuildDoneSignal { get; set; }

    public void Init(GateUpgradable gate, Action onClick)
    {
        (_gateUpgradable, _onClickAction) = (gate, onClick);
        Hear(gate.OnDebuffsUpdated, _ => SetPassengersFlowText());
        Hear(gate.OnLevelUpgraded, SetPassengersFlowText);
        Hear(Game.Current.Texts.Changed, SetPassengersFlowText);
        AtEnd(Clear);
        SetPassengersFlowText();
    }

    /// <summary>It follows the record, which an absence changes without a word.</summary>
    protected override void OnFrame()
    {
        var sign = _gateUpgradable switch
        {
            { UpgradeState: eUpgradeState.Ready } => Sign.Done,
            { PurchaseType: ePurchaseType.Building } => Sign.Construction,
            { UpgradeState: eUpgradeState.InProgress } => Sign.Upgrade,
            _ => Sign.None,
        };
        if (sign == _shown)
            return;
        Clear();
        Show(_shown = sign, _gateUpgradable!);
        SetPassengersFlowText();
    }

    private void Show(Sign sign, GateUpgradable gate)
    {
        if (sign == Sign.Construction)
        {
            var timer = ConstructionTimerFactory.Create(new(TimerType.Default, _timerPlace.Position));
            timer.InitConstructionTimer(gate);
            timer.OnClick(_onClickAction);
            _timerView = timer;
        }
        else if (sign == Sign.Upgrade)
        {
            var timer = GateUpgradeTimerFactory.Create(new(_timerPlace.Position));
            timer.InitUpgradingTimer(gate, _ => _onClickAction());
            _timerView = timer;
        }
        else if (sign == Sign.Done)
            ShowDoneButton(gate);
    }

    private void ShowDoneButton(GateUpgradable gate)
    {
        var button = WorldUIButtonsFactory.Create(new(ButtonType.ReleaseBuilderDefault, _timerPlace.Position));
        button.OnClick(() => FinishConstructionSignal.Dispatch(new() { BuilderUser = gate }));
        if (gate.ID == 0 && TutorialsManager is { IsRunning: true, IsAirplaneTutorialCompleted: true, HasTaughtHeadquarters: false })
            button.SetTutorialComponent(PressGateBuildDoneSignal.Dispatch);
        _doneButtonView = button;
    }

    private void Clear()
    {
        _timerView.Value?.ReturnToPool();
        _doneButtonView.Value?.ReturnToPool();
    }

    /// <summary>As a tap on the done button.</summary>
    public void FinishConstruction()
    {
        if (_doneButtonView.Value is { } button)
            button.SimulateClick();
        else
            FinishConstructionSignal.Dispatch(new() { BuilderUser = _gateUpgradable });
    }

    public void SetPassengersFlowText()
    {
        var (value, unit) = TimeHelper.CheckTimeSecMinUnit(
            _gateUpgradable!.GetCurrentBoardingTimeAdvantage(),
            GetLocale("Common/UIKEY_COMMON_SHORT_SEC"),
            GetLocale("Common/UIKEY_COMMON_SHORT_MIN")
        );
        _passengersFlowText.Text = FormattableString.Invariant($"{value:0.##} {unit}");
    }
}
