namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;

/// <summary>The box that the middle of the picture never leaves, and the ground under it.</summary>
public sealed class CameraViewBounds : CachedBehaviour
{
    [Authored]
    private Vector3 _boundsCenter;

    [Authored]
    private Vector3 _boundsSize = new(100, 10, 100);

    private Vector3 _min,
        _max;

    protected override void OnWake() => Resize(_boundsSize, _boundsCenter);

    public void Resize(Vector3 size) => Resize(size, Vector3.Zero);

    public void Resize(Vector3 size, Vector3 center)
    {
        var middle = Transform.Position + center;
        var half = size * Transform.LocalScale / 2;
        (_min, _max) = (middle - half, middle + half);
    }

    public bool Contains(Vector3 point) => ClosestPoint(point) == point;

    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, _min, _max);

    /// <summary>Where a ray meets the ground; its beginning when it runs beside it.</summary>
    public static Vector3 GroundRayCast(Ray ray) => MathF.Abs(ray.Way.Y) < 1e-6f ? ray.From : ray.From - ray.Way * (ray.From.Y / ray.Way.Y);
}
