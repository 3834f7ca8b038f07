/*
 * Names a fixed set of terms as properties, so that callers need not spell the strings themselves.
 * A read goes through Find to the texts of the current game, and nothing is kept here: a read
 * after a change of language looks the text up anew, while a string that a caller has stored stays
 * as it was. A missing term comes back as null, without the error in the log and the fallback to
 * the key that LocalizationModel.GetLocale gives. The strings are the link to the table of texts,
 * so a property can be renamed with its callers, but a string has to change together with the
 * table.
 */
namespace Quillmoor.Scripts;

/// <summary>Terms that code asks for. Each gives its text in the player's language, none when there is no such term.</summary>
public static class ScriptLocalization
{
    /// <summary>
    /// Goes straight to Game.Current, without the check of Game.IsRunning that GetLocale makes, so
    /// a game has to be there before a property is read. The lookup runs at the read; a static
    /// field in its place would hold on to the text of whichever language was in use when it was
    /// filled.
    /// </summary>
    private static string? Find(string term) => Game.Current.Texts.Find(term);

    public static class Notifications
    {
        public static string? UIKEY_NOTIFICATION_DEPOSIT_WARNING_COLLECTION =>
            Find("Notifications/UIKEY_NOTIFICATION_DEPOSIT_WARNING_COLLECTION");
        public static string? UIKEY_NOTIFICATION_DEPOSIT_WARNING_REGULAR =>
            Find("Notifications/UIKEY_NOTIFICATION_DEPOSIT_WARNING_REGULAR");
        public static string? UIKEY_NOTIFICATION_NOT_ENOUGH_CARDS => Find("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_CARDS");
        public static string? UIKEY_PUSH_NOTIFICATION_FREE_CHEST_AVAILABLE =>
            Find("Notifications/UIKEY_PUSH_NOTIFICATION_FREE_CHEST_AVAILABLE");
        public static string? UIKEY_PUSH_NOTIFICATION_LOW_TIME_OFFLINE => Find("Notifications/UIKEY_PUSH_NOTIFICATION_LOW_TIME_OFFLINE");
        public static string? UIKEY_PUSH_NOTIFICATION_SAFE_DEPOSIT => Find("Notifications/UIKEY_PUSH_NOTIFICATION_SAFE_DEPOSIT");
        /// <summary>
        /// The part before the slash is Notification here and in the next property, without the s
        /// of the class name. Find gets the whole string as written, so a term can't be worked out
        /// from the class its property stands in.
        /// </summary>
        public static string? UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_TITLE =>
            Find("Notification/UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_TITLE");
        public static string? UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_DESC =>
            Find("Notification/UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_DESC");
    }

    /// <summary>
    /// The terms below carry the same spelling, ReasignDismiss, before the slash. A change to the
    /// strings alone would make Find look for terms under another name.
    /// </summary>
    public static class ReasignDismiss
    {
        public static string? UIKEY_REASSIGN_IN => Find("ReasignDismiss/UIKEY_REASSIGN_IN");
        public static string? UIKEY_STOP_UNASSIGN => Find("ReasignDismiss/UIKEY_STOP_UNASSIGN");
        public static string? UIKEY_UNASSIGN => Find("ReasignDismiss/UIKEY_UNASSIGN");
        public static string? UIKEY_UNASSIGN_IN => Find("ReasignDismiss/UIKEY_UNASSIGN_IN");
    }

    public static class RVPlacements
    {
        public static string? UIKEY_VIP_POPUP_BUTTON_DESCRIPTION => Find("RVPlacements/UIKEY_VIP_POPUP_BUTTON_DESCRIPTION");
        public static string? UIKEY_VIP_POPUP_BUTTON_NOADS_DESCRIPTION => Find("RVPlacements/UIKEY_VIP_POPUP_BUTTON_NOADS_DESCRIPTION");
    }

    public static class Shop
    {
        public static string? UIKEY_SHOP_CURRENCY_WARNING => Find("Shop/UIKEY_SHOP_CURRENCY_WARNING");
        public static string? UIKEY_SHOP_HOURS => Find("Shop/UIKEY_SHOP_HOURS");
        public static string? UIKEY_SHOP_NOADS_DESCRIPTION => Find("Shop/UIKEY_SHOP_NOADS_DESCRIPTION");
        public static string? UIKEY_SHOP_SUITCASE_FREE => Find("Shop/UIKEY_SHOP_SUITCASE_FREE");
    }

