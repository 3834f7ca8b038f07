namespace Core.Enums;

/// <summary>One kind of attribute on the values of one enumeration, for whoever asks in every frame: nothing is boxed.</summary>
internal static class Marks<TEnum, TMark>
    where TEnum : struct, Enum
    where TMark : Attribute
{
    private static readonly Dictionary<TEnum, TMark?> All = Enum.GetValues<TEnum>()
        .Distinct()
        .ToDictionary(value => value, value => value.GetAttribute<TMark>());

    public static TMark? Of(TEnum value) => All.GetValueOrDefault(value);
}
