using System.Globalization;

namespace Engine;

/// <summary>A way into a state, and what must hold to take it: "Sit if IsSit and Level>2 and not IsPanic".
/// A trigger is used up by the way that it opens.</summary>
public sealed class AnimatorWay
{
    private readonly Condition[] _conditions;

    private AnimatorWay(string to, Condition[] conditions) => (To, Hash, _conditions) = (to, Animator.Hash(to), conditions);

    public string To { get; }
    internal int Hash { get; }

    /// <summary>Without a condition it opens when the clip has ended.</summary>
    internal bool IsAtEnd => _conditions.Length == 0;

    internal bool IsOpen(AnimatorValues values)
    {
        foreach (var condition in _conditions)
            if (!condition.Holds(values))
                return false;
        return true;
    }

    /// <summary>Triggers that were needed are gone.</summary>
    internal void Take(AnimatorValues values)
    {
        foreach (var condition in _conditions)
            values.Use(condition.Hash);
    }

    public static AnimatorWay Parse(string text)
    {
        var parts = text.Split(" if ", StringSplitOptions.TrimEntries);
        if (parts.Length > 2 || parts[0].Length == 0 || parts[0].Contains(' '))
            throw new FormatException(
                $"\"{text}\" is no way. Write \"Sit if IsSit and Level>2\", or only the state to go to at the clip's end."
            );
        return new(parts[0], parts.Length > 1 ? parts[1].Split(" and ").Select(Condition.Parse).ToArray() : []);
    }

    private readonly record struct Condition(int Hash, char Compare, float With)
    {
        internal bool Holds(AnimatorValues values)
        {
            float value = values[Hash];
            return Compare switch
            {
                '>' => value > With,
                '<' => value < With,
                '=' => value == With,
                _ => value != 0,
            };
        }

        internal static Condition Parse(string text)
        {
            text = text.Trim();
            if (text.StartsWith("not "))
                return new(Animator.Hash(text[4..].Trim()), '=', 0);
            int sign = text.IndexOfAny(['>', '<', '=']);
            if (sign < 0)
                return new(Animator.Hash(text), ' ', 0);
            return float.TryParse(text[(sign + 1)..], NumberStyles.Float, CultureInfo.InvariantCulture, out float with)
                ? new(Animator.Hash(text[..sign].Trim()), text[sign], with)
                : throw new FormatException($"\"{text}\" should compare with a number.");
        }
    }
}

/// <summary>What code has told an animator: numbers, switches and triggers, by the hash of their names.</summary>
internal sealed class AnimatorValues
{
    private readonly Dictionary<int, float> _values = [];
    private readonly HashSet<int> _triggers = [];

    internal float this[int hash]
    {
        get => _triggers.Contains(hash) ? 1 : _values.GetValueOrDefault(hash);
        set => _values[hash] = value;
    }

    internal bool HasTriggers => _triggers.Count > 0;

    internal bool IsTriggered(int hash) => _triggers.Contains(hash);

    internal void Trigger(int hash) => _triggers.Add(hash);

    internal void Use(int hash) => _triggers.Remove(hash);

    internal void Clear()
    {
        _values.Clear();
        _triggers.Clear();
    }
}
