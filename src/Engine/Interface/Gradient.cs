namespace Engine;

/// <summary>Lays a colour that changes from top to bottom over the graphic beside it: text, picture or box.</summary>
public sealed class Gradient : MeshChange
{
    [Authored]
    public Blend Colors
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = Color.White;

    protected internal override void Change(DrawList mesh, Rect rect)
    {
        foreach (ref var step in mesh.Steps)
        {
            step.A = Over(step.A, rect);
            step.B = Over(step.B, rect);
            step.C = Over(step.C, rect);
            step.D = Over(step.D, rect);
        }
    }

    private DrawCorner Over(DrawCorner c, Rect rect) => c with { Color = c.Color * Colors.At((c.At.Y - rect.Y) / rect.Height) };
}
