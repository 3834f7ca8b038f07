/*
 * Fills the support desk's two screens, a foldable list of questions and a chat, by copying
 * template rows and lines into a scroll view. SupportDesk opens a screen and then calls List or
 * Begin on the fresh copy; the chat's other methods need the conversation that Begin sets. What
 * the player does in the chat goes to the Conversation, and its Said event comes back to Show,
 * which adds the line and switches the panels by the conversation's step.
 */
namespace Platform.Support;

/// <summary>The questions; one at a time unfolds its answer.</summary>
public sealed class HelpScreen : SupportScreen
{
    [Authored]
    private ScrollView _list;

    [Authored]
    private HelpRow _row;
    private readonly List<HelpRow> _rows = [];

    internal void List(SupportDesk desk, IEnumerable<HelpTopic> topics, string? open)
    {
        foreach (var topic in topics)
        {
            var row = _row.Copy(_list.Inside);
            _rows.Add(row);
            // Show has to come before Unfold, because it folds the row and would shut the answer
            // that was asked for. A tap on an unfolded row passes null, which matches no row and
            // so folds them all.
            row.Show(topic, desk.AnswerTo(topic), () => Unfold(row.IsUnfolded ? null : row));
            if (topic.Id == open)
                Unfold(row);
        }
    }

    private void Unfold(HelpRow? chosen)
    {
        _rows.ForEach(row => row.IsUnfolded = row == chosen);
        if (chosen != null)
            _list.ScrollTo((RectTransform)chosen.Transform, 0.2f);
    }
}

public sealed class HelpRow : Component
{
    [Authored]
    private Button _button;

    [Authored]
    private Image _icon;

    [Authored]
    private Label _question,
        _answer;

    [Authored]
    private Transform _arrow;

    /// <summary>
    /// Keeps no flag of its own: the answer's active state is the state, and the arrow is turned
    /// along with it.
    /// </summary>
    internal bool IsUnfolded
    {
        get => _answer.Object.IsActive;
        set => (_answer.Object.IsActive, _arrow.LocalAngles) = (value, new(0, 0, value ? 90 : -90));
    }

    internal void Show(HelpTopic topic, string answer, Action tapped)
    {
        (_icon.Picture, _question.Text, _answer.Text, IsUnfolded) = (topic.Icon, topic.Question, answer, false);
        Hear(_button.Clicked, tapped);
    }
}

/// <summary>Shows a <see cref="Support.Conversation"/>, and below it what the player can do next.</summary>
public sealed class ChatScreen : SupportScreen
{
    [Authored]
    private ScrollView _list;

    [Authored]
    private Caption _ownLine,
        _deskLine;

    [Authored]
    private TextField _words;

    [Authored]
    private SceneObject _helped,
        _rating,
        _elsewhere;

    public Conversation Conversation { get; private set; } = null!;

    internal void Begin(Conversation conversation)
    {
        Conversation = conversation;
        Hear(conversation.Said, Show);
        Hear(_words.Deselected, _ => SendOnEnter());
        Hear(_words.Changed, _ => KeepEndInView());
        AtEnd(conversation.Leave);
        // Comes last, so that whatever the greeting says finds Show listening.
        conversation.Greet();
    }

    public void Send()
    {
        // Text that Write turns down stays in the field.
        if (Conversation.Write(_words.Text))
            _words.Text = "";
        KeepEndInView();
        _words.Select();
    }

    public void Judge(bool hasHelped) => Conversation.Judge(hasHelped);

    public void Rate(int stars) => Conversation.Rate(stars);

    public void Reopen() => Conversation.Reopen();

    public void ShowAllAnswers() => Conversation.ShowAllAnswers();

    /// <summary>Words that outgrow the field leave it on the left, so that he sees what he types.</summary>
    private void KeepEndInView() =>
        _words.Label.Align = _words.Label.PreferredWidth > _words.Label.RectTransform.Size.X ? Anchor.Right : Anchor.Left;

    private void SendOnEnter()
    {
        // The field can also lose the focus in other ways, and then the text stays unsent.
        if (Game.Current.Input.IsDown(Key.Enter))
            Send();
    }

    private void Show(string text, bool isOwn)
    {
        // Rich text is turned off, so that markup in a message shows as plain characters.
        var line = (isOwn ? _ownLine : _deskLine).Copy(_list.Inside);
        (line.Label!.IsRich, line.Text) = (false, text);
        var step = Conversation.Step;
        (_helped.IsActive, _rating.IsActive) = (step == ChatStep.DidItHelp, step == ChatStep.Rating);
        // In a step named neither here nor above, all three panels are hidden.
        _elsewhere.IsActive = step is ChatStep.NothingFits or ChatStep.Rejected or ChatStep.Reopened;
        Game.Current.Interface.SettleLayout();
        // Needs the settled layout, since the new line gets its place there.
        _list.ScrollTo((RectTransform)line.Transform);
        _words.Select();
    }
}
