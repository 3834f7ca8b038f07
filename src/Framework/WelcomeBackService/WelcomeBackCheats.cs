/*
 * Offers testers a list of popup ids, an operation that opens one of them, and another that erases
 * the saves. The first group is chained by the ids in its attributes: popup_enum depends on
 * popup_button, and that on popup_listen, so an id must be renamed in both places.
 */
namespace Core.WelcomeBackService;

using Container;
using Core.Api.CheatSystem;
using Core.Api.WelcomeBackService;

/// <summary>Lets testers open each popup, and forget that it was shown.</summary>
[CheatClass("Welcome Back"), CheatContext("Framework"), CheatSortingOrder(2300)]
public sealed class WelcomeBackCheats
{
    private const string Group = "welcome_back_general_id",
        General = "Welcome Back General";

    private readonly GameEvent _opened = new();

    [Inject]
    public IWelcomeBackService Service { get; set; }

    [Inject]
    public IWelcomeBackSaveService SaveService { get; set; }

    /// <summary>
    /// A copy of the service's list; it is empty until the popups have been fetched.
    /// </summary>
    [CheatGroup(Group, General), CheatMethod("popup_enum", "", CheatMethodTypes.Enumerator), CheatDependencies("popup_button")]
    public List<string> GetPopups() => [.. Service.CachedPopups];

    [
        CheatGroup(Group, General),
        CheatMethod("popup_button", "{0}", CheatMethodTypes.Operation),
        CheatDependencies("popup_listen"),
        HideCheatView,
        LinkedCheat
    ]
    public void OpenPopup(string key)
    {
        // The service's usual checks apply, so a popup that has used up its show count stays shut.
        // The event is raised either way.
        Service.OpenPopup(key);
        _opened.Raise();
    }

    [CheatGroup(Group, General), CheatMethod("popup_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void Listen(string key, Action callback, bool subscribe) => _opened.Listen(callback, subscribe);

    [
        CheatGroup("welcome_back_control_id", "Welcome Back Control"),
        CheatMethod("clear_all_popup_saves", "Clear all popup saves", CheatMethodTypes.Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearAllSaves()
    {
        // Comes before quitting, since each removed record is saved within this call.
        SaveService.ClearAllSaves();
        Game.Current.Quit();
    }
}
