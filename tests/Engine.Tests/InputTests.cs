/*
 * Checks how raw input events are spread over frames so that game code sees one clear state per
 * frame. The tests queue events with the Send methods, then run frames one at a time and read the
 * state; Frame sums up the touches as phase and x, such as "Began10". A and B differ only in x, so
 * that number tells them apart.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly TestGame _test = new();
    private static readonly Vector2 A = new(10, 10),
        B = new(50, 10);

    private Input Input => _test.Game.Input;

    public void Dispose() => _test.Dispose();

    private string Frame()
    {
        _test.Frames();
        return string.Join(" ", Input.Touches.Select(t => $"{t.Phase}{t.Position.X}"));
    }

    /// <summary>
    /// ToArray runs the frames at once; left lazy, they would run only when the result is read.
    /// </summary>
    private string[] Frames(int count) => Enumerable.Range(0, count).Select(_ => Frame()).ToArray();

    [Fact]
    public void However_quick_the_finger_was_each_frame_shows_one_state()
    {
        Input.SendMove(B);
        Input.SendPress(A);
        Input.SendMove(B);
        Input.SendRelease(B);
        Input.SendPress(A);
        Input.SendRelease(A);
        // Six events in one go take four frames: press and release never share one, and the move
        // to B between them shows only in the release at 50.
        Assert.Equal(["Began10", "Ended50", "Began10", "Ended10", ""], Frames(5));
        Assert.True(Input.IsIdle);
    }

    [Fact]
    public void A_lost_release_blocks_nothing()
    {
        Input.SendPress(A);
        Frame();
        Input.SendPress(B);
        // The second press arrives without a release before it, so it continues the old touch as a
        // move instead of beginning another.
        Assert.Equal("Moved50", Frame());
        Input.SendRelease(B);
        Assert.Equal(["Ended50", ""], Frames(2));
    }

    [Fact]
    public void Leaving_the_window_lets_go_of_finger_buttons_and_keys()
    {
        Input.SendPress(A);
        Input.SendPress(A, 1);
        Input.SendKeyDown(Key.Escape);
        Frame();
        Assert.True(Input.IsDown(Key.Escape) && Input.IsButtonHeld(0) && Input.IsButtonHeld(1));

        _test.Game.Focus(false);
        Assert.Equal("Cancelled10", Frame());
        Assert.False(Input.IsHeld(Key.Escape) || Input.IsButtonHeld(0) || Input.IsButtonHeld(1));

        // Down and up are sent together but show in two successive frames, so a quick key is not
        // lost.
        Input.SendKeyDown(Key.Escape);
        Input.SendKeyUp(Key.Escape);
        Frame();
        Assert.True(Input.IsDown(Key.Escape));
        Frame();
        Assert.True(Input.IsUp(Key.Escape));
    }

    [Fact]
    public void Letters_and_keys_keep_their_order()
    {
        Input.SendText('a');
        Input.SendKeyDown(Key.A);
        Input.SendText('b');
        Input.SendKeyDown(Key.Left);
        Input.SendKeyDown(Key.Backspace);
        Input.SendText('c');
        // A frame gives its text and its keys separately, so their order survives only if it is
        // cut in time: "c" came after Backspace and has to wait for the next frame.
        Assert.Equal(["ab Left", " Backspace", "c "], Enumerable.Range(0, 3).Select(_ => Next()));

        string Next()
        {
            Frame();
            return $"{Input.Text} {string.Join("", new[] { Key.Left, Key.Backspace }.Where(Input.IsDown))}";
        }
    }
}
