/*
 * Drives three parts of the HUD that belong to the shop: the plus on a balance, the managers'
 * button and the shop's badge. Each works out its state once when it starts or is enabled, and
 * again when an event that it hears is raised. What is on sale is not remembered here; ShopDoor,
 * ManagersModelIAP and Assortment are asked afresh each time. The badge also polls for the next
 * free suitcase.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>On a balance: a plus that leads to more of it, as long as the shop sells any.</summary>
public sealed class ShopPlusButton : Component
{
    [Authored]
    private CurrencyType _currency;

    [Authored]
    private SceneObject _plus;

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    protected override void OnEnable()
    {
        Hear(OnSceneLoaded, _ => Refresh());
        Hear(TutorialsManager.Begun, _ => Refresh());
        Hear(TutorialsManager.Completed, _ => Refresh());
        Refresh();
    }

    /// <summary>The lesson about suitcases leaves the way to the shop closed.</summary>
    private void Refresh() =>
        _plus.IsActive =
            ShopDoor.Sells(_currency)
            && TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap)
            && !TutorialsManager.IsTutorialActive(eTutorialType.BasicLootBox);

    public void OpenShopWindow()
    {
        // The plus can stay visible during tutorials other than the one about suitcases, so a
        // press has to be refused here while one is running.
        if (_plus.IsActive && !TutorialsManager.IsRunning)
            ShopDoor.Open(ShopWindowOptions.GetSectionByCurrency(_currency), AnalyticsHelper.GetButtonTypeByCyrrency(_currency));
    }
}

/// <summary>Leads to the managers. Its badge says that one has just been hired.</summary>
public sealed class ButtonManagersHUD : Component
{
    [Authored]
    private SceneObject _notification;

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override void OnStart()
    {
        Hear(ManagersModelIAP.OnTutorialChanged, Refresh);
        Hear(StoreModel.Config.OnInitCompleted, Refresh);
        // This only ever lights the badge: a purchase that is no manager leaves it as it was, and
        // ClickOnButton puts it out.
        Hear(StoreModel.OnNewPurchase, id => _notification.IsActive |= ManagersModelIAP.Managers.Contains(id));
        Refresh();
    }

    private void Refresh() => Object.IsActive = ManagersModelIAP.IsFloatingButtonAviable() && ManagersModelIAP.GetManagers().Length > 0;

    public void ClickOnButton()
    {
        _notification.IsActive = false;
        OpenWindowSignal.Dispatch(new() { Type = typeof(ManagersPopup), QueueOptions = QueueOptions.Force });
    }
}

/// <summary>Counts what waits in the shop: offers that are running, the festival's pass until it has been seen there, and suitcases that
/// cost no gems.</summary>
public sealed class StoreButtonNotification : ButtonNotification, IObserver<LootBoxModel>
{
    private Routine? _timer;

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    /// <summary>No badge of the shop calls before the player has learnt his way there.</summary>
    public static bool CanShow(TutorialsManager tutorials) =>
        tutorials.IsTutorialComplete(eTutorialType.WorldMap) || tutorials.IsTutorialComplete(eTutorialType.BasicLootBox);

    protected override void OnStart()
    {
        this.Observe(LootBoxModel);
        Hear(TloModel.OnChanged, Count);
        Hear(TloModel.OnNewTlo, Count);
        Hear(BattlePassModel.OnTleStateChanged, Count);
        Hear(BattlePassModel.OnPremiumViewed, Count);
        Hear(BattlePassModel.OnPremiumPurchased, Count);
        Hear(OnSceneLoaded, _ => Count());
        Hear(TutorialsManager.Completed, _ => Count());
        // Of the balances only keys enter the count, so a change of another currency is passed
        // over.
        Hear(
            PlayerMoneyModel.OnCurrencyValueChanged,
            (currency, _) =>
            {
                if (currency == CurrencyType.Keys)
                    Count();
            }
        );
        Count();
    }

    public void OnObjectChanged(LootBoxModel model) => Count();

    private void Count()
    {
        int suitcases = LootBoxModel.FreeChestsCount + LootBoxModel.KeyChestsCount(PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys));
        // The pass adds 1 at most, and only while Assortment would offer it. With one free
        // suitcase, one to be had for keys, two limited offers and an unseen pass, the badge shows
        // 5.
        int offers = Assortment.Offered(SectionType.TLO).Count(offer => offer.IsLimited),
            passes = !BattlePassModel.IsShopPremiumViewed && BattlePassModel.Pass is { } pass && Assortment.IsOffered(pass) ? 1 : 0;
        ShowCount(CanShow(TutorialsManager) ? suitcases + offers + passes : 0);
        // Count runs on many events, so a wait that is still running is kept and not doubled. When
        // it ends the suitcase is ready, and Count starts no other; the next wait begins with the
        // first Count that finds the suitcase no longer ready.
        if (_timer is not { IsRunning: true } && !LootBoxModel.IsTimerChestReady)
            _timer = Run(AwaitFreeSuitcase());
    }

    /// <summary>By the calendar, which may jump.</summary>
    private IEnumerator<Wait> AwaitFreeSuitcase()
    {
        // Asked again each second, not slept through in one long wait, so a jump of the clock is
        // noticed soon.
        while (!LootBoxModel.IsTimerChestReady)
            yield return Wait.RealSeconds(1);
        Count();
    }
}
