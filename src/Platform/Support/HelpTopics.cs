namespace Platform.Support;

/// <summary>A question with its answer. Its texts are the terms Help/ID, Help/ID_TEXT and Help/ID_WORDS.</summary>
public sealed class HelpTopic
{
    [Authored]
    public string Id = "",
        Section = "";

    [Authored]
    public Picture? Icon;

    public string Question => HelpTopics.Text(Id);
    public string Answer => HelpTopics.Text($"{Id}_TEXT");

    /// <summary>How many of its beginnings of words are met.</summary>
    internal int Fit(string[] words) =>
        HelpTopics
            .Text($"{Id}_WORDS")
            .Split(' ')
            .Count(stem => words.Any(word => word.StartsWith(stem, StringComparison.OrdinalIgnoreCase)));
}

/// <summary>All that the support knows.</summary>
public sealed class HelpTopics : Asset
{
    [Authored]
    private List<HelpTopic> _topics = [];

    public static IReadOnlyList<HelpTopic> All => Game.Current.Resources.Get<HelpTopics>("Device/Support/Topics")!._topics;

    /// <summary>The one that fits the words best, and of equals the first; none when none does.</summary>
    public static HelpTopic? For(string message)
    {
        string[] words = string.Concat(message.Select(letter => char.IsLetter(letter) ? letter : ' ')).Split(' ');
        return All.Where(topic => topic.Fit(words) > 0).MaxBy(topic => topic.Fit(words));
    }

    internal static string Text(string name) => Game.Current.Texts.Find($"Help/{name}") ?? name;
}
