using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>The window's picture as a file.</summary>
internal static unsafe partial class Photograph
{
    private const uint ReadFrom = 0x8CA8,
        DrawInto = 0x8CA9;
    private const int ColorOnly = 0x4000;

    /// <summary>Writes what has been drawn so far in this frame.</summary>
    public static void Save(string file, int width, int height)
    {
        // The smooth edges of the window exist only once its samples are merged, as copying into a plain picture does.
        uint texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1),
            plain = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(plain, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DrawRenderBatchActive();
        Rlgl.BindFramebuffer(ReadFrom, 0);
        Rlgl.BindFramebuffer(DrawInto, plain);
        rlBlitFramebuffer(0, 0, width, height, 0, 0, width, height, ColorOnly);
        Rlgl.DisableFramebuffer();
        void* pixels = Rlgl.ReadTexturePixels(texture, width, height, PixelFormat.UncompressedR8G8B8A8);
        var rows = new Span<uint>(pixels, width * height);
        for (int y = 0; y < height / 2; y++) // the card begins below, a file above
            Swap(rows.Slice(y * width, width), rows.Slice((height - 1 - y) * width, width));
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var image = SKImage.FromPixels(info, (nint)pixels))
        using (var data = image.Encode(SKEncodedImageFormat.Png, 100))
        using (var to = File.Create(file))
            data.SaveTo(to);
        Raylib.MemFree(pixels);
        Rlgl.UnloadFramebuffer(plain);
        Rlgl.UnloadTexture(texture);

        static void Swap(Span<uint> a, Span<uint> b)
        {
            for (int i = 0; i < a.Length; i++)
                (a[i], b[i]) = (b[i], a[i]);
        }
    }

    // The package's own version of this call lacks its parameters.
    [LibraryImport("raylib")]
    private static partial void rlBlitFramebuffer(int x, int y, int right, int top, int toX, int toY, int toRight, int toTop, int what);
}
