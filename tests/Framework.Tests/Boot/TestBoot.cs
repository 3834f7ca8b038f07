/*
 * Wires a TestGame so that loading scene 0 builds an AppRoot from the installers a test supplies,
 * then runs one frame. It must be disposed, since it listens to the static Log.Written event for
 * as long as it lives.
 */
namespace Core.Tests.Boot;

using System.Text.RegularExpressions;
using Container;
using Core.Boot;
using Engine.Tests;

/// <summary>Starts a game whose first scene lists the given packages and whose second one is empty.</summary>
public sealed class TestBoot : IDisposable
{
    private readonly TestGame _test = new();
    private readonly Func<SceneObject, Installer?[]> _installers;

    public TestBoot(Func<SceneObject, Installer?[]> installers)
    {
        _installers = installers;
        // Subscribed before Start, or the lines of the first load would be lost.
        Log.Written += Listen;
        Game.Scenes.Order = ["First", "Next"];
        // The reader returns a factory, so the installer callback runs when the scene is built,
        // not here.
        Game.Scenes.Reader = name => Task.FromResult<Func<IReadOnlyList<SceneObject>>>(() => name == "First" ? [Root()] : []);
        Start();
    }

    public Game Game => _test.Game;
    public List<string> Errors => _test.Errors;

    /// <summary>What the boot wrote, without times.</summary>
    public List<string> Lines { get; } = [];

    public void Frames(int count = 1) => _test.Frames(count);

    public void Start()
    {
        Game.Scenes.Load(0);
        Frames();
    }

    private SceneObject Root()
    {
        var root = SceneObject.Nowhere("App");
        root.Add<AppRoot>().Installers = [.. _installers(root).Select(i => i!)];
        return root;
    }

    private void Listen(LogLine line)
    {
        // Durations differ from run to run, so " - 12ms" is cut along with the test namespace.
        if (line.Text.StartsWith("[CONTEXT"))
            Lines.Add(Regex.Replace(line.Text, "Core.Tests.Boot.| +- [0-9]+ms", ""));
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        _test.Dispose();
    }
}
