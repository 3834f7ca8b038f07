/*
 * Looks up what is attached to enumeration values and turns some enumerations into others. The
 * general lookups take any Enum and go through the helper of the same name in Utilities.Enums,
 * while the typed getters below ask Marks for one attribute of one enumeration. Most of them
 * answer an unmarked value with a default, but GetPriority throws. The mappings between phases and
 * scenes are plain switches and need no attributes.
 */
namespace Core.Enums;

using Quillmoor.Scripts;
using Quillmoor.Scripts.Core;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

/// <summary>What stands beside the values of the game's enumerations: texts, classes, analytics names.</summary>
public static partial class EnumsHelper
{
    /// <summary>
    /// Has to name the other class in full, because inside this one EnumsHelper means this class.
    /// </summary>
    public static void ClearCache() => Utilities.Enums.EnumsHelper.ClearCache();

    /// <summary>
    /// Takes the attribute at position 0; null if the value has none.
    /// </summary>
    public static A? GetAttribute<A>(this Enum value)
        where A : Attribute => GetAttribute<A>(value, 0);

    /// <summary>
    /// Private, as only the linked types need another position: GetLinkedType passes its pos on to
    /// here.
    /// </summary>
    private static A? GetAttribute<A>(Enum value, int pos)
        where A : Attribute => Utilities.Enums.EnumsHelper.AttributeAt<A>(value, pos);

    /// <summary>The value's description at that place, or its name.</summary>
    public static string ToDescription(this Enum value, int pos = 0) => Utilities.Enums.EnumsHelper.ToDescription(value, pos);

    /// <summary>For values that have one.</summary>
    public static int GetPriority(this Enum value) =>
        value.GetAttribute<TLEPriorityAttribute>()?.GetPriority()
        ?? throw new ArgumentException($"{value.GetType().Name}.{value} has no priority. Give it a TLEPriority attribute.");

    /// <summary>
    /// Null without an attribute at that place, and GetLinkedClassInstance then creates nothing. A
    /// linked class needs a public constructor without parameters, or Activator throws; one that is
    /// not a T comes back as null.
    /// </summary>
    public static Type? GetLinkedType(this Enum value, int pos = 0) => GetAttribute<LinkedTypeAttribute>(value, pos)?.Type;

    public static LinkedTypeAttribute? GetLinkedAttribute(this Enum value) => value.GetAttribute<LinkedTypeAttribute>();

    /// <summary>A new object of the class that does the value's work.</summary>
    public static T? GetLinkedClassInstance<T>(this Enum value, int pos = 0)
        where T : class => value.GetLinkedType(pos) is { } type ? Activator.CreateInstance(type) as T : null;

    /// <summary>How a currency flies to its counter.</summary>
    public static bool TryGetUiEffectFromCurrency(CurrencyType currency, out eUIEffectType effect)
    {
        // The attribute's value is an untyped object; if it is missing or of another type, the
        // cast gives null instead of throwing.
        var linked = currency.GetLinkedAttribute()?.Value as eUIEffectType?;
        // The effect is usable even when the method returns false; the result only tells whether
        // it was linked or is the default.
        effect = linked ?? eUIEffectType.MoneyValueInfo;
        return linked != null;
    }

    /// <summary>The value's text in the player's language; see <see cref="Quillmoor.Scripts.Constants.Locales"/> for which.</summary>
    public static string GetLocale(this Enum value, int localeIndex = 0) =>
        LocalizationModel.GetLocale(value.GetAttribute<LocaleAttribute>()?.GetLocale(localeIndex) ?? value.ToString());

    /// <summary>The same with the facility's number where the text has a place for it.</summary>
    public static string GetFacilityNameLocale(this Enum value, int localeIndex = 0, int facilityIndex = 0)
    {
        var text = LocalizationModel.GetLocale(value.GetLocale(localeIndex));
        // Only a text with {0} takes the number; for others facilityIndex has no effect.
        return text.Contains("{0}") ? LocalizationModel.GetLocale(text, facilityIndex) : text;
    }

    /// <summary>
    /// A type without a mark counts as a passenger airplane, so a new type of another class has to
    /// be marked.
    /// </summary>
    public static eAirplaneClass GetPlaneClass(this eAirplaneType airplaneType) =>
        Marks<eAirplaneType, AirplaneClassAttribute>.Of(airplaneType)?.AirplaneClass ?? eAirplaneClass.Passengers;

