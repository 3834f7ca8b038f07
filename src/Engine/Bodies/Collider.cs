using System.Numerics;

namespace Engine;

/// <summary>Two bodies that touch, seen from one of them.</summary>
public readonly record struct Contact(Collider Own, Collider Other)
{
    /// <summary>One of them is only a space: they pass through each other.</summary>
    public bool IsTrigger => Own.IsTrigger || Other.IsTrigger;
}

/// <summary>A shape that rays and other bodies can hit. Nothing is pushed: whoever moves objects moves them by hand.
/// Touches are told once a frame, after everything has moved.</summary>
public abstract class Collider : Component
{
    private int _seen = -1;
    private Vector3 _min,
        _max;

    /// <summary>Only a space that notices who is inside.</summary>
    [Authored]
    public bool IsTrigger;

    /// <summary>Goes about and meets others. Two that stand still never tell of each other.</summary>
    [Authored]
    public bool Moves;

    /// <summary>Somebody came to touch this.</summary>
    [Authored]
    public readonly GameEvent<Contact> Entered = new();

    /// <summary>In each frame in which they still touch.</summary>
    [Authored]
    public readonly GameEvent<Contact> Stayed = new();

    /// <summary>Also when the other one, or this, was switched off, moved away or destroyed.</summary>
    [Authored]
    public readonly GameEvent<Contact> Left = new();

    /// <summary>The corners of the upright box around it, in the world.</summary>
    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            if (_seen != Transform.Version)
                (_min, _max) = FindBounds();
            _seen = Transform.Version;
            return (_min, _max);
        }
    }

    /// <summary>After a change of its shape.</summary>
    protected void Reshape() => _seen = -1;

    private protected abstract (Vector3, Vector3) FindBounds();

    /// <summary>How far along the ray it is hit from outside; infinite when it is not.</summary>
    internal abstract float Distance(Ray ray);

    internal static bool Touch(Collider a, Collider b) =>
        (a, b) switch
        {
            (BoxCollider x, BoxCollider y) => Hits.Touch(x.Shape, y.Shape),
            (BoxCollider x, SphereCollider y) => Hits.Touch(x.Shape, y.WorldCenter, y.WorldRadius),
            (SphereCollider x, BoxCollider y) => Hits.Touch(y.Shape, x.WorldCenter, x.WorldRadius),
            (SphereCollider x, SphereCollider y) => Vector3.Distance(x.WorldCenter, y.WorldCenter) <= x.WorldRadius + y.WorldRadius,
            _ => false,
        };

    protected override void OnEnable() => Game.Current.Bodies.Add(this);

    protected override void OnDisable() => Game.Current.Bodies.Remove(this);
}

/// <summary>A box that turns and grows with its object.</summary>
public sealed class BoxCollider : Collider
{
    [Authored]
    public Vector3 Center
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    [Authored]
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector3.One;

    internal TurnedBox Shape => new(Transform.World, Center, Size);

    private protected override (Vector3, Vector3) FindBounds()
    {
        var box = Shape;
        var reach = Vector3.Abs(box.X) + Vector3.Abs(box.Y) + Vector3.Abs(box.Z);
        return (box.Center - reach, box.Center + reach);
    }

    internal override float Distance(Ray ray) => Hits.Distance(Shape, ray);
}

/// <summary>A ball that grows with its object.</summary>
public sealed class SphereCollider : Collider
{
    [Authored]
    public Vector3 Center
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    [Authored]
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    internal Vector3 WorldCenter => Transform.ToWorld(Center);

    internal float WorldRadius
    {
        get
        {
            var scale = Transform.WorldScale;
            return Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    private protected override (Vector3, Vector3) FindBounds()
    {
        var (center, reach) = (WorldCenter, new Vector3(WorldRadius));
        return (center - reach, center + reach);
    }

    internal override float Distance(Ray ray) => Hits.Distance(WorldCenter, WorldRadius, ray);
}
