/*
 * Turns the text of an attribute or element into a value by its type alone. Read tries
 * enumerations, booleans, vectors, rotations and rectangles in turn, and leaves other types to the
 * parser that Parsing.Of finds. Numbers splits and counts the comma-separated parts for the
 * vector-like types. Text that these checks refuse ends in a FormatException whose message is
 * meant for whoever edits the file.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Values that need no surroundings: numbers, names, vectors, and whatever a class can parse itself.</summary>
internal static class PlainValues
{
    /// <exception cref="FormatException">Says how to write it right.</exception>
    internal static object Read(Type type, string text)
    {
        if (type.IsEnum)
            return Enumerated(type, text);
        if (type == typeof(bool))
            return text is "true" or "false" ? text == "true" : throw new FormatException($"\"{text}\" is neither true nor false.");
        if (type == typeof(Vector2))
            return Numbers(text, 1, 2) is var v && v.Length == 1 ? new Vector2(v[0]) : new Vector2(v);
        // One number fills all three axes, two leave z at 0: "2" gives (2, 2, 2) and "1,2" gives
        // (1, 2, 0).
        if (type == typeof(Vector3))
            return Numbers(text, 1, 2, 3) is var v && v.Length == 1 ? new Vector3(v[0]) : new Vector3(v[0], v[1], v.ElementAtOrDefault(2));
        if (type == typeof(Vector4))
            return Numbers(text, 1, 4) is var v && v.Length == 1 ? new Vector4(v[0]) : new Vector4(v);
        if (type == typeof(Quaternion))
            return Angles.ToRotation(new(Numbers(text, 3)));
        if (type == typeof(Rect))
            return Numbers(text, 4) is var v ? new Rect(v[0], v[1], v[2], v[3]) : default;
        return Parsing.Of(type) is { } parse
            ? parse(text)
            : throw new FormatException($"A {type.Name} cannot be written as text. Give it an element of its own with its fields.");
    }

    /// <summary>Its text has commas of its own.</summary>
    internal static bool HasCommas(Type type) =>
        type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Quaternion) || type == typeof(Rect);

    internal static object Enumerated(Type type, string text)
    {
        // Enum.TryParse would also take a number, even one that no name stands for, so text that
        // starts with a digit or a minus is turned away first. Upper and lower case must match.
        if (text != "" && !char.IsAsciiDigit(text[0]) && text[0] != '-' && Enum.TryParse(type, text, out var value))
            return value;
        throw new FormatException($"{type.Name} has no \"{text}\"{Spelling.Hint(text, Enum.GetNames(type))}");
    }

    private static float[] Numbers(string text, params int[] counts)
    {
        // Empty text splits into one empty part, which fails to parse, so it throws instead of
        // giving no numbers. The invariant culture keeps the point as decimal sign on every
        // machine, and spaces around a number are allowed.
        var parts = text.Split(',');
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"\"{text}\" should be numbers with commas between them.");
        return counts.Contains(numbers.Length)
            ? numbers
            : throw new FormatException($"\"{text}\" should have {string.Join(" or ", counts)} numbers.");
    }
}
