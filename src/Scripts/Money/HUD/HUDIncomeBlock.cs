namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;

/// <summary>What the airline earns in a minute. It looks stopped while it loses money, or the safe takes no more.</summary>
public sealed class HUDIncomeBlock : Component
{
    /// <summary>What the first lesson promises, before any airplane has a gate.</summary>
    private const double FirstIncome = 76;

    private sealed class Look
    {
        [Authored]
        public Sprite? Icon;

        [Authored]
        public Color Text = Color.White;

        [Authored]
        public Blend Panel;
    }

    [Authored]
    private Caption _caption;

    [Authored]
    private Box _incomePanel;

    [Authored]
    private Look _earning;

    [Authored]
    private Look _stopped;

    private bool _isStopped,
        _isPromised;
    private double _currentIncome;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnWake() => Hear(Game.Current.Texts.Changed, UpdateIncomeText);

    public void SetIncomeValue(double income)
    {
        _currentIncome = income;
        UpdateIncomeText();
    }

    public void ChangeState(bool stopped)
    {
        if (_isStopped == stopped && !_isPromised)
            return; // it is told with each payment
        _isStopped = stopped;
        UpdateIncomeText();
    }

    public void UpdateIncomeText()
    {
        _isPromised = !TutorialsManager.IsTutorialStepCompleted(eTutorialStep.AssignPlane) && !TutorialsManager.DisableTutorial;
        if (_isPromised)
        {
            _caption.Text = InWords(FirstIncome);
            return;
        }
        var look = _isStopped || _currentIncome < 0 ? _stopped : _earning;
        (_caption.Icon, _caption.Label!.Color, _incomePanel.Fill) = (look.Icon, look.Text, look.Panel);
        _caption.Text = InWords(_currentIncome);
    }

    private static string InWords(double income) =>
        $"{(income < 0 ? "" : "+")}{income.ToIdleFormat(2, 1)}/{LocalizationModel.GetLocale("Common/UIKEY_COMMON_SHORT_MIN2")}";
}
