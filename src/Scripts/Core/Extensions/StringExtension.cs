/*
 * Small text helpers: one capitalises the first character by invariant rules and throws on null or
 * empty input, the other passes null through.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using System.Diagnostics.CodeAnalysis;

public static class StringExtension
{
    public static string FirstCharToUpper(this string? input) =>
        string.IsNullOrEmpty(input)
            ? throw new ArgumentException("input cannot be null or empty", nameof(input))
            : char.ToUpperInvariant(input[0]) + input[1..];

    [return: NotNullIfNotNull(nameof(input))]
    public static string? ReplaceCommaToDot(this string? input) => input?.Replace(',', '.');
}
