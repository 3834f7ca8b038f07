using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A heap of coloured triangles that is still being worked on. Every edit changes the shape and returns it.
/// Shapes are made by a <see cref="Sculptor"/>; a finished one is baked into a <see cref="Mesh"/>.</summary>
public sealed class Shape
{
    private readonly List<MeshCorner> _corners = [];

    /// <summary>Three for each triangle.</summary>
    public ReadOnlySpan<MeshCorner> Corners => Edited;

    private Span<MeshCorner> Edited => CollectionsMarshal.AsSpan(_corners);

    public Mesh Bake(string name) => new(name, _corners.ToArray());

    // ---- putting together

    public Shape Add(params ReadOnlySpan<Shape> others)
    {
        int count = _corners.Count;
        foreach (var other in others)
            count += other._corners.Count;
        _corners.EnsureCapacity(count); // a building has megabytes: it must not grow piece by piece
        foreach (var other in others)
            _corners.AddRange(other._corners);
        return this;
    }

    public Shape Copy() => new Shape().Add(this);

    internal static Shape Of(Mesh mesh)
    {
        var shape = new Shape();
        shape._corners.AddRange(mesh.Packed.Unpack());
        return shape;
    }

    internal void AddTriangle(Vector3 a, Vector3 b, Vector3 c, Paint paint)
    {
        if (Vector3.Cross(b - a, c - a).LengthSquared() < 1e-14f)
            return;
        _corners.Add(paint.Corner(a));
        _corners.Add(paint.Corner(b));
        _corners.Add(paint.Corner(c));
    }

    /// <summary>With corners that are finished already.</summary>
    internal void AddTriangle(in MeshCorner a, in MeshCorner b, in MeshCorner c) => _corners.AddRange(a, b, c);

    // ---- moving

    public Shape Place(Matrix4x4 place)
    {
        foreach (ref var c in Edited)
            c = c with { At = Vector3.Transform(c.At, place), Normal = Vector3.Normalize(Vector3.TransformNormal(c.Normal, place)) };
        return this;
    }

    public Shape Move(Vector3 by)
    {
        foreach (ref var c in Edited)
            c = c with { At = c.At + by };
        return this;
    }

    public Shape Move(float x, float y, float z) => Move(new Vector3(x, y, z));

    /// <summary>Turns about z, then x, then y, as a <see cref="Transform"/> does; degrees.</summary>
    public Shape Turn(Vector3 angles) => angles == default ? this : Place(Matrix4x4.CreateFromQuaternion(Angles.ToRotation(angles)));

    public Shape TurnX(float degrees) => Place(Matrix4x4.CreateRotationX(degrees * Angles.ToRadians));

    public Shape TurnY(float degrees) => Place(Matrix4x4.CreateRotationY(degrees * Angles.ToRadians));

    public Shape TurnZ(float degrees) => Place(Matrix4x4.CreateRotationZ(degrees * Angles.ToRadians));

    /// <summary>Stretches; a negative number mirrors.</summary>
    public Shape Grow(Vector3 by)
    {
        if (by == Vector3.One)
            return this;
        foreach (ref var c in Edited)
            c = c with { At = c.At * by, Normal = Vector3.Normalize(c.Normal / by) };
        if (by.X * by.Y * by.Z < 0)
            TurnInsideOut();
        return this;
    }

    public Shape Grow(float by) => Grow(new Vector3(by));

    public Shape Mirror() => Grow(new Vector3(-1, 1, 1));

    public delegate MeshCorner CornerEdit(MeshCorner corner);

    public Shape Edit(CornerEdit edit)
    {
        foreach (ref var c in Edited)
            c = edit(c);
        return this;
    }

    // ---- colour

    /// <summary>Paints the part where every function is above 0. The triangles are first cut along each border,
    /// so a stripe or a swoosh has a clean edge however coarse they are.</summary>
    public Shape Cover(Paint paint, params ReadOnlySpan<Func<Vector3, float>> inside)
    {
        foreach (var f in inside)
            Cut(f);
        var corners = Edited;
        for (int i = 0; i < corners.Length; i++)
            if (IsWithin(i / 3 * 3, inside))
                corners[i] = paint.On(corners[i]);
        return this;
    }

