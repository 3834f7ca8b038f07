/*
 * Builds the pages of a cheat menu from data that the injected services already hold; nothing is
 * requested from the backend here. Most sections come as a pair: an enumerator method returns a
 * list, and a linked message method turns the chosen element into lines of text. The attributes
 * tie the pair together by id, so an id must be changed in both places. The private helpers at the
 * end each return an array of lines, which the message methods spread into one message. The one
 * thing that can be changed from here is the Remember Me flag.
 */
namespace Core.CorvaneProvider;

using Core.Api.AuthenticationService;
using Core.Api.CheatSystem;
using Core.Api.WelcomeBackService;
using Core.Api.WelcomeBackService.Data;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>Shows testers what the backend has sent.</summary>
[CheatClass("Corvane"), CheatSortingOrder(1200), CheatContext(FrameworkContext)]
public sealed class CorvaneCheats
{
    /// <summary>
    /// Key of the stored setting, which holds 1 for on and 0 for off.
    /// </summary>
    private const string RememberMe = "AuthRememberMe";

    /// <summary>
    /// Links the toggle to whoever listens through ListenAuthRememberMeState.
    /// </summary>
    private readonly GameEvent _authRememberMeStateChanged = new();

    [Inject]
    public IABService AbService { get; set; }

    [Inject]
    public ICorvaneLocalizationService CorvaneLocalizationService { get; set; }

    [Inject]
    public IAuthenticationAdapter AuthenticationAdapter { get; set; }

    [Inject]
    public IRemoteIAPService RemoteIAPService { get; set; }

    [Inject]
    public IWelcomeBackAdapter WelcomeBackAdapter { get; set; }

    /// <summary>
    /// Carries the stored choice over to the adapter after injection; any number but 1 means off.
    /// </summary>
    [PostConstruct]
    private void Begin() => AuthenticationAdapter.RememberMe = Game.Current.Settings.GetInt(RememberMe) == 1;

    [CheatGroup("general_id", "General"), CheatMethod("general_message", "", CheatMethodTypes.Message)]
    public CheatMessageData GeneralInfoMessage() => Info(Line("Local Mode", CorvaneStaticData.IsLocalMode));

    /// <summary>
    /// The dependencies name the ids of the getter and the listener below, through which the state
    /// can be read and its changes followed.
    /// </summary>
    [
        CheatGroup("auth_id", "Authentication"),
        CheatMethod("auth_remember_me_toggle", "Remember Me", CheatMethodTypes.Toggle),
        CheatDependencies("auth_remember_me_get", "auth_remember_me_listen")
    ]
    public void AuthRememberMeToggle()
    {
        // The flag is flipped and stored before the event is raised, so a listener that calls
        // GetAuthRememberMeState sees the new value.
        AuthenticationAdapter.RememberMe = !AuthenticationAdapter.RememberMe;
        Game.Current.Settings.Set(RememberMe, AuthenticationAdapter.RememberMe ? 1 : 0);
        _authRememberMeStateChanged.Raise();
    }

    [CheatGroup("auth_id", "Authentication"), CheatMethod("auth_remember_me_get", "", CheatMethodTypes.DataGetter), HideCheatView]
    public bool GetAuthRememberMeState() => AuthenticationAdapter.RememberMe;

