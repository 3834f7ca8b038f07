/*
 * Carries out the tester's cheat, right-button and typing commands on the running game, and ends
 * each by running a frame so that the game takes in what was done.
 */
using Core.Api.CheatSystem;
using Core.CheatSystem;

namespace Pilot;

/// <summary>What a tester does with the hidden menu.</summary>
internal sealed class Cheating(Game game, Action frame, TextWriter output)
{
    internal void Press(string rest)
    {
        if (!game.Options.HasCheats)
            throw new PilotException("The menu is not there: start the pilot with --cheats.");
        var words = Words.Split(rest);
        var presser = new CheatPresser(Expression.Bound<ICheatService>(game)!);
        // Filled inside game.Do and written only afterwards; null means that there is nothing to
        // show.
        string? shown = null;
        game.Do(() => shown = presser.Press(words.FirstOrDefault() ?? "", [.. words.Skip(1)]));
        if (shown != null)
            output.WriteLine(shown);
        frame();
    }

    internal void HoldRightButton(Action wait)
    {
        game.Input.SendPress(game.Input.Pointer, (int)MouseButtonType.Right);
        // The caller's wait runs frames between press and release, which makes it a hold and not a
        // click.
        wait();
        game.Input.SendRelease(game.Input.Pointer, (int)MouseButtonType.Right);
        frame();
    }

    /// <summary>In place of what the field held.</summary>
    internal void Type(string text)
    {
        (game.Interface.Writing ?? throw new PilotException("Tap a field first.")).Text = "";
        // Quotes around the text are taken off. Going by runes sends a character outside the basic
        // plane as one code point, not as two halves.
        foreach (var letter in text.Trim('"').EnumerateRunes())
            game.Input.SendText(letter.Value);
        frame();
    }
}
