namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.HUD.HUDHider;
using Quillmoor.Scripts.UI.NavigationBar;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The keys on their way to the next suitcase. It looks in when keys arrive, and stays while they pay for one.</summary>
public sealed class LootBoxPanel : Component, IHUDHiderDataSource, IObserver<LootBoxModel>
{
    public enum PanelState
    {
        Hidden,
        Progress,
        CanOpen,
        LimitReached,
    }

    [Authored]
    private Button _button;

    [Authored]
    private Transform _chest;

    [Authored]
    private SceneObject _glow;

    [Authored]
    private ButtonNotification _warning;

    [Authored]
    private UIProgressBar _progressBar;

    [Authored]
    private Label _counterText;

    [Authored]
    private SceneObject _open;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _panelStaysOnScreen = 2.5f,
        _animShakeDelay = 15;

    private double _keys;
    private bool _hasBegun,
        _hasNews,
        _isLessonShown;
    private Routine? _news;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    [Inject]
    public ShowTutorialLootBoxSignal ShowTutorialLootBoxSignal { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public ReactiveProperty<bool> CanShow { get; } = new(false);
    public PanelState State { get; private set; }
    private double Keys => PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys);

    protected override void OnStart()
    {
        Hear(_button.Clicked, OnButtonClicked);
        this.Observe(LootBoxModel);
        Hear(OnSceneLoaded, _ => Begin());
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, OnKeysValueChanged);
        Hear(ShowTutorialLootBoxSignal, () => ShowForLesson(true));
        Hear(
            TutorialsManager.Begun,
            id =>
                ShowForLesson(_isLessonShown || TutorialsManager.IsAmong(id, [eTutorialType.BasicLootBox, eTutorialType.CargoFeatureIntro]))
        );
        Hear(TutorialsManager.Completed, _ => ShowForLesson(false));
    }

    /// <summary>With the first place: the tables and the player's record are there then.</summary>
    private void Begin()
    {
        if (_hasBegun)
            return;
        (_hasBegun, _keys) = (true, Keys);
        UpdatePanelState();
        Run(Shake());
    }

    public void OnObjectChanged(LootBoxModel model) => UpdatePanelState();

    private void OnKeysValueChanged(CurrencyType currency, bool isFromAnimation)
    {
        if (currency != CurrencyType.Keys || !_hasBegun)
            return;
        _news?.Stop();
        bool haveArrived = Keys > _keys;
        (_keys, _hasNews) = (Keys, haveArrived);
        UpdatePanelState();
        if (haveArrived)
            _news = Run(TellNews());
    }

    /// <summary>Keys mostly arrive below a window, so its time begins when that has gone.</summary>
    private IEnumerator<Wait> TellNews()
    {
        yield return Wait.Until(() => !WindowsModel.IsAnyWindowOpened());
        yield return Wait.RealSeconds(_panelStaysOnScreen);
        _hasNews = false;
        UpdatePanelState();
    }

    private void ShowForLesson(bool isShown)
    {
        _isLessonShown = isShown;
        UpdatePanelState();
    }

    private void UpdatePanelState()
    {
        if (!_hasBegun)
            return;
        var chest = LootBoxModel.KeyChest;
        int count = LootBoxModel.KeyChestsCount(Keys);
        State =
            chest == null ? PanelState.Hidden
            : count > 0 || _isLessonShown ? PanelState.CanOpen
            : !_hasNews ? PanelState.Hidden
            : chest.IsLimitReached ? PanelState.LimitReached
            : PanelState.Progress;
        CanShow.Value = State != PanelState.Hidden;
        if (State == PanelState.Hidden)
            return; // it leaves as it looks
        _glow.IsActive = State == PanelState.CanOpen;
        _open.IsActive = State == PanelState.CanOpen && (!_hasNews || _isLessonShown);
        _warning.ShowCount(count);
        _counterText.Text = Keys.ToIdleFormat(2, 1) + (chest!.IsLimitReached ? "" : $"/{chest.Chest.Price.ToIdleFormat(2, 1)}");
        _progressBar.ProgressTo(chest.IsLimitReached ? 0 : (float)Math.Min(1, Keys / Math.Max(1, chest.Chest.Price)), 0.5f).Unscaled();
    }

    private IEnumerator<Wait> Shake()
    {
        while (true)
        {
            yield return Wait.Until(() => State == PanelState.CanOpen);
            yield return new Sequence(this)
                .Wait(0.5f)
                .Append(_chest.PunchRotation(new(0, 0, 12), 0.8f, 5))
                .Join(_chest.PunchScale(new Vector3(0.15f), 0.4f, 2))
                .Unscaled();
            yield return Wait.RealSeconds(_animShakeDelay);
        }
    }

    private void OnButtonClicked()
    {
        if (State == PanelState.CanOpen)
            ShopDoor.Open(
                new ShopWindowOptions
                {
                    Section = SectionType.Suitcase,
                    AutoUse = new(SectionType.Suitcase, LootBoxModel.KeyChest!.Chest.ChestID),
                }
            );
    }
}

/// <summary>Lets the suitcase of the HUD be seen while it has something to say and no window needs the room.</summary>
public sealed class HUDHiderByWindowsLootBox : HUDHiderByWindowsAndPanel;
