using System.Numerics;

namespace Pilot;

/// <summary>Looks at a world that has no camera of its own: at all of it, from the side that the game shows. Drag to turn,
/// scroll to come closer.</summary>
internal sealed class Viewer : Component
{
    // Half of what the game shows of a place in its height.
    private const float Place = 36.5f;

    private Camera? _camera;
    private Vector2 _angles = new(35, 135);
    private float _zoom = 1;
    private (Vector3 Min, Vector3 Max)? _box;
    private int _frames;

    protected override void OnLateFrame()
    {
        if (Game.Current.Scenes.IsLoading || (_camera == null && Camera.All.Count > 0))
            return;
        if (_frames++ < 60) // models come one by one
            _box = Box();
        if (_box is not var (min, max))
            return;
        if (_camera == null)
        {
            _camera = Object.Add<Camera>();
            if (Game.Current.Stage.SkyOf(_camera) == null)
                Object.Add<Sky>();
        }
        var input = Game.Current.Input;
        foreach (var touch in input.Touches)
            _angles += new Vector2(-touch.Moved.Y, touch.Moved.X) * 0.4f;
        _angles.X = Math.Clamp(_angles.X, -10, 89);
        _zoom *= MathF.Pow(0.9f, input.Wheel);
        Aim(_camera, min, max);
    }

    private void Aim(Camera camera, Vector3 min, Vector3 max)
    {
        float radius = Vector3.Distance(min, max) / 2;
        var middle = radius > 3 * Place ? Vector3.Zero : (min + max) / 2;
        Transform.LocalAngles = new(_angles, 0);
        Transform.Position = middle - Transform.Forward * (radius + 2);
        camera.Far = 2 * radius + 4;
        camera.Size = _zoom * MathF.Min(Place, radius / MathF.Min(1, camera.Aspect));
    }

    /// <summary>Around all that can be seen; none: there is nothing.</summary>
    private static (Vector3 Min, Vector3 Max)? Box()
    {
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (var root in Game.Current.Scenes.Active.Roots)
        foreach (var seen in root.AllBelow<MeshRenderer>())
            if (seen.Mesh is { } mesh)
                for (int corner = 0; corner < 8; corner++)
                {
                    var way = new Vector3(corner & 1, (corner >> 1) & 1, corner >> 2);
                    var at = seen.Transform.ToWorld(mesh.Min + (mesh.Max - mesh.Min) * way);
                    (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
                }
        return min.X > max.X ? null : (min, max);
    }
}