    public static class TLE
    {
        public static string? Header_Timer => Find("TLE/Header_Timer");
        /// <summary>
        /// Asks for TLE/HUD_event, which differs from the name of the property. Search the table
        /// for the term, not for Hud_Timer.
        /// </summary>
        public static string? Hud_Timer => Find("TLE/HUD_event");
    }

    public static class TopBar
    {
        public static string? KEY_TOPBAR_AIRPLANE_FACILITY_COMPLETE_BUTTON_TEXT =>
            Find("TopBar/KEY_TOPBAR_AIRPLANE_FACILITY_COMPLETE_BUTTON_TEXT");
        public static string? KEY_TOPBAR_BUILDING_TEXT => Find("TopBar/KEY_TOPBAR_BUILDING_TEXT");
        public static string? KEY_TOPBAR_GENERIC_COMPLETATION_TEXT => Find("TopBar/KEY_TOPBAR_GENERIC_COMPLETATION_TEXT");
        public static string? KEY_TOPBAR_LIST_NULL_HEADER => Find("TopBar/KEY_TOPBAR_LIST_NULL_HEADER");
        public static string? KEY_TOPBAR_RANKING_UP_TEXT => Find("TopBar/KEY_TOPBAR_RANKING_UP_TEXT");
    }

    /// <summary>
    /// Holds two fixed headers. The name and description of a single airport have terms that depend
    /// on its code, and LocalizationModel builds those: id 0 gives Airports/UIKEY_AIRPORT_NAME_LAX.
    /// </summary>
    public static class Airports
    {
        public static string? UIKEY_AIRPORT_CONSTRUCTION_UNLOCKING_HEADER => Find("Airports/UIKEY_AIRPORT_CONSTRUCTION_UNLOCKING_HEADER");
        public static string? UIKEY_AIRPORT_CONSTRUCTION_UNLOCK_HEADER => Find("Airports/UIKEY_AIRPORT_CONSTRUCTION_UNLOCK_HEADER");
    }

    public static class Builders
    {
        public static string? UIKEY_BUILDERS_AVAILABLE => Find("Builders/UIKEY_BUILDERS_AVAILABLE");
        public static string? UIKEY_NO_BUILDERS_AVAILABLE => Find("Builders/UIKEY_NO_BUILDERS_AVAILABLE");
    }

    public static class Common
    {
        public static string? UIKEY_COMMON_BUY => Find("Common/UIKEY_COMMON_BUY");
        public static string? UIKEY_COMMON_SHORT_SEC => Find("Common/UIKEY_COMMON_SHORT_SEC");
        public static string? UIKEY_COMMON_UPGRADE => Find("Common/UIKEY_COMMON_UPGRADE");
    }

    public static class FacilitiesConstruction
    {
        public static string? UIKEY_FACILITY_CONSTRUCTION_BUILDING_HEADER =>
            Find("FacilitiesConstruction/UIKEY_FACILITY_CONSTRUCTION_BUILDING_HEADER");
        public static string? UIKEY_FACILITY_CONSTRUCTION_BUILD_HEADER =>
            Find("FacilitiesConstruction/UIKEY_FACILITY_CONSTRUCTION_BUILD_HEADER");
    }

    public static class Gates
    {
        public static string? UIKEY_GATE_ASSIGN_WINDOW_DESTINATION => Find("Gates/UIKEY_GATE_ASSIGN_WINDOW_DESTINATION");
        public static string? UIKEY_GATE_CONSTRUCTION_BUILT_HEADER => Find("Gates/UIKEY_GATE_CONSTRUCTION_BUILT_HEADER");
        public static string? UIKEY_GATE_CONSTRUCTION_UNLOCKING_HEADER => Find("Gates/UIKEY_GATE_CONSTRUCTION_UNLOCKING_HEADER");
        public static string? UIKEY_GATE_CONSTRUCTION_UNLOCK_HEADER => Find("Gates/UIKEY_GATE_CONSTRUCTION_UNLOCK_HEADER");
        public static string? UIKEY_GATE_STATUS_ASSIGN => Find("Gates/UIKEY_GATE_STATUS_ASSIGN");
        public static string? UIKEY_GATE_STATUS_REASSIGN => Find("Gates/UIKEY_GATE_STATUS_REASSIGN");
    }
}
