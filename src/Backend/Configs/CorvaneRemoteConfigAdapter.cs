/*
 * Holds configuration records by id, the built-in ones first, and answers lookups from memory.
 * ActivateRemoteConfig starts a fetch that runs through FetchRemoteConfigByIds to Fetch, which
 * gets the experiments and then one list per type; Read parses a list, Merge lays the experiments'
 * values over it and Exchange swaps it in. Two stores result: _corvaneConfigs keeps whole records
 * for names and full lookups, _cachedConfigs keeps the texts that GetValue returns. A type whose
 * list fails or cannot be read keeps the records it had.
 */
namespace Core.CorvaneProvider;

using System.Diagnostics.CodeAnalysis;
using Core.RemoteConfig.Commands;
using static RemoteConfigSourceType;

/// <summary>Whole records, for those who need more than their content.</summary>
public interface IRemoteConfigFetcher
{
    bool TryGetCorvaneFullConfig(string key, [NotNullWhen(true)] out CorvaneRemoteConfigData? config, bool ignoreABTest = false);

    void GetAllConfigsRequest(ConfigFetchOptions? options, Action<string>? onSuccess, Action? onFailed);

    Task<WebResponse> GetAllConfigsRequest(ConfigFetchOptions? options);
}

/// <summary>Fetches the lists of configurations and lays the player's experiments over them. It keeps nothing on the disk.</summary>
public sealed class CorvaneRemoteConfigAdapter : IRemoteConfigAdapter, IRemoteConfigFetcher
{
    /// <summary>
    /// GetValues sorts by value, so the slice drops the lowest one. Fetching with ConfigType.None
    /// asks for these types instead, and ExperimentsContent searches them in this order.
    /// </summary>
    private static readonly ConfigType[] AllTypes = Enum.GetValues<ConfigType>()[1..];

    /// <summary>
    /// Texts by record id, shared by all types. Exchange alone fills it, so a built-in record has a
    /// name but no text here.
    /// </summary>
    private readonly Dictionary<string, string> _cachedConfigs = [];
    /// <summary>
    /// One slot: a second caller of SetRemoteConfigCallback replaces the first.
    /// </summary>
    private (Action<ConfigType>? Callback, ConfigType Type) _fetched;
    private readonly OrderedDictionary<string, CorvaneRemoteConfigData> _corvaneConfigs = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IABServiceFetcher ABServiceFetcher { get; set; }

    [Inject]
    public IABService ABService { get; set; }

    [Inject]
    public BackendDeadline Deadline { get; set; }

    /// <summary>What is built in has a name here; its content is the remote configuration's own business.</summary>
    [PostConstruct]
    public void Initialize()
    {
        // TryAdd keeps the first record when two share an id. The id must not be null, or the
        // dictionary throws.
        foreach (var record in CorvaneLocalConfigObject.Records())
            _corvaneConfigs.TryAdd(record.Id!, record);
    }

