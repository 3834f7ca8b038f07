/*
 * Loads the widget text as interface/Widget.xml, copies it under a new canvas and runs one frame
 * before the constructor returns. Press, Move and Release send input at an offset from the point
 * (375, 667) and then run a frame, so their effect can be asserted at once.
 */
namespace Quillmoor.Scripts.UI;

using System.Numerics;
using Engine.Tests;

/// <summary>One widget in the middle of a screen, and a finger.</summary>
public sealed class Desk : IDisposable
{
    private readonly TestContent _content;

    public Desk(string widget, params (string File, string Text)[] more)
    {
        _content = new([("interface/Widget.xml", widget), .. more]);
        Widget = _content.Resources.Get<SceneObject>("Widget")!.Copy(Canvas.Create("Desk").Transform);
        Assert.Empty(_content.Faults);
        Frames();
    }

    public SceneObject Widget { get; }
    public Game Game => _content.Game;

    public T Get<T>()
        where T : class => Widget.Get<T>()!;

    public void Frames(int count = 1) => _content.Frames(count);

    /// <summary>
    /// Counts 60 frames to a second and rounds: 0.5 gives 30 frames, while 0.005 gives 0.3 and so
    /// runs none.
    /// </summary>
    public void Seconds(double seconds) => Frames((int)Math.Round(seconds * 60));

    private static Vector2 At(Vector2 place) => new Vector2(375, 667) + place;

    public void Press(Vector2 at = default)
    {
        Game.Input.SendPress(At(at));
        Frames();
    }

    public void Move(Vector2 to)
    {
        Game.Input.SendMove(At(to));
        Frames();
    }

    public void Release(Vector2 at = default)
    {
        Game.Input.SendRelease(At(at));
        Frames();
    }

    public void Tap()
    {
        Press();
        Release();
    }

    public void Dispose() => _content.Dispose();
}
