using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>What a thing is made of: named shapes with measures, paints and places, and parts that move on joints.
/// It faces +z and stands on y = 0.</summary>
public class Model : Asset
{
    private readonly ConcurrentDictionary<float, Lazy<ModelPart>> _built = new();

    [Authored]
    private Piece[] _shapes = [];

    [Authored]
    private Joint[] _joints = [];

    /// <summary>Colour schemes that it comes in; the first one unless a copy brings its own.</summary>
    [Authored]
    public IReadOnlyList<Tint> Paints { get; private set; } = [];

    /// <summary>Builds it at the first call, which takes some milliseconds. Any thread may ask.</summary>
    /// <param name="detail">See <see cref="Sculptor"/>.</param>
    public ModelPart Get(float detail = 1)
    {
        if (!_built.TryGetValue(detail, out var built))
            built = _built.GetOrAdd(detail, d => new Lazy<ModelPart>(() => Build(new Sculptor(d))));
        return built.Value;
    }

    /// <summary>It would be there at once.</summary>
    public bool IsBuilt(float detail = 1) => _built.TryGetValue(detail, out var built) && built.IsValueCreated;

    /// <summary>What is wrong with its measures; none: it can be built and seen.</summary>
    internal string? FindFault()
    {
        var body = Get(0.5f);
        if (body.Mesh.Corners.Length == 0 && body.Parts.Count == 0)
            return "The model is empty.";
        return body.Mesh.Corners.All(c => float.IsFinite(c.At.LengthSquared()) && c.Normal.LengthSquared() > 0.9f)
            ? null
            : "Some of the model's measures make no shape: look for sizes of 0 and paths with two equal points.";
    }

    private protected virtual ModelPart Build(Sculptor sculptor) => Joint.Build(sculptor, Name, _shapes, _joints);
}

/// <summary>A component that shows models. A scene builds them on other threads before it appears.</summary>
internal interface IShowsModels
{
    IEnumerable<(Model Model, float Detail)> Models { get; }

    /// <summary>Builds all that these trees show; takes its time and may be called on any thread.</summary>
    static void Build(IReadOnlyList<SceneObject> trees)
    {
        var wanted = trees.SelectMany(t => t.AllBelow<IShowsModels>(inactive: true)).SelectMany(c => c.Models).ToHashSet();
        Parallel.ForEach(wanted.Where(w => !w.Model.IsBuilt(w.Detail)), w => w.Model.Get(w.Detail));
    }
}

/// <summary>A part of a model that moves about its own origin.</summary>
internal sealed class Joint
{
    [Authored]
    private string _name = "Part";

    [Authored]
    private Vector3 _at;

    [Authored]
    private Vector3 _turn;

    [Authored]
    private Vector3 _spin;

    [Authored]
    private Vector3 _fold;

    [Authored]
    private Piece[] _shapes = [];

    [Authored]
    private Joint[] _joints = [];

    internal static ModelPart Build(Sculptor sculptor, string name, Piece[] shapes, Joint[] joints)
    {
        var shape = new Shape();
        foreach (var piece in shapes)
            shape.Add(piece.Make(sculptor));
        return new(name, shape.Bake(name)) { Parts = Array.ConvertAll(joints, j => j.Build(sculptor)) };
    }

    private ModelPart Build(Sculptor sculptor) =>
        Build(sculptor, _name, _shapes, _joints) with
        {
            At = _at,
            Turn = _turn,
            Spin = _spin,
            Fold = _fold,
        };
}
