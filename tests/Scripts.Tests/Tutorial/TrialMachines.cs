namespace Quillmoor.Scripts;

using static Playing;

/// <summary>Tests that write machines of their own, beside the game's content.</summary>
public abstract class TrialMachines : IDisposable
{
    private readonly string _content = Directory.CreateTempSubdirectory("quillmoor-lessons-").FullName;

    protected TrialMachines()
    {
        foreach (string folder in Directory.GetDirectories(ContentFolder.Find()))
            Directory.CreateSymbolicLink(Path.Combine(_content, Path.GetFileName(folder)), folder);
        Directory.CreateDirectory($"{_content}/trials/Tutorials");
    }

    protected string Content => _content;

    public void Dispose()
    {
        Directory.Delete(_content, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <param name="states">The actions of each. They are called S0, S1 and so on.</param>
    protected static string Machine(params string[] states) =>
        $"<TutorialMachine startSignal='StartSkipButtonTutorial'><variables Gate='1'/>{string.Concat(states.Select((actions, i) => $"<TutorialState name='S{i}'>{actions}</TutorialState>"))}</TutorialMachine>";

    protected void Write(string name, params string[] states) => WriteWhole(name, Machine(states));

    protected void WriteWhole(string name, string machine) => File.WriteAllText($"{_content}/trials/Tutorials/{name}.xml", machine);

    protected Beginner Start(bool hasPlaces = false)
    {
        var play = new Beginner(hasPlaces, _content);
        play.KnowAllBut();
        play.Seconds(2);
        return play;
    }

    protected static void Begin(Beginner play, string name)
    {
        play.Game.Do(() => Get<TutorialService>().TryStartTutorial(name, addToQueue: false));
        play.Frames();
    }
}
