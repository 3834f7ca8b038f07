/*
 * Sets up remote assets and their boot steps. The installer binds the services and lists two
 * commands: FetchRemoteAddressablesCommand fills the version cache from the remote config, and
 * InitializeAddressablesCommand then starts RemoteAssets. They share no fields, only the bound
 * singletons, so the order in the list is what puts the versions in place before the assets start.
 */
namespace Core.AddressablesService;

using Container;
using Core.Api.AddressablesService;
using Core.Api.AddressablesService.Data;
using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig;
using Core.Boot;
using Core.RemoteConfig.Commands;
using Platform.Assets;

/// <summary>Art that lies on a host: learns which version of each file counts, then starts the system that fetches it.</summary>
public sealed class AddressablesInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(FetchRemoteAddressablesCommand), typeof(InitializeAddressablesCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<RemoteAssets>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<IRemoteAddressablesCache>().To<RemoteAddressablesCache>().ToSingleton().CrossContext();
        // The formatter is a required injection further down, so a null object stands in where no
        // real one is bound.
        InjectionBinder.Rebind<IRemoteAddressablesFormatter>().To<NullRemoteAddressablesFormatter>().ToSingleton().CrossContext();
    }
}

public sealed class FetchRemoteAddressablesCommand : PatientCommand
{
    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    [Inject]
    public IRemoteAddressablesCache Cache { get; set; }

    public override void Execute()
    {
        bool isKnown = false;
        RemoteConfigService.Fetch(
            _ => RemoteConfigService.GetConfigsByType<List<PathData>>(ConfigType.Addressables, Take),
            ConfigType.Addressables
        );
        // The answer may come after Execute has returned, so the command stays alive until Take
        // has set the flag.
        RetainUntil(() => isKnown);

        void Take(List<ConfigResult<List<PathData>>>? configs)
        {
            // Only the first result counts. A null or empty list, or a first entry without a
            // Result, leaves the cache as it was.
            if (configs is [{ Result: { } versions }, ..])
                Cache.UpdateCache(versions);
            // Set even when nothing usable came, or the command would wait on.
            isKnown = true;
        }
    }
}

public sealed class InitializeAddressablesCommand : Command
{
    [Inject]
    public IRemoteAddressablesFormatter Formatter { get; set; }

    [Inject]
    public RemoteAssets Assets { get; set; }

    public override void Execute()
    {
        if (Formatter is not NullRemoteAddressablesFormatter)
            Formatter.Initialize(); // to have none is worth no warning
        RetainFor(Assets.Initialize());
    }
}

/// <summary>The first path that ends an address gives its version.</summary>
public sealed class RemoteAddressablesCache : IRemoteAddressablesCache
{
    public List<PathData> PathData { get; } = [];

    public bool TryGetVersion(string path, out string? version)
    {
        // Ordinal suffix match in the order of adding: a known "ui/a.bundle" fits
        // "host/ui/a.bundle", and the earliest fit wins. Entries without a Path are passed over.
        var found = PathData.Find(known => known.Path != null && path.EndsWith(known.Path, StringComparison.Ordinal));
        // Never null in practice: both a miss and an entry without a Version give "", so only the
        // return value tells them apart.
        version = found?.Version ?? "";
        return found != null;
    }

    public void UpdateCache(List<PathData> pathDatas)
    {
        if (pathDatas == null)
            Log.Warning("Input path data is null");
        // OfType drops null entries, and a null list counts as empty after its warning.
        foreach (var data in pathDatas?.OfType<PathData>() ?? [])
        {
            string text = $"\nPath: <color=yellow>{data.Path}</color>\nVersion: <color=yellow>{data.Version}</color>";
            if (PathData.Contains(data))
                Log.Warning("Path data already presented in collection: " + text);
            else
            {
                PathData.Add(data);
                Log.Debug("Added Addressable version to cache: " + text);
            }
        }
    }
}
