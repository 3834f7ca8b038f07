namespace Quillmoor.Scripts.UI;

using System.Reflection;
using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.Gallery;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.Utils;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class ElementTests : IClassFixture<Playing>, IDisposable
{
    private readonly Playing _play;
    private readonly Canvas _desk = Canvas.Create("Desk", order: 50);

    private static PlayerMoneyModel Money => Playing.Get<PlayerMoneyModel>();

    private static WarehouseResourcesModel Warehouse => Playing.Get<WarehouseResourcesModel>();

    /// <summary>Each test begins with an empty purse and an empty warehouse.</summary>
    public ElementTests(Playing play)
    {
        _play = play;
        Warehouse.InitResourcesData();
        foreach (var currency in Enum.GetValues<CurrencyType>())
            Money.AddCurrency(currency, double.NegativeInfinity);
        foreach (var resource in Enum.GetValues<eWarehouseResourceType>())
            Warehouse.SpendResource(resource, double.MaxValue);
    }

    public void Dispose()
    {
        _desk.Object.DestroyNow();
        Assert.Empty(_play.Errors);
    }

    private T Add<T>(string widget)
        where T : class
    {
        var copy = _play.Game.Resources.Get<SceneObject>($"Widgets/{widget}")!.Copy(_desk.Transform);
        _play.Frames();
        return copy.Get<T>()!;
    }

    private void Tap(Component widget)
    {
        var place = _play.Game.Interface.AreaOf((RectTransform)widget.Transform).Center;
        _play.Game.Input.SendPress(place);
        _play.Frames();
        _play.Game.Input.SendRelease(place);
        _play.Frames();
    }

    private string Seen(Component widget) =>
        string.Join(
            " ",
            widget.Object.AllBelow<Label>().Where(l => l.Text != "").Select(l => _play.Game.Texts.Find(l.Text.TrimStart('@')) ?? l.Text)
        );

    [Fact]
    public void A_price_follows_the_balance_whenever_it_is_seen()
    {
        var button = Add<UIElementCustomButtonPrice>("Price");
        var plain = button.Get<Button>()!;
        int clicks = 0;
        button.SetPrice(CurrencyType.Hard, 50).SetLabel("Skip").SetCallback(() => clicks++);
        Assert.True(plain.Interactable); // its owner decides
        button.SetAutoUpdate(true);
        Assert.Equal(("Skip 50", false), (Seen(button), plain.Interactable));

        button.Hide();
        Money.AddCurrency(CurrencyType.Hard, 50);
        button.Show();
        Assert.True(plain.Interactable);
        Tap(button);
        _play.Seconds(0.2);
        Assert.Equal(1, clicks);
        Money.AddCurrency(CurrencyType.Hard, -1);
        Assert.False(plain.Interactable);
    }

    [Fact]
    public void Needs_say_what_is_there_and_what_is_missing()
    {
        var needs = Add<UIElementRequirementResources>("Needs");
        Warehouse.AddResource(eWarehouseResourceType.Metal, 1500);
        Money.AddCurrency(CurrencyType.Soft, 2400);
        needs.SetPrice(
            new(
                new Dictionary<CurrencyType, double> { [CurrencyType.Null] = 9, [CurrencyType.Soft] = 2400 },
                new Dictionary<eWarehouseResourceType, double> { [eWarehouseResourceType.Metal] = 2000, [eWarehouseResourceType.Tools] = 0 }
            )
        );
        Assert.Equal("2.4K <color=coralText>1.5K/2K</color> 0/0", Seen(needs));
        needs.SetPrice(new(new Dictionary<CurrencyType, double> { [CurrencyType.Soft] = 2500 }));
        Assert.Equal("<color=coralText>2.5K</color>", Seen(needs));
        Assert.Equal(3, needs.Transform.Children.Count); // kept for the next price
        needs.SetPrice(new(null));
        Assert.False(needs.IsActive);
    }

    public class Analytics : DispatchProxy
    {
        public readonly List<string> Told = [];

        protected override object? Invoke(MethodInfo? method, object?[]? values)
        {
            if (values is [string name, Dictionary<string, object> facts, ..])
                Told.Add($"{name} {facts.GetValueOrDefault("missing_resource")}".TrimEnd());
            return null;
        }
    }

    private static List<string> Listen()
    {
        var service = DispatchProxy.Create<IAnalyticsService, Analytics>();
        Playing.Get<AnalyticsModel>().AnalyticsService = service;
        return ((Analytics)(object)service).Told;
    }

    private sealed class Gate : IItemDataSource
    {
        public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
            (category, type, item) = (ItemCategory.gate, ItemType.upgrade, (ItemName.gate, 1));
    }

    [Fact]
    public void An_upgrade_that_is_too_dear_says_what_is_missing()
    {
        var told = Listen();
        var button = Add<UIElementDynamicCustomButton>("Upgrade");
        int clicks = 0;
        button.SetCallback(() => clicks++, new Gate());
        button.SetPrice(
            new(
                new Dictionary<CurrencyType, double> { [CurrencyType.Soft] = 10, [CurrencyType.Hard] = 0 },
                new Dictionary<eWarehouseResourceType, double> { [eWarehouseResourceType.Metal] = 5 }
            ),
            canSpend: false
        );
        Tap(button);
        _play.Seconds(0.4);
        var alert = _play.Game.Scenes.Kept.FindAll<BaseNotifications>().Single();
        Assert.Equal("Not enough metal", Seen(alert));
        Assert.Equal(["warning_resources dollars", "warning_resources Metal"], told);
        _play.Seconds(2);
        Assert.Empty(_play.Game.Scenes.Kept.FindAll<BaseNotifications>());

        button.SetPrice(new(null), canSpend: true);
        Assert.EndsWith("Free", Seen(button));
        Tap(button);
        _play.Seconds(0.2);
        Assert.Equal((1, 2), (clicks, told.Count));
    }

    [Fact]
    public void Videos_shorten_a_building_with_pauses_between_them()
    {
        var told = Listen();
        var (ads, timers) = (Playing.Get<AdvertisingModel>(), Playing.Get<ReductionTimersModel>());
        (timers.ReductionTimersInfo.CooldownTimer, timers.ReductionTimersInfo.MinRVReduction) = (300, 60);
        _play.Seconds(2); // the real network has said that its first video is ready
        ads.Advertising = new global::Core.Api.Advertising.NullAdvertisingService(); // never has a video
        IBuilderUser building = new SampleBuilding("Gate3", 3600, 3600);
        var button = Add<UIElementReductionBuildingTimeButton>("WatchBuilding");
        button.SetUserBuilder(building);
        Assert.Equal("Nothing to speed up", Seen(button));
        timers.AddBuilding("Gate3");
        Assert.Equal("No video right now Videos left: 3/3", Seen(button));
        ads.NoAdsPurchased = true;
        button.Hide();
        button.Show();
        Assert.Equal("-17m Videos left: 3/3", Seen(button));

        Tap(button.Transform.Children[0]);
        _play.Seconds(0.2);
        Assert.Equal(3600 - 1020, building.CurrentTimeBuilding, 2.0);
        Assert.Equal("5m Videos left: 2/3", Seen(button));
        Tap(button.Transform.Children[0]); // not yet
        _play.Seconds(61);
        Assert.Equal("3m 59s Videos left: 2/3", Seen(button));
        building.CurrentTimeBuilding = 900;
        _play.Seconds(240);
        Assert.Equal("Finish now Videos left: 2/3", Seen(button));
        button.Hide();
        Assert.Equal(["ad_rewarded_ready_game", "ad_rewarded_propose_game", "ad_rewarded_ready_game"], told);

        button.Show();
        button.Hide(); // a look is a refusal
        Assert.EndsWith("ad_rewarded_refuse_game", told[^1]);
        ads.NoAdsPurchased = false;
    }

    [Fact]
    public void Money_pops_up_and_buttons_over_buildings_forget_their_tutorial_in_the_pool()
    {
        var pools = Playing.Get<PoolManager>();
        T Take<T>(string widget)
            where T : PoolBehaviour
        {
            var template = _play.Game.Resources.Get<SceneObject>($"Widgets/{widget}")!;
            pools.CreatePool(template, 1, 1);
            return pools.InstantiateFromPool(template).ResolveComponent<T>();
        }

        var money = Take<CharacterMoneyEffect>("Pay");
        money.Initialize(new(new(3, 0, 0), 3, 1234));
        Assert.Equal("1.23K", Seen(money));
        money.Hide();
        money.Hide();
        Assert.False(money.Object.IsActive);

        var button = Take<WorldUIButtonView>("Release");
        int clicks = 0;
        button.SetTutorialComponent(() => clicks++);
        button.SetTutorialComponent(() => clicks++);
        button.SimulateClick();
        Assert.Equal((2, 2), (clicks, button.Object.AllBelow<PointerMarkerView>().Count()));
        button.ReturnToPool();
        button.SimulateClick();
        Assert.Equal((2, 0), (clicks, button.Object.AllBelow<PointerMarkerView>(true).Count()));
    }
}
