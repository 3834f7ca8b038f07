using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Draws the stage as its cameras see it.</summary>
internal sealed unsafe class WorldDrawing : IDisposable
{
    private static readonly Sky PlainSky = new();
    private static readonly int TimeOfDay = ShaderValues.Id("_TimeOfDay"),
        Dissolved = ShaderValues.Id("_DissolveTransitionProgresss");

    private readonly Game _game;
    private readonly Scenery _scenery = new();
    private readonly ShaderProgram _backdrop = new("whole.vs", "backdrop.fs");
    private readonly Coats _coats = new(isQuick: false);
    private readonly LightMaps _maps = new(2048);
    private readonly Prints _prints = new();

    public WorldDrawing(Game game)
    {
        _game = game;
        LeaveAsFound(); // a window without a camera shows the interface all the same
    }

    /// <param name="into">The window's picture; a camera with a target of its own draws there instead.</param>
    /// <param name="isFinest">With everything, however long it takes.</param>
    public void Draw(Camera camera, Target into, bool isFinest = false)
    {
        Rlgl.DrawRenderBatchActive();
        var sky = _game.Stage.SkyOf(camera) ?? PlainSky;
        var ground = new LitGround(sky, camera);
        _scenery.Sight.Take(_game.Stage, camera, ground);
        _scenery.Prepare(isFinest);

        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.FrontFace(Gl.Clockwise);
        Gl.Disable(Gl.Blend);
        if (camera.Target != null)
            into = _prints.Begin(camera.Target, into.Samples);
        var globals = _game.Stage.Globals;
        _coats.Hour = globals.Has(TimeOfDay) ? globals.Color(TimeOfDay) : Color.White;
        _coats.Dissolved = globals.Number(Dissolved);
        var hour = sky.FollowsDay ? _coats.Hour : Color.White;
        var scene = new SceneValues(sky, ground, camera, hour, _maps.Size)
        {
            Screen = new(into.Width, into.Height, _game.Screen.Width / 750, (float)(_game.Clock.UnscaledTime % 3600)),
        };
        _maps.Draw(_scenery, scene, ground);
        _scenery.Tell(scene);
        into.Use();
        DrawPicture(sky, hour, isFirst: camera.Target != null || camera == Camera.Main);
        if (camera.Target != null)
            _prints.Finish(camera.Target);
        LeaveAsFound();
    }

    private void DrawPicture(Sky sky, Color hour, bool isFirst)
    {
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(isFirst ? Gl.DepthBit | Gl.ColorBit : Gl.DepthBit);
        _maps.Bind();
        _coats.Reset();
        for (int i = 0; i < _scenery.Sight.Solid.Count; i++)
            Draw(_scenery.Sight.Solid[i]);
        if (isFirst)
            DrawBackdrop(sky, hour);
        Gl.Enable(Gl.Blend);
        Gl.BlendFuncSeparate(Gl.One, Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        _coats.Reset();
        for (int i = 0; i < _scenery.Sight.SeeThrough.Count; i++)
            Draw(_scenery.Sight.SeeThrough[i]);
        Gl.DepthMask(1);
        Gl.CullSide(Gl.BackSide);
    }

    private void Draw(in MeshBatch batch)
    {
        _coats.Wear(batch.Look, batch.Mesh);
        var kind = batch.Look?.Kind ?? MaterialKind.Lit;
        // A see-through thing hides its own far side.
        Gl.DepthMask((byte)(kind is MaterialKind.Lit or MaterialKind.Outline ? 1 : 0));
        if (kind == MaterialKind.Soft)
            Gl.Disable(Gl.CullFace); // flat shapes have no far side
        else
            Gl.Enable(Gl.CullFace);
        Gl.CullSide(kind == MaterialKind.Outline ? Gl.FrontSide : Gl.BackSide);
        _scenery.Draw(batch);
    }

    /// <summary>Only where nothing stands before it.</summary>
    private void DrawBackdrop(Sky sky, Color hour)
    {
        if (sky.Top.A == 0 && sky.Bottom.A == 0)
            return;
        _backdrop.Use();
        _backdrop.Wear([Part(sky.Top * hour), Part(sky.Bottom * hour), new Vector4(sky.Disc, 0)]);
        Gl.DepthMask(0);
        _scenery.DrawWhole();

        static Vector4 Part(Color c) => new(c.R, c.G, c.B, c.A);
    }

    /// <summary>The interface is drawn with the window's library, which expects its own settings.</summary>
    private static void LeaveAsFound()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        for (uint i = 4; i > 0; i--)
        {
            Gl.ActiveTexture(Gl.Texture0 + i - 1);
            Gl.BindTexture(Gl.Texture2D, 0);
        }
        Gl.BindVertexArray(0);
        Gl.BindBuffer(Gl.ArrayBuffer, 0);
        Gl.UseProgram(0);
        Gl.Disable(Gl.DepthTest);
        Gl.Enable(Gl.Blend);
        Gl.BlendFuncSeparate(Gl.SourceAlpha, Gl.OneMinusSourceAlpha, Gl.SourceAlpha, Gl.OneMinusSourceAlpha);
        Gl.FrontFace(Gl.CounterClockwise);
    }

    public void Dispose()
    {
        _scenery.Dispose();
        _backdrop.Dispose();
        _coats.Dispose();
        _maps.Dispose();
        _prints.Dispose();
    }
}
