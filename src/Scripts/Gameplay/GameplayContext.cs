namespace Quillmoor.Scripts;

/// <summary>The root of all that stays while scenes change.</summary>
public sealed class GameplayRoot : ContextView
{
    protected override void OnWake() => _ = new GameplayContext(this);
}

/// <summary>What the game shares. Each feature binds its components, models, signals and commands in a part of this
/// class that lies in its own folder, and has one line here.</summary>
public sealed partial class GameplayContext(GameplayRoot root) : Context(root)
{
    protected override void MapBindings()
    {
        View!.Object.KeepAcrossScenes();
        BindScenes();
        BindSaves();
        BindConfigs();
        BindTime();
        BindConnection();
        BindLocalization();
        BindSounds();
        BindInterface();
        BindHud();
        BindWorld();
        BindMoney();
        BindLevels();
        BindBuilders();
        BindFleet();
        BindGates();
        BindRoundTrips();
        BindFlight();
        BindOffline();
        BindAirports();
        BindWarehouse();
        BindDeposit();
        BindAirplane();
        BindFacilities();
        BindEntities();
        BindMissions();
        BindTutorial();
        BindAdvertising();
        BindShop();
        BindLootBoxes();
        BindBattlePass();
        BindWelcomeBack();
        BindNotifications();
        BindVip();
        BindReviews();
        BindAnalytics();
        BindStart();
    }

    public override void Launch()
    {
        base.Launch();
        Game.Current.Data.KeepsNothing = true; // until all records have been read
        InjectionBinder.GetInstance<IWindowDoor>();
        InjectionBinder.GetInstance<GameContextStartSignal>().Dispatch();
    }

    /// <summary>One that stands below the root, also on an inactive object.</summary>
    private void Component<T>()
        where T : Component
    {
        if (View!.Object.GetBelow<T>(inactive: true) is { } found)
            InjectionBinder.Bind<T>().ToValue(found).CrossContext();
        else
            Log.Error($"{View.Object.Name} has no {typeof(T).Name} below it.");
    }

    /// <summary>One for all, made when somebody first asks for it.</summary>
    private Binding Shared<T>()
        where T : class => InjectionBinder.Bind<T>().ToSingleton().CrossContext();

    /// <summary>Starts the commands that follow.</summary>
    private CommandBinding On<T>()
        where T : class, ISignal => CommandBinder.Bind<T>();

    /// <summary>A signal for all, which starts the pooled commands that follow.</summary>
    private CommandBinding Order<T>()
        where T : class, ISignal
    {
        Shared<T>();
        return On<T>().Pooled();
    }
}
