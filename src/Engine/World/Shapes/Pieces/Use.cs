using System.Numerics;

namespace Engine.Shapes;

/// <summary>Another model as part of this one, with its joints at rest and its own colours painted on.</summary>
internal sealed class Use : Piece
{
    [Authored]
    private Model _model = null!;

    /// <summary>None: the colours stay open, for the copy to choose.</summary>
    [Authored]
    private Tint? _tint;

    /// <summary>Share of the fineness around it, for things that are only seen from afar.</summary>
    [Authored]
    private float _detail = 1;

    private protected override Shape Build(Sculptor sculptor)
    {
        var shape = new Shape();
        Add(shape, _model.Get(sculptor.Detail * _detail), Matrix4x4.Identity);
        return _tint is { } tint ? shape.Dye(tint) : shape;
    }

    private static void Add(Shape shape, ModelPart part, Matrix4x4 at)
    {
        at = part.Rest * at;
        shape.Add(Shape.Of(part.Mesh).Place(at));
        foreach (var child in part.Parts)
            Add(shape, child, at);
    }
}
