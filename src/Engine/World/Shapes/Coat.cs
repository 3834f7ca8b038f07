namespace Engine;

/// <summary>What is painted over the first paint: "coral: y > 1; paper shine 0.5: 0.3 > r". Later ones cover
/// earlier ones.</summary>
public sealed class Coat
{
    private readonly List<(Paint Paint, Region Where)> _covers = [];

    public static Coat Parse(string text)
    {
        var coat = new Coat();
        foreach (var cover in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int colon = cover.IndexOf(':');
            if (colon < 0)
                throw new FormatException($"\"{cover}\" does not say where. Write it like \"coral: y > 0.2\".");
            coat._covers.Add((Paint.Parse(cover[..colon]), Region.Parse(cover[(colon + 1)..])));
        }
        return coat;
    }

    internal void Put(Shape shape)
    {
        foreach (var (paint, where) in _covers)
            shape.Cover(paint, where.Borders);
    }
}
