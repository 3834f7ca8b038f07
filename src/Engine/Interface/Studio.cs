/*
 * Photographs models one at a time with a single camera, and hands out each picture before it is
 * drawn. Take opens the studio when there is none, and Find returns a picture that still lives or
 * queues a new one. OnLateFrame works on the head of the queue: Invite sets up the model, Look
 * waits for its meshes, lets Aim start the camera and waits for the drawing, and Leave clears up.
 * The head stays queued until Leave, because Aim takes its picture from there.
 */
using System.Numerics;

namespace Engine;

internal readonly record struct PortraitWish(Model Model, Tint Tint, Vector3 Pose, int Width, int Height);

/// <summary>Takes the portraits, one after the other, far away from everything that players see. Whoever wants the same one
/// gets the same picture.</summary>
internal sealed class Studio : Component
{
    private const int LongestBuilding = 600; // frames

    private static readonly Vector3 Place = new(6000, 10, 6000);

    /// <summary>
    /// Weak, so that this table alone keeps no picture alive; one that still waits is held by the
    /// queue.
    /// </summary>
    private readonly Dictionary<PortraitWish, WeakReference<CameraPicture>> _taken = [];
    private readonly Queue<(PortraitWish Wish, CameraPicture Picture)> _waiting = new();
    private Camera _camera = null!;
    private SceneObject? _model;
    private int _frames,
        _framesReady;

    public bool IsBusy => _waiting.Count > 0;

    public static CameraPicture Take(PortraitWish wish)
    {
        var known = Game.Current.Interface.Studio.Alive() ?? (Game.Current.Interface.Studio = Open());
        return known.Find(wish);
    }

    private static Studio Open()
    {
        var room = new SceneObject("Studio");
        room.KeepAcrossScenes();
        room.Transform.Position = Place;
        var studio = room.Add<Studio>();
        studio._camera = room.Add<Camera>();
        studio._camera.Enabled = false;
        var sky = room.Add<Sky>();
        (sky.Top, sky.Bottom, sky.ToSun) = (Color.Clear, Color.Clear, Vector3.Normalize(new(-0.35f, 0.75f, -1))); // from the front left
        return studio;
    }

    /// <summary>A fresh start reads all models anew: nobody asks for the old portraits again, taken or not.</summary>
    protected override void OnWake() => Game.Current.Forgetting += Close;

    protected override void OnDestroy() => Game.Current.Forgetting -= Close;

    private void Close() => Object.DestroyNow();

    private CameraPicture Find(PortraitWish wish)
    {
        if (_taken.TryGetValue(wish, out var known) && known.TryGetTarget(out var picture))
            return picture;
        // Entries whose picture is gone are swept only here, when a new picture has to be made.
        foreach (var forgotten in _taken.Where(t => !t.Value.TryGetTarget(out _)).ToList())
            _taken.Remove(forgotten.Key);
        picture = new(wish.Width, wish.Height);
        _taken[wish] = new(picture);
        _waiting.Enqueue((wish, picture));
        return picture;
    }

    protected override void OnLateFrame()
    {
        if (_model != null)
            Look();
        // Tested after Look, which may just have ended a portrait: the next model then comes in
        // the same frame.
        if (_model == null && _waiting.TryPeek(out var next))
            Invite(next.Wish);
    }

    private void Invite(PortraitWish wish)
    {
        _model = new SceneObject("Model", Transform);
        _model.Transform.LocalAngles = wish.Pose;
        var renderer = _model.Add<ModelRenderer>();
        renderer.Tint = wish.Tint;
        renderer.Show(wish.Model);
        _frames = _framesReady = 0;
    }

    /// <summary>The model comes some frames later, and then to the graphics card.</summary>
    private void Look()
    {
        // Aim sets the target and switches the camera on together, so a target with the camera off
        // means that it was switched off since.
        if (_camera is { Target: not null, Enabled: false }) // its drawing has failed, and the others need not wait
        {
            Leave();
            return;
        }
        var meshes = _model!.AllBelow<MeshRenderer>().Where(r => r.Mesh != null).ToList();
        if (meshes.Count == 0)
        {
            if (++_frames > LongestBuilding) // a faulty model must not keep the others waiting
                Leave();
            return;
        }
        if (_camera.Target == null && _model!.Get<ModelMotion>() is { } motion)
            motion.Folded = 1; // in the air
        if (_camera.Target == null)
            Aim(meshes, _waiting.Peek().Picture);
        // The count rises only in frames where the picture is drawn and each mesh has its Slot, as
        // the earlier tests end the line otherwise; the second such frame finishes the portrait.
        if (!_camera.Target!.IsDrawn || !meshes.TrueForAll(r => r.Mesh!.Slot != null) || ++_framesReady < 2)
            return;
        Leave();
    }

    /// <summary>
    /// Clearing the target is also what makes Look aim afresh for the next model.
    /// </summary>
    private void Leave()
    {
        (_camera.Enabled, _camera.Target) = (false, null);
        _model!.Destroy();
        _model = null;
        _waiting.Dequeue();
    }

    /// <summary>As close as the whole model allows.</summary>
    private void Aim(List<MeshRenderer> meshes, CameraPicture picture)
    {
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (var part in meshes)
        {
            var place = part.Transform.World;
            // Corners are measured in the world, so that the box fits the model as posed.
            foreach (ref readonly var corner in part.Mesh!.Packed.Vertices.AsSpan())
            {
                var at = Vector3.Transform(corner.At, place);
                (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
            }
        }
        var size = max - min;
        _camera.Target = picture;
        // The larger need of height and width decides, with 2 percent to spare: 4 wide and 3 high
        // at an aspect of 1 gives 2.04.
        _camera.Size = MathF.Max(size.Y, size.X / _camera.Aspect) / 2 * 1.02f;
        (_camera.Near, _camera.Far) = (1, size.Z + 3);
        // A point 2 in front of the box's nearest side; moving it onto Place puts the model that
        // far before the camera. With a depth of 4 it spans 2 to 6, between Near 1 and Far 7.
        var before = (min + max) / 2 - new Vector3(0, 0, size.Z / 2 + 2);
        _model!.Transform.Position += Place - before;
        _camera.Enabled = true;
    }
}
