using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Draws the stage as its cameras see it, as finely as the machine can in time.</summary>
internal sealed unsafe class WorldDrawing : IDisposable
{
    private const int FinestShadows = 2048;

    private static readonly Sky PlainSky = new();
    private static readonly int TimeOfDay = ShaderValues.Id("_TimeOfDay"),
        Dissolved = ShaderValues.Id("_DissolveTransitionProgresss");

    private readonly Game _game;
    private readonly Scenery _scenery = new();
    private readonly Prints _prints = new();
    private readonly ShaderProgram _backdrop = new("whole.vs", "backdrop.fs"),
        _smooth = new("whole.vs", "smooth.fs");
    private readonly Effort _effort = new(Gl.IsSoftware);
    private readonly Stopwatch _sinceLast = new();
    private LightMaps? _maps;
    private readonly int _mostSamples = Gl.MostSamples;
    private int _halvings;
    private readonly Coats _coats = new();
    private readonly CardTimer _timer = new();
    private LightMaps? _printMaps; // of cameras that take pictures for the interface, so that the window's keep what stands still
    private Target? _rough; // the window's picture before its edges are smoothed

    public WorldDrawing(Game game)
    {
        _game = game;
        LeaveAsFound(); // a window without a camera shows the interface all the same
    }

    /// <summary>How many samples for each pixel the window's picture needs next time.</summary>
    public int Samples => Finesse.IsQuick ? 0 : Math.Clamp(_game.Quality.Samples, 1, _mostSamples);

    private Finesse Finesse =>
        _game.Quality.World switch
        {
            WorldQuality.Full => Finesse.Full,
            WorldQuality.Quick => Finesse.Quick,
            _ => _effort.Chosen,
        };

    /// <summary>Every camera in its turn.</summary>
    /// <param name="into">The window's picture.</param>
    /// <param name="isFinest">With everything, however long it takes.</param>
    public void Draw(Target into, bool isFinest)
    {
        if (_sinceLast.IsRunning && _game.IsFocused) // behind other windows pictures are rare, which says nothing of the machine
            Judge(_sinceLast.Elapsed.TotalSeconds);
        _sinceLast.Restart();
        Rlgl.DrawRenderBatchActive();
        if (!Gl.IsSoftware)
            _timer.Begin();
        Refine(isFinest ? 0 : _game.Quality.Halvings);
        var finesse = isFinest ? Finesse.Full : Finesse;
        bool isRough = into.Samples == 0;
        var window = isRough ? Rough(into, finesse.Scale) : into;
        for (int i = 0; i < Camera.All.Count; )
            if (TryDraw(Camera.All[i], window, finesse, isFinest))
                i++;
        if (isRough && Camera.Main != null)
            Smooth(window, into);
        LeaveAsFound();
        _timer.End();
    }

    /// <summary>One that fails is switched off, as it would only fail again in each picture. Whoever switches it on tries anew.</summary>
    private bool TryDraw(Camera camera, Target window, Finesse finesse, bool isFinest)
    {
        var picture = camera.Target;
        try
        {
            Draw(camera, picture == null ? window : _prints.Begin(picture, Finesse.Full.Samples), finesse, isFinest);
        }
        catch (Exception e)
        {
            Log.Exception(e, camera);
            _coats.MeetAsEver();
            Coats.End();
            return camera.Enabled = false;
        }
        if (picture == null)
            return true;
        _prints.Finish(picture);
        return picture.IsDrawn = true;
    }

    /// <summary>Without a card the processor draws, and no frame has time left to wait for the display.</summary>
    private void Judge(double seconds) => _effort.Tell(seconds, Gl.IsSoftware ? seconds : _timer.Seconds, _game.Quality.FrameRate);

    private void Refine(int halvings)
    {
        if (_halvings == halvings)
            return;
        _halvings = halvings;
        _maps?.Dispose();
        _maps = null;
    }

