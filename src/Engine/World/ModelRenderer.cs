using System.Numerics;

namespace Engine;

/// <summary>Shows a model: its body on this object, each joint as an object below that carries the joint's name.</summary>
public sealed class ModelRenderer : Component, IShowsModels
{
    private readonly List<MeshRenderer> _renderers = [];
    private Tint _tint = Tint.None;

    [Authored]
    public Model? Model { get; private set; }

    [Authored]
    private bool _castsShadow = true,
        _floats;

    /// <summary>What spins stands still: a parked airplane.</summary>
    [Authored]
    private bool _rests;

    /// <summary>The own colours of this copy; none: the model's first scheme.</summary>
    [Authored]
    public Tint Tint
    {
        get => _tint;
        set
        {
            _tint = value;
            foreach (var renderer in _renderers)
                renderer.Tint = Worn;
        }
    }

    /// <summary>The model that is seen: the one before, until the new one is built.</summary>
    public Model? Shown { get; private set; }

    private Tint Worn => _tint == Tint.None && Model is { Paints: [var first, ..] } ? first : _tint;

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => Model == null ? [] : [(Model, Diorama.DetailOfThings(Object))];

    protected override void OnWake()
    {
        if (Model != null)
            Show(Model);
    }

    /// <summary>Shows another model in place of this one. When it has to be built first, it appears some frames later.</summary>
    public async void Show(Model model)
    {
        Model = model;
        float detail = Diorama.DetailOfThings(Object);
        if (!model.IsBuilt(detail))
            await Game.Current.Background.Run(() => model.Get(detail));
        if (!IsAlive || Model != model)
            return;
        foreach (var old in _renderers)
            if (old.Object == Object)
                old.DestroyNow();
            else
                old.Object.DestroyNow();
        _renderers.Clear();
        Object.Get<ModelMotion>()?.Release();
        Grow(Object, model.Get(detail));
        Shown = model;
        if (_rests && Get<ModelMotion>() is { } motion)
            motion.Speed = 0;
    }

    private void Grow(SceneObject on, ModelPart part)
    {
        var renderer = on.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Tint) = (part.Mesh, Worn);
        (renderer.CastsShadow, renderer.Floats) = (_castsShadow, _floats);
        _renderers.Add(renderer);
        foreach (var joint in part.Parts)
        {
            var child = new SceneObject(joint.Name, on.Transform) { Layer = on.Layer };
            (child.Transform.LocalPosition, child.Transform.LocalAngles) = (joint.At, joint.Turn);
            Grow(child, joint);
            if (joint.Spin != default || joint.Fold != default)
                Object.GetOrAdd<ModelMotion>().Drive(child.Transform, joint);
        }
    }
}

/// <summary>Turns what spins and folds what folds on a model, such as the propellers and legs of an airplane.</summary>
public sealed class ModelMotion : Component
{
    private readonly List<(Transform Place, ModelPart Joint)> _joints = [];
    private double _turned;
    private float _folded;

    /// <summary>Of everything that spins: 0 stands still, 1 is full speed.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>From 0, in use, to 1, folded away.</summary>
    public float Folded
    {
        get => _folded;
        set
        {
            if (_folded == value)
                return;
            _folded = value;
            foreach (var (place, joint) in _joints)
                if (joint.Fold != default)
                    place.LocalAngles = joint.Turn + joint.Fold * value;
        }
    }

    internal void Drive(Transform place, ModelPart joint)
    {
        _joints.Add((place, joint));
        place.LocalAngles = joint.Turn + joint.Fold * _folded;
    }

    internal void Release() => _joints.Clear();

    protected override void OnFrame()
    {
        if (Speed == 0)
            return;
        _turned += Speed * Time.Frame;
        foreach (var (place, joint) in _joints)
            if (joint.Spin != default)
                place.LocalRotation = Angles.ToRotation(
                    joint.Turn + new Vector3(Turned(joint.Spin.X), Turned(joint.Spin.Y), Turned(joint.Spin.Z))
                );

        float Turned(float spin) => (float)(spin * _turned % 360);
    }
}
