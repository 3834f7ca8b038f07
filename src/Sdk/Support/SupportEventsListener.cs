/*
 * Turns the named events of the support chat into analytics reports and into game events for the
 * rest of the program. HandleSupportChatEvent looks up a pair for each name, the report to make
 * and the event to raise, and runs them in that order. The handler adds the session id to each
 * report. Reports that belong to a conversation are queued while its id is unknown, and
 * TrackConversationStatus sends them once the id arrives.
 */
namespace Core.SupportChat;

using Core.Api.Analytics;
using Platform.Support;

/// <summary>Has each event of the support reported, and then tells it on.</summary>
public sealed class SupportEventsListener(IAnalyticsService analyticsService, long sessionId) : ISupportChatEventsListener
{
    private readonly AnalyticsEventsHandler _handler = new(analyticsService, sessionId);

    public GameEvent OnConversationStarted { get; } = new();
    public GameEvent OnConversationResolved { get; } = new();
    public GameEvent OnConversationReopen { get; } = new();
    public GameEvent OnConversationRejected { get; } = new();
    public GameEvent OnSessionStarted { get; } = new();
    public GameEvent OnSessionEnded { get; } = new();
    public GameEvent OnMessageAdd { get; } = new();
    public GameEvent OnMessageReceived { get; } = new();
    public GameEvent OnConversationStatus { get; } = new();
    public GameEvent OnCsatSubmit { get; } = new();
    public GameEvent OnActionClicked { get; } = new();

    public void HandleSupportChatEvent(string eventName, Parameters data)
    {
        // A missing key and a value that is not text both give an empty text, so a report goes out
        // even when the data is incomplete.
        string Text(string key) => data.GetValueOrDefault(key) as string ?? "";
        (Action? Track, GameEvent? Then) route = eventName switch
        {
            SupportDesk.SessionStarted => (_handler.TrackSessionStarted, OnSessionStarted),
            SupportDesk.SessionEnded => (_handler.TrackSessionEnded, OnSessionEnded),
            "conversationStart" => (() => _handler.TrackConversationStart(Text("message")), OnConversationStarted),
            "messageAdd" => (() => _handler.TrackMessageAdd(Text("body"), Text("type")), OnMessageAdd),
            "agentMessageReceived" => (
                () => _handler.TrackAgentMessage(Text("body"), Text("type"), Number(data, "createdTs"), Attachments(data)),
                OnMessageReceived
            ),
            "conversationStatus" => (() => _handler.TrackConversationStatus(Text("latestIssueId")), OnConversationStatus),
            "conversationResolved" => (() => _handler.TrackConversationEnd("resolved"), OnConversationResolved),
            "conversationRejected" => (() => _handler.TrackConversationEnd("rejected"), OnConversationRejected),
            "conversationReopened" => (_handler.TrackConversationReopened, OnConversationReopen),
            "csatSubmit" => (() => _handler.TrackCSATSubmit((int)Number(data, "rating"), Text("additionalFeedback")), OnCsatSubmit),
            "userClickOnAction" => (
                () => _handler.TrackActionClicked(Text("actionType"), Text("actionData"), Text("call"), Text("link")),
                OnActionClicked
            ),
            _ => (null, null),
        };
        // The lambdas above have read nothing from the data yet; only the chosen one does so,
        // here. The report comes first, so receivers of the event find it sent or queued. An
        // unknown name leaves both null, and nothing happens.
        route.Track?.Invoke();
        route.Then?.Raise();
    }

    /// <summary>
    /// Boxed numbers match only their exact type, so int and long each need a case. Anything else,
    /// such as a double or a number written as text, counts as 0.
    /// </summary>
    internal static long Number(Parameters data, string key) =>
        data.GetValueOrDefault(key) switch
        {
            int small => small,
            long large => large,
            _ => 0,
        };

    /// <summary>
    /// No list gives an empty one, and entries of another type are left out. A single entry is
    /// enough for TrackAgentMessage to report the type as "attachment", whatever the message's own
    /// type says.
    /// </summary>
    private static List<Parameters> Attachments(Parameters data) =>
        [.. (data.GetValueOrDefault("attachments") as IEnumerable<object> ?? []).OfType<Parameters>()];
}