    private Target Rough(Target into, float scale)
    {
        var (width, height) = ((int)(into.Width * scale), (int)(into.Height * scale));
        if (_rough != null && _rough.Width == width && _rough.Height == height)
            return _rough;
        _rough?.Dispose();
        return _rough = Target.OfColor(width, height, Gl.Rgba8, hasDepth: true);
    }

    private void Smooth(Target from, Target to)
    {
        to.Use();
        _smooth.Use();
        Gl.ActiveTexture(Gl.Texture0 + ShaderProgram.Picture);
        Gl.BindTexture(Gl.Texture2D, from.Texture);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.Blend);
        _scenery.DrawWhole();
        Gl.BindTexture(Gl.Texture2D, 0);
    }

    private void Draw(Camera camera, Target into, Finesse finesse, bool isFinest)
    {
        var stage = _game.Stage;
        var sky = stage.SkyOf(camera) ?? PlainSky;
        var ground = new LitGround(sky, camera);
        _scenery.Sight.Take(stage, camera, ground);
        _scenery.Prepare(isFinest);

        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.FrontFace(Gl.Clockwise);
        Gl.Disable(Gl.Blend);
        _coats.IsQuick = finesse.IsQuick;
        _coats.Hour = stage.Globals.Has(TimeOfDay) ? stage.Globals.Color(TimeOfDay) : Color.White;
        _coats.Dissolved = stage.Globals.Number(Dissolved);
        var hour = sky.FollowsDay ? _coats.Hour : Color.White;
        var maps = camera.Target == null ? _maps ??= new(FinestShadows >> _halvings) : _printMaps ??= new(FinestShadows / 2);
        float unit = Canvas.Scale(_game.Screen.Size) * (camera.Target == null ? into.Width / _game.Screen.Width : 1);
        var scene = new SceneValues(sky, ground, camera, hour)
        {
            Screen = new(into.Width, into.Height, unit, (float)(_game.Clock.UnscaledTime % 3600)),
            Clouds = camera.Target == null ? stage.Clouds : default,
            Room = stage.LitRoom.Walls,
            Lamps = LampsOf(stage.LitRoom),
        };
        if (_scenery.Sight.Solid.Count > 0)
            maps.Draw(_scenery, ref scene, ground, camera, isEased: finesse.IsQuick || !isFinest && _game.Quality.EasesShade);
        _scenery.Tell(scene);
        into.Use();
        maps.Bind();
        DrawPicture(sky, hour, isFirst: camera.Target != null || camera == Camera.Main);
    }

    private static Vector4 LampsOf(LitRoom room) => room.Rim > 0 ? new(1 / room.Rim, room.OnGround, 1 / room.Rise, 0) : default;

    private void DrawPicture(Sky sky, Color hour, bool isFirst)
    {
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(Gl.DepthBit | Gl.StencilBit | (isFirst ? Gl.ColorBit : 0));
        _coats.Begin();
        Draw(_scenery.Sight.First);
        Draw(_scenery.Sight.Solid);
        if (isFirst)
            DrawBackdrop(sky, hour);
        Gl.Enable(Gl.Blend);
        Gl.BlendFuncSeparate(Gl.One, Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        _coats.Begin();
        Draw(_scenery.Sight.SeeThrough);
        Draw(_scenery.Sight.Last);
        Coats.End();
    }

    private void Draw(IReadOnlyList<MeshBatch> batches)
    {
        for (int i = 0; i < batches.Count; i++)
        {
            _coats.Wear(batches[i].Look, batches[i].Mesh);
            if (batches[i].State is { } state)
                Coats.Meet(state);
            _scenery.Draw(batches[i]);
            if (batches[i].State != null)
                _coats.MeetAsEver();
        }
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
        foreach (var part in (IDisposable?[])[_scenery, _maps, _prints, _backdrop, _smooth, _coats, _timer, _printMaps, _rough])
            part?.Dispose();
    }
}
