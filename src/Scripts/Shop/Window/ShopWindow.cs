/*
 * Runs the shop window: it orders the sections, refreshes them when something that can be bought
 * changes, and scrolls to what was asked for. OnEnable subscribes to the models and ends in
 * LeadTo, which ShopDoor also calls when the shop is open already. Refresh hands OnClickedCell to
 * each section, and a tap comes back through it to ShopManager. LeadTo reads the options before
 * OnEnable clears the parts that are meant for one showing.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The shop: its sections in the order of the catalogue, kept in step with what can be bought.</summary>
[AnalyticsScreen(ScreenType.shop)]
public sealed class ShopWindow : BaseAnimatedOptionsWindow<ShopWindowOptions>, IObserver<BuildersModel>
{
    /// <summary>Seconds. A tile that was bought may go, and the second of two quick taps would buy the one that takes its place.</summary>
    private const float RestAfterPurchase = 0.5f;

    [Authored]
    private ScrollView _scrollRect;

    [GetComponentInChildren(true)]
    private AShopSection[] _sections;

    /// <summary>
    /// While it runs, OnClickedCell refuses purchases. Null until a bought tile has first
    /// disappeared.
    /// </summary>
    private Routine? _rest;

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    /// <summary>The navigation bar opens it with nothing in particular.</summary>
    public override WindowOptions? Options
    {
        get => base.Options;
        // Null or options of another kind become empty ones, which name no section, currency or
        // item.
        set => base.Options = value as ShopWindowOptions ?? new();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Each section moves to the end in turn, so the lowest Sibling ends up first. A section
        // that the config lacks has null, which sorts before all numbers.
        foreach (var section in _sections.OrderBy(section => StoreModel.Config.GetSectionsByType(section.Type)?.Sibling))
            section.Transform.MoveToLast();
        this.Observe(BuildersModel);
        Hear(StoreModel.OnNewPurchase, _ => Refresh());
        Hear(AdvertisingModel.OnNoAdsStatusChanged, Refresh);
        Hear(TloModel.OnChanged, Refresh);
        Hear(TloModel.OnNewTlo, Refresh);
        Hear(BattlePassModel.OnTleStateChanged, Refresh);
        Hear(BattlePassModel.OnPremiumPurchased, Refresh);
        Hear(_scrollRect.Scrolled, AnalyticsModel.ShopScroll);
        // The scroll routine gets section and item as arguments, so clearing AutoUse below does
        // not disturb it, though it goes on after this frame.
        LeadTo(TypedOptions ?? new());
        TypedOptions?.Currency = null; // a shop that comes back after another window does not say it again
        TypedOptions?.AutoUse = null;
        // OnDisable sends the opposite; the two must stay a pair.
        AirplaneNavigationSignal.Dispatch(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        AirplaneNavigationSignal.Dispatch(true);
    }

    public void OnObjectChanged(BuildersModel builders) => Refresh();

    /// <summary>
    /// Also switches sections and tiles on or off, so a tile may vanish while its own purchase is
    /// still being handled.
    /// </summary>
    public void Refresh()
    {
        foreach (var section in _sections)
            section.Initialize(OnClickedCell);
    }

    public void LeadTo(ShopWindowOptions wish)
    {
        bool isLesson = TutorialsManager.IsRunning;
        if (!isLesson)
            CloseWindowSignal.Dispatch(WindowLayers.Popup);
        // A running tutorial leads to the suitcases whatever was wished, and leaves popups open.
        Run(ScrollToSection(isLesson ? SectionType.Suitcase : wish.Section, wish.AutoUse?.ItemId));
        if (wish.Currency is { } missing)
            BaseNotificationFactory.Create(
                new() { Description = LocalizationModel.GetLocale("Shop/UIKEY_SHOP_CURRENCY_WARNING", missing.GetLocale()) }
            );
        if (wish.AutoUse is { } item)
            SectionOf(item.AutoUseSection)?.AutoUse(item);
    }

    /// <summary>
    /// A section without products is inactive and counts as absent. A null type matches none, so
    /// nothing is scrolled.
    /// </summary>
    private AShopSection? SectionOf(SectionType? type) => Array.Find(_sections, section => section.Type == type && section.Object.IsActive);

    private IEnumerator<Wait> ScrollToSection(SectionType? type, string? itemId)
    {
        _scrollRect.Vertical = true;
        // Lets the frame end in which tiles may have been made or moved, before their positions
        // are used.
        yield return Wait.EndOfFrame;
        // Without an active tile of that id the section itself is the target. A window that is not
        // open yet jumps there with 0 instead of gliding.
        if (SectionOf(type) is { } section)
            _scrollRect.ScrollTo(section.GetItemTransform(itemId) ?? (RectTransform)section.Transform, IsOpened ? 0.3f : 0);
        // Off only while a tutorial runs and the window has not finished opening.
        _scrollRect.Vertical = !TutorialsManager.IsRunning || IsOpened;
    }

    /// <returns>Whether it was bought, or is on its way.</returns>
    public bool OnClickedCell(UIShopSlotView cell)
    {
        var purchase = LootBoxModel.IsLessonGift(cell.PurchaseData) ? cell.PurchaseData.AsGift() : cell.PurchaseData;
        // The rest is checked first, so a tap that comes too soon never reaches ShopManager.
        if (_rest is { IsRunning: true } || !ShopManager.TryPurchase(purchase))
            return false;
        // Asked after the purchase, which may have refreshed the sections and hidden the tile.
        // Then a second tap 0.2 seconds later is refused; if the tile stayed, it may buy again at
        // once.
        if (!cell.Object.IsActive)
            _rest = Run(Rest());
        return true;
    }

    private static IEnumerator<Wait> Rest()
    {
        yield return Wait.RealSeconds(RestAfterPurchase);
    }
}