    /// <summary>Keeps only the part where every function is above 0.</summary>
    public Shape Keep(params ReadOnlySpan<Func<Vector3, float>> inside)
    {
        foreach (var f in inside)
            Cut(f);
        int kept = 0;
        var corners = Edited;
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (!IsWithin(i, inside))
                continue;
            corners.Slice(i, 3).CopyTo(corners[kept..]);
            kept += 3;
        }
        _corners.RemoveRange(kept, _corners.Count - kept);
        return this;
    }

    private bool IsWithin(int first, ReadOnlySpan<Func<Vector3, float>> inside)
    {
        var middle = (_corners[first].At + _corners[first + 1].At + _corners[first + 2].At) / 3;
        foreach (var f in inside)
            if (f(middle) <= 0)
                return false;
        return true;
    }

    /// <summary>Gives the open colours A, B and C for good.</summary>
    internal Shape Dye(Tint tint)
    {
        Vector3[] dyes = [Vector3.One, tint.A.ToLight(), tint.B.ToLight(), tint.C.ToLight()];
        return Edit(c => c with { Light = c.Light * dyes[c.Slot], Slot = 0 });
    }

    /// <summary>Hangs high over the ground (wings, roofs on posts): throws a sun shadow but no soft shade below itself.</summary>
    public Shape Thin() => Edit(c => c with { IsThin = true });

    /// <summary>Darker at the foot, lighter at the head: cheap depth for trees, rocks and towers.</summary>
    public Shape Fade(float low, float high)
    {
        float foot = float.MaxValue,
            head = float.MinValue;
        foreach (ref var c in Edited)
            (foot, head) = (MathF.Min(foot, c.At.Y), MathF.Max(head, c.At.Y));
        return Edit(c => c with { Light = c.Light * (low + (high - low) * (c.At.Y - foot) / (head - foot)) });
    }

    /// <summary>A triangle that reaches less far over a border only touches it: most likely it was cut there before.</summary>
    private const float Touch = 1e-4f;

    /// <summary>Splits every triangle that lies on both sides of the border, where the function is 0.</summary>
    private void Cut(Func<Vector3, float> inside)
    {
        int whole = _corners.Count;
        Span<MeshCorner> plus = stackalloc MeshCorner[4],
            minus = stackalloc MeshCorner[4];
        Span<float> side = stackalloc float[3];
        for (int t = 0; t < whole; t += 3)
        {
            for (int i = 0; i < 3; i++)
                side[i] = inside(_corners[t + i].At);
            if (MathF.Min(MathF.Max(side[0], MathF.Max(side[1], side[2])), -MathF.Min(side[0], MathF.Min(side[1], side[2]))) < Touch)
                continue;
            int over = 0,
                under = 0;
            for (int i = 0; i < 3; i++)
            {
                int j = (i + 1) % 3;
                var (a, b) = (_corners[t + i], _corners[t + j]);
                if (side[i] > 0)
                    plus[over++] = a;
                else
                    minus[under++] = a;
                if (side[i] > 0 == side[j] > 0)
                    continue;
                plus[over++] = minus[under++] = Between(a, b, side[i] / (side[i] - side[j]));
            }
            // the first piece takes the old triangle's place, the others follow at the end
            for (int i = 0; i < 3; i++)
                _corners[t + i] = plus[i];
            if (over == 4)
                _corners.AddRange(plus[0], plus[2], plus[3]);
            for (int i = 1; i + 1 < under; i++)
                _corners.AddRange(minus[0], minus[i], minus[i + 1]);
        }
    }

    private static MeshCorner Between(in MeshCorner a, in MeshCorner b, float share) =>
        a with
        {
            At = Vector3.Lerp(a.At, b.At, share),
            Normal = Vector3.Normalize(Vector3.Lerp(a.Normal, b.Normal, share)),
            Light = Vector3.Lerp(a.Light, b.Light, share),
        };

    // ---- surface

    /// <summary>Turns all triangles if the closed shape came out inside out.</summary>
    internal Shape FaceOutward()
    {
        double volume = 0;
        var corners = Edited;
        var from = corners.Length > 0 ? corners[0].At : default;
        for (int i = 0; i < corners.Length; i += 3)
            volume += Vector3.Dot(corners[i].At - from, Vector3.Cross(corners[i + 1].At - from, corners[i + 2].At - from));
        if (volume < 0)
            TurnInsideOut();
        return this;
    }

    private void TurnInsideOut()
    {
        var corners = Edited;
        for (int i = 0; i < corners.Length; i += 3)
            (corners[i + 1], corners[i + 2]) = (corners[i + 2], corners[i + 1]);
    }

    /// <summary>Works out the normals: neighbours that meet flatter than the crease angle share one, weighted by their
    /// area, so big faces stay flat and only the bevels look round.</summary>
    internal Shape Smooth(float crease)
    {
        var corners = Edited;
        var faces = new Vector3[corners.Length / 3]; // length: twice the area
        var next = new int[corners.Length]; // the next corner at the same place
        var first = new Dictionary<(int, int, int), int>(corners.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            int t = i / 3 * 3;
            if (i == t)
                faces[t / 3] = Vector3.Cross(corners[t + 1].At - corners[t].At, corners[t + 2].At - corners[t].At);
            ref int head = ref CollectionsMarshal.GetValueRefOrAddDefault(first, Key(corners[i].At), out bool known);
            next[i] = known ? head : -1;
            head = i;
        }
        float limit = MathF.Cos(crease * Angles.ToRadians);
        for (int i = 0; i < corners.Length; i++)
        {
            var own = faces[i / 3];
            float least = limit * own.Length();
            var sum = Vector3.Zero;
            for (int k = first[Key(corners[i].At)]; k >= 0; k = next[k])
            {
                var other = faces[k / 3];
                if (Vector3.Dot(own, other) > least * other.Length())
                    sum += other;
            }
            corners[i] = corners[i] with { Normal = Vector3.Normalize(sum) };
        }
        return this;

        static (int, int, int) Key(Vector3 p) => ((int)MathF.Round(p.X * 2000), (int)MathF.Round(p.Y * 2000), (int)MathF.Round(p.Z * 2000));
    }
}
