/*
 * Shows the price of an upgrade in currencies and resources, and handles a tap in one of two ways.
 * SetPrice keeps the price and the caller's verdict on whether it can be spent. While the button
 * is interactable, its click runs the callback; while it is not, the pointer click leads to
 * TellWhatIsMissing. That checks the kept price against the player's money and the warehouse at
 * that moment, shows a notification and reports to analytics if a data source is set.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.Notification;

/// <summary>Says for analytics what a price is paid for.</summary>
public interface IItemDataSource
{
    void GetAnalyticData(
        out AnalyticsHelper.ItemCategory category,
        out AnalyticsHelper.ItemType type,
        out (AnalyticsHelper.ItemName Name, int? Id) item
    );
}

/// <summary>The button of an upgrade. It costs currencies and resources, or nothing; tapped while it cannot be paid, it says
/// what is missing.</summary>
public class UIElementDynamicButton : UIElementHideable, IPointerClick
{
    [Authored]
    private Button _button;

    [Authored]
    private AStrategyButton _strategyButton;

    [Authored]
    private SceneObject? _noPriceState;

    [Authored]
    private SceneObject? _priceState;

    [Authored]
    private UIElementRequirementResources _currency;

    [Authored]
    private UIElementRequirementResources? _resources;

    private UpgradePriceValues? _price;
    private IItemDataSource? _dataSource;
    private Action? _callback;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    public bool Interactable
    {
        get => _button.Interactable;
        // Set through the strategy button, though read from the plain one, so that the strategy
        // button's own handling of the switch runs too.
        set => _strategyButton.SetInteractivity(value);
    }

    protected virtual bool AlwaysSpeaks => false;

    /// <summary>How it clicks from now on: once for a rank, again and again for levels.</summary>
    public void SetStrategy<T>()
        where T : AButtonClickStrategy => _strategyButton.SetStrategy<T>();

    public void SetPrice(UpgradePriceValues price, bool canSpend)
    {
        _price = price;
        if (_resources != null)
        {
            // The resource part is filled only when the price needs resources; otherwise it is
            // hidden and keeps its old content.
            _resources.Object.IsActive = price.IsResourcesNeed;
            if (price.IsResourcesNeed)
                _resources.Initialize(new(null, price.Resources));
        }
        _currency.Initialize(new(price.Currencies));
        Interactable = canSpend;
        if (_noPriceState != null)
            _noPriceState.IsActive = price.IsFree;
        if (_priceState != null)
            _priceState.IsActive = !price.IsFree;
    }

    public void SetCallback(Action? callback, IItemDataSource? dataSource)
    {
        (_callback, _dataSource) = (callback, dataSource);
        // Without a callback the old price is forgotten too, so that a later tap does not name
        // things missing for it.
        if (callback == null)
            _price = null;
    }

    protected override void OnEnable() => Hear(_button.Clicked, Click);

    private void Click() => _callback?.Invoke();

    void IPointerClick.OnClick(PointerEvent e)
    {
        // A tap on a working button is left to Click; handling it here as well would complain
        // about a click that counts.
        if (!Interactable)
            TellWhatIsMissing();
    }

    public void TellWhatIsMissing()
    {
        // With no price kept, both lists are empty.
        CurrencyType[] currencies = [.. Missing(_price?.Currencies, PlayerMoneyModel.CanSpend)];
        eWarehouseResourceType[] resources = [.. Missing(_price?.Resources, WarehouseResourcesModel.CanSpend)];
        // One missing thing is named, picked at random, and resources go before currencies: if
        // wood and coins both lack, the text names the wood. With nothing missing the name is
        // empty, and only AlwaysSpeaks still brings up the notification.
        var name =
            resources.Length > 0 ? resources.Random(Game.Current.LookChance).GetLocale()
            : currencies.Length > 0 ? currencies.Random(Game.Current.LookChance).GetLocale()
            : "";
        if (name != "" || AlwaysSpeaks)
            BaseNotificationFactory.Create(
                new()
                {
                    Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_RESOURCE", name).Trim(),
                    CanvasOverlaySorting = true,
                }
            );
        if (_dataSource != null)
            Report(_dataSource, currencies, resources);
    }

    /// <summary>
    /// Each entry is judged by itself, against its own amount; a null price counts as an empty one.
    /// </summary>
    private static IEnumerable<T> Missing<T>(IEnumerable<KeyValuePair<T, double>>? price, Func<T, double, bool> canSpend) =>
        (price ?? []).Where(need => !canSpend(need.Key, need.Value)).Select(need => need.Key);

    private void Report(IItemDataSource source, CurrencyType[] currencies, eWarehouseResourceType[] resources)
    {
        source.GetAnalyticData(out var category, out var type, out var item);
        // One id is shared by all warnings of this tap, which ties them together. Each warning
        // carries either a currency or a resource, with null for the other.
        var id = AnalyticsHelper.GenerateId();
        foreach (var currency in currencies)
            AnalyticsModel.InGameWarning(id, category, type, item, currency, null);
        foreach (var resource in resources)
            AnalyticsModel.InGameWarning(id, category, type, item, null, resource);
    }
}

/// <summary>The same for screens that change the way of clicking. It speaks also when nothing is missing, but something else holds
/// the button.</summary>
public sealed class UIElementDynamicCustomButton : UIElementDynamicButton
{
    protected override bool AlwaysSpeaks => true;
}
