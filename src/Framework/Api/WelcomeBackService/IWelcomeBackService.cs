/*
 * Splits the greeting of returning players into three contracts: an adapter that fetches popup
 * data, a save service that tracks showings, and a service that registers and opens popups by key.
 * The same string key links data, saves and open requests. Each contract has a null object that
 * warns when its methods are called and reports failure or emptiness, though the three differ in
 * what they hand back for a missing popup.
 */
namespace Core.Api.WelcomeBackService;

using Core.Api.WelcomeBackService.Data;
using Core.Api.WindowsManager.Options;
using static Core.Api.Injection.NullObject;

/// <summary>Greets players who come back.</summary>
public interface IWelcomeBackService
{
    bool IsInitialized { get; }
    event Action<bool> OnInitialized;

    /// <summary>The popups' keys, in the order in which they come.</summary>
    List<string> CachedPopups { get; }
    WelcomeBackPopupData? GetPopupData(string key);
    bool TryGetPopupData(string key, out WelcomeBackPopupData? data);
    List<WelcomeBackPopupData> GetAllPopupData();

    /// <param name="openWindowRequest">Opens the popup when its time has come.</param>
    bool TryRegisterPopup(string key, OpenWindowRequest openWindowRequest);
    void OpenPopup(string key);
    void ShowAllPopups();
}

/// <summary>Remembers when and how often each popup was shown.</summary>
public interface IWelcomeBackSaveService
{
    bool IsAvailableToOpen(string key);
    WelcomeBackSaveOptions? GetSave(string key);
    bool TryGetSave(string key, out WelcomeBackSaveOptions? options);
    void UpdateSave(string key, BaseWelcomeSaveOptions optionsToSave);
    void ClearSave(string key);
    void ClearAllSaves();
}

/// <summary>Fetches the popups.</summary>
public interface IWelcomeBackAdapter
{
    List<WelcomeBackPopupData> PopupData { get; }
    Task<bool> TryFetch();
    bool TryGetPopupData(string key, out WelcomeBackPopupData? data);
}

public sealed class NullWelcomeBackService : IWelcomeBackService
{
    /// <summary>
    /// Stays false, and OnInitialized drops its handlers, so code that waits for either one waits
    /// for good.
    /// </summary>
    public bool IsInitialized => false;

    public event Action<bool> OnInitialized
    {
        add { }
        remove { }
    }

    /// <summary>
    /// One list for the object's whole life: whatever a caller adds stays in it, unlike
    /// GetAllPopupData, which makes a new list on each call.
    /// </summary>
    public List<string> CachedPopups { get; } = [];

    /// <summary>
    /// An empty popup instead of null, so a null check doesn't reveal that the key is unknown;
    /// TryGetPopupData does, by its false.
    /// </summary>
    public WelcomeBackPopupData? GetPopupData(string key) => Warn(this, new WelcomeBackPopupData());

    public bool TryGetPopupData(string key, out WelcomeBackPopupData? data)
    {
        Warn(this);
        // Not null even though the result is false; the adapter's method of the same name gives
        // null here. Go by the result, not by data.
        data = new();
        return false;
    }

    public List<WelcomeBackPopupData> GetAllPopupData() => Warn(this, new List<WelcomeBackPopupData>());

    public bool TryRegisterPopup(string key, OpenWindowRequest openWindowRequest) => Warn(this, false);

    public void OpenPopup(string key) => Warn(this);

    public void ShowAllPopups() => Warn(this);
}

public sealed class NullWelcomeBackSaveService : IWelcomeBackSaveService
{
    /// <summary>
    /// False for every key, so a caller that asks first opens nothing.
    /// </summary>
    public bool IsAvailableToOpen(string key) => Warn(this, false);

    public WelcomeBackSaveOptions? GetSave(string key) => Warn<WelcomeBackSaveOptions?>(this, default);

    public bool TryGetSave(string key, out WelcomeBackSaveOptions? options)
    {
        options = default;
        return Warn(this, false);
    }

    public void UpdateSave(string key, BaseWelcomeSaveOptions optionsToSave) => Warn(this);

    public void ClearSave(string key) => Warn(this);

    public void ClearAllSaves() => Warn(this);
}

public sealed class NullWelcomeBackAdapter : IWelcomeBackAdapter
{
    public List<WelcomeBackPopupData> PopupData { get; } = [];

    /// <summary>
    /// Already completed with false, so awaiting it doesn't suspend the caller.
    /// </summary>
    public Task<bool> TryFetch() => Warn(this, Task.FromResult<bool>(false));

    public bool TryGetPopupData(string key, out WelcomeBackPopupData? data)
    {
        data = default;
        return Warn(this, false);
    }
}
