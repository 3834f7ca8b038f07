/*
 * Shows a price as a row of lines, each an icon with an amount. Initialize walks the currencies
 * and then the resources, takes one line from the pool in _cachedObjects for each, hides the lines
 * that are left over and switches the container off when nothing is needed. What the player owns
 * is read while Initialize runs and nothing here listens for changes, so it has to be called again
 * to show a new balance.
 */
namespace Quillmoor.Scripts.UI;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Models;

/// <summary>An icon and how much of it is needed.</summary>
public sealed class UIElementDescriptionPlaceholder : AUIElementRequirement
{
    [Authored]
    private Image _icon;

    private Tween? _bounce;

    public void Initialize(string text, Picture? sprite, bool isEnough)
    {
        _icon.Picture = sprite;
        Write(text, isEnough);
        // A reused line may still bounce from its last price. ShowResource therefore calls Bounce
        // after Initialize, not before it.
        Bounce(false);
    }

    /// <summary>Asks for attention until told otherwise.</summary>
    public void Bounce(bool state)
    {
        _bounce?.Kill();
        // A punch can be killed halfway, so the scale is put back by hand; otherwise the text
        // would keep an odd size.
        Text.Transform.LocalScale = Vector3.One;
        if (state)
            _bounce = Text.Transform.PunchScale(new(0.15f), 1, 1).Repeat(-1).Unscaled();
    }

    protected override void OnDisable() => Bounce(false);
}

/// <summary>All currencies and resources that something costs, each with what the player has of it.</summary>
public class UIElementRequirementResources : UIElementHideable
{
    private readonly List<UIElementDescriptionPlaceholder> _cachedObjects = [];

    [Authored]
    private UIElementDescriptionPlaceholder _prefab;

    /// <summary>Where the lines stand; left out: here.</summary>
    [Authored]
    private RectTransform? _container;

    /// <summary>What is missing asks for attention.</summary>
    [Authored]
    private bool _showBounceNotEnough;

    /// <summary>It stands on a button of the currency's own colour.</summary>
    [Authored]
    private bool _isLight;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    /// <summary>
    /// Without a container the lines stand in this object itself, and Initialize then switches this
    /// very object on and off.
    /// </summary>
    protected RectTransform Container => _container ?? (RectTransform)Transform;

    public void SetPrice(UpgradePriceValues price) => Initialize(price);

    public virtual void Initialize(UpgradePriceValues price)
    {
        int count = 0;
        // The count grows only for entries that are shown, so a skipped one leaves no gap in the
        // row.
        foreach (var (currency, amount) in price.Currencies ?? Nothing<CurrencyType>())
            if (currency != CurrencyType.Null)
                Line(count++).Initialize(amount.ToIdleFormat(2, 1), IconOf(currency), PlayerMoneyModel.CanSpend(currency, amount));
        if (price.IsResourcesNeed)
            foreach (var (resource, amount) in price.Resources!)
                if (resource != eWarehouseResourceType.None)
                    ShowResource(Line(count++), resource, amount);
        for (int i = count; i < _cachedObjects.Count; i++)
            _cachedObjects[i].Hide();
        Container.Object.IsActive = count > 0;
    }

    /// <summary>
    /// A light icon that is missing falls back to the plain one; a currency whose config is null
    /// gets no icon.
    /// </summary>
    private Sprite? IconOf(CurrencyType currency) =>
        ConfigsHolderModel.GetCurrencyConfig()[currency] is { } look ? (_isLight ? look.LightIcon : null) ?? look.Icon : null;

    private static Dictionary<TKey, double> Nothing<TKey>()
        where TKey : notnull => [];

    private void ShowResource(UIElementDescriptionPlaceholder line, eWarehouseResourceType resource, double amount)
    {
        bool canSpend = WarehouseResourcesModel.CanSpend(resource, amount);
        var owned = WarehouseResourcesModel.GetResourceAmount(resource);
        line.Initialize(
            $"{owned.ToIdleFormat(2, 1)}/{amount.ToIdleFormat(2, 1)}",
            WarehouseModel.GetResourceIconNoShadow(resource),
            canSpend
        );
        line.Bounce(_showBounceNotEnough && !canSpend);
    }

    /// <summary>Lines are made once and used again.</summary>
    private UIElementDescriptionPlaceholder Line(int index)
    {
        // Initialize asks for indices in order from 0, so the index is at most Count and one new
        // line is enough.
        if (index == _cachedObjects.Count)
            _cachedObjects.Add(_prefab.Copy(Container));
        _cachedObjects[index].Show();
        return _cachedObjects[index];
    }
}
