/*
 * Feeds authored sample data to the widgets on the same object. On start each component goes
 * through Fill, whose switch picks the setter by type and passes over types it does not know.
 * Prices come from the two dictionaries, times and growth from the number fields, and one field
 * can serve several widgets: _now is an energy amount, a level or a gate's name, depending on the
 * component found.
 */
namespace Quillmoor.Scripts.UI.Gallery;

using global::Container;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.Utils;

/// <summary>Gives the widget beside it something to show.</summary>
public sealed class WidgetSample : ViewCached
{
    /// <summary>What it costs.</summary>
    [Authored]
    private Dictionary<CurrencyType, double> _currencies = [];

    [Authored]
    private Dictionary<eWarehouseResourceType, double> _resources = [];

    /// <summary>Seconds that are left, in all, and until the next video.</summary>
    [Authored]
    private int _left = 7452,
        _total = 9000,
        _cooldown;

    /// <summary>A value that grows.</summary>
    [Authored]
    private float _now = 134,
        _next = 146;

    [Authored]
    private VisualPattern _pattern;

    /// <summary>What is needed is there.</summary>
    [Authored]
    private bool _isMet = true;

    /// <summary>A finger lies on it.</summary>
    [Authored]
    private bool _isPressed;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public ReductionTimersModel ReductionTimersModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    private UpgradePriceValues Price => new(_currencies, _resources);

    /// <summary>
    /// An empty dictionary passes its check, so a sample that costs nothing counts as payable. Each
    /// need is compared with the balance by itself.
    /// </summary>
    private bool CanPay =>
        _currencies.All(need => PlayerMoneyModel.CanSpend(need.Key, need.Value))
        && _resources.All(need => WarehouseResourcesModel.CanSpend(need.Key, need.Value));

    protected override void OnStart()
    {
        // The copy lets a widget add components to this object while it is being filled without
        // upsetting the loop.
        foreach (var part in Object.Components.ToArray())
            Fill(part);
        if (_isPressed)
            Get<Button>()!.IsPressed = true;
    }

    private void Fill(Component part)
    {
        // Cases are tried from the top, so a case for a derived type belongs above that of its
        // base.
        switch (part)
        {
            case UIElementButtonPrice button:
                // First throws on an empty dictionary, so a sample with this button needs at least
                // one currency.
                var (currency, price) = _currencies.First();
                button.SetCurrencyImage(IconOf(currency)).SetPrice(currency, price).SetAutoUpdate(true);
                break;
            case UIElementButton button:
                // Needs a currency too. The button shows this one cost, while CanPay weighs the
                // whole price, resources included.
                var (source, cost) = _currencies.First();
                button.SetPrice(source, cost, CanPay, CanPay);
                break;
            case UIElementDynamicButton button:
                button.SetPrice(Price, CanPay);
                break;
            case UIElementRequirementResources needs:
                needs.SetPrice(Price);
                break;
            case UIElementRequirementBuilders need:
                need.SetBuildersInfo(_isMet);
                break;
            case UIElementRequirementEnergy need:
                need.SetAmount(_now, _isMet);
                break;
            case UIElementRequirementTime need:
                need.SetTime(_left);
                break;
            case UIElementRequirementLevel need:
                // The cast cuts off the fraction: 134.9 becomes level 134.
                need.SetLevel((int)_now);
                break;
            case UIElementRequirementGate need:
                need.SetGate($"{_now}");
                break;
            case UIElementProgressBuilding progress:
                progress.SetBuildingTarget(new SampleBuilding("", _left, _total));
                break;
            case UIElementReductionBuildingTimeButton button:
                Offer(button);
                break;
            case UIElementButtonMultiSelect button:
                button.InitMultiselect(eWarehouseResourceType.Metal);
                break;
            case BaseGrowthInfo info:
                info.UpdateInfo(_now, _next, pattern: _pattern);
                break;
            case CharacterMoneyEffect money:
                money.Initialize(new(Transform.Position, 3, (int)_now));
                break;
        }
    }

    /// <summary>On a button of its own colour it is a light one.</summary>
    private Sprite? IconOf(CurrencyType currency)
    {
        var look = ConfigsHolderModel.GetCurrencyConfig()[currency];
        // Without a ButtonStyle the pattern does not match, and the plain icon is used.
        return Get<ButtonStyle>() is { Color: ButtonColor.Violet or ButtonColor.Mint } ? look.LightIcon : look.Icon;
    }

    private void Offer(UIElementReductionBuildingTimeButton button)
    {
        // The component's Id goes into the building's id, which keeps the timers of samples with
        // different Ids apart.
        IBuilderUser building = new SampleBuilding($"Sample{Id}", _left, _total);
        // The timer has to be added before it is looked up, as the next line counts on finding
        // one.
        ReductionTimersModel.AddBuilding(building.UniqID);
        var timer = ReductionTimersModel.GetReductionTimerItem(building)!;
        // The cooldown is set before StartCooldown, and both come before SetUserBuilder, because
        // an active button reads the timer there to choose its state. At 0 no cooldown is started.
        timer.CurrentCooldown = _cooldown;
        if (_cooldown > 0)
            ReductionTimersModel.StartCooldown(timer);
        button.SetUserBuilder(building);
    }
}
