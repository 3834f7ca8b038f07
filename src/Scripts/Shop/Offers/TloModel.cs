/*
 * Runs the timed offers from the config's rows and a saved list of those that have begun.
 * InitConfig and InitSaves supply the two and must come before StartInitialize, which waits for
 * the clock and lets IniTimer subscribe to ticks, closed windows and regained focus. CreateSave
 * begins an offer and Timers marks it as ended. Popups go out through QueueDuePopups, for offers
 * already running, and OpenTloPopup, which can also begin one; both pass over an offer shown
 * today.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Common;

/// <summary>The timed offers that have begun, in that order.</summary>
public sealed class TloSaveInfo
{
    public const string SaveKeyConst = "TLOSaveData";

    public List<TloSaveItem> List = [];
}

public sealed class TloSaveItem
{
    public string Id = "";

    /// <summary>Seconds since 1970.</summary>
    public long TimerEnd;

    /// <summary>The day of the year on which its popup was last open.</summary>
    public int LastShowDay = -1;
    /// <summary>
    /// Set by Timers and kept, so that IsMetCondition refuses the offer from then on. That is why
    /// ended items have to stay in the list.
    /// </summary>
    public bool IsEnd;
}

/// <summary>Offers that begin with a chapter or a level, show themselves once a day, and end when their time is up.</summary>
public sealed class TloModel : ASavable<TloSaveInfo>, IModel
{
    /// <summary>Seconds in which another window may follow the one that closed.</summary>
    private const float PopupDelay = 0.5f;

    public readonly GameEvent OnChanged = new(),
        OnNewTlo = new();

    /// <summary>
    /// Stays empty when the config is missing or has no rows, which means no offers and not an
    /// error.
    /// </summary>
    private TloInfoItem[] _rows = [];

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public ApplicationFocusChangedSignal ApplicationFocusChangedSignal { get; set; }

    public override string SaveKey => TloSaveInfo.SaveKeyConst;
    private static long Now => TimeManager.CurrentTimeStamp;
    private int Today => TimeManager.GetTime().DayOfYear;

    // ---- the start

    public override bool IsConsistent(TloSaveInfo saves) => saves.List?.Contains(null!) == false;

    public void InitConfig(IConfig config) => _rows = (config as TloData)?._remoteTloInfo?.Data ?? [];

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        // A purchase can sell an offer out, so listeners have to look again.
        StoreModel.OnNewPurchase.Add(_ => OnChanged.Raise());
        // Forgets offers that the config lists as switched off. For an ID that the config does not
        // list, GetData gives null, the pattern fails and the save stays.
        SaveModel.List.RemoveAll(saved => GetData(saved.Id) is { Enabled: false });
        if (TimeManager.IsReady)
            IniTimer();
        else
            TimeManager.OnInitTimeManager += IniTimer;
    }

    private void IniTimer()
    {
        // Removing a handler that was not added does nothing, so this also suits the direct call
        // from StartInitialize.
        TimeManager.OnInitTimeManager -= IniTimer;
        TimeManager.OnSecondTick += Timers;
        HandleCloseWindowSignal.Add(_ => TryStartTlo());
        ApplicationFocusChangedSignal.Add(isFocused =>
        {
            if (isFocused)
                TryStartTlo();
        });
        // Offers whose conditions already hold begin here without a popup. Those already running
        // keep their end, as CreateSave leaves them alone.
        foreach (var row in _rows.Where(IsMetCondition))
            CreateSave(row);
        // Ends what ran out while the game was closed, without waiting for the first tick.
        Timers();
        OnChanged.Raise();
        SaveData();
    }

    // ---- what screens ask

    public string[] GetIDs() => Array.ConvertAll(_rows, row => row.Id);

    public TloInfoItem? GetData(string id) => Array.Find(_rows, row => row.Id == id);

    public bool ContainsTlo(string id) => GetData(id) != null;

    /// <summary>It is running.</summary>
    public bool IsTriggeret(string id) => Saved(id) is { IsEnd: false } saved && Now < saved.TimerEnd;

    /// <summary>
    /// An offer that has not begun has no save, and null equals no day, so the answer is false.
    /// </summary>
    public bool IsShowToday(string id) => Saved(id)?.LastShowDay == Today;

    /// <summary>
    /// Marks nothing for an offer without a save, so CreateSave has to come first.
    /// </summary>
    public void SetShowToday(string id)
    {
        Saved(id)?.LastShowDay = Today;
        SaveData();
    }

    /// <summary>The time that is left.</summary>
    public string GetTimerEnd(string id) => Saved(id) is { } saved ? ((float)Math.Max(0, saved.TimerEnd - Now)).ToHumanTimeFormat() : "-";

    private TloSaveItem? Saved(string id) => SaveModel.List.Find(saved => saved.Id == id);

    // ---- beginning and ending

    private bool IsMetCondition(TloInfoItem row)
    {
        // An ended offer is refused, but a running one passes, which lets TryStartTlo show it
        // again on another day.
        if (!row.Enabled || Saved(row.Id) is { IsEnd: true })
            return false;
        // Without a trigger there is nothing for an operator to join, so the offer qualifies only
        // if none is set.
        if (row.TriggerProgressionType == eProgresionTlo.None)
            return row.ConditionOperator == eConditionOperator.None;
        int chapter = MissionsModel.CurrentChapterID,
            level = AccountLevelModel.CurrentLevel;
        // The trigger decides which number comes first. With a level trigger of 10 and a chapter
        // value of 3, level 12 in chapter 2 fails And, since 2 is below 3, but passes Or.
        var (first, other) = row.TriggerProgressionType == eProgresionTlo.Chapter ? (chapter, level) : (level, chapter);
        return row.ConditionOperator switch
        {
            eConditionOperator.None => first >= row.TriggerProgressionValue,
            eConditionOperator.And => first >= row.TriggerProgressionValue && other >= row.ConditionOperatorValue,
            eConditionOperator.Or => first >= row.TriggerProgressionValue || other >= row.ConditionOperatorValue,
            _ => false,
        };
    }

    private void CreateSave(TloInfoItem row)
    {
        // Beginning twice must not prolong an offer, so the first end time stands.
        if (Saved(row.Id) != null)
            return;
        // Begun at 1000 with a countdown of 3600, it ends at 4600.
        SaveModel.List.Add(new() { Id = row.Id, TimerEnd = Now + row.CountdownTimer });
        SaveData();
        OnNewTlo.Raise();
    }

    private void Timers()
    {
        // Searches afresh after each hit, so a listener that alters the list breaks no
        // enumeration. IsEnd must be set inside the loop, or the same item would be found for
        // ever. An offer is over at TimerEnd itself, just as IsTriggeret stops being true there.
        while (SaveModel.List.Find(static saved => !saved.IsEnd && saved.TimerEnd <= Now) is { } over)
        {
            over.IsEnd = true;
            SaveData();
            OnChanged.Raise();
        }
    }

    // ---- popups

    /// <summary>For a player who comes back: they follow the other windows of the start. None comes into the lesson about cargo.</summary>
    public void QueueDuePopups()
    {
        if (TutorialsManager.IsTutorialActive(eTutorialType.CargoPlane))
            return;
        foreach (
            var offer in StoreModel
                .Config.GetTloPurchases()
                .Where(offer => IsTriggeret(offer.ID) && !IsShowToday(offer.ID) && !StoreModel.IsSoldOut(offer))
        )
            WindowsModel.AddWindowRequestsToList(TloPopupUI.Request(offer, QueueOptions.Queued));
    }

    private void TryStartTlo()
    {
        // Each row that qualifies waits in a coroutine of its own and is checked again after the
        // delay.
        foreach (var row in _rows.Where(row => IsMetCondition(row) && !IsShowToday(row.Id)))
            CoroutineModel.StartCoroutine(OpenTloPopup(row));
    }

    private IEnumerator<Wait> OpenTloPopup(TloInfoItem row)
    {
        yield return Wait.Seconds(PopupDelay);
        bool isBusy =
            WindowsModel.IsAnyWindowOpened()
            || ShopManager.PurchaseInProgress
            || TutorialsManager.IsRunning
            || !ScenesModel.IsAtRest
            || !Airline.IsInPlay(Game.Current);
        // The day and the stock may have changed during the wait, hence the second look. Leaving
        // here does not begin the offer; the next closed window or regained focus tries again.
        if (isBusy || IsShowToday(row.Id) || StoreModel.Config.Find(row.Id) is not { } offer || StoreModel.IsSoldOut(offer))
            yield break;
        CreateSave(row);
        // CreateSave changes nothing for an offer that has already begun, so its time may have run
        // out by now.
        if (!IsTriggeret(row.Id))
            yield break;
        // Marked before the request goes out, so another coroutine waiting for the same row stops
        // at its check of the day.
        SetShowToday(row.Id);
        OpenWindowSignal.Dispatch(TloPopupUI.Request(offer, QueueOptions.Queued));
    }

    // ---- for testers

    /// <summary>Whatever its conditions say, and without a popup.</summary>
    public void Begin(string id) => Array.ForEach(Array.FindAll(_rows, row => row.Id == id), CreateSave);

    public void ForceActivateTlo()
    {
        // Collected before CreateSave runs, because afterwards no row would be without a save.
        // Ended offers have one and are left out.
        var waiting = Array.FindAll(_rows, row => Saved(row.Id) == null);
        Array.ForEach(waiting, CreateSave);
        CloseWindowSignal.Dispatch(WindowLayers.All);
        foreach (var offer in waiting.Select(row => StoreModel.Config.Find(row.Id)).OfType<APurchase>())
            OpenWindowSignal.Dispatch(TloPopupUI.Request(offer, QueueOptions.Queued));
    }

    public void ForceDeactivateTlo()
    {
        SaveModel.List.Clear();
        SaveData();
        OnChanged.Raise();
    }

    public void DropDailyTloCounter()
    {
        // Days of the year start at 1, so -1 matches none and the popups may come again today.
        SaveModel.List.ForEach(saved => saved.LastShowDay = -1);
        SaveData();
    }

    public void RefreshTimers()
    {
        // An offer that the config does not list gets 0 seconds, so the next tick ends it.
        SaveModel.List.ForEach(saved => saved.TimerEnd = Now + (GetData(saved.Id)?.CountdownTimer ?? 0));
        OnChanged.Raise();
    }

    public void EndTimers() => SaveModel.List.ForEach(saved => saved.TimerEnd = Now + 5);
}
