namespace Core.Tests.Api;

using Container;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using Engine.Tests;

public sealed class EnvironmentTests
{
    private sealed class Service : BaseRemoteEnvironmentService
    {
        public override Task FetchLocalEnvironments()
        {
            Environments = ValidatePaths(["test", "live", "draft/next"]);
            return Task.CompletedTask;
        }
    }

    [Theory]
    [InlineData(null, "live")]
    [InlineData("test", "test")]
    [InlineData("closed", "live")]
    public void The_chosen_environment_is_remembered_while_it_exists(string? stored, string expected)
    {
        using var test = new TestGame();
        var binder = new Context().InjectionBinder;
        binder.Bind<ILogService>().To<NullLogService>().ToSingleton();
        binder.Bind<IRemoteConfig>().ToValue(new Core.RemoteConfig.Impl.RemoteConfig { DefaultEnvPath = "live" });
        binder.Bind<Service>().ToSingleton();
        var service = binder.GetInstance<Service>();
        if (stored != null)
            test.Game.Settings.Set("RemoteConfigStorageName", stored);

        Assert.Null(service.CurrentLocalEnvironment);
        service.FetchLocalEnvironments();
        Assert.Equal(expected, service.CurrentLocalEnvironment?.Id);
        service.UpdateCurrentLocalEnvironment("TEST");
        Assert.Equal(stored ?? expected, test.Game.Settings.GetText("RemoteConfigStorageName"));
        service.UpdateCurrentLocalEnvironment("draft/next");
        Assert.Equal("draftnext", service.CurrentLocalEnvironment?.GetClearId());
        Assert.Equal(["Can't find key with [TEST] id"], test.Errors);
    }
}
