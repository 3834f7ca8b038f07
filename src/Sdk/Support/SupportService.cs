/*
 * Opens the support's screens through SupportDesk and keeps count of resolved conversations for a
 * reward. Initialize has to come first: it loads both saved records, installs the desk and
 * attaches a listener, and until then _help is null and the screen calls do nothing. Tags,
 * metadata and issue fields gather in _configMap, which goes along with each screen. The
 * listener's events move a flag and a counter in _saveData, which the reward methods read and
 * clear.
 */
namespace Core.SupportChat;

using Container;
using Core.Api.Analytics;
using Core.Api.AuthenticationService;
using Core.Api.SaveService;
using Core.Api.SupportService;
using Platform.Support;

/// <summary>
/// The numeric values serve as indexes into SupportService.FieldTypes, so both lists must keep the
/// same order: TEXT_ONELINE is 2 and gives "singleline".
/// </summary>
public enum SupportChatIssueFieldType
{
    DATE,
    NUMBER,
    TEXT_ONELINE,
    TEXT_MULTILINE,
    BOOLEAN,
    DROPDOWN,
}

public sealed class SupportServiceSaves
{
    /// <summary>The latest conversation is counted already.</summary>
    public bool LastConversationResolved;
    /// <summary>
    /// Raised by CountResolved and put back to zero when the reward is taken.
    /// </summary>
    public int UnrewardedResolvedConversations;
}

public sealed class SupportRewardSaves
{
    /// <summary>Only the support can set it, in the stored record.</summary>
    public bool CanReceiveReward;
}

/// <summary>Opens the support's screens, and counts the conversations that have helped.</summary>
public sealed class SupportService : ISupportService
{
    private const string SaveKey = "SupportService",
        RewardSaveKey = "SupportServiceReward";
    private const string TagsKey = "tags",
        MetadataKey = "customMetadata",
        IssueFieldsKey = "customIssueFields";
    private static readonly string[] FieldTypes = ["date", "number", "singleline", "multiline", "boolean", "dropdown"];

    /// <summary>
    /// One map for the service's whole life. Entries stay from screen to screen until a Reset
    /// method removes their key.
    /// </summary>
    private readonly Parameters _configMap = [];
    private SupportDesk? _help;
    private SupportServiceSaves _saveData = new();
    private SupportRewardSaves _rewardSaveData = new();

