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

    /// <summary>Own colours, a byte for each part: the square root of linear light.</summary>
    public readonly uint A,
        B,
        C,
        Spare;

    private static readonly byte[] Roots = Enumerable
        .Range(0, 256)
        .Select(i => (byte)MathF.Round(255 * MathF.Pow(i / 255f, 1.1f)))
        .ToArray();

    public MeshCopy(in Matrix4x4 at, in Tint tint)
        : this(at, Pack(tint.A), Pack(tint.B), Pack(tint.C)) { }

    private MeshCopy(in Matrix4x4 m, uint a, uint b, uint c)
    {
        X = new(m.M11, m.M21, m.M31, m.M41);
        Y = new(m.M12, m.M22, m.M32, m.M42);
        Z = new(m.M13, m.M23, m.M33, m.M43);
        (A, B, C) = (a, b, c);
    }

    /// <summary>The same colours somewhere else.</summary>
    public MeshCopy At(in Matrix4x4 place) => new(place, A, B, C);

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
        static uint Root(float v) => Roots[(int)(Math.Clamp(v, 0, 1) * 255 + 0.5f)];
    }
}
