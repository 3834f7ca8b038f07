/*
 * Lays the backend's translations over the game's texts during the boot. TranslationsInstaller
 * adds ImportTranslationsCommand to the sequence, and the command asks the localization service,
 * which takes the first Localization configuration and looks up its version. The answer comes by
 * callback, and the command holds on with RetainUntil until then.
 */
namespace Core.CorvaneProvider;

using Core.Boot;
using Core.RemoteConfig.Commands;

public interface ICorvaneLocalizationService
{
    /// <summary>Of the hosted file that was last handed out; empty for texts that came inline.</summary>
    string LocalizationVersion { get; }

    void LoadLocalization(Action<string, string>? onSuccess, Action? onFailed);
}

/// <summary>Hands out the first translations that the backend has published.</summary>
public sealed class CorvaneLocalizationService : ICorvaneLocalizationService
{
    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    [Inject]
    public IRemoteConfigFetcher RemoteConfigFetcher { get; set; }

    [Inject]
    public IConfigConverter ConfigConverter { get; set; }

    public string LocalizationVersion { get; private set; } = "";

    public void LoadLocalization(Action<string, string>? onSuccess, Action? onFailed) =>
        RemoteConfigService.GetConfigsByType<string>(
            ConfigType.Localization,
            configs =>
            {
                // Only the first entry is looked at: if its text is null the load has failed, even
                // when a later one has some.
                if (configs is [{ Key: var key, Result: { } text }, ..])
                {
                    // Set before the callback, so that onSuccess already finds the new version in
                    // the property.
                    LocalizationVersion = VersionOf(key);
                    onSuccess?.Invoke(text, LocalizationVersion);
                }
                else
                    onFailed?.Invoke();
            }
        );

    /// <summary>
    /// An unknown key, or a record that names no hosted version, gives an empty text.
    /// </summary>
    private string VersionOf(string key) =>
        RemoteConfigFetcher.TryGetCorvaneFullConfig(key, out var record)
        && ConfigConverter.TryCastToConfigData(CorvaneJson.TextOf(record.Content) ?? "", out var data)
            ? data?.StorageConfigVersion ?? ""
            : "";
}

public sealed class NullCorvaneLocalizationService : ICorvaneLocalizationService
{
    public string LocalizationVersion => "";

    public void LoadLocalization(Action<string, string>? onSuccess, Action? onFailed)
    {
        // The failure is still reported after the warning, as a caller such as
        // ImportTranslationsCommand waits for one of the two callbacks.
        Api.Injection.NullObject.Warn(this);
        onFailed?.Invoke();
    }
}

/// <summary>Stands below the remote configuration, and lays the backend's texts over the game's own.</summary>
public sealed class TranslationsInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(ImportTranslationsCommand)];

    protected override void MapInjections() { }
}

public sealed class ImportTranslationsCommand : PatientCommand
{
    [Inject]
    public ICorvaneLocalizationService Translations { get; set; }

    public override void Execute()
    {
        bool isAnswered = false;
        // Taken before the request, so that an answer is checked against this same token however
        // late it comes.
        var late = Deadline.GivenUp;
        Translations.LoadLocalization((text, _) => Import(text), () => Import(null));
        RetainUntil(() => isAnswered);

        void Import(string? text)
        {
            // Set before the overlay, so that texts which can't be read end the wait too.
            isAnswered = true;
            try
            {
                // An answer that comes after the deadline is dropped, and the texts stay as they
                // are. A failed load in time arrives here as null.
                if (!late.IsCancellationRequested)
                    Game.Current.Texts.Overlay(text);
            }
            catch (System.Text.Json.JsonException e)
            {
                Log.Warning($"[Corvane] The translations cannot be read, and are left out: {e.Message}");
            }
        }
    }
}
