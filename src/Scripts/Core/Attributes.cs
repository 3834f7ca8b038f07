namespace Quillmoor.Scripts.Core;

/// <summary>Terms of an enumeration value's texts: its name, its description and others, in this order.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LocaleAttribute(params string[] keys) : Attribute
{
    public IReadOnlyList<string> Keys { get; } = keys;

    /// <summary>Beyond an end it is the last one there.</summary>
    public string? GetLocale(int index) => Keys.Count == 0 ? null : Keys[System.Math.Clamp(index, 0, Keys.Count - 1)];
}

/// <summary>What belongs to an enumeration value: the class that does its work, or a value of another enumeration.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class LinkedTypeAttribute : Attribute
{
    public LinkedTypeAttribute(Type type) => Type = type;

    public LinkedTypeAttribute(object value) => (Type, Value) = (value.GetType(), value);

    public Type Type { get; }
    public object? Value { get; }

    public T? GetValue<T>() => Value is T value ? value : default;
}
