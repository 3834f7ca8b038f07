using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>What scene.glsl calls Scene, field for field.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneValues
{
    private const int SunSize = 2048;

    public Matrix4x4 View,
        SunView;
    public Vector4 ToSun,
        Eye,
        Ahead,
        Ground,
        Haze,
        HazeRange,
        Hour,
        Screen;

    public SceneValues(Sky sky, in LitGround ground, Camera camera, double time)
    {
        View = ForCard(camera.View * camera.Projection);
        SunView = ground.FromSun * new Matrix4x4(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 1, 0, 0.5f, 0.5f, 0, 1);
        ToSun = new(ground.ToSun, 0);
        Eye = new(camera.Transform.Position, 1);
        Ahead = new(camera.Transform.Forward, camera.IsOrthographic ? 1 : 0);
        Ground = new(ground.Middle, ground.Width, ground.Width / SunSize);
        Haze = new(Linear(sky.Haze.R), Linear(sky.Haze.G), Linear(sky.Haze.B), 1);
        HazeRange = sky.HazeRange.Y > 0 ? new(sky.HazeRange, 0, 0) : new(1e6f, 2e6f, 0, 0);
        Hour = Vector4.One;
        Screen = new(0, 0, 1, (float)(time % 3600));
    }

    /// <summary>The card wants depth from -1 to 1.</summary>
    public static Matrix4x4 ForCard(in Matrix4x4 view) => view * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static float Linear(float seen) => MathF.Pow(seen, 2.2f);
}
