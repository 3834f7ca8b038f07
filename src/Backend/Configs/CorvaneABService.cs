/*
 * Fetches the player's experiments and tells what their variants do to a configuration. Initialize
 * reads the remembered variants from the settings, and has to run before FetchConfigs if they are
 * to be named in the request. A good fetch replaces the list of experiments, rebuilds the lookup
 * by kind and id, and remembers variants that are new. TryGetConfig and TryGetConfigValue read
 * only that lookup, so they find nothing before the first good fetch.
 */
namespace Core.CorvaneProvider;

using System.Diagnostics.CodeAnalysis;
using Core.RemoteConfig.Commands;
using Newtonsoft.Json.Linq;

/// <summary>An experiment, with the variant that this player has.</summary>
public sealed class ABConfigData : BaseCorvaneConfig
{
    public string Variant = "";
    public List<ABConfigValueData> Configs = [];
}

/// <summary>What a variant does to one configuration.</summary>
public sealed class ABConfigValueData
{
    public string Id = "";
    public ConfigType Component;
    public bool Disabled;
    public TimeData? TimeData;
    public object? Content;

    /// <summary>As published records call it.</summary>
    [JsonProperty("time")]
    private TimeData? Time
    {
        // Fills the same field as the TimeData member, so if a record has both, the one that comes
        // later in the JSON counts.
        set => TimeData = value;
    }
}

public sealed record ABOption(string Id = "", string Variant = "");

/// <summary>
/// The form in which the remembered variants are written to the settings as JSON.
/// </summary>
public sealed class ABSaveOptions
{
    public List<ABOption> Options = [];
}

public interface IABService
{
    bool TryGetConfig(ConfigType type, string configId, [NotNullWhen(true)] out ABConfigValueData? config);

    bool TryGetConfigValue(ConfigType type, string configId, out string value);

    List<ABConfigData> GetAllABConfigs();
}

public interface IABServiceFetcher
{
    Task<(bool Success, string Message)> FetchConfigs();
}

/// <summary>The experiments in which the player takes part. The device remembers his variants and names them in each request,
/// so that he keeps them.</summary>
public sealed class CorvaneABService : IABService, IABServiceFetcher
{
    private const string AB_SAVE_KEY = "CorvaneABSave",
        Path = "/config/v2/experiments";

    /// <summary>
    /// A kind that is missing here, such as Addressables, can't be named by an experiment.
    /// </summary>
    private static readonly StringToEnumConverter Components = new(
        new()
        {
            ["gameBalance"] = ConfigType.GameBalance,
            ["tle"] = ConfigType.TLE,
            ["tlo"] = ConfigType.TLO,
            ["popup"] = ConfigType.Popup,
            ["store"] = ConfigType.Store,
            ["dailyReward"] = ConfigType.DailyReward,
            ["piggyBank"] = ConfigType.PiggyBank,
            ["translation"] = ConfigType.Localization,
            ["patch"] = ConfigType.Patch,
        }
    );

    /// <summary>
    /// Keyed by kind as well as id, so that two kinds may use the same id without getting each
    /// other's values.
    /// </summary>
    private readonly Dictionary<(ConfigType, string), ABConfigValueData> _values = [];
    private List<ABConfigData> _abConfigs = [];
    private ABSaveOptions _saveOptions = new();

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public BackendDeadline Deadline { get; set; }

    [PostConstruct]
    public void Initialize()
    {
        if (Game.Current.Settings.Has(AB_SAVE_KEY))
            _saveOptions =
                CorvaneJson.TryRead<ABSaveOptions>(
                    Game.Current.Settings.GetText(AB_SAVE_KEY),
                    e => LogService.LogWarning($"Deserialization error. Exception: {e}")
                ) ?? new();
        // Null entries go as well as those without an id, since the query and the merge below read
        // the id of each option.
        _saveOptions.Options.RemoveAll(option => string.IsNullOrEmpty(option?.Id));
    }

    /// <summary>
    /// This is the service's own list, not a copy: what a caller changes in it is changed here.
    /// </summary>
    public List<ABConfigData> GetAllABConfigs() => _abConfigs;

