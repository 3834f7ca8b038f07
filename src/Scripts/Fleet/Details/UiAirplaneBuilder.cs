namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Constants;

/// <summary>On hull, wings and engines of the preview alone, one material in place of another.</summary>
public sealed class MaterialOverride
{
    [Authored]
    public Material Before = null!;

    [Authored]
    public Material After = null!;
}

/// <summary>Puts an airplane together on a turntable, for a window. Its parts only look: they hear nothing of the game.</summary>
public sealed class UiAirplaneBuilder : Component
{
    /// <summary>Seconds in which it appears.</summary>
    public const float FadeTime = 0.3f;

    private readonly List<PartView> _planeParts = [];

    [Authored]
    public List<MaterialOverride> MaterialsOverride = [];

    /// <summary>Camera, light and shadow; it works only while it is active.</summary>
    [Authored]
    private ModelView _view;

    /// <summary>Degrees a second.</summary>
    [Authored]
    private float _turnSpeed = 18;

    /// <summary>Flies along the airplane when it appears, and with a new look.</summary>
    [Authored]
    private Particles? _particlesVfx;

    /// <summary>Seconds of <see cref="RunAnimation"/>.</summary>
    [Authored]
    private float _transitionSpeed = 2;

    private RotatorComponent _rotator = null!;
    private Particles? _particles;
    private AirplaneEvolutionConfig _planeEvolutionConfig = null!;
    private Transform? _planeHolder;
    private Material? _paint;
    private Routine? _working,
        _removing;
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
        DestroyPlane(fast: true);
        (_planeEvolutionConfig, _currentLevel) = (AirplaneEvolutionModel.GetAirplaneEvolutionConfig(type), level);
        _working = Run(Build(_planeEvolutionConfig.GetEvolutionPreset(level)));
    }

    private IEnumerator<Wait> Build(EvolutionPreset preset)
    {
        yield return Load(preset.Parts);
        var picture = _view.Get<Image>()!;
        (picture.Color, _view.Object.IsActive) = (Color.White.WithAlpha(0), true);
        PutRotatorBack();
        _planeHolder = new SceneObject("Airplane", _view.Turntable).Transform;
        yield return Wait.For(PutOn(preset, preset.Parts));
        yield return Wait.Frame; // their meshes are there
        Centre();

        picture.FadeTo(1, FadeTime).Unscaled();
        if (FleetModel.UiPlaneInfoPopupRotationEnabled)
            EnableRotator();
        Sparkle();
        OnPlaneBuilded.Raise();
    }

    /// <summary>At once, and it rests there.</summary>
    private void PutRotatorBack()
    {
        _view.Rewind();
        _rotator = _view.Turntable.Get<RotatorComponent>() ?? _view.Turntable.Object.Add<RotatorComponent>();
        (_rotator.y, _rotator.speedY, _rotator.Enabled) = (true, _turnSpeed, false);
        _rotator.ResetRotator();
    }

    public void EnableRotator() => _rotator.Enabled = true;

    private void Sparkle()
    {
        if (_particlesVfx == null)
            return;
        var visuals = FleetModel.GetAirplaneConfig(_planeEvolutionConfig.AirplaneType)!.Visuals;
        if (_particles == null)
        {
            _particles = _particlesVfx.Copy(_view.Turntable);
            _particles.Object.Layer = _view.Turntable.Object.Layer;
        }
        _particles.Area = new(2 * visuals.UiVfxRadius, 0, 2 * visuals.UiVfxRadius);
        _particles.Transform.LocalPosition = new(0, visuals.UiVfxHeightOffset, visuals.UiVfxNoseOffet);
        _particles.Clear();
        _particles.Play();
    }

    /// <summary>For what changes with the airplane: tells it a share that grows from 0 to 1, also while the game stands still.</summary>
    public IEnumerator<Wait> RunAnimation(Action<float> setter)
    {
        for (float elapsed = 0; elapsed < _transitionSpeed; )
        {
            elapsed += Time.UnscaledFrame;
            setter(Math.Clamp(elapsed / _transitionSpeed, 0, 1));
            yield return Wait.Frame;
        }
    }

    private SceneObject? Template(Preset part) =>
        Game.Current.Resources.Get<SceneObject>(AirplaneTemplates.Part(_planeEvolutionConfig.AirplaneType, part));

    private Task Load(IEnumerable<Preset> parts) => Game.Current.Resources.BuildModelsOf([.. parts.Select(Template).OfType<SceneObject>()]);

    /// <summary>Adds these parts, and paints all of them.</summary>
    private IEnumerator<Wait> PutOn(EvolutionPreset look, IEnumerable<Preset> parts)
    {
        var paint = FleetModel.GetAirplaneConfig(_planeEvolutionConfig.AirplaneType)!.GetAirplaneColorForHQ(look.PaintLevel);
        yield return paint;
        _planeParts.AddRange(parts.Select(Spawn).OfType<PartView>());
        _paint?.Destroy();
        _paint = paint.Result;
        _paint.Switch(ShadersConstants.KEYWORD_TIMEOFDAY_ON, false);
        _planeParts.ForEach(part => part.SetupColor(_paint, enableDaytimeCheck: false));
        foreach (var part in _planeParts)
            if (part.ExternalUpgradeType is eExternalUpgradeType.Wings or eExternalUpgradeType.Turbines or eExternalUpgradeType.Fuselage)
                Override(part);
        PartView.Connect(_planeParts);
    }

    private void Override(PartView part)
    {
        foreach (var change in MaterialsOverride)
        {
            var after = new Material(change.After);
            after.Switch(ShadersConstants.KEYWORD_TIMEOFDAY_ON, false);
            foreach (var renderer in part.Object.AllBelow<MeshRenderer>(inactive: true))
                if (renderer.Material?.Name == change.Before.Name)
                    renderer.Material = after;
        }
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
        IsEvolutionInProgress = true;
        _rotator.SetDefaultsSmooth();
        yield return Wait.Until(() => _rotator.ReturnRoutine is not { IsRunning: true });
        _rotator.Enabled = false;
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
        Sparkle();
        (IsEvolutionInProgress, _currentLevel) = (false, _currentLevel + 1);
        OnPlaneEvolved.Raise();
    }

    /// <param name="fast">All at once; else one part a frame, the last one first.</param>
    public void DestroyPlane(bool fast)
    {
        _working?.Stop();
        _removing?.Stop();
        if (!fast && _planeParts.Count > 0)
        {
            (IsEvolutionInProgress, _rotator.Enabled) = (false, false);
            _removing = Run(TakeApart());
            return;
        }
        _planeParts.Clear();
        _planeHolder.Alive()?.Object.Destroy();
        _paint?.Destroy();
        (_planeHolder, _paint, IsEvolutionInProgress, _view.Object.IsActive) = (null, null, false, false);
    }

    private IEnumerator<Wait> TakeApart()
    {
        while (_planeParts.Count > 0)
        {
            _planeParts[^1].DestroyItself();
            _planeParts.RemoveAt(_planeParts.Count - 1);
            yield return Wait.Frame;
        }
        DestroyPlane(fast: true);
    }
}
