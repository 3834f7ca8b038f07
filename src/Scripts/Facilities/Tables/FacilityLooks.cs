/*
 * Looks up the authored pictures of facilities by their kind, and holds the authored settings for
 * breakdowns. The three assets do not call each other. For a button, the public methods pass state
 * and kind to GetSprite, which first picks a set of pictures and then the normal or pressed one
 * for the state. Identification icons come straight from a dictionary. Lookups change nothing, and
 * a picture that is not there comes back as null, so callers must be ready for it.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>The pictures of a facility's button, by its state.</summary>
public sealed class AirplaneFacilityIconsInfo : Asset
{
    /// <summary>
    /// GetSprite compares these values as a range, so a state inserted between Locked and Building
    /// would take the default pictures without further change.
    /// </summary>
    public enum AirplaneDetailsFacilityState
    {
        Locked = 0,
        LockedByLevel = 1,
        AvailableToPurchase = 2,
        Building = 3,
        Purchased = 4,
        AutoCollectPurchased = 5,
    }

    /// <summary>
    /// Serves the kinds that have no entry in _specialFacilitiesData.
    /// </summary>
    [Authored]
    private AirplaneFacilityIconData _baseFacilityData = new();

    /// <summary>
    /// One entry for a kind is enough: the search stops at the first, and a second would not be
    /// seen.
    /// </summary>
    [Authored]
    private List<AirplaneSpecialFacilityIconData> _specialFacilitiesData = [];

    public bool IsFacilitySpecial(eFacilityType type) => GetSpecialFacilityData(type) != null;

    /// <summary>
    /// Null means that the kind has no set of its own, and GetSprite then takes the common one.
    /// </summary>
    public AirplaneSpecialFacilityIconData? GetSpecialFacilityData(eFacilityType type) =>
        _specialFacilitiesData.Find(data => data.facilityType == type);

    public Sprite? GetBaseSprite(AirplaneDetailsFacilityState state, eFacilityType type) => GetSprite(state, type, false);

    public Sprite? GetPressedSprite(AirplaneDetailsFacilityState state, eFacilityType type) => GetSprite(state, type, true);

    public Sprite? GetPurchasedContainerSprite(eFacilityType type, bool isPressed) =>
        GetSprite(AirplaneDetailsFacilityState.Purchased, type, isPressed);

    public Sprite? GetAutoCollectContainerSprite(eFacilityType type, bool isPressed) =>
        GetSprite(AirplaneDetailsFacilityState.AutoCollectPurchased, type, isPressed);

    private Sprite? GetSprite(AirplaneDetailsFacilityState state, eFacilityType type, bool isPressed)
    {
        // The choice falls on a whole set, not on single pictures: if a kind's own set lacks one,
        // the result is null and not the picture of the common set.
        var data = GetSpecialFacilityData(type) ?? _baseFacilityData;
        // The four states from 0 to 3 share one pair of pictures, so LockedByLevel and Building
        // look alike here. A value outside the enum gives null.
        return state switch
        {
            >= AirplaneDetailsFacilityState.Locked and <= AirplaneDetailsFacilityState.Building => isPressed
                ? data.defaultPressedSprite
                : data.defaultSprite,
            AirplaneDetailsFacilityState.Purchased => isPressed ? data.purchasedPressedSprite : data.purchasedSprite,
            AirplaneDetailsFacilityState.AutoCollectPurchased => isPressed ? data.autoCollectPressedSprite : data.autoCollectSprite,
            _ => null,
        };
    }
}

public class AirplaneFacilityIconData
{
    public Sprite? defaultSprite;
    public Sprite? defaultPressedSprite;
    public Sprite? purchasedSprite;
    public Sprite? purchasedPressedSprite;
    public Sprite? autoCollectSprite;
    public Sprite? autoCollectPressedSprite;
}

public sealed class AirplaneSpecialFacilityIconData : AirplaneFacilityIconData
{
    public eFacilityType facilityType;
}

public enum FacilityIdentificationIconSize
{
    S = 0,
    M = 1,
}

/// <summary>The small pictures that tell what an airplane has on board.</summary>
public sealed class FacilityIdentificationIconsConfig : Asset
{
    [Authored]
    private Dictionary<eFacilityType, Sprite> _icons = [];

    /// <summary>
    /// Tells whether there is an entry, without handing out the picture; GetIdentificationIcon does
    /// that, and gives null for a kind without one.
    /// </summary>
    public bool TryGetIcon(eFacilityType type) => _icons.ContainsKey(type);

    /// <summary>Pictures are drawn at the size in which they are shown, so one serves all.</summary>
    public Sprite? GetIdentificationIcon(eFacilityType type, FacilityIdentificationIconSize size = FacilityIdentificationIconSize.S) =>
        _icons.GetValueOrDefault(type);
}

/// <summary>How a breakdown shows, and how soon somebody sees to it.</summary>
public sealed class BreakdownsInfo : Asset
{
    /// <summary>Seconds.</summary>
    [Authored]
    public float TechnicianTimeToReaction { get; private set; }

    [Authored]
    public SceneObject? BreakdownItemWarningIcon { get; private set; }

    [Authored]
    public SceneObject? BreakdownWarningReminder { get; private set; }
}
