namespace Core.TessalySDKProvider;

using Core.Api.CheatSystem;

/// <summary>The lines of the SDK's panels for testers.</summary>
internal static class CheatTexts
{
    internal static string Line(string label, object? value) => $"{label}<color=yellow>{value}</color>";

    internal static CheatMessageData Info(params IEnumerable<string> lines) => new(CheatMessageTypes.Info, string.Join('\n', lines));
}
