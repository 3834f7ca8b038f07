/*
 * Takes the middle part of a three-part web token, turns it from Base64Url into text and reads
 * that as JSON. JwtDecoder.Decode serves any class and lets decoding errors through. JWTExtension
 * serves JwtPayload alone, logs such errors and returns null. Both use the same byte decoding in
 * JwtDecoder.
 */
namespace Core.Utilities.JWT;

using System.Text;
using Core.Utilities.Json;
using Newtonsoft.Json;

/// <summary>Reads what a web token claims. Whether the claims are true is for the server to say.</summary>
public static class JwtDecoder
{
    /// <summary>A token without three parts gives none; one whose middle part cannot be read fails.</summary>
    public static T? Decode<T>(string? token)
        where T : class
    {
        // Returns without a log entry, unlike DecodePayload, which reports an empty token as an
        // error.
        if (string.IsNullOrEmpty(token))
            return null;
        var parts = token.Split('.');
        if (parts.Length == 3)
            return JsonConvert.DeserializeObject<T>(Encoding.UTF8.GetString(Base64UrlDecode(parts[1])));
        Log.Error($"That is not a valid token (expected 3 parts but has {parts.Length}).");
        return null;
    }

    /// <summary>
    /// Base64Url writes - and _ for + and / and omits the padding, which FromBase64String needs.
    /// The length is rounded up to a multiple of 4: for 6 characters (6 + 3) / 4 * 4 is 8, so two =
    /// are added, while 8 stay 8.
    /// </summary>
    public static byte[] Base64UrlDecode(string input) =>
        Convert.FromBase64String(input.Replace('-', '+').Replace('_', '/').PadRight((input.Length + 3) / 4 * 4, '='));
}

public static class JWTExtension
{
    public static JwtPayload? DecodePayload(this string? token)
    {
        if (string.IsNullOrEmpty(token))
        {
            Log.Error("Token is null or empty");
            return null;
        }
        var parts = token.Split('.');
        if (parts.Length != 3)
        {
            Log.Error("Invalid JWT token format");
            return null;
        }
        // Only bad Base64 and bad JSON turn into null; other exceptions reach the caller.
        try
        {
            return JsonConvert.DeserializeObject<JwtPayload>(Base64UrlDecode(parts[1]));
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            Log.Error($"Error while decoding jwt token. Exception: {e}]");
            return null;
        }
    }

    public static bool TryDecodePayload(this string? token, out JwtPayload? payload) => (payload = DecodePayload(token)) != null;

    public static string Base64UrlDecode(string input) => Encoding.UTF8.GetString(JwtDecoder.Base64UrlDecode(input));
}
