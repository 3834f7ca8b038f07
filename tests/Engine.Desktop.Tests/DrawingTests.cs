using System.Numerics;
using Engine.Tests;
using SkiaSharp;

namespace Engine.Desktop.Tests;

/// <summary>What comes out on the screen, told from a few points of the picture.</summary>
public sealed class DrawingTests : IDisposable
{
    private static readonly Color Red = new(1, 0, 0),
        Blue = new(0, 0, 1);

    private readonly VirtualDisplay? _display;
    private readonly TestGame _test;
    private readonly Window _window;
    private readonly InterfaceDrawing _drawing;
    private readonly DrawList _list = new();

    public DrawingTests()
    {
        Assert.SkipUnless(VirtualDisplay.Ensure(out _display, out string reason), reason);
        _test = new();
        _window = new(_test.Game, "Test", new Vector2(300, 500));
        _test.Game.Screen.Resize(new(300, 500));
        _drawing = new(_test.Game);
    }

    public void Dispose()
    {
        _drawing.Dispose();
        _window.Dispose();
        _test.Dispose();
        _display?.Dispose();
    }

    private SKBitmap Draw()
    {
        var file = Path.GetTempFileName();
        using var into = Target.Smooth(300, 500, samples: 4);
        _drawing.Draw(_list, into, isPhotograph: true);
        Photograph.Save(into, file);
        var picture = SKBitmap.Decode(file);
        File.Delete(file);
        return picture;
    }

    private void Fill(float x, float y, float width, float height, Color color) =>
        _list.AddQuad(null, new(x, y, width, height), default, color, color);

    [Fact]
    public void Masks_hide_what_lies_outside_them()
    {
        // A round hole of 100 in the middle, of which only the left half shows, less a hole of 20 in it.
        _list.Add(DrawKind.Mask);
        var disc = BoxPicture.Of(new(50));
        _list.AddQuad(disc, new(100, 200, 100, 100), new(0, 0, 1, 1), Color.White, Color.White);
        _list.Add(DrawKind.MaskedContent);
        Fill(0, 0, 300, 500, Red);
        _list.Add(DrawKind.Mask);
        Fill(0, 0, 150, 500, Color.White);
        _list.Add(DrawKind.MaskedContent);
        _list.Add(DrawKind.Mask);
        Fill(110, 240, 20, 20, Color.White);
        _list.Add(DrawKind.MaskedContent).IsInverted = true;
        Fill(0, 0, 300, 500, Blue);
        _list.Add(DrawKind.Unmask);
        _list.Add(DrawKind.Unmask);
        _list.Add(DrawKind.Unmask);
        Fill(0, 0, 10, 10, Blue);

        using var picture = Draw();

        Assert.Equal(SKColors.Blue, picture.GetPixel(140, 250)); // left half
        Assert.Equal(SKColors.Red, picture.GetPixel(160, 250)); // right half
        Assert.Equal(SKColors.Red, picture.GetPixel(120, 250)); // the hole
        Assert.Equal(SKColors.Black, picture.GetPixel(104, 204)); // outside the disc
        Assert.Equal(SKColors.Blue, picture.GetPixel(5, 495)); // after the masks
    }

    [Fact]
    public void Each_clip_holds_alone_until_its_end()
    {
        _list.Add(DrawKind.Clip).Clip = new(100, 100, 100, 100);
        _list.Add(DrawKind.Clip).Clip = new(0, 150, 150, 300);
        Fill(0, 0, 300, 500, Red);
        _list.Add(DrawKind.Unclip);
        Fill(180, 0, 10, 500, Blue);
        _list.Add(DrawKind.Unclip);

        using var picture = Draw();

        Assert.Equal(SKColors.Red, picture.GetPixel(0, 499 - 150)); // to the pixel
        Assert.Equal(SKColors.Black, picture.GetPixel(0, 499 - 149));
        Assert.Equal(SKColors.Black, picture.GetPixel(150, 499 - 160));
        Assert.Equal(SKColors.Blue, picture.GetPixel(185, 499 - 100));
        Assert.Equal(SKColors.Black, picture.GetPixel(185, 499 - 200));
    }

    [Fact]
    public void More_than_the_atlas_holds_is_drawn_all_the_same()
    {
        for (int i = 0; i < 40; i++) // 7 million pixels
            _list.AddQuad(BoxPicture.Of(new(190 + i)), new(i % 8 * 30, i / 8 * 30, 30, 30), new(0, 0, 1, 1), Color.White, Color.White);

        using var picture = Draw();

        for (int i = 0; i < 40; i++)
            Assert.Equal(SKColors.White, picture.GetPixel(i % 8 * 30 + 15, 499 - i / 8 * 30 - 15));
    }

    /// <summary>A sign in the world comes as close to a camera as it likes.</summary>
    [Fact]
    public void A_letter_far_larger_than_the_window_is_drawn_all_the_same()
    {
        const float em = 200_000;
        var font = FontFace.Of(FontWeight.Bold);
        ushort bar = font.GlyphOf('|');
        ref var step = ref _list.Add(DrawKind.Glyph);
        step.Glyph = new(FontWeight.Bold, em, bar);
        step.A = new(new(150 - font.Width(bar) / 2 * em, -0.3f * em), default, Color.White);
        (step.B, step.D) = (step.A with { At = step.A.At + new Vector2(em, 0) }, step.A with { At = step.A.At + new Vector2(0, em) });

        using var picture = Draw();

        Assert.Equal(SKColors.White, picture.GetPixel(150, 250));
    }
}
