namespace Core.Api.SaveService;

public enum SaveType
{
    Local,
    Remote,
}

/// <summary>How one save is written and read. One object may serve many requests; none means these defaults.</summary>
public sealed class SaveOptionsRequest
{
    public string Extension = ".data";

    /// <summary>Objects carry their type's name, so that records of several kinds read back as their own.</summary>
    public bool IsExplicit;

    /// <summary>Encrypted, not plain JSON.</summary>
    public bool IsEncoding = true;

    public SaveType SaveType;

    /// <summary>To the backend at once, where there is one.</summary>
    public bool IsForceRemoteSave;

    /// <summary>Whether the owner can use a loaded record. One that it cannot gives way to the save's copy, if that is better.</summary>
    public Predicate<object>? Accepts;
}

/// <summary>The build that wrote a save.</summary>
public sealed class BuildVersionData(Version? version, int buildNumber)
{
    public Version? Version = version;
    public int BuildNumber = buildNumber;
}

/// <summary>What a save file holds.</summary>
public sealed class LocalSaveData
{
    public BuildVersionData? BuildVersionData;
    public int SaveVersion = 1;
    public object? Save;
}

public sealed class SaveVersionData
{
    public int Version;
    public SaveType SaveType;
}

/// <summary>The build that wrote a loaded save, beside the one that runs.</summary>
public readonly struct LocalSaveVersionData(BuildVersionData current, BuildVersionData previous, int saveVersion)
{
    /// <summary>Wrote the save.</summary>
    public readonly BuildVersionData? CurrentBuildVersionData = current;

    /// <summary>Runs now.</summary>
    public readonly BuildVersionData? PreviousBuildVersionData = previous;

    public readonly int SaveVersion = saveVersion;

    /// <summary>1.2 and 1.2.0 are not equal.</summary>
    public readonly bool IsVersionsEquals = current.Version!.Equals(previous.Version);

    public readonly bool IsBuildNumbersEquals = current.BuildNumber == previous.BuildNumber;
}

/// <summary>A save that is repeated every few seconds.</summary>
public sealed class SaveByTimerData
{
    public string Key = "";
    public object? Data;
    public float SaveInterval;
    public float TimeLeft;

    /// <summary>In place of the data, for records that are copied by value.</summary>
    public Action? StructSaveAction;

    public SaveOptionsRequest? OptionsRequest;
}

public interface IEncodingSettings
{
    byte[] EncryptionKeys { get; }
    byte[] EncryptionVector { get; }
}
