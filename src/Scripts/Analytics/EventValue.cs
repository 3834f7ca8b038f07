namespace Quillmoor.Scripts.Analytics;

/// <summary>A text, number or flag in an event. Those that come again and again are boxed once; a missing text is empty.</summary>
internal readonly record struct EventValue(object Boxed)
{
    private static readonly object True = true,
        False = false,
        One = 1.0;
    private static readonly object[] Counts = [.. Enumerable.Range(0, 64).Cast<object>()];

    public static implicit operator EventValue(string? text) => new(text ?? "");

    public static implicit operator EventValue(bool flag) => new(flag ? True : False);

    public static implicit operator EventValue(int number) => new((uint)number < Counts.Length ? Counts[number] : number);

    public static implicit operator EventValue(float number) => new(number);

    public static implicit operator EventValue(double number) => new(number == 1 ? One : number);
}
