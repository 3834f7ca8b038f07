namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;

/// <summary>Keeps a sign in the world turned to the camera of the scene, and readable at every zoom.</summary>
public sealed class LookAtCamera : ViewCached
{
    /// <summary>Its size from the closest zoom, 0, to the farthest, 1.</summary>
    [Authored]
    private Curve _scaleCurve = new(new Vector2(0, 1), new Vector2(1, 2));

    [Authored]
    private bool _adaptiveScale;

    [Authored]
    private Vector3 _defaultAngle = new(41, 163, 0),
        _hqAngle = new(35, 135, 0),
        _mapAngle = new(35, 135, 0);

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    private Vector3 _cachedScale;

    protected override void OnEnable()
    {
        Hear(SceneLoaded, Face);
        Face(ScenesModel.CurrentScene);
        if (!_adaptiveScale)
            return;
        _cachedScale = Transform.LocalScale;
        Hear(IdleCameraController.OnCameraSizeChange, Fit);
        Fit(0);
    }

    protected override void OnDisable()
    {
        if (!_adaptiveScale)
            return;
        Transform.LocalScale = _cachedScale; // or it would grow with each use
    }

    private void Fit(float _) => Transform.LocalScale = _cachedScale * _scaleCurve.At(IdleCameraController.CameraNormalizedZoom);

    private void Face(eSceneType scene) =>
        Transform.LocalAngles = scene switch
        {
            eSceneType.HeadquarterAirport => _hqAngle,
            eSceneType.GlobalMap => _mapAngle,
            _ => _defaultAngle,
        };
}
