namespace Core.Api.Utilities;

/// <summary>The cookies that web requests carry.</summary>
public interface ICookieManager
{
    string? GetCookies(string url);

    /// <param name="cookieHeader">As in "a=1; b=2".</param>
    void SetCookies(string url, string cookieHeader);

    bool AreCookiesEnabled();
    void RemoveAllCookies();
    void RemoveSessionCookies();
    void Flush();
}
