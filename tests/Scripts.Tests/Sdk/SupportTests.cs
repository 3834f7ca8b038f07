/*
 * Drives the support desk through its chat, its help pages and the messages pushed to it, and
 * reads the outcome from the events in the cloud suite. Chat events pass through a listener that
 * holds them until their conversation has an id. The game comes from HubTests, and one test
 * restarts it to see what was saved.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.SupportService;
using Platform.Reports;
using Platform.Support;
using static Playing;

public sealed class SupportTests : HubTests
{
    private const string Prefix = "support_chat_";

    /// <summary>
    /// Built anew at each use from the events sent so far, in their order, without those of other
    /// parts of the game.
    /// </summary>
    private static List<Report> Reports => [.. Get<CloudSuite>().Events.All.Where(report => report.Name.StartsWith(Prefix))];

    [Fact]
    public void The_desk_gets_the_push_token_and_only_its_own_messages()
    {
        var (cloud, desk) = (Get<CloudSuite>(), Get<SupportDesk>());
        void Push(string origin) => cloud.MessageReceived.Raise(new("server", new Dictionary<string, string> { ["origin"] = origin }));
        Play.Seconds(1);
        cloud.TokenReceived.Raise("token");
        // A push from another origin must not reach the desk, so LastPush is still null
        // afterwards.
        Push("somebody");
        Assert.Equal(("token", null), (desk.PushToken, desk.LastPush));
        Push(SupportDesk.PushOrigin);
        Assert.Equal(SupportDesk.PushOrigin, desk.LastPush!["origin"]);
    }

    [Fact]
    public void Each_event_goes_out_once_under_its_conversation_and_each_that_helped_counts_once()
    {
        Get<ISupportService>().ShowSupportConversation();
        var chat = Get<SupportDesk>().Chat!;
        // The second lets the answer arrive, for there is nothing to judge before it.
        void Ask(string words, bool hasHelped)
        {
            Assert.True(chat.Write(words));
            Play.Seconds(1);
            chat.Judge(hasHelped);
        }
        Ask("My safe is full", true);
        chat.Reopen();
        Ask("What about the night?", true);
        chat.Rate(4);
        // Kept now because the rating closes the conversation: the next question opens one with a
        // new id, and chat.Id changes.
        string first = chat.Id;
        Ask("gates", false);
        chat.ShowAllAnswers();
        Get<SupportDesk>().Object.GetBelow<HelpScreen>()!.Close();
        Ask("levels", true);
        Get<SupportDesk>().Object.GetBelow<ChatScreen>()!.Close();

        // Lists the events of one conversation in order, without the prefix. With null it finds
        // those that carry no conversation id, namely the start and end of the session.
        string Of(string? id) =>
            string.Join(
                ' ',
                Reports.Where(r => Equals(r.Parameters.GetValueOrDefault("conversation_id"), id)).Select(r => r.Name[Prefix.Length..])
            );
        const string Round = "message_add agent_message_received conversation_end";
        Assert.Equal($"conversation_start {Round} conversation_reopened {Round} csat_submit", Of(first));
        Assert.Equal($"conversation_start {Round} user_click_on_action conversation_reopened {Round}", Of(chat.Id));
        Assert.Equal("session_started session_ended", Of(null));

        // The count is read after a restart, so it has to be saved first. Three answers helped,
        // but two of them in the same conversation, which makes 2.
        Get<ISaveService>().SaveAll();
        Play.Restart();
        Assert.Equal((2, false), (Get<ISupportService>().GetUnrewardedConversationsCount(), Get<ISupportService>().IsSupportRewardReady()));
    }

    [Fact]
    public void Events_wait_for_the_id_of_their_conversation()
    {
        var listener = Get<SupportDesk>().Listener!;
        List<Dictionary<string, object>> files = [new(), new() { ["fileName"] = "a.png", ["size"] = 5L }];
        listener.HandleSupportChatEvent("agentMessageReceived", new() { ["attachments"] = files });
        // NOT_AVAILABLE is no id, so the message goes on waiting; the 7 that follows releases it.
        listener.HandleSupportChatEvent("conversationStatus", new() { ["latestIssueId"] = "NOT_AVAILABLE" });
        Assert.Empty(Reports);
        listener.HandleSupportChatEvent("conversationStatus", new() { ["latestIssueId"] = "7" });
        var sent = Assert.Single(Reports).Parameters;
        Assert.Equal(["7", "attachment"], [sent["conversation_id"], sent["type_of_message"]]);
        // The first file has no fields and leaves no entry, yet the second keeps the number 2.
        // Fields it lacks appear with an empty value.
        Assert.Equal("\n Attachment 2 \n url : \n content_type : \n file_name : a.png\n size : 5", sent["attachments"]);
    }

    [Fact]
    public void An_answer_names_the_hours_that_count_at_present()
    {
        Get<ManagersModelIAP>().Offline = 25;
        Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(UI.Settings.SettingsPopup), QueueOptions = QueueOptions.Force });
        Play.Seconds(1);
        Get<ISupportService>().ShowSupportFAQ();
        var texts = Get<SupportDesk>().Object.AllBelow<Label>(true).Select(label => label.Text).ToList();
        Assert.Contains(texts, text => text.Contains("up to 15 hours"));
        // A brace left in a text would be a placeholder that was not filled in.
        Assert.DoesNotContain(texts, text => text.Contains('{'));
    }

    [Fact]
    public void Each_question_finds_its_own_answer_in_every_language()
    {
        List<string> wrong = [];
        // Collects each mismatch before the check, so one failure names them all, with the topic
        // found instead. Searching for a topic's own question must lead back to it, which breaks
        // when another topic matches better in some language.
        foreach (var language in Play.Game.Texts.Languages)
        {
            Play.Game.Texts.Use(language);
            wrong.AddRange(
                HelpTopics
                    .All.Where(topic => HelpTopics.For(topic.Question) != topic)
                    .Select(topic => $"{topic.Question} {HelpTopics.For(topic.Question)?.Id}")
            );
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Null(HelpTopics.For("xyz?"));
    }
}
