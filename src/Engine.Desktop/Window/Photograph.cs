using Raylib_cs;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A finished picture as a PNG file.</summary>
internal static unsafe class Photograph
{
    public static void Save(Target picture, string file)
    {
        int width = picture.Width,
            height = picture.Height;
        using var merged = Target.OfColor(width, height, Gl.Rgba8, hasDepth: false);
        picture.CopyTo(merged);
        void* pixels = Rlgl.ReadTexturePixels(merged.Texture, width, height, PixelFormat.UncompressedR8G8B8A8);
        var rows = new Span<uint>(pixels, width * height);
        for (int y = 0; y < height / 2; y++) // the card begins below, a file above
            Swap(rows.Slice(y * width, width), rows.Slice((height - 1 - y) * width, width));
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var image = SKImage.FromPixels(info, (nint)pixels))
        using (var data = image.Encode(SKEncodedImageFormat.Png, 100))
        using (var to = File.Create(file))
            data.SaveTo(to);
        Raylib.MemFree(pixels);

        static void Swap(Span<uint> a, Span<uint> b)
        {
            for (int i = 0; i < a.Length; i++)
                (a[i], b[i]) = (b[i], a[i]);
        }
    }
}
