using System.Numerics;

namespace Pilot;

/// <summary>Looks at a thing that stands alone, from the side that the game shows. Drag to turn, scroll to come closer.</summary>
internal sealed class Viewer : Component
{
    private SceneObject _thing = null!;
    private Camera _camera = null!;
    private Vector2 _angles = new(35, 135);
    private float _zoom = 1;
    private Bounds? _box;
    private int _frames;

    internal static void Watch(SceneObject thing)
    {
        var viewer = new SceneObject("Viewer");
        viewer.Add<Sky>();
        var camera = viewer.Add<Camera>();
        (viewer.Add<Viewer>()._thing, viewer.Get<Viewer>()!._camera) = (thing, camera);
    }

    protected override void OnLateFrame()
    {
        if (_frames++ < 60) // models come one by one
            _box = Bounds.Of(_thing);
        if (_box is not var (min, max))
            return;
        var input = Game.Current.Input;
        foreach (var touch in input.Touches)
            _angles += new Vector2(-touch.Moved.Y, touch.Moved.X) * 0.4f;
        _angles.X = Math.Clamp(_angles.X, -10, 89);
        _zoom *= MathF.Pow(0.9f, input.Wheel);
        float radius = Vector3.Distance(min, max) / 2;
        Transform.LocalAngles = new(_angles, 0);
        Transform.Position = (min + max) / 2 - Transform.Forward * (radius + 2);
        _camera.Far = 2 * radius + 4;
        _camera.Size = _zoom * radius / MathF.Min(1, _camera.Aspect);
    }
}
