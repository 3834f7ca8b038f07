namespace Quillmoor.Scripts;

/// <summary>Owns the object of the shown airplane, which lives from take-off to maintenance, flight after flight.</summary>
public sealed class AirplaneSwitcher : Component
{
    private static readonly ContentPath<eAirplaneType, SceneObject> Roots = new("{airplane}/Airplane");

    [Inject]
    public AirplaneBuilder Builder { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public SceneObject? Airplane { get; private set; }

    public bool IsAirplaneExist() => Airplane.Alive() != null;

    public void CreateAirplane() => Airplane = Roots.Get(FleetModel.SelectedAirplaneType)!.Copy(Transform);

    /// <summary>At once: the next airplane may come in this frame, and must not meet the views of this one.</summary>
    public void DestroyAirplane()
    {
        if (Airplane.Alive() is not { } airplane)
            return;
        Builder.ClearBuilder();
        airplane.DestroyNow();
        Airplane = null;
    }
}

/// <summary>The root of an airplane: once its models are built, it brings cabin, hull, shadow and landing point.</summary>
public sealed class AirplaneElementsManager : Component
{
    [Authored]
    private SceneObject? _internalFacilitiesPrefab,
        _externalPartsPrefab,
        _shadowPrefab,
        _landingPointPrefab;

    [Inject]
    public AirplaneEvolutionModel AirplaneEvolutionModel { get; set; }

    [Inject]
    public InternalFacilitiesBuilder InternalFacilitiesBuilder { get; set; }

    protected override void OnStart() => Run(CreateElements());

    private IEnumerator<Wait> CreateElements()
    {
        yield return AirplaneTemplates.Prepare(AirplaneEvolutionModel.GetAirplaneEvolutionConfig(), InternalFacilitiesBuilder.Facilities);
        foreach (var template in new[] { _internalFacilitiesPrefab, _externalPartsPrefab, _shadowPrefab, _landingPointPrefab })
            template?.Copy(Transform);
    }
}

/// <summary>Holds the outer parts.</summary>
public sealed class ExternalPartsManager : Component
{
    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    protected override void OnStart() => AirplaneBuilder.BuildAirplane(Transform);
}

/// <summary>Holds the zones of the cabin.</summary>
public sealed class InternalPartsManager : Component
{
    [Inject]
    public InternalFacilitiesBuilder InternalFacilitiesBuilder { get; set; }

    protected override void OnStart() => InternalFacilitiesBuilder.BuildAirplane(Transform);
}

/// <summary>Lays out the cabin: a zone for each facility that the shown airplane can have.</summary>
public sealed class InternalFacilitiesBuilder
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    /// <summary>None in a freighter.</summary>
    public IReadOnlyList<FacilityData> Facilities => AirplaneFlightFacilitiesModel.AirplaneFacilitiesInfo?.Facilities ?? [];

    public void BuildAirplane(Transform facilitiesTransform)
    {
        foreach (var zone in AirplaneTemplates.Zones(FleetModel.SelectedAirplaneType, Facilities))
            ResourceHelper.GetSceneObject(zone, facilitiesTransform);
    }
}
