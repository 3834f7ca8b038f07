/*
 * Reads which window classes are to be made in advance and hands them out as a list. Initialize
 * ends by setting IsInitialized and calling ModelInitializedEvent even when the text is missing or
 * broken, so those who wait for it are not left hanging.
 */
namespace Core.WindowsManager.Models;

using Container;
using Core.Api.LogService;
using Core.Api.WindowsManager.BaseWindow;
using Core.WindowsManager.API;
using Newtonsoft.Json.Linq;

/// <summary>The list is a text of the content, as in [{ "Type": "GateInfoWindow", "LoadOnStart": true }]; without it,
/// windows are made when they are first asked for.</summary>
public sealed class WindowCacheModel : IWindowCacheModel
{
    private const string List = "WindowsPackage/windows";

    private readonly List<Type> _windows = [];

    [Inject]
    public ILogService LogService { get; set; }

    public Action? ModelInitializedEvent { get; set; }

    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        // Lets Initialize run again without doubling the entries.
        _windows.Clear();
        try
        {
            // An entry without LoadOnStart counts as true. Classes are looked up after the filter,
            // so an unknown name in an entry set to false does no harm.
            if (Game.Current.Resources.Get<string>(List) is { } text)
                _windows.AddRange(JArray.Parse(text).Where(e => (bool?)e["LoadOnStart"] ?? true).Select(TypeOf));
        }
        catch (Exception e)
        {
            LogService.LogWarning($"Lost windows json {e.Message}");
            // Entries before the broken one may have been added already; dropping them leaves the
            // list either whole or empty.
            _windows.Clear();
        }
        IsInitialized = true;
        ModelInitializedEvent?.Invoke();
    }

    private static Type TypeOf(JToken entry) =>
        Game.Current.Resources.Classes.Find($"{entry["Type"]}", typeof(BaseWindow))
        ?? throw new FormatException($"There is no window {entry["Type"]}.");

    /// <summary>
    /// Hands out the list itself, which a later Initialize empties and refills.
    /// </summary>
    public List<Type> GetWindowCache() => _windows;
}
