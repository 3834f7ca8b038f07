using System.Numerics;

namespace Engine.Desktop;

/// <summary>What light needs to know of the world around the picture: the distances that the sun sees, for shadows; the world
/// from straight above, for soft shade and the colour that the ground throws back.</summary>
internal sealed unsafe class LightMaps : IDisposable
{
    private const float Tiny = 0.007f; // of the ground's width

    private readonly ShaderProgram _depth = new("place.vs", "depth.fs", "DEPTH_ONLY"),
        _fromAbove = new("place.vs", "above.fs", "FROM_ABOVE"),
        _heights = new("whole.vs", "heights.fs");
    private Camera? _last;
    private Vector4 _square; // that the world was seen on from above
    private bool _isFresh;
    private readonly KeptMap _sun,
        _above;
    private readonly Target _near,
        _far;

    /// <param name="size">Pixels of the sun's map; shadows get finer with it.</param>
    public LightMaps(int size)
    {
        int half = size / 2;
        _sun = new(() => Target.OfDepth(size), Gl.DepthBit);
        _above = new(() => Target.OfColor(half, half, Gl.Rgba16F, hasDepth: true), Gl.ColorBit | Gl.DepthBit);
        _near = Target.OfHeights(half / 2);
        _far = Target.OfHeights(half / 4);
        Gl.BindTexture(Gl.Texture2D, _above.Map.Texture);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)Gl.LinearMipLinear);
    }

    /// <summary>Draws the maps and tells the scene how to read them.</summary>
    /// <param name="isEased">The view from above, whose shade is soft, is drawn for every second picture only, and without
    /// limbs, hats and bags, which hardly show in it.</param>
    public void Draw(Scenery scenery, ref SceneValues scene, in LitGround ground, Camera camera, bool isEased)
    {
        var view = scene.View;
        int mark = scenery.StillMark(ground);
        float grain = ground.Width / _sun.Map.Width;
        scene.View = SceneValues.ForCard(ground.FromSun);
        scenery.Tell(scene);
        _depth.Use();
        _sun.Draw(scenery, mark);
        if (!isEased || camera != _last || !_isFresh)
        {
            scene.View = SceneValues.ForCard(ground.FromAbove);
            _square = new(ground.Middle, ground.Width, grain);
            scene.Ground = _square;
            scenery.Tell(scene);
            DrawFromAbove(scenery, mark, smallest: isEased ? ground.Width * Tiny : 0);
        }
        _isFresh = !_isFresh || camera != _last;
        _last = camera;
        scene.View = view;
        scene.SunView = ground.FromSun * new Matrix4x4(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 1, 0, 0.5f, 0.5f, 0, 1);
        scene.Ground = _square with { W = grain };
    }

    private void DrawFromAbove(Scenery scenery, int mark, float smallest)
    {
        Gl.ClearColor(0, 0, 0, 0);
        _fromAbove.Use();
        _above.Draw(scenery, mark, smallest);

        Bind(1, _above.Map);
        Gl.GenerateMipmap(Gl.Texture2D);
        Gl.Disable(Gl.DepthTest);
        Average(scenery, _near, metres: 0.4f, ring: 0);
        Average(scenery, _far, metres: 1, ring: 1);
        Gl.Enable(Gl.DepthTest);
    }

    private void Average(Scenery scenery, Target heights, float metres, int ring)
    {
        heights.Use();
        _heights.Use();
        _heights.Wear([new Vector4(metres, ring, 0, 0)]);
        scenery.DrawWhole();
    }

    /// <summary>For the programs that draw the picture.</summary>
    public void Bind()
    {
        Bind(0, _sun.Map);
        Bind(1, _above.Map);
        Bind(2, _near);
        Bind(3, _far);
    }

    private static void Bind(uint place, Target map)
    {
        Gl.ActiveTexture(Gl.Texture0 + place);
        Gl.BindTexture(Gl.Texture2D, map.Texture);
    }

    public void Dispose()
    {
        foreach (var target in (IDisposable[])[_sun, _above, _near, _far])
            target.Dispose();
        foreach (var program in (ShaderProgram[])[_depth, _fromAbove, _heights])
            program.Dispose();
    }
}
