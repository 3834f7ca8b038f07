namespace Quillmoor.Scripts.Services.VersionedSaveService;

using global::Core.SaveService;
using Quillmoor.Scripts.Constants;

/// <summary>Saves of older versions are brought up to date; those of the very first ones count as none.</summary>
public class VersionedLocalStorageSaveService : LocalStorageSaveService
{
    [Inject]
    public VersionedDataUpdater DataUpdater { get; set; }

    public override bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null)
        where T : default
    {
        if (!TryToLoad(key, out save, out var versions, options))
            return false;
        if (versions.CurrentBuildVersionData is not { Version: var written } || written < Migration.BETA_2_7)
            return false; // without an envelope it is older still
        if (!versions.IsVersionsEquals && TryReadJson(key, out var json, options))
            DataUpdater.TryUpdate(key, json, save!, versions);
        return true;
    }
}
