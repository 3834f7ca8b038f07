namespace Engine;

/// <summary>Takes touches without being seen.</summary>
public class TouchArea : Graphic
{
    protected override void Build(DrawList mesh, Rect rect) { }
}
