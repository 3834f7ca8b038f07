namespace Core.Utilities.Logging;

using Core.Api.Utilities;

/// <summary>This platform has no log of its own.</summary>
public sealed class LoggingIos : ILoggingIos
{
    public void LogIos(string message) { }
}
