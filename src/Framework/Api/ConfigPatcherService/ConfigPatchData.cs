namespace Core.Api.ConfigPatcherService.Data;

using Newtonsoft.Json.Linq;

/// <summary>Changes to remote configurations, by their keys.</summary>
public sealed class ConfigPatchData(string patchKey, int priority, Dictionary<string, List<ConfigPatchData.ConfigPatchItem>> patches)
{
    private Action? _callback;

    public string PatchKey { get; } = patchKey;
    public int Priority { get; set; } = priority;
    public Dictionary<string, List<ConfigPatchItem>> Patches { get; } = patches;

    /// <summary>Told once, of the next change of the priority.</summary>
    public void SetCallbackFromCache(Action callback) => _callback = callback;

    public void SetPatchPriority(int priority)
    {
        Priority = priority;
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    /// <summary>A value, and where in the configuration's JSON it goes.</summary>
    public sealed class ConfigPatchItem(string path, JToken value)
    {
        public string Path { get; } = path;
        public JToken Value { get; } = value;
    }
}