    [Inject(Optional = true)]
    public IPlayerModel? PlayerModel { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public ISupportConfig SupportConfig { get; set; }

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    [Inject]
    public SupportProvider SupportProvider { get; set; }

    [Inject]
    public SupportDesk Desk { get; set; }

    public void Initialize()
    {
        // A second call must stop here, or SaveCounters would be subscribed twice and a second
        // listener installed.
        if (_help != null)
            return;
        (_saveData, _rewardSaveData) = (Load<SupportServiceSaves>(SaveKey), Load<SupportRewardSaves>(RewardSaveKey));
        SaveService.OnSaveAll += SaveCounters;
        // Written back at once, so that a stored record exists for the support to change even if
        // none could be loaded.
        Save(_rewardSaveData, RewardSaveKey);

        _help = Desk;
        _help.Install(SupportConfig.PlatformIdAndroid, SupportConfig.DomainName, _configMap);
        var listener = new SupportEventsListener(AnalyticsService, SupportProvider.SessionID);
        (_help.Listener, _help.Language) = (listener, Game.Current.Options.Language);
        // Lowering the flag lets the new conversation count once when it is resolved.
        listener.OnConversationStarted.Add(() => _saveData.LastConversationResolved = false);
        listener.OnConversationResolved.Add(CountResolved);
    }

    [Deconstruct]
    private void End() => SaveService.OnSaveAll -= SaveCounters;

    // ---- screens and messages

    public void ShowSupportConversation()
    {
        // Added before each opening, so the id is there again after ResetMetaDatas. A missing
        // model and a null or empty id add nothing.
        if (PlayerModel?.PlayerComponent.Id is { Length: > 0 } id)
            AddMetaDatas(new() { ["PlayerId"] = id });
        _help?.ShowConversation(_configMap);
    }

    public void ShowSupportFAQ() => _help?.ShowFAQs(_configMap);

    public void LaunchSupportChatFAQSection(string sectionId) => _help?.ShowFAQs(_configMap, section: sectionId);

    public void LaunchSupportChatFAQSingle(string faqId) => _help?.ShowFAQs(_configMap, open: faqId);

    public void RegisterTokenReceived(string token) => _help?.PushToken = token;

    /// <summary>
    /// Keeps only messages whose "origin" names the support's push; a message without that key
    /// yields null.
    /// </summary>
    public void HandleNotificationReceived(IReadOnlyDictionary<string, string> message)
    {
        if (message.GetValueOrDefault("origin") == SupportDesk.PushOrigin)
            _help?.LastPush = message.ToDictionary(entry => entry.Key, object (entry) => entry.Value);
    }

    // ---- what goes along with a conversation

    public void AddTags(List<string>? tags)
    {
        // Union keeps the order and drops duplicates: ["a", "b"] with ["b", "c"] gives ["a", "b",
        // "c"]. A null or empty list leaves the map untouched.
        if (tags is { Count: > 0 })
            _configMap[TagsKey] = (_configMap.GetValueOrDefault(TagsKey) as string[] ?? []).Union(tags).ToArray();
    }

    public void AddMetaDatas(TextParameters? metadata)
    {
        // Null metadata loops over nothing, so no empty table is created. For a repeated key the
        // later value wins.
        foreach (var (key, value) in metadata ?? [])
            Table<TextParameters>(MetadataKey)[key] = value;
    }

    /// <summary>
    /// Bad input is logged and dropped. The check of the type also keeps the index into FieldTypes
    /// within its range.
    /// </summary>
    public void AddCustomIssueField(string? name, SupportChatIssueFieldType type, string? value)
    {
        if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(value))
            Log.Info("[Test] Custom Issue field, invalid name or value");
        else if (!Enum.IsDefined(type))
            Log.Info("[Test] Custom Issue field, invalid type");
        else
            Table<Parameters>(IssueFieldsKey)[name] = new TextParameters { ["type"] = FieldTypes[(int)type], ["value"] = value };
    }

    public void ResetTags() => _configMap.Remove(TagsKey);

    public void ResetMetaDatas() => _configMap.Remove(MetadataKey);

    public void ResetCustomIssueField() => _configMap.Remove(IssueFieldsKey);

    /// <summary>
    /// Returns the table under the key, creating and storing it on first use. The cast requires
    /// that a key is used with the same type throughout.
    /// </summary>
    private T Table<T>(string key)
        where T : class, new() => (T)(_configMap[key] = _configMap.GetValueOrDefault(key) ?? new T());

    // ---- the reward

    public int GetUnrewardedConversationsCount() => _saveData.UnrewardedResolvedConversations;

    public bool IsSupportRewardReady() =>
        GetUnrewardedConversationsCount() >= 1 && (_rewardSaveData.CanReceiveReward || SupportConfig.AutomaticallyReceiveReward);

    /// <summary>
    /// Clears both conditions of IsSupportRewardReady and saves them now instead of waiting for
    /// OnSaveAll.
    /// </summary>
    public void SupportRewardReceived()
    {
        (_saveData.UnrewardedResolvedConversations, _rewardSaveData.CanReceiveReward) = (0, false);
        SaveCounters();
        Save(_rewardSaveData, RewardSaveKey);
    }

    /// <summary>
    /// The flag stops double counting: started, resolved, resolved raises the counter by one.
    /// </summary>
    private void CountResolved()
    {
        if (!_saveData.LastConversationResolved)
            _saveData.UnrewardedResolvedConversations++;
        _saveData.LastConversationResolved = true;
    }

    private void SaveCounters() => Save(_saveData, SaveKey);

    private void Save<T>(T record, string key) =>
        SaveService.Save(record, key, new SaveOptionsRequest { SaveType = SaveType.Remote, IsForceRemoteSave = true });

    /// <summary>
    /// A failed load and a null record both give a fresh one, so callers never get null.
    /// </summary>
    private T Load<T>(string key)
        where T : class, new() =>
        SaveService.TryToLoad(key, out T? record, new SaveOptionsRequest { SaveType = SaveType.Remote }) && record != null ? record : new();
}
