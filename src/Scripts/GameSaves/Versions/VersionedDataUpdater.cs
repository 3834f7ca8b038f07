namespace Quillmoor.Scripts.Services.VersionedSaveService;

/// <summary>Finds the converters of loaded saves. They run when all models have their records, later ones at once.</summary>
public sealed class VersionedDataUpdater
{
    private readonly List<IDataConverter> _dataConverters = [.. LoadConvertersFromAssembly()];
    private readonly List<IConverterContainer> _converters = [];
    private bool _convertersInitialized;

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    /// <summary>One of every kind, in the order of their names.</summary>
    public static IEnumerable<IDataConverter> LoadConvertersFromAssembly() =>
        Game
            .Current.Resources.Classes.Of<IDataConverter>()
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (IDataConverter)Activator.CreateInstance(type)!);

    /// <returns>Whether anything is to be converted.</returns>
    public bool TryUpdate<T>(string key, string jsonData, T defaultData, LocalSaveVersionData buildVersionData)
    {
        var written = buildVersionData.CurrentBuildVersionData!.Version;
        var fitting = _dataConverters.Where(c => c.IsMatch(key, typeof(T)) && c.Version > written).OrderBy(c => c.Version).ToArray();
        if (fitting.Length == 0)
            return false;
        var container = new ConverterContainer<T>(fitting[0].Key, jsonData, defaultData);
        foreach (var converter in fitting)
        {
            InjectionBinder.Inject(converter);
            container.AddConverter(converter);
        }
        if (_convertersInitialized)
        {
            container.Run();
            return true;
        }
        _converters.RemoveAll(earlier => earlier.SaveName == container.SaveName); // loaded anew: the earlier record is nobody's
        _converters.Add(container);
        return true;
    }

    /// <summary>Called once, when every model has loaded and none has started.</summary>
    /// <returns>Whether anything was converted.</returns>
    public bool InvokeConverters()
    {
        _convertersInitialized = true; // converters may load further saves
        bool hasWork = _converters.Count > 0;
        foreach (var container in _converters)
            container.Run();
        _converters.Clear();
        return hasWork;
    }
}