    [CheatGroup("auth_id", "Authentication"), CheatMethod("auth_remember_me_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void ListenAuthRememberMeState(Action callback, bool subscribe) => _authRememberMeStateChanged.Listen(callback, subscribe);

    [CheatGroup("auth_id", "Authentication"), CheatMethod("auth_remember_me_message", "", CheatMethodTypes.Message)]
    public CheatMessageData AuthInfoMessage() =>
        Info("<color=black>Remember Me</color> allows you to log in for 30 days, this will only be used for builds with cheats");

    /// <summary>
    /// The element chosen from this list is what GetTestInfo receives, by way of the id in
    /// CheatDependencies.
    /// </summary>
    [
        CheatGroup("ab_test_id", "AB Tests"),
        CheatMethod("ab_tests_enum", "", CheatMethodTypes.Enumerator),
        CheatDependencies("get_ab_tests_info")
    ]
    public List<ABConfigData> GetABTests() => AbService.GetAllABConfigs();

    [CheatGroup("ab_test_id", "AB Tests"), CheatMethod("get_ab_tests_info", "", CheatMethodTypes.Message), HideCheatView, LinkedCheat]
    public CheatMessageData GetTestInfo(ABConfigData test) => Info(Line("AB Test Name", test.Id), Line("Variant", test.Variant));

    [CheatGroup("localization_id", "Localization"), CheatMethod("get_test_info", "", CheatMethodTypes.Message)]
    public CheatMessageData GetLocalizationInfo() => Info(Line("Localization Version", CorvaneLocalizationService.LocalizationVersion));

    [
        CheatGroup("welcome_back_id", "Welcome Back"),
        CheatMethod("welcome_back_enum", "", CheatMethodTypes.Enumerator),
        CheatDependencies("get_welcome_back_info")
    ]
    public List<WelcomeBackPopupData> GetWelcomeBackPopups() => WelcomeBackAdapter.PopupData;

    /// <summary>
    /// Without a popup the message is empty. Otherwise the description, the rewards and a possible
    /// experiment follow each other, and the last empty string adds a blank line.
    /// </summary>
    [
        CheatGroup("welcome_back_id", "Welcome Back"),
        CheatMethod("get_welcome_back_info", "", CheatMethodTypes.Message),
        HideCheatView,
        LinkedCheat
    ]
    public CheatMessageData GetWelcomeBackInfo(WelcomeBackPopupData? popup) =>
        popup == null ? Info() : Info([.. Describe(popup), .. Rewards(popup.Rewards), .. Experiment(popup.Id), ""]);

    /// <summary>
    /// Returns the service's own list, not a copy, so it must not be changed here; the same goes
    /// for products and entities.
    /// </summary>
    [
        CheatGroup("iap_store_id", "Stores"),
        CheatMethod("iap_store_enum", "", CheatMethodTypes.Enumerator),
        CheatDependencies("get_iap_store_info")
    ]
    public List<StoreData> GetIAPStores() => RemoteIAPService.GetAllStores();

    /// <summary>
    /// A store is a list of categories, and Describe gives the lines of each in turn.
    /// </summary>
    [CheatGroup("iap_store_id", "Stores"), CheatMethod("get_iap_store_info", "", CheatMethodTypes.Message), HideCheatView, LinkedCheat]
    public CheatMessageData GetIAPStoresInfo(StoreData store) =>
        Info([Line("Store ID", store.Id), "", .. store.Stores.SelectMany(Describe), ""]);

    [
        CheatGroup("iap_product_id", "Products"),
        CheatMethod("iap_product_enum", "", CheatMethodTypes.Enumerator),
        CheatDependencies("get_iap_product_info")
    ]
    public List<ProductData> GetProducts() => RemoteIAPService.GetAllProduct();

    /// <summary>
    /// The price type and the lists behind Prices are put in order by CorvaneRemoteIAPService when
    /// it links its catalogue, so this shows the state after the last linking.
    /// </summary>
    [
        CheatGroup("iap_product_id", "Products"),
        CheatMethod("get_iap_product_info", "", CheatMethodTypes.Message),
        HideCheatView,
        LinkedCheat
    ]
    public CheatMessageData GetProductInfo(ProductData product) =>
        Info([
            Line("Product ID", product.Id),
            Line("Price Type", product.PriceType),
            .. Prices(product),
            .. Rewards(product.Entities),
            Custom(product.CustomData),
            "",
        ]);

    [
        CheatGroup("iap_entity_id", "Entity"),
        CheatMethod("iap_entity_enum", "", CheatMethodTypes.Enumerator),
        CheatDependencies("get_iap_entity_info")
    ]
    public List<EntityData> GetEntities() => RemoteIAPService.GetAllEntities();

    /// <summary>
    /// The product type shown is not read from the catalogue's text: the service derives it from
    /// IsConsumable.
    /// </summary>
    [CheatGroup("iap_entity_id", "Entity"), CheatMethod("get_iap_entity_info", "", CheatMethodTypes.Message), HideCheatView, LinkedCheat]
    public CheatMessageData GetEntityInfo(EntityData entity) =>
        Info(
            Line("ID", entity.Id),
            Line("Product Type", entity.ProductType),
            Line("Entity Type", entity.Type),
            Custom(entity.CustomData),
            ""
        );

    /// <summary>
    /// Hides the imported method of the same name, so the call has to name CheatPages; without that
    /// it would call itself without end.
    /// </summary>
    private static string Line(string name, object? value) => CheatPages.Line(name + ": ", value);

    /// <summary>
    /// Stands in for a whole block whose data is null, so the gap is visible in the message.
    /// </summary>
    private static string[] Missing(string what) => [$"\t<color=red>{what} data is null</color>"];

    /// <summary>
    /// Tells whether there is custom data without printing it; null and an empty text both count as
    /// empty.
    /// </summary>
    private static string Custom(string? data) =>
        $"Custom data is <color=yellow>{(string.IsNullOrEmpty(data) ? "empty" : "not empty")}</color>";

    /// <summary>
    /// The show count gets a line only while it is enabled. Texts and assets may each be null and
    /// then become one red line under their heading.
    /// </summary>
    private static string[] Describe(WelcomeBackPopupData popup) =>
        [
            Line("Welcome Back Id", popup.Id),
            Line("Priority", popup.Priority),
            Line("Show Count Enabled", popup.ShowCountEnabled),
            .. popup.ShowCountEnabled ? [Line("Show Count", popup.ShowCount)] : Array.Empty<string>(),
            Line("Now Show Again", popup.NotShowAgain),
            Line("Show Discard Button", popup.ShowDiscardButton),
            "Texts:",
            .. popup.Texts is { } texts
                ?
                [
                    Line("\tTitle", texts.Title),
                    Line("\tText", texts.Text),
                    Line("\tButton", texts.Button),
                    Line("\tInfo Data", texts.InfoTitle),
                ]
                : Missing("Text"),
            "Assets:",
            .. popup.Assets is { } art ? [Line("\tPath", art.Path), Line("\tVersion", art.Version)] : Missing("Assets"),
        ];

    /// <summary>
    /// Null products give the red line, while an empty list leaves the heading with nothing below
    /// it.
    /// </summary>
    private static string[] Describe(StoreCategoryData category) =>
        [
            Line("Category", category.Category),
            "Products:",
            .. category.Products?.Select(product => Line("\tID", product.Id)) ?? Missing("Products"),
        ];

    /// <summary>
    /// Each reward takes three lines and a blank one, so two rewards make eight lines under the
    /// heading.
    /// </summary>
    private static string[] Rewards(List<ProductContent>? rewards) =>
        [
            "Rewards:",
            .. rewards?.SelectMany(reward =>
                new[] { Line("\tId", reward.Id), Line("\tAmount", reward.Amount), Line("\tTime", reward.Time), "" }
            )
                ?? Missing("Reward"),
        ];

    /// <summary>
    /// Finds the first experiment with a value of this id, whatever the value's type. With no match
    /// the array is empty, and the message shows no trace of experiments.
    /// </summary>
    private string[] Experiment(string id) =>
        AbService.GetAllABConfigs().Find(test => test.Configs.Any(value => value.Id == id)) is { } found
            ? ["Used in an experiment:", Line("\tExperiment", found.Id), Line("\tVariant", found.Variant)]
            : [];

    /// <summary>
    /// A product with only virtual prices shows no heading for real ones, since Block returns
    /// nothing for an empty list.
    /// </summary>
    private static string[] Prices(ProductData product) =>
        product.PriceType == PriceType.None
            ? ["<color=red>No price</color>"]
            :
            [
                .. Block(
                    "Real Prices:",
                    product.RealPrices,
                    price =>
                        [
                            Line("\tGoogle Store ID", price.GooglePrice),
                            Line("\tApple Store ID", price.ApplePrice),
                            Line("\tType", price.Type),
                        ]
                ),
                .. Block("Virtual Prices:", product.VirtualPrices, price => [Line("\tID", price.Id), Line("\tAmount", price.Amount)]),
            ];

    /// <summary>
    /// The index starts at zero and is shown plus one: two prices give the title, "Price #1" with
    /// its lines, "Price #2" with its lines and one blank line at the end.
    /// </summary>
    private static string[] Block<T>(string title, List<T> prices, Func<T, string[]> describe) =>
        prices.Count == 0
            ? []
            : [title, .. prices.SelectMany((price, i) => describe(price).Prepend($"Price <color=yellow>#{i + 1}</color>")), ""];
}
