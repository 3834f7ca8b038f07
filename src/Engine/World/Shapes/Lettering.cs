using System.Numerics;

namespace Engine;

/// <summary>Letters drawn with a round pen on a grid 4 wide and 6 high; corners are rounded off.
/// For signs, gate numbers and runway numbers.</summary>
public static class Lettering
{
    // Each pair of digits is a point (column, row from below); a slash lifts the pen.
    private const string Pen = """
        A 00 06 46 40/03 43
        B 03 33 36 06 00 40 43 33
        C 46 06 00 40
        D 00 06 26 44 42 20 00
        E 46 06 00 40/03 33
        F 46 06 00/03 33
        G 46 06 00 40 43 23
        H 00 06/40 46/03 43
        I 20 26
        J 46 40 00 02
        K 00 06/46 03 40
        L 06 00 40
        M 00 06 23 46 40
        N 00 06 40 46
        O 20 40 46 06 00 20
        P 00 06 46 43 03
        Q 20 40 46 06 00 20/22 40
        R 00 06 46 43 03/23 40
        S 46 06 03 43 40 00
        T 06 46/26 20
        U 06 00 40 46
        V 06 20 46
        W 06 10 24 30 46
        X 06 40/00 46
        Y 06 23 46/23 20
        Z 06 46 00 40
        0 20 40 46 06 00 20
        1 15 26 20
        2 06 46 43 03 00 40
        3 06 46 40 00/13 43
        4 06 03 43/46 40
        5 46 06/06 04/04 34 43 41 30 00
        6 46 06 00 40 43 03
        7 06 46 10
        8 23 03 06 46 43 03 00 40 43 23
        9 00 40 46 06 03 43
        """;

    private static readonly Dictionary<char, string[]> Strokes = Pen.Split('\n', StringSplitOptions.TrimEntries)
        .ToDictionary(line => line[0], line => line[2..].Split('/'));

    public static bool Knows(char letter) => letter == ' ' || Strokes.ContainsKey(letter);

    /// <summary>Stands on y = 0, centred on x = 0, readable from +z.</summary>
    /// <param name="pen">Half the width of a stroke, on the grid.</param>
    /// <param name="depth">How far the strokes bulge, on the grid.</param>
    public static Shape Write(Sculptor sculptor, string text, float height, Paint paint, float pen = 0.52f, float depth = 0.5f)
    {
        var shape = new Shape();
        float gap = 2 * pen + 0.75f,
            x = -(text.Sum(Width) + gap * (text.Length - 1)) / 2;
        foreach (char letter in text)
        {
            if (Strokes.TryGetValue(letter, out var strokes))
                foreach (var stroke in strokes)
                    shape.Add(sculptor.Tube(paint, pen, 8, Rounded(Points(stroke))).Move(x - Left(letter), pen, 0));
            x += Width(letter) + gap;
        }
        float unit = height / (6 + 2 * pen);
        return shape.Grow(new Vector3(-unit, unit, unit * depth / pen)); // whoever looks at a face sees x run to the left
    }

    private static float Width(char letter) =>
        letter switch
        {
            'I' => 0,
            '1' => 1,
            _ => 4,
        };

    private static float Left(char letter) =>
        letter switch
        {
            'I' => 2,
            '1' => 1,
            _ => 0,
        };

    private static Vector3[] Points(string stroke) => Array.ConvertAll(stroke.Split(' '), p => new Vector3(p[0] - '0', p[1] - '0', 0));

    private static Vector3[] Rounded(Vector3[] path)
    {
        var result = new List<Vector3> { path[0] };
        for (int i = 1; i + 1 < path.Length; i++)
        {
            var (a, b, c) = (path[i - 1], path[i], path[i + 1]);
            var from = b + Vector3.Normalize(a - b) * MathF.Min(1.2f, (a - b).Length() * 0.49f);
            var to = b + Vector3.Normalize(c - b) * MathF.Min(1.2f, (c - b).Length() * 0.49f);
            for (int k = 0; k <= 4; k++)
                result.Add(Vector3.Lerp(Vector3.Lerp(from, b, k / 4f), Vector3.Lerp(b, to, k / 4f), k / 4f));
        }
        result.Add(path[^1]);
        return result.ToArray();
    }
}
