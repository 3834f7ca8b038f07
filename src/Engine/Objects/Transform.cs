using System.Numerics;

namespace Engine;

/// <summary>Where an object stands, turned and sized within its parent. The world is left-handed:
/// x right, y up, z forward; angles in degrees, turned about z, then x, then y.</summary>
public class Transform : Component
{
    private readonly List<Transform> _children = [];
    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _isStale; // then everything below is stale, too

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => _children;

    /// <summary>The same, for loops that must not allocate.</summary>
    internal List<Transform> Below => _children;

    public Transform Root
    {
        get
        {
            var top = this;
            while (top.Parent != null)
                top = top.Parent;
            return top;
        }
    }

    /// <summary>Rises whenever the place in the world may have changed; to notice moves without events.</summary>
    public int Version { get; private set; }

    [Authored("position")]
    public virtual Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            Stale();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;
            _rotation = value;
            Stale();
        }
    }

    [Authored("scale")]
    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            Stale();
        }
    }

    [Authored("rotation")]
    public Vector3 LocalAngles
    {
        get => Angles.Of(_rotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    /// <summary>From this object's own space into the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            Settle();
            return WorldAtRest;
        }
    }

    /// <summary>Brings to rest what the place depends on.</summary>
    protected virtual void Settle() { }

    /// <summary>The same for whoever knows that everything is settled.</summary>
    internal Matrix4x4 WorldAtRest
    {
        get
        {
            if (!_isStale)
                return _world;
            _world = LocalMatrix;
            if (Parent != null)
                _world *= Parent.WorldAtRest;
            _isStale = false;
            return _world;
        }
    }

    private protected virtual Vector3 PlaceAtRest => _position;

    /// <summary>Laid over the scale.</summary>
    private protected virtual float SeenScale => 1;

    private Matrix4x4 LocalMatrix
    {
        get
        {
            var m = Matrix4x4.CreateFromQuaternion(_rotation);
            var scale = _scale * SeenScale;
            (m.M11, m.M12, m.M13) = (m.M11 * scale.X, m.M12 * scale.X, m.M13 * scale.X);
            (m.M21, m.M22, m.M23) = (m.M21 * scale.Y, m.M22 * scale.Y, m.M23 * scale.Y);
            (m.M31, m.M32, m.M33) = (m.M31 * scale.Z, m.M32 * scale.Z, m.M33 * scale.Z);
            m.Translation = PlaceAtRest;
            return m;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _rotation : Quaternion.Normalize(Parent.Rotation * _rotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The size in the world along its own axes; exact unless turned parents are stretched.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var w = World;
            return new(
                new Vector3(w.M11, w.M12, w.M13).Length(),
                new Vector3(w.M21, w.M22, w.M23).Length(),
                new Vector3(w.M31, w.M32, w.M33).Length()
            );
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(point, back) : point - Position; // squashed flat: no way back

    /// <summary>Turns a direction without stretching it.</summary>
    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up)
    {
        var way = target - Position;
        if (way.LengthSquared() > 1e-12f)
            Rotation = Angles.Looking(way, up);
    }

    /// <summary>Turns by angles about its own axes.</summary>
    public void Turn(Vector3 angles) => LocalRotation = Quaternion.Normalize(_rotation * Angles.ToRotation(angles));

    /// <summary>Moves under another parent (none: to the top of its scene), as its last child.</summary>
    /// <param name="keepWorld">Stay where it is in the world; otherwise keep the numbers relative to the parent.</param>
    public virtual void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (!IsAlive || parent is { IsAlive: false })
            throw new InvalidOperationException($"\"{Name}\" cannot move under \"{parent?.Name}\": one of them has been destroyed.");
        if (parent == Parent && (parent != null || Object.Home != null))
            return;
        for (var t = parent; t != null; t = t.Parent)
            if (t == this)
                throw new ArgumentException($"\"{Object.Path}\" cannot become its own descendant \"{parent!.Object.Path}\".");
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        var home = Object.Scene ?? Game.Current.Scenes.Active;
        Leave();
        Parent = parent;
        if (parent != null)
            parent._children.Add(this);
        else
            home.Place(Object);
        Stale();
        if (keepWorld)
        {
            (Position, Rotation) = (position, rotation);
            var now = WorldScale;
            LocalScale *= new Vector3(Share(scale.X, now.X), Share(scale.Y, now.Y), Share(scale.Z, now.Z));
        }
        parent?.ChildrenChanged();
        Object.Refresh();

        static float Share(float wanted, float is_) => is_ > 1e-9f ? wanted / is_ : 1;
    }

    /// <summary>Under a parent, as it stands, without telling anyone: for trees that are being built.</summary>
    internal void Join(Transform parent)
    {
        Parent = parent;
        parent._children.Add(this);
        Stale();
    }

    /// <summary>The same numbers as another transform.</summary>
    internal virtual void TakePlace(Transform from)
    {
        (_position, _rotation, _scale) = (from._position, from._rotation, from._scale);
        Stale();
    }

    /// <summary>Out of its parent and scene, without telling anyone.</summary>
    internal void Leave()
    {
        if (Parent is { } old)
        {
            old._children.Remove(this);
            Parent = null;
            old.ChildrenChanged();
        }
        Object.Home?.Remove(Object);
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? Object.Home?.IndexOf(Object) ?? 0;
        set
        {
            if (Parent == null)
            {
                Object.Home?.Move(Object, value);
                return;
            }
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Parent.ChildrenChanged();
        }
    }

    public void MoveToFirst() => SiblingIndex = 0;

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    /// <summary>The child of that name, or along a path "Footer/Buy"; inactive ones included.</summary>
    public Transform? Find(string path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in _children)
            if (name.SequenceEqual(child.Object.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    public void DestroyChildren()
    {
        foreach (var child in _children)
            child.Object.Destroy();
    }

    /// <summary>Children came, went or changed places.</summary>
    protected internal virtual void ChildrenChanged() { }

    /// <summary>The place of this object, and so of all below it, must be worked out anew.</summary>
    protected void Stale()
    {
        Version++;
        if (_isStale)
            return;
        _isStale = true;
        foreach (var child in _children)
            child.Stale();
    }
}
