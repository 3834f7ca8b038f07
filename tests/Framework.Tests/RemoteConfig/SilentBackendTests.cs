/*
 * Checks that a boot does not hang when the remote config backend never answers. Silence takes the
 * place of the adapter, the environment service and the IAP fetcher; SilentInstaller binds it over
 * what RemoteConfigInstaller has bound. The test then counts frames until the second scene is
 * active.
 */
namespace Core.RemoteConfig;

using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.IAP;
using Core.Boot;
using Core.Tests.Boot;

public sealed class SilentBackendTests
{
    /// <summary>Takes every question and answers none.</summary>
    public sealed class Silence : BaseRemoteEnvironmentService, IRemoteConfigAdapter, IRemoteIAPFetcher
    {
        /// <summary>
        /// Empty accessors drop the subscribers, so nobody is ever told of a fetch.
        /// </summary>
        public event Action OnPreFetchingEvent
        {
            add { }
            remove { }
        }

        public event Action<bool> OnPostFetchingEvent
        {
            add { }
            remove { }
        }

        /// <summary>
        /// Its source is never completed, so code that awaits this task does not go on by itself
        /// and needs a time limit of its own.
        /// </summary>
        private static readonly Task<bool> Never = new TaskCompletionSource<bool>().Task;

        public override Task FetchLocalEnvironments() => Never;

        public Task<bool> TryToFetch() => Never;

        public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType) { }

        public bool ActivateRemoteConfig(Action before, Action after, ConfigType configType) => true;

        public void SetDefaults(Dictionary<string, object> defaults) { }

        public T? GetValue<T>(string key) => default;

        public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) => null;
    }

    public sealed class SilentInstaller : Installer
    {
        protected override void MapInjections()
        {
            InjectionBinder.Rebind<IRemoteConfigAdapter>().To<Silence>().ToSingleton().CrossContext();
            InjectionBinder.Rebind<IRemoteEnvironmentService>().To<Silence>().ToSingleton().CrossContext();
            InjectionBinder.Rebind<IRemoteIAPFetcher>().To<Silence>().ToSingleton().CrossContext();
        }
    }

    [Fact]
    public void The_start_goes_on_without_an_answer()
    {
        // SilentInstaller has to come second, because it rebinds what the first one bound.
        using var boot = new TestBoot(root => [root.Add<RemoteConfigInstaller>(), root.Add<SilentInstaller>()]);
        // After 300 frames the boot must still be waiting in the first scene, and after 660 it
        // must have given up and moved on. At sixty frames a second that is 5 and 11 seconds.
        boot.Frames(5 * 60);
        Assert.Equal("First", boot.Game.Scenes.Active.Name);
        boot.Frames(6 * 60);
        Assert.Equal("Next", boot.Game.Scenes.Active.Name);
        Assert.Empty(boot.Errors);
    }
}
