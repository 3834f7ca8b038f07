namespace Platform.Support;

using Platform.Device;

public interface ISupportChatEventsListener
{
    void HandleSupportChatEvent(string eventName, Dictionary<string, object> data);
}

/// <summary>Stands in for a support service: a list of answers, and a chat behind which nobody sits. Nothing leaves the machine.</summary>
public sealed class SupportDesk : Component
{
    public const string SessionStarted = "sessionStarted",
        SessionEnded = "sessionEnded";

    /// <summary>The "origin" of its push messages.</summary>
    public const string PushOrigin = "support";

    private int _screens;

    public ISupportChatEventsListener? Listener { get; set; }

    /// <summary>It tells its listener nothing.</summary>
    public bool IsSilent { get; set; }

    /// <summary>How long it takes to answer.</summary>
    public float AnswerSeconds { get; set; } = 0.4f;

    /// <summary>What stands for "{name}" in its answers.</summary>
    public Dictionary<string, string> Facts { get; } = [];

    // What it was handed, for testers to look at. Its screens speak the game's language.
    public string Account { get; private set; } = "";
    public string Language { get; set; } = "";
    public string PushToken { get; set; } = "";
    public IReadOnlyDictionary<string, object>? LastPush { get; set; }
    public IReadOnlyDictionary<string, object> Config { get; private set; } = new Dictionary<string, object>();

    /// <summary>That of the open chat.</summary>
    public Conversation? Chat => Object.GetBelow<ChatScreen>()?.Conversation;

    public void Install(string appId, string domain, IReadOnlyDictionary<string, object> config) =>
        (Account, Config) = ($"{appId}@{domain}", config);

    public void ShowConversation(IReadOnlyDictionary<string, object> config) =>
        Open<ChatScreen>("Device/Support/Chat", config)?.Begin(new(this));

    /// <param name="section">Only its answers are listed.</param>
    /// <param name="open">The answer that is unfolded.</param>
    public void ShowFAQs(IReadOnlyDictionary<string, object> config, string? section = null, string? open = null) =>
        Open<HelpScreen>("Device/Support/Help", config)
            ?.List(this, HelpTopics.All.Where(topic => section == null || topic.Section == section), open);

    internal string AnswerTo(HelpTopic topic) => Facts.Aggregate(topic.Answer, (text, fact) => text.Replace($"{{{fact.Key}}}", fact.Value));

    internal void Tell(string eventName, Dictionary<string, object>? data = null)
    {
        if (!IsSilent)
            Listener?.HandleSupportChatEvent(eventName, data ?? []);
    }

    /// <summary>None when it is open already. A session lasts as long as any screen.</summary>
    private T? Open<T>(string template, IReadOnlyDictionary<string, object> config)
        where T : SupportScreen
    {
        if (Object.GetBelow<T>() != null)
            return null;
        Config = config;
        if (_screens++ == 0)
            Tell(SessionStarted);
        var screen = Game.Current.Resources.Get<T>(template)!.Copy(Transform);
        screen.Closed.Add(() =>
        {
            if (--_screens == 0)
                Tell(SessionEnded);
        });
        return screen;
    }
}

/// <summary>One of the desk's screens. The back key closes the uppermost.</summary>
public abstract class SupportScreen : DeviceScreen
{
    internal GameEvent Closed { get; } = new();

    public void Close()
    {
        if (!Object.IsActive)
            return;
        Dismiss();
        Closed.Raise();
    }

    protected override void OnBack()
    {
        if (Transform.Parent?.Children[^1] == Transform)
            Close();
    }
}
