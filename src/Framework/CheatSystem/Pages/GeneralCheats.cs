/*
 * Builds the page on which testers read and copy the facts of their build: engine, platform,
 * version, log filter, commit and packages. BuildFacts reads the build number from the resources
 * and the rest from assembly metadata and the runtime. The page's methods wrap such values in rich
 * text as messages, or copy them to the clipboard. The package lists come from PackageProvider and
 * are formatted here line by line.
 */
namespace Core.CheatSystem;

using System.Globalization;
using System.Reflection;
using Core.Api.CheatSystem;
using Platform.Device;
using static Core.Api.CheatSystem.CheatMethodTypes;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>What this build knows about itself.</summary>
public static class BuildFacts
{
    /// <summary>-1 when it has none.</summary>
    public static int Number =>
        int.TryParse(Game.Current.Resources.Get<string>("BuildPipeline/buildNumber"), CultureInfo.InvariantCulture, out int number)
            ? number
            : -1;

    public static string EngineVersion => $"{typeof(Game).Assembly.GetName().Version?.ToString(2)} on .NET {Environment.Version}";

    /// <summary>The compiler writes it behind the version: "1.0.0+3fa9...".</summary>
    public static string Commit =>
        typeof(BuildFacts).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')
            is [_, var hash]
            ? hash
            : "";
}

/// <summary>Tells testers which build they have.</summary>
[CheatClass("General"), CheatContext(FrameworkContext), CheatSortingOrder(400)]
public sealed class GeneralCheats
{
    /// <summary>
    /// Read once, when the page is created. Commit splits at '+' and wants exactly two parts, so a
    /// version with no '+' or with several gives an empty hash.
    /// </summary>
    private readonly string _gitBranchName = "",
        _gitCommitHash = BuildFacts.Commit;

    /// <summary>
    /// CheatMessageView strips the \r again and may swap the named colour for a readable one, which
    /// works just for tags written exactly as &lt;color=name&gt;.
    /// </summary>
    [CheatGroup("build_data", "Build Data"), CheatMethod("build_info", "Build Info", Message)]
    public CheatMessageData BuildInfo() =>
        Info(
            $"Engine: <color=yellow>{BuildFacts.EngineVersion}</color>\r\nPlatform: <color=yellow>{DeviceFacts.PlatformName}</color>"
                + $"\r\nBuild: <color=yellow>{BuildFacts.Number}</color>\r\nApp Version: <color=yellow>{Game.Current.Options.Version}</color>"
        );

    /// <summary>This engine's log cannot be switched off, only filtered.</summary>
    [CheatGroup("log_info", "Log info"), CheatMethod("engine_log_info", "Engine Logger", Message)]
    public CheatMessageData EngineLoggerInfo() =>
        Info(
            $"<color=#FAFF00>Enabled:</color> <color=green>True</color>\n<color=#FAFF00>Log Type:</color> <color=white>{Log.Filter}</color>"
        );

    [CheatGroup("log_info", "Log info"), CheatMethod("engine_log_warning", "Engine Logger", Message)]
    public CheatMessageData EngineLoggerWarning() =>
        Warning(
            "If the Logger is disabled, the crash reporting will not work.\nPlease, make sure that <color=#FAFF00>Log.Filter lets errors through</color>"
        );

    [CheatGroup("git_info", "Git Helper"), CheatMethod("git_info_message", "", Message)]
    public CheatMessageData ChestInfoMessage() =>
        Info(
            Lines(
                $"Git Branch : <color=yellow>{_gitBranchName}</color>",
                "Commit Message : <color=yellow></color>",
                $"Commit Hash : <color=yellow>{ShortGitHash(_gitCommitHash)}</color>"
            )
        );

    [CheatGroup("git_info", "Copy Git Branch"), CheatMethod("git_buttons_git_branch", "Copy Git Branch", Operation)]
    public void CopyGitBranch() => Game.Current.Clipboard.Copy(_gitBranchName);

    /// <summary>
    /// Copies the full hash, whereas the message above shows the shortened one.
    /// </summary>
    [CheatGroup("git_info", "Copy Commit Hash"), CheatMethod("git_buttons_git_commit", "Copy Commit Hash", Operation)]
    public void CopyGitCommit() => Game.Current.Clipboard.Copy(_gitCommitHash);

    [CheatGroup("group_package", "Framework Packages"), CheatMethod("id_general_package", "", Message)]
    public CheatMessageData GetFrameworkPackages() => Packages(PackageProvider.FrameworkPackages);

    [CheatGroup("group_package", "Other Packages"), CheatMethod("id_general_otherPackage", "", Message)]
    public CheatMessageData GetOtherPackages() => Packages(PackageProvider.OtherPackages);

    /// <summary>
    /// The slice takes 11 characters, which the test for more than 10 guarantees. "3fa9b1c7d2e8"
    /// becomes "[3fa9b1c7d2e]"; a hash of 10 or fewer characters comes back as it is, without
    /// brackets.
    /// </summary>
    public static string ShortGitHash(string hash) => hash.Length > 10 ? $"[{hash[..11]}]" : hash;

    /// <summary>
    /// Needs at least a name and a version and ignores further parts: "audio:1.2.0" gives a line,
    /// while "audio" gives "", which Packages filters out.
    /// </summary>
    public static string GetColoredPackageLine(string entry) =>
        entry.Split(':') is [var name, var version, ..] ? $"<b>{name}</b> : <color=yellow>{version}</color>." : "";

    /// <summary>
    /// Entries that could not be split are dropped here, so they leave no blank lines in the
    /// message.
    /// </summary>
    private static CheatMessageData Packages(List<string> packages) =>
        Info(Lines(packages.Select(GetColoredPackageLine).Where(line => line != "")));
}
