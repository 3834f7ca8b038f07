namespace Quillmoor.Scripts;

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

    private void Refresh() => _plus.IsActive = ShopDoor.Sells(_currency) && TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap);

    public void OpenShopWindow()
    {
        if (_plus.IsActive && !TutorialsManager.IsRunning)
            ShopDoor.Open(ShopWindowOptions.GetSectionByCurrency(_currency));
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

/// <summary>Counts what waits in the shop.</summary>
public sealed class StoreButtonNotification : ButtonNotification
{
    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public TloModel TloModel { get; set; }

    protected override void OnStart()
    {
        Hear(TloModel.OnChanged, Count);
        Hear(TloModel.OnNewTlo, Count);
        Count();
    }

    private void Count() => ShowCount(Assortment.Offered(SectionType.TLO).Count(offer => offer.IsLimited));
}
