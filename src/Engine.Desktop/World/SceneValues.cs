using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>What scene.glsl calls Scene, field for field.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneValues
{
    public Matrix4x4 View,
        SunView;
    public Vector4 ToSun,
        Eye,
        Ahead,
        Ground,
        Haze,
        HazeRange,
        Hour,
        Screen,
        Clouds,
        Room,
        Lamps;

    /// <param name="hour">The colour that the time of day gives to the light.</param>
    public SceneValues(Sky sky, in LitGround ground, Camera camera, Color hour)
    {
        View = ForCard(camera.View * camera.Projection);
        ToSun = new(ground.ToSun, 0);
        Eye = new(camera.Transform.Position, 1);
        Ahead = new(camera.Transform.Forward, camera.IsOrthographic ? 1 : 0);
        Haze = Coats.Linear(sky.Haze);
        HazeRange = sky.HazeRange.Y > 0 ? new(sky.HazeRange, 0, 0) : new(1e6f, 2e6f, 0, 0);
        float brightness = hour.R * 0.3f + hour.G * 0.6f + hour.B * 0.1f;
        Hour = Coats.Linear(hour) with { W = 1 + 0.6f * (1 - brightness) };
    }

    /// <summary>The card wants depth from -1 to 1.</summary>
    public static Matrix4x4 ForCard(in Matrix4x4 view) => view * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
}
