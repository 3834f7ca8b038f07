/*
 * Contract for a crash reporter that also takes breadcrumbs, log messages, timers, the user and
 * session properties. The null version only warns and keeps nothing, so callers need no check
 * whether a reporter is present.
 */
namespace Core.Api.TessalySDK.Analyse;

using static Core.Api.Injection.NullObject;

public enum LogMessageType
{
    ERROR,
    WARNING,
    OTHER,
}

/// <summary>Reports crashes, and what led to them.</summary>
public interface IAnalyseService
{
    void AppLaunched();
    void CrashTest();
    void BreadcrumbMessage(string text);
    void LogMessage(string text, LogMessageType type, Dictionary<string, string>? dataDict, bool isScreenshotRequired);
    /// <summary>
    /// The name ties the two calls together: StopTimer must be given the same one.
    /// </summary>
    void StartTimer(string timerName);
    void StopTimer(string timerName);
    void Login(string user, bool isHighValue);
    void SetSessionProperties(string propertyName, string propertyValue, bool isPermanent);
}

public sealed class NullAnalyseService : IAnalyseService
{
    public void AppLaunched() => Warn(this);

    /// <summary>
    /// Raises no crash here.
    /// </summary>
    public void CrashTest() => Warn(this);

    public void BreadcrumbMessage(string text) => Warn(this);

    public void LogMessage(string text, LogMessageType type, Dictionary<string, string>? dataDict, bool isScreenshotRequired) => Warn(this);

    public void StartTimer(string timerName) => Warn(this);

    public void StopTimer(string timerName) => Warn(this);

    public void Login(string user, bool isHighValue) => Warn(this);

    public void SetSessionProperties(string propertyName, string propertyValue, bool isPermanent) => Warn(this);

    /// <summary>
    /// Not in IAnalyseService, so it can be called only through the class itself.
    /// </summary>
    public void LogNullDebug() => Warn(this);
}
