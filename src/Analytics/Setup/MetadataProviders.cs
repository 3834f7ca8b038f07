/*
 * Supplies the facts that the pipeline's metadata model draws on: player and build, device,
 * attribution, session, and technical health. The session start is fixed at construction; the rest
 * is read when asked for, from the settings, the options, the authored config, the SDK or the
 * runtime. AdIdService is the part that fetches something: Initialize requests the advertising id,
 * Keep stores it, and ClientMetadata later reads the stored one.
 */
namespace Framework.DataPlatform.Setup;

using Container;
using Core.Api.AuthenticationService;
using Packages.MobileAdId.Runtime;
using Packages.Utility.Promises;
using TessalySDK;

/// <summary>Who plays, and which build.</summary>
public sealed class ClientMetadata : IClientMetadata
{
    private const string K_SavegameId = "Metadata_SavegameId";

    /// <summary>
    /// Optional, so that metadata also works where no player model is bound; the player ids are
    /// then null.
    /// </summary>
    [Inject(Optional = true)]
    public IPlayerModel? PlayerModel { get; set; }

    [Inject]
    public IDataPlatformSettings DataPlatformSettings { get; set; }

    [Inject]
    public IAdIdService AdIdService { get; set; }

    [Inject]
    public IAppStoreConfig AppStoreConfig { get; set; }

    public string? ClientPlayerId => PellwickId;
    public string? PellwickId => PlayerModel?.PlayerComponent.Id;
    public string GooglePlayId => DataPlatformSettings.ClientMetadataConfig.GooglePlayId;
    public string AppleGameCenterId => DataPlatformSettings.ClientMetadataConfig.AppleGameCenterId;
    public string FacebookId => DataPlatformSettings.ClientMetadataConfig.FacebookId;
    /// <summary>
    /// Anything but Android and iOS, such as a desktop build, reports the debug id.
    /// </summary>
    public string AppId =>
        OperatingSystem.IsAndroid() ? AppStoreConfig.AndroidStoreId
        : OperatingSystem.IsIOS() ? AppStoreConfig.AppleStoreId
        : AppStoreConfig.DebugStoreId;
    public string AppBuildNumber => $"{Game.Current.Options.Version}";
    public string BuildHash => "";

    /// <summary>Empty without the consent to ads: that to analytics does not cover it.</summary>
    public string MobileAdvertiserId => AdvertisingIdManager.GetConsent() ? AdIdService.AdvertisingId : "";

    /// <summary>
    /// Made at the first read and the same from then on. The flush comes at once, lest an id that
    /// events already carry be lost and replaced by another in the next run.
    /// </summary>
    public string SavegameId
    {
        get
        {
            var settings = Game.Current.Settings;
            if (settings.GetText(K_SavegameId) == "")
            {
                settings.Set(K_SavegameId, $"{Ids.New()}");
                settings.Flush();
            }
            return settings.GetText(K_SavegameId);
        }
    }
}

public sealed class DeviceMetadata : DefaultDeviceMetadata
{
    /// <summary>
    /// Turns "pt_BR" into "pt-BR".
    /// </summary>
    public override string DeviceLanguage => Game.Current.Options.Language.Replace('_', '-');
    public override string GameLanguage => Game.Current.Texts.Language.Code;
}

public sealed class AttributionMetadata : IAttributionMetadata
{
    private const string KOrganicStatus = "Organic";

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    /// <summary>
    /// Has three answers: true for exactly "Organic", false for any other stored status, and null
    /// while none is stored, which is not the same as a player who came through a campaign.
    /// </summary>
    public bool? Organic =>
        Game.Current.Settings.GetText(TessalySDKCore.AttributionOrganic) is { Length: > 0 } status ? status == KOrganicStatus : null;
    public string Id => Sdk.Attribution.InstallId;
}

public sealed class SessionMetadata(DateTime sessionStart) : ISessionMetadata
{
    public DateTime? CurrentSessionStartClientTimeUtc => sessionStart;
}

public sealed record THMetadata(int AllocatedRamMb, int FramesPerSecond, long TotalReservedMemoryMb, long TotalAllocatedMemoryMb);

/// <summary>Memory and frame rate at the moment of an event.</summary>
public sealed class TechnicalHealthMetadata : ITechnicalHealthProvider
{
    /// <summary>
    /// Decimal megabytes, and the divisions cut off the rest: 1,999,999 bytes count as 1.
    /// </summary>
    private const long Megabyte = 1_000_000;

    public object GetMetaData()
    {
        // Describes the heap as of the last garbage collection, while GetTotalMemory(false) below
        // estimates the present use without forcing a collection. The figures can therefore belong
        // to different moments.
        var heap = GC.GetGCMemoryInfo();
        // For the frame rate with a target of 60: a frame of 0.02 s gives 50, one of 0.01 s gives
        // 100 and is capped at 60, and one of 3 s rounds to 0, so 60 is reported instead.
        return new THMetadata(
            (int)(GC.GetTotalMemory(false) / Megabyte),
            FramesPerSecond(Time.Frame, Game.Current.Quality.FrameRate),
            heap.TotalCommittedBytes / Megabyte,
            heap.HeapSizeBytes / Megabyte
        );
    }

    /// <summary>Never above the target, which also stands for a frame too long or too short to count.</summary>
    public static int FramesPerSecond(double frameSeconds, int target) =>
        (int)Math.Min(Math.Round(1 / frameSeconds), target) is > 0 and var rate ? rate : target;
}

public interface IAdIdService
{
    void Initialize();

    /// <summary>The last one that the device has told; empty when it never has.</summary>
    string AdvertisingId { get; }
    IPromise<string> GetAdvertisementIdentifierAsync();
}

public sealed class AdIdService : IAdIdService
{
    private const string KAdvertisingId = "AdvertisingId";

    [Inject]
    public IMobileAdIdService MobileAdIdService { get; set; }

    public string AdvertisingId => Game.Current.Settings.GetText(KAdvertisingId);

    /// <summary>
    /// The promise can be ignored here, as the request itself stores the id. Until the device
    /// answers, AdvertisingId gives the one from an earlier run.
    /// </summary>
    public void Initialize() => GetAdvertisementIdentifierAsync();

    public IPromise<string> GetAdvertisementIdentifierAsync()
    {
        var promise = MobileAdIdService.GetAdId();
        // The empty handler takes a failure, which leaves the stored id as it was. The caller gets
        // the first promise, not the result of Then, and can attach handlers of its own.
        promise.Then(Keep, _ => { });
        return promise;
    }

    private static void Keep(string id)
    {
        // An empty answer does not overwrite an id that is already stored.
        if (string.IsNullOrEmpty(id))
            return;
        Game.Current.Settings.Set(KAdvertisingId, id);
        Game.Current.Settings.Flush();
    }
}
