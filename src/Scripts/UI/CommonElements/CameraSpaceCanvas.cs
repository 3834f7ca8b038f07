namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Stands before the main camera, for what fills the screen and has depth: a suitcase that opens, cards that fly.
/// Whoever uses it clears it afterwards.</summary>
public sealed class CameraSpaceCanvas : ViewCached
{
    [Authored]
    private Canvas _canvas;

    [Authored]
    private RectTransform _container;

    /// <summary>Metres.</summary>
    private float _planeDistance;

    protected override void OnWake()
    {
        _planeDistance = _canvas.Distance;
        SetActive(false);
    }

    public void SetActive(bool isActive) => _canvas.Enabled = isActive;

    public void SetDistanceFromCamera(float distance) => _canvas.Distance = distance;

    public void ResetDistanceFromCamera() => _canvas.Distance = _planeDistance;

    public SceneObject SpawnObject(SceneObject template) => template.Copy(_container);

    public T SpawnObject<T>(T template)
        where T : Component => template.Copy(_container);

    public void UseAsParent(RectTransform item, bool worldPositionStays) => item.SetParent(_container, worldPositionStays);

    public void ClearCanvas()
    {
        foreach (var child in _container.GetChilds(includeInactive: true))
            child.Object.Destroy();
    }
}
