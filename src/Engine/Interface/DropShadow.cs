/*
 * Doubles the finished pieces of the Graphic beside it: Graphic.Rebuild calls Change after Build,
 * and the shifted copies are added before the originals, so they are painted behind.
 */
using System.Numerics;

namespace Engine;

/// <summary>A copy in one colour behind the text or picture beside it.</summary>
public sealed class DropShadow : MeshChange
{
    [Authored]
    public Vector2 Distance { get; set; } = new(0, -3);

    [Authored]
    public Color Color { get; set; } = Color.Parse("#1F3A5F80");

    protected internal override void Change(DrawList mesh, Rect rect)
    {
        // Copied out first, since Clear empties the list that both loops still need.
        var steps = mesh.Steps.ToArray();
        mesh.Clear();
        foreach (var step in steps)
        {
            ref var copy = ref mesh.Add(step.Kind);
            copy = step;
            copy.A = Thrown(step.A);
            copy.B = Thrown(step.B);
            copy.C = Thrown(step.C);
            copy.D = Thrown(step.D);
        }
        foreach (var step in steps)
            mesh.Add(step.Kind) = step;
    }

    /// <summary>
    /// Opacities multiply: 0.5 here on a corner of 0.5 gives 0.25.
    /// </summary>
    private DrawCorner Thrown(DrawCorner c) => new(c.At + Distance, c.In, Color.WithAlpha(Color.A * c.Color.A));
}