    public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType)
    {
        // The callback runs at once, before this method returns, and again at each later
        // FetchComplete, because the slot is not emptied.
        _fetched = (callback, configType);
        FetchComplete();
    }

    /// <summary>Tells whoever asked last that he can go on.</summary>
    public void FetchComplete() => _fetched.Callback?.Invoke(_fetched.Type);

    public void SetDefaults(Dictionary<string, object> defaults) => LogService.LogDebug($"Set {defaults.Count} default configs");

    public bool ActivateRemoteConfig(Action callbackBeforeActivation, Action callbackAfterActivation, ConfigType configType)
    {
        // True means started, not fetched. The result is there when callbackAfterActivation runs;
        // in local mode nothing is awaited, so that happens before the return.
        callbackBeforeActivation?.Invoke();
        FetchRemoteConfigByIds(configType, callbackAfterActivation);
        return true;
    }

    public T? GetValue<T>(string key)
    {
        // The cast goes through object, so T has to be string or a type that a string converts to
        // by reference; GetValue<int> would throw on a key that is found.
        if (_cachedConfigs.TryGetValue(key, out var text))
            return (T)(object)text;
        // In local mode nothing is fetched, so a missing text is expected and not worth a warning.
        if (!CorvaneStaticData.IsLocalMode)
            LogService.LogWarning($"Cache doesn't contain a config with {key} key");
        return default;
    }

    /// <summary>
    /// Gives null, not an empty array, when no record of the type counts.
    /// </summary>
    public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) =>
        _corvaneConfigs
            .Values.Where(record => record.ConfigType == configType && Counts(record, ignoreABTest))
            .Select(record => record.Id!)
            .ToArray()
            is [_, ..] names
            ? names
            : null;

    public bool TryGetCorvaneFullConfig(string key, [NotNullWhen(true)] out CorvaneRemoteConfigData? config, bool ignoreABTest = false) =>
        (config = _corvaneConfigs.TryGetValue(key, out var record) && Counts(record, ignoreABTest) ? record : null) != null;

    /// <summary>
    /// With ignoreABTest the records that exist only through an experiment are hidden; without it,
    /// those that an experiment has switched off. A published popup that is switched off is
    /// therefore found with true and not with false.
    /// </summary>
    private static bool Counts(CorvaneRemoteConfigData record, bool ignoreABTest) =>
        record.RCSourceType != (ignoreABTest ? FromABTest : Regular_Disabled_FromABTest);

    public Task<WebResponse> GetAllConfigsRequest(ConfigFetchOptions? options) => List((options ?? new()).Type, default);

    /// <summary>
    /// Built on the awaitable overload; exactly one of the two callbacks is chosen by IsSuccess.
    /// </summary>
    public async void GetAllConfigsRequest(ConfigFetchOptions? options, Action<string>? onSuccess, Action? onFailed)
    {
        var response = await GetAllConfigsRequest(options);
        if (response.IsSuccess)
            onSuccess?.Invoke(response.BodyString);
        else
            onFailed?.Invoke();
    }

    private static Task<WebResponse> List(ConfigType type, CancellationToken giveUp) =>
        CorvaneWebRequestBuilder.Get(RemoteConfigUriHandler.GetAllUrl(type), giveUp);

    /// <summary>Its caller is told once, however it ends.</summary>
    private async void FetchRemoteConfigByIds(ConfigType type, Action? done)
    {
        // Errors end here because nobody can await an async void method. The call of done stands
        // after the catch, so a failed fetch still releases the caller.
        try
        {
            if (!CorvaneStaticData.IsLocalMode)
                await Fetch(type == ConfigType.None ? AllTypes : [type], Deadline.GivenUp);
        }
        catch (Exception e)
        {
            LogService.LogException(e);
        }
        done?.Invoke();
    }

    private async Task Fetch(ConfigType[] types, CancellationToken giveUp)
    {
        // The experiments come first, since Merge needs their values and Exchange asks ABService
        // for their contents. A failure is logged and the lists are fetched all the same, with no
        // values to merge.
        var (hasExperiments, message) = await ABServiceFetcher.FetchConfigs();
        if (!hasExperiments)
            LogService.LogWarning("AB test fetch issues: " + message);
        if (giveUp.IsCancellationRequested)
            return;
        var values = hasExperiments ? ABService.GetAllABConfigs().SelectMany(experiment => experiment.Configs).ToArray() : [];
        // WhenAll returns the responses in the order of the types, which is what lets Zip pair
        // them. Each type is then judged alone.
        var responses = await Task.WhenAll(types.Select(type => List(type, giveUp)));
        foreach (var (type, response) in types.Zip(responses))
            if (!response.IsSuccess)
                LogService.LogWarning("The operation of getting configs was interrupted");
            else if (Read(response.BodyString) is { } records)
                Exchange(type, Merge(records, values.Where(value => value.Component == type)));
        LogService.LogDebug($"Cached remote configs count: {_cachedConfigs.Count}");
    }

    /// <summary>None when it cannot be read; then all stays as it was.</summary>
    private List<CorvaneRemoteConfigData>? Read(string body)
    {
        void Complain(JsonException e) => LogService.LogError($"Error while deserialization corvane remote configs. Exception: {e}");
        // An empty body counts as an empty list and so clears the type. A single object is wrapped
        // in brackets to be read as a list of one.
        var records =
            body == ""
                ? []
                : CorvaneJson.TryRead<List<CorvaneRemoteConfigData>>(body.TrimStart().StartsWith('{') ? $"[{body}]" : body, Complain);
        // If entries were dropped and none is left, the answer is null and the old records stay.
        // An empty list drops nothing, is returned as it is and clears the type.
        return records?.RemoveAll(record => record?.IsFieldsEmpty() ?? true) > 0 && records.Count == 0 ? null : records;
    }

    /// <summary>
    /// Matches by id. An unknown id is added unless disabled; a known timed record keeps its own
    /// TimeData and gets the experiment's beside it; a known timed or popup record can be switched
    /// off. Other known records stay untouched here, as Exchange takes their content from the
    /// experiment.
    /// </summary>
    private static List<CorvaneRemoteConfigData> Merge(List<CorvaneRemoteConfigData> records, IEnumerable<ABConfigValueData> values)
    {
        foreach (var value in values)
        {
            bool isTimed = value.Component is ConfigType.TLE or ConfigType.TLO;
            var published = records.Find(record => record.Id == value.Id);
            if (published == null && !value.Disabled)
                records.Add(
                    new()
                    {
                        Id = value.Id,
                        TimeData = value.TimeData,
                        Content = value.Content,
                        RCSourceType = FromABTest,
                    }
                );
            else if (published != null && value.Disabled && (isTimed || value.Component == ConfigType.Popup))
                published.RCSourceType = Regular_Disabled_FromABTest;
            else if (published != null && isTimed)
                (published.RCSourceType, published.TimeDatafromABTest) = (Regular_Time_FromABTest, value.TimeData);
        }
        return records;
    }

    private void Exchange(ConfigType type, List<CorvaneRemoteConfigData> records)
    {
        // Copied to an array first, because the dictionary cannot be changed while it is
        // enumerated.
        foreach (var old in _corvaneConfigs.Values.Where(record => record.ConfigType == type).ToArray())
            _corvaneConfigs.Remove(old.Id!);
        foreach (var record in records)
        {
            // Lookups filter by type, and records added by Merge come without one.
            record.ConfigType = type;
            _corvaneConfigs[record.Id!] = record;
            // The experiment's content goes before the published one. A switched-off record, or
            // one with no content at all, writes no text.
            if (Counts(record, ignoreABTest: false) && CorvaneJson.TextOf(ExperimentsContent(record.Id!) ?? record.Content) is { } text)
                _cachedConfigs[record.Id!] = text;
        }
    }

    private object? ExperimentsContent(string id) =>
        AllTypes
            .Select(type => ABService.TryGetConfig(type, id, out var value) ? value.Content : null)
            .FirstOrDefault(content => content != null);
}
