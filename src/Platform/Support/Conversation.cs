namespace Platform.Support;

using Platform.Device;

public enum ChatStep
{
    /// <summary>The next words begin a new conversation.</summary>
    Idle,
    Answering,
    NothingFits,
    DidItHelp,

    /// <summary>It has not helped; the next words open it again.</summary>
    Rejected,
    Rating,
    Reopened,
}

/// <summary>What is said in the chat, one conversation after the other, and what the desk tells of it.</summary>
public sealed class Conversation(SupportDesk desk)
{
    private Routine? _answering;

    public string Id { get; private set; } = "";
    public ChatStep Step { get; private set; }

    /// <summary>A line, and whether it is the player's. The step has moved on by then.</summary>
    public GameEvent<string, bool> Said { get; } = new();

    internal void Greet() => Say(HelpTopics.Text("GREETING"), ChatStep.Idle);

    internal void Leave() => _answering?.Stop();

    /// <returns>False: there is nothing to send, or the last words are not answered yet.</returns>
    public bool Write(string words)
    {
        words = words.Trim();
        if (words == "" || Step == ChatStep.Answering)
            return false;
        if (Step is ChatStep.Idle or ChatStep.Rating)
        {
            Id = $"{Ids.New():N}";
            desk.Tell("conversationStatus", new() { ["latestIssueId"] = Id }); // first, or it would begin under the last one's id
            desk.Tell("conversationStart", new() { ["message"] = words });
        }
        else if (Step == ChatStep.Rejected)
            desk.Tell("conversationReopened");
        desk.Tell("messageAdd", new() { ["body"] = words, ["type"] = "text" });
        Step = ChatStep.Answering;
        Said.Raise(words, true);
        _answering = desk.AnswerLater(() => Answer(HelpTopics.For(words)), desk.AnswerSeconds);
        return true;
    }

    private void Answer(HelpTopic? topic)
    {
        string text = topic == null ? HelpTopics.Text("NOTHING_FITS") : desk.AnswerTo(topic);
        desk.Tell(
            "agentMessageReceived",
            new()
            {
                ["body"] = text,
                ["type"] = "text",
                ["createdTs"] = new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds(),
            }
        );
        Say(text, topic == null ? ChatStep.NothingFits : ChatStep.DidItHelp);
    }

    public void Judge(bool hasHelped)
    {
        if (Step != ChatStep.DidItHelp)
            return;
        desk.Tell(hasHelped ? "conversationResolved" : "conversationRejected");
        Say(HelpTopics.Text(hasHelped ? "RATE" : "OTHER_WORDS"), hasHelped ? ChatStep.Rating : ChatStep.Rejected);
    }

    /// <summary>It had not helped after all.</summary>
    public void Reopen()
    {
        if (Step != ChatStep.Rating)
            return;
        desk.Tell("conversationReopened");
        Say(HelpTopics.Text("OTHER_WORDS"), ChatStep.Reopened);
    }

    public void Rate(int stars)
    {
        if (Step != ChatStep.Rating)
            return;
        desk.Tell("csatSubmit", new() { ["rating"] = Math.Clamp(stars, 1, 5), ["additionalFeedback"] = "" });
        Say(HelpTopics.Text("THANKS"), ChatStep.Idle);
    }

    public void ShowAllAnswers()
    {
        desk.Tell(
            "userClickOnAction",
            new()
            {
                ["actionType"] = "link",
                ["actionData"] = "faq",
                ["link"] = "faq",
            }
        );
        desk.ShowFAQs(desk.Config);
    }

    private void Say(string text, ChatStep next)
    {
        Step = next;
        Said.Raise(text, false);
    }
}
