namespace Quillmoor.Scripts.RemoteConfigs;

/// <summary>The game's own configurations are asked for while the program starts.</summary>
public sealed class RemoteConfigsCustomInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(RemoteConfigsCommand)];

    protected override void MapInjections() { }
}

/// <summary>Has every key answered, so that the game can later read them all at once.</summary>
public sealed class RemoteConfigsCommand : global::Core.RemoteConfig.Commands.PatientCommand
{
    private static readonly eRemoteConfigKey[] OfAirplanes =
    [
        eRemoteConfigKey.ScheduleTutorialEnv,
        eRemoteConfigKey.FacilitiesEnv,
        eRemoteConfigKey.ScheduleEnv,
    ];

    [Inject]
    public IRemoteConfigService IRemoteConfigService { get; set; }

    /// <summary>For the analytics.</summary>
    public static StartupTime StartLoadingTime { get; private set; }

    public static StartupTime CompleteLoadingTime { get; private set; }

    public override void Execute()
    {
        bool isLoaded = false;
        StartLoadingTime = CompleteLoadingTime = AnalyticsCustomView.RealtimeSinceStartup;
        IRemoteConfigService.PreloadConfigs(_ => isLoaded = true, Keys().ToArray());
        RetainUntil(() =>
        {
            CompleteLoadingTime = AnalyticsCustomView.RealtimeSinceStartup;
            return isLoaded;
        });
    }

    /// <summary>Only passengers' airplanes have schedules and facilities, and only the first two are taught in.</summary>
    public static IEnumerable<string> Keys()
    {
        foreach (var key in Enum.GetValues<eRemoteConfigKey>().Except(OfAirplanes))
            yield return key.ToDescription();
        foreach (var taught in new[] { eAirplaneType.Airplane1, eAirplaneType.Airplane2 })
            yield return KeyOf(taught, eRemoteConfigKey.ScheduleTutorialEnv);
        foreach (var type in Enum.GetValues<eAirplaneType>().Where(t => t.GetPlaneClass() == eAirplaneClass.Passengers))
        {
            yield return KeyOf(type, eRemoteConfigKey.FacilitiesEnv);
            yield return KeyOf(type, eRemoteConfigKey.ScheduleEnv);
        }
    }

    public static string KeyOf(eAirplaneType type, eRemoteConfigKey key) => $"{type}{key.ToDescription()}";
}
