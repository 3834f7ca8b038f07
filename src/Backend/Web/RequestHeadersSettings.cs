namespace Core.CorvaneProvider;

using System.Globalization;
using Platform.Device;

public sealed record HeaderData(string Name, string Value);

/// <summary>What every request says about game and device.</summary>
public static class RequestHeadersSettings
{
    private const string ENVIRONMENT_HEADER_NAME = "cv-env";

    private static IRemoteEnvironmentService? _environmentService;
    private static HeaderData[]? _headersData;

    /// <summary>As they were at the first request.</summary>
    public static IReadOnlyList<HeaderData> HeadersData => _headersData ??= Build();

    public static void Initialize(IRemoteEnvironmentService environmentService)
    {
        _environmentService = environmentService;
        Game.Current.Forgetting += Forget;
    }

    public static void AddHeaders(IDictionary<string, string> request, string? environment)
    {
        foreach (var (name, value) in HeadersData)
            request[name] = value;
        request[ENVIRONMENT_HEADER_NAME] = GetEnvironment(environment);
    }

    public static string GetEnvironment(string? environment) =>
        string.IsNullOrEmpty(environment) ? _environmentService?.CurrentLocalEnvironment?.Id ?? "" : environment;

    private static HeaderData[] Build()
    {
        var game = Game.Current;
        game.Forgetting += Forget;
        return
        [
            new("cv-os", DeviceFacts.PlatformName.ToLowerInvariant()),
            new("cv-version", $"{game.Options.Version}"),
            new(ENVIRONMENT_HEADER_NAME, GetEnvironment(null)),
            new("cv-build", game.Resources.Get<string>("BuildPipeline/buildNumber")?.Trim() ?? "0"),
            new("cv-timezone", (-(int)game.Clock.Calendar.GetLocalNow().Offset.TotalMinutes).ToString(CultureInfo.InvariantCulture)),
            new("cv-language", (game.Texts.Device ?? game.Texts.Languages[0]).Code),
        ];
    }

    private static void Forget()
    {
        Game.Current.Forgetting -= Forget;
        (_environmentService, _headersData) = (null, null);
    }
}

/// <summary>The cookie by which the backend knows who has signed in. It lasts until the game starts afresh.</summary>
public static class CookiesSettings
{
    private static string? _sessionCookie;

    /// <summary>An answer without a cookie leaves the session as it is.</summary>
    public static void SetSessionCookie(string? cookie)
    {
        if (cookie?.Split(';')[0] is not { Length: > 0 } session)
            return;
        if (_sessionCookie == null)
            Game.Current.Forgetting += Forget;
        _sessionCookie = session;
    }

    public static void AddCookies(IDictionary<string, string> request)
    {
        if (_sessionCookie != null)
            request["Cookie"] = _sessionCookie;
    }

    internal static void Forget()
    {
        Game.Current.Forgetting -= Forget;
        _sessionCookie = null;
    }
}
