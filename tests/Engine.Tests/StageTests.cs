/*
 * Checks what is chosen for drawing and in which order, mostly through a Sight. A test puts things
 * into the scene, calls Look and reads the batches in Solid, SeeThrough or Shadows. A batch is a
 * range of the shared Copies, which Places turns into positions along x. The lists show the moment
 * of the last Look, so each change needs another. The camera's size of 4 reaches 4 metres up and
 * down and, as the screen is square, equally far to the sides.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>What a camera that stands at z = -10 and looks along z sees: 8 metres high and wide.</summary>
public sealed class StageTests : IDisposable
{
    private static readonly Mesh Ball = Cube("Ball", 1),
        Ground = Cube("Ground", 40);

    private readonly TestGame _test = new(o => o with { ScreenSize = new(100, 100) });
    private readonly Camera _camera;
    private readonly Sight _sight = new();
    private readonly Sky _plain = new();

    public StageTests()
    {
        _camera = new SceneObject("Camera").Add<Camera>();
        _camera.Size = 4;
        _camera.Transform.Position = new(0, 0, -10);
    }

    public void Dispose() => _test.Dispose();

    private static Mesh Cube(string name, float size)
    {
        // A single triangle is enough: its corners touch all six sides of the cube, so its bounds
        // are those of the cube.
        Vector3 low = new(-size / 2),
            high = new(size / 2);
        return new(
            name,
            Array.ConvertAll([low, high, new Vector3(low.X, high.Y, low.Z)], at => new MeshCorner(at, Vector3.UnitY, Vector3.One))
        );
    }

    private static MeshRenderer Put(Vector3 at, Mesh? mesh = null, Material? material = null, int layer = 0)
    {
        var thing = new SceneObject("Thing") { Layer = layer };
        thing.Transform.Position = at;
        var renderer = thing.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh ?? Ball, material);
        return renderer;
    }

    private void Look()
    {
        // Tests that are not about light put no Sky into the scene and get the plain one.
        var sky = _test.Game.Stage.SkyOf(_camera) ?? _plain;
        _sight.Take(_test.Game.Stage, _camera, new LitGround(sky, _camera));
    }

    /// <summary>The places of a list's copies along x, in the order of drawing.</summary>
    private string Places(IReadOnlyList<MeshBatch> batches) =>
        string.Join(" ", batches.SelectMany(b => _sight.Copies.Slice(b.First, b.Count).ToArray()).Select(c => MathF.Round(c.X.W)));

    [Fact]
    public void Copies_in_the_picture_and_on_its_layers_are_drawn_together()
    {
        Put(new(-1, 0, 0));
        Put(new(4.5f, 0, 0)); // half of it is in the picture
        Put(new(7, 0, 0)); // outside
        Put(new(0, 0, -12)); // behind the camera
        Put(new(2, 0, 0), layer: 3);
        Put(new(3, 0, 0)).Enabled = false;
        Put(default, Ground);
        // The mask has a bit for each layer: 1 lets layer 0 through, and the thing on layer 3
        // drops out.
        _camera.Mask = 1;
        Look();
        Assert.Equal(["Ball", "Ground"], _sight.Solid.Select(b => b.Mesh.Name)); // what is large lies behind
        // The balls share one batch, ahead of the ground. 4.5 shows as 4 because Round takes a
        // half to the even number.
        Assert.Equal("-1 4 0", Places(_sight.Solid));
    }

    [Fact]
    public void Shadows_of_what_stands_still_are_not_drawn_anew_because_the_camera_rolls()
    {
        var rig = new SceneObject("Rig").Transform;
        rig.Position = new(1.37f, 0, -4.21f);
        // The camera stands 250 metres behind the rig along its own line of sight, and the rig
        // turns about that same line. So the camera rolls while its place and direction stay the
        // same but for rounding errors.
        var look = Angles.ToRotation(new(41, 163, 0));
        _camera.Transform.SetParent(rig, keepWorld: false);
        (_camera.Transform.LocalRotation, _camera.Transform.LocalPosition) = (look, Vector3.Transform(new(0, 0, -250), look));
        var sights = new HashSet<Matrix4x4>();
        for (float degrees = -0.8f; degrees <= 0.8f; degrees += 0.05f)
        {
            rig.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitZ, look), degrees * Angles.ToRadians);
            // The set compares matrices exactly, so a difference in the last digit would already
            // count as a second one.
            sights.Add(new LitGround(_plain, _camera).FromSun);
        }
        Assert.Single(sights);
    }

    [Fact]
    public void What_moves_changes_or_goes_is_followed()
    {
        var things = Enumerable.Range(0, 4).Select(i => Put(new(i, 0, 0))).ToArray();
        // With this first look the things are known before they change, so that the next one has
        // to follow them.
        Look();
        things[0].Object.DestroyNow(); // the last one takes its place
        things[1].Transform.Position = new(-3, 0, 0);
        things[3].Tint = new(Color.Black, Color.White, Color.White);
        _test.Frames();
        Look();
        Assert.Equal("3 -3 2", Places(_sight.Solid));
        // The first copy is now thing 3, which took the place of thing 0. Opaque black has its
        // alpha in the highest byte.
        Assert.Equal(0xFF000000, _sight.Copies[0].A);
        things[3].Mesh = Ground;
        things[2].Enabled = false;
        _test.Frames();
        Look();
        // Thing 2 is switched off, and thing 3 comes last because it now has the large mesh.
        Assert.Equal("-3 3", Places(_sight.Solid));
    }

    [Fact]
    public void See_through_things_come_by_queue_then_order_then_distance()
    {
        Material glass = new("Glass", queue: Material.ClearQueue),
            late = new("Late", queue: 3005);
        Put(new(1, 0, 0), material: glass);
        Put(new(2, 0, 5), material: glass);
        Put(new(3, 0, 9), material: glass).Order = 1;
        Put(new(-1, 0, 9), material: late);
        var dot = new SceneObject("Dot").Add<Blob>();
        dot.Transform.Position = new(-2, 0, 3);
        Put(default);
        Look();
        // The late material comes last for its queue, and 3 follows the other glass for its order,
        // although it is far away. The rest goes from far to near: z is 5 for 2, 3 for the dot at
        // -2, and 0 for 1.
        Assert.Equal("2 -2 1 3 -1", Places(_sight.SeeThrough));
        Assert.Equal("0", Places(_sight.Solid));
    }

    [Fact]
    public void A_mesh_for_one_frame_keeps_the_look_of_its_moment()
    {
        var blink = new Material("Blink", MaterialKind.Plain);
        int color = ShaderValues.Id("_MainColor");
        var thing = Put(default);
        blink.Set(color, Color.Black);
        // Draw keeps the look that the material has at the call, black. The renderer uses the same
        // material but is read at Look, when it is white, so the two balls need separate batches.
        _test.Game.Stage.Draw(Ball, Matrix4x4.CreateTranslation(2, 0, 0), blink);
        blink.Set(color, Color.White);
        thing.Material = blink;
        Look();
        Assert.Equal([Color.White, Color.Black], _sight.Solid.Select(b => b.Look!.Main));
        // The frame ends what was drawn by Draw; the renderer's ball stays.
        _test.Frames();
        Look();
        Assert.Equal("0", Places(_sight.Solid));
    }

    [Fact]
    public void Shadows_come_into_the_picture_from_outside()
    {
        _camera.Transform.Position = new(0, 50, 0);
        _camera.Transform.LookAt(default);
        // The camera looks straight down on 4 metres to each side of the middle. Light comes along
        // (1, 1, 0), so a ball at height 9 throws its shadow 9 metres towards smaller x: from 9 to
        // 0, but from -9 to -18.
        var sun = new SceneObject("Sky").Add<Sky>();
        (sun.ToSun, sun.Reach) = (new(1, 1, 0), 40);
        Put(new(9, 9, 0)); // its shadow falls into the middle
        Put(new(-9, 9, 0)); // its shadow falls far away
        Put(new(9, 9, 1)).CastsShadow = false;
        Put(new(0, 0, 30)); // beyond the lit ground
        Look();
        Assert.Equal("9", Places(_sight.Shadows));
        Assert.Empty(_sight.Solid);
    }

    [Fact]
    public void A_pass_draws_layers_again_with_another_material()
    {
        var old = new Material("Old", queue: 2400);
        var paint = new Material("New") { Paint = new(Color.Black, Color.White, Color.White) };
        Put(new(1, 0, 0), material: old, layer: 15);
        Put(new(2, 0, 0), layer: 15);
        Put(new(3, 0, 0));
        var stage = _test.Game.Stage;
        // Layer 15 is taken out of the usual drawing and comes back through the pass, which
        // accepts queue 2400 only. So 1 is drawn with the new paint, after 3, and 2, whose
        // material is not of that queue, is not drawn at all.
        stage.SolidLayers = ~(1 << 15);
        stage.Passes.Add(new(1 << 15, paint, 2400, 2400));
        Look();
        Assert.Equal("3 1", Places(_sight.Solid));
        Assert.Equal("New", _sight.Solid[1].Look == paint.Look ? "New" : "another");
        // The pass brings its own tint too: the copy is black although the renderer was given
        // none.
        Assert.Equal(0xFF000000, _sight.Copies[_sight.Solid[1].First].A);
    }

    [Fact]
    public void A_model_in_a_window_fits_however_it_turns_and_leaves_with_the_window()
    {
        var shown = new SceneObject("Shown", Canvas.Create("Window").Transform);
        ((RectTransform)shown.Transform).SizeDelta = new(300, 200);
        var view = shown.Add<ModelView>();
        view.Thing.Object.Add<MeshRenderer>().Mesh = Ground;
        view.Spin = 90;
        // The view has a camera of its own, the only one with a target. At eight moments of the
        // turn each corner of the model must fall inside that target.
        for (int i = 0; i < 8; i++)
        {
            _test.Seconds(0.5);
            var camera = Assert.Single(Camera.All, c => c.Target != null);
            foreach (var corner in Ground.Packed.Vertices)
            {
                var at = camera.ToScreen(view.Thing.Transform.ToWorld(corner.At));
                Assert.True(at.X >= 0 && at.Y >= 0 && at.X <= camera.Target!.Size.X && at.Y <= camera.Target.Size.Y);
            }
        }
        // Switching the window off takes its camera away, which leaves the one from the
        // constructor. Once it is destroyed and a frame has passed, the model must be gone as
        // well, even among inactive objects.
        shown.IsActive = false;
        Assert.Single(Camera.All);
        shown.Destroy();
        _test.Frames();
        Assert.DoesNotContain(_test.Game.Scenes.Active.Roots, r => r.GetBelow<MeshRenderer>(inactive: true) != null);
    }

    [Fact]
    public void Drawing_thousands_makes_no_garbage()
    {
        var things = Enumerable.Range(0, 2000).Select(i => Put(new(i % 8 - 4, i / 8 % 8 - 4, i / 64))).ToArray();
        var glass = new Material("Glass", queue: Material.ClearQueue);
        for (int i = 0; i < 100; i++)
            things[i].Material = glass;
        long before = 0;
        // The first two rounds let lists grow; the other eight together may allocate 200 bytes at
        // most. No game frame runs here, so Clear and Draw are called by hand in each round.
        for (int frame = 0; frame < 10; frame++)
        {
            if (frame == 2) // lists have grown by now
                before = GC.GetAllocatedBytesForCurrentThread();
            // Everything moves each time, so no round can get by with the copies of the one
            // before.
            foreach (var thing in things)
                thing.Transform.LocalPosition += new Vector3(0, 0, 0.01f);
            _test.Game.Stage.Clear();
            _test.Game.Stage.Draw(Ball, Matrix4x4.Identity);
            Look();
        }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200);
    }
}
