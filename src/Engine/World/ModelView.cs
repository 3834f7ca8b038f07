using System.Numerics;

namespace Engine;

/// <summary>Shows a model in the interface: on a turntable, in good light, with a soft shadow and a clear background.</summary>
[Requires(typeof(Image))]
public sealed class ModelView : Component
{
    /// <summary>Turntables stand on a layer of their own, far from every place and from each other.</summary>
    private const int Layer = 30;
    private const float FarAway = 3000,
        Apart = 200;

    private static readonly Mesh Floor = Disc();

    private Camera _camera = null!;
    private Sky _sky = null!;
    private Transform _floor = null!;
    private Mesh? _fitted;

    [Authored]
    private Model? _model;

    [Authored]
    private Tint _tint = Tint.None;

    /// <summary>Degrees by which the camera looks down.</summary>
    [Authored]
    private float _pitch = 20;

    /// <summary>Degrees by which the model is turned at first.</summary>
    [Authored]
    private float _turn = 35;

    /// <summary>Above 1 for flat things in a wide picture, which never need its full height.</summary>
    [Authored]
    private float _zoom = 1;

    /// <summary>Degrees a second.</summary>
    [Authored]
    public float Spin;

    /// <summary>Whatever else stands here is shown, too, and turns with it.</summary>
    public Transform Turntable { get; private set; } = null!;

    /// <summary>The model; change it, its colours or its materials as you like.</summary>
    public ModelRenderer Thing { get; private set; } = null!;

    protected override void OnWake()
    {
        var stand = new SceneObject($"{Name} on show");
        stand.KeepAcrossScenes(); // as its window may be
        stand.Transform.Position = new(FarAway + Id % 10 * Apart, 0, Id / 10 % 10 * Apart); // any further, and paint flickers on its hull
        Turntable = new SceneObject("Turntable", stand.Transform) { Layer = Layer }.Transform;
        Rewind();
        Thing = new SceneObject("Thing", Turntable) { Layer = Layer }.Add<ModelRenderer>();
        Thing.Tint = _tint;
        if (_model != null)
            Thing.Show(_model);
        Light(stand);
        var view = new CameraView { Camera = _camera };
        Object.Attach(view);
        Game.Current.Life.Activate(view);
    }

    /// <summary>Turns it as it stood at first.</summary>
    public void Rewind() => Turntable.LocalAngles = new(0, _turn, 0);

    private void Light(SceneObject stand)
    {
        var eye = SceneObject.Nowhere("Eye");
        (_camera, _sky) = ((Camera)eye.Add(typeof(Camera)), (Sky)eye.Add(typeof(Sky)));
        (_camera.IsOrthographic, _camera.FieldOfView, _camera.Mask, _camera.Order) = (false, 24, 1 << Layer, -100);
        (_sky.Top, _sky.Bottom, _sky.Focus, _sky.ToSun) = (Color.Clear, Color.Clear, stand.Transform, new(0.4f, 1, 0.3f));
        var floor = new SceneObject("Floor", stand.Transform) { Layer = Layer }.Add<MeshRenderer>();
        var shade = new Material("Shade", MaterialKind.Shade, Material.ClearQueue);
        shade.Set(ShaderValues.Id("_MainColor"), Color.Parse("navy"));
        (floor.Mesh, floor.Material, _floor) = (Floor, shade, floor.Transform);
        _camera.Enabled = false; // until its picture is seen
        eye.Transform.SetParent(stand.Transform, keepWorld: false);
    }

    protected override void OnLateFrame()
    {
        if (Spin != 0)
            Turntable.Turn(new(0, Spin * Time.UnscaledFrame, 0));
        if (Thing.Get<MeshRenderer>()?.Mesh is { } mesh && mesh != _fitted)
        {
            _fitted = mesh;
            Fit();
        }
    }

    /// <summary>Steps back until all of it is in the picture, however it turns. Happens by itself for another model.</summary>
    public void Fit()
    {
        if (Bounds.Of(Turntable.Object) is not { } bounds)
            return;
        var stand = Turntable.Position;
        float around = Reach(Turntable),
            distance = around * 1.15f / _zoom / MathF.Tan(_camera.FieldOfView / 2 * Angles.ToRadians) / MathF.Min(1, _camera.Aspect);
        var middle = stand with { Y = bounds.Middle.Y };
        var way = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(-_pitch, 0, 0)));
        _camera.Transform.Position = middle + way * distance;
        _camera.Transform.LookAt(middle);
        (_camera.Near, _camera.Far) = (MathF.Max(0.1f, distance - 3 * around), distance + 5 * around);
        (_sky.Reach, _sky.Tallest) = (around * 3, MathF.Max(1, bounds.Max.Y - stand.Y));
        _floor.LocalScale = new(around * 1.2f);
    }

    /// <summary>Metres from the turntable's axis, or from half the height, to what is farthest.</summary>
    private static float Reach(Transform turntable)
    {
        var axis = turntable.Position;
        float wide = 0,
            high = 0;
        foreach (var renderer in turntable.Object.AllBelow<MeshRenderer>())
        {
            if (renderer.Mesh == null)
                continue;
            var place = renderer.Transform.World;
            foreach (var vertex in renderer.Mesh.Packed.Vertices)
            {
                var at = Vector3.Transform(vertex.At, place) - axis;
                wide = MathF.Max(wide, at.X * at.X + at.Z * at.Z);
                high = MathF.Max(high, at.Y);
            }
        }
        return MathF.Max(MathF.Sqrt(wide), high / 2);
    }

    /// <summary>A round floor that fades towards its edge.</summary>
    private static Mesh Disc()
    {
        const int sides = 24;
        var corners = new List<MeshCorner>();
        for (int i = 0; i < sides; i++)
        {
            MeshCorner a = Corner(i, 0.4f),
                b = Corner(i + 1, 0.4f),
                c = Corner(i + 1, 1),
                d = Corner(i, 1);
            corners.AddRange([new(default, Vector3.UnitY, Vector3.One), b, a, a, b, c, a, c, d]);
        }
        return new("Floor", [.. corners]);

        static MeshCorner Corner(int side, float radius)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
            return new(new Vector3(cos, 0, sin) * radius, Vector3.UnitY, radius < 1 ? Vector3.One : Vector3.Zero);
        }
    }

    protected override void OnDestroy() => Turntable.Parent!.Object.Destroy();
}
