/*
 * Keeps a record for each popup id and judges from it, together with the popup's data, whether the
 * popup may open. The records are loaded once after injection, and the whole dictionary is saved
 * again after a change. Asking IsAvailableToOpen does not count as a showing: the counter rises in
 * UpdateSave, which has to be called for each one.
 */
namespace Core.WelcomeBackService;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.TimeService;
using Core.Api.WelcomeBackService;
using Core.Api.WelcomeBackService.Data;

/// <summary>Counts how often and when each popup was shown, and says whether it may be once more.</summary>
public sealed class WelcomeBackSaveService : IWelcomeBackSaveService
{
    private const string SAVE_OPTIONS_KEY = "WelcomeBackOptions";

    private Dictionary<string, WelcomeBackSaveOptions> _saveOptions = [];

    [Inject]
    public IWelcomeBackService Service { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public ITimeService TimeService { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>
    /// Both the saved dates and the dates compared with them come from here, so they follow the
    /// same clock as long as the time service stays the same.
    /// </summary>
    private DateTime Now => TimeService is NullTimeService ? Time.UtcNow : TimeService.GetLastServerTime();

    [PostConstruct]
    private void Load()
    {
        // When nothing was saved the empty dictionary stays, so the other methods need no null
        // check.
        if (SaveService.TryToLoad(SAVE_OPTIONS_KEY, out Dictionary<string, WelcomeBackSaveOptions>? saved) && saved != null)
            _saveOptions = saved;
    }

    public bool IsAvailableToOpen(string key)
    {
        // A popup the service does not know counts as available, as there is no data to object
        // with.
        if (Service.GetPopupData(key) is not { } popup || Objection(popup, _saveOptions.GetValueOrDefault(key)) is not { } why)
            return true;
        LogService.LogWarning($"[{key}] {why}");
        return false;
    }

    /// <summary>
    /// Gives the reason against showing, or null; the first matching arm wins. A popup marked for
    /// not today and seen at 23:50 is free again at 00:00, and stays blocked if the clock was set
    /// back. With ShowCount 3, a counter of 2 passes and a counter of 3 is refused.
    /// </summary>
    private string? Objection(WelcomeBackPopupData popup, WelcomeBackSaveOptions? shown) =>
        shown switch
        {
            null => popup is { ShowCountEnabled: true, ShowCount: 0 } ? "showed counter 0 equals to 0, can't " : null,
            { NotShowAgainToday: true } when Now.Date <= shown.LastViewDate.Date =>
                $"not available to show today. Server date: {Now}. Last view date: {shown.LastViewDate}",
            _ when popup.ShowCountEnabled && shown.ShowedCounter >= popup.ShowCount =>
                $"showed counter {shown.ShowedCounter} is higher that allowed {popup.ShowCount}",
            _ => null,
        };

    /// <summary>
    /// An empty key is logged as an error, a key without a record as a warning; both give null.
    /// </summary>
    public WelcomeBackSaveOptions? GetSave(string key)
    {
        if (string.IsNullOrEmpty(key))
            LogService.LogError("Input key is null or empty");
        else if (_saveOptions.TryGetValue(key, out var options))
            return options;
        else
            LogService.LogWarning(
                _saveOptions.Count == 0 ? "Save options is null or empty" : $"Save options with [{key}] key doesn't presented in the list"
            );
        return null;
    }

    public bool TryGetSave(string key, out WelcomeBackSaveOptions? options) => (options = GetSave(key)) != null;

    public void UpdateSave(string key, BaseWelcomeSaveOptions optionsToSave)
    {
        // The first showing has no record yet, so GetSave logs its warning and a new one goes into
        // the dictionary.
        var shown = _saveOptions[key] = GetSave(key) ?? new();
        (shown.NotShowAgainToday, shown.LastViewDate) = (optionsToSave.NotShowAgainToday, Now);
        shown.IncreaseCounter();
        Save();
    }

    public void ClearSave(string key)
    {
        if (_saveOptions.Remove(key))
            Save();
    }

    /// <summary>
    /// The keys are copied first, because ClearSave removes from the dictionary while they are
    /// walked. Each removal saves, so 3 records mean 3 writes.
    /// </summary>
    public void ClearAllSaves() => _saveOptions.Keys.ToList().ForEach(ClearSave);

    private void Save() => SaveService.Save(_saveOptions, SAVE_OPTIONS_KEY);
}
