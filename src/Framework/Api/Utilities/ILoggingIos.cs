namespace Core.Api.Utilities;

/// <summary>A log of the platform's own, where there is one.</summary>
public interface ILoggingIos
{
    void LogIos(string message);
}
