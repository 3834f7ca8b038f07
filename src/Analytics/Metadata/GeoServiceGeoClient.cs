/*
 * Finds the device's country by asking a web service and wraps the answer with the time it was
 * taken. GetGeoData chooses between a ready answer and a request; Ask turns a failed request into
 * an empty answer, and Read takes the code out of the JSON. Failures are logged and become a
 * special country code, so the subscriber gets a result in place of an error.
 */
namespace Framework.DataPlatform.GeoLocation;

using Newtonsoft.Json.Linq;

public sealed record GeoResult(string CountryCode, DateTime Time);

public interface IGeoClient
{
    /// <summary>One result for each subscription; it never fails.</summary>
    IObservable<GeoResult> GetGeoData();
}

/// <summary>Asks a web service in which country the device is.</summary>
public sealed class GeoServiceGeoClient(
    ILogger logger,
    string address,
    string accessKey,
    IDataPlatformConnectivityProvider connectivityProvider
) : IGeoClient
{
    private const string KUrlFormat = "{0}/check?access_key={1}";
    /// <summary>
    /// Used when nobody was asked or the answer names no country. Like the error code it is not
    /// empty, so MetadataChecker counts the country as known.
    /// </summary>
    private const string K_unknownCountryCode = "XX";
    private const string K_errorCountryCode = "YY";

    /// <summary>Without an address nobody is asked, and the country is unknown.</summary>
    public IObservable<GeoResult> GetGeoData() =>
        address == "" ? Observable.Return(new GeoResult(K_unknownCountryCode, connectivityProvider.AsyncScheduler.Now.UtcDateTime)) : Ask();

    /// <summary>
    /// Do must come before Catch, since Catch swallows the error and nothing would be logged after
    /// it. An empty answer from the service ends in the same error code as a failed request.
    /// </summary>
    private IObservable<GeoResult> Ask() =>
        connectivityProvider
            .ObservableWWW.Get(string.Format(KUrlFormat, address, Uri.EscapeDataString(accessKey)))
            .Do(_ => { }, error => logger.Error("Error encountered when contacting the geolocation service", error))
            .Catch(Observable.Return(""))
            .Select(answer => new GeoResult(
                answer == "" ? K_errorCountryCode : Read(answer),
                connectivityProvider.AsyncScheduler.Now.UtcDateTime
            ));

    private string Read(string answer)
    {
        try
        {
            // A missing, null or empty country_code gives the unknown code. One that holds an
            // object or array makes the cast throw ArgumentException, hence its place in the
            // filter below.
            return (string?)JObject.Parse(answer)["country_code"] is { Length: > 0 } code ? code : K_unknownCountryCode;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            logger.Critical("Error encountered when deserializing the geolocation result", new Exception($"Response : {answer}", e));
            return K_errorCountryCode;
        }
    }
}
