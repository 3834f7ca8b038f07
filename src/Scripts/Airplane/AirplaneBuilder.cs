/*
 * Builds the selected airplane under a holder and keeps track of its parts. BuildAirplane clears
 * what was there, looks up the configs and starts Build, which waits for the skins, makes,
 * connects and paints the parts, and then announces that the airplane is ready. Part list, configs
 * and readiness are shared with the evolution code, which Listen ties to scene loads and new
 * stars. AirplanePainting needs InitPaintLevel before FastPaintAll, as only the former gives it a
 * config.
 */
namespace Quillmoor.Scripts;

/// <summary>Puts the shown airplane together out of its parts, in the look that its stars have earned.</summary>
public sealed partial class AirplaneBuilder
{
    /// <summary>The skies bring the colour of the hour with their light; a skin that took it, too, would be twice as dark.</summary>
    private const bool SkinFollowsDay = false;

    private readonly List<PartView> _planeParts = [];
    private Transform? _currentAirplane;
    private AirplaneConfig _airplaneConfig = null!;
    private AirplaneEvolutionConfig _planeEvolutionConfig = null!;
    private Routine? _building;

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public AirplanePainting AirplanePainting { get; set; }

    [Inject]
    public AirplaneEvolutionModel AirplaneEvolutionModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public OnAirplaneBuilded OnAirplaneBuilded { get; set; }

    /// <summary>
    /// True from the end of Build until the next ClearBuilder; evolutions start only in between.
    /// </summary>
    public bool IsAirplaneReady { get; private set; }
    public IReadOnlyList<PartView> Parts => _planeParts;

    /// <summary>The step that is shown.</summary>
    public EvolutionPreset EvolutionPreset { get; private set; } = new();

    /// <summary>
    /// Depends on _planeEvolutionConfig, so it may be read only after BuildAirplane has set it.
    /// </summary>
    private int Stars => AirplaneStarsModel.GetAirplaneStars(_planeEvolutionConfig.AirplaneType);

    [PostConstruct]
    public void Listen()
    {
        SceneLoaded.Add(AbandonEvolution);
        AirplaneStarsModel.OnStarRecieved.Add(Celebrate);
    }

    public void BuildAirplane(Transform planeHolder)
    {
        // Must come before the fields change: it cleans the skins through the config of the
        // airplane that was shown until now.
        ClearBuilder();
        _currentAirplane = planeHolder;
        _airplaneConfig = FleetModel.GetAirplaneConfig(FleetModel.SelectedAirplaneType)!;
        _planeEvolutionConfig = AirplaneEvolutionModel.GetAirplaneEvolutionConfig();
        _building = CoroutineProvider.StartCoroutine(Build());
    }

    private IEnumerator<Wait> Build()
    {
        yield return _airplaneConfig.PreparePlaneSkins();
        yield return Wait.Frame;
        // Read after the wait, so a star earned while the skins were loading is already in the
        // look.
        EvolutionPreset = _planeEvolutionConfig.GetEvolutionPreset(Stars);
        _planeParts.AddRange(EvolutionPreset.Parts.Select(preset => Spawn(preset, isShown: true)).OfType<PartView>());
        PartView.Connect(_planeParts);
        AirplanePainting.InitPaintLevel(_airplaneConfig, _planeParts, EvolutionPreset.PaintLevel, SkinFollowsDay);
        // Set before the signal, so that listeners find the airplane ready.
        IsAirplaneReady = true;
        OnAirplaneBuilded.Dispatch();
    }

    /// <summary>
    /// Gives null when there is no object for the path or no PartView on it; both callers filter
    /// that out.
    /// </summary>
    private PartView? Spawn(Preset preset, bool isShown)
    {
        var path = AirplaneTemplates.Part(_planeEvolutionConfig.AirplaneType, preset);
        var part = ResourceHelper.GetSceneObject(path, _currentAirplane)?.Get<PartView>();
        part?.Init(preset.NextIndex);
        part?.SetActivePartMeshes(isShown);
        return part;
    }

    public void ClearBuilder()
    {
        IsAirplaneReady = false;
        // Otherwise a Build that still waits for skins could add its parts to the next airplane.
        _building?.Stop();
        // Comes before the lists are cleared, because ending the transition goes through
        // _planeParts.
        StopEvolution();
        _planeParts.Clear();
        _cachedEvolveParts.Clear();
        // The holder is forgotten at the end, so a second call in a row stops here.
        if (_currentAirplane.Alive() is not { } holder)
            return;
        holder.DestroyChildren();
        _airplaneConfig.CleaPlaneSkins();
        _currentAirplane = null;
    }
}

/// <summary>Gives all parts the skin of a paint level.</summary>
public sealed class AirplanePainting
{
    private AirplaneConfig? _airplaneConfig;

    public void InitPaintLevel(AirplaneConfig config, IEnumerable<PartView> parts, int index, bool enableDayTime)
    {
        _airplaneConfig = config;
        FastPaintAll(parts, index, enableDayTime);
    }

    public void FastPaintAll(IEnumerable<PartView> parts, int index, bool enableDayTime)
    {
        // Before InitPaintLevel there is no config, and the parts are handed a null material.
        var material = _airplaneConfig?.GetAirplaneColor(index, true);
        foreach (var part in parts)
            part.SetupColor(material, enableDayTime);
    }
}