    /// <summary>
    /// False covers a bad argument as well as a configuration that no experiment touches; only the
    /// log tells them apart.
    /// </summary>
    public bool TryGetConfig(ConfigType type, string configId, [NotNullWhen(true)] out ABConfigValueData? config)
    {
        config = null;
        if (string.IsNullOrEmpty(configId))
            LogService.LogError("Config id is null or empty");
        else if (type == ConfigType.None)
            LogService.LogError("Type can't be NONE");
        else
            config = _values.GetValueOrDefault((type, configId));
        return config != null;
    }

    public bool TryGetConfigValue(ConfigType type, string configId, out string value)
    {
        bool isFound = TryGetConfig(type, configId, out var config);
        value = CorvaneJson.TextOf(config?.Content) ?? "";
        return isFound;
    }

    public async Task<(bool Success, string Message)> FetchConfigs()
    {
        // Escaping keeps a & or = inside an id or variant from splitting the query. Options x with
        // A and y with B give x=A&y=B.
        string query = string.Join(
            '&',
            _saveOptions.Options.Select(o => $"{Uri.EscapeDataString(o.Id)}={Uri.EscapeDataString(o.Variant ?? "")}")
        );
        var response = await CorvaneWebRequestBuilder.Get(query == "" ? Path : $"{Path}?{query}", Deadline.GivenUp);
        // An empty body counts as a failure, and the experiments of an earlier fetch stay in
        // force.
        if (response.BodyString == "")
            return (false, "");
        try
        {
            // Reading throws before the assignment, so a broken body leaves the old list whole. A
            // body of just null keeps it too.
            _abConfigs = CorvaneJson.Read<List<ABConfigData>>(response.BodyString, Components) ?? _abConfigs;
        }
        catch (JsonException e)
        {
            LogService.LogError($"Problem with AB Config json deserialization. Exception: {e}");
            return (false, "");
        }
        // Cleaning comes first, because saving relies on each experiment having an id.
        ValidateAllConfigs();
        UpdateAndSaveOptions();
        return (true, "");
    }

    private void ValidateAllConfigs()
    {
        _abConfigs.RemoveAll(experiment => string.IsNullOrEmpty(experiment?.Id));
        _values.Clear();
        foreach (var experiment in _abConfigs)
        {
            experiment.Configs.RemoveAll(value => string.IsNullOrEmpty(value?.Id));
            // The first experiment to name a configuration wins: if two change the same store,
            // TryAdd ignores the second. A value without content is logged and stays out of the
            // lookup.
            foreach (var value in experiment.Configs)
                if (value.Content == null)
                    LogService.LogWarning(
                        $"ID: [{value.Id}] Type:[{value.Component}]. Value is empty for [{experiment.Id}] AB config, skip..."
                    );
                else
                    _values.TryAdd((value.Component, value.Id), value);
        }
    }

    /// <summary>A variant that is remembered never changes.</summary>
    private void UpdateAndSaveOptions()
    {
        if (_abConfigs.Count == 0)
            return;
        // Remembered options come first, and DistinctBy keeps the first of each id. With x as A
        // remembered and x as B in the answer, A stays. Experiments that the backend no longer
        // lists stay as well, and go on being named in the query.
        _saveOptions.Options =
        [
            .. _saveOptions.Options.Concat(_abConfigs.Select(e => new ABOption(e.Id!, e.Variant))).DistinctBy(option => option.Id),
        ];
        Game.Current.Settings.Set(AB_SAVE_KEY, JsonConvert.SerializeObject(_saveOptions));
    }
}

/// <summary>Reads the backend's names for kinds of configurations; an unknown one is none.</summary>
public sealed class StringToEnumConverter(Dictionary<string, ConfigType> mapping) : JsonConverter<ConfigType>
{
    /// <summary>
    /// Case matters: tle is found, TLE is not. Loading the whole token moves the reader past the
    /// value even if it is an object or a list.
    /// </summary>
    public override ConfigType ReadJson(JsonReader reader, Type type, ConfigType existing, bool hasExisting, JsonSerializer serializer) =>
        mapping.GetValueOrDefault($"{JToken.Load(reader)}");

    /// <summary>
    /// Writes nothing, so this converter must not be used for saving; the service passes it only to
    /// the read in FetchConfigs.
    /// </summary>
    public override void WriteJson(JsonWriter writer, ConfigType value, JsonSerializer serializer) { }
}
