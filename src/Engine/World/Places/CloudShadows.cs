using System.Numerics;

namespace Engine;

/// <summary>Soft shadows of clouds that drift over a place. The clouds themselves are above the picture.</summary>
public sealed class CloudShadows : Component
{
    /// <summary>Steps after which the shader's pattern repeats.</summary>
    private const int Period = 10;

    /// <summary>Metres from one cloud to the next.</summary>
    [Authored]
    private float _step = 100;

    /// <summary>Metres a second along x and z.</summary>
    [Authored]
    private Vector2 _wind = new(-1, 0.3f);

    /// <summary>From 0, a clear sky, to 1, an overcast one.</summary>
    [Authored]
    private float _cover = 0.2f;

    /// <summary>Of several, the thickest counts.</summary>
    protected override void OnLateFrame()
    {
        var stage = Game.Current.Stage;
        if (_cover > stage.Clouds.W)
            stage.Clouds = new(Drift(_wind.X), Drift(_wind.Y), 1 / _step, _cover);
    }

    private float Drift(float speed) => (float)(Time.Now * speed / _step % Period);
}
