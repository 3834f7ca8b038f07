/*
 * Keeps the saved marks of the greetings a player has had, turns the service's popup data into
 * typed popups and opens the due ones. GetPopups parses each definition's JSON and drops those
 * without a window; RequestOf makes a window request from one that is left. StartShowQueue opens
 * the first popup of a queue, and each further call of CheckNextPopup opens one more. The marks
 * live in SaveModel, and each setter saves at once.
 */
namespace Quillmoor.Scripts.Models;

using global::Core.Api.RemoteConfig.IAP.Data;
using global::Core.Api.WelcomeBackService;
using global::Core.Api.WelcomeBackService.Data;
using Newtonsoft.Json;

/// <summary>
/// The JSON of a popup can give these by name or by number, so renaming or renumbering one changes
/// which definitions are found.
/// </summary>
public enum WelcomeBackType
{
    MigrationRewards = 0,
    TLEReminder = 1,
    LongTimeNoSee = 2,
    /// <summary>
    /// GetWindow has no window for it, so GetPopups leaves such popups out.
    /// </summary>
    Subscription = 3,
}

/// <summary>What a popup's definition says to the game.</summary>
public sealed class CustomDataPopup
{
    /// <summary>Of absence.</summary>
    public int Days;

    /// <summary>Empty: it has no picture.</summary>
    public string? IconArt;
    /// <summary>
    /// Stays 0, which is MigrationRewards, when the JSON does not give it.
    /// </summary>
    public WelcomeBackType TypePopup;
}

/// <summary>
/// CustomAnalytic is empty as GetPopups makes it; the greetings that are due get theirs through a
/// copy.
/// </summary>
public sealed record PreparedDataPopup(WelcomeBackPopupData Data, CustomDataPopup CustomDataPopup, string CustomAnalytic = "");

public sealed class WelcomeBackSaveData
{
    public const string SaveKeyConst = "WelcomeBackSaveData";

    public string LastVersionShowPopup = "";

    /// <summary>Names the festival of which the player was reminded last.</summary>
    public string TleEventPreTime = "";

    /// <summary>The time stamp from which an absence counts.</summary>
    public long LastStampOpenTimePopup;
}

/// <summary>Remembers which greetings the player has had, and shows those that are due one after the other.</summary>
public sealed class WelcomeBackModel : ASavable<WelcomeBackSaveData>
{
    /// <summary>
    /// Held in memory only and replaced as a whole by StartShowQueue.
    /// </summary>
    private Queue<PreparedDataPopup> _queue = [];

    [Inject]
    public IWelcomeBackService WelcomeBackService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public static string AppVersion => $"{Game.Current.Options.Version}";

    public override string SaveKey => WelcomeBackSaveData.SaveKeyConst;
    public string LastVersionShowPopup => SaveModel.LastVersionShowPopup;
    public string TleEventPreTime => SaveModel.TleEventPreTime;
    public long LastOpenStampTimePopup => SaveModel.LastStampOpenTimePopup;

    /// <summary>This run has had its look at what is due.</summary>
    public bool IsUsed { get; private set; }

    [PostConstruct]
    private void InitSaves()
    {
        Register();
        LoadSave();
    }

    public void SetUsed() => IsUsed = true;

    public void SetLastVersionShowed()
    {
        SaveModel.LastVersionShowPopup = AppVersion;
        SaveData();
    }

    public void SetTleEventNameShowed(string eventTime)
    {
        SaveModel.TleEventPreTime = eventTime;
        SaveData();
    }

    public void SetLastOpenTimeShowed()
    {
        SaveModel.LastStampOpenTimePopup = TimeManager.CurrentTimeStamp;
        SaveData();
    }

    // ---- definitions

    /// <summary>By priority, without those that cannot be read or have no window.</summary>
    public IEnumerable<PreparedDataPopup> GetPopups() =>
        from data in WelcomeBackService.GetAllPopupData()
        let custom = Read<CustomDataPopup>(data.CustomData)
        where custom != null && GetWindow(custom.TypePopup) != null
        select new PreparedDataPopup(data, custom!);

    /// <summary>
    /// Takes the first match in the order in which the service gives its data, so a second
    /// definition of the same type is not reached. Each call parses the definitions anew up to that
    /// match.
    /// </summary>
    public PreparedDataPopup? GetRemoteDataByType(WelcomeBackType type) =>
        GetPopups().FirstOrDefault(popup => popup.CustomDataPopup.TypePopup == type);

    /// <summary>
    /// Contents that cannot be read are left out, so the result can be shorter than the list passed
    /// in.
    /// </summary>
    public static List<RewardRemoteData> GetRewards(List<ProductContent> contents) =>
        [.. contents.Select(GetReward).OfType<RewardRemoteData>()];

    /// <summary>
    /// Amount and ID from the content replace whatever the JSON held, so one description can serve
    /// contents of different amounts.
    /// </summary>
    private static RewardRemoteData? GetReward(ProductContent content)
    {
        var reward = Read<RewardRemoteData>(content.EntityData?.CustomData);
        if (reward == null)
            Log.Error($"WelcomeBackModel: cant parse {content.Id} id");
        else
            (reward.Amount, reward.ID) = (content.Amount, content.Id);
        return reward;
    }

    /// <summary>
    /// Malformed JSON becomes a warning and null, so one bad definition does not stop the others
    /// from being read. Other exceptions pass through.
    /// </summary>
    private static T? Read<T>(string? json)
        where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(json ?? "");
        }
        catch (JsonException e)
        {
            Log.Warning($"A popup's {typeof(T).Name} cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Serves as the filter of GetPopups, too: a new type needs an arm here before its popups can
    /// appear.
    /// </summary>
    public static Type? GetWindow(WelcomeBackType type) =>
        type switch
        {
            WelcomeBackType.MigrationRewards => typeof(WelcomeBackMigrationView),
            WelcomeBackType.TLEReminder => typeof(WelcomeBackTLEReminderView),
            WelcomeBackType.LongTimeNoSee => typeof(WelcomeBackLastOpenView),
            _ => null,
        };

    /// <summary>
    /// Parses the rewards at each call, so the options own a fresh list that a caller may extend
    /// without touching the definition.
    /// </summary>
    public static OpenWindowRequest RequestOf(PreparedDataPopup popup) =>
        new()
        {
            Type = GetWindow(popup.CustomDataPopup.TypePopup),
            QueueOptions = QueueOptions.Queued,
            WindowOptions = new WelcomeBackViewOptions
            {
                Data = popup.Data,
                RewardRemoteDatas = GetRewards(popup.Data.Rewards),
                CustomPropertyAnalytic = popup.CustomAnalytic,
                CustomDataPopup = popup.CustomDataPopup,
            },
        };

    // ---- showing

    public void StartShowQueue(IEnumerable<PreparedDataPopup> queue)
    {
        // Copying runs the caller's lazy sort here, once. Whatever was left of an earlier queue is
        // dropped.
        _queue = new(queue);
        CheckNextPopup();
    }

    /// <summary>
    /// Does nothing on an empty queue, so it can be passed as a callback even with the last popup.
    /// </summary>
    public void CheckNextPopup()
    {
        if (_queue.TryDequeue(out var popup))
            OpenWindowSignal.Dispatch(RequestOf(popup));
    }
}
