namespace Quillmoor.Scripts.Config;

using System.Numerics;

/// <summary>Settings that are about one type of airplane: the one that their folder is called after.</summary>
public abstract class AirplaneBaseInfo : Asset
{
    public eAirplaneType AirplaneType { get; set; }

    protected override void OnEnable() =>
        AirplaneType = Enum.TryParse(Path.Split('/')[0], out eAirplaneType type)
            ? type
            : throw new FormatException("Its folder must be called like an eAirplaneType.");
}

/// <summary>What a type of airplane is worth, its liveries, and how the camera looks into it.</summary>
public sealed class AirplaneConfig : AirplaneBaseInfo
{
    private readonly Dictionary<int, Material> _materialsCache = [];

    [Authored]
    private FlightCamera _flightCamera = new();

    /// <summary>The middle of the front door's sill, where stairs are put.</summary>
    [Authored]
    public Vector3 Door { get; private set; }

    [Authored]
    public List<PlaneSkin> AirplaneSkins { get; private set; } = [];

    [Authored]
    public PlaneVisuals Visuals { get; private set; } = new();

    public eAirplaneType AirplaneId => AirplaneType;
    public string AirplaneName => AirplaneType.GetLocale();

    public Vector3 ViewBounds => _flightCamera.viewBounds;
    public Vector2 ZoomOutMinMax => _flightCamera.zoomOutMinMax;
    public float BaseZoomValue => _flightCamera.BaseZoomValue;
    public Vector3[] TutorialCameraPositions => _flightCamera.tutorialPositions;

    public float BasicTicketMultiplier { get; private set; }
    public ePurchaseType AirplanePurchaseType { get; private set; }
    public eAirplaneSizeType AirplaneSizeType { get; private set; }
    public eRarityType AirplaneRarity { get; private set; }
    public float ExperienceRatio { get; private set; }
    public bool ContainsKids { get; private set; }

    public void SetBaseInfo(
        ePurchaseType airplanePurchaseType,
        float ticketPriceMultiplier,
        eRarityType airplaneRarity,
        eAirplaneSizeType airplaneSizeType,
        float experienceRatio,
        bool containsKids
    )
    {
        AirplanePurchaseType = airplanePurchaseType;
        BasicTicketMultiplier = ticketPriceMultiplier;
        AirplaneRarity = airplaneRarity;
        AirplaneSizeType = airplaneSizeType;
        ExperienceRatio = experienceRatio;
        ContainsKids = containsKids;
    }

    protected override IEnumerable<string> FindFaults() => Door == default ? ["It needs its door: where is the middle of the sill?"] : [];

    // ---- liveries: they are paint, so there is nothing to wait for

    /// <summary>Before an airplane is built: it gets materials that nobody has changed.</summary>
    public Task PreparePlaneSkins()
    {
        CleaPlaneSkins();
        return Task.CompletedTask;
    }

    public void CleaPlaneSkins()
    {
        foreach (var material in _materialsCache.Values)
            material.Destroy();
        _materialsCache.Clear();
    }

    /// <summary>Shared by all parts of the airplane until the skins are cleared. None when it has no skins.</summary>
    /// <param name="originalParams">Takes back the keywords that somebody has switched.</param>
    public Material? GetAirplaneColor(int index, bool originalParams = false)
    {
        if (AirplaneSkins.Count == 0)
            return null;
        index = Math.Clamp(index, 0, AirplaneSkins.Count - 1);
        var template = AirplaneSkins[index].material;
        if (!_materialsCache.TryGetValue(index, out var material))
            _materialsCache[index] = material = new(template);
        if (originalParams)
            material.TakeSwitches(template);
        return material;
    }

    /// <summary>The caller's own, which outlives the shared ones.</summary>
    public Task<Material> GetAirplaneColorForHQ(int index) =>
        Task.FromResult(new Material(AirplaneSkins[Math.Clamp(index, 0, AirplaneSkins.Count - 1)].material));
}

public sealed class PlaneSkin
{
    /// <summary>Its paint is the livery.</summary>
    [Authored]
    public Material material;
}

/// <summary>Metres: where the effect of a window circles the airplane.</summary>
public sealed class PlaneVisuals
{
    public float UiVfxNoseOffet = 10;
    public float UiVfxTailOffset = -10;
    public float UiVfxHeightOffset = 9;
    public float UiVfxRadius = 5;
}

public sealed class FlightCamera
{
    public Vector3 viewBounds;
    public Vector2 zoomOutMinMax;
    public float BaseZoomValue;

    /// <summary>Where lessons look, by number.</summary>
    public Vector3[] tutorialPositions = [];
}

/// <summary>The parts of an airplane that are seen from outside, in the order of their saves.</summary>
public sealed class AirplaneExternalInfo : AirplaneBaseInfo
{
    [Authored]
    public ExternalAirplaneUpgradable[] ExternalUpgradeConfigs { get; private set; } = [];

    public void InitSaves(AirplaneExternalSave save)
    {
        bool isNew = save.externalAirplaneUpgradableSaves == null;
        if (isNew)
            save.SetAirplaneExternalSave(ExternalUpgradeConfigs.Length);
        foreach (var (part, partSave) in ExternalUpgradeConfigs.Zip(save.externalAirplaneUpgradableSaves!))
            part.SetSaveData(partSave);
        if (isNew)
            SetDefaultValues();
    }

    public void SetDefaultValues() => Array.ForEach(ExternalUpgradeConfigs, part => part.SetDefaultValues());
}