/// <summary>The support's events as reports. Those of a conversation wait until its id is known.</summary>
public sealed class AnalyticsEventsHandler(IAnalyticsService analyticsService, long sessionId)
{
    private const string Body = "message_body",
        MessageType = "type_of_message";
    /// <summary>
    /// Holds name and parameters as they were at the time of the event; the conversation's id is
    /// added only when they are sent.
    /// </summary>
    private readonly Queue<(string Name, (string, object)[] Parameters)> _waiting = [];
    private DateTime _startSessionTime;
    /// <summary>
    /// Null means that no conversation is known, and sends reports to the queue.
    /// </summary>
    private string? _issueID;

    public void TrackSessionStarted()
    {
        _startSessionTime = Time.UtcNow;
        Send("support_chat_session_started");
    }

    public void TrackSessionEnded()
    {
        // The next session has to learn its conversation anew. The report below goes out
        // regardless, as it does not need the id.
        _issueID = null;
        // Counted from _startSessionTime, so TrackSessionStarted must have run before.
        Send("support_chat_session_ended", ("support_chat_session_duration", (Time.UtcNow - _startSessionTime).TotalSeconds));
    }

    public void TrackConversationStatus(string? issueId)
    {
        // A status without a usable id changes nothing: an id already known stays, and the queue
        // goes on waiting.
        if (issueId is null or "" or "NOT_AVAILABLE")
            return;
        // Must be set before the loop. With a null id SendInConversation would put each report
        // back into the queue, and the loop would never end. After a start and a message, a status
        // with the id "7" sends both, in this order, as conversation 7.
        _issueID = issueId;
        while (_waiting.TryDequeue(out var waiting))
            SendInConversation(waiting.Name, waiting.Parameters);
    }

    public void TrackConversationStart(string messageBody) => SendInConversation("support_chat_conversation_start", (Body, messageBody));

    public void TrackMessageAdd(string messageBody, string messageType) =>
        SendInConversation("support_chat_message_add", (MessageType, messageType), (Body, messageBody));

    /// <param name="createdTime">Milliseconds since 1970, UTC.</param>
    public void TrackAgentMessage(string body, string type, long createdTime, List<Parameters> attachments) =>
        SendInConversation(
            "support_chat_agent_message_received",
            (MessageType, attachments.Count > 0 ? "attachment" : type),
            (Body, body),
            ("created_time", $"{DateTimeOffset.FromUnixTimeMilliseconds(createdTime).DateTime:g}"),
            ("attachments", string.Concat(attachments.Select(Describe)))
        );

    /// <summary>
    /// The id is kept, so that a rating or a reopening that follows is reported under the same
    /// conversation.
    /// </summary>
    public void TrackConversationEnd(string endStatus) =>
        SendInConversation("support_chat_conversation_end", ("conversation_status", endStatus));

    public void TrackConversationReopened() => SendInConversation("support_chat_conversation_reopened");

    public void TrackCSATSubmit(int rating, string feedback) =>
        SendInConversation("support_chat_csat_submit", ("csat_rating", rating), ("additional_feedback", feedback));

    public void TrackActionClicked(string action, string actionType, string actionTypeCall, string actionTypeLink) =>
        SendInConversation(
            "support_chat_user_click_on_action",
            ("action", action),
            ("action_type", actionType),
            ("action_type_call", actionTypeCall),
            ("action_type_link", actionTypeLink)
        );

    /// <summary>
    /// Select supplies the index, counted from 0 over all attachments. One without url, name and
    /// size yields no text but still takes up its number: if the second of three is empty, the text
    /// lists 1 and 3.
    /// </summary>
    private static string Describe(Parameters attachment, int index)
    {
        var (url, file) = ($"{attachment.GetValueOrDefault("url")}", $"{attachment.GetValueOrDefault("fileName")}");
        long size = SupportEventsListener.Number(attachment, "size");
        return url == "" && file == "" && size == 0
            ? ""
            : $"\n Attachment {index + 1} \n url : {url}\n content_type : {attachment.GetValueOrDefault("contentType")}\n file_name : {file}\n size : {size}";
    }

    private void SendInConversation(string name, params (string, object)[] parameters)
    {
        if (_issueID == null)
            _waiting.Enqueue((name, parameters));
        else
            Send(name, [("conversation_id", _issueID), .. parameters]);
    }

    private void Send(string name, params (string, object)[] parameters)
    {
        // ToDictionary throws on a repeated key, so no report may bring its own
        // "support_chat_session_id", nor one of a conversation its own "conversation_id".
        var all = parameters.Prepend(("support_chat_session_id", sessionId)).ToDictionary();
        analyticsService.TrackEvent(name, all);
        global::TessalySDK.TessalyLog.Debug("[Support]", name, all);
    }
}
