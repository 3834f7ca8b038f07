using System.Numerics;

namespace Engine;

/// <summary>Pools of light below a row of lamps. They come when the hour grows dark.</summary>
public sealed class NightLights : SoftRenderer
{
    private static readonly int TimeOfDay = ShaderValues.Id("_TimeOfDay");

    [Authored]
    private int _count = 1;

    /// <summary>From one lamp to the next; the first stands at this object.</summary>
    [Authored]
    private Vector3 _step;

    /// <summary>Width of a pool in metres.</summary>
    [Authored]
    private float _size = 8;

    [Authored]
    private Color _color = Color.Parse("#FFB45A");

    internal override void Draw(SoftBrush brush)
    {
        var globals = Game.Current.Stage.Globals;
        if (!globals.Has(TimeOfDay))
            return;
        var hour = globals.Color(TimeOfDay);
        float dark = Math.Clamp((0.85f - (0.3f * hour.R + 0.6f * hour.G + 0.1f * hour.B)) / 0.35f, 0, 1);
        if (dark <= 0)
            return;
        var color = _color.WithAlpha(0.36f * dark);
        for (int i = 0; i < _count; i++)
            brush.Draw(
                new(SoftForm.Dot, 1, 1),
                Transform.ToWorld(_step * i),
                Transform.Right * _size / 2,
                Transform.Forward * _size / 2,
                color
            );
    }
}
