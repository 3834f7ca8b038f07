namespace Engine.Desktop;

/// <summary>The pictures that cameras take for the interface, on the graphics card.</summary>
internal sealed class Prints : IDisposable
{
    private sealed record Print(WeakReference<CameraPicture> Picture, Target Smooth, Target Flat);

    private readonly List<Print> _prints = [];

    /// <summary>Where to draw such a picture; <see cref="Finish"/> then shows it.</summary>
    public Target Begin(CameraPicture picture, int samples)
    {
        Forget();
        var known = Find(picture);
        if (known != null && known.Smooth.Samples == samples)
            return known.Smooth;
        if (known != null)
            Drop(known);
        var (width, height) = ((int)picture.Size.X, (int)picture.Size.Y);
        var print = new Print(
            new(picture),
            Target.Smooth(width, height, samples),
            Target.OfColor(width, height, Gl.Rgba8, hasDepth: false)
        );
        _prints.Add(print);
        return print.Smooth;
    }

    public void Finish(CameraPicture picture)
    {
        var print = Find(picture)!;
        print.Smooth.CopyTo(print.Flat);
        if (picture.Slot is not Surface known || known.Texture != print.Flat.Texture)
            picture.Slot = new Surface(print.Flat.Texture);
        picture.Before = null;
    }

    private Print? Find(CameraPicture picture)
    {
        foreach (var print in _prints)
            if (print.Picture.TryGetTarget(out var known) && known == picture)
                return print;
        return null;
    }

    /// <summary>Frees those that nobody can show any more.</summary>
    private void Forget()
    {
        for (int i = _prints.Count - 1; i >= 0; i--)
            if (!_prints[i].Picture.TryGetTarget(out _))
                Drop(_prints[i]);
    }

    private void Drop(Print print)
    {
        print.Smooth.Dispose();
        print.Flat.Dispose();
        _prints.Remove(print);
    }

    public void Dispose()
    {
        while (_prints.Count > 0)
            Drop(_prints[^1]);
    }
}
