/*
 * Leads the shown airplane from its present look to the one that new stars have earned. Celebrate
 * hears of a star, StartEvolution notes the count and starts Evolve unless it runs already, and
 * Evolve blocks input, focuses the camera, then changes parts and paint until no count is waiting.
 * It works on the same part list and configs that the building code fills. StopEvolution, reached
 * through ClearBuilder, ends it midway when the airplane is cleared or rebuilt.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>With a new star the airplane changes before the player's eyes: first its parts, then its paint.</summary>
public sealed partial class AirplaneBuilder
{
    private const float TakeOffZoom = 40,
        FocusSeconds = 0.2f,
        RepaintSeconds = 1.5f;

    /// <summary>
    /// Parts made for the coming step that have not yet joined _planeParts. ChangeParts empties it
    /// at its end, and ClearBuilder does so when the change is cut off.
    /// </summary>
    private readonly List<PartView> _cachedEvolveParts = [];
    private Routine? _evolving;
    private int? _nextStars; // gained, and not shown yet

    [Inject]
    public RenderFeaturesManager RenderFeaturesManager { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public ShowInputBlocker ShowInputBlocker { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public AirplaneCapEnabledSignal AirplaneCapEnabledSignal { get; set; }

    public bool IsEvolutionInProgress { get; private set; }

    private PlaneTransitionMediator Transition => RenderFeaturesManager.PlaneTransitionMediator;

    private void Celebrate(eAirplaneType airplane)
    {
        // Readiness is tested first, because _planeEvolutionConfig is not set before the first
        // BuildAirplane. Stars of an airplane that is not shown change nothing here.
        if (IsAirplaneReady && airplane == _planeEvolutionConfig.AirplaneType)
            StartEvolution(Stars);
    }

    /// <summary>Stars that come meanwhile wait; then one more evolution leads to the latest look.</summary>
    public void StartEvolution(int nextLevel)
    {
        // No star is lost by this: Build reads the earned stars itself in the same step that makes
        // the airplane ready.
        if (!IsAirplaneReady)
            return;
        // The latest count replaces one that waits: if 3 and then 4 come while the look for 2 is
        // being shown, the loop goes straight to 4.
        _nextStars = nextLevel;
        if (IsEvolutionInProgress)
            return;
        IsEvolutionInProgress = true;
        _evolving = CoroutineProvider.StartCoroutine(Evolve());
    }

    /// <summary>It goes on while a window pauses the game: touches are blocked until it ends, also those that close the window.</summary>
    private IEnumerator<Wait> Evolve()
    {
        CloseWindowSignal.Dispatch(WindowLayers.All);
        ShowInputBlocker.Dispatch(true);
        float zoom = ScenesModel.CurrentScene == eSceneType.TakeOff ? TakeOffZoom : _planeEvolutionConfig.CameraZoom;
        IdleCameraController.Focus(_planeEvolutionConfig.CameraPos, zoom);
        AirplaneCapEnabledSignal.Dispatch(false);
        yield return Wait.RealSeconds(FocusSeconds);
        SoundServicesModel.PlaySound(Sounds.PlaneEvolution);
        while (_nextStars is { } stars)
        {
            // Emptied before the work starts, so that a count which comes during the change is
            // seen by the next round and not wiped out.
            _nextStars = null;
            var next = _planeEvolutionConfig.GetEvolutionPreset(stars);
            yield return Wait.For(ChangeParts(next));
            yield return Wait.For(Repaint(next));
            // Set only now, since ChangeParts and Repaint both read the old step from it to know
            // which paint they start from.
            EvolutionPreset = next;
        }
        if (TutorialsManager.TryStartFirstPlaneStarTutorial())
            IdleCameraController.ResetFocus(); // the lesson is about what the picture shows now
        else
            IdleCameraController.StopFocus();
        IsEvolutionInProgress = false;
        ShowInputBlocker.Dispatch(false);
    }

    private IEnumerator<Wait> ChangeParts(EvolutionPreset next)
    {
        // Makes only the parts that are not worn yet, and hidden. Spawn can give null, which
        // OfType drops.
        _cachedEvolveParts.AddRange(
            next.Parts.Where(preset => !Wears(preset)).Select(preset => Spawn(preset, isShown: false)).OfType<PartView>()
        );
        // Fresh parts first get the old paint, so that Repaint can take the whole airplane from
        // one colour to the other together.
        AirplanePainting.FastPaintAll(_cachedEvolveParts, EvolutionPreset.PaintLevel, SkinFollowsDay);
        // A worn part goes only if a fresh one of the same type replaces it; the others stay on.
        var obsolete = _planeParts.FindAll(part =>
            _cachedEvolveParts.Exists(fresh => fresh.ExternalUpgradeType == part.ExternalUpgradeType)
        );
        obsolete.ForEach(part => part.PlayUpgradeAnimation());
        // Waits for the longest animation: 0.8 and 1.2 seconds give 1.2. DefaultIfEmpty makes it 0
        // when no part is replaced, where Max alone would throw.
        yield return Wait.RealSeconds(obsolete.Select(MorphSeconds).DefaultIfEmpty().Max());

        _planeParts.ForEach(part => part.ReleaseChildMeshes());
        _planeParts.RemoveAll(obsolete.Contains);
        obsolete.ForEach(part => part.DestroyItself());
        _planeParts.AddRange(_cachedEvolveParts);
        PartView.Connect(_planeParts);
        foreach (var part in _cachedEvolveParts.Where(part => part is not ChassisPart))
            part.Unfold();
        _cachedEvolveParts.Clear();

        static float MorphSeconds(PartView part) =>
            part is ChassisPart chassis ? chassis.GetChassisAnimationLenght() : part.GetAnimationMaxLenght();
    }

    /// <summary>
    /// Type and index must both match: a part with index 1 does not satisfy a preset of its type
    /// whose NextIndex is 2.
    /// </summary>
    private bool Wears(Preset preset) =>
        _planeParts.Exists(part => part.ExternalUpgradeType == preset.PresetType && part.PartIndex == preset.NextIndex);

    private IEnumerator<Wait> Repaint(EvolutionPreset next)
    {
        Material? current = _airplaneConfig.GetAirplaneColor(EvolutionPreset.PaintLevel, false),
            fresh = _airplaneConfig.GetAirplaneColor(next.PaintLevel, false);
        IdleCameraController.ShowAirplaneTransitionLayer();
        Transition.SetActive(true);
        Transition.SetTransitionMaterials(current, fresh, ScenesModel.CurrentScene != eSceneType.MaintenancePhase);
        _planeParts.ForEach(part => part.SetTransitionState(true, current));
        // Unscaled time keeps this going while the game is paused. After 0.75 of 1.5 seconds the
        // progress is 0.5; it never reaches 1, as the loop ends first and the final colour is set
        // below.
        for (float elapsed = 0; elapsed < RepaintSeconds; elapsed += Time.UnscaledFrame)
        {
            Transition.SetDissolveProgress(elapsed / RepaintSeconds);
            yield return Wait.Frame;
        }
        EndTransition();
        _planeParts.ForEach(part => part.SetupColor(fresh, true));
    }

    private void EndTransition()
    {
        _planeParts.ForEach(part => part.SetTransitionState(false, null));
        Transition.SetActive(false);
        IdleCameraController.HideAirplaneTransitionLayer();
    }

    /// <summary>In another scene the airplane has its new look at once.</summary>
    private void AbandonEvolution(eSceneType scene)
    {
        // BuildAirplane clears first, which stops the evolution, and then builds the look for all
        // stars earned so far.
        if (IsEvolutionInProgress && _currentAirplane.Alive() is { } holder)
            BuildAirplane(holder);
    }

    private void StopEvolution()
    {
        if (!IsEvolutionInProgress)
            return;
        // A stopped routine never gets to the end of Evolve, so the input block, the camera focus
        // and the transition must be undone here, whichever step it was in.
        _evolving?.Stop();
        (IsEvolutionInProgress, _nextStars) = (false, null);
        EndTransition();
        IdleCameraController.ResetFocus();
        ShowInputBlocker.Dispatch(false);
    }
}
