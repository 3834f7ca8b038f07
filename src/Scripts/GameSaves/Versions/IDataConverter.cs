namespace Quillmoor.Scripts.Services.VersionedSaveService;

/// <summary>Brings the saves of one key to the rules of one version.</summary>
public interface IDataConverter
{
    string Key { get; }

    /// <summary>The version that changed the rules: saves of lower ones are converted.</summary>
    Version Version { get; }

    bool IsMatch(string key, Type type);
}

/// <summary>The base of all converters. Each needs a constructor without arguments; models and services are injected.</summary>
public abstract class ADataConverter<T> : IDataConverter
{
    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    public abstract string Key { get; }
    public abstract Version Version { get; }

    /// <summary>Changes the record, and whatever models it concerns.</summary>
    /// <param name="jsonData">The save as it was written, with its envelope, or what the converter before made of it.</param>
    /// <returns>The text for the next converter.</returns>
    public abstract string Convert(string jsonData, T defaultData);

    public virtual bool IsMatch(string key, Type type) => key == Key && type == typeof(T);
}

/// <summary>A whole save, for converters that need the record as it was.</summary>
public sealed class FullSaveData<T>
{
    public VersionData? BuildVersionData;
    public int SaveVersion = 1;
    public T? Save;
}

public sealed class VersionData
{
    public string? Version;
    public int BuildNumber;
}
