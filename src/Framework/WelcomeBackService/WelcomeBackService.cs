/*
 * Opens popups by id, with data from the adapter and a window request registered for each id.
 * Before OpenPopup can succeed, Initialize must have filled CachedPopups and TryRegisterPopup must
 * have stored the request, in either order. The save service then has the last word, and the
 * request goes out through OpenWindowSignal. Refusals made here are logged by Warn and Fail, which
 * return false so they can stand inside an expression.
 */
namespace Core.WelcomeBackService;

using Container;
using Core.Api.LogService;
using Core.Api.WelcomeBackService;
using Core.Api.WelcomeBackService.Data;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;

public interface IWelcomeBackInitializer
{
    /// <returns>Whether the popups were fetched now.</returns>
    Task<bool> Initialize();
}

/// <summary>Knows the popups, and the window that opens for each.</summary>
public sealed class WelcomeBackService : IWelcomeBackService, IWelcomeBackInitializer
{
    private readonly Dictionary<string, OpenWindowRequest> _registeredOpenWindow = [];

    [Inject]
    public IWelcomeBackAdapter WelcomeBackAdapter { get; set; }

    [Inject]
    public IWelcomeBackSaveService WelcomeBackSaveService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    public event Action<bool>? OnInitialized;

    public bool IsInitialized { get; private set; }
    public List<string> CachedPopups { get; private set; } = [];

    public async Task<bool> Initialize()
    {
        // The flag is set by a successful fetch, so Initialize can be called again after a failed
        // one.
        if (IsInitialized)
            return Warn("Welcome Back Service is already initialized");
        IsInitialized = await WelcomeBackAdapter.TryFetch();
        // Also done after a failed fetch, with whatever the adapter holds then.
        CachedPopups = GetAllPopupData().ConvertAll(popup => popup.Id);
        // Comes last, so listeners find the flag and the ids in place; they are told of a failure
        // too.
        OnInitialized?.Invoke(IsInitialized);
        return IsInitialized;
    }

    public WelcomeBackPopupData? GetPopupData(string key) => TryGetPopupData(key, out var data) ? data : null;

    public bool TryGetPopupData(string key, out WelcomeBackPopupData? data)
    {
        data = null;
        return string.IsNullOrEmpty(key) ? Fail("Input key is null or empty") : WelcomeBackAdapter.TryGetPopupData(key, out data);
    }

    /// <summary>
    /// A new list, lowest Priority first; equal priorities keep the adapter's order, because
    /// OrderBy is stable.
    /// </summary>
    public List<WelcomeBackPopupData> GetAllPopupData() => [.. WelcomeBackAdapter.PopupData.OrderBy(popup => popup.Priority)];

    public bool TryRegisterPopup(string key, OpenWindowRequest? openWindowRequest)
    {
        if (string.IsNullOrEmpty(key))
            return Fail("Input key is empty");
        if (openWindowRequest == null)
            return Fail("Open window request is empty");
        // Registering a key again replaces its request. The key is not compared with the fetched
        // popups until it is opened.
        _registeredOpenWindow[key] = openWindowRequest;
        return true;
    }

    public void OpenPopup(string key)
    {
        // IsKnown must come first: the lookup below throws for a key that was not registered.
        if (IsKnown(key) && WelcomeBackSaveService.IsAvailableToOpen(key))
            OpenWindowSignal.Dispatch(_registeredOpenWindow[key]);
    }

    public void ShowAllPopups()
    {
        if (CachedPopups.Count == 0)
            Warn("Cached popups list is null or empty");
        // Each popup is checked on its own, so a refused one does not hold back those after it.
        CachedPopups.ForEach(OpenPopup);
    }

    /// <summary>
    /// The first test that fails decides what is logged. An empty collection gives a warning, while
    /// a key missing from a filled one gives an error.
    /// </summary>
    private bool IsKnown(string key) =>
        string.IsNullOrEmpty(key) ? Fail("Input key is empty")
        : CachedPopups.Count == 0 ? Warn("Cached popups is null or empty")
        : !CachedPopups.Contains(key) ? Fail($"[{key}] is not presented in collection")
        : _registeredOpenWindow.Count == 0 ? Warn("Registered popups is null or empty")
        : _registeredOpenWindow.ContainsKey(key) || Fail($"[{key}] is not presented in registered collection");

    private bool Warn(string why)
    {
        LogService.LogWarning(why);
        return false;
    }

    private bool Fail(string why)
    {
        LogService.LogError(why);
        return false;
    }
}
