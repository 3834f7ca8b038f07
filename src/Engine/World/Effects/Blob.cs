using System.Numerics;

namespace Engine;

/// <summary>One flat shape: a soft light or a ring on the ground, a shine around something.</summary>
public sealed class Blob : SoftRenderer
{
    [Authored]
    public SoftForm Form;

    [Authored]
    public Color Color = Color.White;

    /// <summary>Metres.</summary>
    [Authored]
    public Vector2 Size = Vector2.One;

    /// <summary>0 sharp, 1 fading from the middle on.</summary>
    [Authored]
    public float Softness = 1;

    /// <summary>0 covers what is behind it, 1 adds its light to it.</summary>
    [Authored]
    public float Glow;

    /// <summary>Lies in its object's ground; otherwise it faces the camera.</summary>
    [Authored]
    public bool IsFlat = true;

    internal override void Draw(SoftBrush brush)
    {
        var (x, y) = IsFlat ? (Transform.Right, Transform.Forward) : (brush.Right, brush.Up);
        var size = Size * Transform.WorldScale.X / 2;
        brush.Draw(new(Form, Softness, Glow), Transform.Position, x * size.X, y * size.Y, Color);
    }
}