    /// <summary>
    /// The default is a real screen, so a caller cannot tell an unmarked facility from one marked
    /// with main_screen.
    /// </summary>
    public static ScreenType GetScreenType(this eFacilityType facility) =>
        Marks<eFacilityType, ScreenTypeEnumAttribute>.Of(facility)?.ScreenType ?? ScreenType.main_screen;

    public static ItemName GetItemName(this eFacilityType facility) =>
        Marks<eFacilityType, ItemNameEnumAttribute>.Of(facility)?.ItemName ?? ItemName.None;

    /// <summary>
    /// Facilities and upgrade items are marked with the same attribute; the argument's type decides
    /// which enumeration is searched.
    /// </summary>
    public static ItemName GetItemName(this eUpgradeItem item) =>
        Marks<eUpgradeItem, ItemNameEnumAttribute>.Of(item)?.ItemName ?? ItemName.None;

    /// <summary>
    /// Reads the crew mark only and does not fall back on the facility's ordinary item name.
    /// </summary>
    public static ItemName GetCrewItemName(this eFacilityType facility) =>
        Marks<eFacilityType, ItemNameWithCrewEnumAttribute>.Of(facility)?.ItemName ?? ItemName.None;

    /// <summary>Where in the airplane the item stands.</summary>
    public static InteractablePointType GetInteractablePoint(this eUpgradeItem item) =>
        Marks<eUpgradeItem, InteractablePointEnumAttribute>.Of(item)?.InteractablePoint ?? InteractablePointType.Null;

    /// <summary>
    /// An unmarked facility is reported as seats, so a missing mark shows up as a wrong step and
    /// not as an error.
    /// </summary>
    public static StepName GetStepName(this eFacilityType facility) =>
        Marks<eFacilityType, StepNameEnumAttribute>.Of(facility)?.StepName ?? StepName.seats;

    public static StepType GetStepType(this eAirplaneSchedulePhase phase) =>
        Marks<eAirplaneSchedulePhase, StepTypeEnumAttribute>.Of(phase)?.StepType ?? StepType.activity;

    public static LevelType GetLevelType(this eAirplaneClass airplaneClass) =>
        Marks<eAirplaneClass, LevelTypeEnumAttribute>.Of(airplaneClass)?.LevelType ?? LevelType.classic;

    public static eMissionLogicType GetMissionLogicType(this eMissionType mission) =>
        Marks<eMissionType, MissionLogicEnumAttribute>.Of(mission)?.MissionLogicType ?? eMissionLogicType.None;

    /// <summary>
    /// Phases not named here share the flight scene, so a new phase with a scene of its own needs a
    /// line here and in the reverse mapping below.
    /// </summary>
    public static eSceneType GetSceneTypeByAirplaneSchedulePhase(this eAirplaneSchedulePhase phase) =>
        phase switch
        {
            eAirplaneSchedulePhase.TakeOff => eSceneType.TakeOff,
            eAirplaneSchedulePhase.Landing => eSceneType.Landing,
            eAirplaneSchedulePhase.Maintenance => eSceneType.MaintenancePhase,
            _ => eSceneType.FlightPhase,
        };

    /// <summary>
    /// Undoes the mapping above for TakeOff, Landing, Maintenance and Flight. Any other phase went
    /// to FlightPhase and comes back as Flight, as does any scene not named here.
    /// </summary>
    public static eAirplaneSchedulePhase GetAirplaneSchedulePhaseBySceneType(this eSceneType sceneType) =>
        sceneType switch
        {
            eSceneType.TakeOff => eAirplaneSchedulePhase.TakeOff,
            eSceneType.Landing => eAirplaneSchedulePhase.Landing,
            eSceneType.MaintenancePhase => eAirplaneSchedulePhase.Maintenance,
            _ => eAirplaneSchedulePhase.Flight,
        };

    /// <summary>The item is the facility itself: the carts.</summary>
    public static bool IsUpgradeItemInFacilityType(eUpgradeItem upgradeItem, eFacilityType facilityType) =>
        (upgradeItem, facilityType)
            is
                (eUpgradeItem.DrinksCart, eFacilityType.DrinksCart)
                or
                (eUpgradeItem.FoodCart, eFacilityType.FoodCart);
}
