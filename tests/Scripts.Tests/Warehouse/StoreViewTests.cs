namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Utils;
using static Hub;
using static Playing;

public sealed class StoreViewTests : InPlacesTests
{
    private static IReadOnlyList<WarehouseItemUpgradable> Stores => Get<WarehouseModel>().GetWarehouseItemsList();

    private static List<T> Shared<T>()
        where T : Component => [.. Get<IdleCameraController>().Transform.Parent!.Object.AllBelow<T>()];

    private static string Looks(Component building) =>
        string.Join(' ', Part(building, "Looks").Transform.Children.Where(part => part.Object.IsActive).Select(part => part.Name));

    [Fact]
    public void Every_rank_of_the_safe_shows_something_new_and_a_full_one_says_so_once()
    {
        var safe = All<DepositView>()[0];
        int overflows = 0;
        Get<SafeDepositOverflow>().Add(() => overflows++);
        Dollars = Get<DepositModel>().GetSoftCurrencyLimit();
        Dollars += 1;
        Assert.Equal((1, true), (overflows, Part(safe, "Full").IsActive));

        List<string> looks = [Looks(safe)];
        for (var box = Get<DepositModel>().GetDepositData(); !box.IsMaxRank; looks.Add(Looks(safe)))
        {
            RankUp(box);
            Play.Seconds(0.7);
        }
        Assert.Equal(15, looks.Distinct().Count());
        Assert.False(Part(safe, "Full").IsActive);
        Restart();
        Assert.Equal(looks[^1], Looks(All<DepositView>()[0]));
    }

    [Fact]
    public void The_warehouse_has_one_sign_for_all_its_works()
    {
        ReachLevel(6);
        var (slow, quick) = (Stores[0], Stores[1]);
        slow.SetCalculatedUpgradeTime(60);
        quick.SetCalculatedUpgradeTime(1);
        slow.Upgrade();
        quick.Upgrade();
        Assert.Same(quick, Assert.Single(Shared<ConstructionTimerView>()).TimerDataProvider);
        Play.Seconds(1.5);
        Assert.Empty(Shared<ConstructionTimerView>());
        Assert.Single(Shared<WorldUIButtonView>()).SimulateClick();
        Assert.Equal(2, quick.CurrentRank);
        Assert.Empty(Shared<WorldUIButtonView>());
        Assert.Same(slow, Assert.Single(Shared<ConstructionTimerView>()).TimerDataProvider);
        Visit(eSceneType.GlobalMap);
        Assert.Empty(Shared<ConstructionTimerView>());
    }

    [Theory]
    [InlineData(true, 1000, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 1000, false)]
    public void Who_waited_for_a_builder_pays_only_while_the_row_lives_and_the_goods_are_there(bool isOpen, int goods, bool begins)
    {
        ReachLevel(6);
        Own(eAirplaneType.Airplane100);
        Dollars = 200_000;
        var store = Stores[0];
        while (!store.IsMaxLevelProgress)
            store.UpgradeLevel();
        var needed = store.GetResourceRequirements().ResourceType;
        Stock.AddResource(needed, 1000);
        foreach (var other in Stores.Skip(1).Take(Builders.UnassignedBuildersCount))
        {
            other.Upgrade();
            Builders.UseBuilder(other);
        }
        Action? retry = null;
        Get<OpenBuildersListSignal>().Add(args => retry = args.OnActiveBuildFinishedCallback);
        Get<RedirectToWarehouseSignal>().Dispatch();
        Play.Seconds(1);
        Part(Shared<WarehouseResourceItem>()[0], "Stub/UpgradeButton").Get<Button>()!.Clicked.Raise();
        Play.Seconds(1);

        if (!isOpen)
            Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(1);
        Stock.SpendResource(needed, Stock.GetResourceAmount(needed) - goods);
        Gems = 1000;
        Finish(Stores[1]);
        retry!();
        Assert.Equal((begins, begins), (store.UpgradeState == eUpgradeState.InProgress, Dollars < 200_000));
    }

    [Fact]
    public void After_safe_and_warehouse_the_camera_is_where_the_player_left_it()
    {
        ReachLevel(6);
        Play.Seconds(1);
        var camera = Get<IdleCameraController>();
        var (place, zoom) = (camera.Transform.Position, camera.CameraZoomValue);
        Get<RedirectToDepositSignal>().Dispatch();
        Play.Seconds(2);
        Get<RedirectToWarehouseSignal>().Dispatch();
        Play.Seconds(2);
        Assert.InRange((camera.Transform.Position - place).Length(), 50, 150);
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(2);
        Assert.InRange((camera.Transform.Position - place).Length(), 0, 0.1f);
        Assert.Equal(zoom, camera.CameraZoomValue, 0.1f);
    }

    [Fact]
    public void Deliveries_that_wait_are_told_as_one_and_spendings_each_alone()
    {
        const eWarehouseResourceType Metal = eWarehouseResourceType.Metal;
        ReachLevel(6);
        var panel = Shared<WarehousePanel>()[0];
        double before = Stock.GetResourceAmount(Metal);
        Stock.AddResource(Metal, 3);
        Stock.AddResource(Metal, 4);
        Stock.SpendResource(Metal, 1);
        Stock.SpendResource(Metal, 2);
        Assert.Equal([new(Metal, before, 7), new(Metal, before + 7, -1), new(Metal, before + 6, -2)], panel.Pending);
        Play.Seconds(21);
        Assert.Equal(
            $"{before + 4}/{Get<WarehouseModel>().GetResourceCapacity(Metal)}",
            Part(panel, "DownContainer/Way/ResourceAmountText").Get<Label>()!.Text
        );
    }
}
