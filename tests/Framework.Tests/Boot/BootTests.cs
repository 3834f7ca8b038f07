namespace Core.Tests.Boot;

using Container;
using Core.Api.TimeService;
using Core.Api.Utilities.Providers;
using Core.Boot;
using Core.Utilities.Impl;

public sealed class BootTests
{
    private static readonly List<string> Told = [];
    private static Action? _release;

    public BootTests() => Told.Clear();

    public sealed class Weather : Installer
    {
        public override Type[] BootSequenceCommands => [typeof(Look), typeof(Hold)];

        protected override void MapInjections() => InjectionBinder.Rebind<ITimeService>().To<Sundial>().ToSingleton().CrossContext();
    }

    public sealed class Broken : Installer
    {
        public override Type[] BootSequenceCommands => [typeof(Fail)];

        protected override void MapInjections() => throw new InvalidOperationException("no map");
    }

    public sealed class Sundial : ITimeService
    {
        public bool IsTimeInitialized => false;
        public event Action OnTimeUpdated
        {
            add { }
            remove { }
        }

        public DateTime GetLocalTime() => default;

        public DateTime GetLocalTimeUtc() => default;

        public DateTime GetLastServerTime() => default;

        public TimeSpan GetTimeDifferenceWithServer() => default;
    }

    public sealed class Look : Command
    {
        [Inject]
        public ITimeService Time { get; set; }

        public override void Execute() => Told.Add(Time.GetType().Name);
    }

    public sealed class Hold : Command
    {
        public override void Execute()
        {
            Retain();
            _release = Release;
        }
    }

    public sealed class Fail : Command
    {
        public override void Execute()
        {
            Retain();
            throw new InvalidOperationException("no luck");
        }
    }

    [Fact]
    public void Every_package_is_bound_before_the_first_command_and_who_fails_stops_nobody()
    {
        using var boot = new TestBoot(root => [root.Add<Broken>(), null, root.Add<Weather>()]);
        Assert.Equal(["Sundial"], Told);
        Assert.Equal(["Installer is null", "App (Broken): no map", "Fail: no luck"], boot.Errors);

        boot.Frames(30);
        Assert.Equal("First", boot.Game.Scenes.Active.Name); // held
        _release!();
        boot.Frames(3);
        Assert.Equal("Next", boot.Game.Scenes.Active.Name);
        Assert.Equal(
            """
            [CONTEXT::Binding] Core.Utilities.UtilitiesPackageInstaller (UtilitiesPackageInstaller)
            [CONTEXT::Binding] App (Broken)
            [CONTEXT::Binding] App (Weather)
            [CONTEXT] PreExecuted time
            [CONTEXT::Execute] Core.Boot.InjectCommand<Core.Utilities.Impl.TweenManualUpdaterProvider>
            [CONTEXT::Release] Core.Boot.InjectCommand<Core.Utilities.Impl.TweenManualUpdaterProvider>
            [CONTEXT::Execute] Core.Boot.InjectCommand<Core.Api.Utilities.ICookieManager>
            [CONTEXT::Release] Core.Boot.InjectCommand<Core.Api.Utilities.ICookieManager>
            [CONTEXT::Execute] Fail
            [CONTEXT::Release] Fail
            [CONTEXT::Execute] Look
            [CONTEXT::Release] Look
            [CONTEXT::Execute] Hold
            [CONTEXT::Release] Hold
            [CONTEXT::Execute] Core.Boot.LoadNextSceneCommand
            [CONTEXT::Release] Core.Boot.LoadNextSceneCommand
            [CONTEXT] Launch time
            """,
            string.Join('\n', boot.Lines)
        );
    }

    [Fact]
    public void Ten_restarts_leave_nothing_behind()
    {
        using var boot = new TestBoot(_ => []);
        boot.Frames(5);
        var (components, listeners) = (boot.Game.LivingComponents, boot.Game.Scenes.Changed.Count);
        var services = new List<WeakReference>();
        for (int i = 0; i < 10; i++)
        {
            services.Add(Service());
            Restart(boot);
            Assert.Equal("Next", boot.Game.Scenes.Active.Name);
            Assert.NotNull(TweenManualUpdaterBehaviour.Instance);
        }
        GC.Collect();
        Assert.DoesNotContain(services, s => s.IsAlive);
        Assert.Equal((components, listeners), (boot.Game.LivingComponents, boot.Game.Scenes.Changed.Count));
        Assert.Empty(boot.Errors);
    }

    /// <summary>In a method of its own, which holds nothing when it has returned.</summary>
    private static WeakReference Service() => new(LazyInjectEngine.Get<ICoroutineProvider>());

    private static void Restart(TestBoot boot)
    {
        foreach (var root in boot.Game.Scenes.Kept.Roots.ToArray())
            root.DestroyNow();
        Assert.Null(Context.First);
        boot.Game.Forget();
        boot.Start();
        boot.Frames(5);
    }
}
