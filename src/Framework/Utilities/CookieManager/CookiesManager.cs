/*
 * Keeps cookies in memory in one CookieContainer, which decides by address which of them apply.
 * SetCookies fills it, GetCookies reads a ready header from it, and the removals either replace
 * the container or expire some of its cookies. Nothing is stored elsewhere, so Flush only logs.
 */
namespace Core.Utilities.CookieManager;

using System.Net;
using Container;
using Core.Api.LogService;
using Core.Api.Utilities;

/// <summary>Cookies for the length of a run. The log names them, but never shows what they hold.</summary>
public sealed class CookiesManager : ICookieManager
{
    private CookieContainer _cookies = new();

    [Inject]
    public ILogService LogService { get; set; }

    public string? GetCookies(string url)
    {
        LogService.LogDebug($"Try to get cookies for: <color=yellow>{url}</color>");
        // The container gives an empty header when no cookie fits, and callers get null instead.
        return _cookies.GetCookieHeader(new Uri(url)) is { Length: > 0 } header ? header : null;
    }

    public void SetCookies(string url, string cookieHeader)
    {
        // The text is split at semicolons: "a=1; b=2" is stored as two cookies, a and b.
        foreach (var cookie in cookieHeader.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            LogService.LogDebug($"Try to cache cookie: <color=yellow>{cookie.Split('=')[0]}</color> to <color=yellow>{url}</color> url");
            _cookies.SetCookies(new Uri(url), cookie);
        }
    }

    public bool AreCookiesEnabled() => true;

    public void RemoveAllCookies()
    {
        _cookies = new();
        LogService.LogDebug("All cookies is cleared");
    }

    public void RemoveSessionCookies()
    {
        // A cookie without an expiry date has the default Expires. These are the container's own
        // objects, so marking them as expired is enough.
        foreach (var cookie in _cookies.GetAllCookies().Where(c => c.Expires == default))
            cookie.Expired = true;
        LogService.LogDebug("Session cookies is cleared");
    }

    public void Flush() => LogService.LogDebug("Cookies is flushed");
}
