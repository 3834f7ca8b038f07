/*
 * Shows the player's keys against the price of the next suitcase, and opens the shop on a tap once
 * one can be had. Events from the purse, the flying keys, the tutorials and the model change a few
 * fields and then call UpdatePanelState, which alone works out State and redraws from it. Nothing
 * is drawn until Begin has run with the first loaded scene. The balance and the number on show are
 * kept apart, so that the counter can climb while keys land; TellNews brings them together again
 * at the end.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.HUD.HUDHider;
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
    private Transform _glow;

    [Authored]
    private Particles _sparks;

    [Authored]
    private TleNotification _warning;

    [Authored]
    private UIProgressBar _progressBar;

    [Authored]
    private Label _counterText;

    /// <summary>Lies over the counter.</summary>
    [Authored]
    private CanvasGroup _open;

    /// <summary>Keys that fly land here while it can be seen.</summary>
    [Authored]
    private AnimationsPlayerHUD.Container _landing;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _panelStaysOnScreen = 2.5f,
        _animShakeDelay = 15;

    private const float SwapTime = 0.15f,
        GlowTime = 0.25f;

    /// <summary>
    /// The balance at the last notice; OnKeysValueChanged takes the difference to find what was
    /// gained.
    /// </summary>
    private double _keys,
        _shown, // follows keys that are still flying
        _gain; // of this frame
    /// <summary>
    /// From 0 up to but not including 1, and null when no flight is being counted. While it is set,
    /// a change of balance leaves _shown to the flight.
    /// </summary>
    private float? _landed; // share of the row that is flying here
    private bool _hasBegun,
        _hasNews,
        _isLessonShown;
    private Routine? _news;
    /// <summary>
    /// Held so that UpdatePanelState can kill a running tween before it starts the next on the same
    /// object.
    /// </summary>
    private Tween? _swap,
        _glowing;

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
    public AnimationsPlayerHUD AnimationsPlayerHUD { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHudEffectSignal { get; set; }

    [Inject]
    public ShowTutorialLootBoxSignal ShowTutorialLootBoxSignal { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public ReactiveProperty<bool> CanShow { get; } = new(false);
    public PanelState State { get; private set; }
    private double Keys => PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys);

    /// <summary>Nothing but its own silence keeps it away.</summary>
    private bool HasRoom =>
        _hasBegun && !WindowsModel.IsAnyWindowOpened() && Get<HUDHiderByWindowsLootBox>()!.CanShowCheck() && IsPlaceSeen;

    /// <summary>
    /// Climbs from the parent, leaving out the panel's own group, since the panel may be hidden
    /// just because it has had nothing to tell. An alpha of exactly 0 counts as unseen.
    /// </summary>
    private bool IsPlaceSeen
    {
        get
        {
            for (var place = Transform.Parent; place != null; place = place.Parent)
                if (place.Object.Get<CanvasGroup>() is { Alpha: 0 })
                    return false;
            return true;
        }
    }

    protected override void OnStart()
    {
        (_landing.IsReady, _landing.OnVfxProgress) = (() => HasRoom, OnAddKeysProgress);
        AnimationsPlayerHUD.RegisterReceiver(_landing);
        // The HUD may be gone before this panel is, hence the check that it is alive.
        AtEnd(() => AnimationsPlayerHUD.Alive()?.UnRegisterReceiver(_landing));
        Hear(FlyToPlayerHudEffectSignal, OnParticlesStarted);
        Hear(_button.Clicked, OnButtonClicked);
        this.Observe(LootBoxModel);
        Hear(OnSceneLoaded, _ => Begin());
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, OnKeysValueChanged);
        Hear(ShowTutorialLootBoxSignal, () => ShowForLesson(true));
        // Once on, the lesson stays on when another tutorial begins; the completion of a tutorial,
        // whichever it is, ends it.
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
        // Later scenes must not start a second Shake loop or reset the counter.
        if (_hasBegun)
            return;
        (_hasBegun, _keys, _shown) = (true, Keys, Keys);
        UpdatePanelState();
        Run(Shake());
    }

    public void OnObjectChanged(LootBoxModel model) => UpdatePanelState();

    private void OnKeysValueChanged(CurrencyType currency, bool isFromAnimation)
    {
        if (currency != CurrencyType.Keys || !_hasBegun)
            return;
        double gain = Keys - _keys;
        _keys = Keys;
        // Without a flight the counter jumps to the balance at once.
        if (_landed == null)
            _shown = Keys;
        if (gain > 0)
            TellOf(gain);
        else
        {
            // Keys were spent, or the balance is unchanged: there is no gain to tell of, so the
            // panel stays only if a suitcase can be opened or a lesson shows it.
            _news?.Stop();
            _hasNews = false;
        }
        UpdatePanelState();
    }

    private void TellOf(double gain)
    {
        // Each gain starts the time on screen afresh. Gains of one frame add up: 5 and then 10
        // make a _gain of 15.
        _news?.Stop();
        (_hasNews, _gain) = (true, _gain + gain);
        _news = Run(TellNews());
    }

    /// <summary>It counts with the keys as they land, whether they have been paid already or will be with the first of them.</summary>
    private void OnParticlesStarted(PlayerHUDEffectParameters reward)
    {
        if (reward.Type != _landing.EffectType || !HasRoom)
            return;
        (_shown, _landed) = (Keys - _gain, 0);
        TellOf(0);
        UpdatePanelState();
    }

    private void OnAddKeysProgress(int flight, float landed)
    {
        float before = _landed ?? 0;
        // Adds the share of what is left that has landed since the last call. From 80 towards 100,
        // a landed share of 0.25 gives 85; at 0.5 it adds 0.25/0.75 of the remaining 15 and gives
        // 90. At 1 the rest is added whole, whatever the balance has become.
        _shown += (Keys - _shown) * (landed < 1 ? (landed - before) / (1 - before) : 1);
        _landed = landed < 1 ? landed : null;
        UpdatePanelState();
    }

    /// <summary>Keys mostly arrive below a window, so its time begins when that has gone.</summary>
    private IEnumerator<Wait> TellNews()
    {
        // Leaves _gain standing for the rest of the frame, so that a flight that starts after the
        // payment can still take it off.
        yield return Wait.Frame;
        _gain = 0;
        yield return Wait.Until(() => !WindowsModel.IsAnyWindowOpened());
        yield return Wait.RealSeconds(_panelStaysOnScreen);
        (_hasNews, _landed, _shown) = (false, null, Keys);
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
        // The first match wins. A suitcase that can be paid for, or a lesson, shows the panel
        // without any news; the limit and the progress are shown only while there is news.
        State =
            chest == null ? PanelState.Hidden
            : count > 0 || _isLessonShown ? PanelState.CanOpen
            : !_hasNews ? PanelState.Hidden
            : chest.IsLimitReached ? PanelState.LimitReached
            : PanelState.Progress;
        CanShow.Value = State != PanelState.Hidden;
        if (State == PanelState.Hidden)
            return; // it leaves as it looks
        bool canOpen = State == PanelState.CanOpen;
        _glowing?.Kill();
        _glowing = _glow.ScaleTo(canOpen ? 1 : 0, GlowTime).Unscaled();
        _swap?.Kill();
        // The cover waits until the news is over, so that the player sees the counter climb first.
        // A lesson shows it at once.
        _swap = _open.DoFade(canOpen && (!_hasNews || _isLessonShown) ? 1 : 0, SwapTime, autoInvert: false).Unscaled();
        _warning.SetCount(count);
        double keys = Math.Round(_shown);
        _counterText.Text = keys.ToIdleFormat(2, 1) + (chest!.IsLimitReached ? "" : $"/{chest.Chest.Price.ToIdleFormat(2, 1)}");
        // The floor of 1 keeps a price of 0 from dividing by zero, and the cap holds the bar at
        // full: 30 keys of 40 give 0.75, 100 of 40 give 1.
        _progressBar.ProgressTo(chest.IsLimitReached ? 0 : (float)Math.Min(1, keys / Math.Max(1, chest.Chest.Price)), 0.5f).Unscaled();
    }

    private IEnumerator<Wait> Shake()
    {
        while (true)
        {
            yield return Wait.Until(() => State == PanelState.CanOpen);
            _sparks.Play();
            // Unscaled, like the pause after it, so a changed game speed doesn't alter the rhythm.
            // State is looked at again only after that pause.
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
        // CanOpen is set only when there is a KeyChest, which the ! below relies on. In a lesson
        // it holds even when the keys don't suffice.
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
