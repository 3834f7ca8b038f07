namespace Quillmoor.Scripts;

/// <summary>Where the templates of an airplane lie.</summary>
public static class AirplaneTemplates
{
    public static string Part(eAirplaneType airplane, Preset preset) => $"{airplane}/Parts/{preset.PresetType}{preset.NextIndex}";

    /// <summary>All seats share one zone, and guests are greeted in one that belongs to no facility.</summary>
    public static IEnumerable<string> Zones(eAirplaneType airplane, IEnumerable<FacilityData> facilities) =>
        facilities
            .Where(facility => facility.FacilityType != eFacilityType.Seats)
            .Select(facility => $"{airplane}/{facility.FacilityType}/{facility.FacilityType}Zone{facility.Index}")
            .Concat([$"{airplane}/Seats/Seats", $"{airplane}/OnBoarding"]);

    public static string Furniture(FacilityData facility, FacilityUpgradable part, bool withId) =>
        $"{facility.AirplaneOwner}/{facility.FacilityType}/{part.UpgradeItem}{(withId ? part.UpgradeItemIndex : null)}";

    public static string Duplicate(FacilityData cart) => $"{cart.AirplaneOwner}/{cart.FacilityType}/{cart.FacilityType}Duplicate";

    /// <summary>Builds, on other threads, the models of all that the airplane has or can get, so that nothing appears late.</summary>
    public static Task Prepare(AirplaneEvolutionConfig looks, IReadOnlyList<FacilityData> facilities)
    {
        var paths = looks
            .EvolutionPresets.SelectMany(step => step.Parts)
            .Select(preset => Part(looks.AirplaneType, preset))
            .Concat(Zones(looks.AirplaneType, facilities))
            .Concat(
                facilities.SelectMany(facility => facility.Upgrades, (facility, part) => Furniture(facility, part, facility.UpgradesHasId))
            );
        var content = Game.Current.Resources;
        content.AtHand = [.. paths.Distinct().Select(content.Get<SceneObject>).OfType<SceneObject>()];
        return content.BuildModelsOf(content.AtHand);
    }
}
