namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using System.Text.RegularExpressions;
using global::Quillmoor.Scripts.Services.VersionedSaveService;

/// <summary>The step of the start that makes a game of texts and saves, within one frame: all tables are filled, then
/// all models load, then old saves are converted, then all models start.</summary>
public sealed partial class RemoteLoader : Command
{
    private readonly OrderedDictionary<string, RemoteDataContainer> _configs = [];

    [Inject]
    public IRemoteConfigService IRemoteConfigService { get; set; }

    [Inject]
    public InjectionBinder Binder { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public VersionedDataUpdater DataUpdater { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    /// <summary>By key, in their order.</summary>
    public IReadOnlyDictionary<string, RemoteDataContainer> Configs => _configs;

    public override void Execute()
    {
        InitConfigs();
        AnalyticsModel.SessionData($"{Game.Current.Options.Version}");
        var models = _configs.Values.SelectMany(row => row.Models).Select(find => find(Binder)).ToList();
        models.ForEach(model => model.InitSaves());
        bool isConverted = DataUpdater.InvokeConverters();
        models.ForEach(model => model.StartInitialize());
        GatesModel.SubscribeToAssignStatusChanged();
        if (isConverted) // converters change one another's records: a kill finds all of them old, or all new
            SavesManager.SaveAllData();
    }

    private void InitConfigs()
    {
        var start = AnalyticsCustomView.RealtimeSinceStartup;
        AnalyticsModel.GameRCUnpackingStart(start);
        var texts = _configs.Where(row => row.Value.DataParseConfig is IGenericDataConfigSetter).ToDictionary(row => row.Key, Fetch);
        foreach (var (key, row) in _configs)
        {
            if (row.DataParseConfig is IAirplaneIdSetter ofAirplane)
                ofAirplane.AirplaneType = GetAirplaneType(key);
            if (row.DataParseConfig is IGenericDataConfigSetter record)
                Fill(key, record, row, texts[key]);
            if (row.Config is { } table)
                row.InitConfig?.Invoke(Binder, table);
        }
        AnalyticsModel.GameRCUnpackingComplete(start, AnalyticsCustomView.RealtimeSinceStartup);
    }

    /// <summary>A key's text, which another thread reads while the tables before it are filled.</summary>
    private sealed record Fetched(string Text, bool IsBuiltIn, Task<object> Data);

    private Fetched? Fetch(KeyValuePair<string, RemoteDataContainer> row)
    {
        if (!IRemoteConfigService.TryGetConfig(row.Key, out string? text, out var status) || text == null)
            return null;
        bool isBuiltIn = status == RemoteConfigGetStatus.Default;
        var standard = isBuiltIn ? null : BuiltInText(row.Key);
        return new(text, isBuiltIn, Task.Run(() => TableText.Read(text, (IGenericDataConfigSetter)row.Value.DataParseConfig!, standard)));
    }

    /// <summary>A text that is of no use gives way to the built-in one.</summary>
    private void Fill(string key, IGenericDataConfigSetter record, RemoteDataContainer row, Fetched? fetched)
    {
        if (fetched == null)
            Log.Error($"RemoteLoader => IRemoteConfigService can't fetch: {key}");
        else if (TryFill(fetched.Text, fetched.Data.GetAwaiter().GetResult))
            return;
        if (
            fetched is { IsBuiltIn: true }
            || BuiltInText(key) is not { } builtIn
            || !TryFill(builtIn, () => TableText.Read(builtIn, record))
        )
        {
            record.SetData(null);
            row.Config?.SetRemoteConfig(row.DataParseConfig!);
        }

        bool TryFill(string json, Func<object> read)
        {
            try
            {
                record.SetData(read());
                row.Config?.SetRemoteConfig(row.DataParseConfig!);
                return true;
            }
            catch (Exception e)
            {
                Log.Error($"RemoteLoader => IRemoteConfigService key: {key} | JsonConvert error: {e.Message} | Raw Data: {json}");
                return false;
            }
        }
    }

    public static string? BuiltInText(string key) =>
        Game.Current.Resources.Get<string>($"{RemoteConfigOptions.DEFAULT_CONFIGS_FOLDER}/{key}");

    /// <summary>"Airplane12FacilitiesEnv" is about Airplane12.</summary>
    public static eAirplaneType GetAirplaneType(string key) => Enum.Parse<eAirplaneType>(UpToTheLastDigit().Match(key).Value);

    [GeneratedRegex(@"\w+\d")]
    private static partial Regex UpToTheLastDigit();

    /// <summary>A copy to write into; the shared one is let go.</summary>
    public static T LoadConfigFromResources<T>(string path)
        where T : Asset
    {
        var resources = Game.Current.Resources;
        var copy = resources.GetCopy<T>(path) ?? throw new FileNotFoundException($"The content has no {typeof(T).Name} at {path}.");
        resources.Release(resources.Get<T>(path)!);
        return copy;
    }

    // ---- rows

    private RemoteDataContainer Row(string key, IDataParseConfig? record = null, IConfig? table = null)
    {
        _configs.Add(key, new(record, table));
        return _configs[key];
    }

    private RemoteDataContainer Row<TRecord>(eRemoteConfigKey key, IConfig? table = null)
        where TRecord : IDataParseConfig, new() => Row(key.ToDescription(), new TRecord(), table);

    /// <summary>Its table is the asset that is called like its class.</summary>
    private RemoteDataContainer Row<TRecord, TAsset>(eRemoteConfigKey key)
        where TRecord : IDataParseConfig, new()
        where TAsset : Asset, IConfig => Row<TRecord>(key, LoadConfigFromResources<TAsset>(typeof(TAsset).Name));
}
