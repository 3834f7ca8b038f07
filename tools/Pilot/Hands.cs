using System.Globalization;
using System.Numerics;

namespace Pilot;

/// <summary>A player's finger, wheel and keys.</summary>
internal sealed class Hands(Game game, Action frame)
{
    /// <summary>Seconds that a player would wait for a moving or covered button.</summary>
    private const double Patience = 5;

    internal void Tap(string name) => Touch(name, 3);

    /// <summary>"Upgrade 2" keeps the finger on it for two seconds.</summary>
    internal void Hold(string rest)
    {
        if (Words.Split(rest) is not [var name, var length] || !Words.IsNumber(length, out double seconds))
            throw new PilotException("Say what and for how many seconds: hold Upgrade 2");
        Touch(name, (int)Math.Round(seconds * 60));
    }

    private void Touch(string name, int frames) => TouchAt(Reach(name), frames);

    internal void TouchAt(Vector2 at, int frames)
    {
        game.Input.SendPress(at);
        Frames(frames);
        game.Input.SendRelease(at);
        Finish();
    }

    /// <summary>"Map 0,-300" moves the finger by so many units of the interface; "Card Slot" takes it from one object to another.</summary>
    internal void Drag(string rest)
    {
        if (Words.Split(rest) is not [var from, var to])
            throw new PilotException("Say from where and how far or where to: drag Map 0,-300");
        var begin = Reach(from);
        var end = Offset(to) is { } by ? begin + by * PixelsPerUnit : Reach(to);
        game.Input.SendPress(begin);
        const int steps = 20;
        for (int i = 1; i <= steps; i++)
        {
            frame();
            game.Input.SendMove(Vector2.Lerp(begin, end, i / (float)steps));
        }
        Frames(6); // rests, so that nothing flies on
        game.Input.SendRelease(end);
        Finish();
    }

    /// <summary>Wheel steps over an object; above 0: up, or closer.</summary>
    internal void Scroll(string rest)
    {
        if (Words.Split(rest) is not [var name, var steps] || !Words.IsNumber(steps, out double number))
            throw new PilotException("Say over what and how many steps: scroll List -3");
        game.Input.SendMove(Reach(name));
        frame();
        game.Input.SendWheel((float)number);
        Finish();
    }

    internal void Press(string name)
    {
        if (!Enum.TryParse<Key>(name, out var key) || key == Key.None)
            throw new PilotException($"There is no key {name}; there is {string.Join(", ", Enum.GetNames<Key>().Skip(1))}.");
        game.Input.SendKeyDown(key);
        Frames(3);
        game.Input.SendKeyUp(key);
        Finish();
    }

    private static float PixelsPerUnit => MathF.Min(Game.Current.Screen.Width / 750, Game.Current.Screen.Height / 1334);

    private static Vector2? Offset(string text) =>
        text.Split(',') is [var x, var y] && Words.IsNumber(x, out double right) && Words.IsNumber(y, out double up)
            ? new((float)right, (float)up)
            : null;

    /// <summary>Waits until the object is still and free, as a player does.</summary>
    private Vector2 Reach(string name)
    {
        if (Offset(name) is { } pixel) // as a picture counts them, from its top
            return pixel with { Y = game.Screen.Height - pixel.Y };
        Vector2? before = null;
        string reason = "";
        for (int left = (int)(Patience * 60); left > 0; left--)
        {
            var thing = Targets.Find(game, name);
            var at = Targets.PointOf(thing);
            if (at.X < 0 || at.Y < 0 || at.X >= game.Screen.Width || at.Y >= game.Screen.Height)
                reason =
                    $"is outside the window, at {at.X.ToString("0", CultureInfo.InvariantCulture)},{at.Y.ToString("0", CultureInfo.InvariantCulture)}";
            else if (before is not { } last || Vector2.Distance(last, at) > 0.5f)
                reason = "does not stand still";
            else if (Targets.Cover(game, thing, at) is { } cover)
                reason = $"is covered by {cover.Path}";
            else
                return at;
            before = at;
            frame();
        }
        throw new PilotException($"{name} cannot be touched: it {reason}.");
    }

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            frame();
    }

    /// <summary>The game has seen all of it.</summary>
    private void Finish()
    {
        do frame();
        while (!game.Input.IsIdle);
        frame();
    }
}
