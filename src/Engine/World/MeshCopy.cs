using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One copy of a mesh as the graphics card reads it: 64 bytes. A point p of the mesh stands at
/// x = Dot(X, (p, 1)), and so on.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct MeshCopy
{
    public readonly Vector4 X,
        Y,
        Z;

    /// <summary>Own colours, a byte for each part: the square root of linear light. The last byte of the first is 0 for
    /// things in the air.</summary>
    public readonly uint A,
        B,
        C,
        Spare;

    private static readonly byte[] Roots = Enumerable
        .Range(0, 256)
        .Select(i => (byte)MathF.Round(255 * MathF.Pow(i / 255f, 1.1f)))
        .ToArray();

    public MeshCopy(in Matrix4x4 at, in Tint tint)
        : this(new(at.M11, at.M21, at.M31, at.M41), new(at.M12, at.M22, at.M32, at.M42), new(at.M13, at.M23, at.M33, at.M43), tint) { }

    private MeshCopy(Vector4 x, Vector4 y, Vector4 z, in Tint tint)
    {
        (X, Y, Z) = (x, y, z);
        (A, B, C) = (Pack(tint.A), Pack(tint.B), Pack(tint.C));
    }

    /// <summary>The same in the air, where it shades nothing below it but the sun.</summary>
    public MeshCopy Afloat() => new(this, A & 0xFFFFFF);

    private MeshCopy(in MeshCopy like, uint a)
    {
        this = like;
        A = a;
    }

    /// <summary>The same place in other colours.</summary>
    public MeshCopy In(in Tint tint) => new(X, Y, Z, tint);

    private MeshCopy(Vector3 at, Vector3 across, Vector3 along, uint color, uint form, uint length)
    {
        X = new(across.X, along.X, 0, at.X);
        Y = new(across.Y, along.Y, 0, at.Y);
        Z = new(across.Z, along.Z, 0, at.Z);
        (A, B, C) = (color, form, length);
    }

    /// <summary>A sheet that reaches as far as these two ways from its middle.</summary>
    internal static MeshCopy Flat(Vector3 at, Vector3 across, Vector3 along, Color c, in SoftStyle style)
    {
        float length = style.Form == SoftForm.Line ? MathF.Sqrt(along.LengthSquared() / MathF.Max(across.LengthSquared(), 1e-9f)) : 1;
        return new(
            at,
            across,
            along,
            Byte(c.R) | Byte(c.G) << 8 | Byte(c.B) << 16 | Byte(c.A) << 24,
            (uint)style.Form | Byte(style.Softness) << 8 | Byte(style.Glow) << 16,
            (uint)MathF.Min(length * 16, ushort.MaxValue)
        );
    }

    public Vector3 Apply(Vector3 p)
    {
        var q = new Vector4(p, 1);
        return new(Vector4.Dot(X, q), Vector4.Dot(Y, q), Vector4.Dot(Z, q));
    }

    /// <summary>How much longer it makes things at most.</summary>
    public float Growth =>
        MathF.Sqrt(
            MathF.Max(X.X * X.X + Y.X * Y.X + Z.X * Z.X, MathF.Max(X.Y * X.Y + Y.Y * Y.Y + Z.Y * Z.Y, X.Z * X.Z + Y.Z * Y.Z + Z.Z * Z.Z))
        );

    private static uint Pack(Color c)
    {
        return Root(c.R) | Root(c.G) << 8 | Root(c.B) << 16 | 0xFF000000;
        static uint Root(float v) => Roots[Byte(v)];
    }

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
