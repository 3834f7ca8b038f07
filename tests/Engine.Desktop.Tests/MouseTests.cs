using System.Numerics;

namespace Engine.Desktop.Tests;

public sealed class MouseTests
{
    /// <summary>Each look has the presses that the system counted since the last one, and W for a button that is down in the
    /// window, S for one that the system has down.</summary>
    /// <param name="told">+ for a press, - for a release.</param>
    [Theory]
    [InlineData("W W 0", "+-")] // a system that counts nothing
    [InlineData("1WS WS 0", "+-")]
    [InlineData("1 0", "+-")] // too short for the window
    [InlineData("3 0", "+-+-+-")]
    [InlineData("1WS 1WS 0", "+-+-")] // let go and pressed again between two looks
    [InlineData("1 0 1WS WS 0", "+-+-")]
    [InlineData("1S S WS WS 0", "+-")] // the window manager hands it on late
    [InlineData("1S S 0 W 0", "+-")] // only after the release
    [InlineData("1S 0 1S W 0 W 0", "+-+-")]
    [InlineData("W 1WS WS 0", "+-")] // the window is first
    [InlineData("W 1 0", "+-")]
    [InlineData("S S 0", "")] // in another window
    public void A_press_is_told_once_whoever_tells_of_it_first(string looks, string told)
    {
        var button = new Presses();
        double now = 10;
        var steps = looks
            .Split(' ')
            .SelectMany(look => button.Look(now += 0.01, look.Contains('W'), Math.Max(0, "0123".IndexOf(look[0])), look.Contains('S')));
        Assert.Equal(told, string.Concat(steps.Select(isPress => isPress ? '+' : '-')));
    }

    [Theory]
    [InlineData(1, 100, 760)]
    [InlineData(2, 200, 1520)]
    public void The_pointer_is_where_the_picture_shows_it(float density, float x, float y)
    {
        var window = new Vector2(450, 800);
        Assert.Equal(new(x, y), Density.Place(new(100, 40), window, window * density));
    }
}
