/*
 * Lists the managers and leads from each to the shop. ManagersPopup asks ManagersModelIAP for the
 * products whenever it is enabled and gives each a slot, which shows the rewards and whether the
 * purchase history holds the product. A click buys nothing here: it hands the product's ID to
 * ShopDoor together with the managers section.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The managers, and what each of them does.</summary>
[AnalyticsScreen(ScreenType.managers_popup)]
public sealed class ManagersPopup : BaseAnimatedWindow
{
    [Authored]
    private UIManagersOffer _templateManager;

    [Authored]
    private RectTransform _content;

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Uses the i-th child of the content if there is one and copies the template otherwise, so
        // opening the popup again does not pile up slots.
        foreach (var (i, manager) in ManagersModelIAP.GetManagers().Index())
            (_content.Children.ElementAtOrDefault(i)?.Object.Get<UIManagersOffer>() ?? _templateManager.Copy(_content)).InitManager(
                manager
            );
    }
}

/// <summary>A manager: at work, or with the way to his place in the shop.</summary>
public sealed class UIManagersOffer : UIBaseSlot
{
    [Authored]
    private UIManagerReward _templateReward;

    [Authored]
    private RectTransform _content;

    [Authored]
    private SceneObject _lock,
        _working;

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    public void InitManager(APurchase manager)
    {
        Object.Name = manager.ID;
        SetProduct(manager);
        _templateReward.Fill(_content, manager.Rewards);
        // The lock and the sign of work exclude each other: one of them is active, depending on
        // the history.
        bool isHired = ManagersModelIAP.IsContainsInHistory(PurchaseData.ID);
        (_lock.IsActive, _working.IsActive) = (!isHired, isHired);
    }

    public void Click() =>
        ShopDoor.Open(
            new ShopWindowOptions { Section = SectionType.Managers, AutoUse = new(SectionType.Managers, ItemId: PurchaseData.ID) }
        );
}
