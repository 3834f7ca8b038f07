using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A place in the atlas, in texels.</summary>
internal readonly record struct Spot(int X, int Y, int Width, int Height);

/// <summary>One large texture for everything flat, so that a whole screen needs few orders to the graphics card.
/// Colours are multiplied by their opacity.</summary>
internal sealed unsafe class Atlas : IDisposable
{
    private readonly record struct Shelf(int Y, int Height, int Used);

    private readonly List<Shelf> _shelves = [];
    private int _top;

    public Atlas(int side)
    {
        Side = side;
        Texture = Rlgl.LoadTexture(null, side, side, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        White = Add(new Pixels(2, 2, c => c.Clear(SKColors.White)))!.Value;
    }

    public uint Texture { get; }
    public int Side { get; }

    /// <summary>For plain colours.</summary>
    public Spot White { get; }

    /// <summary>None when there is no room left.</summary>
    public Spot? Add(Pixels pixels)
    {
        int width = pixels.Width + 2 * Pixels.Rim,
            height = pixels.Height + 2 * Pixels.Rim;
        if (Place(width, height) is not var (x, y))
            return null;
        fixed (byte* data = pixels.Data)
            Rlgl.UpdateTexture(Texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        return new(x + Pixels.Rim, y + Pixels.Rim, pixels.Width, pixels.Height);
    }

    /// <summary>On the lowest shelf that is high enough without wasting a third.</summary>
    private (int X, int Y)? Place(int width, int height)
    {
        if (width > Side)
            return null;
        int best = -1;
        for (int i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            bool fits = shelf.Height >= height && shelf.Height * 2 <= height * 3 + 8 && shelf.Used + width <= Side;
            if (fits && (best < 0 || shelf.Height < _shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            int step = Math.Max(4, (1 << BitOperations.Log2((uint)height)) / 8), // a little higher, so that others fit
                room = (height + step - 1) / step * step;
            if (_top + room > Side)
                return null;
            best = _shelves.Count;
            _shelves.Add(new(_top, room, 0));
            _top += room;
        }
        var (y, _, used) = _shelves[best];
        _shelves[best] = _shelves[best] with { Used = used + width };
        return (used, y);
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);
}

/// <summary>A picture on its way to the atlas. A rim repeats its edge, so that smoothing there finds nothing foreign.</summary>
internal sealed unsafe class Pixels
{
    public const int Rim = 1;

    /// <param name="draw">Draws from 0, 0 to the size; may run on any thread.</param>
    public Pixels(int width, int height, Action<SKCanvas> draw)
    {
        (Width, Height) = (width, height);
        int row = 4 * (width + 2 * Rim);
        Data = new byte[row * (height + 2 * Rim)];
        fixed (byte* data = Data)
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using (var surface = SKSurface.Create(info, (nint)(data + row + 4 * Rim), row))
                draw(surface.Canvas);
            var rows = new Span<uint>(data, Data.Length / 4);
            int wide = width + 2 * Rim;
            for (int y = 1; y <= height; y++)
            {
                rows[y * wide] = rows[y * wide + 1];
                rows[y * wide + wide - 1] = rows[y * wide + wide - 2];
            }
            rows.Slice(wide, wide).CopyTo(rows);
            rows.Slice(height * wide, wide).CopyTo(rows[((height + 1) * wide)..]);
        }
    }

    public int Width { get; }
    public int Height { get; }
    public byte[] Data { get; }
}
