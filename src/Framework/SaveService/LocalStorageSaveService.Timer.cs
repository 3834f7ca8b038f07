/*
 * Saves registered objects again and again, each at its own interval. Registering adds an entry to
 * _savesByTimer, and the first entry starts one coroutine that serves the whole list, lowering
 * each entry's remaining time every frame. An entry that runs out either goes through Save or
 * calls its own callback. UnregisterSavesByTimer stops the coroutine and empties the list
 * together.
 */
namespace Core.SaveService;

using Core.Api.SaveService;

partial class LocalStorageSaveService
{
    private readonly List<SaveByTimerData> _savesByTimer = [];
    private Routine? _saveByTimerCoroutine;

    public virtual void RegisterSaveByTimer(object data, string key, float interval, SaveOptionsRequest? options = null)
    {
        if (IsRegistered(key))
            return;
        // A struct arrives here boxed, as a copy, so later changes to the caller's value would
        // never be saved. The callback of RegisterStructSaveByTimer fetches the current value
        // instead.
        if (data is ValueType)
        {
            LogService.LogError("Save data object is struct. Need to use RegisterStructSaveByTimer method");
            return;
        }
        Register(
            new()
            {
                Key = key,
                Data = data,
                SaveInterval = interval,
                OptionsRequest = options,
            }
        );
    }

    public virtual void RegisterStructSaveByTimer(string key, float interval, Action callback)
    {
        if (!IsRegistered(key))
            Register(
                new()
                {
                    Key = key,
                    SaveInterval = interval,
                    StructSaveAction = callback,
                }
            );
    }

    private bool IsRegistered(string key)
    {
        bool isKnown = _savesByTimer.Exists(s => s.Key == key);
        if (isKnown)
            LogService.LogError("Save data is already registered to save by timer");
        return isKnown;
    }

    private void Register(SaveByTimerData timed)
    {
        timed.TimeLeft = timed.SaveInterval;
        _savesByTimer.Add(timed);
        // Only the step from none to one starts the coroutine. A second start would count every
        // interval down twice as fast.
        if (_savesByTimer.Count == 1)
            _saveByTimerCoroutine = CoroutineProvider.StartCoroutine(SaveByTimer());
    }

    public virtual void UnregisterSavesByTimer()
    {
        if (_saveByTimerCoroutine != null)
            CoroutineProvider.StopCoroutine(_saveByTimerCoroutine);
        _saveByTimerCoroutine = null;
        _savesByTimer.Clear();
    }

    private IEnumerator<Wait> SaveByTimer()
    {
        while (_savesByTimer.Count > 0)
        {
            yield return Wait.Frame;
            for (int i = 0; i < _savesByTimer.Count; i++) // may change while it runs
                Advance(_savesByTimer[i]);
        }
    }

    private void Advance(SaveByTimerData timed)
    {
        timed.TimeLeft -= Time.UnscaledFrame;
        if (timed.TimeLeft > 0)
            return;
        // The time is reset before the permission check, so a turn that falls while saving is off
        // is skipped, not made up for. The overshoot is dropped too: with an interval of 5,
        // reaching -0.01 starts again at 5.
        timed.TimeLeft = timed.SaveInterval;
        if (!IsSaveAllowed)
            return;
        try
        {
            if (timed.Data != null)
                Save(timed.Data, timed.Key, timed.OptionsRequest);
            else
                timed.StructSaveAction?.Invoke();
        }
        catch (Exception e)
        {
            LogService.LogException(e); // the others are saved all the same
        }
    }
}
