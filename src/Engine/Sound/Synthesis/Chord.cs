namespace Engine;

/// <summary>The tones that belong together for a while, written as musicians do: D, Bm7, Gmaj9, A7sus4, D/F#.</summary>
internal sealed class Chord
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["9"] = [0, 2, 4, 7, 10],
        ["m9"] = [0, 2, 3, 7, 10],
        ["maj9"] = [0, 2, 4, 7, 11],
        ["add9"] = [0, 2, 4, 7],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
    };

    private readonly int[] _tones; // half tones above C, rising
    private readonly int _bass;

    internal Chord(string name)
    {
        var parts = name.Split('/');
        int root = ToneOf(parts[0], out string kind);
        if (!Kinds.TryGetValue(kind, out var tones))
            throw new FormatException($"\"{name}\" is no chord{Spelling.Hint(kind, Kinds.Keys)}");
        _bass = parts.Length > 1 ? ToneOf(parts[1], out _) : root;
        _tones = [.. tones.Select(t => (root + t) % 12).Order()];
    }

    /// <summary>Reads a letter and its sign, as in "F#".</summary>
    /// <returns>Half tones above C.</returns>
    internal static int ToneOf(string text, out string rest)
    {
        int letter = text == "" ? -1 : "C D EF G A B".IndexOf(text[0]);
        if (letter < 0 || text[0] == ' ')
            throw new FormatException($"\"{text}\" does not begin with a note from A to G.");
        int sign =
            text.Length < 2 ? 0
            : text[1] == '#' ? 1
            : text[1] == 'b' ? -1
            : 0;
        rest = text[(sign == 0 ? 1 : 2)..];
        return (letter + sign + 12) % 12;
    }

    /// <summary>The n-th tone of the chord from a pitch upwards; 1 is the first.</summary>
    internal int Tone(int n, int from)
    {
        int first = Array.FindIndex(_tones, t => t >= from % 12),
            at = (first < 0 ? _tones.Length : first) + n - 1;
        return from / 12 * 12 + at / _tones.Length * 12 + _tones[at % _tones.Length];
    }

    /// <summary>Its lowest tone, from a pitch upwards.</summary>
    internal int Bass(int from) => from + (_bass - from % 12 + 12) % 12;
}
