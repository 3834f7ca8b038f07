/*
 * Keeps the facts about this installation in the game's settings, so that they outlast a run.
 * InstallationDataStore gives each fact a key and a type, and PrefsManager turns it into a
 * settings entry, adding a common prefix and handling missing values and dates. Nothing is cached
 * here, so a read goes to the settings and sees the latest write.
 */
namespace Framework.DataPlatform.Installation;

using System.Globalization;

/// <summary>What is known of this installation, in the settings.</summary>
public sealed class InstallationDataStore : IInstallationMetadata
{
    /// <summary>
    /// These keys name entries already saved on devices; after a change the old values would no
    /// longer be found.
    /// </summary>
    private const string Sequence = "Event.LastSequenceNumber";
    private const string Build = "Installation.AppBuildNumber";
    private const string FirstCountry = "Installation.CountryCode";
    private const string Country = "Installation.CurrentCountryCode";
    private const string CountryTime = "Installation.LastCountryCodeUpdateTime";
    private const string Installed = "Installation.Time";

    /// <summary>
    /// Written as text but read as a number. The getter gives a plain int, so it is not null even
    /// after null was set and the entry deleted.
    /// </summary>
    public int? CurrentSequenceNumber
    {
        get => PrefsManager.GetInt(Sequence);
        set => PrefsManager.SetText(Sequence, value?.ToString(CultureInfo.InvariantCulture));
    }
    public string? VersionAtInstall
    {
        get => PrefsManager.GetText(Build);
        set => PrefsManager.SetText(Build, value);
    }
    /// <summary>
    /// The first country found, which MetadataModel does not overwrite once it is set;
    /// CurrentCountryCode follows later lookups.
    /// </summary>
    public string? CountryCode
    {
        get => PrefsManager.GetText(FirstCountry);
        set => PrefsManager.SetText(FirstCountry, value);
    }
    public string? CurrentCountryCode
    {
        get => PrefsManager.GetText(Country);
        set => PrefsManager.SetText(Country, value);
    }
    public DateTime? LastCountryCodeUpdateTime
    {
        get => PrefsManager.GetDate(CountryTime);
        set => PrefsManager.SetDate(CountryTime, value);
    }
    public DateTime? InstallTime
    {
        get => PrefsManager.GetDate(Installed);
        set => PrefsManager.SetDate(Installed, value);
    }
    /// <summary>
    /// This store keeps no record of an earlier installation, so both of these stay null.
    /// </summary>
    public DateTime? FirstInstallTime => null;
    public string? VersionAtFirstInstall => null;
}

/// <summary>The pipeline's corner of the settings. Setting none deletes.</summary>
public static class PrefsManager
{
    private const string Prefix = "DataPlatform.";
    /// <summary>
    /// Used without the prefix, unlike the names passed to the methods below.
    /// </summary>
    private const string AttributionSentKey = "AttributionData.Sent";

    private static Settings Settings => Game.Current.Settings;

    public static bool AttributionSent
    {
        get => Settings.GetInt(AttributionSentKey) > 0;
        set => Settings.Set(AttributionSentKey, value ? 1 : 0);
    }

    public static int GetInt(string name) => Settings.GetInt(Prefix + name);

    /// <summary>
    /// A missing and an empty entry both give null, so callers have one case to test.
    /// </summary>
    public static string? GetText(string name) => Settings.GetText(Prefix + name) is { Length: > 0 } text ? text : null;

    public static void SetText(string name, string? text)
    {
        if (text == null)
            Settings.Delete(Prefix + name);
        else
            Settings.Set(Prefix + name, text);
    }

    /// <summary>
    /// Missing or unreadable text gives null. The result is in UTC, and text without a zone is
    /// taken as UTC.
    /// </summary>
    public static DateTime? GetDate(string name) =>
        DateTime.TryParse(
            GetText(name),
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var date
        )
            ? date
            : null;

    /// <summary>
    /// Converted to UTC before writing, so a local 14:00 at UTC+2 is stored and read back as 12:00
    /// UTC. A time of unspecified kind is taken as local.
    /// </summary>
    public static void SetDate(string name, DateTime? date) =>
        SetText(name, date?.ToUniversalTime().ToString("O", CultureInfo.InvariantCulture));
}
