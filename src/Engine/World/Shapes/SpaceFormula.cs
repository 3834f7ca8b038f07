/*
 * Turns a text formula into a function of a point by recursive descent: Sum reads Products,
 * Product reads Factors, and Factor goes back to Sum inside brackets, bars and function calls.
 * They move one shared read position through the text and return closures, so the text is read
 * once and only the closures run for each point. Region splits a list of comparisons into clauses
 * and makes each comparison a difference of two formulas that is above 0 where it holds. Text that
 * does not fit ends in a FormatException.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A number for each point of a shape's own space, written as "0.4 * (y - 0.26)". It knows x, y, z, the
/// distance r from the y axis, the angle a around it (0 to the right, 90 in front), |...|, and sin, cos (both of
/// degrees), sqrt, min and max.</summary>
internal sealed class SpaceFormula
{
    private readonly string _text;
    /// <summary>
    /// The name that stands for the point's X. Under ParseTime it is t, and x is then no known
    /// name.
    /// </summary>
    private string _first = "x";
    private int _at;

    private SpaceFormula(string text) => _text = text;

    /// <summary>With t as its one unknown, which is given as x.</summary>
    internal static Func<Vector3, float> ParseTime(string text) => Parse(text, "t");

    internal static Func<Vector3, float> Parse(string text) => Parse(text, "x");

    private static Func<Vector3, float> Parse(string text, string first)
    {
        var reader = new SpaceFormula(text) { _first = first };
        var formula = reader.Sum();
        // Sum stops at the first sign it cannot use, so only spaces may be left by now: "2 3"
        // fails before "3".
        return reader.Next() == '\0' ? formula : throw reader.Fault("an end");
    }

    private FormatException Fault(string wanted) => new($"\"{_text}\" is no formula: {wanted} is missing before \"{_text[_at..]}\".");

    /// <summary>The next sign that is no space; it stays there.</summary>
    private char Next()
    {
        while (_at < _text.Length && _text[_at] == ' ')
            _at++;
        return _at < _text.Length ? _text[_at] : '\0';
    }

    private bool Take(char sign)
    {
        if (Next() != sign)
            return false;
        _at++;
        return true;
    }

    private Func<Vector3, float> Sum()
    {
        var sum = Product();
        while (true)
        {
            // A new variable for each round, because closures capture variables and not values:
            // one that captured sum would end up calling itself. Each round wraps what was read so
            // far, so "5 - 2 - 1" is (5 - 2) - 1 = 2.
            var left = sum;
            if (Take('+') && Product() is var more)
                sum = p => left(p) + more(p);
            else if (Take('-') && Product() is var less)
                sum = p => left(p) - less(p);
            else
                return sum;
        }
    }

    private Func<Vector3, float> Product()
    {
        var product = Factor();
        while (true)
        {
            var left = product;
            if (Take('*') && Factor() is var times)
                product = p => left(p) * times(p);
            else if (Take('/') && Factor() is var by)
                product = p => left(p) / by(p);
            else
                return product;
        }
    }

    private Func<Vector3, float> Factor()
    {
        // Next also skips the spaces, which Number and Word do not do for themselves.
        char sign = Next();
        // "is var" matches whatever comes back and just names it. The minus takes a single factor,
        // so "-x * y" is (-x) * y.
        if (Take('-') && Factor() is var positive)
            return p => -positive(p);
        if (Take('|') && Sum() is var any)
            return Take('|') ? p => MathF.Abs(any(p)) : throw Fault("|");
        if (Take('(') && Sum() is var inner)
            return Take(')') ? inner : throw Fault(")");
        if (char.IsAsciiDigit(sign) || sign == '.')
            return Number();
        return Name(Word());
    }

    private Func<Vector3, float> Number()
    {
        int from = _at;
        while (_at < _text.Length && (char.IsAsciiDigit(_text[_at]) || _text[_at] == '.'))
            _at++;
        // The loop accepts any run of digits and dots, so "1.2.3" is refused here as a whole and
        // not read as 1.2.
        return float.TryParse(_text.AsSpan(from, _at - from), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? _ => number
            : throw Fault("a number");
    }

    private string Word()
    {
        int from = _at;
        while (_at < _text.Length && char.IsAsciiLetter(_text[_at]))
            _at++;
        return _text[from.._at];
    }

    private Func<Vector3, float> Name(string name)
    {
        if (name == _first)
            return p => p.X;
        switch (name)
        {
            case "y":
                return p => p.Y;
            case "z":
                return p => p.Z;
            case "r":
                return p => MathF.Sqrt(p.X * p.X + p.Z * p.Z);
            case "a":
                return p => MathF.Atan2(p.Z, p.X) * Angles.ToDegrees;
        }
        if (name.Length == 0 || !Take('('))
            throw Fault($"{_first} or a number");
        var of = Sum();
        // With one argument min and max get it twice and return it: max(y) is y.
        var other = Take(',') ? Sum() : of;
        if (!Take(')'))
            throw Fault(")");
        return name switch
        {
            "sin" => p => MathF.Sin(of(p) * Angles.ToRadians),
            "cos" => p => MathF.Cos(of(p) * Angles.ToRadians),
            "sqrt" => p => MathF.Sqrt(MathF.Max(0, of(p))),
            "min" => p => MathF.Min(of(p), other(p)),
            "max" => p => MathF.Max(of(p), other(p)),
            _ => throw new FormatException($"\"{name}\" is no function; there is sin, cos, sqrt, min and max."),
        };
    }
}

/// <summary>A part of space, written as comparisons that all hold there: "z > 0, 0.3 > y > 0.2".</summary>
public sealed class Region
{
    private Region(Func<Vector3, float>[] borders) => Borders = borders;

    /// <summary>All are above 0 inside.</summary>
    internal Func<Vector3, float>[] Borders { get; }

    /// <summary>
    /// ToArray runs the lazy steps at once, so a bad text throws here and not when the borders are
    /// first used.
    /// </summary>
    public static Region Parse(string text) => new(Clauses(text).SelectMany(Compare).ToArray());

    /// <summary>Parted by commas, but not by those of min and max.</summary>
    private static IEnumerable<string> Clauses(string text)
    {
        // Only a comma at depth 0 parts clauses: "min(x, y) > 0, z > 1" gives two. A comma at the
        // very end leaves an empty clause, which Compare refuses.
        int depth = 0,
            from = 0;
        for (int i = 0; i < text.Length; i++)
        {
            depth += text[i] switch
            {
                '(' => 1,
                ')' => -1,
                _ => 0,
            };
            if (text[i] != ',' || depth != 0)
                continue;
            yield return text[from..i];
            from = i + 1;
        }
        yield return text[from..];
    }

    private static IEnumerable<Func<Vector3, float>> Compare(string clause)
    {
        var sides = clause.Split('<', '>');
        if (sides.Length < 2)
            throw new FormatException($"\"{clause.Trim()}\" says no border. Write it like \"y > 0.2\" or \"0.3 > y > 0.2\".");
        // Split drops the signs, so each is looked up again in step with the sides around it. From
        // -1 the first search starts at 0.
        int sign = -1;
        for (int i = 0; i + 1 < sides.Length; i++)
        {
            sign = clause.IndexOfAny(['<', '>'], sign + 1);
            var (left, right) = (SpaceFormula.Parse(sides[i]), SpaceFormula.Parse(sides[i + 1]));
            // "0.3 > y > 0.2" gives 0.3 - y and y - 0.2, both 0.05 at y = 0.25. On the border
            // itself the result is 0, which Shape counts as outside.
            yield return clause[sign] == '>' ? p => left(p) - right(p) : p => right(p) - left(p);
        }
    }
}
