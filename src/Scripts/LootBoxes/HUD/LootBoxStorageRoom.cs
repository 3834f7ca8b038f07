/*
 * Ties the luggage room in the terminal to the suitcase that keys pay for. The room view sends a
 * tap to the shop, and the sign above it redraws when the model or the amount of keys changes.
 * Both take their suitcase from LootBoxModel.KeyChest and treat a missing one like one whose limit
 * is reached: the tap does nothing and the sign is off.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.NavigationBar;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The luggage room of the terminal. A tap leads to the suitcases of the shop.</summary>
public sealed class LootBoxStorageRoomView : Component, IFocusObject
{
    [Authored]
    private ComponentClickableListener _clickable;

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    public Vector3 ObjectFocusPoint => Transform.Position;
    public float ObjectFocusWidth => 15;

    protected override void OnStart()
    {
        Hear(_clickable.OnClickedEvent, OnClick);
        // The model serves as the key under which the room is found, so OnClick names it as the
        // target. It is unregistered at the end, so that the key doesn't lead to a room that is
        // gone.
        FocusObjectsModel.Register(LootBoxModel, this);
        AtEnd(() => FocusObjectsModel.Unregister(LootBoxModel));
    }

    public void OnClick()
    {
        // The pattern fails for null as well as for a reached limit, so one test covers both.
        if (ShopManager.PurchaseInProgress || LootBoxModel.KeyChest is not { IsLimitReached: false })
            return;
        FocusObjectsModel.FocusOnObject(new() { Target = LootBoxModel });
        ShopDoor.Open(SectionType.Suitcase, AnalyticsHelper.OpenShopButtonType.hq_lootbox);
    }
}

/// <summary>The sign above the luggage room: the keys towards the next suitcase, and how many they pay for.</summary>
public sealed class LootBoxStorageRoomNotify : Component, IObserver<LootBoxModel>
{
    [Authored]
    private SceneObject _body;

    [Authored]
    private ButtonNotification _canBuyChestCount;

    [Authored]
    private UIProgressBar _keysChestProgress;

    [Authored]
    private Label _keysChestCount;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    protected override void OnStart()
    {
        this.Observe(LootBoxModel);
        Hear(
            PlayerMoneyModel.OnCurrencyValueChanged,
            (currency, _) =>
            {
                if (currency == CurrencyType.Keys)
                    UpdateInfo();
            }
        );
        // Draws the first state, as the handlers above run only on a change.
        UpdateInfo();
    }

    public void OnObjectChanged(LootBoxModel model) => UpdateInfo();

    private void UpdateInfo()
    {
        var chest = LootBoxModel.KeyChest;
        _body.IsActive = chest is { IsLimitReached: false };
        // Fractions of keys are dropped: 30.7 keys and a price of 40 read "30/40" with the bar at
        // 0.75. Without a suitcase the price is 0, and the bar's divisor is held at 1.
        var (keys, price) = ((int)PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys), (int)(chest?.Chest.Price ?? 0));
        _canBuyChestCount.ShowCount(LootBoxModel.KeyChestsCount(keys));
        (_keysChestProgress.Progress, _keysChestCount.Text) = (Math.Min(1, (float)keys / Math.Max(1, price)), $"{keys}/{price}");
    }
}
