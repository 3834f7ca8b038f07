namespace Core.Api.Injection;

/// <summary>What null objects write into the program's log.</summary>
public static class NullDebug
{
    public static void Log(Type type) => Engine.Log.Info(Line(type));

    public static void LogWarning(Type type) => Engine.Log.Warning(Line(type));

    public static void LogError(Type type) => Engine.Log.Error(Line(type));

    private static string Line(Type type) => $"{type.Name} is null class";
}

/// <summary>A null object stands behind a contract whose package is not installed: callers get empty answers and a
/// line in the log instead of having to ask whether there is a service. Its events keep no listeners, as they are
/// never raised.</summary>
public static class NullObject
{
    public static void Warn(object service) => NullDebug.LogWarning(service.GetType());

    public static T Warn<T>(object service, T answer)
    {
        Warn(service);
        return answer;
    }

    /// <summary>For calls that a real service would have to wait for: callers go on in a later turn.</summary>
    public static async Task<T> WarnLater<T>(object service, T answer)
    {
        await Task.Yield();
        return Warn(service, answer);
    }
}
