namespace Core.CheatSystem;

using System.Collections;
using System.Globalization;
using System.Reflection;
using Core.Api.CheatSystem;

/// <summary>How entries are read, by the menu and by scripts alike.</summary>
public static class CheatEntries
{
    /// <summary>The first of that kind that it depends on.</summary>
    public static CheatMethodReference? Helper(this CheatMethodReference entry, CheatMethodTypes kind) =>
        entry.Dependencies.Find(dependency => dependency.MethodType == kind);

    /// <summary>The parameters that a tester fills in.</summary>
    public static ParameterInfo[] Inputs(this CheatMethodReference entry) => [.. entry.ParametersInfo.Skip(entry.Link == null ? 0 : 1)];

    /// <summary>Of a toggle.</summary>
    public static bool IsSwitchedOn(this CheatMethodReference entry) =>
        Convert.ToBoolean(entry.Helper(CheatMethodTypes.DataGetter)?.Execute(), CultureInfo.InvariantCulture);

    /// <summary>Of a drop-down.</summary>
    public static List<string> Options(this CheatMethodReference entry) =>
        entry.Execute() is IEnumerable items ? [.. items.Cast<object?>().Select(TextOf)] : [];

    /// <summary>All that has a view, with enumerators spread out.</summary>
    public static IEnumerable<CheatMethodReference> Shown(this IEnumerable<CheatMethodReference> entries) =>
        entries
            .Where(entry => entry is { IsHidden: false, MethodType: not (CheatMethodTypes.None or CheatMethodTypes.Listener) })
            .SelectMany(entry => entry.MethodType == CheatMethodTypes.Enumerator ? entry.Dependencies.Shown() : [entry]);

    public static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
