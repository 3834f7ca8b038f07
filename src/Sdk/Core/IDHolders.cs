/*
 * Turns the ids authored in one asset into tables that are searched by category and name. On the
 * first GetID, IDHolderManager loads the asset and builds one ModuleIDHolder per category; later
 * calls reuse that table. Each holder maps display names to values of its asset section, and GetId
 * casts the value it finds to the type asked for. GetAdUnits is a shortcut over the same path for
 * the ad unit lists.
 */
namespace TessalySDK;

/// <summary>Under which names and keys the outside services know the game.</summary>
public sealed class TessalyIDHolder : Asset
{
    [Authored]
    public BundleIDs BundleIds = new();

    [Authored]
    public AdsMediationIDs AdsMediationIds = new();

    [Authored]
    public AttributionIDs AttributionIds = new();

    [Authored]
    public MediatorIDs MediatorIds = new();

    /// <summary>
    /// The resource is looked up by the class name, so renaming the class also changes the key
    /// under which the asset must be stored.
    /// </summary>
    public static TessalyIDHolder? Load() => Game.Current.Resources.Get<TessalyIDHolder>(nameof(TessalyIDHolder));
}

public sealed class BundleIDs
{
    [Authored]
    public string TessalySDKId = "",
        Android = "",
        AppleID = "";

    [Authored("ios")]
    public string IOS = "";

    [Authored]
    public Dictionary<string, string> Ids = [];
}

public sealed class AdsMediationIDs
{
    [Authored]
    public List<string> InterAdUnitsIos = [],
        RewardedVideoAdUnitsIos = [],
        BannerAdUnitsIos = [],
        InterAdUnitsAndroid = [],
        RewardedVideoAdUnitsAndroid = [],
        BannerAdUnitsAndroid = [];
}

public sealed class AttributionIDs
{
    [Authored("sdkKey")]
    public string SDKKey = "";

    [Authored]
    public bool EnableDebug,
        GetConversionData;
}

public sealed class MediatorIDs
{
    [Authored]
    public string MediatorKey = "";
}

public abstract class InternalIDHolder : Component
{
    /// <exception cref="KeyNotFoundException"/>
    /// <exception cref="InvalidCastException"/>
    public abstract T GetID<T>(string category, string id);

    /// <summary>Those of this platform.</summary>
    public List<string> GetAdUnits(AdFormat format) =>
        GetID<List<string>>(
            AdsMediationIDHolder.Category,
            format switch
            {
                AdFormat.INTER => "Interstitial Ad Units Android",
                AdFormat.RV => "Rewarded Video Ad Units Android",
                _ => "Banner Ad Units Android",
            }
        );
}

public sealed class IDHolderManager : InternalIDHolder
{
    private Dictionary<string, ModuleIDHolder>? _moduleIds;

    /// <summary>
    /// The table is built once and kept. Without an asset it is empty but not null, so the asset is
    /// not tried again and each lookup throws KeyNotFoundException, as an unknown category does.
    /// </summary>
    public override T GetID<T>(string category, string id) => (_moduleIds ??= Register())[category].GetId<T>(id);

    private static Dictionary<string, ModuleIDHolder> Register()
    {
        ModuleIDHolder[] holders = TessalyIDHolder.Load() is { } asset
            ? [new GeneralIDHolder(asset), new AdsMediationIDHolder(asset), new AttributionIDHolder(asset), new MediatorIDHolder(asset)]
            : [];
        // ToDictionary throws on a duplicate key, so each holder needs a Category of its own.
        return holders.ToDictionary(holder => holder.GetModuleIdentifier());
    }
}

/// <summary>The ids of one category.</summary>
public abstract class ModuleIDHolder(string moduleIdentifier, Parameters ids)
{
    /// <summary>
    /// The cast does not convert: T must fit the stored value. Asking for a bool under "Attribution
    /// Debug" throws InvalidCastException, because that value is stored as text.
    /// </summary>
    public T GetId<T>(string identifier) => (T)ids[identifier];

    public string GetModuleIdentifier() => moduleIdentifier;
}

public sealed class GeneralIDHolder(TessalyIDHolder asset)
    : ModuleIDHolder(
        Category,
        new()
        {
            ["Android Bundle ID"] = asset.BundleIds.Android,
            ["iOS Bundle ID"] = asset.BundleIds.IOS,
            ["AppStore App ID"] = asset.BundleIds.AppleID,
        }
    )
{
    public const string Category = "GeneralBundleID";
}

/// <summary>
/// GetAdUnits repeats the three Android names as literals. Change a name in both places, or its
/// lookup throws KeyNotFoundException.
/// </summary>
public sealed class AdsMediationIDHolder(TessalyIDHolder asset)
    : ModuleIDHolder(
        Category,
        new()
        {
            ["Interstitial Ad Units iOS"] = asset.AdsMediationIds.InterAdUnitsIos,
            ["Rewarded Video Ad Units iOS"] = asset.AdsMediationIds.RewardedVideoAdUnitsIos,
            ["Banner Ad Units iOS"] = asset.AdsMediationIds.BannerAdUnitsIos,
            ["Interstitial Ad Units Android"] = asset.AdsMediationIds.InterAdUnitsAndroid,
            ["Rewarded Video Ad Units Android"] = asset.AdsMediationIds.RewardedVideoAdUnitsAndroid,
            ["Banner Ad Units Android"] = asset.AdsMediationIds.BannerAdUnitsAndroid,
        }
    )
{
    public const string Category = "AdsMediation Module";
}

/// <summary>
/// The two flags are stored as text, so a reader asks for a string and gets "True" or "False", with
/// a capital letter.
/// </summary>
public sealed class AttributionIDHolder(TessalyIDHolder asset)
    : ModuleIDHolder(
        Category,
        new()
        {
            ["Attribution Key"] = asset.AttributionIds.SDKKey,
            ["Attribution Debug"] = $"{asset.AttributionIds.EnableDebug}",
            ["Attribution Get Conversion Data"] = $"{asset.AttributionIds.GetConversionData}",
        }
    )
{
    public const string Category = "AttributionSDK";
}

public sealed class MediatorIDHolder(TessalyIDHolder asset)
    : ModuleIDHolder(Category, new() { ["Mediator Key"] = asset.MediatorIds.MediatorKey })
{
    public const string Category = "Mediator IDs";
}
