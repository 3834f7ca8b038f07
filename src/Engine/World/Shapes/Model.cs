using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>What a thing is made of: named shapes with measures, paints and places, and parts that move on joints.
/// It faces +z and stands on y = 0.</summary>
public class Model : Asset
{
    private sealed class Built(Func<ModelPart> build) : Lazy<ModelPart>(build)
    {
        internal bool WasAsked;
    }

    private readonly ConcurrentDictionary<float, Built> _built = new();

    [Authored]
    private Piece[] _shapes = [];

    [Authored]
    private Joint[] _joints = [];

    /// <summary>Colour schemes that it comes in; the first one unless a copy brings its own.</summary>
    [Authored]
    public IReadOnlyList<Tint> Paints { get; private set; } = [];

    /// <summary>Builds it at the first call, which takes some milliseconds, and again after long disuse. Any thread may ask.</summary>
    /// <param name="detail">See <see cref="Sculptor"/>.</param>
    public ModelPart Get(float detail = 1)
    {
        var built = _built.GetOrAdd(detail, static (d, model) => new(() => model.BuildOrMark(new Sculptor(d))), this);
        built.WasAsked = true;
        return built.Value;
    }

    /// <summary>It would be there at once.</summary>
    public bool IsBuilt(float detail = 1) => _built.TryGetValue(detail, out var built) && built.IsValueCreated;

    /// <summary>If it is built, it stays for now.</summary>
    internal void Keep(float detail)
    {
        if (_built.TryGetValue(detail, out var built))
            built.WasAsked = true;
    }

    /// <summary>Lets go of what is not seen, and was neither asked for nor kept since the last call.</summary>
    internal void DropUnused()
    {
        foreach (var (detail, built) in _built)
        {
            if (built is { WasAsked: false, IsValueCreated: true, Value.Mesh.Heap: null })
                _built.TryRemove(detail, out _);
            built.WasAsked = false;
        }
    }

    /// <summary>What is wrong with its measures; none: it can be built and seen.</summary>
    internal string? FindFault()
    {
        ModelPart body;
        try
        {
            body = Build(new Sculptor(0.5f));
        }
        catch (Exception e)
        {
            return $"The model cannot be built: {e.Message}";
        }
        if (body.Mesh.Packed.Triangles.Length == 0 && body.Parts.Count == 0)
            return "The model is empty.";
        return body.Mesh.Packed.Unpack().All(c => float.IsFinite(c.At.LengthSquared()) && c.Normal.LengthSquared() > 0.9f)
            ? null
            : "Some of the model's measures make no shape: look for sizes of 0 and paths with two equal points.";
    }

    private ModelPart BuildOrMark(Sculptor sculptor)
    {
        try
        {
            return Build(sculptor);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Model {Path}");
            return new MissingModel().Build(sculptor);
        }
    }

    private protected virtual ModelPart Build(Sculptor sculptor) => Joint.Build(sculptor, Name, _shapes, _joints);

    /// <summary>Stands loudly where a model is missing or cannot be built.</summary>
    internal sealed class MissingModel : Model
    {
        private protected override ModelPart Build(Sculptor sculptor)
        {
            var box = sculptor.Box(2, 2, 2, "magenta glow 0.2").Cover("black", p => p.Y - 0.85f, p => 1.15f - p.Y);
            return new("Missing", box.Bake("Missing"));
        }
    }
}

/// <summary>A component that shows models. A scene builds them on other threads before it appears.</summary>
internal interface IShowsModels
{
    IEnumerable<(Model Model, float Detail)> Models { get; }

    /// <summary>Keeps what these trees show. To be called on the main thread: some look into the content.</summary>
    /// <returns>What of it is not there yet.</returns>
    static (Model Model, float Detail)[] Keep(IEnumerable<SceneObject> trees)
    {
        var shown = trees.SelectMany(t => t.AllBelow<IShowsModels>(inactive: true)).SelectMany(c => c.Models).ToHashSet();
        foreach (var (model, detail) in shown)
            model.Keep(detail);
        return [.. shown.Where(w => !w.Model.IsBuilt(w.Detail))];
    }

    /// <summary>Takes its time, on any thread.</summary>
    static void Build((Model Model, float Detail)[] wanted) => Parallel.ForEach(wanted, w => w.Model.Get(w.Detail));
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
        var shape = new Shape().Add(Array.ConvertAll(shapes, piece => piece.Make(sculptor)));
        return new(name, shape.Bake(name)) { Parts = ShareMeshes(Array.ConvertAll(joints, j => j.Build(sculptor))) };
    }

    /// <summary>Equal rotors, legs and wheels get one mesh, and are drawn together.</summary>
    private static ModelPart[] ShareMeshes(ModelPart[] parts) =>
        Array.ConvertAll(parts, part => part with { Mesh = parts.First(first => first.Mesh.Packed.IsLike(part.Mesh.Packed)).Mesh });

    private ModelPart Build(Sculptor sculptor) =>
        Build(sculptor, _name, _shapes, _joints) with
        {
            At = _at,
            Turn = _turn,
            Spin = _spin,
            Fold = _fold,
        };
}
