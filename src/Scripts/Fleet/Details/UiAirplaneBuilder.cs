namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Constants;

/// <summary>Puts an airplane together on a turntable, for a window. Its parts only look: they hear nothing of the game.</summary>
public sealed class UiAirplaneBuilder : Component
{
    /// <summary>Seconds in which it appears.</summary>
    public const float FadeTime = 0.3f;

    private readonly List<PartView> _planeParts = [];

    /// <summary>Camera, light and shadow; it works only while it is active.</summary>
    [Authored]
    private ModelView _view;

    /// <summary>Degrees a second.</summary>
    [Authored]
    private float _turnSpeed = 18;

    private AirplaneEvolutionConfig _planeEvolutionConfig = null!;
    private Transform? _planeHolder;
    private Material? _paint;
    private Routine? _working;
    private int _currentLevel;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneEvolutionModel AirplaneEvolutionModel { get; set; }

    public GameEvent OnPlaneBuilded { get; } = new();
    public GameEvent OnPlaneEvolved { get; } = new();
    public bool IsEvolutionInProgress { get; private set; }
    public IReadOnlyList<PartView> Parts => _planeParts;

    /// <param name="level">Its stars.</param>
    public void BuildPlane(eAirplaneType type, int level)
    {
        DestroyPlane();
        (_planeEvolutionConfig, _currentLevel) = (AirplaneEvolutionModel.GetAirplaneEvolutionConfig(type), level);
        _working = Run(Build(_planeEvolutionConfig.GetEvolutionPreset(level)));
    }

    private IEnumerator<Wait> Build(EvolutionPreset preset)
    {
        yield return Load(preset.Parts);
        var picture = _view.Get<Image>()!;
        (picture.Color, _view.Spin, _view.Object.IsActive) = (Color.White.WithAlpha(0), 0, true);
        _view.Rewind();
        _planeHolder = new SceneObject("Airplane", _view.Turntable).Transform;
        yield return Wait.For(PutOn(preset, preset.Parts));
        yield return Wait.Frame; // their meshes are there
        Centre();

        picture.FadeTo(1, FadeTime).Unscaled();
        if (FleetModel.UiPlaneInfoPopupRotationEnabled)
            EnableRotator();
        OnPlaneBuilded.Raise();
    }

    public void EnableRotator() => _view.Spin = _turnSpeed;

    private SceneObject? Template(Preset part) =>
        Game.Current.Resources.Get<SceneObject>(AirplaneTemplates.Part(_planeEvolutionConfig.AirplaneType, part));

    private Task Load(IEnumerable<Preset> parts) => Game.Current.Resources.BuildModelsOf([.. parts.Select(Template).OfType<SceneObject>()]);

    /// <summary>Adds these parts, and paints all of them.</summary>
    private IEnumerator<Wait> PutOn(EvolutionPreset look, IEnumerable<Preset> parts)
    {
        var paint = FleetModel.GetAirplaneConfig(_planeEvolutionConfig.AirplaneType)!.GetAirplaneColorForHQ(look.PaintLevel);
        yield return paint;
        _planeParts.AddRange(parts.Select(Spawn).OfType<PartView>());
        PartView.Connect(_planeParts);

        _paint?.Destroy();
        _paint = paint.Result;
        _paint.Switch(ShadersConstants.KEYWORD_TIMEOFDAY_ON, false);
        _planeParts.ForEach(part => part.SetupColor(_paint, enableDaytimeCheck: false));
    }

    private PartView? Spawn(Preset preset)
    {
        if (Template(preset)?.Copy(_planeHolder).Get<PartView>() is not { } part)
            return null;

        foreach (var component in part.Object.AllBelow<Component>(inactive: true))
        {
            component.Object.Layer = _view.Turntable.Object.Layer;
            if (component is BoxCollider || component.GetType().Assembly == GetType().Assembly)
                component.Enabled = false;
        }
        part.Init(preset.NextIndex);
        part.SetActivePartMeshes(true);
        return part;
    }

    /// <summary>On its wheels, over the point that it turns about.</summary>
    private void Centre()
    {
        var angles = _view.Turntable.LocalAngles;
        _view.Turntable.LocalAngles = Vector3.Zero;
        if (Bounds.Of(_planeHolder!.Object) is { } bounds)
            _planeHolder.Position += _view.Turntable.Position - bounds.Middle with { Y = bounds.Min.Y };
        _view.Turntable.LocalAngles = angles;
        _view.Fit();
    }

    // ---- the look of one more star

    public void EvolvePlane()
    {
        if (_planeParts.Count > 0 && _working is not { IsRunning: true })
            _working = Run(Evolve(_planeEvolutionConfig.GetEvolutionPreset(_currentLevel + 1)));
    }

    private IEnumerator<Wait> Evolve(EvolutionPreset next)
    {
        (IsEvolutionInProgress, _view.Spin) = (true, 0);
        var coming = next
            .Parts.Where(preset =>
                !_planeParts.Exists(part => part.ExternalUpgradeType == preset.PresetType && part.PartIndex == preset.NextIndex)
            )
            .ToList();
        var going = _planeParts.FindAll(part => coming.Exists(preset => preset.PresetType == part.ExternalUpgradeType));
        yield return Load(coming);
        going.ForEach(part => part.PlayUpgradeAnimation());
        yield return Wait.Seconds(going.Select(part => part.GetAnimationMaxLenght()).DefaultIfEmpty().Max());

        _planeParts.ForEach(part => part.ReleaseChildMeshes());
        _planeParts.RemoveAll(going.Contains);
        going.ForEach(part => part.DestroyItself());
        int kept = _planeParts.Count;
        yield return Wait.For(PutOn(next, coming));
        _planeParts[kept..].ForEach(part => part.Unfold());
        (IsEvolutionInProgress, _currentLevel) = (false, _currentLevel + 1);
        OnPlaneEvolved.Raise();
    }

    public void DestroyPlane()
    {
        _working?.Stop();
        _planeParts.Clear();
        _planeHolder.Alive()?.Object.Destroy();
        _paint?.Destroy();
        (_planeHolder, _paint, IsEvolutionInProgress, _view.Object.IsActive) = (null, null, false, false);
    }
}
