namespace Core.Utilities.Enums;

using System.ComponentModel;
using System.Reflection;

public static class EnumsHelper
{
    /// <summary>The value's description at that place, or its name.</summary>
    public static string ToDescription(this Enum value, int pos = 0)
    {
        var name = value.ToString();
        var texts = value.GetType().GetField(name)?.GetCustomAttributes<DescriptionAttribute>();
        return texts?.ElementAtOrDefault(pos)?.Description ?? name;
    }
}
