namespace Engine.Desktop;

/// <summary>A map of the world in which only what moves is drawn anew each time. What stands still is kept in a second one.</summary>
/// <param name="parts">Its colours, its depth or both.</param>
internal sealed unsafe class KeptMap(Func<Target> make, uint parts) : IDisposable
{
    private Target? _still;
    private int? _kept,
        _last;

    public Target Map { get; } = make();

    /// <summary>The program and its view are set already.</summary>
    /// <param name="mark">Differs whenever something that stood still has changed, or the view.</param>
    /// <param name="smallest">Radius in metres below which moving things are left out.</param>
    public void Draw(Scenery scenery, int mark, float smallest = 0)
    {
        if (mark != _kept && mark == _last) // the camera rests: from now on it pays
        {
            _still ??= make();
            DrawStill(scenery, _still);
            _kept = mark;
        }
        _last = mark;
        if (mark == _kept)
        {
            _still!.CopyTo(Map, parts);
            Map.Use();
        }
        else
            DrawStill(scenery, Map);
        var moving = scenery.Sight.Shadows;
        for (int i = 0; i < moving.Count; i++)
            if (moving[i].Mesh.Radius >= smallest)
                scenery.Draw(moving[i]);
    }

    private void DrawStill(Scenery scenery, Target into)
    {
        into.Use();
        Gl.Clear(parts);
        scenery.Draw(scenery.Sight.StillShadows);
    }

    public void Dispose()
    {
        Map.Dispose();
        _still?.Dispose();
    }
}
